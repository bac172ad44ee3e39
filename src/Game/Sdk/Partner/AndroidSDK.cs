using System.Text.Json.Nodes;

namespace Bannerhall.Game;

/// <summary>Kinds of role reports. The partner gets their names.</summary>
public enum SceneType { createRole = 1, enterServer, levelUp, exitServer, sdkLoginSucess }

/// <summary>A role as the partner takes it.</summary>
public sealed record RoleData(SceneType sceneType, string accoutId, string createRoleTime, string roleId, string roleName, string level, string vip,
    string logicId, string logicName, string partyName, string extra);

/// <summary>
/// The bridge to the partner's account service on the device: one method of the channel's service for each operation,
/// whose results come back as JSON texts to the object "AndroidCallBack".
/// </summary>
public sealed class AndroidSDK : Component
{
    public const string ObjectName = "AndroidCallBack";
    const string ManagerClass = "com.vashel.sdk.AndroidSDKManager", ToolClass = "com.vashel.sdk.SDKTool";
    const int Failed = 2;

    /// <summary>The channel of the last sign-in.</summary>
    string channel = "";

    /// <summary>Hears the results.</summary>
    public PluginPlenx CallBack { get; set; }

    public static AndroidSDK Create(PluginPlenx callBack)
    {
        var made = (RunningGame.Current.Objects.Find(ObjectName) ?? new SceneObject(ObjectName) { KeepAcrossScenes = true }).GetOrAdd<AndroidSDK>();
        made.CallBack = callBack;
        return made;
    }

    public void Login(string channel, string gameId)
    {
        this.channel = channel;
        CallSdkApi(channel, "Login", gameId);
    }

    /// <summary>Goes to the order's own channel.</summary>
    public void Pay(PartnerOrder order) =>
        CallSdkApi(order.channel, "Pay", order.gameId, order.plenxAccount, order.uid, order.cpOrder, order.currencyType, order.price,
        order.productId, order.productName, order.productDes, order.productUnit, order.roleId, order.roleName, order.roleLv, order.logicId, order.logicName,
        order.extra, order.inPurchaseID);

    public void UpdateRoleData(RoleData role) =>
        CallSdkApi(channel, "UpdateRoleData", role.sceneType.ToString(), role.accoutId, role.createRoleTime, role.roleId,
        role.roleName, role.level, role.vip, role.logicId, role.logicName, role.partyName, role.extra);

    public void Logout() => CallSdkApi(channel, "Logout");
    public void Exit() => CallSdkApi(channel, "Exit");
    public void Event(string name) => CallSdkApi(channel, "Event", name);
    public void StartWebView(string url) => CallSdkApi(channel, "StartWebView", url);

    public static List<string> GetChannlsList() =>
        Read(new AndroidJavaObject(ToolClass).Call<string>("getChannelString") ?? "")["channels"] is JsonArray all
            ? [.. all.Select(static one => one?.ToString() ?? "")]
            : [];

    // The device calls these by name.
    public void LoginCallBack(string dataJson)
    {
        var data = Read(dataJson);
        CallBack.OnLoginFinsh(State(data), Field(data, "accountId"), Field(data, "token"), Field(data, "uid"), Field(data, "error"));
    }

    public void PayCallBack(string dataJson) => Tell(CallBack.OnPayFinsh, dataJson);
    public void LogoutCallBack(string dataJson) => Tell(CallBack.OnLogoutFinsh, dataJson);
    public void ExitCallBack(string dataJson) => Tell(CallBack.OnExitFinsh, dataJson);

    static void Tell(Action<int, string> hears, string dataJson)
    {
        var data = Read(dataJson);
        hears(State(data), Field(data, "error"));
    }

    static void CallSdkApi(string channel, string method, params object?[] arguments)
    {
        if (new AndroidJavaObject(ManagerClass).Call<AndroidJavaObject>("GetAndroidSDK", channel) is { } service) service.Call(method, arguments);
        else EDebug.Log("error=GetAndroidSDK");
    }

    /// <summary>A text that is no object reads as an empty one: a failure.</summary>
    static JsonObject Read(string json)
    {
        try
        {
            return JsonNode.Parse(json) as JsonObject ?? [];
        }
        catch (System.Text.Json.JsonException)
        {
            return [];
        }
    }

    static int State(JsonObject data) => data["stateType"] is JsonValue state && state.TryGetValue(out int number) ? number : Failed;
    static string Field(JsonObject data, string key) => data[key]?.ToString() is { } text and not "null" ? text : "";
}
