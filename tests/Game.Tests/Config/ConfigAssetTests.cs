using System.Security.Cryptography;
using System.Text;

namespace Bannerhall.Game.Tests;

/// <summary>The control bundles of a small content folder, and a folder that plays the content server.</summary>
public sealed class ConfigAssetTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("config").FullName;
    readonly string server;
    RunningGame game;
    RunningGame.Entered entered;

    public ConfigAssetTests()
    {
        server = Path.Combine(folder, "server") + "/";
        Directory.CreateDirectory(server);
        Directory.CreateDirectory(Assets);
        Bundle("abdepends.uab", ("abdepends.txt", "ui.uab   fonts.uab\n"));
        Bundle("resname.uab", ("resname.txt", "Data/allcfgs.bytes\tData/allcfgs.bytes\tconfig.uab\t1\nUI/Bag.prefab\tUI/Bag.ui\tui.uab\t1\n"));
        Bundle("config.uab", ("Data/allcfgs.bytes", "shipped"), ("old_js.prefab", "script"));
        Restart();
    }

    string Assets => Path.Combine(folder, "content", "allAssets");
    string Cached => Path.Combine(folder, "data", "allAssets", "allcfgs.bytes");

    public void Dispose()
    {
        entered.Dispose();
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Control_bundles_answer_where_things_are()
    {
        Load();
        var config = ConfigAssetMgr.Instance;
        Assert.Equal(("ui.uab", "compress/ui.uab", "UI/Bag.ui"),
            (config.LoadPathToABPath("UI/Bag.prefab"), config.LoadPathToABFullPath("UI/Bag.prefab"), config.LoadPathToAssetName("UI/Bag.prefab")));
        Assert.True(ABDepends.GetDepend("ui.uab", out var needs));
        Assert.Equal(["fonts.uab"], needs);
        Assert.Equal((1f, 3), (config.loadProgress, config.totalLoadCount));
    }

    [Fact]
    public void A_data_file_is_handed_out_once()
    {
        Load();
        Assert.Equal("shipped", Text(ReadFileTool.GetBytesAsset("Data/allcfgs")));
        Assert.Throws<FileNotFoundException>(() => ReadFileTool.GetBytesAsset("Data/allcfgs"));
        Assert.Throws<FileNotFoundException>(() => ReadFileTool.Take("Data/unknown"));
    }

    [Fact]
    public void Tables_of_the_server_are_fetched_once_and_kept()
    {
        Publish("first");
        Load(server);
        Assert.Equal("first", Text(ReadFileTool.GetBytesAsset("Data/allcfgs")));
        Assert.Equal("first", File.ReadAllText(Cached));

        File.Delete(server + "allcfgs.zip");      // the next start has to do without
        Restart();
        Load(server);
        Assert.Equal("first", Text(ReadFileTool.GetBytesAsset("Data/allcfgs")));

        Publish("second");
        Restart();
        Load(server);
        Assert.Equal("second", Text(ReadFileTool.GetBytesAsset("Data/allcfgs")));
    }

    [Fact]
    public void Shipped_tables_are_used_when_they_are_the_servers()
    {
        Publish("same");
        File.Delete(server + "allcfgs.zip");
        File.WriteAllText(Path.Combine(Assets, "allcfgs.bytes"), "same");
        Load(server);
        Assert.Equal("same", Text(ReadFileTool.GetBytesAsset("Data/allcfgs")));
        Assert.False(File.Exists(Cached));
    }

    [Fact]
    public void A_download_cut_short_is_fetched_again()
    {
        Publish("whole");
        var whole = File.ReadAllBytes(server + "allcfgs.zip");
        File.WriteAllBytes(server + "allcfgs.zip", whole[..^4]);
        ConfigAssetMgr.Instance.allcfgsUrl = server;
        ConfigAssetMgr.Instance.LoadConfig();
        for (var i = 0; i < 10; i++) Step();
        Assert.False(ConfigAssetMgr.Instance.isLoaded);

        File.WriteAllBytes(server + "allcfgs.zip", whole);
        Until(() => ConfigAssetMgr.Instance.isLoaded);
        Assert.Equal("whole", Text(ReadFileTool.GetBytesAsset("Data/allcfgs")));
    }

    [Theory]
    [InlineData("allcfgs.zip", true)]
    [InlineData("allcfgs.zip", false)]
    [InlineData("allcfgs_version.txt", false)]
    public void Whoever_finds_tables_damaged_or_gone_may_play_with_the_shipped_ones(string file, bool isThere)
    {
        Publish("whole");
        using var host = new ContentHost(server, (name, _) => name != file ? Fault.None : isThere ? Fault.Short : Fault.Missing);
        Assert.Equal("shipped", PlayOn(host));
        Assert.False(File.Exists(Cached));
        Assert.Empty(host.Cacheable);
    }

    [Theory]
    [InlineData(false, "of the last start")]
    [InlineData(true, "shipped")]
    public void Whoever_has_played_with_newer_tables_goes_on_with_them(bool isInstalledAnew, string expected)
    {
        Publish("of the last start");
        Load(server);
        if (isInstalledAnew) File.SetLastWriteTimeUtc(Path.Combine(Assets, "config.uab"), DateTime.UtcNow.AddHours(1));
        using var host = new ContentHost(server, static (_, _) => Fault.Missing);
        Assert.Equal(expected, PlayOn(host));
    }

    [Fact]
    public void A_damaged_control_bundle_is_named()
    {
        File.WriteAllText(Path.Combine(Assets, "resname.uab"), "not a bundle");
        ConfigAssetMgr.Instance.LoadConfig();
        Until(() => ConfigAssetMgr.Instance.error != null);
        Assert.Contains("resname.uab", ConfigAssetMgr.Instance.error);
        Assert.Equal((false, false), (ConfigAssetMgr.Instance.isLoaded, ConfigAssetMgr.Instance.isLoading));
    }

    [Fact]
    public void Damaged_tables_of_the_server_give_way_to_the_shipped_ones()
    {
        Bundle("config.uab", ("Data/allcfgs.bytes", ""));
        Publish("<html>gateway error</html>");
        Load(server);
        Assert.True(SpinWait.SpinUntil(() => JsDBMgr.inited, TimeSpan.FromMinutes(2)));
    }

    /// <summary>Starts with a server whose tables can't be had, and says what the game reads after the player's tap.</summary>
    string PlayOn(ContentHost host)
    {
        File.Copy(Path.Combine(TestContent.Folder, "resources.uab"), Path.Combine(folder, "content", "resources.uab"));      // with the board
        Restart();
        ScreenTemplates.Open();
        ConfigAssetMgr.Instance.allcfgsUrl = host.Address + "/";
        ConfigAssetMgr.Instance.LoadConfig();
        var hand = new UiHand(game);
        Until(() => hand.Reads("可以先用现在的版本进入游戏"));
        hand.Tap("DialogUI/Sprite_BG_leftTop_sp");
        Until(() => ConfigAssetMgr.Instance.isLoaded);
        return Text(ReadFileTool.GetBytesAsset("Data/allcfgs"));
    }

    void Load(string allcfgsUrl = "")
    {
        ConfigAssetMgr.Instance.allcfgsUrl = allcfgsUrl;
        ConfigAssetMgr.Instance.LoadConfig();
        Until(() => ConfigAssetMgr.Instance.isLoaded);
    }

    void Until(Func<bool> condition)
    {
        var patience = DateTime.UtcNow.AddMinutes(2);
        while (!condition() && DateTime.UtcNow < patience) Step();
        Assert.True(condition());
    }

    void Step()
    {
        game.Step(0.1);
        Thread.Sleep(1);
    }

    void Restart()
    {
        if (game != null)
        {
            entered.Dispose();
            game.Dispose();
        }
        game = new RunningGame(new GameOptions { DataFolder = Path.Combine(folder, "data"), ContentFolder = Path.Combine(folder, "content") });
        entered = game.Enter();
    }

    void Publish(string tables)
    {
        var bytes = Encoding.UTF8.GetBytes(tables);
        File.WriteAllText(server + "allcfgs_version.txt", Convert.ToHexStringLower(MD5.HashData(bytes)));
        File.WriteAllBytes(server + "allcfgs.zip", Lzma.Compress(bytes));
    }

    void Bundle(string name, params (string Name, string Text)[] assets)
    {
        var bundle = new BundleWriter();
        foreach (var (asset, text) in assets) bundle.Add(asset, Encoding.UTF8.GetBytes(text));
        File.WriteAllBytes(Path.Combine(Assets, name), bundle.ToBytes());
    }

    static string Text(byte[] bytes) => Encoding.UTF8.GetString(bytes);
}
