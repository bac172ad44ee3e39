namespace Bannerhall.Game;

/// <summary>The widgets that lie over a battle.</summary>
[Template("UI/CombatUI/CombatUI")]
public partial class CombatUIPanel : PanelBase
{
    [At("BG/Sprite")] public Sprite ground_sp;
    [At] public Sprite PauseBtn_sp, Gold_sp, Property_sp, teamrage_sp, full_sp;
    [At] public SceneObject Skills_go, Biaoche_go, FriendNpc_go, GoldNum_double_go, SkillATK_go, TeamSkill_go, SkillBG_go;
    [At] public Label GoldNum_txt, Label_time_txt;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part1")] public Sprite Skill1_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part2")] public Sprite Skill2_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part3")] public Sprite Skill3_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part4")] public Sprite Skill4_sp;
    [At] public Sprite TeamSkillTips_sp, Sprite_npc_boshu_sp;
    [At] public Label TeamSkillTips_txt, Label_boci_txt, Label_npc_boshu_txt;
    [At] public SceneObject suodingEff_go, TeamEff_go, UIeffBG_go, endmask_go;

    /// <summary>A label, whatever its name says.</summary>
    [At("gameSpeed_sp")] public Label gameSpeed_sp;

    [At("gameSpeed_sp/Sprite")] public Sprite gameSpeedBg_sp;
    [At] public Label gameSpeedLevel_txt;
    [At] public SceneObject gadskills_go;
    [At] public Sprite gadskill1_sp, mrt1_sp, gadskill2_sp, mrt2_sp, gadskill3_sp, mrt3_sp, DecelerationBtn_sp;
    [At] public Label gadskill1_txt, gadskill2_txt, gadskill3_txt;
    [At] public Grid SubHeroIcon;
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

    public override void OnDestroy()
    {
        base.OnDestroy();
        teamSkill_ta = null;
    }
}
