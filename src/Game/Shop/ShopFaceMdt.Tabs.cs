namespace Bannerhall.Game;

// The shops at the left.
partial class ShopFaceMdt
{
    const int TooFast = 50124, GrabHasEnded = 3405;
    const int TabSound = 225;
    const float BetweenTaps = 1;

    /// <summary>Functions that hide a shop as long as they are closed.</summary>
    static readonly (int Shop, Function Function)[] hiders = [(7, Function.SalaryShop), (2, Function.MeritShop)];

    readonly List<(SceneObject Tab, JSCShoppingCfg Shop)> tabs = [];
    double nextTap;

    /// <summary>The mystery shop is among the tabs.</summary>
    bool IsStery;

    /// <summary>The event whose shop this is has ended.</summary>
    public static bool HasEnded(JSCShoppingCfg? shop) =>
        shop is { id: JSCShoppingCfg.Mines, openType: ByEvent } && !RunningActivity.Is(ActitityType.GrabInServerShopping);

    /// <summary>Tells that the event is over and shows the first shop.</summary>
    public static void LeaveEnded()
    {
        Say(GrabHasEnded);
        if (ZORUR.UIMgr.isOpenFace(PanelID.ShopFace)) Screens.shopFaceMdt?.SetTab(JSCShoppingCfg.First, 1);
    }

    /// <summary>Lists the shops anew and chooses one, or the first when it isn't there.</summary>
    /// <param name="isReq">1 asks for its goods.</param>
    public void SetTab(int tab, int isReq)
    {
        currId = tab;
        var shops = Listed();
        IsStery = shops.Exists(static shop => shop.id == JSCShoppingCfg.Mystery);
        if (shops.Exists(static shop => shop.id == JSCShoppingCfg.War)) MsgAllianceZhengba.Instance.ReqWwziCount();
        for (var i = shops.Count; i < tabs.Count; i++) tabs[i].Tab.Destroy();
        if (tabs.Count > shops.Count) tabs.RemoveRange(shops.Count, tabs.Count - shops.Count);
        for (var i = 0; i < shops.Count; i++)
        {
            if (i == tabs.Count) tabs.Add((MakeTab(i), shops[i]));
            else tabs[i] = (tabs[i].Tab, shops[i]);
            tabs[i].Tab.Name = $"shop{shops[i].id}";
            var isOpen = Shops.IsOpen(shops[i], 0);
            ShowName(tabs[i].Tab, shops[i]);
            tabs[i].Tab.Get<Toggle>()!.Enabled = isOpen;
            JSUtil.SetButtonState(tabs[i].Tab, isOpen, true, isActiveCollider: true);      // a tap tells why not
        }
        view.GridItem_grd.Reposition();
        Choose(shops.Find(shop => shop.id == tab) ?? shops.FirstOrDefault());
        ShowChosenTab();
        After(AfterOpening, ShowChosenTab);      // surplus tabs are gone then
        if (isReq == 1) RefreshListData();
    }

    static void ShowName(SceneObject tab, JSCShoppingCfg shop)
    {
        const float Middle = -2, AboveLevel = 10;
        var (name, isEarly) = (tab.Find("mystery_txt")!, Player.Level < shop.openLevel);
        name.Get<Label>()!.Text = shop.name;
        name.Transform.LocalPosition = name.Transform.LocalPosition with { Y = isEarly ? AboveLevel : Middle };
        tab.Find("lock_txt")!.Get<Label>()!.Text = isEarly ? Text(Texts.OpensAt, shop.openLevel) : "";
    }

    static List<JSCShoppingCfg> Listed() => [.. CfgMgr.Instance.GetShoppingCfgDic().Values.Where(IsListed)
        .OrderBy(static shop => !Shops.IsOpen(shop, 0)).ThenBy(static shop => shop.openLevel).ThenBy(static shop => shop.id)];

    /// <summary>An event or the alliances' war may have opened a shop of its own, or closed it.</summary>
    void RenewTabs()
    {
        var shops = Listed();
        if (shops.SequenceEqual(tabs.Select(static tab => tab.Shop))) return;
        if (shops.Contains(currShopCfg!)) SetTab(currId, 0);
        else SetTab(JSCShoppingCfg.First, 1);
    }

    void ShowChosenTab()
    {
        var chosen = tabs.FindIndex(it => it.Shop == currShopCfg);
        if (view.ScrollView_pn.Get<ScrollView>() is { Overflows: true } list && tabs.Count > 1) list.ScrollTo(0, chosen / (tabs.Count - 1f));
    }

    SceneObject MakeTab(int place)
    {
        var tab = view.Mystery_sp.Object.Instantiate(view.GridItem_grd.Object);
        tab.Active = true;
        tab.OnTap(() => OnBtn_Tab(place));
        Listener.Of(tab).Sound = TabSound;
        return tab;
    }

    static bool IsListed(JSCShoppingCfg shop)
    {
        foreach (var (hidden, function) in hiders)
            if (shop.id == hidden && CfgMgr.Instance.GetFunctionCfg(function)?.isClose == 1) return false;
        if (shop.openType != 1) return shop is { id: JSCShoppingCfg.Mines, openType: ByEvent } && !HasEnded(shop);
        switch (shop.id)
        {
            case JSCShoppingCfg.War: return ZORUR.GameDataMgr.functionData.IsOpenZhengba();
            case 8: return false;
            case JSCShoppingCfg.Mystery: return Shops.MysteryLeftTime > ZAD.TimeMgr.serverTime;
            default: return true;
        }
    }

    void OnBtn_Tab(int place)
    {
        var shop = tabs[place].Shop;
        var now = RunningGame.Current.Clock.RealTime;
        if (now < nextTap)
        {
            if (shop != currShopCfg) Say(TooFast);
        }
        else
        {
            nextTap = now + BetweenTaps;
            if (Shops.IsOpen(shop, 1) && shop.id != currId)
            {
                Choose(shop);
                RefreshListData();
                return;
            }
        }
        Choose(currShopCfg);      // the tap has lit the other tab already
    }

    void Choose(JSCShoppingCfg? shop)
    {
        currShopCfg = Shops.curShoppingCfg = shop;
        foreach (var (tab, its) in tabs)
            if (its == shop) tab.Get<Toggle>()!.SetQuietly(true);
    }

    /// <summary>Until the goods have come, those of the last shop stay.</summary>
    void RefreshListData()
    {
        isRenewed = false;
        if (currShopCfg is not { } shop) return;
        if (shop.type != 8) (view.Exploit_go.Active, view.Other_go.Active) = (shop.type == ExploitType, shop.type != ExploitType);
        MsgShop.Instance.ReqShopItemList((uint)shop.type);
    }

    void RenewListData()
    {
        RefreshListData();
        isRenewed = true;
    }
}
