using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Bannerhall.Game;

// What the game reports goes on to the services that are attached, and nowhere without them.
partial class PluginsSdkMgr
{
    /// <summary>Hours at which stamina is handed out, and the ids of their notifications.</summary>
    static readonly (int Id, int Hour)[] handouts = [(208, 8), (212, 12), (218, 18), (221, 21)];

    PluginsShushuSDK? shushuPlugin => Plugin<PluginsShushuSDK>();
    TrackingIoSDK? Tracking => Plugin<TrackingIoSDK>();

    /// <summary>The device's id as the tracker knows it, where there is one.</summary>
    public string Game_getDeviceId => IsOpen(SDK.reyun) && Plugin<PluginReYun>() is { } tracker ? tracker.Game_getDeviceId() : DeviceID;

    public void Shushu_SetEvent(string name, string json) => shushuPlugin?.Game_SetEvent(name, json);
    public void Shushu_Set(string json) => shushuPlugin?.user_set(json);
    public void Shushu_Set(string property, uint value) => Shushu_Set($$"""{"{{property}}":{{value}}}""");
    public void Shushu_Once(string json) => shushuPlugin?.user_Once(json);
    public void Shushu_Add(string json) => shushuPlugin?.user_Add(json);
    public void Shushu_ClearSuperTrackEvent() => shushuPlugin?.clearSuperTrackEvent();

    /// <summary>A milestone of the game, for the event tracker and the partner's event points.</summary>
    /// <param name="data">The player's id by the device's when there is none.</param>
    public void Game_SetEvent(string name, IReadOnlyDictionary<string, string>? data = null)
    {
        Plugin<PluginsAnalySDK>()?.Game_SetEvent(name, data ?? new Dictionary<string, string>
        {
            [DeviceID] = isInitFinish ? Player.ID.ToString(CultureInfo.InvariantCulture) : "",
        });
        EventPointHelper.instance?.SendPoint(name);
    }

    /// <param name="state">1 won, 2 lost.</param>
    public void Reyun_SetCheckPoint(string stage, int state, string type) => Tracking?.SetCheckpoint(stage, state, type);
    public void Reyun_SetTrackEvent(string name, string extra = "") => Tracking?.SetTrackEvent(name, extra);
    public void Reyun_SetExit() => Tracking?.SetExit();

    /// <summary>Shows a notification after some seconds, also when the game isn't running.</summary>
    public void SendNotification(string account, PushType type, int id, float delay, string title, string message, bool isRepeat, string times) =>
        lPushSDK?.SendNotification(account, type, id, delay, title, message, isRepeat, times);

    public bool GetPushState(string account, PushType type) => lPushSDK != null && LocalPushSDK.GetPushState(account, type);
    public bool SettingPushState(string account, PushType type, bool isRepeat) => lPushSDK?.SettingPushState(account, type, isRepeat) ?? false;
    public void StopPushById(int id) => lPushSDK?.StopPushById(id);
    public void JPush_stop() => lPushSDK?.StopPush();
    public void JPush_resume() => lPushSDK?.ResumePush();

    /// <summary>The player has come to play.</summary>
    public void Game_Login()
    {
        if (Player.isReciveTiLi) RemindOfHandouts(true);
    }

    /// <summary>Has the device remind of the day's four handouts of stamina, or stop doing so.</summary>
    public void RemindOfHandouts(bool isOn)
    {
        if (lPushSDK is not { } device) return;
        foreach (var (id, hour) in handouts)
            if (isOn)
                device.SendRepeatNotification(Player.ID.ToString(CultureInfo.InvariantCulture), PushType.GetPower,
                    id, week: 1, hour, min: 0,
                    Text(Texts.GameTitle), Text(Texts.MealIsReady), interval: 24);
            else device.StopPushById(id);
    }

    /// <summary>The page of the customer service, in the device's own window.</summary>
    public void StartActivityHelp(string userName, string serverId, string userId, uint pay)
    {
        if (!IsOpen(SDK.help)) return;
        var time = ((long)ZAD.TimeMgr.serverTime).ToString(CultureInfo.InvariantCulture);
        var channel = channelId;
        var sign = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(userName + userId + userId + serverId + time + channel
            + BuildSettings.Get("helpKey"))));
        (string Key, string Value)[] fields =
        [
            ("uname", userName), ("sign", sign), ("time", time), ("sid", serverId), ("uid", userId), ("openid", userId), ("cid", channel),
            ("ac", "1"), ("pay", $"{pay}"),
        ];
        androidJavaObject.Call("StartActivityHelp",
            PathUtil.HELP_URL + string.Join('&', fields.Select(static field => $"{field.Key}={Uri.EscapeDataString(field.Value)}")));
    }
}
