/*
 * Tests the rich art of the content builder: fetching its package, reporting progress, reading
 * packed textures and putting richer figures in place of props. xUnit makes a new instance for
 * each case, so each gets a temporary folder of its own, which Dispose deletes. The package tests
 * describe a package in package.txt, put a file under its name beside it and call Get. The prop
 * test builds the same scene twice, in two games, and compares the results.
 */
using Bannerhall.ContentBuilder;

namespace Bannerhall.Engine.Tests;

public sealed class RichArtBuildTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("rich").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_package_that_is_not_the_known_one_is_never_opened()
    {
        // Nothing has this name, so nothing can be fetched in its place either.
        File.WriteAllText(Path.Combine(folder, "package.txt"), $"bannerhall-no-such-package 1.0 5 {new string('0', 64)}\n");
        var package = Path.Combine(folder, "bannerhall-no-such-package_1.0_all.deb");
        // The text is five bytes long, as package.txt says, so a check of the size alone would let
        // it through.
        File.WriteAllText(package, "wrong");

        Assert.Throws<ContentException>(() => new RichPackage(folder, folder, new RichProgress(folder)).Get());
        Assert.False(File.Exists(package));
        // No zip may remain either, as that would mean something had been made from the refused
        // package.
        Assert.Empty(Directory.GetFiles(folder, "*.zip"));
    }

    [Fact]
    public void What_the_disk_has_no_room_for_is_neither_fetched_nor_kept()
    {
        // No disk has long.MaxValue bytes free, so Get has to give up because of the stated size.
        File.WriteAllText(Path.Combine(folder, "package.txt"), $"bannerhall-no-such-package 1.0 {long.MaxValue} {new string('0', 64)}\n");
        var begun = Path.Combine(folder, "bannerhall-no-such-package_1.0_all.deb");
        File.WriteAllText(begun, "begun");

        Assert.Throws<ContentException>(() => new RichPackage(folder, folder, new RichProgress(folder)).Get());
        Assert.False(File.Exists(begun));
    }

    [Fact]
    public void The_player_can_skip_it_at_any_time()
    {
        var progress = new RichProgress(folder);
        progress.Begin("work", 0.2, 0.6);
        Assert.StartsWith("0.200 ", File.ReadAllText(Path.Combine(folder, RichProgress.FileName)));
        // The file is empty: its presence is the signal, and the next Begin answers it by
        // throwing.
        File.WriteAllText(Path.Combine(folder, RichProgress.SkipName), "");
        Assert.Throws<SkippedException>(() => progress.Begin("more work", 0.6, 1));
    }

    // One square of 4 x 4 pixels: red and blue, the choices 0 to 3 in the first row.
    [Theory]
    [InlineData("DXT1", "00F8 1F00 E4000000", "FF0000FF 0000FFFF AA0055FF 5500AAFF")]
    [InlineData("DXT1", "1F00 00F8 E4000000", "0000FFFF FF0000FF 7F007FFF 00000000")]
    [InlineData("DXT5", "FF00 880000000000 00F8 1F00 E4000000", "FF0000FF 0000FF00 AA0055DA 5500AAFF")]
    public void Packed_textures_are_read(string packing, string block, string row)
    {
        // E4 is 11 10 01 00 in bits, read from the lowest pair: choices 0, 1, 2, 3. With the
        // larger colour first, choice 2 is two thirds red and one third blue, AA0055; with the
        // smaller first it is the half, 7F007F, and choice 3 is transparent. In DXT5, 88 holds the
        // alpha choices 0, 1, 2 in three bits each, and choice 2 is 6/7 of 255, or DA.
        var data = Convert.FromHexString(block.Replace(" ", ""));
        var file = new byte[128 + data.Length];
        "DDS "u8.CopyTo(file);
        (file[12], file[16]) = (4, 4);
        System.Text.Encoding.ASCII.GetBytes(packing).CopyTo(file, 84);
        data.CopyTo(file, 128);

        Assert.Equal(Convert.FromHexString(row.Replace(" ", "")), Dds.Read(file).Pixels[..16]);
    }

    [Fact]
    public void Richer_props_leave_the_ways_as_they_are()
    {
        static (List<Vector3> Boxes, List<string> Textures) Build(bool isRich)
        {
            using var game = new RunningGame();
            using var _ = game.Enter();
            if (isRich)
                RicherProps.Source = static (name, _, _) => name != "house" ? null : new FigureData
                {
                    Mesh = new Mesh
                    {
                        Positions = [Vector3.Zero, Vector3.UnitX * 90, Vector3.UnitY], Normals = new Vector3[3], Uvs = new Vector2[3], Colors = new uint[3],
                        Parts = [[0, 1, 2]]
                    },
                    Materials = [new FigureMaterial { Texture = "scenery/house" }],
                };
            new SceneBuilder().Build(UiLine.Read("test", "prop house at=3,0,4\nprop tower at=0,0,9\n"));
            var boxes = new[] { "house", "tower" }.Select(name => game.Objects.Find(name)!.Get<BoxCollider>()!.Size).ToList();
            return (boxes, [.. Renderer.All.Select(static renderer => renderer.SharedMaterial!.MainTexture!.Name)]);
        }

        // The left side runs first, so the plain scene is built before Source is set.
        var (drawn, rich) = (Build(false), Build(true));
        Assert.Equal(drawn.Boxes, rich.Boxes);
        Assert.DoesNotContain("scenery/house", drawn.Textures);
        Assert.Contains("scenery/house", rich.Textures);
    }
}
