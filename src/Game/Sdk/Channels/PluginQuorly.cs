namespace Bannerhall.Game;

/// <summary>The service sees to the sign-in and to payments by itself; the game never has to ask for them.</summary>
public sealed class PluginQuorly()
    : ChannelPlugin(loginMethod: null, "cardid*guest*phone*token*userid*userNumId", "token | userid cardid guest phone userNumId", proof: null)
{
    public override void OnLoginSuccess(string message) => SignIn(message);

    // Spelled as the device spells them.
    public void OnLoginFaild(string message) => Forget();
    public void OnLoginout(string message) => Forget();
    public void OnRegisterSuccess(string message) => EDebug.Log("SDK注册成功！！");
    public void OnRegisterFaild(string message) => EDebug.Log("SDK注册失败！！" + message);
    public override void OnPaySuccess(string message) => Paid();
    public void OnPayFaild(string message) => NotPaid();
    public void OnPayCancel(string message) => NotPaid();
}
