using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What a won stage brings.</summary>
static class StageRewards
{
    const int Usual = 100;

    // The first thing that a stage promises comes always, the others now and then. Souls come alone, and seldom: the furnace takes few at a time.
    const int Whole = 10000, OfOthers = 3500, OfSouls = 1750;

    public sealed record Reward(uint Exp, uint HeroExp, uint Copper, ItemRecord[] Items);

    /// <param name="pickedUp">What enemies have dropped: copper, or the goods for which a boss of the daily challenges is beaten.</param>
    public static Reward Give(JSCCheckpointCfg row, Player player, World world, bool isFirst, uint pickedUp)
    {
        List<ItemRecord> items = [.. Promised(row, world), .. Looted(row, world)];
        if (IsForDamage(row)) (items[0].itemNum, pickedUp) = (Math.Max(1, pickedUp), 0);
        if (isFirst && row.firsttimedrop > 0) items.Add(new() { itemID = (uint)row.firsttimedrop, itemNum = (uint)row.firsttimedropnum });
        if (EventSpoils.Found(row, world) is { } find) items.Add(find);
        var times = EventSpoils.TimesOf(row, world);
        var share = ShareOf(row, player, world);
        foreach (var item in items) item.itemNum = More(item.itemNum, share, world.Random) * times;
        foreach (var item in items) player.Give(item.itemID, item.itemNum, world);
        var copper = (uint)row.copper + pickedUp;
        if (StageRules.KindOf(row) == FunctionType.CBT_daily_copper) copper = More(copper, share, world.Random) * times;
        player.Add(ItemData.COPPERID, copper);
        foreach (var hero in player.Lineup.Take(PlacedHeroRecord.Fighters).Where(static hero => hero > 0))
            Teach(player, player.Heroes[(uint)hero], (uint)row.heroExp, world);
        var exp = FirstVictory.Experience(row, isFirst, player.Level);
        player.Gain(exp, world);
        return new(exp, (uint)row.heroExp, copper, items.Piled());
    }

    /// <summary>Daily challenges give more to higher VIP levels. In hundredths.</summary>
    static uint ShareOf(JSCCheckpointCfg row, Player player, World world) =>
        StageRules.DailyKinds.Contains(StageRules.KindOf(row)) ? (uint)Math.Max(Usual, player.VipRow(world).dailyInstanceDropRate) : Usual;

    /// <summary>The more of the boss's health was taken, the more there is to carry home.</summary>
    public static bool IsForDamage(JSCCheckpointCfg row) => StageRules.DailyKinds.Contains(StageRules.KindOf(row))
        && StageRules.KindOf(row) != FunctionType.CBT_daily_copper;

    /// <summary>A part of a thing is a chance of a whole one. What was found doesn't vanish.</summary>
    static uint More(uint count, uint share, Random random) => share == Usual ? count : Math.Max(1, (count * share + (uint)random.Next(Usual)) / Usual);

    /// <summary>Copper is paid as such, and what the loot names comes in the number that stands there.</summary>
    static IEnumerable<ItemRecord> Promised(JSCCheckpointCfg row, World world)
    {
        var others = NumberList.Uints(row.rewardArr).Except([ItemData.COPPERID, .. LootOf(row, world).Select(static loot => (uint)loot.Item)]);
        foreach (var (place, item) in others.Index())
        {
            var isSoul = world.Tables.Find<JSCItemCfg>((int)item) is { type: (int)PROP_TYPE.PT_DEFSOUL };
            if (place == 0 || world.Random.Next(Whole) < (isSoul ? OfSouls : OfOthers))
                yield return new ItemRecord { itemID = item, itemNum = isSoul ? 1 : (uint)world.Random.Next(1, 3) };
        }
    }

    static IEnumerable<ItemRecord> Looted(JSCCheckpointCfg row, World world)
    {
        foreach (var (item, chance, least, most) in LootOf(row, world))
            if (item > 0 && world.Random.Next(Whole) < chance) yield return new() { itemID = (uint)item, itemNum = (uint)world.Random.Next(least, most + 1) };
    }

    static (int Item, int Chance, int Least, int Most)[] LootOf(JSCCheckpointCfg row, World world)
    {
        if (world.Tables.Find<JSCLootCfg>(row.dropId) is not { } loot) return [];
        return
        [
            (loot.loot1, loot.chance1, loot.mincount1, loot.maxcount1), (loot.loot2, loot.chance2, loot.mincount2, loot.maxcount2),
            (loot.loot3, loot.chance3, loot.mincount3, loot.maxcount3), (loot.loot4, loot.chance4, loot.mincount4, loot.maxcount4),
            (loot.loot5, loot.chance5, loot.mincount5, loot.maxcount5),
        ];
    }

    /// <summary>Heroes learn by fighting, up to the player's own level. What they have read beyond it stays.</summary>
    static void Teach(Player player, OwnedHero hero, uint exp, World world)
    {
        if (exp == 0 || world.Tables.Find<JSCHerosCfg>((int)hero.Id) is not { } row) return;
        var before = hero.Level;
        hero.Exp += exp;
        while (world.Tables.Find<JSCHeroUpgradeCfg>(JSCHeroUpgradeCfg.IdOf(row.heromajor, (int)hero.Level)) is { exp: > 0 and var needed }
            && hero.Exp >= needed)
        {
            if (hero.Level >= player.Level)
            {
                hero.Exp = (uint)Math.Max(needed - 1, (long)hero.Exp - exp);
                break;
            }
            hero.Exp -= (uint)needed;
            hero.Level++;
        }
        player.HeroChanged(hero.Id, world);
        if (hero.Level > before) BattleSouls.Tell(player, hero, world);
    }
}
