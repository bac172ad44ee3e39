/*
 * Tests the rotations in Maths and the places, parents and paths of scene objects. The Maths tests
 * need no game, while those that make scene objects enter one first. Vectors are compared through
 * Close, which allows for rounding.
 */
namespace Bannerhall.Engine.Tests;

public class TransformTests
{
    /// <summary>
    /// Measures the distance between the two points, not the difference of each part.
    /// </summary>
    static void Close(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"expected {expected}, was {actual}");

    [Theory]
    [InlineData(0, 90, 0, 1, 0, 0)]       // yaw turns +z to +x
    [InlineData(90, 0, 0, 0, -1, 0)]      // positive pitch looks down
    [InlineData(0, 0, 90, 0, 0, 1)]
    [InlineData(0, 180, 0, 0, 0, -1)]
    public void Angles_turn_forward_as_in_a_left_handed_world(float pitch, float yaw, float roll, float x, float y, float z) =>
        Close(new Vector3(x, y, z), Maths.Euler(pitch, yaw, roll).Rotate(Vector3.UnitZ));

    /// <summary>
    /// Angles come back between 0 and 360, so a pitch of 350 must not return as -10.
    /// </summary>
    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(350, 200, 5)]
    [InlineData(0, 90, 0)]
    public void Angles_survive_the_way_through_a_rotation(float pitch, float yaw, float roll) =>
        Close(new Vector3(pitch, yaw, roll), Maths.ToEuler(Maths.Euler(pitch, yaw, roll)));

    [Fact]
    public void Looking_somewhere_points_forward_there()
    {
        // Straight up and straight down are included because a forward along the up axis leaves
        // the sideways direction open.
        foreach (var way in new[] { new Vector3(1, 2, 3), new Vector3(0, 1, 0), new Vector3(0, -1, 0), new Vector3(-1, 0, 0) })
            Close(Vector3.Normalize(way), Maths.LookRotation(way).Rotate(Vector3.UnitZ));
    }

    [Fact]
    public void Changing_the_parent_keeps_the_place_in_the_world()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var parent = new SceneObject("parent").Transform;
        (parent.Position, parent.Euler, parent.LocalScale) = (new Vector3(5, 0, 0), new Vector3(0, 90, 0), new Vector3(2, 2, 2));
        var child = new SceneObject("child").Transform;
        child.Position = new Vector3(1, 2, 3);

        // The local values change so that the world's do not: the offset (-4, 2, 3), turned back
        // by 90 degrees and halved, gives the local place (-1.5, 1, -2), and a scale of 0.5 under
        // 2 is still 1.
        child.SetParent(parent);
        Close(new Vector3(1, 2, 3), child.Position);
        Close(new Vector3(0.5f, 0.5f, 0.5f), child.LocalScale);

        parent.Position += new Vector3(0, 10, 0);
        Close(new Vector3(1, 12, 3), child.Position);
        Close(child.LocalPosition, parent.ToLocal(child.Position));
    }

    [Fact]
    public void A_flat_axis_and_a_passing_infinity_do_no_lasting_harm()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var parent = new SceneObject("parent").Transform;
        parent.LocalScale = new Vector3(2, 2, 0);
        // An axis with scale 0 cannot be divided by, so its 4 comes through as it is; the others
        // are halved.
        Close(new Vector3(1, 1, 4), parent.ToLocal(new Vector3(2, 2, 4)));
        parent.LocalPosition = new Vector3(float.NaN, float.PositiveInfinity, 0);
        Assert.False(float.IsFinite(parent.Position.X));
        // A finite place must be enough to recover, so nothing reckoned from the NaN may linger.
        parent.LocalPosition = Vector3.One;
        Close(Vector3.One, parent.Position);
    }

    [Fact]
    public void Paths_find_hidden_children_and_names_with_slashes()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var root = new SceneObject("root");
        var a = new SceneObject("a", root);
        // The slash is part of the name, so "a/b/c" cannot simply be split at its slashes.
        var deep = new SceneObject("b/c", a) { Active = false };
        var twin = new SceneObject("twin", deep);
        // A second twin nearer to the root: a search level by level would find this one first. The
        // root itself does not count as its own descendant.
        new SceneObject("twin", root).Active = true;
        Assert.Same(deep, root.Find("a/b/c"));
        Assert.Same(twin, root.Find("a/b/c/twin"));
        Assert.Same(twin, root.FindDeep("twin"));      // depth first
        Assert.Null(root.FindDeep("root"));
        Assert.Null(root.Find("a/nothing"));
    }
}
