namespace Bannerhall.Game;

/// <summary>All divine weapons, whether their heroes have joined or not, and what growing them takes.</summary>
public sealed class GodEquipData
{
    public const int MaxStrengthLv = GearRules.HighestWeapon;

    /// <summary>What the id of a weapon is above that of its chip.</summary>
    public const int ChipToWeapon = 10000;

    static readonly int[] refineCosts = [1001, 2001, 3001];      // rows, one a grade of refining

    readonly Dictionary<int, GodEquipUnit> godEquipUnitDic = [];
    string[]? refineAttStr;

    /// <summary>The weapon, or its chip, that the weapon's screen opens with.</summary>
    public int curGodEquipID;

    /// <summary>The page that the weapon's screen shows.</summary>
    public int GodEquipFaceToggleIndex;

    /// <summary>What strengthening takes, and the experience that one piece of each gives.</summary>
    public readonly uint[] strengthNeedProp = [3180001, 3180002, 3180003, 3180004];
    public readonly int[] strengthNeedPropNum;

    /// <summary>What one refining of each grade takes.</summary>
    public readonly int[] refineNeedProp, refineNeedPropNum;

    public GodEquipData()
    {
        strengthNeedPropNum = [.. strengthNeedProp.Select(static item => CfgMgr.Instance.GetItemCfg((int)item)?.add_value ?? 0)];
        var costs = refineCosts.Select(CfgMgr.Instance.GetHeavenWeaponSoulCfg).ToList();
        refineNeedProp = [.. costs.Select(static row => row?.cost_item_id ?? 0)];
        refineNeedPropNum = [.. costs.Select(static row => row?.cost_item_num ?? 0)];
    }

    public bool CanPayRefining(int grade, int times) => Bag.GetPropUnitCount((uint)refineNeedProp[grade]) >= refineNeedPropNum[grade] * times;

    public List<GodEquipUnit> godEquipUnitList { get; } = [];

    /// <summary>Null when no hero has this weapon.</summary>
    public GodEquipUnit? GetGodEquipUnit(int id) => godEquipUnitDic.GetValueOrDefault(id);

    /// <summary>The weapon that was chosen, by its own id or by that of its chip.</summary>
    public GodEquipUnit? Chosen => GetGodEquipUnit(curGodEquipID) ?? GetGodEquipUnit(curGodEquipID + ChipToWeapon);

    public GodEquipUnit? GetGodEquipUnitByHeroID(uint heroId) => GetGodEquipUnit((int)heroId + GodEquipUnit.FirstId);

    /// <summary>The first record of a weapon stays: heroes of other players have records of their own.</summary>
    public void AddGodEquipUnit(GodEquipUnit weapon)
    {
        if (godEquipUnitDic.TryAdd(weapon.id, weapon)) godEquipUnitList.Add(weapon);
    }

    /// <summary>The skills that a hero's weapon has raised.</summary>
    public List<int> GodEquipAwakenSkill(uint heroId) => Awakened(heroId, static row => [row.skill_id, row.skill_id_pro]);

    /// <summary>What it made of them: rows of "skill_upgrade".</summary>
    public List<int> GodEquipAwakenSkillGradeIDs(uint heroId) => Awakened(heroId, static row => [row.awaken_skillupgrade, row.awaken_skillupgrade_pro]);

    /// <summary>The names of what refining changes, by index.</summary>
    public string[] GetRefineAttStr() =>
        refineAttStr ??= [.. Enumerable.Range(0, GodEquipRefineUnit.Count)
            .Select(static index => JSUtil.GetAttributeName(new GodEquipRefineUnit(index).attName_en))];

    List<int> Awakened(uint heroId, Func<JSCHeavenWeaponAwakenCfg, int[]> part) =>
        [.. GetGodEquipUnitByHeroID(heroId)?.Awakenings.SelectMany(part).Where(static id => id != 0) ?? []];
}

partial class GameDataMgr
{
    public GodEquipData godEquipData;
}
