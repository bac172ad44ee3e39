namespace Bannerhall.Game;

/// <summary>Two cells of a shop.</summary>
[Template("UI/Shop/ShopFace", "ShopItems")]
public sealed partial class ShopItems : ItemBase
{
    [At("Item1")] SceneObject item1;
    [At("Item2")] SceneObject item2;

    ShopItem shopItem1, shopItem2;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        (shopItem1, shopItem2) = (Row<ShopItem>(item1), Row<ShopItem>(item2));
    }

    public void Show(GoodInfo? first, GoodInfo? second, ShopResponseData list, JSCShoppingCfg shop)
    {
        shopItem1.SetShopItem(first, list, shop);
        shopItem2.SetShopItem(second, list, shop);
    }

    public void Redraw()
    {
        shopItem1.Redraw();
        shopItem2.Redraw();
    }

    public void ShowPrices()
    {
        shopItem1.ShowPrice();
        shopItem2.ShowPrice();
    }

    public override void OnDestroy()
    {
        shopItem1.OnDestroy();
        shopItem2.OnDestroy();
        base.OnDestroy();
    }
}

/// <summary>One goods with its price, its discount and what it asks for. A tap opens the purchase dialog.</summary>
[Template("UI/Shop/ShopFace", "ShopItems/Item1")]
public sealed partial class ShopItem : ItemBase
{
    const int ChipsHeld = 7005, Discount = 7006, NeedsVip = 50096;
    const int NoDiscount = 10;      // tenths of the price

    static readonly Color tooMuch = Color.Parse(JSUtil.s_ColorRed);

    [At("Icon")] SceneObject iconPlace;
    [At("notplay")] Sprite notPlay;
    [At("noplay_go")] SceneObject noPlay;
    [At("noplay_go/noplay_txt")] Label noplayTxt;

    InstanceIconItem icon;
    JSCShoppingCfg? shopCfg;
    Color priceColor;

    public GoodInfo? data { get; private set; }
    public ShopResponseData? shopData { get; private set; }

    static ShopData Shops => ZORUR.GameDataMgr.shopData;
    static int VipLevel => (int)Player.VipLevel;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(iconPlace, IconType.Icon_goods);
        buyed_sp.Object.Active = false;
        priceColor = money_num_txt.Color;
        viewGO.OnTap(OnClickbuy);
    }

    /// <param name="info">Null leaves the cell empty.</param>
    public void SetShopItem(GoodInfo? info, ShopResponseData list, JSCShoppingCfg shop)
    {
        (data, shopData, shopCfg) = (info, list, shop);
        mTransform!.Object.Active = info?.config != null;
        Redraw();
    }

    public void Redraw()
    {
        if (data is not { config: { } row }) return;
        notPlay.Object.Active = data.leftTimes == 0;
        noPlay.Active = VipLevel < row.shopVipLevel;
        noplayTxt.Text = Text(NeedsVip, row.shopVipLevel);
        name_txt.Text = row.name;
        icon.SetIconType((uint)row.shopItemID, _ => icon.GoodsIcon!.SetGoodNum((uint)row.shopItemNum));
        ShowPrice();
    }

    /// <summary>The chips that he holds, and the price: what the player can't pay is red.</summary>
    public void ShowPrice()
    {
        if (data is not { config: { } row }) return;
        num_txt.Text = CfgMgr.Instance.GetItemCfg(row.shopItemID) is { type: (int)PROP_TYPE.PT_EQUIP_CHIP }
            ? Text(ChipsHeld, Bag.GetPropUnitCount((uint)row.shopItemID),
            new PropUnit { id = (uint)row.shopItemID }.GetEquipComposeNeedChipNum()) : "";
        var (first, second, full) = PriceOf(data, row);
        var isSingle = row.costNum == 1;
        var isFree = first <= 0 && second <= 0;
        var tenths = full <= 0 ? NoDiscount : (int)((float)first / full * 10);
        moneyType_sp.Object.Active = isSingle && !isFree;
        moneyType1_sp.Object.Active = !isSingle;
        moneyType2_sp.Object.Active = !isSingle && row.costItemID_2 > 0;
        Show(moneyType_sp, money_num_txt, row.costItemID_1, first);
        Show(moneyType1_sp, money1_num_txt, row.costItemID_1, first);
        Show(moneyType2_sp, money2_num_txt, row.costItemID_2, second);

        // What the tables call a discount goes before one that follows from the prices.
        object? discount = row.off < NoDiscount ? row.off > 0 ? row.off : null : tenths is > 0 and < NoDiscount ? tenths : null;
        rate_bg.Object.Active = discount != null;
        rate_txt.Text = discount == null ? "" : Text(Discount, discount);
        free_txt.Text = isFree && data.leftTimes != 0 ? JSUtil.GetGreenTxt(Text(Texts.Free)) : "";

        void Show(Sprite sign, Label amount, int currency, int price)
        {
            amount.Color = ShopBuyFaceMdt.IsPlay(currency, price) ? priceColor : tooMuch;
            sign.SpriteName = CfgMgr.Instance.GetItemCfg(currency)?.largeIcon ?? "";
            amount.Text = $"{price}";
        }
    }

    /// <summary>What the next purchase costs, and what it would cost without a discount (0 when that isn't known).</summary>
    static (int First, int Second, int Full) PriceOf(GoodInfo goods, JSCGoodsCfg row)
    {
        if (row.isUseVipLimit != 1) return (row.curPrice_1, row.costNum >= 2 ? row.curPrice_2 : 0, 0);
        if (Shops.GetGoodsVipCfgByLevelAndGoodId(VipLevel, row.id) == null) return default;
        return Shops.GetGoodsVipCfgListByGoodIdAndCount(row.id, goods.Bought + 1) is { } price
            ? (price.curPrice_1, price.curPrice_2, price.originalPrice_1)
            : default;
    }

    void OnClickbuy()
    {
        if (data is not { config: { } row } || VipLevel < row.shopVipLevel) return;
        if (ShopFaceMdt.HasEnded(shopCfg)) ShopFaceMdt.LeaveEnded();
        else Screens.OpenBuyShopFace(data, shopData, shopCfg);
    }

    public override void OnDestroy()
    {
        icon.OnDestroy();
        base.OnDestroy();
    }
}
