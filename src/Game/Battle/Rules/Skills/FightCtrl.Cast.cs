namespace Bannerhall.Game;

/// <summary>The start of a cast.</summary>
public sealed partial class FightCtrl
{
    const int EffectsOff = 1;
    const int ShakeAtStart = 1;

    readonly Dictionary<int, int> useSkillTimesDic = [];
    readonly ZEvent guideUsingSkill_EV = new(SkillBegun.Name), skillEndEv = new(SkillEnded.Name);

    // Buffs for every so many casts of a skill, and by chance for any cast.
    (int Skill, int Times, int Buff) bySkillTimes;
    (int Skill, int Buff, int Chance) bySkillRand;

    CombatEntity? atkTarget;
    ProgressBar? pb;
    float progressTime;
    uint thawID;
    bool isOver;

    public void EnterAddBuffBySkillTimes(int skillID, int num, int buffID) => bySkillTimes = (skillID, num, buffID);
    public void EnterAddBuffBySkillRand(int skillID, int buffID, int per) => bySkillRand = (skillID, buffID, per);

    public EFightRst UseSkill(int index)
    {
        if (isOver) return EFightRst.EFIGHT_ERR_NOSKILL;
        var answer = CanUseSkill(index);
        if (answer == EFightRst.EFIGHT_ERR_NOANGER && nextUseSkillIndex == index) nextUseSkillIndex = None;
        if (answer is EFightRst.EFIGHT_ERR_CDTIME or EFightRst.EFIGHT_OK) isUsingCD = answer == EFightRst.EFIGHT_ERR_CDTIME;
        if (answer != EFightRst.EFIGHT_OK) return answer;
        Commit(index);
        UseingSkill();
        return answer;
    }

    // Takes the place of any cast in progress.
    void Commit(int index)
    {
        curUseSkillIndex = index;
        curUseSkill = skillList[index];
        nextUseSkillIndex = None;
        activecount = 1;
        effectCount = curUseSkill.effectCount == 0 ? Unlimited : curUseSkill.effectCount;
        lastUseSkillID = curUseSkill.mTplID;
        skillState = ESkillState.ESKILL_CASTING;
    }

    void UseingSkill()
    {
        var skill = curUseSkill!;
        var row = skill.mpJson;
        realUseSkillTime = curTime = Now;
        skill.OnUseing();
        if (row.type == (int)SKILL_TYPE.ST_NUQI) entity.SpendRage();
        if (Battle is { checkPoint.cfg: not { effect_nf: EffectsOff } })
        {
            CloseUp(skill);
            if (row.type == (int)SKILL_TYPE.ST_NUQI) Dusk.Come((row.zoomintime + row.waittime) * entity.atkSpeed, row.activetime * entity.atkSpeed);
        }
        if (row.shock_event == ShakeAtStart) SkillShake(row);
        if (row.if_target) ChangeTarget(skill);
        SetTimes(skill);
        if (row.is_rand_atk && FindSkillByIndex(IndexOf(row.relate_cd_skillID)) is { } related) related.mLastUseTime = skill.mLastUseTime;

        curSkillActionIndex = None;
        SkillBegun.Raise(entity.id, skill.mTplID, guideUsingSkill_EV);
        if (!ReferenceEquals(curUseSkill, skill)) return;      // who heard of it broke it off
        ShowProgress(skill);
        (curSoundIndex, curSoundStartTime) = (0, curTime);
        SkillCastingEffect(skill);
        skillEffectState = ESkillStateEvent.ESKILL_EVENT_BEFORE;
        if (skill.action.Length > 0) PlayAction();

        AddBuffs(skill, ESkillBuffEvent.START_USE_SKILL);
        entity.OnUseingSkill(skill.mTplID);
        entity.buffCtrl.CheckFierceWind(skill);
        CountCast(skill.mTplID);
        PlotFightTalkMgr.TRIGGER_PLOT.Raise(new PlotFightTalkMgr.PlotTermParam
        {
            type = PlotFightTalkMgr.TestingType.TT_using_skill, userId = entity.id, skillId = skill.mTplID,
        });
        if (row.fun_type == (int)ESkillFunType.SUMMON_TYPE && !Summon(skill)) return;
        if (row.show_super_name != "") BattleTexts.Float(FLOAT_TEXT_ID.Float_skill_uieffect, 0, row.show_super_name);
    }

    // Everybody else holds still while the camera is on the caster.
    void CloseUp(Skill skill)
    {
        var row = skill.mpJson;
        if (row.zoomintime <= 0 || Battle is not { } battle) return;
        if (thawID != 0) BehaviourUtil.StopRoutine(thawID);
        battle.FreezeSkill(entity, true);
        thawID = BehaviourUtil.DelayCall(row.zoomintime + row.waittime, Thaw);
        CameraHelper.instance?.Scaler(entity.Object, row.zoomintime * entity.atkSpeed, row.waittime * entity.atkSpeed, row.zoomouttime, skill.zoominoffset);
    }

    // Apart from the cast's other calls: whatever becomes of the cast, the others must not stand still for ever.
    void Thaw()
    {
        if (thawID == 0) return;
        BehaviourUtil.StopRoutine(thawID);
        thawID = 0;
        Battle?.FreezeSkill(entity, false);
    }

    /// <summary>Some skills choose their target anew.</summary>
    public void ChangeTarget(Skill skill)
    {
        switch (skill.mpJson.target)
        {
            case SkillAim.WeakestEnemy:
                entity.atkTarget = Enemies().MinBy(static e => e.PerHP) ?? entity.atkTarget;
                break;
            case SkillAim.LeastHated:
                entity.atkTarget = entity.hatredCtrl?.GetMinHatredEntity(skill) ?? entity.atkTarget;
                break;
            case SkillAim.StrongestEnemy:
                if (Enemies().MaxBy(static e => e.atkPower) is { atkPower: > 0 } strongest) entity.atkTarget = strongest;
                break;
            case SkillAim.AnyEnemy when Enemies() is { Count: > 0 } enemies:
                entity.atkTarget = enemies[Random.Range(0, enemies.Count)];
                break;
        }
        atkTarget = entity.atkTarget;
        if (atkTarget is not { } target) return;
        BeforPlaySkillPos = target.position;
        entity.LookAt(target.position);
        SkillShift(skill.mpJson, EMoveEvent.START_USE_SKILL);

        List<CombatEntity> Enemies() => Battle?.GetAllEnemy(entity, true) ?? [];
    }

    void SetTimes(Skill skill)
    {
        var row = skill.mpJson;
        skillRstTime = curTime + row.activetime * entity.atkSpeed;
        skillRstEndTime = curTime + row.lasttime * entity.atkSpeed;
        endUseSkillTime = curTime;
        foreach (var time in skill.actionTime) endUseSkillTime += time * entity.atkSpeed;

        var isShot = row is { isshoot: true, if_target: true, target: not SkillAim.RandomPoint, shootspeed: > 0 } && atkTarget is not null;
        var flight = isShot ? Vector3.Distance(atkTarget!.position, entity.position) / row.shootspeed * entity.atkSpeed : 0;
        if (row.damage_separation is 1 or 2)
        {
            if (isShot) shootSkillRstTime = flight;
            else EDebug.LogError($"技能ID{row.id}不支持伤害分离");
            return;
        }
        skillRstTime += flight;      // the blow waits for the projectile
        shootSkillRstTime = 0;
    }

    void ShowProgress(Skill skill)
    {
        var row = skill.mpJson;
        if (!row.isProgressBar)
        {
            if (pb is { hide: false }) pb.Hide();
            return;
        }
        progressTime = MathF.Min(row.progressTime, row.activetime * entity.atkSpeed - 0.1f);
        if (ZAD.CameraShotMgr.isCameraShotRunning) return;
        if (pb == null) pb = ProgressMgr.Instance.AddProgressBar(entity, row.breakskill);
        else pb.Init(row.breakskill);
        if (row.breakskill) entity.blood?.HideFocus();
    }

    /// <summary>Offers a skill's buffs of one moment; normal attacks bring those of the attack skills along.</summary>
    void AddBuffs(Skill skill, ESkillBuffEvent moment)
    {
        var buffs = entity.buffCtrl;
        buffs.AddSkillBuff(skill, moment, false);
        if (skill.mpJson.type != (int)SKILL_TYPE.ST_PUTONG) return;
        for (var i = 0; i < normalAttackSkills.Count; i++)
        {
            var isMutex = moment == ESkillBuffEvent.SKILL_RST && normalAttackSkills[i].mpJson.fun_type == (int)ESkillFunType.ATTACK_ADD_MUTEXBUFF_TYPE;
            buffs.AddSkillBuff(normalAttackSkills[i], moment, isMutex);
        }
    }

    void CountCast(int skill)
    {
        var times = useSkillTimesDic[skill] = useSkillTimesDic.GetValueOrDefault(skill) + 1;
        if (skill == bySkillTimes.Skill && times == bySkillTimes.Times)
        {
            entity.buffCtrl.AddBuff(bySkillTimes.Buff);
            useSkillTimesDic[skill] = 0;
        }
        if (skill == bySkillRand.Skill && Roll(bySkillRand.Chance)) entity.buffCtrl.AddBuff(bySkillRand.Buff);
    }
}
