using System.Collections.Concurrent;

namespace Bannerhall.Game.Tests;

public class BattleGroundTests
{
    /// <summary>In its own scene, with the figures as they are drawn: what stands around must not hold anybody up.</summary>
    [Fact]
    public void Every_battle_ground_can_be_fought_on()
    {
        var stages = TestTables.Set.Rows<JSCCheckpointCfg>().Where(static s => s.bigType == 1).DistinctBy(static s => s.sceneName).ToList();
        Assert.Equal(12, stages.Count);
        ConcurrentBag<string> lost = [];
        Parallel.ForEach(stages, SideBySide.Bounds, stage =>
        {
            using var battle = new RoadBattle(stage.id, Math.Clamp(stage.need_role_level + 8, 20, 60), [3011, 4007, 1005, 2007], inItsScene: true,
                power: RoadBattle.Enough(stage.id)).Fight();
            if (!battle.Won || battle.Errors != "") lost.Add($"{stage.sceneName}: {battle.Seconds:0} s {battle.Errors}");
        });
        Assert.Empty(lost);
    }

    [Fact]
    public void The_cover_of_the_hold_gives_way_when_the_first_wave_has_fallen()
    {
        using var battle = new RoadBattle(1043, 22, [3011, 4007, 1005, 2007], inItsScene: true, power: RoadBattle.Enough(1043));
        float before = 0, after = 0;
        ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, (wave, _) =>
        {
            if (wave != 0) return;
            before = Highest();
            BehaviourUtil.DelayCall(1, () => after = Highest());
        });
        Assert.True(battle.Fight().Won);
        Assert.True(before > 0.5f && after < 0.3f, $"{before} {after}");

        static float Highest() => HeroMgr.instance.GetAllHeros().Max(static hero => hero.position.Y);
    }

    [Fact]
    public void The_wheel_brings_the_field_nearer_and_a_close_up_leaves_it_there()
    {
        using var battle = new RoadBattle(1043, 22, [3011, 4007, 1005, 2007], inItsScene: true);
        var game = RunningGame.Current;
        SceneMgr.SCENE_LOAD_OK.Raise(null);
        game.StepFor(0.5);
        var view = Camera.Main!.FieldOfView;
        game.Input.TurnWheel(1);
        game.StepFor(2);
        var nearer = Camera.Main!.FieldOfView;
        Assert.InRange(nearer, CameraHelper.fieldMin, view - 5);
        CameraHelper.instance!.Scaler(HeroMgr.instance.captain!.Object, 0.2f, 0.2f, 0.2f, Vector3.Zero);
        game.StepFor(0.5);
        Assert.Equal(CameraHelper.fieldMin, Camera.Main!.FieldOfView);
        for (var i = 0; i < 30; i++)
        {
            game.Step(TestBattle.Frame);
            Assert.InRange(Camera.Main!.FieldOfView, CameraHelper.fieldMin, nearer + 0.1f);
        }
        Assert.Equal(nearer, Camera.Main!.FieldOfView, 0.1f);
        GesturesMgr.instance!.OnTap(new Vector3(game.ScreenWidth * 0.5f, game.ScreenHeight * 0.7f, 0));      // an order changes nothing
        game.StepFor(0.5);
        foreach (var isAboutAll in (bool[])[true, false])      // whoever has won is seen whole
        {
            battle.Manager.isBattleEnd = isAboutAll;
            game.StepFor(2);
            Assert.Equal(isAboutAll ? view : nearer, Camera.Main!.FieldOfView, 0.1f);
        }
    }

    [Fact]
    public void An_ally_who_guards_a_place_finds_back_to_it()
    {
        using var battle = new RoadBattle(1021, 9, RoadBattle.SquadAt(9), power: RoadBattle.Enough(1021));
        List<float> away = [];
        ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, () => BehaviourUtil.DelayCall(4, () =>
            away.AddRange(NpcMgr.instance.GetAllFriendNpc().Select(static ally => Vector3.Distance(ally.position, new Vector3(50, ally.position.Y, 49))))));
        Assert.True(battle.Fight().Won);
        Assert.Contains(away, static far => far < 2);
    }
}
