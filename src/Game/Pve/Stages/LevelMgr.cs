namespace Bannerhall.Game;

/// <summary>Follows a battle from its first moment to its result screen.</summary>
public sealed partial class LevelMgr
{
    const uint Won = 1, Lost = 2, Left = 3;
    const float ShowsDefeatAfter = 0.5f;

    /// <summary>The stage of the running or last battle.</summary>
    public JSCCheckpointCfg? checkPointCfg;

    public FunctionType functionType;
    public FinishPanelType finishPanelType;
    public bool IsWin;

    /// <summary>A stage is on its way: no other can be entered.</summary>
    public bool IsLoading;

    public ReqChapterFinishData reqFinishData = new();
    public ResChapterFinishData? resFinishData;

    static LevelDate Levels => ZORUR.GameDataMgr.levelData;

    public void Init()
    {
        ZEventCenter.AddEventListener(GameMgr.GAMEINIT, GameInit);
        ZEventCenter.AddEventListener(GameMgr.GAMEWIN, GameWin);
        ZEventCenter.AddEventListener(GameMgr.GAMELOST, GameLost);
        ZEventCenter.AddEventListener(GameMgr.COMBATHURT, CombatHurt);
        ZEventCenter.AddEventListener(GameMgr.OPEN_FINISH_PANLE, OpenWinFace);
        ZEventCenter.AddEventListener(GameMgr.REQCHECKFINISH, ReqCheckFinish);
        ZEventCenter.AddEventListener(ReplayMgr.EnterCheckPoint, EnterCheckPoint);
        ZEventCenter.AddEventListener(ReplayMgr.OpenHurtInfo, OpenHurtInfo);
    }

    /// <summary>The player has signed out.</summary>
    public void Reset() => (IsLoading, IsWin, checkPointCfg, resFinishData, reqFinishData) = (false, false, null, null, new());

    public void GameInit(ZEvent ev)
    {
        if (ev.arg is not uint stage) return;
        reqFinishData = new ReqChapterFinishData(stage);
        checkPointCfg = CfgMgr.Instance.GetCheckpointCfg((int)stage);
        finishPanelType = (FinishPanelType)(checkPointCfg?.finishType ?? 0);
        functionType = (FunctionType)(checkPointCfg?.bigType ?? 0);
        IsWin = false;
    }

    public void GameWin(ZEvent ev)
    {
        if (ev.arg is not CSCheckFinishData result) return;
        IsWin = true;
        (reqFinishData.stars, reqFinishData.starStatus, reqFinishData.state) = (result.stars, result.starStatus, Won);
        if (functionType == FunctionType.CBT_arena) EndRecording(isWin: true);
    }

    public void GameLost(ZEvent ev)
    {
        IsWin = false;
        if (functionType == FunctionType.CBT_PVP_InterService) return;
        if (functionType == FunctionType.CBT_arena) EndRecording(isWin: false);      // the rest follows when it has been packed
        else ShowDefeat();
    }

    void EndRecording(bool isWin)
    {
        ZEventCenter.AddEventListener(ReplayMgr.REC_COMPRESS, OnRecZipCompress);
        ReplayMgr.Instance.EndREC(isWin);
    }

    public void OnRecZipCompress(ZEvent ev)
    {
        if (ReplayMgr.Instance.curJson is { Length: > 0 } recording) Features.Request("MsgArena.ReqReplayData", recording, 1);
        if (!IsWin) ShowDefeat();
    }

    void ShowDefeat()
    {
        reqFinishData.state = Lost;
        switch (finishPanelType)
        {
            case FinishPanelType.FriendFight or FinishPanelType.HurtInfo:
                Raise(GameMgr.REQCHECKFINISH);
                ZORUR.FaceCenter.OpenHurtInfoFace([IsWin, true, 0]);
                break;
            case FinishPanelType.VS:
                Features.Open("OpenArenaResultFace", IsWin);
                break;
            case FinishPanelType.Daily or FinishPanelType.Plot or FinishPanelType.PVPInterService:
                break;
            default:
                BehaviourUtil.DelayCall(ShowsDefeatAfter, static () =>
                {
                    Raise(GameMgr.REQCHECKFINISH);
                    ZORUR.FaceCenter.OpenLoseFace();
                });
                break;
        }
    }

    /// <summary>The heroes have cheered enough.</summary>
    public void OpenWinFace(ZEvent ev)
    {
        switch (finishPanelType)
        {
            case FinishPanelType.Instance:      // the victory screen waits for the server's answer
                GameMgr.instance?.ReqCheckFinish();
                break;
            case FinishPanelType.FriendFight or FinishPanelType.HurtInfo:
                GameMgr.instance?.ReqCheckFinish();
                ZORUR.FaceCenter.OpenHurtInfoFace([IsWin, true, 0]);
                break;
            case FinishPanelType.VS:
                Features.Open("OpenArenaResultFace", IsWin);
                break;
        }
    }

    public void ReqCheckFinish(ZEvent ev)
    {
        Raise(GameMgr.RECORD_PLAYER_DATA);
        Features.Request("MsgLevel.ReqChapterExit", reqFinishData, false);
    }

    /// <summary>The server's answer to a finished stage.</summary>
    public void ShowResult(ResChapterFinishData result)
    {
        resFinishData = result;
        if (finishPanelType == FinishPanelType.Instance) ZORUR.FaceCenter.OpenWinFace();
        ZEventCenter.DispatchEvent(new ZEvent("FightWinData", result));
    }

    /// <summary>Enters a stage; the server lets everybody in until it is asked.</summary>
    public void EnterCheckPoint(int mapID)
    {
        if (IsLoading) return;
        IsLoading = true;
        ClearHurt();
        Levels.EnterCheckPoint(mapID);
    }

    public void GiveUp()
    {
        reqFinishData.state = Left;
        ExitCheckPoint(isPauseExit: true);
    }

    /// <param name="isPauseExit">The player gives the battle up; the server still hears of it.</param>
    public void ExitCheckPoint(bool isPauseExit)
    {
        ClearHurt();
        if (isPauseExit) GameMgr.instance?.ReqCheckFinish();
        ZAD.TimeMgr.DelTimeScale(0, TimeMgr.GAMESPEED);
        Levels.ExitCheckPoint();
    }

    /// <summary>A recorded battle begins, or is left.</summary>
    public void EnterCheckPoint(ZEvent ev)
    {
        if (ev is { arg: true, arg1: int stage }) Levels.EnterCheckPoint(stage);
        else Levels.ExitCheckPoint();
    }

    public void OpenHurtInfo(ZEvent ev) => ZORUR.FaceCenter.OpenHurtInfoFace([ev.arg, ev.arg1, 1]);

    static void Raise(string name) => ZEventCenter.DispatchEvent(new ZEvent(name));
}

partial class ZORUR
{
    LevelMgr levelMgr;
    public static LevelMgr LevelMgr => zad.levelMgr;
}
