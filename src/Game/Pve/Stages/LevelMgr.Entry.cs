namespace Bannerhall.Game;

// Into a battle: the rules of its kind, the warnings, the request.
partial class LevelMgr
{
    /// <summary>Raised instead of a request: the arena between servers sends its own.</summary>
    public static readonly GameEvent OnEnterCheckPoint_Event = new("OnEnterCheckPoint_Event");

    const int StillLoading = 263;

    // What is to be entered, and against whom. It waits here while a warning is read or a request is answered.
    CheckPointUnit? check;
    Request10021.Opt? against;

    /// <summary>A stage is on its way: no other can be entered.</summary>
    public bool IsLoading { get; set; }

    /// <summary>A stage or another scene is on its way: what was asked for the one before comes too late.</summary>
    public bool IsLeaving => IsLoading || ZAD.SceneMgr.isloading;

    /// <summary>Enters a stage, if its rules allow it. The player hears why not.</summary>
    /// <param name="opponent">What the mode's server has to know besides: <c>new() { cartID = cart.cartID }</c>.</param>
    public void EnterCheckPoint(uint mapID, Request10021.Opt? opponent = null)
    {
        EDebug.Log($"mapId:{mapID}......{RunningGame.Current.Clock.RealTime}");
        if (IsLoading)
        {
            Say(StillLoading);
            return;
        }
        (check, against) = (Levels.GetCheckPointUnit(mapID), opponent);
        var kind = BattleKind.Of(check.bigType);
        if (kind.MayEnter(check) && (!kind.NeedsFullLineup || CanBattleSlotHero())) CallEnterCheckPoint();
    }

    /// <summary>Nothing is in the way any more: prepares the battle and asks the server.</summary>
    public void CallEnterCheckPoint()
    {
        if (check is not { } stage) return;
        IsLoading = true;
        Levels.curChapterId = stage.cfg?.chapter_id ?? 0;
        Levels.curMapID = stage.id;
        Levels.ExitToPanelID = PanelID.None;      // set for a replay that never came, or for a way that was not gone
        CallJSApi.CallLoadJsObjToCs();
        if (!ZAD.SceneMgr.RequestEnter(stage.id))
        {
            GiveUpLoading();
            return;
        }
        var kind = BattleKind.Of(stage.bigType);
        if (kind is not ArenaBattle) ReplayMgr.Instance.Disarm();
        ForgetBattle();      // not before: who may not enter still looks at the last one's result
        kind.AskToEnter();
    }

    /// <summary>Most modes tell the server also which master of the hall of fame the player has challenged last.</summary>
    internal void AskServer()
    {
        if (Data.hallOfFameData.currentFightMasterInfo is { grade: > 0 and var grade }) (against ??= new()).masterGrade = grade;
        AskServer(against);
    }

    internal void AskServer(Request10021.Opt? opponent) => MsgLevel.Instance.ReqChapterEnter(check!.id, opponent);

    /// <summary>Modes that ask a question of their own first come back here with its answer.</summary>
    public void EnterCheckPointPVP(uint code)
    {
        if (code != 0) IsLoading = false;
        else AskServer(against);
    }

    /// <summary>On to the next stage of a running series.</summary>
    public void ChangeCheckPoint(int checkpointId)
    {
        EDebug.LogWarning("============ChangeCheckPoint");
        ZAD.TimeMgr.DelTimeScale(0, TimeMgr.GAMESPEED);
        Screens.OpenLoadingFace();
        ZORUR.CombatInfoMgr.Clear();
        CallJSApi.CallLoadJsObjToCs();
        if (ZAD.SceneMgr.RequestEnter((uint)checkpointId)) Levels.OnEnterCheckPoint(checkpointId);
        else GiveUpLoading();
    }

    void GiveUpLoading()
    {
        IsLoading = false;
        EDebug.Log($"请求进入关卡ID{check?.id} 失败 资源不足");
    }
}
