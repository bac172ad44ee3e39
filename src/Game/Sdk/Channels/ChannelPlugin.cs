using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brelm.SDK;

namespace Bannerhall.Game;

/// <summary>
/// What the channels have in common. The device names a method, and every channel that is attached hears it: an answer
/// that a channel doesn't override is another channel's, and means nothing to it.
/// </summary>
/// <param name="loginMethod">The activity's method that shows the channel's sign-in; null where that comes by itself.</param>
/// <param name="form">What the channel tells of a sign-in, as a <see cref="SignInForm"/>.</param>
/// <param name="check">
/// What the account service checks it by: names out of the form, or "name=text" for what is always the same. "|" stands for
/// the device's id and the kind of player, which every check has.
/// </param>
/// <param name="proof">The part that a signed-in player has; null where the channel sees to it that there is always one.</param>
public abstract class ChannelPlugin(string? loginMethod, string form, string check, string? proof = "token") : IPluginGameSDK
{
    const double RepeatSeconds = 1;
    const float ReopeningSeconds = 0.3f;

    readonly SignInForm form = new(form);

    /// <summary>What the channel has told of the player.</summary>
    readonly Dictionary<string, string> told = [];

    /// <summary>The channel has just signed the player out, and needs a moment before it can show its sign-in again.</summary>
    protected bool isOut;

    double signedInAt = double.NegativeInfinity;

    protected static string PayAddress => VersionMgr.Instance.currentVS?.paycburl ?? "";
    protected static string OrderAddress => VersionMgr.Instance.currentVS?.orderurl ?? "";

    public override void Init()
    {
        base.Init();
        Hear(PluginsSdkMgr.CREATEROLE, CreatRole);
        Hear(PluginsSdkMgr.ROLEUPGRADE, RoleUpgrade);
    }

    /// <summary>Empty while players sign in without a channel.</summary>
    public sealed override OrderedDictionary<string, string> ReqSDKHttpLogin()
    {
        var fields = new OrderedDictionary<string, string>();
        if (!VersionMgr.Instance.isSdkLogin) return fields;
        fields["cmdID"] = "6007";
        foreach (var field in check.Split(' '))
            if (field == "|") (fields["checkID"], fields["userType"]) = (PluginsSdkMgr.Instance.DeviceID, PluginsSdkMgr.UserType(otherwise: 3));
            else if (field.Split('=') is [var name, var text]) fields[name] = text;
            else fields[field] = Told(field);
        return fields;
    }

    public sealed override bool IsLoginSuccess(bool isOpenUseLogin)
    {
        if (!VersionMgr.Instance.isSdkLogin || proof == null || Told(proof) != "") return true;
        if (isOpenUseLogin) OpenUserLogin();
        return false;
    }

    public override void OpenUserLogin()
    {
        if (loginMethod == null) return;
        EDebug.Log($"打开登录界面:{Object.Game.Clock.RealTime:0.0}");
        if (isOut) BehaviourUtil.DelayCall(ReopeningSeconds, () => Call(loginMethod));
        else Call(loginMethod);
        isOut = false;
    }

    public sealed override void RoleEnterGame(ZEvent ev) => Report(new(RoleMoment.Entered, ev));
    void CreatRole(ZEvent ev) => Report(new(RoleMoment.Created, ev));
    void RoleUpgrade(ZEvent ev) => Report(new(RoleMoment.Upgraded, ev));

    public override void UserPay(ZEvent ev)
    {
        var order = PayInfo.Parse(ev.args ?? []);
        EDebug.Log($"{GetType().Name} 价格:{order.amount} 商品名称:{order.productName} 订单号:{order.orderId} 扩展参数:{order.Extra}");
        Pay(order);
    }

    /// <summary>Tells the channel of the player's role.</summary>
    protected virtual void Report(ChannelRole role) { }

    /// <summary>Asks the channel for a payment.</summary>
    protected virtual void Pay(PayInfo order) { }

    public override void OnInitSuccess(string message) => EDebug.Log($"{GetType().Name} SDK 初始化成功！");
    public override void OnInitFail(string message) => EDebug.Log($"{GetType().Name} SDK 初始化失败！{message}");
    public override void OnLoginSuccess(string message) { }
    public override void OnLoginFail(string message) { }
    public override void OnUserSwitchSuccess(string message) { }
    public override void OnUserSwitchFail(string message) { }
    public override void OnPaySuccess(string message) { }
    public override void OnPayFail(string message) { }
    public override void OnExitGameSuccess(string message) { }
    public override void OnExitGameFail(string message) { }
    public override void OnLogoutSuccess(string message) { }
    public override void OnLogoutFail(string message) => EDebug.Log($"{GetType().Name} SDK 用户退出失败！{message}");

    /// <summary>Calls a method of the activity that the game runs in.</summary>
    protected static void Call(string method, params object?[] arguments) => PluginsSdkMgr.Instance.androidJavaObject.Call(method, arguments);

    /// <summary>What the channel has told under a name; empty before the sign-in and after leaving.</summary>
    protected string Told(string name) => told.GetValueOrDefault(name, "");

    /// <summary>Keeps what a message tells, and has the account service check it.</summary>
    protected void SignIn(string message)
    {
        if (Take(message)) PluginsSdkMgr.Instance.ReqSDKHttpLogin();
    }

    /// <summary>The same for services that tell of one sign-in twice.</summary>
    protected void SignInOnce(string message)
    {
        if (TakeOnce(message)) PluginsSdkMgr.Instance.ReqSDKHttpLogin();
    }

    protected bool TakeOnce(string message)
    {
        var (now, known) = (Object.Game.Clock.RealTime, Told("token"));
        if (now - signedInAt < RepeatSeconds && known != "" && form.Read(message)?["token"] == known)
        {
            EDebug.Log("登录回调return");
            return false;
        }
        if (!Take(message)) return false;
        signedInAt = now;
        return true;
    }

    /// <returns>False, and nothing has changed, when the message lacks some of its parts.</returns>
    protected bool Take(string message)
    {
        if (form.Read(message) is not { } parts)
        {
            EDebug.LogError($"{GetType().Name}: a message has too few parts.");
            return false;
        }
        foreach (var (name, part) in parts) Keep(name, part);
        return true;
    }

    protected void Keep(string name, string part) => told[name] = part;

    /// <param name="names">Everything when none is named.</param>
    protected void Forget(params ReadOnlySpan<string> names)
    {
        if (names.IsEmpty) told.Clear();
        foreach (var name in names) told.Remove(name);
    }

    /// <param name="next">Runs only where the login screen shows already; elsewhere the player is taken there.</param>
    protected void SignOut(Action? next)
    {
        Forget();
        ZAD.Logout(next);
    }

    /// <param name="shown">What the player reads; nothing by default.</param>
    protected static void Paid(string shown = "") => EndPayment(PluginsSdkMgr.PAY_SUCCESS.Name, shown);
    protected static void NotPaid(string shown = "") => EndPayment(PluginsSdkMgr.PAY_FAIL.Name, shown);

    /// <summary>Null for a text that holds no object.</summary>
    protected JsonObject? ReadObject(string text)
    {
        try
        {
            if (JsonNode.Parse(text) is JsonObject read) return read;
        }
        catch (JsonException) { }
        EDebug.LogError($"{GetType().Name}: an answer is no JSON object.");
        return null;
    }

    /// <summary>The price times a factor, 100 for fen and 10 for gold. Null when it isn't a whole number: then nothing is ordered.</summary>
    protected string? Price(PayInfo order, int times)
    {
        if (long.TryParse(order.amount, NumberStyles.None, CultureInfo.InvariantCulture, out var yuan) && yuan <= int.MaxValue / times)
            return (yuan * times).ToString(CultureInfo.InvariantCulture);
        EDebug.LogError($"{GetType().Name}: \"{order.amount}\" is no price.");
        return null;
    }

    static void EndPayment(string name, string shown)
    {
        EDebug.Log($"SDK 支付: {name} {shown}");
        if (shown != "") FloatTextMgr.Show(shown);
        ZEventCenter.DispatchEvent(new ZEvent(name));
    }
}
