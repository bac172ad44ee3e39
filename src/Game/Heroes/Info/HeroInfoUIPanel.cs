namespace Bannerhall.Game;

/// <summary>The frame of the hero's screen; each page holds its own widgets.</summary>
[Template("UI/Heroes/HeroInfoFace")]
public partial class HeroInfoUIPanel : PanelBase
{
    [At] public SceneObject star_fly_sp;
    [At] public List<Sprite> Grid_star_list;

    [At("Panel_herolist_pn/iconBg_sp")] public SceneObject iconBG_sp;
}
