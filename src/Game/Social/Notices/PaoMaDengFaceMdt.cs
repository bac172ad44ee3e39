namespace Bannerhall.Game;

/// <summary>A strip over the screen through which the server's news run, one after the other.</summary>
[Screen(PanelID.PaoMaDengFace, "PaoMaDeng")]
public sealed partial class PaoMaDengFaceMdt : MediatorBase<PaoMaDengUIPanel>
{
    const int Edge = 424;

    public override int needPanelNum => 2;

    public override void OnInit() { }

    public override void OnOpen()
    {
        view.xianShi_pn.Depth = view.depth + 1;
        Place();
        While(open: UIMgr.OPENED_NEW, Place);
        setPanel();
    }

    void Place()
    {
        const float belowTheBar = 414, aboveTheHeroes = 168;
        view.strip_go.Transform.LocalPosition = new Vector3(0, ZORUR.UIMgr.isOpenFace(PanelID.MainFace) ? aboveTheHeroes : belowTheBar, 0);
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
