using System.Text;

namespace Bannerhall.Game.Tests;

/// <summary>A client that is two versions behind, against a content server that published three.</summary>
public sealed class UpdateTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("update-").FullName;
    readonly Dictionary<string, string>[] versions =
    [
        new() { ["config.uab"] = "tables 1", ["ui/heroes.uab"] = "heroes 1", ["ui/old.uab"] = "old", ["art.uab"] = "art" },
        new() { ["config.uab"] = "tables 2", ["ui/heroes.uab"] = "heroes 2", ["ui/old.uab"] = "old", ["art.uab"] = "art" },
        new() { ["config.uab"] = "tables 3", ["ui/heroes.uab"] = "heroes 2", ["ui/new.uab"] = new string('n', 70_000), ["art.uab"] = "art" },
    ];

    public UpdateTests()
    {
        for (var i = 0; i < versions.Length; i++) Publish(i);
        File.Copy(Path.Combine(TestContent.Folder, "resources.uab"), Path.Combine(Shipped, "resources.uab"));
    }

    public void Dispose() => TestFolder.Delete(root);

    string Shipped => Path.Combine(root, "v1");
    string Assets(int version) => Path.Combine(root, $"v{version + 1}", "allAssets");
    string Written => Path.Combine(root, "client", "allAssets");

    void Publish(int version)
    {
        var list = new Filelist<FileInfoRes>();
        foreach (var (name, text) in versions[version])
        {
            var bytes = Encoding.UTF8.GetBytes(text);
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(Assets(version), name))!);
            File.WriteAllBytes(Path.Combine(Assets(version), name), bytes);
            list.AddResData(new FileInfoRes { mDataPath = name, mDataMD5 = VSTools.GetMD5(bytes), mSize = (uint)bytes.Length, isCompress = true });
        }
        File.WriteAllText(Path.Combine(Assets(version), "vsconfig.uab"), list.ToString());
        File.WriteAllText(Path.Combine(Assets(version), "vsnum.uab"), $"1.0.{version}");
    }

    /// <summary>The version that the last start told the player, when it went on with what was there before the update.</summary>
    string? played;

    /// <summary>One start of the client: checks, downloads, and taps "go on" whenever it is asked.</summary>
    /// <param name="expected">A question that ends the start.</param>
    /// <param name="quitAfter">Ends the process, as it were, after so many seconds.</param>
    bool Start(ContentHost host, double quitAfter = 60, Action? prepare = null, string? expected = null)
    {
        using var game = new RunningGame(new GameOptions { ContentFolder = Shipped, DataFolder = Path.Combine(root, "client") });
        using var entered = game.Enter();
        BuildSettings.Set("contentHost", host.Address);
        ScreenTemplates.Open();
        StartUpBoard.Instance = LoadingBoardMgr.Instance;
        UpdateCheck.Instance = ABCheckUpdate.Instance;
        prepare?.Invoke();

        var step = new FlowCheckUpdate { name = "update" };
        var line = new FlowContainerLine { name = "start" };
        line.AddFlow(step);
        AllUpdate.AddUpdate(line);
        line.Activate();
        var hand = new UiHand(game);
        var isAsked = false;
        game.Reach(() =>
        {
            if (expected != null && hand.Reads(expected)) return isAsked = true;
            if (game.Clock.Frame % 5 == 0 && hand.Find("DialogUI/Sprite_BG_leftTop_sp") != null) hand.Tap("DialogUI/Sprite_BG_leftTop_sp");
            return step.isComplete;
        }, quitAfter);
        Assert.Equal(expected != null, isAsked);
        played = step.isComplete && ABCheckUpdate.Instance.PlaysInstalled ? StoredSettings.GetString("CurrentVersion") : null;
        if (!step.isComplete || played != null) return false;
        foreach (var (name, text) in versions[2]) Assert.Equal(text, File.ReadAllText(PathUtil.CheckPath(name).Replace("file://", "")));
        return true;
    }

    [Fact]
    public void A_client_two_versions_behind_fetches_just_the_difference()
    {
        using var host = new ContentHost(Assets(2));
        Assert.True(Start(host));
        Assert.Equal(["config.uab", "ui/heroes.uab", "ui/new.uab"], host.Asked.Where(static name => versionless(name)).Order());
        Assert.Equal("1.0.2", File.ReadAllText(Path.Combine(Written, "vsnum.uab")));

        host.Asked.Clear();
        Assert.True(Start(host));      // nothing is left to do
        Assert.DoesNotContain(host.Asked, static name => versionless(name));

        File.WriteAllText(Path.Combine(Written, "ui/heroes.uab"), "broken by a bad disk");
        Assert.True(Start(host));
        Assert.Single(host.Asked, "ui/heroes.uab");

        static bool versionless(string name) => name is not ("vsnum.uab" or "vsconfig.uab") && !name.EndsWith(".json");
    }

    [Fact]
    public void Trouble_on_the_own_disk_is_mended_or_named()
    {
        using var host = new ContentHost(Assets(2));
        foreach (var name in new[] { "eff_crc.uab", "ui/new.uab" })
        {
            var blocked = Path.Combine(Written, name + ".new");
            Directory.CreateDirectory(blocked);
            Assert.False(Start(host, quitAfter: 20, expected: "无法写入"));
            Directory.Delete(blocked);
        }
        Assert.True(Start(host));

        foreach (var damage in new[] { "", "1.", "\0\0\0" })
        {
            File.WriteAllText(Path.Combine(Written, "vsnum.uab"), damage);
            Assert.True(Start(host));
        }

        // Up to date, nothing has to be written.
        foreach (var name in new[] { "vsnum.uab", "vsconfig.uab", "eff_crc.uab" }) Directory.CreateDirectory(Path.Combine(Written, name + ".new"));
        Assert.True(Start(host));
    }

    [Theory]
    [InlineData("ui/new.uab", Fault.Missing)]
    [InlineData("ui/new.uab", Fault.Damaged)]
    [InlineData("vsnum.uab", Fault.Html)]
    [InlineData("vsconfig.uab", Fault.Html)]
    public void A_faulty_update_is_not_called_a_bad_network_and_locks_nobody_out(string file, Fault fault)
    {
        using var host = new ContentHost(Assets(2), (name, _) => name == file ? fault : Fault.None);
        Assert.False(Start(host, quitAfter: 20, expected: "更新包有误"));
        Assert.False(Start(host));
        Assert.Equal("1.0.0", played);
    }

    [Fact]
    public void A_large_file_goes_on_where_a_killed_game_left_it()
    {
        const int half = 700_000;
        versions[2]["ui/new.uab"] = string.Concat(Enumerable.Range(0, half / 5).Select(static i => $"{i,10}"));
        Publish(2);
        var part = Path.Combine(Written, "ui/new.uab.part");
        Directory.CreateDirectory(Path.GetDirectoryName(part)!);
        File.WriteAllText(part, versions[2]["ui/new.uab"][..half]);
        using var host = new ContentHost(Assets(2));
        Assert.True(Start(host));
        Assert.Equal(half, host.LastRest);
        Assert.False(File.Exists(part));

        File.Delete(Path.Combine(Written, "ui/new.uab"));
        File.WriteAllText(part, "of another version");
        Assert.True(Start(host));
    }

    [Fact]
    public void A_file_that_left_the_list_is_deleted()
    {
        using var host = new ContentHost(Assets(1));
        using (var game = new RunningGame(new GameOptions { ContentFolder = Shipped, DataFolder = Path.Combine(root, "client") }))
        using (game.Enter()) SafeFiles.Write("ui/old.uab", "older than what was shipped");
        host.Folder = Assets(2);
        Assert.True(Start(host));
        Assert.False(File.Exists(Path.Combine(Written, "ui/old.uab")));
    }

    [Theory]
    [InlineData(Fault.Missing)]
    [InlineData(Fault.Html)]
    [InlineData(Fault.Short)]
    [InlineData(Fault.Damaged)]
    [InlineData(Fault.Cut)]
    [InlineData(Fault.Slow)]
    public void Whatever_the_first_answers_are_the_client_ends_up_right(Fault fault)
    {
        using var host = new ContentHost(Assets(2), (name, number) => number < (name.EndsWith("new.uab") ? 3 : 1) ? fault : Fault.None);
        Assert.True(Start(host));
    }

    [Fact]
    public void A_client_killed_at_any_moment_goes_on_at_its_next_start()
    {
        using var host = new ContentHost(Assets(2), static (_, _) => Fault.Slow);
        for (var i = 1; i <= 6; i++) Start(host, quitAfter: i * 0.12);
        Assert.True(Start(host));
    }

    [Fact]
    public void A_bundle_wanted_before_it_came_is_fetched_first_and_waited_for()
    {
        const string wanted = "wanted.uab";
        foreach (var name in new[] { "a.uab", "b.uab", "c.uab", "d.uab", "e.uab", "f.uab", "g.uab", "h.uab", wanted })
            File.Copy(Path.Combine(TestContent.Folder, "allAssets", "misc.uab"), Path.Combine(Assets(2), name));
        using var host = new ContentHost(Assets(2), static (_, _) => Fault.Slow);      // so that the first requests are those that are under way together
        using var game = new RunningGame(new GameOptions { ContentFolder = TestContent.Folder, DataFolder = Path.Combine(root, "client") });
        using var entered = game.Enter();
        BuildSettings.Set("contentHost", host.Address);
        ConfigAssetMgr.Instance.LoadConfig();
        Assert.True(game.Reach(static () => ConfigAssetMgr.Instance.isLoaded));
        VersionMgr.IsBackDownload = true;
        var update = new SceneObject("BackUpdateMgr").Add<BackUpdateMgr>();
        var list = new Filelist<FileInfoRes>();
        foreach (var file in Directory.GetFiles(Assets(2), "?.uab").Append(Path.Combine(Assets(2), wanted)))
        {
            var bytes = File.ReadAllBytes(file);
            var name = Path.GetFileName(file);
            list.AddResData(new FileInfoRes
            {
                mDataPath = name, mPath = PathUtil.ServerPath(name), mDataMD5 = VSTools.GetMD5(bytes), mSize = (uint)bytes.Length, isCompress = true
            });
        }
        update.Download([.. list.resdata], list);
        for (var i = 0; i < 20; i++) game.Step(0.02);
        Assert.Empty(host.Asked);      // the player has not entered yet

        AssetMgr.LoadAssetAsync("nothing", static _ => AssetMgr.LoadAssetBundle(wanted));      // as screens do: in the middle of the manager's step
        game.Reach(() => AssetMgr.GetLoadedAssetBundle(wanted, out var error) != null || error != null);
        Assert.NotNull(AssetMgr.GetLoadedAssetBundle(wanted, out _));
        Assert.Contains(wanted, host.Asked.Take(4));      // four are fetched at once
    }

    [Fact]
    public void A_client_moved_to_another_version_while_it_runs_asks_to_be_started_again()
    {
        using var host = new ContentHost(Assets(2));
        using var game = new RunningGame(new GameOptions { ContentFolder = Shipped, DataFolder = Path.Combine(root, "client") });
        using var entered = game.Enter();
        BuildSettings.Set("contentHost", host.Address);
        ScreenTemplates.Open();
        StartUpBoard.Instance = LoadingBoardMgr.Instance;
        UpdateCheck.Instance = ABCheckUpdate.Instance;
        LoadingBoardMgr.Instance.Clear();      // as it is when the player has been in the game

        ABCheckUpdate.Instance.UpdateVersion(new VersionInfo { name = "normal" });
        var hand = new UiHand(game);
        Assert.True(game.Reach(() => hand.Reads("重新启动")));
        Assert.Equal("1.0.2", File.ReadAllText(Path.Combine(Written, "vsnum.uab")));
        hand.Tap("DialogUI/Sprite_BG_leftTop_sp");
        game.Step(0.02);
        game.Step(0.02);
        Assert.True(game.QuitAsked);
    }

    [Fact]
    public void A_large_file_that_was_cut_short_still_comes_whole()
    {
        using var host = new ContentHost(Assets(2), static (_, number) => number == 1 ? Fault.Cut : Fault.None);      // 0 asks for the length
        using var game = new RunningGame(new GameOptions { ContentFolder = Shipped, DataFolder = Path.Combine(root, "client") });
        using var entered = game.Enter();
        BuildSettings.Set("contentHost", host.Address);
        var file = VersionMgr.Instance.pkgSavePath + "package";
        var isWhole = false;
        var download = new HttpDownLoad();
        download.DownLoad(PathUtil.ServerPath("ui/new.uab"), file, () => isWhole = true);
        Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref isWhole), TimeSpan.FromMinutes(2)));
        Assert.Equal((1f, true, versions[2]["ui/new.uab"]), (download.progress, download.isDone, File.ReadAllText(file)));
    }

    [Theory]
    [InlineData("../outside.uab")]
    [InlineData("/etc/outside.uab")]
    [InlineData("ui/../../outside.uab")]
    public void A_name_from_the_server_never_leaves_the_assets_folder(string name)
    {
        File.AppendAllText(Path.Combine(Assets(2), "vsconfig.uab"), $"{name} {VSTools.GetMD5("x")} 1 1 0\n");
        using var host = new ContentHost(Assets(2));
        Assert.False(Start(host, quitAfter: 1.5));
        Assert.DoesNotContain(host.Asked, static asked => asked.Contains("outside"));
        Assert.Empty(Directory.EnumerateFiles(root, "outside*", SearchOption.AllDirectories));
    }
}
