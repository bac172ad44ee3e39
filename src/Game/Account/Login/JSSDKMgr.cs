using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Bannerhall.Game;

/// <summary>
/// Speaks to the account service. Fields travel in the address, closed by an MD5 over them and a key that the service
/// shares; what it answers is raised as an event, for the login screen to read.
/// </summary>
public sealed class JSSDKMgr : IZUpdate
{
    public static readonly GameEvent<string> GuestMade = new(PanelEventID.EV_FAST_LOGIN);
    public static readonly GameEvent<string> PasswordChanged = new(PanelEventID.EV_CHANGE_PASSWORD);

    const float BeforeFirstPoll = 0.01f;

    readonly string signKey = BuildSettings.Get("signKey");
    readonly byte[] encryptKey = Convert.FromHexString(BuildSettings.Get("encryptKey"));
    readonly List<JSWWWUnit> wwwList = [];

    public delegate void WWWJSCallBack(bool success, string arg);

    /// <summary>A request under way, and who waits for it.</summary>
    sealed record JSWWWUnit(WebPost JSwww, WWWJSCallBack callback);

    public JSSDKMgr() => AllUpdate.AddUpdate(this);

    public void ReqHttpLogin(string username, string password) => SendAccount("6003", username, password);
    public void ReqHttpRegister(string username, string password) => SendAccount("6001", username, password);

    public void ReqHttpFastLogin() => Send(Answered(GuestMade, "游客登陆"),
        ("checkID", DeviceID), ("cmdID", "6011"), ("userType", UserType));

    public void ReqHttpChangePassWord(string username, string beforPassWord, string curPassWord) => Send(Answered(PasswordChanged, "修改密码"),
        ("checkID", DeviceID), ("cmdID", "6009"), ("newPassword", PasswordEncrypt(curPassWord)), ("oldPassword", PasswordEncrypt(beforPassWord)),
        ("userType", UserType), ("username", username));

    public void ReqHttpQueueLogin(string username) => Send(OnQueue,
        ("username", username),
        ("serverID", ZORUR.GameDataMgr.loginData.CurrentServerUnit.server_id.ToString(CultureInfo.InvariantCulture)), ("cmdID", "6012"));

    /// <summary>A password as it travels: its bytes, mixed with a shared table, in hexadecimal.</summary>
    public string PasswordEncrypt(string password) => Convert.ToHexStringLower(Mix(Encoding.UTF8.GetBytes(password)));

    public string PasswordDecrypt(string password) => Encoding.UTF8.GetString(Mix(Convert.FromHexString(password.AsSpan(0, password.Length & ~1))));

    public string GetSign(IEnumerable<KeyValuePair<string, string>> parameters)
    {
        var text = string.Concat(parameters.Select(static field => $"{field.Key}={field.Value}&")) + "key=" + signKey;
        return Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
    }

    public void JSRequest(IEnumerable<KeyValuePair<string, string>> parameters, WWWJSCallBack callBack, string log)
    {
        var query = string.Join('&', parameters.Select(static field => $"{field.Key}={Uri.EscapeDataString(field.Value)}"));
        EDebug.Debug($"{log}：{PathUtil.LOGIN_URL}");      // without the query, which carries passwords
        var request = WebPost.Form(PathUtil.LOGIN_URL + query);
        BehaviourUtil.DelayCall(BeforeFirstPoll, wwwList.Add, new JSWWWUnit(request, callBack));
    }

    public void ZUpdate()
    {
        for (var i = wwwList.Count - 1; i >= 0; i--)
        {
            var (request, callback) = wwwList[i];
            if (!request.IsDone) continue;
            wwwList.RemoveAt(i);      // first: the answer may lead to the next request
            callback(request.Error == null, request.Error ?? request.Text);
        }
    }

    static string DeviceID => ZAD.PluginsSdkMgr.DeviceID;

    static string UserType => VersionMgr.Instance.userType is var type and not 0 ? type.ToString(CultureInfo.InvariantCulture) : "2";

    void SendAccount(string command, string username, string password)
    {
        (string, string)[] fields =
            [("checkID", DeviceID), ("cmdID", command), ("password", PasswordEncrypt(password)), ("userType", UserType), ("username", username)];
        PluginsSdkMgr.LOGIN_SERVER_CONNECTION.Raise();
        Send(OnLogin, fields);
    }

    void Send(WWWJSCallBack callBack, params (string Key, string Value)[] fields)
    {
        List<KeyValuePair<string, string>> all = [.. fields.Select(static field => KeyValuePair.Create(field.Key, field.Value))];
        all.Add(KeyValuePair.Create("sign", GetSign(all)));
        JSRequest(all, callBack, nameof(JSRequest));
    }

    static void OnLogin(bool success, string arg)
    {
        EDebug.Log(success ? "http登录成功！！！" : "http登录失败！！！" + arg);
        if (success) PluginsSdkMgr.SDKLOGINSUCCESS.Raise(arg);
        else PluginsSdkMgr.SDKLOGINERROR.Raise();
    }

    static void OnQueue(bool success, string arg)
    {
        EDebug.Log(success ? "http排队登录成功！！！" : "http登录失败！！！" + arg);
        if (success) PluginsSdkMgr.QUEUELOGIN.Raise(arg);
    }

    static WWWJSCallBack Answered(GameEvent<string> happening, string what) => (success, arg) =>
    {
        EDebug.Log(success ? $"http{what}成功！！！" : $"http{what}失败！！！{arg}");
        happening.Raise(arg);
    };

    byte[] Mix(byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++) bytes[i] ^= encryptKey[i % encryptKey.Length];
        return bytes;
    }
}

partial class ZORUR
{
    JSSDKMgr jsSDKMgr;
    public static JSSDKMgr JSSDKMgr => zad.jsSDKMgr;
}
