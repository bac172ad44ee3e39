using System.Globalization;
using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Something that the boss has left, for sale.</summary>
public sealed class AuctionLot
{
    public string Id { get; set; } = "";
    public uint Item { get; set; }
    public uint Count { get; set; }
    public uint First { get; set; }
    public uint Top { get; set; }

    /// <summary>What the next one has to pay, 0 before the first bid, and who holds the lot.</summary>
    public uint Bid { get; set; }
    public uint Bidder { get; set; }

    /// <summary>What he has paid.</summary>
    public uint Paid { get; set; }

    public bool IsSold => Bid >= Top;
}

/// <param name="Fighters">The players who had a part in what a member paid, and he himself.</param>
public sealed record AuctionSale(long At, uint Price, uint Item, uint Count, bool IsBoughtOut, uint[]? Fighters = null);

/// <summary>The auction after a fight against the alliances' boss.</summary>
public sealed class AuctionRound
{
    public long Fight { get; set; }

    /// <summary>Lots by alliance, and those that everybody may have; the latter have the key 0.</summary>
    public Dictionary<uint, List<AuctionLot>> Lots { get; set; } = [];
    public Dictionary<uint, List<AuctionSale>> Sales { get; set; } = [];

    /// <summary>How many seconds of bids by those whom nobody plays have been made up for.</summary>
    public long BidFor { get; set; }
    public bool AreMembersDone { get; set; }
    public bool IsDone { get; set; }
    public uint LastId { get; set; }
}

partial class Player
{
    /// <summary>What a bid on each lot and its purchase cost when his client last heard of them.</summary>
    [JsonIgnore] internal Dictionary<string, (uint Bid, uint BuyOut)> AuctionPrices { get; set; } = [];
}

/// <summary>First the members bid for what their boss has left, then everybody for the rest. What members pay is shared among the others who fought.</summary>
sealed class Auctions : Feature
{
    const uint Everybodys = 0, Preparing = 1, MembersBid = 2, EverybodyBids = 3, Closed = 0;
    const int Outbid = 10, Shared = 11;      // letters of "mail"
    const int Minute = 60, FightLasts = 10 * Minute, Begins = 5 * Minute, MembersUntil = 15 * Minute, Ends = 60 * Minute;      // since the boss died
    const int BetweenBids = 5, RobotsChance = 25;      // seconds; one of so many times for each lot
    const int Step = 10, KeptSales = 40, LotsForAll = 6;

    /// <summary>Whatever has ended is settled while somebody is there to hear of it.</summary>
    public static void Visit(Alliance alliance, World world) => Of(world).Current();

    /// <summary>Ends the auction after the last fight, whether somebody has looked at it or not: the next one begins hours later.</summary>
    public static void Settle(World world)
    {
        if (world.Shared<BossFight>().Began is not (> 0 and var fight)) return;
        var auctions = Of(world);
        var round = auctions.RoundOf(fight);
        auctions.CloseMembers(round);
        auctions.Close(round);
    }

    /// <summary>A day is over: what was bought on it counts for its events, also if nobody has looked since.</summary>
    public static void EndDay(World world)
    {
        if (world.Shared<AuctionRound>() is { Fight: > 0, IsDone: false }) Of(world).Current();
    }

    static Auctions Of(World world) => world.Features.OfType<Auctions>().Single();

    [Route]
    Response15830 Serve(Request15830 ask, Player player)
    {
        var round = Current();
        var own = player.AllianceIn(World);
        var (phase, until) = Phase(round);
        if (own != null) LotsOf(own, round);
        if (ask.type != Request15830.Look) Buy(ask, phase, own, round, player);
        var shown = phase == EverybodyBids ? round.Lots[Everybodys] : own == null ? [] : LotsOf(own, round);
        player.AuctionPrices = shown.ToDictionary(static lot => lot.Id,
            lot => (PriceOf(Request15830.Bid, lot, player), PriceOf(Request15830.BuyOut, lot, player)));
        var hasFought = AllianceBoss.Current(World).Scores.ContainsKey(player.Id);
        return new()
        {
            auctionState = phase, auctionTime = (uint)until, isJoinActivity = hasFought ? 1u : 0,
            shareIncome = hasFought && AllianceBoss.ServedBy(player, World) is { } served ? ShareOf(player.Id, served, round) : 0,
            unionList = phase == EverybodyBids ? [] : [.. shown.Select(lot => Tell(lot, own!.Id))],
            serverList = phase == EverybodyBids ? [.. shown.Select(static lot => Tell(lot, 0))] : [],
        };
    }

    [Route]
    Response15831 TellSales(Request15831 ask, Player player)
    {
        var round = Current();
        var key = ask.type == (uint)AuctionTypeEnum.server ? Everybodys : player.OwnAlliance(World).Id;
        return new()
        {
            auctionLogList =
                [.. round.Sales.GetValueOrDefault(key, []).OrderByDescending(static sale => sale.At).Select(sale => new Response15831.AuctionLogItem
            {
                time = (uint)sale.At, price = sale.Price, itemID = sale.Item, itemNum = sale.Count,
                type = key != Everybodys && sale.Fighters?.Contains(player.Id) != true ? 2u : sale.IsBoughtOut ? 1u : 0,
            })],
        };
    }

    /// <summary>What is over stays over, also when the clock is put back: nobody pays for what was settled.</summary>
    (uint Phase, long Until) Phase(AuctionRound round)
    {
        var died = round.Fight + FightLasts;
        return (Now - died) switch
        {
            _ when round.IsDone => (Closed, died + Ends),
            < Ends when round.AreMembersDone => (EverybodyBids, died + Ends),
            < 0 => (Preparing, died + Begins),
            < Begins => (Preparing, died + Begins),
            < MembersUntil => (MembersBid, died + MembersUntil),
            < Ends => (EverybodyBids, died + Ends),
            _ => (Closed, died + Ends),
        };
    }

    AuctionRound Current() => RoundOf(AllianceBoss.Current(World).Began);

    /// <summary>The round that belongs to a fight, with everything that has happened since somebody last looked.</summary>
    AuctionRound RoundOf(long fight)
    {
        var round = World.Shared<AuctionRound>();
        if (round is { Fight: > 0, IsDone: false }) round.Fight = fight;      // no other has begun: a clock that was put right has moved the two apart
        if (round.Fight != fight)
        {
            (round.Fight, round.BidFor, round.AreMembersDone, round.IsDone) = (fight, 0, false, false);
            round.Lots.Clear();
            round.Lots[Everybodys] = MakeLots(1, LotsForAll, round);
        }
        foreach (var id in World.Shared<BossFight>().Scores.Keys)
            if (AllianceBoss.ServedBy(World.Players.See(id), World) is { } alliance) LotsOf(alliance, round);
        var (phase, _) = Phase(round);
        if (phase is EverybodyBids or Closed) CloseMembers(round);
        if (phase == Closed) Close(round);
        else LetRobotsBid(Now, round);
        return round;
    }

    List<AuctionLot> LotsOf(Alliance alliance, AuctionRound round)
    {
        if (round.Lots.TryGetValue(alliance.Id, out var lots)) return lots;
        if (Now - round.Fight <= FightLasts) return [];      // the boss has left nothing yet
        var rank = AllianceBoss.Ranking(World).FindIndex(it => it.Alliance == alliance) + 1;
        return round.Lots[alliance.Id] = rank == 0 || round.AreMembersDone ? [] : MakeLots(rank, int.MaxValue, round);
    }

    /// <summary>What a place brings: "item,count,price;.." of the boss's rewards.</summary>
    List<AuctionLot> MakeLots(int rank, int most, AuctionRound round) =>
        [.. (AllianceBoss.RewardOf(rank, World)?.rewards ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Take(most).Select(lot =>
        {
            var parts = lot.Split(',').Select(static part => uint.Parse(part, CultureInfo.InvariantCulture)).ToArray();
            return new AuctionLot { Id = $"{++round.LastId}", Item = parts[0], Count = parts[1], First = parts[2], Top = parts[2] * 3 };
        })];

    void Buy(Request15830 ask, uint phase, Alliance? own, AuctionRound round, Player player)
    {
        var key = phase switch { MembersBid when own != null => own.Id, EverybodyBids => Everybodys, _ => uint.MaxValue };
        var lot = round.Lots.GetValueOrDefault(key)?.Find(it => it.Id == ask.orderID);
        Refuse.If(lot is null or { IsSold: true } || ask.type == Request15830.Bid && lot.Bidder == player.Id, Code.LotIsGone);
        // Nobody pays more than his client has shown him: others may have bid since.
        var price = PriceOf(ask.type, lot!, player);
        var (bid, buyOut) = player.AuctionPrices.GetValueOrDefault(lot!.Id);
        Refuse.If(price != (ask.type == Request15830.BuyOut ? buyOut : bid), Code.PriceHasChanged);
        player.Spend(ItemData.GOLD, price);
        player.Events.Done[Deed.GoldSpent] -= price;      // it counts once the lot is his
        Take(lot, player.Id, ask.type == Request15830.BuyOut ? lot.Top : price);
        if (lot.IsSold) Sell(lot, key, Now, isBoughtOut: true, round);
    }

    /// <summary>Who leads pays the difference.</summary>
    static uint PriceOf(uint type, AuctionLot lot, Player player) =>
        (type == Request15830.BuyOut ? lot.Top : lot.Bid == 0 ? lot.First : Math.Min(lot.Top, lot.Bid)) - (lot.Bidder == player.Id ? lot.Paid : 0);

    /// <summary>Whoever held the lot before gets his gold back; the next price is a step higher.</summary>
    void Take(AuctionLot lot, uint bidder, uint price)
    {
        if (lot.Bidder != 0 && lot.Bidder != bidder && World.Robots.Find(lot.Bidder) == null)
        {
            var wanted = World.Tables.Find<JSCItemCfg>((int)lot.Item)?.name;
            World.Players.Get(lot.Bidder).Send(World, Outbid, $"你竞拍的是{wanted}，共{lot.Count}个。", (ItemData.GOLD, lot.Paid));
        }
        lot.Paid = price;
        (lot.Bidder, lot.Bid) = (bidder, Math.Min(lot.Top, price >= lot.Top ? lot.Top : price + Math.Max(1, lot.First / Step)));
    }

    /// <summary>First members, then everybody: also on what nobody looks at.</summary>
    void LetRobotsBid(long until, AuctionRound round)
    {
        var open = until - round.Fight - FightLasts - Begins;
        for (; round.BidFor + BetweenBids <= open; round.BidFor += BetweenBids)
            foreach (var (key, lots) in round.Lots.Where(it => it.Key == Everybodys == round.AreMembersDone))
            {
                var alliance = World.Shared<Alliances>().Find(key, World);
                foreach (var lot in lots)
                {
                    if (lot.IsSold || lot.Bid > lot.Top * 6 / 10 || Random.Next(RobotsChance) != 0) continue;
                    var bidder = key == Everybodys ? World.Robots.ByPower[Random.Next(World.Robots.Count)]
                        : alliance != null ? AllianceLife.Somebody(alliance, World)
                        : null;
                    if (bidder != null && bidder.Id != lot.Bidder) Take(lot, bidder.Id, lot.Bid == 0 ? lot.First : lot.Bid);
                }
            }
    }

    void Sell(AuctionLot lot, uint key, long at, bool isBoughtOut, AuctionRound round)
    {
        if (World.Robots.Find(lot.Bidder) == null)
        {
            var buyer = World.Players.Get(lot.Bidder);
            buyer.Send(World, JSCMailCfg.LotWon, (lot.Item, lot.Count));
            buyer.CountSpent(lot.Paid);
        }
        if (!round.Sales.TryGetValue(key, out var sales)) round.Sales[key] = sales = [];
        sales.Add(new(at, lot.Paid, lot.Item, lot.Count, isBoughtOut, key == Everybodys ? null : [.. World.Shared<BossFight>().Scores.Keys, lot.Bidder]));
        if (sales.Count > KeptSales) sales.RemoveAt(0);
    }

    void CloseMembers(AuctionRound round)
    {
        if (round.AreMembersDone) return;
        var ends = round.Fight + FightLasts + MembersUntil;      // perhaps long ago
        LetRobotsBid(ends, round);
        round.AreMembersDone = true;
        foreach (var (key, lots) in round.Lots.Where(static it => it.Key != Everybodys).ToList())
        {
            if (AllianceBoss.Find(key, World) is { } alliance)
                foreach (var id in AllianceBoss.FightersOf(alliance, World).Where(World.Shared<BossFight>().Scores.ContainsKey))
                    if (ShareOf(id, alliance, round) is > 0 and var share) World.Players.Get(id).Send(World, Shared, (ItemData.GOLD, share));
            foreach (var lot in lots.Where(static lot => lot is { Bidder: > 0, IsSold: false })) Sell(lot, key, ends, isBoughtOut: false, round);
            round.Lots[Everybodys].AddRange(lots.Where(static lot => lot.Bidder == 0));
        }
    }

    void Close(AuctionRound round)
    {
        if (round.IsDone) return;
        var ends = round.Fight + FightLasts + Ends;
        LetRobotsBid(ends, round);
        round.IsDone = true;
        foreach (var lot in round.Lots.GetValueOrDefault(Everybodys, []).Where(static lot => lot is { Bidder: > 0, IsSold: false }))
            Sell(lot, Everybodys, ends, isBoughtOut: false, round);
    }

    /// <summary>An even part of what the other members have paid so far: nobody gets his own gold back.</summary>
    uint ShareOf(uint fighter, Alliance alliance, AuctionRound round)
    {
        var fighters = AllianceBoss.FightersOf(alliance, World).Count(id => AllianceBoss.ScoreOf(id, World) > 0);
        var paid = round.Lots.GetValueOrDefault(alliance.Id, []).Where(lot => lot.Bidder != fighter).Sum(static lot => lot.Paid);
        return fighters == 0 ? 0 : (uint)(paid / fighters);
    }

    static Response15830.AuctionItem Tell(AuctionLot lot, uint alliance) => new()
    {
        orderID = lot.Id, itemID = lot.Item, itemNum = lot.Count, roleID = lot.Bidder, unionID = alliance, initPrice = lot.First,
        topPrice = lot.Top, nowPrice = lot.Bid,
        stepPrice = Math.Max(1, lot.First / Step),
    };
}

static partial class Code
{
    public const uint LotIsGone = 3513, PriceHasChanged = 3515;
}
