using Brelm.SDK;

namespace Bannerhall.Game;

// The account service reads the user's id under both spellings.
public sealed class PluginJinLi() : PhoneStoreChannel("JinLi", "playerId;token;userId+userid", "token userId playerId | userid")
{
    /// <summary>This store only hears of the role with a payment.</summary>
    protected override void Report(ChannelRole role) { }

    protected override void Pay(PayInfo order) =>
        Buy(order.amount, [order.roleId, order.roleName, order.roleLv, order.serverId, order.serverName], order, OrderAddress);

    public void onJinLiLoginSuccess(string message) => SignInOnce(message);
    public void OnPayJinLiSuccess(string message) => Paid();
    public void OnPayJinLiError(string message) => NotPaid();

    // The device says it either way.
    public void OnLogoutFlyme(string message) => SignOut(OpenUserLogin);
    public override void OnLogoutSuccess(string message) => SignOut(OpenUserLogin);
}
