namespace Bannerhall.Game;

/// <summary>A light that runs round a button while its mode is on.</summary>
sealed class RunningLight(SceneObject light)
{
    public bool IsOn { get; private set; }

    public void Show(bool isOn)
    {
        IsOn = isOn;
        if (light.Alive() is { } shown) shown.Active = isOn;
    }

    public void Refresh() => Show(IsOn);

    /// <summary>Leaves no trace on the screen; <see cref="Refresh"/> brings it back.</summary>
    public void Clear()
    {
        if (light.Alive() is { } shown) shown.Active = false;
    }
}

/// <summary>Switches automatic fighting.</summary>
[Template("UI/CombatUI/AutoBtnItem")]
public sealed partial class AutoBtnItem : PanelBase
{
    internal const int ClickSound = 227;
    internal const uint AutoSkillTaught = 999995;

    /// <summary>Points at the button, so that it is there as soon as the lesson may come.</summary>
    const int AutoSkillLesson = 99999501;

    RunningLight? light;
    AutoSkillBtnItem? autoSkillBtnItem;

    public bool ifShowEff => light is { IsOn: true };

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        light = new RunningLight(ui_lizi_ps);
        light.Show(false);
        viewGO.OnTap(() => OnAutoButtonClick(isTap: true));
    }

    public void SetSkillBtn(AutoSkillBtnItem button) => autoSkillBtnItem = button;

    public void SetData(bool startsAuto)
    {
        if (startsAuto) OnAutoButtonClick(isTap: false);
    }

    public void RefreshEffect() => light?.Refresh();
    public void ClearEff() => light?.Clear();
    public void AutoEffRefresh(bool isOn) => light?.Show(isOn);

    void OnAutoButtonClick(bool isTap)
    {
        if (GameMgr.instance is not { } battle) return;
        if (isTap) ZAD.SoundMgr.PlaySound(ClickSound);
        battle.SetAutoMode(!battle.isAuto);
        AutoEffRefresh(battle.isAuto);
        if (!battle.isAuto) battle.isAutoSkill = false;
        var guide = ZORUR.GameDataMgr.guideData;
        autoSkillBtnItem?.SetShow(battle.isAuto
            && (guide.IsActivedGuideGroup(AutoSkillTaught) || guide.IsActivedGuideGroup(GuideData.Everything)
                || guide.GetGuideVO(AutoSkillLesson, isGm: false) != null));
    }

    /// <summary>The button is made again: the other one stays.</summary>
    public void OnDestroyKeepingSkillButton()
    {
        autoSkillBtnItem = null;
        mTransform.Alive()?.Object.Destroy();
        OnDestroy();
    }

    public override void OnDestroy()
    {
        autoSkillBtnItem?.OnDestroy();
        (autoSkillBtnItem, light) = (null, null);
        base.OnDestroy();
    }
}

/// <summary>Has the heroes cast their rage skills by themselves. Stands there only while they fight automatically.</summary>
[Template("UI/CombatUI/AutoSkillBtnItem")]
public sealed partial class AutoSkillBtnItem : PanelBase
{
    RunningLight? light;

    public bool ifShowEff => light is { IsOn: true };

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        light = new RunningLight(ui_liziSkill_ps);
        light.Show(false);
        viewGO.OnTap(() => OnAutoSkillButtonClick(isTap: true));
    }

    /// <summary>Who had it on in the last battle has it on again.</summary>
    public void SetShow(bool show)
    {
        if (mTransform.Alive() is not { } root) return;
        root.Object.Active = show;
        var isOn = GameMgr.instance is { isAutoSkill: true };
        AutoSkillEffRefresh(show && isOn);
        if (show && !isOn && Player.isGameAutoSkill) OnAutoSkillButtonClick(isTap: false);
    }

    public void RefreshEffect() => light?.Refresh();
    public void ClearEff() => light?.Clear();
    public void AutoSkillEffRefresh(bool isOn) => light?.Show(isOn);

    void OnAutoSkillButtonClick(bool isTap)
    {
        if (GameMgr.instance is not { } battle) return;
        if (isTap) ZAD.SoundMgr.PlaySound(AutoBtnItem.ClickSound);
        battle.isAutoSkill = !battle.isAutoSkill;
        AutoSkillEffRefresh(battle.isAutoSkill);
        Player.WriteSystemSetData(GameSystermType.game_auto_skill, battle.isAutoSkill);
        if (battle.isAutoSkill) ZORUR.GuideMgr.Learn(AutoBtnItem.AutoSkillTaught);      // a press would switch it off again
    }

    public override void OnDestroy()
    {
        light = null;
        base.OnDestroy();
    }
}
