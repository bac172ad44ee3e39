namespace Bannerhall.Game;

// Into a battle: the rules of its kind, the warnings, the request.
partial class LevelMgr
{
    /// <summary>Raised instead of a request: the arena between servers sends its own.</summary>
    public static readonly GameEvent OnEnterCheckPoint_Event = new("OnEnterCheckPoint_Event");

    const int StillLoading = 263;

    // What is to be entered. It waits here while a warning is read or a request is answered.
    uint _will_enter_id;
    string _will_boss_id = "";
    COUNTRY _will_count;
    OFFICE_NAME _will_office;
    string _will_office_id = "";
    uint _will_campfight_enemy_id, _will_campfight_difficulty;
    string _will_cartId = "";
    uint _param1;
    CheckPointUnit? check;

    /// <summary>A stage is on its way: no other can be entered.</summary>
    public bool IsLoading { get; set; }

    /// <summary>A stage or another scene is on its way: what was asked for the one before comes too late.</summary>
    public bool IsLeaving => IsLoading || ZAD.SceneMgr.isloading;

    /// <summary>Enters a stage, if its rules allow it. The player hears why not.</summary>
    /// <param name="param1">An extra value of the mode.</param>
    public void EnterCheckPoint(uint mapID, string bossId = "", COUNTRY country = COUNTRY.NONE, OFFICE_NAME office = OFFICE_NAME.NONE, string officeId = "",
        uint campFightEnemyId = 0, uint campFightDif = 0, string cartId = "", uint param1 = 0)
    {
        EDebug.Log($"mapId:{mapID}......{RunningGame.Current.Clock.RealTime}");
        if (IsLoading)
        {
            Say(StillLoading);
            return;
        }
        (_will_enter_id, _will_boss_id, _will_count, _will_office, _will_office_id) = (mapID, bossId, country, office, officeId);
        (_will_campfight_enemy_id, _will_campfight_difficulty, _will_cartId, _param1) = (campFightEnemyId, campFightDif, cartId, param1);
        check = Levels.GetCheckPointUnit(mapID);
        var kind = BattleKind.Of(check.bigType);
        if (kind.MayEnter(check) && (kind.HasOwnLineup || CanBattleSlotHero())) CallEnterCheckPoint();
    }

    /// <summary>Nothing is in the way any more: prepares the battle and asks the server.</summary>
    public void CallEnterCheckPoint()
    {
        var stage = check ??= Levels.GetCheckPointUnit(_will_enter_id);
        IsLoading = true;
        Levels.curChapterId = stage.cfg?.chapter_id ?? 0;
        Levels.curMapID = _will_enter_id;
        Levels.ExitToPanelID = PanelID.None;      // set for a replay that never came, or for a way that was not gone
        CallJSApi.CallLoadJsObjToCs();
        if (!ZAD.SceneMgr.RequestEnter(_will_enter_id))
        {
            GiveUpLoading();
            return;
        }
        var kind = BattleKind.Of(stage.bigType);
        if (!kind.IsRecorded) ReplayMgr.Instance.Disarm();
        ForgetBattle();      // not before: who may not enter still looks at the last one's result
        kind.AskToEnter();
    }

    internal void AskServer() => Ask(cartId: _will_cartId, masterGrade: Data.hallOfFameData.currentFightMasterInfo?.grade ?? 0, param1: _param1);
    internal void AskServerAbout(uint friend) => Ask(friendId: friend, param1: _param1);

    /// <summary>Modes that ask a question of their own first come back here with its answer.</summary>
    public void EnterCheckPointPVP(uint code)
    {
        if (code != 0) IsLoading = false;
        else Ask();
    }

    void Ask(uint friendId = 0, string cartId = "", uint masterGrade = 0, uint param1 = 0) => MsgLevel.Instance.ReqChapterEnter(
        _will_enter_id, _will_boss_id, _will_count, _will_office, _will_office_id, _will_campfight_enemy_id, _will_campfight_difficulty, friendId,
        cartId, masterGrade, param1);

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
        EDebug.Log($"请求进入关卡ID{_will_enter_id} 失败 资源不足");
    }
}
