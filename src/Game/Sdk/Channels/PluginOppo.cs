namespace Bannerhall.Game;

public sealed class PluginOppo() : PhoneStoreChannel("Oppo", "token;ssoid", "token ssoid | userid=")
{
    public void onOppoLoginSuccess(string message) => SignInOnce(message);
    public void OnPayOppoSuccess(string message) => Paid();
    public void OnPayOppoError(string message) => NotPaid();
}
