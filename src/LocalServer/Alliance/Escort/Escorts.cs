using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Carts with goods on a long way home. Robots send theirs at all hours, and lie in wait for those of players.</summary>
sealed class Escorts : CartFeature<EscortRoad, Cart>
{
    const int Letter = 109, RobbedLetter = 110;
    const uint Won = 1, Paths = 4;
    const int LongestFight = 180, CartsAround = 14, Around = 80;
    const double ChanceOfAmbush = 0.35, ChanceOfRobbedRobot = 0.25;

    public override void BeginDay(Player player)
    {
        (player.Escort.Sends, player.Escort.SendsBought, player.Escort.Robs, player.Escort.RobsBought) = ((uint)Setting(Config.escort_free_tries), 0,
            (uint)Setting(Config.escort_free_robs), 0);
        TellTries(player);
    }

    public override void Greet(Player player)
    {
        // The cart first: whether another can be sent is worked out when the tries come.
        if (CartOf(Road(), player.Id) is { } cart)
        {
            player.Push(Record<Push14104>(cart));
            Watch(cart);
        }
        TellTries(player);
    }

    JSCEscortIncomeCfg Row(uint quality) => World.Tables.Find<JSCEscortIncomeCfg>((int)quality) ?? throw new Refusal(Code.BadRequest);
    int Profit(uint item, uint quality) => World.Tables.Find<JSCEscortRewardsCfg>((int)item) is { } goods ? EscortRules.Profit(goods, quality) : 0;

    static void TellTries(Player player)
    {
        var state = player.Escort;
        player.Push(new Push14102 { conveyTimes = state.Sends, buyConveyTimes = state.SendsBought, robTimes = state.Robs, buyRobTimes = state.RobsBought });
    }

    protected override void BeRobbed(Cart cart, uint robber, EscortRoad road) =>
        Rob(cart, robber, SharesOf(cart, ArenaEntrant.Of(robber, World).Level));

    protected override void Pay(Cart cart, Player owner)
    {
        owner.Send(World, Letter, Losses(cart.Robbed.Select(static item => (item.itemID, item.itemNum))), [.. Left(cart)]);
        TellTries(owner);
    }

    uint Worth(Cart cart, ItemRecord goods) => EscortRules.Worth(goods.itemNum, Profit(goods.itemID, cart.Quality), cart.IsDouble);

    /// <summary>What its owner gets.</summary>
    IEnumerable<(uint Item, uint Count)> Left(Cart cart) => cart.Goods.Select(goods =>
    {
        var (worth, robbed) = (Worth(cart, goods), cart.Robbed.Find(item => item.itemID == goods.itemID)?.itemNum ?? 0);
        return (goods.itemID, worth - Math.Min(worth, robbed));
    });

    List<ItemRecord> SharesOf(Cart cart, uint robbersLevel) => [.. cart.Goods.Select(goods => new ItemRecord
    {
        itemID = goods.itemID,
        itemNum = EscortRules.RobbersShare(goods.itemNum, Profit(goods.itemID, cart.Quality), cart.IsDouble, Row(cart.Quality).rob_rate,
            robbersLevel, cart.OwnersLevel),
    })];

    void Rob(Cart cart, uint robber, List<ItemRecord> taken)
    {
        if (cart.RobbedTimes >= Setting(Config.escort_most_robbed)) return;
        cart.RobbedTimes++;
        foreach (var item in taken)
        {
            if (cart.Robbed.Find(known => known.itemID == item.itemID) is { } known) known.itemNum += item.itemNum;
            else cart.Robbed.Add(new() { itemID = item.itemID, itemNum = item.itemNum });
        }
        if (Person.Played(cart.Owner, World) is not { } owner) return;
        owner.Push(Record<Push14104>(cart));
        owner.Send(World, RobbedLetter, $"{Person.Of(robber, World).name}劫走了{List(taken.Select(static item => (item.itemID, item.itemNum)))}。");
    }

    T Record<T>(Cart cart) where T : CartRecord, new()
    {
        var owner = ArenaEntrant.Of(cart.Owner, World);
        return new()
        {
            cartID = cart.Id, ownerID = cart.Owner, ownerName = owner.Name, power = owner.Power, roleLv = cart.OwnersLevel,
            level = cart.Quality, path = cart.Path, timing = (uint)Math.Max(0, cart.ArrivesAt - Now), robbedTimes = cart.RobbedTimes,
            doubleIncome = cart.IsDouble ? 1u : 0,
            goods = [.. cart.Goods.Select(goods => new ItemRecord { itemID = goods.itemID, itemNum = Worth(cart, goods) })], baseGoods = [.. cart.Goods],
            robbedGoods = [.. cart.Robbed],
        };
    }

    [Route]
    Response14101 Send(Request14101 ask, Player player)
    {
        var (road, row, state, goods) = (Road(), Row(ask.level), player.Escort, ask.goods ?? []);
        Refuse.Unless(player.HasOpened(Function.Escorts, World) && ask.path < Paths && CartOf(road, player.Id) == null, Code.BadRequest);
        Refuse.If(state.Sends == 0, Code.NoEntriesLeft);
        Refuse.Unless(goods.Length > 0 && goods.Length <= Setting(Config.escort_kinds_of_goods)
            && goods.DistinctBy(static item => item.itemID).Count() == goods.Length, Code.BadRequest);
        Refuse.Unless(goods.All(item => IsTaken(item, ask.level, player.Level)), Code.BadRequest);
        // Gold may be the price and lie on the cart as well.
        player.Pay([.. goods.Select(static item => (Item: (int)item.itemID, Amount: (int)item.itemNum))
            .Append((Item: (int)ItemData.GOLD, Amount: row.gold_need))
            .GroupBy(static part => part.Item).Select(static part => (part.Key, part.Sum(static it => it.Amount)))]);
        state.Sends--;
        var cart = Add(road, player.Id, player.Level, ask.level, [.. goods], elapsed: 0);
        cart.Path = ask.path;
        var robbers = World.Robots.Near(player.Level).Take(Around).ToArray();
        for (var i = 0; i < Setting(Config.escort_most_robbed) && robbers.Length > 0; i++)
            if (Random.NextDouble() < ChanceOfAmbush)
                cart.Ambushes.Add(new(robbers[Random.Next(robbers.Length)].Id, Random.NextInt64(Now + 60, cart.ArrivesAt)));
        player.Push(Record<Push14104>(cart));
        TellTries(player);
        Watch(cart);
        return new();
    }

    bool IsTaken(ItemRecord item, uint quality, uint level) =>
        World.Tables.Find<JSCEscortRewardsCfg>((int)item.itemID) is { } goods && EscortRules.Profit(goods, quality) > 0
        // the last step may go past it
        && item.itemNum > 0 && item.itemNum >= goods.minNum && item.itemNum < EscortRules.Most(goods, level) + Math.Max(1, goods.addUnitNum);

    Cart Add(EscortRoad road, uint owner, uint level, uint quality, List<ItemRecord> goods, long elapsed)
    {
        var leftAt = Now - elapsed;
        var cart = new Cart
        {
            Id = $"{++road.LastId}", Owner = owner, OwnersLevel = level, Quality = quality, Path = (uint)Random.Next((int)Paths),
            ArrivesAt = leftAt + Row(quality).time * 60, IsDouble = EscortRules.IsDouble(leftAt), Goods = goods,
        };
        road.Carts.Add(cart);
        return cart;
    }

    /// <summary>Robots of about the player's level send carts until there is enough to look at.</summary>
    void Populate(EscortRoad road, uint level)
    {
        var around = World.Robots.Near(level).Take(Around).ToDictionary(static robot => robot.Id);
        var missing = CartsAround - road.Carts.Count(cart => around.ContainsKey(cart.Owner));
        foreach (var cart in road.Carts) around.Remove(cart.Owner);
        var waiting = around.Values.ToArray();
        Random.Shuffle(waiting);
        foreach (var robot in waiting.Take(missing))
        {
            var quality = (uint)Random.Next(1, 6);
            var goods =
                World.Tables.All<JSCEscortRewardsCfg>().Values.Where(row => EscortRules.Profit(row, quality) > 0 && EscortRules.Most(row, robot.Level) > 0)
                .OrderBy(static row => row.sequence).Take(Setting(Config.escort_kinds_of_goods))
                .Select(row => new ItemRecord
                {
                    itemID = (uint)row.id, itemNum = (uint)Random.Next(Math.Max(1, row.minNum), EscortRules.Most(row, robot.Level) + 1)
                }).ToList();
            if (goods.Count == 0) continue;
            var cart = Add(road, robot.Id, robot.Level, quality, goods, elapsed: Random.NextInt64(Math.Min(Now - road.FilledAt, Row(quality).time * 50) + 1));
            if (Random.NextDouble() < ChanceOfRobbedRobot) Rob(cart, robot.Id, SharesOf(cart, robot.Level));
        }
        if (missing > 0) road.FilledAt = Now;
    }

    [Route]
    Response14105 List(Request14105 ask, Player player)
    {
        var road = Road();
        Populate(road, player.Level);
        return new()
        {
            cartList = [.. road.Carts.Where(cart => cart.Owner != player.Id && cart.ArrivesAt > Now)
                .OrderBy(cart => Math.Abs((int)cart.OwnersLevel - (int)player.Level))
                .Take(Setting(Config.escort_shown) - 1).Select(cart => Record<CartRecord>(cart))],
        };
    }

    [Route]
    Response14103 Show(Request14103 ask, Player player) => Record<Response14103>(Find(ask.cartID));

    Cart Find(string? id)
    {
        var cart = Road().Carts.Find(cart => cart.Id == id);
        Refuse.If(cart == null || cart.ArrivesAt <= Now, Code.CartArrived);
        return cart!;
    }

    [Route]
    void BuySend(Request14107 ask, Player player)
    {
        var state = player.Escort;
        Pay(player, state.SendsBought, player.VipRow(World).escort_buy_times, Config.escort_try_cost);
        (state.Sends, state.SendsBought) = (state.Sends + 1, state.SendsBought + 1);
        TellTries(player);
    }

    [Route]
    void BuyRob(Request14109 ask, Player player)
    {
        var state = player.Escort;
        Pay(player, state.RobsBought, player.VipRow(World).escort_rob_times, Config.escort_rob_cost);
        (state.Robs, state.RobsBought) = (state.Robs + 1, state.RobsBought + 1);
        TellTries(player);
    }

    void Pay(Player player, uint bought, int most, Config prices)
    {
        Refuse.If(bought >= most, Code.NoEntriesLeft);
        player.Spend(ItemData.GOLD, PriceList.Of(NumberList.Ints(World.SettingText(prices)), bought));
    }

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_yabiao) return null;
        var (cart, state) = (Find(ask.optParams?.cartID), player.Escort);
        Refuse.If(cart.Owner == player.Id, Code.BadRequest);
        Refuse.If(cart.RobbedTimes >= Setting(Config.escort_most_robbed), Code.CartRobbed);
        Refuse.If(cart.FoughtUntil > Now && cart.Robber != player.Id, Code.CartFoughtFor);
        Refuse.If(state.Robs == 0, Code.NoEntriesLeft);
        state.Robs--;
        (cart.Robber, cart.FoughtUntil) = (player.Id, Now + LongestFight);
        (state.Cart, state.Prize) = (cart.Id, SharesOf(cart, player.Level));
        TellTries(player);
        return null;
    }

    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player)
    {
        if (StageRules.KindOf(stage) != FunctionType.CBT_yabiao) return null;
        var (state, road) = (player.Escort, World.Shared<EscortRoad>());
        Refuse.If(state.Cart == null, Code.OutdatedBattle);
        var (cart, prize) = (road.Carts.Find(cart => cart.Id == state.Cart && cart.Robber == player.Id), state.Prize);
        (state.Cart, state.Prize) = (null, []);
        if (cart != null) (cart.Robber, cart.FoughtUntil) = (0, 0);
        if (result.battleState != Won) return null;
        Refuse.If(cart == null, Code.CartArrived);
        Refuse.If(cart!.RobbedTimes >= Setting(Config.escort_most_robbed), Code.CartRobbed);      // the fight took so long that others came
        Rob(cart, player.Id, prize);
        foreach (var item in prize) player.Give(item.itemID, item.itemNum, World);
        return new() { itemList = [.. prize] };
    }
}

static partial class Code
{
    public const uint CartFoughtFor = EscortRules.IsFoughtFor;
    public const uint CartRobbed = EscortRules.IsRobbed;
    public const uint CartArrived = EscortRules.HasArrived;
}
