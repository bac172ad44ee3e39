using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The games of chance: what is paid is gone, what the screens show is in the bag.</summary>
public sealed class DrawsTests : FeatureJourney
{
    const uint Ticket = 1170013, Stone = 1130008, Hammer = 4000021, Charm = 1170014, Leaf = 1170015;

    /// <summary>On the first day of a run: all of them begin on a Monday or later in the week.</summary>
    void SignInDuring(ActitityType type, params (uint Item, uint Count)[] goods)
    {
        SignIn(player =>
        {
            player.Level = 40;
            DeveloperCommands.Run(World, player, "weekday 1");
            DeveloperCommands.Run(World, player, $"event {World.Tables.All<JSCActivityCfg>().Values.First(row => row.type == (int)type).id}");
            foreach (var (item, count) in goods) player.Give(item, count, World);
        });
        Until(() => ZORUR.GameDataMgr.activityData.isHaveActivity(type), $"{type} runs");
    }

    [Fact]
    public void A_turned_card_shows_the_prize_that_lies_in_the_bag()
    {
        SignInDuring(ActitityType.LuckyDraw, (Stone, 20));
        var data = ZORUR.GameDataMgr.luckyDrawData;
        ZORUR.FaceCenter.OpenLuckyDrawFace();
        Until(() => data.stage == CardDrawRecord.Preview);
        Tap("StartSeek_btn");
        Until(() => data.stage == CardDrawRecord.Turn && !ZORUR.FaceCenter.luckyDrawFaceMdt!.IsBusy);
        for (var turned = 1; turned <= CardDrawRecord.FlopsOfTurn; turned++)
        {
            var before = Player.LuckyDraw.State.Shown.Count;
            Tap($"Obj_LuckyCard_go/{turned}/BG_sp");
            Until(() => Player.LuckyDraw.State.Shown.Count == before + 1 && data.flopTimes == turned && !ZORUR.FaceCenter.luckyDrawFaceMdt!.IsBusy);
            var card = World.Tables.Find<JSCLuckyTreasureCfg>(Player.LuckyDraw.State.Shown[(uint)turned + 1])!;
            Assert.True(data.luckyDrawList[turned].Holds(card.itemId, card.itemNum));
        }
        Assert.Equal(20u - 4, Player.Holds(Stone));      // three are free, and the fourth costs four stones
    }

    [Fact]
    public void Full_luck_turns_one_of_ten_cards_into_a_grand_prize()
    {
        SignInDuring(ActitityType.LuckyDraw, (Stone, 20));
        lock (World.Gate) DeveloperCommands.Run(World, Player, "luck 95");
        var data = ZORUR.GameDataMgr.luckyDrawData;
        ZORUR.FaceCenter.OpenLuckyDrawFace();
        Until(() => data.stage == CardDrawRecord.Preview);
        Tap("StartSeek_btn");
        Until(() => data.stage == CardDrawRecord.Turn && !ZORUR.FaceCenter.luckyDrawFaceMdt!.IsBusy);
        Tap("Obj_LuckyCard_go/0/BG_sp");
        Until(() => Shows("LuckyBigCard_go/4/BG_sp") && !Shows("LuckyDrawRewardFace"));
        Assert.Equal((10, data.luckyMaxValue), (Player.LuckyDraw.State.Grand.Count, data.luckyPoint));
        Tap("Box_go");      // not before a card was chosen
        TapBeforeAnswer("LuckyBigCard_go/4/BG_sp", "LuckyBigCard_go/7/BG_sp");
        Until(() => data.isEndBigLucky);
        Assert.Equal((0, 0), (Player.LuckyDraw.State.Grand.Count, data.luckyPoint));
        var won = data.beforebigLuckyDrawList[4];
        Assert.Equal(1, won.state);
        Assert.True(Player.Holds((uint)won.id) >= won.num || CfgMgr.Instance.GetItemCfg(won.id)!.type == (int)PROP_TYPE.PT_HERO);
        Until(() => !Shows("LuckyDrawRewardFace"));
        Tap("Box_go");
        Until(() => !Shows("LuckyBigDrawFace"));
    }

    [Fact]
    public void The_wheel_tells_of_full_luck_and_then_stops_at_a_grand_prize()
    {
        SignInDuring(ActitityType.RaidersTurntable, (Ticket, 100));
        var activity = ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.RaidersTurntable);
        Ask(new Request12677 { activityID = (uint)activity });
        Response12679 Spin(uint luck)
        {
            lock (World.Gate) Player.RaidersWheel.State.Luck = luck;
            return Ask(new Request12679 { type = Request12679.One, activityID = (uint)activity }).Body<Response12679>()!;
        }

        static bool IsGrand(Response12679 spin) => WheelRules.IsGrand((int)spin.outsidePosition - 1);
        Response12679 spin;
        do spin = Spin(luck: 98);
        while (IsGrand(spin));      // it may come early
        Assert.Equal(100u, spin.lucky);
        spin = Spin(luck: 100);
        Assert.Equal((true, 0u), (IsGrand(spin), spin.lucky));
    }

    [Fact]
    public void A_choice_of_grand_prizes_goes_with_its_event()
    {
        SignInDuring(ActitityType.LuckyDraw);
        lock (World.Gate) DeveloperCommands.Run(World, Player, "luck 95");
        ZORUR.FaceCenter.OpenLuckyDrawFace();
        Until(static () => ZORUR.GameDataMgr.luckyDrawData.stage == CardDrawRecord.Preview);
        MsgLuckyDraw.Instance.ReqLcukyDrawStart();
        MsgLuckyDraw.Instance.ReqLcukyDrawShowDown(1);
        Until(() => Shows("LuckyBigDrawFace"));
        lock (World.Gate) DeveloperCommands.Run(World, Player, "weekday 5");
        Until(() => !Shows("LuckyBigDrawFace") && !Shows("LuckyDrawFace"));
    }

    [Fact]
    public void The_page_of_the_limited_chest_goes_with_its_event()
    {
        SignInDuring(ActitityType.XSBX_NEW);
        var run = ZORUR.GameDataMgr.activityData.GetXianShiBaoXiang!;
        ZORUR.FaceCenter.OpenXianShiBaoXiangFace(run);
        Until(() => Shows("XianShiBaoXiangFace"));
        Tap("Texture_hero_go");      // hides it as long as the hero is looked at
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.HeroChipInfoFace));
        MsgXianShiBaoXiang.Instance.Req12855(run.activityID, isNeedRank: false);      // as for a new VIP level
        Rest(0.5);
        Assert.False(Shows("XianShiBaoXiangFace"));
        World.Clock.Advance(TimeSpan.FromSeconds(run.activityEndTime - World.Clock.Now));
        Until(static () => !ZORUR.GameDataMgr.activityData.isOpenXianShiBaoXiang);
        ZORUR.FaceCenter.CloseHeroChipInfoFace();
        Until(static () => !ZORUR.UIMgr.isOpenFace(PanelID.XianShiBaoXiangFace));
    }

    [Fact]
    public void Who_wants_more_chests_than_the_event_had_time_for_is_told()
    {
        SignInDuring(ActitityType.XSBX_NEW);
        ZORUR.FaceCenter.OpenXianShiBaoXiangFace(ZORUR.GameDataMgr.activityData.GetXianShiBaoXiang!);
        Tap("Btn_kaiXiangYiCi_sp");
        Until(() => Shows("CardOneIcon_go"));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(2));
        Until(static () => !ZORUR.GameDataMgr.activityData.isOpenXianShiBaoXiang);
        Tap("CardAgainTen_btn");
        Until(() => hand.Reads("活动已结束"));
    }

    [Fact]
    public void Who_goes_where_the_hero_of_the_chest_is_found_leaves_its_page()
    {
        SignInDuring(ActitityType.XSBX_NEW);
        ZORUR.FaceCenter.OpenXianShiBaoXiangFace(ZORUR.GameDataMgr.activityData.GetXianShiBaoXiang!);
        Until(() => Shows("XianShiBaoXiangFace"));
        Tap("Texture_hero_go");
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.HeroChipInfoFace));
        ZORUR.FaceCenter.OpenCardFace(CardFaceMdt.CardToggle.Card);
        Until(() =>
        {
            Assert.False(Shows("XianShiBaoXiangFace"));
            return ZORUR.UIMgr.isOpenFace(PanelID.CardFace) && !ZORUR.UIMgr.isOpenFace(PanelID.HeroChipInfoFace);
        });
        Rest(0.5);
        Assert.False(ZORUR.UIMgr.isOpenFace(PanelID.XianShiBaoXiangFace));
    }

    [Fact]
    public void Who_is_asked_for_gold_until_the_chests_are_over_opens_none()
    {
        SignInDuring(ActitityType.XSBX_NEW, (ItemData.GOLD, 1000));
        var run = ZORUR.GameDataMgr.activityData.GetXianShiBaoXiang!;
        ZORUR.FaceCenter.OpenXianShiBaoXiangFace(run);
        MsgXianShiBaoXiang.Instance.Req12857(run.activityID, Request12857.Free);
        Until(() => Shows("XianShiBaoXiangFace"));
        AwaitAnswers();
        Tap("Btn_kaiXiangYiCi_sp");
        Until(() => Shows("DialogFace"));
        World.Clock.Advance(TimeSpan.FromSeconds(run.activityEndTime - World.Clock.Now));
        Until(() => !ZORUR.UIMgr.isOpenFace(PanelID.XianShiBaoXiangFace) && ZAD.TimeMgr.serverTime >= run.activityEndTime);
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Assert.False(ZORUR.UIMgr.IsExpected(PanelID.XianShiBaoXiangCardFace));
    }

    [Fact]
    public void The_needle_stops_where_the_prize_lies_and_a_ticket_is_gone()
    {
        SignInDuring(ActitityType.RaidersTurntable, (Ticket, 20));
        var data = ZORUR.GameDataMgr.raidersTurntableData;
        ZORUR.FaceCenter.OpenRaidersTurntableFace();
        Until(() => data.turntableList.All(static prize => prize.itemID > 0) && Shows("TurnOne_sp"));
        int Won() => data.noticeList.Count(static notice => !notice.Contains("转动轮盘", StringComparison.Ordinal));      // the others win too
        Tap("TurnOne_sp");      // the free one
        Until(() => Won() == 1 && data.isCanClick && !IsLocked);
        Assert.Equal(20u, Player.Holds(Ticket));
        Assert.Equal((int)data.turntableList[data.curTurntableIndex].itemID, data.curRewardUnit.ids[0]);
        if (Shows("Ensure_go")) Tap("Ensure_go");
        Tap("TurnOne_sp");
        Until(() => Player.Holds(Ticket) == 19 && Won() == 2 && !IsLocked);
    }

    [Fact]
    public void Who_taps_on_and_on_exchanges_one_grand_prize()
    {
        SignInDuring(ActitityType.RaidersTurntable);
        ZORUR.FaceCenter.OpenRaidersTurntableFace();
        Until(() => ZORUR.GameDataMgr.raidersTurntableData.turntableList[0].refreshTimes == 3 && Shows("OneRefresh_btn"));
        Rest(0.5);
        var button = UiCamera.Current!.MiddleOf(hand.Find("OneRefresh_btn")!);
        for (var taps = 0; taps < 4; taps++)
        {
            game.Input.PointerDown(button);
            game.Input.PointerUp(button);
            game.StepFor(0.2);
            for (; game.IsWaiting(); Thread.Sleep(1)) game.Step(1e-4);      // he is no faster than a busy machine's server
        }
        Assert.Equal(1u, Player.RaidersWheel.State.Refreshed[1]);
    }

    [Fact]
    public void News_of_a_day_dont_stop_the_needle()
    {
        SignInDuring(ActitityType.RaidersTurntable);
        var data = ZORUR.GameDataMgr.raidersTurntableData;
        ZORUR.FaceCenter.OpenRaidersTurntableFace();
        Until(() => data.turntableList.All(static prize => prize.itemID > 0) && Shows("TurnOne_sp"));
        Tap("TurnOne_sp");
        Until(() => !data.isCanClick);
        Until(() => data.isCanClick);      // a second after the answer, while the needle still turns
        Assert.True(IsLocked);
        MsgRaidersTurntable.Told.Raise();      // as the morning's answer does
        Assert.True(IsLocked);
        Until(() => !IsLocked);
    }

    [Theory]
    [InlineData(ActitityType.LuckyDraw, NotifyType.NT_LuckyDraw)]
    [InlineData(ActitityType.RaidersTurntable, NotifyType.NT_RaidersWheel)]
    [InlineData(ActitityType.XSBX_NEW, NotifyType.NT_LimitedChest)]
    [InlineData(ActitityType.youhui_zhuanpan, NotifyType.NT_DiscountWheel)]
    [InlineData(ActitityType.jifen_rank_single, NotifyType.NT_PointsRank)]
    [InlineData(ActitityType.RCLJCZ, NotifyType.NT_LeiJiChongZhi)]
    [InlineData(ActitityType.DoubleRecharge, NotifyType.NT_DoubleRechange)]
    public void What_waits_in_an_event_calls_from_the_city_until_it_is_fetched(ActitityType type, NotifyType point)
    {
        const uint aFortune = 6480;
        SignInDuring(type, (1170013, 10));
        var (data, run) = (ZORUR.GameDataMgr, ZORUR.GameDataMgr.activityData.GetActivityUnit(type)!);
        if (type == ActitityType.youhui_zhuanpan) MsgYouhuiZhuanPan.Instance.ReqTurn_TEN();
        lock (World.Gate)
        {
            Player.Did(Deed.StageWon, World, 10000);
            if (type is ActitityType.RCLJCZ) Player.Did(Deed.GoldRecharged, World, aFortune);
        }
        if (type == ActitityType.DoubleRecharge)
            MsgVip.Instance.ReqRecharge((uint)CfgMgr.Instance.GetVipRechargeCfgDic().Values.First(static row => row.gold == 60).id);
        AwaitAnswers();
        ZORUR.MsgRequestMgr.StartRequest();
        MsgJifenRank.Instance.AskForCity();
        Until(IsCalling);
        Fetch();
        Until(() => !IsCalling());

        bool IsCalling() => ZORUR.NotifyMgr.GetNotifyVo(point).isShow;

        void Fetch()
        {
            switch (type)
            {
                case ActitityType.LuckyDraw:
                    data.luckyDrawData.DataInit();
                    MsgLuckyDraw.Instance.ReqLcukyDrawStart();
                    for (uint site = 1; site <= data.luckyDrawData.maxfreeFlopTimes; site++) MsgLuckyDraw.Instance.ReqLcukyDrawShowDown(site);
                    break;
                case ActitityType.RaidersTurntable:
                    data.raidersTurntableData.DataInit();
                    MsgRaidersTurntable.Instance.ReqTurn(Request12679.Free);
                    break;
                case ActitityType.XSBX_NEW:
                    MsgXianShiBaoXiang.Instance.Req12857(run.activityID, Request12857.Free);
                    MsgXianShiBaoXiang.Instance.Req12861(run.activityID, XianShiBaoXiangData.GetActivityLimitedTimeCfg(run.activityID)!.boxID_1);
                    break;
                case ActitityType.youhui_zhuanpan:
                    foreach (var box in data.youhuizhuanpanData.boxList.Where(static box => box.state == Response30102.Box.CanBeClaimed))
                        MsgYouhuiZhuanPan.Instance.ReqBoxLingqu(box.id);
                    break;
                case ActitityType.jifen_rank_single:
                    data.jifenRankManager.IsSingle = true;
                    foreach (var row in CfgMgr.Instance.GetJifenRankJifenRewardCfgDic().Values.Where(row => row.activityId == run.activityID))
                        MsgJifenRank.Instance.Req_lingqu(row.id);
                    break;
                case ActitityType.RCLJCZ:
                    foreach (var task in run.taskList.Concat(data.activityData.GetActivityUnit(ActitityType.LJCZ)!.taskList))
                        if (task.maxNum <= aFortune) MsgActivity.Instance.ReqLeiJiChongZhiLingQu((uint)task.activityID, (uint)task.maxNum);
                    break;
                case ActitityType.DoubleRecharge: MsgActivity.Instance.ReqDoubleRechangeReward((uint)run.activityID, 60); break;
            }
        }
    }

    [Fact]
    public void Gold_spent_over_the_city_lights_the_prize_that_its_points_bring()
    {
        SignInDuring(ActitityType.jifen_rank_single, (ItemData.GOLD, 1000));
        Assert.False(IsCalling());
        AwaitAnswers();
        var covered = 0;
        ConnectionScreens.Instance.OpenSpinner = _ => covered++;
        lock (World.Gate) Player.Spend(ItemData.GOLD, 1000);
        ZORUR.LoadingWhirlMgr.AskQuietly(static () => MsgHero.Instance.ReqHeroList());      // while the game waits, its clock doesn't run ahead to the next hour
        Until(IsCalling);
        Assert.Equal(0, covered);      // the player waits for nothing

        static bool IsCalling() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_PointsRank).isShow;
    }

    [Fact]
    public void Gold_for_a_lot_won_by_a_bid_lights_the_prize_that_it_brings()
    {
        SignInDuring(ActitityType.LJXF_NEW);
        ZAD.SceneMgr.curSceneName = "MainUI";
        Ask(new Request15830());
        Assert.False(IsCalling());
        lock (World.Gate)
        {
            var round = World.Shared<AuctionRound>();
            var lot = round.Lots[0][0];
            (lot.Bidder, lot.Paid, lot.Bid) = (Player.Id, 1000, lot.Top - 1);
            round.IsDone = false;      // at this hour it may be over
            Auctions.Settle(World);
        }
        Until(IsCalling);

        static bool IsCalling() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_LeiJiXiaoFei).isShow;
    }

    [Fact]
    public void Points_of_every_missed_day_can_be_bought_back()
    {
        SignInDuring(ActitityType.MoneyReward);
        uint LostAfter(int days)
        {
            lock (World.Gate)
            {
                var before = Player.Bounty.State.Lost;
                World.Clock.Advance(TimeSpan.FromDays(days));
                Player.BeginDay(World);
                return Player.Bounty.State.Lost - before;
            }
        }
        var ofOneDay = LostAfter(1);
        Assert.True(ofOneDay > 0);
        Assert.Equal(ofOneDay * 3, LostAfter(3));

        // What would bring nothing any more isn't sold.
        var (activity, last) = ((uint)MoneyRewardData.Activity, CfgMgr.Instance.GetRewardorderItemCfgDic().Values.Max(static row => row.needintegral));
        lock (World.Gate) Player.Give(ItemData.BOUNTYPOINTS, (uint)last - 10, World);
        Assert.Equal(10u, Ask(new Request15870 { activityID = activity }).Body<Response15870>()!.lostPoints);
        Assert.Equal(Code.BadRequest, Ask(new Request15872 { activityID = activity, points = 20 }).code);
    }

    [Fact]
    public void Points_of_the_discount_wheel_open_a_box_once()
    {
        SignInDuring(ActitityType.youhui_zhuanpan, (Ticket, 10));
        var data = ZORUR.GameDataMgr.youhuizhuanpanData;
        ZORUR.FaceCenter.OpenYouhuizhuanpanFace();
        Until(() => data.boxList.Count > 0 && Shows("TurnTen_sp"));
        Tap("TurnTen_sp");
        Until(() => data.boxList.Exists(box => data.IsCanLingqu(box.id)));
        Assert.Equal(0u, Player.Holds(Ticket));
        Until(() =>
        {
            hand.Tap("HeroComposeFace/Button_close_go");      // a hero is among them
            return Shows("RewardsBaoXiangFace/Ensure_go");
        });
        ZORUR.FaceCenter.CloseRewardsFace();
        Until(() => !Shows("RewardsBaoXiangFace"));
        var (ready, closed) = (data.boxList[0].id, data.boxList[^1].id);
        ZORUR.FaceCenter.OpenBoxRewardsCustomFace(closed);
        Until(() => Text("BoxRewardsCustomFace/Label_Activeness_txt")?.Contains($"{data.cur_jifen}/{data.total_jifen}", StringComparison.Ordinal) == true);
        ZORUR.FaceCenter.CloseBoxRewardsCustomFace();
        Until(() => !Shows("BoxRewardsCustomFace"));
        Tap($"boxGrid_go/{ready}");
        Tap("BoxRewardsCustomFace/Button_ok_go");
        Until(() => data.boxList[0].state == Response30102.Box.Claimed && !Shows("BoxRewardsCustomFace"));
        Assert.Equal([ready], Player.DiscountWheel.State.Opened);
    }

    [Fact]
    public void Two_taps_at_the_discount_wheel_pay_for_the_first()
    {
        SignInDuring(ActitityType.youhui_zhuanpan, (Ticket, 11));
        ZORUR.FaceCenter.OpenYouhuizhuanpanFace();
        Until(() => ZORUR.GameDataMgr.youhuizhuanpanData.boxList.Count > 0 && Shows("TurnOne_sp"));
        TapBeforeAnswer("TurnOne_sp", "TurnTen_sp");
        Assert.Equal(10u, Player.Holds(Ticket));
    }

    [Fact]
    public void A_hero_won_a_second_time_is_shown_as_the_chips_that_he_becomes()
    {
        const uint hero = 3002, item = 2043002;
        SignInDuring(ActitityType.youhui_zhuanpan, (Ticket, 1), (item, 1));
        Until(() => Roster.IsHaveHero(hero));
        lock (World.Gate) World.Tables.Find<JSCDiscountTurntableRewardCfg>(3401)!.weight = 1_000_000_000;
        ZORUR.FaceCenter.OpenYouhuizhuanpanFace();
        Tap("TurnOne_sp");
        Until(() => Text("HeroComposeFace/Label_chipNum_txt")?.Contains($"转化为{Hero(hero).PieceChange}个碎片", StringComparison.Ordinal) == true);
    }

    [Fact]
    public void An_egg_takes_a_hammer_once_the_free_try_is_gone()
    {
        SignInDuring(ActitityType.OpenEgg, (Hammer, 10));
        var data = ZORUR.GameDataMgr.openEggData;
        Until(() => data.FreeOpenEggTimes == 1);
        ZORUR.FaceCenter.OpenEggMainUIFace();
        foreach (var left in new[] { 10u, 9u })
        {
            Tap("Grid_egg_grd/0");
            Until(() => Shows("Ensure_go"));
            Assert.Equal(left, Player.Holds(Hammer));
            Tap("Ensure_go");
            Until(() => !Shows("Ensure_go") && Shows("ui_effct_egg_normal"));
        }
        Assert.Equal(1u, data.CostHammerNum);
    }

    [Fact]
    public void Ten_chests_cost_gold_and_their_points_open_the_first_boxes()
    {
        SignInDuring(ActitityType.XSBX_NEW, (ItemData.GOLD, 2000));
        var gold = Player.Gold;
        var row = XianShiBaoXiangData.GetActivityLimitedTimeCfg(ZORUR.GameDataMgr.activityData.GetXianShiBaoXiang!.activityID)!;
        ZORUR.FaceCenter.OpenXianShiBaoXiangFace(ZORUR.GameDataMgr.activityData.GetXianShiBaoXiang!);
        Tap("Btn_kaiXiangShiCi_sp");
        Until(() => Player.LimitedChest.State.Points == row.tenAddIntegral);
        Assert.True(Player.Gold >= gold - row.tenCostGold);      // gold may have been in them
        Until(() => ZORUR.FaceCenter.xianshibaoxiangCardMdt!.CanClosePanle);
        ZORUR.FaceCenter.CloseXianShiBaoXiangCardFace();
        Tap("baoXiang_1_sp");
        Tap("Button_ok_sp");
        Until(() => Player.OpenedBoxes.Contains((uint)row.boxID_1));
    }

    [Fact]
    public void A_new_day_has_a_free_chest_for_who_stays()
    {
        SignInDuring(ActitityType.XSBX_NEW);
        ZORUR.FaceCenter.OpenXianShiBaoXiangFace(ZORUR.GameDataMgr.activityData.GetXianShiBaoXiang!);
        Tap("Btn_kaiXiangYiCi_sp");
        bool HasPrice() => int.TryParse(Text("CardAgainOneCost_txt"), out _);
        Until(() => HasPrice() && ZORUR.FaceCenter.xianshibaoxiangCardMdt!.CanClosePanle);
        lock (World.Gate)
        {
            World.Clock.Advance(TimeSpan.FromDays(1));
            Player.BeginDay(World);
        }
        ZORUR.MsgRequestMgr.StartRequest();      // as every morning
        Until(() => !HasPrice());
    }

    [Fact]
    public void What_falls_from_the_money_tree_is_exchanged_for_goods()
    {
        SignInDuring(ActitityType.Moneytree, (Charm, 9), (Leaf, 5));
        ZORUR.FaceCenter.OpenMoneytreeFace();
        Tap("ActionTen_go");
        Until(() => Player.Holds(Charm) == 0 && Shows("Ensure_go"));
        var offer = CfgMgr.Instance.GetMoneytreeExchangeCfgDic().Values.First(static row => row.needItemID == Leaf);
        var (leaves, held) = (Player.Holds(Leaf), Player.Holds((uint)offer.itemID));
        MsgActivity.Instance.ReqMoneyTreeExchange((uint)offer.activityID, (uint)offer.id, 1);
        Until(() => Player.Holds((uint)offer.itemID) == held + offer.itemNum);
        Assert.Equal(leaves - (uint)offer.needItemNum, Player.Holds(Leaf));
    }

    [Fact]
    public void Who_has_a_hero_reads_so_before_he_pays_for_him_again()
    {
        var hero = CfgMgr.Instance.GetMoneytreeExchangeCfgDic().Values.First(static row => CfgMgr.Instance.GetItemCfg(row.itemID)!.hero_id > 0
            && CfgMgr.Instance.GetItemCfg(row.itemID)!.type == (int)PROP_TYPE.PT_HERO).itemID;
        SignIn(player => player.Join((uint)CfgMgr.Instance.GetItemCfg(hero)!.hero_id, 1, World));
        ZORUR.FaceCenter.OpenActivityExchangeFace(new(ExchangeType.moneyTree) { itemID = hero, needItem01ID = (int)Leaf, needItem01Num = 1 });
        Until(() => Text("had_txt") == "1");
    }

    [Fact]
    public void The_bounty_pays_everybody_once_and_more_when_it_is_activated()
    {
        SignInDuring(ActitityType.MoneyReward);
        var (data, tier) = (ZORUR.GameDataMgr.moneyRewardData, CfgMgr.Instance.GetRewardorderItemCfgDic().Values.First());
        ZORUR.FaceCenter.OpenMoneyRewardFace();
        Until(() => data.curMoneyRewardUnitDic.Count > 0);
        lock (World.Gate) Player.Give(ItemData.BOUNTYPOINTS, (uint)tier.needintegral, World);
        MsgMoneyReward.Instance.ReqMoneyRewardInfo((uint)tier.activityID);
        Until(() => data.StateOf(tier) == BountyRecord.Reached);
        MsgMoneyReward.Instance.ReqReceiveMoneyRewardInfo((uint)tier.activityID, (uint)tier.id);
        Until(() => data.StateOf(tier) == BountyRecord.BaseClaimed);
        MsgVip.Instance.ReqRecharge((uint)ZORUR.GameDataMgr.vipData.GetRechargeByActivityID(tier.activityID));
        Until(() => data.openOrNot == 1);
        MsgMoneyReward.Instance.ReqReceiveMoneyRewardInfo((uint)tier.activityID, (uint)tier.id);
        Until(() => data.StateOf(tier) == BountyRecord.AllClaimed);
    }

    [Fact]
    public void A_bounty_is_called_over_only_if_no_other_follows()
    {
        SignInDuring(ActitityType.MoneyReward);
        ZORUR.FaceCenter.OpenMoneyRewardFace();
        Until(() => Shows("MoneyRewatdFace") && ZORUR.GameDataMgr.moneyRewardData.realEndTime > 0);
        Rest(5);      // dialogs wait until the note of the first letter is gone
        ZORUR.GameDataMgr.moneyRewardData.realEndTime = (uint)ZAD.TimeMgr.serverTime;
        Rest(1.5);
        Assert.False(Shows("DialogFace"));
        Until(() => Shows("DialogFace"));
    }

    [Fact]
    public void A_recharge_unlocks_rolls_for_gold()
    {
        SignInDuring(ActitityType.RichInWorld, (ItemData.GOLD, 1000));
        ZORUR.FaceCenter.OpenRichInWorldFace();
        Until(() => Text("lastTimes_txt")?.EndsWith('0') == true);
        lock (World.Gate) Player.Did(Deed.GoldRecharged, World, 300);
        MsgRichInWorld.Instance.ReqRichInWorldInfo(35, Request16000.Ask);
        Until(() => Text("lastTimes_txt")?.EndsWith('2') == true);
        Tap("active_sp");
        Until(() => ZORUR.GameDataMgr.richInWorldData.nowGear == 2);
    }

    [Fact]
    public void An_unlocked_roll_that_nobody_has_made_brings_its_gain_by_letter()
    {
        SignInDuring(ActitityType.RichInWorld);
        lock (World.Gate)
        {
            Player.Did(Deed.GoldRecharged, World, 60);
            Player.Mail.Letters.Clear();
            World.Features.OfType<RechargeRoll>().Single().EventEnds(Player, Player.Running(ActitityType.RichInWorld, World)!);
            Player.SendUnclaimed(World);
            Assert.InRange(Assert.Single(Assert.Single(Player.Mail.Letters).Items).itemNum, 5u, 50u);
        }
    }

    [Fact]
    public void Who_recharges_above_the_roll_finds_it_unlocked()
    {
        SignInDuring(ActitityType.RichInWorld);
        ZORUR.FaceCenter.OpenRichInWorldFace();
        Until(() => Text("lastTimes_txt")?.EndsWith('0') == true);
        MsgVip.Instance.ReqRecharge(4);
        Until(() => Text("lastTimes_txt")?.EndsWith('2') == true);
    }

    [Fact]
    public void Nobody_rolls_before_he_has_read_the_price()
    {
        SignInDuring(ActitityType.RichInWorld, (ItemData.GOLD, 1000));
        ZORUR.FaceCenter.OpenRichInWorldFace();
        Until(() => Text("lastTimes_txt")?.EndsWith('0') == true);
        lock (World.Gate) Player.Did(Deed.GoldRecharged, World, 300);
        MsgRichInWorld.Instance.ReqRichInWorldInfo(35, Request16000.Ask);
        Until(() => Text("lastTimes_txt")?.EndsWith('2') == true);
        ZORUR.FaceCenter.CloseRichInWorldFaceMdtFace();
        Until(() => !Shows("RichInWorldFace"));
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenRichInWorldFace();
            Tap("RichInWorldFace/active_sp");
        }
        AwaitAnswers();
        Assert.Equal(1000u, Player.Gold);
    }

    [Fact]
    public void Who_opens_the_roll_anew_before_its_answer_reads_what_it_won()
    {
        SignInDuring(ActitityType.RichInWorld, (ItemData.GOLD, 1000));
        lock (World.Gate) Player.Did(Deed.GoldRecharged, World, 300);
        ZORUR.FaceCenter.OpenRichInWorldFace();
        Until(() => Text("lastTimes_txt")?.EndsWith('2') == true);
        lock (World.Gate)      // the server is slow
        {
            Tap("active_sp");
            ZORUR.FaceCenter.CloseRichInWorldFaceMdtFace();
            Until(() => !Shows("RichInWorldFace"));
            ZORUR.FaceCenter.OpenRichInWorldFace();
            Until(() => Shows("RichInWorldFace"));
        }
        Until(() => Shows("RewardsBaoXiangFace"));
    }

    [Fact]
    public void Dice_are_rolled_again_and_claimed()
    {
        SignIn(static player => player.Level = 40);
        lock (World.Gate) Player.Add(ItemData.GOLD, 500);
        ZORUR.FaceCenter.OpenYaoshaiziFace();
        Until(() => Text("Label_times_txt")?.StartsWith('2') == true);
        Tap("Button_yaoshaizi_btn");
        Until(() => !IsLocked && Shows("Button_zhuanyun_btn"));
        var gold = Player.Gold;
        Tap("Button_zhuanyun_btn");
        Tap("DialogFace/Btn_go/OKBtn_sp");      // none is free without a VIP level
        Until(() => Player.Dice.PaidRerolls == 1 && !IsLocked);
        Assert.True(Player.Gold < gold);
        Tap("Button_ok_btn");
        Until(() => Player.Dice.Sixes == Response12217.RoleRollData.Nothing && Shows("Button_yaoshaizi_btn"));
    }

    [Theory, InlineData(2, 2), InlineData(2, 0), InlineData(3, 1)]
    public void Dice_show_other_faces_with_each_throw(int sixes, int then)
    {
        SignIn(static player => player.Level = 40);
        ZORUR.FaceCenter.OpenYaoshaiziFace();
        Until(() => Text("Label_times_txt")?.StartsWith('2') == true);
        var first = Throw(sixes);
        lock (World.Gate) Player.Dice.Sixes = Response12217.RoleRollData.Nothing;
        MsgYaoshaizi.Instance.ReqYaoshaiziInfo();
        Assert.All(first.Zip(Throw(then)).Skip(sixes), static die => Assert.NotEqual(die.First, die.Second));

        List<string> Throw(int sixes)
        {
            lock (World.Gate) World.Random = new LoadedDice(sixes);
            Tap("Button_yaoshaizi_btn");
            Until(() => !IsLocked && Shows("Button_ok_btn"));
            Rest(0.5);      // until they lie
            return [.. hand.Find("Obj_center_go")!.GetAllBelow<Sprite>().Where(static die => die.Alpha > 0).Select(static die => die.SpriteName)];
        }
    }

    sealed class LoadedDice(int sixes) : Random
    {
        public override int Next(int maxValue) => sixes-- > 0 ? 0 : maxValue - 1;
    }

    [Fact]
    public void The_dice_call_only_who_has_rolls_left()
    {
        SignIn(static player => player.Level = 40);
        lock (World.Gate)
        {
            Player.BeginDay(World);
            Player.Dice.Rolls = 2;
        }
        ZORUR.FaceCenter.OpenShiLiHuoDong();
        Until(() => Shows("woYaoVeriVe_go") && !Shows("woYaoVeriVeNp_go"));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(1));
        MsgRequestManage.Renewed.Raise();
        Until(() => Shows("woYaoVeriVeNp_go"));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 1 / 6f)]
    [InlineData(10, 1 / 3f)]
    [InlineData(20, 0.5f)]
    [InlineData(45, 5 / 6f)]
    [InlineData(99, 1)]
    public void The_bar_of_hammers_runs_from_box_to_box(int spent, float fill) => Assert.Equal(fill, OpenEggMainMdtFace.FillOf(spent, [10, 30, 60]), 4);
}
