namespace Bannerhall.Game;

[Template("UI/Draws/MoneytreeFace")]
public partial class MoneytreeUIPanel : PanelBase
{
    [At("UIEffect/q_ui_yaoqianshu")] public SceneObject ui_yaoqianshu_1_go;
}

/// <summary>The money tree: shaken once, ten or fifty times.</summary>
[Screen(PanelID.MoneytreeFace, "MoneytreeFace")]
public sealed partial class MoneyTreeFaceMdt : MediatorBase<MoneytreeUIPanel>
{
    const int HelpTitle = 40860, HelpText = 40861, Sound = 246;
    const float CD = 1, EffectSeconds = 2, EffectPhase = 0.3f;
    const int NoticeHeight = 320;

    static ActivityData data => ZORUR.GameDataMgr.activityData;
    ActivityUnit? curActivityUnit;
    int costPropID, costOneNum, costTenNum, cost50Num;
    double readyAt;
    bool isPalyEffect;

    public override bool CanClosePanle => !isPalyEffect;

    public override void OnInit()
    {
        (costPropID, costOneNum, costTenNum, cost50Num) = (Setting(Config.money_tree_item), Setting(Config.money_tree_cost),
            Setting(Config.money_tree_cost_ten), Setting(Config.money_tree_cost_fifty));
        view.ActionOne_go.OnTap(() => Shake(1, data.moneyTreeIsFree ? 0 : costOneNum));
        view.ActionTen_go.OnTap(() => Shake(10, costTenNum));
        view.Action50_go.OnTap(() => Shake(50, cost50Num));
        view.Help_go.OnTap(static () => Screens.OpenHelpFace(Text(HelpTitle), Text(HelpText)));
        view.Exchange_go.OnTap(Screens.OpenMoneytreeExchangeFace);
        view.close_sp.OnTap(Screens.CloseMoneytreeFace);
        foreach (var buy in new[] { view.BuyOne_go, view.BuyTen_go, view.Buy50_go }) buy.OnTap(OfferCharms);
        foreach (var sign in new[] { view.CostOne_sp, view.CostTen_sp, view.Cost50_sp, view.icon_sp })
            sign.SpriteName = CfgMgr.Instance.GetItemCfg(costPropID)?.largeIcon ?? "";
    }

    public override void OnOpen()
    {
        view.MoneytreeInfo_pn.Depth = view.depth + 1;
        CloseWith(ActitityType.Moneytree);
        While(open: MsgActivity.MoneyTreeTold, UpdateFace);
        While(open: MsgProp.StockChanged, UpdatePropNum);
        isPalyEffect = view.ui_yaoqianshu_1_go.Active = false;
        curActivityUnit = data.GetActivityUnit(ActitityType.Moneytree);
        ShowNotices();
        UpdatePropNum();
        EachSecond(ShowTime);
    }

    static void OfferCharms() => Draws.OfferToBuy(JSCGoodsCfg.Charms, ActitityType.Moneytree);

    void Shake(uint times, int cost)
    {
        var now = RunningGame.Current.Clock.RealTime;
        if (now < readyAt) return;
        readyAt = now + CD;
        if (isPalyEffect || curActivityUnit == null) return;
        if (cost > 0 && !Draws.Holds(costPropID, cost)) OfferCharms();
        else MsgActivity.Instance.ReqMoneyTreeAction((uint)curActivityUnit.activityID, times);
    }

    /// <summary>After a shake the tree sways for a moment, in which nothing can be done.</summary>
    void UpdateFace(uint? times)
    {
        if (times != null)
        {
            isPalyEffect = true;
            ZAD.SoundMgr.PlaySound(Sound);
            if (times is 1 or 10)
            {
                view.ui_yaoqianshu_1_go.Active = true;
                After(EffectSeconds, () => view.ui_yaoqianshu_1_go.Active = false);
            }
            After(EffectPhase, () => isPalyEffect = false);
        }
        ShowNotices();
        UpdatePropNum();
    }

    public override void OnClose() => isPalyEffect = false;

    void ShowNotices()
    {
        view.MoneytreeInfo_txt.Text = string.Join("\n", data.moneyTreeNotice);
        var scroll = view.MoneytreeInfo_pn.Get<ScrollView>();
        if (view.MoneytreeInfo_txt.Height > NoticeHeight) scroll?.ResetToEnd();
        else scroll?.ResetPosition();
    }

    void UpdatePropNum()
    {
        view.CostOne_sp.Object.Active = !data.moneyTreeIsFree;
        view.CostFree_txt.Object.Active = data.moneyTreeIsFree;
        view.num_txt.Text = $"{Draws.Held(costPropID)}";
        (view.gold_txt.Text, view.diamond_txt.Text) = ($"{Draws.Held(Setting(Config.money_tree_shown_1))}",
            $"{Draws.Held(Setting(Config.money_tree_shown_2))}");
        view.CostOne_txt.Text = Draws.InState($"{costOneNum}", Draws.Holds(costPropID, costOneNum));
        view.CostTen_txt.Text = Draws.InState($"{costTenNum}", Draws.Holds(costPropID, costTenNum));
        view.Cost50_txt.Text = Draws.InState($"{cost50Num}", Draws.Holds(costPropID, cost50Num));
    }

    void ShowTime() => view.DownTimer_txt.Text = curActivityUnit?.countdown ?? "";
}
