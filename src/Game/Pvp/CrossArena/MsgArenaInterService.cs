namespace Bannerhall.Game;

/// <summary>The requests and answers of the arena between servers.</summary>
public sealed class MsgArenaInterService : Handler<MsgArenaInterService>
{
    public static readonly GameEvent FightReady = new(PanelEventID.PVP_ARENAINTERSERVICE_15007);
    /// <summary>Whether it was won, and the points, place and honour that it has brought.</summary>
    public static readonly GameEvent<uint, int, uint, uint> Fought = new(PanelEventID.PVP_ArenaResult_15005);
    public static readonly GameEvent LineupSaved = new(PanelEventID.PVP_ARENAINTERSERVICE_15009);
    public static readonly GameEvent LogPushed = new(PanelEventID.PVP_ARENAINTERSERVICE_Notify_BattleLog);
    public static readonly GameEvent<List<AISRecord>> LogTold = new(PanelEventID.PVP_ARENAINTERSERVICE_15017);
    public static readonly GameEvent OpponentsTold = new(PanelEventID.PVP_ARENAINTERSERVICE_15003);
    public static readonly GameEvent PointsPushed = new(PanelEventID.PVP_ARENAINTERSERVICE_Notify_Integral);
    public static readonly GameEvent<List<uint>> PointsRewarded = new(PanelEventID.PVP_ARENAINTERSERVICE_15013);
    /// <summary>The ranking, its tier, the player's power and his place in it.</summary>
    public static readonly GameEvent<List<AISRankInfo>, uint, uint, uint> RankingTold = new(PanelEventID.PVP_ARENAINTERSERVICE_15015);
    public static readonly GameEvent SeasonTold = new(nameof(SeasonTold));
    public static readonly GameEvent<ItemRecord[]> ResultRewarded = new(PanelEventID.PVP_ARENAINTERSERVICE_15011);

    const uint NotBegun = 1, Settling = 2;
    const int NotBegunText = 50546, SettlingText = 50547;

    static ArenaInterServiceData Arena => ZORUR.GameDataMgr.arenaInterServiceData;

    public void Init()
    {
        On<Push15000>(Push15000);
        On<Response15001>(Res15001);
        On<Response15003>(Res15003);
        On<Response15005>(Res15005);
        On<Response15007>(Res15007);
        On<Response15009>(Res15009);
        On<Response15011>(Res15011);
        On<Response15013>(Res15013);
        On<Response15015>(Res15015);
        On<Response15017>(Res15017);
    }

    /// <summary>The last question that was only about news.</summary>
    Request15001? renewal;

    /// <summary>The last question on the way to the player's teams.</summary>
    Request15001? towardsTeams;

    /// <summary>Asks for the season.</summary>
    /// <param name="opens">The answer opens the arena's screen.</param>
    public void Req15001(bool opens = true)
    {
        var ask = new Request15001();
        if (!opens) renewal = ask;
        Send(ask);
    }

    /// <summary>Asks for the season, and opens the player's two teams over the arena's screen.</summary>
    public void OpenTeams() => Send(towardsTeams = new Request15001());

    public void Req15003() => Send(new Request15003());

    /// <param name="battle">The rounds of both sides, see <see cref="HurtRoundInfo"/>.</param>
    public void Req15005(uint isWin, uint enemyRoleID, uint enemyServerID, string battle, string des) =>
        Send(new Request15005 { isWin = isWin, enemyRoleID = enemyRoleID, enemyServerID = enemyServerID, battle = battle, des = des });

    /// <param name="heroArray">Own heroes of whom not everything is known yet.</param>
    public void Req15007(uint enemyRoleID, uint enemyServerID, List<uint> heroArray) =>
        Pay(new Request15007 { enemyRoleID = enemyRoleID, enemyServerID = enemyServerID, heroIDs = [.. heroArray] });

    /// <summary>A fight is paid for, and begins with the answer.</summary>
    public bool IsFightAwaited => IsAwaited<Request15007>();

    public void Req15009(OtherPlayer.Fighting[] fightings) => Send(new Request15009
    {
        fightingList = [.. fightings.Select(static place => new Request15009.Fighting { location = place.location, heroID = place.heroID, team = place.team })],
    });

    public void Req15011() => Send(new Request15011());

    /// <param name="id">0 for all that can be claimed.</param>
    public void Req15013(uint id) => Claim(new Request15013 { id = id });

    /// <param name="arenaLv">A tier; -1 for the player's own.</param>
    public void Req15015(int arenaLv) => Send(new Request15015 { arenaLv = arenaLv });

    public void Req15017() => Send(new Request15017());

    static void Push15000(ServerMessage message)
    {
        if (message.Body<Push15000>() is not { } push) return;
        (Arena.integralList, Arena.integral) = ([.. push.honorList ?? []], push.honor);
        PointsPushed.Raise();
    }

    void Res15001(ServerMessage message)
    {
        if (message.Body<Response15001>() is not { season: { } season } answer) return;
        (Arena.openArenaInterServiceTime, Arena.closeArenaInterServiceTime) = (season.startAt, season.endAt);
        if (season.status is NotBegun or Settling)
        {
            Say(season.status == NotBegun ? NotBegunText : SettlingText);
            Screens.CloseArenaInterServiceFace();      // the season has ended while it was shown
            return;
        }
        if (answer.data is { } data)
        {
            Arena.challengeTimes = data.challengeTimes;
            Arena.matchingServiceIds = data.serverIDs;
            Arena.integral = data.honor;
            Arena.canLvUp = data.canLvUp != 0;
            Arena.integralList = [.. data.honorList ?? []];
            Arena.lvUpDes = [];
            foreach (var tier in data.lvUpDes ?? []) Arena.lvUpDes[tier.arenaLv] = tier.rank;
            // News may come while the player arranges his teams.
            var arranged = ZORUR.UIMgr.isOpenFace(PanelID.ArenaInterServiceEmbattleFace) ? Arena.ourPlayerData?.heroGroups : null;
            Arena.ourPlayerData = Own(data);
            if (arranged != null) Arena.ourPlayerData.heroGroups = arranged;
            if (data.enemyList is { Length: > 0 } opponents) Arena.enemyPlayerGroupDatas = Opponents(opponents);
        }
        SeasonTold.Raise();
        if (renewal == null || message.self != renewal) Screens.OpenArenaInterServiceFace();
        if (towardsTeams != null && message.self == towardsTeams) Screens.OpenArenaInterServiceEmbattleFace();
    }

    static AISPlayerData Own(Response15001.Data1 data)
    {
        var (player, server) = (Player, ZORUR.GameDataMgr.loginData.CurrentServerUnit);
        var own = new AISPlayerData
        {
            roleId = player.ID, name = player.Name, unionId = player.UnionID, unionName = player.UnionName, icon = player.Icon,
            rank = data.rank, higthRank = data.maxRank, lv = player.Level, vipLv = player.VipLevel, exp = player.Exp, power = data.power,
            serviceId = (uint)server.server_id, serviceName = server.name, score = data.score, arenaLv = data.arenaLv, fightOfficeType = (uint)player.Office,
        };
        if (data.fightingList is not { Length: > 0 }) EDebug.LogError("服务器返回我方数据为空。严重错误");
        foreach (var place in Open(data.fightingList))
            own.heroGroups[place.team - 1].TryAdd(place.heroID,
                new AISHeroInfo(place.heroID, Roster.GetHeroUnit((uint)place.heroID), Fighting(place)));
        return own;
    }

    /// <summary>The best stands first.</summary>
    static AISPlayerData[] Opponents(CrossEnemyRecord[] records) => [.. records.OrderBy(static record => record.rank).Select(static record =>
    {
        var opponent = new AISPlayerData
        {
            name = record.name ?? "", serviceName = record.server ?? "", lv = record.lv, score = record.score, rank = record.rank, arenaLv = record.arenaLv,
            power = record.power, vipLv = record.vipLv, serviceId = record.serverID, exp = record.exp, unionId = record.unionID,
            unionName = record.unionName ?? "",
            roleId = record.roleID, icon = record.icon ?? "", fightNation = record.fightNation, fightOfficeType = record.fightOfficeType,
        };
        foreach (var place in Open(record.fightingList))
            if (Roster.IsHaveHeroInCfg((uint)place.heroID))
                opponent.heroGroups[place.team - 1][place.heroID] = new AISHeroInfo(place.heroID,
                    new HeroUnit((uint)place.heroID) { IsForeign = true }, Fighting(place));
        return opponent;
    })];

    static IEnumerable<CrossFighterRecord> Open(CrossFighterRecord[]? places) =>
        (places ?? []).Where(static place => place is { heroID: > 0, team: >= 1 and <= AISPlayerData.Teams } && Arena.IsOpenLocation(place.location));

    static OtherPlayer.Fighting Fighting(CrossFighterRecord place) => new()
    {
        location = place.location, heroID = place.heroID, star = place.star, evolveLevel = place.evolveLevel, team = place.team, power = place.power,
    };

    static void Res15003(ServerMessage message)
    {
        if (message.code != 0) return;
        if (message.Body<Response15003>() is { enemyList: { Length: > 0 } opponents }) Arena.enemyPlayerGroupDatas = Opponents(opponents);
        OpponentsTold.Raise();
    }

    static void Res15005(ServerMessage message)
    {
        // A report that doesn't count, say because the season has ended meanwhile, has no result to leave the battle by.
        if (message.code != 0) ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false);
        if (message.Body<Response15005>() is { } answer)
            Fought.Raise((message.self as Request15005)?.isWin ?? 0, answer.score, answer.rank, answer.addArenaHonor);
    }

    /// <summary>The heroes of both sides have come: the fight can begin.</summary>
    static void Res15007(ServerMessage message)
    {
        if (message.Body<Response15007>() is not { } answer) return;
        Take(Arena.ourPlayerData, answer.heroList);
        if (message.self is not Request15007 asked || Array.Find(Arena.enemyPlayerGroupDatas ?? [],
            other => other.roleId == asked.enemyRoleID && other.serviceId == asked.enemyServerID) is not { } opponent) return;
        Take(opponent, answer.enemyHeroList);
        Arena.enemyPlayerData = opponent;
        FightReady.Raise();
    }

    static void Take(AISPlayerData? side, Response15007.HeroInfo[]? heroes)
    {
        foreach (var record in heroes ?? [])
            if (record.team is >= 1 and <= AISPlayerData.Teams && side?.heroGroups[record.team - 1].GetValueOrDefault((int)record.heroID) is { } entry)
                CreateAISHeroInfo(entry, record);
    }

    public static AISHeroInfo CreateAISHeroInfo(AISHeroInfo heroInfo, Response15007.HeroInfo rHeroInfo)
    {
        MsgHero.Refill(heroInfo.heroUnit ??= new HeroUnit(rHeroInfo.heroID), rHeroInfo);
        return heroInfo;
    }

    static void Res15009(ServerMessage message)
    {
        if (message.Body<Response15009>() is not { } answer) return;
        Arena.ourPlayerData?.power = answer.power;
        LineupSaved.Raise();
    }

    static void Res15011(ServerMessage message)
    {
        if (message.Body<Response15011>() is not { } answer) return;
        var items = answer.itemList ?? [];
        Prizes.ShowUnheard(ResultRewarded, items.Take(1).Select(static it => (it.itemID, it.itemNum)));
        ResultRewarded.Raise(items);
    }

    static void Res15013(ServerMessage message)
    {
        if (message.Body<Response15013>() is not { } answer) return;
        Arena.integralList = [.. (answer.honorList ?? []).Distinct()];
        Prizes.Show(answer.itemList);
        PointsRewarded.Raise(Arena.integralList);
    }

    static void Res15015(ServerMessage message)
    {
        if (message.Body<Response15015>() is not { } answer) return;
        List<AISRankInfo> ranks = [.. (answer.rankList ?? []).Select(static entry => new AISRankInfo
        {
            name = entry.name ?? "", lv = entry.lv, vipLv = entry.vipLv, power = entry.power, server = entry.server ?? "", serverID = entry.serverID,
            roleID = entry.roleID, score = entry.score, rank = entry.rank, arenaLv = entry.arenaLv, leader = entry.leader ?? new(),
        })];
        RankingTold.Raise(ranks, answer.arenaLv, answer.power, answer.rank);
        MsgTop.Told.Raise("AISPVP");
    }

    static void Res15017(ServerMessage message)
    {
        if (message.code != 0) return;
        List<AISRecord> records = [];
        foreach (var entry in message.Body<Response15017>()?.records ?? [])
        {
            if (entry.battle?.Contains('*') is not true) continue;
            var record = new AISRecord
            {
                isWin = entry.isWin, scoreChange = entry.scoreChange, time = entry.time, battle = entry.battle, des = entry.des ?? "", power = entry.power,
                lv = entry.lv, name = entry.name ?? "", roleID = entry.roleID, serverID = entry.serverID, isActive = entry.isActive,
                leader = entry.leader ?? new(),
            };
            record.Parse(entry.battle);
            records.Add(record);
        }
        LogTold.Raise(records.OrderByDescending(static record => record.time).ToList());
    }
}
