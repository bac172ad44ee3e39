namespace Bannerhall.Game;

[Template("UI/Share/TileFace")]
public partial class UITilePanel : PanelBase
{
    const string Left = "Obj_left_go/", Head = Left + "PlayerHead_go/", Right = "Obj_right_go/";

    [At("SpriteBg")]                                          public Widget SpriteBg;
    [At("Obj_left_go")]                                       public SceneObject Obj_left_go;
    [At("Obj_right_go")]                                      public SceneObject Obj_right_go;
    [At("Obj_left_top_go")]                                   public SceneObject Obj_left_top_go;
    [At("Obj_tip_window_go")]                                 public SceneObject Obj_tip_window_go;

    [At(Left + "PlayerHead_go")]                              public SceneObject PlayerHead_go;
    [At(Head + "PlayerIcon_go")]                              public Widget PlayerIcon_go;
    [At(Head + "PlayerIcon_go/mask/heroHead_sp")]             public Sprite heroHead_sp;
    [At(Head + "level_pn/PlayerLVLabel_txt")]                 public Label PlayerLVLabel_txt;
    [At(Head + "PlayerNameLabel_txt")]                        public Label PlayerNameLabel_txt;
    [At(Head + "VIPBG")]                                      public Sprite VIPBG;
    [At(Head + "VIPBG/Label_vip_txt")]                        public Label Label_vip_txt;
    [At(Head + "PlayerPower/Label_power_txt")]                public Label Label_power_txt;
    [At(Head + "Sprite_expSlider_sp")]                        public Sprite Sprite_expSlider_sp;
    [At(Head + "Label_exp_txt")]                              public Label Label_exp_txt;

    [At("Obj_left_top_go/Button_back_go")]                    public SceneObject Button_back_go;
    [At("Obj_left_top_go/Button_back_go/Label_panelName_txt")] public Label Label_panelName_txt;
    [At("Obj_left_top_go/LabelChapter")]                      public Label LabelChapter;
    [At("Obj_left_top_go/LabelChapterName")]                  public Label LabelChapterName;

    [At(Right + "Prop01_go")]                                 public SceneObject Prop01_go;
    [At(Right + "Prop01_go/PropNum01_txt")]                   public Label PropNum01_txt;
    [At(Right + "Prop01_go/PropIcon01_sp")]                   public Sprite PropIcon01_sp;
    [At(Right + "Prop02_go")]                                 public SceneObject Prop02_go;
    [At(Right + "Prop02_go/PropNum02_txt")]                   public Label PropNum02_txt;
    [At(Right + "Prop02_go/PropIcon02_sp")]                   public Sprite PropIcon02_sp;
    [At(Right + "PlayerStrength_go")]                         public Sprite PlayerStrength_go;
    [At(Right + "PlayerStrength_go/StrengthLable_txt")]       public Label StrengthLable_txt;
    [At(Right + "PlayerStrength_go/Button_addStrength_btn")]  public SceneObject Button_addStrength_btn;
    [At(Right + "PlayerEnergy_go")]                           public SceneObject PlayerEnergy_go;
    [At(Right + "PlayerEnergy_go/EnergyLabel_txt")]           public Label EnergyLabel_txt;
    [At(Right + "PlayerEnergy_go/Button_addEnergy_btn")]      public SceneObject Button_addEnergy_btn;
    [At(Right + "PlayerPowerNew_go")]                         public SceneObject PlayerPowerNew_go;
    [At(Right + "PlayerPowerNew_go/PowerLabel_txt")]          public Label PowerLabel_txt;
    [At(Right + "PlayerPowerNew_go/FightingAddLabel_txt")]    public Label FightingAddLabel_txt;
    [At(Right + "PlayerPowerNew_go/power_lb")]                public Label power_lb;
    [At(Right + "PlayerSalary_go")]                           public SceneObject PlayerSalary_go;
    [At(Right + "PlayerSalary_go/Label_salary_txt")]          public Label Label_salary_txt;
    [At(Right + "BiaocheEscortTimes_go")]                     public SceneObject BiaocheEscortTimes_go;
    [At(Right + "BiaocheEscortTimes_go/BiaocheEscortTimes_txt")] public Label BiaocheEscortTimes_txt;
    [At(Right + "BiaocheEscortTimes_go/Button_escortTime_btn")] public SceneObject Button_escortTime_btn;
    [At(Right + "BiaocheRobTimes_go")]                        public SceneObject BiaocheRobTimes_go;
    [At(Right + "BiaocheRobTimes_go/BiaocheRobTimes_txt")]    public Label BiaocheRobTimes_txt;
    [At(Right + "BiaocheRobTimes_go/Button_robTimes_btn")]    public SceneObject Button_robTimes_btn;
    [At(Right + "PlayerCoins_go")]                            public SceneObject PlayerCoins_go;
    [At(Right + "PlayerCoins_go/CoinsLabel_txt")]             public Label CoinsLabel_txt;
    [At(Right + "PlayerCoins_go/Button_addCoins_btn")]        public SceneObject Button_addCoins_btn;
    [At(Right + "PlayerGold_go")]                             public SceneObject PlayerGold_go;
    [At(Right + "PlayerGold_go/GoldLabel_txt")]               public Label GoldLabel_txt;
    [At(Right + "PlayerGold_go/Button_addGold_btn")]          public SceneObject Button_addGold_btn;
    [At(Right + "PlayerSimpleEnlist_go")]                     public SceneObject PlayerSimpleEnlist_go;
    [At(Right + "PlayerSimpleEnlist_go/enlistLabel_txt")]     public Label simpleEnlist_txt;
    [At(Right + "PlayerSpecialEnlist_go")]                    public SceneObject PlayerSpecialEnlist_go;
    [At(Right + "PlayerSpecialEnlist_go/enlistLabel_txt")]    public Label specialEnlist_txt;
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
