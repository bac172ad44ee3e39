namespace Bannerhall.Game;

public enum ExchangeType { moneyTree = 1 }

/// <summary>An exchange that an activity offers.</summary>
public sealed class ActivityExchangeUnit(ExchangeType type)
{
    public readonly ExchangeType type = type;
    public int id, activityID, needItem01ID, needItem01Num, needItem02ID, needItem02Num, itemID, itemNum;

    /// <summary>Exchanges left; -1 for any number.</summary>
    public int numLimit;
}

partial class ActivityData
{
    /// <summary>What the exchange screen shows.</summary>
    public ActivityExchangeUnit? curExchangeUnit;
}

/// <summary>How often an exchange is made.</summary>
[Screen(PanelID.ActivityExchangeFace)]
public sealed partial class ActivityExchangeFaceMdt : MediatorBase<ActivityExchangeUIPanel>, IZUpdate
{
    const int LimitLeft = 40859, NoneLeft = 40865, NoLimit = 40864;
    const float UntilRepeat = -0.2f, Repeat = 0.1f;

    InstanceIconItem Icon;
    ActivityExchangeUnit curUnit = new(ExchangeType.moneyTree);
    int limitMaxNum = 1, curExchangeNum = 1, heldStep;
    float tenPressTime;

    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    public override void OnInit()
    {
        Icon = new(view.Icon_inicon, IconType.Icon_goods);
        view.Button_Addone_go.OnEachTap(() => Add(1));
        view.Button_Cutone_go.OnEachTap(() => Add(-1));
        view.Button_Addten_go.OnPress(isDown => Hold(isDown ? 10 : 0));
        view.Button_Cutten_go.OnPress(isDown => Hold(isDown ? -10 : 0));
        view.Button_Buy_btn.Object.OnTap(OnBuyBtn);
        view.Button_Cancel_btn.Object.OnTap(static () => Screens.CloseActivityExchangeFace());
        view.Button_close_go.OnTap(static () => Screens.CloseActivityExchangeFace());
    }

    public override void OnOpen()
    {
        if (Activities.curExchangeUnit is { } unit) curUnit = unit;
        (curExchangeNum, heldStep) = (1, 0);
        JSUtil.SetNameStr(view.name_txt, CfgMgr.Instance.GetItemCfg(curUnit.itemID)?.name ?? "", CfgMgr.Instance.GetItemCfg(curUnit.itemID)?.level ?? 0);
        view.moneyType1_sp.SpriteName = CfgMgr.Instance.GetItemCfg(curUnit.needItem01ID)?.largeIcon ?? "";
        view.moneyType2_sp.SpriteName = CfgMgr.Instance.GetItemCfg(curUnit.needItem02ID)?.largeIcon ?? "";
        view.money02_go.Active = curUnit.needItem02ID != 0;
        view.money_go.Get<Grid>()?.Reposition();
        view.tips_txt.Text = curUnit.numLimit switch
        {
            >= 1 => JSUtil.GetGreenTxt(Text(LimitLeft, curUnit.numLimit)),
            0 => JSUtil.GetRedTxt(Text(NoneLeft)),
            _ => JSUtil.GetGreenTxt(Text(NoLimit)),
        };
        While(open: MsgProp.StockChanged, CountGoods);
        CountGoods();
        UpdateWhileOpen(this);
    }

    void CountGoods()
    {
        var most = Math.Min(curUnit.numLimit == -1 ? int.MaxValue : curUnit.numLimit, Bag.GetMaxCount(curUnit.needItem01ID, curUnit.needItem01Num));
        if (curUnit.needItem02ID != 0) most = Math.Min(most, Bag.GetMaxCount(curUnit.needItem02ID, curUnit.needItem02Num));
        (limitMaxNum, isAffordable) = (Math.Max(1, most), most >= 1);
        JSUtil.SetButtonState(view.Button_Buy_btn.Object, isAffordable);
        view.had_txt.Text = $"{Bag.Owned((uint)curUnit.itemID)}";
        Add(0);
    }

    public void ZUpdate()
    {
        if (heldStep == 0) return;
        tenPressTime += RunningGame.Current.Clock.Delta;
        if (tenPressTime < Repeat) return;
        tenPressTime = 0;
        Add(heldStep);
    }

    bool isAffordable;

    void Hold(int step)
    {
        (heldStep, tenPressTime) = (step, UntilRepeat);
        if (step != 0) Add(step);
    }

    void Add(int step)
    {
        curExchangeNum = Math.Clamp(curExchangeNum + step, 1, limitMaxNum);
        UpdateFace();
    }

    void UpdateFace()
    {
        view.Type1_txt.Text = Cost(curUnit.needItem01Num);
        view.Type2_txt.Text = Cost(curUnit.needItem02Num);
        view.Label_center_txt.Text = $"{curExchangeNum}";
        Icon.ShowGoods(curUnit.itemID, curUnit.itemNum * curExchangeNum);

        string Cost(int each) => isAffordable ? $"{(long)each * curExchangeNum}" : JSUtil.GetRedTxt($"{(long)each * curExchangeNum}");
    }

    void OnBuyBtn()
    {
        if (curUnit.activityID != 0 && !Activities.isHaveActivity(curUnit.activityID))
        {
            Say(Texts.EventIsClosed);
            return;
        }
        if (curUnit.type == ExchangeType.moneyTree) MsgActivity.Instance.ReqMoneyTreeExchange((uint)curUnit.activityID, (uint)curUnit.id, (uint)curExchangeNum);
        Screens.CloseActivityExchangeFace();
    }
}

[Template("UI/Events/ActivityExchangeFace")]
public partial class ActivityExchangeUIPanel : PanelBase;

partial class FaceCenter
{
    public void OpenActivityExchangeFace(ActivityExchangeUnit exchange)
    {
        ZORUR.GameDataMgr.activityData.curExchangeUnit = exchange;
        Open(ref activityExchangeFaceMdt);
    }
}
