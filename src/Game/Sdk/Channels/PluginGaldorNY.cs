using Brelm.SDK;

namespace Bannerhall.Game;

// The service expects a token and a signature, and checks the user alone.
public sealed class PluginGaldorNY() : UsualChannel("UserLoginGaldorNY", "userid", "token= | userid sign=", proof: "userid")
{
    const string LoginRole = "1";

    protected override void Report(ChannelRole role)
    {
        if (role.Moment == RoleMoment.Entered)
            Call("collectDataGaldorNY", LoginRole, role.ServerId, role.ServerName, role.Id, role.Name, role.Level, "");
    }

    protected override void Pay(PayInfo order)
    {
        if (Price(order, times: 10) is not { } gold) return;
        Call("PayGaldorNY", order.amount, order.serverId, gold, order.productName, $"{order.Extra}:{order.orderId}",
            string.Join('*', order.roleId, order.roleName, order.serverId, order.serverName, order.orderId));
    }

    /// <summary>With a reason it is a report of something odd, and the payment may still end well.</summary>
    public override void OnPayFail(string message)
    {
        if (message == "") NotPaid();
        else EDebug.Log("SDK 支付异常：" + message);
    }

    public override void OnLogoutSuccess(string message) => Call("SwitchAccGaldorNY");
    public void OnGameSwitchSuccess(string message) => SignOut(OpenUserLogin);
}
