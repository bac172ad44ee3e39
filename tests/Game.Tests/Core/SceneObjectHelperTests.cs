namespace Bannerhall.Game.Tests;

public sealed class SceneObjectHelperTests : GameTest
{
    readonly SceneObject root;

    public SceneObjectHelperTests()
    {
        root = new SceneObject("root");
        var first = new SceneObject("first", root);
        var second = new SceneObject("same", root);
        new SceneObject("same", new SceneObject("inner", first)).Tag = "deep";
        new SceneObject("last", second).Add<PositionFollower>();
    }

    [Fact]
    public void Searches_go_to_the_bottom_before_they_go_on()
    {
        Assert.Equal("deep", root.FindChild("same")!.Tag);
        Assert.Null(root.FindChild("root"));
        List<SceneObject> found = [root];
        root.FindChildren("same", found);
        Assert.Equal(["root", "root/first/inner/same", "root/same"], found.Select(o => $"{o}"));
        Assert.Equal("last", root.FindComponentInChildren<PositionFollower>()!.Name);
    }

    [Theory]
    [InlineData(0, "first same")]
    [InlineData(1, "first inner same last")]
    [InlineData(-1, "first inner same same last")]
    public void Visits_go_as_deep_as_asked(int depth, string names)
    {
        List<string> visited = [];
        root.VisitChildren(o => visited.Add(o.Name), depth);
        Assert.Equal(names, string.Join(" ", visited));
    }

    [Fact]
    public void A_new_parent_gives_its_layer_and_its_place_when_asked()
    {
        var parent = new SceneObject("parent") { Layer = "Boss" };
        parent.Transform.Position = new Vector3(10, 0, 0);
        var moved = root.FindChild("first")!;

        moved.ChangeParent(parent, resetMat: false);
        Assert.Equal(("Boss", "Boss", Vector3.Zero), (moved.Layer, moved.FindChild("same")!.Layer, moved.Transform.Position));
        moved.ChangeParent(parent, resetMat: true);
        Assert.Equal(new Vector3(10, 0, 0), moved.Transform.Position);
    }

    [Fact]
    public void Missing_and_destroyed_objects_are_taken_calmly()
    {
        var gone = new SceneObject("gone");
        var follower = root.FindComponentInChildren<PositionFollower>()!;
        follower.reference = gone.Transform;
        gone.Transform.Position = Vector3.One;
        game.Step(Frame);
        Assert.Equal(Vector3.One, follower.Transform.Position);

        gone.DestroyNow();
        game.Step(Frame);
        Assert.Equal(Vector3.One, follower.Transform.Position);
        Assert.Null(gone.GetOrCreateComponent<PositionFollower>());
        Assert.Null(gone.FindChild("x"));
        Assert.Null(SceneObject_Instantiate.Instantiate(gone));
        gone.ChangeParent(root, true);
        Assert.Null(((Component?)null).GetComponentI<IDisposable>());
    }

    [Fact]
    public void The_ground_is_found_below_roofs()
    {
        static SceneObject Slab(float top)
        {
            var slab = new SceneObject("slab") { Layer = "Ground" };
            slab.Transform.Position = new Vector3(0, top - 0.05f, 0);
            slab.Add<BoxCollider>().Size = new Vector3(10, 0.1f, 10);
            return slab;
        }

        Assert.Equal(5, Util.GetYPos(new Vector3(0, 5, 0)));
        Slab(0);
        Assert.Equal(0.1f, Util.GetYPos(new Vector3(0, 0.5f, 0)), 4);
        Slab(4);
        Assert.Equal(0.1f, Util.GetYPos(new Vector3(0, 0.5f, 0)), 4);
        Assert.Equal(4.1f, Util.GetYPos(new Vector3(0, 3.5f, 0)), 4);
    }

    [Fact]
    public void A_figure_in_another_light_keeps_the_skin_of_each_part()
    {
        var body = root.Add<SkinnedRenderer>();
        body.SharedMaterials = [new Material(Shader.Character, "cloth"), new Material(Shader.Character, "face")];
        JSUtil.ChangeShader(root, Color.White, isHui: false, Shader.Tinted, Shader.Character);
        Assert.Equal([("cloth", Shader.Tinted), ("face", Shader.Tinted)], body.SharedMaterials.Select(static skin => (skin.Name, skin.Shader.Name)));
        Util.ChangeShader(root, Color.White, Shader.Character, Shader.Tinted);
        Assert.Equal([("cloth", Shader.Character), ("face", Shader.Character)], body.SharedMaterials.Select(static skin => (skin.Name, skin.Shader.Name)));
    }

    [Fact]
    public void A_figure_takes_its_light_and_turns_to_stone_while_it_is_hidden()
    {
        var body = root.Add<SkinnedRenderer>();
        body.SharedMaterials = [new Material(Shader.Character, "cloth")];
        root.Active = false;
        Util.ChangeShader(root, Color.White);
        Assert.Equal(Shader.Tinted, body.SharedMaterial!.Shader.Name);
        JSUtil.ChangeShader(root, Color.White, isHui: true, Shader.Tinted, Shader.Character);
        Assert.Equal(1, body.SharedMaterial!.GetFloat("_MyShihuachengdu"));
    }
}
