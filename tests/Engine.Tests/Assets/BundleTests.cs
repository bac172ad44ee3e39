/*
 * Tests asset bundles from writing to unloading: Make packs small texts with BundleWriter, and the
 * tests open the bytes, or a file holding them, with AssetBundle. Importers, chosen by the ending
 * of the name, turn the bytes into assets on Load, while Read gives the bytes themselves. Tests
 * that need a slow asset or a template register an importer for an ending of their own before they
 * load.
 */
using System.Text;

namespace Bannerhall.Engine.Tests;

public class BundleTests
{
    /// <summary>
    /// The content follows from the name alone and begins with it, so a test can tell which asset
    /// it got. The Chinese text shows whether UTF-8 survives the way through.
    /// </summary>
    static byte[] Make(params string[] names)
    {
        var writer = new BundleWriter();
        foreach (var name in names) writer.Add(name, Encoding.UTF8.GetBytes(string.Concat(Enumerable.Repeat(name + " 你好 ", 50))));
        return writer.ToBytes();
    }

    [Fact]
    public void The_same_assets_give_the_same_bytes_and_come_back_whole()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        // The order of adding must not matter, as the names come back sorted.
        Assert.Equal(Make("b.txt", "a.txt"), Make("a.txt", "b.txt"));

        var bundle = AssetBundle.Open(Make("b.txt", "a.txt"));
        Assert.Equal(["a.txt", "b.txt"], bundle.AssetNames);
        Assert.StartsWith("a.txt 你好", bundle.Load<TextAsset>("a.txt")!.Text);
        Assert.Same(bundle.Load("a.txt"), bundle.Load("a.txt"));
        Assert.Null(bundle.Load("c.txt"));
    }

    [Fact]
    public void A_file_is_read_as_it_is_when_somebody_asks()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var folder = Directory.CreateTempSubdirectory();
        var file = Path.Combine(folder.FullName, "pack.uab");
        File.WriteAllBytes(file, Make("a.txt"));
        var bundle = AssetBundle.Open(file);
        Assert.StartsWith("a.txt", bundle.Load<TextAsset>("a.txt")!.Text);

        // An update brings another pack: places and sizes in it are others.
        File.WriteAllBytes(file + ".new", Make("0 is new.txt", "a.txt", "b.txt"));
        // Five seconds ahead, so that the two packs differ in their write time even when both are
        // written within one tick of the file system's clock.
        File.SetLastWriteTimeUtc(file + ".new", DateTime.UtcNow.AddSeconds(5));
        File.Move(file + ".new", file, overwrite: true);
        // "0 is new.txt" sorts before a.txt and shifts it, so a place remembered from the old pack
        // would give other bytes.
        Assert.Equal(Encoding.UTF8.GetBytes("a.txt"), bundle.Read("a.txt")![..5]);
        Assert.NotNull(bundle.Read("b.txt"));

        folder.Delete(recursive: true);
        Assert.Contains("pack.uab", Assert.Throws<BundleException>(() => bundle.Read("a.txt")).Message);
    }

    [Fact]
    public void All_assets_load_in_the_background()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        // Holds the importer of b.slow back, so that the load stands still at one asset of two, a
        // progress of 0.5, for as long as the test looks.
        using var held = new ManualResetEventSlim();
        Importers.Register(".slow", (_, bytes) =>
        {
            held.Wait();
            return bytes;
        });
        var load = AssetBundle.Open(Make("a.txt", "b.slow")).LoadAllInBackground();
        Assert.True(SpinWait.SpinUntil(() => load.Progress == 0.5f, 120_000));
        Assert.False(load.IsDone);
        held.Set();
        Assert.True(SpinWait.SpinUntil(() => !game.HasErrands, 120_000));
        Assert.False(load.IsDone);      // in the middle of a frame some who wait for it would hear, and others not
        // A step of no length is enough: the end of the load is told at a frame, not by time
        // passing.
        game.Step(0);
        Assert.True(load.IsDone);
        Assert.Null(load.Error);
        Assert.Equal(["a.txt", "b.slow"], load.Assets.Select(a => a.Name));
    }

    [Fact]
    public void Unloading_with_its_assets_makes_templates_missing()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        Importers.Register(".thing", (name, _) => new SceneObject(name).MakeTemplate());
        var bundle = AssetBundle.Open(Make("a.thing", "b.thing"));
        var (a, copy) = (bundle.Load<SceneObject>("a.thing")!, bundle.Load<SceneObject>("b.thing")!.Instantiate());
        bundle.Unload(withLoaded: true);
        // The reference itself is still set; the == of scene objects calls a destroyed one null.
        // The copy belongs to the scene, not to the bundle, and stays.
        Assert.True(a == null);
        Assert.True(copy != null);
        Assert.Null(bundle.Load("a.thing"));
    }

    [Fact]
    public void No_damage_does_more_than_raise_a_readable_error()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var whole = Make("a.txt", "b.txt", "c.txt");
        // A fixed seed repeats the same damage on each run, so a failure can be found again.
        var random = new Random(1);
        for (var i = 0; i < 2000; i++)
        {
            var damaged = whole.ToArray();
            // Even rounds cut the end off, down to nothing at all; odd rounds change up to three
            // bytes, with a mask that is never zero.
            if (i % 2 == 0) damaged = damaged[..random.Next(damaged.Length)];
            else for (var n = 0; n < 3; n++) damaged[random.Next(damaged.Length)] ^= (byte)random.Next(1, 256);
            try
            {
                var bundle = AssetBundle.Open(damaged, "test");
                // Loading reaches damage in the contents that opening may not meet. Another
                // exception than BundleException fails the test, while damage that goes unnoticed
                // does not.
                foreach (var name in bundle.AssetNames) bundle.Load(name);
            }
            catch (BundleException error)
            {
                Assert.NotEmpty(error.Message);
            }
        }
    }
}
