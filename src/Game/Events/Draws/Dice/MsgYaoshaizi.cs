namespace Bannerhall.Game;

/// <summary>The alliance's dice: rolls, rolls some again, and claims what the sixes bring.</summary>
public sealed class MsgYaoshaizi : Handler<MsgYaoshaizi>
{
    public sealed class UnionBestData
    {
        public string bestName = "";
        public uint bestWinNum, bestWinTimes;
    }

    public sealed class RoleRollData
    {
        public const int Nothing = -1;

        public uint rollnum, freeChangeNum, costChangeNum, bestWinNum, bestWinTimes;

        /// <summary>Sixes that wait to be claimed, or <see cref="Nothing"/>.</summary>
        public int rollResult = Nothing;
    }

    public void Init()
    {
        On<Response12217>(ResYaoshaiziInfo);
        On<Response12219>(static message => Raise("EV_YAOSHAIZI_START", (message.msgBody as Response12219)?.rollResult ?? 0, message.code));
        On<Response12221>(static message => Raise("EV_YAOSHAIZI_ZHUANYUN", (message.msgBody as Response12221)?.changeResult ?? 0, message.code));
        On<Response12223>(ResRewards);
    }

    public void ReqYaoshaiziInfo() => Send(new Request12217());
    public void ReqYaoshaizi() => Send(new Request12219());
    public void Reqzhuanyun(uint dice) => Send(new Request12221 { reRollNum = dice });
    public void ReqRewards() => Send(new Request12223());

    static void ResYaoshaiziInfo(ServerMessage message)
    {
        if (message.code != 0 || message.msgBody is not Response12217 { roleRollData: { } mine } answer) return;
        var best = answer.unionBestData;
        ZORUR.GameDataMgr.shiLiData.rollnum = mine.rollNum;      // the alliance's page tells whether rolls are left
        Raise("EV_YAOSHAIZI_INFO", new UnionBestData { bestName = best?.bestName ?? "", bestWinNum = best?.bestWinNum ?? 0, bestWinTimes = best?.bestWinTimes ?? 0 }, new RoleRollData
        {
            rollnum = mine.rollNum, freeChangeNum = mine.freeChangeNum, costChangeNum = mine.costChangeNum, bestWinNum = mine.bestWinNum, bestWinTimes = mine.bestWinTimes,
            rollResult = mine.rollResult,
        });
    }

    static void ResRewards(ServerMessage message)
    {
        if (message.code == 0 && message.msgBody is Response12223 answer) Raise("EV_YAOSHAIZI_REWARDS", (answer.itemList ?? []).Select(static it => new Items(it.itemID, it.itemNum)).ToList());
    }
}
