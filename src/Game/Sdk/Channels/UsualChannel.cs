namespace Bannerhall.Game;

/// <summary>What a player reads when a payment has ended.</summary>
public enum PayTexts { None, Result, ResultWithReason }

/// <summary>A channel that tells of sign-ins, payments and leaving by the contract's own names, as most do.</summary>
public abstract class UsualChannel(string? loginMethod, string form, string check, string? proof = "token", PayTexts texts = PayTexts.None)
    : ChannelPlugin(loginMethod, form, check, proof)
{
    public override void OnLoginSuccess(string message) => SignIn(message);
    public override void OnLogoutSuccess(string message) => SignOut(OpenUserLogin);
    public override void OnPaySuccess(string message) => Paid(texts == PayTexts.None ? "" : "支付成功");

    public override void OnPayFail(string message) => NotPaid(texts switch
    {
        PayTexts.Result => "支付失败",
        PayTexts.ResultWithReason => "支付失败" + message,
        _ => "",
    });
}
