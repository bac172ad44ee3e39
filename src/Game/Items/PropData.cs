namespace Bannerhall.Game;

/// <summary>Using goods from the bag, exchanging them at a holiday, or giving chips back.</summary>
public enum UsingPropFaceType { Prop, Rechange, Resolve }

/// <summary>The player's bag, the rewards waiting to be shown, and what one screen hands to the next.</summary>
public sealed partial class PropData
{
    // A stack stays when it is used up, with a count of 0.
    readonly List<PropUnit> _propList = [];
    readonly Dictionary<uint, PropUnit> _propDic = [];
    List<PropUnit> _rewardsList = [];

    /// <summary>What the tooltip opened next tells about, and where it was asked for.</summary>
    public TIPS_TYPE curtipsType;
    public int curTipsID;
    public Vector3 curtipsPos;

    /// <summary>The item chosen in the bag, and how many of it a window tells of; 0 for as many as there are.</summary>
    public int curPropID, curPropNum;

    /// <summary>What the use under way will bring: shown when the bag has changed.</summary>
    public uint usingPropID;
    public int usingPropNum;

    /// <summary>What is said after a use that brings nothing to show.</summary>
    public string UsingRes = "";

    /// <summary>What the window that asks for a count is opened for.</summary>
    public UsingPropFaceType usingPropFaceType;

    /// <summary>The exchange it counts, when it was opened for one.</summary>
    public ActivityTaskUnit? rechangeActivityTask;

    /// <summary>The reward chosen from a box, from 1.</summary>
    public int rewardChoiceIndex;

    public List<PropUnit> GetPropList() => _propList;

    /// <summary>Null when the item was never in the bag.</summary>
    public PropUnit? GetPropUnit(uint id) => _propDic.GetValueOrDefault(id);

    public uint GetPropUnitCount(uint id) => GetPropUnit(id)?.num ?? 0;
    public int GetPropById(int id) => id < 0 ? 0 : (int)GetPropUnitCount((uint)id);
    public bool IsHavePropUnit(uint id) => _propDic.ContainsKey(id);
    public bool IshavePropByNum(uint id, int count) => GetPropUnit(id) is { } held && (count < 0 || held.num >= count);

    /// <summary>Says what there is too little of.</summary>
    public static void TellMissing(int text, int item) => Say(text, CfgMgr.Instance.GetItemCfg(item)?.name);

    /// <summary>What the bag holds of an item, or else a record with the given count that belongs to the caller.</summary>
    public PropUnit GetPropUnitInCfg(uint id, uint count) => GetPropUnit(id) ?? Make(id, count);

    public void AddPropUnitInList(PropUnit unit)
    {
        if (unit.config == null) return;
        if (GetPropUnit(unit.id) is { } held)
        {
            held.num = unit.num;
            return;
        }
        if (unit is not GemstoneUnit && unit.Type == (int)PROP_TYPE.PT_GAMSTONE) unit = new GemstoneUnit { id = unit.id, num = unit.num };
        _propList.Add(unit);
        _propDic.Add(unit.id, unit);
    }

    /// <summary>How many times so many fit into what the player has, be it goods or a currency.</summary>
    public int GetMaxCount(int id, int count) => count <= 0 ? 0 : (int)(Held((uint)id) / (float)count);

    public bool IsHavePropOrMoney(int id, int amount)
    {
        if (id == 0) return true;
        if (!IsCurrency((uint)id) && !IsHavePropUnit((uint)id)) return false;
        return amount < 0 || Held((uint)id) >= amount;
    }

    public List<PropUnit> GetRewardsList() => _rewardsList;
    public void ClearRewardsList() => _rewardsList.Clear();

    /// <summary>The list itself is shown, not a copy.</summary>
    public void AddRewardsList(List<PropUnit> rewards) => _rewardsList = rewards;

    public void AddRewardsList(PropUnit reward)
    {
        if (reward.num != 0) _rewardsList.Add(reward);
        else EDebug.Log($"获得奖励界面展示不应该有数量0的道具，ID{reward.id}");
    }

    static bool IsCurrency(uint id) => id is ItemData.GOLD or ItemData.COPPERID or ItemData.ENERGY or ItemData.POWER or ItemData.ACTIVEVALUE
        or ItemData.SKILLPOINT or ItemData.TRIGTAMNOTE or ItemData.HONOR or ItemData.EXPLOIT or ItemData.CONTRIBUTE or ItemData.SALARY
        or ItemData.HEROSOUL or ItemData.PETRESOLVE or ItemData.GODEQUIPBEST or ItemData.ZHENGBA_WUZI;

    /// <summary>How much the player has of it, be it goods or a currency.</summary>
    public uint Held(uint id) => IsCurrency(id) ? Player.GetCountByItemId(id) : GetPropUnitCount(id);

    /// <summary>How many the player has, worn ones too: heroes, gear, souls and fate stones don't lie in the bag, since each is a thing of its own.</summary>
    public uint Owned(uint id) => (PROP_TYPE)(CfgMgr.Instance.GetItemCfg((int)id)?.type ?? 0) switch
    {
        PROP_TYPE.PT_HERO => Roster.IsHaveHero((uint)CfgMgr.Instance.GetItemCfg((int)id)!.hero_id) ? 1u : 0,
        PROP_TYPE.PT_EQUIP or PROP_TYPE.PT_BAOWU => (uint)ZORUR.GameDataMgr.equipData.GetEquipListByIteamID(id).Count,
        PROP_TYPE.PT_DEFSOUL or PROP_TYPE.PT_WANNENG_DEFSOUL => (uint)ZORUR.GameDataMgr.defSoulData.GetDefSoulNum(id),
        PROP_TYPE.PT_MINGGE => (uint)ZORUR.GameDataMgr.mingGeData.GetMinggeNum((int)id),
        _ => Held(id),
    };

    static PropUnit Make(uint id, uint count) =>
        CfgMgr.Instance.GetItemCfg((int)id)?.type == (int)PROP_TYPE.PT_GAMSTONE
            ? new GemstoneUnit { id = id, num = count }
            : new PropUnit { id = id, num = count };
}

partial class GameDataMgr
{
    public PropData propData;
}
