/*
 * Checks movement over time and the reading of gestures. The tween tests start a move, a turn or a
 * shake on an object, step the game and compare the object's place with numbers worked out from
 * the elapsed time. The gesture tests feed raw pointer, wheel and key input to the game and listen
 * to the events of a `Gestures` component. Input is taken up as frames are stepped, so the steps
 * between the calls are part of each test.
 */
namespace Bannerhall.Engine.Tests;

public sealed class MotionTests : EngineTest
{
    [Fact]
    public void Moving_and_turning_wait_for_their_delay_and_end_exactly()
    {
        var camera = new SceneObject("camera");
        var ended = 0;
        ObjectTweens.MoveTo(camera, new Vector3(10, 0, 0), time: 1, delay: 0.5f, Ease.Linear, () => ended++);
        ObjectTweens.RotateTo(camera, new Vector3(0, 350, 0), time: 1, delay: 0.5f, Ease.Linear);
        game.StepFor(0.4);
        // The move must start from here and not from where the object stood when it was ordered.
        // One second in, half of the move is done: from 2 to 10 that is 6, while from 0 it would
        // be 5.
        camera.Transform.Position = new Vector3(2, 0, 0);      // a tween writes nothing before its time
        game.StepFor(0.6, 0.05);
        Assert.Equal(6, camera.Transform.Position.X, 0.5f);
        // From 0 to 350 the short way is 10 degrees backwards, so half of it is 355.
        Assert.InRange(camera.Transform.Euler.Y, 353, 357);     // the short way round
        game.StepFor(1);
        Assert.Equal(new Vector3(10, 0, 0), camera.Transform.Position);
        Assert.Equal(350, camera.Transform.Euler.Y, 0.01f);
        Assert.Equal(1, ended);
        // Finished tweens must leave no component behind.
        Assert.Empty(camera.Components);
    }

    [Fact]
    public void A_shake_leaves_its_object_where_it_was_even_when_that_moves()
    {
        var camera = new SceneObject("camera");
        ObjectTweens.ShakePosition(camera, new Vector3(1), time: 0.5f);
        var furthest = 0f;
        // The shake lasts 15 of these 30 frames. The object is moved by 1 in each, so it must end
        // at z 30: the shake may take back only its own offset, as returning to a remembered place
        // would undo the moves.
        for (var i = 0; i < 30; i++)
        {
            game.Step(1 / 30.0);
            camera.Transform.Position += Vector3.UnitZ;
            furthest = MathF.Max(furthest, MathF.Abs(camera.Transform.Position.X));
        }
        Assert.InRange(furthest, 0.1f, 1);
        Assert.True(Vector3.Distance(new Vector3(0, 0, 30), camera.Transform.Position) < 1e-4f);
    }

    [Fact]
    public void Taps_double_taps_and_drags_are_told_apart()
    {
        List<string> heard = [];
        var gestures = new SceneObject("gestures").Add<Gestures>();
        gestures.Tapped += _ => heard.Add("tap");
        gestures.DoubleTapped += _ => heard.Add("double");

        // 4 pixels of movement still make a tap. The 0.6 seconds afterwards keep it from pairing
        // with the next one.
        Press(new Vector2(100, 100), new Vector2(104, 100));
        game.StepFor(0.6);
        Assert.Equal(["tap"], heard);
        Press(new Vector2(100, 100), new Vector2(100, 100));
        Press(new Vector2(110, 100), new Vector2(110, 100));
        // The second tap of a pair is told as "double" first and then as a tap of its own.
        Assert.Equal(["tap", "tap", "double", "tap"], heard);
        game.StepFor(0.6);
        Press(new Vector2(100, 100), new Vector2(200, 100));
        Assert.Equal(4, heard.Count);
        // The filter refuses x 100, so this press is not heard at all.
        Gestures.Filter = static at => at.X > 500;
        Press(new Vector2(100, 100), new Vector2(100, 100));
        Assert.Equal(4, heard.Count);

        // A frame after each input keeps down, move and up apart. One press takes 0.09 seconds, so
        // two in a row are close enough for a double tap.
        void Press(Vector2 from, Vector2 to)
        {
            game.Input.PointerDown(from);
            game.Step(0.03);
            game.Input.PointerMove(to);
            game.Step(0.03);
            game.Input.PointerUp(to);
            game.Step(0.03);
        }
    }

    [Fact]
    public void Two_fingers_the_wheel_and_a_key_pinch_alike()
    {
        var widened = 0f;
        var touches = 0;
        var gestures = new SceneObject("gestures").Add<Gestures>();
        gestures.Pinched += by => (widened, touches) = (widened + by, Gestures.TouchCount);

        game.Input.PointerDown(new Vector2(100, 100), 1);
        game.Input.PointerDown(new Vector2(200, 100), 2);
        game.Step(0.03);
        game.Input.PointerMove(new Vector2(260, 100), 2);
        game.Step(0.03);
        // The gap between the fingers grows from 100 to 160 pixels, so 60 is told.
        Assert.Equal((60, 2), (widened, touches));
        game.Input.PointerUp(new Vector2(100, 100), 1);
        game.Input.PointerUp(new Vector2(260, 100), 2);
        game.StepFor(0.1);

        (widened, touches) = (0, 0);
        game.Input.TurnWheel(-1);
        game.Step(0.03);
        // The wheel has to look like two fingers to whoever asks for the count during the event.
        Assert.True(widened < 0 && touches == 2);
        game.Input.KeyDown(Key.PageUp);
        game.StepFor(1);
        game.Input.KeyUp(Key.PageUp);
        // Added to the negative amount from the wheel, which is not reset in between.
        Assert.True(widened > 100);
    }
}
