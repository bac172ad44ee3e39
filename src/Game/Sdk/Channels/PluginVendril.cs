/*
 * Connects the Vendril service, whose payments first pass an order server. BuildOrderParam2WWWForm
 * gives the fields of that order, and PayAccepted then opens the service's own payment with the
 * product's configured id. Sign-in and a switch of user both end in a check by the game's server.
 */
using System.Text.Json.Nodes;
using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginVendril() : OrderServerChannel("LoginVendrilMgr", "userid*token", "token | userid", PayTexts.Result)
{
    /// <summary>Where the channel's menu hangs on the screen, and how.</summary>
    const int showLocation = 1, showLocationType = 1;

    public override void OnLoginSuccess(string message)
    {
        // A message that Take refuses ends here: no check is asked for and no menu is shown.
        if (!Take(message)) return;
        PluginsSdkMgr.Instance.ReqSDKHttpLogin();
        Call("ShowMenuVendrilMgr", showLocation, showLocationType);
    }

    public override void OnLoginFail(string message) => Forget();

    public void OnSwitchSuccess(string message)
    {
        // The old player leaves before the new one signs in. Nothing is to be opened in between,
        // as the message already tells of the new user.
        ZAD.Logout(null);
        SignIn(message);
    }

    // "andriod" is what the service knows the platform by.
    protected override void Report(ChannelRole role) => Call("SetUserInfoVendrilMgr", role.ServerId, role.ServerName, "andriod", role.Name, role.Id);

    protected override OrderedDictionary<string, string> BuildOrderParam2WWWForm(PayInfo order) =>
        new() { ["orderid"] = order.orderId, ["userid"] = Told("token"), ["amount"] = order.amount, ["extra"] = order.Extra };

    protected override void PayAccepted(PayInfo order, JsonObject reply) =>
        Call("PayVendrilMgr", ZAD.ProductsCfgMgr.GetProductID(order.productName), order.amount, order.gold);

    public void OnPayCancel(string message) => NotPaid("支付取消");
}
