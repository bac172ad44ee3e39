namespace Bannerhall.Game;

/// <summary>What every message about a whole hero tells. Worn things are named by their own ids, null where nothing is worn.</summary>
public class HeroRecord : Message
{
    public uint heroID;
    public string name;
    public uint state, lv, exp, starLevel, soulLevel, location;
    public string shoes, cap, clothes, weapon, attackTreasure, defenseTreasure;
    public uint evolveLevel, power;
    public string petID;
    public uint armyOfficial, armyLevel, heroAdvanced;
}

/// <summary>One of the player's own heroes, with the souls that it wears.</summary>
public class OwnHeroRecord : HeroRecord { public string defSoulOne, defSoulTwo, defSoulThree, defSoulFour; }

/// <summary>A hero as other players see it, with all that it wears.</summary>
public class ShownHeroRecord : HeroRecord
{
    public AttRecord attInfo;
    public SkillRecord[] skillList;
    public EquipRecord[] equipList;
    public DefSoulRecord[] defSoulList;
    public HeroPetRecord petInfo;
}

public sealed class AttRecord
{
    public uint attack_nature, attack, phy_def, mag_def, hp;
    public uint cur_hp;      // in the alliance war only
    public uint hitrate, dodge, destory, block, crit, anticrit, damage_reflect, heal_bonus, damage_bonus, damage_reduce,
        real_damage, firm, pure, stubborn, hitrate_per, dodge_per, destory_per, block_per, crit_per, anticrit_per, crit_hurt;
}

public sealed class SkillRecord { public uint skillID, level; }

/// <summary>The fate stones in a hero's fifteen places.</summary>
public sealed class RuneRecord
{
    public string rune_1, rune_2, rune_3, rune_4, rune_5, rune_6, rune_7, rune_8, rune_9, rune_10, rune_11, rune_12, rune_13,
        rune_14, rune_15;
}

/// <summary>A battle soul.</summary>
public sealed class ZhanhunRecord { public uint id, level; }

public sealed class DefSoulRecord
{
    public string defSoulID;
    public uint itemID, strengthLv, strengthExp, starLv, awakenLv, heroID;
}

public sealed class HeroPetRecord { public uint petItemID, upgradeLv, starLv, trainLv; }

/// <summary>Who stands in a slot of the line-up.</summary>
public sealed class FightingRecord
{
    public uint location;
    public int heroID;
}

/// <summary>The same in lists of players, with what its icon shows.</summary>
public sealed class PlacedHeroRecord
{
    /// <summary>The first so many places of a line-up fight.</summary>
    public const int Fighters = 4;

    public uint location;
    public int heroID;      // 0 or less: nobody
    public int star, evolveLevel;
}

/// <summary>The hero that stands for a player in a list.</summary>
public sealed class LeaderRecord
{
    public uint heroID;
    public int star, evolveLevel;
}

/// <summary>Another player with the line-up.</summary>
public class ProfileRecord : Message
{
    public uint roleID;
    public string name, icon;
    public uint lv, exp, power;
    public FightingRecord[] fightingList;
    public ShownHeroRecord[] heroList;
    public uint vipLv;
    public string unionName;
}

/// <summary>Another player of this server.</summary>
public sealed class Request10033 : Message { public uint roleID; }
public sealed class Response10033 : ProfileRecord;

/// <summary>A player of any server.</summary>
public sealed class Request16018 : Message { public string roleIndex; }
public sealed class Response16018 : ProfileRecord;

/// <summary>A player of any server, with the log of what was taken.</summary>
public sealed class Request16027 : Message { public string roleIndex; }

public sealed class Response16027 : Message
{
    public uint roleID;
    public string name, icon;
    public uint lv;
    public string roleIndex;
    public uint power;
    public LogInfo[] logInfoList;
    public uint vipLv;
    public string unionName;

    public sealed class LogInfo
    {
        public uint time;
        public string context;
    }
}
