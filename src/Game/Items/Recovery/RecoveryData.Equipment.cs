namespace Bannerhall.Game;

// Equipment that nobody wears can be melted down, five pieces at a time.
partial class RecoveryData
{
    /// <summary>Always five; "" is an empty place.</summary>
    public string[] CurSeleteEquipList = PlacesFor([]);

    /// <summary>The piece, or the treasure, that will begin anew; "" for none.</summary>
    public string CurSeleteEquipRebornID = "", CurSeleteTreasureID = "";

    static EquipData Gear => ZORUR.GameDataMgr.equipData;

    public static List<EquipUnit> GetEquipList() => Spare(Gear.GetEquipList(), static _ => true);

    public List<EquipUnit> GetCurSeleteEquipUnitList() => [.. CurSeleteEquipList.Select(Gear.GetEquipUnit).OfType<EquipUnit>()];
    public bool isHaveHighEquip() => GetCurSeleteEquipUnitList().Exists(static piece => piece.Quatily >= Valuable);
    public static string[] GetAllGetEquipList() => PlacesFor(GetEquipList());

    /// <summary>What nobody would miss. Below level 40 pieces that were worked on stay.</summary>
    public static string[] GetAutoEquipList()
    {
        const uint Experienced = 40;
        var plain = GetEquipList().FindAll(static piece => piece.Quatily < Valuable
            && (Player.Level >= Experienced || piece.refineLv < 2 || piece.strengthenLv < 2));
        return PlacesFor([.. plain.Except(TeamNeeds.Missed(plain))]);
    }

    public bool isAutoEquipRedHint() => GetAutoEquipList().Except(CurSeleteEquipList).Any(static id => id != "");
    public bool isRecoveryEquipRedHint() => IsOpen(Function.Recovery) && isAutoEquipRedHint();

    /// <summary>All copper and stones that were spent, stars and gems, and something for the pieces themselves.</summary>
    public List<PropUnit> GetPreviewEquipList()
    {
        var pieces = GetCurSeleteEquipUnitList();
        return
        [
            .. Spent(pieces),
            .. pieces.Select(static piece => piece.strengCfg).OfType<JSCEquipUpgrade2Cfg>().GroupBy(static row => row.extraItemID)
                .Select(static same => Some((uint)same.Key, same.Sum(static row => row.extraItemNum))).Where(static unit => unit.num > 0),
        ];
    }

    /// <summary>Equipment that nobody wears and that something was spent on.</summary>
    public static List<EquipUnit> GetEquipRebornList() =>
        Spare(Gear.GetEquipList(), static piece => piece.strengthenLv > 1 || piece.refineLv > 0 || piece.starsLv > 0);
    public static List<EquipUnit> GetBaowuList() => Spare(Gear.GetBaowuList(), static piece => piece.strengthenLv > 1 || piece.refineLv > 0);

    /// <summary>What nobody wears, the plainest first.</summary>
    static List<EquipUnit> Spare(List<EquipUnit> pieces, Func<EquipUnit, bool> isWanted) =>
        [.. pieces.Where(piece => piece.heroId == 0 && isWanted(piece)).OrderBy(static piece => piece.Quatily).ThenBy(static piece => piece.id)];

    /// <summary>The same as when it is melted down, without what the piece itself is worth.</summary>
    public List<PropUnit> GetPreviewEquipRebornList() => Gear.GetEquipUnit(CurSeleteEquipRebornID) is { } piece ? JSUtil.MergeSimilar(Spent([piece])) : [];

    /// <summary>Copper and materials; what was fed to a treasure comes back as treasures to feed.</summary>
    public List<PropUnit> GetPreviewTreasureList()
    {
        if (Gear.GetEquipUnit(CurSeleteTreasureID) is not { treasureRefineCfg: { } refined, treasureStrengCfg: { } grown } treasure) return [];
        return JSUtil.MergeSimilar([.. TreasureWorth.Of(refined, grown, treasure.strengthenCurExp).Select(static it => Some((uint)it.Item, it.Count))]);
    }

    static List<PropUnit> Spent(List<EquipUnit> pieces)
    {
        if (pieces is not [{ refineCfg: { } stones }, ..]) return [];
        var refined = pieces.Sum(static piece => (long)piece.refineCurExp + (piece.refineCfg?.allcost ?? 0));
        List<PropUnit> list =
        [
            Some(ItemData.COPPERID, pieces.Sum(static piece => piece.usedCopper)),
            Some((uint)stones.costitem_1, refined % stones.costitemValue_4 / stones.costitemValue_1),
            Some((uint)stones.costitem_4, refined / stones.costitemValue_4),
            .. EquipData.GetStarsRecovery(pieces), .. EquipData.GetGemstoneRecovery(pieces),
        ];
        list.RemoveAll(static unit => unit.num == 0);
        return list;
    }

    static string[] PlacesFor(List<EquipUnit> pieces) => [.. Enumerable.Range(0, RecoveryRules.Places).Select(i => i < pieces.Count ? pieces[i].equipId : "")];
}

/// <summary>What a treasure returns when it begins anew.</summary>
[Shared("the furnace shows beforehand what the server returns")]
public static class TreasureWorth
{
    const int CopiesInOne = 5;

    /// <param name="exp">What has gathered for its next level.</param>
    public static IEnumerable<(int Item, long Count)> Of(JSCTreasuresRefine2Cfg refined, JSCTreasuresUpgrade2Cfg grown, uint exp)
    {
        long left = grown.allcost + exp;
        yield return ((int)ItemData.COPPERID, refined.allcostgold + left);
        if (refined.allcost_1 > 0) yield return (refined.costitem_1, refined.allcost_1);
        if (refined.allcost_2 >= CopiesInOne) yield return (refined.convertItemID, refined.allcost_2 / CopiesInOne);
        if (refined.allcost_2 % CopiesInOne > 0) yield return (refined.costitem_2, refined.allcost_2 % CopiesInOne);
        foreach (var (item, worth) in new[]
        {
            (grown.convertItemID_1, grown.convertValue_1), (grown.convertItemID_2, grown.convertValue_2), (grown.convertItemID_3, grown.convertValue_3),
            (grown.convertItemID_4, grown.convertValue_4),
        })
        {
            if (worth <= 0 || left < worth) continue;
            yield return (item, left / worth);
            left %= worth;
        }
    }
}
