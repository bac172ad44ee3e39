namespace Bannerhall.Game;

/// <summary>The small sign over the main city that says how far the download is.</summary>
[Screen(PanelID.SubAssetLoad)]
public sealed partial class SubAssetMdt : MediatorBase<SubLoadAssetPanel>, IZUpdate
{
    string shown = "";

    public override void OnInit() =>
        Listener.Of(view.mask_wid.Object).Click.Set(static _ => ZORUR.SubAssetJSMgr.ShowDialog(ZORUR.SubAssetJSMgr.GetLoadType()));

    public override void OnOpen()
    {
        view.whirl_go.Active = ZAD.SubAssetMgr.isStart;
        While(SubAssetMgr.START_LOAD, () => view.whirl_go.Active = true);
        While(SubAssetMgr.STOP_LOAD, () => view.whirl_go.Active = false);
        UpdateWhileOpen(this);
    }

    public override void OnClose() => UIMgr.ScreenShown.Raise(PanelID.MainFace);

    public void ZUpdate()
    {
        var text = ZAD.SubAssetMgr.ProgressString;
        if (text != shown) view.whirl_txt.Text = shown = text;
    }
}

[Template("UI/Assets/SubAssetLoad")]
public partial class SubLoadAssetPanel : PanelBase, IWidgetHolder;
