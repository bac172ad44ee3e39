using static Bannerhall.Game.EQUIP_TYPE;

namespace Bannerhall.Game;

// Whether a piece could be improved right now: for the red points.
partial class EquipData
{
    const int Currency = 99;      // type of items that are counted as money

    public bool isEquipStrengthenRedHint(string? uniqueId) => GetEquipUnit(uniqueId) is { } piece
        && Has(Player.Copper, piece.GetEquipStrengthenCost((int)piece.strengthenLv)) && piece.strengthenLv < 2 * Player.Level;

    /// <summary>The materials must be worth more than the level takes.</summary>
    public bool isEquipRefineRedHint(string? uniqueId)
    {
        if (!IsOpen(Function.Refining) || GetEquipUnit(uniqueId) is not { refineCfg: { } row } piece || !piece.isEquipCanRefine()) return false;
        return piece.refineCurExp + Stones(row) > piece.refineUpExp;
    }

    /// <summary>What the stones in the bag are worth for refining.</summary>
    static long Stones(JSCEquipRefine3Cfg row)
    {
        return Worth(row.costitem_1, row.costitemValue_1) + Worth(row.costitem_2, row.costitemValue_2)
            + Worth(row.costitem_3, row.costitemValue_3) + Worth(row.costitem_4, row.costitemValue_4);

        static long Worth(int stone, int each) => (long)Bag.GetPropUnitCount((uint)stone) * each;
    }

    public bool isEquipUpstarsRedHint(string? uniqueId) => GetEquipUnit(uniqueId) is { } piece && isEquipUpstarsRedHint(piece, isTips: false)
        && HasCopiesToSpare(piece, piece.equipStarsCfg!.costthis);

    /// <param name="isTips">The player hears why not.</param>
    public bool isEquipUpstarsRedHint(EquipUnit? piece, bool isTips)
    {
        const int Highest = 40827, TooFewCopies = 40825, TooLittle = 40826;
        if (piece == null || !piece.isHaveUpstars(isTips) || !IsOpen(Function.EquipmentStars, isTips)) return false;
        var (refusal, missing) = piece.starsLv >= maxEquipStarsMax || piece.equipStarsCfg is not { } row ? (Highest, 0)
            : GetEquipUpstarsCost(piece).Length < row.costthis ? (TooFewCopies, 0)
            : !HoldsMaterial(row.costitem_1, row.cost_1) ? (TooLittle, row.costitem_1)
            : !HoldsMaterial(row.costitem_2, row.cost_2) ? (TooLittle, row.costitem_2) : (0, 0);
        if (refusal != 0 && isTips) PropData.TellMissing(refusal, missing);
        return refusal == 0;
    }

    public bool isEquipGemstoneRedHint(string? uniqueId) => isEquipGemstoneRedHint(GetEquipUnit(uniqueId), isTips: false);

    /// <summary>An empty place, or a gem that could be better and would make the wearer stronger.</summary>
    public bool isEquipGemstoneRedHint(EquipUnit? piece, bool isTips)
    {
        if (piece == null || !piece.isHaveGemstone(isTips)) return false;
        var gems = Bag.GetGemstoneList(piece.gemstoneLimitType).OfType<GemstoneUnit>().ToList();
        if (gems.Count == 0) return false;
        var wearer = Roster.GetHeroUnit(piece.heroId);
        Func<int, uint, double>? gain = null;      // few pieces need it
        return piece.gemstoneArray?.Index().Any(place => place.Item == 0
            || place.Item > 0 && CfgMgr.Instance.GetEquipGemCfg(place.Item)?.level is { } level
                && gems.Exists(gem => gem.gemCfg?.level > level
                    && (wearer == null || (gain ??= PowerOfGems(wearer, piece))(place.Index, gem.id) > 0))) ?? false;
    }

    public bool isBetterEquipRedHint(string? uniqueId) => GetEquipUnit(uniqueId) is { } piece
        && IsHaveExchangeEquip(piece.equipId, (int)piece.EquipType, piece.heroId);

    /// <summary>Only treasures that are good for nothing else count as food here.</summary>
    public bool isTreasureStrengRedHint(string? uniqueId) => GetEquipUnit(uniqueId) is { strengthenLv: < baowuStrengMaxLv } treasure
        && OfType(ET_ROBEXP) is { Count: > 0 } food
        && food.Sum(piece => GetTreasureCost(treasure.equipId, piece.id)) + treasure.strengthenCurExp >= treasure.strengNeenGold;

    /// <summary>Exactly enough copper is not told.</summary>
    public bool isTreasureRefineRedHint(string? uniqueId) => GetEquipUnit(uniqueId) is { refineLv: < GearRules.MostRefinedTreasure, treasureRefineCfg: { } row } treasure
        && GetEquipNumOnRefine(treasure.equipId) >= row.cost_2 && Has(Bag.GetPropUnitCount((uint)row.costitem_1), row.cost_1)
        && (row.costgold < 0 || Player.Copper > row.costgold) && HasCopiesToSpare(treasure, row.cost_2);

    /// <summary>A copy that somebody of the line-up would rather wear is no material.</summary>
    bool HasCopiesToSpare(EquipUnit piece, int needed) => needed <= 0 || TeamNeeds.Unworn([.. Copies(piece)]) >= needed;

    /// <summary>The name of a piece whose next step takes copies that somebody would rather wear.</summary>
    public string[] MissedCopies(EquipUnit piece, int needed) => HasCopiesToSpare(piece, needed) ? [] : [piece.Name];

    public bool isTreasureStrengAutoAddRedHint(string? uniqueId) => uniqueId != null && GetAutoList(uniqueId).Count > 0;

    /// <summary>Whether the player has so much of a material, be it money or goods.</summary>
    public static bool HoldsMaterial(int item, int amount) => CfgMgr.Instance.GetItemCfg(item)?.type == Currency
        ? Has(Player.GetCountByItemId((uint)item), amount) : Bag.IsHavePropOrMoney(item, amount);

    static bool Has(uint held, int needed) => needed < 0 || held >= needed;
}
