namespace Bannerhall.Game;

[Template("UI/WinUI/WinUI")]
public partial class WinUIPanel : PanelBase
{
    [At] public UIFBXDisplaySprite Texture_hero_fbx;
    [At] public SceneObject bg03, bg04, bg05, pingfenuieff1_go, pingfenuieff2_go, pingfenuieff3_go;
    [At] public Sprite Star1_sp, Star2_sp, Star3_sp;
    [At] public Label Mission1_txt, Mission2_txt, Mission3_txt;
    [At("Obj_GradeStar_go/Effect/q_tx_zhandoushengli")] public SceneObject wonEffect;
    [At("Obj_GradeStar_go/Effect/q_tx_buzhanersheng")] public SceneObject noFightEffect;
    [At] public List<SceneObject> Trophies_go, winHeroIcons_go, NextBtns_go, TeamExp_go;
    [At] public SceneObject ContinueBtn_sp, StatisticsBtn_sp, RestBtn_sp, BackBtn_sp;
    [At] public Label EXPLabel_txt, CoinsLabel_txt, LvLabel_txt;
    [At] public Sprite ExpBar_sp, chest_sp;
    [At] public SceneObject firstWords_go, newLevel_go;
}
