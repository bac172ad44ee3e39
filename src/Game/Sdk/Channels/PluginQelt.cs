namespace Bannerhall.Game;

/// <summary>The service shows its sign-in and takes payments by itself.</summary>
public sealed class PluginQelt() : UsualChannel(loginMethod: null, "token", "token | configId=")
{
    public override void OnLoginFail(string message) => Forget();
}
