namespace Bannerhall.Game;

/// <summary>Who asks for casts, and who breaks them off.</summary>
public sealed partial class FightCtrl
{
    public const int NoTargetText = 40110;
    const int NoRageText = 40111, ForbiddenText = 40114;
    const int BreakEffect = 145;

    /// <summary>Fights by itself. What could not be cast is tried again until it can.</summary>
    public void Fight()
    {
        if (!entity.canAttack && entity.unitType != UnitType.Devil || isUsingSkill) return;
        if (GetNextSkillIndex() is >= 0 and var next) UseSkill(next);
    }

    /// <summary>The player pressed a skill's button; he is told why nothing happens.</summary>
    /// <param name="button">Where it is, from the middle of the screen.</param>
    public void UseSkillUI(int index, Action? call = null, Vector2 button = default)
    {
        var answer = UseSkill(index);
        var text = answer switch
        {
            EFightRst.EFIGHT_ERR_DISUSEING => ForbiddenText,
            EFightRst.EFIGHT_ERR_NOANGER => NoRageText,
            EFightRst.EFIGHT_ERR_NOTARGET or EFightRst.EFIGHT_ERR_DISTANCE => NoTargetText,
            _ => 0,
        };
        if (answer == EFightRst.EFIGHT_OK) TellSuccess(call);
        else if (text != 0) BattleTexts.ShowAt(button, Text(text));
    }

    /// <summary>The battle screen casts a rage skill for the player; a healing one only when somebody needs it.</summary>
    public bool UseSkillAuto(Skill skill, Action? call = null)
    {
        if (!ActiveSkillFillConsume(skill)) return false;
        if (skill.mpJson.fun_type == (int)ESkillFunType.EABLESSING_TYPE && !IsAnybodyHurt()) return false;
        if (UseSkill(skill.index) != EFightRst.EFIGHT_OK) return false;
        TellSuccess(call);
        return true;
    }

    static bool IsAnybodyHurt()
    {
        foreach (var hero in HeroMgr.instance.GetAllHeros())
            if (hero.hp < hero.maxHp / 2) return true;
        return false;
    }

    void TellSuccess(Action? call)
    {
        call?.Invoke();
        SkillCast.Raise(entity.id, 1);
    }

    public EFightRst UseSkillByID(int skillID) => IndexOf(skillID) is >= 0 and var index ? UseSkill(index) : EFightRst.EFIGHT_ERR;

    /// <summary>The last thing a unit does; each skill takes the place of the one before.</summary>
    public void DeathUsingSkill()
    {
        for (var i = 0; i < deathSkills.Count; i++) UseSkill(deathSkills[i].index);
    }

    /// <summary>Breaks the cast off.</summary>
    /// <param name="isForce">Also when the unit resists.</param>
    public void BreakSkill(bool isForce)
    {
        if (curUseSkill is not { } skill || !isForce && entity.antiBreak) return;
        Battle?.UIskillHurtShow?.ClearSkillShow(entity.id, skill.mTplID);
        if (skill.breakskill && pb is { hide: false }) ZAD.EffectMgr.PlayEffect(BreakEffect, entity);
        StopDelayedCalls();
        BreakBuff();
        if (pb is { } bar)
        {
            bar.Hide();
            if (!ZAD.CameraShotMgr.isCameraShotRunning) entity.blood?.ShowFocus();
        }
        Thaw();
        SkillClear();
    }

    /// <summary>Takes back the buffs that the caster gave itself for the cast.</summary>
    void BreakBuff()
    {
        if (curUseSkill is not { } skill) return;
        for (var i = 0; i < skill.buffid.Length; i++)
            if (skill.buffbreak[i] && skill.bufftarget[i] == ESkillBuffTarget.SELF) entity.buffCtrl.RemoveBuffByID(skill.buffid[i]);
    }

    public void RemoveLoopEff()
    {
        if (curUseSkill is not { } skill) return;
        var ev = new RemoveEffect { instanceID = entity.InstanceId };
        foreach (var effects in (int[][])[skill.castingEffect, skill.effect])
            foreach (var effect in effects)
            {
                ev.id = effect;
                ZEventCenter.DispatchEvent(ev);
            }
    }

    /// <summary>Holds what the cast has put off, while the unit is frozen.</summary>
    public void SetDelayPauseState(bool isPause)
    {
        foreach (var id in allDelayID) BehaviourUtil.SetPause(id, isPause);
    }

    /// <summary>A camera shot makes the unit cast, whatever speaks against it.</summary>
    /// <param name="hostId">The unit to aim at; 0 leaves the target.</param>
    public void ForceUsingSkill(int skillId, int hostId, int effectId) => ForceUsingSkillInAnaly(skillId, hostId, effectId, null, null);

    /// <summary>The same for a tool that tries out when effects should play.</summary>
    public void ForceUsingSkillInAnaly(int skillId, int hostId, int effectId, float[]? castEffTime_list, float[]? skillEffTime_list)
    {
        if (skillList.Count == 0 || isOver) return;
        Commit(Math.Max(0, IndexOf(skillId)));
        curUseSkill!.castingEffectTime = castEffTime_list ?? curUseSkill.castingEffectTime;
        curUseSkill.effectTime = skillEffTime_list ?? curUseSkill.effectTime;
        if (hostId != 0) entity.atkTarget = Battle?.GetEntityByID(false, hostId);
        UseingSkill();
        if (ZAD.EffectMgr.SetCameraShotViewEffect(entity.InstanceId, effectId) is { } shown)
            EffectMgr.EffectShown.Raise(effectId, shown);
    }

    /// <summary>Casts a skill as an editor has just changed it.</summary>
    public void ForceUsingSkillInSkillEditor(skillCfg cfg)
    {
        if (skillList.Count == 0 || isOver) return;
        var place = Math.Max(0, IndexOf(cfg.id));
        skillList[place] = entity.skillDic.TryGetValue((uint)cfg.id, out var learned) && learned.IsUpgrade
            ? new Skill(cfg, place, learned.level, entity) : new Skill(cfg, place, entity);
        Commit(place);
        UseingSkill();
    }
}
