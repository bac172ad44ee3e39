namespace Bannerhall.Game;

[Template("UI/Draws/MoneytreeExchangeFace")]
public partial class MoneytreeExchangeUIPanel : PanelBase;

public sealed class MoneytreeExchangeFaceView : MoneytreeExchangeUIPanel;

/// <summary>What the money tree's leaves and fruits can be exchanged for.</summary>
[Screen(PanelID.MoneytreeExchangeFace, Field = "moneytreeExchangeMdt")]
public sealed partial class MoneytreeExchangeFaceMdt : MediatorBase<MoneytreeExchangeFaceView>
{
    ListRows<MoneytreeExchangeItem>? rows;
    ActivityUnit? activityUnit;
    List<int> exchanges = [];

    public override void OnInit()
    {
        view.close_btn.OnTap(Screens.CloseMoneytreeExchangeFace);
        rows = new(view.Grid, (row, i) => row.Init(exchanges[i]));
    }

    public override void OnOpen()
    {
        EachSecond(ShowTime);
        view.ExchangeList_pn.Depth = view.depth + 1;
        activityUnit = ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.Moneytree);
        While(open: [MsgActivity.MoneyTreeTold, MsgProp.StockChanged], UpdateItem);
        CloseWith(ActitityType.Moneytree);
        InitExchange();
        UpdateItem();
    }

    /// <summary>Goods of the same price stand together.</summary>
    void InitExchange()
    {
        exchanges = [.. (activityUnit?.isHaveExchange?.Keys ?? Enumerable.Empty<int>()).Select(CfgMgr.Instance.GetMoneytreeExchangeCfg)
            .OfType<JSCMoneytreeExchangeCfg>()
            .GroupBy(static row => (row.needItemID, row.needItemNum)).SelectMany(static same => same).Select(static row => row.id)];
        rows?.Show(exchanges.Count);
    }

    void UpdateItem()
    {
        foreach (var row in rows?.Rows ?? []) row.UpdateExUnit();
        (view.icon01_txt.Text, view.icon02_txt.Text) = ($"{Draws.Held(Setting(Config.money_tree_shown_1))}",
            $"{Draws.Held(Setting(Config.money_tree_shown_2))}");
    }

    void ShowTime() => view.lastTime_txt.Text = activityUnit?.countdown ?? "";
}

/// <summary>Goods and their price.</summary>
[Template(NAME)]
public sealed partial class MoneytreeExchangeItem : ItemBase
{
    public const string NAME = "UI/MoneytreeUI/MoneytreeExchangeItem";
    const int NoLimit = -1;

    [At] SceneObject sellOut_sp;

    readonly ActivityExchangeUnit exUnit = new(ExchangeType.moneyTree);
    InstanceIconItem icon;
    JSCMoneytreeExchangeCfg? cfg;

    static ActivityUnit? acUnit => ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.Moneytree);

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon_go, IconType.Icon_goods);
        viewGO.OnTap(OnBuyBtn);
    }

    public void Init(int id)
    {
        cfg = CfgMgr.Instance.GetMoneytreeExchangeCfg(id);
        if (cfg is not { } row) return;
        icon.SetIconType(row.itemID, (UI_Icon _) =>
        {
            icon.GoodsIcon!.SetGoodNum((uint)row.itemNum);
            icon.GoodsIcon.SetTipsFace(true);
        });
        if (CfgMgr.Instance.GetItemCfg(row.itemID) is { } goods) JSUtil.SetNameStr(name_txt, goods.name, goods.level);
        (icon_sp.SpriteName, cast_txt.Text) = (CfgMgr.Instance.GetItemCfg(row.needItemID)?.largeIcon ?? "", $"{row.needItemNum}");
        (exUnit.activityID, exUnit.id, exUnit.itemID, exUnit.itemNum) = (row.activityID, row.id, row.itemID, row.itemNum);
        (exUnit.needItem01ID, exUnit.needItem01Num) = (row.needItemID, row.needItemNum);
        UpdateExUnit();
    }

    public void UpdateExUnit()
    {
        if (cfg is not { } row) return;
        exUnit.numLimit = row.exchangeTimes == NoLimit ? NoLimit : row.exchangeTimes - (acUnit?.isHaveExchange?.GetValueOrDefault(row.id) ?? 0);
        sellOut_sp.Active = exUnit.numLimit == 0;
    }

    void OnBuyBtn()
    {
        if (acUnit == null)
        {
            Say(Texts.EventIsClosed);
            return;
        }
        UpdateExUnit();
        Screens.OpenActivityExchangeFace(exUnit);
    }
}
