using System.Text.Json;

namespace Bannerhall.Game.Tests;

/// <summary>Opponents are as strong as their power says.</summary>
public sealed class LikePowerTests
{
    static readonly int[] squad = [1001, 2001, 3001, 4001];

    static double PowerOf(IEnumerable<CSHeroUnit> heroes) => heroes.Sum(static hero => hero.attack * 0.5 + (hero.phy_def + hero.mag_def) * 1.5 + hero.hp * 0.1);

    static void Strengthen(CSHeroUnit[] heroes, double power)
    {
        var times = power / PowerOf(heroes);
        foreach (var hero in heroes)
            (hero.attack, hero.hp, hero.phy_def, hero.mag_def) = ((uint)(hero.attack * times), (uint)(hero.hp * times), (uint)(hero.phy_def * times),
                (uint)(hero.mag_def * times));
    }

    [Theory]      // keepers of the highest and of the lower seats
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(10)]
    [InlineData(13)]
    public void Keepers_of_offices_beat_the_weaker_and_yield_to_the_stronger(int keeper)
    {
        var row = TestTables.Set.Rows<JSCContestRobotCfg>().Single(row => row.id == keeper);
        Assert.Equal((false, true), (WinsWith(0.7), WinsWith(1.4)));

        bool WinsWith(double share)
        {
            using var battle = new RoadBattle(stage: 801, level: row.level, squad, prepare: inputs =>
            {
                Strengthen(inputs.heroData.heroList, row.Power * share);
                (inputs.fightforData.monsterIdArr, inputs.fightforData.level) =
                    ([row.Monster1_ID, row.Monster2_ID, row.Monster3_ID, row.Monster4_ID], row.MonsterLv);
            });
            return battle.Fight().Won;
        }
    }

    /// <summary>The arena's list, snatching and carts all let the player choose by the power that stands beside a name.</summary>
    [Fact]
    public void So_do_the_other_players()
    {
        const int arena = 4001, level = 60;
        Response10033[] rivals;
        using (var game = SignedIn.At(level))
        {
            uint[] near;
            lock (game.Server.World.Gate) near = [.. game.Server.World.Robots.Near(level).Take(6).Select(static robot => robot.Id)];
            rivals = [.. near.Select(id => game.Ask(new Request10033 { roleID = id }).Body<Response10033>()!)];
        }
        Assert.Equal((0, rivals.Length), (rivals.Count(rival => Beats(rival, 0.7)), rivals.Count(rival => Beats(rival, 1.4))));

        bool Beats(Response10033 rival, double share)
        {
            using var battle = new RoadBattle(arena, level, squad, power: rival.power * share, prepare: inputs =>
            {
                MsgHero.Instance.Init();
                JsClient.instance.InvokeOnEvent(ServerMessageFactory.RouteOf<Response10033>(), RecordJson.Write(rival));
                JsClient.instance.eventMgr.ZUpdate();
                using var told = JsonDocument.Parse(JSON.stringify(ZORUR.GameDataMgr.playerData.currentOtherPlayer!.ToCSObj()));
                inputs.playerData.currentOtherPlayer = new CSOtherPlayer(told.RootElement);
            });
            return battle.Fight().Won;
        }
    }
}
