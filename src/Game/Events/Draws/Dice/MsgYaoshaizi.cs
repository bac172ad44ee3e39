namespace Bannerhall.Game;

/// <summary>The alliance's dice: rolls, rolls some again, and claims what the sixes bring.</summary>
public sealed class MsgYaoshaizi : Handler<MsgYaoshaizi>
{
    public static readonly GameEvent<MsgYaoshaizi.UnionBestData, MsgYaoshaizi.RoleRollData> Told = new(PanelEventID.EV_YAOSHAIZI_INTO);
    public static readonly GameEvent<int, uint> Rerolled = new(PanelEventID.EV_YAOSHAIZI_ZHUANYUN);
    public static readonly GameEvent<List<Items>> Rewarded = new(PanelEventID.EV_YAOSHAIZI_REWARDS);
    public static readonly GameEvent<int, uint> Rolled = new(PanelEventID.EV_YAOSHAIZI_START);

    public sealed class UnionBestData
    {
        public string bestName = "";
        public uint bestWinNum, bestWinTimes;
    }

    public sealed class RoleRollData
    {
        public uint rollnum, freeChangeNum, costChangeNum, bestWinNum, bestWinTimes;

        /// <summary>Sixes that wait to be claimed, or <see cref="Response12217.RoleRollData.Nothing"/>.</summary>
        public int rollResult = Response12217.RoleRollData.Nothing;

        /// <summary>All of today, first and again.</summary>
        public uint Rolls => rollnum + freeChangeNum + costChangeNum;
    }

    public void Init()
    {
        On<Response12217>(ResYaoshaiziInfo);
        On<Response12219>(static message => Rolled.Raise(message.Body<Response12219>()?.rollResult ?? 0, message.code));
        On<Response12221>(static message => Rerolled.Raise(message.Body<Response12221>()?.changeResult ?? 0, message.code));
        On<Response12223>(ResRewards);
    }

    public void ReqYaoshaiziInfo() => Send(new Request12217());
    public void ReqYaoshaizi() => Pay(new Request12219());
    public void Reqzhuanyun(uint dice) => Pay(new Request12221 { reRollNum = dice });
    public void ReqRewards() => Pay(new Request12223());

    static void ResYaoshaiziInfo(ServerMessage message)
    {
        if (message.Body<Response12217>() is not { roleRollData: { } mine } answer) return;
        var best = answer.unionBestData;
        ZORUR.GameDataMgr.shiLiData.rollnum = mine.rollNum;      // the alliance's page tells whether rolls are left
        Told.Raise(new UnionBestData
        {
            bestName = best?.bestName ?? "", bestWinNum = best?.bestWinNum ?? 0, bestWinTimes = best?.bestWinTimes ?? 0
        }, new RoleRollData
        {
            rollnum = mine.rollNum, freeChangeNum = mine.freeChangeNum, costChangeNum = mine.costChangeNum, bestWinNum = mine.bestWinNum,
            bestWinTimes = mine.bestWinTimes,
            rollResult = mine.rollResult,
        });
    }

    static void ResRewards(ServerMessage message)
    {
        if (message.Body<Response12223>() is not { } answer) return;
        Prizes.Show(answer.itemList);
        Rewarded.Raise((answer.itemList ?? []).Select(static it => new Items(it.itemID, it.itemNum)).ToList());
    }
}
