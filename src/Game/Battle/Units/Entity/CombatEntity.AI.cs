namespace Bannerhall.Game;

/// <summary>Hands what happens in the battle to the unit's AI rules. A unit without rules hears nothing.</summary>
public partial class CombatEntity
{
    bool isListeningForAI;

    public AICtrl? aiCtrl { get; private set; }

    /// <summary>Rules that wait for their delay to pass.</summary>
    public List<AIObject>? AIDelayList;

    protected void MakeRules(string aiIds)
    {
        aiCtrl = new AICtrl(this);
        if (aiIds == "") return;
        AIDelayList = [];
        aiCtrl.Init(aiIds.Split(','));
    }

    void Tell(EAIEventtype what, int param1 = 0, int param2 = 0) => aiCtrl?.OnObservableRequest(what, param1, param2);

    /// <summary>Fires every rule whose delay is over and takes it off the list.</summary>
    protected void RunAIDelays()
    {
        for (var i = 0; i < AIDelayList?.Count; i++)
        {
            var rule = AIDelayList[i];
            if (Now - rule.delayStartTime <= rule.delayTime) continue;
            AIDelayList.RemoveAt(i--);
            Tell(EAIEventtype.DELAY, rule.delayID);
        }
    }

    /// <summary>Fires them too, but keeps a rule that has more to do.</summary>
    public virtual void OnDelayTime()
    {
        for (var i = 0; i < AIDelayList?.Count; i++)
        {
            var rule = AIDelayList[i];
            if (Now - rule.delayStartTime <= rule.delayTime) continue;
            Tell(EAIEventtype.DELAY, rule.delayID);
            if (isDeath) return;
            if (rule.isComplete && AIDelayList.Remove(rule)) i--;
        }
    }

    public virtual void OnUseingSkill(int skillID) => Tell(EAIEventtype.USING_SKILL, skillID);
    public virtual void OnLevelTime() => Tell(EAIEventtype.LEVELSTART_TIME, gameMgr.Alive() is { } battle ? battle.maxTime - battle.time : 0);
    public virtual void OnAttckTime() => Tell(EAIEventtype.MONSTERSTART_TIME, (int)starAttackTime);
    public virtual void AIMonsterDead(int murderID) => Tell(EAIEventtype.MONSTER_DEAD, murderID);
    public virtual void AIBeAttacked() => Tell(EAIEventtype.BEATTACKED, id);
    public virtual void ATKDEBUFF() => Tell(EAIEventtype.ATKDEBUFF);
    public virtual void AGAINATTACK() => Tell(EAIEventtype.AGAINATTACK, id);

    public virtual void AIOtherDead(int id, int instance, bool isHero) => Tell(EAIEventtype.OTHER_DEAD, id);
    public virtual void Answer(int isRight, int ai) => Tell(EAIEventtype.ANSWER, isRight, ai);
    public virtual void MoceCameraEnd(int move) => Tell(EAIEventtype.MOVE_CAMERA_END, move);

    public virtual void ClosePlot(int? plot)
    {
        if (plot is { } closed) Tell(EAIEventtype.CLOSE_PLOT, closed);
    }

    protected void ListenForAI()
    {
        if (isListeningForAI) return;
        isListeningForAI = true;
        ZEventCenter.AddEventListener(GameMgr.OTHERDEAD, AIOtherDead);
        ZEventCenter.AddEventListener(WildernessAnswerFaceMdt.Answered, Answer);
        ZEventCenter.AddEventListener(PlotManager.Ended, ClosePlot);
        ZEventCenter.AddEventListener(CameraHelper.MOVE_COMPLETE, MoceCameraEnd);
    }

    protected void StopListeningForAI()
    {
        if (!isListeningForAI) return;
        isListeningForAI = false;
        ZEventCenter.RemoveEventListener(GameMgr.OTHERDEAD, AIOtherDead);
        ZEventCenter.RemoveEventListener(WildernessAnswerFaceMdt.Answered, Answer);
        ZEventCenter.RemoveEventListener(PlotManager.Ended, ClosePlot);
        ZEventCenter.RemoveEventListener(CameraHelper.MOVE_COMPLETE, MoceCameraEnd);
    }
}
