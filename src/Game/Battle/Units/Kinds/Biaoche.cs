namespace Bannerhall.Game;

/// <summary>
/// An escorted cart. It walks its path from point to point and wakes the waves on its way; all enemies go for it first,
/// and it stands still until they are beaten. In an escort's stage it wins the battle by arriving.
/// </summary>
public sealed class Biaoche : Monster
{
    public static readonly GameEvent MOVE_TO_END = new("MOVE_TO_END");

    const int AppearEffect = 366;
    const float EnemiesHatred = 1000, RunSpeed = 1.1f, OnFreeRoad = 2.5f;

    Vector3[] targetPointArr = [];

    /// <summary>The ways between the points; the first one begins where the cart stands.</summary>
    float[] _sumWay = [];
    int _aimCount;
    bool _isStartMove;

    /// <summary>How far along its route it is: 0 to 1.</summary>
    public float MoveJindu { get; set; }

    public override void Init()
    {
        unitCamp = UnitCamp.FRIEND;
        bvrCtrl = new BiaocheBehaviorCtrl(this);
        base.Init();
        characterAnim.Alive()?.SetRunSpeed(RunSpeed);
        ZEventCenter.AddEventListener(MOVE_TO_END, MoveCallback);
        ZEventCenter.AddEventListener(GameMgr.BATTLE_START, BattleStart);
        ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, BattleWin);
    }

    public override void Create(monstersCfg row, JSCLevelMonsterConfig entry)
    {
        base.Create(row, entry);
        targetPointArr = Util.GetVector3_Arr(ZAD.CfgDataMgr.GetfriendNpcCfg(row.id)?.targetPoin ?? "");
        _sumWay = [.. targetPointArr.Select((point, i) => Vector3.Distance(i == 0 ? position : targetPointArr[i - 1], point))];
        isAttack = true;
        OnTriggerFun(AppearEffect);
    }

    /// <summary>Nothing wakes it; it goes its own way.</summary>
    public override void OnTriggerBehaivir(CombatEntity? summoner) { }

    /// <summary>When the last enemy has fallen it hurries: nobody wants to wait for it at the end of an empty road. The squad runs a little faster.</summary>
    public override void UpdateTargetPos(Vector3 targetPos, Action? onArrive = null)
    {
        base.UpdateTargetPos(targetPos, onArrive);
        if (NpcMgr.instance.IsKillAllMonster()) SetRunSpeed(runSpeed * OnFreeRoad);
    }

    protected override void Update()
    {
        base.Update();
        if (isDeath || gameMgr.Alive() is not { isStart: true, isBattleEnd: false } battle || _aimCount >= targetPointArr.Length) return;
        if (!_isStartMove)
        {
            _isStartMove = true;
            bvrCtrl?.TranBehavior(EBehaviorID.Move, targetPointArr[_aimCount]);
            return;
        }
        if (battle.isBattleStart) bvrCtrl?.TranBehavior(EBehaviorID.Normal);
        if (!canMove) return;
        var whole = _sumWay.Sum();
        if (whole > 0) MoveJindu = (_sumWay.Take(_aimCount + 1).Sum() - Vector3.Distance(position, targetPointArr[_aimCount])) / whole;
        battle.TriggerBattle(this);
    }

    void MoveCallback()
    {
        _aimCount++;
        EDebug.Log($"镖车当前移动到第{_aimCount}个点，总共{targetPointArr.Length}个移动点{InstanceId}");
        if (_aimCount < targetPointArr.Length)
        {
            bvrCtrl?.TranBehavior(EBehaviorID.Move, targetPointArr[_aimCount]);
            return;
        }
        bvrCtrl?.TranBehavior(EBehaviorID.Normal);
        if (gameMgr.Alive() is { passType: PassType.PT_biaoche }) GameMgr.COMBAT_WIN.Raise();
    }

    /// <summary>The point before it counts as reached, so that it goes on to the next one after the fight.</summary>
    void BattleStart()
    {
        foreach (var enemy in gameMgr.Alive()?.GetAllHostilEntity() ?? []) enemy.hatredCtrl?.AddHatred(this, EnemiesHatred);
        MOVE_TO_END.Raise();
        bvrCtrl?.TranBehavior(EBehaviorID.Normal);
    }

    void BattleWin() => _isStartMove = false;

    public override void Dead()
    {
        base.Dead();
        Clear();
    }

    public override void Clear()
    {
        base.Clear();
        StopListening();
    }

    protected override void OnDestroyed()
    {
        StopListening();
        base.OnDestroyed();
    }

    void StopListening()
    {
        ZEventCenter.RemoveEventListener(MOVE_TO_END, MoveCallback);
        ZEventCenter.RemoveEventListener(GameMgr.BATTLE_START, BattleStart);
        ZEventCenter.RemoveEventListener(GameMgr.BATTLE_ENDED, BattleWin);
    }
}
