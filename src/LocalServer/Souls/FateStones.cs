using Bannerhall.Game;
using static Bannerhall.Game.GearGains;

namespace Bannerhall.LocalServer;

/// <summary>Wearing fate stones, raising them, and turning them into souls.</summary>
sealed class FateStones : Feature
{
    const int FirstStone = 3170000;

    public override void Greet(Player player) => player.Push(new Push10952 { runeList = Records(player) });

    [Route]
    void Wear(Request10951 ask, Player player)
    {
        var (hero, stone) = (player.Hero(ask.heroID), player.Stone(ask.runeID));
        Refuse.Unless(IsOpen(player, ask.locationID) && stone.Hero == 0, Code.BadRequest);
        var page = PageOf(ask.locationID);
        // One of a kind to a page: only the stone that makes room may be of the same.
        Refuse.If(player.StonesOf(hero.Id)
            .Any(worn => worn.Place != ask.locationID && PageOf(worn.Place) == page && Kind(worn) == Kind(stone)), Code.BadRequest);
        if (player.StonesOf(hero.Id).FirstOrDefault(worn => worn.Place == ask.locationID) is { } before) Put(player, before, 0, 0);
        Put(player, stone, hero.Id, ask.locationID);
        Changed(player, hero.Id);
    }

    [Route]
    Response10953 TakeOff(Request10953 ask, Player player)
    {
        var stone = player.StonesOf(player.Hero(ask.heroID).Id).FirstOrDefault(worn => worn.Place == ask.locationID);
        Refuse.If(stone == null, Code.BadRequest);
        Put(player, stone!, 0, 0);
        Changed(player, ask.heroID);
        return new() { runeID = stone!.Id };
    }

    /// <summary>
    /// A page gets the stones that give the most, one of a kind, whether they are there already or free. The client's own list knows
    /// nothing of what a stone is worth to this hero: all of the bag are weighed.
    /// </summary>
    [Route]
    void WearAll(Request10967 ask, Player player)
    {
        var hero = player.Hero(ask.heroID);
        Refuse.If(ask.tabsID is < 1 or > FateStoneRules.Pages, Code.BadRequest);
        var places = FateStoneRules.SlotsOf((int)ask.tabsID).Select(static slot => (uint)slot + 1).Where(place => IsOpen(player, place)).ToList();
        var worn = player.StonesOf(hero.Id).Where(stone => places.Contains(stone.Place)).ToList();
        List<OwnedStone> all = [.. worn, .. player.FateStones.Owned.Values.Where(stone => stone.Hero == 0 && Kind(stone) > 0)];
        foreach (var stone in worn) stone.Hero = 0;
        var best = all.OrderByDescending(Worth).DistinctBy(Kind).Take(places.Count).ToList();
        foreach (var stone in worn) stone.Hero = hero.Id;

        foreach (var stone in worn.Except(best)) Put(player, stone, 0, 0);
        var free = new Queue<uint>(places.Except(player.StonesOf(hero.Id).Select(static stone => stone.Place)));
        foreach (var stone in best.Except(worn)) Put(player, stone, hero.Id, free.Dequeue());
        Changed(player, hero.Id);

        // Power leaves out what only decides whether a blow hits, and how hard: between equals that tells.
        (uint Power, uint Ratings) Worth(OwnedStone stone)
        {
            stone.Hero = hero.Id;
            HeroWorth.Update(player, hero, World);
            stone.Hero = 0;
            var its = hero.Attributes;
            return (hero.Power, its.crit + its.anticrit + its.dodge + its.hitrate);
        }
    }

    [Route]
    Response10955 Raise(Request10955 ask, Player player)
    {
        var stone = player.Stone(ask.runeID);
        Refuse.If(stone.Level >= FateStoneRules.HighestLevel, Code.AtItsEnd);
        var needed = (uint)Row(stone, World.Tables)!.costItemNum - stone.Fed;
        var given = Math.Min(player.Holds(FateStoneRules.Material), needed);
        Refuse.If(given == 0, Code.TooLittle);
        player.Pay(((int)FateStoneRules.Material, (int)given));
        (stone.Level, stone.Fed) = given == needed ? (stone.Level + 1, 0) : (stone.Level, stone.Fed + given);
        player.Improved(stone, World);
        player.Achieved(ACHIEVEMENT_KIND.AK_MingGe_lv,
            (uint)player.FateStones.Owned.Values.Where(static owned => owned.Level > 1).Sum(static owned => owned.Level), World);
        return new() { runeID = stone.Id, level = stone.Level, value = stone.Fed };
    }

    [Route]
    void Resolve(Request10957 ask, Player player)
    {
        var stone = player.Stone(ask.runeID);
        Refuse.If(stone.Hero != 0, Code.BadRequest);
        player.FateStones.Remove(stone, player);
        player.Give(FateStoneRules.Material, Worth(stone), World);
    }

    [Route]
    Response10965 ResolveAll(Request10965 ask, Player player)
    {
        var stones =
            player.FateStones.Owned.Values.Where(stone => stone.Hero == 0 && World.Tables.Find<JSCItemCfg>((int)stone.Item)?.level <= ask.level).ToList();
        player.Give(FateStoneRules.Material, (uint)stones.Sum(stone => Worth(stone)), World);
        foreach (var stone in stones) player.FateStones.Owned.Remove(stone.Id);
        return new() { runeList = Records(player) };
    }

    /// <summary>What his stones give a hero.</summary>
    public static IEnumerable<Gain> Gains(Player player, OwnedHero hero, World world) =>
        player.StonesOf(hero.Id).Select(stone => Row(stone, world.Tables)).OfType<JSCRuneUpgradeCfg>()
        .SelectMany(static row => row.Attributes).Select(static it => new Gain(it.Key, it.Amount, 0));

    static void Put(Player player, OwnedStone stone, uint hero, uint place)
    {
        (stone.Hero, stone.Place) = (hero, place);
        stone.TellChange(player);
    }

    void Changed(Player player, uint hero)
    {
        player.Push(new Push10958 { heroID = hero, runeInfo = player.StoneRecord(hero) });
        player.HeroChanged(hero, World);
    }

    static FateStoneRecord[] Records(Player player) => [.. player.FateStones.Owned.Values.Select(static stone => stone.Record)];

    static int PageOf(uint place) => Enumerable.Range(1, FateStoneRules.Pages).First(page => FateStoneRules.SlotsOf(page).Contains((int)place - 1));
    bool IsOpen(Player player, uint place) => World.Tables.Find<JSCRuneCfg>((int)place) is { } row && player.Level >= row.openlevel;
    int Kind(OwnedStone stone) => World.Tables.Find<JSCItemCfg>((int)stone.Item)?.sort ?? 0;

    /// <summary>The souls that it turns into: also those that were given for its next level.</summary>
    uint Worth(OwnedStone stone) => (uint)(Row(stone, World.Tables)?.totalItemNum ?? 0) + stone.Fed;

    static JSCRuneUpgradeCfg? Row(OwnedStone stone, TableFile tables) =>
        tables.Find<JSCRuneUpgradeCfg>((int)(stone.Item - FirstStone) * 1000 + (int)stone.Level);
}
