using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The escorts between servers on their screens.</summary>
public sealed class CrossEscortTests : FeatureJourney
{
    static CrossAreaDefCarData Carts => ZORUR.GameDataMgr.crossAreaDefCarData;

    void Enter() => SignIn(static player =>
    {
        player.Level = 70;
        player.Wealth[ItemData.GOLD] = 1000;
    });

    void OpenRoad()
    {
        MsgCrossAreaDefCar.Instance.Req16010();
        Until(static () => Carts.GetDefCarList().Count > 3);
        ZORUR.FaceCenter.OpenCrossAreaDefCarMainMdtFace();
        Until(() => Shows("CrossAreaDefCarMain"));
    }

    [Fact]
    public void A_better_cart_is_drawn_and_sent()
    {
        Enter();
        OpenRoad();
        Tap("CrossAreaDefCarMain/downPart_go/startDefCar_sp");
        Until(() => Shows("CrossAreaDefCarReady"));
        Tap("CrossAreaDefCarReady/CostUpdate_go/cUpdate_sp");
        Until(() => Player.Gold == 1000 - Carts.BUY_C_UPDATE_COST && !Carts.isOnUpdate);
        var (level, tries) = (Carts.curSeletLevel, Carts.lastDefTimes);
        Tap("CrossAreaDefCarReady/defend_go/defend_sp");
        Until(() => !Shows("CrossAreaDefCarReady") && Carts.GetMyselfCar() != null);
        Assert.Equal((level, tries - 1), (Carts.GetMyselfCar()!.level, Carts.lastDefTimes));
    }

    [Fact]
    public void A_tapped_cart_shows_its_owner_and_what_can_be_taken()
    {
        Enter();
        OpenRoad();
        var cart = Carts.GetDefCarList()[0];
        Tap("rightPart_go/carList_sp");
        Tap("Grid_biaocheList_grd/cart_0");
        Until(() => Shows("CrossAreaDefCarRob")
            && Text("CrossAreaDefCarRob/leftPart_go/targetName_txt")!.StartsWith(cart.playerName, StringComparison.Ordinal));
        Assert.NotEmpty(cart.GetRewardList());
    }

    [Fact]
    public void The_list_stays_at_its_side_when_the_window_changes_its_shape()
    {
        Enter();
        game.Resize(1720, 720);
        OpenRoad();
        Tap("rightPart_go/carList_sp");
        game.Resize(1280, 720);
        Tap("Grid_biaocheList_grd/cart_0");
        Until(() => Shows("CrossAreaDefCarRob"));
    }

    [Fact]
    public void The_list_stays_out_when_the_player_looks_at_a_line_up()
    {
        Enter();
        OpenRoad();
        Tap("rightPart_go/carList_sp");
        VisitLineup(from: "CrossAreaDefCarMain");
        Tap("Grid_biaocheList_grd/cart_0");
        Until(() => Shows("CrossAreaDefCarRob"));
    }

    [Fact]
    public void Others_set_out_while_the_player_looks_on()
    {
        const int onTheRoad = 1800;
        Enter();
        OpenRoad();
        string[] seen = [.. Carts.GetDefCarDic().Keys];
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromSeconds(onTheRoad));
        ZAD.TimeMgr.SetServerTime(ZAD.TimeMgr.serverTime + onTheRoad);
        Until(() => Carts.GetDefCarList().Count > 3 && !Carts.GetDefCarDic().Keys.Intersect(seen).Any());
    }

    [Fact]
    public void An_enemys_cart_that_was_looked_for_stands_out_on_the_road()
    {
        Enter();
        var enemy = World.Robots.Strangers.MaxBy(static robot => robot.Power)!;
        lock (World.Gate) Player.CrossEscort.Log.Add(new() { Cart = "7", Level = 2, Robber = enemy.Id, At = World.Clock.Now });
        OpenRoad();
        MsgCrossAreaDefCar.Instance.Req16017($"1:1:{enemy.Id}");
        AwaitAnswers();
        Assert.Equal(1u, Carts.GetDefCarUnit(Carts.curSeletCartID, isAssin: false)!.isFoe);
        MsgCrossAreaDefCar.Instance.Req16012();      // there are more carts now than are told
        MsgCrossAreaDefCar.Instance.Req16010();      // as each minute
        AwaitAnswers();
        Assert.Contains(Carts.GetDefCarList(), cart => cart.playerID == enemy.Id);
    }

    [Fact]
    public void The_log_names_the_robber()
    {
        Enter();
        var world = World;
        var robber = world.Robots.Near(60).First();
        Player.CrossEscort.Log.Add(new() { Cart = "7", Level = 2, Robber = robber.Id, At = world.Clock.Now });
        ZORUR.FaceCenter.OpenCrossAreaDefCarLogMdtFace();
        Until(() => Shows("CrossAreaDefCarLog") && Carts.GetDefCarLogList() is [{ state: 0 } log] && log.name == robber.Name);
        Assert.True(Carts.GetCrossAreaDefCarHedPoint());
    }

    [Fact]
    public void Who_calls_for_help_further_down_the_log_stays_there()
    {
        Enter();
        lock (World.Gate)
            Player.CrossEscort.Log.AddRange(World.Robots.Near(60).Take(20).Select(robber => new CrossRobbery { Cart = "7", Level = 2, Robber = robber.Id, At = World.Clock.Now }));
        ZORUR.FaceCenter.OpenCrossAreaDefCarLogMdtFace();
        Until(static () => Carts.GetDefCarLogList().Count == 20);
        Rest(0.5);
        hand.Find("robLog_pn")!.Get<ScrollView>()!.MoveBy(new(0, 700));
        game.StepFor(0.5);
        var place = hand.Find("robLog_pn")!.Transform.LocalPosition;
        MsgCrossAreaDefCar.HelpAsked.Raise();
        Assert.Equal(place, hand.Find("robLog_pn")!.Transform.LocalPosition);
    }

    [Fact]
    public void A_robber_whose_card_was_looked_at_is_fought_with_all_his_heroes()
    {
        Enter();
        lock (World.Gate) Player.CrossEscort.Log.Add(new() { Cart = "7", Level = 2, Robber = World.Robots.Near(60).First().Id, At = World.Clock.Now });
        ZORUR.FaceCenter.OpenCrossAreaDefCarLogMdtFace();
        Until(static () => Carts.GetDefCarLogList().Count == 1);
        MsgHero.Instance.Req16027(Carts.GetDefCarLogList()[0].roleIndex);      // as the card does, which shows none of them
        AwaitAnswers();
        Tap("robLog_wrap/0/revenge_sp");
        Until(static () => Levels.GetCheckPointUnit().bigType == FunctionType.CBT_CROSS_AREA_DEF_CAR_REVENGE);
        Assert.NotEmpty(Mirror.currentOtherPlayer!.heroInfoDic);
    }
}

public sealed class CrossEscortServerTests
{
    const uint Copper = ItemData.COPPERID, Robbery = 4602, Revenge = 4603;

    [Fact]
    public void A_robber_is_paid_once_and_the_cart_remembers_it()
    {
        using var game = SignedIn.At(level: 70, static _ => { });
        var cart = game.Ask(new Request16010()).Body<Response16010>()!.cartList.First(static cart => cart.robbedTimes == 0);
        Assert.Equal(0u, game.Ask(new Request10021 { customID = Robbery, optParams = new() { cartID = cart.roleIndex } }).code);
        var before = game.Player.Copper;
        var won = game.Ask(new Request10023 { customID = Robbery, battleState = 1 }).Body<Response10023>()!;
        Assert.Equal(before + won.itemList.First(static item => item.itemID == Copper).itemNum, game.Player.Copper);
        Assert.Equal(1u, game.Ask(new Request16015 { roleIndex = cart.roleIndex }).Body<Response16015>()!.robbedTimes);
        Assert.NotEqual(0u, game.Ask(new Request10023 { customID = Robbery, battleState = 1 }).code);
    }

    /// <summary>Whoever lives here is of this server wherever he is met, and others come from elsewhere.</summary>
    [Fact]
    public void Carts_and_mines_name_everybodys_own_server()
    {
        using var game = SignedIn.At(level: 70);
        var world = game.Server.World;
        game.Prepare(player =>
        {
            world.Clock.Set(new(2026, 12, 23, 12, 0, 0, TimeSpan.FromHours(8)));
            player.Enter(world.Shared<Alliances>().Found("旗下", "", player.Id, world), world);
        });
        (uint Id, uint Server)[] carts = [.. game.Ask(new Request16010()).Body<Response16010>()!.cartList.Select(static cart =>
            (uint.Parse(cart.roleIndex!.Split(':')[^1], System.Globalization.CultureInfo.InvariantCulture), cart.serverID))];
        (uint Id, uint Server, uint Union)[] miners = [.. Enumerable.Range(1, 6)
            .SelectMany(area => game.Ask(new Request15105 { area = (uint)area }).Body<Response15105>()!.units)
            .Where(static seat => seat.roleID > 0).Select(static seat => (seat.roleID, seat.serverID, seat.unionID))];
        foreach (var met in new[] { carts, [.. miners.Select(static miner => (miner.Id, miner.Server))] })
        {
            Assert.All(met, one => Assert.Equal(Robots.IsStranger(world.Robots.Find(one.Id)!), one.Server != 1));
            Assert.Equal([false, true], met.Select(static one => one.Server == 1).Distinct().Order());
        }
        Assert.All(miners.GroupBy(static miner => miner.Union), static alliance => Assert.Single(alliance.Select(static miner => miner.Server).Distinct()));
    }

    [Fact]
    public void A_cart_that_was_robbed_brings_home_the_rest_and_its_robber_can_be_found()
    {
        using var game = SignedIn.At(level: 70, static _ => { });
        var world = game.Server.World;
        Assert.Equal(0u, game.Ask(new Request16012()).code);
        Assert.NotEqual(0u, game.Ask(new Request16012()).code);      // one at a time
        game.Prepare(player =>
            world.Shared<CrossRoad>().Carts.Find(cart => cart.Owner == player.Id)!.Ambushes = [new(world.Robots.Near(60).First().Id, world.Clock.Now + 60)]);
        world.Clock.Advance(TimeSpan.FromHours(1));
        var log = Assert.Single(game.Ask(new Request16021()).Body<Response16021>()!.robLogList);
        var row = world.Tables.Find<JSCEscortGearCfg>(1)!;
        var left = JSCEscortGearCfg.Goods(row.items)[0].num - JSCEscortGearCfg.Goods(row.robItems)[0].num;
        Assert.Contains(game.Player.Mail.Letters.SelectMany(static letter => letter.Items), item => item.itemID == Copper && item.itemNum == left);

        Assert.Equal(0u, game.Ask(new Request10021 { customID = Revenge, optParams = new() { cartID = log.roleIndex } }).code);
        game.Ask(new Request10023 { customID = Revenge, battleState = 1 });
        Assert.Equal(1u, game.Ask(new Request16021()).Body<Response16021>()!.robLogList[0].isRevenge);
        Assert.NotEqual(0u, game.Ask(new Request10021 { customID = Revenge, optParams = new() { cartID = log.roleIndex } }).code);
    }
}
