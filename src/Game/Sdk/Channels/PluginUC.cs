/*
 * Connects the game to the UC service. The public on… methods receive the service's news of
 * sign-in, payment and leaving and hand it to ChannelPlugin's steps; Pay and Report go the other
 * way and call the device with values in a fixed order. Pay has GetSign sign each purchase before
 * it goes out.
 */
using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginUC() : ChannelPlugin("LoginUCMgr", "sid", "| sid", proof: "sid")
{
    /// <summary>The channel's sign over a purchase: its fields by name, without the "&amp;" in them, closed by the game's key.</summary>
    public static string GetSign(IEnumerable<KeyValuePair<string, string>> fields, string key)
    {
        // Null values and the sign's own fields stay out. Ordinal order gives the same text under
        // any culture and in whatever order the fields came.
        var signed = fields.Where(static field => field.Key is not ("sign" or "signType") && field.Value != null)
            .OrderBy(static field => field.Key, StringComparer.Ordinal);
        var text = string.Concat(signed.Select(static field => $"{field.Key}={field.Value}")) + key;
        // "&" is dropped from the key as well: a=1&3 and b=2 with the key k&x are hashed as
        // "a=13b=2kx".
        return Util.MD5Encrypt(text.Replace("&", "", StringComparison.Ordinal));
    }

    protected override void Report(ChannelRole role)
    {
        if (role.Moment == RoleMoment.Upgraded) Call("UpGameInfoUC", role.Id, role.Name, role.Level, role.CreatedAt, role.ServerId, role.ServerName);
    }

    protected override void Pay(PayInfo order)
    {
        // The values go out by position, so the order of these entries is the order of the call's
        // arguments; the names serve only the sign.
        var purchase = new OrderedDictionary<string, string>
        {
            ["callbackInfo"] = order.Extra, ["amount"] = order.amount, ["notifyUrl"] = PayAddress, ["cpOrderId"] = order.orderId, ["accountId"] = order.openId,
        };
        Call("PayUCMgr", [.. purchase.Values, "MD5", GetSign(purchase, BuildSettings.Get("ucSignKey"))]);
    }

    public void onLoginSucc(string message) => SignIn(message);
    public void onCreateOrderSucc(string message) => Paid();
    public void onPayUserExit(string message) => NotPaid();
    public void onExitSucc() => Object.Game.Quit();
    public void onInitSucc() => OnInitSuccess("");
    public void onInitFailed(string message) => OnInitFail(message);
    public void onLogoutFailed(string message) => OnLogoutFail(message);

    public override void OnLogoutSuccess(string message) => SignOut(OpenUserLogin);
    public override void OnUserSwitchSuccess(string message) => SignOut(OpenUserLogin);
}
