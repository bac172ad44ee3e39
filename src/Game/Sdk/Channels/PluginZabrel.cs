/*
 * Connects the Zabrel service through UsualChannel's callbacks, with its own reports of the player
 * and its own payment call.
 */
using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginZabrel() : UsualChannel("LoginZabrelMgr", "userId*token", "token | userId", texts: PayTexts.Result)
{
    protected override void Report(ChannelRole role) => Call("PostData",
        role.Moment switch { RoleMoment.Entered => "1", RoleMoment.Upgraded => "2", _ => "3" }, role.Id, role.ServerName, role.Name,
        role.Level, role.CreatedAt);

    protected override void Pay(PayInfo order)
    {
        // Both prices must be known before anything is called. An amount of 6 goes out as 600 and
        // as "60元宝".
        if (Price(order, times: 100) is { } fen && Price(order, times: 10) is { } gold)
            Call("PayZabrelMgr", fen, order.Extra, gold + "元宝", order.productName, order.serverName, order.roleName, order.orderId);
    }

    /// <summary>The service goes on to know the user by his id.</summary>
    public override void OnLogoutSuccess(string message)
    {
        Forget("token");
        ZAD.Logout(OpenUserLogin);
    }
}
