namespace Bannerhall.Game;

// The goods in their cells, what the player can pay with, and paid refreshes.
partial class ShopFaceMdt
{
    const int LowestQuality = 3;      // of the four tabs for exploits
    const int PerRow = 2;
    const int CannotRefresh = 7035;

    int item_type = LowestQuality;
    uint curMoneyIcon, curMoneyIcon01, curMoneyIcon02;

    /// <summary>False where the goods can't be refreshed for gold.</summary>
    bool isFree = true;

    void ChooseQuality(int quality, bool isKept = false)
    {
        item_type = quality;
        view.iconPit_go.ChangeParent(view.Qualities[quality - LowestQuality].Object, true);
        view.Qualities[quality - LowestQuality].Get<Toggle>()?.SetQuietly(true);
        if (shopData is not { } list) return;      // the goods are still on their way
        ShowGoods([.. list.goodList.Where(goods => goods.config?.item_type == item_type)], view.wrap_exploit_grd, view.Panel_exploit_pn,
            isKept);
    }

    /// <param name="isKept">Leaves the list where the player has scrolled it to.</param>
    void ShowGoods(List<GoodInfo> goods, Grid grid, Panel panel, bool isKept)
    {
        var placed = new GoodInfo?[goods.Count];
        foreach (var one in goods)
            if (one.config is { girdID: >= 1 and var place } && place <= placed.Length) placed[place - 1] = one;
        if (wanted is { } kind) placed = [.. placed.OrderByDescending(one => CfgMgr.Instance.GetItemCfg(one?.config?.shopItemID ?? 0)?.type == (int)kind)];
        ItemBase.ClearItemBase(shopItems);
        grid.MaxPerLine = 2;
        for (var i = 0; i < placed.Length; i += PerRow)
        {
            var row = AddRow<ShopItems>(view.ShopItems, grid.Object);
            row.Show(placed[i], i + 1 < placed.Length ? placed[i + 1] : null, shopData!, currShopCfg!);
            row.mTransform!.Object.Name = $"{i}";
            shopItems.Add(row);
        }
        grid.Reposition();
        if (!isKept) panel.Get<ScrollView>()?.ResetPosition();
        JSUtil.SettingScrollView(grid, panel, (shopItems.Count + 1) / 2);
    }

    void ShowCurrencies(int type)
    {
        var row = Shops.GetGoodsCfgByType(type);
        if (type == ExploitType)
        {
            (curMoneyIcon01, curMoneyIcon02) = (ItemData.EXPLOIT, (uint)(row?.costItemID_2 ?? 0));
            Show(view.moneyIcon1_sp, view.zuan1_txt, curMoneyIcon01);
            view.moneyIcon2_sp.Object.Active = curMoneyIcon02 != 0;
            if (curMoneyIcon02 != 0) Show(view.moneyIcon2_sp, view.zuan2_txt, curMoneyIcon02);
            return;
        }
        if (type == 7 && Player.Office != 0 && IsFirstReqSalary)
        {
            IsFirstReqSalary = false;
            MsgFightfor.Instance.ReqBalanceSalary();
        }
        // The first shop takes several, and all others one.
        curMoneyIcon = type == JSCShoppingCfg.First ? ItemData.GOLD : (uint)(row?.costItemID_1 ?? 0);
        Show(view.moneyIcon_sp, view.zuan_txt, curMoneyIcon);

        static void Show(Sprite icon, Label amount, uint currency)
        {
            icon.SpriteName = CfgMgr.Instance.GetItemCfg((int)currency)?.largeIcon ?? "";
            amount.Text = JSUtil.FormatIntToString(ShopData.Held((int)currency));
        }
    }

    static void ShowCurrency(bool isDown, Sprite icon, uint item)
    {
        if (!isDown)
        {
            Screens.ClosePropTipsFace();
            return;
        }
        (Bag.curtipsType, Bag.curTipsID, Bag.curtipsPos) = (TIPS_TYPE.TP_Prop, (int)item, icon.Transform.Position);
        Screens.OpenPropTipsFace();
    }

    /// <summary>The price of the next refresh.</summary>
    int RefreshGold()
    {
        isFree = currShopCfg!.type != 11;
        var row = ShopRules.RefreshPrices(currShopCfg.type) is { } type ? Shops.GetGoodsVipCfgListByTypeAndCount(type, (int)shopData!.buyNum + 1) : null;
        return row?.curPrice_1 ?? currShopCfg.refreshGold;
    }

    void OnReqNewList()
    {
        if (shopData == null || MsgShop.Instance.IsListAwaited) return;      // the price on show may be another shop's
        var price = RefreshGold();
        if (!isFree) Say(CannotRefresh);
        else if (Player.IsGoldFulfil((uint)price))
        {
            isRenewed = false;
            MsgShop.Instance.ReqShopNewItemList((uint)currShopCfg!.type);
        }
    }
}
