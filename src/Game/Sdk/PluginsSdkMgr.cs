using System.Text.Json.Nodes;

namespace Bannerhall.Game;

/// <summary>
/// The one way to what lies outside the game: channels that players sign in and pay through, analytics, notifications
/// of the device. Plug-ins join its object, which the device speaks to by name; without one, its operations do nothing.
/// </summary>
public sealed partial class PluginsSdkMgr : Component
{
    /// <summary>The object that the device names when it answers.</summary>
    public const string ObjectName = "sdks";

    const string DeviceKey = "deviceId", EnteredKey = "isFirstEnterGame";
    const int ChannelIdRow = 4;

    static readonly PerGame<PluginsSdkMgr?> current = new();

    public static PluginsSdkMgr Instance => current.Value.Alive() ??
        (current.Value = (RunningGame.Current.Objects.Find(ObjectName) ?? new SceneObject(ObjectName)).GetOrAdd<PluginsSdkMgr>());

    JsonObject? sdkObj;
    bool isReady;
    bool? isLoginClick;

    /// <summary>What the game runs in on the device: services offer themselves as its methods.</summary>
    public AndroidJavaObject androidJavaObject { get; set; } = new(AndroidJavaObject.Activity);

    protected override void OnCreated() => Object.KeepAcrossScenes = true;

    /// <summary>Takes the device's activity; the game shows no logo of its own.</summary>
    public void LoadLogo() => androidJavaObject = new(AndroidJavaObject.Activity);

    /// <summary>The player's data can be read. The first time ever on a device counts as a new player.</summary>
    public bool isInitFinish
    {
        get => isReady;
        set
        {
            isReady = value;
            if (StoredSettings.GetInt(EnteredKey) != 0) return;
            StoredSettings.Set(EnteredKey, 1);
            Analytics.Send("player_register", new { device_idfa = DeviceID, server_time = Analytics.Time });
        }
    }

    /// <summary>Which channel the player comes from: the version record says it, or else the package's own table.</summary>
    public string channelId =>
        VersionMgr.Instance.cch_id is { Length: > 0 } known ? known : CfgMgr.Instance.GetChannelConfigCfg(ChannelIdRow)?.value ?? "channelId";

    /// <summary>Players sign in through a channel instead of with an account of the game's own.</summary>
    public bool IsLoginClick { get => isLoginClick ?? VersionMgr.Instance.isSdkLogin && Channel != null; set => isLoginClick = value; }

    /// <summary>How the channel calls the player's account; empty where it doesn't say.</summary>
    public string ChannelAccount => Plugin<PluginPlenx>()?.Account.Id ?? "";

    /// <summary>Servers with a number below 3 are not offered.</summary>
    public bool isHideOldSever { get; set; }

    /// <summary>The device's notifications; null where it has none.</summary>
    public LocalPushSDK? lPushSDK => Plugin<LocalPushSDK>();

    public PluginXunFei? xunfeiPlugin => Plugin<PluginXunFei>();

    /// <summary>The payment that waits for the server's word, as the partner ordered it.</summary>
    public object?[] PendingPayment => (Plugin<PluginPlenx>()?.tempPayData ?? new()).Items();

    /// <summary>Tells devices apart; made once and kept.</summary>
    public string DeviceID
    {
        get
        {
            if (StoredSettings.GetString(DeviceKey) is { Length: > 0 } known) return known;
            var made = Guid.NewGuid().ToString("N");
            StoredSettings.Set(DeviceKey, made);
            return made;
        }
    }

    /// <summary>What the game's events are named after.</summary>
    public static string GameId => PlenxGameIdConfig.GetGameId();

    /// <summary>The player wants to leave the account: each channel sees to it in its own way, and the game does where there is none.</summary>
    public void Logout()
    {
        if (IsLoginClick) SdkHost.Current.Send(ObjectName, nameof(IPluginGameSDK.OnLogoutSuccess), "ingame");
        else ZAD.Logout(null);
    }

    /// <summary>The player is to sign in with the channel anew, perhaps as somebody else.</summary>
    public void ChangeAccount()
    {
        if (Plugin<PluginPlenx>() is { } partner) partner.Logout();      // which opens his sign-in again
        else OpenUserLogin();
    }

    // The device calls these by name.
    public void OnHideedLogo(string message) => ZEventCenter.DispatchEvent(new ZEvent(nameof(OnHideedLogo)));
    public void OnKeyCodeBack(string message) { }
    public void OnSDKQuit(string message) => Object.Game.Quit();
    public void OnBrelmPaySuccess(string message) => ZAD.BrelmPayMgr.AddPayInfo(message);

    /// <summary>Shows a page inside the partner's service, or in the system's browser.</summary>
    public void StartWebView(string? address)
    {
        if (WebPage.Parse(address) is not { } page) return;
        if (Plugin<PluginPlenx>() is { } partner) partner.StartWebView(page.AbsoluteUri);
        else WebPage.Open(page);
    }
}

partial class ZAD
{
    PluginsSdkMgr pluginsSdkMgr;
    public static PluginsSdkMgr PluginsSdkMgr => zad.pluginsSdkMgr;
}
