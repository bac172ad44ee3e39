using System.Collections;
using System.Globalization;

namespace Bannerhall.Game;

// Signing in through a channel: it proves who the player is, and the account service checks the proof.
partial class PluginsSdkMgr
{
    /// <summary>The name last used with an account of the game's own.</summary>
    public string username { get; private set; } = "";

    /// <summary>Whether the channel's sign-in has been done; true without a channel.</summary>
    /// <param name="isOpenUseLogin">Opens it when not.</param>
    public bool IsLoginSuccess(bool isOpenUseLogin) => Channel?.IsLoginSuccess(isOpenUseLogin) ?? true;

    public void OpenUserLogin() => Channel?.OpenUserLogin();

    /// <summary>Has the account service check the channel's sign-in. Its answer is raised for the login screen.</summary>
    public void ReqSDKHttpLogin()
    {
        if (Channel is { } channel) StartRoutine(SendHttpLogin(channel.ReqSDKHttpLogin()));
    }

    public void ReqHttpLogin(string name, string password) => StartRoutine(SendHttpLogin(new()
    {
        ["username"] = name == "" ? username : name, ["password"] = password, ["cmdID"] = "6003", ["checkID"] = DeviceID, ["userType"] = UserType(otherwise: 2),
    }));

    public void ReqHttpRegister(string name, string password) => StartRoutine(SendHttpLogin(new()
    {
        ["username"] = username = name, ["password"] = password, ["cmdID"] = "6001", ["checkID"] = DeviceID, ["userType"] = UserType(otherwise: 2),
    }));

    public bool isAutoRelogin() => true;

    /// <summary>What kind of player the version record makes of this client's.</summary>
    public static string UserType(uint otherwise) =>
        (VersionMgr.Instance.userType is var type and not 0 ? type : otherwise).ToString(CultureInfo.InvariantCulture);

    /// <summary>Sends the fields in their order. Without any there is nothing to check, and no answer.</summary>
    public IEnumerator SendHttpLogin(OrderedDictionary<string, string> fields)
    {
        LOGIN_SERVER_CONNECTION.Raise();
        if (fields.Count == 0) yield break;
        EDebug.Log("http登录：" + PathUtil.LOGIN_URL);      // without the query, which carries the proof
        var request = WebPost.Form(PathUtil.LOGIN_URL + string.Join('&', fields.Select(static field => $"{field.Key}={Uri.EscapeDataString(field.Value)}")));
        yield return request;
        if (request.Error != null)
        {
            EDebug.Log("http登录失败！！！" + request.Error);
            SDKLOGINERROR.Raise();
            yield break;
        }
        EDebug.Log("http登录成功！！！");
        SDKLOGINSUCCESS.Raise(request.Text);
    }
}
