using Brelm.SDK;

namespace Bannerhall.Game;

// The service asks for a token, and checks the user alone.
public sealed class PluginMirabon() : UsualChannel("LoginMirabon", "userid*account", "token=token | userid", proof: "userid", PayTexts.ResultWithReason)
{
    protected override void Report(ChannelRole role)
    {
        if (role.Moment != RoleMoment.Created)
            Call("UpGameInfoMirabon", role.Name, role.Level, role.ServerId, role.ServerName, role.Gold, role.Sentence, role.Vip);
    }

    protected override void Pay(PayInfo order) =>
        Call("PayMirabon", order.curGlod, order.vipLv == "" ? "0" : order.vipLv, order.tempId, order.productName, order.amount, order.Extra);

    public override void OnLogoutSuccess(string message)
    {
        isOut = true;
        base.OnLogoutSuccess(message);
    }
}
