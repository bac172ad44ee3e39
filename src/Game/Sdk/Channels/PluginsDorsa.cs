/*
 * Connects the Velko service, whose sign-in message has five parts that are all kept for the
 * check. Results of payments come through UsualChannel; setLogIn and setLogOut let the service
 * itself start a sign-in or a logout.
 */
using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginsDorsa() : UsualChannel("LoginVelkoMgr", "token*channelId*userId*channelAction*extInfo",
    "token | channelId userId channelAction extInfo", texts: PayTexts.Result)
{
    public override void OnLoginFail(string message) => Forget();

    protected override void Report(ChannelRole role) => Call("SumitChannelData",
        role.Moment switch { RoleMoment.Created => "0", RoleMoment.Upgraded => "3", _ => "1" },
        role.Id, role.Name, role.Level, role.ServerId, role.ServerName, role.Balance, role.Alliance, role.Vip, role.CreatedAt);

    protected override void Pay(PayInfo order)
    {
        // Without a price no payment opens; an amount of 6 gives "60元宝".
        if (Price(order, times: 10) is not { } gold) return;
        // An empty openId goes out as the word "null", so the argument keeps its place and is
        // never blank.
        Call("PayVelkoMgr", order.tempId, gold + "元宝", order.openId == "" ? "null" : order.openId, "Ostravin", "游戏厂商名称", "", "", order.productName,
            order.Extra, order.amount, PayAddress);
    }

    public void OnPayCancel(string message) => NotPaid("支付取消");
    public void setLogIn(string message) => OpenUserLogin();
    public void setLogOut(string message) => OnLogoutSuccess(message);

    public override void OnExitGameSuccess(string message)
    {
        Forget();
        Object.Game.Quit();
    }
}
