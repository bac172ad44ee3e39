namespace Bannerhall.Game;

/// <summary>Which skill comes next, and whether it may be cast now.</summary>
public sealed partial class FightCtrl
{
    const int DevilSkillText = 50416, AboveNormal = 280;

    /// <summary>The column "trigger" of skills.</summary>
    enum Trigger { ByBattleKind, ByChance, Ordinary, RageFull }

    public bool IsRageFull => entity.rage >= entity.maxRage;

    /// <summary>The next skill's place in the list; below 0 while there is none.</summary>
    public int GetNextSkillIndex()
    {
        if (FindSkillByIndex(nextUseSkillIndex) != null) return nextUseSkillIndex;
        if (FindSkillByIndex(AInextUseSkillIndex) is { isInCD: false } wanted)
        {
            nextUseSkillIndex = AInextUseSkillIndex;
            AInextUseSkillIndex = None;
            if (entity.unitType == UnitType.Devil)
                BattleTexts.Float(FLOAT_TEXT_ID.Float_normal, AboveNormal, Text(DevilSkillText, wanted.mpJson.name));
            return nextUseSkillIndex;
        }
        return nextUseSkillIndex = ChangedByBuff(Choose());
    }

    int Choose()
    {
        var choice = None;
        var isRandomTurn = false;      // one random attack has missed its roll: the next takes its place
        for (var i = 0; i < skillList.Count; i++)
        {
            var row = skillList[i].mpJson;
            if (skillList[i].isInCD || IsForbidden(row) || row.fun_type is 5 or 7 or 8 || !IsTriggered(row, ref isRandomTurn)) continue;
            SetSkillIndex(choice, ref choice, i);
        }
        return choice;
    }

    bool IsForbidden(skillCfg row) =>
        entity.isPetrified || (row.type == (int)SKILL_TYPE.ST_PUTONG ? entity.disNormalattack : entity.disUseskill);

    bool IsTriggered(skillCfg row, ref bool isRandomTurn)
    {
        switch ((Trigger)row.trigger)
        {
            case Trigger.ByBattleKind:
                return IsRageFull && IsRageSkillAutomatic;
            case Trigger.ByChance:
                if (lastUseSkillID != row.preskill) return false;
                lastUseSkillID = None;
                return Roll(row.probability);
            case Trigger.Ordinary:
                if (row.preskill >= 1 && row.preskill != lastUseSkillID) return false;
                if (!row.is_rand_atk) return true;
                if (!isRandomTurn && !Roll(row.probability))
                {
                    isRandomTurn = true;
                    return false;
                }
                isRandomTurn = false;
                return true;
            case Trigger.RageFull:
                return IsRageFull;
            default:
                return false;
        }
    }

    // Elsewhere the player, or the battle screen for him, casts the heroes' rage skills.
    bool IsRageSkillAutomatic => Battle?.passType switch
    {
        PassType.PT_Fight_GadSkill => entity is { unitType: not UnitType.Devil, unitCamp: UnitCamp.HOSTIL },
        { } rule => rule.CastsByItself(),
        null => false,
    };

    /// <summary>Keeps the better of two: by kind, then by trigger, then by id.</summary>
    public void SetSkillIndex(int skillIndex, ref int retSkillIndex, int newSkillIndex)
    {
        retSkillIndex = skillIndex == None || Rank(newSkillIndex).CompareTo(Rank(skillIndex)) < 0 ? newSkillIndex : skillIndex;

        (int, int, int) Rank(int index) => (skillList[index].mpJson.type, skillList[index].mpJson.trigger, skillList[index].mTplID);
    }

    // A buff may put another skill in the place of the chosen one.
    int ChangedByBuff(int choice)
    {
        if (choice == None || !entity.isChangeSkill || entity.changeOldSkillID == 0 || entity.changeNewSkillID == 0
            || skillList[choice].mTplID != entity.changeOldSkillID || !Roll(entity.changeSkillPro)) return choice;
        for (var i = 0; i < skillList.Count; i++)
            if (skillList[i].mTplID == entity.changeNewSkillID && CanUseSkill(i) == EFightRst.EFIGHT_OK) return i;
        return choice;
    }

    public EFightRst CanUseSkill(int index)
    {
        if (FindSkillByIndex(index) is not { } skill) return EFightRst.EFIGHT_ERR_NOSKILL;
        var row = skill.mpJson;
        if (row.type != (int)SKILL_TYPE.ST_HETIJI && IsForbidden(row))
            return row.type == (int)SKILL_TYPE.ST_PUTONG ? EFightRst.EFIGHT_ERR_DISNORMAL : EFightRst.EFIGHT_ERR_DISUSE;
        var target = row.if_target ? entity.atkTarget : null;
        if (row.if_target && target is null) return EFightRst.EFIGHT_ERR_NOTARGET;
        if (row.type == (int)SKILL_TYPE.ST_NUQI)
        {
            if (!ActiveSkillFillConsume(skill)) return EFightRst.EFIGHT_ERR_NOANGER;
            if (!ActiveSkillForbid(skill)) return EFightRst.EFIGHT_ERR_DISUSEING;
        }
        if (target is not null && !skill.CheckUseDistance(entity.position, target.position, entity.halfwidth + target.halfwidth))
            return EFightRst.EFIGHT_ERR_DISTANCE;
        if (row is { type: (int)SKILL_TYPE.ST_NUQI, fun_type: (int)ESkillFunType.EATTACK_TYPE } && entity.bvrCtrl?.curBehaviorID != EBehaviorID.Fight)
            return EFightRst.EFIGHT_ERR_UNFIGHT;
        return skill.isInCD ? EFightRst.EFIGHT_ERR_CDTIME : EFightRst.EFIGHT_OK;
    }

    /// <summary>Whether there is rage enough for a rage skill.</summary>
    public bool ActiveSkillFillConsume(Skill skill) => skill.mpJson.type == (int)SKILL_TYPE.ST_NUQI && IsRageFull;

    /// <summary>Whether a rage skill is not forbidden.</summary>
    public bool ActiveSkillForbid(Skill skill) => skill.mpJson.type == (int)SKILL_TYPE.ST_NUQI && !entity.disUseActionSkill;

    /// <summary>Makes a skill the next one; 1, or -1 when the unit lacks it.</summary>
    public int SetNextSkillID(int skillid, bool isClearCD)
    {
        var index = IndexOf(skillid);
        if (index < 0) return None;
        nextUseSkillIndex = index;
        if (isClearCD) skillList[index].mLastUseTime = float.MinValue;
        return 1;
    }

    /// <summary>The same for AI rules: the skill waits until its cooldown is over.</summary>
    public int SetNextSkillIDByAI(int skillid)
    {
        var index = IndexOf(skillid);
        if (index < 0) return None;
        AInextUseSkillIndex = index;
        return 1;
    }
}
