namespace Bannerhall.Game;

[Template("UI/Share/DialogFace")]
public partial class DialogUIPanel : PanelBase
{
    [At("title_txt")]                        public Label title_txt;
    [At("content_txt")]                      public Label content_txt;
    [At("CloseBtn_sp")]                      public Sprite CloseBtn_sp;
    [At("Btn_go")]                           public SceneObject Btn_go;
    [At("Btn_go/OKBtn_sp")]                  public Sprite OKBtn_sp;
    [At("Btn_go/OKBtn_sp/OKLabel_txt")]      public Label OKLabel_txt;
    [At("Btn_go/ReSetBtn_sp")]               public Sprite ReSetBtn_sp;
    [At("Btn_go/ReSetBtn_sp/Reset_Label_txt")] public Label Reset_Label_txt;
    [At("Btn_go/CancelBtn_sp")]              public Sprite CancelBtn_sp;
    [At("Btn_go/CancelBtn_sp/CancelLabel_txt")] public Label CancelLabel_txt;
    [At("SpriteBG_sp")]                      public Sprite SpriteBG_sp;
    [At("SpriteBG_sp/Sprite_ditu01_sp")]     public Sprite Sprite_ditu01_sp;
    [At("NoMoreTips_sp")]                    public Toggle NoMoreTips_sp;
    [At("gold_sp")]                          public Sprite gold_sp;
    [At("gold_sp/goldNum_txt")]              public Label goldNum_txt;
}

public sealed class DialogFaceView : DialogUIPanel;
