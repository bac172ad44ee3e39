namespace Bannerhall.Game;

[Template("UI/Growth/CardFace")]
public partial class CardUIPanel : PanelBase
{
    [At] public SceneObject Obj_PublicUp_go;
    [At] public Toggle Toggle_Card_tog;
    [At] public SceneObject CardFree_ny;
    [At] public Toggle Toggle_Pray_tog;
    [At] public SceneObject PrayFree_ny;
    [At] public Toggle Toggle_SoulBox_tog;
    [At] public SceneObject SoulBoxToggle_ny;
    [At] public Toggle Toggle_bulie_tog;

    // The two kinds of draw.
    [At] public SceneObject Obj_CardUp_go;
    [At] public SceneObject CommonCard_go;
    [At] public Label CommonCardTime_txt;
    [At] public Label CommonCardOneCost_txt;
    [At] public Sprite CommonCardOneCost_sp;
    [At] public Label CommonCardTenCost_txt;
    [At] public Sprite CommonCardTenCost_sp;
    [At] public SceneObject CommonCardOne_btn;
    [At] public SceneObject CommonFree_ny;
    [At] public SceneObject CommonCardTen_btn;
    [At] public SceneObject CommonTenFree_ny;
    [At] public SceneObject EliteCard_go;
    [At] public Label eliteInvevit_txt;
    [At] public Label EliteCardTime_txt;
    [At] public Label EliteCardOneCost_txt;
    [At] public Sprite EliteCardOneCost_sp;
    [At] public Label EliteCardTenCost_txt;
    [At] public Sprite EliteCardTenCost_sp;
    [At] public SceneObject EliteCardOne_btn;
    [At] public SceneObject EliteFree_ny;
    [At] public SceneObject EliteCardTen_btn;
    [At] public SceneObject EliteTenFree_ny;
    [At] public Label EliteBubble_txt;
    [At] public SceneObject CardPreview_go;

    // Praying for fate stones.
    [At] public SceneObject Obj_Pray_go;
    [At] public SceneObject Obj_PrayUp_go;
    [At] public Label PrayInfo_txt;
    [At] public Label PrayFreeNum_txt;
    [At] public SceneObject PrayOne_btn;
    [At] public SceneObject PrayOneFree_ny;
    [At] public Label PrayOneCost_txt;
    [At] public Sprite PrayOneCost_sp;
    [At] public SceneObject PrayTen_btn;
    [At] public Label PrayTenCost_txt;
    [At] public Sprite PrayTenCost_sp;
    [At] public SceneObject PrayPreview_go;
    [At] public SceneObject JumpMingge_go;
    [At] public SceneObject PrayBox_go;
    [At] public SceneObject Obj_PrayDown_go;
    [At] public SceneObject PrayAgain_btn;
    [At] public Label PrayAgain_txt;
    [At] public SceneObject PraySure_btn;

    // The soul box.
    [At] public SceneObject Obj_SoulBox_go;
    [At] public UIFBXDisplaySprite SoulBoxhero3D_fbx;
    [At] public Label HitHeroName_txt;
    [At] public Sprite SoulboxBar_sp;
    [At] public Label SoulboxBar_txt;
    [At] public SceneObject SoulBoxOne_btn;
    [At] public SceneObject SoulBoxOne_ny;
    [At] public Label SoulBoxOneCost_txt;
    [At] public SceneObject SoulBoxFive_btn;
    [At] public SceneObject SoulBoxFive_ny;
    [At] public Label SoulBoxFiveCost_txt;
    [At] public Label Soulboxdowntime_txt;
    [At] public Label SoulboxVip_txt;
    [At] public SceneObject SoulboxHelp_go;
    [At] public SceneObject SoulPreview_go;

    // What was drawn.
    [At] public SceneObject TenTimesCardBG_sp;
    [At] public Label CardTips_lb;
    [At] public SceneObject CardTips_txt;
    [At] public SceneObject CardIcon_go;
    [At] public SceneObject CardIconItemMy_go;
    [At] public SceneObject CardIcon_ps;

    // A hero shows himself.
    [At] public SceneObject bg_tex;
    [At] public SceneObject zhezhaoEff_go;
    [At] public SceneObject q_zhaomu_chouka;
    [At] public SceneObject q_zhaomu_chouka_bao;
    [At] public UIFBXDisplaySprite hero3D_fbx;
    [At] public SceneObject showHero_go;
    [At] public Sprite HeroType_sp;
    [At] public Sprite AttributeType_sp;
    [At] public Sprite HeroQuality01_sp;
    [At] public Sprite HeroQuality02_sp;
    [At] public Label HeroName_sp;
    [At] public Label HeroName2_sp;
    [At] public Label HeroSkillName_txt;
    [At] public Label HeroSkillInfo_txt;
    [At] public Label HeroSkillFull_txt;
    [At] public Label HeroLine_lb;
    [At] public SceneObject doors_go;
    [At] public Sprite HeroSkillIcon_sp;
    [At] public Label HeroCardNum_txt;
    [At] public SceneObject CardSure_btn;

    // Once more.
    [At] public SceneObject Obj_CardDown_go;
    [At] public SceneObject CardAgainOne_btn;
    [At] public Label CardAgainOneInfo_txt;
    [At] public Label CardAgainOneCost_txt;
    [At] public Sprite CardAgainOneCost_sp;
    [At] public SceneObject CardAgainTen_btn;
    [At] public Label CardAgainTenInfo_txt;
    [At] public Label CardAgainTenCost_txt;
    [At] public Sprite CardAgainTenCost_sp;
}
