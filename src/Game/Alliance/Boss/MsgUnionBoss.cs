namespace Bannerhall.Game;

/// <summary>Asks for the alliance's boss, buys tries and looks for players whose points can be robbed.</summary>
public sealed class MsgUnionBoss : Handler<MsgUnionBoss>
{
    public static readonly GameEvent Told = new(PanelEventID.EV_UNIONBOSS_OPEN);
    public static readonly GameEvent ChallengeBought = new(PanelEventID.EV_UNIONBOSS_PLUS);
    public static readonly GameEvent PlayersTold = new(PanelEventID.EV_UNIONBOSS_RANDOMSELECT);
    public static readonly GameEvent RobbedTold = new(PanelEventID.EV_UNIONBOSSROBSCORE_OPEN);

    /// <summary>Why the state is asked for: the screen opens, it refreshes, or only the mirror wants to know.</summary>
    public const uint Opening = 0, Refreshing = 1, Quietly = 2;

    const int NobodyToRob = 60427;

    static UnionBossData Data => ZORUR.GameDataMgr.UnionBossData;

    public void Init()
    {
        On<Response15820>(ResUnionBoss);
        On<Response15821>(ResUnionBossPlusChallenge);
        On<Response15822>(ResUnionBossRobScore);
    }

    public void ReqUnionBoss(uint type) => Send(new Request15820 { type = type });
    public void ReqUnionBossPlusChallenge() => Pay(new Request15821());
    public void ReqUnionBossRobScore() => Send(new Request15822());

    static void ResUnionBoss(ServerMessage message)
    {
        if (message.Body<Response15820>() is not { } boss) return;
        Data.ClearUnionScoreList();
        Data.ClearPersonalScoreList();
        (Data.robTimes, Data.challengeTimes, Data.challengeBuyTimes) = (boss.robTimes, boss.challengeTimes, boss.challengeBuyTimes);
        (Data.myScoreRanks, Data.myScore) = (boss.myScoreRanks, boss.myScore);
        (Data.myUnionScoreRanks, Data.myUnionScore, Data.myUnionJoinNums) = (boss.myUnionScoreRanks, boss.myUnionScore, boss.myUnionJoinNums);
        foreach (var row in boss.PlayerHelpUnitList ?? [])
            Data.AddPersonalScoreList(row.rank, row.name ?? "", row.score, row.isSelf, row.joinNums, row.titleID, row.showID);
        foreach (var row in boss.UnionHelpUnitList ?? []) Data.AddUnionScoreList(row.rank, row.name ?? "", row.score, row.isSelf, row.joinNums, 0, 0);
        if (message.self is Request15820 { type: Quietly } || !ZORUR.UIMgr.IsExpected(PanelID.UnionBossFace)) return;
        Told.Raise();
        PlayersTold.Raise();
    }

    static void ResUnionBossPlusChallenge(ServerMessage message)
    {
        if (message.Body<Response15821>() is not { } bought) return;
        (Data.challengeTimes, Data.challengeBuyTimes) = (bought.challengeTimes, bought.challengeBuyTimes);
        ChallengeBought.Raise();
    }

    static void ResUnionBossRobScore(ServerMessage message)
    {
        if (message.Body<Response15822>() is not { } answer)
        {
            EDebug.Log("数据为空");
            Say(NobodyToRob);
            return;
        }
        if (answer.rankList == null) return;
        Data.ClearRobScoreList();
        foreach (var info in answer.rankList) Data.AddRobScoreList(Read(info));
        if (Data.isRobScoreCanJoin()) RobbedTold.Raise();
        else Say(NobodyToRob);
    }

    static OtherPlayer Read(Response15822.RankInfo info)
    {
        var player = new OtherPlayer
        {
            roleId = info.roleID, rank = info.rank, name = info.name ?? "", lv = info.lv, power = info.power, titleID = info.titleID, icon = info.icon ?? "",
            unionName = info.unionName ?? "", unionBossRobScore = info.unionBossRobScore, fightingPosDic = [],
        };
        foreach (var place in info.fightingList ?? [])
        {
            if (place.heroID > 0)
                player.fightingDic[place.heroID] = new()
                {
                    heroID = place.heroID, location = place.location, evolveLevel = place.evolveLevel, star = place.star
                };
            player.fightingPosDic[(int)place.location] = place.heroID;
        }
        return player;
    }
}
