namespace Bannerhall.Game;

/// <summary>What the steps do.</summary>
public sealed partial class CameraShotMgr
{
    const int NoUnit = -1;

    /// <returns>Whether the step is complete at once; the others report their end by an event.</returns>
    bool Perform(CameraShotVO step)
    {
        var camera = CameraShotHelper.instance;
        switch (step.funType)
        {
            case FunType.cameraShot:
                ZEventCenter.AddEventListener(CameraBezier.CAMERASHOT_MOVE_COMPLETE, OnPathEnd);
                camera?.TakeOver();
                camera?.Preview(step.Path(), step.id);
                return false;
            case FunType.playPlot:
                CallScreen(nameof(TruvelJsApi.OpenPlot), step.Int(1), 0);
                return false;
            case FunType.SetGameSpeed:
                camera?.gameSpeedCtrl(step.Float(1), step.Float(2), step.Float(3) * step.Float(1), step.Float(4), step.id);
                return false;
            case FunType.PlayAction:
                Unit(step, 1, 2)?.characterAnim.Alive()?.Play(step.Flag(5), step.Text(3), 0);
                return true;
            case FunType.PlaySkill:
                Cast(step);
                return true;
            case FunType.HeroMove:
                Unit(step, 1, 2)?.bvrCtrl?.TranBehavior(EBehaviorID.Move, step.Point(3));
                return false;
            case FunType.wait:
                BehaviourUtil.DelayCall(step.waitTime, static seconds => WAITTIME_COMPLETE.Raise(seconds), step.waitTime);
                return false;
            case FunType.AddNpc:
                NpcMgr.instance.CreateAniShowNpcList(step.Int(1), step.Int(2), step.Int(3));
                return true;
            case FunType.isLockNpc:
                if (step.Flag(1)) Battle?.LockNpcBehaviour();
                else Battle?.UnLockNpcBehaviour();
                return true;
            case FunType.isCloseFightCtrlUpdate:
                Battle?.SetFightCtrlUpdateState(step.Flag(1));
                return true;
            case FunType.isStopCameraShot:
                if (step.Flag(1)) GiveBack(camera);
                return true;
            case FunType.clearAniShow:
                if (step.Flag(1)) NpcMgr.instance.ClearAniShowList(step.Ids(2));
                return true;
            case FunType.isStartCircle: return Circle(step, camera);
            case FunType.effect:
                ShowEffect(step);
                return true;
            case FunType.bright:
                camera?.brightChange(step.Int(1), step.Float(2), step.id);
                return false;
            case FunType.shootEffect:
                ShootEffect(step);
                return true;
            case FunType.isTruth:
                NpcMgr.instance.CameraShotBattle(step.Flag(1), step.Ids(2));
                return true;
            case FunType.line:
                camera?.TakeOver();
                camera?.StopPath();
                camera?.lineMoveCtrl(Unit(step, 1, 2), step.Point(3), step.Float(4), step.Float(5), step.Int(6), step.id);
                return false;
            case FunType.infoTxt:
                CallScreen(nameof(TruvelJsApi.OpenStartAni), step.Int(1));
                return false;
            default: return false;
        }
    }

    static CombatEntity? Unit(CameraShotVO step, int id, int isHero) => Battle?.GetEntityByID(step.Flag(isHero), step.Int(id)).Alive();
    static CombatEntity? Npc(int id) => Battle?.GetEntityByID(false, id).Alive();

    void Cast(CameraShotVO step)
    {
        if (Unit(step, 1, 2) is not { } unit) return;
        var effect = step.Int(5);
        if (effect != NoUnit) (curSkillEntity, curEffectid) = (unit, effect);      // before the cast, which may show it at once
        unit.fightCtrl?.ForceUsingSkill(step.skillId, step.Int(4), effect);
    }

    static void GiveBack(CameraShotHelper? camera)
    {
        if (camera is null) return;
        camera.IsOpeningMoveUpdate = true;
        camera.StopPath();
        ResetCamera();
    }

    static bool Circle(CameraShotVO step, CameraShotHelper? camera)
    {
        const int Circling = 1, End = 0, FromHere = -1, AroundEffect = -2;
        var mode = step.Int(1);
        if (mode == End)
        {
            if (camera is not null) (camera.IsOpeningMoveUpdate, camera.isCircleCameraMoving) = (true, false);
            ResetCamera();
            return true;
        }
        if (camera is null || mode is not (Circling or FromHere or AroundEffect)) return false;
        camera.IsOpeningMoveUpdate = false;
        camera.StopPath();
        var (isPoint, speed, distance, high, angle, isRight) = (step.Text(2).Contains(','), step.Float(3), step.Float(4), step.Float(5),
            step.Float(6), step.Int(8));
        if (mode == AroundEffect)
        {
            camera.circleAction_Effect(step.PairInt(2, 0), speed, distance, high, angle, isRight);
            return false;
        }
        var point = isPoint ? step.Point(2) : Vector3.Zero;
        var unit = isPoint ? null : Battle?.GetEntityByID(step.Flag(7), step.PairInt(2, 0)).Alive();
        var bone = isPoint ? "" : step.Text(2).Split('_').ElementAtOrDefault(1) ?? "";
        if (mode == Circling) camera.circleAction(unit, bone, point, speed, distance, high, angle, isRight);
        else camera.circleAction_default(unit, bone, point, isRight, speed);
        return false;
    }

    void ShowEffect(CameraShotVO step)
    {
        var (id, effects) = (step.Int(1), ZAD.EffectMgr);
        if (id == 0)
        {
            effects.ClearSceneEffect();
            return;
        }
        var shown = effects.GetEffectObj(id);
        if (step.Int(3) == NoUnit) effects.PlaySceneEffect(shown, step.Point(2));
        else effects.PlayCameraShotEffect(id, shown, Unit(step, 3, 4), step.Float(5), step.Point(2), Npc(step.Int(6)), step.Flag(7), step.Float(8));
        if (shown != null) effectDic.TryAdd(id, shown);
    }

    void ShootEffect(CameraShotVO step)
    {
        var (id, effects) = (step.Int(1), ZAD.EffectMgr);
        if (id == 0)
        {
            effects.ClearSceneEffect();
            return;
        }
        var shown = effects.GetEffectObj(id);
        if (step.Int(2) == NoUnit) effects.PlaySceneEffect(shown, step.Point(7));
        else
            effects.PlayCameraShotShoot(id, shown, Unit(step, 2, 3), Npc(step.Int(4)), step.Pair(5, 0), step.Flag(6), step.Point(7),
                (UnitTag)step.PairInt(8, 0), step.PairInt(8, 1));
        if (shown != null) effectDic.TryAdd(id, shown);
    }
}
