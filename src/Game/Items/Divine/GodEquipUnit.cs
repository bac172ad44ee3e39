namespace Bannerhall.Game;

/// <summary>
/// The divine weapon of a hero. The server tells its levels with the hero and its refined values when asked; everything
/// else follows from the tables. Lists of four hold attack, health, physical and magic defence, in this order.
/// </summary>
public sealed partial class GodEquipUnit
{
    /// <summary>The row of "skill_upgrade" for skills that the weapon does nothing for.</summary>
    public const int NoSkill = 9999999;

    public const int FirstId = 3190000;

    /// <summary>Stands in a list of values for a level that doesn't exist.</summary>
    public const int NoLevel = -1;

    const int GradeFrom = 3, Main = 4, Materials = 2;
    const int QualityText = 40722;

    // As the server tells it.
    public int strengthLv, awakenLv;
    public uint curStrengExp;

    public HeroUnit heroUnit = null!;

    /// <summary>What the next awakening takes.</summary>
    public readonly uint[] awakenProp = new uint[Materials], awakenPropnum = new uint[Materials];

    public int[] strengthCurAtt = new int[Main], strengthNextAtt = new int[Main];
    public int[] awakenBeforeAtt = new int[Main], awakenCurAtt = new int[Main], awakenNextAtt = new int[Main];

    /// <summary>From strengthening, awakenings and refining together.</summary>
    public readonly int[] allAtt = new int[Main];

    public int needStrengExp;
    public string infoDes = "", awakenLvDes = "", awakenDesStr = "";
    string[]? awakenDes;

    public GodEquipUnit(int id)
    {
        this.id = id;
        cfg = CfgMgr.Instance.GetItemCfg(id) ?? throw new ArgumentException($"The table item has no row {id}.");
        (name, quatily, heroID) = (cfg.name, cfg.level, (uint)cfg.hero_id);
        (quatilyLvStr, quatilyStr) = (GetQuatilyLvStr(), GetQuatilyStr());
        fullName = JSUtil.GetColorTxt(name + quatilyStr, quatily);
        refineAttList = [.. Enumerable.Range(0, GodEquipRefineUnit.Count).Select(static index => new GodEquipRefineUnit(index))];
        UpdateData();
    }

    public int id { get; }

    /// <summary>Who has ascended grows his weapon with the chips of the one that he had.</summary>
    public int Chip => id - GodEquipData.ChipToWeapon - (heroUnit.feishengHeroId > 0 ? (int)heroID - heroUnit.feishengHeroId : 0);

    public uint heroID { get; }
    public JSCItemCfg cfg { get; }
    public string name { get; }
    public int quatily { get; }
    public string quatilyLvStr { get; }
    public string quatilyStr { get; }

    /// <summary>With its quality, in the quality's colour.</summary>
    public string fullName { get; }

    static GodEquipData Weapons => ZORUR.GameDataMgr.godEquipData;

    /// <summary>Null while the game starts: heroes and their weapons are made before the player.</summary>
    static PlayerData? Player => ZORUR.GameDataMgr.playerData;

    public JSCHeavenWeaponStrengthenCfg? strengthCurCfg => CfgMgr.Instance.GetHeavenWeaponStrengthenCfg(quatily * 1000 + strengthLv);
    public JSCHeavenWeaponStrengthenCfg? strengthNextCfg =>
        strengthLv >= GodEquipData.MaxStrengthLv ? null : CfgMgr.Instance.GetHeavenWeaponStrengthenCfg(quatily * 1000 + strengthLv + 1);

    public JSCHeavenWeaponAwakenCfg? awakenCurCfg => Awakening(awakenLv);
    public JSCHeavenWeaponAwakenCfg? awakenBeforeCfg => awakenLv == 0 ? null : Awakening(awakenLv - 1);
    public JSCHeavenWeaponAwakenCfg? awakenNextCfg => awakenLv >= cfg.awaken_lv ? null : Awakening(awakenLv + 1);

    /// <summary>What each awakening so far has brought.</summary>
    public IEnumerable<JSCHeavenWeaponAwakenCfg> Awakenings => Enumerable.Range(1, awakenLv).Select(Awakening).OfType<JSCHeavenWeaponAwakenCfg>();

    /// <summary>The weapon made for a hero; heroes of lower grades have none.</summary>
    public static GodEquipUnit? Of(HeroUnit hero)
    {
        var weapon = (int)hero.id + FirstId;
        return hero.unAdd >= 1 && hero.IntelligenceTip >= GradeFrom && CfgMgr.Instance.GetItemCfg(weapon) != null
            ? new GodEquipUnit(weapon) { heroUnit = hero }
            : null;
    }

    /// <summary>Works out what follows from its levels, its refined values and the player's level.</summary>
    public void UpdateData()
    {
        ResetRefineAttListSort();
        var (awakening, before) = (awakenCurCfg, awakenBeforeCfg);
        (infoDes, awakenLvDes) = (awakening?.heaven_weapon_des ?? "", awakening?.awaken_des ?? "");
        // At its last awakening a weapon names no material: the last ones stay in sight.
        awakenProp[0] = (uint)(awakening is { awaken_item1: not 0 and var first } ? first : before?.awaken_item1 ?? 0);
        awakenProp[1] = (uint)(awakening is { awaken_item2: not 0 and var second } ? second : before?.awaken_item2 ?? 0);
        (awakenPropnum[0], awakenPropnum[1]) = ((uint)(awakening?.awaken_num1 ?? 0), (uint)(awakening?.awaken_num2 ?? 0));

        var strength = strengthCurCfg;
        needStrengExp = strength?.need_exp ?? 0;
        (strengthCurAtt, strengthNextAtt) = (Values(strength, 0), Values(strengthNextCfg, NoLevel));
        (awakenBeforeAtt, awakenCurAtt, awakenNextAtt) = (Values(before, NoLevel), Values(awakening, 0), Values(awakenNextCfg, NoLevel));
        for (var i = 0; i < Main; i++) allAtt[i] = strengthCurAtt[i] + awakenCurAtt[i] + refineAttList[i].refineAttValue;
        SumRefined();
    }

    public string GetQuatilyLvStr() => CfgMgr.Instance.GetHeavenWeaponQualityCfg(quatily)?.des ?? "";
    public string GetQuatilyStr() => Text(QualityText, GetQuatilyLvStr());
    public string GetIconName() => awakenCurCfg?.big_icon ?? "";

    /// <summary>What each awakening gives, from the first to the last.</summary>
    public string[] GetAwakenDes() => awakenDes ??= [.. Enumerable.Range(1, cfg.awaken_lv).Select(level => Awakening(level)?.awaken_des ?? "")];

    /// <summary>A line an awakening; those reached are green.</summary>
    public string GetAwakenDesInColor() =>
        awakenDesStr = string.Concat(GetAwakenDes().Select((line, i) => awakenLv >= i + 1 ? $"[00ff00]{line}[-]\n" : $"[BAA178]{line}[-]\n"));

    /// <summary>What the awakenings make of a skill; the last one that names it counts.</summary>
    public JSCSkillUpgradeCfg? GetSkillUpCfg(int skill)
    {
        var found = NoSkill;
        foreach (var row in Awakenings)
        {
            if (row.skill_id == skill) found = row.awaken_skillupgrade;
            if (row.skill_id_pro == skill) found = row.awaken_skillupgrade_pro;
        }
        return CfgMgr.Instance.GetSkillUpgradeCfg(found) ?? CfgMgr.Instance.GetSkillUpgradeCfg(NoSkill);
    }

    /// <summary>Whether it can grow in any way now.</summary>
    public bool isRedHint() => isCanAwaken() || isCanRefine() || isCanStreng();

    public bool isCanAwaken() =>
        awakenLv < cfg.awaken_lv && Enumerable.Range(0, Materials).All(i => Bag.IshavePropByNum(awakenProp[i], (int)awakenPropnum[i]));

    public bool isCanRefine() =>
        awakenLv > 0 && Enumerable.Range(0, Weapons.refineNeedProp.Length).Any(grade => CanGain(grade) && Weapons.CanPayRefining(grade, times: 1));

    public bool isCanStreng() => IsBelowHighest && HasExperience;

    /// <summary>It grows up to level 200, and to twice the player's level.</summary>
    public bool IsBelowHighest => strengthLv < GodEquipData.MaxStrengthLv && strengthLv < 2 * (Player?.Level ?? 0);

    /// <summary>The bag holds enough for the next level.</summary>
    public bool HasExperience
    {
        get
        {
            long gathered = 0, missing = (long)needStrengExp - curStrengExp;
            for (var i = 0; i < Weapons.strengthNeedProp.Length; i++)
            {
                var held = Bag.GetPropUnitCount(Weapons.strengthNeedProp[i]);
                gathered += (long)held * Weapons.strengthNeedPropNum[i];
                if (held > 0 && gathered >= missing) return true;
            }
            return false;
        }
    }

    /// <summary>The chips that all further awakenings take.</summary>
    public long ChipsToAwaken => Enumerable.Range(awakenLv, Math.Max(0, cfg.awaken_lv - awakenLv)).Sum(level => (long)(Awakening(level)?.awaken_num1 ?? 0));

    JSCHeavenWeaponAwakenCfg? Awakening(int level) => CfgMgr.Instance.GetHeavenWeaponAwakenCfg(id * 100 + level);

    static int[] Values(JSCHeavenWeaponStrengthenCfg? row, int missing) =>
        row == null ? [missing, missing, missing, missing] : [row.att_value_1, row.att_value_4, row.att_value_2, row.att_value_3];

    static int[] Values(JSCHeavenWeaponAwakenCfg? row, int missing) =>
        row == null ? [missing, missing, missing, missing] : [row.att_value_1, row.att_value_2, row.att_value_3, row.att_value_4];
}
