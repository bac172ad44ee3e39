/*
 * Lets players take treasure chips from robots and from each other. FindHolders offers targets and
 * remembers the persons among them in player.Snatching; GoRobbing accepts only one of those and
 * notes the battle, and Finish settles it. RobRobot has no battle and draws at once. Both ways go
 * through Begin, which takes the price, and Reward, which hands out the yield. Lose takes the chip
 * from a robbed player, logs it and tells him. BeRobbed has no timer: it runs when Greet or
 * FindHolders looks whether a robbery is due.
 */
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Treasure chips that change hands: who holds one, who takes it, and who is safe for a while.</summary>
sealed class Snatching : Feature
{
    /// <summary>
    /// Chances in the drop table are counted out of Whole: a draw from 0 to 9999 must fall below
    /// the weight, so 2500 succeeds one time in four and 0 never.
    /// </summary>
    const int Whole = 10000, Hour = 3600;
    const int Prizes = 402, Persons = 2, Robots = 4, MostInLog = 20;      // the tutorial counts on a robot in the third row
    const uint Small = 1, Big = 2, EasiestPrey = 10;      // so many levels below the robber

    /// <summary>
    /// The robbery comes first, so that one due by now is already in the log that goes out.
    /// </summary>
    public override void Greet(Player player)
    {
        BeRobbed(player);
        if (player.Snatching.HasNews) TellLog(player);
    }

    [Route]
    Response11051 FindHolders(Request11051 ask, Player player)
    {
        // Refuses whatever is not a chip before anything else happens.
        var chip = Chip(ask.itemID);
        BeRobbed(player);
        // Adding to the other's level instead of subtracting from the player's keeps the unsigned
        // numbers from wrapping below level 10. A robber of level 50 is shown people from level 40
        // up.
        var others = World.Players.Online.Where(other => other != player && other.HasOpened(Function.Snatching, World)
            && other.Level + EasiestPrey >= player.Level && other.Holds(ask.itemID) > 0 && other.TruceLeft(World) == 0).Select(static other => other.Id);
        uint[] near = [.. World.Robots.Near(player.Level).Take(30).Select(static robot => robot.Id)];
        // Only the robots are shuffled. Real players stand before them in the list, so robots just
        // fill the places that players leave free.
        Random.Shuffle(near);
        uint[] persons = [.. others.Concat(near).Take(Persons)];
        // The eight rows nearest in level are the pool, and four of them are shown after the
        // shuffle, so the offer varies without straying far from the player's level.
        uint[] robots = [.. World.Tables.All<JSCSnatchRobotCfg>().Values.OrderBy(row => Math.Abs(row.robot_level - (int)player.Level)).Take(2 * Robots)
            .Select(static row => (uint)row.id)];
        Random.Shuffle(robots);
        // Replaces the previous offer. GoRobbing compares with it, so a target from an older list
        // is refused.
        var state = player.Snatching;
        (state.Wanted, state.Holders) = ((uint)chip.id, [.. persons]);
        return new() { role = [.. persons.Select(Show)], robot = [.. robots.Take(Robots)] };
    }

    /// <summary>
    /// Works for players and robots alike, since ArenaEntrant looks up both. Empty places in the
    /// line-up have hero 0 and are left out, and each hero is shown with the level of its owner.
    /// </summary>
    Response11051.Role Show(uint id)
    {
        var person = ArenaEntrant.Of(id, World);
        return new()
        {
            roleID = id, roleName = person.Name, roleLv = person.Level,
            heroList = [.. person.Heroes.Where(static hero => hero.heroID > 0).Select(hero => new Response11051.Hero
            {
                heroID = (uint)hero.heroID, level = person.Level, starLevel = (uint)hero.star, evolveLevel = (uint)hero.evolveLevel, location = hero.location,
            })],
        };
    }

    /// <summary>Robots are robbed without a battle.</summary>
    [Route]
    Response11053 RobRobot(Request11053 ask, Player player)
    {
        var chip = Chip(ask.itemID);
        Begin(player);
        // The client may ask for the tutorial's odds, but WasTaught grants them only once; later
        // requests fall back to the usual weight.
        var isTaught = ask.isGuide == 1 && !player.Snatching.WasTaught;
        if (isTaught) player.Snatching.WasTaught = true;
        // A chip whose quality has no row in the drop table gives null here, which counts as no
        // chance below.
        var odds = isTaught ? Odds(chip)?.weight_guide : Odds(chip)?.weight_robot;
        return Reward<Response11053>(player, isWon: true, Random.Next(Whole) < (odds ?? 0) ? chip : null, prizes: 1);
    }

    /// <summary>Who goes out to rob gives up his own truce.</summary>
    [Route]
    void GoRobbing(Request11055 ask, Player player)
    {
        // Called only for its refusal; the row itself isn't needed.
        Chip(ask.itemID);
        var state = player.Snatching;
        Refuse.Unless(state.Wanted == ask.itemID && state.Holders.Contains(ask.victimID), Code.BadRequest);
        // The offer may be old: a real player can have lost the chip or begun a truce since. An id
        // that Played doesn't find skips this check.
        Refuse.If(Person.Played(ask.victimID, World) is { } person && (person.Holds(ask.itemID) == 0 || person.TruceLeft(World) > 0), Code.ChipIsGone);
        // Comes after the checks, so that a refused attempt costs no energy.
        Begin(player);
        (state.Chip, state.Victim) = (ask.itemID, ask.victimID);
        if (player.TruceLeft(World) == 0) return;
        state.TruceUntil = 0;
        player.Tell("snatchProtect", 0);
    }

    [Route]
    Response11057 Finish(Request11057 ask, Player player)
    {
        var state = player.Snatching;
        // Victim is set only by GoRobbing, so a report without a battle ends here. Both fields are
        // cleared before the result is judged, and the same battle can't be reported twice.
        Refuse.If(state.Victim == 0, Code.OutdatedBattle);
        var (chip, victim) = (Chip(state.Chip), state.Victim);
        (state.Chip, state.Victim) = (0, 0);
        var isWon = ask.isWin == 1;
        Refuse.If(isWon && Victories.IsImpossible(player.Power, ArenaEntrant.Of(victim, World).Power), Code.BadRequest);
        var isTaken = isWon && Random.Next(Whole) < (Odds(chip)?.weight_real ?? 0);
        if (isTaken && Person.Played(victim, World) is { } person)
        {
            // The victim may have lost the chip while the battle went on. Then nothing is taken
            // and the robber gets none either, so that no chip is doubled. A robot victim has no
            // bag to check.
            isTaken = person.Holds((uint)chip.id) > 0;
            if (isTaken) Lose(person, (uint)chip.id, player.Id, Now);
        }
        return Reward<Response11057>(player, isWon, isTaken ? chip : null, prizes: 3);
    }

    /// <summary>
    /// The deed is counted at the start, so an attempt that ends in defeat counts as well.
    /// </summary>
    void Begin(Player player)
    {
        player.Recover(World);
        player.Spend(ItemData.ENERGY, (uint)Setting(Config.snatch_energy));
        player.Did(Deed.ChipSnatched, World);
    }

    /// <summary>A victory over somebody who fights is worth twice what a robot leaves, and a defeat half of it.</summary>
    /// <param name="prizes">How many things are shown; the first is the player's.</param>
    T Reward<T>(Player player, bool isWon, JSCItemCfg? chip, int prizes) where T : SnatchedRecord, new()
    {
        var isFought = prizes > 1;
        // Counted in halves to stay with whole numbers. At level 50 the base is 1700 copper and 31
        // experience: a defeat gives 850 and 15, a robot 1700 and 31, a won battle 3400 and 62.
        var halves = !isWon ? 1u : isFought ? 4u : 2;
        var (copper, exp) = ((200 + 30 * player.Level) * halves / 2, (6 + player.Level / 2) * halves / 2);
        player.Add(ItemData.COPPERID, copper);
        if (chip != null) player.Give((uint)chip.id, 1, World);
        var items = isWon ? Loot.Draw(Prizes, prizes, player, World) : null;
        // A chip drawn from the loot table only stands for some chip. It is exchanged before the
        // first item is given, so that the player gets what he is shown.
        foreach (var item in items ?? [])
            if (World.Tables.Find<JSCItemCfg>((int)item.itemID) is { type: (int)PROP_TYPE.PT_BAOWU_CHIP }) item.itemID = AnyChip(player.Level);
        if (items is [var first, ..]) player.Give(first.itemID, first.itemNum, World);
        player.Gain(exp, World);
        return new() { copper = copper, exp = exp, chip = chip == null ? null! : new() { itemID = (uint)chip.id, itemNum = 1 }, itemList = items! };
    }

    /// <summary>
    /// Now and then a chip comes of a treasure that the player has never heard of. The best are for those who have come far, and rarer:
    /// once one is there, the others of its treasure are easily taken.
    /// </summary>
    uint AnyChip(uint level)
    {
        // Highest quality by level: 4 below 50, 5 from 50 to 69, 6 from 70 on.
        var best = level < 50 ? 4 : level < 70 ? 5 : 6;
        const int rarest = 8;
        // Each chip is listed 8 minus its quality times, and a uniform draw from the list then
        // does the weighting: one of quality 4 is there four times, one of quality 6 twice.
        int[] chips = [.. World.Tables.All<JSCItemCfg>().Values.Where(row => row.type == (int)PROP_TYPE.PT_BAOWU_CHIP && row.level <= best)
            .SelectMany(static row => Enumerable.Repeat(row.id, Math.Max(1, rarest - row.level)))];
        return (uint)chips[Random.Next(chips.Length)];
    }

    [Route]
    void UseTruce(Request11059 ask, Player player)
    {
        player.Pay(((int)Truce(ask.type), 1));
        // A running truce is prolonged, an expired one starts from now: with two hours left, a big
        // one makes ten.
        player.Snatching.TruceUntil = Math.Max(Now, player.Snatching.TruceUntil) + (ask.type == Big ? 8 : 1) * Hour;
        player.Tell("snatchProtect", player.TruceLeft(World));
    }

    [Route]
    void BuyTruce(Request11063 ask, Player player)
    {
        // Looked up before the gold is spent, so an unknown kind is refused free of charge. The
        // item only goes into the bag; UseTruce starts the truce.
        var item = Truce(ask.type);
        player.Spend(ItemData.GOLD, (uint)Setting(ask.type == Big ? Config.truce_big_cost : Config.truce_small_cost));
        player.Give(item, 1, World);
    }

    /// <summary>
    /// Refuses kinds other than the two, which is why the callers may take whatever isn't Big for
    /// Small.
    /// </summary>
    static uint Truce(uint kind) => kind switch { Small => ItemData.SMALLNONWAR, Big => ItemData.BIGNONWAR, _ => throw new Refusal(Code.BadRequest) };

    [Route]
    Response11061 ShowLog(Request11061 ask, Player player) => new() { logList = LogOf(player) };

    /// <summary>
    /// The time sent is the number of seconds since the robbery, not the moment of it.
    /// </summary>
    SnatchLogRecord[] LogOf(Player player) => [.. player.Snatching.Log.Select(robbery => new SnatchLogRecord
    {
        robberID = robbery.Robber, robberName = ArenaEntrant.Of(robbery.Robber, World).Name, itemID = robbery.Chip, time = (uint)Math.Max(0, Now - robbery.At),
    })];

    /// <summary>Now and then a robot takes a chip from who is not under a truce.</summary>
    void BeRobbed(Player player)
    {
        var state = player.Snatching;
        if (!player.HasOpened(Function.Snatching, World))
        {
            state.RobbedAt = 0;      // nobody makes up for it once it opens
            return;
        }
        uint[] chips = [.. player.Bag.Where(held => held.Value > 0 && World.Tables.Find<JSCItemCfg>((int)held.Key) is { type: (int)PROP_TYPE.PT_BAOWU_CHIP })
            .Select(static held => held.Key)];
        // Without a chip the date is put off too. That makes the next line return, so the draw
        // further down never meets an empty array.
        if (state.RobbedAt == 0 || chips.Length == 0) state.RobbedAt = Now + NextRobbery();
        if (state.RobbedAt > Now) return;
        // The truce is compared with the date the robbery was due, not with now: one that has run
        // out since still protects if it covered that date.
        if (state.TruceUntil < state.RobbedAt)
            Lose(player, chips[Random.Next(chips.Length)], World.Robots.Near(player.Level).Skip(Random.Next(20)).First().Id, state.RobbedAt);
        // Counted from now, so a long absence costs one chip at most.
        state.RobbedAt = Now + NextRobbery();
    }

    /// <summary>
    /// From 4 hours to just under 16.
    /// </summary>
    int NextRobbery() => Random.Next(4 * Hour, 16 * Hour);

    /// <summary>
    /// The caller passes the time: Finish the present, BeRobbed the date that was due, so the log
    /// tells when it happened and not when the player came back.
    /// </summary>
    void Lose(Player player, uint chip, uint robber, long at)
    {
        player.Pay(((int)chip, 1));
        player.Snatching.Log.Insert(0, new() { Robber = robber, Chip = chip, At = at });
        if (player.Snatching.Log.Count > MostInLog) player.Snatching.Log.RemoveAt(MostInLog);
        TellLog(player);
    }

    /// <summary>The client takes it for news. Who isn't there hears it when he comes.</summary>
    void TellLog(Player player)
    {
        player.Snatching.HasNews = !player.IsOnline;
        player.Push(new Push11052 { logList = LogOf(player) });
    }

    /// <summary>
    /// Unknown ids and items of another type are refused alike, so callers can rely on a real chip.
    /// </summary>
    JSCItemCfg Chip(uint id)
    {
        var row = World.Tables.Find<JSCItemCfg>((int)id);
        Refuse.Unless(row is { type: (int)PROP_TYPE.PT_BAOWU_CHIP }, Code.BadRequest);
        return row!;
    }

    /// <summary>
    /// Rows are matched by the chip's quality, not its id. Null if there is none.
    /// </summary>
    JSCSnatchDropCfg? Odds(JSCItemCfg chip) => World.Tables.All<JSCSnatchDropCfg>().Values.FirstOrDefault(row => row.quality == chip.level);
}

static partial class Code
{
    /// <summary>
    /// The holder has lost the chip or begun a truce since the list was shown.
    /// </summary>
    public const uint ChipIsGone = 11055;
}
