using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Buying in shops as a player does it, and what the server keeps of it.</summary>
public sealed class ShopTests : FeatureJourney
{
    const int General = JSCShoppingCfg.First;

    static JSCGoodsCfg Goods(int id) => CfgMgr.Instance.GetGoodsCfg(id)!;

    void Open(int shop, Action<Player>? prepare = null)
    {
        SignIn(player =>
        {
            player.Level = 50;
            player.Wealth[ItemData.GOLD] = 10000;
            player.Wealth[ItemData.COPPERID] = 1000000;
            prepare?.Invoke(player);
        });
        ZORUR.FaceCenter.OpenShopFace(shop);
        Until(() => Shows("0/Item1"));
        Rest(1.2);      // a second tap within a second is refused
    }

    static JSCGoodsCfg First(int type) => CfgMgr.Instance.GetGoodsCfgDic().Values.First(row => row.type == type && row.girdID == 1);

    [Fact]
    public void What_is_bought_is_paid_for_and_lies_in_the_bag()
    {
        Open(General);
        var row = First(General);
        var (had, money) = (Player.Holds((uint)row.shopItemID), Player.Holds((uint)row.costItemID_1));
        Tap("wrap_other_grd/0/Item1");
        Until(() => Shows("ShopBuyFace/most_go"));
        Tap("Button_Addone_go");
        Assert.Equal((row.curPrice_1 * 2).ToString(), Text("Type1_txt"));
        Tap("ShopBuyFace/BG/Button_Buy_go");
        Until(() => Player.Holds((uint)row.shopItemID) == had + row.shopItemNum * 2);
        Assert.Equal(money - row.curPrice_1 * 2, Player.Holds((uint)row.costItemID_1));
        Until(() => ZORUR.GameDataMgr.shopData.GetShopResponseData((uint)row.type)!.goodList[0].leftTimes == row.dayLimitShopNum - 2);
    }

    [Fact]
    public void Whoever_closes_the_offer_to_sell_is_left_in_peace_until_he_has_twice_as_much()
    {
        var loot = (uint)CfgMgr.Instance.GetItemCfgDic().Values.First(static row => row.price > 0).id;
        Open(General, player => player.Give(loot, 3, World));
        Until(() => Shows("AutoShopFace"));
        ZORUR.UIMgr.GoBack();
        Until(() => !Shows("AutoShopFace"));
        ZORUR.FaceCenter.CloseShopFace();
        game.StepFor(1);
        ZORUR.FaceCenter.OpenShopFace(General);
        game.StepFor(1);
        Assert.False(Shows("AutoShopFace"));
        Bag.GetPropUnit(loot)!.num = 5;
        Assert.False(ZORUR.GameDataMgr.shopData.IsTimeToSell);
        Bag.GetPropUnit(loot)!.num = 6;
        Assert.True(ZORUR.GameDataMgr.shopData.IsTimeToSell);
    }

    [Fact]
    public void A_shop_that_stands_open_shows_its_new_goods()
    {
        const int honours = 3, hours = 6;
        Open(honours);
        var shown = ZORUR.GameDataMgr.shopData.GetShopResponseData(honours);
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromHours(hours));
        ZORUR.FaceCenter.shopFaceMdt!.refreshTimeLeft = ZAD.TimeMgr.serverTime - 2;      // its countdown has run out
        Until(() => ZORUR.GameDataMgr.shopData.GetShopResponseData(honours) != shown);
    }

    [Fact]
    public void A_new_day_leaves_the_chosen_quality()
    {
        const int exploits = 2;
        Open(exploits);
        Tap("item5_sp");
        MsgRequestManage.Renewed.Raise();
        Rest(0.5);
        Assert.True(ZORUR.FaceCenter.shopFaceMdt!.view.item5_sp.Get<Toggle>()!.Value);
    }

    [Fact]
    public void A_shop_shows_what_its_goods_cost_and_how_much_of_it_there_is()
    {
        const int weapons = 10;
        Open(weapons, static player => player.Wealth[ItemData.GODEQUIPBEST] = 70);
        Assert.Equal(("item/soul.weapon", "70"), (ZORUR.FaceCenter.shopFaceMdt!.view.moneyIcon_sp.SpriteName, Text("zuan_txt")));
    }

    [Fact]
    public void A_closed_shop_says_which_level_opens_it()
    {
        Open(General, static player => player.Level = 15);
        Assert.Equal(("25级开启", ""), (Text("shop9/lock_txt"), Text("shop3/lock_txt")));
    }

    [Fact]
    public void The_shop_of_the_alliances_war_comes_and_goes_with_the_war_while_the_page_stands_open()
    {
        Open(General, player =>
        {
            player.Level = 60;
            World.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(WarSeason.WeekOf(World.Clock.Now)).AddDays(7).AddHours(9));
        });
        Assert.False(Shows("shop12"));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromHours(2));
        MsgRequestManage.Renewed.Raise();      // the computer has slept
        Until(() => Shows("shop12"));
        Rest(1);
        var asked = ZhengbaManager.instance.MyselfInfo;
        Rest(1);
        Assert.Same(asked, ZhengbaManager.instance.MyselfInfo);      // the list asks once, and not for ever
        Tap("shop12");
        Until(() => ZORUR.GameDataMgr.shopData.curShoppingCfg?.id == JSCShoppingCfg.War);
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(6.9));
        MsgAllianceZhengba.Instance.ReqWwziCount();      // as the client does when the season ends
        Until(() => !Shows("shop12"));
        Assert.Equal(General, ZORUR.GameDataMgr.shopData.curShoppingCfg?.id);
    }

    [Fact]
    public void Stamina_that_was_sold_out_can_be_bought_on_the_next_morning()
    {
        const uint stamina = ExchangeUIData.EXCHANGE_TILI_ID;
        SignIn(static player => player.Level = 50);
        lock (World.Gate) Player.Shop.Bought[stamina] = (uint)Player.LimitOf((int)stamina, World);
        ZORUR.FaceCenter.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_TILI, (int)stamina, -1);
        Until(() => Shows("Obj_unlock_go"));
        lock (World.Gate)
        {
            World.Clock.Advance(TimeSpan.FromDays(1));
            Player.BeginDay(World);
        }
        MsgRequestManage.Renewed.Raise();
        Until(() => Shows("Obj_to_tili_jingli_go") && !Shows("Obj_unlock_go"));
    }

    [Fact]
    public void Pills_are_taken_where_stamina_is_sold_and_say_what_they_bring()
    {
        const uint pill = 1010001;
        SignIn(static player =>
        {
            player.Level = 50;
            player.Wealth[ItemData.POWER] = 1;
            player.Bag[pill] = 2;
        });
        ZORUR.FaceCenter.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_TILI, ExchangeUIData.EXCHANGE_TILI_ID, -1);
        Tap("Button_pills_go");
        Tap("Button_using_btn");
        Until(() => Shows("RewardItem"));
        Assert.Equal(("40", 41u), (Text("RewardItem/Label_num"), Player.Stamina));
    }

    [Fact]
    public void One_exchange_leads_to_another()
    {
        const int toStamina = 37;
        SignIn(static player => player.Level = 50);
        ZORUR.FaceCenter.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_COPPER, ExchangeUIData.EXCHANGE_COPPER_ID, -1);
        Until(() => Shows("Obj_to_copper_go"));
        ZORUR.GameDataMgr.faceGotoData.FaceGoto(toStamina);
        Rest(1);      // the first one's closing would take the second along
        Assert.True(Shows("Obj_to_tili_jingli_go"));
    }

    [Fact]
    public void Every_shop_has_goods_and_each_stands_in_a_cell_of_its_own()
    {
        SignIn(player =>
        {
            player.Level = 60;
            DeveloperCommands.Run(World, player, "event 48");
        });
        lock (World.Gate) DeveloperCommands.Run(World, Player, "merchant 1");
        foreach (var shop in CfgMgr.Instance.GetShoppingCfgDic().Values)
        {
            ShopResponseData? list = null;
            ZEventCenter.AddEventListener(MsgShop.ItemsTold, (told, _) => list = told);
            MsgShop.Instance.ReqShopItemList((uint)shop.type);
            Until(() => list?.groupID == shop.type, shop.name);
            Assert.True(list!.goodList.Count >= 4, shop.name);
            foreach (var quality in list.goodList.GroupBy(static goods => goods.config!.item_type))
                Assert.Equal(Enumerable.Range(1, quality.Count()), quality.Select(static goods => goods.config!.girdID).Order());
        }
    }

    [Fact]
    public void A_new_VIP_level_raises_no_price()
    {
        const string pills = "5/Item1/moneyType_sp/money_num_txt";
        Open(General);
        Assert.Equal("40", Text(pills));
        lock (World.Gate) Player.Recharged(100000, isItem: false, World);
        Until(static () => Mirror.VipLevel > 0);
        Rest(0.5);      // the new limit is asked for later
        Assert.Equal("40", Text(pills));
    }

    [Fact]
    public void Too_little_money_buys_nothing()
    {
        Open(General, static player => player.Wealth[ItemData.COPPERID] = 1);
        Tap("wrap_other_grd/0/Item1");
        Until(() => Shows("ShopBuyFace/BG/Button_Buy_go"));
        Assert.False(ZORUR.FaceCenter.shopBuyFaceMdt!.view.Button_Buy_go.Get<BoxCollider>()!.Enabled);
        ZORUR.FaceCenter.shopBuyFaceMdt.OnBuyBtn();
        Rest(0.5);
        Assert.Equal(1u, Player.Copper);
    }

    [Theory]
    [InlineData(1000, 2)]      // as often as the VIP level may
    [InlineData(60, 1)]        // as often as there is gold for
    public void Prices_that_rise_are_summed_up(int gold, int most)
    {
        var row = CfgMgr.Instance.GetGoodsCfgDic().Values.First(static row => row.isUseVipPrice == 1);
        SignIn(player =>
        {
            player.Level = 50;
            player.Wealth[ItemData.GOLD] = (uint)gold;
        });
        MsgShop.Instance.ReqShopItemList((uint)row.type);
        Until(() => ZORUR.GameDataMgr.shopData.GetShopResponseData((uint)row.type) != null);
        var list = ZORUR.GameDataMgr.shopData.GetShopResponseData((uint)row.type)!;
        ZORUR.FaceCenter.OpenBuyShopFace(list.goodList.Find(goods => goods.goodID == row.id)!, list);
        Until(() => Shows("ShopBuyFace/most_go"));
        ZORUR.FaceCenter.shopBuyFaceMdt!.AddTen();
        Assert.Equal($"{most}", Text("Label_center_txt"));
        var price = Enumerable.Range(1, most).Sum(n => ZORUR.GameDataMgr.shopData.GetGoodsVipCfgListByGoodIdAndCount(row.id, n)!.curPrice_1);
        Assert.Equal($"{price}", Text("Type1_txt"));
        Tap("ShopBuyFace/BG/Button_Buy_go");
        Until(() => Player.Gold == gold - price);
        Assert.Equal((uint)most, Player.Shop.Bought[(uint)row.id]);
    }

    [Fact]
    public void Goods_refresh_for_gold_that_rises()
    {
        const int Honour = 3, PricesOfHonour = 7;
        Open(Honour);
        var price = ZORUR.GameDataMgr.shopData.GetGoodsVipCfgListByTypeAndCount(PricesOfHonour, 1)!.curPrice_1;
        Assert.Equal($"{price}", Text("refresh_btn_go/CostNum_lb"));
        var gold = Player.Gold;
        Tap("refresh_btn_go");
        game.StepFor(0.25);
        ZAD.TimeMgr.SetServerTime(ZAD.TimeMgr.serverTime - 1);      // as news of the player do
        Assert.Contains("double click", hand.Tap("refresh_btn_go"));      // by slow hands
        Until(() => Player.Shop.Stocks[Honour].Refreshes == 1);
        Assert.Equal(gold - (uint)price, Player.Gold);
        Until(() => Text("refresh_btn_go/CostNum_lb") == $"{ZORUR.GameDataMgr.shopData.GetGoodsVipCfgListByTypeAndCount(PricesOfHonour, 2)!.curPrice_1}");
    }

    [Fact]
    public void A_shop_that_refreshes_since_an_update_does_so_for_its_old_customers()
    {
        SignIn(static player => player.Level = 50);
        Assert.Equal(0u, Ask(new Request12051 { shopType = General }).Body<Response12051>()!.leftTime);
        lock (World.Gate) World.Tables.Find<JSCShoppingCfg>(General)!.shopRefreshTime = 3600;
        Assert.InRange(Ask(new Request12051 { shopType = General }).Body<Response12051>()!.leftTime, 1u, 3600u);
    }

    [Fact]
    public void Goods_that_have_not_come_yet_are_not_refreshed()
    {
        const int weapons = 10;
        Open(weapons);
        lock (World.Gate)
        {
            Tap("shop3");
            game.StepFor(1);
            Tap("refresh_btn_go");
        }
        AwaitAnswers();
        Assert.Equal(10000u, Player.Gold);
    }

    [Fact]
    public void Who_looks_at_goods_again_before_the_answer_sees_what_the_next_ones_cost()
    {
        const string pills = "wrap_other_grd/5/Item1";
        Open(General);
        hand.Find("Panel_other_pn")!.Get<ScrollView>()!.MoveBy(new Vector2(0, 700));
        lock (World.Gate)
        {
            Tap(pills);
            Until(() => Text("Type1_txt") == "40");
            Tap("ShopBuyFace/BG/Button_Buy_go");
            game.StepFor(1);
            Tap(pills);
            Until(() => Text("Type1_txt") == "40");
        }
        Until(() => Text("Type1_txt") == "60");
    }

    [Fact]
    public void The_merchant_stays_for_his_time_and_the_first_shop_takes_his_place()
    {
        Open(General);
        Assert.False(Shows("shop5"));
        ZORUR.FaceCenter.CloseShopFace();
        lock (World.Gate) DeveloperCommands.Run(World, Player, "merchant 1");
        Until(() => ZORUR.GameDataMgr.shopData.MysteryLeftTime > 0);
        ZORUR.FaceCenter.OpenShopFace(JSCShoppingCfg.Mystery);
        Until(() => Text("title_txt") == CfgMgr.Instance.GetShoppingCfg(JSCShoppingCfg.Mystery)!.name);
        ZORUR.GameDataMgr.shopData.MysteryLeftTime = ZAD.TimeMgr.serverTime + 1;
        Until(() => !Shows("shop5") && Text("title_txt") == CfgMgr.Instance.GetShoppingCfg(General)!.name);
        Tap("wrap_other_grd/0/Item1");
        Until(() => Shows("ShopBuyFace"));
    }

    [Fact]
    public void Stamina_costs_more_each_time_until_it_is_used_up()
    {
        SignIn(static player =>
        {
            player.Level = 50;
            player.Wealth[ItemData.GOLD] = 10000;
            player.Wealth[ItemData.POWER] = 1;
        });
        var shops = ZORUR.GameDataMgr.shopData;
        var most = shops.LimitOf(ExchangeUIData.EXCHANGE_TILI_ID);
        ZORUR.FaceCenter.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_TILI, ExchangeUIData.EXCHANGE_TILI_ID, -1);
        var spent = 0;
        for (var i = 1; i <= most; i++)
        {
            var price = shops.GetGoodsVipCfgListByGoodIdAndCount(ExchangeUIData.EXCHANGE_TILI_ID, i)!.curPrice_1;
            Until(() => Text("Label_cost_num_txt") == $"{price}");
            Tap("Button_buy_go");
            spent += price;
            Until(() => Player.Gold == 10000 - spent);
        }
        Until(() => Shows("Obj_unlock_go"));
        Assert.Equal((uint)(1 + most * Goods(ExchangeUIData.EXCHANGE_TILI_ID).shopItemNum), Player.Stamina);
    }

    [Theory]
    [InlineData(1000, 800)]
    [InlineData(150, 150)]      // the first would cost 20, all five 200
    public void Copper_bought_in_a_row_costs_what_the_screen_says(int gold, int left)
    {
        SignIn(player => (player.Level, player.Wealth[ItemData.GOLD], player.Wealth[ItemData.COPPERID]) = (40, (uint)gold, 0));
        ZORUR.FaceCenter.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_COPPER, ExchangeUIData.EXCHANGE_COPPER_ID, -1);
        Until(() => Text("Label_copper_sum_txt") == "5次共200元宝");
        Tap("Button_copper_max_go");
        Rest(0.5);
        Assert.Equal((uint)left, Player.Gold);
    }

    [Fact]
    public void Another_tap_before_the_answer_buys_nothing()
    {
        SignIn(static player => (player.Level, player.Wealth[ItemData.GOLD], player.Wealth[ItemData.POWER]) = (50, 10000, 1));
        ZORUR.FaceCenter.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_TILI, ExchangeUIData.EXCHANGE_TILI_ID, -1);
        Until(() => Text("Label_cost_num_txt") == "50");
        TapBeforeAnswer("Button_buy_go", "Button_buy_go");
        Assert.Equal(9950u, Player.Gold);
    }

    [Fact]
    public void Nobody_buys_copper_before_he_knows_the_price()
    {
        SignIn(static player => (player.Level, player.Wealth[ItemData.GOLD]) = (50, 10000));
        ZORUR.FaceCenter.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_TILI, ExchangeUIData.EXCHANGE_TILI_ID, -1);
        Until(() => Text("Label_cost_num_txt") == "50");
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_COPPER, ExchangeUIData.EXCHANGE_COPPER_ID, -1);
            Tap("Button_copper_max_go");
        }
        AwaitAnswers();
        Assert.Equal(10000u, Player.Gold);
    }

    [Fact]
    public void Chips_of_any_hero_become_those_of_one()
    {
        const uint AnyPurple = 2032000, Chip = 2021005, Gift = 1010001;
        SignIn(static player => player.Bag[AnyPurple] = 5);
        ZORUR.FaceCenter.OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE.ET_TO_HERO_CHIP, CfgMgr.Instance.GetItemCfg((int)Chip)!.exchangeID, 3);
        Until(() => Text("Label_num_txt") == "1/3");
        Tap("Button_max_go");
        lock (World.Gate) Player.Give(Gift, 1, World);      // what comes meanwhile leaves the chosen number
        Until(() => Bag.GetPropUnitCount(Gift) == Player.Holds(Gift));
        Tap("Button_change_go");
        Until(() => Player.Holds(Chip) == 2);
        Assert.Equal(3u, Player.Holds(AnyPurple));
        Until(() => Text("Label_num_txt") == "1/1");
    }
}
