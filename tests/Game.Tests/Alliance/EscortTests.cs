using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Escorts on their screens: a cart is loaded and sent, and others are looked at.</summary>
public sealed class EscortTests : FeatureJourney
{
    static BiaocheData Carts => ZORUR.GameDataMgr.biaocheData;

    void Enter(Action<Player>? prepare = null) => SignIn(player =>
    {
        player.Level = 60;
        player.Wealth[ItemData.COPPERID] = 500000;
        player.Wealth[ItemData.GOLD] = 1000;
        prepare?.Invoke(player);
    });

    void OpenRoad()
    {
        ZORUR.FaceCenter.OpenBiaocheMainFace();
        Until(() => Shows("BiaocheMainFace") && Carts.biaocheList.Count > 3);
    }

    [Fact]
    public void A_loaded_cart_leaves_and_comes_first_on_the_road()
    {
        Enter();
        OpenRoad();
        var tries = Carts.ConveyTimes;
        Tap("BiaocheMainFace/Button_start_go");
        Until(() => Shows("BiaocheTransportFace"));
        Until(() => Text("goods_1/Label_num") == "250000");      // half of what he has
        Tap("Grid_props_grd/goods_1/Button_min");
        Tap("BiaocheTransportFace/Button_start_go");
        Until(() => hand.Reads("先装上至少一种货物"));      // nobody pays for a cart that leaves empty
        Tap("Grid_props_grd/goods_1/Button_max");
        Tap("BiaocheTransportFace/Button_start_go");
        Until(() => Shows("DialogFace"));
        Tap("OKBtn_sp");
        Until(() => Carts.Travelling != null && Carts.biaocheList[0] == Carts.OwnBiaocheUnit && Carts.ConveyTimes == tries - 1);
        Assert.Equal(500000u - 300000, Player.Copper);
        Assert.False(Carts.CanTransportBiaoche());
        Tap("BiaocheMainFace/Button_start_go");
        Until(() => Shows("BiaocheMyinfoFace") && Text("BiaocheMyinfoFace/Obj_info/Label_player/Label_player_txt") == Player.Name);
    }

    [Fact]
    public void The_cart_of_another_shows_what_can_be_taken()
    {
        Enter();
        OpenRoad();
        MsgBiaoche.Instance.ReqBiaocheInfo(Carts.biaocheList[0].cartID);
        var cart = Carts.biaocheList[0];
        Until(() => cart.IsKnown);
        ZORUR.FaceCenter.OpenBiaocheRobFace(cart.cartID);
        Until(() => Shows("BiaocheRobFace") && Text("Label_player/Label_player_txt")!.StartsWith(cart.playerName, StringComparison.Ordinal));
        Assert.Contains(cart.GetProfitGoodList(), static goods => goods.num > 0);
    }

    [Fact]
    public void Who_reads_further_down_stays_there_until_he_asks_for_others()
    {
        Enter();
        OpenRoad();
        AwaitAnswers();
        var scroll = hand.Find("Panel_biaocheList_pn")!.Get<ScrollView>()!;
        scroll.ScrollTo(0, 0.5f);
        var above = scroll.Beyond.Above;
        Assert.True(above > 0);
        MsgBiaoche.Instance.ReqBiaocheList();      // as the screen does every half minute
        AwaitAnswers();
        Assert.Equal(above, scroll.Beyond.Above, 1f);
        Tap("Button_update_go");
        AwaitAnswers();
        Assert.InRange(scroll.Beyond.Above, 0, 1);
    }

    [Fact]
    public void Who_comes_back_from_a_line_up_finds_the_list_as_he_has_left_it()
    {
        Enter();
        OpenRoad();
        Tap("BiaocheMainFace/Button_out_go");
        VisitLineup(from: "BiaocheMainFace");
        Tap("Grid_biaocheList_grd/cart_0");
        Until(() => Shows("BiaocheRobFace"));
    }

    [Fact]
    public void Nothing_is_taken_twice_when_a_fight_lasts_too_long()
    {
        Enter();
        OpenRoad();
        Cart cart;
        lock (World.Gate) cart = World.Shared<EscortRoad>().Carts.First(static cart => cart.RobbedTimes == 0);
        var stage = (uint)Levels.GetCheckpointCfgListByBigType((int)FunctionType.CBT_yabiao)[0].id;
        Assert.Equal(0u, Ask(new Request10021 { customID = stage, optParams = new() { cartID = cart.Id } }).code);
        lock (World.Gate) cart.RobbedTimes = 2;      // others were faster
        Assert.Equal((EscortRules.IsRobbed, 500000u), (Ask(new Request10023 { customID = stage, battleState = 1 }).code, Player.Copper));
    }

    [Fact]
    public void Each_battle_for_a_cart_tells_who_did_how_much()
    {
        Enter();
        foreach (var hurt in (double[])[300, 500])
        {
            ZORUR.LevelMgr.WhoFought[0].hurt = hurt;
            ZORUR.FaceCenter.OpenBiaocheFinishFace(BiaocheFinishFaceMdt.Lost, BiaocheFinishFaceMdt.Escort);
            Until(() => Text("Grid_hero_list/hero1/Label_hurt") == $"{hurt}");
            ZORUR.FaceCenter.CloseBiaocheFinishFace();
            Until(() => !Shows("BiaocheFinishFace"));
        }
    }

    [Fact]
    public void A_try_is_bought_for_the_next_price_of_its_own_list()
    {
        Enter();
        OpenRoad();
        var (tries, price) = (Carts.RobTimes, (uint)Carts.BUY_ROB_TIMES_COST[0]);
        Assert.False(Carts.IsFullRobTimes(999));
        Until(() => Shows("DialogFace"));
        Tap("OKBtn_sp");
        Until(() => Carts.RobTimes == tries + 1);
        Assert.Equal((1000 - price, 1u), (Player.Gold, Carts.BuyRobTimes));
    }

    [Fact]
    public void Who_wants_another_try_before_the_last_has_come_pays_no_more_than_he_was_told()
    {
        Enter();
        OpenRoad();
        var prices = Carts.BUY_ROB_TIMES_COST;
        lock (World.Gate)
        {
            Buy();
            Carts.IsFullRobTimes(999);
            Until(() => Shows("DialogFace"));
        }
        Until(() => Carts.BuyRobTimes == 1);
        Tap("OKBtn_sp");
        Rest(0.5);
        Assert.Equal(1000 - (uint)prices[0], Player.Gold);
        Assert.Contains($"{prices[1]}", Text("DialogFace/content_txt"));

        void Buy()
        {
            Carts.IsFullRobTimes(999);
            Until(() => Shows("DialogFace"));
            Tap("OKBtn_sp");
            Until(() => !Shows("DialogFace"));
        }
    }
}

public sealed class EscortRulesTests
{
    [Theory]
    [InlineData(11, false)]
    [InlineData(12, true)]
    [InlineData(13, true)]
    [InlineData(14, false)]
    [InlineData(18, true)]
    [InlineData(20, false)]
    public void Carts_earn_twice_as_much_at_midday_and_in_the_evening(int hour, bool isDouble) =>
        Assert.Equal(isDouble, EscortRules.IsDouble(new DateTimeOffset(2026, 5, 4, hour, 0, 0, TimeSpan.FromHours(8)).ToUnixTimeSeconds()));

    [Theory]
    [InlineData(60, 40, 24)]      // twenty levels above: six tenths
    [InlineData(40, 40, 40)]
    [InlineData(39, 40, 44)]
    [InlineData(1, 100, 80)]      // never more than twice
    public void Robbers_take_more_from_those_above_them(uint robber, uint owner, uint taken) =>
        Assert.Equal(taken, EscortRules.RobbersShare(100, 5000, isDouble: true, 2000, robber, owner));

    [Theory]
    [InlineData(9, 0)]
    [InlineData(29, 10)]
    [InlineData(30, 20)]
    [InlineData(99, 40)]
    public void The_last_level_reached_says_how_many_can_be_sent(uint level, int most) =>
        Assert.Equal(most, EscortRules.Most(new() { openLvArr = "10,30,60", maxNumArr = "10,20,40" }, level));
}

public sealed class EscortServerTests
{
    const uint Copper = ItemData.COPPERID, Stage = 4601;

    static SignedIn Game() => SignedIn.At(level: 60, static player => player.Wealth[Copper] = 100000);

    static Request14101 Load(uint item, uint count) => new() { level = 1, goods = [new() { itemID = item, itemNum = count }] };

    [Fact]
    public void A_cart_comes_home_with_a_letter_that_holds_more_than_was_sent()
    {
        using var game = Game();
        Assert.Equal(0u, game.Ask(Load(Copper, 50000)).code);
        Assert.NotEqual(0u, game.Ask(Load(Copper, 50000)).code);      // one at a time
        Assert.Equal(50000u, game.Player.Copper);
        game.Prepare(player => game.Server.World.Shared<EscortRoad>().Carts.Find(cart => cart.Owner == player.Id)!.Ambushes.Clear());
        game.Server.World.Clock.Advance(TimeSpan.FromHours(1));
        game.Ask(new Request14105());
        Assert.Single(game.Player.Mail.Letters.SelectMany(static letter => letter.Items),
            static item => item.itemID == Copper && item.itemNum is > 50000 and <= 60000);
        Assert.EndsWith("一样没少。", game.Player.Mail.Letters[^1].Text);
    }

    [Theory]
    [InlineData(Copper, 1)]              // fewer than may be sent
    [InlineData(Copper, 4000000000)]     // more than anybody may send
    [InlineData(1110002u, 10)]           // not on a cart of this quality
    [InlineData(ItemData.GOLD, 10)]      // no goods
    public void What_cannot_be_loaded_is_refused_and_stays(uint item, uint count)
    {
        using var game = Game();
        Assert.NotEqual(0u, game.Ask(Load(item, count)).code);
        Assert.Equal(100000u, game.Player.Copper);
    }

    [Fact]
    public void A_robber_gets_what_the_cart_loses_and_only_once()
    {
        using var game = Game();
        var cart = game.Ask(new Request14105()).Body<Response14105>()!.cartList.First(static cart => cart.robbedTimes == 0 && cart.timing > 60);
        Assert.Equal(0u, game.Ask(new Request10021 { customID = Stage, optParams = new() { cartID = cart.cartID } }).code);
        var before = game.Player.Copper;
        var won = game.Ask(new Request10023 { customID = Stage, battleState = 1 }).Body<Response10023>()!;
        var copper = won.itemList.First(static item => item.itemID == Copper).itemNum;
        Assert.Equal(before + copper, game.Player.Copper);
        var now = game.Ask(new Request14103 { cartID = cart.cartID }).Body<Response14103>()!;
        Assert.Equal((1u, copper), (now.robbedTimes, now.robbedGoods.First(static item => item.itemID == Copper).itemNum));
        Assert.NotEqual(0u, game.Ask(new Request10023 { customID = Stage, battleState = 1 }).code);
    }

    [Fact]
    public void Robots_rob_the_player_and_he_is_left_the_rest()
    {
        using var game = Game();
        game.Ask(Load(Copper, 50000));
        var world = game.Server.World;
        var robber = world.Robots.Near(60).First();
        game.Prepare(player =>
            world.Shared<EscortRoad>().Carts.Find(cart => cart.Owner == player.Id)!.Ambushes = [new(robber.Id, world.Clock.Now + 60)]);
        world.Clock.Advance(TimeSpan.FromMinutes(2));
        game.Ask(new Request14105());
        var cart = world.Shared<EscortRoad>().Carts.Find(cart => cart.Owner == game.Player.Id)!;
        Assert.Equal(1u, cart.RobbedTimes);
        Assert.InRange(cart.Robbed[0].itemNum, 1u, 20000u);
        Assert.EndsWith($"{robber.Name}劫走了铜钱{cart.Robbed[0].itemNum}。", game.Player.Mail.Letters[^1].Text);
        world.Clock.Advance(TimeSpan.FromHours(1));
        game.Ask(new Request14105());
        Assert.EndsWith($"路上被劫走了铜钱{cart.Robbed[0].itemNum}。", game.Player.Mail.Letters[^1].Text);
    }

    [Fact]
    public void A_clock_that_is_right_again_frees_both_roads()
    {
        using var game = SignedIn.At(level: 70, static player => player.Wealth[Copper] = 100000);
        var world = game.Server.World;
        var right = DateTimeOffset.FromUnixTimeSeconds(world.Clock.Now);
        world.Clock.Set(right.AddHours(8));
        game.Ask(new Request14105());
        game.Ask(new Request16010());
        Assert.Equal(0u, game.Ask(Load(Copper, 50000)).code);
        lock (world.Gate)
        {
            world.Shared<EscortRoad>().Carts.RemoveAll(cart => cart.Owner != game.Player.Id);      // room for more
            world.Shared<CrossRoad>().Carts.Clear();
        }
        world.Clock.Set(right);
        Assert.NotEmpty(game.Ask(new Request14105()).Body<Response14105>()!.cartList);
        Assert.NotEmpty(game.Ask(new Request16010()).Body<Response16010>()!.cartList);
        world.Clock.Set(right.AddHours(1));
        game.Ask(new Request14105());
        Assert.DoesNotContain(world.Shared<EscortRoad>().Carts, cart => cart.Owner == game.Player.Id);      // home in time
    }
}
