using System.Text;

namespace Bannerhall.Game.Tests;

/// <summary>How bundles are opened, counted and closed, on a few small ones.</summary>
public sealed class AssetMgrTests : GameTest
{
    public AssetMgrTests() : base(Options())
    {
        BattleTables.Add<asset_sharedCfg>(1, new { type = 3, asset = "kept.uab" });
        Bundle("a.uab", ("a1", "first of a"), ("a2", "second of a"));
        Bundle("b.uab", ("b1", "first of b"));
        Bundle("base.uab", ("base", "what a and b need"));
        Bundle("kept.uab", ("kept", "kept"));
        Bundle("abdepends.uab", ("abdepends.txt", "a.uab   base.uab\nb.uab   base.uab\n"));
        Bundle("resname.uab",
            ("resname.txt",
            string.Concat(new[] { "a1\ta1\ta", "a2\ta2\ta", "b1\tb1\tb", "base\tbase\tbase", "kept\tkept\tkept",
            "lost\tlost\tlost" }.Select(static line => line + ".uab\t1\n"))
            + string.Concat(Enumerable.Range(0, 9).Select(static i => $"n{i}\tn{i}\tn{i}.uab\t1\n"))));
        Bundle("config.uab", ("none.bytes", ""));
        ConfigAssetMgr.Instance.LoadConfig();
        Until(() => ConfigAssetMgr.Instance.isLoaded);
        AssetMgr.Initialize();
        AssetMgr.maxTime = 10;
    }

    static GameOptions Options()
    {
        var folder = Path.Combine(Path.GetTempPath(), "bannerhall-test-" + Guid.NewGuid().ToString("N"));
        return new GameOptions { DataFolder = folder, ContentFolder = folder + "/content" };
    }

    void Bundle(string name, params (string Name, string Text)[] assets)
    {
        var bundle = new BundleWriter();
        foreach (var (asset, text) in assets) bundle.Add(asset, Encoding.UTF8.GetBytes(text));
        Directory.CreateDirectory(PathUtil.streamingDataPath);
        File.WriteAllBytes(PathUtil.streamingDataPath + name, bundle.ToBytes());
    }

    static bool IsOpen(string name) => AssetMgr.GetLoadedAssetBundle(name, out _) != null;
    static string? Text(object? asset) => (asset as TextAsset)?.Text;

    [Fact]
    public void A_bundle_closes_when_the_last_one_lets_go_and_so_does_what_it_needed()
    {
        List<string?> heard = [];
        AssetMgr.LoadAssetBundle("a.uab");      // somebody holds it beside the loads
        foreach (var name in new[] { "a1", "a2", "b1", "kept" }) AssetMgr.LoadAssetAsync(name, loaded => heard.Add(Text(loaded.GetAsset())));
        Assert.Empty(heard);
        Until(() => heard.Count == 4);
        Assert.Equal(["first of a", "first of b", "kept", "second of a"], heard.Order());
        Assert.Equal((true, false, false, true), (IsOpen("a.uab"), IsOpen("b.uab"), IsOpen("base.uab"), IsOpen("kept.uab")));

        AssetMgr.UnloadAssetBundle("a.uab");
        Assert.False(IsOpen("a.uab"));
        Assert.False(AssetMgr.LoadAssetAsync("a2", loaded => heard.Add(Text(loaded.GetAsset()))).isAsync);      // from the cache, at once
        Assert.Equal("second of a", heard[4]);
    }

    [Fact]
    public void Only_four_files_are_read_at_once_and_all_arrive()
    {
        var names = Enumerable.Range(0, 9).Select(static i => $"n{i}.uab").ToArray();
        foreach (var name in names) Bundle(name, (name[..2], name));
        foreach (var name in names) AssetMgr.LoadAssetBundle(name);
        for (var opened = 0; opened < names.Length;)
        {
            game.Step(Frame);
            SpinWait.SpinUntil(() => !game.HasErrands);      // every file that is being read
            var before = opened;
            opened = names.Count(IsOpen);
            Assert.InRange(opened - before, 0, 4);
        }
    }

    [Fact]
    public void Who_waits_for_what_cannot_come_hears_of_it_and_a_new_scene_tries_again()
    {
        List<AssetOperation> heard = [];
        foreach (var name in new[] { "lost", "nowhere" }) AssetMgr.LoadAssetAsync(name, heard.Add);
        Until(() => heard.Count == 2);
        Assert.All(heard, static operation => Assert.Null(operation.GetAsset()));
        var scene = AssetMgr.LoadLevelAsync("base", "no such scene", isAdditive: false);
        Until(scene.IsDone);

        Bundle("lost.uab", ("lost", "found"));
        AssetMgr.Clear();
        AssetMgr.LoadAssetAsync("lost", heard.Add);
        Until(() => heard.Count == 3);
        Assert.Equal("found", Text(heard[2].GetAsset()));
    }

    [Fact]
    public void A_change_of_scene_keeps_what_is_shared_and_drops_loads_on_their_way()
    {
        var heard = 0;
        AssetMgr.LoadAssetAsync("kept");
        Until(() => AssetMgr.GetLoadedAsset<TextAsset>("kept") != null);
        AssetMgr.LoadAssetAsync("a1", _ => heard++);
        game.Step(Frame);
        AssetMgr.SetNextNeedAssets(null, is3D: false);
        AssetMgr.Clear();
        Assert.NotNull(AssetMgr.GetLoadedAsset<TextAsset>("kept"));

        var preloading = AssetMgr.PreloadingAsync(["a1", "b1", "lost", "kept"]);
        Until(() => preloading.progress == 1 && preloading.IsDone());
        game.Step(Frame);
        Assert.Equal((0, "first of a"), (heard, Text(AssetMgr.GetLoadedAsset<object>("a1"))));
    }

    [Theory]
    [InlineData("")]
    [InlineData("http://")]
    [InlineData("http://127.0.0.1:9/nobody")]
    public void A_fetch_always_ends(string url)
    {
        using var fetch = new Fetch(url);
        Until(() => fetch.IsDone);
        Assert.NotNull(fetch.Error);
    }
}
