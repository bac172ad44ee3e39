namespace Bannerhall.Game;

/// <summary>A piece of equipment or a treasure that the player owns.</summary>
public sealed partial class EquipUnit : ItemUnit
{
    /// <summary>The piece's own id, given by the server.</summary>
    public string equipId = "";

    public uint strengthenLv = 1, refineLv = 1, starsLv, strengthenCurExp, refineCurExp, state, heroId;

    /// <summary>Where it is worn.</summary>
    public EQUIP_TYPE EquipType => (EQUIP_TYPE)(config?.item_type ?? (int)EQUIP_TYPE.ET_NONE);

    /// <summary>Whether it can be starred up at all.</summary>
    public bool isHaveUpstars(bool isTip)
    {
        const int TreasuresCannot = 40823, GreenCannot = 40824;
        var refusal = Type == (int)PROP_TYPE.PT_BAOWU ? TreasuresCannot : Quatily == 2 ? GreenCannot : 0;
        if (refusal != 0 && isTip) FloatTextMgr.Show(JSUtil.FormatUIString(refusal));
        return refusal == 0;
    }
}

/// <summary>All equipment that the player owns, and the piece that the equipment screens open with.</summary>
public sealed partial class EquipData
{
    readonly Dictionary<string, EquipUnit> _equipDic = new(StringComparer.Ordinal);

    public string CurSeleteEquipId = "";
    public uint curPropID;

    public EquipUnit? GetEquipUnit(string uniqueId) => _equipDic.GetValueOrDefault(uniqueId);
    public void AddEquipUnitOnList(EquipUnit unit) => _equipDic[unit.equipId] = unit;
    public void Reset() => _equipDic.Clear();
}

/// <summary>The divine weapons.</summary>
public sealed partial class GodEquipData
{
    /// <summary>The one that the weapon screen shows.</summary>
    public uint curGodEquipID;

    public void Reset() => curGodEquipID = 0;
}

partial class GameDataMgr
{
    public EquipData equipData;
    public GodEquipData godEquipData;
}
