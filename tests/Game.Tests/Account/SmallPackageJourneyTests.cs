using System.Text;

namespace Bannerhall.Game.Tests;

/// <summary>A package that ships what the sign-in needs: the rest comes while the player plays, if the content server has it.</summary>
public sealed class SmallPackageJourneyTests : JourneyTest
{
    const string Assets = "allAssets", BagPictures = "ui/items.uab";

    static readonly string[] signIn =
    [
        "vsnum.uab", "vsconfig.uab", "resname.uab", "abdepends.uab", "javascript.uab", "assets/scene.uab",
        "ui/account.uab", "ui/core.uab", "ui/float.uab", "ui/guideui.uab", "ui/loadingui.uab",
    ];

    readonly string shipped;
    ContentHost? host;
    Func<string, Fault> fault = static _ => Fault.None;
    int answers;

    public SmallPackageJourneyTests() : this(Directory.CreateTempSubdirectory("small-").FullName) { }

    SmallPackageJourneyTests(string shipped) : base(shipped: Ship(shipped)) => this.shipped = shipped;

    public override void Dispose()
    {
        host?.Dispose();
        base.Dispose();
        TestFolder.Delete(shipped);
    }

    static string Ship(string folder)
    {
        foreach (var name in signIn.Where(static name => File.Exists(Path.Combine(TestContent.Folder, Assets, name))))
        {
            var path = Path.Combine(folder, Assets, name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Copy(Path.Combine(TestContent.Folder, Assets, name), path);
        }
        var builtIn = AssetBundle.Open(Path.Combine(TestContent.Folder, "resources.uab"));
        var bundle = new BundleWriter();
        foreach (var name in builtIn.AssetNames) bundle.Add(name, builtIn.Read(name)!);
        bundle.Add("vs_tag.txt", """{"type":"none","userType":"none","isTinyPackage":true}"""u8.ToArray());
        bundle.Add("tiny_package.txt", Encoding.UTF8.GetBytes(string.Join('\n', signIn)));
        File.WriteAllBytes(Path.Combine(folder, "resources.uab"), bundle.ToBytes());
        return folder;
    }

    protected override void WhileStarting()
    {
        if (VersionMgr.Instance.currentVS is not { loadingType: null } version) return;
        version.loadingType = "1";
        host ??= new ContentHost(Path.Combine(TestContent.Folder, Assets), (name, _) => fault(name));
        PathUtil.SERVER_URL = host.Address + "/test/allAssets/Android/";
        AllUpdate.AddUpdate(new Patience(this));
    }

    /// <summary>The player says to go on whenever he is asked.</summary>
    sealed class Patience(SmallPackageJourneyTests test) : IZUpdate
    {
        public void ZUpdate()
        {
            if (!UiCamera.Current!.UseMouse || test.hand.Find("DialogUI/Sprite_BG_leftTop_sp") is not { } goOn) return;
            Listener.Of(goOn).OnClick();
            test.answers++;
        }
    }

    [Theory]
    [InlineData(Fault.Missing)]
    [InlineData(Fault.Damaged)]
    public void A_faulty_file_is_left_for_the_next_start_after_three_questions(Fault faulty)
    {
        fault = name => name == BagPictures ? faulty : Fault.None;
        EnterAsGuest();
        Until(static () => AssetDownMgr.Instance.IsDownSuccess);
        OpenBag();
        Until(() => hand.Reads("这里的文件不完整"));
        Tap("Button_task_go");
        Until(() => Shows("TaskFace"));
        Assert.Equal(3, answers);

        fault = static _ => Fault.None;
        Restart();
        Until(() => Text("Label_area_name_txt") == "群英会");      // he is remembered
        EnterCity();
        OpenBag();
        Until(() => Shows("EquipFace"));
    }

    [Theory]
    [InlineData("", Fault.Cut, 4)]
    [InlineData(BagPictures, Fault.Missing, 3)]
    public void Who_is_patient_goes_on_when_the_network_or_the_server_is_mended(string files, Fault trouble, int questions)
    {
        fault = name => answers < questions && name.Contains(files) ? trouble : Fault.None;
        EnterAsGuest();
        OpenBag();
        Until(() => Shows("EquipFace"));
    }

    void OpenBag()
    {
        Tap("Button_goods_go");
        Tap("Button_bag_go");
    }
}
