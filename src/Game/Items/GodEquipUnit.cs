namespace Bannerhall.Game;

/// <summary>A hero's divine weapon.</summary>
public sealed partial class GodEquipUnit(uint id, HeroUnit heroUnit)
{
    /// <summary>The row of "skill_upgrade" for skills that the weapon does nothing for.</summary>
    public const int NoSkill = 9999999;

    const int FirstId = 3190000, GradeFrom = 3;

    public uint id { get; } = id;
    public HeroUnit heroUnit = heroUnit;
    public uint awakenLv, strengthLv, curStrengExp;

    /// <summary>The weapon made for a hero; heroes of lower grades have none.</summary>
    public static GodEquipUnit? Of(HeroUnit hero)
    {
        var weapon = hero.id + FirstId;
        return hero.unAdd >= 1 && hero.IntelligenceTip >= GradeFrom && CfgMgr.Instance.GetItemCfg((int)weapon) != null ? new GodEquipUnit((uint)weapon, hero) : null;
    }

    /// <summary>What each awakening so far has brought.</summary>
    public IEnumerable<JSCHeavenWeaponAwakenCfg> Awakenings =>
        Enumerable.Range(1, (int)awakenLv).Select(level => CfgMgr.Instance.GetHeavenWeaponAwakenCfg((int)id * 100 + level)).OfType<JSCHeavenWeaponAwakenCfg>();

    public JSCSkillUpgradeCfg? GetSkillUpCfg(int skill)
    {
        var found = NoSkill;
        foreach (var row in Awakenings)
            if (row.skill_id == skill) found = row.awaken_skillupgrade;
            else if (row.skill_id_pro == skill) found = row.awaken_skillupgrade_pro;
        return CfgMgr.Instance.GetSkillUpgradeCfg(found);
    }

    /// <summary>Works out what follows from its levels.</summary>
    public void UpdateData() => Recompute();

    partial void Recompute();
}

partial class GodEquipData
{
    readonly Dictionary<uint, GodEquipUnit> weapons = [];
    readonly Dictionary<uint, GodEquipUnit> ofHeroes = [];

    /// <summary>Null when no hero of the roster has this weapon.</summary>
    public GodEquipUnit? GetGodEquipUnit(uint id) => weapons.GetValueOrDefault(id);

    /// <summary>The first record of a weapon stays.</summary>
    public void AddGodEquipUnit(GodEquipUnit weapon)
    {
        if (weapons.TryAdd(weapon.id, weapon)) ofHeroes[weapon.heroUnit.id] = weapon;
    }

    public List<int> GodEquipAwakenSkill(uint heroId) => Awakened(heroId, static row => [row.skill_id, row.skill_id_pro]);
    public List<int> GodEquipAwakenSkillGradeIDs(uint heroId) => Awakened(heroId, static row => [row.awaken_skillupgrade, row.awaken_skillupgrade_pro]);

    List<int> Awakened(uint heroId, Func<JSCHeavenWeaponAwakenCfg, int[]> part) =>
        ofHeroes.TryGetValue(heroId, out var weapon) ? [.. weapon.Awakenings.SelectMany(part).Where(static id => id != 0)] : [];
}
