namespace Bannerhall.Game;

[Template("UI/Story/PlotFace_fixed_down")]
public partial class PlotUI_fixed_downPanel : PanelBase;

/// <summary>A dialogue at the lower edge of the screen, with its speakers' models.</summary>
[Screen(PanelID.PlotFace_fixed_down, "PlotFace_fixed_down")]
public sealed partial class PlotFixedDownFaceMdt : MediatorBase<PlotUI_fixed_downPanel>
{
    const UIModelDisplayType Stage = UIModelDisplayType.MDT_Heros;
    const float NextAfterTyping = 3, NextAfterClick = 2, AutomaticSkip = 0.1f;

    readonly List<PlotItem_fixed_down> sfList = [];
    PlotManager.stFile? curStFile;
    PlotItem_fixed_down? curItem;
    int plotCount, modelID;
    uint playNextDelayId, playDelayId;
    bool IsPanelState, isBreak;

    public override void OnInit()
    {
        sfList.Add(ItemBase.Row<PlotItem_fixed_down>(view.Obj_PloatItem01_go));
        sfList.Add(ItemBase.Row<PlotItem_fixed_down>(view.Obj_PloatItem02_go));
        view.Button_next_btn.OnEachTap(OnClickNext);
        view.Button_jump_go.OnTap(() => OnJumpPlot(view.Button_jump_go));
    }

    public override void OnOpen()
    {
        IsPanelState = true;
        foreach (var row in sfList) row.Init();
        PlayPlot();
        if (PlotManager.plot is not { } plot) return;      // it had no line and is over
        PlotManager.Started.Raise(plot.id);
        UITileFaceMdt.Shown.Raise(false);
    }

    void PlayPlot()
    {
        ZEventCenter.AddEventListener(GameMgr.GAMELOST, OnGameLose);
        if (plotCount >= PlotManager.PlotFileList.Count)
        {
            OnJumpPlot(null);
            return;
        }
        var line = curStFile = PlotManager.PlotFileList[plotCount++];
        for (var side = 0; side < sfList.Count; side++) sfList[side].mTransform!.Object.Active = side == line.index;
        curItem = sfList[line.index];
        modelID = line.id;
        UIModelDisplayMgr.Instance.AttachObject(Stage, modelID, LoadModelFinish, line.isHero);
        curItem.label_name.Text = line.name;
        curItem.SetFile(line.file);
        playNextDelayId = BehaviourUtil.DelayCall(curItem.DuihuaTime + NextAfterTyping, PlayPlot);
        if (GuideMgr.isAutoGuide) BehaviourUtil.DelayCall(AutomaticSkip, OnJumpPlot, view.Button_jump_go);
    }

    /// <summary>Beside everything else, too, a tap goes on: who opened the dialogue waits for its end.</summary>
    public override void OnFullMaskClose(SceneObject mask) => OnClickNext();

    void OnClickNext()
    {
        if (curItem == null) return;
        BehaviourUtil.StopRoutine(playNextDelayId);
        if (curItem.IsDuihuaEnd)
        {
            BehaviourUtil.StopRoutine(playDelayId);
            PlayPlot();
            return;
        }
        curItem.CloseTanzi();
        playDelayId = BehaviourUtil.DelayCall(NextAfterClick, PlayPlot);
    }

    /// <param name="button">The skip button, when it was tapped.</param>
    void OnJumpPlot(SceneObject? button)
    {
        if (PlotManager.plot is not { } plot) return;
        var skipsStory = button != null && (FunctionType?)ZAD.SceneMgr.checkPoint?.bigType == FunctionType.CBT_plot;
        ZEventCenter.RemoveEventListener(GameMgr.GAMELOST, OnGameLose);
        if (!skipsStory) PlotManager.Ended.Raise(plot.id);
        ZORUR.PlotMgr.Close();
        if (!isBreak && ZORUR.GuideMgr.CanCloseGuide(GuideFunctionType.dialogue)) ZORUR.GuideMgr.CloseGuide();
        if (button != null && ZAD.CameraShotMgr.isCameraShotRunning) CameraShotFaceMdt.CAMERASHOTJUMP_DONE.Raise();      // one tap for the whole entrance
        if (!skipsStory) return;
        ZORUR.GuideMgr.isJump = ZORUR.GuideMgr.IsGuide;      // without an open step it would cut the next chain, in the city
        SceneMgr.JUMP_STORY.Raise();
    }

    void OnGameLose()
    {
        isBreak = true;
        OnJumpPlot(null);
        isBreak = false;
    }

    void LoadModelFinish()
    {
        if (!IsPanelState || curStFile is not { } line) return;
        Vector3 turn;
        if (line.isHero)
        {
            if (Roster.GetHeroUnit((uint)modelID) is not { } hero)
            {
                EDebug.Log($"hero表中找不到ID：{modelID}的武将。");
                return;
            }
            turn = hero.OffsetRot;
        }
        else
        {
            if (CfgMgr.Instance.GetMonstersCfg(modelID) is not { } monster)
            {
                EDebug.Log($"monster表中找不到ID：{modelID}的武将。");
                return;
            }
            turn = JSUtil.GetVector3(monster.offsetRob);
        }
        var models = UIModelDisplayMgr.Instance;
        models.SetTransform(line.posX, line.posY, 0, turn.X, line.rotY - 180, turn.Z, Stage, modelID, line.scale);
        models.ChangeGaoliangShader(Stage, modelID, line.isHero);
        models.PlayAniamtion(Stage, modelID, line.ani, line.isHero);
    }

    public override void OnClose()
    {
        ZEventCenter.RemoveEventListener(GameMgr.GAMELOST, OnGameLose);
        BehaviourUtil.StopRoutine(playNextDelayId);
        BehaviourUtil.StopRoutine(playDelayId);
        IsPanelState = false;
        (curStFile, curItem, plotCount, modelID) = (null, null, 0, 0);
        foreach (var row in sfList) row.UnBind();
        UITileFaceMdt.Shown.Raise(true);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        ItemBase.ClearItemBase(sfList);
        curItem = null;
    }
}
