using System.Diagnostics;

namespace Bannerhall.Game;

/// <summary>Kinds of local notifications; also the ids of those that come once.</summary>
public enum PushType { Power = 100, GetPower = 200, Energy = 300, System = 400 }

/// <summary>
/// The one way to what lies outside the game: channels that players sign in and pay through, analytics, notifications
/// of the device. Plug-ins join here; without one, its operations do nothing.
/// </summary>
public sealed partial class PluginsSdkMgr
{
    const string DeviceKey = "deviceId";

    static readonly PerGame<PluginsSdkMgr> current = new(static () => new PluginsSdkMgr());

    public static PluginsSdkMgr Instance => current.Value;

    public void Init() { }

    /// <summary>Players sign in through a channel instead of with an account of the game's own.</summary>
    public bool IsLoginClick { get; set; }

    /// <summary>Servers with a number below 3 are not offered.</summary>
    public bool isHideOldSever { get; set; }

    /// <summary>The device's notifications; null where it has none.</summary>
    public LocalPushSDK? lPushSDK { get; set; }

    public PluginXunFei? xunfeiPlugin { get; set; }

    /// <summary>The payment that waits for the server's word: channel, game, account, id, order, currency, price and so on.</summary>
    public object?[] PendingPayment { get; set; } = ["", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", 0, 0, ""];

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

    public string Game_getDeviceId => DeviceID;

    /// <summary>What the channel's events are named after.</summary>
    public static string GameId => BuildSettings.Get("gameId");

    /// <summary>Whether the channel's sign-in has been done.</summary>
    /// <param name="isOpenUseLogin">Opens it when not.</param>
    public bool IsLoginSuccess(bool isOpenUseLogin) => true;

    /// <summary>Has the account service check the channel's sign-in.</summary>
    public void ReqSDKHttpLogin() { }
    public void OpenUserLogin() { }

    /// <summary>The player wants to leave the account: the channel sees to it, or the game does where there is none.</summary>
    /// <param name="from">"ingame" or "login".</param>
    public void Logout(string from)
    {
        if (from == "ingame" && !IsLoginClick) ZAD.Logout(null);
    }

    public void Game_SetEvent(string name, string? data = null) { }
    public void Shushu_Set(string json) { }
    public void Shushu_Set(string property, uint value) => Shushu_Set($$"""{"{{property}}":{{value}}}""");
    public void Shushu_SetOnce(string json) { }
    public void Shushu_SetEvent(string name, string json) { }
    public void Shushu_ClearSuperTrackEvent() { }

    /// <param name="state">1 won, 2 lost.</param>
    public void Reyun_SetCheckPoint(string stage, int state, string type) { }

    /// <summary>Shows a notification after some seconds, also when the game isn't running.</summary>
    public void SendNotification(string account, PushType type, int id, float delay, string title, string message, bool isRepeat, string times) =>
        lPushSDK?.SendNotification(account, type, id, (int)delay, title, message);

    /// <summary>Shows a page in the system's browser.</summary>
    public void StartWebView(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https")) return;
        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (System.ComponentModel.Win32Exception error)
        {
            Log.Warning($"No browser could be opened: {error.Message}");
        }
    }
}

/// <summary>Notifications that the device shows by itself at a time.</summary>
public abstract class LocalPushSDK
{
    public abstract void SendNotification(string account, PushType type, int id, int seconds, string title, string message);
    public abstract void SendRepeatNotification(string account, PushType type, int id, int weekday, int hour, int minute, string title, string message, int interval);
    public abstract void StopPushById(int id);
}

/// <summary>Voice chat.</summary>
public abstract class PluginXunFei
{
    public abstract bool IsLoginSuccess { get; }

    /// <param name="groups">Ids with their kinds: "a_1;b_2".</param>
    public abstract void CheckGroups(string groups);
}

partial class ZAD
{
    PluginsSdkMgr pluginsSdkMgr;
    public static PluginsSdkMgr PluginsSdkMgr => zad.pluginsSdkMgr;
}
