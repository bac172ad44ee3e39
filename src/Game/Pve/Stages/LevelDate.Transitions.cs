namespace Bannerhall.Game;

// From the city into a battle and back.
partial class LevelDate
{
    /// <summary>What opens after the battle; none lets the kind of battle decide. It is asked for once.</summary>
    public PanelID ExitToPanelID { get; set; } = PanelID.None;

    /// <summary>The kind of the stage entered last.</summary>
    public FunctionType functionType { get; set; } = FunctionType.CBT_normal;

    /// <summary>What the stage was when it was entered.</summary>
    public CHECK_POINT_STATE beforeEnterCheckState;

    /// <summary>The stage entered last and the stars that it had, until the map has shown the new ones.</summary>
    public (uint Stage, uint Stars)? StarsBefore;

    /// <summary>The chapter to come back to, when a passed stage is played again.</summary>
    public int QuitlyGotoID;

    /// <summary>The city is only a stop on the way back from a battle.</summary>
    public bool IsComingBack { get; private set; }

    /// <summary>Where the player goes from there, instead of to where the battle was begun.</summary>
    Action? elsewhere;

    /// <summary>Enters with what the screens' side knows now of the player, the heroes and the stage.</summary>
    public void EnterCheckPoint(int id)
    {
        curMapID = (uint)id;
        CallJSApi.CallLoadJsObjToCs();
        OnEnterCheckPoint(id);
    }

    /// <summary>Loads the battle's scene; its inputs are there already.</summary>
    public void OnEnterCheckPoint(int id)
    {
        EDebug.Log($"进入关卡：{id}    {RunningGame.Current.Clock.RealTime}");
        curMapID = (uint)id;
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, StartLoadScene);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, EnterEnded);
        Load(id);
        var stage = GetCheckPointUnit();
        (functionType, beforeEnterCheckState, StarsBefore) = (stage.bigType, stage.state, (stage.id, stage.stars));
        QuitlyGotoID = stage.state == CHECK_POINT_STATE.CPS_FINISH ? curChapterId : 0;
    }

    void StartLoadScene()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_START_LOAD, StartLoadScene);
        Screens.OpenLoadingFace();
    }

    void EnterEnded()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, EnterEnded);
        ZORUR.LevelMgr.IsLoading = false;
        Screens.CloseLoadingFace();
        if (GetCheckPointUnit().cfg is { enterPlotId: > 0 and var talk })
        {
            ZEventCenter.AddEventListener(PlotManager.Ended, PlayEndPlot);
            Talks.Open(talk);
        }
        else Begin();
        StageEntered.Raise((int)curMapID);
    }

    void PlayEndPlot()
    {
        ZEventCenter.RemoveEventListener(PlotManager.Ended, PlayEndPlot);
        Begin();
    }

    void Begin()
    {
        BattleScreens.Open(GetCheckPointUnit().cfg);
        SendPlotEnterGame();
    }

    /// <summary>Whoever has a line for the beginning may say it.</summary>
    void SendPlotEnterGame()
    {
        var began = new PlotFightTalkMgr.PlotTermParam { type = PlotFightTalkMgr.TestingType.TT_start_game, sceneId = (int)curMapID };
        began.teamHeros.AddRange(Player.GetHeroIDList_fighting4());
        PlotFightTalkMgr.TRIGGER_PLOT.Raise(began);
    }

    /// <summary>Leaves the battle for the city, and for the screen that was asked for.</summary>
    public void ExitCheckPoint()
    {
        ZORUR.LevelMgr.IsLoading = false;
        ReplayMgr.Instance.ClearEnd();
        ZORUR.GameDataMgr.guideData.isExitLevel = true;
        ZORUR.GameDataMgr.guideData.InExceptionClearGuide((int)curMapID);
        ZEventCenter.AddEventListener(UIMgr.LOAD_SCENE_PANEL_OK, ExitEnded);
        foreach (var screen in ReturnScreens.Needed(ExitToPanelID, functionType))
        {
            AssetCollect.AddAssets(PanelData.GetPanelVO(screen).fullPath);
            foreach (var row in FaceCenter.RowTemplates(screen)) AssetCollect.AddAssets(row);      // or the city would show meanwhile
        }
        Screens.OpenLoadingFace();
        Load(SceneMgr.MainCity);
        ZORUR.CombatInfoMgr.Clear();
    }

    /// <summary>Leaves the battle, and goes elsewhere from the city.</summary>
    public void ExitFor(Action elsewhere)
    {
        this.elsewhere = elsewhere;
        ExitToPanelID = PanelID.MainFace;
        ExitCheckPoint();
    }

    // A switch that was refused must not meet the next one's events.
    void Load(int scene)
    {
        ZAD.SceneMgr.LoadScene(scene);
        if (ZAD.SceneMgr.isloading) return;
        ZORUR.LevelMgr.IsLoading = false;
        StopWaiting();
        Screens.CloseLoadingFace();
    }

    /// <summary>What will be preloaded to come back to; null for nothing.</summary>
    public PanelVO? GetRebackPanel() => ReturnScreens.Of(ExitToPanelID, functionType) is not PanelID.None and var screen ? PanelData.GetPanelVO(screen) : null;

    void ExitEnded()
    {
        ZEventCenter.RemoveEventListener(UIMgr.LOAD_SCENE_PANEL_OK, ExitEnded);
        Screens.CloseLoadingFace();
        IsComingBack = true;
        ComeToCity();
    }

    /// <summary>A new level is told first, then the city presents what it opens. All else follows.</summary>
    void ComeToCity()
    {
        if (ZORUR.UIMgr.IsExpected(PanelID.ZhanDuiShengJiFace) || Screens.mainFaceMdt is not { IsPresenting: true }) GoOnBack();
    }

    /// <summary>Goes on from the city to where the battle was begun, unless that was done or nobody comes from a battle.</summary>
    public void GoOnBack()
    {
        if (!IsComingBack || TellNews()) return;
        IsComingBack = false;
        if (elsewhere != null || ExitToPanelID == PanelID.MainFace) ZORUR.UIMgr.ForgetHub();
        if (elsewhere is { } go)
        {
            (elsewhere, ExitToPanelID) = (null, PanelID.None);
            go();
            return;
        }
        var asked = ExitToPanelID;
        if (asked == PanelID.None) BattleKind.Of(functionType).ComeBack();
        else ReturnScreens.Open(asked);
        if (asked == PanelID.MainFace && !OfferFirstRecharge()) ZORUR.GuideMgr.BeginsInCity();
        ExitToPanelID = PanelID.None;
    }

    /// <summary>The player has gone elsewhere from the city.</summary>
    public void StayInCity()
    {
        if (!IsComingBack) return;
        ZORUR.UIMgr.ForgetHub();
        (IsComingBack, elsewhere) = (false, null);
        ExitToPanelID = PanelID.None;
        Prizes.ShowLate();
    }

    internal void ComeBackToMap()
    {
        curChapterId = QuitlyGotoID;
        if (!OfferFirstRecharge() && !ZORUR.GuideMgr.BeginsInCity()) Screens.OpenSceneFace(false, 0);
    }

    bool OfferFirstRecharge()
    {
        if (curMapID != ACTIVE_FIRSH_RECHARGE_ID || beforeEnterCheckState == CHECK_POINT_STATE.CPS_FINISH) return false;
        if (ZORUR.GameDataMgr.vipData.GetFirstRechargeType() == null
            || !ZORUR.GameDataMgr.mainUIFunctionData.IsOpeningOfFuntion(Function.FirstRecharge)) return false;
        Screens.OpenFirstRechargeFace(false, 0);
        return true;
    }

    /// <summary>A new sign-in must not inherit half an entry.</summary>
    void StopWaiting()
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_START_LOAD, StartLoadScene);
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, EnterEnded);
        ZEventCenter.RemoveEventListener(PlotManager.Ended, PlayEndPlot);
        ZEventCenter.RemoveEventListener(UIMgr.LOAD_SCENE_PANEL_OK, ExitEnded);
        ZEventCenter.RemoveEventListener(UIMgr.CLOSE_PANEL, GoOnAfterNews);
        (IsComingBack, elsewhere) = (false, null);
    }
}
