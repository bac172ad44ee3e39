namespace Bannerhall.Game;

/// <summary>Runs a unit's AI rules: everything that happens to the unit is told here, and the rules answer.</summary>
public sealed partial class AICtrl(CombatEntity entity)
{
    readonly CombatEntity entity = entity;
    readonly List<AIObject> aiList = [];

    // By event, in the order of the rules; a rule stands there once for each of its conditions on that event.
    readonly Dictionary<EAIEventtype, List<(AIObject Rule, npcAIConditionCfg Condition)>> aiObjDic = [];

    GameMgr? Battle => entity.gameMgr.Alive() ?? GameMgr.instance;

    public void Init(string[] aiIDs)
    {
        foreach (var id in aiIDs)
        {
            if (!int.TryParse(id, out var number)) continue;
            var rule = new AIObject(number);
            aiList.Add(rule);
            foreach (var condition in rule.conditions)
            {
                var what = (EAIEventtype)condition.eventtype;
                if (!aiObjDic.TryGetValue(what, out var listeners)) aiObjDic[what] = listeners = [];
                listeners.Add((rule, condition));
            }
        }
    }

    public void OnObservableRequest(EAIEventtype eType, int tParam1, int tParam2)
    {
        if (aiObjDic.Count == 0 || entity.IsDestroyed || entity.isDeath || !aiObjDic.TryGetValue(eType, out var listeners)) return;
        foreach (var (rule, condition) in listeners)
        {
            if (rule.isInCD || rule.isComplete || !CheckCondition(condition, tParam1, tParam2) || !OnObserverHandle(rule, tParam1, tParam2)) continue;
            rule.OnUseing();
            ProcessAIAction(rule);
            if (entity.isDeath) return;      // its last one
        }
    }

    /// <summary>A rule with several conditions acts only when one event meets them all.</summary>
    bool OnObserverHandle(AIObject rule, int tParam1, int tParam2)
    {
        if (rule.conditions.Length <= 1) return true;
        foreach (var condition in rule.conditions)
            if (!CheckCondition(condition, tParam1, tParam2)) return false;
        return true;
    }

    public bool CheckCondition(npcAIConditionCfg row, int tParam1, int tParam2)
    {
        switch ((EAICondition)row.type)
        {
            case EAICondition.CHECK_SKILL or EAICondition.CHECK_MONSTERDEAD or EAICondition.CHECK_BEATTACKED or EAICondition.CHECK_AGAINATTACK
                or EAICondition.CHECK_OTHERDEAD or EAICondition.CHECK_CLOSE_PLOT or EAICondition.CHECK_MOVE_CAMERA_END or EAICondition.CHECK_DELAY:
                return tParam1 == row.param1;
            case EAICondition.CHECK_ANSWER:
                return tParam1 == row.param1 && tParam2 == row.param2;
            case EAICondition.CHECK_HP:
                return CheckRelation(row.param1, entity.PerHP, row.param2, row.param3);
            case EAICondition.CHECK_LEVELTIME:
                return CheckRelation(row.param1, Battle is { } battle ? battle.maxTime - battle.time : 0, row.param2, row.param3);
            case EAICondition.CHECK_MONSTERTIME:
                return CheckRelation(row.param1, (int)entity.starAttackTime, row.param2, row.param3);
            case EAICondition.CHECK_ATKDEBUFF:
                return entity.TargetBuffCheck(row.param1);
            case EAICondition.CHECK_OTHERISHAVE:
                return !IsThere(row.param1, row.param2);
            case EAICondition.CHECK_ISDEATHLIST:
                return NpcMgr.instance.deathList.Contains(row.param1);
            default:
                return false;
        }
    }

    /// <param name="side">0 heroes, 1 neutral units, else enemies.</param>
    static bool IsThere(int side, int id) => side switch
    {
        0 => HeroMgr.instance.GetHeroByID(id) is not null,
        1 => NpcMgr.instance.GetAllNeutral().Exists(u => u.id == id),
        _ => NpcMgr.instance.GetHostilNpcById(id) is not null,
    };

    /// <summary>Less, more, equal, not less, not more, not equal, in a range without its end.</summary>
    public static bool CheckRelation(int nRelation, int nParam1, int nParam2, int nParam3) => nRelation switch
    {
        1 => nParam1 < nParam2,
        2 => nParam1 > nParam2,
        3 => nParam1 == nParam2,
        4 => nParam1 >= nParam2,
        5 => nParam1 <= nParam2,
        6 => nParam1 != nParam2,
        7 => nParam1 >= nParam2 && nParam1 < nParam3,
        _ => false,
    };
}
