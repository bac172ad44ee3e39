using System.Globalization;

namespace Bannerhall.Game;

// What the collection as a whole is worth, bonds between heroes, and plain values of the tables.
partial class HeroData
{
    const float PerHundred = 0.01f;

    readonly Dictionary<int, HeroWithEageUnit> _heroWithEageDic = [];

    /// <summary>The most stars that a hero of a grade can have.</summary>
    public int HERO_MAX_STAR(int grade) =>
        int.Parse(SettingText(Config.hero_stars).Split(',')[grade - 1], CultureInfo.InvariantCulture);

    /// <summary>Stars of the owned heroes of a grade, and of all of them at their best.</summary>
    public uint GetInterStars(int grade) => (uint)_heroList.Sum(unit => unit.IsOwned && unit.IntelligenceTip == grade ? unit.starLevel : 0);
    public uint GetInterMaxStars(int grade) => (uint)(HERO_MAX_STAR(grade) * Where(unit => unit.IntelligenceTip == grade).Count);

    /// <summary>What stars of a grade give to all heroes, in percent.</summary>
    public float GetInterStarAddAttribute(int grade, uint stars) => (CfgMgr.Instance.GetAllpickCfg(grade)?.attribute_percent ?? 0) * (long)stars * PerHundred;
    public float GetInterStarSumAddAttribute() => CfgMgr.Instance.GetAllpickCfgDic().Keys.Sum(grade => GetInterStarAddAttribute(grade, GetInterStars(grade)));
    public float GetInterStarMaxAddAttribute() =>
        CfgMgr.Instance.GetAllpickCfgDic().Keys.Sum(grade => GetInterStarAddAttribute(grade, GetInterMaxStars(grade)));

    public HeroWithEageUnit? GetHeroEageUnit(int id)
    {
        if (_heroWithEageDic.TryGetValue(id, out var known)) return known;
        if (CfgMgr.Instance.GetHeroWithEageCfg(id) != null) return _heroWithEageDic[id] = new HeroWithEageUnit(id);
        EDebug.Log($"HeroWithEage配置中没有id:{id}的配置信息。");
        return null;
    }

    public bool IsHaveEageId(HeroWithEageUnit bond, int id) => bond.EageIdArr.Contains(id);

    /// <summary>Whether a bond has everything it needs.</summary>
    public bool IsWithEageActive(HeroUnit hero, HeroWithEageUnit bond) => Array.TrueForAll(bond.EageIdArr, id => IsThere(hero, bond.cfg!.type, id));

    /// <summary>One member of a bond: a partner who has joined, or a thing that the hero wears.</summary>
    public bool IsThere(HeroUnit hero, int bondType, int id)
    {
        switch (bondType)
        {
            case 1: return OwnerOf(hero) is { } other ? Array.Exists(other.fightingArr ?? [], place => place.heroID == id) : IsHaveHero((uint)id);
            case 2: return hero.IsWearEquip((uint)id);
            case 3: return hero.IsWearMingge((uint)id);
            default:
                EDebug.Log($"heroWithEage配置中没有类型为{bondType}的缘分.....");
                return true;
        }
    }

    /// <summary>Whose hero it is, if the line-up of somebody else is looked at.</summary>
    static OtherPlayer? OwnerOf(HeroUnit hero) => LineupPlaces.Other is { } other && ReferenceEquals(other.GetHeroUnit(hero.id), hero) ? other : null;

    /// <summary>A hero's active bonds of one kind.</summary>
    /// <param name="propId">Only those that this one is part of; 0 for all.</param>
    public List<int> GetFateIds(uint heroId, int eageType, int propId)
    {
        if (GetHeroUnit(heroId) is not { } hero) return [];
        return
        [
            .. hero.WithEage.Select(id => GetHeroEageUnit((int)id)).OfType<HeroWithEageUnit>()
                .Where(bond => bond.cfg!.type == eageType && (propId == 0 || IsHaveEageId(bond, propId)) && IsWithEageActive(hero, bond))
                .Select(static bond => bond.cfg!.id),
        ];
    }

    /// <summary>What each advance brings, to be read on paper; those that the hero has are green.</summary>
    public string GetAdvanceTips(HeroUnit hero)
    {
        var first = (int)hero.id * 1000 + 1;
        var lines = Enumerable.Range(first, CfgMgr.Instance.GetHeroAdvanceCfg(first)?.advance_max ?? 0)
            .Select(static id => CfgMgr.Instance.GetHeroAdvanceCfg(id)?.inborn_des ?? "");
        return string.Join('\n', lines.Select((line, i) => i < hero.heroAdvanced ? JSUtil.GetDarkGreenColorTxt(line) : JSUtil.GetDarkBrownColorTxt(line)));
    }

    public int GetHeroBaseAttr(uint heroID, string attrName) => CfgMgr.Instance.GetHerosCfg((int)heroID) is not { } row ? 0 : attrName switch
    {
        "attack" => row.attack, "hp" => row.hp, "phy_def" => row.phy_def, "mag_def" => row.mag_def,
        "hitrate" => row.hitrate, "dodge" => row.dodge, "destory" => row.destory, "block" => row.block, "crit" => row.crit, "anticrit" => row.anticrit,
        "damage_bonus" => row.damage_bonus, "damage_reduce" => row.damage_reduce, "crit_hurt" => row.crit_hurt, "heal_bonus" => row.heal_bonus,
        "damage_reflect" => row.damage_reflect, "real_damage" => row.real_damage, _ => 0,
    };

    public int GetHeroUpgradeAttr(int lv, int type, string attrName) =>
        CfgMgr.Instance.GetHeroUpgradeCfg(JSCHeroUpgradeCfg.IdOf(type, lv)) is not { } row ? 0 : attrName switch
    {
        "attack" => row.attack_add, "hp" => row.hp_add, "phy_def" => row.phy_def_add, "mag_def" => row.mag_def_add, _ => 0,
    };
}
