using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What the player knows of treasure chips: who holds them, who has taken his, and how long nobody may.</summary>
public sealed class RobData
{
    const int PlainQuality = 3, MostChips = 6;

    /// <summary>The chip that is being fought for.</summary>
    public uint CurdebrisId;

    /// <summary>The end of the truce, in the server's seconds.</summary>
    public int overTime;

    // Who holds the chip that was asked for.
    public Response11051.Role[]? role;
    public uint[]? robot;

    public SnatchLogRecord[]? logList;

    /// <summary>What the last battle has brought.</summary>
    public SnatchedRecord? resultItem;

    /// <summary>The same for the last robot.</summary>
    public SnatchedRecord? robbed;

    readonly List<JSCItemCfg> itemCfgs = [];

    /// <summary>1 while the log holds what the player has not seen.</summary>
    static string NewsKey => Player.ID.ToString(CultureInfo.InvariantCulture) + "RobLogNew";

    public static bool HasNews { get => StoredSettings.GetInt(NewsKey) == 1; set => StoredSettings.Set(NewsKey, value ? 1 : 0); }

    /// <param name="s">Seconds that are left of the truce.</param>
    public void SetOverTime(uint s) => overTime = (int)(s + ZAD.TimeMgr.serverTime);
    public int GetCurProtectTime() => (int)(overTime - ZAD.TimeMgr.serverTime);

    /// <summary>How an item is put together.</summary>
    public JSCExchangeCfg? GetExchangeCfg(int itemId) => CfgMgr.Instance.GetExchangeCfgDic().Values.FirstOrDefault(row => row.itemID == itemId);

    /// <summary>All plain treasures, and every other of which the player holds a chip.</summary>
    public List<JSCItemCfg> GetRobItems()
    {
        if (itemCfgs.Count == 0)
            itemCfgs.AddRange(CfgMgr.Instance.GetItemCfgDic().Values.Where(static row => row is
            {
                level: PlainQuality, item_type: (int)EQUIP_TYPE.ET_LEFT or (int)EQUIP_TYPE.ET_RIGHT,
                type: not ((int)PROP_TYPE.PT_DEFSOUL or (int)PROP_TYPE.PT_WANNENG_DEFSOUL),
            }));
        List<JSCItemCfg> treasures = [.. itemCfgs];
        foreach (var chip in Bag.GetBAOWUChipList())
        {
            var row = CfgMgr.Instance.GetItemCfg((int)chip.id);
            if (row is { type: (int)PROP_TYPE.PT_BAOWU_CHIP }) row = CfgMgr.Instance.GetItemCfg(row.equip_id);
            if (row is { item_type: >= (int)EQUIP_TYPE.ET_LEFT and <= (int)EQUIP_TYPE.ET_ROBEXP } && GetExchangeCfg(row.id) != null
                && !treasures.Exists(known => known.id == row.id)) treasures.Add(row);
        }
        return treasures;
    }

    /// <summary>Chips of a treasure with how many of each it takes.</summary>
    public static List<(int Item, int Count)> ChipsOf(JSCExchangeCfg row)
    {
        (int, int)[] all =
        [
            (row.needItemID_1, row.needItemNum_1), (row.needItemID_2, row.needItemNum_2), (row.needItemID_3, row.needItemNum_3),
            (row.needItemID_4, row.needItemNum_4), (row.needItemID_5, row.needItemNum_5), (row.needItemID_6, row.needItemNum_6),
        ];
        return [.. all.Take(Math.Clamp(row.needNum, 0, MostChips))];
    }

    public bool CanItemHeCheng(JSCItemCfg itemCfg) =>
        GetExchangeCfg(itemCfg.id) is { } row && ChipsOf(row).TrueForAll(static chip => Bag.GetPropUnitCount((uint)chip.Item) >= chip.Count);

    public bool NotifyTip_HeCheng() => IsOpen(Function.Snatching) && GetRobItems().Exists(CanItemHeCheng);
    public bool NotifyTip_Log() => IsOpen(Function.Snatching) && HasNews;
    public bool NotifyRob() => NotifyTip_HeCheng() || NotifyTip_Log();
}

partial class GameDataMgr
{
    public RobData robData;
}
