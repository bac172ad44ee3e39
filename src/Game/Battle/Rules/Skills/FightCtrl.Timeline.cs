namespace Bannerhall.Game;

/// <summary>The course of a cast, frame by frame.</summary>
public sealed partial class FightCtrl
{
    const int Unlimited = -1;

    readonly List<DamageSeparationSkill> damageSeparationSkillList = [];
    DamageSeparationSkill? curDamageSeparationSkill;

    ESkillState skillState;
    ESkillStateEvent skillEffectState = ESkillStateEvent.ESKILL_EVENT_BEFORE;

    // Times on the cast's own clock, which stands still with the unit.
    float realUseSkillTime, curTime, skillRstTime, shootSkillRstTime, skillRstEndTime, endUseSkillTime;
    float curSkillActionStartTime, curSoundStartTime;
    int curSkillActionIndex = None, curSoundIndex;
    int activecount = None, effectCount;
    bool isSkillBreak, isLastHurt;

    public void Step()
    {
        if (isUsingSkill)
        {
            curTime += Delta;
            if (skillState == ESkillState.ESKILL_CASTING) skillState = ESkillState.ESKILL_CALCU_BEFORE;
            UpdateCalcuSkillRst();
            if (curUseSkill is { } skill) UpdateSkillAction(skill);
            UpdatePostRealUseSkill();
            if (curUseSkill is { } still) UpdatePlaySound(still);
            if (curUseSkill != null) UpdateProgressSound();
        }
        if (damageSeparationSkillList.Count > 0) UpdateCalcuShootSkillRst();
    }

    // Every hit is prepared at least a frame before it lands.
    void UpdateCalcuSkillRst()
    {
        if (skillState != ESkillState.ESKILL_CALCU_BEFORE || curUseSkill is not { } skill) return;
        if (skillEffectState == ESkillStateEvent.ESKILL_EVENT_BEFORE)
        {
            GetSkillHitList(null);
            if (MayPlayEffects()) SkillEffect(skill, ESkillStateEvent.ESKILL_EVENT_BEFORE, null);
            skillEffectState = ESkillStateEvent.ESKILL_EVENT_AFTER;
            return;
        }
        if (curTime < skillRstTime) return;

        isSkillBreak = false;
        isLastHurt = IsLastHit(skill);
        CalcuSkillRst(true);
        if (isSkillBreak || !ReferenceEquals(curUseSkill, skill)) return;      // the hit ended the cast

        var row = skill.mpJson;
        var isDone = row.last_type ? curTime >= skillRstEndTime : activecount >= row.activecount;
        if (isDone) skillState = ESkillState.ESKILL_CALCU_AFTER;
        else skillEffectState = ESkillStateEvent.ESKILL_EVENT_BEFORE;
        if (row.last_type) skillRstTime += row.damage_time;
        else
        {
            if (!isDone && activecount <= skill.activeSpacing.Length) skillRstTime += skill.activeSpacing[activecount - 1];
            activecount++;
        }
    }

    bool IsLastHit(Skill skill) => skill.mpJson.last_type ? curTime >= skillRstEndTime : activecount >= skill.mpJson.activecount;

    bool MayPlayEffects()
    {
        if (effectCount == Unlimited) return true;
        if (effectCount < 1) return false;
        effectCount--;
        return true;
    }

    void UpdateSkillAction(Skill skill)
    {
        if (curSkillActionIndex < 0 || curSkillActionIndex >= Math.Min(skill.action.Length, skill.actionTime.Length)) return;
        if (curTime - curSkillActionStartTime >= skill.actionTime[curSkillActionIndex] * entity.atkSpeed) PlayAction();
    }

    void PlayAction()
    {
        var skill = curUseSkill!;
        if (++curSkillActionIndex >= Math.Min(skill.action.Length, skill.actionTime.Length)) return;
        if (entity.characterAnim.Alive() is not { } animation) return;
        animation.Play(skill.action[curSkillActionIndex], skill.actionTime[curSkillActionIndex] * entity.atkSpeed, true);
        curSkillActionStartTime = curTime;
    }

    void UpdatePostRealUseSkill()
    {
        if (skillState != ESkillState.ESKILL_CALCU_AFTER || curTime < endUseSkillTime || curUseSkill is not { } skill) return;
        var row = skill.mpJson;
        if (row.endaction != "") entity.characterAnim.Alive()?.Play(row.endaction, 0, false);
        if (row.followskill != 0)
        {
            if (row.followskill == skill.mTplID) EDebug.LogError($"{skill.mTplID}后置技能与本技能ID相同");
            SetNextSkillID(row.followskill, false);
        }
        SkillClear();
        SkillEnded.Raise(skill.mTplID, entity.id, entity.InstanceId, skillEndEv);
    }

    void UpdatePlaySound(Skill skill)
    {
        if (curSoundIndex >= Math.Min(skill.sound.Length, skill.soundTime.Length)) return;
        if (curTime - curSoundStartTime < skill.soundTime[curSoundIndex] * entity.atkSpeed) return;
        ZAD.SoundMgr.PlaySound(skill.sound[curSoundIndex]);
        curSoundStartTime = curTime;
        curSoundIndex++;
    }

    void UpdateProgressSound()
    {
        if (pb is not { hide: false } bar || ZAD.CameraShotMgr.isCameraShotRunning) return;
        if (progressTime <= 0) EDebug.LogError("吟唱时间为0,无法显示吟唱条");
        var ratio = progressTime <= 0 ? 1 : (curTime - realUseSkillTime) / progressTime;
        if (ratio < 1) bar.SetPb(ratio);
        else
        {
            bar.Hide();
            entity.blood?.ShowFocus();
        }
    }

    /// <summary>The cast is over.</summary>
    void SkillClear()
    {
        if (curUseSkill is { } skill)
        {
            foreach (var effect in skill.castingEffect) ZAD.EffectMgr.ClearLoopEffect(entity.InstanceId, effect);
            foreach (var effect in skill.effect) ZAD.EffectMgr.ClearLoopEffect(entity.InstanceId, effect);
        }
        skillState = ESkillState.ESKILL_NONE;
        isSkillBreak = true;
        curUseSkillIndex = None;
        curUseSkill = null;
        isUsingCD = false;
        atkTarget = null;
        castHits.Clear();
        sputterList.Clear();
        allDelayID.Clear();      // what is still to come of it comes
        center = lastCenter = Vector3.Zero;
    }

    // One a frame at most: those behind it wait for the next.
    void UpdateCalcuShootSkillRst()
    {
        for (var i = 0; i < damageSeparationSkillList.Count; i++)
        {
            var shot = damageSeparationSkillList[i];
            shot.shootSkillRstTime -= Delta;
            if (shot.shootSkillRstTime > 0 || shot.isFree) continue;
            damageSeparationSkillList.RemoveAt(i);
            curDamageSeparationSkill = shot;
            if (FindSkillByIndex(shot.skillIndex) is { } skill)
            {
                isLastHurt = IsLastHit(skill);
                CalcuSkillRst(false);
                activecount++;
            }
            curDamageSeparationSkill = null;
            shot.Recycle();
            idleShots.Add(shot);
            return;
        }
    }
}
