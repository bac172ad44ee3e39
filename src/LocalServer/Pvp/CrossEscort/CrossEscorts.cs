using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// Carts on the road between servers. Robots play those who come from elsewhere: they send carts at all hours, rob the player's, and help a member of their
/// alliance.
/// </summary>
sealed class CrossEscorts : CartFeature<CrossRoad, CrossCart>
{
    const int Letter = 121;
    const int Robbed = 10;      // occasion of "small_talk"
    const uint Won = 1, DailyCarts = 3, DailyRobberies = 5, DailyRevenges = 3, DailyHelps = 3, MostBought = 10;
    const int DrawsAtOnce = 10, LongestFight = 180, CartsAround = 12, Around = 80, MostInLog = 30;
    const double ChanceOfAmbush = 0.4, ChanceOfRobbedRobot = 0.25;

    public override void BeginDay(Player player)
    {
        var state = player.CrossEscort;
        (state.Carts, state.Robberies, state.Revenges, state.Helps) = (DailyCarts, DailyRobberies, DailyRevenges, DailyHelps);
        (state.CartsBought, state.RobberiesBought, state.RevengesBought) = (0, 0, 0);
        if (!IsOpen(player)) return;
        TellTries(player);
        AskForHelp(player);
    }

    public override void Greet(Player player)
    {
        if (CartOf(Road(), player.Id) is { } cart) Watch(cart);      // it also arrives on a closed road
        if (!IsOpen(player)) return;
        TellTries(player);
        TellEnemies(player);
        // The server may have been away since the call.
        foreach (var robbery in player.CrossEscort.Log.Where(static robbery => robbery is { IsHelpAsked: true, IsAvenged: false })) AwaitHelp(robbery, player);
    }

    /// <summary>"robbed 2": so many robots have robbed the player.</summary>
    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != "robbed") return false;
        foreach (var robber in World.Robots.Near(player.Level).Take((int)numbers.FirstOrDefault(1u))) Note(player, new() { Id = "0", Level = 2 }, robber.Id);
        return true;
    }

    bool IsOpen(Player player) => player.HasOpened(Function.CrossEscorts, World);
    JSCEscortGearCfg Row(uint level) => World.Tables.Find<JSCEscortGearCfg>((int)level) ?? throw new Refusal(Code.BadRequest);
    string KeyOf(uint id) => $"1:{MineFighter.Of(id, World).Server}:{id}";
    static uint IdOf(string? key) => uint.TryParse(key?.Split(':')[^1], out var id) ? id : 0;

    static void TellTries(Player player)
    {
        var state = player.CrossEscort;
        player.Push(new Push16013
        {
            level = state.Level, escortTimes = state.Carts, buyEscortTimes = state.CartsBought, robTimes = state.Robberies, buyRobTimes = state.RobberiesBought,
            revengeTimes = state.Revenges, buyRevengeTimes = state.RevengesBought, helpRevengeTimes = state.Helps,
        });
    }

    void TellEnemies(Player player)
    {
        uint[] enemies = [.. player.CrossEscort.Log.Select(static robbery => robbery.Robber).Distinct()];
        if (enemies.Length == 0) return;
        player.Push(new Push16016
        {
            foeNum = (uint)enemies.Length,
            friendList = [.. enemies.Select(id =>
            {
                var record = player.Tell(id, FriendRecord.Enemy, World);
                record.roleIndex = KeyOf(id);
                return record;
            })],
        });
    }

    protected override void Pay(CrossCart cart, Player owner)
    {
        var lost = JSCEscortGearCfg.Goods(Row(cart.Level).robItems).ToDictionary(static goods => goods.id, goods => goods.num * cart.RobbedTimes);
        owner.Send(World, Letter, Losses(lost.Select(static goods => (goods.Key, goods.Value))),
            [.. JSCEscortGearCfg.Goods(Row(cart.Level).items).Select(goods => (goods.id, goods.num - Math.Min(goods.num, lost.GetValueOrDefault(goods.id))))
            .Where(static goods => goods.Item2 > 0)]);
    }

    protected override void BeRobbed(CrossCart cart, uint robber, CrossRoad road)
    {
        if (cart.RobbedTimes >= Setting(Config.cross_cart_most_robbed)) return;
        cart.RobbedTimes++;
        if (Person.Played(cart.Owner, World) is { } owner)
        {
            Note(owner, cart, robber);
            owner.Push(Record<Push16014>(cart, owner));
        }
        if (cart.RobbedTimes >= Setting(Config.cross_cart_most_robbed)) Arrive(cart, road);      // nobody may rob it any more
    }

    void Note(Player owner, CrossCart cart, uint robber)
    {
        var log = owner.CrossEscort.Log;
        log.Insert(0, new() { Cart = cart.Id, Level = cart.Level, Robber = robber, At = Now });
        if (log.Count > MostInLog) log.RemoveAt(MostInLog);
        TellEnemies(owner);
    }

    T Record<T>(CrossCart cart, Player viewer) where T : CrossCartRecord, new()
    {
        var owner = MineFighter.Of(cart.Owner, World);
        return new()
        {
            cartID = cart.Id, serverID = owner.Server, roleIndex = KeyOf(cart.Owner), ownerName = owner.Name, power = owner.Power, unionID = owner.Union,
            level = cart.Level, endTime = (uint)cart.ArrivesAt, robbedTimes = cart.RobbedTimes, isOwner = cart.Owner == viewer.Id ? 1u : 0,
            isFoe = HasRobbed(cart.Owner, viewer) ? 1u : 0, robbedGoods = Prize(cart.Level),
        };
    }

    static bool HasRobbed(uint other, Player player) => player.CrossEscort.Log.Exists(robbery => robbery.Robber == other);

    ItemRecord[] Prize(uint level) =>
        [.. JSCEscortGearCfg.Goods(Row(level).robItems).Select(static goods => new ItemRecord { itemID = goods.id, itemNum = goods.num })];

    CrossCart Add(CrossRoad road, uint owner, uint level, long elapsed)
    {
        var cart = new CrossCart { Id = $"{++road.LastId}", Owner = owner, Level = level, ArrivesAt = Now - elapsed + Row(level).times };
        road.Carts.Add(cart);
        return cart;
    }

    /// <summary>Robots of about the player's level send carts until there is enough to look at.</summary>
    void Populate(CrossRoad road, Player player)
    {
        var around = World.Robots.NearOnAllServers(player.Level).Take(Around).ToDictionary(static robot => robot.Id);
        var missing = CartsAround - road.Carts.Count(cart => around.ContainsKey(cart.Owner));
        foreach (var cart in road.Carts) around.Remove(cart.Owner);
        var waiting = around.Values.ToArray();
        Random.Shuffle(waiting);
        foreach (var robot in waiting.Take(missing))
        {
            var level = Math.Max(Draw(), Draw());
            var cart = Add(road, robot.Id, level, elapsed: Random.NextInt64(Math.Min(Now - road.FilledAt, Row(level).times * 4 / 5) + 1));
            if (Random.NextDouble() < ChanceOfRobbedRobot) cart.RobbedTimes = 1;
        }
        if (missing > 0) road.FilledAt = Now;
    }

    uint Draw() => (uint)Random.Draw(World.Tables.All<JSCEscortGearCfg>().Values.OrderBy(static row => row.id), static row => row.probability).id;

    /// <summary>The list leaves out what lies on the carts. Who is too young for the road sees none.</summary>
    [Route]
    Response16010 List(Request16010 ask, Player player)
    {
        if (!IsOpen(player)) return new() { cartList = [] };
        var road = Road();
        Populate(road, player);
        TellTries(player);
        return new()
        {
            cartList = [.. road.Carts.Where(cart => cart.ArrivesAt > Now).OrderBy(cart => cart.Owner != player.Id)
                .ThenBy(cart => !HasRobbed(cart.Owner, player))      // he may have looked for one
                .ThenBy(cart => Math.Abs((long)MineFighter.Of(cart.Owner, World).Power - player.Power)).Take(CartsAround + 1)
                .Select(cart => Record<CrossCartRecord>(cart, player))],
        };
    }

    /// <summary>A draw never makes the cart worse.</summary>
    [Route]
    Response16011 Raise(Request16011 ask, Player player)
    {
        var (state, isBest) = (player.CrossEscort, ask.isTenRefresh == 1);
        var best = (uint)World.Tables.All<JSCEscortGearCfg>().Count;
        Refuse.If(!IsOpen(player) || CartOf(Road(), player.Id) != null, Code.BadRequest);
        Refuse.If(state.Level >= best, Code.BestCart);
        player.Spend(ItemData.GOLD, (uint)Setting(isBest ? Config.cart_best_cost : Config.cart_raise_cost));
        for (var i = 0; i < (isBest ? DrawsAtOnce : 1); i++) state.Level = Math.Max(state.Level, Draw());
        return new() { level = state.Level };
    }

    [Route]
    Response16012 Send(Request16012 ask, Player player)
    {
        var (road, state) = (Road(), player.CrossEscort);
        Refuse.If(!IsOpen(player) || CartOf(road, player.Id) != null, Code.BadRequest);
        Refuse.If(state.Carts == 0, Code.NoEntriesLeft);
        state.Carts--;
        var cart = Add(road, player.Id, state.Level, elapsed: 0);
        state.Level = 1;
        var own = player.AllianceIn(World);
        var robbers = World.Robots.NearOnAllServers(player.Level).Where(robot => own?.Members.ContainsKey(robot.Id) != true).Take(Around).ToArray();
        for (var i = 0; i < Setting(Config.cross_cart_most_robbed) && robbers.Length > 0; i++)
            if (Random.NextDouble() < ChanceOfAmbush)
                cart.Ambushes.Add(new(robbers[Random.Next(robbers.Length)].Id, Random.NextInt64(Now + 60, cart.ArrivesAt)));
        TellTries(player);
        player.Push(Record<Push16014>(cart, player));
        Watch(cart);
        return new();
    }

    [Route]
    Response16015 Look(Request16015 ask, Player player) => Record<Response16015>(Find(IdOf(ask.roleIndex)), player);

    CrossCart Find(uint owner)
    {
        var cart = CartOf(Road(), owner);
        Refuse.If(cart == null || cart.ArrivesAt <= Now, Code.CartArrived);
        return cart!;
    }

    /// <summary>Robbers send carts as well: whoever looks for one finds it.</summary>
    [Route]
    Response16017 LookForEnemy(Request16017 ask, Player player)
    {
        var (road, enemy) = (Road(), IdOf(ask.roleIndex));
        Refuse.Unless(HasRobbed(enemy, player), Code.BadRequest);
        if (CartOf(road, enemy) == null && World.Robots.Find(enemy) != null) Add(road, enemy, Draw(), elapsed: 0);
        return Record<Response16017>(Find(enemy), player);
    }

    [Route]
    Response16027 ShowEnemy(Request16027 ask, Player player)
    {
        var id = IdOf(ask.roleIndex);
        Refuse.Unless(Person.Exists(id, World), Code.NoSuchPlayer);
        var enemy = player.Tell(id, FriendRecord.Enemy, World);
        return new()
        {
            roleID = enemy.roleID, name = enemy.name, icon = enemy.icon, lv = enemy.lv, roleIndex = ask.roleIndex, power = enemy.power, vipLv = enemy.vipLv,
            unionName = enemy.unionName,
            logInfoList = [.. player.CrossEscort.Log.Where(robbery => robbery.Robber == enemy.roleID).Select(robbery => new Response16027.LogInfo
            {
                time = (uint)(robbery.At + GameDay.Zone), context = $"劫了你的{Row(robbery.Level).gearName}",
            })],
        };
    }

    [Route]
    Response16021 ShowLog(Request16021 ask, Player player)
    {
        Road();
        if (IsOpen(player)) TellTries(player);      // the level may have opened the road since the sign-in
        return new()
        {
            robLogList = [.. player.CrossEscort.Log.Select(robbery =>
            {
                var robber = player.Tell(robbery.Robber, FriendRecord.Enemy, World);
                return new Response16021.robLog
                {
                    cartID = robbery.Cart, roleIndex = KeyOf(robbery.Robber), roleID = robbery.Robber, name = robber.name,
                    icon = robber.icon, vip = robber.vipLv,
                    time = (uint)robbery.At, isRevenge = robbery.IsAvenged ? 1u : 0, isHelp = robbery.IsHelpAsked ? 1u : 0,
                };
            })],
        };
    }

    /// <summary>The alliance hears of it, and after a while somebody has found the robber.</summary>
    [Route]
    Response16019 AskAlliance(Request16019 ask, Player player)
    {
        var (alliance, robber) = (player.OwnAlliance(World), IdOf(ask.roleIndex));
        var robbery = player.CrossEscort.Log.Find(robbery => robbery.Cart == ask.cartID && robbery.Robber == robber && !robbery.IsAvenged);
        Refuse.If(robbery == null, Code.BadRequest);
        Refuse.If(robbery!.IsHelpAsked, Code.HelpAskedAlready);
        robbery.IsHelpAsked = true;
        Chats.SayToAlliance(CallForHelp(player.Id, robber, "{0}劫了我的镖车，谁来帮我？"), alliance, World);
        robbery.HelpedAt = Now + Random.Next(60, 300);
        AwaitHelp(robbery, player);
        return new();
    }

    void AwaitHelp(CrossRobbery robbery, Player player) => World.Agenda.After(Math.Max(1, robbery.HelpedAt - Now), () =>
    {
        if (robbery.IsAvenged || !robbery.IsHelpAsked) return;
        World.Watched(player);
        if (player.AllianceIn(World) is not { } alliance || alliance.Robots(World).MaxBy(static robot => robot.Power) is not { } friend)
        {
            robbery.IsHelpAsked = false;      // nobody came, so he may ask again
            return;
        }
        Settle(robbery, player);
        Chats.SayToAlliance(Chats.By(friend.Id, World, $"{player.Name}，{MineFighter.Of(robbery.Robber, World).Name}我替你收拾了。"), alliance, World);
    });

    ChatRecord CallForHelp(uint caller, uint robber, string words)
    {
        var message = Chats.By(caller, World, string.Format(words, MineFighter.Of(robber, World).Name));
        (message.type, message.onlyId) = (ChatRecord.HelpRevenge, KeyOf(robber));
        return message;
    }

    /// <summary>Members are robbed too.</summary>
    void AskForHelp(Player player)
    {
        if (player.AllianceIn(World) is not { } alliance) return;
        var near = World.Robots.Near(player.Level).Take(Around).ToArray();
        Random.Shuffle(near);
        if (near.FirstOrDefault(robot => alliance.Members.ContainsKey(robot.Id)) is { } friend
            && near.FirstOrDefault(robot => !alliance.Members.ContainsKey(robot.Id)) is { } robber && Company.Fresh(Robbed, World) is { } line)
            Chats.SayToAlliance(CallForHelp(friend.Id, robber.Id, line.text), alliance, World);
    }

    [Route]
    Response16023 Buy(Request16023 ask, Player player)
    {
        var state = player.CrossEscort;
        switch (ask.type)
        {
            case Request16023.NewDay: break;
            case Request16023.Carts:
                Pay(state.CartsBought, Config.cross_cart_try_cost);
                (state.Carts, state.CartsBought) = (state.Carts + 1, state.CartsBought + 1);
                break;
            case Request16023.Robberies:
                Pay(state.RobberiesBought, Config.cross_rob_try_cost);
                (state.Robberies, state.RobberiesBought) = (state.Robberies + 1, state.RobberiesBought + 1);
                break;
            case Request16023.Revenges:
                Pay(state.RevengesBought, Config.cross_revenge_try_cost);
                (state.Revenges, state.RevengesBought) = (state.Revenges + 1, state.RevengesBought + 1);
                break;
            default: throw new Refusal(Code.BadRequest);
        }
        TellTries(player);
        return new();

        void Pay(uint bought, Config price)
        {
            Refuse.If(bought >= MostBought, Code.NothingMoreToBuy);
            player.Spend(ItemData.GOLD, (uint)Setting(price));
        }
    }

    public override Message? BattleBegins(JSCCheckpointCfg stage, Request10021 ask, Player player)
    {
        var (kind, state, other) = (StageRules.KindOf(stage), player.CrossEscort, IdOf(ask.optParams?.cartID));
        if (kind is not (FunctionType.CBT_CROSS_AREA_DEF_CAR_ROB or FunctionType.CBT_CROSS_AREA_DEF_CAR_REVENGE)) return null;
        Refuse.If(other == player.Id, Code.BadRequest);
        if (kind == FunctionType.CBT_CROSS_AREA_DEF_CAR_ROB) BeginRobbery(Find(other), player);
        else
        {
            var isOwn = state.Log.Exists(robbery => robbery.Robber == other && !robbery.IsAvenged);
            Refuse.Unless(isOwn || CallAgainst(other, player) != null, Code.HelpHasCome);
            Refuse.If((isOwn ? state.Revenges : state.Helps) == 0, Code.NoEntriesLeft);
            if (isOwn) state.Revenges--;
            else state.Helps--;
            (state.Cart, state.Robber) = (null, other);
        }
        TellTries(player);
        return null;
    }

    /// <summary>What somebody else of the alliance has asked for against him.</summary>
    ChatRecord? CallAgainst(uint robber, Player player) =>
        player.AllianceIn(World)?.Said.Find(message => IsCall(message, robber) && message.sendID != player.Id);

    static bool IsCall(ChatRecord message, uint robber) => message.type == ChatRecord.HelpRevenge && IdOf(message.onlyId) == robber;

    /// <summary>Nobody has to help any more.</summary>
    void Settle(CrossRobbery robbery, Player robbed)
    {
        robbery.IsAvenged = true;
        robbed.AllianceIn(World)?.Said.RemoveAll(message => IsCall(message, robbery.Robber) && message.sendID == robbed.Id);
    }

    void Answer(ChatRecord call, uint robber, Player player)
    {
        player.AllianceIn(World)!.Said.Remove(call);
        if (Person.Played(call.sendID, World) is { } robbed
            && robbed.CrossEscort.Log.Where(robbery => robbery.Robber == robber && !robbery.IsAvenged).MaxBy(static robbery => robbery.IsHelpAsked)
            is { } robbery)
            Settle(robbery, robbed);
    }

    void BeginRobbery(CrossCart cart, Player player)
    {
        var state = player.CrossEscort;
        var union = MineFighter.Of(cart.Owner, World).Union;
        Refuse.If(union != 0 && union == player.AllianceIn(World)?.Id || player.Social.Friends.Contains(cart.Owner), Code.BadRequest);
        Refuse.If(cart.RobbedTimes >= Setting(Config.cross_cart_most_robbed), Code.CartRobbed);
        Refuse.If(cart.FoughtUntil > Now && cart.Robber != player.Id, Code.CartFoughtFor);
        Refuse.If(state.Robberies == 0, Code.NoEntriesLeft);
        state.Robberies--;
        (cart.Robber, cart.FoughtUntil) = (player.Id, Now + LongestFight);
        (state.Cart, state.Robber) = (cart.Id, 0);
    }

    public override Response10023? BattleEnds(JSCCheckpointCfg stage, Request10023 result, Player player)
    {
        if (StageRules.KindOf(stage) is not (FunctionType.CBT_CROSS_AREA_DEF_CAR_ROB or FunctionType.CBT_CROSS_AREA_DEF_CAR_REVENGE)) return null;
        var (state, road) = (player.CrossEscort, World.Shared<CrossRoad>());
        var (id, robber) = (state.Cart, state.Robber);
        Refuse.If(id == null && robber == 0, Code.OutdatedBattle);
        (state.Cart, state.Robber) = (null, 0);
        var cart = id == null ? null : road.Carts.Find(cart => cart.Id == id && cart.Robber == player.Id);
        if (cart != null) (cart.Robber, cart.FoughtUntil) = (0, 0);
        if (result.battleState != Won) return null;
        Refuse.If(id != null && cart == null, Code.CartArrived);
        var level = cart?.Level ?? 1;
        if (cart != null)
        {
            BeRobbed(cart, player.Id, road);
            player.Push(Record<Push16014>(cart, player));
        }
        else if (state.Log.Find(robbery => robbery.Robber == robber && !robbery.IsAvenged) is { } robbery)
        {
            Settle(robbery, player);
            level = robbery.Level;
        }
        else if (CallAgainst(robber, player) is { } call) Answer(call, robber, player);
        var prize = Prize(level);
        foreach (var item in prize) player.Give(item.itemID, item.itemNum, World);
        return new() { itemList = prize };
    }
}

static partial class Code
{
    public const uint BestCart = 4762, NothingMoreToBuy = 4763, HelpAskedAlready = 4764, HelpHasCome = 4765;
}
