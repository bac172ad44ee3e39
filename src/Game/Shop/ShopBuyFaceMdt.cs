namespace Bannerhall.Game;

/// <summary>Buys one goods, as often as the player likes, can pay for and is allowed to.</summary>
[Screen(PanelID.ShopBuyFace, "BuyShopFace")]
public sealed partial class ShopBuyFaceMdt : MediatorBase<ShopBuyFaceView>, IZUpdate
{
    const int BuyNothing = 50041;
    const int LeftTimes = 7023, AnyTimes = 7024, SoldOut = 7025;
    const int NeedsLevel = 7022, NeedsVip = 7028, NeedsStars = 7020, NeedsForce = 7021, NeedsRank = 7019, NeedsTier = 7032;
    const int BuySound = 240;
    const int LuckyDrawType = 104, LooseType = 8;      // goods.type
    const float FirstRepeat = -0.2f, Repeat = 0.1f;

    int willbuyNum = 1, maxNum, costNum1, costNum2;
    GoodInfo? info;
    ShopResponseData? shopData;
    JSCShoppingCfg? shopCfg;
    ActitityType? activity;
    bool isAddTenPress, isCutTenPress;
    float tenPress;

    public override int needPanelNum => 3;

    static ShopData Shops => ZORUR.GameDataMgr.shopData;

    /// <param name="list">The goods of the shop that they come from.</param>
    /// <param name="activity">What they serve: the offer goes when that ends.</param>
    public void SetData(GoodInfo goods, ShopResponseData? list = null, JSCShoppingCfg? shop = null, ActitityType? activity = null)
    {
        (info, shopData, shopCfg, this.activity) = (goods, list, shop, activity);
        Shops.curGoodInfoID = (int)goods.goodID;
    }

    public override void OnInit()
    {
        view.Icon = new InstanceIconItem(view.Icon_inicon, IconType.Icon_goods);
        view.Button_close_go.OnTap(Screens.CloseBuyShopFace);
        view.Button_Cancel_go.OnTap(Screens.CloseBuyShopFace);
        view.Button_Addone_go.OnEachTap(AddOne);
        view.Button_Cutone_go.OnEachTap(CutOne);
        view.Button_Addten_go.OnPress(AddTenPress);
        view.Button_Cutten_go.OnPress(CutTenPress);
        view.Button_Buy_go.OnTap(OnBuyBtn);
    }

    public override void OnOpen()
    {
        (isAddTenPress, isCutTenPress, tenPress, willbuyNum) = (false, false, 0, 1);
        UpdateWhileOpen(this);
        if (activity is { } served) CloseWith(served);
        While(open: [MsgLogin.PlayerChanged, MsgShop.ItemsBought], () =>
        {
            SetView();      // counts anew how many he can pay
            Step(0);
        });
        SetView();
    }

    public void AddOne() => Step(1);
    public void AddTen() => Step(10);
    public void CutOne() => Step(-1);
    public void CutTen() => Step(-10);

    public void AddTenPress(bool isDown)
    {
        isAddTenPress = isDown;
        Hold(isDown, AddTen);
    }

    public void CutTenPress(bool isDown)
    {
        isCutTenPress = isDown;
        Hold(isDown, CutTen);
    }

    void Hold(bool isDown, Action step)
    {
        tenPress = isDown ? FirstRepeat : 0;
        if (isDown) step();
    }

    public void ZUpdate()
    {
        if (!isAddTenPress && !isCutTenPress) return;
        tenPress += RunningGame.Current.Clock.Delta;
        if (tenPress < Repeat) return;
        tenPress = 0;
        if (isAddTenPress) AddTen();
        else CutTen();
    }

    /// <summary>Keeps the count between one and what can be bought.</summary>
    void Step(int by)
    {
        var most = Math.Max(maxNum, 1);
        if (info is { leftTimes: > 0 and var left }) most = Math.Min(most, left);
        willbuyNum = Math.Clamp(willbuyNum + by, 1, most);
        SetView();
    }

    public void OnBuyBtn()
    {
        if (info?.config is not { } row) return;
        if (maxNum <= 0)
        {
            Say(BuyNothing);
            return;
        }
        if (ShopFaceMdt.HasEnded(shopCfg)) ShopFaceMdt.LeaveEnded();
        else
        {
            ZAD.SoundMgr.PlaySound(BuySound);
            (Shops.curCost, Shops.costID, Shops.willBuyNum) = (costNum1, row.costItemID_1, willbuyNum);
            if (row.type == LuckyDrawType) MsgLuckyDraw.Instance.ReqLcukyDrawBuy((uint)willbuyNum);
            else MsgShop.Instance.ReqShopItemBuy(row.type == LooseType ? 0 : shopData?.groupID ?? 0, info.goodID, (uint)willbuyNum);
        }
        Screens.CloseBuyShopFace();
    }
}

[Template("UI/Shop/ShopBuyFace")]
public partial class ShopBuyUIPanel : PanelBase;

public sealed class ShopBuyFaceView : ShopBuyUIPanel
{
    public InstanceIconItem? Icon;
}
