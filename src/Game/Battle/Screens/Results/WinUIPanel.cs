namespace Bannerhall.Game;

[Template("UI/WinUI/WinUI")]
public partial class WinUIPanel : PanelBase
{
    [At] public SceneObject bg03, bg04, bg05;
    [At("Obj_GradeStar_go/Effect/q_tx_zhandoushengli")] public SceneObject wonEffect;
    [At("Obj_GradeStar_go/Effect/q_tx_buzhanersheng")] public SceneObject noFightEffect;
    [At] public List<SceneObject> Trophies_go, winHeroIcons_go, NextBtns_go, TeamExp_go;
}
