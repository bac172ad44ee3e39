namespace Bannerhall.Game;

/// <summary>All equipment and treasures that the player owns, and what one equipment screen hands to the next.</summary>
public sealed partial class EquipData
{
    public const int equipRefineMaxLv = GearRules.MostRefined, baowuStrengMaxLv = GearRules.HighestTreasure;

    readonly List<EquipUnit> _equipList = [];
    readonly Dictionary<string, EquipUnit> _equipDic = new(StringComparer.Ordinal);
    readonly Dictionary<EQUIP_TYPE, List<EquipUnit>> _equipTypeDic = [];

    // Chosen on the screens.
    public string CurSeleteEquipId = "";
    public uint CurSeleteItemId;
    public int CurSeleteGemstoneID, CurSeleteGemstonePos;
    public EQUIP_TYPE CurSeleteEquipType;
    public EQUIP_GEMSTONE_TYPE CurSeleteGemstoneType;
    public uint curPropID;

    /// <summary>The treasures that will be fed to the chosen one.</summary>
    public readonly List<string> CurEatableTreasure = [];

    /// <summary>What they will bring: gains of attributes, and how full the bar gets.</summary>
    public string TreasureStrengAddAtt = "";
    public float TreasureStrengAddBar;

    /// <summary>The piece that an improvement was asked for, and what the answer has brought.</summary>
    public EquipUnit? _curEquipUnit;
    public int addstrengthenLv;
    public uint addCrit;

    // Levels before that improvement.
    public uint CurEquipStrengMasterLv, CurEquipRefineMasterLv, CurTreasureStrengMasterLv, CurTreasureRefineMasterLv;
    public uint CurEquipStrengLv, CurEquipRefineLv, CurEquipStarsLv, CurTreasureStrengLv, CurTreasureRefineLv;
    public int CurEquipAwakenLv;

    /// <summary>Whether the line-up shows its detailed attributes.</summary>
    public bool isTeamInfo;

    public static int maxEquipStarsMax => Setting(Config.equipment_stars);
    public static int equipGemMaxlv => Setting(Config.gem_levels);

    // The highest master levels there are.
    public int masterMaxLv_EquipStreng => HighestMaster(1);
    public int masterMaxLv_EquipRefine => HighestMaster(2);
    public int masterMaxLv_BaoWuStreng => HighestMaster(3, static row => row.activate_end == baowuStrengMaxLv);
    public int masterMaxLv_BaoWuRefine => HighestMaster(4);

    /// <summary>Attributes that are shown as percentages.</summary>
    public static readonly IReadOnlySet<string> perList = new HashSet<string>(StringComparer.Ordinal)
    {
        "hitrate_per", "dodge_per", "destory_per", "block_per", "crit_per", "anticrit_per", "damage_reflect", "heal_bonus", "damage_bonus", "damage_reduce",
    };

    /// <summary>Null for a piece that the player doesn't own.</summary>
    public EquipUnit? GetEquipUnit(string? uniqueId) => uniqueId == null ? null : _equipDic.GetValueOrDefault(uniqueId);
    public bool IsHaveEquip(string uniqueId) => _equipDic.ContainsKey(uniqueId);

    public void AddEquipUnitOnList(EquipUnit unit)
    {
        if (!_equipDic.TryAdd(unit.equipId, unit))
        {
            EDebug.Log("此装备已存在");
            return;
        }
        _equipList.Add(unit);
        OfType(unit.EquipType).Add(unit);
    }

    public void DeleteEquip(string uniqueId)
    {
        if (!_equipDic.Remove(uniqueId, out var unit)) return;
        _equipList.Remove(unit);
        OfType(unit.EquipType).Remove(unit);
    }

    /// <summary>The server has told all that there is: what else lies here has gone while the connection was lost.</summary>
    public void KeepOnly(IEnumerable<string> told)
    {
        foreach (var gone in _equipDic.Keys.Except(told).ToArray()) DeleteEquip(gone);
    }

    /// <summary>The item of a piece has changed, and perhaps where it is worn.</summary>
    public void Turn(EquipUnit unit, uint item)
    {
        if (unit.id == item) return;
        OfType(unit.EquipType).Remove(unit);
        unit.id = item;
        unit.InitGemstoneData();
        OfType(unit.EquipType).Add(unit);
    }

    List<EquipUnit> OfType(EQUIP_TYPE type) => _equipTypeDic.TryGetValue(type, out var known) ? known : _equipTypeDic[type] = [];

    static int HighestMaster(int type, Func<JSCSuitCfg, bool>? counts = null) =>
        CfgMgr.Instance.GetSuitCfgDic().Values.Where(row => row.type == type && (counts == null || counts(row))).Select(static row => row.suitlv)
            .DefaultIfEmpty().Max();
}

partial class GameDataMgr
{
    public EquipData equipData;
}
