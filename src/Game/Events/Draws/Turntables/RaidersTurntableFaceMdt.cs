namespace Bannerhall.Game;

[Template("UI/Draws/RaidersTurntableFace")]
public partial class RaidersTurntableUIPanel : PanelBase
{
    [At] public SceneObject OneRefresh_btn, EightRefresh_btn;
}

public sealed class RaidersTurntableFaceView : RaidersTurntableUIPanel;

/// <summary>The raiders' wheel. Needle and inner disc turn against each other.</summary>
[Screen(PanelID.RaidersTurntableFace)]
public sealed partial class RaidersTurntableFaceMdt : MediatorBase<RaidersTurntableFaceView>, IZUpdate
{
    const string Lock = "LS_TURNTABLE";
    const int HelpTitle = 40829, HelpText = 40830, Refreshes = 40832;
    const int Sound = 243, GrandSound = 246;
    const int NoticeHeight = 428, Tenfold = 10;
    const float AfterLanding = 0.8f;

    /// <summary>Spins of this run that are still to land.</summary>
    int turnTimes;

    Wheel? wheel;
    Needle? needle, disc;
    static RaidersTurntableData data => ZORUR.GameDataMgr.raidersTurntableData;

    public override int needPanelNum => 2;
    public override bool CanClosePanle => needle is not { IsTurning: true };

    public override void OnInit()
    {
        wheel = new(view.TurnTableProp_go, view.ui_duobaozhuanpan_putong_go, view.ui_duobaozhuanpan_dajiang_bao_go);
        (needle, disc) = (new(view.Obj_needle_go), new(view.Sprite_inner_sp.Object, isClockwise: false));
        view.TurnOne_sp.OnTap(OnOneClick);
        view.TurnTen_sp.OnTap(OnTenClick);
        view.OneRefresh_btn.OnTapOnce(() => Refresh(0));
        view.EightRefresh_btn.OnTapOnce(() => Refresh(WheelRules.SecondGrand));
        view.Help_sp.OnTap(static () => Screens.OpenHelpFace(Text(HelpTitle), Text(HelpText)));
        foreach (var buy in new[] { view.buy01_sp, view.buy02_sp }) buy.OnTap(OfferTickets);
        view.close_sp.OnTap(Screens.CloseRaidersTurntableFace);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        view.Notice_pn.Depth = view.depth + 1;
        CloseWith(ActitityType.RaidersTurntable);
        While(open: MsgRaidersTurntable.Told, () =>
        {
            if (turnTimes < 1) UpdatePanel();      // it would stop the needle, and the run would never end
        });
        While(open: MsgRaidersTurntable.Reshuffled, UpdatePanel);
        While(open: MsgRaidersTurntable.Turned, StartRotation);
        While(open: MsgRaidersTurntable.Refused, EndRun);
        While(open: MsgProp.StockChanged, UpdatePropNum);
        turnTimes = 0;
        if (data.DataInit()) UpdatePanel();
        wheel!.HideEffects();
    }

    public override void OnClose()
    {
        if (needle?.IsTurning == true) ShowRewards();      // it is won already
        needle?.Reset();
        disc?.Reset();
        data.isCanClick = true;
        SetButtonState(true);
        ZAD.GlobalGOMgr.UnLock2DTouchEvent(Lock);      // the event may have ended in the middle of a run
    }

    public override void OnDestroy()
    {
        wheel?.OnDestroy();
        (wheel, needle, disc) = (null, null, null);
    }

    void UpdatePanel()
    {
        wheel!.Show(data.turntableList);
        foreach (var (label, sector) in new[] { view.Gold01_txt, view.Gold02_txt, view.Gold03_txt, view.Gold04_txt }.Zip(data.innerTurntableList))
            label.Text = Text(Texts.GoldAmount, sector.itemNum);
        UpdatePropNum();
        view.OneFree_go.Active = data.freeTimes >= 1;
        view.OneCost_go.Active = data.freeTimes < 1;
        needle!.Reset();
        disc!.Reset();
        UpdateNotice();
        var isFull = data.curLuckyValue >= data.maxLuckyValue;
        view.LuckyValue_txt.Text = $"{data.curLuckyValue}/{data.maxLuckyValue}";
        view.LuckyBG_sp.SpriteName = isFull ? "yuanxin" : "yuanxin01";
        view.LuckyEffect_go.Active = isFull;
        foreach (var (button, label, place) in new[] { (view.OneRefresh_btn, view.OneRefresh_txt, 0),
            (view.EightRefresh_btn, view.EightRefresh_txt, WheelRules.SecondGrand) })
        {
            var left = data.turntableList[place].refreshTimes;
            label.Text = Text(Refreshes, left);
            JSUtil.SetButtonState(button, left > 0 && turnTimes < 1);
        }
    }

    void UpdatePropNum() =>
        (view.OneCost_txt.Text, view.OneTen_txt.Text) = (Draws.Cost(data.costPropId, data.oneCost), Draws.Cost(data.costPropId, data.tenCost));

    void UpdateNotice()
    {
        view.Notice_txt.Text = string.Join("\n", data.noticeList);
        var scroll = view.Notice_pn.Get<ScrollView>();
        if (view.Notice_txt.Height > NoticeHeight) scroll?.ResetToEnd();
        else scroll?.ResetPosition();
    }

    void SetButtonState(bool isOn)
    {
        foreach (var button in new[] { view.TurnOne_sp.Object, view.TurnTen_sp.Object, view.OneRefresh_btn, view.EightRefresh_btn, view.Help_sp.Object,
            view.buy01_sp.Object, view.buy02_sp.Object })
            JSUtil.SetButtonState(button, isOn);
    }

    void Refresh(int place)
    {
        if (data.turntableList[place].refreshTimes > 0) MsgRaidersTurntable.Instance.ReqRefresh((uint)place + 1);
    }

    static void OfferTickets() => Draws.OfferToBuy(JSCGoodsCfg.Tickets, ActitityType.RaidersTurntable);

    void OnOneClick()
    {
        if (!data.isCanClick) return;
        if (data.freeTimes < 1 && !Draws.Holds(data.costPropId, data.oneCost)) OfferTickets();
        else Spin(data.freeTimes >= 1 ? Request12679.Free : Request12679.One, spins: 1);
    }

    void OnTenClick()
    {
        if (!data.isCanClick) return;
        if (!Draws.Holds(data.costPropId, data.tenCost)) OfferTickets();
        else Spin(view.jumpAni_tog.Value ? Request12679.Ten : Request12679.OneOfTen, Tenfold);
    }

    void Spin(uint type, int spins)
    {
        if (!view.jumpAni_tog.Value)
        {
            turnTimes = spins;
            ZAD.GlobalGOMgr.Lock2DTouchEvent(Lock);
        }
        MsgRaidersTurntable.Instance.ReqTurn(type);
    }

    void StartRotation()
    {
        if (turnTimes < 1)
        {
            ShowRewards();
            data.AddNotice(isJumpAni: true);
            UpdatePanel();
            return;
        }
        var angle = Needle.AngleOf(data.curTurntableIndex, WheelRules.Places);
        needle!.Start(angle);
        disc!.Start(data.curTurntableInnerIndex * 90 - angle);
        ZAD.SoundMgr.PlaySound(Sound);
        SetButtonState(false);
    }

    public void ZUpdate()
    {
        view.countdown_txt.Text = JSUtil.FormatStrTime_CH_day(Draws.Left(data.endtime));
        var seconds = RunningGame.Current.Clock.Delta;
        if (needle?.Step(seconds) == true) Land();
        disc?.Step(seconds);
    }

    void Land()
    {
        turnTimes--;
        if (WheelRules.IsGrand(data.curTurntableIndex))
        {
            turnTimes = 0;
            ZAD.SoundMgr.PlaySound(GrandSound);
            ShowRewards();
        }
        else ZORUR.GameDataMgr.luckyDrawData.OpenLuckyDrawReward(new(data.curRewardUnit.ids, data.curRewardUnit.nums));
        data.AddNotice(isJumpAni: false);
        UpdateNotice();
        wheel!.PlayEffect(data.curTurntableIndex);
        After(AfterLanding, () =>
        {
            UpdatePanel();
            if (turnTimes >= 1) MsgRaidersTurntable.Instance.ReqTurn(Request12679.OneOfTen);
            else EndRun();
        });
    }

    void EndRun()
    {
        turnTimes = 0;
        SetButtonState(true);
        ZAD.GlobalGOMgr.UnLock2DTouchEvent(Lock);
    }

    void ShowRewards() => Prizes.Show(data.curRewardUnit.ids.Zip(data.curRewardUnit.nums, static (id, num) => ((uint)id, (uint)num)), isEach: true);
}
