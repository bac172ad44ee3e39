using System.Globalization;
using System.Text.Json.Nodes;
using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginOrlet() : OrderServerChannel("LoginOrletMgr", "userid*token*time", "token | time userid configId=77")
{
    /// <summary>The game's number with the channel closes what its order server gives back.</summary>
    const string GameMark = "::140";

    /// <summary>What the version record says of the channel, up to the first bar.</summary>
    static string SdkInfo => VersionMgr.Instance.currentVS?.sdkinfo.Split('|', StringSplitOptions.RemoveEmptyEntries).FirstOrDefault() ?? "";

    public override void OnLoginFail(string message) => Forget("userid", "token");

    protected override void Report(ChannelRole role)
    {
        var method = role.Moment switch { RoleMoment.Created => "CreateRoleOrletMgr", RoleMoment.Upgraded => "LevelRoleOrletMgr", _ => "LoginRoleOrletMgr" };
        string[] level = role.Moment == RoleMoment.Upgraded ? [role.Level] : [];
        var now = DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        Call(method, [role.Id, role.Name, .. level, "0", "0", role.ServerName, role.ServerId, "0", now, SdkInfo]);
    }

    protected override PayInfo? Priced(PayInfo order) => Price(order, times: 100) is { } fen ? order with { amount = fen } : null;

    protected override OrderedDictionary<string, string> BuildOrderParam2WWWForm(PayInfo order) => new()
    {
        ["money"] = order.amount, ["roleid"] = order.roleId, ["serverid"] = order.serverId, ["cpExpansion"] = order.Extra + GameMark,
        ["orderTitle"] = order.productName, ["orderDesc"] = order.productName, ["productId"] = order.tempId, ["cpOrderId"] = order.orderId,
        ["username"] = Told("userid"),
    };

    protected override void PayAccepted(PayInfo order, JsonObject reply) =>
        Call("PayOrletMgr", order.productName, order.amount, order.roleId, order.serverId, reply["orderNumber"]?.ToString() ?? "", order.Extra + GameMark);

    /// <summary>The player asks to leave; the channel says when he has.</summary>
    public override void OnLogoutSuccess(string message)
    {
        Forget();
        Call("LogoutOrletMgr");
    }

    public void LogoutSuccess(string message) => ZAD.Logout(OpenUserLogin);
}
