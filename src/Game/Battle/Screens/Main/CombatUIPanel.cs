namespace Bannerhall.Game;

/// <summary>The widgets that lie over a battle.</summary>
[Template("UI/CombatUI/CombatUI")]
public partial class CombatUIPanel : PanelBase
{
    [At("BG/Sprite")] public Sprite ground_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part1")] public Sprite Skill1_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part2")] public Sprite Skill2_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part3")] public Sprite Skill3_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part4")] public Sprite Skill4_sp;

    /// <summary>A label, whatever its name says.</summary>

    [At("gameSpeed_sp/Sprite")] public Sprite gameSpeedBg_sp;
}

public sealed partial class CombatFaceView : CombatUIPanel
{
    /// <summary>Fades the prompt of the combination skill.</summary>
    public TweenAlpha? teamSkill_ta;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        teamSkill_ta = TeamSkillTips_sp.Get<TweenAlpha>();
    }
}
