namespace Bannerhall.Game;

/// <summary>A gate that rises and goes down with the waves. While it stands, no path leads through it.</summary>
public sealed class BarrierGat : Monster
{
    const int ByWave = 1;

    /// <summary>How many metres behind the gate everybody has to be before it shuts.</summary>
    const float Clearance = 1.2f;

    const float LookAgain = 0.2f;

    barrierGateCfg? _barrierGateCfg;
    ParticleSystem? _particle;
    BoxCollider? _col;
    uint shutID;

    public bool IsState { get; private set; }

    // None of a fighting unit's set-up: a gate only listens.
    public override void Init()
    {
        ZEventCenter.AddEventListener(GameMgr.BATTLE_START, EventOpened);
        ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, EventClosed);
    }

    public override void Create(monstersCfg row, JSCLevelMonsterConfig entry)
    {
        base.Create(row, entry);
        unitCamp = UnitCamp.NEUTRAL;
        Object.SetLayerBelow(Layers.Default);
        _barrierGateCfg = ZAD.CfgDataMgr.GetbarrierGateCfg(row.id);
        if (_barrierGateCfg == null)
        {
            EDebug.Log($"barrierGat配表中找不到ID:{row.id}的信息");
            return;
        }
        _particle = Object.GetBelow<ParticleSystem>(includeInactive: true);
        _col = Object.Get<BoxCollider>();
        isNotSelected = true;
        UpdateYPos();
        SetBarrierGateState(_barrierGateCfg.initState == 1);
    }

    public void SetBarrierGateState(bool active)
    {
        var where = _col.Alive()?.Bounds ?? Bounds.Empty;
        Object.Active = active;
        if (_col.Alive() is { } wall) wall.Enabled = active;
        IsState = active;
        if (active) _particle.Alive()?.Play();
        NavGraph.Current.Rescan(where);
    }

    public void EventOpened(int wave)
    {
        if (_barrierGateCfg is { openWay: ByWave } gate && gate.openParameter == wave + 1) ShutBehindSquad();
    }

    void ShutBehindSquad()
    {
        if (IsSquadThrough()) SetBarrierGateState(true);
        else shutID = BehaviourUtil.DelayCall(LookAgain, ShutBehindSquad);
    }

    /// <summary>Nobody is locked out. The gate looks towards those who come.</summary>
    bool IsSquadThrough()
    {
        foreach (var hero in HeroMgr.instance.GetAllHeros())
            if (Vector3.Dot(hero.position - position, Transform.Forward) > -Clearance) return false;
        return true;
    }

    public void EventClosed(int wave, int? waves)
    {
        if (_barrierGateCfg is not { closeWay: ByWave } gate || gate.closeParameter != wave + 1) return;
        BehaviourUtil.StopRoutine(shutID);
        // After the last wave nobody needs a way through.
        if (NpcMgr.instance is var enemies && enemies.curRound + 1 == enemies.TotalRound) Object.Active = false;
        else SetBarrierGateState(false);
    }

    public override void Clear() => StopListening();

    protected override void OnDestroyed()
    {
        StopListening();
        base.OnDestroyed();
    }

    void StopListening()
    {
        BehaviourUtil.StopRoutine(shutID);
        ZEventCenter.RemoveEventListener(GameMgr.BATTLE_START, EventOpened);
        ZEventCenter.RemoveEventListener(GameMgr.BATTLE_ENDED, EventClosed);
    }

    protected override void Update() { }
    public override void CalcuFinalProp() { }
    public override void UpdateHpBar() { }
    public override void OnTriggerFun(int effectId) { }
    public override void OnTriggerFun(CombatEntity? summoner, int effectId) { }
    public override void OnTriggerBehaivir(CombatEntity? summoner) { }
}
