namespace Bannerhall.Game;

// From the city into a battle and back.
partial class LevelDate
{
    /// <summary>What opens after the battle; none lets the kind of battle decide.</summary>
    public PanelID ExitToPanelID = PanelID.None;

    public FunctionType functionType;
    public CHECK_POINT_STATE beforeEnterCheckState = CHECK_POINT_STATE.CPS_LOCK;

    static CSCheckPointUnit? Entered => ZAD.CSGameDataMgr.levelData.checkpointUnit;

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
        curMapID = (uint)id;
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, StartLoadScene);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_LOAD_OK, EnterEnded);
        Load(id);
        functionType = (FunctionType)(CfgMgr.Instance.GetCheckpointCfg(id)?.bigType ?? 0);
        beforeEnterCheckState = Entered?.state ?? CHECK_POINT_STATE.CPS_LOCK;
    }

    void StartLoadScene(ZEvent ev)
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_START_LOAD, StartLoadScene);
        ZORUR.FaceCenter.OpenLoadingFace();
    }

    void EnterEnded(ZEvent ev)
    {
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, EnterEnded);
        ZORUR.LevelMgr.IsLoading = false;
        ZORUR.FaceCenter.CloseLoadingFace();
        OpenCombatPanel();
        ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.ENTER_FUBEN, (int)curMapID));
        // A battle waits for the end of its opening story; until stories are told, that is now.
        if (CfgMgr.Instance.GetCheckpointCfg((int)curMapID) is { enterPlotId: > 0 }) ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.PLOT_END));
    }

    void OpenCombatPanel()
    {
        if (CfgMgr.Instance.GetCheckpointCfg((int)curMapID) is not { panelType: not 0 } row) return;
        if ((PanelType)row.panelType == PanelType.PT_pve) ZORUR.FaceCenter.OpenCombatFace();
        else if ((PanelType)row.panelType == PanelType.PT_pvp) Features.Open("OpenCombat_pvpFace");

        var tips = ZORUR.CombatInfoMgr;
        tips.Clear();
        if (GameMgr.instance is not { } battle) return;
        tips.AddShowAddAtt(battle.GetReinPlusAttStrList(), row.panelType);
        tips.AddShowAddAtt(battle.GetLeadPlusAttStrList(), row.panelType);
        tips.AddShowAddAtt(battle.GetSpeCheckPlusAttStrList(), row.panelType);
    }

    /// <summary>Leaves the battle for the city, and for the screen that was asked for.</summary>
    public void ExitCheckPoint()
    {
        ZORUR.LevelMgr.IsLoading = false;
        ZORUR.CombatInfoMgr.Clear();
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, StartLoadScene);
        ZEventCenter.AddEventListener(UIMgr.LOAD_SCENE_PANEL_OK, ExitEnded);
        Load(SceneMgr.MainCity);
    }

    // A switch that was refused must not meet the next one's events.
    void Load(int scene)
    {
        ZAD.SceneMgr.LoadScene(scene);
        if (ZAD.SceneMgr.isloading) return;
        ZORUR.LevelMgr.IsLoading = false;
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_START_LOAD, StartLoadScene);
        ZEventCenter.RemoveEventListener(SceneMgr.SCENE_LOAD_OK, EnterEnded);
        ZEventCenter.RemoveEventListener(UIMgr.LOAD_SCENE_PANEL_OK, ExitEnded);
    }

    void ExitEnded(ZEvent ev)
    {
        ZEventCenter.RemoveEventListener(UIMgr.LOAD_SCENE_PANEL_OK, ExitEnded);
        ZORUR.FaceCenter.CloseLoadingFace();
        if (ExitToPanelID is not (PanelID.None or PanelID.MainFace)) Features.Open("Open" + ExitToPanelID);
        ExitToPanelID = PanelID.None;
    }
}
