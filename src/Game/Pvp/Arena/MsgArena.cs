using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The arena's requests and answers, and recorded battles on their way to the server and back.</summary>
public sealed class MsgArena : Handler<MsgArena>
{
    public static readonly GameEvent Told = new(PanelEventID.PVP_ARENA_ResArenaInfo);
    public static readonly GameEvent BoxOpened = new(PanelEventID.FightArenaResultOpenBox);
    public static readonly GameEvent<FinishData?> Fought = new(PanelEventID.PVP_ARENA_FINISH);
    public static readonly GameEvent<List<BattleLog>?> LogTold = new(PanelEventID.PVP_ARENA_BATTLE_INFO);
    public static readonly GameEvent PointsRewarded = new(PanelEventID.PVP_AREAN_GET_INTEGRAL_REWARD);
    public static readonly GameEvent PointsTold = new(PanelEventID.PVP_AREAN_INTEGRAL_INFO);

    const int Shared = 50136;
    const uint Robot = 1;

    uint rivalID, rivalRank, myRank;

    static ArenaData Arena => ZORUR.GameDataMgr.arenaData;

    /// <summary>How many fights the log had when it was last told of.</summary>
    static string LogCountKey => Player.ID.ToString(CultureInfo.InvariantCulture) + "Arena_BattleLog_Count";

    public void Init()
    {
        On<Response10801>(ResArenaInfo);
        On<Response10803>(ResArenaFight);
        On<Response10807>(ResArenaOpenBox);
        On<Response10809>(ResArenaGetIntegralReward);
        On<Response10811>(ResArenaGetIntegralInfo);
        On<Response10813>(ResArenaBattleInfo);
        On<Push10802>(PushArenaHightRankReward);
        On<Response10815>(ResReplayData);
        On<Response10817>(ResGetReplayData);
        On<Response11157>(Res11157);
        On<Push10804>(Push_10804);
        On<Push10806>(Push_10806);
        On<Response10819>(Res10819);
    }

    /// <param name="type">1 for other opponents, 0 for the state after a quick challenge.</param>
    public void ReqArenaInfo(uint type)
    {
        EDebug.Log("发送竞技");
        Send(new Request10801 { type = type });
    }

    /// <summary>Whom the next fight is against.</summary>
    public void SetReqArenaFightData(uint rivalID, uint rivalRank, uint myRank) => (this.rivalID, this.rivalRank, this.myRank) = (rivalID, rivalRank, myRank);

    public void ReqArenaFight() => Pay(new Request10803 { rivalID = rivalID, rivalRank = rivalRank, myRank = myRank });
    public void ReqArenaOpenBox() => Send(new Request10807());

    /// <param name="integralId">0 for all that can be claimed.</param>
    public void ReqArenaGetIntegralReward(uint integralId) => Claim(new Request10809 { integralID = integralId });

    public bool ReqArenaGetIntegralInfo() => Sent(new Request10811());

    public bool ReqArenaBattleInfo() => Sent(new Request10813());

    public void ReqReplayData(string? jsonDatas, uint jsonType)
    {
        if (!string.IsNullOrEmpty(jsonDatas)) Send(new Request10815 { videoText = ReplayTransfer.Pack(jsonDatas), videoType = jsonType });
    }

    public void ReqGetReplayData(string videoID) => Send(new Request10817 { videoID = videoID });

    /// <summary>A fight that the server decides by itself.</summary>
    public void Req10819(uint roleId) => Send(new Request10819 { rivalID = roleId });

    public void Req11157(string chatContent, string videoID) => Send(new Request11157 { chatContent = chatContent, videoID = videoID });

    void ResArenaInfo(ServerMessage message)
    {
        EDebug.Log("收到协议");
        if (message.Body<Response10801>() is not { } answer)
        {
            EDebug.Log("竞技场数据为空");
            return;
        }
        Player.ArenaRank = Arena.rank = answer.rank;
        Player.Score = Arena.jifen = answer.scores;
        (Arena.power, Arena.maxRank, Arena.energy, Arena.battleTimes) = (answer.power, answer.maxRank, answer.energy, answer.battleTimes);
        Arena.dayRankInfo = answer.dayRankRes is { } day ? new() { addGold = day.addGold, addHonor = day.addHonor, dayRank = day.dayRank } : null;
        if (answer.rankList == null) return;
        Arena.otherPlayerDic.Clear();
        foreach (var entry in answer.rankList) Arena.otherPlayerDic[entry.roleID] = entry.type == Robot ? RobotOf(entry) : PlayerOf(entry);
        Told.Raise();
    }

    /// <summary>The server names a robot's row; who fights stands there.</summary>
    static OtherPlayer RobotOf(Response10801.RankInfo entry)
    {
        var robot = new OtherPlayer { roleId = entry.roleID, type = entry.type, rank = entry.rank, titleID = entry.titleID, icon = entry.icon ?? "" };
        if ((robot.pvpRobotCfg = CfgMgr.Instance.GetPVProbotCfg((int)entry.roleID)) is not { } row) return robot;
        (robot.power, robot.lv, robot.name) = ((uint)row.team_power, (uint)row.team_level, row.name);
        Place(1, row.robot1_id, row.robot1_star, row.robot1_evolve);
        Place(2, row.robot2_id, row.robot2_star, row.robot2_evolve);
        Place(3, row.robot3_id, row.robot3_star, row.robot3_evolve);
        Place(4, row.robot4_id, row.robot4_star, row.robot4_evolve);
        return robot;

        void Place(uint location, int hero, int star, int evolve)
        {
            if (hero > 0) robot.fightingDic[hero] = new() { heroID = hero, location = location, star = star, evolveLevel = evolve };
        }
    }

    static OtherPlayer PlayerOf(Response10801.RankInfo entry)
    {
        var player = new OtherPlayer
        {
            roleId = entry.roleID, type = entry.type, rank = entry.rank, titleID = entry.titleID, icon = entry.icon ?? "",
            name = entry.name ?? "", lv = entry.lv, power = entry.power, fightingPosDic = [],
        };
        foreach (var place in entry.fightingList ?? [])
        {
            if (place.heroID > 0)
                player.fightingDic[place.heroID] = new()
                {
                    heroID = place.heroID, location = place.location, star = place.star, evolveLevel = place.evolveLevel
                };
            player.fightingPosDic[(int)place.location] = place.heroID;
        }
        return player;
    }

    /// <summary>The server has said who will win. The level flow goes on, or gives up.</summary>
    static void ResArenaFight(ServerMessage message)
    {
        if (message.Body<Response10803>() is { } answer)
        {
            HeroMgr.instance.isPowerBuff = answer.winID == Player.ID;
            NpcMgr.instance.isPowerBuff = answer.winID != Player.ID;
        }
        else ReplayMgr.Instance.ClearEnd();      // a recorder that waits for this fight would take down the next one
        ZORUR.LevelMgr.EnterCheckPointPVP(message.code);
    }

    static void ResArenaOpenBox(ServerMessage message)
    {
        if (message.Body<Response10807>() is { itemList: { } items })
        {
            Arena.itemList = items;
            Prizes.ShowUnheard(BoxOpened, items.Take(1).Select(static it => (it.itemID, it.itemNum)));
        }
        BoxOpened.Raise();
    }

    void ResArenaGetIntegralReward(ServerMessage message)
    {
        if (message.Body<Response10809>() is not { } won)
        {
            EDebug.Log($"竞技场领取奖励  服务器返回数据：{message.code}    {message.msgBody}");
            return;
        }
        Prizes.Show([(ItemData.COPPERID, won.addCopper), (ItemData.HONOR, won.addHonor), .. (won.itemList ?? []).Select(static it => (it.itemID, it.itemNum))]);
        ReqArenaGetIntegralInfo();
        PointsRewarded.Raise();
    }

    static void ResArenaGetIntegralInfo(ServerMessage message)
    {
        Arena.integralList = [.. message.Body<Response10811>()?.integralList ?? []];
        PointsTold.Raise();
    }

    static void ResArenaBattleInfo(ServerMessage message)
    {
        Arena.battleLogList = [.. (message.Body<Response10813>()?.logList ?? []).Select(static log => new BattleLog
        {
            roleID = log.roleID, type = log.type, rivalID = log.rivalID, rivalName = log.rivalName ?? "", rivalPower = log.rivalPower,
            rivalIcon = log.rivalIcon ?? "", changeRank = log.changeRank, battleTime = log.timespan, lv = log.rivalLv, videoID = log.videoID ?? "",
        })];
        LogTold.Raise(null);
    }

    static void PushArenaHightRankReward(ServerMessage message) =>
        Arena.hightRankRewards = message.Body<Push10802>() is { addGold: > 0 and var gold } ? [gold] : [];

    static void Push_10804(ServerMessage message)
    {
        if (message.Body<Push10804>() is not { } push) return;
        Player.Score = Arena.jifen = push.scores;
        PointsTold.Raise();
    }

    static void Push_10806(ServerMessage message)
    {
        Arena.battleLogList = [];
        if (message.Body<Push10806>()?.logList is { } logs)
        {
            Arena.battleLogList.AddRange(logs.Select(static log => new BattleLog
            {
                roleID = log.roleID, type = log.type, rivalID = log.rivalID, rivalName = log.rivalName ?? "", rivalPower = log.rivalPower,
                rivalIcon = log.rivalIcon ?? "", changeRank = log.changeRank, battleTime = log.battleTime, lv = log.rivalLv, videoID = log.videoID ?? "",
            }));
            Arena.isNewBattleLog = StoredSettings.GetInt(LogCountKey, 0) < logs.Length;
            StoredSettings.Set(LogCountKey, logs.Length);
        }
        LogTold.Raise(Arena.battleLogList);
    }

    static void ResReplayData(ServerMessage message)
    {
        if (message.Body<Response10815>() is { } stored && Player.currentOtherPlayer is { } rival) rival.videoId = stored.videoID ?? "";
    }

    /// <summary>Whoever has gone into a battle before his recording came would watch that one in its place.</summary>
    static bool IsFighting => ZORUR.LevelMgr.IsLeaving || GameMgr.instance != null;

    static void ResGetReplayData(ServerMessage message)
    {
        var recording = "";
        try
        {
            if (message.Body<Response10817>() is not { videoText: { } sent } || IsFighting) return;
            recording = ReplayTransfer.Unpack(sent);
            Arena.replayData = new JSReplayData(recording);
        }
        finally
        {
            GameMgr.GET_REPLAYDATA.Raise(recording);      // a damaged one, too: whoever has asked waits for it
        }
    }

    static void Res10819(ServerMessage message)
    {
        var fight = message.Body<Response10819>() is not { } won ? null : new FinishData
        {
            addCopper = won.addCopper, addExp = won.addExp, addHonor = won.addHonor, addScores = won.addScores,
            itemList = [.. won.itemList ?? []], rival = (message.self as Request10819)?.rivalID ?? 0,
        };
        if (fight != null)
        {
            Arena.Remember(fight);
            Prizes.ShowUnheard(Fought,
                [(ItemData.COPPERID, fight.addCopper), (ItemData.HONOR, fight.addHonor), .. fight.itemList.Select(static it => (it.itemID, it.itemNum))]);
        }
        Fought.Raise(fight);
    }

    static void Res11157(ServerMessage message)
    {
        if (message.code == 0) Say(Shared);
    }
}

/// <summary>What a quick challenge has brought.</summary>
public sealed class FinishData
{
    public uint addCopper, addExp, addHonor, addScores, rival;
    public List<ItemRecord> itemList = [];
}
