namespace Bannerhall.Game;

/// <summary>An ally that the level brings: it follows the captain, guards its place, or fights on its own.</summary>
public sealed class FriendNpc : Monster
{
    const int FollowsHero = 0, Guards = 1, FightsAlone = 2;
    const int AppearEffect = 366;

    public friendNpcCfg? FriendNpcCfg { get; private set; }

    public override void Init()
    {
        unitType = UnitType.FriendNpc;
        unitCamp = UnitCamp.FRIEND;
        bvrCtrl = new FriendNpcBehaviorCtrl(this);
        base.Init();
        FriendNpcCfg = ZAD.CfgDataMgr.GetfriendNpcCfg(id);
        effect_leader = FriendNpcCfg?.effect_friend ?? 0;
        ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, RefreshState);
        OnTriggerFun(AppearEffect);
    }

    public void InitPos(Vector3 pos, Quaternion rot) => (startPos, startRotation) = (pos, rot);

    public override void OnTriggerFun(int effectId) => base.OnTriggerFun(AppearEffect);

    public override void OnTriggerBehaivir(CombatEntity? main)
    {
        RefreshState();
        if (Stage is { } stage && stage.friendNpc == id) GameMgr.FRIEND_NPC_STATE.Raise(this);
        ListenForAI();
    }

    /// <summary>What it does between fights, or whom it goes for.</summary>
    public void RefreshState()
    {
        if (!isAttack || isDeath) return;
        if (atkTarget is not null)
        {
            if (!isHideSummon) bvrCtrl?.TranBehavior(EBehaviorID.Follow, atkRange);
            return;
        }
        switch (FriendNpcCfg?.fightType)
        {
            case FollowsHero: bvrCtrl?.TranBehavior(EBehaviorID.FollowHero); break;
            case Guards: bvrCtrl?.TranBehavior(EBehaviorID.Pursuit); break;
            case FightsAlone: bvrCtrl?.TranBehavior(EBehaviorID.AutoFight); break;
        }
    }

    /// <summary>Its way of closing in after a move.</summary>
    public void RangeMovetoBehacior()
    {
        if (FriendNpcCfg is { fightType: FightsAlone }) bvrCtrl?.TranBehavior(EBehaviorID.Follow, atkRange);
        else if (FriendNpcCfg is { fightType: Guards }) bvrCtrl?.TranBehavior(EBehaviorID.Pursuit);
    }

    /// <summary>A guard lets those be for whom he would have to leave his place, however much he hates them.</summary>
    public override CombatEntity? atkTarget
    {
        get => base.atkTarget;
        set
        {
            if (value is not null && FriendNpcCfg is { fightType: Guards } guard && Vector3.Distance(value.position, InitPosition) > guard.fightDistance) return;
            base.atkTarget = value;
        }
    }

    public override void SearchAtkTarget() =>
        atkTarget = gameMgr.Alive()?.GetNearestAtkRangedEnemy(this, FriendNpcCfg?.viewDistance ?? 0);

    protected override void Update()
    {
        base.Update();
        // He is on his way to where an enemy stood: whoever comes to meet him is not passed by.
        if (isAttack && !isDeath && FriendNpcCfg is { fightType: FightsAlone } && bvrCtrl is { curBehaviorID: EBehaviorID.Move }
            && atkTarget is { IsWaiting: false }) RangeMovetoBehacior();
        if (!isAttack || isDeath || FriendNpcCfg is not { fightType: Guards } guard || Vector3.Distance(position, InitPosition) < guard.fightDistance) return;
        // Told anew in each step it would never set out.
        if (bvrCtrl is not { curBehavior.id: not EBehaviorID.Move } behavior) return;
        atkTarget = null;
        behavior.TranBehavior(EBehaviorID.Move, InitPosition);
    }

    public override void UpdateMove()
    {
        gameMgr?.TriggerBattle(this);
        base.UpdateMove();
    }

    public override void Clear()
    {
        base.Clear();
        ZEventCenter.RemoveEventListener(GameMgr.BATTLE_ENDED, RefreshState);
    }

    protected override void OnDestroyed()
    {
        ZEventCenter.RemoveEventListener(GameMgr.BATTLE_ENDED, RefreshState);
        base.OnDestroyed();
    }
}
