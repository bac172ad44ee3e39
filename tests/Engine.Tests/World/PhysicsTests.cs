/*
 * Shoots rays at boxes and at a landscape and compares the hits with distances worked out by hand.
 * `Box` places a collider with its layer, size and turn, and `Physics.Raycast` looks for it
 * without a step of the game in between. So changes to a collider or its object, such as
 * switching, scaling or destroying, must count for the very next ray.
 */
namespace Bannerhall.Engine.Tests;

public sealed class PhysicsTests : EngineTest
{
    static BoxCollider Box(Vector3 at, Vector3 size, string layer = Layers.Default, float yaw = 0)
    {
        var o = new SceneObject("box") { Layer = layer };
        o.Transform.Position = at;
        o.Transform.Euler = new Vector3(0, yaw, 0);
        var box = o.Add<BoxCollider>();
        box.Size = size;
        return box;
    }

    [Fact]
    public void A_ray_finds_the_nearest_box_of_its_layers_and_says_where()
    {
        var near = Box(new Vector3(0, 0, 5), new Vector3(2), "Player");
        var far = Box(new Vector3(0, 0, 9), new Vector3(2));
        // The direction is 3 long on purpose. The near face lies at 5 - 1 = 4, and the distance
        // must be told as 4 units, not as 4/3 lengths of the direction.
        var ray = new Ray(Vector3.Zero, Vector3.UnitZ * 3);

        Assert.True(Physics.Raycast(ray, out var hit));
        Assert.Same(near, hit.Collider);
        Assert.Equal((new Vector3(0, 0, 4), -Vector3.UnitZ, 4f), (hit.Point, hit.Normal, hit.Distance));
        // The mask leaves out the nearer box, which is on "Player", so the ray reaches the one
        // behind it.
        Assert.True(Physics.Raycast(ray, out hit, Layers.Mask(Layers.Default)));
        Assert.Same(far, hit.Collider);
        // 3.9 ends just short of the face at 4.
        Assert.False(Physics.Raycast(ray, out _, Layers.Everything, most: 3.9f));
    }

    [Fact]
    public void Colliders_that_are_off_hidden_or_destroyed_are_not_met()
    {
        var box = Box(new Vector3(0, 0, 5), new Vector3(2));
        Assert.True(IsHit());
        box.Enabled = false;
        Assert.False(IsHit());
        box.Enabled = true;
        box.Object.Active = false;
        Assert.False(IsHit());
        box.Object.Active = true;
        Assert.True(IsHit());
        box.Object.DestroyNow();
        Assert.False(IsHit());

        static bool IsHit() => Physics.Raycast(new Ray(Vector3.Zero, Vector3.UnitZ), out _);
    }

    [Fact]
    public void Boxes_turn_and_scale_with_their_object()
    {
        var box = Box(new Vector3(0, 0, 10), new Vector3(2, 2, 2), yaw: 45);
        Assert.True(Physics.Raycast(new Ray(Vector3.Zero, Vector3.UnitZ), out var hit));
        // Turned by 45 degrees, the box points an edge at the ray. The edge is √2 from the middle,
        // so it is met at about 8.59; at three times the size it is met at about 5.76.
        Assert.Equal(10 - MathF.Sqrt(2), hit.Distance, 0.001f);
        box.Transform.LocalScale = new Vector3(3);
        Assert.True(Physics.Raycast(new Ray(Vector3.Zero, Vector3.UnitZ), out hit));
        Assert.Equal(10 - 3 * MathF.Sqrt(2), hit.Distance, 0.001f);
        // The bounds don't turn with the box: they have to hold its diagonal, 6 * √2, about 8.49.
        Assert.Equal(6 * MathF.Sqrt(2), box.Bounds.Size.X, 0.001f);
    }

    /// <summary>The tree of triangles must find what looking at each triangle finds.</summary>
    [Fact]
    public void Rays_against_a_landscape_agree_with_its_height()
    {
        var terrain = new Terrain { Hills = 9, Level = new Vector2(4, 4) };
        var ground = new SceneObject("ground") { Layer = "Ground" };
        // The object is moved by 100 and 3, while `HeightAt` takes places in the landscape's own
        // space. So 100 is added to x for the ray and 3 to the height expected.
        ground.Transform.Position = new Vector3(100, 3, 0);
        ground.Add<MeshCollider>().Mesh = terrain.ToMesh();
        var chance = new Random(2);
        for (var i = 0; i < 300; i++)
        {
            float x = chance.NextSingle() * 160 - 80, z = chance.NextSingle() * 160 - 80;
            Assert.True(Physics.Raycast(new Ray(new Vector3(100 + x, 200, z), -Vector3.UnitY), out var hit, NavGraph.GroundMask));
            // The mesh is flat between its corners, so its height may differ a little from the
            // terrain's.
            Assert.Equal(3 + terrain.HeightAt(x, z), hit.Point.Y, 0.8f);
            Assert.True(hit.Normal.Y > 0.4f);
        }
    }
}
