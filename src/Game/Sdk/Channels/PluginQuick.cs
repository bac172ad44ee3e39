using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginQuick() : UsualChannel("LoginQuickMgr", "userid*token", "token | userid")
{
    public override void OnLoginFail(string message) => Forget();

    protected override void Report(ChannelRole role) => Call("SetGameRoleInfoQuickMgr", role.ServerId, role.ServerName, role.Name, role.Id, role.Balance,
        role.Vip, role.Level, role.Alliance, role.CreatedAt, role.AllianceId, "", "", "", "", "", "", "", role.Moment == RoleMoment.Created ? "1" : "0");

    public override void UserPay(ZEvent ev)
    {
        var order = PayInfo.Parse(ev.args ?? []);
        var (goods, count) = (ev.Text(15), ev.Text(16));      // the product as this channel names and counts it
        Call("PayQuickMgr", order.serverId, order.serverName, order.roleName, order.roleId, order.roleLv, order.vipLv, order.curGlod, order.unionName,
            order.orderId, goods, count, order.amount, order.tempId, order.Extra);
    }

    public void OnPayCancel(string message) => NotPaid();

    public override void OnUserSwitchSuccess(string message)
    {
        ZAD.Logout(null);
        SignIn(message);
    }

    public override void OnUserSwitchFail(string message) => Forget("token");

    public override void OnExitGameSuccess(string message)
    {
        Forget("token");
        Object.Game.Quit();
    }

    /// <summary>The device passes the back key on.</summary>
    public void Quick_Exit() => Call("Override_onBackPressed");
}
