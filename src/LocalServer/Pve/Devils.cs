using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The devils of the island, for everybody the same: whom somebody fights is taken, who was killed comes back after a while.</summary>
public sealed class DevilIsland
{
    public sealed class Fight
    {
        public string By { get; set; } = "";
        public uint Id { get; set; }
        public long Until { get; set; }
    }

    /// <summary>By the devils' rows: when the killed ones revive, and who fights now.</summary>
    public Dictionary<int, long> Dead { get; set; } = [];
    public Dictionary<int, Fight> Fights { get; set; } = [];
    public long SeenAt { get; set; }
}

public sealed class DevilState
{
    public uint Used { get; set; }

    /// <summary>When the first of the used attempts began to come back.</summary>
    public long Since { get; set; }
}

partial class Player
{
    public DevilState Devils { get; set; } = new();
}

/// <summary>The devil challenge. Robots fight devils too.</summary>
sealed class DevilChallenge : Feature
{
    const uint Free = 0, InFight = 1, Dead = 2, Closed = 3, Won = 1;
    const int AttemptSeconds = 1800, FightSeconds = 150, Round = 240, ChanceOfVictory = 5;      // one fight of so many

    DevilIsland Island => World.Shared<DevilIsland>();

    [Route]
    Response15804 List(Request15804 ask, Player player)
    {
        Live();
        var attempts = Attempts(player);
        return new()
        {
            devilUnitList = [.. World.Tables.All<JSCChaseBossCfg>().Values.OrderBy(static row => row.id).Select(row => Record(row, player))],
            challengeNum = attempts, challengeNumTime = attempts < DevilRules.MostAttempts ? (uint)(player.Devils.Since + AttemptSeconds) : 0,
        };
    }

    Response15804.DevilUnit Record(JSCChaseBossCfg row, Player player) => new()
    {
        id = (uint)row.id, type = StateOf(row, player), otherPlayerName = Island.Fights.GetValueOrDefault(row.id)?.By ?? "",
        lastTime = (uint)Island.Dead.GetValueOrDefault(row.id),
    };

    uint StateOf(JSCChaseBossCfg row, Player player) =>
        !player.HasPassed(row.CheckpointId_open) ? Closed
        : Island.Dead.GetValueOrDefault(row.id) > Now ? Dead
        : IsTaken(row) && Island.Fights[row.id].Id != player.Id ? InFight : Free;

    /// <summary>Who has reserved a devil has a while to get there; who fights him takes as long as he takes.</summary>
    bool IsTaken(JSCChaseBossCfg row) => Island.Fights.GetValueOrDefault(row.id) is { } fight
        && (fight.Until > Now || World.Players.Online.Any(player => player.Id == fight.Id && player.Fighting == row.CheckpointId));

    /// <summary>What is left, with what has come back since.</summary>
    uint Attempts(Player player)
    {
        var state = player.Devils;
        var back = (uint)Math.Min(state.Used, Math.Max(0, (Now - state.Since) / AttemptSeconds));
        state.Used -= back;
        state.Since += back * AttemptSeconds;
        return DevilRules.MostAttempts - state.Used;
    }

    [Route]
    Response15805 Refill(Request15805 ask, Player player)
    {
        Refuse.If(Attempts(player) == DevilRules.MostAttempts, Code.BadRequest);
        player.Pay(((int)DevilRules.RefillItem, 1));
        player.Devils.Used = 0;
        return new() { num = DevilRules.MostAttempts };
    }

    /// <summary>Who asks first gets the devil.</summary>
    [Route]
    Response15806 Reserve(Request15806 ask, Player player)
    {
        var row = Devil((int)ask.bossID);
        Refuse.If(Attempts(player) == 0, Code.NoEntriesLeft);
        var state = StateOf(row, player);
        if (state == Free) Island.Fights[row.id] = new() { By = player.Name, Id = player.Id, Until = Now + FightSeconds };
        return new() { type = state };
    }

    JSCChaseBossCfg Devil(int boss) =>
        World.Tables.All<JSCChaseBossCfg>().Values.FirstOrDefault(row => row.Boss_id == boss) ?? throw new Refusal(Code.BadRequest);

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_Challengedevil) return null;
        Refuse.Unless(Island.Fights.Any(fight => fight.Value.Id == player.Id && World.Tables.Find<JSCChaseBossCfg>(fight.Key)?.CheckpointId == stage.id),
            Code.StageIsLocked);
        return null;
    }

    /// <summary>An attempt is used up, however it went. A victory opens the devil's box.</summary>
    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_Challengedevil) return null;
        var row = World.Tables.All<JSCChaseBossCfg>().Values.First(row => row.CheckpointId == stage.id);
        Refuse.Unless(Island.Fights.GetValueOrDefault(row.id)?.Id == player.Id, Code.OutdatedBattle);
        Island.Fights.Remove(row.id);
        if (Attempts(player) == DevilRules.MostAttempts) player.Devils.Since = Now;
        player.Devils.Used++;
        if (result.battleState != Won) return null;
        Island.Dead[row.id] = Now + row.Rebirth_time;
        player.Achieved(ACHIEVEMENT_KIND.AK_MingRenTang, ++player.Fame.Fights, World);
        return new() { itemList = [.. player.GiveBox((uint)row.loot_id, World)] };
    }

    /// <summary>Others have fought since somebody looked last. One of them may still be at it.</summary>
    void Live()
    {
        var island = Island;
        if (Now - island.SeenAt < Round) return;
        island.SeenAt = Now;
        foreach (var row in World.Tables.All<JSCChaseBossCfg>().Values)
        {
            if (island.Dead.GetValueOrDefault(row.id) > Now || IsTaken(row) || Random.Next(ChanceOfVictory) != 0) continue;
            var needed = (uint)(World.Tables.Find<JSCCheckpointCfg>(row.CheckpointId)?.need_role_level ?? 1);
            if (World.Robots.Near(needed + (uint)Random.Next(10)).FirstOrDefault(robot => robot.Level >= needed && robot.Away(Now) == 0) is not { } hunter)
                continue;
            island.Fights[row.id] = new() { By = hunter.Name, Id = hunter.Id, Until = Now + FightSeconds };
        }
    }
}
