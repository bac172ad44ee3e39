namespace Bannerhall.Game;

[Template("UI/Core/LoadingFace")]
public partial class LoadingUIPanel : PanelBase
{
    [At("LabelSpeed")] public Label labelSpeed;
}

public sealed class LoadingFaceView : LoadingUIPanel;
