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
        var autoSkill = CfgMgr.Instance.GetFunctionCfg(Function.AutomaticSkills);
        ifMotion = Stage is { ifMotion: 1, ifAuto: 1 } && (autoSkill is not { level: >= 0 and var needed } || Player.Level >= needed);
        if (Stage.ifUseHint) Load<LevelTipItem>("CombatLevelTip/LevelTipItem", made => (levelTipItem = made).SetData());
        if (ifMotion && autoSkill is not { isClose: 1 })
        {
            autoSkillBtnItem = Add<AutoSkillBtnItem>("AutoSkillBtnItem", Root);
            Place(autoSkillBtnItem, 96);
            autoSkillBtnItem.mTransform!.Object.Active = false;
        }
        if (Battle is { } battle) battle.isAuto = false;
        if (Stage.ifAuto == 1) ShowAutoButton();
    }

    void Place(PanelBase button, float y)
    {
        button.mTransform!.LocalPosition = new Vector3(887, y, 0);
        Pin(button.mTransform.Object, ScreenSide.Right, -73, y);
    }

    public void ShowAutoButton()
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

    internal void ShowGoals()
    {
        mainMissionItem = Add<MainMissionItem>("MainMissionItem", Root);
        Pin(mainMissionItem.mTransform!.Object, ScreenSide.Left, 960, 0);
    }

    internal void ShowWaves() => view.Label_boci_txt.Object.Active = true;

    internal void SetUpDaily(bool hasWaves)
    {
        view.Sprite_npc_boshu_sp.Object.Active = hasWaves;
        LoadDailyTip();
    }

    internal void OpenWheel()
    {
        const float after = 3.5f;
        delayIdList.Add(BehaviourUtil.DelayCall(after, Screens.OpenDailyZhuanpanFace));
    }

    internal void LoadMissionBanner()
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
