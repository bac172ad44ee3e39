namespace Bannerhall.Game;

/// <summary>Publishers whose service shows its sign-in and takes payments by itself: the game only hears how they ended.</summary>
public abstract class PublisherChannel(string check = "token | userid") : UsualChannel(loginMethod: null, "userid*token", check)
{
    public override void OnLoginFail(string message) => Forget();
    public override void OnExitGameSuccess(string message) => Forget();
}
