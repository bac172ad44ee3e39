namespace Bannerhall.Game;

[Template("UI/Share/TileFace")]
public partial class UITilePanel : PanelBase
{
    const string Right = "Obj_right_go/";

    [At] public Widget SpriteBg;
    [At] public SceneObject Obj_left_go, Obj_right_go, Obj_left_top_go, Obj_tip_window_go;

    [At] public SceneObject PlayerHead_go;
    [At] public Widget PlayerIcon_go;
    [At] public Sprite heroHead_sp, VIPBG, Sprite_expSlider_sp;
    [At] public Label PlayerLVLabel_txt, PlayerNameLabel_txt, Label_vip_txt, Label_power_txt, Label_exp_txt;

    [At] public SceneObject Button_back_go;
    [At] public Label Label_panelName_txt, LabelChapter, LabelChapterName;

    [At] public SceneObject Prop01_go, Prop02_go, Button_addStrength_btn, PlayerEnergy_go, Button_addEnergy_btn, PlayerPowerNew_go;
    [At] public SceneObject PlayerSalary_go, BiaocheEscortTimes_go, Button_escortTime_btn, BiaocheRobTimes_go, Button_robTimes_btn;
    [At] public SceneObject PlayerCoins_go, Button_addCoins_btn, PlayerGold_go, Button_addGold_btn, PlayerSimpleEnlist_go;
    [At] public Label PropNum01_txt, PropNum02_txt, StrengthLable_txt, EnergyLabel_txt, PowerLabel_txt, FightingAddLabel_txt, power_lb;
    [At] public Label Label_salary_txt, BiaocheEscortTimes_txt, BiaocheRobTimes_txt, CoinsLabel_txt, GoldLabel_txt;
    [At] public Sprite PropIcon01_sp, PropIcon02_sp, PlayerStrength_go;
    [At(Right + "PlayerSimpleEnlist_go/enlistLabel_txt")] public Label simpleEnlist_txt;
    [At] public SceneObject PlayerSpecialEnlist_go;
    [At(Right + "PlayerSpecialEnlist_go/enlistLabel_txt")] public Label specialEnlist_txt;
}

public sealed class UITileFaceView : UITilePanel
{
    public InstanceIconItem? Player_inicon;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Player_inicon = new InstanceIconItem(PlayerIcon_go, IconType.Icon_player);
    }

    public override void OnDestroy()
    {
        Player_inicon?.Clear();
        Player_inicon = null;
        base.OnDestroy();
    }
}
