namespace Bannerhall.Game;

/// <summary>
/// Releases monsters, group by group, with each skill it casts. It cannot be hit; it is gone when its last monster is.
/// </summary>
public sealed class Portal : Monster
{
    const int GroupEnd = -1;
    const int OneByOne = 1, WholeGroups = 2;
    const int WaitAfterGroup = 1, IdleAfterGroup = 2;
    const int WakeEffect = 365;

    readonly Queue<int> _cacheList = new();
    readonly List<Monster> PortalEntityList = [];
    portalCfg? portalCfg;
    float parY;

    public SceneObject? children { get; private set; }
    public bool isPortalFinish { get; private set; }

    /// <summary>Groups released.</summary>
    public int curRound { get; private set; }

    /// <summary>When set, every group has this many monsters.</summary>
    public int MonseterNum { get; set; }

    public override void Init()
    {
        gameMgr = GameMgr.instance;
        fightCtrl = new FightCtrl(this);
        if (skills != "") fightCtrl.Init(skills.Split(','));
        buffCtrl = new BuffCtrl(this);
        bvrCtrl = new PortalBehaviorCtrl(this);
        bvrCtrl.Init();
        canFight = canAttack = true;
        isPortalFinish = false;
        unitCamp = UnitCamp.NEUTRAL;
    }

    public override void Create(monstersCfg row, JSCLevelMonsterConfig entry)
    {
        base.Create(row, entry);
        SplitMonsterArr();
        children = Transform.ChildCount > 0 ? Transform.Child(0).Object : null;
        if (children.Alive() is { } visual) visual.Active = portalCfg is { active: 1 };
        isNotSelected = true;
        parY = entry.y;
    }

    /// <summary>Reads the groups, written as "monster,count;monster,count".</summary>
    public void SplitMonsterArr()
    {
        portalCfg = ZAD.CfgDataMgr.GetportalCfg(id);
        if (portalCfg is not { enemyArr: not "" } row)
        {
            EDebug.LogError($"portal配表中enemyArr=={portalCfg?.enemyArr}");
            return;
        }
        var groups = row.enemyArr.Split(';', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < groups.Length; i++)
        {
            if (Util.GetArticle_Int(groups[i]) is [var monster, var own, ..])
                for (var left = MonseterNum != 0 ? MonseterNum : own; left > 0; left--) _cacheList.Enqueue(monster);
            if (i < groups.Length - 1) _cacheList.Enqueue(GroupEnd);
        }
    }

    public int TopMonsterId() => _cacheList.TryDequeue(out var monster) ? monster : 0;

    public List<int> TopMonsterIds()
    {
        List<int> group = [];
        while (_cacheList.TryDequeue(out var monster) && monster != GroupEnd) group.Add(monster);
        return group;
    }

    public override void OnUseingSkill(int skillID)
    {
        if (isDeath || gameMgr.Alive() is not { isBattleEnd: false }) return;
        base.OnUseingSkill(skillID);
        if (portalCfg is { brushType: WholeGroups }) ReleaseGroup();
        else if (portalCfg is { brushType: OneByOne }) ReleaseOne();
    }

    void ReleaseGroup()
    {
        var group = TopMonsterIds();
        if (group.Count == 0)
        {
            bvrCtrl!.TranBehavior(EBehaviorID.None);
            return;
        }
        var places = GetPosition(group.Count);
        for (var i = 0; i < group.Count; i++) BrushMonsters(group[i], At(places[i]));
        EndGroup();
    }

    void ReleaseOne()
    {
        switch (TopMonsterId())
        {
            case 0:
                bvrCtrl!.TranBehavior(EBehaviorID.None);
                break;
            case GroupEnd:
                if (portalCfg!.theWay == WaitAfterGroup) bvrCtrl!.TranBehavior(EBehaviorID.FightWait, portalCfg.bigTime);
                EndGroup();
                break;
            case var monster:
                BrushMonsters(monster, At(position));
                break;
        }
    }

    void EndGroup()
    {
        if (portalCfg!.theWay == IdleAfterGroup) bvrCtrl!.TranBehavior(EBehaviorID.None);
        isPortalFinish = true;
        curRound++;
    }

    JSCLevelMonsterConfig At(Vector3 place) => new()
    {
        x = place.X, y = Util.GetYPos(place with { Y = parY }), z = place.Z, rot = Transform.Euler.Y, lv = level,
    };

    /// <summary>Evenly spread on a circle; a single one comes out in the middle.</summary>
    public List<Vector3> GetPosition(int n)
    {
        if (n == 1) return [position];
        List<Vector3> places = [];
        var step = 360 / Math.Max(1, n);
        for (var i = 0; i < n; i++)
        {
            var (sin, cos) = MathF.SinCos(i * step * Maths.DegToRad);
            places.Add(position + new Vector3(sin, 0, cos) * (portalCfg?.radius ?? 0));
        }
        return places;
    }

    public void BrushMonsters(int monster, JSCLevelMonsterConfig entry)
    {
        if (ZAD.CfgDataMgr.GetmonstersCfg(monster) is not { } row)
        {
            EDebug.Log($"找不到ID为{monster}的配置");
            return;
        }
        if (UnitTemplates.Find(row.icon) is not { } template)
        {
            EDebug.Log($"找不到名称为{row.icon}的资源");
            return;
        }
        if (row.identity is not (0 or 1 or 3 or 4 or 6))
        {
            EDebug.Log($"传送门不可创建类型为{row.identity}的怪物!!!");
            return;
        }
        var enemies = NpcMgr.instance;
        var unit = enemies.AddUnit(template.Instantiate(enemies.monsterContainer), row.identity)!;
        unit.Create(this, row, entry);
        unit.OnTriggerFun(this, WakeEffect);
        PortalEntityList.Add(unit);
        enemies.AddNpc(unit);
        HeroMgr.instance.EnterBattle();
        gameMgr!.isBattleStart = true;
    }

    public void RemoveChile(Monster unit) => PortalEntityList.Remove(unit);

    protected override void Update()
    {
        if (isDeath || gameMgr.Alive() is not { isStart: true, isBattleEnd: false } battle) return;
        if (!isPortalFinish) fightCtrl?.Step();
        bvrCtrl?.StepBehavior();
        if (PortalEntityList.Count == 0)
        {
            if (_cacheList.Count == 0)
            {
                Dead();
                return;
            }
            if (isPortalFinish)
            {
                isPortalFinish = false;
                bvrCtrl?.TranBehavior(EBehaviorID.Fight);
            }
        }
        if (battle.passType != PassType.PT_alive_boshu || curRound < battle.checkPoint!.cfg!.passValue) return;
        Dead();
        GameMgr.COMBAT_WIN.Raise();
    }

    public override void OnTriggerBehaivir(CombatEntity? summoner) => bvrCtrl?.TranBehavior(EBehaviorID.FightWait, 0f);

    public override void Dead()
    {
        if (isDeath) return;
        isDeath = true;
        ZAD.EffectMgr.OnEntityDead(InstanceId);
        NpcMgr.instance.Dead(this);
        RemoveAllStates();
        fightCtrl?.Clear();
        PortalEntityList.Clear();
        Object.Destroy();
    }

    public override void Clear() { }
    public override void SetRunSpeed(float value) { }
    public override void BeAttacked(int hp, CombatEntity? src, EDamageType damageType, int skillID) { }
    public override void UpdateHpBar() { }
}
