using System.Collections.Concurrent;
using Xunit.Abstractions;

namespace Bannerhall.Game.Tests;

/// <summary>The sample world can be played: its battles are fought with ordinary heroes.</summary>
public class RoadTests(ITestOutputHelper output)
{
    /// <summary>Only every so many stages are fought, and all bosses of the road. When the balance changes, 1 shows them all.</summary>
    const int Every = 5;

    static readonly List<JSCCheckpointCfg> stages = [.. TestTables.Set.Rows<JSCCheckpointCfg>().OrderBy(static s => s.id)];

    [Fact]
    public void Whoever_has_the_power_that_a_stage_names_wins_it()
    {
        var road = Road.Stages.Where(static s => s.id % Every == 0 || s.maxSweepCount == 5)
            .Select(static s => (s, Math.Max(3, s.need_role_level)));
        Assert.InRange(Fight([.. road], ofItsPower: 1.2).Count(static b => !b.Won), 0, 2);
    }

    [Fact]
    public void Whoever_has_half_of_it_loses()
    {
        var bosses = Road.Stages.Where(static s => s.chapter_id > 2 && s.maxSweepCount == 5).Select(static s => (s, s.need_role_level));
        var won = Enumerable.Range(1, 3).SelectMany(seed => Fight([.. bosses], ofItsPower: 0.5, seed)).Where(static b => b.Won);
        Assert.DoesNotContain(won.GroupBy(static b => b.Stage.Split(' ')[0]), static boss => boss.Count() > 1);      // once may be luck
    }

    /// <summary>In automatic mode the squad keeps to the order of the elements: whom it beats too early gets up again, which takes twice the time.</summary>
    [Fact]
    public void Element_trials_can_be_won_without_a_hand()
    {
        var trials = stages.Where(static s => s.bigType == 3).Select(static s => (s, s.need_role_level));
        Assert.DoesNotContain(Fight([.. trials], ofItsPower: 1.2), static b => !b.Won || b.Seconds > 55);
    }

    /// <summary>A bridge that breaks, a fire that burns out, boats that keep coming, a whirl that closes, a match of honour.</summary>
    [Fact]
    public void Places_with_rules_of_their_own_are_won_by_whoever_has_their_power()
    {
        int[] places = [2007, 2010, 2018, 2022, 7009];
        var rows = stages.Where(s => places.Contains(s.id)).Select(static s => (s, s.need_role_level)).ToList();
        Assert.DoesNotContain(Fight(rows, ofItsPower: 1.2), static b => !b.Won);
        Assert.DoesNotContain(Fight(rows, ofItsPower: 0.5), static b => b.Won);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lost_battle_knows_whether_skills_were_ready_and_never_cast(bool casts)
    {
        using var battle = new RoadBattle(1010, 6, RoadBattle.SquadAt(6), power: 0.5 * RoadBattle.Enough(1010)) { Casts = casts }.Fight();
        Assert.Equal((false, !casts), (battle.Won, HeroMgr.instance.AreSkillsForgotten));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_asks_for_a_name_fights_on_without_one(bool isRight)
    {
        const int Asker = 5464, Angry = 2103;
        using var battle = new RoadBattle(1073, 46, RoadBattle.SquadAt(46), power: RoadBattle.Enough(1073)) { IsRight = isRight };
        bool? fightsOn = null;
        ZEventCenter.AddEventListener(EventNameMgr.EV_WILDERNESS_QUESTION, _ =>
        {
            var asker = NpcMgr.instance.GetAllMonsters().Find(static m => m.id == Asker);
            BehaviourUtil.DelayCall(0.1f, () => fightsOn = asker is { isDeath: false } && asker.buffCtrl.IsHaveBuff(Angry));
        });
        Assert.True(battle.Fight().Won);
        Assert.Equal(!isRight, fightsOn);
    }

    /// <summary>Elite places, famous generals, daily challenges, the tower, raiding bosses: whatever needs no opponent.</summary>
    [Fact]
    public void Other_battles_come_to_their_end()
    {
        var others = stages.Where(static s => s.bigType is 2 or 5 or 7 or 10 or 17 or 18 or 19).Where(static (_, i) => i % Every == 0)
            .Select(static s => (s, Math.Clamp(s.need_role_level + 15, 20, 60)));
        Assert.DoesNotContain(Fight([.. others]), static b => b.Seconds > 300);
    }

    List<(string Stage, bool Won, double Seconds)> Fight(List<(JSCCheckpointCfg Stage, int Level)> road, double ofItsPower = 0, int seed = 1)
    {
        ConcurrentDictionary<int, (string, bool, double)> battles = [];
        ConcurrentBag<string> errors = [];
        Parallel.ForEach(road, SideBySide.Bounds, at =>
        {
            using var battle = new RoadBattle(at.Stage.id, at.Level, RoadBattle.SquadAt(at.Level), seed,
                power: RoadBattle.OfFighters(ofItsPower * at.Stage.power, RoadBattle.PlacesAt(at.Level))).Fight();
            if (battle.Errors != "") errors.Add(battle.Errors);
            battles[at.Stage.id] = ($"{at.Stage.id} {at.Stage.name}, level {at.Level}: {battle.Seconds:0} s, {battle.Worst} %", battle.Won, battle.Seconds);
        });
        Assert.Empty(errors);
        List<(string Stage, bool Won, double Seconds)> all = [.. battles.OrderBy(static b => b.Key).Select(static b => b.Value)];
        foreach (var (stage, won, _) in all) output.WriteLine((won ? "won  " : "lost ") + stage);
        return all;
    }
}
