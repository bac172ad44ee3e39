namespace Bannerhall.Game;

// What a change of gear does to a hero's power. Suits, masters and bonds count.
partial class EquipData
{
    /// <summary>The pieces that together make a hero strongest, of what he wears and all that is free. His own stay where others are no better.</summary>
    public List<EquipUnit> BestFor(HeroUnit hero)
    {
        var power = PowerTo(hero);
        List<EquipUnit> worn = [.. hero.wearEquip.Select(GetEquipUnit).OfType<EquipUnit>()];
        foreach (var kind in new[] { PROP_TYPE.PT_EQUIP, PROP_TYPE.PT_BAOWU })
        {
            var others = worn.FindAll(piece => piece.Type != (int)kind);
            worn = [.. others, .. Outfit.Strongest(PlacesOf(kind).Select(Choices), set => power(others.Concat(set).Select(Worth)))];
        }
        return worn;

        List<EquipUnit> Choices(EQUIP_TYPE place) =>
        [
            .. worn.Where(piece => piece.EquipType == place),
            .. OfType(place).Where(static piece => piece.state == 0).GroupBy(static piece => piece.id)
                .Select(copies => copies.MaxBy(piece => power([Worth(piece)]))!),
        ];
    }

    /// <summary>What of it he doesn't wear yet.</summary>
    public List<EquipUnit> BetterFor(HeroUnit hero) => BestFor(hero).FindAll(piece => !hero.wearEquip.Contains(piece.equipId));

    static EQUIP_TYPE[] PlacesOf(PROP_TYPE kind) => kind == PROP_TYPE.PT_EQUIP
        ? [EQUIP_TYPE.ET_WEAPON, EQUIP_TYPE.ET_HEAD, EQUIP_TYPE.ET_CHEST, EQUIP_TYPE.ET_FOOT]
        : [EQUIP_TYPE.ET_LEFT, EQUIP_TYPE.ET_RIGHT];

    /// <summary>What the best pieces that are free would bring a hero in power.</summary>
    public double GainOfBest(HeroUnit hero) => PowerTo(hero)(BestFor(hero).Select(Worth)) - PowerTo(hero)(GetHeroEquipList(hero.id).Select(Worth));

    /// <summary>The same for one tap that strengthens all he wears.</summary>
    public double GainOfOneTap(HeroUnit hero)
    {
        if (!HeroData.CanStrengthen(hero)) return 0;
        var end = EndOfOneTap(hero);
        return GainOf(hero, piece => piece.IsEquipment ? Worth(piece) with { Level = Math.Max(end, piece.strengthenLv) } : Worth(piece));
    }

    /// <summary>The same for refining, with the stones shared out among all he wears, a star more for each piece, and gems for its empty places.</summary>
    public double GainOfRefining(HeroUnit hero) => GainOf(hero, piece => piece.IsTreasure
        ? Worth(piece) with { Refined = piece.refineLv + (IsOpen(Function.Treasures) && isTreasureRefineRedHint(piece.equipId) ? 1u : 0) }
        : Worth(piece) with
        {
            Refined = isEquipRefineRedHint(piece.equipId) ? RefinedWith(Stones(piece.refineCfg!) / PlacesOf(PROP_TYPE.PT_EQUIP).Length, piece) : piece.refineLv,
            Stars = piece.starsLv + (isEquipUpstarsRedHint(piece.equipId) ? 1u : 0),
            Gems = WithGems(piece),
        });

    static uint RefinedWith(long stones, EquipUnit piece)
    {
        var (level, left) = (piece.refineLv, piece.refineCurExp + stones);
        for (; level < piece.equipRefineMax && piece.RefineRow(level) is { cost: > 0 and var cost } && left >= cost; level++) left -= cost;
        return level;
    }

    /// <summary>Those that it has, and the best of the bag for its empty places.</summary>
    static uint[] WithGems(EquipUnit piece)
    {
        var empty = piece.isHaveGemstone() ? piece.gemstoneArray?.Count(static gem => gem == 0) ?? 0 : 0;
        var free = Bag.GetGemstoneList(piece.gemstoneLimitType).SelectMany(gem => Enumerable.Repeat(gem.id, (int)Math.Min(gem.num, empty)));
        return [.. Set(piece.gemstoneArray ?? []), .. free.OrderByDescending(static gem => CfgMgr.Instance.GetEquipGemCfg((int)gem)?.level).Take(empty)];
    }

    static double GainOf(HeroUnit hero, Func<EquipUnit, GearPiece> improved)
    {
        var (power, worn) = (PowerTo(hero), GetHeroEquipList(hero.id));
        return power(worn.Select(improved)) - power(worn.Select(Worth));
    }

    /// <summary>How much stronger a hero gets when a piece takes its place; below 0 he gets weaker.</summary>
    public static double PowerGained(HeroUnit hero, EquipUnit piece) => PowerGained(hero, WornAt(piece.EquipType, hero), piece);

    /// <summary>The same for the whole line-up: who wears the piece now gets what it replaces.</summary>
    public static double PowerOfAllGained(HeroUnit hero, EquipUnit piece) => PowerGained(hero, piece)
        + (Roster.GetHeroUnit(piece.heroId) is { IsPlaced: true } wearer ? PowerGained(wearer, piece, WornAt(piece.EquipType, hero)) : 0);

    static double PowerGained(HeroUnit hero, EquipUnit? off, EquipUnit? on)
    {
        var (power, worn) = (PowerTo(hero), GetHeroEquipList(hero.id));
        return power(worn.Where(piece => piece != off).Concat(on == null ? [] : [on]).Select(Worth)) - power(worn.Select(Worth));
    }

    static EquipUnit? WornAt(EQUIP_TYPE place, HeroUnit hero) => GetHeroEquipList(hero.id).Find(piece => piece.EquipType == place);

    /// <summary>Tells the same of another gem for a piece that he wears, and of its place, counted from 0.</summary>
    static Func<int, uint, double> PowerOfGems(HeroUnit hero, EquipUnit piece)
    {
        var (power, worn) = (PowerTo(hero), Worth(piece));
        var now = power([worn]);      // what else he wears is worth as much as before
        return (place, gem) =>
        {
            int[] gems = [.. piece.gemstoneArray ?? []];
            gems[place] = (int)gem;
            return power([worn with { Gems = Set(gems) }]) - now;
        };
    }

    /// <summary>A hero's power in the place of another one, whose gear he takes over if he comes with nothing.</summary>
    public static double PowerInPlaceOf(HeroUnit replaced, HeroUnit hero) =>
        GetHeroEquipList(hero.id).Count > 0 ? hero.power : hero.power + PowerTo(hero)(GetHeroEquipList(replaced.id).Select(Worth));

    internal static IEnumerable<GearGains.Gain> GainsOf(HeroUnit hero) => GearGains.Of(GetHeroEquipList(hero.id).Select(Worth), CfgMgr.Instance);

    static GearPiece Worth(EquipUnit piece) => new(piece.id, piece.strengthenLv, piece.refineLv, piece.starsLv, Set(piece.gemstoneArray ?? []));

    static uint[] Set(int[] gems) => [.. gems.Where(static gem => gem > 0).Select(static gem => (uint)gem)];

    /// <summary>Tells how much power pieces give to a hero if he wears them together.</summary>
    static Func<IEnumerable<GearPiece>, double> PowerTo(HeroUnit hero)
    {
        var worth = HeroData.WorthTo(hero);
        List<(uint[] Items, JSCHeroWithEageCfg Row)> bonds = [.. hero.WithEage.Select(static id => CfgMgr.Instance.GetHeroWithEageCfg((int)id))
            .Where(static bond => bond is { type: 2 }).Select(static bond => (Util.GetArticle_Uint(bond!.relationIds), bond))];
        return worn =>
        {
            List<GearPiece> pieces = [.. worn];
            return worth(GearGains.Of(pieces, CfgMgr.Instance)
                .Concat(bonds.Where(bond => Array.TrueForAll(bond.Items, item => pieces.Exists(piece => piece.Item == item)))
                    .SelectMany(static bond => HeroGains.Of(bond.Row))));
        };
    }
}
