namespace Bannerhall.Game;

/// <summary>What the help screen shows.</summary>
public sealed class HelpUIData
{
    public string Tile = "", File = "";

    public void Clear() => Tile = File = "";
}

[Template("UI/Share/HelpFace")]
public partial class HelpUIPanel : PanelBase
{
    [At] public ScrollView neiRong_pn;
}

/// <summary>A title and a text to read.</summary>
[Screen(PanelID.HelpFace, Field = "helpMdt")]
public sealed partial class HelpFace : MediatorBase<HelpUIPanel>
{
    const float TopSpacing = 20;

    public override void OnInit() => view.Button_close_go.OnTap(Screens.CloseHelpFace);

    public override void OnOpen()
    {
        view.Label_tile_txt.Text = ZORUR.GameDataMgr.helpData.Tile;
        view.Label_des_txt.Text = ZORUR.GameDataMgr.helpData.File;
        view.Label_des_txt.FitCollider();      // the whole text can be dragged
        view.neiRong_pn.TopSpacing = TopSpacing;
        view.neiRong_pn.ResetPosition();
    }

    public override void OnClose() => ZORUR.GameDataMgr.helpData.Clear();
}

partial class GameDataMgr
{
    public HelpUIData helpData;
}

partial class FaceCenter
{
    public void OpenHelpFace(string tile, string file)
    {
        (ZORUR.GameDataMgr.helpData.Tile, ZORUR.GameDataMgr.helpData.File) = (tile, file);
        Open(ref helpMdt);
    }
}
