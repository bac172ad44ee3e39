namespace Bannerhall.Game;

[Template("UI/SceneUI/SceneFace")]
public partial class SceneUIPanel : PanelBase
{
    [At("Panel_dikuang_pn/Sprite_dikuang_go")] public Grid Sprite_dikuang_grid;

    [At] public List<SceneObject> newStars_go;

    [At("UIEffect/q_ui_tiaoguozhandou")] public SceneObject effPressPower;
    [At("PanelBg")] public Panel panelBg;
}
