namespace Bannerhall.Game;

[Template("UI/Core/LoadingFace")]
public partial class LoadingUIPanel : PanelBase
{
    [At("ProgressBar_sdr")]                public Slider ProgressBar_sdr;
    [At("ProgressBar_sdr/ForeGround_sp")]  public Sprite ForeGround_sp;
    [At("ProgressBar_sdr/Thumb/Thumb_sp")] public Sprite Thumb_sp;
    [At("ProgressBar_sdr/loading_txt")]    public Label loading_txt;
    [At("Texture_BG_tex")]                 public Picture Texture_BG_tex;
    [At("Sprite_TopBG")]                   public Sprite Sprite_TopBG;
    [At("Sprite_BottomBG")]                public Sprite Sprite_BottomBG;
    [At("ProgressBar_sdr/Backdrop")]       public Sprite Backdrop;
    [At("RightObj")]                       public SceneObject RightObj;
    [At("LabelSpeed")]                     public Label labelSpeed;
}

public sealed class LoadingFaceView : LoadingUIPanel;
