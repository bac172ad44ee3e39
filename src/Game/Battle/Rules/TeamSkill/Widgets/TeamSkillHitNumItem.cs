using System.Globalization;
using TeamSkillType = Bannerhall.Game.TeamSkillMgr.TeamSkillType;

namespace Bannerhall.Game;

/// <summary>Counts the taps of a combination skill and shows the level that they have reached.</summary>
[Template("UI/CombatUI/CombatHetiji/TeamSkillHitNumItem")]
public sealed partial class TeamSkillHitNumItem : PanelBase
{
    const int Levels = 4;

    static readonly (Color Top, Color Bottom)[] colors =
    [
        (new(1, 1, 1), new(1, 0.8f, 0)), (new(1, 0.87f, 0), new(1, 0.42f, 0)), (new(1, 0.612f, 0), new(1, 0.165f, 0)),
        (new(1, 0.353f, 0), new(0.64f, 0, 0)), (new(1, 57 / 255f, 57 / 255f), new(126 / 255f, 0, 0)),
    ];

    [At("hitExp_txt")] public TweenScale hitEXPTS;
    [At("hitAnia_go")] public TweenPosition hitAniaTP;
    [At("hitAnia_go")] public TweenScale hitAniaTS;
    [At("ComSkill_uis/point_go")] public List<Sprite> points;
    [At("ComSkill_uis/GradePoint_go/UIEffect/Ice")] public SceneObject Ice_go;
    [At("ComSkill_uis/GradePoint_go/UIEffect/Fire")] public SceneObject Fire_go;

    static TeamSkillMgr Team => ZAD.TeamSkillMgr;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        ZEventCenter.AddEventListener(TeamSkillMgr.TEAM_SKILL_ADDLEVEL, AddLevel);
        ZEventCenter.AddEventListener(TeamSkillMgr.TEAM_SKILL_ADDEXP, showHit);
        hitnumbg_go.Active = false;
        ComSkill_uis.FillAmount = 0;
    }

    /// <summary>A cast begins.</summary>
    public void SetData(bool ifHitgo, TeamSkillType kind)
    {
        Hit_go.Active = ifHitgo;
        mTransform!.Object.Active = true;
        hitExp_txt.Object.Active = hit_txt.Object.Active = hitAnia_go.Active = false;
        for (var level = 0; level < Levels; level++)
            foreach (var effects in (SceneObject[])[Ice_go, Fire_go]) Show(effects, level, false);
        ZEventCenter.AddEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
        ZEventCenter.AddEventListener(TeamSkillMgr.TEAM_SKILL_ADDEXPLEVEL, AddEXPLevel);
        ShowCount();
        if (kind is not (TeamSkillType.huo or TeamSkillType.shui) || TeamSkillLooks.Of(kind) is not { } looks) return;
        (ComSkill_uis.SpriteName, icon.SpriteName, icon_bg.SpriteName) = (looks.Bar, looks.Icon, looks.IconGround);
        foreach (var point in points) point.SpriteName = looks.Point;
    }

    void ShowCount() => hitExp_txt.Text = Team.accExp.ToString(CultureInfo.InvariantCulture);

    static void Show(SceneObject effects, int index, bool isShown)
    {
        if (index < effects.Transform.ChildCount) effects.Transform.Child(index).Object.Active = isShown;
    }

    void AddEXPLevel(int kind, int level)
    {
        if (TeamSkillLooks.Of((TeamSkillType)kind) is not { Lit: not "" } looks) return;
        for (var i = 0; i <= level && i < points.Count; i++)
        {
            points[i].SpriteName = looks.Lit;
            Show((TeamSkillType)kind == TeamSkillType.huo ? Fire_go : Ice_go, i, true);
        }
    }

    void AddLevel()
    {
        hitAnia_go.Active = true;
        hitAniaTP.Restart();
        hitAniaTS.Restart();
        colorLevel(Team.level);
        ZAD.UIEffectMgr.PlayUIEffect(Team.effectid);
    }

    public void colorLevel(int level)
    {
        if (level >= 0 && level < colors.Length) (hitLevel_txt.GradientTop, hitLevel_txt.GradientBottom) = colors[level];
        foreach (var label in (Label[])[x_txt, hurt_txt])
            (label.GradientTop, label.GradientBottom) = (hitLevel_txt.GradientTop, hitLevel_txt.GradientBottom);
        if (level == colors.Length - 1) hitLevel_txt.GradientTop = hitLevel_txt.GradientBottom = Color.White;
    }

    void showHit()
    {
        if (Team.accExp > 1) hitExp_txt.Object.Active = hit_txt.Object.Active = hurt_txt.Object.Active = true;
        hitEXPTS.Restart();
        ShowCount();
        hitLevel_txt.Text = UINum.GetValueTxt(UINum.LabelType.hitLevel, Team.curRatio);
    }

    void OnTeamSkillEnd()
    {
        mTransform!.Object.Active = false;
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
    }

    public override void OnDestroy()
    {
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_ADDLEVEL, AddLevel);
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_ADDEXP, showHit);
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_END, OnTeamSkillEnd);
        ZEventCenter.RemoveEventListener(TeamSkillMgr.TEAM_SKILL_ADDEXPLEVEL, AddEXPLevel);
        base.OnDestroy();
    }
}
