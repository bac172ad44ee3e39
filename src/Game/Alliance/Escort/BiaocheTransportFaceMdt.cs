using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Loads a cart and sends it.</summary>
[Screen(PanelID.BiaocheTransportFace, Field = "biaocheTransportMdt")]
public sealed partial class BiaocheTransportFaceMdt : MediatorBase<BiaocheTransportUIPanel>, IZUpdate
{
    const int NothingLoaded = 4951, RoomLeft = 4943;
    const int Qualities = 5;
    const double UPDATE_DOUBLE_TIP_CD = 1;

    readonly CartPicture picture = new();
    readonly List<BCtogItem> togs = [];
    readonly List<BCseletePropItem> propItemList = [];
    int curSeleteId = 1;
    JSCEscortIncomeCfg? data;
    double curUpdateDoubleTipTime;

    public override int needPanelNum => 2;

    static BiaocheData Carts => ZORUR.GameDataMgr.biaocheData;

    /// <summary>Kinds of goods that are loaded.</summary>
    int PropTypeNum => propItemList.Count(static row => row.seleteNum > 0);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseBiaocheTransportFace);
        view.Button_start_go.OnTap(OnClickStartBtn);
        view.left_btn.OnEachTap(() => Choose(curSeleteId == 1 ? Qualities : curSeleteId - 1));
        view.right_btn.OnEachTap(() => Choose(curSeleteId == Qualities ? 1 : curSeleteId + 1));
        foreach (var row in CfgMgr.Instance.GetEscortIncomeCfgDic().Values.OrderBy(static row => row.id))
        {
            var tog = AddRow<BCtogItem>(view.Obj_quatilyItem_go, view.Grid_biaocheQuatily_grd.Object);
            tog.Init(row, togs.Count);
            tog.mTransform!.Object.OnTap(() =>
            {
                if (row.id != curSeleteId) Choose(row.id);
            });
            togs.Add(tog);
        }
        foreach (var row in CfgMgr.Instance.GetEscortRewardsCfgDic().Values.OrderBy(static row => row.sequence))
        {
            var goods = AddRow<BCseletePropItem>(view.Obj_propItem_go, view.Grid_props_grd.Object);
            goods.Init(row, () => PropTypeNum);
            goods.mTransform!.Object.Name = $"goods_{row.sequence}";
            propItemList.Add(goods);
        }
        view.Grid_biaocheQuatily_grd.Reposition();
        view.Grid_props_grd.Reposition();
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgLogin.PlayerChanged, () => propItemList.ForEach(static goods => goods.UnloadMissing()));
        view.Panel_props_pn.Depth = view.depth + 1;
        Choose(1);
    }

    public override void OnClose() => picture.Clear();

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(togs);
        ItemBase.ClearItemBase(propItemList);
    }

    void Choose(int quality)
    {
        curSeleteId = quality;
        foreach (var tog in togs) tog.UpdateItem(tog.id == quality);
        foreach (var goods in propItemList) goods.Reste();
        view.Panel_props_pn.Get<ScrollView>()?.ResetPosition();
        UpdatePanel();
    }

    void UpdatePanel()
    {
        curUpdateDoubleTipTime = 0;
        data = CfgMgr.Instance.GetEscortIncomeCfg(curSeleteId);
        if (data == null) return;
        picture.Show(view.Sprite_cart_sp, data);
        view.Sprite_state_sp.Object.Active = false;
        view.Label_player_txt.Text = Player.Name;
        view.Label_quatily_txt.Text = JSUtil.GetColorTxt(data.horse_name, curSeleteId + 1);
        view.Label_jiebiao_txt.Text = Text(Texts.TimesRobbed, 0, Carts.MAX_ROBED_TIMES);
        view.Label_time_txt.Text = JSUtil.GetTime02(data.time * 60);
        view.Label_income_txt.Text = Income((uint)curSeleteId);
        view.Label_cost_txt.Text = data.gold_need.ToString(CultureInfo.InvariantCulture);
        view.Label_costTile_txt.Object.Active = data.gold_need > 0;
        view.Label_freeTile_txt.Object.Active = data.gold_need < 1;
        foreach (var goods in propItemList) goods.UpdateItem(Player.Level, (uint)curSeleteId);
        view.Sprite_double_sp.Object.Active = Carts.IsDouble;
    }

    /// <summary>How much of the highest income a quality brings.</summary>
    internal static string Income(uint quality) => $"[00FF00]{quality * 100 / Qualities}%[-]";

    public void ZUpdate()
    {
        if (Math.Abs(ZAD.TimeMgr.serverTime - curUpdateDoubleTipTime) >= UPDATE_DOUBLE_TIP_CD)
        {
            curUpdateDoubleTipTime = ZAD.TimeMgr.serverTime;
            ShowDoubleTip(view.Label_doubleTip_txt, view.Sprite_up_sp);
            if (view.Sprite_double_sp.Object.Active != Carts.IsDouble)      // the hours of double income begin or end
            {
                view.Sprite_double_sp.Object.Active = Carts.IsDouble;
                foreach (var goods in propItemList) goods.UpdateSeletePropNum();
            }
        }
        foreach (var goods in propItemList) goods.ZUpdate();
    }

    /// <summary>Says when carts earn twice as much.</summary>
    internal static void ShowDoubleTip(Label tip, Sprite up)
    {
        const int now = 4909, atMidday = 4908, inTheEvening = 4910;
        up.Object.Active = Carts.IsDouble;
        tip.Text = Carts.IsDouble ? Text(now) : Carts.GetCurDoubleTimeRange() switch
        {
            1 => Text(atMidday, EscortRules.Midday.From, EscortRules.Midday.Until),
            2 => Text(inTheEvening, EscortRules.Evening.From, EscortRules.Evening.Until),
            _ => "",
        };
    }

    void OnClickStartBtn()
    {
        if (PropTypeNum < 1)
        {
            Say(NothingLoaded);
            return;
        }
        if (data == null || !propItemList.TrueForAll(static goods => goods.IsfullMinEscortNum())) return;
        var cost = data.gold_need + propItemList.Where(static goods => goods.cfg?.id == (int)ItemData.GOLD).Sum(static goods => goods.seleteNum);
        if (!Player.IsGoldFulfil((uint)Math.Max(0, cost))) return;
        if (PropTypeNum >= Carts.MAX_PROP_TYPE_NUM) OnSureEscort();
        else
            Screens.OpenDialogFace(Text(RoomLeft, Carts.MAX_PROP_TYPE_NUM, PropTypeNum), DialogType.None, [OnSureEscort],
                [Text(Texts.Sure), Text(Texts.Cancel)]);
    }

    void OnSureEscort()
    {
        MsgBiaoche.Instance.ReqStartEscort((uint)curSeleteId,
            [.. propItemList.Where(static goods => goods.seleteNum > 0).Select(static goods => new Items((uint)goods.cfg!.id, (uint)goods.seleteNum))]);
        Screens.CloseBiaocheTransportFace();
    }
}

[Template("UI/Escort/BiaocheTransportFace")]
public sealed partial class BiaocheTransportUIPanel : PanelBase;

/// <summary>A quality that can be chosen.</summary>
[Template("UI/Escort/BiaocheTransportFace", "Obj_quatilyItem_go")]
public sealed partial class BCtogItem : ItemBase
{
    [At(".")] Sprite spriteNormal;
    [At("Sprite_selete")] Sprite spriteSelete;
    [At("Label")] Label labelName;

    public int id { get; private set; }

    public void Init(JSCEscortIncomeCfg row, int index)
    {
        (id, labelName.Text) = (row.id, row.horse_name);
        spriteNormal.SpriteName = $"dian_0{index + 1}";
        spriteSelete.SpriteName = $"dian_0{index + 1}z";
    }

    public void UpdateItem(bool isSelected) => spriteSelete.Object.Active = isSelected;
}

/// <summary>Goods with the number that is to be loaded.</summary>
[Template("UI/Escort/BiaocheTransportFace", "Obj_propItem_go")]
public sealed partial class BCseletePropItem : ItemBase
{
    const int TooLowQuality = 4940, TooLowLevel = 4941, TooManyKinds = 4942, TooMany = 4944, TooFewOwned = 4945, TooFew = 4907,
        TooFewToEarn = 4955, NoIncome = 4956;
    const int Currency = 1, BagItem = 2;

    [At] SceneObject Button_less, Button_add, Button_min, Button_max, Effect_up;
    InstanceIconItem? icon1, icon2;
    Func<int> kinds = static () => 0;
    uint playerLv, cartId;
    bool isAdd, isLess;
    double curTime;

    public JSCEscortRewardsCfg? cfg { get; private set; }

    /// <summary>How many are loaded.</summary>
    public int seleteNum { get; private set; }

    static BiaocheData Carts => ZORUR.GameDataMgr.biaocheData;

    /// <param name="kinds">How many kinds of goods are loaded in all.</param>
    public void Init(JSCEscortRewardsCfg row, Func<int> kinds)
    {
        (cfg, this.kinds) = (row, kinds);
        (icon1, icon2) = (new(Obj_prop1, IconType.Icon_goods), new(Obj_prop2, IconType.Icon_goods));
        foreach (var icon in (InstanceIconItem[])[icon1, icon2]) icon.SetIconType(row.id, (UI_Icon _) => icon.GoodsIcon!.SetTipsFace(true));
        Button_add.OnPress(isDown => (isAdd, curTime) = (isDown, ZAD.TimeMgr.serverTime - StepTime));
        Button_less.OnPress(isDown => (isLess, curTime) = (isDown, ZAD.TimeMgr.serverTime - StepTime));
        Button_min.OnTap(() => Load(0));
        Button_max.OnTap(OnPressAddMaxBtn);
    }

    /// <summary>Seconds between two steps while a button is held.</summary>
    double StepTime => 1.0 / Math.Max(1, cfg!.add_speed);
    int Most => EscortRules.Most(cfg!, playerLv);
    int Profit => EscortRules.Profit(cfg!, cartId);

    long Owned => cfg!.type switch
    {
        Currency => Player.GetCountByItemId((uint)cfg.id),
        BagItem => Bag.GetPropUnitInCfg((uint)cfg.id, 0).num, _ => 0,
    };

    public void Reste() => (isAdd, isLess, seleteNum) = (false, false, 0);

    public void UpdateItem(uint playerLevel, uint quality)
    {
        (playerLv, cartId) = (playerLevel, quality);
        if (cfg!.if_auto_add == 1 && seleteNum == 0 && kinds() < Carts.MAX_PROP_TYPE_NUM && Most > 0 && Profit > 0 && Owned / 2 >= cfg.minNum)
            seleteNum = (int)Math.Min(Most, Owned / 2);      // he has something left to spend while the cart is away
        UpdateSeletePropNum();
    }

    public void UpdateSeletePropNum()
    {
        Label_num.Text = seleteNum.ToString(CultureInfo.InvariantCulture);
        var isOpen = Most > 0 && Profit > 0;
        foreach (var button in (SceneObject[])[Button_less, Button_add, Button_min, Button_max]) JSUtil.SetButtonState(button, isOpen);
        var isEarning = seleteNum > 0 && seleteNum >= cfg!.minNum;
        Effect_up.Active = isEarning;
        Label_yield.Text = isEarning
            ? $"[00FF00]{JSUtil.GetPercentValue(Profit, 100, 2)}%[-]"
            : JSUtil.GetRedTxt(isOpen ? Text(TooFewToEarn) : Hindrance());
        Label_yield_num.Text = isEarning
            ? $"+{EscortRules.Gain((uint)seleteNum, Profit, Carts.IsDouble)}"
            : JSUtil.GetRedTxt(Text(NoIncome));
    }

    /// <summary>Why the goods can't go on this cart.</summary>
    string Hindrance()
    {
        if (Most > 0)
            return Text(TooLowQuality, Enumerable.Range(1, 5).FirstOrDefault(quality => EscortRules.Profit(cfg!, (uint)quality) > 0));
        return Text(TooLowLevel, JSUtil.GetArticle_Int(cfg!.openLvArr).FirstOrDefault());
    }

    public void ZUpdate()
    {
        if (!isAdd && !isLess || Math.Abs(ZAD.TimeMgr.serverTime - curTime) < StepTime) return;
        curTime = ZAD.TimeMgr.serverTime;
        if (isAdd) Add();
        else Less();
    }

    void Add()
    {
        if (CanAddMore()) Load(seleteNum + cfg!.addUnitNum);
        else isAdd = false;
    }

    void Less()
    {
        if (seleteNum > 0) Load(Math.Max(0, seleteNum - cfg!.addUnitNum));
        else isLess = false;
    }

    void OnPressAddMaxBtn()
    {
        if (CanAddMore()) Load((int)Math.Min(Most, Owned));
    }

    /// <summary>Nobody sends more than he has left.</summary>
    public void UnloadMissing()
    {
        if (seleteNum > Owned) Load((int)Owned);
    }

    void Load(int count)
    {
        seleteNum = count;
        UpdateSeletePropNum();
    }

    bool CanAddMore()
    {
        if (Most <= 0 || Profit <= 0) return Refuse(Hindrance());
        if (Owned - seleteNum < cfg!.addUnitNum) return Refuse(Text(TooFewOwned, Owned, cfg.name));
        if (seleteNum >= Most) return Refuse(Text(TooMany, Most));
        return seleteNum > 0 || kinds() < Carts.MAX_PROP_TYPE_NUM || Refuse(Text(TooManyKinds, Carts.MAX_PROP_TYPE_NUM));
    }

    public bool IsfullMinEscortNum() => seleteNum < 1 || seleteNum >= cfg!.minNum || Refuse(Text(TooFew, cfg.name, cfg.minNum));

    static bool Refuse(string why)
    {
        FloatTextMgr.Show(why);
        return false;
    }

    public override void OnDestroy()
    {
        icon1?.OnDestroy();
        icon2?.OnDestroy();
        base.OnDestroy();
    }
}
