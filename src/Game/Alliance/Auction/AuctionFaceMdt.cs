using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The lots of the members' auction and of everybody's.</summary>
[Screen(PanelID.AuctionFace, "AucitonFace", Close = "CloseAuctionFace")]
public sealed partial class AuctionFaceMdt : MediatorBase<AuctionUIPanel>, IZUpdate
{
    const int Ended = 0, Preparing = 1, Everybodys = 3, BetweenLooks = 5;
    const int NotBegun = 60378, PaidLater = 60434, MembersDone = 60423, NoLots = 60422, RulesText = 60398;

    static readonly int[] phases = [60380, 60381, 60382];

    /// <summary>Phases whose end has been asked for.</summary>
    readonly HashSet<int> autoFreshDic = [];
    ListRows<AuctionCommonItem, Response15830.AuctionItem>? rows;
    AuctionTypeEnum curAuctionType = AuctionTypeEnum.union;
    int inCD, falseAuctionState;

    public override int needPanelNum => 3;

    static AuctionData Data => ZORUR.GameDataMgr.auctionData;
    List<Response15830.AuctionItem> Lots => curAuctionType == AuctionTypeEnum.union ? Data.GetUnionAuctionItemList() : Data.GetServerAuctionItemList();

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseAuctionFace);
        view.union_tog.OnTap(() => Choose(AuctionTypeEnum.union));
        view.server_tog.OnTap(() => Choose(AuctionTypeEnum.server));
        view.tips_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Text(RulesText)));
        view.auctionLog_sp.OnTap(() => Screens.OpenAucitonLogFace(curAuctionType));
        view.fresh_sp.OnTap(static () => MsgAuction.Instance.ReqAuction());
        rows = new(view.auction_wrap, view.AuctionItem_go, (row, lot) => row.SetData(lot));
    }

    public override void OnOpen()
    {
        While(open: MsgAuction.Told, () => RefreshPanel(isKept: true));
        view.auctionList_pn.Depth = view.depth + 2;
        view.union_tog.Value = true;
        curAuctionType = AuctionTypeEnum.union;
        view.centerTip_txt.Object.Active = false;
        MsgAuction.Instance.ReqAuction();
        UpdateWhileOpen(this);
    }

    public void ZUpdate()
    {
        ShowPhase();
        var now = ZAD.TimeMgr.serverTime;
        view.time_txt.Text = Data.auctionTime >= now ? JSUtil.FormatStrTime((int)(Data.auctionTime - now)) : "";
        if (now > Data.auctionTime && autoFreshDic.Add(falseAuctionState)) MsgAuction.Instance.ReqAuction();
        if (now < inCD) return;
        MsgAuction.Instance.ReqAuction();
        inCD = (int)now + BetweenLooks;
    }

    void ShowPhase()
    {
        if (Data.auctionState is >= Preparing and <= Everybodys)
        {
            var isNew = falseAuctionState != (int)Data.auctionState;
            falseAuctionState = (int)Data.auctionState;
            view.stateTips_txt.Text = Text(phases[falseAuctionState - 1]);
            view.stateTips_txt.Color = falseAuctionState == Preparing ? Color.White : Color.Green;
            if (isNew) RefreshPanel(isKept: false);
        }
        var (hasJoined, isOver) = (Data.isJoinActivity == 1, falseAuctionState == Everybodys);
        view.tips_txt.Object.Active = hasJoined && !isOver;
        view.none_txt.Object.Active = !hasJoined || isOver;
        view.none_txt.Text = Text(hasJoined && isOver ? PaidLater : NotBegun);
    }

    void Choose(AuctionTypeEnum type)
    {
        if (curAuctionType == type) return;
        curAuctionType = type;
        RefreshPanel(isKept: false);
    }

    void RefreshPanel(bool isKept)
    {
        var isMembers = curAuctionType == AuctionTypeEnum.union;
        view.shareIncome_go.Active = isMembers;
        view.income_txt.Text = Data.shareIncome.ToString(CultureInfo.InvariantCulture);
        var isOpen = isMembers != (falseAuctionState == Everybodys);
        view.auctionList_pn.Object.Active = isOpen;
        view.centerTip_txt.Object.Active = !isOpen || Lots.Count == 0;
        view.centerTip_txt.Text = Text(isOpen && Data.auctionState == Ended ? Texts.EventIsOver : isMembers && !isOpen ? MembersDone : NoLots);
        if (isOpen) rows!.Show(Lots, isKept);
    }
}

/// <summary>A lot: one can bid on it, or buy it at once.</summary>
[Template("UI/Union/AuctionFace", "AuctionItem")]
public sealed partial class AuctionCommonItem : ItemBase
{
    const int Outbid = 80290, Sold = 80291, Won = 80292, Leads = 60404, BidText = 60399, BuyText = 60403, PriceText = 60400, BidButton = 60386,
        BuyButton = 31;

    static readonly Vector3 iconPlace = new(24, 132, 0);

    [At("curAuction/curNum_txt")] Label curNum_txt;
    [At("decidePrice/curNum_txt")] Label decideNum_txt;

    InstanceIconItem? icon;
    Response15830.AuctionItem item = new();

    static AuctionData Data => ZORUR.GameDataMgr.auctionData;
    static bool IsSold(Response15830.AuctionItem lot) => lot.nowPrice >= lot.topPrice;
    static uint Next(Response15830.AuctionItem lot) => lot.nowPrice == 0 ? lot.initPrice : lot.nowPrice;

    /// <summary>Who leads has paid a step less than the next one would.</summary>
    static uint Top(Response15830.AuctionItem lot) => lot.topPrice - (lot.roleID == Player.ID ? lot.nowPrice - lot.stepPrice : 0);

    static string NameOf(Response15830.AuctionItem lot) =>
        CfgMgr.Instance.GetItemCfg((int)lot.itemID) is { } row ? JSUtil.GetColorTxt(row.name, row.level) : "";

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(item_inicon, IconType.Icon_goods);
        auction_sp.OnTap(() =>
        {
            if (item.roleID == Player.ID) Say(Leads);
            else Ask(item, BidText, BidButton, Next, Request15830.Bid);
        });
        decide_sp.OnTap(() => Ask(item, BuyText, BuyButton, Top, Request15830.BuyOut));
    }

    public void SetData(Response15830.AuctionItem lot)
    {
        item = lot;
        icon!.ShowGoods(lot.itemID, lot.itemNum);
        itemName_txt.Text = NameOf(lot);
        var (isOwn, isSold) = (lot.roleID == Player.ID, IsSold(lot));
        green_go.Active = isOwn && !isSold;
        yello_go.Active = isSold || !isOwn && lot.nowPrice >= lot.initPrice;
        yello_txt.Text = Text(!isSold ? Outbid : isOwn ? Won : Sold);
        curNum_txt.Text = Next(lot).ToString(CultureInfo.InvariantCulture);
        decideNum_txt.Text = lot.topPrice.ToString(CultureInfo.InvariantCulture);
        foreach (var button in new[] { auction_sp, decide_sp }) JSUtil.SetButtonState(button.Object, Data.auctionState != 1 && !isSold, isOffChild: true);
    }

    /// <summary>The player pays what he has agreed to: when others have bid meanwhile, he is asked again.</summary>
    static void Ask(Response15830.AuctionItem lot, int question, int button, Func<Response15830.AuctionItem, uint> priceOf, uint type)
    {
        var price = priceOf(lot);
        Data.curOrderID = lot.orderID;
        Screens.OpenDialogFace(Text(question, NameOf(lot)), DialogType.Icon_Cancel_Sure, [() =>
        {
            var present = Data.Find(lot.orderID);
            if (present == null || IsSold(present)) MsgAuction.Instance.ReqAuction(type, lot.orderID);      // the server says that it is gone
            else if (priceOf(present) != price) Ask(present, question, button, priceOf, type);
            else if (Player.IsGoldFulfil(price)) MsgAuction.Instance.ReqAuction(type, lot.orderID);
            else
            {
                Say(Texts.TooPoor);
                Data.curOrderID = "";
            }
        }], [Text(PriceText), Text(button), JSUtil.GetGreenTxt(price.ToString(CultureInfo.InvariantCulture))], v3: iconPlace);
    }
}

[Template("UI/Union/AuctionFace")]
public partial class AuctionUIPanel : PanelBase
{
    [At("downPart/auctionState/tips_txt")] public Label stateTips_txt;
    [At("downPart/shareIncome_go/tips_txt")] public Label tips_txt;
    [At("AuctionItem")] public SceneObject AuctionItem_go;
}
