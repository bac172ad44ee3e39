using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public sealed class RechargeTests : FeatureJourney
{
    const int Offer = 3;

    [Fact]
    public void A_purchase_is_paid_through_the_partner_and_credited_once()
    {
        List<Happening> heard = [];
        foreach (var end in (Happening[])[PluginsSdkMgr.PAY_SUCCESS, PluginsSdkMgr.PAY_FAIL]) ZEventCenter.AddEventListener(end, () => heard.Add(end));
        SignIn();
        var partner = new PartnerStandIn(new ChannelDesk(World), "someone") { Cancels = true };
        SdkHost.Current.Answer = partner.Answer;
        VersionMgr.Instance.isSdkLogin = true;
        PluginsSdkMgr.Instance.Init("""{"plenx":"1"}""");

        MsgVip.Instance.ReqRecharge(Offer);
        Until(() => heard.Count > 0);
        Assert.Equal([PluginsSdkMgr.PAY_FAIL], heard);
        Assert.Equal(0u, Player.Vip.Paid);

        const uint FromGoods = 50;
        lock (World.Gate) Player.Recharged(FromGoods, isItem: true, World);
        Until(static () => Mirror.CreditGoldNum == FromGoods);
        game.StepFor(1);
        Assert.False(ZORUR.UIMgr.isOpenFace(PanelID.DialogFace) || ZORUR.UIMgr.isOpeningFace(PanelID.DialogFace));

        partner.Cancels = false;
        MsgVip.Instance.ReqRecharge(Offer);
        var price = (uint)CfgMgr.Instance.GetVipRechargeCfg(Offer)!.rmb * 10;
        Until(() => Mirror.CreditGoldNum == price + FromGoods);
        Until(() => heard[^1] == PluginsSdkMgr.PAY_SUCCESS);
        Assert.Equal(price, Player.Vip.Paid);
        Assert.True(MsgVip.Instance.isShip);      // the next purchase may begin
        var order = SdkHost.Current.Calls.Last(static call => call.Method == "Pay").Arguments;
        Assert.EndsWith($":{Player.Id}:{CfgMgr.Instance.GetVipRechargeCfg(Offer)!.cardType}", (string)order[15]!);
    }

    [Fact]
    public void What_is_credited_while_the_connection_is_lost_ends_the_purchase()
    {
        SignIn();
        VersionMgr.Instance.isSdkLogin = true;
        PluginsSdkMgr.Instance.Init("""{"plenx":"1"}""");
        MsgVip.Instance.ReqRecharge(Offer);
        JsClient.instance.Disconnect();
        Assert.True(new ChannelDesk(World).Settle(Player.Id, Offer, "o1"));
        SignIn();
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        Assert.True(MsgVip.Instance.isShip);
    }
}
