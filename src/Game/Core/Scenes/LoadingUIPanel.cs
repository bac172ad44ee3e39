namespace Bannerhall.Game;

[Template("UI/Core/LoadingFace")]
public partial class LoadingUIPanel : PanelBase
{
    [At] public Slider ProgressBar_sdr;
    [At] public Sprite ForeGround_sp, Thumb_sp, Sprite_TopBG, Sprite_BottomBG, Backdrop;
    [At] public Label loading_txt;
    [At] public Picture Texture_BG_tex;
    [At] public SceneObject RightObj;
    [At("LabelSpeed")] public Label labelSpeed;
}

public sealed class LoadingFaceView : LoadingUIPanel;
