namespace Bannerhall.Game.Tests;

public class AnimationRunnerTests
{
    static AnimationRunner Make(out ClipPlayer player)
    {
        var model = TestUnits.Template("CombatUnit/any")!.Instantiate();
        player = model.GetBelow<ClipPlayer>()!;
        return model.Add<AnimationRunner>();
    }

    [Fact]
    public void A_clip_falls_back_to_idle_but_death_does_not()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var runner = Make(out var player);
        runner.Play(AniType.attacked, 0, false);
        game.StepFor(0.3);
        Assert.True(runner.IsPlay(AniType.attacked));
        game.StepFor(0.2);
        Assert.True(runner.IsPlay(AniType.idle));
        runner.Play(AniType.death, 0, false);
        game.StepFor(3);
        Assert.Equal("death", player.Current!.Name);
    }

    [Fact]
    public void Only_an_attack_or_a_skill_starts_again()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var runner = Make(out var player);
        foreach (var (clip, isSkill, restarts) in ((AniType, bool, bool)[])[(AniType.win, false, false), (AniType.win, true, true),
            (AniType.attack, false, true)])
        {
            runner.Play(clip, 0, false);
            game.StepFor(0.2);
            runner.Play(clip, 0, isSkill);
            Assert.Equal(restarts, player.Current!.Time == 0);
        }
    }

    [Fact]
    public void A_play_time_stretches_the_clip()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var runner = Make(out var player);
        runner.Play(AniType.attack, 1.6f, true);      // 0.8 s long
        Assert.Equal(0.5f, player["attack"]!.Speed);
        Assert.Equal((0.8f, 0f), (runner.GetActionTime(AniType.attack), runner.GetActionTime(AniType.fly)));
    }

    [Fact]
    public void Figures_of_a_kind_move_each_for_itself()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var template = TestUnits.Template("CombatUnit/any")!;
        template.Add<AnimationRunner>();
        var (fallen, standing) = (template.Instantiate(), template.Instantiate());
        fallen.Get<AnimationRunner>()!.Play(AniType.death, 0, false);
        standing.Get<AnimationRunner>()!.Play(AniType.win, 0, false);
        Assert.Equal(("death", "win"), (fallen.GetBelow<ClipPlayer>()!.Current!.Name, standing.GetBelow<ClipPlayer>()!.Current!.Name));
    }

    [Fact]
    public void A_frozen_model_holds_its_pose()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var runner = Make(out var player);
        runner.Play(AniType.attack, 0, false);
        game.StepFor(0.2);
        runner.isSkillFrozen = true;
        game.StepFor(0.1);
        var held = player.Current!.Time;
        game.StepFor(1);
        Assert.Equal(held, player.Current.Time);
        runner.isSkillFrozen = false;
        game.StepFor(0.2);
        Assert.True(player.Current.Time > held);
    }
}
