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

    /// <summary>The same when another gem comes into a piece that he wears.</summary>
    /// <param name="place">Counted from 0.</param>
    public static double PowerGained(HeroUnit hero, EquipUnit piece, int place, int gem)
    {
        var (power, worn) = (PowerTo(hero), GetHeroEquipList(hero.id));
        int[] gems = [.. piece.gemstoneArray ?? []];
        gems[place] = gem;
        return power(worn.Select(it => it == piece ? Worth(it) with { Gems = Set(gems) } : Worth(it))) - power(worn.Select(Worth));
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
