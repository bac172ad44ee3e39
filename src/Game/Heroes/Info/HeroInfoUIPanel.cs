namespace Bannerhall.Game;

/// <summary>The frame of the hero's screen; each page holds its own widgets.</summary>
[Template("UI/Heroes/HeroInfoFace")]
public partial class HeroInfoUIPanel : PanelBase
{
    [At] public Sprite Sprite_camp_sp;
    [At] public Label camp_txt;
    [At] public Sprite Sprite_attribut_sp;
    [At] public Sprite Sprite_attack_sp;
    [At("Obj_Left/Grid_star_list")] public List<Sprite> Grid_star_list;
    [At] public Label Label_name_txt;
    [At] public Label Label_zhanli;
    [At] public Sprite Sprite_quality;

    [At] public Grid GridTag1_go;
    [At] public SceneObject Button_jinhua_tag_sp;
    [At] public SceneObject Button_shengxing_tag_sp;
    [At] public SceneObject Button_shengji_tag_sp;
    [At] public SceneObject Button_jineng_tag_sp;
    [At] public SceneObject Button_peiyang_tag_sp;
    [At] public SceneObject Button_wuhun_tag_sp;
    [At] public SceneObject Button_zhanhun_tag_sp;
    [At] public SceneObject Button_junzhi_tag_sp;
    [At] public SceneObject Button_jinjie_tag_sp;
    [At] public SceneObject Notifyp_jinhua_tag_ny;
    [At] public SceneObject Notifyp_shengxing_tag_ny;
    [At] public SceneObject Notifyp_shengji_tag_ny;
    [At] public SceneObject Notifyp_jineng_tag_ny;
    [At] public SceneObject Notifyp_peiyang_tag_ny;
    [At] public SceneObject Notifyp_zhanhun_tag_ny;
    [At] public SceneObject Notifyp_junzhi_tag_ny;
    [At] public SceneObject Notifyp_jinjie_tag_ny;
    [At] public Sprite Button_xiangqingi_tag_sp;
    [At] public Sprite armyOfficial_sp;
    [At] public Label armyOfficial_txt;
    [At] public SceneObject Button_left_go;
    [At] public SceneObject Button_right_go;
    [At] public SceneObject Button_changeTog_go;
    [At] public UIFBXDisplaySprite Texture_hero_fbx;

    [At] public Panel Panel_herolist_pn;
    [At] public Grid Grid_heros_grd;
    [At("Panel_herolist_pn/iconBg_sp")] public SceneObject iconBG_sp;
    [At] public SceneObject TeamUIHeroIcon;

    [At] public SceneObject Sprite_jinhua_go;
    [At] public SceneObject Sprite_shengxing_go;
    [At] public SceneObject Sprite_shengji_go;
    [At] public SceneObject Sprite_skill_go;
    [At] public SceneObject Sprite_xiangqing_go;
    [At] public SceneObject Sprite_peiyang_go;
    [At] public SceneObject Sprite_wuhun_go;
    [At] public SceneObject Sprite_zhanhun_go;
    [At] public SceneObject Sprite_junzhi_go;
    [At] public SceneObject Sprite_jinjie_go;

    [At] public SceneObject Skill_item;
    [At] public SceneObject HeroFate;
    [At] public SceneObject Obj_offset;
    [At] public SceneObject Obj_item;
    [At] public Grid Grid_itemList;
    [At] public SceneObject ui_renwu_shengji_ps;
    [At] public SceneObject ui_shengxing_ps;
    [At] public SceneObject ui_shengxing01_ps;
    [At] public SceneObject ui_shengxing_xing_ps;
    [At] public SceneObject ui_shengxing_tuowei01_ps;
}
