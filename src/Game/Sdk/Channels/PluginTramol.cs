using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginTramol() : UsualChannel("LoginTraMol", "_*_*_*_*_*_*userid*_*token", "token | userid", proof: "userid")
{
    const string GoldForYuan = "1:10";

    // The service takes the VIP level in two places.
    protected override void Report(ChannelRole role) => Call("collectDataTraMol", role.ServerId, role.ServerName, role.Id, role.Name, role.Level, role.Vip,
        role.Gold, role.AllianceId, role.CreatedAt, role.Vip);

    protected override void Pay(PayInfo order) => Call("PayTraMol", order.orderId, ZAD.ProductsCfgMgr.GetProductID(order.productName), order.productType,
        order.productName, order.amount, order.serverId, order.serverName, order.roleId, order.roleName, order.roleLv, order.vipLv, order.curGlod,
        order.unionName, GoldForYuan, order.Extra);

    public override void OnLogoutSuccess(string message)
    {
        isOut = true;
        base.OnLogoutSuccess(message);
    }
}
