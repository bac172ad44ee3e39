namespace Bannerhall.Game;

/// <summary>The widgets that lie over a battle.</summary>
[Template("UI/CombatUI/CombatUI")]
public partial class CombatUIPanel : PanelBase
{
    [At("BG/Sprite")]                        public Sprite ground_sp;
    [At("PauseBtn_sp")]                      public Sprite PauseBtn_sp;
    [At("Skills_go")]                        public SceneObject Skills_go;
    [At("SelectHead/Biaoche_go")]            public SceneObject Biaoche_go;
    [At("SelectHead/FriendNpc_go")]          public SceneObject FriendNpc_go;
    [At("Gold_sp")]                          public Sprite Gold_sp;
    [At("Gold_sp/GoldNum_txt")]              public Label GoldNum_txt;
    [At("Gold_sp/GoldNum_double_go")]        public SceneObject GoldNum_double_go;
    [At("Label_time_txt")]                   public Label Label_time_txt;
    [At("SkillATK_go")]                      public SceneObject SkillATK_go;
    [At("SkillATK_go/TeamSkill_go")]         public SceneObject TeamSkill_go;
    [At("SkillATK_go/TeamSkill_go/SkillBG_go")]  public SceneObject SkillBG_go;
    [At("SkillATK_go/TeamSkill_go/Property_sp")] public Sprite Property_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp")] public Sprite teamrage_sp;
    [At("SkillATK_go/TeamSkill_go/full_sp")]     public Sprite full_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part1")] public Sprite Skill1_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part2")] public Sprite Skill2_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part3")] public Sprite Skill3_sp;
    [At("SkillATK_go/TeamSkill_go/teamrage_sp/part4")] public Sprite Skill4_sp;
    [At("SkillATK_go/TeamSkill_go/TeamSkillTips_sp")]  public Sprite TeamSkillTips_sp;
    [At("SkillATK_go/TeamSkill_go/TeamSkillTips_sp/TeamSkillTips_txt")] public Label TeamSkillTips_txt;
    [At("suodingEff_go")]                    public SceneObject suodingEff_go;
    [At("TeamEff_go")]                       public SceneObject TeamEff_go;
    [At("TeamEff_go/UIeffBG_go")]            public SceneObject UIeffBG_go;
    [At("endmask_go")]                       public SceneObject endmask_go;
    [At("Label_boci_txt")]                   public Label Label_boci_txt;
    [At("Sprite_npc_boshu_sp")]              public Sprite Sprite_npc_boshu_sp;
    [At("Sprite_npc_boshu_sp/Label_npc_boshu_txt")] public Label Label_npc_boshu_txt;

    /// <summary>A label, whatever its name says.</summary>
    [At("gameSpeed_sp")]                     public Label gameSpeed_sp;

    [At("gameSpeed_sp/Sprite")]              public Sprite gameSpeedBg_sp;
    [At("gadskills_go")]                     public SceneObject gadskills_go;
    [At("gadskills_go/gadskill1_sp")]        public Sprite gadskill1_sp;
    [At("gadskills_go/gadskill1_sp/mrt1_sp")] public Sprite mrt1_sp;
    [At("gadskills_go/gadskill1_sp/gadskill1_txt")] public Label gadskill1_txt;
    [At("gadskills_go/gadskill2_sp")]        public Sprite gadskill2_sp;
    [At("gadskills_go/gadskill2_sp/mrt2_sp")] public Sprite mrt2_sp;
    [At("gadskills_go/gadskill2_sp/gadskill2_txt")] public Label gadskill2_txt;
    [At("gadskills_go/gadskill3_sp")]        public Sprite gadskill3_sp;
    [At("gadskills_go/gadskill3_sp/mrt3_sp")] public Sprite mrt3_sp;
    [At("gadskills_go/gadskill3_sp/gadskill3_txt")] public Label gadskill3_txt;
    [At("DecelerationBtn_sp")]               public Sprite DecelerationBtn_sp;
    [At("SubHeroIcon")]                      public Grid SubHeroIcon;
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
