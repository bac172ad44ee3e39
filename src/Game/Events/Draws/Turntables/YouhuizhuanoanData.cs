namespace Bannerhall.Game;

/// <summary>The discount wheel, and the boxes that its points open.</summary>
public sealed class YouhuizhuanoanData
{
    /// <summary>The prizes of the wheel by their places.</summary>
    public readonly Dictionary<int, JSCDiscountTurntableRewardCfg> cfg_dic = [];

    /// <summary>The prize of the last single spin, and where the needle stops for it.</summary>
    public int cur_position, curTurntableIndex;

    public RaidersTurntableUnit?[] turntableList = new RaidersTurntableUnit?[WheelRules.Places];
    public int costPropId = 1170013, oneCost = 1;
    public int endtime;
    public List<Response30102.Box> boxList = [];

    public int cur_jifen { get; set; }

    /// <summary>What the last box asks for.</summary>
    public int total_jifen { get; set; }

    public bool DataInit()
    {
        var activity = ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.youhui_zhuanpan);
        turntableList = new RaidersTurntableUnit?[WheelRules.Places];
        foreach (var row in CfgMgr.Instance.GetDiscountTurntableRewardCfgDic().Values)
        {
            if (row.aid != activity || row.position < 0 || row.position >= WheelRules.Places) continue;
            cfg_dic[row.position] = row;
            turntableList[row.position] = new() { id = (uint)row.id, itemID = (uint)row.itemId, itemNum = (uint)row.itemNum, position = (uint)row.position };
        }
        return true;
    }

    /// <summary>The row that a spin has won.</summary>
    public int CurId
    {
        set
        {
            if (CfgMgr.Instance.GetDiscountTurntableRewardCfg(value) is not { } row) return;
            cur_position = row.position;
            if (cur_cfg is { } shown) curTurntableIndex = shown.position;
        }
    }

    public JSCDiscountTurntableRewardCfg? cur_cfg
    {
        get
        {
            if (cfg_dic.TryGetValue(cur_position, out var row)) return row;
            EDebug.LogError($"当前活动没有这个位置：{cur_position}");
            return null;
        }
    }

    public LuckyRewardIconUnit? curRewardUnit => cur_cfg is { } row ? new(row.itemId, row.itemNum) : null;

    /// <summary>Shows what ten spins have won.</summary>
    public int[] RewardTen
    {
        set =>
            Prizes.Show(value.Select(CfgMgr.Instance.GetDiscountTurntableRewardCfg).OfType<JSCDiscountTurntableRewardCfg>()
                .Select(static row => ((uint)row.itemId, (uint)row.itemNum)), isEach: true);
    }

    public void SetBoxInfo(Response30102 answer)
    {
        cur_jifen = answer.curJifen;
        boxList = [.. (answer.boxList ?? []).OrderBy(static box => box.id)];
        if (boxList is [.., var last] && CfgMgr.Instance.GetDiscountTurntableRewardBoxCfg(last.id) is { } row) total_jifen = row.count;
    }

    public bool IsCanLingqu(int id) => boxList.Exists(box => box.id == id && box.state == Response30102.Box.CanBeClaimed);
}

partial class GameDataMgr
{
    public YouhuizhuanoanData youhuizhuanpanData;
}
