namespace Bannerhall.Game;

/// <summary>The frame of the hero's screen; each page holds its own widgets.</summary>
[Template("UI/Heroes/HeroInfoFace")]
public partial class HeroInfoUIPanel : PanelBase
{
    [At] public SceneObject star_fly_sp;
    [At] public List<Sprite> Grid_star_list;

    [At] public SceneObject Button_jinhua_tag_sp, Button_shengxing_tag_sp, Button_shengji_tag_sp, Button_jineng_tag_sp;
    [At] public SceneObject Button_peiyang_tag_sp, Button_wuhun_tag_sp, Button_zhanhun_tag_sp, Button_junzhi_tag_sp, Button_jinjie_tag_sp;
    [At] public SceneObject Notifyp_jinhua_tag_ny, Notifyp_shengxing_tag_ny, Notifyp_shengji_tag_ny, Notifyp_jineng_tag_ny;
    [At] public SceneObject Notifyp_peiyang_tag_ny, Notifyp_zhanhun_tag_ny, Notifyp_junzhi_tag_ny, Notifyp_jinjie_tag_ny;

    [At("Panel_herolist_pn/iconBg_sp")] public SceneObject iconBG_sp;
    [At] public SceneObject TeamUIHeroIcon;

    [At] public SceneObject Skill_item, HeroFate, Obj_item;
}
