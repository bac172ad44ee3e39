namespace Bannerhall.Game;

[Template("UI/CardUI/CardFace")]
public partial class CardUIPanel : PanelBase
{
    // Praying for fate stones.
    [At] public EffectPlace fire_go;

    // What was drawn.
    [At] public SceneObject TenTimesCardBG_sp;
    [At] public SceneObject CardTips_txt;
    [At] public SceneObject CardIcon_go;

    // A hero shows himself.
    [At] public SceneObject bg_tex;
    [At] public SceneObject q_zhaomu_chouka_bao;
    [At] public SceneObject CardSure_btn;
}
