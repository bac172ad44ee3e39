using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brelm.SDK;

namespace Bannerhall.Game;

/// <summary>Orders that are paid on a web page. The order server signs them: no merchant's key is here.</summary>
public abstract class WebOrder
{
    const int FenPerYuan = 100;

    protected static VersionInfo? Version => VersionMgr.Instance.currentVS;

    protected static string Fen(string yuan) => (int.Parse(yuan, CultureInfo.InvariantCulture) * FenPerYuan).ToString(CultureInfo.InvariantCulture);

    protected static JsonObject? Read(string answer)
    {
        try
        {
            return JsonNode.Parse(answer) as JsonObject;
        }
        catch (JsonException)
        {
            EDebug.LogError("The order server's answer is no JSON.");
            return null;
        }
    }

    /// <summary>Nothing more comes of the answer: the provider's page isn't opened from here.</summary>
    protected static void Note(bool success, string arg)
    {
        if (!success) EDebug.Log("签名异常，支付失败 arg:" + arg);
        else if (Read(arg) != null) EDebug.Log("签名成功");      // the answer holds the order's signature
    }
}

/// <summary>WeChat: the order server names the page, and the device opens it.</summary>
public sealed class WBrelmPay : WebOrder
{
    readonly string referer;

    /// <param name="referer">The first part of the address that the page is told the player comes from; the package's own when empty or "0".</param>
    public WBrelmPay(string referer)
    {
        var package = BuildSettings.Get("packageName");
        var prefix = referer is "" or "0" ? $"{package[(package.LastIndexOf('.') + 1)..]}{(uint)(VersionTag.Load()?.userType ?? UserType.none)}." : referer;
        var address = (prefix + BuildSettings.Get("paySite") + "://").Replace(".com://", ".com", StringComparison.Ordinal);
        this.referer = address.StartsWith("http://", StringComparison.Ordinal) ? address : "http://" + address;
    }

    public void Pay(PayInfo payInfo) => Sdkwww.Request(Address(Version?.orderurl), new OrderedDictionary<string, string>
    {
        ["body"] = payInfo.productName,
        ["notify_url"] = Address(Version?.paycburl),
        ["total_fee"] = Fen(payInfo.amount),
        ["extra"] = payInfo.Extra,
        ["userType"] = VersionMgr.Instance.userType.ToString(CultureInfo.InvariantCulture),
    }, SignCallBack);

    public void SignCallBack(bool success, string arg)
    {
        if (!success || Read(arg) is not { } answer) return;
        if (answer["code"]?.ToString() == "0") PluginsSdkMgr.Instance.androidJavaObject.Call("WeixinPayBrelm", answer["mweb_url"]?.ToString() ?? "", referer);
        else EDebug.LogError("weixin pay error arg:" + arg);
    }

    static string Address(string? pattern) => (pattern ?? "").Replace("@pay", "weixin", StringComparison.Ordinal);
}

/// <summary>The Nubra provider's older form.</summary>
public sealed class NubraPay(string partner_id, string app_id, string return_url) : WebOrder
{
    readonly OrderedDictionary<string, string> payParams = new()
    {
        ["partner_id"] = partner_id, ["app_id"] = app_id, ["wap_type"] = "", ["money"] = "", ["out_trade_no"] = "", ["subject"] = "",
        ["imei"] = PluginsSdkMgr.Instance.Game_getDeviceId, ["qn"] = app_id, ["return_url"] = return_url,
    };

    public void Pay(PayInfo payInfo, string payType)
    {
        (payParams["wap_type"], payParams["money"]) = (payType, Fen(payInfo.amount));
        (payParams["out_trade_no"], payParams["subject"]) = (payInfo.orderId, payInfo.productName);
        Sdkwww.Request(Version?.orderurl ?? "", [.. payParams, KeyValuePair.Create("extra", payInfo.Extra)], Note);
    }
}

/// <summary>The Nubra provider's newer form, whose prices are in yuan.</summary>
public sealed class NubraNewPay(string return_url) : WebOrder
{
    public void Pay(PayInfo payInfo) => Sdkwww.Request(Version?.orderurl ?? "", new OrderedDictionary<string, string>
    {
        ["notify_url"] = Version?.paycburl ?? "",
        ["return_url"] = return_url,
        ["trade_amount"] = payInfo.amount,
        ["goods_name"] = payInfo.productName,
        ["goods_desc"] = payInfo.productName,
        ["extra"] = payInfo.Extra,
    }, Note);
}
