namespace Bannerhall.Game;

/// <summary>How a unit is made ready, appears, and takes the buffs of a battle's start.</summary>
public partial class CombatEntity
{
    const float ShownAfterBirthEffect = 0.8f;

    public bool IsShowRender { get; private set; }
    public bool IsBirthEffect;
    public bool isRuneffect = true;
    public int effect_leader, elementEff, appeareffect, reviveEffectId, deathEffect, taixudeatheffect;
    public int UINamePos;
    public float headBloodPos, atkEffDelayTime;

    public AnimationRunner? characterAnim;
    public Blood? blood;
    SkinnedRenderer[] bodies = [];
    int staticEffectUId;

    protected checkpointCfg? Stage => gameMgr.Alive()?.checkPoint?.cfg ?? GameMgr.instance?.checkPoint?.cfg;

    /// <summary>A boss with an entrance, and who sleeps or strolls until the squad comes. All others appear when they are called to fight.</summary>
    bool IsThereFromBeginning => unitType switch
    {
        UnitType.Boss => Stage is { bossAnimationId: > 0 },
        UnitType.Monster => !isSummoning && (EBehaviorID)initBehavior is (EBehaviorID.Sleep or EBehaviorID.Wander),
        _ => false,
    };

    /// <summary>Makes the controllers and puts every state back to its beginning; the kind has filled the numbers.</summary>
    public virtual void Init()
    {
        ShaderBuffInit();
        InitPosition = position;
        PutFeetOnGround();
        hitList.Clear();
        bodies = Object.GetAllBelow<SkinnedRenderer>(includeInactive: true).ToArray();

        fightCtrl = new FightCtrl(this);
        if (skills != "") fightCtrl.Init(skills.Split(','));
        buffCtrl = new BuffCtrl(this);

        staticEffectUId = ZAD.GameQutilyCtr.BinStaticParticle(Object.GetAllBelow<ParticleSystem>(includeInactive: true));
        AttachLastingEffects();
        blood = BloodMgr.Instance.AddBlood(this);
        PlotFightMgr = new PlotFightTalkMgr(this);
        MakeMoveMarker();

        characterAnim = FindAnimation();
        canMove = false;
        ResetStates();
        if (characterAnim.Alive() is { } animation)
        {
            animation.unit = this;
            animation.aniState = AniState.fighting;
            animation.Play(AniType.idle, 0, false);
            deathTime = animation.GetActionTime(AniType.death);
        }

        oneSecTimer = 0;
        bvrCtrl?.Init();
        gameMgr = GameMgr.instance;
        atkSpeed = runSpeed = 1;
        hatredCtrl = new HatredCtrl(this);
        dealyBackMoveCameraTime = Stage?.Camera_waittime ?? 0;
        SetViewModel(IsThereFromBeginning);
    }

    // The unit itself walks a little above.
    void PutFeetOnGround()
    {
        var down = new Vector3(0, Util.OffGround / Transform.LocalScale.Y, 0);
        foreach (var part in Transform.Children) part.LocalPosition -= down;
    }

    AnimationRunner? FindAnimation()
    {
        if (Object.GetBelow<AnimationRunner>(includeInactive: true) is { } known) return known;
        return Object.GetBelow<ClipPlayer>(includeInactive: true) is null ? null : Object.Add<AnimationRunner>();
    }

    void ResetStates()
    {
        canAttack = isStun = isDeath = isRevive = false;
        isSkillFrozen = false;
        isAttack = isMovement = isFlame = isNotSelected = isFend = isRepel = isKnockingUp = isKnockingDown = false;
        canFight = true;
    }

    /// <summary>Shows or hides the model and everything bound to it.</summary>
    public void SetViewModel(bool isShow)
    {
        isShow &= !IsSquadHero || !ZAD.CameraShotMgr.isCameraShotRunning;      // whoever comes out of hiding is seen after the shot
        IsShowRender = isShow;
        ShowBodies(isShow);
        ShowDust(isShow && isRuneffect);
        ZAD.EffectMgr.SetViewEffect(InstanceId, isShow);
    }

    void ShowBodies(bool isShow)
    {
        foreach (var body in bodies) body.Enabled = isShow;
        if (susanooObj.Alive() is { } giant) giant.Active = isShow;
        ShowShadow(isShow);
        if (isShow) ZAD.GameQutilyCtr.ShowStaticParticle(staticEffectUId);
        else ZAD.GameQutilyCtr.HideStaticParticle(staticEffectUId);
    }

    /// <summary>The unit appears on the field.</summary>
    public virtual void OnTriggerFun(int effectId)
    {
        if (IsShowRender || isDeath) return;
        if (IsBirthEffect && Stage is { ifAppear: 1 })
        {
            if (effectId > 0 && !isSummoning) ZAD.EffectMgr.PlayEffect(effectId, this);
            Later(ShownAfterBirthEffect, OnViewModel);
        }
        else OnViewModel();

        AddBuffOnShiliFuben();
        Later(ShownAfterBirthEffect, () => fightCtrl?.AwakAddSkillBuff());
    }

    public void OnViewModel()
    {
        SetViewModel(true);
        if (!ZAD.CameraShotMgr.isCameraShotRunning) blood?.SetHpShow(true);
        if (effect_leader == 0) return;
        if (HeroMgr.instance.captain.Alive() is { } captain && captain.id == id) ZAD.EffectMgr.PlayEffect(effect_leader, this);
        if (this is FriendNpc) ZAD.EffectMgr.PlayEffect(effect_leader, this);
    }

    /// <summary>The unit's rage skill.</summary>
    public Skill? GetActiveSkill()
    {
        if (fightCtrl == null || isDeath) return null;
        if (fightCtrl.activeSkill == null) EDebug.Log($"{showname}的必杀技能为空");
        return fightCtrl.activeSkill;
    }

    public void AddBuffOnShiliFuben()
    {
        if (Stage is not { bigType: (int)FunctionType.CBT_Shili_boss }) return;
        if (ZAD.CSGameDataMgr.shiliBossData.CurShiliBossUnit is { buffID: not 0 } boss) buffCtrl.AddBuff((int)boss.buffID);
    }

    /// <summary>Gives a buff at once and, by a constant's text "buff_mode_delay_rest", others later.</summary>
    public void AddPowerBuff(int buff, int allConfigId)
    {
        buffCtrl.AddBuff(buff);
        if (allConfigId < 1 || ZAD.CfgDataMgr.Getall_configCfg(allConfigId) is not { string_value: not "" } config) return;
        if (config.string_value.Split('_') is not [var repeat, var mode, var first, var rest, ..]) return;
        if (!int.TryParse(repeat, out var repeatBuff) || !int.TryParse(first, out var delay)) return;

        switch (mode)
        {
            case "1" when int.TryParse(rest, out var period):
                Later(delay, () => LoopAddBuff(repeatBuff, period));
                break;
            case "2":
                Later(delay, () => AddArenaBuff(repeatBuff));
                foreach (var later in rest.Split(','))
                    if (int.TryParse(later, out var seconds)) Later(seconds, () => AddArenaBuff(repeatBuff));
                break;
        }
    }

    public void LoopAddBuff(int buffId, int delaytime)
    {
        if (buffCtrl == null || isDeath) return;
        buffCtrl.AddBuff(buffId);
        Later(delaytime, () => LoopAddBuff(buffId, delaytime));
    }

    public void AddArenaBuff(int buffId)
    {
        if (buffCtrl != null && !isDeath) buffCtrl.AddBuff(buffId);
    }
}
