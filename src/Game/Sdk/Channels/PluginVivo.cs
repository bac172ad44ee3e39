/*
 * Passes the Vivo service's news of sign-in, payment and leaving to the shared steps; of a message
 * "a;b;c" only c is kept, as the token.
 */
namespace Bannerhall.Game;

public sealed class PluginVivo() : PhoneStoreChannel("Vivo", "_;_;token", "token | userid=")
{
    public void onVivoAccountLogin(string message) => SignInOnce(message);
    public void OnPayVivoSuccess(string message) => Paid();
    public void OnPayVivoFail(string message) => NotPaid();
    public override void OnLogoutSuccess(string message) => SignOut(OpenUserLogin);

    public override void OnExitGameSuccess(string message)
    {
        Leave(null);
        Object.Game.Quit();
    }
}
