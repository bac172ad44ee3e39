namespace Bannerhall.Game;

/// <summary>Shops: their lists, purchases and refreshes, and what can be bought anywhere: stamina, energy and copper.</summary>
public sealed class MsgShop : Handler<MsgShop>
{
    public static readonly GameEvent<ExchangeUIData.ECCopperInfo?> CopperExchanged = new(PanelEventID.EV_SHOP_EXCHANGE_COPPER);
    public static readonly GameEvent ItemsBought = new(PanelEventID.EV_SHOP_BUYED_ITEMS);
    public static readonly GameEvent<ShopResponseData, bool?> ItemsTold = new(PanelEventID.EV_SHOP_ITEMS);
    public static readonly GameEvent<bool, int> StaminaExchanged = new(PanelEventID.EV_SHOP_EXCHANGE_TILI_JINGLI);
    public static readonly GameEvent<uint, int> TimesTold = new(PanelEventID.EV_SHOP_EXCHANGE_TIMES);

    const int Bought = 7008;

    /// <summary>No purchase waits for its answer.</summary>
    public bool isShopReq => !IsAwaited<Request12053>();

    /// <summary>The goods of a shop are on their way.</summary>
    public bool IsListAwaited => IsAwaited<Request12051>();

    static ShopData Shops => ZORUR.GameDataMgr.shopData;

    public void Init()
    {
        On<Response12051>(ResShopItemList);
        On<Push12052>(GetmyseryShop_LeftTime);
        On<Response12053>(ResShopItemBuy);
        On<Response12055>(ResShopNewItemList);
        On<Response12057>(ResShopExchangeTiliAndJingli);
        On<Response12059>(ResShopExchangeTimes);
        On<Response12061>(ResShopExchangeCopper);
        On<Response12067>(ResAutoShopOne);
        On<Response12069>(ResAutoShopList);
    }

    public void ReqShopItemList(uint type) => Send(new Request12051 { shopType = type });

    /// <summary>One purchase at a time: while one is under way, others are dropped.</summary>
    public void ReqShopItemBuy(uint groupid, uint goodid, uint num)
    {
        if (isShopReq) Send(new Request12053 { groupID = groupid, goodID = goodid, goodNum = num });
    }

    /// <summary>Pays for other goods.</summary>
    public void ReqShopNewItemList(uint type) => Pay(new Request12055 { shopType = type });

    public void ReqShopExchangeTiliAndJingli(uint goodId) => Pay(new Request12057 { goodID = goodId });
    public void ReqShopExchangeTimes(uint goodsId, uint shopType) => Send(new Request12059 { goodID = goodsId, shopType = shopType });
    public void ReqShopExchangeCopper(uint goodId, uint times) => Pay(new Request12061 { goodID = goodId, goodNum = times });

    public void ReqAutoShopOne(uint itemID, uint itemNum) => Send(new Request12067 { itemID = itemID, itemNum = itemNum });
    public void ReqAutoShopList(List<PropUnit> stacks) =>
        Send(new Request12069 { itemList = [.. stacks.Select(static stack => new ItemRecord { itemID = stack.id, itemNum = stack.num })] });

    // The screen must hear of a refused list too: it goes back to the first shop.
    void ResShopItemList(ServerMessage message) => ItemsTold.Raise(Take(message), message.code == 0);

    void ResShopNewItemList(ServerMessage message)
    {
        if (message.code == 0) ItemsTold.Raise(Take(message), null);
    }

    static ShopResponseData Take(ServerMessage message)
    {
        var list = new ShopResponseData();
        if (message.Body<ShopRecord>() is not { } shop) return list;
        (list.groupID, list.buyNum) = (shop.groupID, shop.refreshNum);
        if (shop.leftTime != 0) list.leftTime = shop.leftTime + (uint)ZAD.TimeMgr.serverTime;
        list.goodList.AddRange((shop.goodList ?? []).Select(GoodInfo.Of));
        Shops.UpdateShop(list.groupID, list);
        return list;
    }

    void GetmyseryShop_LeftTime(ServerMessage message)
    {
        if (message.Body<Push12052>() is not { } push) return;
        Shops.MysteryLeftTime = push.leftTime == 0 ? 0 : (long)ZAD.TimeMgr.serverTime + push.leftTime;
    }

    void ResShopItemBuy(ServerMessage message)
    {
        if (message.Body<Response12053>() is not { goodInfo: { } goods }) return;
        Say(Bought);
        Shops.Update(goods);
        ItemsBought.Raise();
        if (ZORUR.GameDataMgr.functionData.IsOpenZhengba()) MsgAllianceZhengba.Instance.ReqWwziCount();
        ReportPurchase();
    }

    void ResShopExchangeTiliAndJingli(ServerMessage message)
    {
        var goods = message.Body<Response12057>()?.goodInfo;
        if (goods != null) CountPurchases(goods.goodID, goods.leftTimes);
        StaminaExchanged.Raise(goods != null, goods?.leftTimes ?? 0);
    }

    void ResShopExchangeTimes(ServerMessage message)
    {
        if (message.Body<Response12059>() is not { } answer || message.self is not Request12059 ask) return;
        CountPurchases(ask.goodID, answer.leftTimes);
        TimesTold.Raise(ask.goodID, answer.leftTimes);
    }

    /// <summary>The top bar tells how much stamina and energy was bought today.</summary>
    static void CountPurchases(uint goods, int left)
    {
        var bought = (uint)Math.Max(0, Shops.LimitOf((int)goods) - left);
        if (goods == ExchangeUIData.EXCHANGE_TILI_ID) Player.VigourBuyCount = bought;
        else if (goods == ExchangeUIData.EXCHANGE_JINGLI_ID) Player.EnergyBuyCount = bought;
    }

    void ResShopExchangeCopper(ServerMessage message)
    {
        var goods = message.Body<Response12061>()?.goodInfo;
        CopperExchanged.Raise(goods == null ? null : new ExchangeUIData.ECCopperInfo
        {
            goodId = goods.goodID, canShop = goods.canShop, leftTimes = goods.leftTimes, crits = goods.crits, coppers = goods.coppers, shopNum = goods.shopNum,
            critMult = goods.critTimes,
        });
    }

    // What was sold arrives as news of the bag and of copper.
    static void ResAutoShopOne(ServerMessage message) { }
    static void ResAutoShopList(ServerMessage message) { }

    /// <summary>What analytics hear of a purchase. The order of the members is the order in which they are written.</summary>
    static void ReportPurchase()
    {
        var goods = CfgMgr.Instance.GetGoodsCfg(Shops.curGoodInfoID);
        var item = CfgMgr.Instance.GetItemCfg(goods?.shopItemID ?? 0);
        Analytics.Send("buy_shopitem", new
        {
            shop_name = Shops.curShoppingCfg?.name ?? "", shop_id = $"{Shops.curShoppingCfg?.id ?? 0}",
            currency_name = CfgMgr.Instance.GetItemCfg(Shops.costID)?.name ?? "", currency_id = $"{Shops.costID}", currency_num = Shops.curCost,
            item_name = goods?.name ?? "", item_type_name_real = Bag.ReturnNamebyId(item?.type ?? 0), item_count = Shops.willBuyNum,
            change_level = Analytics.Level, vip_level = Player.VipLevel, server_time = Analytics.Time,
        });
    }
}
