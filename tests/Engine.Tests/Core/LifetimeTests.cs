/*
 * Tests how scene objects and their components live: the order of callbacks, faults, destruction,
 * copies and scene changes. Recorder writes down each callback it hears, and the tests compare
 * that list after stepping the game. Destroyed objects are compared with == null, which is true
 * for them although the reference is still set. Immediate effects are therefore checked before
 * Step and deferred ones after it.
 */
namespace Bannerhall.Engine.Tests;

public class LifetimeTests
{
    sealed class Recorder : Component
    {
        public List<string> Heard = [];
        public SceneObject? Friend;
        protected override void OnCreated() => Heard.Add("created");
        protected override void OnEnable() => Heard.Add("enable");
        protected override void OnDisable() => Heard.Add("disable");
        protected override void OnStart() => Heard.Add("start");
        protected override void Update() => Heard.Add("update");
        protected override void LateUpdate() => Heard.Add("late");
        protected override void OnDestroyed() => Heard.Add("destroyed");
        /// <summary>
        /// Runs before OnCreated, or the new list would lose "created". It keeps what the copy
        /// hears apart from the template's list, and map.Of turns a friend inside the template into
        /// its counterpart inside the copy.
        /// </summary>
        protected override void OnCloned(CloneMap map)
        {
            Heard = [];
            Friend = map.Of(Friend);
        }
    }

    [Fact]
    public void Callbacks_come_in_order_and_only_while_the_object_is_shown()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var parent = new SceneObject("parent");
        var recorder = new SceneObject("child", parent).Add<Recorder>();
        // Add calls these two at once; "start" waits for the first step.
        Assert.Equal(["created", "enable"], recorder.Heard);

        game.Step(0.1);
        Assert.Equal(["created", "enable", "start", "update", "late"], recorder.Heard);

        recorder.Heard.Clear();
        parent.Active = false;
        game.Step(0.1);
        parent.Active = true;
        game.Step(0.1);
        parent.DestroyNow();
        // The step while the parent was hidden left no trace, and "start" does not come a second
        // time. DestroyNow needs no step to be heard.
        Assert.Equal(["disable", "enable", "update", "late", "disable", "destroyed"], recorder.Heard);
    }

    /// <summary>
    /// Throws in both callbacks, to show that a failed OnStart does not keep Update from being
    /// called.
    /// </summary>
    sealed class Broken : Component
    {
        protected override void OnStart() => throw new InvalidOperationException("start");
        protected override void Update() => throw new InvalidOperationException("update");
    }

    [Fact]
    public void A_broken_part_is_told_and_harms_no_other_where_players_play()
    {
        using var game = new RunningGame(new GameOptions { OutlivesFaults = true });
        using var _ = game.Enter();
        List<string> errors = [];
        // Cuts the first word off, so "InvalidOperationException: start" becomes "start". Without
        // a space IndexOf gives -1 and the whole message stays.
        Log.Written += (_, message, _) => errors.Add(message[(message.IndexOf(' ') + 1)..]);
        new SceneObject("broken").Add<Broken>();
        var recorder = new SceneObject("whole").Add<Recorder>();
        game.Post(static () => throw new InvalidOperationException("posted"));
        game.BeforeDraw += static () => throw new InvalidOperationException("drawing");
        game.Step(0.1);
        // This is also the order within a frame: posted work, starts, updates, then drawing.
        Assert.Equal(["posted", "start", "update", "drawing"], errors);
        Assert.Equal(["created", "enable", "start", "update", "late"], recorder.Heard);

        // Without OutlivesFaults the same fault leaves Step as an exception.
        using var strict = new RunningGame();
        using var inside = strict.Enter();
        new SceneObject("broken").Add<Broken>();
        Assert.Throws<InvalidOperationException>(() => strict.Step(0.1));
    }

    [Fact]
    public void A_destroyed_object_is_found_until_the_frame_ends_and_is_missing_afterwards()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);
        var transform = child.Transform;
        child.Destroy();
        Assert.True(child != null);
        Assert.Equal(1, parent.Transform.ChildCount);

        game.Step(0.1);
        Assert.True(child == null);
        Assert.True(transform == null);
        // Alive turns a destroyed object into a real null, which Assert.Null needs as it looks at
        // the reference only.
        Assert.Null(child.Alive());
        Assert.Equal(0, parent.Transform.ChildCount);
    }

    [Fact]
    public void A_delayed_destruction_waits_in_game_time()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var o = new SceneObject("o");
        o.Destroy(afterSeconds: 1);
        game.Clock.Scale = 0.5f;
        // At half speed 1.5 seconds are 0.75 of game time, still short of 1; the next 0.7 bring it
        // to 1.1.
        game.StepFor(1.5);
        Assert.True(o != null);
        game.StepFor(0.7);
        Assert.True(o == null);
    }

    [Fact]
    public void A_copy_is_whole_and_points_into_itself()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var template = new SceneObject("Row");
        var inner = new SceneObject("inner", template) { Active = false };
        var recorder = template.Add<Recorder>();
        recorder.Friend = inner;
        template.MakeTemplate();
        // Forgets what the original heard before it became a template, so that the last check sees
        // only what the copying and the step did to it.
        recorder.Heard.Clear();

        var copy = template.Instantiate();
        game.Step(0.1);
        Assert.Equal("Row(Clone)", copy.Name);
        // The friend must be the inner object of the copy, not that of the template.
        Assert.Same(copy.Find("inner"), copy.Get<Recorder>()!.Friend);
        Assert.False(copy.Find("inner")!.Active);
        Assert.Equal(["created", "enable", "start", "update", "late"], copy.Get<Recorder>()!.Heard);
        Assert.Empty(recorder.Heard);
    }

    [Fact]
    public void Loading_a_scene_keeps_what_asked_to_stay()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var kept = new SceneObject("kept") { KeepAcrossScenes = true };
        var old = new SceneObject("old");
        game.Scenes.Register("next", () => new SceneObject("new"));

        var load = game.Scenes.LoadInBackground("next");
        // Holds the change of scene back: the old scene stays until this is true again, however
        // long the game steps.
        load.MayEnter = false;
        game.StepFor(0.3);
        Assert.False(load.IsDone);
        Assert.True(old != null);

        load.MayEnter = true;
        // One step makes the whole change: old objects go, the kept one stays and the registered
        // builder's object is there.
        game.Step(0.1);
        Assert.True(load.IsDone);
        Assert.True(old == null);
        Assert.True(kept != null);
        Assert.NotNull(game.Objects.Find("new"));
    }
}
