/*
 * Checks a camera's conversions between world and screen against each other, against its own
 * matrices and against fixed pixels. The base class is given a screen of 1280 by 720, and the
 * expected numbers rest on that size. `At` makes a camera with a given place and turn, each test
 * converts points through it, and `Near` compares the results with a small tolerance. The last
 * test looks at the list of cameras instead of the picture.
 */
namespace Bannerhall.Engine.Tests;

public sealed class CameraTests() : EngineTest(new() { ScreenWidth = 1280, ScreenHeight = 720 })
{
    static Camera At(Vector3 place, Vector3 euler, float depth = 0)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Transform.Position = place;
        camera.Transform.Euler = euler;
        camera.Depth = depth;
        return camera;
    }

    [Fact]
    public void Right_of_the_camera_is_right_on_the_screen_and_up_is_up()
    {
        var camera = At(new Vector3(3, 2, -5), Vector3.Zero);

        // The point lies straight ahead, from z -5 to 5, so it lands at 1280/2 and 720/2 with its
        // distance 10 as third number. Screen Y counts downwards, which is why a higher point gets
        // a smaller Y.
        var middle = camera.WorldToScreen(new Vector3(3, 2, 5));
        Near(new Vector3(640, 360, 10), middle);
        Assert.True(camera.WorldToScreen(new Vector3(4, 2, 5)).X > 640);
        Assert.True(camera.WorldToScreen(new Vector3(3, 3, 5)).Y < 360);
    }

    [Theory]
    [InlineData(false, 0, 0, 1, 1)]
    [InlineData(true, 0, 0, 1, 1)]
    [InlineData(false, 0.25f, 0.5f, 0.5f, 0.5f)]
    [InlineData(true, 0.006f, -0.004f, 1, 1)]
    public void A_point_goes_to_the_screen_and_back(bool isFlat, float x, float y, float width, float height)
    {
        var camera = At(new Vector3(48, 18, 44), new Vector3(35, -176, 0));
        (camera.Orthographic, camera.Viewport) = (isFlat, new Rect(x, y, width, height));
        var point = new Vector3(46, 1, 25);

        var screen = camera.WorldToScreen(point);
        Near(point, camera.ScreenToWorld(screen));

        var ray = camera.ScreenRay(new Vector2(screen.X, screen.Y));
        // The dot product is the distance along the ray only while the direction has length 1. The
        // point found there is the ray's nearest to the target.
        var nearest = ray.At(Vector3.Dot(point - ray.Origin, ray.Direction));
        Near(point, nearest);
    }

    /// <summary>What the card draws must lie where the screen conversion says.</summary>
    [Fact]
    public void The_drawing_matrices_agree_with_the_screen()
    {
        foreach (var isFlat in (bool[])[false, true])
        {
            var camera = At(new Vector3(5, 6, 7), new Vector3(20, 40, 5));
            camera.Orthographic = isFlat;
            // Off the middle on both axes, so that a mirrored or swapped axis would show.
            var point = camera.Transform.Position + camera.Transform.Forward * 8 + camera.Transform.Right * 1.5f + camera.Transform.Up;

            var clip = Vector4.Transform(new Vector4(point, 1), camera.View * camera.Projection);
            var screen = camera.WorldToScreen(point);

            // Division by W gives -1 to 1. X 0 becomes pixel 640, and Y is turned over, so that 1
            // becomes 0 and -1 becomes 720.
            Assert.Equal(screen.X, (clip.X / clip.W + 1) / 2 * 1280, 0.1f);
            Assert.Equal(screen.Y, (1 - clip.Y / clip.W) / 2 * 720, 0.1f);
            Assert.InRange(clip.Z / clip.W, -1, 1);
        }
    }

    [Fact]
    public void Cameras_stand_in_the_order_of_their_depth_while_they_are_on()
    {
        var late = At(default, default, depth: 5);
        var early = At(default, default, depth: -1);
        var off = At(default, default, depth: 2);
        off.Enabled = false;

        // Depth 2 would stand between the two, but a camera that is off is left out. A new depth
        // must reorder the list by itself.
        Assert.Equal([early, late], Camera.All);
        early.Depth = 9;
        Assert.Equal([late, early], Camera.All);
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.02f, $"{actual} instead of {expected}");
}
