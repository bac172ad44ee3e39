namespace Bannerhall.Game;

[Template("UI/Team/TeamFace")]
public partial class TeamUIPanel : PanelBase
{
    // The hero.
    [At] public UIFBXDisplaySprite Hero3D_fbx;
    [At] public Label HeroName_txt;
    [At] public Grid Grid_go;
    [At] public Sprite Sprite_county_sp;
    [At] public Label country_txt;
    [At] public Label LabelNation;
    [At] public Sprite Sprite_hero_tip_sp;
    [At] public Sprite SpriteElement_sp;
    [At] public Sprite Sprite_attackType_sp;
    [At] public Sprite armyOfficial_sp;
    [At] public Label armyOfficial_txt;
    [At] public Sprite captain1_sp;
    [At] public Sprite captain_sp;
    [At] public Label CaptainSkill_txt;

    // What can be done with him.
    [At] public SceneObject Sprite_Bg_bottom_go;
    [At] public Sprite Button_teamSelect_sp;
    [At] public Label teamSelect_txt;
    [At] public Sprite Button_RiseUP_sp;
    [At] public Label RiseUP_txt;
    [At] public Sprite Button_Intensify_sp;
    [At] public Label Intensify_txt;

    // His attributes, in short and in full.
    [At] public Panel Panel_Info_pn;
    [At] public SceneObject Obj_att_offset_go;
    [At] public Label zhanli_txt;
    [At] public Sprite Sprite_zizhi1_sp;
    [At] public Sprite Sprite_zizhi2_sp;
    [At] public Label ATK_txt;
    [At] public Label HP_txt;
    [At] public Label DEF_txt;
    [At] public Label RES_txt;
    [At] public Sprite yuanfenBG_sp;
    [At] public Grid YuanFen_go;
    [At] public Sprite Button_Details_sp;
    [At] public Label ATK_growUp_txt;
    [At] public Label HP_growUp_txt;
    [At] public Label DEF_growUp_txt;
    [At] public Label RES_growUp_txt;
    [At] public Label left_value_txt;
    [At] public Label right_value_txt;
    [At] public SceneObject Grid_spe_att_go;
    [At] public Sprite Button_close_sp;

    // The places of the line-up.
    [At] public Panel Panel_heroList_pn;
    [At] public Grid Grid_fight_grd;
    [At] public Grid GridSubFight;
    [At] public Grid Grid_rescue_grd;
    [At] public Sprite tips_sp;
    [At] public SceneObject Sprite_unFight_ditu_sp;
    [At] public Grid Grid_unFight_grd;
    [At] public SceneObject iconBGPit_go;
    [At] public SceneObject TeamUIHeroIcon;
}
