using System.Globalization;

namespace Bannerhall.Game.Tests;

/// <summary>What trackers and the push service on the device are told: each call with its class. "#" marks what isn't a text.</summary>
public sealed class TrackerTests : IDisposable
{
    const string Tracking = "com/sdk/trackingio/TrackingIO", TTTracker = "com/sdk/tttracker/TTTrackerSDK", Activity = AndroidJavaObject.Activity;

    static readonly object?[] role = [12345, "云", 30, 1001, "一区", 1700, "-1", 700, 5, "盟", "句", 3, 888, 9000, 77, "[]", "secret"];
    static readonly PartnerOrder order = new()
    {
        channel = "C", gameId = "G", cpOrder = "o1", currencyType = "CNY", price = "6", productId = "9", productName = "宝箱", productUnit = "61",
        diamond_obtain = 60, rmb = 6,
    };

    readonly TestGame game = new();

    static PluginsSdkMgr Manager => PluginsSdkMgr.Instance;

    public TrackerTests()
    {
        BuildSettings.Set("productName", "App");
        BuildSettings.Set("trackingIOKey", "key");
        BuildSettings.Set("ttTrackerId", "123456");
        SdkHost.Current.Answer = static call => call.Method switch { "getDeviceId" => "device", "getApplicationContext" => "context", _ => null };
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TrackingIO_hears_of_stages_events_and_the_end_through_the_manager()
    {
        var tracker = Attach<TrackingIoSDK>();
        Assert.Equal($"{Tracking}.Init(key,quastel)", Told(tracker.Init));
        Assert.Equal($"{Tracking}.Register(12345,1001,云)", Told(() => tracker.CreatRole(new ZEvent("", role))));
        Assert.Equal($"{Tracking}.Login(12345,1001,云,#30)", Told(() => tracker.RoleEnterGame(new ZEvent("", role))));
        Assert.Equal($"{Tracking}.Pay(o1,Uncertain,CNY,#6,#60,宝箱)", Told(() => tracker.PaySuccess(new ZEvent("", order.Items()))));
        Assert.Equal($"{Tracking}.Quest(关卡,#2,普通)", Told(() => Manager.Reyun_SetCheckPoint("关卡", 2, "普通")));
        Assert.Equal($"{Tracking}.TrackEvent(开场战斗开始,)", Told(() => Manager.Reyun_SetTrackEvent("开场战斗开始")));
        Assert.Equal($"{Tracking}.Exit()", Told(Manager.Reyun_SetExit));
    }

    [Fact]
    public void ReYun_counts_the_game_and_knows_the_device()
    {
        const string Game = "com.reyun.sdk.ReYunGame", Track = "com.reyun.sdk.ReYunTrack";
        var tracker = Attach<PluginReYun>();
        Assert.Equal($"{Activity}.getApplicationContext() {Game}.initWithKeyAndChannelId(context,K,C)", Told(() => tracker.Game_Init("K", "C")));
        Assert.Equal($"{Game}.setNQuest(7,reyun_done,main)", Told(() => tracker.Game_Quest("7", PluginReYun.QuestStatus.reyun_done, "main")));
        Assert.Equal($"{Game}.setEconomy(剑,#2,#1.5)", Told(() => tracker.Game_SetEconomy("剑", 2, 1.5f)));
        Assert.Equal($"{Game}.setEvent(e,)", Told(() => tracker.Game_SetEvent("e", null)));
        Assert.Equal($"{Game}.setEvent(e,a=b)", Told(() => tracker.Game_SetEvent("e", new Dictionary<string, string> { ["a"] = "b" })));
        Assert.Equal($"{Track}.setRegisterWithAccountID(A) {Track}.setLoginSuccessBusiness(A)", Told(() =>
        {
            tracker.Track.Register("A");
            tracker.Track.Login("A");
        }));

        Assert.Equal(Manager.DeviceID, Manager.Game_getDeviceId);      // its switch is off
        Manager.Init("""{"reyun":"1"}""");
        Assert.Equal("device", Manager.Game_getDeviceId);
    }

    [Fact]
    public void AnalySDK_hears_of_the_role_and_of_payments_that_have_an_amount()
    {
        Attach<PluginsAnalySDK>().Init();
        Assert.Equal("AnalySDK.roleCreate(12345,12345,云,一区)", Told(PluginsSdkMgr.CREATEROLE, role));
        Assert.Equal("AnalySDK.roleLogin(12345,12345,云,一区)", Told(PluginsSdkMgr.ROLEENTERGAME, role));
        Assert.Equal("AnalySDK.roleUpdate(12345,12345,云,一区)", Told(PluginsSdkMgr.ROLEUPGRADE, role));
        Assert.Equal("AnalySDK.trackPayEvent(#600,宝箱)", Told(PluginsSdkMgr.PAY_SUCCESS, order.Items()));
        Assert.Equal("", Told(PluginsSdkMgr.PAY_SUCCESS));
        Assert.Equal($"AnalySDK.trackEvent(e,{Manager.DeviceID}=0)", Told(() => Manager.Game_SetEvent("e")));
    }

    [Fact]
    public void TTTracker_reports_the_partners_order()
    {
        VersionMgr.Instance.isSdkLogin = true;
        var tracker = Attach<PluginTTTracker>();
        Assert.Equal($"{TTTracker}.init(App,quastel,#123456)", Told(tracker.Init));
        Assert.Equal($"{TTTracker}.register(quastel,#True)", Told(PluginsSdkMgr.REGISTER));
        Assert.Equal($"{TTTracker}.login(quastel,#True)", Told(PluginsSdkMgr.ROLEENTERGAME, role));
        Assert.Equal($"{TTTracker}.levelUp(#30)", Told(PluginsSdkMgr.ROLEUPGRADE, role));
        Assert.Equal($"{TTTracker}.levelUp(#1)", Told(PluginsSdkMgr.ROLEUPGRADE, 7, "Name", ""));
        Assert.Equal("", Told(PluginsSdkMgr.PAY_FAIL));      // nobody has ordered anything

        Manager.Init("""{"plenx":"1"}""");
        ZEventCenter.DispatchEvent(new ZEvent(PluginsSdkMgr.USERPAY.Name,
            ["6", "o1", "宝箱", 2, 12345, "云", 30, 1001, "一区", 3, "盟", 5, 888, "open", 60, "元宝", 61, "CNY", "inapp"]));
        var paid = $"{TTTracker}.pay(61,宝箱,3,#60,AppStore,CNY,#True,#{CfgMgr.Instance.GetVipRechargeCfg(3)!.rmb})";
        Assert.Equal(paid, Told(PluginsSdkMgr.PAY_SUCCESS_SERVER, order.Items()));
        Assert.Equal(paid.Replace("True", "False"), Told(PluginsSdkMgr.PAY_FAIL));
    }

    [Fact]
    public void The_push_service_gets_each_reminder_with_the_players_wish()
    {
        var push = Attach<PluginPush>();
        Assert.Equal($"{Activity}.RequiredInit()", Told(push.Init));
        Assert.Equal($"{Activity}.OpenPushNotification(Energy,#300,#1.5,App,in App,in App,#0,#1,8)",
            Told(() => push.SendNotification("7", PushType.Energy, 300, 1.5f, "@appname", "in @appname", true, "8")));
        Assert.Equal($"{Activity}.ClosePushNotification(Energy,#1,#0)", Told(() => Assert.False(push.SettingPushState("7", PushType.Energy, false))));
        Assert.EndsWith(",#1,#0,)", Told(() => push.SendNotification("7", PushType.Energy, 300, 0, "", "", false, "")));
        Assert.StartsWith($"{Activity}.SetAliasAndTags(7,{Manager.channelId}) {Activity}.OpenPushNotification(GetPower,#200,#0,",
            Told(() => push.PushLogin("7")));
    }

    [Fact]
    public void A_service_that_was_taken_away_hears_nothing_more()
    {
        Attach<PluginsAnalySDK>().Init();
        Manager.OnDestory();
        game.Step();
        Assert.Equal("", Told(PluginsSdkMgr.CREATEROLE, role));
        Assert.Null(Manager.Plugin<PluginsAnalySDK>());
    }

    static T Attach<T>() where T : Component, new() => Manager.Object.Add<T>();

    static string Told(Happening happening, params object?[] items) =>
        Told(() => ZEventCenter.DispatchEvent(items.Length == 0 ? new ZEvent(happening.Name) : new ZEvent(happening.Name, items)));

    static string Told(Action act)
    {
        var before = SdkHost.Current.Calls.Count;
        act();
        return string.Join(' ',
            SdkHost.Current.Calls.Skip(before).Select(static call => $"{call.Target}.{call.Method}({string.Join(',', call.Arguments.Select(Shown))})"));
    }

    static string Shown(object? item) => item switch
    {
        null or string => item as string ?? "",
        IReadOnlyDictionary<string, string> map => string.Join(';', map.Select(static entry => $"{entry.Key}={entry.Value}")),
        _ => "#" + Convert.ToString(item, CultureInfo.InvariantCulture),
    };
}
