namespace Bannerhall.Game;

/// <summary>
/// What the leader's skill and the reserves give to every unit of one side. Worked out once for a battle, when first
/// asked for.
/// </summary>
/// <param name="first">The side's leader.</param>
/// <param name="lineup">The side's heroes in order of their places.</param>
public sealed class SideBonuses(Func<CSHeroUnit?> first, Func<List<CSHeroUnit?>> lineup)
{
    const int LeaderSkill = 4;

    readonly List<CSPlusAtt> leader = [], reserve = [];
    readonly Dictionary<string, CSPlusAtt> nothing = [];
    bool isLeaderKnown, isReserveKnown;

    public void Reset()
    {
        leader.Clear();
        reserve.Clear();
        isLeaderKnown = isReserveKnown = false;
    }

    // Asked for with every attribute of every unit.
    public List<CSPlusAtt> Leader()
    {
        if (isLeaderKnown || GameMgr.instance is not { IsLeaderPlusAtt: true }) return leader;
        isLeaderKnown = true;
        foreach (var skill in first()?.skillList ?? [])
        {
            if (skill.cfg is not { type: LeaderSkill } row) continue;
            leader.Add(new CSPlusAtt(row.leader_skill_att, (uint)row.leader_skill_value, (uint)row.leader_skill_per));
            break;
        }
        return leader;
    }

    public List<CSPlusAtt> Reserve()
    {
        if (isReserveKnown || GameMgr.instance is not { IsReinPlusAtt: true }) return reserve;
        isReserveKnown = true;
        var (hp, attack, phy_def, mag_def) = (0u, 0u, 0u, 0u);
        foreach (var hero in lineup())
        {
            if (hero is not { state: HERO_STATE.HS_RESCUE } || hero.location <= LineupSize.FightersAndSubstitutes) continue;
            if (ZAD.CfgDataMgr.GetHeroEmbattleCfg((int)hero.location) is not { } slot) continue;
            var share = Formula.ComputReinPlusAtt(hero.hp, hero.attack, hero.phy_def, hero.mag_def, slot.attPlus);
            (hp, attack, phy_def, mag_def) = (hp + share.hp, attack + share.attack, phy_def + share.phy_def, mag_def + share.mag_def);
        }
        Add("attack", attack);
        Add("hp", hp);
        Add("phy_def", phy_def);
        Add("mag_def", mag_def);
        return reserve;

        void Add(string key, uint value)
        {
            if (value != 0) reserve.Add(new CSPlusAtt(key, value, 0));
        }
    }

    public CSPlusAtt LeaderOf(string key) => Find(leader, key);
    public CSPlusAtt ReserveOf(string key) => Find(reserve, key);

    // At most four entries: a walk is faster than a map.
    CSPlusAtt Find(List<CSPlusAtt> bonuses, string key)
    {
        foreach (var bonus in bonuses)
            if (bonus.key == key) return bonus;
        if (!nothing.TryGetValue(key, out var blank)) nothing[key] = blank = new CSPlusAtt(key, 0, 0);
        return blank;
    }
}

/// <summary>How many of a line-up fight and how many stand by, as the player's data holds it.</summary>
static class LineupSize
{
    public static long FightersAndSubstitutes => PlacedHeroRecord.Fighters + (long)(ZAD.CfgDataMgr.Getall_configCfg((int)Config.substitutes)?.int_value ?? 0);
}
