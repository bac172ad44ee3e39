using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Tasks count what the player does, and pay once.</summary>
public sealed class TaskServerTests
{
    const uint Daily = (uint)TASK_KIND.TK_DAILY, Line = (uint)TASK_KIND.TK_ARCHIEVE, SigningIn = 13, Stages = 1, LevelFive = 2001,
        LevelTen = 2002, FirstChest = 8401, Hero = 1001;

    static SignedIn Play(uint level = 5, Action<Player>? prepare = null)
    {
        var game = SignedIn.At(level, prepare);
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        return game;
    }

    static MissionRecord? Task(SignedIn game, uint id) =>
        Array.Find(((Response10901)game.Ask(new Request10901()).msgBody!).missionList, it => it.missionID == id);

    [Fact]
    public void A_won_stage_counts_and_a_lost_one_does_not()
    {
        using var game = Play();
        foreach (var (result, count) in new[] { (2u, 0u), (1u, 1u) })
        {
            game.Ask(new Request10021 { customID = 1001 });
            game.Ask(new Request10023 { customID = 1001, battleState = result, starNum = 3 });
            Assert.Equal((count, MissionRecord.Running), (Task(game, Stages)!.count, Task(game, Stages)!.state));
        }
    }

    /// <summary>What is done counts as often as it is done, and for no task beside its own.</summary>
    [Theory]
    [InlineData(Stages)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(9)]
    public void A_deed_counts_for_its_own_task_alone(uint task)
    {
        using var game = Play(level: 30, static player =>
        {
            for (var stage = 1001u; stage <= 1010; stage++) player.Stages[stage] = new() { IsPassed = true, Stars = 3, Goals = 7 };
            player.Heroes[Hero] = new OwnedHero { Id = Hero, Level = 20 };
            player.Wealth[ItemData.COPPERID] = 1000000;
            player.Add(ItemData.GOLD, 1000);
        });
        var skill = LocalServer.HeroRecords.Skills(game.Player.Heroes[Hero], game.Server.World)[0].skillID;
        for (var times = 1u; times <= 2; times++)
        {
            Assert.Equal(0u, task switch
            {
                Stages => Win(1001),
                2 => Win(2001),
                3 => game.Ask(new Request12403 { type = ItemData.GOLD }).code,
                _ => game.Ask(new Request10503 { heroID = Hero, skillID = skill }).code,
            });
            var counted = ((Response10901)game.Ask(new Request10901()).msgBody!).missionList
                .Where(static it => it is { kind: Daily, count: > 0 } && it.missionID != SigningIn).Select(static it => (it.missionID, it.count));
            Assert.Equal([(task, Math.Min(times, (uint)CfgMgr.Instance.GetDailytaskCfg((int)task)!.paramater1))], counted);
        }

        uint Win(uint stage)
        {
            game.Ask(new Request10021 { customID = stage });
            return game.Ask(new Request10023 { customID = stage, battleState = 1, starNum = 3 }).code;
        }
    }

    [Fact]
    public void Who_plays_on_into_the_next_day_has_signed_in()
    {
        using var game = Play();
        Assert.Equal(0u, game.Ask(new Request10903 { missionID = SigningIn, kind = Daily }).code);
        lock (game.Server.World.Gate) game.Server.World.Clock.Advance(TimeSpan.FromDays(1));
        game.Prepare(player => player.BeginDay(game.Server.World));
        Assert.Equal(MissionRecord.Completed, Task(game, SigningIn)!.state);
    }

    /// <param name="isAway">His new day begins with a payment that is delivered to him.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_done_before_its_place_closed_waits_no_more_the_next_morning(bool isAway)
    {
        const uint arena = 5;
        using var game = Play(level: 60);
        MsgTask.Instance.Init();
        game.Prepare(player =>
        {
            player.Tasks.Deeds[Deed.ArenaFought] = 3;
            game.Server.World.Tables.Find<JSCFunctionCfg>((int)Function.Arena)!.isClose = 1;
        });
        MsgTask.Instance.ReqTaskList();
        game.Until(static () => ZORUR.GameDataMgr.taskData.isTaskFnish(arena));
        if (isAway) JsClient.instance.Disconnect();
        lock (game.Server.World.Gate) game.Server.World.Clock.Advance(TimeSpan.FromDays(1));
        if (isAway)
        {
            Assert.True(new ChannelDesk(game.Server.World).Settle(game.Player.Id, offer: 1, "an order"));
            game.SignIn();
            Assert.Equal(0u, game.Ask(new Request10003()).code);
        }
        Assert.Equal(0u, game.Ask(new Request12101()).code);
        Assert.False(ZORUR.GameDataMgr.taskData.isTaskFnish(arena));
    }

    [Fact]
    public void A_daily_task_pays_once_and_its_activeness_opens_a_chest_once()
    {
        using var game = Play();
        Assert.NotEqual(0u, game.Ask(new Request10903 { missionID = Stages, kind = Daily }).code);
        Assert.Equal(0u, game.Ask(new Request10903 { missionID = SigningIn, kind = Daily }).code);
        Assert.NotEqual(0u, game.Ask(new Request10903 { missionID = SigningIn, kind = Daily }).code);
        Assert.Equal(15u, game.Player.Count(ItemData.ACTIVEVALUE));

        Assert.NotEqual(0u, game.Ask(new Request10905 { relationID = 1 }).code);
        game.Prepare(static player => player.Add(ItemData.ACTIVEVALUE, 5));
        Assert.Equal(0u, game.Ask(new Request10905 { relationID = 1 }).code);
        Assert.NotEqual(0u, game.Ask(new Request10905 { relationID = 1 }).code);
        Assert.Contains(FirstChest, game.Player.OpenedBoxes);
    }

    /// <summary>Nothing is asked for that can't be done yet, and all of it together fills the bar.</summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(30, 120)]
    public void The_tasks_of_a_day_reach_the_last_chest(uint level, int most)
    {
        using var game = Play(level);
        var rows = ((Response10901)game.Ask(new Request10901()).msgBody!).missionList.Where(static it => it.kind == Daily)
            .Select(static it => CfgMgr.Instance.GetDailytaskCfg((int)it.missionID)!);
        Assert.InRange(rows.Sum(static row => row.activepoint), most, most == 0 ? 0 : 1000);
    }

    [Fact]
    public void The_next_task_of_a_line_follows_the_claimed_one()
    {
        using var game = Play(level: 7);
        Assert.Null(Task(game, LevelTen));
        var gold = game.Player.Gold;
        var answer = (Response10907)game.Ask(new Request10907 { missionIDs = [LevelFive, LevelFive, LevelTen], kind = Line }).msgBody!;
        Assert.Equal(LevelFive, Assert.Single(answer.finishedMissions).missionID);
        Assert.Equal((LevelTen, 7u, MissionRecord.Running), Assert.Single(answer.newMissions.Select(static it => (it.missionID, it.count, it.state))));
        Assert.Equal((20u, gold + 20), (answer.properties.gold, game.Player.Gold));
    }
}
