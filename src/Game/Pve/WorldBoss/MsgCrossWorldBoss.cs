using static Bannerhall.Game.CrossWorldBossData;

namespace Bannerhall.Game;

/// <summary>The boss of all servers: its state, the rankings, inspiration. Fights go through the stages.</summary>
public sealed class MsgCrossWorldBoss : Handler<MsgCrossWorldBoss>
{
    public static readonly GameEvent EV_CROSS_WORLD_INFO = new(nameof(EV_CROSS_WORLD_INFO));
    public static readonly GameEvent EV_CROSS_WORLD_PLAYERS = new(nameof(EV_CROSS_WORLD_PLAYERS));
    public static readonly GameEvent EV_CROSS_WORLD_RANK = new(nameof(EV_CROSS_WORLD_RANK));
    public static readonly GameEvent EV_CROSS_WORLD_BOSS_KILL = new(nameof(EV_CROSS_WORLD_BOSS_KILL));
    public static readonly GameEvent EV_CROSS_WORLD_INSPIRE = new(nameof(EV_CROSS_WORLD_INSPIRE));
    public static readonly GameEvent EV_CROSS_WORLD_INSPIRE_SYNC = new(nameof(EV_CROSS_WORLD_INSPIRE_SYNC));

    const int AddedToWait = 9;

    static CrossWorldBossData Boss => ZORUR.GameDataMgr.crossWorldBossData;

    public void Init()
    {
        On<Response16030>(ResState);
        On<Response16031>(ResInfo);
        On<Response16032>(ResBossInfo);
        On<Response16033>(ResPlayerList);
        On<Response16035>(ResSelfRank);
        On<Response16037>(ResUnionRank);
        On<Response16039>(ResClearCD);
        On<Response16041>(ResInspireSelf);
        On<Response16043>(ResInspireUnion);
        On<Response16044>(ResInspireUnionSync);
        On<Response16046>(ResBossKill);
    }

    public void Info() =>
        Send(new Request16031 { heroID = (uint)Player.GetHeroIDList().FirstOrDefault(), name = Player.Name, title = Player.TitleID, unionID = Player.UnionID });
    public void PlayerList() => Send(new Request16033());
    public void SelfRank() => Send(new Request16035());
    public void UnionRank() => Send(new Request16037 { unionID = Player.UnionID });
    public void ClearCD() => Pay(new Request16039());
    public void InspireSelf() => Pay(new Request16041());
    public void InspireUnion() => Pay(new Request16043());
    public void Exit() => Send(new Request16045());

    static void ResState(ServerMessage message)
    {
        if (message.Body<Response16030>() is not { } told) return;
        (Boss.state, Boss.time) = ((BossState)told.state, told.time == 0 ? 0 : ZAD.TimeMgr.serverTime + told.time);
        if (Boss.state == BossState.READY) ForgetKiller();
        EV_CROSS_WORLD_INFO.Raise();
    }

    static void SetBoss(uint id, uint level, float health)
    {
        (Boss.bossID, Boss.bossLv, Boss.bossHp) = (id, level, health);
        if (health > 0) ForgetKiller();      // its coming may have been slept through
    }

    /// <summary>Another boss has come.</summary>
    static void ForgetKiller() => (Boss.killerId, Boss.killerName, Boss.killerUnion) = (0, "", "");

    static void ResInfo(ServerMessage message)
    {
        if (message.Body<Response16031>() is not { } told) return;
        SetBoss(told.bossID, told.bossLv, Health(told.bossHp, told.hpBillion));
        (Boss.clearCD, Boss.inspireSelf, Boss.inspireUnion) = (told.clearCD, told.inspireSelf, told.inspireUnion);
        Boss.cdTime = (long)told.cdTime + (CfgMgr.Instance.GetCrossBossConfigCfg(AddedToWait)?.int_value ?? 0);
        EV_CROSS_WORLD_INFO.Raise();
    }

    static void ResBossInfo(ServerMessage message)
    {
        if (message.Body<Response16032>() is not { } told) return;
        SetBoss(told.bossID, told.bossLv, Health(told.bossHp, told.hpBillion));
        EV_CROSS_WORLD_INFO.Raise();
    }

    static void ResPlayerList(ServerMessage message)
    {
        if (message.Body<Response16033>() is not { } told) return;
        Boss.playerList.Clear();
        Boss.playerList.AddRange((told.playerList
            ?? []).Select(static (player, place) => new CrossWorldBossData.PlayerData(place, player.name ?? "", player.heroID, player.title, player.roleID)));
        EV_CROSS_WORLD_PLAYERS.Raise();
    }

    static void ResSelfRank(ServerMessage message)
    {
        if (message.Body<Response16035>() is not { } told) return;
        Boss.myRank = new(told.myName ?? "", told.myRank, Score(told.myScore));
        Boss.persionalRankList.Clear();
        Boss.persionalRankList.AddRange((told.roleList ?? []).Select(static row => new RankData(row.name ?? "", row.rank, Score(row.score))));
        EV_CROSS_WORLD_RANK.Raise();
    }

    static void ResUnionRank(ServerMessage message)
    {
        if (message.Body<Response16037>() is not { } told) return;
        Boss.myUnionRank = new(told.myUnionName ?? "", told.myUnionRank, Score(told.myUnionScore));
        Boss.unionRankList.Clear();
        Boss.unionRankList.AddRange((told.unionList ?? []).Select(static row => new RankData(row.unionName ?? "", row.unionRank, Score(row.unionScore))));
        EV_CROSS_WORLD_RANK.Raise();
    }

    static void ResClearCD(ServerMessage message)
    {
        if (message.Body<Response16039>() is not { } told) return;
        (Boss.clearCD, Boss.cdTime) = (told.clearCD, 0);
        EV_CROSS_WORLD_INFO.Raise();
    }

    static void ResInspireSelf(ServerMessage message)
    {
        if (message.Body<Response16041>() is not { } told) return;
        Boss.inspireSelf = told.inspireSelf;
        EV_CROSS_WORLD_INSPIRE.Raise();
    }

    static void ResInspireUnion(ServerMessage message)
    {
        if (message.Body<Response16043>() is not { } told) return;
        Boss.inspireUnion = told.inspireUnion;
        EV_CROSS_WORLD_INSPIRE.Raise();
    }

    static void ResInspireUnionSync(ServerMessage message)
    {
        if (message.Body<Response16044>() is not { } told) return;
        Boss.inspireUnionPlayerList.Enqueue(told.name ?? "");
        Boss.inspireUnion = told.inspireUnion;
        EV_CROSS_WORLD_INSPIRE_SYNC.Raise();
    }

    static void ResBossKill(ServerMessage message)
    {
        if (message.Body<Response16046>() is not { } told) return;
        (Boss.killerId, Boss.killerName, Boss.killerUnion) = (told.roleId, told.roleName ?? "", told.union ?? "");
        EV_CROSS_WORLD_BOSS_KILL.Raise();
    }
}
