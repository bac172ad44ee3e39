using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginFlyme() : PhoneStoreChannel("Flyme", "token+userid;_;session", "token session userid |")
{
    protected override void Pay(PayInfo order)
    {
        if (Price(order, times: 1) is { } yuan) Buy(yuan, Role, order, OrderAddress);
    }

    public void onFlymeLoginSuccess(string message) => SignInOnce(message);
    public void OnPayFlymeSuccess(string message) => Paid();
    public void OnPayFlymeError(string message) => NotPaid();
    public void OnLogoutFlyme(string message) => Leave(OpenUserLogin);
}
