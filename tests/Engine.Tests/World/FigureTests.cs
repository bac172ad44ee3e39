/*
 * Builds every kind of figure the makers know, people by weapon, beasts and things, and checks
 * their movements, their files and their use as templates. `Make` turns a name from `Figures` into
 * figure data, which `FigureTemplates` makes into objects and `FigureFile` writes to bytes and
 * reads back. The theories run once for each name. The last test takes the whole way: figure to
 * file, file to bundle, bundle to template, template to a unit that a ray can hit.
 */
namespace Bannerhall.Engine.Tests;

public sealed class FigureTests : EngineTest
{
    public static TheoryData<string> Figures => [.. Enum.GetNames<WeaponKind>(), .. Enum.GetNames<BeastKind>(), .. Enum.GetNames<ThingKind>()];

    /// <summary>
    /// The name is tried as a thing, then as a beast, and what is left must be a weapon, or Parse
    /// throws. A name found in two of the enums would be taken for the earlier one.
    /// </summary>
    static FigureData Make(string name) =>
        Enum.TryParse<ThingKind>(name, out var thing) ? FigureMaker.Thing(name, thing) : Enum.TryParse<BeastKind>(name, out var beast)
        ? FigureMaker.Beast(name, new BeastLook { Kind = beast })
        : FigureMaker.Human(name, new HumanLook { Weapon = Enum.Parse<WeaponKind>(name), HasCape = true, Hat = Hat.General });

    [Theory]
    [MemberData(nameof(Figures))]
    public void Every_figure_has_all_movements_and_keeps_its_feet_on_the_ground(string name)
    {
        var figure = Make(name);
        // Only missing names count here; a figure may have clips beyond the list.
        Assert.Empty(FigureMaker.ClipNames.Except(figure.Clips.Select(static c => c.Name)));
        Assert.All(figure.Clips, static clip => Assert.InRange(clip.Length, 0.3f, 4));

        var unit = FigureTemplates.Make(figure).Instantiate();
        var player = unit.GetBelow<ClipPlayer>()!;
        var body = unit.GetBelow<SkinnedRenderer>()!;
        var baked = new Mesh();
        // "death" must stay last, because the check after the loops needs the figure lying in its
        // final pose. The steps of 0.25 are exact in a float, so a share of 1 is really reached.
        foreach (var clip in (string[])["idle", "run", "attack", "death"])
            for (var share = 0f; share <= 1; share += 0.25f)
            {
                player.Play(clip);
                player.Current!.NormalizedTime = share;
                // No frame is stepped here, so the pose has to be brought up to the new time by
                // hand before the mesh is baked and the bones are asked for their places.
                player.Sample();
                body.Bake(baked);
                // A weapon may bite into the ground, a foot may not.
                var feet = player.Bones.Select((bone, i) => (bone.Name, player.BonePlace(i).Position.Y))
                    .Where(static b => b.Name.EndsWith("Foot", StringComparison.Ordinal));
                Assert.All(feet, foot => Assert.True(foot.Y > -0.03f, $"{clip} at {share}: {foot.Name} is at {foot.Y}"));
                Assert.InRange(baked.Bounds.Size.Length(), 0.8f, 12);
            }
        // Now at the end of "death": it lies. A chest and a furnace stay where they are, open.
        Assert.True(name is "Chest" or "Furnace" || unit.FindDeep(FigurePoints.Chest)!.Transform.Position.Y < figure.BodySize.Y * 0.45f);
    }

    [Theory]
    [MemberData(nameof(Figures))]
    public void A_figure_comes_back_from_its_file_as_it_was(string name)
    {
        var figure = Make(name);
        var bytes = FigureFile.Write(figure);
        var read = FigureFile.Read(bytes);

        Assert.InRange(bytes.Length, 5_000, 900_000);
        // Position and rotation are overwritten with the old values, so that the strict comparison
        // judges only the rest of each bone, and their number.
        Assert.Equal(figure.Bones, read.Bones.Select((b, i) => b with { Position = figure.Bones[i].Position, Rotation = figure.Bones[i].Rotation }));
        Assert.Equal(figure.Points.Select(static p => p.Name), read.Points.Select(static p => p.Name));
        Assert.Equal(figure.Mesh.Parts[0], read.Mesh.Parts[0]);
        Assert.Equal(figure.Mesh.Colors, read.Mesh.Colors);
        // Positions may lose a little in the file, but less than 0.001.
        for (var i = 0; i < figure.Mesh.Positions.Length; i++) Assert.True(Vector3.Distance(figure.Mesh.Positions[i], read.Mesh.Positions[i]) < 0.001f);
        foreach (var (a, b) in figure.Clips.Zip(read.Clips))
        {
            Assert.Equal((a.Name, a.Length, a.Frames, a.Wrap), (b.Name, b.Length, b.Frames, b.Wrap));
            // A quaternion and its negative are the same rotation, so the sign of the dot product
            // is dropped. 1 would be a perfect match.
            for (var bone = 0; bone < a.Tracks.Length; bone++)
                for (var i = 0; i < a.Tracks[bone].Rotations.Length; i++)
                    Assert.True(MathF.Abs(Quaternion.Dot(a.Tracks[bone].Rotations[i], b.Tracks[bone].Rotations[i])) > 0.9999f);
        }
    }

    [Fact]
    public void A_damaged_figure_file_is_refused()
    {
        var whole = FigureFile.Write(FigureMaker.Human("soldier", new HumanLook()));
        // A fixed seed damages the same bytes in each run, so a failure can be repeated.
        var chance = new Random(1);
        Assert.Throws<InvalidDataException>(() => FigureFile.Read(whole[..(whole.Length / 2)]));
        Assert.Throws<InvalidDataException>(() => FigureFile.Read([1, 2, 3]));
        for (var i = 0; i < 300; i++)
        {
            var damaged = whole.ToArray();
            // XOR with 1 to 255 always changes the byte; 0 would leave it as it was.
            damaged[chance.Next(2000)] ^= (byte)chance.Next(1, 256);
            // A changed byte may still give a readable figure, so success is allowed. Any
            // exception other than InvalidDataException fails the test.
            try
            {
                FigureFile.Read(damaged);
            }
            catch (InvalidDataException) { }
        }
    }

    [Fact]
    public void A_packed_figure_is_loaded_as_a_template_that_the_game_can_add_to()
    {
        // Must be added before the bundle is loaded: the tag set on the template's root is
        // expected on the unit made from it.
        FigureTemplates.Made += static root => root.Tag = "Hero";
        var writer = new BundleWriter();
        writer.Add("CombatUnit/soldier.unit", FigureFile.Write(FigureMaker.Human("soldier", new HumanLook())));
        var template = AssetBundle.Open(writer.ToBytes()).Load<SceneObject>("CombatUnit/soldier.unit")!;
        // Loading gives a template only; the game must not find it among its objects.
        Assert.Null(game.Objects.Find("soldier"));

        var unit = template.Instantiate();
        Assert.Equal("Hero", unit.Tag);
        Assert.NotNull(unit.Find("headpoint"));
        Assert.NotNull(unit.Find("Bipbehit"));
        // The index ties this to the order of the children, so a new child put in front would
        // break it.
        Assert.NotNull(unit.Transform.Child(2).Find("Bip001 R Hand"));
        // Starts 9 units away at height 1 and looks back along z. The hit must name the unit
        // itself, on the layer "Player".
        Assert.True(Physics.Raycast(new Ray(new Vector3(0, 1, 9), -Vector3.UnitZ), out var hit, Layers.Mask("Player")));
        Assert.Same(unit, hit.Object);
    }
}
