namespace Bannerhall.Game;

/// <summary>What souls are chosen for.</summary>
public enum DefSoulPackSelectType { None, Compose, UpStar, Reborn, Resolve, quickStar }

/// <summary>The souls that the arrows of the soul's screen lead to.</summary>
public enum NextDefSoulType { None, NT_Pack, NT_hero }

/// <summary>The pages of the soul's screen. The last one is a screen of its own.</summary>
public enum DefSoulMainType { info, strength, star, recast, awaken, quickStar }

/// <summary>The player's defense souls, and what one of their screens hands to the next.</summary>
public sealed partial class DefSoulData
{
    readonly List<DefSoulUnit> _defSoulList = [];
    readonly Dictionary<string, DefSoulUnit> _defSoulDic = new(StringComparer.Ordinal);

    /// <summary>The soul that the screens are about.</summary>
    public DefSoulUnit? _curDefSoulUnit;

    /// <summary>What is to be composed.</summary>
    public uint curComposeSelectSuitID, curComposeSelectPosID = 1;

    /// <summary>What the bag of souls shows: a place and a suit, 0 for all of them, or the suits themselves.</summary>
    public int CurSeletePackTog;
    public uint curPackSelectSuitID;
    public bool isSuitShowInPackUI;

    /// <summary>The choice of souls also lists those that something was spent on.</summary>
    public bool isSelectShowDevelop;

    /// <summary>The stars that the quick way to stars lists; -1 for all.</summary>
    public int CurSeleteQuickStarTog;

    /// <summary>Souls that are about to be used up, in the order in which they were chosen.</summary>
    public readonly List<string> curSelectComposeCostList = [], curSelectUpStarCostList = [];

    /// <summary>Every suit there is.</summary>
    public readonly List<int> suitList = [.. CfgMgr.Instance.GetMitamaSuitCfgDic().Keys];

    public static int maxDefSoulStarsMax => SoulSettings.Number(SoulRules.Stars);

    // Recasting: places marked for it, then what the server offers for them and which of that the player wants to keep.
    public readonly List<uint> selectRecastPosIDList = [], selectRecastPosID2List = [], aimRecastPosIDList = [];
    public readonly Dictionary<uint, uint> newRecastPosAndAttrIDDic = [];

    /// <summary>Whose offer it is: it waits for him while the player looks at other souls.</summary>
    public string recast = "";
    public bool isRecasting => recast != "" && recast == _curDefSoulUnit?.defSoulID;

    public NextDefSoulType NextType;

    public DefSoulData() => curComposeSelectSuitID = (uint)suitList.FirstOrDefault();

    /// <summary>Null for a soul that the player doesn't own.</summary>
    public DefSoulUnit? GetDefSoulUnit(string? uniqueId) => uniqueId == null ? null : _defSoulDic.GetValueOrDefault(uniqueId);

    /// <summary>Those of the named souls that the player owns.</summary>
    public List<DefSoulUnit> Units(IEnumerable<string> ids) => [.. ids.Select(GetDefSoulUnit).OfType<DefSoulUnit>()];

    /// <summary>Takes what the server says of a soul, new or known.</summary>
    public DefSoulUnit Take(OwnDefSoulRecord record)
    {
        if (!_defSoulDic.TryGetValue(record.defSoulID, out var unit))
        {
            _defSoulDic[record.defSoulID] = unit = new DefSoulUnit();
            _defSoulList.Add(unit);
        }
        var (stars, level, awakened) = (unit.starsLv, unit.strengthenLv, unit.awakenLv);
        unit.Assin(record);
        if (unit.starsLv != stars) curSelectComposeCostList.Remove(record.defSoulID);      // souls of one rank are composed
        if (unit.starsLv > stars || unit.strengthenLv > level || unit.awakenLv > awakened)
            ZORUR.GameDataMgr.recoveryData.CurSeleteDefSoulResolveList.Remove(record.defSoulID);      // it was chosen for the furnace as it was
        return unit;
    }

    public void DeleteDefSoul(string uniqueId)
    {
        if (_defSoulDic.Remove(uniqueId, out var unit)) _defSoulList.Remove(unit);
        if (unit != null && unit == _curDefSoulUnit) _curDefSoulUnit = null;      // quick star-up would go on with it
        curSelectComposeCostList.Remove(uniqueId);
        curSelectUpStarCostList.Remove(uniqueId);
    }

    /// <inheritdoc cref="EquipData.KeepOnly"/>
    public void KeepOnly(IEnumerable<string> told)
    {
        foreach (var gone in _defSoulDic.Keys.Except(told).ToArray()) DeleteDefSoul(gone);
    }

    /// <summary>Whether it makes no difference which of two souls a hero wears.</summary>
    public bool isSame(string? a, string? b) =>
        GetDefSoulUnit(a) is { } one && GetDefSoulUnit(b) is { } other
            && (one.id, one.strengthenLv, one.starsLv) == (other.id, other.strengthenLv, other.starsLv);

    /// <summary>Recasting offers other attributes for places of a soul, all marked to be kept.</summary>
    public void Offer(string soul, uint[] places, uint[] attributes)
    {
        newRecastPosAndAttrIDDic.Clear();
        foreach (var (place, attribute) in places.Zip(attributes)) newRecastPosAndAttrIDDic[place] = attribute;
        foreach (var list in new[] { aimRecastPosIDList, selectRecastPosID2List })
        {
            list.Clear();
            list.AddRange(newRecastPosAndAttrIDDic.Keys);
        }
        recast = soul;
    }

    /// <summary>An offer of recasting is over, kept or not.</summary>
    public void EndRecasting()
    {
        recast = "";
        selectRecastPosIDList.Clear();
        selectRecastPosID2List.Clear();
        aimRecastPosIDList.Clear();
        newRecastPosAndAttrIDDic.Clear();
    }
}

partial class GameDataMgr
{
    public DefSoulData defSoulData;
}
