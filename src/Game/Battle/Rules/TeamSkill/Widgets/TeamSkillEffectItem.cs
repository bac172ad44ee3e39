namespace Bannerhall.Game;

/// <summary>The lights around the combination skill's button.</summary>
[Template("UI/CombatUI/TeamSkillEffectItem")]
public sealed partial class TeamSkillEffectItem : PanelBase
{
    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        if (ZAD.TeamSkillMgr.curSelectSkill?.mpJson is { } row)
        {
            Load(row.flashicon, TeamSkillFlash_go);
            Load(row.btnres, TeamSkilldian_go);
        }
        TeamSkillTuoWeix_go.Active = false;
        HideLights();
    }

    // The skill's own effect, on top of what the template has.
    static void Load(string path, SceneObject under)
    {
        if (path == "") return;
        AssetMgr.LoadAssetAsync(path + PathUtil.TemplateExtension, loaded =>
        {
            if (under.Alive() is { } there && loaded.GetAsset() is SceneObject template) template.Instantiate(there);
        });
    }

    /// <summary>A cast begins.</summary>
    public void SetData()
    {
        TeamSkillFlash_go.Active = TeamSKillBarEff_go.Active = true;
        ZEventCenter.AddEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
    }

    /// <summary>Before the points of rage are shown anew.</summary>
    public void SetHideState()
    {
        foreach (var light in (SceneObject[])[ui_hetiji_guang1_ps, ui_hetiji_guang2_ps, ui_hetiji_guang3_ps, ui_hetiji_guang4_ps,
            TeamSkilldian_go, TeamSkillTuoWeix_go])
            light.Active = false;
    }

    public void OnTeamSkillEnd()
    {
        HideLights();
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
    }

    void HideLights() => TeamSkillFlash_go.Active = TeamSKillBarEff_go.Active = TeamSkillEffliuguang_go.Active = false;

    public override void OnDestroy()
    {
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
        base.OnDestroy();
    }
}
