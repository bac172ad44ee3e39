namespace Bannerhall.Game;

/// <summary>A star, its level, and how far its artifice has come.</summary>
public sealed class HeroStarTrainUnit(uint id)
{
    /// <summary>Steps of a star have the id star x 10000 + step.</summary>
    const uint StepsOfStar = 10000;
    const float Whole = 10000;

    readonly List<HSTLevelUnit> levelList = [];

    public readonly uint id = id;
    public readonly JSCHeroStarTrainCfg cfg = CfgMgr.Instance.GetHeroStarTrainCfg((int)id)
        ?? throw new ArgumentException($"The table hero_starTrain has no row {id}.");
    public uint heroStarLv;

    /// <summary>0 before the artifice has begun.</summary>
    public uint artificeStep;

    /// <summary>The level of the node that is being fed, and the chips that it has.</summary>
    public uint artificeLv, artificeChipNum;

    static HeroStarTrainData Stars => ZORUR.GameDataMgr.heroStarTrainData;

    public void Assin(uint hsLv, uint afStep, uint afLv) => (heroStarLv, artificeStep, artificeLv) = (hsLv, afStep, afLv);
    public void Assin(uint artificeChipNum) => this.artificeChipNum = artificeChipNum;

    public List<HSTLevelUnit> GetLevelUnitList()
    {
        if (levelList.Count == 0)
            for (var row = cfg.lvStartId; row <= cfg.lvEndId; row++) levelList.Add(new HSTLevelUnit((uint)row));
        return levelList;
    }

    public HSTLevelUnit? GetCurLevelUnit() => GetLevelUnitList().Find(unit => unit.cfg.level == heroStarLv);
    public HSTLevelUnit? GetNextLevelUnit() =>
        GetLevelUnitList().FindIndex(unit => unit.cfg.level == heroStarLv) is >= 0 and var at ? levelList.ElementAtOrDefault(at + 1) : null;

    /// <summary>The nodes of the present step.</summary>
    public List<HSTArtificeUnit> GetCurArtificeList()
    {
        if (artificeStep == 0 || CfgMgr.Instance.GetHeroStarTrainArtificeCtrCfg((int)(id * StepsOfStar + artificeStep)) is not { } step) return [];
        return [.. Enumerable.Range(step.startId, Math.Max(0, step.endId - step.startId + 1)).Select(static node => Stars.GetArtificeUnit((uint)node))
            .OfType<HSTArtificeUnit>()];
    }

    /// <summary>The node that is being fed.</summary>
    public HSTArtificeUnit? GetCurArtificeUnit()
    {
        if (artificeStep == 0) return null;
        var node = GetCurArtificeList().Find(unit => unit.cfg.level == artificeLv);
        if (node == null) EDebug.Log($"将星类型:{id}阶:{artificeStep}:级{artificeLv},[hero_starTrain_artifice_ctr]配置中没有对应的数据对象");
        return node;
    }

    /// <summary>The node whose bonuses are in force.</summary>
    public HSTArtificeUnit? GetTopArtificeUnit() =>
        GetCurArtificeUnit() is not { } node ? null : IsArtificeFinish(node.id) ? node : Stars.GetArtificeUnit((uint)node.cfg.realAttID);

    /// <summary>The last node of its step: feeding it raises the step.</summary>
    public bool IsArtificeLast(uint node) => GetCurArtificeList() is [.., var last] && last.id == node;

    /// <summary>The last node of the last step is the end, and is never fed.</summary>
    public bool IsArtificeFinish(uint node) => artificeStep >= cfg.maxJinjieLevel && IsArtificeLast(node);
    public bool IsArtificeFinish() => GetCurArtificeUnit() is { } node && IsArtificeFinish(node.id);

    /// <param name="isRealy">Of the node in force, not of the one that is being fed.</param>
    public List<HSTAtt> GetArtificeAttPlusList(bool isRealy)
    {
        if ((isRealy ? GetTopArtificeUnit() : GetCurArtificeUnit()) is not { } node) return [];
        var sum = new BonusSum();
        sum.Add(node.GetAttributeList());
        foreach (var bonus in GetCurLevelUnit()?.GetAttributeList() ?? []) sum.Add(bonus.key, (int)MathF.Floor(bonus.value * node.cfg.starTrainRate / Whole));
        return sum.Sorted();
    }

    /// <summary>What it will be like when every level is lit that can be now, and every node.</summary>
    /// <param name="stars">Of all heroes of its grade.</param>
    /// <param name="chips">For its nodes, with those that the present one has had.</param>
    public HeroStarTrainUnit Lit(long stars, long chips)
    {
        var lit = new HeroStarTrainUnit(id);
        lit.Assin(heroStarLv, artificeStep, artificeLv);
        while (lit.GetNextLevelUnit() != null && lit.GetCurLevelUnit()!.cfg.needStarLv <= stars) lit.heroStarLv++;
        if (artificeStep == 0 && lit.heroStarLv >= cfg.activeArtificeLv) (lit.artificeStep, lit.artificeLv) = (1, 1);
        while (lit.GetCurArtificeUnit() is { } node && !lit.IsArtificeFinish(node.id) && lit.heroStarLv >= node.cfg.starTrainLv && chips >= node.cfg.upChipNum)
        {
            chips -= node.cfg.upChipNum;
            (lit.artificeStep, lit.artificeLv) = (lit.artificeStep + (lit.IsArtificeLast(node.id) ? 1u : 0), lit.artificeLv + 1);
        }
        return lit;
    }

    /// <summary>What it gives to a hero.</summary>
    public IEnumerable<GearGains.Gain> Gains =>
    [
        .. GetArtificeAttPlusList(isRealy: true).Concat(GetCurLevelUnit()?.GetAttributeList() ?? [])
            .Select(static bonus => new GearGains.Gain(bonus.key, bonus.value, 0)),
        .. new[] { "attack", "phy_def", "mag_def", "hp" }.Select(main => new GearGains.Gain(main, 0, GetAllHeroPlusAtt(isRealy: true))),
    ];

    /// <summary>What it gives to all heroes, in hundredths of a percent.</summary>
    public int GetAllHeroPlusAtt(bool isRealy) => (isRealy ? GetTopArtificeUnit() : GetCurArtificeUnit())?.GetSumAllHerosAttPlus() ?? 0;
}

/// <summary>Bonuses added up by their attributes.</summary>
sealed class BonusSum
{
    readonly List<HSTAtt> list = [];

    public void Add(IEnumerable<HSTAtt> bonuses)
    {
        foreach (var bonus in bonuses) Add(bonus.key, bonus.value);
    }

    public void Add(string key, int value)
    {
        if (list.Find(known => known.key == key) is { } known) known.AddAttribute(value);
        else list.Add(new HSTAtt(key, value));
    }

    /// <summary>In the order in which attributes are listed everywhere.</summary>
    public List<HSTAtt> Sorted() => [.. list.OrderBy(static bonus => bonus.Index)];
}
