namespace Bannerhall.Game;

/// <summary>The same publisher on the other kind of phone, where the service does all but the check by itself. No switch attaches it here.</summary>
public sealed class PluginVendrilIOS() : ChannelPlugin(loginMethod: null, "userid*nickname*token", "token | userid", proof: null)
{
    public override void OnLoginSuccess(string message) => SignIn(message);

    public void OnSwitchSuccess(string message)
    {
        ZAD.Logout(null);
        SignIn(message);
    }
}
