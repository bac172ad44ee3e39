namespace Bannerhall.Game;

/// <summary>Exchanges a piece that was never improved, with materials, for a better one.</summary>
public sealed class EquipUpgradeUnit(JSCExchangeCfg row)
{
    public readonly JSCExchangeCfg cfg = row;

    public int id => cfg.id;
    public int itemID => cfg.itemID;
    public bool IsTreasure => cfg.type == JSCExchangeCfg.Treasure;
}

/// <summary>What pieces can be exchanged for better ones.</summary>
public sealed class EquipUpgradeData
{
    const int Missing = 40892;

    readonly Dictionary<int, EquipUpgradeUnit> upgradeDic = [];

    public readonly List<EquipUpgradeUnit> equipUpgradeList, baowuUpgradeList;

    /// <summary>The one that the screen shows; 0 for none yet.</summary>
    public int curUpgradeID;

    static EquipData Gear => ZORUR.GameDataMgr.equipData;

    public EquipUpgradeData()
    {
        foreach (var row in CfgMgr.Instance.GetExchangeCfgDic().Values)
            if (row.type is JSCExchangeCfg.Equipment or JSCExchangeCfg.Treasure) upgradeDic.Add(row.id, new EquipUpgradeUnit(row));
        equipUpgradeList = [.. upgradeDic.Values.Where(static upgrade => !upgrade.IsTreasure)];
        baowuUpgradeList = [.. upgradeDic.Values.Where(static upgrade => upgrade.IsTreasure)];
    }

    public EquipUpgradeUnit? GetEquipUpgradeUnit(int id) => upgradeDic.GetValueOrDefault(id);
    public EquipUpgradeUnit? UpgradeTo(uint item) => upgradeDic.Values.FirstOrDefault(upgrade => upgrade.itemID == item);

    /// <summary>The own id of the piece that would be handed in; "" when there is none.</summary>
    public static string GetEquipID(int item, bool isTreasure) => Untouched(item, isTreasure).FirstOrDefault()?.equipId ?? "";
    public static int GetEquipNum(int item, bool isTreasure) => Untouched(item, isTreasure).Count();

    public static bool isCanUgrade(EquipUpgradeUnit upgrade, bool isTip = false)
    {
        var row = upgrade.cfg;
        int? missing = GetEquipID(row.needItemID_1, upgrade.IsTreasure) == "" ? row.needItemID_1
            : !Bag.IshavePropByNum((uint)row.needItemID_2, row.needItemNum_2) ? row.needItemID_2
            : !Bag.IsHavePropOrMoney(row.needItemID_3, row.needItemNum_3) ? row.needItemID_3 : null;
        if (missing is { } item && isTip) PropData.TellMissing(Missing, item);
        return missing == null;
    }

    public bool isCanUgrade(int id) => GetEquipUpgradeUnit(id) is { } upgrade && isCanUgrade(upgrade);
    public bool isEquipRedPoint() => equipUpgradeList.Exists(static upgrade => isCanUgrade(upgrade));
    public bool isBaowuRedPoint() => baowuUpgradeList.Exists(static upgrade => isCanUgrade(upgrade));
    public bool isRedPoint() => isEquipRedPoint() || isBaowuRedPoint();

    /// <summary>Those that have gathered experience come last: it would be lost.</summary>
    static IEnumerable<EquipUnit> Untouched(int item, bool isTreasure) => (isTreasure ? Gear.GetBaowuList() : Gear.GetEquipList())
        .Where(piece => piece.id == item && piece.isInit).OrderBy(static piece => piece.strengthenCurExp + piece.refineCurExp);
}

partial class GameDataMgr
{
    public EquipUpgradeData equipUpgradeData;
}
