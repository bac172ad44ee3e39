namespace Bannerhall.Game;

// What giving things back will return, as far as the client can tell. The server has the last word.
partial class RecoveryData
{
    const uint HeroSoul = ItemData.HEROSOUL;

    static readonly uint[] books = [1140004, 1140003, 1140002, 1140001];

    public List<PropUnit> GetPreviewList() => recoveryType switch
    {
        RecoveryType.Equip => GetPreviewEquipList(),
        RecoveryType.EquipReborn => GetPreviewEquipRebornList(),
        RecoveryType.Treasure => GetPreviewTreasureList(),
        RecoveryType.Hero => GetPreviewHeroList(),
        RecoveryType.GodEquip => GetPreviewGodEquipList(),
        RecoveryType.Chip => GetPreviewChipList(),
        RecoveryType.Pet_resolve => GetPreviewPetResolveList(),
        RecoveryType.Pet_beReborn => GetPreviewPetBeRebornList(),
        RecoveryType.DefSoulResolve => GetPreviewDefSoulResolveList(),
        RecoveryType.DefSoulReborn => GetPreviewDefSoulRebornList(),
        _ => [],
    };

    public List<PropUnit> GetPreviewGodEquipList() =>
        [Some(ItemData.GODEQUIPBEST, GetCurSeleteGodEquipList().Sum(static piece => Bag.GetPropUnitInCfg(piece.id, 0).Add_value))];

    public List<PropUnit> GetPreviewChipList()
    {
        if (Bag.GetPropUnit(CurSeletePropChipID) is not { } chip || CfgMgr.Instance.GetHerosCfg(chip.HeroId) is not { } hero) return [];
        return [Some(HeroSoul, hero.desolveSoul_num * CurSeletePropChipNum)];
    }

    public List<PropUnit> GetPreviewPetResolveList() =>
        [Some(PetsData.PET_RESOLVE_ITEM_ID, GetCurSeleteResolvePetList().Sum(static id => ZORUR.GameDataMgr.petsData.GetPetUnit(id)?.cfg.pet_resolve ?? 0))];

    public List<PropUnit> GetPreviewPetBeRebornList() =>
        [.. ZORUR.GameDataMgr.petsData.GetPetUnit(CurSeleteBeRebornPetId)?.GetGrowupCostItemList().Select(static item =>
            new PropUnit { id = item.id, num = item.num }) ?? []];

    public List<PropUnit> GetPreviewHeroList()
    {
        if (Roster.GetHeroUnit(CurSeleteHeroID) is not { } hero) return [];
        List<PropUnit> list =
        [
            Some(ItemData.COPPERID, Lessons(hero)),
            Some((uint)(CfgMgr.Instance.GetHeroTrainCfg(1)?.item ?? 0), hero.cultivateTimes * RecoveryRules.PillsPerTraining),
            Some((uint)(hero.GetHeroWuHunCfg(0)?.item_id ?? 0), hero.soulLevel == 0 ? 0 : hero.soulTotal),
        ];
        list.AddRange(Evolution(hero));
        list.AddRange(Books(hero));
        list.AddRange(hero.GetZhanhuiUpCostPropNum().Select(static cost => new PropUnit { id = cost.id, num = cost.num }));
        list.AddRange(Weapon(hero));
        list.AddRange(Rank(hero));
        list.AddRange(Advance(hero));
        list.RemoveAll(static unit => unit.num == 0);
        return list;
    }

    /// <summary>An awakened form has taken over the lessons of the skill that it was.</summary>
    static long Lessons(HeroUnit hero) => hero.skillList.Where(static skill => skill.IsUpgrade).Sum(skill =>
    {
        var first = (int)Math.Max(1, hero.Unawakened(skill)?.level ?? 1);
        return Enumerable.Range(first, Math.Max(0, (int)skill.level - first)).Sum(level => (long)(skill.GetUpgradeCfg(level)?.copper ?? 0));
    });

    static IEnumerable<PropUnit> Evolution(HeroUnit hero) =>
        Enumerable.Range(1, Math.Max(0, hero.quatily - 1)).Select(hero.GetHeroEvolveCfg).OfType<JSCHeroEvolveCfg>()
        .SelectMany(static row => new[]
        {
            (row.locationItem_1, row.location_cost_num1), (row.locationItem_2, row.location_cost_num2), (row.locationItem_3, row.location_cost_num3),
            (row.locationItem_4, row.location_cost_num4), (row.locationItem_5, row.location_cost_num5),
        })
        .Where(static cost => cost.Item1 != 0).GroupBy(static cost => cost.Item1)
        .Select(static cost => Some((uint)cost.Key, cost.Sum(static part => part.Item2)));

    /// <summary>Experience comes back as books, the thickest first.</summary>
    static IEnumerable<PropUnit> Books(HeroUnit hero)
    {
        var left = hero.exp + Enumerable.Range(1, Math.Max(0, (int)hero.lv - 1)).Sum(level => (long)(hero.GetHeroUpgraeCfg(level)?.exp ?? 0));
        foreach (var book in books)
        {
            var worth = Math.Max(1, CfgMgr.Instance.GetItemCfg((int)book)?.add_value ?? 1);
            yield return Some(book, left / worth);
            left %= worth;
        }
    }

    static IEnumerable<PropUnit> Weapon(HeroUnit hero) => hero.godEquipUnit is not { } weapon ? [] : WeaponWorth.Of(
        weapon.awakenLv == 0 ? null : weapon.awakenCurCfg, weapon.awakenBeforeCfg, weapon.curStrengExp + (weapon.strengthCurCfg?.need_exp_count ?? 0),
        weapon.awakenLv == 0 ? [] : weapon.refineAttList.Select(static line => (line.attName_en, line.refineAttValue)),
        static item => CfgMgr.Instance.GetItemCfg(item)?.add_value ?? 0).Select(static it => Some((uint)it.Item, it.Count));

    static IEnumerable<PropUnit> Rank(HeroUnit hero)
    {
        long souls = 0, merits = 0;
        for (var rank = 1; rank <= hero.armyOfficial; rank++)
        {
            if (CfgMgr.Instance.GetArmyOfficialCfg(hero.Intelligence * 100 + rank) is not { } row) break;
            var isPassed = rank < hero.armyOfficial;
            souls += row.lvUpNeedSoul * (isPassed ? Roster.HERO_MAX_ARMY_LEVEL : hero.armyLevel) + (isPassed ? row.higherNeedSoul : 0);
            merits += isPassed ? row.higherNeedTorVanling : 0;
        }
        return [Some(HeroSoul, RecoveryRules.KeptSouls(souls)), Some(RecoveryRules.Merit, merits)];
    }

    static IEnumerable<PropUnit> Advance(HeroUnit hero)
    {
        long chips = 0, pills = 0;
        for (var step = 1; step <= hero.heroAdvanced; step++)
            foreach (var cost in Items.GetItemList(CfgMgr.Instance.GetHeroAdvanceCfg((int)hero.id * 1000 + step)?.cost_item ?? ""))
                if (cost.id == hero.NextPiece) chips += cost.num;
                else if (cost.id == RecoveryRules.Ascension) pills += cost.num;
        return [Some((uint)hero.NextPiece, RecoveryRules.KeptSouls(chips)), Some(RecoveryRules.Ascension, RecoveryRules.KeptPills(pills))];
    }

    static PropUnit Some(uint id, long count) => id == 0 ? new PropUnit() : new PropUnit { id = id, num = (uint)count };
}
