using Brelm.SDK;

namespace Bannerhall.Game;

public sealed class PluginYyb() : UsualChannel("LoginYyb", "extInfo*token*userid", "token | userid extInfo", proof: "userid", PayTexts.ResultWithReason)
{
    /// <summary>What a receipt is checked by: the player's id, his pass for payments and two marks of the platform, as the service has them now.</summary>
    public IReadOnlyList<string> GetPayargs()
    {
        var record = new AndroidJavaObject("com.tencent.ysdk.module.user.UserLoginRet");
        new AndroidJavaObject("com.tencent.ysdk.api.YSDKApi").Call("getLoginRecord", record);
        string?[] pass =
            [record.Call<string>("open_id"), record.Call<string>(Told("extInfo") == "qq" ? "getPayToken" : "getAccessToken"), record.Call<string>("pf"),
                record.Call<string>("pf_key")];
        return [.. pass.TakeWhile(static part => part != null).Select(static part => part!)];
    }

    protected override void Pay(PayInfo order)
    {
        if (Price(order, times: 10) is { } gold)
            Call("PayYyb", "1", order.roleId, order.serverId, order.productType, order.amount, gold, order.orderId, PayAddress, "yyb", "");
    }

    /// <summary>Which of the service's two kinds of account the player had stays known: receipts of his may still wait.</summary>
    public override void OnLogoutSuccess(string message)
    {
        Forget("userid", "token");
        ZAD.Logout(OpenUserLogin);
    }
}
