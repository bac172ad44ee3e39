using System.Text;

namespace Bannerhall.Game.Tests;

/// <summary>The content server publishes a new version while the player looks at the login screen.</summary>
public sealed class NewVersionJourneyTests : JourneyTest
{
    const string News = "news.uab";

    readonly string published;

    public NewVersionJourneyTests() : this(Directory.CreateTempSubdirectory("published-").FullName) { }

    NewVersionJourneyTests(string published) : base(Offer(published)) => this.published = published;

    public override void Dispose()
    {
        base.Dispose();
        TestFolder.Delete(published);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_old_client_is_brought_up_to_date_and_gets_in_after_a_new_start(bool hasSignedIn)
    {
        if (!hasSignedIn) Publish("1.0.1");
        Register("yunlan", "three words");
        Until(() => !Shows("AccountObj"));
        if (hasSignedIn) Publish("1.0.1");

        Tap("Button_login_btn");
        Until(() => hand.Reads("客户端需要更新才能进入该服务器"));
        Tap("OKBtn_sp");
        Until(() => hand.Reads("资源更新完成需要重新启动游戏"));
        Tap("DialogUI/Sprite_BG_leftTop_sp");
        Assert.True(game.QuitAsked);
        Assert.Equal("news", File.ReadAllText(PathUtil.CheckPath(News).Replace("file://", "")));

        Restart();
        Assert.Equal("1.0.1", ABCheckUpdate.Instance.clientVer);
        Until(() => Text("Label_cur_accounts_txt") == "yunlan" && Text("Label_area_name_txt") == "群英会");      // he is remembered
        EnterCity();
    }

    /// <summary>What the client has, under another address, so that a version can be added.</summary>
    static string Offer(string folder)
    {
        TestFolder.Copy(Path.Combine(TestContent.Folder, "allAssets"), Path.Combine(folder, "allAssets"));
        File.Copy(Path.Combine(TestContent.Folder, TableFile.Hidden), Path.Combine(folder, TableFile.Hidden));
        return folder;
    }

    void Publish(string version)
    {
        var assets = Path.Combine(published, "allAssets");
        var news = Encoding.UTF8.GetBytes("news");
        var list = Filelist<FileInfoRes>.CreatFromBytes(File.ReadAllBytes(Path.Combine(assets, "vsconfig.uab")));
        list.AddResData(new FileInfoRes { mDataPath = News, mDataMD5 = VSTools.GetMD5(news), mSize = (uint)news.Length, isCompress = true });
        File.WriteAllBytes(Path.Combine(assets, News), news);
        File.WriteAllText(Path.Combine(assets, "vsconfig.uab"), list.ToString());
        File.WriteAllText(Path.Combine(assets, "vsnum.uab"), version);
    }
}
