/*
 * Plays clips on a skeleton and checks where the bones end up. Most tests use a single bone that
 * moves along x, with a sword hung on it, so the sword's local x shows which moment of the clip is
 * in force. `Player` builds that set, `Moving` makes the clips, and the game is stepped by hand
 * between the checks. The other tests cover copies of a figure template and the events of a clip.
 */
namespace Bannerhall.Engine.Tests;

public sealed class ClipPlayerTests : EngineTest
{
    /// <summary>One bone that goes from 0 to <paramref name="to"/> along x.</summary>
    static Clip Moving(string name, float length, float to, WrapMode wrap = WrapMode.Once) =>
        new(name, length, 2, [new BoneTrack([Vector3.Zero, new Vector3(to, 0, 0)], [Quaternion.Identity])]) { Wrap = wrap };

    /// <summary>
    /// The sword hangs on bone 0, the only one. Clips are added after the skeleton is set, and none
    /// is played here.
    /// </summary>
    static ClipPlayer Player(out SceneObject rider, params Clip[] clips)
    {
        var player = new SceneObject("player").Add<ClipPlayer>();
        player.SetSkeleton([new Bone("hand", -1, Vector3.Zero, Quaternion.Identity)]);
        foreach (var clip in clips) player.Add(clip);
        rider = new SceneObject("sword", player.Object);
        player.Attach(rider, 0);
        return player;
    }

    /// <summary>
    /// The clip covers 10 units in 1 second. After 1.25 seconds a loop is at 0.25 again, so x is
    /// 2.5, while a ping-pong is on its way back at 0.75, so x is 7.5. A clip that plays once stays
    /// at its end.
    /// </summary>
    [Theory]
    [InlineData(WrapMode.Once, 0.5f, 5)]
    [InlineData(WrapMode.Once, 3f, 10)]
    [InlineData(WrapMode.Loop, 1.25f, 2.5f)]
    [InlineData(WrapMode.PingPong, 1.25f, 7.5f)]
    public void What_hangs_on_a_bone_is_where_the_clip_has_it(WrapMode wrap, float seconds, float x)
    {
        var player = Player(out var sword, Moving("go", 1, 10, wrap));
        player.Play("go");
        game.StepFor(seconds, 1 / 40.0);
        Assert.Equal(x, sword.Transform.LocalPosition.X, 0.05f);
    }

    [Fact]
    public void Speed_time_and_freezing_belong_to_each_clip()
    {
        var player = Player(out var sword, Moving("go", 1, 10));
        var state = player["go"]!;
        state.Speed = 2;
        player.Play("go");
        // 0.2 seconds at speed 2 are 0.4 of the clip, so x is 4.
        game.StepFor(0.2);
        Assert.Equal(4, sword.Transform.LocalPosition.X, 0.05f);

        state.Enabled = false;
        game.StepFor(1);
        Assert.Equal(4, sword.Transform.LocalPosition.X, 0.05f);
        Assert.False(player.IsPlaying("go"));

        // Switched on again, the clip goes on from 0.4 without a new Play: 0.1 seconds at speed 2
        // add 0.2, so x is 6.
        state.Enabled = true;
        game.StepFor(0.1);
        Assert.Equal(6, sword.Transform.LocalPosition.X, 0.05f);
        game.StepFor(1);
        Assert.Equal(1, state.NormalizedTime);
        Assert.False(player.IsPlaying("go"));
    }

    [Fact]
    public void A_fade_leads_smoothly_into_the_next_clip_even_when_it_is_then_asked_to_play()
    {
        var player = Player(out var sword, Moving("go", 1, 10), Moving("rest", 1, 0, WrapMode.Loop));
        player.Play("go");
        game.StepFor(1);
        var before = sword.Transform.LocalPosition.X;

        player.CrossFade("rest");
        // Neither the reset time nor the Play may cut the fade short. "rest" holds the bone at 0,
        // so x divided by `before` is the share the old clip still has, at least 0.6 after one
        // frame.
        player["rest"]!.Time = 0;
        player.Play("rest");
        game.Step(1 / 30.0);
        Assert.InRange(sword.Transform.LocalPosition.X, before * 0.6f, before);
        game.StepFor(0.5);
        Assert.Equal(0, sword.Transform.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void Copies_of_a_template_move_on_their_own()
    {
        var template = FigureTemplates.Make(FigureMaker.Human("soldier", new HumanLook()));
        var (one, two) = (template.Instantiate(), template.Instantiate());
        one.GetBelow<ClipPlayer>()!.Play("death");
        game.StepFor(1.4);

        Assert.True(one.FindDeep(FigurePoints.Head)!.Transform.Position.Y < 0.6f);
        Assert.True(two.FindDeep(FigurePoints.Head)!.Transform.Position.Y > 1.3f);
        // Nobody asked the second copy to play, so it must still be in "idle" while the first lies
        // on the ground.
        Assert.Equal("idle", two.GetBelow<ClipPlayer>()!.Current!.Name);
    }

    [Fact]
    public void Moments_of_a_clip_are_told_once_each_time_round()
    {
        var clip = Moving("go", 1, 1, WrapMode.Loop);
        // The second event sits where the loop wraps from 1 to 0 and must not be lost there. In
        // 2.2 seconds the moments 0.5, 1, 1.5 and 2 are passed, which makes four.
        clip.Events = [new ClipEvent(0.5f, "step"), new ClipEvent(1, "end")];
        var player = Player(out _, clip);
        List<string> heard = [];
        player.Reached += heard.Add;
        player.Play("go");
        game.StepFor(2.2, 1 / 30.0);
        Assert.Equal(["step", "end", "step", "end"], heard);
    }
}
