using static Bannerhall.Game.EQUIP_TYPE;

namespace Bannerhall.Game;

// What improvements use up: treasures that are fed to others, and spare copies.
partial class EquipData
{
    /// <summary>The experience that an item gives to a treasure; 0 when it doesn't take it.</summary>
    public int GetTreasureCost(string uniqueId, uint food)
    {
        if (GetEquipUnit(uniqueId)?.treasureStrengCfg is not { } row) return 0;
        var (items, worth) = (Util.GetArticle_Uint(row.costitem_1), Util.GetArticle_Int(row.costitemValue_1));
        if (items.Length != worth.Length)
        {
            EDebug.Log($"id:{row.id}的宝物表里costitem_1和costitemValue_1不匹配");
            return 0;
        }
        return Array.IndexOf(items, food) is >= 0 and var at ? worth[at] : 0;
    }

    /// <summary>What can be fed to a treasure.</summary>
    public List<EquipUnit> GetEatableList(string uniqueId)
    {
        var food = Util.GetArticle_Uint(GetEquipUnit(uniqueId)?.treasureStrengCfg?.costitem_1 ?? "");
        return Select(piece => piece.IsTreasure && piece is { IsPlain: true, strengthenCurExp: 0 } && piece.equipId != uniqueId && food.Contains(piece.id),
            TreasureSort);
    }

    /// <summary>The part of it that nobody would miss.</summary>
    public List<EquipUnit> GetAutoList(string uniqueId)
    {
        const uint PurpleFrom = 40;
        var highest = Player.Level >= PurpleFrom ? PROP_QUATILY.PQ_PURPLE : PROP_QUATILY.PQ_BLUE;
        var food = GetEatableList(uniqueId).FindAll(piece => piece.EquipType == ET_ROBEXP || piece.Quatily <= (int)highest);
        return [.. food.Except(TeamNeeds.Missed(food))];
    }

    /// <summary>What is worth nothing but experience comes first.</summary>
    public static int TreasureSort(EquipUnit a, EquipUnit b) =>
        (b.EquipType == ET_ROBEXP, b.Quatily, b.refineLv, b.strengthenLv,
            a.id).CompareTo((a.EquipType == ET_ROBEXP, a.Quatily, a.refineLv, a.strengthenLv, b.id));

    /// <summary>What the chosen food brings to the chosen treasure.</summary>
    public int GetTreasureAddEXP()
    {
        var sum = 0;
        foreach (var food in CurEatableTreasure)
            if (GetEquipUnit(food) is { } piece) sum += GetTreasureCost(CurSeleteEquipId, piece.id);
            else EDebug.LogError($"装备：{food} 不存在");
        return sum;
    }

    /// <summary>The levels that the chosen food would add. What that looks like is kept for the screen.</summary>
    public int GetStrengAddLv(string uniqueId)
    {
        if (GetEquipUnit(uniqueId) is not { treasureStrengCfg: not null } treasure) return 0;
        long left = GetTreasureAddEXP() + treasure.strengthenCurExp, need = treasure.strengNeenGold;
        var levels = 0;
        TreasureStrengAddBar = left >= need ? 1 : left / (float)need;
        for (; need > 0 && left >= need && treasure.strengthenLv + levels < baowuStrengMaxLv;
            need = treasure.GetTreasuresStrengthenCost((int)treasure.strengthenLv + levels))
        {
            left -= need;
            levels++;
        }
        TreasureStrengAddAtt = string.Join('\n', treasure.attStrengList.Select(line => $"+{EquipAtt.Show(levels * line.faddValue, line.isPer)}"));
        return levels;
    }

    /// <summary>Spare copies that refining may use up.</summary>
    public int GetEquipNumOnRefine(string uniqueId) => GetEquipUnit(uniqueId) is { } treasure ? Copies(treasure).Count() : 0;

    public List<string> GetIDListOnRefine(string uniqueId) => GetEquipUnit(uniqueId) is { treasureRefineCfg: { } row } treasure
        ? [.. Copies(treasure).Take(row.cost_2).Select(static copy => copy.equipId)] : [];

    /// <summary>The copies that the next star uses up; fewer when there are not enough.</summary>
    public string[] GetEquipUpstarsCost(EquipUnit piece) =>
        [.. Copies(piece).Where(static copy => copy.starsLv == 0).Take(piece.equipStarsCfg?.costthis ?? 0).Select(static copy => copy.equipId)];

    /// <summary>What the stars of these pieces have cost.</summary>
    public static List<PropUnit> GetStarsRecovery(List<EquipUnit> pieces)
    {
        List<PropUnit> list = [];
        foreach (var piece in pieces)
        {
            if (piece.starsLv == 0 || piece.equipStarsCfg is not { } row) continue;
            list.Add(new PropUnit { id = (uint)row.allcostid, num = (uint)row.allcostthis });
            list.Add(new PropUnit { id = (uint)row.costitem_1, num = (uint)row.allcost_1 });
            if (row.cost_Num > 1 && row.costitem_2 != 0) list.Add(new PropUnit { id = (uint)row.costitem_2, num = (uint)row.allcost_2 });
        }
        return list;
    }

    public static List<PropUnit> GetGemstoneRecovery(List<EquipUnit> pieces)
    {
        List<PropUnit> list =
        [
            .. pieces.SelectMany(static piece => piece.gemstoneArray ?? []).Where(static gem => gem > 0)
                .GroupBy(static gem => gem).Select(static same => new PropUnit { id = (uint)same.Key, num = (uint)same.Count() }),
        ];
        list.Sort(RecoverySort);
        return list;
    }

    public static int RecoverySort(PropUnit a, PropUnit b) => a.id.CompareTo(b.id);

    /// <summary>Others of the same item that nobody has touched. Those that stones were spent on come last.</summary>
    IEnumerable<EquipUnit> Copies(EquipUnit piece) =>
        _equipList.Where(other => other.id == piece.id && other.equipId != piece.equipId && other is { IsPlain: true, strengthenCurExp: 0 })
            .OrderBy(static other => other.refineCurExp);
}
