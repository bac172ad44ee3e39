namespace Bannerhall.Game;

/// <summary>The developer console: a command line under what was typed before.</summary>
[Template("UI/MainCity/GM")]
public partial class GmUIPanel : PanelBase
{
    [At] public Button ok_btn, close_btn;
    [At] public Label input_txt, info_txt;
}
