namespace Bannerhall.Game;

/// <summary>The packs whose contents the player picks.</summary>
[Screen(PanelID.CustomMadeGift)]
public sealed partial class CustomMadeGiftUIFaceMdt : MediatorBase<CustomMadeGiftUIPanel>
{
    public static readonly GameEvent SelectionChanged = new("CUSTOMMADE_SELECT_UPDATE");
    const int Help = 80313;

    readonly List<CustomMadeGiftItem> curCustomMadeGiftList = [];

    static CustomMadeGiftData Gifts => ZORUR.GameDataMgr.activityData.customMadeGiftData;

    public static void ShowHelp() => Screens.OpenHelpFace(Text(Texts.RulesTitle), Text(Help));

    public override void OnInit()
    {
        view.close_sp.OnTap(static () => Screens.CloseCustomMadeGiftUIFace());
        view.help_sp.OnTap(ShowHelp);
    }

    public override void OnOpen()
    {
        view.gfit_pn.Depth = view.depth + 1;
        CloseWith(ActitityType.CustomMadeGift);
        While(open: SelectionChanged, Refresh);
        While(open: MsgActivity.CustomGiftsTold, Refresh);
        MsgActivity.Instance.Req16083((uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.CustomMadeGift));
    }

    void Refresh() =>
        Fill(curCustomMadeGiftList, view.gfit_grid, view.CustomMadeItem, Gifts.GetCustomMadeGiftUnitList(), static (row, gift) => row.Show(gift));
}

/// <summary>A pack with its fixed goods and three places to fill.</summary>
[Template("UI/Events/CustomMadeGift", "CustomMadeItem")]
public sealed partial class CustomMadeGiftItem : ItemBase
{
    const int Picks = 3, ForGold = 1, Limit = 80312, AskToBuy = 80317, PickedAlready = 80322, AskingFunction = 125;

    CustomMadeGiftUnit? curUnit;
    InstanceIconItem baseIcon;
    InstanceIconItem[] selectIcon = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        baseIcon = new(base_sp, IconType.Icon_goods);
        selectIcon = [.. select_grid.Transform.Children.Select(static place => new InstanceIconItem(place.Find("icon_go")!, IconType.Icon_goods))];
        foreach (var place in select_grid.Transform.Children) place.Object.OnTap(Pick);
        select_sp.OnTap(Pick);
        buy_sp.OnTap(Buy);
    }

    public void Show(CustomMadeGiftUnit unit)
    {
        curUnit = unit;
        var row = unit.cfg;
        var isSoldOut = unit.buyTimes >= (long)row.purchase_times;
        title_txt.Text = row.type == ForGold ? JSUtil.GetDarkGreenColorTxt(row.price) : JSUtil.GetDarkBrownColorTxt(row.price);
        limitBuy_txt.Text = Text(Limit, row.purchase_times, unit.buyTimes, row.purchase_times);
        if (Items.GetItemList(row.item_base) is [var fixedGoods, ..]) baseIcon.ShowGoods((int)fixedGoods.id, (int)fixedGoods.num);
        buy_sp.Object.Active = isSoldOut || unit.selectItemDic.Count >= Picks;
        select_sp.Object.Active = !buy_sp.Object.Active;
        JSUtil.SetButtonState(buy_sp.Object, !isSoldOut);
        for (var i = 0; i < selectIcon.Length; i++)
        {
            var isPicked = i < unit.selectItemList.Count;
            selectIcon[i].mTransform!.Object.Active = isPicked;
            if (isPicked) selectIcon[i].SetIconType(unit.selectItemList[i].id, Count(selectIcon[i], unit.selectItemList[i].num));
        }
    }

    internal static IconCallBack Count(InstanceIconItem icon, uint num) => _ => icon.GoodsIcon!.SetGoodNum(num);

    void Pick()
    {
        if (curUnit is { buyTimes: 0 })
        {
            ZORUR.GameDataMgr.activityData.customMadeGiftData.CurSelectGiftID = curUnit.id;
            Screens.OpenCustomMadeGiftSelectUIFace();
        }
        else Say(PickedAlready);
    }

    void Buy()
    {
        if (curUnit is not { } unit) return;
        if (StoredSettings.GetInt(CustomMadeGiftData.CustomMadeGiftTipState) == CustomMadeGiftData.BuysUnasked) MsgActivity.Instance.Req16081(unit);
        else
            Screens.OpenDialogFace(Text(AskToBuy, unit.cfg.price), DialogType.Use_NoMoreTips,
                [() => MsgActivity.Instance.Req16081(unit)], functionID: AskingFunction);
    }
}

[Template("UI/Events/CustomMadeGift")]
public partial class CustomMadeGiftUIPanel : PanelBase;

/// <summary>Picks three things for a pack.</summary>
[Screen(PanelID.CustomMadeGiftSelect)]
public sealed partial class CustomMadeGiftSelectUIFaceMdt : MediatorBase<CustomMadeGiftSelectUIPanel>
{
    const int Picked = 80315;

    ListRows<CustomMadeGiftSelectItem>? cells;

    static CustomMadeGiftData Gifts => ZORUR.GameDataMgr.activityData.customMadeGiftData;

    public override void OnInit()
    {
        view.close_sp.OnTap(static () => Screens.CloseCustomMadeGiftSelectUIFace());
        view.sure_sp.OnTap(static () => Screens.CloseCustomMadeGiftSelectUIFace());
        view.help_sp.OnTap(CustomMadeGiftUIFaceMdt.ShowHelp);
        cells = new(view.select_wrap, view.CustomMadeGiftSelectItem_go, static (cell, i) => cell.Show(Gifts.GetItemsList(Gifts.CurSelectGiftID)[i]));
    }

    public override void OnOpen()
    {
        view.select_pn.Depth = view.depth + 1;
        CloseWith(ActitityType.CustomMadeGift);
        While(open: CustomMadeGiftUIFaceMdt.SelectionChanged, () => Refresh(isKept: true));
        Refresh(isKept: false);
    }

    void Refresh(bool isKept)
    {
        cells?.Show(Gifts.GetItemsList(Gifts.CurSelectGiftID).Count, isKept);
        view.select_txt.Text = Text(Picked) + $"{Gifts.GetCustomMadeGiftUnit(Gifts.CurSelectGiftID)?.selectItemDic.Count ?? 0}/3";
    }
}

/// <summary>One of the things that can be picked; a tap picks it or puts it back.</summary>
[Template("UI/Events/CustomMadeGiftSelect", "CustomMadeGiftSelectItem_go")]
public sealed partial class CustomMadeGiftSelectItem : ItemBase
{
    const int Picks = 3;

    [At] SceneObject select_sp;

    InstanceIconItem select_inicon;
    CustomMadeGiftUnit? giftUnit;
    Items item = new();

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        select_inicon = new(icon_sp, IconType.Icon_goods);
        icon_sp.OnTap(Toggle);
    }

    public void Show(Items shown)
    {
        var gifts = ZORUR.GameDataMgr.activityData.customMadeGiftData;
        (item, giftUnit) = (shown, gifts.GetCustomMadeGiftUnit(gifts.CurSelectGiftID));
        select_inicon.SetIconType(shown.id, CustomMadeGiftItem.Count(select_inicon, shown.num));
        if (giftUnit == null) return;
        select_sp.Active = giftUnit.selectItemDic.ContainsKey(shown.id);
        JSUtil.SetButtonState(icon_sp.Object, select_sp.Active || giftUnit.selectItemList.Count < Picks);
    }

    void Toggle()
    {
        if (giftUnit?.selectItemDic.Remove(item.id) == true) giftUnit.RemoveSelect(item.id, item.num);
        else if (giftUnit != null)
        {
            giftUnit.selectItemDic[item.id] = item.num;
            giftUnit.selectItemList.Add(new Items(item.id, item.num));
        }
        CustomMadeGiftUIFaceMdt.SelectionChanged.Raise();
    }
}

[Template("UI/Events/CustomMadeGiftSelect")]
public partial class CustomMadeGiftSelectUIPanel : PanelBase;
