/*
 * Hands reminders to the push service of the game's activity and keeps the player's wishes about
 * them in PushSwitches. PushLogin is the way in after a sign-in: it ties the device to the account
 * and then sets the repeating meal reminder.
 */
namespace Bannerhall.Game;

/// <summary>Reminders through a push service of the device's activity.</summary>
public sealed class PluginPush : IPluginSDK
{
    const int Times = 50095, HandoutId = 200;

    static AndroidJavaObject Host => PluginsSdkMgr.Instance.androidJavaObject;

    public override void Init() => Host.Call("RequiredInit");

    public void PushLogin(string account)
    {
        SetAliasAndTags(account, PluginsSdkMgr.Instance.channelId);
        SendNotification(account, PushType.GetPower, HandoutId, 0, Text(Texts.GameTitle), Text(Texts.MealIsReady), true, Text(Times));
    }

    public void SetAliasAndTags(string uid, string channels) => Host.Call("SetAliasAndTags", uid, channels);

    public void SendNotification(string account, PushType pushType, int id, float delay, string title, string message, bool isLoopTimer, string integralTimes)
    {
        var text = GameName.In(message);
        // A reminder that the player has turned off is still handed over, with 1 as its flag,
        // which is the reverse of GetPushState. The message goes out twice, in two places of the
        // call.
        Host.Call("OpenPushNotification", pushType.ToString(), id, delay, GameName.In(title), text, text, GetPushState(account, pushType) ? 0 : 1,
            isLoopTimer ? 1 : 0, integralTimes);
    }

    public static bool GetPushState(string account, PushType pushType) => PushSwitches.IsOn(account, pushType);
    /// <summary>
    /// Toggle stores the new state and tells the device; the result is whether reminders are on
    /// now.
    /// </summary>
    public bool SettingPushState(string account, PushType pushType, bool isLoopTimer) => PushSwitches.Toggle(Host, account, pushType, isLoopTimer);

    public void StopPush() => Host.Call("StopPush");
    public void ResumePush() => Host.Call("ResumePush");
}

/// <summary>Crash reports. They reach their service through the log; nothing is left to do here.</summary>
public sealed class PluginBugly : IPluginSDK
{
    public override void Init() { }
}
