namespace Bannerhall.Game;

/// <summary>A strip over the screen through which the server's news run, one after the other.</summary>
[Screen(PanelID.PaoMaDengFace, "PaoMaDeng")]
public sealed partial class PaoMaDengFaceMdt : MediatorBase<PaoMaDengUIPanel>
{
    const int Edge = 424;

    /// <summary>Their headings stand where other screens have room for news.</summary>
    static readonly PanelID[] results = [PanelID.WinFace, PanelID.LoseFace, PanelID.RidereWinFace, PanelID.VorudFinishFace, PanelID.DailyFinishFace,
        PanelID.BossFinishFace, PanelID.ArenaResultFace];

    public override int needPanelNum => 2;

    public override void OnInit() { }

    public override void OnOpen()
    {
        view.xianShi_pn.Depth = view.depth + 1;
        Place();
        While(open: UIMgr.OPENED_NEW, Place);
        While(open: UIMgr.CLOSE_PANEL, Place);
        setPanel();
    }

    /// <summary>Where the newest screen has room; windows have their titles just below the bar.</summary>
    void Place()
    {
        const float belowTheBar = 424, belowTheWave = 372, aboveTheHeroes = 168, overTheBar = 516;
        var screen = ZORUR.UIMgr.Opened.Select(PanelData.GetPanelVO)
            .LastOrDefault(static vo => vo.uiType is PanelVO.UIType.TYPE_BASE or PanelVO.UIType.TYPE_FULL or PanelVO.UIType.TYPE_TIP
            && vo.id != PanelID.PaoMaDengFace);
        var place = screen == null ? belowTheBar : screen.isLock || results.Contains(screen.id)
            ? overTheBar
            : screen.id == PanelID.MainFace ? aboveTheHeroes : screen.id == PanelID.CombatFace ? belowTheWave : belowTheBar;
        view.strip_go.Transform.LocalPosition = new Vector3(0, place, 0);
    }

    void setPanel()
    {
        var queue = ZORUR.GameDataMgr.liaoTianData.systemShowList;
        view.neiRong_txt.Transform.LocalPosition = new Vector3(Edge, 0, 0);
        if (queue.Count == 0)
        {
            ZORUR.FaceCenter.ClosePaoMaDeng();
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
public partial class PaoMaDengUIPanel : PanelBase
{
    [At] public SceneObject strip_go;
    [At] public Panel xianShi_pn;
    [At] public Label neiRong_txt;
}
