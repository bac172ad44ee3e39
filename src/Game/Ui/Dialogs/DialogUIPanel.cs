namespace Bannerhall.Game;

[Template("UI/Share/DialogFace")]
public partial class DialogUIPanel : PanelBase;

public sealed class DialogFaceView : DialogUIPanel;
