namespace Bannerhall.Game;

/// <summary>The stars that heroes train under, as the server last told them.</summary>
public sealed class HeroStarTrainData
{
    readonly Dictionary<uint, HeroStarTrainUnit> heroStarTrainDic = [];
    readonly List<HeroStarTrainUnit> heroStarTrainList = [];
    readonly Dictionary<uint, HSTArtificeUnit> artificeDic = [];

    public void Assin(Response10451.HeroStarTrainList[]? told)
    {
        foreach (var star in told ?? [])
        {
            if (!heroStarTrainDic.TryGetValue(star.type, out var unit))
            {
                heroStarTrainDic[star.type] = unit = new HeroStarTrainUnit(star.type);
                heroStarTrainList.Add(unit);
            }
            unit.Assin(star.starLv, star.artificeStep, star.artificeLv);
            unit.Assin(star.chipNum);
        }
    }

    public List<HeroStarTrainUnit> GetHeroStarTrainList() => heroStarTrainList;

    public HeroStarTrainUnit? GetHeroStarTrainUnit(uint id)
    {
        if (heroStarTrainDic.TryGetValue(id, out var unit)) return unit;
        EDebug.Log($"HeroStarTrainData.heroStarTrainDic中没有Key：{id}的数据..");
        return null;
    }

    public HSTArtificeUnit? GetArtificeUnit(uint id)
    {
        if (artificeDic.TryGetValue(id, out var unit)) return unit;
        return CfgMgr.Instance.GetHeroStarTrainArtificeCfg((int)id) == null ? null : artificeDic[id] = new HSTArtificeUnit(id);
    }

    /// <summary>The bonuses of all stars together.</summary>
    public List<HSTAtt> GetAttributeList()
    {
        var sum = new BonusSum();
        foreach (var star in heroStarTrainList)
        {
            sum.Add(star.GetArtificeAttPlusList(isRealy: true));
            sum.Add(star.GetCurLevelUnit()?.GetAttributeList() ?? []);
        }
        return sum.Sorted();
    }

    public int GetAllHeroAttPlus() => heroStarTrainList.Sum(static star => star.GetAllHeroPlusAtt(isRealy: true));

    public bool IsHeroStarActive => heroStarTrainList.Exists(static star => CanActivate(star));
    public bool IsHeroStarArtifice => heroStarTrainList.Exists(static star => CanFeed(star));

    /// <summary>What lighting all that can be lit now would bring some heroes together in power.</summary>
    public double GainOfLighting(IEnumerable<HeroUnit> heroes)
    {
        var now = heroStarTrainList.SelectMany(static star => star.Gains).ToList();
        var lit = heroStarTrainList.SelectMany(static star => star.Lit(Roster.GetInterStars(star.cfg.chipQuatily), Chips(star)).Gains).ToList();
        return heroes.Select(static hero => HeroData.WorthTo(hero, isRaised: false)).Sum(worth => worth(lit) - worth(now));
    }

    public bool CanHeroStarActive(uint id) => GetHeroStarTrainUnit(id) is { } star && CanActivate(star);
    public bool CanHeroStarArtific(uint id) => GetHeroStarTrainUnit(id) is { } star && CanFeed(star);

    static bool CanActivate(HeroStarTrainUnit star) =>
        star.GetCurLevelUnit() is { } level && Roster.GetInterStars(star.cfg.chipQuatily) >= (long)level.cfg.needStarLv;

    /// <summary>Whether the node can be completed.</summary>
    static bool CanFeed(HeroStarTrainUnit star) => star.heroStarLv >= star.cfg.activeArtificeLv && star.GetCurArtificeUnit() is { } node
        && star.heroStarLv >= node.cfg.starTrainLv && Chips(star) >= node.cfg.upChipNum;

    /// <summary>What the node has had already, and what nobody in the line-up is saving.</summary>
    static long Chips(HeroStarTrainUnit star) => star.artificeChipNum + Roster.GetHeroList(HERO_COUNTRY.HC_ALL, isContainChip: true)
        .Where(hero => hero.IntelligenceTip == star.cfg.chipQuatily)
        .Sum(static hero => Math.Max(0, Bag.GetPropUnitCount((uint)hero.NextPiece) - Roster.ChipsToSave(hero.id)));
}

partial class GameDataMgr
{
    public HeroStarTrainData heroStarTrainData;
}
