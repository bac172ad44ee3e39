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
    [At("BeiDouStar/BeiDouName_txt")] public Label BeiDouName_txt;
    [At("StarPos/starPos01_sp")] public Sprite starPos01_sp;
    [At("StarPos/starPos02_sp")] public Sprite starPos02_sp;
    [At("StarPos/starPos03_sp")] public Sprite starPos03_sp;
    [At("StarPos/starPos04_sp")] public Sprite starPos04_sp;
    [At("StarPos/starPos05_sp")] public Sprite starPos05_sp;
    [At("TorvanInfo/XingHunProperty/ATK/ATK_txt")] public Label ATK_txt;
    [At("TorvanInfo/XingHunProperty/DEF/DEF_txt")] public Label DEF_txt;
    [At("TorvanInfo/XingHunProperty/HP/HP_txt")]   public Label HP_txt;
    [At("TorvanInfo/XingHunProperty/RES/RES_txt")] public Label RES_txt;
    [At] public Sprite RightArrow_sp;
    [At] public Sprite LeftArrow_sp;
}

public sealed class TorvanZhiFaceView : TorvanZhiUIPanel;
