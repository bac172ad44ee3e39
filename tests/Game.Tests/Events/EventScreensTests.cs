using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The screens of the events, with a local server: what a tap claims is in the bag, once.</summary>
public sealed class EventScreensTests : FeatureJourney
{
    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    void SignInRich() => SignIn(player =>
    {
        player.Level = 45;
        player.VipLevel = 3;
        player.Wealth[ItemData.GOLD] = 50000;
    });

    [Fact]
    public void A_level_gift_is_claimed_from_the_hub()
    {
        SignInRich();
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.DJLB);
        var first = CfgMgr.Instance.GetActivityRushlevelGiftCfgDic().Values.MinBy(static row => row.level)!;
        Until(() => Text("Info_warp/0/context_txt")?.Contains($"{first.level}", StringComparison.Ordinal) == true);
        var before = Player.Holds((uint)first.item1);
        Tap("Info_warp/0/Function_sp");
        Until(() => Shows("RewardsBaoXiangFace"));
        Assert.Equal(before + (uint)first.item1_number, Player.Holds((uint)first.item1));
        Until(() => Activities.GetActivityUnit(ActitityType.DJLB)!.isHaveReward.Contains((uint)first.level));
    }

    [Fact]
    public void Enter_sends_a_gift_code_and_the_next_key_is_for_the_prize()
    {
        SignInRich();
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.JHM);
        Tap("NameInput_ip");
        game.Input.Type(World.Tables.All<JSCGiftcodeCfg>().Values.First().code);
        Press(Key.Enter);
        Until(() => Shows("RewardsBaoXiangFace/Ensure_go"));
        Rest(0.5);
        Press(Key.Escape);
        Until(() => !Shows("RewardsBaoXiangFace"));
        Assert.True(Shows("HuoDongFace"));

        void Press(Key key)
        {
            game.Input.KeyDown(key);
            game.Step(Frame);
            game.Input.KeyUp(key);
            game.Step(Frame);
        }
    }

    [Fact]
    public void A_gift_code_typed_before_the_answer_to_the_last_one_stays()
    {
        const string next = "next";
        SignInRich();
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.JHM);
        Until(() => Shows("NameInput_ip"));
        var field = ZORUR.FaceCenter.huoDongFaceMdt!.view.NameInput_ip;
        field.Value = "last";
        lock (World.Gate)
        {
            Tap("NameInput_btn");
            field.Value = next;
        }
        AwaitAnswers();
        Assert.Equal(next, field.Value);
        Tap("NameInput_btn");
        AwaitAnswers();
        Assert.Equal("", field.Value);
    }

    [Fact]
    public void The_hub_opens_where_its_tab_can_be_seen()
    {
        SignInRich();
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.JHM);
        var name = CfgMgr.Instance.GetActivityCfg(Activities.GetActivityIDByType(ActitityType.JHM))!.name;
        Until(() => Tabs.Any(i => Text($"Toggle_warp/{i}/font_txt") == name));
        Tap($"Toggle_warp/{Tabs.First(i => Text($"Toggle_warp/{i}/font_txt") == name)}");
    }

    [Fact]
    public void Another_page_never_shows_the_rows_of_the_last_one()
    {
        SignInRich();
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.DLJL);
        Until(() => Text("Info_warp/0/context_txt")?.Contains("登录", StringComparison.Ordinal) == true);
        AwaitAnswers();
        var name = Activities.GetActivityUnit(ActitityType.LJCZ)!.name;
        lock (World.Gate)      // the server is slow
        {
            Tap($"Toggle_warp/{Tabs.First(i => Text($"Toggle_warp/{i}/font_txt") == name)}");
            Assert.NotNull(game.KeepsPicture);
            Assert.Contains("充值", Text("Info_warp/0/context_txt"), StringComparison.Ordinal);
        }
        AwaitAnswers();
    }

    [Fact]
    public void Keys_lead_from_the_bag_to_what_they_buy()
    {
        SignInRich();
        ZAD.SceneMgr.curSceneName = "MainUI";
        ZORUR.GameDataMgr.faceGotoData.FaceGoto(CfgMgr.Instance.GetItemCfg((int)ItemData.ENCRYPTKEY)!.jump);
        Until(() => Shows("expense_go") && Activities.expenseRankDataWeekList.Count > 0);
        Assert.False(IsMarked());
        lock (World.Gate) Player.Give(ItemData.ENCRYPTKEY, 2, World);
        Until(static () => Bag.GetPropUnitCount(ItemData.ENCRYPTKEY) == 2);
        Tap("Btn_EveryDayTop_sp");
        Until(IsMarked);
        Tap("Btn_EncryptedExchange_sp");
        Until(() => Shows("EncryptedExchange_go"));

        static bool IsMarked() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_KeyExchange).isShow;
    }

    [Fact]
    public void Keys_that_buy_nothing_more_this_week_are_no_news()
    {
        const uint cheapest = 2845;
        SignInRich();
        ZAD.SceneMgr.curSceneName = "MainUI";
        lock (World.Gate)
        {
            Player.Give(ItemData.ENCRYPTKEY, 2, World);
            Player.RecordOf(Player.Running(ActitityType.XFPH, World)!).Taken[cheapest] = (uint)CfgMgr.Instance.GetExpenseRankExchangeCfg((int)cheapest)!.weekLimitNum;
        }
        Until(static () => Bag.GetPropUnitCount(ItemData.ENCRYPTKEY) == 2);
        ZORUR.GameDataMgr.faceGotoData.FaceGoto(CfgMgr.Instance.GetItemCfg((int)ItemData.ENCRYPTKEY)!.jump);
        Until(() => Shows("WeekTop_go") && Activities.expenseRankDataWeekList.Count > 0);
        AwaitAnswers();
        Assert.False(ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_KeyExchange).isShow);
        Assert.True(Shows("WeekTop_go"));
    }

    void SignInOnSaturday()
    {
        const uint saturday = 6;
        SignIn(player =>
        {
            player.Level = 45;
            DeveloperCommands.Run(World, player, $"weekday {saturday}");
        });
    }

    [Fact]
    public void The_page_of_doubled_drops_leads_to_the_map_also_from_there()
    {
        SignInOnSaturday();
        Until(() => Activities.isHaveActivity(ActitityType.GKCCSB));
        ZORUR.FaceCenter.OpenSceneFace(false, 1);
        Until(() => Shows("SceneFace"));
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.GKCCSB);      // from where stamina comes from
        Tap("sbfbBtn_go");
        Until(() => !Shows("HuoDongFace") && Shows("SceneFace"));
    }

    [Fact]
    public void The_page_of_meals_stays_when_the_kitchen_closes()
    {
        SignInRich();
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.XSTL);
        Until(() => Shows("Button_receive_go"));
        Activities.DeleteActivityUnit(ActitityType.XSTL);
        ActivityData.Changed.Raise(null);
        Assert.Equal(ActitityType.XSTL, Activities.curSeleteType);
        Assert.True(Shows("Button_receive_go"));
    }

    [Fact]
    public void Who_reads_a_ranking_reads_on_when_the_next_one_begins()
    {
        SignInRich();
        lock (World.Gate) DeveloperCommands.Run(World, Player, "weekday 3");
        Until(() => Activities.isHaveActivity(ActitityType.XFPH));
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.XFPH);
        Until(() => Shows("expense_go"));
        var begun = Activities.GetActivityUnit(ActitityType.XFPH)!.activityStartTime;
        lock (World.Gate)
        {
            World.Clock.Advance(TimeSpan.FromDays(7));
            Player.BeginDay(World);
            Player.TellEvents(World);
        }
        Ask(new Request12325());      // answered after the news; until then the game's clock goes no faster than they come
        Until(() => Activities.GetActivityUnit(ActitityType.XFPH) is { } next && next.activityStartTime != begun);
        Rest(1);
        Assert.Equal((ActitityType.XFPH, true), (Activities.curSeleteType, Shows("expense_go")));
    }

    [Theory]
    [InlineData(ActitityType.VIPLB, "Btn_meiZhou_sp", "Grid_VIPLB_go/0/meiZhou_go")]
    [InlineData(ActitityType.XFPH, "Btn_EveryDayTop_sp", "DayTop_go")]
    [InlineData(ActitityType.XFPH, "Btn_EncryptedExchange_sp", "EncryptedExchange_go")]
    public void Who_reads_further_on_stays_there_when_a_day_begins(ActitityType type, string tab, string page)
    {
        lock (World.Gate) World.Clock.Set(new DateTimeOffset(2027, 1, 6, 5, 10, 0, TimeSpan.FromHours(8)));      // a Wednesday, and no meal is served
        SignInRich();
        Until(() => Activities.isHaveActivity(type));
        ZORUR.FaceCenter.OpenHuoDong(type);
        AwaitAnswers();
        Tap(tab);
        Until(() => Shows(page));
        MsgRequestManage.Renewed.Raise();
        Rest(0.5);
        Assert.True(Shows(page));
    }

    [Fact]
    public void Only_a_meal_that_was_eaten_is_announced()
    {
        const uint lunch = 2;
        const int noon = 12;
        SignIn(player =>
        {
            player.Level = 45;
            while (Util.FormatDateTime(World.Clock.Now).Hour != noon) World.Clock.Advance(TimeSpan.FromHours(1));
        });
        Until(() => Activities.CanReceiveStrengthAndEnergy(TimeLimitActivityID.ACTIVE_ID_16));
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.XSTL);
        Until(() => Shows("Button_receive_go"));
        var run = Player.Running(ActitityType.XSTL, World)!;
        lock (World.Gate) Player.RecordOf(run).Taken[lunch] = 1;      // on another device
        Tap("Button_receive_go");
        Rest(0.5);
        lock (World.Gate)
        {
            Player.RecordOf(run).Taken.Clear();
            Player.TellMeal(run);
        }
        Rest(0.5);
        Assert.False(Shows("RewardsBaoXiangFace"));
        Tap("Button_receive_go");
        Until(() => Shows("RewardsBaoXiangFace"));
    }

    static IEnumerable<int> Tabs => Enumerable.Range(0, 12);

    [Fact]
    public void An_exchange_is_made_as_often_as_the_player_chooses()
    {
        SignInOnSaturday();
        Until(() => Activities.isHaveActivity(ActitityType.HolidayRechange));
        var row = CfgMgr.Instance.GetActivityExchangeCfgDic().Values.First(static row => row.needItemID_2 == 0 && row.exchangeTimes >= 2);
        lock (World.Gate) Player.Give((uint)row.needItemID_1, (uint)row.needItemNum_1 * 2, World);
        Activities.curSeleteType = ActitityType.HolidayRechange;
        ZORUR.FaceCenter.OpenHolidayActivityFace();
        var before = Player.Holds((uint)row.itemID);
        Until(() => Text("Info_warp/0/progress_txt")?.Length > 0
            && Bag.GetPropUnitCount((uint)row.needItemID_1) == row.needItemNum_1 * 2);
        Tap("Info_warp/0/Function_sp");
        Until(() => Text("EquipUsingPropFace/Obj_using_num_wind_go/Label_num_txt")?.Contains("/2", StringComparison.Ordinal) == true);
        Tap("Button_using_btn");
        Until(() => Player.Holds((uint)row.itemID) == before + (uint)row.itemNum * 2);
        Assert.Equal(0u, Player.Holds((uint)row.needItemID_1));
    }

    [Fact]
    public void A_late_answer_leaves_nothing_of_the_last_page_on_that_of_a_holiday()
    {
        SignInOnSaturday();
        Until(() => Activities.isHaveActivity(ActitityType.HolidayRechange));
        Activities.curSeleteType = ActitityType.HolidayRechange;
        ZORUR.FaceCenter.OpenHolidayActivityFace();
        Until(() => Text("Info_warp/0/progress_txt")?.Length > 0);
        AwaitAnswers();
        var next = Activities.GetActivityUnit(ActitityType.HolidayGifts)!;
        lock (World.Gate)
        {
            Tap($"Toggle_warp/{Tabs.First(i => Text($"Toggle_warp/{i}/font_txt") == next.name)}");
            game.StepFor(0.5);
            Assert.Equal(next.name, Text("InfoObj/name_txt"));
            Assert.False(Shows("Info_warp/0"));
        }
        Until(() => Shows("Info_warp/0"));
    }

    [Fact]
    public void Who_was_at_a_holiday_meanwhile_buys_what_the_hub_shows()
    {
        const int holiday = 9005;      // a way
        SignInOnSaturday();
        Until(() => Activities.isHaveActivity(ActitityType.HolidayActivity));
        lock (World.Gate)      // the hub's answers come when the holiday covers it
        {
            ZORUR.FaceCenter.OpenHuoDong(ActitityType.CJCZJJ);
            Until(() => Shows("CZ_Btn_gouMai_sp"));
            ZORUR.GameDataMgr.faceGotoData.FaceGoto(holiday);      // as from a poster that has come over the hub
            Until(() => Shows("HolidayActivityFace"));
        }
        AwaitAnswers();
        ZORUR.FaceCenter.CloseHolidayActivityFace();
        Until(() => !Shows("HolidayActivityFace"));
        Assert.True(Shows("bg/luxury"));
        Tap("CZ_Btn_gouMai_sp");
        Until(() => Activities.superGrowUpFundStatus == 1);
    }

    [Fact]
    public void A_month_card_is_bought_and_pays()
    {
        SignInRich();
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.YK);
        Tap("Btn_PTgouMai_sp");
        Until(() => Player.Vip.Cards.Count > 0);
        Until(() => Activities.commonCanGet == 1);
        Until(() => Shows("DialogFace"));
        ZORUR.FaceCenter.CloseDialogFace();
        Until(() => !Shows("DialogFace"));
        Until(() => Shows("FirstRechargeFace"));      // what the first payment has earned besides
        ZORUR.FaceCenter.CloseFirstRechargeFace();
        Tap("Btn_CZgouMai_sp");      // the other card is sold beside it
        Until(() => Player.Vip.Cards.Count == 2);
        var gold = Player.Gold;
        MsgActivity.Instance.ReqLingQu(1);
        Until(() => Activities.commonCanGet == 0);
        Assert.Equal(gold + (uint)CfgMgr.Instance.GetVipRechargeCfg(1)!.reward_num, Player.Gold);
    }

    [Theory]
    [InlineData(ActitityType.YK, "Btn_PTLingQu_sp")]
    [InlineData(ActitityType.XECZ, "XECZ_Btn_lingQu_sp")]
    public void Who_claims_before_the_answer_finds_no_purchase_there(ActitityType type, string button)
    {
        SignInRich();
        MsgVip.Instance.ReqRecharge(1);
        Until(() => Player.Vip.Cards.Count > 0);
        AwaitAnswers();
        ZORUR.MsgRequestMgr.StartRequest();      // as after a sign-in
        Until(() => Activities is { commonCanGet: 1, lingQuZhuangTai: 1 });
        AwaitAnswers();
        lock (World.Gate)      // the server is slow
        {
            ZORUR.FaceCenter.OpenHuoDong(type);
            Until(() => Shows("HuoDongFace"));
            Assert.True(Shows(button));
        }
        AwaitAnswers();
    }

    [Fact]
    public void A_vip_gift_shows_what_is_in_it()
    {
        SignInRich();
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.VIPLB);
        Until(() => Text("Grid_VIPLB_go/0/vipLV_txt") == "VIP3");
        var gift = Items.GetItemList(Activities.vipRiLiBaoList[0].jiangLiItem.dayGiftForShow);
        Until(() => Text("Grid_VIPLB_go/0/Item_pn/GridBtn_go")?.Contains($"{gift[0].num}", StringComparison.Ordinal) == true, "the goods");
        Tap("Grid_VIPLB_go/0/Btn_lingQu_sp");
        Until(() => Activities.vipRiLiBaoList[0].zhuangTai == VipItem.Taken);
    }

    [Fact]
    public void Who_buys_a_weekly_gift_further_down_stays_there()
    {
        SignIn(static player => (player.Level, player.VipLevel, player.Wealth[ItemData.GOLD]) = (45, 8, 50000));
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.VIPLB);
        Tap("Btn_meiZhou_sp");
        Until(() => Shows("Grid_VIPLB_go/0/meiZhou_go"));
        Rest(0.5);
        hand.Find("Panel_VIPLB_pn")!.Get<ScrollView>()!.MoveBy(new(0, 500));
        game.StepFor(0.5);
        var place = hand.Find("Panel_VIPLB_pn")!.Transform.LocalPosition;
        Assert.Contains(Enumerable.Range(0, 6), row => hand.Tap($"Grid_VIPLB_go/{row}/Btn_gouMai_sp") == null);
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Welfare.VipWeek.Count == 1);
        Rest(0.5);
        Assert.Equal(place, hand.Find("Panel_VIPLB_pn")!.Transform.LocalPosition);
    }

    [Fact]
    public void The_funds_steps_open_with_its_purchase()
    {
        SignInRich();
        ZORUR.FaceCenter.OpenHuoDong(ActitityType.CZJJ);
        Until(() => Shows("CZ_Btn_gouMai_sp"));
        Assert.False(Activities.GetActivityRedPoint(ActitityType.CZJJ));
        Tap("CZ_Btn_gouMai_sp");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Activities.growUpFundStatus == 1 && Activities.GetActivityRedPoint(ActitityType.CZJJ));
        Tap("Grid_CZJJ_go/0/Function_sp");
        Until(() => Activities.GetActivityUnit(ActitityType.CZJJ)!.isHaveReward.Count == 1);
    }

    [Fact]
    public void Prizes_that_come_while_others_are_shown_follow_them()
    {
        SignIn();
        var heard = "";
        Prizes.Show([(ItemData.GOLD, 5u)], () => heard += "first ");
        Prizes.Show([(ItemData.HONOR, 6u)], () => heard += "second");      // the window isn't there yet
        Until(() => Shows("RewardsBaoXiangFace") && Shows("Ensure_go"));
        Assert.Equal([5u, 6u], Bag.GetRewardsList().Select(static it => it.num));
        Prizes.Show([(ItemData.COPPERID, 70u)]);
        Tap("Ensure_go");
        Until(() => Text("RewardsBaoXiangFace")?.Contains("70", StringComparison.Ordinal) == true && Shows("Ensure_go"));
        Tap("Ensure_go");
        Until(() => !Shows("RewardsBaoXiangFace"));
        Assert.Equal("first second", heard);
        Prizes.Show([(ItemData.GOLD, 0u)], () => heard = "nothing");
        Assert.Equal(("nothing", false), (heard, ZORUR.UIMgr.IsExpected(PanelID.RewardsBaoXiangFace)));
    }

    [Fact]
    public void The_opening_carnival_pays_its_tasks_and_sells_its_offer()
    {
        SignInRich();
        Until(() => Activities.isHaveActivity((int)KaiFuJiaNianHuaData.Activity));
        ZORUR.FaceCenter.OpenKaiFuJiaNianHua();
        Assert.All(CfgMgr.Instance.GetCarnivalCfgDic().Values.Where(static row => row.taskid != 0),
            static row => Assert.Equal((int)ActitityType.JNH, CfgMgr.Instance.GetActivitytaskCfg(row.taskid)!.atype));      // its dot follows them
        var carnival = ZORUR.GameDataMgr.kaiFuJiaNianHuaData;
        Until(() => carnival.days == 1 && Shows("KaiFuJiaNianHuaFace/daYeQian_go/Btn_2_go/feng_sp"));
        Tap("btn_2_sp");
        Until(() => Shows("Grid_equip_go/0/btn_lingQu_sp"));
        Tap("Grid_equip_go/0/btn_lingQu_sp");
        Until(() => carnival.huoDongShuJuList[0].YeQianJiHe[1].Exists(static entry => entry.zhuangTai == KaiFuJiaNianHuaData.Done));
        Until(() => Shows("Ensure_go"));
        Tap("Ensure_go");
        Until(() => !Shows("RewardsBaoXiangFace"));
        Tap("btn_4_sp");
        Tap("Buy_btn");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Shows("DisBuy_sp"));
    }

    [Fact]
    public void The_carnivals_offer_is_bought_once()
    {
        SignInRich();
        Until(() => Activities.isHaveActivity(ActitityType.JNH));
        ZORUR.FaceCenter.OpenDynamicActivitiesFace(Activities.GetActivityUnit(ActitityType.JNH)!, true);
        Tap("btn_4_sp");
        var goods = ZORUR.GameDataMgr.dynamicActivitiesData.GetCarnivalGoodsCfgByDay(1)!;
        var gold = Player.Gold;
        Tap("Buy_btn");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Gold == gold - goods.presentprice);
        Until(() => Shows("DisBuy_sp"));
        Assert.False(Shows("Buy_btn"));
    }

    [Fact]
    public void The_choice_for_a_pack_goes_with_its_event()
    {
        SignIn(player =>
        {
            player.Level = 45;
            DeveloperCommands.Run(World, player, "event 31");
        });
        Until(() => Activities.isHaveActivity(ActitityType.CustomMadeGift));
        ZORUR.FaceCenter.OpenCustomMadeGiftUIFace();
        Tap("gfit_grid/0/select_sp");
        Until(() => Shows("CustomMadeGiftSelect"));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(2));
        Until(() => !Shows("CustomMadeGift"));
        Rest(0.5);
        Assert.False(Shows("CustomMadeGiftSelect"));
    }

    [Fact]
    public void A_pack_takes_exactly_three_picks()
    {
        SignInRich();
        lock (World.Gate)
        {
            DeveloperCommands.Run(World, Player, "event 31");
            Player.BeginDay(World);
        }
        Until(() => Activities.isHaveActivity(ActitityType.CustomMadeGift));
        ZORUR.FaceCenter.OpenCustomMadeGiftUIFace();
        Tap("gfit_grid/0/select_sp");
        for (var i = 0; i < 3; i++) Tap($"select_wrap/{i}/icon_sp");
        var unit = Activities.customMadeGiftData.GetCustomMadeGiftUnitList()[0];
        Assert.Equal(3, unit.selectItemList.Count);
        var gold = Player.Gold;
        MsgActivity.Instance.Req16081(unit);
        Until(() => unit.buyTimes == 1);
        Assert.Equal(gold - (uint)unit.cfg.goldNum, Player.Gold);
        Assert.All(unit.selectItemList, pick => Assert.True(Player.Holds(pick.id) >= pick.num));
    }
}
