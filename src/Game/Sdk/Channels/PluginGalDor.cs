using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginGalDor() : PhoneStoreChannel("Marlo", "userid;token", "token | userid")
{
    /// <summary>Sometimes a third part says which channel the player came by.</summary>
    public void OnLoginMarloSuccess(string message)
    {
        if (!TakeOnce(message)) return;
        if (message.Split(';') is [_, _, var channel, ..]) VersionMgr.Instance.cch_id = channel;
        PluginsSdkMgr.Instance.ReqSDKHttpLogin();
    }

    protected override void Pay(PayInfo order)
    {
        if (Price(order, times: 1) is { } yuan)
            Call("PlayMarloMgr", [EventItems.ToWhole(yuan), .. Role, order.tempId, order.productName, 1, order.productType]);
    }

    public void OnPayMarloSuccess(string message) => Paid();
    public void OnPayMarloFail(string message) => NotPaid();

    /// <summary>The player asks to leave; the channel says when he has.</summary>
    public override void OnLogoutSuccess(string message) => Call("LogoutMarloMgr");
    public void OnLogoutMarloSuccess(string message) => Leave(OpenUserLogin);

    public override void OnExitGameSuccess(string message) => Forget("token");
}
