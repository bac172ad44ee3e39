namespace Bannerhall.Game;

/// <summary>The player's bag, the rewards waiting to be shown, and what one screen hands to the next.</summary>
public sealed partial class PropData
{
    readonly List<PropUnit> _propList = [];
    readonly Dictionary<uint, PropUnit> _propDic = [];
    readonly List<PropUnit> _rewardsList = [];

    /// <summary>What the tooltip opened next tells about, and where it was asked for.</summary>
    public TIPS_TYPE curtipsType;
    public int curTipsID;
    public Vector3 curtipsPos;

    public int curPropID, curPropNum;

    public List<PropUnit> GetPropList() => _propList;

    /// <summary>Null when the item was never in the bag.</summary>
    public PropUnit? GetPropUnit(uint id) => _propDic.GetValueOrDefault(id);

    public uint GetPropUnitCount(uint id) => GetPropUnit(id)?.num ?? 0;
    public bool IsHavePropUnit(uint id) => _propDic.ContainsKey(id);
    public bool IshavePropByNum(uint id, int count) => GetPropUnit(id) is { } held && (count < 0 || held.num >= count);

    /// <summary>What the bag holds of an item, or else a record with the given count that belongs to the caller.</summary>
    public PropUnit GetPropUnitInCfg(uint id, uint count) => GetPropUnit(id) ?? new PropUnit { id = id, num = count };

    public void AddPropUnitInList(PropUnit unit)
    {
        if (unit.config == null) return;
        if (GetPropUnit(unit.id) is { } held)
        {
            held.num = unit.num;
            return;
        }
        _propList.Add(unit);
        _propDic.Add(unit.id, unit);
    }

    public List<PropUnit> GetRewardsList() => _rewardsList;
    public void ClearRewardsList() => _rewardsList.Clear();

    /// <summary>The frame of an icon.</summary>
    public string GetIconQuatily(int quality) => quality switch
    {
        1 => "tubiaowaikuang_bai",
        2 => "tubiaowaikuang_lv",
        3 => "tubiaowaikuang_lan",
        4 => "tubiaowaikuang_zi",
        5 => "tubiaowaikuang_cheng",
        6 or 7 or 11 => "tubiaowaikuang_hong",
        _ => "",
    };

    /// <summary>The frame of a defense soul.</summary>
    public string GetDefSoulQuatily(int quality) => quality switch
    {
        1 => "yuhuniconk_bai",
        2 => "yuhuniconk_lv",
        3 => "yuhuniconk_lan",
        4 => "yuhuniconk_zi",
        5 => "yuhuniconk_cheng",
        6 => "yuhuniconk_hong",
        _ => "",
    };

    public void Reset()
    {
        _propList.Clear();
        _propDic.Clear();
        _rewardsList.Clear();
    }
}

public enum EPropGetwayType { PGT_Wealth, PGT_Prop, PGT_Equip }

/// <summary>What the screen of item sources shows next.</summary>
public sealed partial class GetwayPanelData
{
    public EPropGetwayType type;
    public uint id, demandeNum;

    public void AssinGotoData(EPropGetwayType type, uint id, uint demandeNum) => (this.type, this.id, this.demandeNum) = (type, id, demandeNum);
}

partial class GameDataMgr
{
    public PropData propData;
    public GetwayPanelData getwayData;
}
