namespace Bannerhall.Game;

/// <summary>
/// The analytics service on the device: events, what every event carries, and what is known of the player. Until it
/// has been started, nearly nothing is sent.
/// </summary>
public static class ShushuSDK
{
    static readonly PerGame<AndroidJavaObject?> service = new();

    public static void init()
    {
        service.Value ??= Service();
        Call("Init");
    }

    public static void login(string account) => Call("Login", account);
    public static void trackEvent(string eventName, string json) => Call("trackEvent", eventName, json);

    /// <summary>Every later event carries these.</summary>
    public static void setSuperPara(string json) => Call("setSuperPara", json);
    public static void clearSuperPara() => Call("clearSuperTrackEvent");

    public static void user_set(string json) => Call("user_set", json);

    /// <summary>Only what isn't known yet. It goes out whether the service has been started or not.</summary>
    public static void user_setOnce(string json) => (service.Value ?? Service()).Call("user_setOnce", json);
    public static void user_add(string json) => Call("user_add", json);
    public static void user_delete() => Call("user_delete");

    static AndroidJavaObject Service() => new("com/sdk/shushu/ShushuAnalytics");

    static void Call(string method, params object?[] arguments) => service.Value?.Call(method, arguments);
}
