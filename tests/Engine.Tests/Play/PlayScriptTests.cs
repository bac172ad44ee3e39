/*
 * Runs short play scripts against a small scene built in code and checks what came of it: the
 * names the script shot, the taps a handler counted, or the error it threw. A test makes a
 * RunningGame, enters it, builds its scene and hands the script to Play, which steps the game and
 * advances the script in turn until it is done. Handlers write into locals of the test, which are
 * compared at the end. The lock test has a frame loop of its own, because it must act between the
 * advance and the step.
 */
namespace Bannerhall.Engine.Tests;

public class PlayScriptTests
{
    /// <summary>
    /// The text is set before FitCollider, so that the collider is fitted to a label that already
    /// has its text. The handler ignores its argument and just calls `tapped`, which is where the
    /// tests count.
    /// </summary>
    static SceneObject Button(SceneObject parent, string name, string text, Vector3 at, Action tapped)
    {
        var o = new SceneObject(name, parent) { Layer = "UI" };
        o.Transform.LocalPosition = at;
        var label = o.Add<Label>();
        label.Text = text;
        label.FitCollider();
        Listener.Of(o).Click.Set(_ => tapped());
        return o;
    }

    /// <summary>
    /// The game steps before the script advances, so the first step of a script meets a scene that
    /// has been through a frame. 3000 frames of 1/30 s are 100 s of game time: enough for the `wait
    /// 30` below, which takes about 900, while a script that hangs ends in the assertion. Without a
    /// list the names of shots are dropped.
    /// </summary>
    static void Play(RunningGame game, string script, List<string>? shots = null)
    {
        var play = new PlayScript(game, script, name => shots?.Add(name));
        for (var i = 0; i < 3000 && !play.IsDone; i++)
        {
            game.Step(1 / 30.0);
            play.Advance();
        }
        Assert.True(play.IsDone);
    }

    /// <summary>
    /// pet_btn is not in the scene, so both lines indented below its `when` are skipped; if they
    /// ran, `pets` would be in the list or the tap would fail. `shot city` stands at the margin and
    /// belongs to neither block.
    /// </summary>
    [Fact]
    public void What_needs_something_that_is_not_shown_is_left_out()
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        var screen = new SceneObject("City(Clone)", UiRoot.Build().Camera.Object) { Layer = "UI" };
        screen.Add<Panel>();
        Button(screen, "hero_btn", "武将", Vector3.Zero, static () => { });
        List<string> shots = [];
        Play(game, """
            when hero_btn
              shot heroes
            when pet_btn
              tap pet_btn
              shot pets
            shot city
            """, shots);
        Assert.Equal(["heroes", "city"], shots);
    }

    [Fact]
    public void A_button_is_tapped_until_its_screen_is_gone()
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        var screen = new SceneObject("Adverts(Clone)", UiRoot.Build().Camera.Object) { Layer = "UI" };
        screen.Add<Panel>();
        var taps = 0;
        // Taps 1 and 2 leave the screen active, tap 3 hides it, and that ends the step. The script
        // says Adverts for the node Adverts(Clone).
        Button(screen, "next_btn", "下一页", Vector3.Zero, () => screen.Active = ++taps < 3);
        Play(game, "tap next_btn until gone Adverts");
        Assert.Equal(3, taps);
    }

    [Theory]
    [InlineData(0)]      // in the frame in which the finger comes down
    [InlineData(1)]
    public void A_tap_that_a_lock_has_swallowed_is_made_again(int framesBeforeLock)
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        var screen = new SceneObject("Nests(Clone)", UiRoot.Build().Camera.Object) { Layer = "UI" };
        screen.Add<Panel>();
        var taps = 0;
        Button(screen, "egg_btn", "孵化", Vector3.Zero, () => taps++);
        game.Step(1 / 30.0);
        var play = new PlayScript(game, "tap egg_btn", static _ => { });
        for (var frame = 0; !play.IsDone && frame < 100; frame++)
        {
            play.Advance();
            // Posted after Advance and before Step, so the lock meets a tap that is already under
            // way. With 0, UseMouse is false in frames 0 to 5; with 1, it is still true in frame 0
            // and false in 1 to 5. From frame 6 on taps get through again.
            game.Post(() => UiCamera.Current!.UseMouse = frame < framesBeforeLock || frame > 5);
            game.Step(1 / 30.0);
        }
        // One says two things: the swallowed tap was repeated, and the one that got through was
        // not.
        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_row_that_has_just_come_to_mean_another_is_tapped_once_it_could_be_read()
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        var screen = new SceneObject("Applicants(Clone)", UiRoot.Build().Camera.Object) { Layer = "UI" };
        screen.Add<Panel>();
        var list = new SceneObject("list", screen) { Layer = "UI" }.Add<WrapContent>();
        var taps = 0;
        Button(list.Object, "accept_btn", "同意", Vector3.Zero, () => taps++);
        game.Step(1 / 30.0);
        // Called right before the script starts, with no frame between, so the script meets a list
        // whose rows have just moved.
        list.MoveRows();
        Play(game, "tap accept_btn");
        // Play ends on an Advance; one more frame lets a second tap show up in the count.
        game.Step(1 / 30.0);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Steps_tap_wait_and_read_what_is_shown()
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        var screen = new SceneObject("Shop(Clone)", UiRoot.Build().Camera.Object) { Layer = "UI" };
        screen.Add<Panel>();
        // Hidden until the handler of buy_btn shows it, so `wait text` depends on the tap before
        // it. The script gives just the first half of the text, so a part is enough to match.
        var thanks = new SceneObject("thanks_txt", screen) { Layer = "UI", Active = false };
        thanks.Add<Label>().Text = "多谢惠顾";
        Button(screen, "buy_btn", "购买", Vector3.Zero, () => thanks.Active = true);
        List<string> shots = [];
        Play(game, """
            within 5
            wait 30                     # longer than anything is waited for
            wait open Shop              # a screen
            see Shop/buy_btn "购买"
            tap Shop/buy_btn
            wait text "多谢"
            shot thanks
            """, shots);
        Assert.Equal(["thanks"], shots);
    }

    [Fact]
    public void An_enemy_in_the_scene_is_tapped_where_the_player_sees_him()
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        new SceneObject("Main Camera") { Tag = "MainCamera" }.Add<Camera>();
        var enemies = new SceneObject("Monsters");
        BoxCollider Stand(string name, Vector3 at)
        {
            var o = new SceneObject(name, enemies) { Layer = "Player" };
            o.Transform.Position = at;
            return o.Add<BoxCollider>();
        }
        // Both archers have the same path and this one comes first in the tree, so a script that
        // took the first match would fail the test.
        Stand("archer", new Vector3(0, 0, -20));      // behind the camera
        var archer = Stand("archer", new Vector3(3, 1, 20));
        Collider? tapped = null;
        // Turns the tapped point back into a ray and keeps the collider it hits, or null on a
        // miss, so that the test can compare the enemy himself and not a point on the screen.
        game.Objects.Find("Monsters")!.Add<Gestures>().Tapped += at =>
            tapped = Physics.Raycast(Camera.Main!.ScreenRay(at), out var hit) ? hit.Collider : null;
        Play(game, "tap world Monsters/archer");
        for (var i = 0; i < 3; i++) game.Step(1 / 30.0);
        Assert.Same(archer, tapped);

        // (1.5, 0.5, 10) is half of (3, 1, 20), so the guard stands on the line from the camera at
        // the origin to the archer.
        Stand("guard", new Vector3(1.5f, 0.5f, 10));
        var error = Assert.Throws<PlayException>(() => Play(game, "within 1\ntap world Monsters/archer"));
        Assert.Contains("stands before", error.Message);
    }

    /// <summary>
    /// `Root/low_btn` leaves out Screen, so it does not match, and the message offers the full path
    /// instead.
    /// </summary>
    [Theory]
    [InlineData("tap nowhere_btn", "not shown")]
    [InlineData("tap Root/low_btn", "There is \"Root/Screen/low_btn\"")]
    [InlineData("tap low_btn", "lies over it")]
    [InlineData("see low_btn \"别的\"", "reads \"下\"")]
    [InlineData("dance", "understood")]
    public void A_step_that_fails_says_its_line_and_why(string step, string reason)
    {
        using var game = new RunningGame();
        using var entered = game.Enter();
        var root = new SceneObject("Root", UiRoot.Build().Camera.Object) { Layer = "UI" };
        var screen = new SceneObject("Screen", root) { Layer = "UI" };
        screen.Add<Panel>();
        Button(screen, "low_btn", "下", Vector3.Zero, () => { });
        // Lies in the same place as low_btn but at depth 5, which is what the "lies over it" case
        // needs.
        Button(screen, "high_btn", "上", Vector3.Zero, () => { }).Get<Label>()!.Depth = 5;
        var error = Assert.Throws<PlayException>(() => Play(game, "within 1\n" + step));
        Assert.Equal(2, error.Line);
        Assert.Contains(reason, error.Message);
    }
}
