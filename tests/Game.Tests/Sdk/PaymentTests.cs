using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Signing in and paying through a channel, against the channel of the local server.</summary>
public sealed class PaymentTests : IDisposable
{
    const int Offer = 3;

    readonly SignedIn game = SignedIn.At(level: 30);

    static BrelmPayMgr Receipts => ZAD.BrelmPayMgr;
    uint Paid => game.Player.Vip.Paid;
    uint Price => (uint)CfgMgr.Instance.GetVipRechargeCfg(Offer)!.rmb * 10;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_partner_signs_a_player_in_whom_the_account_service_then_knows()
    {
        Partner(new PartnerStandIn(game.Server.Channels, "someone"));
        string? answer = null;
        ZEventCenter.AddEventListener(PluginsSdkMgr.SDKLOGINSUCCESS, reply => answer = reply);
        Assert.False(PluginsSdkMgr.Instance.IsLoginSuccess(true));
        Assert.False(PluginsSdkMgr.Instance.IsLoginSuccess(true));      // an impatient second tap
        game.Until(() => answer != null);
        Assert.Single(SdkHost.Current.Calls, static call => call.Method == "Login");
        var login = JSON.parse(answer!)!;
        Assert.Equal(0, (int)login["code"]!);
        Assert.Equal("channel-someone", (string?)login["data"]!["openid"]);
        Assert.True(PluginsSdkMgr.Instance.IsLoginSuccess(true));
        Assert.Contains(game.Server.Accounts.Find("channel-someone")!.Id, game.Server.World.Shared<PaymentBook>().Customers);
    }

    [Fact]
    public void Who_pays_at_the_channel_gets_nothing_for_an_order_alone()
    {
        lock (game.Server.World.Gate) game.Server.World.Shared<PaymentBook>().Customers.Add(game.Player.Id);
        ServerMessage? answer = null;
        JsClient.instance.AddEventListener("11101", message => answer = message);
        var row = CfgMgr.Instance.GetVipRechargeCfg(Offer)!;
        MsgMisc.Instance.ReqGM($"813_{row.cardType}_{row.gold}");
        game.Until(() => answer != null);
        Assert.NotEqual(0u, answer!.code);
        Assert.Equal(0u, Paid);
    }

    [Fact]
    public void A_made_up_proof_signs_nobody_in()
    {
        string? answer = null;
        ZEventCenter.AddEventListener(PluginsSdkMgr.SDKLOGINSUCCESS, reply => answer = reply);
        PluginsSdkMgr.Instance.StartRoutine(PluginsSdkMgr.Instance.SendHttpLogin(new() { ["cmdID"] = "6007", ["token"] = "made&up" }));
        game.Until(() => answer != null);
        Assert.NotEqual(0, (int)JSON.parse(answer!)!["code"]!);
    }

    [Fact]
    public void A_receipt_is_kept_until_the_server_has_confirmed_it()
    {
        var away = Receipt("o1", game.Server.Channels.Receipt(game.Player.Id, Offer, "o1"), "http://127.0.0.1:1/");
        Receipts.AddPayInfo(away);
        Assert.Equal(away, Assert.Single(new BrelmPayMgr().Waiting).mainInfo);      // as after a restart

        SdkHost.Current.Send(PluginsSdkMgr.ObjectName, "OnBrelmPaySuccess", Receipt("o2", game.Server.Channels.Receipt(game.Player.Id, Offer, "o2")));
        game.Until(() => Receipts.Waiting.Count == 1);
        Assert.Equal(Price, Paid);

        Receipts.AddPayInfo(Receipt("o2", game.Server.Channels.Receipt(game.Player.Id, Offer, "o2")));      // the same once more
        Receipts.AddPayInfo(Receipt("o3", Offer + ".forged"));
        Receipts.AddPayInfo("nonsense*1");
        game.Until(() => Receipts.Waiting.Count == 1);
        Receipts.AddPayInfo(Receipt("o4", game.Server.Channels.Receipt(game.Player.Id, 9999, "o4")));      // an update has taken its offer away
        lock (game.Server.World.Gate) game.Server.World.Shared<PaymentBook>().Settled.Add("o5");
        Receipts.AddPayInfo(Receipt("o5", game.Server.Channels.Receipt(game.Player.Id, 9999, "o5")));      // the same, but he has got it before
        game.Until(() => game.ServerLog.Count == 1 && Receipts.Waiting.Count == 2);
        game.Step(1);
        Assert.Equal(2, Receipts.Waiting.Count);
        Assert.Equal(Price, Paid);
    }

    [Theory]
    [InlineData(24, 1)]      // the super fund, which is sold once
    [InlineData(101, 0)]      // a pack of the weekend, on a Tuesday
    public void What_is_paid_for_but_gone_comes_back_in_gold(int offer, int sold)
    {
        for (var i = 0; i <= sold; i++) Assert.True(game.Server.Channels.Settle(game.Player.Id, offer, $"o{i}"));
        var price = (uint)CfgMgr.Instance.GetVipRechargeCfg(offer)!.rmb * 10;
        Assert.Equal(price, Assert.Single(game.Player.Mail.Letters.SelectMany(static letter => letter.Items), static it => it.itemID == ItemData.GOLD).itemNum);
    }

    [Fact]
    public void A_receipt_waits_longer_before_each_post()
    {
        var receipt = BrelmPayMgr.PayInfo.Parse(Receipt("o1", "r"))!;
        foreach (var at in (float[])[0, 15.1f, 45.2f, 90.3f])
        {
            Assert.True(receipt.CanRequest(at));
            receipt.OnRequest(at);
            Assert.False(receipt.CanRequest(at + 14));
        }
        Assert.Equal("receipt-data environment roleid serverid creditType amount orderid appKey eargs", string.Join(' ', receipt.ToWWWForm().Keys));
    }

    [Fact]
    public void A_web_order_opens_the_page_that_the_server_names()
    {
        VersionMgr.Instance.Init($$"""[{"name":"1.0.0","orderurl":"{{game.Server.Address}}/pay/order"}]""");
        VersionMgr.Instance.CheckVersion();
        var row = CfgMgr.Instance.GetVipRechargeCfg(Offer)!;
        new WBrelmPay("pay.").Pay(Brelm.SDK.PayInfo.Parse([$"{row.rmb}", "o1", "gold", row.cardType, game.Player.Id, "", "", 1, "", row.id,
            "", 0, 0, "", row.gold]));
        game.Until(static () => SdkHost.Current.Calls.Count > 0);
        var page = (string)SdkHost.Current.Calls[0].Arguments[0]!;
        Assert.StartsWith(game.Server.Address + "/pay/page/", page);
        var paid = WebPost.Form(page.Replace("/page/", "/paid/"));
        game.Until(() => paid.IsDone);
        Assert.Contains("支付成功", paid.Text);
        Assert.Equal(Price, Paid);
    }

    string Receipt(string order, string data, string? address = null) =>
        $"receiptData*{data}*environment*test*roleid*{game.Player.Id}*serverId*1*type*1*amount*6*orderId*{order}*pcbUrl*"
            + $"{address ?? game.Server.Address + "/pay/receipt"}*appKey*k*eargs*";

    static void Partner(PartnerStandIn partner)
    {
        SdkHost.Current.Answer = partner.Answer;
        VersionMgr.Instance.isSdkLogin = true;
        PluginsSdkMgr.Instance.Init("""{"plenx":"1"}""");
    }
}
