namespace Bannerhall.Game;

[Template("UI/Story/PlotFace_fixed_down_2d")]
public partial class PlotUI_fixed_down_2dPanel : PanelBase;

/// <summary>A dialogue between two painted heads. Every tap brings the next line.</summary>
[Screen(PanelID.PlotFace_fixed_down_2d, "PlotFace_fixed_down_2d")]
public sealed partial class PlotFixedDown2DFaceMdt : MediatorBase<PlotUI_fixed_down_2dPanel>
{
    GuideTip[] _sfList = [];
    int _count;

    public override void OnInit()
    {
        _sfList = [ItemBase.Row<GuideTip>(view.GuideTip_left_go), ItemBase.Row<GuideTip>(view.GuideTip_right_go)];
        view.Button_next_btn.OnEachTap(PlayPlot);
    }

    public override void OnOpen()
    {
        foreach (var box in _sfList) box.IsShown = false;
        PlayPlot();
        PlotManager.Started.Raise(null);
    }

    void PlayPlot()
    {
        if (_count >= PlotManager.PlotFileList.Count)
        {
            End();
            return;
        }
        var line = PlotManager.PlotFileList[_count++];
        for (var side = 0; side < _sfList.Length; side++) _sfList[side].IsShown = side == line.index;
        if (_sfList.ElementAtOrDefault(line.index) is not { } box) return;
        box.SetFile(line.file);
        if (line.head != "") box.Sprite_head.SpriteName = line.head;
    }

    static void End()
    {
        if (PlotManager.plot is not { } plot) return;
        PlotManager.Ended.Raise(plot.id);
        ZORUR.PlotMgr.Close();
        if (ZORUR.GuideMgr.CanCloseGuide(GuideFunctionType.dialogue)) ZORUR.GuideMgr.CloseGuide();
    }

    public override void OnClose() => _count = 0;
}
