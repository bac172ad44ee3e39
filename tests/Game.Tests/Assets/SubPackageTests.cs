namespace Bannerhall.Game.Tests;

/// <summary>Optional files of the version, fetched while the player plays.</summary>
public sealed class SubPackageTests : ScreenTest
{
    static readonly string[] names = ["ui/one.uab", "ui/two.uab", "ui/three.uab"];

    readonly string folder = Directory.CreateTempSubdirectory("optional-").FullName;
    readonly List<string> heard;
    ContentHost? host;

    public SubPackageTests() => heard = Hear(SubAssetMgr.START_LOAD.Name, SubAssetMgr.STOP_LOAD.Name, SubAssetMgr.DOWN_COMPLETE.Name);

    static SubAssetMgr Queue => ZAD.SubAssetMgr;
    bool AreThere => names.All(static name => File.Exists(PathUtil.persistentDataPath + name) && File.ReadAllText(PathUtil.persistentDataPath + name) == name);

    public override void Dispose()
    {
        host?.Dispose();
        base.Dispose();
        TestFolder.Delete(folder);
    }

    /// <summary>Comes to the login scene with three optional files that this machine lacks.</summary>
    void Begin(Func<string, int, Fault>? fault = null, NetworkReach network = NetworkReach.Local)
    {
        host = new ContentHost(folder, fault);
        BuildSettings.Set("contentHost", host.Address);
        var list = new Filelist<FileInfoRes>();
        Directory.CreateDirectory(Path.Combine(folder, "ui"));
        foreach (var name in names)
        {
            File.WriteAllText(Path.Combine(folder, name), name);
            list.AddResData(new FileInfoRes { mDataPath = name, mDataMD5 = VSTools.GetMD5(name), mSize = 3 << 20, isCompress = true, loadType = 2 });
        }
        AssetUtil.SetAssetCfg(list);
        AssetUtil.SetNetwork(network);
        Until(() => AssetUtil.IsWifiNetwork == (network == NetworkReach.Local));
        Queue.Init();
    }

    void Answer(string text, bool isAgreeing = true)
    {
        var view = ZORUR.FaceCenter.dialogFaceMdt?.view;
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace) && (view = ZORUR.FaceCenter.dialogFaceMdt!.view).content_txt.Text.Contains(text));
        Listener.Of((isAgreeing ? view!.OKBtn_sp : view!.CancelBtn_sp).Object).OnClick();
    }

    [Fact]
    public void They_come_two_at_a_time_and_what_fails_comes_later()
    {
        Begin(static (name, number) => name.EndsWith("one.uab") && number < 2 ? Fault.Damaged : Fault.Slow);
        Assert.Equal((true, "9.00", "0%"), (Queue.isNeedDown, Queue.TotalSize, Queue.ProgressString));
        Until(() => heard.Contains(SubAssetMgr.DOWN_COMPLETE.Name));
        Assert.InRange(host!.MostAtOnce, 1, 2);
        Assert.True(AreThere);
        Assert.Equal((false, "0.00", "100%"), (Queue.isNeedDown, Queue.TotalSize, Queue.ProgressString));
        Assert.Equal([SubAssetMgr.START_LOAD.Name, SubAssetMgr.DOWN_COMPLETE.Name], heard);
        Assert.Equal(3, host.Asked.Count(static name => name.EndsWith("one.uab")));
    }

    [Fact]
    public void What_has_come_counts_while_it_is_unpacked()
    {
        using var isFree = new ManualResetEventSlim();
        UnzipAssetMgr.Instance.AddUnzip([], "", (_, _) => isFree.Wait(), isCompress: true);
        Begin();
        Until(() => Queue.ProgressString == "67%");      // two at a time
        var files = names.Select(static name => new FileInfoRes
        {
            mDataPath = name, mPath = PathUtil.ServerPath(name), mDataMD5 = VSTools.GetMD5(name), mSize = 100, isCompress = true
        });
        AssetDownMgr.Instance.AddUpdateData([.. files], null, null);
        Until(static () => AssetDownMgr.Instance.Progress == 1);
        Assert.False(AssetDownMgr.Instance.IsDownSuccess);
        isFree.Set();
        Until(() => AssetDownMgr.Instance.IsDownSuccess && heard.Contains(SubAssetMgr.DOWN_COMPLETE.Name));
    }

    [Fact]
    public void A_third_failure_stops_them_for_a_moment_only()
    {
        Begin(static (name, number) => name.EndsWith("two.uab") && number < 4 ? Fault.Missing : Fault.None);
        Until(() => heard.Contains(SubAssetMgr.DOWN_COMPLETE.Name));
        Assert.True(AreThere);
        Assert.Equal(2, heard.Count(static name => name == SubAssetMgr.STOP_LOAD.Name));
    }

    [Fact]
    public void Data_that_costs_money_is_asked_for()
    {
        Begin(static (_, _) => Fault.Slow, NetworkReach.Carrier);
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        Assert.Empty(host!.Asked);
        AssetMgr.LoadAssetBundle(names[0]);
        Until(HasFailed);
        Answer("9.00M");
        Until(() => heard.Contains(SubAssetMgr.DOWN_COMPLETE.Name));
        Assert.True(AreThere);
        Assert.False(HasFailed());      // whoever asks again gets it

        static bool HasFailed()
        {
            AssetMgr.GetLoadedAssetBundle(names[0], out var error);
            return error != null;
        }
    }

    [Fact]
    public void What_was_opened_without_a_bundle_that_it_needs_gets_it_once_that_has_come()
    {
        const string open = "misc.uab", other = "ui/share.uab", late = "late.uab";
        var needs = new ABDepends();
        needs.AddDepend(open, late);
        needs.AddDepend(other, late);
        needs.Init();
        AssetMgr.LoadAssetBundle(open);
        AssetMgr.LoadAssetBundle(other);
        string? fault = null;
        Until(() => IsOpen() && fault != null);
        Directory.CreateDirectory(PathUtil.persistentDataPath);
        File.Copy(Path.Combine(TestContent.Folder, "allAssets", open), PathUtil.persistentDataPath + late);
        AssetMgr.Arrived(late);
        Until(() => IsOpen() && fault == null);
        AssetMgr.UnloadAssetBundle(other);
        Assert.True(IsOpen());      // it still needs what both needed

        bool IsOpen() => AssetMgr.GetLoadedAssetBundle(open, out fault) != null;
    }

    /// <summary>Whoever asked would wait for ever.</summary>
    [Fact]
    public void A_question_stays_on_the_way_into_the_city()
    {
        var isAnswered = false;
        LoadingBoardMgr.Instance.OpenDialog(() => isAnswered = true);
        ZAD.GlobalGOMgr.Lock2DTouchEvent("a screen that opens");
        ZORUR.SubAssetJSMgr.CheckDown(static () => { });
        game.Step(Frame);
        Assert.Null(hand.Tap("DialogUI/Sprite_BG_leftTop_sp"));
        Until(() => isAnswered);
        Assert.Equal((false, false), (Shows("Panel_update"), UiCamera.Current!.UseMouse));
    }

    [Fact]
    public void Who_owns_many_heroes_enters_when_everything_is_there()
    {
        foreach (var hero in Roster.GetHeroList(HERO_COUNTRY.HC_ALL, isContainChip: true).Take(5).ToArray())
            hero.state = HERO_STATE.HS_FIGHTING;
        Begin(static (_, _) => Fault.Slow);
        var entered = 0;
        ZORUR.SubAssetJSMgr.CheckDown(() => entered++);
        game.Step(Frame);
        Assert.Equal((0, true), (entered, Text("ProgressBar_sdr/Percent_txt")?.StartsWith("下载中...")));

        AssetUtil.SetNetwork(NetworkReach.Carrier);      // the player walks out of his house
        Answer("M，现在继续吗");
        Until(() => entered > 0);
        game.StepFor(0.5);
        Assert.Equal((1, true, false), (entered, AreThere, Shows("Panel_update")));
    }
}
