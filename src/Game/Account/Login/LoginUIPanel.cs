namespace Bannerhall.Game;

[Template("UI/Account/LoginFace")]
public partial class LoginUIPanel : PanelBase
{
    [At("bg_tex")]                                            public Picture bg_tex;
    [At("ClientVer_txt")]                                     public Label ClientVer_txt;
    [At("Input_change_sp")]                                   public Sprite Input_change_sp;
    [At("Input_change_sp/Label_cur_accounts_txt")]            public Label Label_cur_accounts_txt;
    [At("LoginObj")]                                          public SceneObject LoginObj;
    [At("LoginObj/Button_selete_area_btn")]                   public Button Button_selete_area_btn;
    [At("LoginObj/Button_selete_area_btn/Label_area_txt")]    public Label Label_area_txt;
    [At("LoginObj/Button_selete_area_btn/Label_area_name_txt")] public Label Label_area_name_txt;
    [At("LoginObj/Button_selete_area_btn/LabelAreaState")]    public Label LabelAreaState;
    [At("LoginObj/Button_login_btn")]                         public Button Button_login_btn;
    [At("LoginObj/Toggle")]                                   public Toggle Toggle;
    [At("LoginObj/Toggle/Label")]                             public Label terms;
    [At("LoginObj/Toggle/Label2")]                            public Label agreement;
    [At("Title")]                                             public SceneObject Title;
    [At("Title/Label_tip_txt")]                               public Label Label_tip_txt;
    [At("Title/SpriteBar")]                                   public Sprite SpriteBar;

    // The game's own accounts.
    [At("AccountObj")]                                        public SceneObject AccountObj;
    [At("AccountObj/name_ip")]                                public TextInput name_ip;
    [At("AccountObj/password_ip")]                            public TextInput password_ip;
    [At("AccountObj/enter_sp")]                               public Sprite enter_sp;
    [At("AccountObj/register_sp")]                            public Sprite register_sp;
    [At("AccountObj/guest_sp")]                               public Sprite guest_sp;
    [At("AccountObj/close_sp")]                               public Sprite close_sp;
}
