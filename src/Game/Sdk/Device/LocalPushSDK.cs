namespace Bannerhall.Game;

/// <summary>Kinds of local notifications; also the ids of those that come once.</summary>
public enum PushType { Power = 100, GetPower = 200, Energy = 300, System = 400 }

/// <summary>Which reminders a player of this device wants. None is off until he says so.</summary>
static class PushSwitches
{
    public static bool IsOn(string account, PushType kind) => StoredSettings.GetInt(account + kind) == 0;

    /// <summary>Turns the reminders of a kind off, or on again, and tells the device.</summary>
    /// <returns>Whether they are on now.</returns>
    public static bool Toggle(AndroidJavaObject device, string account, PushType kind, bool isLoopTimer)
    {
        var isOff = IsOn(account, kind);
        StoredSettings.Set(account + kind, isOff ? 1 : 0);
        device.Call("ClosePushNotification", kind.ToString(), isOff ? 1 : 0, isLoopTimer ? 1 : 0);
        return !isOff;
    }
}

/// <summary>Notifications that the device shows by itself at a time, also when the game isn't running.</summary>
public sealed class LocalPushSDK : Component
{
    readonly AndroidJavaObject androidJavaClass = new("com/plenx/pusher/MessageUtil");

    static string GetPackageName => PluginsSdkMgr.Instance.androidJavaObject.Call<string>("getPackageName") ?? "";

    public void SendNotification(string account, PushType pushType, int id, float delay, string title, string message, bool isLoopTimer = false,
        string integralTimes = "")
    {
        EDebug.Log($"Reminder {pushType} {id} in {delay} s: {title}");
        androidJavaClass.Call("addOnceAlarm", id, GameName.In(title), GameName.In(message), GetPackageName, (long)delay);
    }

    /// <param name="interval">Hours.</param>
    public void SendRepeatNotification(string account, PushType pushType, int id, int week, int hour, int min, string title, string message, int interval) =>
        androidJavaClass.Call("addRepeatAlarm", id, GameName.In(title), GameName.In(message), GetPackageName, week, hour, min, interval);

    public void StopPushById(int id) => androidJavaClass.Call("cancelAlarm", id);
    public void StopPush() => androidJavaClass.Call("setUseDND", false);
    public void ResumePush() => androidJavaClass.Call("setUseDND", true);

    public static bool GetPushState(string account, PushType pushType) => PushSwitches.IsOn(account, pushType);

    public bool SettingPushState(string account, PushType pushType, bool isLoopTimer) => PushSwitches.Toggle(androidJavaClass, account, pushType, isLoopTimer);
}
