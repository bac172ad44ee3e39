namespace Bannerhall.Game;

/// <summary>What became of one hit.</summary>
/// <param name="value">Health that the target loses.</param>
/// <param name="result">False only for a target that cannot be chosen: projectiles pass it by.</param>
public readonly record struct DamageResult(int value, EDamageType damageType, bool result);

/// <summary>A row of the element table with its factors as a list, one for each element of the target.</summary>
public sealed class ElementVO(elementCfg row)
{
    public elementCfg mpCfg { get; } = row;
    public float[] modulusp { get; } =
        [row.modulus1, row.modulus2, row.modulus3, row.modulus4, row.modulus5, row.modulus6, row.modulus7, row.modulus8];
}

/// <summary>Turns two units and a skill into a hit, a healing or the fate of a buff.</summary>
public static partial class FightFormula
{
    const float HighestRoll = 1.001f, RatingScale = 4000, BaseChance = 0.03f, MostDodge = 0.5f;
    const float LeastSpread = 0.9f, MostSpread = 1.1f;
    const float StrongDefence = 0.8f, WeakDefence = 0.2f;
    const float PerLevel = 0.02f, MostLevelBonus = 0.2f;

    static readonly PerGame<Dictionary<int, ElementVO>> elementDic = new(static () =>
    {
        Dictionary<int, ElementVO> elements = [];
        foreach (var (id, row) in ZAD.CfgDataMgr.GetelementCfgDic()) elements[id] = new ElementVO(row);
        return elements;
    });

    static GameRandom Random => RunningGame.Current.Random;

    public static DamageResult Damage(CombatEntity self, CombatEntity target, int skillID)
    {
        if (target.isNotSelected) return default;
        if (target.antiHurt || UseImmunity(target))
        {
            target.PlayHpTextEffect(1, HeadUpBloodMgr.LabelType.Dodge);
            return new(0, EDamageType.IMMUNITY, true);
        }
        var kind = GetDamageType(self, target, skillID);
        if (kind == EDamageType.DODGE) return new(0, kind, true);

        var raw = GetNormalDamage(self, target, skillID);
        raw = Random.Range(LeastSpread, MostSpread) * (raw + MathF.Sqrt(self.level));
        var value = (int)MathF.Round((kind == EDamageType.WITHSTAND ? raw * 0.5f : raw) + self.finalHurt);
        if (kind == EDamageType.CRIT) value = (int)(value * self.critHurt);
        return Shielded(target, value, kind);
    }

    // A target may be immune to a number of hits.
    static bool UseImmunity(CombatEntity target)
    {
        if (!target.antiNum || target.inUseAntiNum >= target.curAntiNum) return false;
        target.inUseAntiNum++;
        if (target.inUseAntiNum == target.curAntiNum && target.AntiEndEffectID != 0) ZAD.EffectMgr.PlayEffect(target.AntiEndEffectID, target);
        return true;
    }

    static DamageResult Shielded(CombatEntity target, int value, EDamageType kind)
    {
        if (!target.shield || target.curShieldNum < 1) return new(value, kind, true);
        target.curShieldNum -= value;
        if (target.curShieldNum >= 0) return new(0, EDamageType.SHIELD, true);
        value = -target.curShieldNum;
        target.curShieldNum = 0;
        return new(value, kind, true);
    }

    /// <summary>One roll over three bands: the target dodges, the target blocks, the attacker strikes critically.</summary>
    public static EDamageType GetDamageType(CombatEntity self, CombatEntity target, int skillID)
    {
        var type = ZAD.CfgDataMgr.GetskillCfg(skillID)?.type ?? 0;
        if (type > (int)SKILL_TYPE.ST_PUTONG) return EDamageType.NORMAL;
        var roll = Random.Range(0, HighestRoll);
        var dodge = Chance(target.dodge - self.hits, target.dodgeP, MostDodge);
        var block = dodge + Chance(target.withstand - self.wreck, target.withstandP, 1);
        var critical = block + Chance(self.crit - target.tenacity, self.critP, 1);

        if (type == (int)SKILL_TYPE.ST_PUTONG && roll > 0 && roll < dodge) return EDamageType.DODGE;
        if (roll > dodge && roll < block) return EDamageType.WITHSTAND;
        return roll > block && roll < critical ? EDamageType.CRIT : EDamageType.NORMAL;
    }

    static float Chance(float difference, float flat, float most) => RangeValue(difference / (difference + RatingScale) + BaseChance + flat, 0, most);

    /// <summary>The damage before its spread.</summary>
    public static float GetNormalDamage(CombatEntity self, CombatEntity target, int skillID)
    {
        if (self.fightCtrl?.GetSkill(skillID) is not { } skill) return 0;
        if (self.damageType is not (0 or 1)) return 0;
        var (physical, magic) = self.damageType == 0 ? (WeakDefence, StrongDefence) : (StrongDefence, WeakDefence);
        var attack = self.atkPower * (1 + self.atkPowerP - self.atkPowerL);
        var defence = (target.PD * physical + target.MD * magic) * (1 + target.defenseP - target.defenseL);
        var damage = (attack - defence) * GetJianmian(target, 1 + self.hurtP - target.hurtL) * (1 + GetLevelStifle(self, target))
            * (1 + GetElementRestraint(self, target)) * (1 + GetCountryRestraint(self, target) - GetCountryResistance(self, target))
            * (1 + GetStateRestraint(self, target));
        damage = damage * GetSkillAddDamage(self, target, skill) + GetSkillAddValueDamage(self, target, skill);
        if (skill.mpJson.type == (int)SKILL_TYPE.ST_HETIJI) damage *= ZAD.TeamSkillMgr.damage;
        else if (skill.mpJson.type == (int)SKILL_TYPE.ST_NUQI) damage *= 1 + self.ActiveSkillDamageAddPer;
        return MathF.Max(damage, 0);
    }

    /// <summary>Some stages press down who is of a lower level.</summary>
    public static float GetLevelStifle(CombatEntity self, CombatEntity target) =>
        GameMgr.instance?.checkPoint?.cfg is { islvrepress: not 0 } ? RangeValue((self.level - target.level) * PerLevel, -MostLevelBonus, MostLevelBonus) : 0;

    public static float GetElementRestraint(CombatEntity self, CombatEntity target) =>
        target.element != HERO_ELEMENT.NONE && elementDic.Value.TryGetValue((int)self.element, out var own) ? own.modulusp[(int)target.element - 1] : 0;

    public static float GetCountryRestraint(CombatEntity self, CombatEntity target) =>
        self.countryRestraint && self.restraintCountryType != 0 && self.restraintCountryType == target.country ? self.restraintCountryPer : 0;

    public static float GetCountryResistance(CombatEntity self, CombatEntity target) =>
        target.isResistanceCountry && target.resistanceCountryType != 0 && target.resistanceCountryType == self.country ? target.resistanceCountryPer : 0;

    /// <summary>The attacker does more to who is in a certain state.</summary>
    public static float GetStateRestraint(CombatEntity self, CombatEntity target) =>
        self.stateRestraint && self.restraintStateType != 0 && target.buffCtrl.HasBuffState((EBuffState)(1ul << (self.restraintStateType - 1)))
            ? self.restraintStatePer : 0;

    static float Thump(Skill skill) => skill is { isThump: true, thumpAddValue: not 0 } ? skill.thumpAddValue : 1;

    public static float GetSkillAddDamage(CombatEntity self, CombatEntity target, Skill skill)
    {
        var factor = Thump(skill) * skill.damage_add_per;
        var count = Math.Min(self.AddDamageSkillIDs.Count, Math.Min(self.AddDamageValuePer.Count, self.AddDamageValue.Count));
        for (var i = 0; i < count; i++)
            if (self.AddDamageSkillIDs[i] == skill.mTplID) factor = factor * (1 + self.AddDamageValuePer[i] / 10000f) + self.AddDamageValue[i] / 10000f;
        return factor;
    }

    public static float GetSkillAddValueDamage(CombatEntity self, CombatEntity target, Skill skill) => Thump(skill) * skill.damage_add_value;

    public static int Cure(CombatEntity self, CombatEntity target, Skill skill) =>
        (int)MathF.Ceiling((self.atkPower * skill.damage_add_per + skill.damage_add_value) * (1 + target.cureP));

    public static float RangeValue(float value, float min, float max) => value < min ? min : value > max ? max : value;
}
