namespace Bannerhall.Game;

/// <summary>One attribute bonus: a share in ten-thousandths and a flat part.</summary>
public sealed record CSPlusAtt(string key, uint value, uint valuePer);

/// <summary>What battle modes can add to, as their tables spell it.</summary>
public enum ModeBonus
{
    attack = HERO_ATT_KEY.attack, phy_def = HERO_ATT_KEY.phy_def, mag_def = HERO_ATT_KEY.mag_def, hp = HERO_ATT_KEY.hp,
    hitrate = HERO_ATT_KEY.hitrate, dodge = HERO_ATT_KEY.dodge, destory = HERO_ATT_KEY.destroy, block = HERO_ATT_KEY.block,
    crit = HERO_ATT_KEY.crit, anticrit = HERO_ATT_KEY.anticrit, damage_bonus = HERO_ATT_KEY.damage_bonus,
    damage_reduce = HERO_ATT_KEY.damage_reduce, crit_hurt = HERO_ATT_KEY.crit_hurt,
}

/// <summary>What a battle mode adds to one unit's attributes, and the sum of that with what leader and reserves give.</summary>
public sealed class CombatAttPlus
{
    const int Rated = (int)HERO_ATT_KEY.anticrit + 1;

    static readonly string[] names = Enum.GetNames<HERO_ATT_KEY>();

    // By attribute; those behind the rated ones have one sum for both parts.
    readonly uint[] flat = new uint[names.Length], share = new uint[names.Length];

    /// <param name="key">A <see cref="ModeBonus"/>. Others add nothing.</param>
    public void AddPlusAttribute(string? key, uint value, uint valuePer)
    {
        if (!Enum.TryParse<ModeBonus>(key, out var known)) return;
        var at = (int)known;
        if (at < Rated) (flat[at], share[at]) = (flat[at] + value, share[at] + valuePer);
        else flat[at] += value + valuePer;
    }

    public uint GetAttribute(HERO_ATT_KEY key, float value)
    {
        var at = (int)key;
        if (at < 0 || at >= names.Length)
        {
            EDebug.LogError($"enmu(HERO_ATT_KEY)没有类型{key}的对应值.......");
            return 0;
        }
        return at < Rated ? flat[at] + (uint)MathF.Floor(value * (1 + share[at] / 10000f)) : (uint)MathF.Floor(flat[at] + value);
    }

    /// <summary>Final value for a unit of the player's side.</summary>
    public uint GetHeroAttr(HERO_ATT_KEY key, uint value)
    {
        var side = ZAD.CSGameDataMgr.heroData;
        side.GetLeaderPlusAtt();
        side.GetReinPlusAtts();
        var name = EnemyToString(key);
        return Sum(key, value, side.GetLearerAttUnit(name), side.GetReinAttUnit(name));
    }

    /// <summary>Final value for a unit of the other player's side.</summary>
    public uint GetEnemyAttr(HERO_ATT_KEY key, uint value)
    {
        var side = ZAD.CSGameDataMgr.playerData;
        side.GetLeaderPlusAtt();
        side.GetReinPlusAtts();
        var name = EnemyToString(key);
        return Sum(key, value, side.GetLearerAttUnit(name), side.GetReinAttUnit(name));
    }

    uint Sum(HERO_ATT_KEY key, uint value, CSPlusAtt leader, CSPlusAtt reserve) =>
        leader.value + GetAttribute(key, value * (1 + leader.valuePer / 10000f) + reserve.value);

    public static string EnemyToString(HERO_ATT_KEY key) => names[(int)key];

    public void Clear()
    {
        Array.Clear(flat);
        Array.Clear(share);
    }
}
