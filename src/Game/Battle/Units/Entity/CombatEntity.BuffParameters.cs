namespace Bannerhall.Game;

/// <summary>What the unit's buffs hold for its special rules, as of the last <see cref="CalcuFinalProp"/>.</summary>
public partial class CombatEntity
{
    public List<int> AddDamageSkillIDs = [], AddDamageValue = [], AddDamageValuePer = [];

    public int changeOldSkillID, changeNewSkillID, changeSkillPro;
    public int thumpSkillID;
    public float thumpAddValue;
    public int skillTimesID, skillTimesNum, skillTimesBuff;
    public int skillRandAddBuffID, skillRandAddBuff, skillRandAddBuffPer;

    public int hpLineNum, hpLineBuffID, hpLineUpBuffID, hpLineCleaveAddBuff, hpLineUpFrameCount;
    public int deathHarvestLine, deathHarvestPer;

    /// <summary>Uses left of near-death protections, by buff id; allies share the count.</summary>
    public readonly Dictionary<int, int> NDPNum = [];
    public int NDPAddBuff, NDPAddBuff02;
    public int whenCritAddBuffID;
    public int BeAttackedLaterSkillID, BeAttackedLaterEffectID, BeattackedLaterSpeed;
    public int DeathLaterHeroID, DeathLaterEffectID, DeathLaterSpeed;

    public int superArmor;
    public float superArmorTime, curSuperArmor, curSuperArmorTime;

    public int tankBuffID, tankBuffRand, tankSelfBuffID, HTBuffID;
    public int cleaveSkillID, cleaveBuffID;
    public int runeNum, runeNumAllSkill, runeDisappearTime;
    public int runeTakeEffectNum, runeTakeEffectBuffID, runeTakeEffectBuffID01, runeTakeEffectBuffID02;
    public float runeTime;
    public float godDownTweenTime, petrifiedChangeTime;
    public int antiDebuffDiscreteID, antiDebuffDiscreteAddBuffID;

    /// <summary>A buff that applies itself again once per period.</summary>
    public int discreteBuffID;
    public float discreteBuffTime, discreteBuffTimer;

    public int inReduceRecoveryHPState, mReduceRecoveryHPPer;
    public int hidePart;

    public bool disMove => Has(EBuffState.DIS_MOVE);
    public bool disNormalattack => Has(EBuffState.DIS_NORMALATTACK);
    public bool disUseskill => Has(EBuffState.DIS_USESKILL);
    public bool disUseActionSkill => Has(EBuffState.DIS_USE_ACTIVESKILL);
    public bool dizzy => Has(EBuffState.DIZZY);
    public bool antiControl => Has(EBuffState.ANTI_CONTROL);
    public bool antiHurt => Has(EBuffState.ANTI_HURT);
    public bool antiNum => Has(EBuffState.ANIT_NUM);
    public bool shield => Has(EBuffState.SHIELD);
    public bool antiMove => Has(EBuffState.ANTI_MOVE);
    public bool antiBuff => Has(EBuffState.ANTI_BUFF);
    public bool antiBreak => Has(EBuffState.ANTI_BREAK);
    public bool countryRestraint => Has(EBuffState.COUNTRY_RESTRAINT);
    public bool stateRestraint => Has(EBuffState.STATE_RESTRAINT);
    public bool AuraAddHP => Has(EBuffState.AURA_ADDHP);
    public bool AuraReduceHP => Has(EBuffState.AURA_REDUCEHP);
    public bool NearDeathProtect => Has(EBuffState.NEAR_DEATH_PROTECT);
    public bool BeAttackedLater => Has(EBuffState.BEATTACKED_LATER);
    public bool DeathLater => Has(EBuffState.DEATH_LATER);
    public bool isHide => Has(EBuffState.HIDE);
    public bool isPauseUpdate => Has(EBuffState.PAUSE_UPDATE);
    public bool isBerserker => Has(EBuffState.BERSERKER);
    public bool isHpLineState => Has(EBuffState.HP_LINE_STATE);
    public bool runeState => Has(EBuffState.RUEN_STATE);
    public bool godDownState => Has(EBuffState.GOD_DOWN);
    public bool antiDebuffDiscrete => Has(EBuffState.ANIT_DEBUFF_DISCRETE);
    public bool isPetrified => Has(EBuffState.PETREFIED_STATE);
    public bool isChangeSkill => Has(EBuffState.CHANGE_STATE);
    public bool isWhenCritAddBuff => Has(EBuffState.WHEN_CIRT_ADDBUFF);
    public bool isThumpState => Has(EBuffState.THUMP_STATE);
    public bool isReduceRageHp => Has(EBuffState.REDUCE_RAGE_HP);
    public bool runeStateAllSkill => Has(EBuffState.RUNE_STATE_ALL_SKILL);
    public bool isDeathHarvest => Has(EBuffState.DEATH_HARVEST_STATE);
    public bool isResistanceCountry => Has(EBuffState.COUNTRY_RESISTANCE);
    public bool isTimeBomb => Has(EBuffState.TIME_BOMB);
    public bool isPlagueDust => Has(EBuffState.PLAGUE_DUST);
    public bool isInfection => Has(EBuffState.INFECTION);
    public bool isFierceWind => Has(EBuffState.FIERCE_WIND);

    // A unit whose set-up makes no buff controller (a gate) holds no state.
    bool Has(EBuffState state) => buffCtrl?.HasBuffState(state) ?? false;
}
