namespace Bannerhall.Game;

[Template("UI/Account/LoginFace")]
public partial class LoginUIPanel : PanelBase
{
    [At("LoginObj/Toggle/Label")] public Label terms;
    [At("LoginObj/Toggle/Label2")] public Label agreement;
    [At] public SceneObject Title;
}
