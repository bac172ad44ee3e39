namespace Bannerhall.Game;

[Template("UI/Account/LoginFace")]
public partial class LoginUIPanel : PanelBase
{
    [At] public Picture bg_tex;
    [At] public Label ClientVer_txt, Label_cur_accounts_txt, Label_area_txt, Label_area_name_txt, LabelAreaState;
    [At] public Sprite Input_change_sp;
    [At] public SceneObject LoginObj;
    [At] public Button Button_selete_area_btn, Button_login_btn;
    [At] public Toggle Toggle;
    [At("LoginObj/Toggle/Label")] public Label terms;
    [At("LoginObj/Toggle/Label2")] public Label agreement;
    [At] public SceneObject Title, Entering_go;
    [At] public Label Label_tip_txt;
    [At] public Sprite SpriteBar;

    // The game's own accounts.
    [At("AccountObj")] public SceneObject AccountObj;
    [At] public TextInput name_ip, password_ip;
    [At] public Label problem_txt;
    [At] public Sprite enter_sp, register_sp, guest_sp, close_sp;
    [At] public Label toPassword_txt;

    // A new password.
    [At] public SceneObject PasswordObj;
    [At] public TextInput owner_ip, old_ip, fresh_ip, again_ip;
    [At] public Label fault_txt;
    [At] public Sprite save_sp, back_sp;
}
