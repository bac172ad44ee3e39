using static Bannerhall.Game.EQUIP_TYPE;

namespace Bannerhall.Game;

// Whether a hero could grow right now: for the red points. Nothing is changed or sent.
partial class HeroData
{
    const uint Merit = 4000025;      // medals for a promotion

    static EquipData Gear => ZORUR.GameDataMgr.equipData;

    // Who can be called with his chips, and any hero of the line-up; one of these feeds each red point of the hero screens.
    public bool IsHaveComposeHero => _heroList.Exists(unit => unit.unAdd != 0 && CanComposeHero(unit.id));
    public bool IsHaveJinhuaHero => Anybody(id => CanJinhuaHero(id, true));
    public bool IsHaveShengxingHero => Anybody(CanWinStar);
    public bool IsHaveShengjiHero => Anybody(id => CanShengjiHero(id, true));
    public bool IsHaveSkillUpgradeHero => Anybody(CanSkillUpgradeHero);
    public bool IsHavePeiyangHero => Anybody(CanPeiyangHero);
    public bool IsHaveExchangeEquipHero => Anybody(CanExchangeEquip);
    public bool IsHaveStrengOrRefineEquipHero => Anybody(CanStrengthenAndRefineEquipHero);
    public bool IsHaveZhanhunUpgradeHero => Anybody(CanZhanhunUpgrade);
    public bool IsHaveRedPointDefSoulHero => Anybody(CanShowDefSoulRedPointForHero);

    /// <summary>A divine weapon of the line-up can grow.</summary>
    public bool IsHaveRedPointGodEquip => GetHeroListFighting().Exists(CanGrowWeapon);

    public static bool CanGrowWeapon(HeroUnit hero) =>
        IsOpen(Function.DivineWeapons) && hero.godEquipUnit?.isRedHint() == true;

    /// <summary>His chips are together.</summary>
    public bool CanComposeHero(uint id) => GetHeroUnit(id) is { state: HERO_STATE.HS_FINISH };

    /// <param name="isLimitedBattleHero">Only heroes of the line-up.</param>
    public bool CanJinhuaHero(uint id, bool isLimitedBattleHero)
    {
        if (Growing(id, isLimitedBattleHero) is not { HeroEvolveCfg: { } row } hero) return false;
        return (row.openLevel < 0 || hero.lv >= row.openLevel) && hero.quatily < HERO_MAX_JINHUA_LEVEL
            && Holds(row.locationItem_1, row.location_cost_num1) && Holds(row.locationItem_2, row.location_cost_num2)
            && Holds(row.locationItem_3, row.location_cost_num3)
            && Holds(row.locationItem_4, row.location_cost_num4) && Holds(row.locationItem_5, row.location_cost_num5);
    }

    /// <inheritdoc cref="CanJinhuaHero"/>
    public bool CanShengxingHero(uint id, bool isLimitedBattleHero) =>
        Growing(id, isLimitedBattleHero) is { HeroStarCfg: { } row } hero && hero.starLevel < HERO_MAX_STAR(hero.IntelligenceTip)
            && Holds(row.piece, hero.GetStarCostChipNum());

    /// <summary>A star is within reach of one of the line-up: his chips are together, or would be after an exchange.</summary>
    public bool CanWinStar(uint id) => CanShengxingHero(id, true) || CanExchangeForStar(id);

    /// <summary>His own chips are too few for the next star, but there are enough others that can be exchanged for them.</summary>
    public bool CanExchangeForStar(uint id)
    {
        if (Placed(id) is not { HeroStarCfg: { } row } hero || hero.starLevel >= HERO_MAX_STAR(hero.IntelligenceTip)) return false;
        var missing = hero.GetStarCostChipNum() - (int)Bag.GetPropUnitCount((uint)row.piece);
        return missing > 0 && CfgMgr.Instance.GetExchangeCfg(CfgMgr.Instance.GetItemCfg(row.piece)?.exchangeID ?? 0) is { } exchange
            && Holds(exchange.needItemID_1, missing * exchange.needItemNum_1);
    }

    /// <inheritdoc cref="CanJinhuaHero"/>
    public bool CanShengjiHero(uint id, bool isLimitedBattleHero)
    {
        if (Growing(id, isLimitedBattleHero) is not { HeroUpgradeCfg: { } row } hero || hero.lv >= Player.Level || hero.lv >= HERO_MAX_LEVEL) return false;
        return ExperienceInBag + hero.exp >= row.exp;
    }

    /// <summary>What the books in the bag are worth together.</summary>
    public long ExperienceInBag => SHENGJI_PROP_ARR.Sum(static item => Bag.GetPropUnit(item) is { } held ? (long)held.num * held.Add_value : 0);

    const int Guard = 3, Healer = 4, Ward = 5;

    /// <summary>
    /// Whoever waits and would help one of the fighters' places: a guard or a healer where there is none, or a better grade. The books in the bag bring him to
    /// the same level.
    /// </summary>
    public (HeroUnit Waiting, HeroUnit Placed)? Substitute => FindSubstitute(GetHeroListBystate(HERO_STATE.HS_FREE));

    /// <summary>Whether he should take a fighter's place, now or as soon as there are books for him.</summary>
    bool ShouldFight(HeroUnit hero) => (FindSubstitute([hero]) ?? FindSubstitute([hero], long.MaxValue)) != null;

    /// <param name="books">What they are worth together, if not those in the bag.</param>
    (HeroUnit Waiting, HeroUnit Placed)? FindSubstitute(IEnumerable<HeroUnit> free, long? books = null)
    {
        const int little = 2;      // of aptitude
        const double worthTheBooks = 0.05;      // of the power of the one who goes
        var squad = GetHeroListFighting();
        var waiting = free.OrderByDescending(static hero => hero.config.intelligence).ToList();
        foreach (var kind in new[] { Guard, Healer })
            if (squad.Count > 2 && !Has(kind) && waiting.Find(hero => KindOf(hero) == kind) is { } missing
                && For(missing, placed => missing.config.intelligence + little >= placed.config.intelligence, 0) is { } found) return found;
        return waiting.Select(one => For(one, placed => one.IntelligenceTip > placed.IntelligenceTip, worthTheBooks))
            .FirstOrDefault(static pair => pair != null);

        // Nobody makes room for a second guard or healer.
        (HeroUnit Waiting, HeroUnit Placed)? For(HeroUnit one, Predicate<HeroUnit> isBetterThan, double least) =>
            squad.Where(hero => !IsMissedFor(one, hero) && LineupRules.CanReplace(hero, one) && (KindOf(hero) == KindOf(one) || !Has(KindOf(one))))
                .MinBy(static hero => hero.config.intelligence) is { } placed && isBetterThan(placed)
                && CanReach(placed.lv, one, books) && GainInPlaceOf(placed, one, books) >= placed.power * least ? (one, placed) : null;

        bool Has(int kind) => kind is Guard or Healer && squad.Exists(hero => KindOf(hero) == kind);
    }

    /// <summary>The only guard and the only healer of the fighters give way to their like alone.</summary>
    public bool IsMissedFor(HeroUnit one, HeroUnit placed) => KindOf(placed) is Guard or Healer && KindOf(placed) != KindOf(one)
        && GetHeroListFighting().Where(hero => KindOf(hero) == KindOf(placed)).ToList() is [var only] && only == placed;

    /// <summary>
    /// How much stronger one would be in the place of another, whose gear he takes over. Both are as strong as the books in the bag can make them up to the
    /// higher level of the two.
    /// </summary>
    public double GainInPlaceOf(HeroUnit placed, HeroUnit one, long? books = null) =>
        EquipData.PowerInPlaceOf(placed, one) + GainUpTo(placed.lv, one, books) - placed.power - GainUpTo(one.lv, placed, books);

    /// <summary>Whether the books in the bag suffice for a level.</summary>
    public bool CanReach(uint level, HeroUnit hero, long? books = null) => (books ?? ExperienceInBag) >= ExperienceUpTo(level, hero);

    /// <summary>What levels would bring a hero in power; 0 for one out of reach.</summary>
    double GainUpTo(uint level, HeroUnit hero, long? books) =>
        hero.lv < level && CanReach(level, hero, books) ? WorthTo(hero)(GainsOfLevels(hero, hero.lv, level)) : 0;

    static IEnumerable<GearGains.Gain> GainsOfLevels(HeroUnit hero, uint from, uint to)
    {
        for (var at = from; at < to; at++)
        {
            yield return new("attack", hero.GetUpgradeAddAtack(at), 0);
            yield return new("hp", hero.GetUpgradeAddHp(at), 0);
            yield return new("phy_def", hero.GetUpgradeAddPhyDef(at), 0);
            yield return new("mag_def", hero.GetUpgradeAddMagDef(at), 0);
        }
    }

    /// <summary>What the books in the bag bring some heroes together in power, if one after the other reads until he has his lord's level.</summary>
    public double GainOfBooks(IEnumerable<HeroUnit> readers)
    {
        var (books, gain) = (ExperienceInBag, 0.0);
        foreach (var hero in readers)
        {
            var level = hero.lv;
            while (level < Player.Level && ExperienceUpTo(level + 1, hero) <= books) level++;
            books -= ExperienceUpTo(level, hero);
            gain += WorthTo(hero)(GainsOfLevels(hero, hero.lv, level));
        }
        return gain;
    }

    /// <summary>What one more star would bring a hero in power: once more what his levels have given him for each.</summary>
    public static double GainOfStar(HeroUnit hero) => WorthTo(hero)(GainsOfLevels(hero, 1, hero.lv)) / hero.starLevel;

    /// <summary>What his next promotion would bring a hero in power.</summary>
    public static double GainOfPromotion(HeroUnit hero) => WorthTo(hero)(
    [
        new("attack", hero.GetNextEvolveAddAttack() - (int)hero.attack, 0), new("hp", hero.GetNextEvolveAddHp() - (int)hero.hp, 0),
        new("phy_def", hero.GetNextEvolveAddPhyDef() - (int)hero.phy_def, 0), new("mag_def", hero.GetEvolveAddMagDef() - (int)hero.mag_def, 0),
    ]);

    /// <summary>
    /// Who of those who wait should take the first empty place. Among the fighters it is who has the best makings; of equals one whose kind they lack, and then
    /// who has come further. Behind them his strength counts, and who should fight stays free: there he would be forgotten.
    /// </summary>
    public HeroUnit? ForEmptyPlace
    {
        get
        {
            if (Array.Find(Player.Fighting ?? [], static place => place.heroID == 0) is not { location: var place }) return null;
            var waiting = GetHeroListBystate(HERO_STATE.HS_FREE).Where(LineupRules.CanAdd);
            if (place > PlayerData.FIGHT_HERO_NUM) return waiting.OrderByDescending(static hero => hero.power).FirstOrDefault(hero => !ShouldFight(hero));
            var kinds = GetHeroListFighting().Select(KindOf).ToHashSet();
            return waiting.MaxBy(hero => (hero.Intelligence, !kinds.Contains(KindOf(hero)), hero.lv, hero.power));
        }
    }

    static int KindOf(HeroUnit hero) => hero.config.heromajor == Ward ? Guard : hero.config.heromajor;

    static long ExperienceUpTo(uint level, HeroUnit hero) =>
        Enumerable.Range((int)hero.lv, Math.Max(0, (int)level - (int)hero.lv))
            .Sum(at => (long)(CfgMgr.Instance.GetHeroUpgradeCfg(JSCHeroUpgradeCfg.IdOf(hero.config.heromajor, at))?.exp ?? 0));

    public bool CanSkillUpgradeHero(uint id) => Placed(id) is { } hero && Player.SkillPoint != 0
        && hero.skillList.Exists(skill => skill is { state: 1, IsUpgrade: true } && skill.level < hero.lv && hero.IsJuexing((int)skill.id) is not { state: 1 }
        && skill.GetUpgradeCfg(0) is { } row && (row.copper < 0 || Player.Copper >= row.copper));

    public bool CanPeiyangHero(uint id) => IsOpen(Function.HeroTraining) && Placed(id) is { isCultivateMax: not 1 }
        && CfgMgr.Instance.GetHeroTrainCfg(1) is { } row && Holds(row.item, row.itemnum);

    public bool CanExchangeEquip(uint id) => Placed(id) is { } hero
        && Places().Any(place => Gear.IsHaveExchangeEquip(hero.wearEquip[(int)place], (int)place, id));

    public bool CanStrengthenAndRefineEquipHero(uint id) => Placed(id) is { } hero
        && Places().Any(place => CanImprove(hero.wearEquip[(int)place], place is ET_LEFT or ET_RIGHT));

    /// <summary>Whether one tap would strengthen what the first of the line-up wears.</summary>
    public bool CanStrengthenLeader => Player.Fighting is [var first, ..] && Placed((uint)first.heroID) is { } hero && CanStrengthen(hero);

    public static bool CanStrengthen(HeroUnit hero) => Equipment.Any(place => Gear.isEquipStrengthenRedHint(hero.wearEquip[(int)place]));

    static bool CanImprove(string? piece, bool isTreasure) => isTreasure ? Gear.isTreasureStrengRedHint(piece) || Gear.isTreasureRefineRedHint(piece)
        : Gear.isEquipStrengthenRedHint(piece) || Gear.isEquipRefineRedHint(piece) || Gear.isEquipUpstarsRedHint(piece) || Gear.isEquipGemstoneRedHint(piece);

    public bool CanShowDefSoulRedPointForHero(uint id) =>
        IsOpen(Function.DefenseSouls) && Placed(id) is { } hero && ZORUR.GameDataMgr.defSoulData.HasHint(hero);

    public bool CanZhanhunUpgrade(uint id) =>
        !IsClosed(Function.BattleSouls) && Placed(id) is { } hero
            && (hero.GetZhanhunList() is { Count: > 0 } souls ? souls.Exists(static soul => soul.CanUpgrade()) : hero.IsZhanhunUp);

    /// <summary>Exactly enough is not told: the last soul is worth no red point.</summary>
    public bool CanJunzhiUpGrade(uint id)
    {
        if (!IsOpen(Function.ArmyRanks)) return false;
        if (Placed(id) is not { Intelligence: >= HeroRules.RankedFrom } hero || HERO_MAX_ARMY_OFFICIAL >= 0 && hero.armyOfficial == HERO_MAX_ARMY_OFFICIAL)
            return false;
        if (CfgMgr.Instance.GetArmyOfficialCfg((int)hero.armyOfficial + hero.Intelligence * 100) is not { } row) return false;
        if (hero.armyLevel < HERO_MAX_ARMY_LEVEL) return row.lvUpNeedSoul < 0 || Player.HeroSoul > row.lvUpNeedSoul;
        return (row.higherNeedSoul < 0 || Player.HeroSoul > row.higherNeedSoul)
            && (row.higherNeedTorVanling < 0 || Bag.GetPropUnitCount(Merit) > row.higherNeedTorVanling);
    }

    public bool CanJinjinUpGrade(uint id)
    {
        if (!IsOpen(Function.HeroAdvance) || Placed(id) is not { Intelligence: >= HeroRules.AdvancedFrom } hero
            || NextAdvance(hero) is not { } next) return false;
        return AdvanceNeeds(hero, next).All(static need => need.IsMet)
            && Items.GetItemList(next.cost_item).TrueForAll(static cost => Bag.IshavePropByNum(cost.id, (int)cost.num));
    }

    /// <summary>The row of the hero's next advance; null at the last.</summary>
    public JSCHeroAdvanceCfg? NextAdvance(HeroUnit hero)
    {
        var row = (int)hero.id * 1000 + (int)hero.heroAdvanced;
        return hero.heroAdvanced != 0 && CfgMgr.Instance.GetHeroAdvanceCfg(row) is { advance_max: >= 0 } now && hero.heroAdvanced == now.advance_max
            ? null
            : CfgMgr.Instance.GetHeroAdvanceCfg(row + 1);
    }

    /// <summary>One thing that an advance asks of a hero.</summary>
    /// <param name="Kind">1 level, 2 stars, 3 martial soul, 4 all battle souls together.</param>
    public readonly record struct AdvanceNeed(int Kind, long Has, int Needed)
    {
        public bool IsMet => Needed < 0 || Kind is < 1 or > 4 || Has >= Needed;
    }

    public static List<AdvanceNeed> AdvanceNeeds(HeroUnit hero, JSCHeroAdvanceCfg row) =>
        [.. Util.GetArticle_Int(row.need_type).Zip(Util.GetArticle_Int(row.need_value), (kind, needed) => new AdvanceNeed(kind, kind switch
        {
            1 => hero.lv, 2 => hero.starLevel, 3 => hero.soulLevel, 4 => hero.GetZhanhunTotalLevel(), _ => 0,
        }, needed))];

    // For the tutorial: the hero of the hero screen.

    public bool CanReloadingInGuide() =>
        GetHeroUnit(CurSeleteHeroId) is { } hero && Gear.BetterFor(hero).Exists(static piece => piece.IsEquipment);

    public bool CanStrengthenInGuide() =>
        Placed(CurSeleteHeroId) is { } hero && Equipment.Any(place => hero.wearEquipList[(int)place] is { } piece && piece.strengthenLv < 2 * Player.Level);

    /// <summary>Tells what gains are worth to a hero as he is now, in power, as the server counts it: all that raises him raises them, too.</summary>
    /// <param name="isRaised">False for what the star chart gives: that comes on top of all.</param>
    internal static Func<IEnumerable<GearGains.Gain>, double> WorthTo(HeroUnit hero, bool isRaised = true)
    {
        const double whole = 10000;
        var (raised, harder) = (hero.Raised, 1 + (hero.damage_bonus + hero.damage_reduce) / whole);
        var bare = new MainAttributes(hero.attack, hero.phy_def, hero.mag_def, hero.hp) / raised;
        if (!isRaised) raised = new(1, 1, 1, 1);
        return gains =>
        {
            var (main, damage) = (new MainAttributes(), 0.0);
            foreach (var gain in gains)
                if (gain.Key is "damage_bonus" or "damage_reduce") damage += gain.Value != 0 ? gain.Value : gain.Share;
                else main += gain.Value != 0 ? MainAttributes.Of(gain.Key, gain.Value) * raised : MainAttributes.Of(gain.Key, gain.Share / whole) * bare;
            return main.Power * harder + hero.power / harder * damage / whole;
        };
    }

    /// <summary>Whether changes of the main attributes, taken together, make a hero stronger.</summary>
    public bool IsPowerPromote(HeroUnit hero, int attack, int hp, int phy_def, int mag_def)
    {
        const double Whole = 10000;
        var power = new MainAttributes(attack, phy_def, mag_def, hp).Power;
        power += MainAttributes.AttackWorth * attack
            * (Rate(hero.hitrate, hero.hitrate_per) + Rate(hero.destroy, hero.destory_per) + Rate(hero.crit, hero.crit_per) + hero.damage_bonus / Whole);
        power += MainAttributes.HealthWorth * hp
            * (Rate(hero.dodge, hero.dodge_per) + Rate(hero.block, hero.block_per) + Rate(hero.anticrit, hero.anticrit_per) + hero.damage_reduce / Whole);
        power += MainAttributes.AttackWorth * hp * hero.damage_reflect / Whole;
        return power > 0;

        static double Rate(uint rating, uint share) => rating / (rating + 4000.0) * (1 + share / Whole);
    }

    static readonly EQUIP_TYPE[] Equipment = [ET_WEAPON, ET_HEAD, ET_CHEST, ET_FOOT];
    static readonly EQUIP_TYPE[] EquipmentAndTreasures = [.. Equipment, ET_LEFT, ET_RIGHT];

    static EQUIP_TYPE[] Places() =>
        CfgMgr.Instance.GetFunctionCfg(Function.Treasures) is not { } row || row.level < 0 || Player.Level >= row.level ? EquipmentAndTreasures : Equipment;

    /// <summary>A cost that is met. What costs less than nothing always is.</summary>
    static bool Holds(int item, int count) => count <= 0 || Bag.GetPropUnitCount((uint)item) >= count;

    static bool Anybody(Predicate<uint> can) => Array.Exists(Player.Fighting ?? [], place => place.heroID > 0 && can((uint)place.heroID));

    HeroUnit? Placed(uint id) => GetHeroUnit(id) is { IsPlaced: true } hero ? hero : null;
    HeroUnit? Growing(uint id, bool isPlaced) => GetHeroUnit(id) is { } hero && (isPlaced ? hero.IsPlaced : hero.IsOwned) ? hero : null;
}
