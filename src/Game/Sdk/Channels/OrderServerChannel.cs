using System.Text.Json.Nodes;
using Brelm.SDK;

namespace Bannerhall.Game;

/// <summary>A channel that pays in two steps: its order server accepts the order, and only then the device asks for the money.</summary>
public abstract class OrderServerChannel(string loginMethod, string form, string check, PayTexts texts = PayTexts.None)
    : UsualChannel(loginMethod, form, check, texts: texts)
{
    /// <summary>The order that the server hasn't answered yet: one at a time.</summary>
    PayInfo? info;

    /// <summary>The order with its price in the channel's unit; null when it can't be had.</summary>
    protected virtual PayInfo? Priced(PayInfo order) => order;

    protected abstract OrderedDictionary<string, string> BuildOrderParam2WWWForm(PayInfo order);
    protected abstract void PayAccepted(PayInfo order, JsonObject reply);

    protected sealed override void Pay(PayInfo order)
    {
        if (info != null)
        {
            FloatTextMgr.Show("正在充值，请耐心等待");
            return;
        }
        info = Priced(order);
        if (info != null) Sdkwww.Request(OrderAddress, BuildOrderParam2WWWForm(info), SignCallBack);
    }

    void SignCallBack(bool success, string arg)
    {
        var order = info!;
        info = null;
        if (!success)
        {
            EDebug.Log("支付回调失败 arg： " + arg);
            FloatTextMgr.Show("充值失败，请稍后再试");
        }
        else if (ReadObject(arg) is { } reply && reply["code"]?.ToString() is { } code)
        {
            if (code == "0") PayAccepted(order, reply);
            else EDebug.Log("The order was refused with " + code);
        }
    }
}
