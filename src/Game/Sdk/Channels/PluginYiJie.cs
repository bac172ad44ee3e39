/*
 * Connects the game to a native library that serves many stores. Init names LoginResult as the
 * listener, OpenUserLogin starts a sign-in, and the answers come back as JSON texts to the public
 * methods here. A good sign-in is kept under the names in the user table and then checked by the
 * game's server. Calls to the library go through Native, which puts the activity first.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Brelm.SDK;

namespace Bannerhall.Game;

/// <summary>Many stores behind one service. It is a native library, which is told of the activity with every call.</summary>
public sealed class PluginYiJie() : ChannelPlugin(loginMethod: null, form: "", "token | appid userid sdkid", proof: "id")
{
    const string dllImportName = "dodavOnlineUnityHelper";

    /// <summary>The members that tell of the player, under the names by which he is checked.</summary>
    static readonly (string Name, string Member)[] user =
        [("id", "id"), ("token", "token"), ("appid", "productcode"), ("userid", "channeluserid"), ("sdkid", "channelid")];

    public override void Init()
    {
        base.Init();
        // The library answers by object and method name, so LoginResult must stay public: the host
        // looks for public methods only.
        Native("setLoginListener", PluginsSdkMgr.ObjectName, nameof(LoginResult));
    }

    public override void OpenUserLogin()
    {
        EDebug.Log("打开易接登录界面");
        Native("login", PluginsSdkMgr.ObjectName);
    }

    public void LoginResult(string message)
    {
        if (ReadObject(message) is not { } answer) return;
        switch (answer["result"]?.ToString())
        {
            // The id must read as a whole number. A "1" with the id "abc" or without userinfo
            // matches no case and is passed over in silence.
            case "1" when answer["userinfo"] is JsonObject told && long.TryParse(told["id"]?.ToString(), CultureInfo.InvariantCulture, out _):
                // A member missing from the answer is kept as empty text, so no value of an
                // earlier player stays behind.
                foreach (var (name, member) in user) Keep(name, told[member]?.ToString() ?? "");
                VersionMgr.Instance.cch_id = Told("sdkid");
                PluginsSdkMgr.Instance.ReqSDKHttpLogin();
                break;
            // "0" tells of a logout and counts only while an id is kept; otherwise nobody is there
            // to log out.
            case "0" when Told("id") != "":
                OnLogoutSuccess("");
                break;
            case "2":
                EDebug.Log("登录失败!\n" + answer["customParams"]);
                break;
        }
    }

    protected override void Report(ChannelRole role)
    {
        var isEntering = role.Moment == RoleMoment.Entered;
        // Empty texts are replaced where a fallback is given: a level "" goes out as "1". The id
        // gets its "0" only on an upgrade, and the zone's "1" is not used on entering.
        Native("setData", role.Moment switch { RoleMoment.Created => "createrole", RoleMoment.Upgraded => "levelup", _ => "enterServer" }, JSON.stringify(new
        {
            roleId = role.Moment == RoleMoment.Upgraded ? Or(role.Id, "0") : role.Id,
            roleName = role.Name,
            roleLevel = Or(role.Level, "1"),
            zoneId = isEntering ? role.ServerId : Or(role.ServerId, "1"),
            zoneName = role.ServerName,
            balance = Or(role.Balance, "0"),
            vip = Or(role.Vip, "1"),
            partyName = Or(role.Alliance, "无帮派"),
            roleCTime = role.CreatedAt,
            roleLevelMTime = role.UpgradedAt,
        }));
        if (isEntering) Native("setRoleData", [.. role.First(5)]);

        static string Or(string text, string otherwise) => text == "" ? otherwise : text;
    }

    protected override void Pay(PayInfo order)
    {
        // Without a price no payment opens. ToWhole turns the text "600" into 600, and a text that
        // is no whole number into 0.
        if (Price(order, times: 100) is { } fen)
            Native("pay", PluginsSdkMgr.ObjectName, EventItems.ToWhole(fen), order.productName, 1, order.Extra, PayAddress, nameof(PayResult));
    }

    /// <summary>The service tells the game's server how a payment ended; here it is only noted.</summary>
    public void PayResult(string message)
    {
        var ended = ReadObject(message)?["result"]?.ToString() switch { "0" => "支付成功！", "1" => "支付失败！", "2" => "pay order No！", _ => null };
        if (ended != null) EDebug.Log(ended);
    }

    public override void OnLogoutSuccess(string message)
    {
        // Forgetting comes first: if the library answers this logout with "0", LoginResult finds
        // no id and doesn't start it again.
        Forget();
        Native("logout", "LoginOut");
        ZAD.Logout(OpenUserLogin);
    }

    public void InitResponse(string message) => EDebug.Log(ReadObject(message)?["tag"]?.ToString() == "success" ? "init 成功" : "init 失败");

    /// <summary>The back key: the service asks the player whether he means to leave.</summary>
    public void onBackPressed_YJ(string message) => Native("exit", PluginsSdkMgr.ObjectName, nameof(ExitResult));

    public void ExitResult(string message)
    {
        // "0" needs data "true" as well, while "1" quits whatever the data; an unreadable answer
        // leaves the game running.
        if (ReadObject(message) is { } answer && (answer["result"]?.ToString(), answer["data"]?.ToString()) is ("0", "true") or ("1", _)) Object.Game.Quit();
    }

    static void Native(string function, params object?[] arguments) =>
        new AndroidJavaObject(dllImportName).Call(function, [PluginsSdkMgr.Instance.androidJavaObject, .. arguments]);
}
