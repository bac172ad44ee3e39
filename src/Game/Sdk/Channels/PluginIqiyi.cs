using Brelm.SDK;

namespace Bannerhall.Game;

// The service asks for a token, and checks the user alone.
public sealed class PluginIqiyi() : UsualChannel("UserLoginIqiyi", "userid*time*sign*gameid", "token=token | userid", proof: "userid")
{
    public override void OnLoginFail(string message) => ForgetUser();

    /// <summary>The new user comes with the news: there is nothing to open, only to check.</summary>
    public override void OnUserSwitchSuccess(string message)
    {
        isOut = true;
        if (Take(message)) ZAD.Logout(PluginsSdkMgr.Instance.ReqSDKHttpLogin);
    }

    protected override void Report(ChannelRole role)
    {
        if (role.Moment == RoleMoment.Entered) Call("EnterGameIqiyi", role.ServerId);
        if (role.Moment == RoleMoment.Created) Call("CreateRoleIqiyi", role.ServerId);
    }

    protected override void Pay(PayInfo order) => Call("PayIqiyi", order.amount, order.roleId, order.serverId, $"{order.Extra}::{Told("gameid")}");

    public override void OnLogoutSuccess(string message)
    {
        isOut = true;
        Call("UserLogoutIqiyi");
    }

    public void LogoutSuccess(string message) => isOut = true;
    public override void OnExitGameSuccess(string message) => ForgetUser();

    /// <summary>The game's number with the channel stays.</summary>
    void ForgetUser() => Forget("userid", "time", "sign");
}
