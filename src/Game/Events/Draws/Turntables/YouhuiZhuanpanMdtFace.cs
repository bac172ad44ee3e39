using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Draws/Youhuizhuanpan")]
public partial class YouhuizhuanpanUIPanel : PanelBase;

/// <summary>The discount wheel. Each spin gives points, and points open boxes.</summary>
[Screen(PanelID.Youhuizhuanpan, "YouhuizhuanpanFace")]
public sealed partial class YouhuiZhuanpanMdtFace : MediatorBase<YouhuizhuanpanUIPanel>, IZUpdate
{
    const int HelpTitle = 1651, HelpText = 1652, Points = 1658;
    const int Sound = 243, BarLength = 740, Tenfold = 10;
    const float AfterLanding = 0.8f, AfterTen = 1;

    readonly List<WheelBox> boxes = [];
    Wheel? wheel;
    Needle? needle;
    static YouhuizhuanoanData data => ZORUR.GameDataMgr.youhuizhuanpanData;

    public override int needPanelNum => 2;
    public override bool CanClosePanle => needle is not { IsTurning: true };

    public override void OnInit()
    {
        wheel = new(view.TurnTableProp_go, view.ui_duobaozhuanpan_putong_go, view.ui_duobaozhuanpan_dajiang_bao_go);
        needle = new(view.Obj_needle_go);
        view.TurnOne_sp.OnTap(() => Spin(1, MsgYouhuiZhuanPan.Instance.ReqTurn));
        view.TurnTen_sp.OnTap(() => Spin(Tenfold, MsgYouhuiZhuanPan.Instance.ReqTurn_TEN));
        view.Help_sp.OnTap(static () => Screens.OpenHelpFace(Text(HelpTitle), Text(HelpText)));
        view.close_btn.OnTap(Screens.CloseYouhuizhuanpanFace);
    }

    public override void OnOpen()
    {
        MsgYouhuiZhuanPan.Instance.ReqBox();
        UpdateWhileOpen(this);
        CloseWith(ActitityType.youhui_zhuanpan);
        While(open: MsgYouhuiZhuanPan.TurnedOnce, StartRotation);
        WhenRefused<Request30100>(() => SetButtonState(true));
        While(open: MsgYouhuiZhuanPan.TurnedTen, () => After(AfterTen, () => SetButtonState(true)));
        While(open: MsgYouhuiZhuanPan.BoxOpened, RefreshBox);
        While(open: MsgProp.StockChanged, UpdatePropNum);
        data.DataInit();
        UpdatePanel();
        wheel!.HideEffects();
    }

    public override void OnClose()
    {
        if (needle?.IsTurning == true) ShowWon();
        needle?.Reset();
        SetButtonState(true);
        view.right_go.Active = false;
    }

    public override void OnDestroy()
    {
        wheel?.OnDestroy();
        (wheel, needle) = (null, null);
        ItemBase.ClearItemBase(boxes);
    }

    void UpdatePanel()
    {
        wheel!.Show(data.turntableList);
        UpdatePropNum();
        needle!.Reset();
    }

    void UpdatePropNum() => view.OneCost_txt.Text = Draws.Cost(data.costPropId, data.oneCost);

    void SetButtonState(bool isOn)
    {
        foreach (var button in new[] { view.TurnOne_sp, view.TurnTen_sp, view.Help_sp }) JSUtil.SetButtonState(button.Object, isOn);
    }

    void Spin(int times, Action ask)
    {
        if (!Draws.Holds(data.costPropId, times * data.oneCost))
        {
            Say(Texts.TooFew, CfgMgr.Instance.GetItemCfg(data.costPropId)?.name);
            Draws.OfferToBuy(JSCGoodsCfg.Tickets, ActitityType.youhui_zhuanpan);
            return;
        }
        SetButtonState(false);
        ask();
    }

    void StartRotation()
    {
        needle!.Start(Needle.AngleOf(data.curTurntableIndex, WheelRules.Places));
        ZAD.SoundMgr.PlaySound(Sound);
        SetButtonState(false);
    }

    public void ZUpdate()
    {
        view.countdown_txt.Text = Text(Texts.OfferTimeLeft) + JSUtil.FormatStrTime_CH_day(Draws.Left(data.endtime));
        if (needle?.Step(RunningGame.Current.Clock.Delta) == true) Land();
        view.cost_count_txt.Text = $"{Draws.Held(data.costPropId)}";
    }

    void ShowWon()
    {
        if (data.curRewardUnit is { } won) Prizes.Show([((uint)won.ids[0], (uint)won.nums[0])]);
    }

    void Land()
    {
        ShowWon();
        wheel!.PlayEffect(data.curTurntableIndex);
        After(AfterLanding, () =>
        {
            UpdatePanel();
            SetButtonState(true);
        });
    }

    void RefreshBox()
    {
        view.right_go.Active = data.boxList.Count > 0;
        if (data.boxList.Count == 0) return;
        view.curJifen_txt.Text = Text(Points, data.cur_jifen);
        view.slider_sp.Width = Along(Math.Min(data.cur_jifen, data.total_jifen));
        ItemBase.ClearItemBase(boxes);
        foreach (var box in data.boxList)
        {
            if (CfgMgr.Instance.GetDiscountTurntableRewardBoxCfg(box.id) is not { } row) continue;
            var marker = AddRow<WheelBox>(view.box_sp.Object, view.boxGrid_go);
            marker.mTransform!.LocalPosition = new Vector3(3, Along(row.count) - BarLength / 2, 0);
            marker.Show(row, box.state);
            boxes.Add(marker);
        }
    }

    int Along(int points) => data.total_jifen > 0 ? points * BarLength / data.total_jifen : 0;
}

/// <summary>A box beside the bar of points; a tap shows what is in it.</summary>
[Template("UI/Draws/Youhuizhuanpan", "box_sp")]
public sealed partial class WheelBox : ItemBase
{
    public void Show(JSCDiscountTurntableRewardBoxCfg row, int state)
    {
        var box = mTransform!.Object;
        box.Name = row.id.ToString(CultureInfo.InvariantCulture);
        box.Get<Sprite>()!.SpriteName = state == Response30102.Box.Claimed ? "baoxiang_dakai" : "baoxiang_guanbi";
        box.OnTap(() => Screens.OpenBoxRewardsCustomFace(row.id));
        boxCount_txt.Text = $"{row.count}";
        redpoint.Object.Active = state == Response30102.Box.CanBeClaimed;
    }
}
