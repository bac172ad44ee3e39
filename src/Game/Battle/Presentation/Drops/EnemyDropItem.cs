namespace Bannerhall.Game;

/// <summary>One thing that has dropped: it appears, waits, and flies to whom it is for or lies there until a hero comes.</summary>
public sealed class EnemyDropItem : Component
{
    const int HeartenedEffect = 461;
    const float Landed = 1, AtChest = 1;

    readonly Dictionary<string, SceneObject> _effectDic = new(StringComparer.Ordinal);
    enemy_dropCfg? _enemyDropCfg;
    SceneObject? _effect_3d;
    string _effect_name = "";
    uint CreateEffectDelayId, _delayPlayId;
    Vector3 targetPos;
    CombatEntity? _hero_low_hp, _hero_main;
    float _num, dis;
    bool IsCreatEffectFinish, _isPlay, _isParabola;

    public bool isFree = true;

    /// <summary>Its number within a spray; the later ones appear later.</summary>
    public int _index = 1;

    bool LiesThere => _enemyDropCfg!.type is 6 or 7;

    public void Init(enemy_dropCfg row, float value, CombatEntity? attacker, Vector3 landing)
    {
        (_enemyDropCfg, _num, targetPos, dis) = (row, value, landing, LiesThere(row) ? 2 : 1);
        _hero_low_hp = HeroMgr.instance.GetHPMinHero();
        _hero_main = LiesThere(row) ? HeroMgr.instance.GetNearestHero(Transform.Position) : attacker;
        _effect_name = ZAD.CfgDataMgr.GeteffectCfg(row.effect3D)?.srcname ?? "";
        CreateEffectDelayId = BehaviourUtil.DelayCall(row.waitTimeShow * _index, Creat3DEffect);

        static bool LiesThere(enemy_dropCfg row) => row.type is 6 or 7;
    }

    public void AppearNow()
    {
        if (CreateEffectDelayId == 0) return;
        BehaviourUtil.StopRoutine(CreateEffectDelayId);
        Creat3DEffect();
    }

    void Creat3DEffect()
    {
        CreateEffectDelayId = 0;
        if (IsDestroyed) return;
        if (_effectDic.GetValueOrDefault(_effect_name).Alive() is { } known)
        {
            known.Active = true;
            Appear(known);
            return;
        }
        UnitTemplates.Load("Effect/" + _effect_name, template =>
        {
            if (IsDestroyed || isFree) return;
            var made = template?.Instantiate(Object);
            if (made != null)
            {
                made.Name = _effect_name;
                _effectDic[_effect_name] = made;
            }
            Appear(made);      // one without a look does what it is for all the same
        });
    }

    void Appear(SceneObject? effect)
    {
        _effect_3d = effect;
        IsCreatEffectFinish = true;
        _delayPlayId = BehaviourUtil.DelayCall(_enemyDropCfg!.waitTimeMove, Play);
    }

    void Play()
    {
        if (IsDestroyed) return;
        switch (_enemyDropCfg!.type)
        {
            case 1 or 4 or 5:
                FlyToCounter(_enemyDropCfg);
                break;
            case 2 or 3:
                _isPlay = true;
                break;
            case 6 or 7:
                (_isParabola, _isPlay) = (targetPos != Vector3.Zero, targetPos == Vector3.Zero);
                break;
        }
    }

    void FlyToCounter(enemy_dropCfg row)
    {
        var from = (_effect_3d.Alive() ?? Object).Transform.Position;
        if (ZAD.CSGameDataMgr.levelData.checkpointUnit?.cfg is not { bigType: (int)FunctionType.CBT_Ridere })
            GameMgr.GET_COPPER.Raise(row.moveSpeed, row.effect2D, UI3DWidgetMgr.WorldToNgui(from), _num);
        Clear();
    }

    protected override void Update()
    {
        if (_isParabola)
        {
            MoveTo(targetPos);
            if (Vector3.Distance(Transform.Position, targetPos) < Landed) (_isParabola, _isPlay) = (false, true);
        }
        if (!_isPlay) return;
        if (LiesThere) _hero_main = HeroMgr.instance.GetNearestHero(Transform.Position);
        if ((_enemyDropCfg!.type == 2 ? _hero_low_hp : _hero_main).Alive() is not { isDeath: false } taker)
        {
            Clear();
            return;
        }
        var goal = LiesThere ? taker.position : taker.position + new Vector3(0, AtChest, 0);
        if (!LiesThere) MoveTo(goal);
        if (Vector3.Distance(Transform.Position, goal) >= dis) return;
        var type = _enemyDropCfg.type;
        Clear();
        AddValue(type, taker);
    }

    // Slower the nearer it comes.
    void MoveTo(Vector3 goal) => Transform.Position += (goal - Transform.Position) * MathF.Min(1, Object.Game.Clock.Delta * _enemyDropCfg!.moveSpeed);

    void AddValue(int type, CombatEntity taker)
    {
        switch (type)
        {
            case 2: taker.AddHP(_num); break;
            case 3: taker.AddRage(_num); break;
            case 6 or 7 when _enemyDropCfg!.addBuff != 0:
                foreach (var hero in HeroMgr.instance.GetAllHeros().ToArray())
                {
                    hero.buffCtrl.AddBuff(_enemyDropCfg.addBuff);
                    ZAD.EffectMgr.PlayEffect(HeartenedEffect, hero);
                }
                break;
        }
    }

    public void Clear()
    {
        if (!IsCreatEffectFinish) return;
        BehaviourUtil.StopRoutine(_delayPlayId);
        (targetPos, _isPlay, _isParabola, IsCreatEffectFinish) = (Vector3.Zero, false, false, false);
        if (_effect_3d.Alive() is { } shown) shown.Active = false;
        _effect_3d = null;
        Object.Active = false;
        EnemyDropMgr.Instance.ResetDropItem(this);
        EnemyDropMgr.Instance.RemoveDrop(this);
    }
}
