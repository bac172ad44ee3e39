using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Install tracking: roles, payments, stages and events of the opening.</summary>
public sealed class TrackingIoSDK : IPluginSDK
{
    readonly AndroidJavaObject androidJavaClass = new("com/sdk/trackingio/TrackingIO");

    public override void Init() => androidJavaClass.Call("Init", BuildSettings.Get("trackingIOKey"), PlenxGameIdConfig.GetChannelId());

    public void CreatRole(ZEvent ev) => androidJavaClass.Call("Register", ev.Text(0), ev.Text(3), ev.Text(1));
    public void RoleEnterGame(ZEvent ev) => androidJavaClass.Call("Login", ev.Text(0), ev.Text(3), ev.Text(1), Whole(ev.Text(2)));

    /// <param name="ev">The partner's payment.</param>
    public void PaySuccess(ZEvent ev) => androidJavaClass.Call("Pay", ev.Text(4), "Uncertain", ev.Text(5), Number(ev.Text(6)), Number(ev.Text(17)), ev.Text(8));

    public void SetCheckpoint(string name, int state, string type) => androidJavaClass.Call("Quest", name, state, type);
    public void SetTrackEvent(string eventName, string extra) => androidJavaClass.Call("TrackEvent", eventName, extra);
    public void SetExit() => androidJavaClass.Call("Exit");

    static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>The ReYun services: statistics of the game, and two trackers of installs.</summary>
public sealed class PluginReYun : IPluginSDK
{
    const int KeyRow = 1;

    public enum QuestStatus { reyun_start, reyun_done, reyun_fail }

    static readonly AndroidJavaObject game = new("com.reyun.sdk.ReYunGame");

    /// <summary>The two trackers take the same calls.</summary>
    public Tracker Track { get; } = new("com.reyun.sdk.ReYunTrack");
    public Tracker TrackingIO { get; } = new("com.reyun.sdk.TrackingIO");

    public static string APPKEY => VersionMgr.Instance.reyun_app_id is { Length: > 0 } known ? known
        : CfgMgr.Instance.GetChannelConfigCfg(KeyRow)?.value ?? BuildSettings.Get("analyticsId");

    public override void Init() { }

    public void Game_Init(string appId, string channelId) => game.Call("initWithKeyAndChannelId", Context, appId, channelId);
    public void Game_SetEconomy(string itemName, int itemAmount, float itemTotalPrice) => game.Call("setEconomy", itemName, itemAmount, itemTotalPrice);
    public void Game_Quest(string questId, QuestStatus questStatu, string questType) => game.Call("setNQuest", questId, questStatu.ToString(), questType);
    public void Game_SetEvent(string eventName, IReadOnlyDictionary<string, string>? dict) => game.Call("setEvent", eventName, dict);
    public string Game_getDeviceId() => game.Call<string>("getDeviceId") ?? "";

    static object? Context => PluginsSdkMgr.Instance.androidJavaObject.Call<object>("getApplicationContext");

    public sealed class Tracker(string name)
    {
        readonly AndroidJavaObject service = new(name);

        public void Init(string appKey, string channelId) => service.Call("initWithKeyAndChannelId", Context, appKey, channelId);
        public void Register(string account) => service.Call("setRegisterWithAccountID", account);
        public void Login(string account) => service.Call("setLoginSuccessBusiness", account);
        public void SetEvent(string eventName) => service.Call("setEvent", eventName);
        public string getDeviceId() => service.Call<string>("getDeviceId") ?? "";
    }
}

/// <summary>The AnalySDK package: roles, payments and the game's own events.</summary>
public sealed class PluginsAnalySDK : IPluginSDK
{
    const int FenPerYuan = 100, PriceItem = 6, ProductItem = 8;

    readonly AndroidJavaObject service = new("AnalySDK");

    public override void Init()
    {
        Hear(PluginsSdkMgr.CREATEROLE, CreatRole);
        Hear(PluginsSdkMgr.ROLEENTERGAME, RoleEnterGame);
        Hear(PluginsSdkMgr.ROLEUPGRADE, RoleUpgrade);
        Hear(PluginsSdkMgr.PAY_SUCCESS, UserPay);
    }

    public void Game_SetEvent(string eventName, IReadOnlyDictionary<string, string>? dict) =>
        service.Call("trackEvent", eventName, dict ?? new Dictionary<string, string>());

    void CreatRole(ZEvent ev) => Report("roleCreate", ev);
    void RoleEnterGame(ZEvent ev) => Report("roleLogin", ev);
    void RoleUpgrade(ZEvent ev) => Report("roleUpdate", ev);

    /// <summary>Only the partner says what was paid; other channels report a payment without its amount.</summary>
    void UserPay(ZEvent ev)
    {
        if (ev.args != null) service.Call("trackPayEvent", ev.Whole(PriceItem) * FenPerYuan, ev.Text(ProductItem));
    }

    void Report(string method, ZEvent ev) => service.Call(method, ev.Text(0), ev.Text(0), ev.Text(1), ev.Text(4));
}

/// <summary>The TTTracker service: registering, entering, rising and paying.</summary>
public sealed class PluginTTTracker : IPluginSDK
{
    readonly AndroidJavaObject androidJavaClass = new("com/sdk/tttracker/TTTrackerSDK");

    public override void Init()
    {
        CallJava("init", GameName.Value, PlenxGameIdConfig.GetChannelId(), EventItems.ToWhole(BuildSettings.Get("ttTrackerId")));
        Hear(PluginsSdkMgr.REGISTER, Register);
        Hear(PluginsSdkMgr.ROLEENTERGAME, RoleEnterGame);
        Hear(PluginsSdkMgr.ROLEUPGRADE, RoleUpgrade);
        Hear(PluginsSdkMgr.PAY_SUCCESS_SERVER, PaySuccess);
        Hear(PluginsSdkMgr.PAY_FAIL, PayFail);
    }

    void Register(ZEvent ev) => CallJava("register", PlenxGameIdConfig.GetChannelId(), true);
    void RoleEnterGame(ZEvent ev) => CallJava("login", PlenxGameIdConfig.GetChannelId(), true);
    void RoleUpgrade(ZEvent ev) => CallJava("levelUp", ev.Whole(2, otherwise: 1));
    void PaySuccess(ZEvent ev) => PayResult(true);
    void PayFail(ZEvent ev) => PayResult(false);

    /// <summary>The order is the partner's; without him there is none to report.</summary>
    void PayResult(bool isSucess)
    {
        if (PluginsSdkMgr.Instance.Plugin<PluginPlenx>()?.tempPayData is { } order)
            CallJava("pay", order.productUnit, order.productName, order.productId, order.diamond_obtain, "AppStore", order.currencyType, isSucess, order.rmb);
    }

    void CallJava(string method, params object?[] arguments) => androidJavaClass.Call(method, arguments);
}
