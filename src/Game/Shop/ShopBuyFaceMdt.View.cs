namespace Bannerhall.Game;

// How many can be bought, for how much, and what the dialog says about it.
partial class ShopBuyFaceMdt
{
    public void SetView()
    {
        if (info is not { config: { } row } || CfgMgr.Instance.GetItemCfg(row.shopItemID) is not { } item) return;
        maxNum = row.isUseVipPrice == 1 ? MostAtRisingPrice(row) : MostAtFixedPrice(row);
        (costNum1, costNum2) = row.isUseVipPrice == 1
            ? RisingPrice(row, willbuyNum)
            : (row.curPrice_1 * willbuyNum, row.costNum >= 2 ? row.curPrice_2 * willbuyNum : 0);

        view.Icon!.ShowGoods((uint)item.id, (uint)row.shopItemNum);
        JSUtil.SetNameStr(view.name_txt, item.name, item.level);
        view.had_txt.Text = item.type == (int)PROP_TYPE.PT_MINGGE
            ? $"{ZORUR.GameDataMgr.mingGeData.GetMinggeNum((int)item.id)}" : $"{ShopData.Held(item.id)}";
        view.tips_txt.Text = Condition(row);
        JSUtil.SetButtonState(view.Button_Buy_go, info.canShop == 1 && maxNum >= 1 && info.leftTimes != 0);
        (view.most_go.Active, view.one_go.Active) = (row.isNumber == 1, row.isNumber != 1);
        view.Label_center_txt.Text = $"{willbuyNum}";
        ShowPrice(view.moneyType1_sp, view.Type1_txt, row.costItemID_1, costNum1);
        if (costNum1 == 0) view.Type1_txt.Text = JSUtil.GetGreenTxt(Text(Texts.Free));
        view.moneyType1_sp.Object.Active = costNum1 > 0;
        view.moneyType2_sp.Object.Active = view.Type2_txt.Object.Active = row.costNum > 1;
        if (row.costNum > 1) ShowPrice(view.moneyType2_sp, view.Type2_txt, row.costItemID_2, costNum2);
    }

    /// <summary>Whether the player can pay so much.</summary>
    public static bool IsPlay(int currency, int amount) =>
        currency == 0 || amount < 0 || ShopData.Held(currency) >= amount;

    /// <summary>How many times a price fits into what the player holds.</summary>
    public static int GetMaxCount(int currency, int price) =>
        price < 1 ? int.MaxValue : (int)Math.Min(int.MaxValue, ShopData.Held(currency) / (uint)price);

    static void ShowPrice(Sprite sign, Label amount, int currency, int price)
    {
        sign.SpriteName = CfgMgr.Instance.GetItemCfg(currency)?.largeIcon ?? "";
        amount.Text = IsPlay(currency, price) ? $"{price}" : JSUtil.GetRedTxt($"{price}");
    }

    int MostAtFixedPrice(JSCGoodsCfg row)
    {
        var most = GetMaxCount(row.costItemID_1, row.curPrice_1);
        if (row.costNum != 1) most = Math.Min(most, GetMaxCount(row.costItemID_2, row.curPrice_2));
        return info!.leftTimes == GoodRecord.Unlimited ? most : Math.Min(most, info.leftTimes);
    }

    int MostAtRisingPrice(JSCGoodsCfg row)
    {
        int most = 0, first = 0, second = 0;
        for (var i = 1; i <= Math.Max(info!.leftTimes, 1); i++)
        {
            if (Shops.GetGoodsVipCfgListByGoodIdAndCount(row.id, i + info.Bought) is not { } price) continue;
            (first, second) = (first + price.curPrice_1, second + price.curPrice_2);
            if (IsPlay(row.costItemID_1, first) && IsPlay(row.costItemID_2, second)) most++;
        }
        return most;
    }

    (int First, int Second) RisingPrice(JSCGoodsCfg row, int count)
    {
        var prices = Enumerable.Range(1, count).Select(i => Shops.GetGoodsVipCfgListByGoodIdAndCount(row.id, i + info!.Bought)).ToList();
        return (prices.Sum(static price => price?.curPrice_1 ?? 0), prices.Sum(static price => price?.curPrice_2 ?? 0));
    }

    /// <summary>How often it can still be bought, or what is missing.</summary>
    string Condition(JSCGoodsCfg row)
    {
        var left = info!.leftTimes;
        if (info.canShop != 0 && left == GoodRecord.Unlimited) return JSUtil.GetGreenTxt(Text(AnyTimes));
        if (left == 0 || info.canShop != 0 && left < 1) return JSUtil.GetRedTxt(Text(SoldOut));
        if (info.canShop != 0) return JSUtil.GetGreenTxt(Text(LeftTimes, left));
        if (row.shopRoleLevel > 0) return Needs(NeedsLevel, row.shopRoleLevel, Player.Level >= row.shopRoleLevel);
        if (row.shopVipLevel > 0) return Needs(NeedsVip, row.shopVipLevel, Player.VipLevel >= row.shopVipLevel);
        if (row.shopClimbStar > 0) return Needs(NeedsStars, row.shopClimbStar, ZORUR.GameDataMgr.ridereData.ridereAttrInfo.star >= row.shopClimbStar);
        if (row.shopForceLevel > 0) return Needs(NeedsForce, row.shopForceLevel, false);
        if (row.shopArenaRank > 0) return Needs(NeedsRank, row.shopArenaRank, false);
        return row.shopArenaLevel > 0 ? Needs(NeedsTier, CfgMgr.Instance.GetCrosspvpRankCfg(row.shopArenaLevel)?.rankname, false) : "";

        static string Needs(int text, object? what, bool isMet) => isMet ? JSUtil.GetGreenTxt(Text(text, what)) : JSUtil.GetRedTxt(Text(text, what));
    }
}
