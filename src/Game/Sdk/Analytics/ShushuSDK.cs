namespace Bannerhall.Game;

/// <summary>
/// The analytics service on the device: events, what every event carries, and what is known of the player. Until it
/// has been started, nothing is sent.
/// </summary>
public static class ShushuSDK
{
    static readonly PerGame<AndroidJavaObject?> service = new();

    public static void init()
    {
        service.Value ??= new("com/sdk/shushu/ShushuAnalytics");
        Call("Init");
    }

    public static void login(string account) => Call("Login", account);
    public static void trackEvent(string eventName, string json) => Call("trackEvent", eventName, json);

    /// <summary>Every later event carries these.</summary>
    public static void setSuperPara(string json) => Call("setSuperPara", json);
    public static void clearSuperPara() => Call("clearSuperTrackEvent");

    public static void user_set(string json) => Call("user_set", json);

    /// <summary>Only what isn't known yet.</summary>
    public static void user_setOnce(string json) => Call("user_setOnce", json);
    public static void user_add(string json) => Call("user_add", json);
    public static void user_delete() => Call("user_delete");

    static void Call(string method, params object?[] arguments) => service.Value?.Call(method, arguments);
}
