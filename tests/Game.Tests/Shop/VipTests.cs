using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>A recharge on this machine's own server, the VIP levels that follow, and their gifts.</summary>
public sealed class VipTests : FeatureJourney
{
    static VipData Vip => ZORUR.GameDataMgr.vipData;
    static JSCVipRechargeCfg Offer(int place) => Vip.GetRechargeCardUnit(place)!.cfg;

    void Recharge(int place)
    {
        ZORUR.FaceCenter.OpenVipFace(VipFaceMdt.Recharge, false, 0);
        Until(() => Shows($"card{place + 1}"));
        var credit = Player.Credit;
        Tap($"card{place + 1}");
        Until(() => Player.Credit > credit && MsgVip.Instance.isShip);
    }

    [Fact]
    public void A_recharge_brings_gold_doubled_as_often_as_the_vip_level_allows_and_raises_it()
    {
        SignIn(static player => player.Wealth[ItemData.GOLD] = 100);
        var place = Enumerable.Range(0, 9).First(i => Offer(i) is { reward_type: 1, gold: >= 300 });
        var offer = Offer(place);
        Recharge(place);
        Assert.Equal((uint)(100 + offer.gold + offer.reward_num), Player.Gold);
        var level = CfgMgr.Instance.GetVipCfgDic().Values.First(row => row.vip_exp > Player.Credit).vip_level;
        Assert.Equal((uint)level, Player.VipLevel);
        Until(() => Mirror.VipLevel == level && Vip.GetRechargeCount((uint)offer.id) == 1);
        Until(() => Shows("DialogFace"));
        ZORUR.FaceCenter.CloseDialogFace();
        ZORUR.FaceCenter.CloseFirstRechargeFace();
        lock (World.Gate) Player.Vip.Doubled[offer.gold] = (uint)CfgMgr.Instance.GetVipCfgDic().Values.Max(static row => row.rechargeDoubleCount);
        Recharge(place);
        Assert.Equal((uint)(100 + offer.gold * 2 + offer.reward_num), Player.Gold);
    }

    [Fact]
    public void Who_has_paid_enough_for_what_an_update_brings_has_it_from_his_next_sign_in()
    {
        SignIn(static player => (player.Credit, player.Vip.Paid) = (300, 300));
        Assert.Equal((2u, 2), (Player.VipLevel, Player.Vip.GiftsAt.Count));
    }

    [Fact]
    public void Pages_that_lie_below_the_recharges_tell_the_new_level()
    {
        SignIn(static player => (player.Level, player.VipLevel) = (45, 1));
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.VIPLB);
        Until(() => Text("TS_lingQu_txt") == "VIP1");
        ZORUR.FaceCenter.OpenFreeVIPFace();
        Until(() => Text("LabelVIPLevel") == "1");
        lock (World.Gate) DeveloperCommands.Run(World, Player, "vip 2");
        Until(() => Text("LabelVIPLevel") == "2" && Text("TS_lingQu_txt") == "VIP2");
    }

    [Fact]
    public void Who_signs_in_next_finds_each_offer_in_its_place()
    {
        var last = Offer(8).id;
        CfgMgr.Instance.Forget();
        CfgMgr.Instance.GetVipRechargeCfg(last);      // now the first of its table
        ZORUR.GameDataMgr.Clear();
        Assert.Equal(last, Offer(8).id);
    }

    [Fact]
    public void The_bag_of_a_reached_level_is_bought_once()
    {
        SignIn(static player =>
        {
            player.Wealth[ItemData.GOLD] = 5000;
            player.VipLevel = 2;
        });
        ZORUR.FaceCenter.OpenVipFace(VipFaceMdt.Privileges, false, 3);
        Until(() => Text("Label_buy_txt") == "达到VIP3可领取");
        Tap("Button_left_go");
        Until(() => Text("Label_buy_txt") == "购买");
        var row = CfgMgr.Instance.GetVipCfg(3)!;
        Tap("Button_buy_go");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Vip.Bags.Contains(2) && Text("Label_buy_txt") == "已购买");
        var gold = Items.GetItemList(row.award).Where(static item => item.id == ItemData.GOLD).Sum(static item => item.num);
        Assert.Equal(5000 - row.off_money + gold, Player.Gold);
    }

    [Fact]
    public void Who_lacks_the_gold_for_a_bag_is_led_to_the_recharges()
    {
        SignIn(static player =>
        {
            player.Wealth[ItemData.GOLD] = 1;
            player.VipLevel = 2;
        });
        ZORUR.FaceCenter.OpenVipFace(VipFaceMdt.Privileges, false, 2);
        Until(() => Text("Label_buy_txt") == "购买");
        Tap("Button_buy_go");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Shows("card1"));
    }

    /// <summary>The offers appear where he has just agreed to go there.</summary>
    [Fact]
    public void Who_taps_slowly_twice_on_the_way_to_the_recharges_buys_none()
    {
        SignIn(static player =>
        {
            player.Wealth[ItemData.GOLD] = 1;
            player.VipLevel = 2;
        });
        ZORUR.FaceCenter.OpenVipFace(VipFaceMdt.Privileges, false, 2);
        Until(() => Text("Label_buy_txt") == "购买");
        Tap("Button_buy_go");
        Until(() => Shows("DialogFace/Btn_go/OKBtn_sp"));
        Rest(0.6);
        var (at, began) = (UiCamera.Current!.MiddleOf(hand.Find("DialogFace/Btn_go/OKBtn_sp")!), game.Clock.RealTime);
        game.Input.PointerDown(at);
        game.Input.PointerUp(at);
        while (game.Clock.RealTime < began + 0.43) game.Step(Frame);
        Assert.True(UiCamera.Current.IsInReach(hand.Find("RechargeGrid")!, at));
        game.Input.PointerDown(at);
        game.Input.PointerUp(at);
        Rest(0.5);
        Assert.Equal(0u, Player.Vip.Payments);
    }

    [Fact]
    public void The_offer_and_a_new_level_are_shown_one_after_the_other()
    {
        SignIn();
        ZORUR.FaceCenter.OpenFirstRechargeFace(false, 0);
        ZORUR.FaceCenter.OpenZhanDuiShengJi();
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.FirstRechargeFace));
        Rest(0.5);
        Assert.False(ZORUR.UIMgr.isOpenFace(PanelID.ZhanDuiShengJiFace));
        ZORUR.FaceCenter.CloseFirstRechargeFace();
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.ZhanDuiShengJiFace));
    }

    [Fact]
    public void The_gift_of_a_first_recharge_comes_in_three_days()
    {
        SignIn(static player => player.Vip.GiftsAt[1] = 1);      // long ago
        ZORUR.FaceCenter.OpenFirstRechargeFace(false, 1);
        for (var day = 1; day <= 3; day++)
        {
            var (item, count) = ((uint)Vip.GetRewardId(1, day, 1), (uint)Vip.GetRewardNum(1, day, 1));
            var had = Player.Holds(item);
            Until(() =>
            {
                hand.Tap("HeroComposeFace/Button_close_go");        // a hero in the last gift is presented first
                return hand.Tap("centerPart/receive_sp") == null;
            });
            Until(() => Player.Vip.GiftDays.Contains(10 + day));
            Assert.Equal(had + count, Player.Holds(item));
            Until(() => ZORUR.UIMgr.isOpenFace(PanelID.RewardsBaoXiangFace));
            Rest(1);
            ZORUR.FaceCenter.CloseRewardsFace();
            Until(() => !ZORUR.UIMgr.isOpenFace(PanelID.RewardsBaoXiangFace));
        }
        Until(() => Text("forbid_txt") == "已全部领取");
    }

    [Theory]
    [InlineData(2, 4, false)]
    [InlineData(2, 6, true)]
    [InlineData(6, 24, false)]
    [InlineData(20, 30, true)]
    public void Another_part_of_the_first_gift_waits_from_five_in_the_morning(int earnedAt, int hour, bool isReady)
    {
        const int midnight = 1_700_006_400 - 8 * 3600;
        Vip.ClearFirstRechargeList();
        Vip.AddFirstRechargeList(new FirstRechargeItem { type = 1, time = midnight + earnedAt * 3600, oneDay = 1 });
        ZAD.TimeMgr.SetServerTime(midnight + hour * 3600);
        Assert.Equal(isReady, Vip.GetReceiveFirstRecharegeGiftState());
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(59, 0)]
    [InlineData(60, 1)]
    [InlineData(299, 1)]
    [InlineData(int.MaxValue, 15)]
    public void The_vip_level_after_a_recharge_is_told_beforehand(int gold, uint level) => Assert.Equal(level, Vip.BudgetVipLv(gold));

    [Theory]
    [InlineData("", 0)]
    [InlineData("60:1;300:2", 2)]
    [InlineData("x:1;300;300:3", 3)]
    public void The_record_of_doubled_recharges_is_read_by_gold(string record, int times)
    {
        Vip.rechargeCount = record;
        var offer = CfgMgr.Instance.GetVipRechargeCfgDic().Values.First(static row => row is { gold: 300, reward_type: 1 });
        Assert.Equal(times, Vip.GetRechargeCount((uint)offer.id));
        Assert.Equal(0, Vip.RechargeCountKey(1));
    }

    [Fact]
    public void Purchases_wait_for_a_payment_that_the_channel_has_reported()
    {
        var orders = Hear("USERPAY");
        ZAD.PluginsSdkMgr.IsLoginClick = true;      // no server of ours to sell anything
        Rest(1);
        MsgVip.Instance.isShip = false;
        MsgVip.Instance.OnPaySuccess();
        MsgVip.Instance.ReqRecharge(3);
        Assert.Empty(orders);
        MsgVip.Instance.OnPayFail();
        MsgVip.Instance.ReqRecharge(3);
        Assert.Single(orders);
    }
}
