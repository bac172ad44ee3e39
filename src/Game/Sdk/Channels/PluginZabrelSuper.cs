namespace Bannerhall.Game;

/// <summary>The service takes payments by itself.</summary>
public sealed class PluginZabrelSuper() : ChannelPlugin("UserLoginZabrelSuper", "userid*token*sign", "token | userid sign", proof: "userid")
{
    /// <summary>What the device answers where accounts can't be switched.</summary>
    const string NoSwitch = "没有切换账号功能";

    public override void OnLoginSuccess(string message) => SignIn(message);

    /// <summary>The new user comes with the news: there is nothing to open, only to check.</summary>
    public override void OnUserSwitchSuccess(string message)
    {
        if (Take(message)) ZAD.Logout(PluginsSdkMgr.Instance.ReqSDKHttpLogin);
    }

    protected override void Report(ChannelRole role) => Call("collectDataZabrelSuper",
        role.Moment switch { RoleMoment.Entered => "1", RoleMoment.Created => "2", _ => "3" },
        role.ServerId, role.ServerName, role.Id, role.Name, role.Level, "");

    public void OnZFSuccess(string message) => Paid();
    public void OnZFFail(string message) => NotPaid();

    public override void OnLogoutSuccess(string message)
    {
        if (message != NoSwitch) Call("SwitchAccZabrelSuper");
    }

    public void OnGameSwitchSuccess(string message) => SignOut(OpenUserLogin);
}
