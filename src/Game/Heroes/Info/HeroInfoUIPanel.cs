namespace Bannerhall.Game;

/// <summary>The frame of the hero's screen; each page holds its own widgets.</summary>
[Template("UI/Heroes/HeroInfoFace")]
public partial class HeroInfoUIPanel : PanelBase
{
    [At] public SceneObject Button_story_go, star_fly_sp;
    [At] public Sprite Sprite_camp_sp, Sprite_attribut_sp, Sprite_attack_sp, Sprite_quality;
    [At] public Label camp_txt, Label_name_txt, Label_zhanli;
    [At] public List<Sprite> Grid_star_list;

    [At] public Grid GridTag1_go;
    [At] public SceneObject Button_jinhua_tag_sp, Button_shengxing_tag_sp, Button_shengji_tag_sp, Button_jineng_tag_sp;
    [At] public SceneObject Button_peiyang_tag_sp, Button_wuhun_tag_sp, Button_zhanhun_tag_sp, Button_junzhi_tag_sp, Button_jinjie_tag_sp;
    [At] public SceneObject Notifyp_jinhua_tag_ny, Notifyp_shengxing_tag_ny, Notifyp_shengji_tag_ny, Notifyp_jineng_tag_ny;
    [At] public SceneObject Notifyp_peiyang_tag_ny, Notifyp_zhanhun_tag_ny, Notifyp_junzhi_tag_ny, Notifyp_jinjie_tag_ny, Button_left_go;
    [At] public SceneObject Button_right_go, Button_changeTog_go;
    [At] public Sprite Button_xiangqingi_tag_sp, armyOfficial_sp;
    [At] public Label armyOfficial_txt;
    [At] public UIFBXDisplaySprite Texture_hero_fbx;

    [At] public Panel Panel_herolist_pn;
    [At] public Grid Grid_heros_grd;
    [At("Panel_herolist_pn/iconBg_sp")] public SceneObject iconBG_sp;
    [At] public SceneObject TeamUIHeroIcon;

    [At] public SceneObject Sprite_jinhua_go, Sprite_shengxing_go, Sprite_shengji_go, Sprite_skill_go, Sprite_xiangqing_go;
    [At] public SceneObject Sprite_peiyang_go, Sprite_wuhun_go, Sprite_zhanhun_go, Sprite_junzhi_go, Sprite_jinjie_go;

    [At] public SceneObject Skill_item, HeroFate, Obj_offset, Obj_item, ui_renwu_shengji_ps, ui_shengxing_ps, ui_shengxing01_ps;
    [At] public SceneObject ui_shengxing_xing_ps, ui_shengxing_tuowei01_ps;
    [At] public Grid Grid_itemList;
}
