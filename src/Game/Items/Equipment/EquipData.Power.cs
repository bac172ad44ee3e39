namespace Bannerhall.Game;

// What a change of gear does to a hero's power. Suits, masters and bonds count.
partial class EquipData
{
    const double WholeShare = 10000;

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

    static GearPiece Worth(EquipUnit piece) => new(piece.id, piece.strengthenLv, piece.refineLv, piece.starsLv, Set(piece.gemstoneArray ?? []));

    static uint[] Set(int[] gems) => [.. gems.Where(static gem => gem > 0).Select(static gem => (uint)gem)];

    static double PowerOf(HeroUnit hero, IEnumerable<GearPiece> worn)
    {
        List<GearPiece> pieces = [.. worn];
        Dictionary<string, double> sums = [];
        foreach (var gain in GearGains.Of(pieces, CfgMgr.Instance)) Add(gain.Key, gain.Value != 0 ? gain.Value : ShareOf(gain.Key, gain.Share));
        foreach (var bond in hero.WithEage.Select(static id => CfgMgr.Instance.GetHeroWithEageCfg((int)id)))
        {
            if (bond is not { type: 2 } || !Util.GetArticle_Uint(bond.relationIds).All(item => pieces.Exists(piece => piece.Item == item))) continue;
            foreach (var (key, share) in new[] { ("attack", bond.attack_per), ("hp", bond.hp_per), ("phy_def", bond.phy_def_per), ("mag_def", bond.mag_def_per) })
                Add(key, ShareOf(key, share));
        }
        return HeroData.Worth((int)Sum("attack"), (int)Sum("hp"), (int)Sum("phy_def"), (int)Sum("mag_def"))
            + hero.power * (Sum("damage_bonus") + Sum("damage_reduce")) / WholeShare;

        void Add(string key, double amount) => sums[key] = Sum(key) + amount;
        double Sum(string key) => sums.GetValueOrDefault(key);
        double ShareOf(string key, int share) => key switch
        {
            "attack" => hero.attack, "hp" => hero.hp, "phy_def" => hero.phy_def, "mag_def" => hero.mag_def, _ => WholeShare,
        } * share / WholeShare;
    }
}
