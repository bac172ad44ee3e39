namespace Bannerhall.Game;

[Template("UI/WinUI/WinUI")]
public partial class WinUIPanel : PanelBase
{
    [At] public UIFBXDisplaySprite Texture_hero_fbx;
    [At("BG/bg03")] public SceneObject bg03;
    [At("BG/bg04")] public SceneObject bg04;
    [At("BG/bg05")] public SceneObject bg05;
    [At("Obj_GradeStar_go/pingfenuieff1_go")] public SceneObject pingfenuieff1_go;
    [At("Obj_GradeStar_go/pingfenuieff2_go")] public SceneObject pingfenuieff2_go;
    [At("Obj_GradeStar_go/pingfenuieff3_go")] public SceneObject pingfenuieff3_go;
    [At("Obj_GradeStar_go/Mission1_go/Star1_sp")] public Sprite Star1_sp;
    [At("Obj_GradeStar_go/Mission2_go/Star2_sp")] public Sprite Star2_sp;
    [At("Obj_GradeStar_go/Mission3_go/Star3_sp")] public Sprite Star3_sp;
    [At("Obj_GradeStar_go/Mission1_go/Mission1_txt")] public Label Mission1_txt;
    [At("Obj_GradeStar_go/Mission2_go/Mission2_txt")] public Label Mission2_txt;
    [At("Obj_GradeStar_go/Mission3_go/Mission3_txt")] public Label Mission3_txt;
    [At("Obj_GradeStar_go/Effect/q_tx_zhandoushengli")] public SceneObject wonEffect;
    [At("Obj_GradeStar_go/Effect/q_tx_buzhanersheng")] public SceneObject noFightEffect;
    [At("Obj_Reward_go/Trophies_go")] public List<SceneObject> Trophies_go;
    [At("Obj_Reward_go/winHeroIcons_go")] public List<SceneObject> winHeroIcons_go;
    [At("Obj_Reward_go/NextBtns_go")] public List<SceneObject> NextBtns_go;
    [At("Obj_Reward_go/NextBtns_go/ContinueBtn_sp")] public SceneObject ContinueBtn_sp;
    [At("Obj_Reward_go/NextBtns_go/StatisticsBtn_sp")] public SceneObject StatisticsBtn_sp;
    [At("Obj_Reward_go/NextBtns_go/RestBtn_sp")] public SceneObject RestBtn_sp;
    [At("Obj_Reward_go/NextBtns_go/BackBtn_sp")] public SceneObject BackBtn_sp;
    [At("Obj_Reward_go/TeamExp_go")] public List<SceneObject> TeamExp_go;
    [At("Obj_Reward_go/TeamExp_go/EXP/EXPLabel_txt")] public Label EXPLabel_txt;
    [At("Obj_Reward_go/TeamExp_go/Coins/CoinsLabel_txt")] public Label CoinsLabel_txt;
    [At("Obj_Reward_go/TeamExp_go/LVbar/LvLabel_txt")] public Label LvLabel_txt;
    [At("Obj_Reward_go/TeamExp_go/LVbar/bgExp/ExpBar_sp")] public Sprite ExpBar_sp;
}
