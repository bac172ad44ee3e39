/*
 * Connects the Xiaomi service through UsualChannel's callbacks and adds its payment call, whose
 * values go by position, so their order must stay.
 */
using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginXiaomi() : UsualChannel("LoginXiaomiMgr", "userid*token", "token | userid", texts: PayTexts.Result)
{
    public override void OnLoginFail(string message) => Forget();

    protected override void Pay(PayInfo order) => Call("PayXiaomiMgr", order.orderId, order.Extra, order.amount, order.curGlod, order.vipLv, order.roleLv,
        order.unionName, order.roleName, order.roleId, order.serverName);

    public void OnPayCancel(string message) => NotPaid("支付取消");
}
