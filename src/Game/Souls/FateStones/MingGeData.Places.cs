namespace Bannerhall.Game;

// The fifteen places of a hero, on three pages.
partial class MingGeData
{
    /// <summary>The level that opens a place.</summary>
    public static int LevelOf(int slot) => CfgMgr.Instance.GetRuneCfg(slot + 1)?.openlevel ?? 0;

    public static bool IsSlotOpen(int slot) => Player.Level >= LevelOf(slot);

    /// <summary>Where a stone from the bag goes on the page that is shown: in place of one of its kind, or into an empty place.</summary>
    /// <returns>From 1; 0 when there is no room.</returns>
    public (int Place, bool IsExchange) PlaceFor(RuneUnit stone, HeroUnit hero)
    {
        var slots = FateStoneRules.SlotsOf(dangQianYe);
        var same = slots.FirstOrDefault(slot => GetRuneUnit(hero.runeList[slot])?.Kind == stone.Kind, -1);
        return same >= 0 ? (same + 1, true) : (slots.FirstOrDefault(slot => hero.runeList[slot] == "" && IsSlotOpen(slot), -1) + 1, false);
    }

    /// <summary>What the stones of a hero give him, all of them or those of one page.</summary>
    public OrderedDictionary<string, int> Totals(HeroUnit hero, int page = 0)
    {
        OrderedDictionary<string, int> sums = [];
        foreach (var slot in page == 0 ? Enumerable.Range(0, FateStoneRules.Places) : FateStoneRules.SlotsOf(page))
            if (GetRuneUnit(hero.runeList[slot])?.upCfg is { } row)
                foreach (var (key, amount) in row.Attributes) sums[key] = sums.GetValueOrDefault(key) + amount;
        return sums;
    }

    /// <summary>Lines for what a change has brought and taken.</summary>
    public static List<string> GetAttStrList(OrderedDictionary<string, int> before, OrderedDictionary<string, int> after) =>
        [.. before.Keys.Union(after.Keys).Select(key => (Key: key, Change: after.GetValueOrDefault(key) - before.GetValueOrDefault(key)))
            .Where(static it => it.Change != 0).Select(static it => JSUtil.AddAttribute(it.Key, it.Change, isPer: false))];

    // Red points.

    /// <summary>A page has room for a free stone of a kind that isn't there yet, or a stone of it could rise.</summary>
    public bool RuneRedHint(HeroUnit hero, int page)
    {
        var slots = FateStoneRules.SlotsOf(page).ToList();
        var worn = slots.Select(slot => GetRuneUnit(hero.runeList[slot])).OfType<RuneUnit>().ToList();
        return worn.Exists(CanRise) || slots.Exists(slot => hero.runeList[slot] == "" && IsSlotOpen(slot))
            && runeList.Exists(stone => stone.IsFree && !worn.Exists(it => it.Kind == stone.Kind));
    }

    public bool RuneRedHint(HeroUnit hero) =>
        hero.state == HERO_STATE.HS_FIGHTING && Enumerable.Range(1, FateStoneRules.Pages).Any(page => RuneRedHint(hero, page));

    /// <summary>Tells the main city.</summary>
    public void RuneRedHint()
    {
        if (IsOpen(Function.FateStones))
            ZORUR.NotifyMgr.Notify(NotifyType.NT_mingGe_keZhuangBei, Roster.GetHeroList(HERO_COUNTRY.HC_ALL, isContainChip: false).Exists(RuneRedHint));
    }

    public static bool CanRise(RuneUnit stone) => stone is { NextCfg: not null, upCfg: { } row }
        && Bag.IshavePropByNum(runePropID, row.costItemNum - (int)stone.value);
}
