using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What events put before the player: a gift for a short time, and pictures of what runs.</summary>
public sealed class OffersTests : FeatureJourney
{
    const string GiftForAShortTime = "event 37", HolidayInTheCelebration = "event 100 21";

    void SignInAt(string day, ActitityType running)
    {
        SignIn(player =>
        {
            player.Level = 40;
            DeveloperCommands.Run(World, player, day);
        });
        Until(() => ZORUR.GameDataMgr.activityData.isHaveActivity(running));
    }

    [Fact]
    public void A_gift_that_was_paid_for_is_in_the_bag_and_another_is_offered()
    {
        SignInAt(GiftForAShortTime, ActitityType.LRGF);
        var offer = ZORUR.GameDataMgr.activityData.limitRechargeData;
        ZORUR.FaceCenter.OpenLimitRechargeFace();
        Until(() => offer.GetCurCfg() is { } shown
            && Text("LimitRechargeFace/rechargeValue_txt")?.Contains($"{shown.price}", StringComparison.Ordinal) == true);
        var gift = offer.GetCurCfg()!;
        var (gold, before) = (Player.Gold, offer.GetCurRewardList().Select(item => Player.Holds((uint)item.id)).ToList());
        Tap("LimitRechargeFace/buy_btn");
        Until(() => !Shows("LimitRechargeFace") && offer.GetCurId() == Player.LimitedOffer.State.Gift && offer.GetCurId() != 0);
        Assert.Equal(gold + (uint)gift.goldNum, Player.Gold);
        Assert.Equal(before.Zip(Items.GetItemList(gift.item_num), static (held, item) => held + (uint)item.num),
            Items.GetItemList(gift.item_num).Select(item => Player.Holds((uint)item.id)));

        // What it brought is looked at first, then the game says that the payment has gone well.
        Until(() => Shows("RewardsBaoXiangFace"));
        Assert.False(Shows("DialogFace"));
        while (Shows("RewardsBaoXiangFace"))
        {
            Tap("Ensure_go");
            Rest(0.5);
        }
        Until(() => Shows("DialogFace"));
    }

    [Fact]
    public void Who_taps_when_another_offer_takes_the_place_of_his_buys_nothing()
    {
        SignInAt(GiftForAShortTime, ActitityType.LRGF);
        var offer = ZORUR.GameDataMgr.activityData.limitRechargeData;
        ZORUR.FaceCenter.OpenLimitRechargeFace();
        Until(() => offer.GetCurId() != 0 && Shows("LimitRechargeFace/buy_btn"));
        var first = offer.GetCurId();
        lock (World.Gate)
        {
            Player.LimitedOffer.State.Ends = World.Clock.Now;
            Player.RecordOf(Player.Running(ActitityType.LRGF, World)!).Taken[(uint)first] = 99;      // so that it isn't drawn again
        }
        MsgActivity.Instance.ReqLimitRechargeInfo((uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.LRGF));
        Until(() => offer.GetCurId() != first);
        Assert.False(Shows("LimitRechargeFace/buy_btn"));
        Until(() => Shows("LimitRechargeFace/buy_btn"));
    }

    [Fact]
    public void Nothing_is_offered_once_all_gifts_are_bought()
    {
        SignInAt(GiftForAShortTime, ActitityType.LRGF);
        BuyAllGifts();
        var isTold = false;
        ZEventCenter.AddEventListener("EV_NO_15841", _ => isTold = true);
        MsgActivity.Instance.ReqLimitRechargeInfo((uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.LRGF));
        Until(() => isTold);
        Assert.True(ZORUR.GameDataMgr.activityData.limitRechargeData.isActivityEnd);
    }

    [Fact]
    public void The_city_offers_the_next_gift_when_one_has_run_out_and_nothing_when_all_are_bought()
    {
        SignInAt(GiftForAShortTime, ActitityType.LRGF);
        ZORUR.FaceCenter.OpenMainFace();
        Until(static () => ZORUR.FaceCenter.mainFaceMdt is { isOpen: true });
        MsgActivity.Instance.ReqLimitRechargeInfo((uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.LRGF));
        Until(() => Shows("Button_limitRecharge_go"));
        LetOfferPass();
        Until(static () => ZORUR.GameDataMgr.activityData.limitRechargeData.GetLeftTime() > ZAD.TimeMgr.serverTime);
        BuyAllGifts();
        LetOfferPass();
        Until(() => !Shows("Button_limitRecharge_go"));

        void LetOfferPass()
        {
            lock (World.Gate) World.Clock.Advance(TimeSpan.FromHours(5));
            ZAD.TimeMgr.SetServerTime(World.Clock.Now);
        }
    }

    void BuyAllGifts()
    {
        lock (World.Gate)
        {
            var taken = Player.RecordOf(Player.Running(ActitityType.LRGF, World)!).Taken;
            foreach (var row in CfgMgr.Instance.GetLimitedTimeRechargeGiftCfgDic().Values) taken[(uint)row.id] = (uint)row.purchase_times;
            Player.LimitedOffer = new();
        }
    }

    [Fact]
    public void Adverts_turn_page_by_page_and_close_after_the_last()
    {
        SignInAt(HolidayInTheCelebration, ActitityType.HolidayActivity);
        var pages = ZORUR.GameDataMgr.activityData.Adverts.ToList();
        Assert.True(pages.Count >= 2);
        ZORUR.FaceCenter.OpenAdvertisementFace();
        Until(() => Shows("AdvertisementFace/Obj_movePos/Obj_move_go/0"));
        for (var i = 0; i < pages.Count; i++)
        {
            Assert.Equal(pages[i].cfg.name, Text($"AdvertisementFace/Obj_movePos/Obj_move_go/{i}/caption_go/name_txt"));
            Assert.True(Shows("AdvertisementFace"));
            Tap("AdvertisementFace/Sure_btn");
        }
        Until(() => !Shows("AdvertisementFace"));
    }

    [Fact]
    public void Posters_wait_below_what_they_lead_to_and_go_after_the_last()
    {
        SignInAt(HolidayInTheCelebration, ActitityType.HolidayActivity);
        ZORUR.FaceCenter.OpenAdvertisementFace();
        Until(() => Shows("AdvertisementFace/Obj_movePos/Obj_move_go/0"));
        foreach (var (page, isLast) in new[] { ("DynamicActivitiesFace", false), ("HolidayActivityFace", true) })
        {
            Tap("AdvertisementFace/Goface_btn");
            Until(() => Shows(page));
            Rest(0.5);
            Assert.True(Shows("AdvertisementFace"));
            game.Input.KeyDown(Key.Escape);
            game.StepFor(0.1);
            game.Input.KeyUp(Key.Escape);
            Until(() => !Shows(page));
            Rest(0.5);
            Assert.Equal(!isLast, Shows("AdvertisementFace"));
        }
    }
}
