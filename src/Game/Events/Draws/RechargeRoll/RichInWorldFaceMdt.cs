namespace Bannerhall.Game;

[Template("UI/Draws/RichInWorldFace")]
public partial class RichInWorldUIPanel : PanelBase
{
    [At("jumpAni_sp")] public Toggle jumpAni_tog;
}

public sealed class RichInWorldFaceView : RichInWorldUIPanel
{
    /// <summary>The digits that roll and those that stand, from the units on.</summary>
    public List<Sprite> scrollList = [], sureList = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (scrollList, sureList) = (Digits(scrollPart_go), Digits(surePart_go));

        static List<Sprite> Digits(SceneObject part) =>
            [.. part.Transform.Children.Select(static place => place.Object.Get<Sprite>() ?? place.Object.GetBelow<Sprite>(includeInactive: true)!)];
    }
}

/// <summary>Recharges unlock rolls; the gold that a roll wins is revealed digit by digit.</summary>
[Screen(PanelID.RichInWorldFace, Close = "CloseRichInWorldFaceMdtFace")]
public sealed partial class RichInWorldFaceMdt : MediatorBase<RichInWorldFaceView>, IZUpdate
{
    const int TimeLeft = 80044, Most = 80047, RollsLeft = 80048, Price = 80049, Least = 80050, Recharged = 80052, NeedsMore = 80059;
    const int DigitSound = 245, RollSound = 243;
    const float BetweenDigits = 0.5f;

    /// <summary>A roll has been asked for, and its reveal has not ended.</summary>
    bool isRunning;

    JSCRechargeLotteryCfg? curCfg, curMaxCfg;

    /// <summary>Reveals that were begun; only the last one goes on.</summary>
    int reveals;

    public override int needPanelNum => 3;

    static RichInWorldData Data => ZORUR.GameDataMgr.richInWorldData;
    static uint Activity => (uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.RichInWorld);

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseRichInWorldFaceMdtFace);
        view.active_sp.OnTapOnce(OnActiveClick);
        view.jumpAni_tog.Changed.Add(toggle =>
        {
            if (toggle.Value) jumpAni();
        });
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgRichInWorld.Told, UpdateView);
        While(open: MsgRichInWorld.Refused, () => isRunning = false);
        While(open: MsgVip.Recharged, () =>      // the offers open above it
        {
            if (!isRunning) Ask();      // the answer would cut a reveal short
        });
        CloseWith(ActitityType.RichInWorld);
        Ask();
    }

    static void Ask() => MsgRichInWorld.Instance.ReqRichInWorldInfo(Activity, Request16000.Ask);

    public override void OnClose()
    {
        (curCfg, curMaxCfg) = (null, null);
        if (isRunning && Data.gold != 0) RewardShow(Data.gold);      // it is won already
        isRunning = false;
    }

    void UpdateView()
    {
        foreach (var row in CfgMgr.Instance.GetRechargeLotteryCfgDic().Values)
        {
            if (row.activity_id != Activity) continue;
            if (row.count == Data.nowGear) curCfg = row;
            if (row.count == RichInWorldData.LastGear) curMaxCfg = row;
        }
        view.curRecharge_txt.Text = $"{Text(Recharged)}          {Data.rechargeGoldTotal}";
        view.lastTimes_txt.Text = Text(RollsLeft) + Data.surplusCount;
        if (curCfg is { } gear)
            (view.reduce_txt.Text, view.get_txt.Text) = ($"{Text(Price)}         {gear.cost}", $"{Text(Least)}        {gear.min_des}");
        view.info_txt.Text = Text(Most, curMaxCfg?.max_des);
        var isDone = Data.nowGear == Response16000.AllDone;
        view.reduce_txt.Object.Active = view.get_txt.Object.Active = !isDone;
        view.finish_txt.Object.Active = isDone;
        JSUtil.SetButtonState(view.active_sp.Object, !isDone);
        if (Data.gold == 0) isRunning = false;
        else if (isRunning) StartAni();
        else RewardShow(Data.gold);      // the page has been closed and opened since he rolled
    }

    void OnActiveClick()
    {
        if (isRunning || curCfg is not { } gear) return;      // he hasn't been told yet what it costs
        if (Data.surplusCount == 0 && Data.nowGear <= RichInWorldData.LastGear)
        {
            Say(NeedsMore, gear.condition - Data.rechargeGoldTotal);
            return;
        }
        if (!Player.IsGoldFulfil((uint)gear.cost)) return;
        (isRunning, Data.gold) = (true, 0);      // what the last roll won has been shown
        MsgRichInWorld.Instance.ReqRichInWorldInfo(Activity, Request16000.Roll);
    }

    void StartAni()
    {
        if (view.jumpAni_tog.Value)
        {
            jumpAni();
            return;
        }
        foreach (var digit in view.sureList) digit.Object.Active = false;
        foreach (var digit in view.scrollList) digit.Object.Active = true;
        ZAD.SoundMgr.PlaySound(RollSound);
        var reveal = ++reveals;
        ContrlAni(0);

        void ContrlAni(int place) => After(BetweenDigits, () =>
        {
            if (reveal != reveals) return;
            Settle(place);
            ZAD.SoundMgr.PlaySound(DigitSound);
            if (place + 1 < view.sureList.Count) ContrlAni(place + 1);
            else
            {
                isRunning = false;
                RewardShow(Data.gold);
            }
        });
    }

    void jumpAni()
    {
        if (!isRunning || Data.gold == 0) return;
        for (var place = 0; place < view.sureList.Count; place++) Settle(place);
        isRunning = false;
        reveals++;
        var gold = Data.gold;      // the next roll may be under way by then
        BehaviourUtil.DelayCall(BetweenDigits, () => RewardShow(gold));
    }

    void Settle(int place)
    {
        view.sureList[place].Object.Active = true;
        view.scrollList[place].Object.Active = false;
        view.sureList[place].SpriteName = $"{Data.gold / (long)Math.Pow(10, place) % 10}";
    }

    static void RewardShow(uint gold) => Prizes.Show([(ItemData.GOLD, gold)]);

    public void ZUpdate() => view.timeLine_txt.Text = Text(TimeLeft) + JSUtil.FormatStrTime(Draws.Left(Data.realEndTime));
}
