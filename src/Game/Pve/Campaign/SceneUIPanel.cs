namespace Bannerhall.Game;

[Template("UI/SceneUI/SceneFace")]
public partial class SceneUIPanel : PanelBase
{
    [At] public Panel Panel_Scene_pn, Panel_dikuang_pn;
    [At] public SceneObject Obj_item_go, Button_mscroll_go, ui_zhangjie_huangsha_go, ui_zhangjie_huoyan_go, ui_zhangjie_xue_go;
    [At] public Grid Obj_move_go;

    [At] public UIFBXDisplaySprite generals_fbx;
    [At] public SceneObject Obj_double_go;
    [At] public Sprite Sprite_chapter_name_sp;
    [At("Panel_dikuang_pn/Sprite_dikuang_go")] public Grid Sprite_dikuang_grid;
    [At] public SceneObject Button_putong_go, Button_jingying_go, Button_mingjiangce_go;
    [At] public Sprite Sprite_putong_selete_sp, Sprite_jingying_selete_sp, Sprite_mingjiang_selete_sp;

    [At] public SceneObject Button_right_go, Button_left_go, Button_allReceive_go, Button_check_aim_go, Button_view_aim_go, Button_team_go;
    [At] public SceneObject Button_friendBoss_go;
    [At] public Sprite Sprite_rightNotify_sp, Sprite_leftNotify_sp, Sprite_check_aim_sp, aimRedPoint_sp;
    [At] public Label Label_check_aim_txt;

    [At] public SceneObject Obj_reward_go, Obj_reward_box_go, Obj_enter_count_go;
    [At] public Sprite Sprite_foreground_sp;
    [At] public List<SceneObject> newStars_go;
    [At] public Label Label_sumStars_txt, Label_enter_count_txt;

    [At("UIEffect/q_ui_tiaoguozhandou")] public SceneObject effPressPower;
    [At("PanelBg")] public Panel panelBg;
}
