namespace Bannerhall.Game;

/// <summary>The numbers a unit fights with. Rates in floats are fractions, rates in ints ten-thousandths.</summary>
public partial class CombatEntity
{
    float attack, physicalDefence, magicDefence;
    bool forceShifted;

    public int level;
    public int viewLevel;
    public int viewGrade;
    public int starLevel;
    public int atkType;
    public int damageType;
    public HERO_ELEMENT element;

    public float atkPower { get => attack; set => attack = Whole(value); }
    public float PD { get => physicalDefence; set => physicalDefence = Whole(value); }
    public float MD { get => magicDefence; set => magicDefence = Whole(value); }
    public float atkPowerP, atkPowerL, defenseP, defenseL;
    public float hurtP, hurtL, finalHurt, critHurt, cureP, rHurt, vampire;
    public float ActiveSkillDamageAddPer;

    public float hits, dodge, wreck, withstand, crit, tenacity;
    public float hitsP, dodgeP, wreckP, withstandP, critP, tenacityP;
    public int stable, unyielding, notInvade;

    float health;

    public virtual float hp
    {
        get => health;
        set
        {
            health = value;
            Tell(EAIEventtype.HP, PerHP);
        }
    }

    public float maxHp;

    /// <summary>Health in whole per cent, rounded up: a living unit never shows 0.</summary>
    public int PerHP => (int)MathF.Ceiling(hp / maxHp * 100);

    public float rage, maxRage;
    public int rageGrowth;
    public float AddAngerRatio;
    public int beHurtAnger;
    public int angerSecDecNum;
    public int reduceRageNum;

    /// <summary>Times the unit's actions take: below 1 is faster.</summary>
    public float atkSpeed;
    public float runSpeed;
    public float originSpeed;
    public float atkRange;
    public float atkDis, viewDis;
    public float findEnemyRange;
    public float tauntDistance;

    public float HPRstNum, HPRstPer, HPSecDecNum, HPSecDecPer;
    public int AuraAddHPRadius, AuraAddHPNum, AuraAddHPPer;
    public int AuraReduceHPRadius, AuraReduceHPNum, AuraReduceHPPer;

    public int curAntiNum, inUseAntiNum, AntiEndEffectID, curShieldNum;

    public int restraintCountryType, restraintStateType, resistanceCountryType;
    public float restraintCountryPer, restraintStatePer, resistanceCountryPer;
    public float controlBuffTimeBonus, controlBuffTimeBonusPer;

    /// <summary>Something pushes or pulls the unit.</summary>
    public bool forceShift
    {
        get => forceShifted;
        set
        {
            if (forceShifted == value) return;
            forceShifted = value;
            if (IsMarshalMoving) FORCE_SHIFT_OVER.Raise(InstanceId);
        }
    }

    /// <summary>The attribute step of a replay; other keys mean nothing.</summary>
    public void SetAttr(string key, float value)
    {
        switch (key)
        {
            case "atkSpeed":
                atkSpeed = value;
                break;
            case "runSpeed":
                runSpeed = value;
                SetRunSpeed(value);
                break;
            case "modelScale":
                modelScale = value;
                SetModelScale();
                break;
        }
    }

    public bool TargetBuffCheck(int buffID) => atkTarget is { } enemy && enemy.buffCtrl.IsHaveBuff(buffID);

    /// <summary>Works the attributes out again from the unit's base values and its buffs.</summary>
    public virtual void CalcuFinalProp() { }

    /// <summary>Takes over the attribute bonuses of the kind of battle being fought.</summary>
    public virtual void AssinPlusAtt() { }

    static float Whole(float value) => MathF.Max(0, MathF.Truncate(value));
}
