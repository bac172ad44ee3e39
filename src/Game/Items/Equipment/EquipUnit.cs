namespace Bannerhall.Game;

/// <summary>A piece of equipment or a treasure that the player owns.</summary>
public sealed partial class EquipUnit : ItemUnit
{
    /// <summary>The piece's own id, given by the server.</summary>
    public string equipId = "";

    public uint strengthenLv = 1, refineLv = 1, starsLv, strengthenCurExp, refineCurExp, usedCopper;

    /// <summary>0 while nobody wears it.</summary>
    public uint state, heroId;

    List<JSCAwakenCfg>? awakenCfgs;

    /// <summary>Where it is worn.</summary>
    public EQUIP_TYPE EquipType => (EQUIP_TYPE)(config?.item_type ?? (int)EQUIP_TYPE.ET_NONE);
    public int SuitId => config?.suit ?? 0;

    public bool IsEquipment => Type == (int)PROP_TYPE.PT_EQUIP;
    public bool IsTreasure => Type == (int)PROP_TYPE.PT_BAOWU;

    /// <summary>Nobody has worn or improved it: it may be used up.</summary>
    public bool IsPlain => heroId == 0 && strengthenLv == 1 && refineLv == 0;

    /// <summary>The same, without stars and gems.</summary>
    public bool isInit => heroId == 0 && strengthenLv <= 1 && refineLv == 0 && starsLv == 0 && !isHaveGem;

    /// <summary>Items of the suit by <see cref="EQUIP_TYPE"/>; null for what belongs to none.</summary>
    public int[]? SuitArr => IsEquipment && CfgMgr.Instance.GetEquipSuitCfg(SuitId) is { } row ? Util.GetArticle_Int(row.suit) : null;

    // Rows of its levels; null where the tables end.
    public JSCEquipUpgrade2Cfg? strengCfg => CfgMgr.Instance.GetEquipUpgrade2Cfg(Quatily * 1000 + (int)strengthenLv);
    public JSCTreasuresUpgrade2Cfg? treasureStrengCfg => TreasureRow(strengthenLv);
    public JSCTreasuresUpgrade2Cfg? nextTreasureStrengCfg => TreasureRow(strengthenLv + 1);
    public JSCEquipRefine3Cfg? refineCfg => RefineRow(refineLv);
    public JSCEquipRefine3Cfg? NextRefineCfg => RefineRow(refineLv + 1);
    public JSCTreasuresRefine2Cfg? treasureRefineCfg => TreasureRefineRow(refineLv);
    public JSCTreasuresRefine2Cfg? nextTreasureRefineCfg => TreasureRefineRow(refineLv + 1);
    public JSCEquipStarsCfg? equipStarsCfg => CfgMgr.Instance.GetEquipStarsCfg(((int)id - GearRules.FirstEquipment) * 1000 + (int)starsLv);
    public JSCEquipStarsCfg? equipStarsNextCfg => CfgMgr.Instance.GetEquipStarsCfg(((int)id - GearRules.FirstEquipment) * 1000 + (int)starsLv + 1);
    public JSCEquipGemBaseCfg? equipGemCfg => CfgMgr.Instance.GetEquipGemBaseCfg((int)id);

    public JSCEquipRefine3Cfg? RefineRow(uint level) => CfgMgr.Instance.GetEquipRefine3Cfg(((int)id - GearRules.FirstEquipment) * 1000 + (int)level);
    public JSCTreasuresRefine2Cfg? TreasureRefineRow(uint level) =>
        CfgMgr.Instance.GetTreasuresRefine2Cfg(((int)id - GearRules.FirstTreasure) * 1000 + (int)level);
    JSCTreasuresUpgrade2Cfg? TreasureRow(uint level) => CfgMgr.Instance.GetTreasuresUpgrade2Cfg(((int)id - GearRules.FirstTreasure) * 1000 + (int)level);

    public int GetEquipStrengthenCost(int level) => CfgMgr.Instance.GetEquipUpgrade2Cfg(Quatily * 1000 + level)?.costgold ?? 0;
    public int GetTreasuresStrengthenCost(int level) => TreasureRow((uint)level)?.cost ?? 0;

    /// <summary>What the next step of strengthening costs: copper for equipment, experience for a treasure.</summary>
    public int strengNeenGold =>
        IsEquipment ? strengCfg?.costgold ?? 0 : IsTreasure && EquipType != EQUIP_TYPE.ET_ROBEXP ? treasureStrengCfg?.cost ?? 0 : 0;

    /// <summary>Experience that the next level of refining takes.</summary>
    public int refineUpExp => refineCfg?.cost ?? 0;

    public int equipRefineMax => IsEquipment ? RefineMax((int)starsLv) : GearRules.MostRefinedTreasure;

    public int GetAwakenLevel => IsEquipment ? strengCfg?.awakenLevel ?? 0 : treasureStrengCfg?.awakenLevel ?? 0;

    /// <summary>What each of its awakenings brings.</summary>
    public List<JSCAwakenCfg> GetAwakenCfgs() => awakenCfgs ??=
        [.. Enumerable.Range(1, Math.Max(0, config?.awaken_lv ?? 0))
            .Select(level => CfgMgr.Instance.GetAwakenCfg(((int)id - GearRules.FirstAwakened) * 100 + level))
            .OfType<JSCAwakenCfg>()];

    public override uint id
    {
        set
        {
            if (value != _id) (awakenCfgs, gemstoneArray) = (null, null);
            base.id = value;
        }
    }

    /// <summary>Whether it can be starred up at all.</summary>
    public bool isHaveUpstars(bool isTip = false)
    {
        const int TreasuresCannot = 40823, GreenCannot = 40824;
        return IsTreasure ? Refuse(isTip, TreasuresCannot) : Quatily != 2 || Refuse(isTip, GreenCannot);
    }

    public bool isHaveGemstone(bool isTip = false)
    {
        const int TreasuresCannot = 40843;
        return IsTreasure ? Refuse(isTip, TreasuresCannot) : IsOpen(Function.Gems, isTip);
    }

    /// <summary>Whether it can be refined once more: its stars limit how far.</summary>
    public bool isEquipCanRefine(bool isTips = false)
    {
        const int Highest = 40008, NeedsStars = 40867;
        if (!IsEquipment) return true;
        if (refineLv >= EquipData.equipRefineMaxLv) return Refuse(isTips, Highest);
        if (refineLv < RefineMax((int)starsLv)) return true;
        var stars = GetNeedStarsLv();
        return Refuse(isTips, NeedsStars, stars, RefineMax(stars));
    }

    /// <summary>The stars that would allow more refining; 0 when none do.</summary>
    public int GetNeedStarsLv()
    {
        for (int stars = 1, before = 0; CfgMgr.Instance.GetEquipRefineMaxCfg(stars) is { } row; before = row.refine_max, stars++)
            if (before <= refineLv && refineLv < row.refine_max) return stars;
        return 0;
    }

    static int RefineMax(int stars) => CfgMgr.Instance.GetEquipRefineMaxCfg(stars)?.refine_max ?? 0;

    static bool Refuse(bool isTold, int reason, params object?[] values)
    {
        if (isTold) Say(reason, values);
        return false;
    }
}
