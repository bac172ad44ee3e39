namespace Bannerhall.Game;

/// <summary>A strip over the screen through which the server's news run, one after the other.</summary>
[Screen(PanelID.PaoMaDengFace, "PaoMaDeng")]
public sealed partial class PaoMaDengFaceMdt : MediatorBase<PaoMaDengUIPanel>
{
    const int Edge = 424;

    static readonly PanelID[] fights = [PanelID.CombatFace, PanelID.Combat_PVPFace, PanelID.CombatUI_AIS_PVPFace, PanelID.Combat_RobFace];

    public override int needPanelNum => 2;

    public override void OnInit() { }

    public override void OnOpen()
    {
        view.xianShi_pn.Depth = view.depth + 1;
        Place(null);
        While(open: UIMgr.OPENED_NEW, Place);
        While(open: UIMgr.CLOSE_PANEL, () => Place(null));
        While(open: GlobalGOMgr.ScreenResized, () => Place(null));
        setPanel();
    }

    /// <summary>Where the newest screen has room: below its title bar, and at the upper edge where windows and results have their headings.</summary>
    /// <param name="opened">A screen that is just being shown, before it counts as open.</param>
    void Place(PanelVO? opened)
    {
        const float atTheirFeet = -300, besideMenus = 170;
        var edge = JSUtil.GetFitHeight() / 2f;
        var (belowTheBar, overTheBar) = (edge - 104, edge - 22);
        var screen = ZORUR.UIMgr.Opened.Select(PanelData.GetPanelVO).Append(opened).LastOrDefault(static vo =>
            vo is { id: PanelID.DialogFace } or { uiType: PanelVO.UIType.TYPE_BASE or PanelVO.UIType.TYPE_FULL or PanelVO.UIType.TYPE_TIP });
        var place = screen switch
        {
            null => belowTheBar,
            { id: PanelID.MainFace } => atTheirFeet,      // over their heads they speak
            { id: PanelID.HallOfFameFace } => overTheBar,      // its board hangs below the bar, which is empty there
            { tileNameText.Length: > 0 } => belowTheBar,
            _ => overTheBar,
        };
        // The chat leaves room beside it only, the talks with single players and the boards below. In a fight the upper edge belongs to the boss
        // and what he is about to do.
        var (at, size) = screen?.id switch
        {
            PanelID.MainFace => (new Vector3(besideMenus, place, 0), 1),
            PanelID.LiaoTianFace => (new Vector3(575, overTheBar, 0), 0.8f),
            { } fight when fights.Contains(fight) => (new Vector3(-575, -overTheBar, 0), 0.8f),
            PanelID.ChatPrivateFace or PanelID.TopInfo => (new Vector3(0, -overTheBar, 0), 1),
            _ => (new Vector3(0, place, 0), 1),
        };
        (view.strip_go.Transform.LocalPosition, view.strip_go.Transform.LocalScale) = (at, new Vector3(size, size, 1));
    }

    void setPanel()
    {
        var queue = ZORUR.GameDataMgr.liaoTianData.systemShowList;
        view.neiRong_txt.Transform.LocalPosition = new Vector3(Edge, 0, 0);
        if (queue.Count == 0 || LiaoTianData.IsRecruiting)
        {
            Screens.ClosePaoMaDeng();
            return;
        }
        view.neiRong_txt.Text = queue[0].content;
        queue.RemoveAt(0);
        var run = view.neiRong_txt.Get<TweenPosition>()!;
        (run.From, run.To) = (new Vector3(Edge, 0, 0), new Vector3(-Edge - view.neiRong_txt.Width, 0, 0));
        run.Finished.Set(setPanel);
        run.ResetToBeginning();
        run.PlayForward();
    }
}

[Template("UI/Social/PaoMaDengFace")]
public partial class PaoMaDengUIPanel : PanelBase;
