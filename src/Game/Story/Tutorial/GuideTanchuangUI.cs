namespace Bannerhall.Game;

[Template("UI/Story/GuideTanchuangFace")]
public partial class GuideTanchuangUIPanel : PanelBase
{
    [At] public Sprite SpriteBG_go;
}

/// <summary>One hint of the tutorial, as a page that the player closes.</summary>
[Screen(PanelID.GuideTanchuangFace, "GuideTanchuangFace", Field = "guideTanchuangMdt")]
public sealed partial class GuideTanchuangUI : MediatorBase<GuideTanchuangUIPanel>
{
    const float SecondsEach = 0.01f, GrowsAfter = 1;

    TweenScale ts_background = null!;
    JSCGuideTipCfg? guide_tip_cfg;

    public void SetData(int guideTipId) => guide_tip_cfg = CfgMgr.Instance.GetGuideTipCfg(guideTipId);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(ClosePage);
        ts_background = view.SpriteBG_go.Object.GetOrAdd<TweenScale>();
        ts_background.Finished.Set(SetLabelFile);
        ts_background.Delay = GrowsAfter;
    }

    public override void OnOpen()
    {
        FitPaper();
        view.Label_file_txt.Text = "";
        ts_background.Restart();
    }

    /// <summary>The paper is as high as what will stand on it.</summary>
    void FitPaper()
    {
        const int Margins = 150, ToButton = 70;
        view.Label_file_txt.Text = guide_tip_cfg?.file ?? "";
        view.SpriteBG_go.Height = (int)view.Label_file_txt.PrintedSize.Y + Margins;
        view.Button_close_go.Transform.LocalPosition = new Vector3(0, -view.SpriteBG_go.Height / 2f - ToButton, 0);
    }

    public override void OnClose()
    {
        ts_background.ResetToBeginning();
        view.Label_file_txt.Text = "";
    }

    void SetLabelFile() => view.Label_file_txt.Object.GetOrAdd<LabelWriteEffect>().Play(guide_tip_cfg?.file ?? "", SecondsEach);

    static void ClosePage()
    {
        Screens.CloseGuideTanchuangFace();
        if (ZORUR.GuideMgr.CanCloseGuide(GuideFunctionType.tanchuang)) ZORUR.GuideMgr.CloseGuide();
    }
}
