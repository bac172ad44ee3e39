namespace Bannerhall.Game;

/// <summary>Every battle's way: into it (see the entry), through it, to its result and back.</summary>
public sealed partial class LevelMgr
{
    /// <summary>What a battle has brought: <see cref="ResChapterFinishData"/>, or in the tower <see cref="RidereWinData"/>.</summary>
    public static readonly GameEvent<object> ResultTold = new(PanelEventID.FightWinData);

    const uint Won = 1, Lost = 2, Left = 3;

    /// <summary>The stage of the running or last battle.</summary>
    public JSCCheckpointCfg? checkPointCfg;

    public ReqChapterFinishData reqFinishData = new();
    public ResChapterFinishData? resFinishData;
    public FunctionType functionType;
    internal BattleKind Kind => BattleKind.Of(functionType);
    public FinishPanelType finishPanelType;
    public bool IsWin;

    /// <summary>The server has been told how the battle ended, or will be as soon as it can be reached.</summary>
    public bool IsReported { get; private set; }

    /// <summary>The last battle was one of the campaign, and lost: the player has nothing but his revenge in mind.</summary>
    public bool IsRevengeDue => IsReported && !IsWin && Kind is RoadBattle;

    /// <summary>Who died in the running battle, on either side.</summary>
    public readonly List<uint> heroDeadIdList = [], monsterDeadIdList = [];

    float pickedUp;

    static GameDataMgr Data => ZORUR.GameDataMgr;

    public void Init()
    {
        ZEventCenter.AddEventListener(GameMgr.OPEN_FINISH_PANLE, OpenWinFace);
        ZEventCenter.AddEventListener(GameMgr.REQCHECKFINISH, ReqCheckFinish);
        ZEventCenter.AddEventListener(GameMgr.CLOSE_PlotMgr, static () => Talks.Close());
        ZEventCenter.AddEventListener(GameMgr.OPEN_PlotMgr, static talk => Talks.Open(talk));
        ZEventCenter.AddEventListener(GameMgr.DailyTurntableMgr, static isOn =>
        {
            if (isOn) ZORUR.DailyTurntableMgr.Init();
            else ZORUR.DailyTurntableMgr.Clear();
        });
        ZEventCenter.AddEventListener(GameMgr.GAMEINIT, GameInit);
        ZEventCenter.AddEventListener(GameMgr.GAMEWIN, GameWin);
        ZEventCenter.AddEventListener(GameMgr.GAMELOST, GameLost);
        ZEventCenter.AddEventListener(GameMgr.OPENCOMBATPANEL, () => BattleScreens.Open(checkPointCfg));
        ZEventCenter.AddEventListener(GameMgr.COMBATHURT, CombatHurt);
        ZEventCenter.AddEventListener(GameMgr.GET_COPPER, CountCopper);
        ZEventCenter.AddEventListener(GameMgr.BATTLE_HEROORNPC_DEAD, BattleHeroOrNpcDead);
        ZEventCenter.AddEventListener(GameMgr.BATTLE_HEROHPORMP_DATA, SaveHPOrMp);
        ZEventCenter.AddEventListener(ReplayMgr.EnterCheckPoint, EnterCheckPoint);
        ZEventCenter.AddEventListener(ReplayMgr.OpenHurtInfo, OpenHurtInfo);
    }

    /// <summary>The player has signed out.</summary>
    public void Reset()
    {
        IsLoading = IsReported = false;      // the next player has lost nothing
        ZEventCenter.RemoveEventListener(ReplayMgr.REC_COMPRESS, OnRecZipCompress);      // a recording may still be packed
    }

    public void GameInit(uint stage)
    {
        reqFinishData = new ReqChapterFinishData(stage);
        checkPointCfg = CfgMgr.Instance.GetCheckpointCfg((int)stage);
        finishPanelType = (FinishPanelType)(checkPointCfg?.finishType ?? 0);
        functionType = (FunctionType)(checkPointCfg?.bigType ?? 0);
        IsWin = IsReported = Data.loginData.isReconnectionInCheck = false;
        pickedUp = 0;
    }

    /// <summary>As soon as it is picked up: victory closes the screen to whose counter it still flies.</summary>
    void CountCopper(float speed, int effect, Vector3 start, float amount)
    {
        if (Kind.PaysWhatIsPickedUp) reqFinishData.copper = (uint)(pickedUp += amount);
    }

    public void GameWin(CSCheckFinishData? result)
    {
        if (result == null) return;
        var finish = reqFinishData;
        ZORUR.CombatInfoMgr.Clear();      // a short fight ends before all of its bonuses were told
        IsWin = true;
        Data.ridereData.IsFightWin = true;
        (finish.stars, finish.starStatus, finish.state) = (result.stars, result.starStatus, Won);
        Report(isPassed: true, result.stars);
        Kind.Ended(finish, result);
        if (Kind is ArenaBattle) EndRecording(isWin: true);
    }

    public void GameLost()
    {
        ZORUR.CombatInfoMgr.Clear();
        IsWin = false;
        Report(isPassed: false, 0);
        Kind.Ended(reqFinishData, null);
        if (Kind is ArenaBattle) EndRecording(isWin: false);      // the rest follows when it has been packed
        else if (Kind is not CrossArenaBattle) ShowDefeat();      // there it was one round
    }

    void EndRecording(bool isWin)
    {
        ZEventCenter.AddEventListener(ReplayMgr.REC_COMPRESS, OnRecZipCompress);
        ReplayMgr.Instance.EndREC(isWin);
    }

    public void OnRecZipCompress()
    {
        if (ReplayMgr.Instance.curJson is { Length: > 0 } recording) MsgArena.Instance.ReqReplayData(recording, 1);
        if (!IsWin) ShowDefeat();
    }

    /// <summary>Tells the server how the battle ended. Every kind of battle does, some with a request of their own before.</summary>
    public void ReqCheckFinish()
    {
        Shown?.Report(reqFinishData, IsWin);
        GameMgr.RECORD_PLAYER_DATA.Raise();
        // After a reconnection the server has forgotten where the player is.
        if (Data.loginData.isReconnectionInCheck && !IsReported) MsgLevel.Instance.ReqChapterEnter(Levels.curMapID);
        MsgLevel.Instance.ReqChapterExit(reqFinishData, isPressPower: false);
        IsReported = true;
    }

    /// <summary>Somebody else has struck the last blow against the boss that the player fights: a battle that still goes on ends.</summary>
    /// <param name="clock">The feature's key to the speed of the game, which waits for the player to read it.</param>
    public void EndKilledByOthers(FunctionType kind, string clock)
    {
        const int killedByOthers = 3629;
        if (functionType != kind || IsReported || BossData.IsInCity) return;
        ZAD.TimeMgr.AddTimeScale(0, clock);
        Screens.OpenDialogFace(Text(killedByOthers), DialogType.Middle_Sure, [() =>
        {
            ZAD.TimeMgr.DelTimeScale(0, clock);
            reqFinishData.state = Left;
            Levels.ExitToPanelID = PanelID.MainFace;
            ExitCheckPoint(isPauseExit: true);
        }]);
    }

    /// <summary>The player gives the battle up.</summary>
    public void GiveUp()
    {
        reqFinishData.state = Left;
        GameMgr.instance.Alive()?.SendSaveHpMpData(isWin: false);      // nobody is healed by leaving
        ExitCheckPoint(isPauseExit: true);
    }

    /// <param name="isPauseExit">Left before its end: the server still hears of it.</param>
    public void ExitCheckPoint(bool isPauseExit)
    {
        if (isPauseExit) GameMgr.instance?.ReqCheckFinish();      // some bosses are fought for the damage, however the fight ends
        ForgetBattle();
        ZAD.TimeMgr.DelTimeScale(0, TimeMgr.GAMESPEED);
        Levels.ExitCheckPoint();
    }

    /// <summary>A recorded battle begins, or is left. The server is not asked.</summary>
    public void EnterCheckPoint(bool isEntered, int? replayed)
    {
        if (!isEntered || replayed is not { } stage)
        {
            Levels.ExitCheckPoint();
            return;
        }
        Levels.curMapID = (uint)stage;
        CallJSApi.CallLoadJsObjToCs();
        if (ZAD.SceneMgr.RequestEnter((uint)stage)) Levels.OnEnterCheckPoint(stage);
    }

    public void OpenHurtInfo(bool isWon, bool endsBattle) => Screens.OpenHurtInfoFace(isWon, endsBattle, HurtInfoFaceMdt.BattleSource.Replay);
}

partial class ZORUR
{
    LevelMgr levelMgr;
    public static LevelMgr LevelMgr => zad.levelMgr;
}
