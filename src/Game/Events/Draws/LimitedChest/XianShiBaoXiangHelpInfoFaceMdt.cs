namespace Bannerhall.Game;

[Template("UI/Draws/XianShiBaoXiangHelpInfo")]
public partial class XianShiBaoXiangHelpInfoUIPanel : PanelBase;

/// <summary>A text to scroll, and perhaps a second one.</summary>
[Screen(PanelID.XianShiBaoXiangHelpInfo, Field = "xianshibaoxiangHelpInfoMdt")]
public sealed partial class XianShiBaoXiangHelpInfoFaceMdt : MediatorBase<XianShiBaoXiangHelpInfoUIPanel>
{
    string content = "", title = "", other = "";

    public override int needPanelNum => 1;

    /// <param name="more">A second text.</param>
    public void SetData(string text, string heading, string more = "") => (content, title, other) = (text, heading, more);

    public override void OnInit() => view.CloseBtn_sp.OnTap(Screens.CloseXianShiBaoXiangHelpInfoFace);

    public override void OnOpen()
    {
        view.ScrollView_pn.Depth = view.depth + 1;
        (view.RankContent_txt.Text, view.Title_txt.Text) = (content, title);
        view.other_txt.Object.Active = other.Length > 0;
        if (other.Length > 0) view.other_txt.Text = other;
        view.ScrollView_pn.Get<ScrollView>()?.ResetPosition();
    }

    public override void OnClose() => content = title = other = "";
}
