namespace Bannerhall.Game;

// What a change of gear does to a hero's power. Suits, masters and bonds count.
partial class EquipData
{
    /// <summary>The pieces that together make a hero strongest, of what he wears and all that is free. His own stay where others are no better.</summary>
    public List<EquipUnit> BestFor(HeroUnit hero)
    {
        List<EquipUnit> worn = [.. hero.wearEquip.Select(GetEquipUnit).OfType<EquipUnit>()];
        foreach (var kind in new[] { PROP_TYPE.PT_EQUIP, PROP_TYPE.PT_BAOWU })
        {
            var others = worn.FindAll(piece => piece.Type != (int)kind);
            worn = [.. others, .. Outfit.Strongest(PlacesOf(kind).Select(Choices), set => PowerOf(hero, others.Concat(set).Select(Worth)))];
        }
        return worn;

        List<EquipUnit> Choices(EQUIP_TYPE place) =>
        [
            .. worn.Where(piece => piece.EquipType == place),
            .. OfType(place).Where(static piece => piece.state == 0).GroupBy(static piece => piece.id)
                .Select(copies => copies.MaxBy(piece => PowerOf(hero, [Worth(piece)]))!),
        ];
    }

    /// <summary>What of it he doesn't wear yet.</summary>
    public List<EquipUnit> BetterFor(HeroUnit hero) => BestFor(hero).FindAll(piece => !hero.wearEquip.Contains(piece.equipId));

    static EQUIP_TYPE[] PlacesOf(PROP_TYPE kind) => kind == PROP_TYPE.PT_EQUIP
        ? [EQUIP_TYPE.ET_WEAPON, EQUIP_TYPE.ET_HEAD, EQUIP_TYPE.ET_CHEST, EQUIP_TYPE.ET_FOOT]
        : [EQUIP_TYPE.ET_LEFT, EQUIP_TYPE.ET_RIGHT];

    /// <summary>How much stronger a hero gets when a piece takes its place; below 0 he gets weaker.</summary>
    public static double PowerGained(HeroUnit hero, EquipUnit piece)
    {
        var worn = GetHeroEquipList(hero.id);
        return PowerOf(hero, worn.Where(it => it.EquipType != piece.EquipType).Append(piece).Select(Worth)) - PowerOf(hero, worn.Select(Worth));
    }

    /// <summary>The same when another gem comes into a piece that he wears.</summary>
    /// <param name="place">Counted from 0.</param>
    public static double PowerGained(HeroUnit hero, EquipUnit piece, int place, int gem)
    {
        var worn = GetHeroEquipList(hero.id);
        int[] gems = [.. piece.gemstoneArray ?? []];
        gems[place] = gem;
        return PowerOf(hero, worn.Select(it => it == piece ? Worth(it) with { Gems = Set(gems) } : Worth(it))) - PowerOf(hero, worn.Select(Worth));
    }

    /// <summary>A hero's power in the place of another one, whose gear he takes over if he comes with nothing. What all stars give makes more of it.</summary>
    public static double PowerInPlaceOf(HeroUnit replaced, HeroUnit hero)
    {
        const double perCent = 100, whole = 10000;
        if (GetHeroEquipList(hero.id).Count > 0) return hero.power;
        var raised = 1 + Roster.GetInterStarSumAddAttribute() / perCent + ZORUR.GameDataMgr.heroStarTrainData.GetAllHeroAttPlus() / whole;
        return hero.power + PowerOf(hero, GetHeroEquipList(replaced.id).Select(Worth)) * raised;
    }

    static GearPiece Worth(EquipUnit piece) => new(piece.id, piece.strengthenLv, piece.refineLv, piece.starsLv, Set(piece.gemstoneArray ?? []));

    static uint[] Set(int[] gems) => [.. gems.Where(static gem => gem > 0).Select(static gem => (uint)gem)];

    static double PowerOf(HeroUnit hero, IEnumerable<GearPiece> worn)
    {
        List<GearPiece> pieces = [.. worn];
        var bonds = hero.WithEage.Select(static id => CfgMgr.Instance.GetHeroWithEageCfg((int)id)).OfType<JSCHeroWithEageCfg>()
            .Where(bond => bond.type == 2 && Util.GetArticle_Uint(bond.relationIds).All(item => pieces.Exists(piece => piece.Item == item)))
            .SelectMany(static bond => new GearGains.Gain[]
            {
                new("attack", 0, bond.attack_per), new("hp", 0, bond.hp_per), new("phy_def", 0, bond.phy_def_per), new("mag_def", 0, bond.mag_def_per),
            });
        return HeroData.Worth(hero, GearGains.Of(pieces, CfgMgr.Instance).Concat(bonds));
    }
}
