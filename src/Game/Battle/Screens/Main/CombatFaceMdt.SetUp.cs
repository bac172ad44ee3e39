namespace Bannerhall.Game;

// What depends on the stage: the automatic modes, banners, goals, and the kind of battle.
partial class CombatFaceMdt
{
    AutoBtnItem? autoBtnItem;
    AutoSkillBtnItem? autoSkillBtnItem;
    MainMissionItem? mainMissionItem;
    ShowMissionItem? showMissionItem;
    LevelTipItem? levelTipItem;

    /// <summary>Heroes may be told to cast by themselves here.</summary>
    bool ifMotion;

    void AddBannersAndButtons()
    {
        var autoSkill = CfgMgr.Instance.GetFunctionCfg(AutoSkillFunction);
        ifMotion = Stage is { ifMotion: 1, ifAuto: 1 } && (autoSkill is not { level: >= 0 and var needed } || Player.Level >= needed);
        if (Stage.ifUseHint) Load<LevelTipItem>("CombatLevelTip/LevelTipItem", made => (levelTipItem = made).SetData());
        if ((FunctionType)Stage.bigType == FunctionType.CBT_Ridere)
        {
            mainMissionItem = Add<MainMissionItem>("MainMissionItem", Root);
            Pin(mainMissionItem.mTransform!.Object, ScreenSide.Left, 960, 0);
        }
        if (ifMotion && autoSkill is not { isClose: 1 })
        {
            autoSkillBtnItem = Add<AutoSkillBtnItem>("AutoSkillBtnItem", Root);
            Place(autoSkillBtnItem, 96);
            autoSkillBtnItem.mTransform!.Object.Active = false;
        }
        if (Battle is { } battle) battle.isAuto = false;
        if (Stage.ifAuto == 1) ShowAutoButton(null);
    }

    void Place(PanelBase button, float y)
    {
        button.mTransform!.LocalPosition = new Vector3(887, y, 0);
        Pin(button.mTransform.Object, ScreenSide.Right, -73, y);
    }

    public void ShowAutoButton(ZEvent? ev)
    {
        autoBtnItem?.OnDestroyKeepingSkillButton();
        autoBtnItem = Add<AutoBtnItem>("AutoBtnItem", Root);
        autoBtnItem.mTransform!.Object.Name = "AutoBtn_sp";
        Place(autoBtnItem, 222);
        if (autoSkillBtnItem != null) autoBtnItem.SetSkillBtn(autoSkillBtnItem);
    }

    void StartAuto()
    {
        if (Battle is { isAuto: false } && autoBtnItem is { ifShowEff: false } button) button.SetData(true);
    }

    void RefreshAutoEffects()
    {
        autoBtnItem?.RefreshEffect();
        autoSkillBtnItem?.RefreshEffect();
    }

    void ClearAutoEffects()
    {
        autoBtnItem?.ClearEff();
        autoSkillBtnItem?.ClearEff();
    }

    void SetUpKind()
    {
        switch (Flow.functionType)
        {
            case FunctionType.CBT_normal or FunctionType.CBT_elite or FunctionType.CBT_mingjiang:
                view.Label_boci_txt.Object.Active = true;
                LoadMissionBanner();
                break;
            case FunctionType.CBT_arena or FunctionType.CBT_rob:
                LoadMissionBanner();
                break;
            case FunctionType.CBT_vorud:
                SetUpVorud();
                break;
            case FunctionType.CBT_daily_exp or FunctionType.CBT_daily_baowu_exp or FunctionType.CBT_daily_equip_refine or FunctionType.CBT_daily_baowu_refine:
                view.Sprite_npc_boshu_sp.Object.Active = false;
                LoadDailyTip();
                break;
            case FunctionType.CBT_daily_copper:
                const float OpensWheelAfter = 3.5f;
                view.Sprite_npc_boshu_sp.Object.Active = true;
                LoadDailyTip();
                delayIdList.Add(BehaviourUtil.DelayCall(OpensWheelAfter, ZORUR.FaceCenter.OpenDailyZhuanpanFace));
                break;
            case FunctionType.CBT_Fightfor:
                PlotManager.Ended.Raise(null);
                break;
        }
    }

    void LoadMissionBanner()
    {
        if (Stage.hidestartext != 0) return;
        Load<ShowMissionItem>("CombatShowMission/ShowMissionItem", made =>
        {
            (showMissionItem = made).SetData();
            Pin(made.mTransform!.Object, ScreenSide.Left, 0, 0);      // the squad sets out in the middle
        });
    }

    void LoadDailyTip() => Load<Combat_daily_tip>("CombatDaily/DailyTip", Root, (tip, o) =>
    {
        tip.OnAwake(o);
        tip.Init(Flow.functionType, Stage.largeTip);
    });
}
