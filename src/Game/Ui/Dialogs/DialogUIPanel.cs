namespace Bannerhall.Game;

[Template("UI/Share/DialogFace")]
public partial class DialogUIPanel : PanelBase
{
    [At] public Label title_txt, content_txt, OKLabel_txt, Reset_Label_txt, CancelLabel_txt, goldNum_txt;
    [At] public Sprite CloseBtn_sp, OKBtn_sp, ReSetBtn_sp, CancelBtn_sp, SpriteBG_sp, Sprite_ditu01_sp, gold_sp;
    [At] public SceneObject Btn_go;
    [At] public Toggle NoMoreTips_sp;
}

public sealed class DialogFaceView : DialogUIPanel;
