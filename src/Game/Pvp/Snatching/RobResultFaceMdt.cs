namespace Bannerhall.Game;

/// <summary>How a battle for a chip ended, with a box for the winner.</summary>
[Screen(PanelID.RobResultFace)]
public sealed partial class RobResultFaceMdt : ResultMdt<RobResultPanel>
{
    const int Taken = 6058, Missed = 6059;

    PrizeBoxes? boxes;
    bool isWin;

    protected override SceneObject[] Buttons => [view.BackBtn_sp.Object, view.TatisticsBtn_sp.Object];
    protected override float ButtonsComeAfter => 4;

    /// <summary>What is told of either end.</summary>
    SceneObject[] Told =>
        [view.winOrLose_tip.Object, view.player01_lb.Object, view.VS_sp.Object, view.player02_lb.Object, view.result_txt.Object, view.TeamAddEXP_go];

    static RobData Data => ZORUR.GameDataMgr.robData;

    /// <param name="isAsking">The server has not heard of the battle's end yet.</param>
    public void SetData(bool isWin, bool isAsking) => (this.isWin, IsReqCheckFinish) = (isWin, isAsking);

    public override void OnInit()
    {
        boxes = Row<PrizeBoxes>(view.Boxs_go);
        view.heroWay_btn.OnTap(ResultRoutes.GoToHero);
        view.teamWay_btn.OnTap(ResultRoutes.GoToLineup);
        view.equipWay_btn.OnTap(static () => ResultRoutes.Leave(PanelID.EquipFace));
        view.TatisticsBtn_sp.OnTap(() => Screens.OpenHurtInfoFace(isWin));
        view.BackBtn_sp.OnTap(static () => ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false));
    }

    public override void OnOpen()
    {
        view.box_pn.Depth = view.depth + 2;
        boxes!.Show();
        view.hint_txt.Active = true;
        foreach (var back in (Sprite[])[view.bg01, view.bg02, view.bg03]) back.Object.Active = false;
        foreach (var part in Told) part.Active = false;      // until it is known
        view.win_go.Active = view.lose_go.Active = false;
        While(open: MsgRob.Fought, SetDataView);
        Report();
    }

    void SetDataView()
    {
        if (Data.resultItem is not { } won) return;
        if (isWin) boxes!.Fill(won.itemList);
        (view.player01_lb.Text, view.player02_lb.Text) = (Player.Name, Player.currentOtherPlayer?.name ?? "");
        view.result_txt.Text = won.chip is { itemID: > 0 } chip
            ? Text(Taken, RobFinishItem.ChipName(chip.itemID))
            : Text(Missed, RobFinishItem.ChipName(Data.CurdebrisId));
        ResultReveal.ShowLevel(view.LvLabel_txt, view.ExpBar_sp, view.Lv_Exp_txt);
        (view.EXPLabel_txt.Text, view.CoinsLabel_txt.Text) = ($"{won.exp}", $"{won.copper}");
        foreach (var part in Told) part.Active = true;
        (view.win_go.Active, view.lose_go.Active) = (isWin, !isWin);
        view.winOrLose_tip.SpriteName = isWin ? "txt_tiaozhanshengli" : "txt_tiaozhanshibai";

        ResultReveal.Grow(view.winOrLose_tip.Object, 0.5f, 0.5f);
        After(1, () => view.bg01.Object.Active = view.bg02.Object.Active = view.bg03.Object.Active = true);
        JSUtil.GetMovePosition(view.bg01.Object, 1, 0);
        JSUtil.GetMovePosition(view.bg02.Object, 1, 0.5f);
        JSUtil.GetMovePosition(view.bg03.Object, 1, 1);
        ResultReveal.Grow(view.result_txt.Object, 2, 0.2f);
        ResultReveal.Pop(view.TeamAddEXP_go, 2.5f, After);
        if (isWin) ResultReveal.Pop(view.box_pn.Object, 3, After, () => boxes!.Offer(chosen => OnClick_Box(chosen, won)));
        else
        {
            if (DefeatAdvice.Now is { } advice) view.loseTip_lb.Text = advice;
            ResultReveal.Grow(view.loseTip_lb.Object, 2.5f, 0.2f);
            foreach (var way in (Sprite[])[view.heroWay_btn, view.teamWay_btn, view.equipWay_btn]) ResultReveal.Pop(way.Object, 3, After);
        }
        ShowButtons();
    }

    void OnClick_Box(int chosen, SnatchedRecord won)
    {
        if (!boxes!.Open(chosen, won.itemList)) return;
        view.hint_txt.Active = false;
    }

    public override void OnClose() => boxes!.Hide();

    public override void OnDestroy() => boxes?.OnDestroy();
}

[Template("UI/Rob/RobResultFace")]
public sealed partial class RobResultPanel : PanelBase
{
    [At] public SceneObject hint_txt;
    [At] public Sprite heroWay_btn, teamWay_btn, equipWay_btn;
}
