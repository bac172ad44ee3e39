namespace Bannerhall.Game;

/// <summary>A defense soul: one that the player owns, one that another player's hero wears, or one that could be made.</summary>
public sealed class DefSoulUnit : ItemUnit
{
    /// <summary>The soul's own id, given by the server.</summary>
    public string defSoulID = "";

    /// <summary>0 while nobody wears it.</summary>
    public uint heroId;

    public uint strengthenLv, strengthenExp, starsLv, awakenLv;

    readonly List<uint> _recastAttrList = [];

    /// <summary>Where it is worn.</summary>
    public DEFSOUL_POS Place => (DEFSOUL_POS)DefSoulType;
    public int DefSoulType => config?.item_type ?? 0;
    public int SuitId => config?.suit ?? 0;

    public bool IsUniversal => Type == (int)PROP_TYPE.PT_WANNENG_DEFSOUL;

    /// <summary>It can be strengthened and worn.</summary>
    public bool IsOrdinary => Type == (int)PROP_TYPE.PT_DEFSOUL;

    /// <summary>Something was spent on it, so it is not used up for others.</summary>
    public bool IsDeveloped => strengthenLv != 0 || awakenLv != 0;

    /// <summary>A universal soul ends one star below the others.</summary>
    public bool HasAllStars => starsLv + (IsUniversal ? 1 : 0) >= DefSoulData.maxDefSoulStarsMax;

    // Rows of its levels. Where the tables end, the next one is the present one.
    public JSCMitamaUpgradeCfg? upGradeCfg => CfgMgr.Instance.GetMitamaUpgradeCfg(DefSoulType * 1000 + (int)strengthenLv);
    public JSCMitamaUpgradeCfg? nextUpGradeCfg => CfgMgr.Instance.GetMitamaUpgradeCfg(DefSoulType * 1000 + (int)strengthenLv + 1) ?? upGradeCfg;
    public JSCMitamaStarCfg? starCfg => CfgMgr.Instance.GetMitamaStarCfg(DefSoulType * 10 + (int)starsLv);
    public JSCMitamaStarCfg? nextStarCfg => CfgMgr.Instance.GetMitamaStarCfg(DefSoulType * 10 + (int)starsLv + 1) ?? starCfg;
    public JSCMitamaAwakenCfg? awakenCfg => CfgMgr.Instance.GetMitamaAwakenCfg((int)id);
    public JSCMitamaSuitCfg? suitCfg => CfgMgr.Instance.GetMitamaSuitCfg(SuitId);

    // The lines of what it gives. They follow its levels, so they are made when somebody reads them.
    public List<EquipAtt> attStrengList => DefSoulData.GetStrengAtt(this);
    public List<EquipAtt> attUpstarsList => DefSoulData.GetUpstarsAtt(this);
    public List<EquipAtt> attAwakenList => DefSoulData.GetAwakenAtt(this);

    /// <summary>The attributes that were drawn for its stars: rows of "mitama_att_pool".</summary>
    public List<uint> GetRecastAttrList() => _recastAttrList;

    /// <summary>All the experience that its level has taken.</summary>
    public int GetStrengthExp() =>
        Enumerable.Range(1, (int)strengthenLv).Sum(level => CfgMgr.Instance.GetMitamaUpgradeCfg(DefSoulType * 1000 + level)?.exp_ ?? 0);

    public void Assin(OwnDefSoulRecord record)
    {
        (defSoulID, id, heroId) = (record.defSoulID, record.itemID, record.heroID);
        (strengthenLv, strengthenExp, starsLv, awakenLv) = (record.strengthenLv, record.strengthenExp, record.starLv, record.awakenLv);
        _recastAttrList.Clear();
        _recastAttrList.AddRange(record.recastAttrs ?? []);
    }
}
