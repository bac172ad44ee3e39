namespace Bannerhall.Game;

/// <summary>A constellation with five stars. So far it shows what its template holds.</summary>
[Screen(PanelID.TorvanZhiFace, "torVanZhiFace", Field = "torVanZhiFaceMdt")]
public sealed partial class TorvanZhiFaceMdt : MediatorBase<TorvanZhiFaceView>
{
    public override void OnInit() { }
    public override void OnOpen() { }
}

[Template("UI/Tasks/TorvanZhiFace")]
public partial class TorvanZhiUIPanel : PanelBase
{
    [At] public Label BeiDouName_txt, ATK_txt, DEF_txt, HP_txt, RES_txt;
    [At] public Sprite starPos01_sp, starPos02_sp, starPos03_sp, starPos04_sp, starPos05_sp, RightArrow_sp, LeftArrow_sp;
}

public sealed class TorvanZhiFaceView : TorvanZhiUIPanel;
