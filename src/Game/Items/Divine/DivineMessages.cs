namespace Bannerhall.Game;

/// <summary>Whose weapon is meant.</summary>
public class DivineWeaponRequest : Message { public uint heroID; }

/// <summary>Strengthens a hero's divine weapon.</summary>
public sealed class Request10401 : DivineWeaponRequest { public uint upLv; }
public sealed class Response10401 : Message { public uint curExp, curLv; }

/// <summary>Awakens a hero's divine weapon.</summary>
public sealed class Request10403 : DivineWeaponRequest;
public sealed class Response10403 : Message;

/// <summary>The refined values of a hero's divine weapon.</summary>
public sealed class Request10405 : DivineWeaponRequest { public uint isDropped; }      // 1 when the player doesn't want what the last refining brought

public sealed class Response10405 : RefineRecord
{
    public int[] waiting;      // changes that wait to be kept, in order; nothing from servers that don't tell
}

/// <summary>Keeps what the last refining of a divine weapon brought.</summary>
public sealed class Request10409 : DivineWeaponRequest;
public sealed class Response10409 : RefineRecord;

public class RefineRecord : Message
{
    public uint attack, phy_def, mag_def, hp, hitrate, dodge, destory, block, crit, anticrit, damage_bonus, damage_reduce;

    /// <summary>As the table "heaven_weapon_soul" lists them.</summary>
    public uint[] InOrder() => [attack, hp, phy_def, mag_def, crit, anticrit, hitrate, dodge, block, destory, damage_bonus, damage_reduce];
}

/// <summary>Refines a hero's divine weapon; the changes wait to be kept.</summary>
public sealed class Request10407 : DivineWeaponRequest
{
    public uint type;      // 1 to 3
    public uint times;
}

public sealed class Response10407 : Message
{
    public int attack_add, phy_def_add, mag_def_add, hp_add, hitrate_add, dodge_add, destory_add, block_add, crit_add,
        anticrit_add, damage_bonus_add, damage_reduce_add;

    /// <inheritdoc cref="RefineRecord.InOrder"/>
    public int[] InOrder() =>
        [attack_add, hp_add, phy_def_add, mag_def_add, crit_add, anticrit_add, hitrate_add, dodge_add, block_add, destory_add,
            damage_bonus_add, damage_reduce_add];
}
