namespace Bannerhall.Game;

/// <summary>Whether those of this server compete, or those of all.</summary>
public enum RechargeRankEnum { normal = 1, kuafu = 2 }

/// <summary>Who has recharged most while the event runs.</summary>
public sealed class RechargeRankData
{
    readonly Dictionary<uint, RechargeRankUnit> rankUtilDic = [];

    public long endTime;
    public RechargeRankEnum type = RechargeRankEnum.normal;
    public uint my_rank, my_gold_num;

    public Dictionary<uint, RechargeRankUnit> RankUtilDic => rankUtilDic;
    public string GetMyRank() => my_rank == 0 ? Text(Texts.Unranked) : $"{my_rank}";

    public static RechargeRankData Of(RechargeRankEnum kind) =>
        kind == RechargeRankEnum.normal ? ZORUR.GameDataMgr.rechargeRankData_normal : ZORUR.GameDataMgr.rechargeRankData_kuafu;

    public void Init(RechargeRankEnum kind, uint rank, uint gold)
    {
        (type, my_rank, my_gold_num) = (kind, rank, gold);
        rankUtilDic.Clear();
    }

    public void AddRechargeRankUtil(uint rank, string name, uint gold_num, string server) => rankUtilDic[rank] = new(type, rank, name, gold_num, server);

    /// <summary>Who holds a place; somebody without a name when nobody does.</summary>
    public RechargeRankUnit GetRechargeRankUnit(uint rank) => rankUtilDic.GetValueOrDefault(rank) ?? new(type, rank, "", 0, "");

    /// <summary>The rewards of the event that runs, band by band.</summary>
    public static List<JSCRechargeRankRuleRewardsCfg> GetAllRankNum(RechargeRankEnum kind)
    {
        var running = ZORUR.GameDataMgr.activityData.GetActivityIDByType(kind == RechargeRankEnum.normal
            ? ActitityType.RechargeRank_Normal
            : ActitityType.RechargeRank_Kuafu);
        return [.. CfgMgr.Instance.GetRechargeRankRuleRewardsCfgDic().Values.Where(row => row.type == (int)kind && row.activity_ID == running)];
    }
}

/// <summary>One ranked player, with what his place brings.</summary>
public sealed class RechargeRankUnit(RechargeRankEnum kind, uint rank, string? name, uint gold_num, string? server)
{
    public readonly uint gold_num = gold_num;

    public JSCRechargeRankRuleRewardsCfg? Cfg { get; } = RechargeRankData.GetAllRankNum(kind).FindLast(band => band.min <= rank && rank <= band.max);

    public string GetName() => name is null or "" ? Text(Texts.VacantPlace) : name;
    public string GetServer() => server ?? "";
    public List<Items> GetReward() => Items.GetItemList(Cfg?.item_1 ?? "");
    public List<Items> GetChenghao() => Items.GetItemList(Cfg?.item_2 ?? "");
    public List<Items> GetMonsterReward() => Items.GetItemList(Cfg?.item_3 ?? "");
}

/// <summary>Asks for the two rankings.</summary>
public sealed class MsgRechargeRank : Handler<MsgRechargeRank>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_OPEN_RECHARGERANK);

    public void Init()
    {
        On<Response15844>(static message =>
        {
            if (message.code != 0 || message.Body<Response15844>() is not { } answer) return;
            Take(RechargeRankEnum.normal, answer.rank, answer.goldNum, (answer.rankList ?? []).Select(static it => (it.rank, it.name, it.goldNum, "")));
        });
        On<Response15845>(static message =>
        {
            if (message.code != 0 || message.Body<Response15845>() is not { } answer) return;
            Take(RechargeRankEnum.kuafu, answer.rank, answer.goldNum,
                (answer.rankList ?? []).Select(static it => (it.rank, it.name, it.goldNum, it.serverName)));
        });
    }

    public void RequestRechargeList(RechargeRankEnum kind)
    {
        if (kind == RechargeRankEnum.normal) Send(new Request15844());
        else Send(new Request15845());
    }

    static void Take(RechargeRankEnum kind, uint rank, uint gold, IEnumerable<(uint Rank, string Name, uint Gold, string Server)> list)
    {
        var data = RechargeRankData.Of(kind);
        data.Init(kind, rank, gold);
        foreach (var it in list) data.AddRechargeRankUtil(it.Rank, it.Name, it.Gold, it.Server);
        Told.Raise();
    }
}

partial class GameDataMgr
{
    public RechargeRankData rechargeRankData_normal, rechargeRankData_kuafu;
}
