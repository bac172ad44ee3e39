namespace Bannerhall.Game;

[Template("UI/Growth/CardFace")]
public partial class CardUIPanel : PanelBase
{
    [At] public SceneObject CardFree_ny;
    [At] public SceneObject PrayFree_ny;
    [At] public SceneObject SoulBoxToggle_ny;

    // The two kinds of draw.
    [At] public SceneObject CommonFree_ny;
    [At] public SceneObject CommonTenFree_ny;
    [At] public SceneObject EliteFree_ny;
    [At] public SceneObject EliteTenFree_ny;

    // Praying for fate stones.
    [At] public SceneObject PrayOneFree_ny;

    // The soul box.
    [At] public SceneObject SoulBoxOne_ny;
    [At] public SceneObject SoulBoxFive_ny;

    // What was drawn.
    [At] public SceneObject TenTimesCardBG_sp;
    [At] public SceneObject CardTips_txt;
    [At] public SceneObject CardIcon_go;
    [At] public SceneObject CardIcon_ps;

    // A hero shows himself.
    [At] public SceneObject bg_tex;
    [At] public SceneObject q_zhaomu_chouka_bao;
    [At] public SceneObject CardSure_btn;

    // Once more.
}
