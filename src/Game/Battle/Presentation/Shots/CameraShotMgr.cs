namespace Bannerhall.Game;

/// <summary>
/// Plays scripted camera shots: rows of a table as steps, one after another or several at once. They begin when a stage
/// is entered, somebody dies, a wave is beaten or the battle is won. While one runs, units of its own take the place of
/// the battle's.
/// </summary>
public sealed partial class CameraShotMgr
{
    public enum triggerType { heroDeath, monsterDeath, seriesMonsterDeath, openSence, passGame }

    const int OpeningStage = 3;
    const string TouchLock = "LS_STORY";

    /// <summary>Steps to come; and those that were started together.</summary>
    readonly List<CameraShotVO> cameraShotQueue = [], withQueue = [];
    CameraAniMap? curMapCameraAni;
    CameraShotVO? curCameraShot;
    CombatEntity? curSkillEntity;
    int curEffectid;

    public bool isCameraShotRunning { get; set; }

    bool isCutShort;

    /// <summary>The objects of the shot's effects, by effect id.</summary>
    public Dictionary<int, SceneObject> effectDic { get; } = [];

    public CameraShotMgr() => InitTrigger();

    static GameMgr? Battle => GameMgr.instance;

    void InitTrigger()
    {
        ZEventCenter.AddEventListener(GameMgr.OTHERDEAD, (id, _, isHero) => Trigger(isHero ? triggerType.heroDeath : triggerType.monsterDeath, id));
        ZEventCenter.AddEventListener(GameMgr.BATTLE_ENDED, (wave, _) => Trigger(triggerType.seriesMonsterDeath, wave));
        ZEventCenter.AddEventListener(GameMgr.COMBAT_WIN, () => Trigger(triggerType.passGame, 0));
        ZEventCenter.AddEventListener(LevelDate.StageEntered, OnEnterStage);
        ZEventCenter.AddEventListener(SceneMgr.SCENE_START_LOAD, OnQuitGame);
    }

    void OnEnterStage()
    {
        if (ZAD.SceneMgr.checkPoint is { } stage) curMapCameraAni = CameraAniCfgMgr.instance.GetCameraAniMapByMapid(stage.id);
        Trigger(triggerType.openSence, 0);
    }

    void OnQuitGame()
    {
        curMapCameraAni = null;
        if (isCameraShotRunning || isCutShort) GiveUp();
    }

    /// <summary>The battle is left during a shot: the next one must not wait for its end.</summary>
    void GiveUp()
    {
        cameraShotQueue.Clear();
        withQueue.Clear();
        isCameraShotRunning = isCutShort = false;
        StopListening();
        ClearEffects();
        ShowBars(true);
        ZAD.GlobalGOMgr.UnLock3DTouchEvent(TouchLock);
        CallScreen(nameof(TruvelJsApi.CloseCameraShotFace));
    }

    void Trigger(triggerType type, int about)
    {
        if (curMapCameraAni == null) return;
        foreach (var group in curMapCameraAni.cameraAniGroups)
        {
            if (group.eventType != (int)type) continue;
            var isMeant = type switch
            {
                triggerType.heroDeath or triggerType.monsterDeath => about == group.id,
                triggerType.seriesMonsterDeath => about == group.round,
                _ => true,
            };
            if (!isMeant) continue;
            PreviewCameraShot(group.startID);
            return;
        }
    }

    public static int GetCameraShotId(int mapId, int cameraShotId) => cameraShotId * 1000 + mapId * 100000 + 1;
    public void PreviewCameraShot(int mapId, int cameraShotId) => PreviewCameraShot(GetCameraShotId(mapId, cameraShotId));

    /// <summary>Plays the shot that begins with a row and goes on from row to row.</summary>
    public void PreviewCameraShot(int cameraShotId)
    {
        List<cameraShotCfg> rows = [];
        for (var next = cameraShotId; next != 0 && ZAD.CfgDataMgr.GetcameraShotCfg(next) is { } row && !rows.Contains(row); next = row.nextId) rows.Add(row);
        if (rows.Count > 0) previewInEditor(rows);
        else EDebug.LogError($"cameraShot: {cameraShotId}");
    }

    /// <summary>Plays just these rows.</summary>
    public void previewInEditor(List<cameraShotCfg> rows)
    {
        if (isCameraShotRunning) OnEnd();
        cameraShotQueue.Clear();
        withQueue.Clear();
        Open();
        cameraShotQueue.AddRange(rows.Select(static row => new CameraShotVO(row)));
        Execute();
    }

    void Open()
    {
        isCameraShotRunning = true;
        CameraHelper.instance?.GiveWay();
        ClearEffects();
        CallScreen(nameof(TruvelJsApi.OpenCameraShotFace));
        ShowBars(false);
        HeroMgr.instance.SetHeroModelView(false);
        NpcMgr.instance.SetMonsterNotSelected(true);
        Listen();
        ZAD.GlobalGOMgr.UnLock3DTouchEvent(TouchLock);
        if (Camera.Main is not { } camera) return;
        if (camera.Get<CameraShotHelper>() is { } old) camera.Object.Destroy(old);
        camera.Add<CameraShotHelper>();
    }

    /// <summary>Starts the next step, and those that go with it.</summary>
    void Execute()
    {
        if (cameraShotQueue.Count == 0)
        {
            OnEnd();
            return;
        }
        var step = curCameraShot = cameraShotQueue[0];
        cameraShotQueue.RemoveAt(0);
        EDebug.Log($"开始执行剧情 id ：{step.id} {RunningGame.Current.Clock.Frame} 功能: {step.funType} 备注: {step.remark}");
        if (Perform(step)) OnComplete(step.id);

        // What completed at once may have started others: the newest decides.
        if (curCameraShot is not { isNextWith: 1 } last || cameraShotQueue.Count == 0) return;
        if (withQueue.Count == 0) withQueue.Add(last);
        withQueue.Add(cameraShotQueue[0]);
        Execute();
    }

    void OnComplete(int id)
    {
        if (cameraShotQueue.Count == 0)
        {
            OnEnd();
            return;
        }
        if (id != cameraShotQueue[0].preId) return;
        withQueue.Clear();
        Execute();
    }

    /// <summary>The player has seen enough: only the last step is still played.</summary>
    public void JumpAllStory()
    {
        if (cameraShotQueue.Count > 1) cameraShotQueue.RemoveRange(0, cameraShotQueue.Count - 1);
        CameraShotHelper.instance?.StopPath();
        Execute();
    }

    void OnEnd()
    {
        if (!isCameraShotRunning && !isCutShort) return;
        isCutShort = false;
        var isOpening = Battle?.checkPoint?.cfg?.id == OpeningStage;
        if (!isOpening) Close();
        ShowBars(true);
        StopListening();
        ZAD.GlobalGOMgr.UnLock3DTouchEvent(TouchLock);
        Battle?.bossAniMgr.Alive()?.PlayIfThere();      // whom the shot has led to goes on without a look at the field between
        if (isOpening) CallScreen(nameof(TruvelJsApi.OpenStartAni), 2);
    }

    void Close()
    {
        isCameraShotRunning = false;
        HeroMgr.instance.SetHeroModelView(true);
        NpcMgr.instance.SetMonsterNotSelected(false);
        NpcMgr.instance.ClearAniShowList(null);
        Battle?.UnLockNpcBehaviour();
        ClearEffects();
        NpcMgr.instance.CameraShotBattle(false, null);
        GiveCameraBack();
        ResetCamera();
        CallScreen(nameof(TruvelJsApi.OpenCombatFace));
        CallScreen(nameof(TruvelJsApi.CloseCameraShotFace));
    }

    /// <summary>The tutorial needs the screen: what is seen of the shot goes at once. The step that ends next brings the heroes back.</summary>
    public void ClosePeak()
    {
        (isCameraShotRunning, isCutShort) = (false, isCameraShotRunning);
        ShowBars(true);
        ClearEffects();
        GiveCameraBack();
    }

    // Bars and numbers would float over hidden heroes.
    static void ShowBars(bool isShown)
    {
        if (ZAD.GlobalGOMgr.uiby3d.Alive() is { } overUnits) overUnits.Active = isShown;
    }

    void ClearEffects()
    {
        ZAD.EffectMgr.Clear();
        ZAD.EffectMgr.ClearSceneEffect();
        effectDic.Clear();
    }

    static void GiveCameraBack()
    {
        if (CameraShotHelper.instance is not { } camera) return;
        camera.Clear();
        camera.StopPath();      // or it would go on pulling against the camera that follows the squad
        (camera.IsOpeningMoveUpdate, camera.isCircleCameraMoving, camera.isLineRunning) = (true, false, false);
    }

    static void ResetCamera()
    {
        if (HeroMgr.instance.CameraSmoothFollow.Alive() is not { } follower || Camera.Main is not { } camera) return;
        (camera.Transform.Position, camera.Transform.Rotation) = (follower.lastPos, follower.lastRotation);
    }

    /// <summary>Whether an effect is the one that the shot made a unit cast.</summary>
    public bool isCameraShotSkillFit(int effid, int scrid) => curSkillEntity.Alive() is { } unit && effid == curEffectid && scrid == unit.InstanceId;

    // A battle without any art has no screens.
    static void CallScreen(string name, params object?[] args)
    {
        if (ConfigAssetMgr.Instance.isLoaded) CallJSApi.CallJsFun(name, args);
    }
}
