using System.Globalization;

namespace Bannerhall.Game;

/// <summary>One egg as the table has it.</summary>
public sealed class EggUnit(int id)
{
    public readonly JSCGoldenEggsCfg cfg = CfgMgr.Instance.GetGoldenEggsCfg(id)!;
    public readonly int id = id;
    int[]? top, bottom;

    /// <summary>The colours of its title, from above to below.</summary>
    public Color CorTop => Read(ref top, cfg.ui_rate_cor_top);
    public Color CorBot => Read(ref bottom, cfg.ui_rate_cor_bot);

    static Color Read(ref int[]? numbers, string text)
    {
        numbers ??= [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static part => int.Parse(part, CultureInfo.InvariantCulture))];
        return numbers is [var red, var green, var blue, ..] ? new Color(red / 255f, green / 255f, blue / 255f) : Color.White;
    }
}

/// <summary>Golden eggs: three kinds of prizes, each with its own eggs, and boxes for the hammers spent.</summary>
public sealed class OpenEggData
{
    public const uint HAMMER_SHOP_ID = JSCGoodsCfg.Hammers;
    const int Hammer = 4000021;
    const int IdsOfActivity = 1000, Boxes = 3;

    readonly Dictionary<int, EggUnit> eggs = [];

    public uint CurActiveId { get; set; }

    /// <summary>The kind of prizes chosen, from 0.</summary>
    public int CurEggTypeIndex { get; set; }

    public uint FreeOpenEggTimes { get; set; }
    public uint CostHammerNum { get; set; }
    public int EndTime { get; set; }

    public OpenEggData() => ZEventCenter.AddEventListener(TimeNotifyMgr.REFRESH_TIME_5, () =>
    {
        if (Activity != 0) MsgOpenEgg.Instance.ReqOpenEggInfo((uint)Activity);
    });

    public static uint HammerNum => Draws.Held(Hammer);

    static int Activity => ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.OpenEgg);
    static BoxRewardsData RewardBoxes => ZORUR.GameDataMgr.boxRewardData;

    public void Assin(uint freeTimes, uint hammers)
    {
        (FreeOpenEggTimes, CostHammerNum) = (freeTimes, hammers);
        foreach (var id in GetEggRewardBoxList())
            if (CfgMgr.Instance.GetGoldenEggsHammerCfg(id) is { } row)
                RewardBoxes.RefreshRewardBoxState((uint)row.special_box_id,
                    CostHammerNum >= (long)row.need_cost_hammer ? REWARD_BOX_STATE.RBS_LOCK : REWARD_BOX_STATE.RBS_UNLOCK);
    }

    public static List<int> GetEggRewardBoxList() => Activity == 0 ? [] : [.. Enumerable.Range(Activity * IdsOfActivity + 1, Boxes)];

    public static List<int> GetEggCtrIdList() =>
        Activity == 0 ? [] : [.. CfgMgr.Instance.GetGoldenEggsManageCfgDic().Keys.Where(static id => id / IdsOfActivity == Activity).Order()];

    /// <summary>0 when there is no such kind.</summary>
    public static int GetEggCtrCfgId(int type) => GetEggCtrIdList().ElementAtOrDefault(type);

    public List<EggUnit> GetEggList() => GetEggList(CurEggTypeIndex);

    public List<EggUnit> GetEggList(int type) =>
        CfgMgr.Instance.GetGoldenEggsManageCfg(GetEggCtrCfgId(type)) is { } row
            ? [.. Enumerable.Range(row.start, row.end - row.start + 1).Select(GetEggUnit)]
            : [];

    public EggUnit GetEggUnit(int id) => eggs.TryGetValue(id, out var egg) ? egg : eggs[id] = new EggUnit(id);

    public bool IsHaveRedPoint => Activity != 0 && (FreeOpenEggTimes != 0
        || GetEggList() is [var first, ..] && HammerNum >= (long)first.cfg.need_hanmers
        || GetEggRewardBoxList().Exists(static id => CfgMgr.Instance.GetGoldenEggsHammerCfg(id) is { } row
        && RewardBoxes.GetRewardBoxUnit((uint)row.special_box_id) is { isReceivable: true }));
}

partial class GameDataMgr
{
    public OpenEggData openEggData;
}
