using TeamSkillType = Bannerhall.Game.TeamSkillMgr.TeamSkillType;

namespace Bannerhall.Game;

/// <summary>The bar of the timed combination skills. The battle screen moves its indicator.</summary>
[Template("UI/CombatUI/CombatHetiji/TeamSkillLeiBarItem")]
public sealed partial class TeamSkillLeiBarItem : PanelBase
{
    const float ClosesAfter = 0.2f;

    [At] public Sprite ComSkillLei_uis;
    [At("ComSkillLei_uis")] public Slider ComSkillLei_slider;
    [At("ComSkillLei_uis/COmSkillLeiIndicator_sp")] public Sprite point;
    [At("ComSkillLei_uis/COmSkillLeiIndicator_sp/Thunder/last_state")] public SceneObject thunderLast_eff;
    [At("ComSkillLei_uis/COmSkillLeiIndicator_sp/Thunder/click_state")] public SceneObject thunderClick_eff;
    [At("ComSkillLei_uis/COmSkillLeiIndicator_sp/Wind/last_state")] public SceneObject windLast_eff;
    [At("ComSkillLei_uis/COmSkillLeiIndicator_sp/Wind/click_state")] public SceneObject windClick_eff;

    public TeamSkillType curType { get; private set; }

    uint closing;

    bool IsWind => curType == TeamSkillType.feng;

    /// <summary>A cast begins.</summary>
    public void SetData(float value, TeamSkillType kind)
    {
        curType = kind;
        ComSkillLei_uis.Object.Active = background.Object.Active = true;
        ComSkillLei_slider.Value = value;
        HideEffects();
        ZEventCenter.AddEventListener(TeamSkillMgr.TEAM_SKILL_LEIBAR_OPEN, OnTeamSkillReset);
        ZEventCenter.AddEventListener(TeamSkillMgr.TEAM_SKILL_LEIBAR_CLOSE, OnClickTeamSkill);
        ZEventCenter.AddEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
        if (kind is not (TeamSkillType.feng or TeamSkillType.lei) || TeamSkillLooks.Of(kind) is not { } looks) return;
        ComSkillLei_uis.SpriteName = background.SpriteName = looks.Bar;
        (icon.SpriteName, point.SpriteName, icon_bg.SpriteName) = (looks.Icon, looks.Point, looks.IconGround);
        TeamSkillLooks.Play(IsWind ? windLast_eff : thunderLast_eff, true);
    }

    void HideEffects()
    {
        foreach (var effect in (SceneObject[])[windLast_eff, thunderLast_eff, windClick_eff, thunderClick_eff]) TeamSkillLooks.Play(effect, false);
    }

    /// <summary>The bar runs again, after a tap at the mark before it has closed.</summary>
    public void OnTeamSkillReset()
    {
        BehaviourUtil.StopRoutine(closing);
        windClick_eff.Active = thunderClick_eff.Active = false;
        mTransform!.Object.Active = true;
    }

    void OnClickTeamSkill()
    {
        TeamSkillLooks.Play(IsWind ? windClick_eff : thunderClick_eff, true);
        if (!ZAD.CameraShotMgr.isCameraShotRunning) BattleTexts.Float(FLOAT_TEXT_ID.Float_teamSkill_lei, 0, ZAD.TeamSkillMgr.level);
        closing = BehaviourUtil.DelayCall(ClosesAfter, () =>
        {
            if (mTransform.Alive() is not { } root) return;
            root.Object.Active = false;
            windClick_eff.Active = thunderClick_eff.Active = false;
        });
    }

    void OnTeamSkillEnd()
    {
        mTransform!.Object.Active = false;
        StopListening();
    }

    void StopListening()
    {
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_LEIBAR_OPEN, OnTeamSkillReset);
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_LEIBAR_CLOSE, OnClickTeamSkill);
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
    }

    public override void OnDestroy()
    {
        StopListening();
        base.OnDestroy();
    }
}
