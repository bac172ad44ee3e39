using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginQuvo() : UsualChannel("openUserLogin", "token", "token |")
{
    /// <summary>The game itself has asked for another account, and is at the login screen already.</summary>
    bool isOpenUserSwitch;

    public override void OnLoginSuccess(string message) => SignInOnce(message);
    public override void OnLoginFail(string message) => Forget();

    protected override void Report(ChannelRole role) =>
        Call(role.Moment switch { RoleMoment.Created => "CreatRole", RoleMoment.Upgraded => "RoleUpgrade", _ => "RoleEnterGame" }, [.. role.First(11)]);

    protected override void Pay(PayInfo order) => Call("UserPay", order.amount, order.orderId, order.productName, order.productType, order.roleId,
        order.roleName, order.roleLv, order.serverId, order.serverName);

    /// <summary>The login screen finds the new proof by itself.</summary>
    public override void OnUserSwitchSuccess(string message)
    {
        if (!isOpenUserSwitch) ZAD.Logout(null);
        isOpenUserSwitch = false;
        Take(message);
    }

    public override void OnUserSwitchFail(string message)
    {
        isOpenUserSwitch = false;
        Forget();
    }

    public override void OnLogoutSuccess(string message) => SignOut(OpenUserSwitch);
    public override void OnExitGameSuccess(string message) => Forget();

    void OpenUserSwitch()
    {
        isOpenUserSwitch = true;
        EDebug.Log($"打开切换转换:{Object.Game.Clock.RealTime:0.0}");
        Call("openUserSwitch");
    }
}
