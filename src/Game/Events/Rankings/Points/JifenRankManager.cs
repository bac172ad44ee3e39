namespace Bannerhall.Game;

/// <summary>The event in which players gather points, on this server or on all.</summary>
public sealed class JifenRankManager
{
    bool isSingle;

    public ActitityType curActivityType;
    public int curTotalJifen;
    public List<Response30200.Player> playerRankList = [];
    public Response30200.Player mineRank = new();

    /// <summary>The rewards for points that were claimed.</summary>
    public List<int> lingquList = [];

    public bool IsSingle
    {
        get => isSingle;
        set => (isSingle, curActivityType) = (value, value ? ActitityType.jifen_rank_single : ActitityType.jifen_rank_cross);
    }

    public int Running => ZORUR.GameDataMgr.activityData.GetActivityIDByType(curActivityType);

    /// <summary>0 once it is over, whatever the other one does.</summary>
    public uint endTime => ZORUR.GameDataMgr.activityData.GetActivityUnit(curActivityType)?.activityRealEndTime ?? 0;
}

/// <summary>Asks for points and places, and claims what points bring.</summary>
public sealed class MsgJifenRank : Handler<MsgJifenRank>
{
    public static readonly GameEvent PointsTold = new(PanelEventID.EV_JIFENRANK_JIFEN_INFO);
    public static readonly GameEvent RankingTold = new(PanelEventID.EV_JIFENRANK_RANK_INFO);

    static JifenRankManager Data => ZORUR.GameDataMgr.jifenRankManager;

    public void Init()
    {
        On<Response30200>(static message =>
        {
            if (message.code != 0 || message.Body<Response30200>() is not { } answer) return;
            (Data.playerRankList, Data.mineRank) = ([.. answer.playerList ?? []], answer.mine ?? new());
            RankingTold.Raise();
        });
        On<Response30201>(static message =>
        {
            if (message.code != 0 || message.Body<Response30201>() is not { } answer) return;
            var asked = (message.self as Request30201)?.activityID ?? Data.Running;
            ShowWaiting(asked, answer);
            if (asked != Data.Running) return;      // the city asks for its red points
            (Data.curTotalJifen, Data.lingquList) = (answer.curJifen, [.. answer.haveIdList ?? []]);
            PointsTold.Raise();
        });
        On<Response30202>(Res_lingqu);
    }

    /// <summary>Battles, draws and gold bring points: whoever comes back to the city, or pays there, may have reached a prize.</summary>
    public void AskForCity()
    {
        foreach (var kind in (ReadOnlySpan<ActitityType>)[ActitityType.jifen_rank_single, ActitityType.jifen_rank_cross])
            if (RunningActivity.Id(kind) is var running and not 0) Send(new Request30201 { activityID = running });
    }

    public void Req_GetRankInfo() => Send(new Request30200 { activityID = Data.Running });
    public void Req_GetJifenInfo() => Send(new Request30201 { activityID = Data.Running });
    public void Req_lingqu(int id) => Claim(new Request30202 { activityID = Data.Running, id = id });

    static void ShowWaiting(int activity, Response30201 points)
    {
        if (ZORUR.GameDataMgr.activityData.GetActivityUnit(activity) is not { } run) return;
        ZORUR.NotifyMgr.Notify(ActivityPoints.Of(run.activityType), Draws.Left(run.activityRealEndTime) > 0 && CfgMgr.Instance.GetJifenRankJifenRewardCfgDic()
            .Values.Any(row => row.activityId == activity && points.curJifen >= row.scores && points.haveIdList?.Contains(row.id) != true));
    }

    void Res_lingqu(ServerMessage message)
    {
        if (message.code != 0 || message.Body<Response30202>() is not { } answer) return;
        Prizes.Show(answer.itemList);
        Req_GetJifenInfo();
    }
}

partial class GameDataMgr
{
    public JifenRankManager jifenRankManager;
}
