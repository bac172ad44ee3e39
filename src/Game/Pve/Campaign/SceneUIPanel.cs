namespace Bannerhall.Game;

[Template("UI/SceneUI/SceneFace")]
public partial class SceneUIPanel : PanelBase
{
    [At] public Panel Panel_Scene_pn, Panel_dikuang_pn;
    [At("Panel_Scene_pn/Obj_item_go")]       public SceneObject Obj_item_go;
    [At("Panel_Scene_pn/Button_mscroll_go")] public SceneObject Button_mscroll_go;
    [At("Panel_Scene_pn/Obj_move_go")]       public Grid Obj_move_go;
    [At("Panel_Scene_pn/Obj_Effect/ui_zhangjie_huangsha_go")] public SceneObject ui_zhangjie_huangsha_go;
    [At("Panel_Scene_pn/Obj_Effect/ui_zhangjie_huoyan_go")]   public SceneObject ui_zhangjie_huoyan_go;
    [At("Panel_Scene_pn/Obj_Effect/ui_zhangjie_xue_go")]      public SceneObject ui_zhangjie_xue_go;

    [At("Panel_dikuang_pn/generals_fbx")]           public UIFBXDisplaySprite generals_fbx;
    [At("Panel_dikuang_pn/Obj_double_go")]          public SceneObject Obj_double_go;
    [At("Panel_dikuang_pn/Sprite_chapter_name_sp")] public Sprite Sprite_chapter_name_sp;
    [At("Panel_dikuang_pn/Sprite_dikuang_go")]      public Grid Sprite_dikuang_grid;
    [At("Panel_dikuang_pn/Sprite_dikuang_go/Button_putong_go")]     public SceneObject Button_putong_go;
    [At("Panel_dikuang_pn/Sprite_dikuang_go/Button_putong_go/Sprite_putong_selete_sp")]       public Sprite Sprite_putong_selete_sp;
    [At("Panel_dikuang_pn/Sprite_dikuang_go/Button_jingying_go")]   public SceneObject Button_jingying_go;
    [At("Panel_dikuang_pn/Sprite_dikuang_go/Button_jingying_go/Sprite_jingying_selete_sp")]   public Sprite Sprite_jingying_selete_sp;
    [At("Panel_dikuang_pn/Sprite_dikuang_go/Button_mingjiangce_go")] public SceneObject Button_mingjiangce_go;
    [At("Panel_dikuang_pn/Sprite_dikuang_go/Button_mingjiangce_go/Sprite_mingjiang_selete_sp")] public Sprite Sprite_mingjiang_selete_sp;

    [At("Panel_dikuang_pn/Button_right_go")] public SceneObject Button_right_go;
    [At("Panel_dikuang_pn/Button_right_go/Sprite_rightNotify_sp")] public Sprite Sprite_rightNotify_sp;
    [At("Panel_dikuang_pn/Button_left_go")]  public SceneObject Button_left_go;
    [At("Panel_dikuang_pn/Button_left_go/Sprite_leftNotify_sp")]   public Sprite Sprite_leftNotify_sp;
    [At("Panel_dikuang_pn/Button_allReceive_go")] public SceneObject Button_allReceive_go;
    [At("Panel_dikuang_pn/Button_check_aim_go")]  public SceneObject Button_check_aim_go;
    [At("Panel_dikuang_pn/Button_check_aim_go/Sprite_check_aim_sp")] public Sprite Sprite_check_aim_sp;
    [At("Panel_dikuang_pn/Button_check_aim_go/Label_check_aim_txt")] public Label Label_check_aim_txt;
    [At("Panel_dikuang_pn/Button_check_aim_go/aimRedPoint_sp")]      public Sprite aimRedPoint_sp;
    [At("Panel_dikuang_pn/Button_view_aim_go")]   public SceneObject Button_view_aim_go;
    [At("Panel_dikuang_pn/Button_team_go")]       public SceneObject Button_team_go;
    [At("Panel_dikuang_pn/Button_friendBoss_go")] public SceneObject Button_friendBoss_go;

    [At("Panel_dikuang_pn/Obj_reward_go")] public SceneObject Obj_reward_go;
    [At("Panel_dikuang_pn/Obj_reward_go/Sprite_foreground_sp")] public Sprite Sprite_foreground_sp;
    [At("Panel_dikuang_pn/Obj_reward_go/Label_sumStars_txt")]   public Label Label_sumStars_txt;
    [At("Panel_dikuang_pn/Obj_reward_go/Obj_reward_box_go")]    public SceneObject Obj_reward_box_go;
    [At("Panel_dikuang_pn/Obj_enter_count_go")] public SceneObject Obj_enter_count_go;
    [At("Panel_dikuang_pn/Obj_enter_count_go/Label_enter_count_txt")] public Label Label_enter_count_txt;

    [At("UIEffect/q_ui_tiaoguozhandou")] public SceneObject effPressPower;
    [At("PanelBg")] public Panel panelBg;
}
