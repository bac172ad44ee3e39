using Area = Bannerhall.Game.GrabInterServiceData.Area;
using AreaInfo = Bannerhall.Game.GrabInterServiceData.AreaInfo;
using Unit = Bannerhall.Game.GrabInterServiceData.AreaInfo.Unit;

namespace Bannerhall.Game;

/// <summary>The requests, answers and news of the mine contest.</summary>
public sealed class MsgGrabInterService : Handler<MsgGrabInterService>
{
    public static readonly GameEvent Announced = new(PanelEventID.GRABINTERSERVICE_15110);
    public static readonly GameEvent AreaChanged = new(PanelEventID.GRABINTERSERVICE_15106);
    public static readonly GameEvent<AreaInfo?> AreaTold = new(PanelEventID.GRABINTERSERVICE_15105);
    public static readonly GameEvent<List<Area>> AreasTold = new(PanelEventID.GRABINTERSERVICE_15101);
    public static readonly GameEvent Ended = new(PanelEventID.GRABINTERSERVICE_15108);
    public static readonly GameEvent<bool, bool, uint> Fought = new(PanelEventID.GRABINTERSERVICE_15111);
    public static readonly GameEvent OwnMineTold = new(PanelEventID.GRABINTERSERVICE_15103);
    public static readonly GameEvent<uint, List<GrabInterServiceData.RoleRank>> RankingTold = new(PanelEventID.GRABINTERSERVICE_15117);

    static GrabInterServiceData Mines => ZORUR.GameDataMgr.grabInterServiceData;

    public void Init()
    {
        On<Response15101>(Res15101);
        On<Response15103>(Res15103);
        On<Response15105>(Res15105);
        On<Response15107>(Res15107);
        On<Response15109>(Res15109);
        On<Response15111>(Res15111);
        On<Response15113>(Res15113);
        On<Response15115>(Res15115);
        On<Response15117>(Res15117);
        On<Push15102>(Push_15102);
        On<Push15104>(Push_15104);
        On<Push15106>(Push_15106);
        On<Push15108>(Push_15108);
        On<Push15110>(Push_15110);
    }

    public void Req15101() => Send(new Request15101());

    /// <summary>Enters the running contest.</summary>
    public void Req15103() => Send(new Request15103());

    /// <param name="area">Its location, as in the next ones.</param>
    public void Req15105(uint area) => Send(new Request15105 { area = area });

    /// <summary>Leaves the contest.</summary>
    public void Req15107() => Send(new Request15107());
    public void Req15109(uint area) => Send(new Request15109 { area = area });
    public void Req15111(uint areaLocation, uint unitLocation) => Pay(new Request15111 { areaLocation = areaLocation, unitLocation = unitLocation });
    public void Req15113() => Pay(new Request15113());
    public void Req15115() => Send(new Request15115());
    public void Req15117() => Send(new Request15117());

    static void Res15101(ServerMessage message)
    {
        if (message.Body<Response15101>() is not { } answer) return;
        (Mines.endTime, Mines.startTime) = ((int)answer.endAt, (int)answer.startAt);
        (Mines.available, Mines.rank, Mines.manors, Mines.serverIDs) = (answer.available, answer.rank, answer.manors, answer.serverIDs);
        AreasTold.Raise((answer.areas ?? []).Select(static area => AreaOf(area.areaID, area.location, area.unionID, area.unionName, area.serverID, state: 1))
            .ToList());
    }

    static void Res15103(ServerMessage message)
    {
        if (message.Body<Response15103>() is not { } answer) return;
        (Mines.endTime, Mines.startTime) = ((int)answer.endAt, (int)answer.startAt);
        Mines.grabAreaList.Clear();
        Mines.grabAreaList.AddRange((answer.areas ?? []).Select(AreaOf));
        Mines.IsInFighting = true;
        OwnMineTold.Raise();
    }

    static Area AreaOf(MineAreaRecord area) => AreaOf(area.areaID, area.location, area.unionID, area.unionName, area.serverID, area.status);

    static Area AreaOf(uint kind, uint location, uint union, string? unionName, uint server, uint state) => new()
    {
        areaID = kind, location = location, unionID = union, unionName = unionName ?? "", serverID = server, state = state,
        ckCfg = CfgMgr.Instance.GetCrossdigKuangqudesCfg((int)kind),
    };

    static void Res15105(ServerMessage message)
    {
        if (message.Body<Response15105>() is not { } answer) return;
        var area = new AreaInfo
        {
            areaID = answer.areaID, location = answer.location, buff = answer.buff, buffCost = answer.buffCost, addBuff = answer.addBuff,
            canFightAt = (int)answer.canFightAt,
            leadUnionName = answer.leadUnionName ?? "", leadUnionPer = answer.leadUnionPer, unionRank = answer.unionRank,
            unionPer = answer.unionPer, time = answer.time,
        };
        foreach (var seat in answer.units ?? []) area.AddOrUpdateUnit(SeatOf(seat));
        Mines.areaInfoDic[answer.location] = area;      // later news are about what is shown
        AreaTold.Raise(area);
    }

    static Unit SeatOf(MineSeatRecord seat) => new()
    {
        unitID = seat.unitID, location = seat.location, status = seat.status, remain = seat.remain, hp = seat.hp, roleID = seat.roleID,
        roleName = seat.roleName ?? "",
        serverID = seat.serverID, unionName = seat.unionName ?? "", power = seat.power, buff = seat.buff, unionId = seat.unionID,
        fightTime = (int)seat.fightTime,
        leader = seat.leader ?? new(), fight = seat is Push15104.Unit news ? news.fightInfo ?? new() : null,
    };

    static void Res15107(ServerMessage message)
    {
        if (message.code == 0) Mines.IsInFighting = false;
    }

    static void Res15109(ServerMessage message)
    {
        if (message.Body<Response15109>() is not { } answer) return;
        foreach (var area in answer.areas ?? []) Mines.AddOrUpdateAreaData(AreaOf(area));
        AreaChanged.Raise();
    }

    static void Res15111(ServerMessage message)
    {
        if (message.Body<Response15111>() is not { } answer) return;
        if (message.self is Request15111 asked && Mines.GetAreaInfoByAreaId(asked.areaLocation) is { } area) area.canFightAt = (int)answer.canFightAt;
        AreaTold.Raise(null);
        Fought.Raise(answer.pvp == 1, answer.isWin == 1, answer.lossHp);
    }

    static void Res15113(ServerMessage message)
    {
        if (message.Body<Response15113>() is not { } answer) return;
        foreach (var area in Mines.areaInfoDic.Values) (area.buff, area.buffCost, area.addBuff) = (answer.buff, answer.buffCost, answer.addBuff);
        AreaTold.Raise(null);
    }

    static void Res15115(ServerMessage message)
    {
        if (message.code != 0) return;
        var board = ZORUR.GameDataMgr.topData.grabUnionData = new TopData.FightingPower();
        if (message.Body<Response15115>() is { } answer)
        {
            board.rank = answer.rank;
            if (answer.units == null) Say(Texts.NobodyRanked);
            board.rankList = [.. (answer.units ?? []).OrderBy(static union => union.rank).Select(union => new TopData.FightingPower.RankInfo
            {
                roleID = union.unionID, name = union.unionName ?? "", lv = union.unionLv, rank = union.rank, icon = union.banner ?? "",
                masterName = union.masterName ?? "",
                serverId = union.serverID, score = union.score, myRank = answer.rank,
            })];
            foreach (var row in board.rankList) Report(row);
        }
        MsgTop.Told.Raise("GrabUnionTopItem");
    }

    static void Report(TopData.FightingPower.RankInfo row) => Analytics.Send("RANK", new
    {
        rank_id = "6", rank_name = "跨服联盟战排行榜", row.rank, row.name, server_id = row.serverId, vip_level = row.vipLv,
        change_level = Analytics.After(row.lv), row.power, server_time = Analytics.Time,
    });

    static void Res15117(ServerMessage message)
    {
        if (message.Body<Response15117>() is not { } answer) return;
        RankingTold.Raise(answer.rank, (answer.roleList ?? []).OrderBy(static role => role.rank).Select(static role => new GrabInterServiceData.RoleRank
        {
            roleID = role.roleID, serverID = role.serverID, power = role.power, score = role.score, rank = role.rank, name = role.name ?? "",
            unionName = role.unionName ?? "",
        }).ToList());
    }

    static void Push_15102(ServerMessage message)
    {
        if (message.Body<Push15102>() is not { } push) return;
        if (!Mines.areaInfoDic.TryGetValue(push.location, out var area)) Mines.areaInfoDic[push.location] = area = new();
        (area.areaID, area.location, area.leadUnionName, area.leadUnionPer) = (push.areaID, push.location, push.leadUnionName ?? "", push.leadUnionPer);
        (area.unionRank, area.unionPer, area.units) = (push.unionRank, push.unionPer, []);
        foreach (var seat in push.units ?? []) area.AddOrUpdateUnit(SeatOf(seat));
        AreaTold.Raise(null);
    }

    static void Push_15104(ServerMessage message)
    {
        if (message.Body<Push15104>() is not { } push) return;
        if (Mines.GetAreaInfoByAreaId(push.location) is { } area)
            foreach (var seat in push.units ?? []) area.AddOrUpdateUnit(SeatOf(seat));
        else EDebug.LogWarning($"{push.areaID}\t\t{push.location}  矿点不存在");
        AreaTold.Raise(null);
    }

    static void Push_15106(ServerMessage message)
    {
        if (message.Body<Push15106>() is not { } push) return;
        foreach (var area in Mines.grabAreaList)
            if (area.location == push.areaLocation) area.state = 0;
        AreaChanged.Raise();
    }

    static void Push_15108(ServerMessage message)
    {
        Ended.Raise();
        Mines.unionStartTime = -1;
        Announced.Raise();
    }

    static void Push_15110(ServerMessage message)
    {
        if (message.Body<Push15110>() is not { } push) return;
        Mines.unionStartTime = (int)push.startAt;
        Announced.Raise();
    }
}
