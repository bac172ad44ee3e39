namespace Bannerhall.Game;

/// <summary>Where a chosen gem is.</summary>
public enum EQUIP_GEMSTONE_TYPE { BAG = 1, EQUIP = 2, COMPOSE = 3 }

// The gems of a piece. Treasures have none.
partial class EquipUnit
{
    const int Locked = -1;

    /// <summary>By place: -1 is locked, 0 is empty, anything else the gem that is set.</summary>
    public int[]? gemstoneArray;

    /// <summary>The strengthening level that opens each place.</summary>
    public int[] gemstoneLimitLv = [];

    /// <summary>The kinds of gems that fit.</summary>
    public int[] gemstoneLimitType = [];

    public bool isHaveGem => gemstoneArray?.Any(static gem => gem > 0) ?? false;

    /// <summary>Strengthening it opens another place.</summary>
    public bool HasLockedPlace => gemstoneArray?.Contains(Locked) ?? false;

    /// <summary>The levels of all its gems together.</summary>
    public int curGemMasterLv => gemstoneArray?.Sum(static gem => gem > 0 ? CfgMgr.Instance.GetEquipGemCfg(gem)?.level ?? 0 : 0) ?? 0;

    public void InitGemstoneData()
    {
        if (!IsEquipment || equipGemCfg is not { } row) return;
        int[] limits = [row.Limit_level1, row.Limit_level2, row.Limit_level3, row.Limit_level4, row.Limit_level5, row.Limit_level6];
        gemstoneArray = new int[row.number];
        gemstoneLimitLv = [.. Enumerable.Range(0, row.number).Select(place => place < limits.Length ? limits[place] : 0)];
        gemstoneLimitType = JSUtil.GetArticle_Int(row.gem_limit, ';');
    }

    /// <param name="gemstonePos">Places, from 1.</param>
    /// <param name="isHaveGemData">The server told all its gems: places that it did not name are empty.</param>
    public void UpdateGemstone(int[]? gemstonePos, int[]? gemstoneID, bool isHaveGemData)
    {
        if (gemstoneArray == null) return;
        if (isHaveGemData)
            for (var i = 0; i < gemstoneArray.Length; i++) gemstoneArray[i] = IsPlaceOpen(i) ? 0 : Locked;
        if (gemstonePos == null || gemstoneID == null) return;
        foreach (var (place, gem) in gemstonePos.Zip(gemstoneID))
            if (place >= 1 && place <= gemstoneArray.Length) gemstoneArray[place - 1] = gem;
    }

    /// <summary>What has to happen before a place opens; "" for one that is open.</summary>
    /// <param name="limit">The place, from 1.</param>
    public string GetGemstonelimitLv(int limit) => IsPlaceOpen(limit - 1) ? "" : Text(40838, gemstoneLimitLv[limit - 1]);

    /// <summary>The first empty place, from 1; 0 when there is none.</summary>
    public int GetGemstonePos() => gemstoneArray == null ? 0 : Array.IndexOf(gemstoneArray, 0) + 1;

    /// <summary>The grade of the gem master that a piece has reached.</summary>
    public static int maxlv2DuanWei(EquipUnit curEquip)
    {
        for (var grade = EquipData.equipGemMaxlv; grade > 0; grade--)
            if (GemMaster(curEquip, grade) is { } row && curEquip.curGemMasterLv >= row.suitlv) return grade;
        return 0;
    }

    /// <summary>What the gems of a piece must come to for a grade.</summary>
    public static int maxlvAtEquipQuatily(EquipUnit curEquip, int curLine) => GemMaster(curEquip, curLine)?.suitlv ?? 0;

    static JSCSuitCfg? GemMaster(EquipUnit piece, int grade) => piece.Quatily switch
    {
        5 => CfgMgr.Instance.GetSuitCfg(5000 + grade),
        6 or 7 => CfgMgr.Instance.GetSuitCfg(6000 + grade),
        _ => null,
    };

    bool IsPlaceOpen(int place) => place >= gemstoneLimitLv.Length || gemstoneLimitLv[place] < 0 || strengthenLv >= gemstoneLimitLv[place];
}
