using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginHuawei() : UsualChannel("LoginHuaweiMgr", "gameAuthSign*playerId*appId*ts", "| gameAuthSign playerId appId ts",
    proof: "playerId", PayTexts.ResultWithReason)
{
    public override void OpenUserLogin()
    {
        Call("CheckUpdateHuawei");
        base.OpenUserLogin();
    }

    protected override void Report(ChannelRole role)
    {
        if (role.Moment == RoleMoment.Upgraded) Call("UpGameInfoHuawei", role.Level, role.Name, role.ServerName, role.Alliance);
    }

    protected override void Pay(PayInfo order)
    {
        if (Price(order, times: 10) is { } gold)
            Call("PayHuaweiMgr", order.amount + ".00", order.productName, gold + "元宝", order.orderId, order.Extra, PayAddress);
    }

    // The store has looked for an update of its own already.
    public override void OnLogoutSuccess(string message) => SignOut(() => base.OpenUserLogin());
    public override void OnUserSwitchSuccess(string message) => OnLogoutSuccess(message);
}
