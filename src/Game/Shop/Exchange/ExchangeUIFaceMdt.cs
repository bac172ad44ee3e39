using static Bannerhall.Game.ExchangeUIData.EXCHANG_TYPE;

namespace Bannerhall.Game;

/// <summary>Turns one thing into another: gold into stamina, energy or copper, other chips into a hero's, and buys lost points back.</summary>
[Screen(PanelID.ExchangeFace, "ExchangeFace", Field = "exchangeFaceMdt")]
public sealed partial class ExchangeUIFaceMdt : MediatorBase<ExchangeUIPanel>
{
    const int MostPriced = 100;      // the last purchase that has a price of its own

    /// <summary>What is said of stamina, energy and copper.</summary>
    readonly record struct Words(uint Item, int Title, int Tip, int Full, int Gained, int NoneLeft, int MoreByVip);

    static Words Spoken => Asked.Type switch
    {
        ET_TO_TILI => new(ItemData.POWER, 3262, 3204, 3219, 3230, 3223, 3240),
        ET_TO_JINGLI => new(ItemData.ENERGY, 3263, 3205, 3220, 3231, 3224, 3241),
        _ => new(ItemData.COPPERID, 0, 0, 3219, 0, 3225, 3242),
    };

    const int BoughtToday = 3207, PillsLeft = 3208;

    /// <summary>Purchases left today.</summary>
    int _surp_times;

    /// <summary>They were told since it opened: before, nobody knows the price.</summary>
    bool isPriced;

    static ExchangeUIData Asked => ZORUR.GameDataMgr.exchangeData;
    static ShopData Shops => ZORUR.GameDataMgr.shopData;
    static void Say(int id, params object?[] values) => ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_exchange, 0, [Text(id, values)]);

    static int BuyMaxCount => Shops.LimitOf(Asked.ExchangeID);
    int BuyCount => BuyMaxCount - _surp_times;
    int CostPrice => PriceAfter(0);

    /// <param name="more">Purchases made before it, besides those of today.</param>
    int PriceAfter(int more) => Shops.GetGoodsVipCfgListByGoodIdAndCount(Asked.ExchangeID, Math.Clamp(BuyCount + more + 1, 1, MostPriced))?.curPrice_1 ?? 0;
    static int BuyItemNum => CfgMgr.Instance.GetGoodsCfg(Asked.ExchangeID)?.shopItemNum ?? 0;

    public override void OnInit()
    {
        foreach (var close in (Component[])[view.Button_close_point_go]) close.OnTap(Screens.CloseExchangeFace);
        foreach (var close in new[] { view.Button_close_chip_go, view.Button_close_vip_go, view.Button_close_copper_go, view.Button_close_tili_jingli_go,
            view.Button_cancel_go })
            close.OnTap(Screens.CloseExchangeFace);
        view.Button_unlock_go.OnTap(static () => Screens.OpenVipFace(VipFaceMdt.Privileges, false, 0));
        view.Button_buy_go.OnTapOnce(OnBuyTiliAndJingli);
        view.Button_pills_go.OnTap(TakePills);
        view.Button_copper_one_go.OnTapOnce(OnBuyCopperOne);
        view.Button_copper_max_go.OnTapOnce(OnBuyCopperMax);
        PrepareChips();
        PreparePoints();
    }

    public override void OnOpen()
    {
        SetPanelActiveState(isUsedUp: false);
        switch (Asked.Type)
        {
            case ET_TO_HERO_CHIP:
                While(open: MsgProp.DivineGearExchanged, ResChangeChip);
                While(open: MsgProp.StockChanged, PushPropRefresh);
                WhenRefused<Request10029>(() => (isChangeChipPlayFinish, isBagAwaited) = (true, false));
                UpdateToHeroChip();
                break;
            case ET_TO_TILI or ET_TO_JINGLI or ET_TO_COPPER:
                isPriced = false;
                While(open: MsgShop.TimesTold, ResExchangeTimes);
                While(open: MsgShop.StaminaExchanged, ResExchangeTiliAndJingli);
                While(open: MsgShop.CopperExchanged, ResExchangeCopper);
                While(open: MsgProp.StockChanged, ShowPills);
                WhenRefused<Request10005>(UseNews.Forget);
                While(open: MsgRequestManage.Renewed, AskForTimes);
                AskForTimes();
                break;
            case ET_TO_POINT:
                While(open: MsgMoneyReward.ScoreTold, FoundPoints);
                While(open: MsgMoneyReward.Told, UpdateToPoint);      // each day that begins has lost some
                Find(Math.Min(curFindNum, LosePoints));
                break;
        }
    }

    public override void OnClose()
    {
        ZAD.FloatTextMgr.Break(FLOAT_TEXT_ID.Float_exchange_copper);
        changedChipNum = 0;
        view.Slider_chipNum_uis.Value = 0;
        view.Label_buy_times_txt.Text = view.Label_tili_jingli_tile_txt.Text = view.Label_tip_txt.Text = "";
        view.Obj_buyCost_go.Active = view.Button_pills_go.Active = false;
        view.Label_pills_txt.Text = "";
    }

    /// <summary>Shows the face of what is exchanged, or that there is nothing left of it today.</summary>
    void SetPanelActiveState(bool isUsedUp)
    {
        view.Obj_unlock_go.Active = isUsedUp;
        view.Obj_to_chip_go.Active = !isUsedUp && Asked.Type == ET_TO_HERO_CHIP;
        view.Obj_to_copper_go.Active = !isUsedUp && Asked.Type == ET_TO_COPPER;
        view.Obj_to_tili_jingli_go.Active = !isUsedUp && Asked.Type is ET_TO_TILI or ET_TO_JINGLI;
        view.Obj_to_point_go.Active = Asked.Type == ET_TO_POINT;
    }

    static void AskForTimes() =>
        MsgShop.Instance.ReqShopExchangeTimes((uint)Asked.ExchangeID, (uint)(CfgMgr.Instance.GetGoodsCfg(Asked.ExchangeID)?.type ?? 0));

    void ResExchangeTimes(uint goods, int times)
    {
        if (goods != Asked.ExchangeID) return;      // what was asked for before it, or by the top bar
        (isPriced, _surp_times) = (true, times);
        Redraw();
    }

    void Redraw()
    {
        if (_surp_times < 1)
        {
            UnLock();
            return;
        }
        SetPanelActiveState(isUsedUp: false);
        if (Asked.Type == ET_TO_COPPER) UpdateToCopper();
        else UpdateToPoints();
    }

    void UnLock()
    {
        SetPanelActiveState(isUsedUp: true);
        var word = Spoken;
        (view.Label_unlock_tip_txt.Text, view.Label_viptip_txt.Text) = (Text(word.NoneLeft), Text(word.MoreByVip));
    }

    /// <summary>Stamina or energy.</summary>
    void UpdateToPoints()
    {
        var word = Spoken;
        (view.Label_tili_jingli_tile_txt.Text, view.Label_tip_txt.Text) = (Text(word.Title), Text(word.Tip));
        view.Label_buy_times_txt.Text = Text(BoughtToday, BuyCount, BuyMaxCount);
        (view.Label_buy_num_txt.Text, view.Label_cost_num_txt.Text) = ($"{BuyItemNum}", $"{CostPrice}");
        (view.Sprite_icon_sp.SpriteName, view.Sprite_icon_cost_sp.SpriteName) = (Icon(word.Item), Icon(ItemData.GOLD));
        view.Obj_buyCost_go.Active = true;
        ShowPills();

        static string Icon(uint item) => CfgMgr.Instance.GetItemCfg((int)item)?.largeIcon ?? "";
    }

    /// <summary>Pills in the bag that do what is for sale here, the strongest.</summary>
    static PropUnit? Pills =>
        Bag.GetPropListByType((int)(Asked.Type == ET_TO_TILI ? PROP_TYPE.PT_TILI : PROP_TYPE.PT_JINGLI)).MaxBy(static item => item.Add_value);

    /// <summary>Nobody should pay for what he has.</summary>
    void ShowPills()
    {
        var pills = Asked.Type is ET_TO_TILI or ET_TO_JINGLI ? Pills : null;
        view.Button_pills_go.Active = pills != null;
        view.Label_pills_txt.Text = pills == null ? "" : Text(PillsLeft, pills.config?.name, pills.num);
    }

    static void TakePills()
    {
        if (Pills is not { } pills) return;
        Bag.curPropID = (int)pills.id;
        Bag.usingPropFaceType = UsingPropFaceType.Prop;
        Screens.OpenUsingpropFace();
    }

    void OnBuyTiliAndJingli()
    {
        if (!isPriced) return;
        var (held, most) = Asked.Type == ET_TO_TILI ? (Player.Tili, Player.MaxEnergy) : (Player.Jingli, Player.MaxVigour);
        if (most < 0 || held >= most) Say(Spoken.Full);
        else if (Player.IsGoldFulfil((uint)CostPrice)) MsgShop.Instance.ReqShopExchangeTiliAndJingli((uint)Asked.ExchangeID);
    }

    void ResExchangeTiliAndJingli(bool isDone, int left)
    {
        if (!isDone) return;
        _surp_times = left;
        Say(Spoken.Gained, BuyItemNum);
        Redraw();
    }
}

partial class FaceCenter
{
    /// <param name="exchangeId">A goods, or for chips a row of the table of exchanges.</param>
    /// <param name="maxNum">Chips or points that are missing; -1 for any number.</param>
    public void OpenExchangeFace(ExchangeUIData.EXCHANG_TYPE type, int exchangeId, int maxNum)
    {
        Function? function = type switch
        {
            ET_TO_TILI => Function.BuyingStamina, ET_TO_JINGLI => Function.BuyingEnergy, ET_TO_COPPER => Function.BuyingCopper, _ => null,
        };
        if (function is { } needed && !IsOpen(needed, isTip: true)) return;
        var asked = ZORUR.GameDataMgr.exchangeData;
        (asked.Type, asked.ExchangeID, asked.MaxPropNum) = (type, exchangeId, maxNum);
        ZORUR.UIMgr.OpenAnew(() => Open(ref exchangeFaceMdt));      // one exchange may lead to another
    }
}
