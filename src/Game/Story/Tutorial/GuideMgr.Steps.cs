namespace Bannerhall.Game;

// What the steps do, and what may keep one from closing.
partial class GuideMgr
{
    const int WaitsForAnswer = 1, WaitsForEquipment = 2, NeverCloses = -1;
    const int ClosesAnyway = -1, CountsAsDone = -2, TooManyRetries = -4;
    const float AnswerComesWithin = 10;

    void OpenDelayed(GuideVO step)
    {
        if (guideVO == step) OpenGuide(step);      // the player may have signed out, or something more important begun
    }

    public void OpenGuide(GuideVO step)
    {
        step.AnalysisString();
        UnLockScreen();
        (guideVO, cutShort) = (step, null);
        EDebug.Log($"开始执行新手引导 id:{step.guideId} des{step.cfg.des}");
        if (step.cfg.isOnEvent == 1)
        {
            EDebug.LogError(step.cfg.des);
            ZAD.PluginsSdkMgr.Game_SetEvent(step.cfg.des);
        }
        if (IsRowShown(step.cfg.param11))
        {
            CloseGuide();
            return;
        }
        var closesItself = Data.jumpGuideList.Contains(step.guideId);
        if (closesItself) EDebug.Log($"新手引导 id:{step.guideId}，因异常而直接完成");
        else closesItself = Perform(step);
        if (step.cfg.isPauseFB && guideVO == step) GameMgr.instance?.LockNpcBehaviour();      // it may have found its work done, and ended
        StepBegun.Raise(step);
        if (closesItself) CloseGuide(step.cfg.delayClose);
    }

    /// <summary>Turns the city's lower buttons to the row that a step needs: 1 or 2.</summary>
    /// <returns>True when the step was only there to turn to a row, from 3 on, that is shown already.</returns>
    static bool IsRowShown(string cell)
    {
        if (!int.TryParse(cell, out var wanted)) return false;
        var shown = ZORUR.GameDataMgr.mainUIFunctionData.curLeftDownFuncRow;
        if (wanted >= 3) return shown == wanted - 2;
        if (shown != wanted) Screens.mainFaceMdt?.OnClickChangeBtn();
        return false;
    }

    /// <returns>Whether the step closes by itself; the others are closed by their screen or by the camera.</returns>
    bool Perform(GuideVO step)
    {
        switch (step.Kind)
        {
            case GuideFunctionType.dialogue: ZORUR.PlotMgr.Open(step.plotId); return false;
            case GuideFunctionType.force_click: Screens.OpenGuideFace(); return false;
            case GuideFunctionType.fight_fire:
                cutShort = PutOff;
                if (NpcMgr.instance.GetNpc(step.fight_enemy_id).Alive() is { } enemy) Screens.OpenGuide3dFightFace(enemy, "Focus");
                else EDebug.LogError($"触发新手指引ID:{step.guideId}，无法找到ID:{step.fight_enemy_id}的npc");
                return NpcMgr.instance.GetNpc(step.fight_enemy_id).Alive() == null;
            case GuideFunctionType.add_friend_Reinforcements: HeroMgr.instance.CreatGuideNpcs(step.reinforcements_round); return true;
            case GuideFunctionType.add_enemy_reinforcements:
                NpcMgr.instance.CreatGuideNpcs(step.reinforcements_round, step.can_reinforcements_fight);
                return true;
            case GuideFunctionType.fight_interactive:
                Touches.Lock3DTouchEvent(SceneLocked);
                Screens.OpenGuideFightInteractiveFace(step.fight_interactive_state);
                return true;
            case GuideFunctionType.fight_click_floor:
                cutShort = PutOff;
                Screens.OpenGuide3dFightFace(step.fight_floor_pos, "GuideClickFloor", step.isHaveGO);
                return false;
            case GuideFunctionType.tanchuang: Screens.OpenGuideTanchuangFace(step.tip_id); return false;
            case GuideFunctionType.move_camera:
                ZEventCenter.AddEventListener(CameraHelper.MOVE_COMPLETE, CameraMoveComplete);
                CameraHelper.instance?.MoveCamera(step.isHero, step.targetId, step.isMoveBack, step.moveTime, 0);
                return false;
            case GuideFunctionType.fight_font_tip:
                ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_fight_tip, 0, [CfgMgr.Instance.GetGuideTipCfg(step.tip_id)?.file ?? ""]);
                return true;
            case GuideFunctionType.fight_finish: GameMgr.COMBAT_WIN.Raise(); return true;
            case GuideFunctionType.main_bubble_tip: BubbleAsked.Raise(step.bubbleTip); return true;
            case GuideFunctionType.open_create_role:
                CreateRoleFaceMdt.Ask();
                return false;
            case GuideFunctionType.AddBuff: GameMgr.instance?.GetEntityByID(step.isHero, step.targetId).Alive()?.buffCtrl?.AddBuff(step.buffId); return true;
            case GuideFunctionType.ExceptionCheck:
                if (step.checkExceptionType == 1 && IsOtherLineup(step)) Data.jumpGuideList.AddRange(step.jumpIDs);
                return true;
            default: return step.Kind == GuideFunctionType.none;
        }
    }

    void CameraMoveComplete()
    {
        ZEventCenter.RemoveEventListener(CameraHelper.MOVE_COMPLETE, CameraMoveComplete);
        if (CanCloseGuide(GuideFunctionType.move_camera)) CloseGuide();
    }

    static bool IsOtherLineup(GuideVO step)
    {
        var heroes = HeroMgr.instance.GetAllHeros();
        return heroes.Count != step.checkHeroID.Count || heroes.Sum(hero => step.checkHeroID.Count(id => id == hero.id)) != step.checkHeroID.Count;
    }

    /// <summary>Whether the step must stay open for now.</summary>
    bool ConditionException(GuideVO step)
    {
        if (step.finishTips) return false;
        switch (step.cfg.finishCondition)
        {
            case WaitsForAnswer:
                (step.waitFinish, cutShort) = (true, PutOff);
                BehaviourUtil.DelayCall(AnswerComesWithin, StopWaiting, step);
                return true;
            case NeverCloses: return true;
            case WaitsForEquipment:
                if (Roster.CanStrengthenInGuide()) return false;
                if (Roster.CanReloadingInGuide()) return ExceptionHandling(step);
                Data.FinishGroup(step.cfg.groupId);
                return true;
            default: return false;
        }
    }

    void StopWaiting(GuideVO step)
    {
        if (guideVO == step && step.waitFinish) GiveUp(isForGood: false, "no answer");
    }

    /// <summary>The step did not bring about what it should: it is shown again, a few times, then another in its place.</summary>
    bool ExceptionHandling(GuideVO step)
    {
        var pause = step.cfg.ConditionParam * 0.01f;
        if (step.exceptionNum < 1)
        {
            switch (step.cfg.ConditionInException)
            {
                case ClosesAnyway: return false;
                case CountsAsDone:
                    Data.FinishGroup(step.cfg.groupId);
                    return true;
            }
            if (step.exceptionNum <= TooManyRetries) EDebug.LogError($"新手引导ID{step.guideId}异常处理5次依旧异常");
            if (Data.GetGuideVO(step.cfg.ConditionInException, isGm: true) is { } other)
            {
                BehaviourUtil.DelayCall(pause, OpenGuide, other);
                return true;
            }
            EDebug.LogError($"新手引导ID{step.guideId}的ConditionInException配置错误");
        }
        step.exceptionNum--;
        BehaviourUtil.DelayCall(pause, OpenGuide, step);
        return true;
    }
}
