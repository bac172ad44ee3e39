using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class Plugin360() : UsualChannel("Login360Mgr", "token", "token |", texts: PayTexts.ResultWithReason)
{
    const string Unknown = "无";

    protected override void Report(ChannelRole role) => Call("UpGameInfo360",
        role.Moment switch { RoleMoment.Created => "createRole", RoleMoment.Upgraded => "levelUp", _ => "enterServer" },
        role.Friends, role.GoldItem, role.Gold, role.ServerId, role.ServerName, role.Id, role.Name, Unknown, role.Level, role.Power, role.Vip,
        role.AllianceId, role.Alliance, Unknown);

    protected override void Pay(PayInfo order)
    {
        if (Price(order, times: 100) is not { } fen) return;
        Call("Pay360Mgr", fen, order.productName, order.tempId, PayAddress, GameName.Value, order.roleName, order.roleId, order.Extra, order.orderId,
            order.serverId, order.serverName, "10", "元宝", order.roleLv, order.curGlod, order.vipLv, order.unionName, order.openId);
    }

    // Leaving is always a change of the account here.
    public override void OnLogoutSuccess(string message) { }
    public override void OnUserSwitchSuccess(string message) => SignOut(OpenUserLogin);
}
