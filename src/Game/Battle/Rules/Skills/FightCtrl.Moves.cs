namespace Bannerhall.Game;

/// <summary>Skills that move units.</summary>
public sealed partial class FightCtrl
{
    /// <param name="hitEntitys">Whom it moves in a replay; else whom the hit reaches.</param>
    public void SkillShift(skillCfg row, EMoveEvent moment, List<CombatEntity>? hitEntitys = null)
    {
        if (row.move_event != 0 ? row.move_event != (int)moment : moment == EMoveEvent.START_USE_SKILL) return;
        var targets = hitEntitys ?? hitList;
        var replay = ReplayMgr.Instance;
        if (replay.IsRecording)
            replay.AddData(entity, new ReplayUnitState
            {
                skillId = row.id, rotation = entity.Transform.Euler, currentPoint = entity.position,
                hitTargets = targets.ConvertAll(static unit => new HitTarget(unit)),
            });
        switch ((ESkillMoveType)row.movetype)
        {
            case ESkillMoveType.SPRINT when !entity.forceShift:
                if (row.movehight <= 0) EDebug.LogError("冲锋距离不能为0");
                entity.AddState<UnitStateMovement>(row.movetime, row.movespeed, row.movehight, row.move_start_time);
                break;
            case ESkillMoveType.FLASH when !entity.forceShift:
                if (row.if_target && entity.atkTarget is { } target)
                    entity.AddState<UnitStateFlash>(row.movetime, target.Transform, row.movehight, row.move_start_time);
                else EDebug.LogError($"闪现必须有目标，技能ID{row.id}");
                break;
            case ESkillMoveType.DRAG or ESkillMoveType.REPEL or ESkillMoveType.HITFLY:
                for (var i = 0; i < targets.Count; i++)
                    if (targets[i].Alive() is { isDeath: false } moved) Shift(row, (ESkillMoveType)row.movetype, moved);
                break;
        }
    }

    void Shift(skillCfg row, ESkillMoveType kind, CombatEntity target)
    {
        // Who cannot be moved costs no roll, but an immune target of a knock-back does.
        if (target.forceShift || kind != ESkillMoveType.REPEL && target.antiMove) return;
        var roll = Random.Value;
        if (row.hitrate + target.stable < 1 || roll > (float)row.hitrate / (row.hitrate + target.stable)) return;
        if (target.unitType == UnitType.GoldBox || target.antiMove) return;
        if (row.movehight <= 0) EDebug.LogError(kind switch
        {
            ESkillMoveType.DRAG => "拖拽距离不能为0", ESkillMoveType.REPEL => "击退距离不能为0", _ => "击飞距离不能为0",
        });
        if (kind == ESkillMoveType.HITFLY)
            target.AddState<UnitStateKnockingUp>(row.movetime, row.moveaction, row.movespeed, row.movehight, row.move_start_time);
        else if (Destination(row, kind, target) is not { } place) return;
        else if (kind == ESkillMoveType.DRAG) target.AddState<UnitStateRepel>(row.movetime, row.moveaction, row.movespeed, place, row.move_start_time);
        else target.AddState<UnitStateFend>(row.movetime, row.moveaction, row.movespeed, place, row.move_start_time);
    }

    // A row that names no destination moves nobody.
    Vector3? Destination(skillCfg row, ESkillMoveType kind, CombatEntity target)
    {
        var away = (target.position - entity.position).Normalized();
        return row.movepara switch
        {
            "1" => target.position + away * row.movehight,
            "2" => target.position + entity.Transform.Right * (away.X > 0 ? row.movehight : -row.movehight),
            "3" when kind == ESkillMoveType.DRAG => entity.position + away,
            _ => null,
        };
    }
}
