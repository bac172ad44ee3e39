using System.Web;
using static Bannerhall.Game.PluginsSdkMgr;

namespace Bannerhall.Game.Tests;

public sealed class SdkStartTests : IDisposable
{
    readonly TestGame game = new();

    static PluginsSdkMgr Manager => PluginsSdkMgr.Instance;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(12, """{"vivo":"1","bugly":"2"}""", "xiaomi bugly")]
    [InlineData(0, """{"vivo":"1","oppo":"1","nobody":"1"}""", "vivo oppo")]
    [InlineData(0, """{"plenx":"1","bugly":"1","localPush":"1"}""", "plenx localPush")]
    [InlineData(66, """{"bugly":"1","localPush":"1"}""", "plenx")]
    [InlineData(0, """{"xunfei":"1","tlog":"1"}""", "tlog")]
    [InlineData(0, "null", "")]
    [InlineData(0, "{broken", "")]
    [InlineData(0, null, "")]
    public void The_switch_file_and_the_version_record_choose_the_services(int chosen, string? switches, string open)
    {
        VersionMgr.Instance.Init($$"""[{"name":"1.0.0","sdk":{{chosen}}}]""");
        VersionMgr.Instance.CheckVersion();
        Manager.Init(switches);
        Assert.Equal(open.Split(' ', StringSplitOptions.RemoveEmptyEntries).Order(),
            Enum.GetValues<SDK>().Where(Manager.IsOpen).Select(static sdk => sdk.ToString()).Order());
        Assert.Equal(open.Contains("bugly"), Manager.Plugin<PluginBugly>() != null);
        Assert.Equal(open.Contains("localPush"), Manager.lPushSDK != null);
    }

    [Fact]
    public void Without_a_channel_nothing_stands_between_the_player_and_his_account()
    {
        Manager.Init("{}");
        Assert.True(Manager.IsLoginSuccess(true));
        Manager.ReqSDKHttpLogin();
        Manager.OpenUserLogin();
        Manager.Shushu_SetEvent("item", "{}");
        Manager.Game_SetEvent("anything");
        Assert.Empty(SdkHost.Current.Calls);
    }

    [Fact]
    public void A_channel_without_proof_opens_its_sign_in_once_asked_to()
    {
        var channel = Manager.Object.Add<TestChannel>();
        Assert.True(channel.IsLoginSuccess(true));      // this build has accounts of its own
        Assert.Empty(channel.ReqSDKHttpLogin());

        VersionMgr.Instance.isSdkLogin = true;
        Assert.False(channel.IsLoginSuccess(false));
        Assert.Empty(SdkHost.Current.Calls);
        Assert.False(channel.IsLoginSuccess(true));
        Assert.Equal("login", Assert.Single(SdkHost.Current.Calls).Method);

        SdkHost.Current.Send(PluginsSdkMgr.ObjectName, "OnLoginSuccess", "a&b=c");
        Assert.True(channel.IsLoginSuccess(true));
        Assert.Equal(["cmdID=6007", "token=a&b=c", $"checkID={Manager.DeviceID}", "userType=3", "sdkid=7"],
            channel.ReqSDKHttpLogin().Select(static field => $"{field.Key}={field.Value}"));

        SdkHost.Current.Send(PluginsSdkMgr.ObjectName, "OnLoginFail");
        Assert.False(channel.IsLoginSuccess(false));
    }

    [Fact]
    public void Reminders_reach_the_device_as_it_takes_them()
    {
        var push = Manager.Object.Add<LocalPushSDK>();
        SdkHost.Current.Answer = static call => call.Method == "getPackageName" ? "a.b" : null;
        Manager.SendNotification("7", PushType.Power, 100, 59.9f, "@appname@appname", "text", true, "");
        Assert.Equal([100, "万旗殿万旗殿", "text", "a.b", 59L], SdkHost.Current.Calls[^1].Arguments);

        Assert.True(Manager.GetPushState("7", PushType.GetPower));
        Assert.False(push.SettingPushState("7", PushType.GetPower, true));
        Assert.Equal(["GetPower", 1, 1], SdkHost.Current.Calls[^1].Arguments);
        Assert.False(Manager.GetPushState("7", PushType.GetPower));
        Assert.True(push.SettingPushState("7", PushType.GetPower, false));
    }

    [Fact]
    public void The_help_page_opens_with_a_signed_address_where_the_build_has_one()
    {
        BuildSettings.Set("helpKey", "k");
        Manager.StartActivityHelp("云 a", "7", "12", 60);
        Assert.Empty(SdkHost.Current.Calls);

        Manager.Init("""{"help":"1"}""");
        Manager.StartActivityHelp("云 a", "7", "12", 60);
        var fields = HttpUtility.ParseQueryString(((string)Assert.Single(SdkHost.Current.Calls).Arguments[0]!).Split('?')[1]);
        Assert.Equal("uname sign time sid uid openid cid ac pay", string.Join(' ', fields.AllKeys));
        Assert.Equal(("云 a", "12", "12", "1", "60"), (fields["uname"], fields["uid"], fields["openid"], fields["ac"], fields["pay"]));
        Assert.Equal(Util.MD5Encrypt($"云 a12127{fields["time"]}{Manager.channelId}k"), fields["sign"]);
    }

    [Fact]
    public void A_product_list_keeps_the_first_of_two_names_and_survives_a_broken_one()
    {
        var products = new ProductsCfgMgr();
        products.Init("""[{"name":"A","productid":"p1"},{"name":"A","productid":"p2"}]""");
        Assert.ThrowsAny<System.Text.Json.JsonException>(() => products.Init("{"));
        Assert.Equal(("p1", ""), (products.GetProductID("A"), products.GetProductID("B")));
    }

    sealed class TestChannel() : UsualChannel("login", "token", "token | sdkid=7")
    {
        public override void OnLoginFail(string message) => Forget();
    }
}
