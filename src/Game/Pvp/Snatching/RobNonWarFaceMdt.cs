namespace Bannerhall.Game;

/// <summary>The two kinds of truces: what they are and what they cost.</summary>
sealed record Truce(uint Kind, uint Item, Config PriceSetting, int Name, int Begun)
{
    public static readonly Truce Small = new(1, ItemData.SMALLNONWAR, Config.truce_small_cost, 6042, 6050),
        Big = new(2, ItemData.BIGNONWAR, Config.truce_big_cost, 6041, 6049);

    public uint Held => Bag.GetPropUnitCount(Item);
    public bool Shines => CfgMgr.Instance.GetItemCfg((int)Item) is { level: 4 or 5 };
    public int Price => Setting(PriceSetting);
}

/// <summary>Keeps robbers away for a while.</summary>
[Screen(PanelID.RobNonWarFace, Field = "robnonWarFaceMdt")]
public sealed partial class RobNonWarFaceMdt : MediatorBase<RobNonWarUIPanel>
{
    public override int needPanelNum => 3;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseRobNonWarFace);
        view.Button_buy1_go.OnTapOnce(() => Use(Truce.Small, view.buy1_txt));
        view.Button_buy8_go.OnTapOnce(() => Use(Truce.Big, view.buy8_txt));
    }

    public override void OnOpen()
    {
        While(open: MsgRob.TruceTold, RefreshView);
        While(open: MsgProp.StockChanged, RefreshView);
        (view.bg_1liuguang_go.Active, view.bg_8liuguang_go.Active) = (Truce.Small.Shines, Truce.Big.Shines);
        RefreshView();
    }

    void RefreshView()
    {
        ShowCount(view.buy1_txt, Truce.Small.Held);
        ShowCount(view.buy8_txt, Truce.Big.Held);
    }

    static void ShowCount(Label label, uint count) => label.Text = count > 0 ? JSUtil.GetWhiteTxt($"{count}") : JSUtil.GetRedTxt("0");

    static void Use(Truce truce, Label count)
    {
        if (truce.Held == 0)
        {
            Screens.OpenRobBuyNonWarFace((int)truce.Kind);
            return;
        }
        MsgRob.Instance.ReqRobNonWarUse(truce.Kind);
        Say(truce.Begun);
        ShowCount(count, truce.Held - 1);
    }
}

[Template("UI/Rob/RobNonWarFace")]
public sealed partial class RobNonWarUIPanel : PanelBase;

/// <summary>Sells a truce, and begins it.</summary>
[Screen(PanelID.RobBuyNonWarFace, Field = "robbuyNonWarFaceMdt")]
public sealed partial class RobBuyNonWarFaceMdt : MediatorBase<RobBuyNonWarUIPanel>
{
    const int HeldText = 6040;

    Truce truce = Truce.Small;

    public override int needPanelNum => 3;

    /// <param name="nonWar">1 for one hour, 2 for eight.</param>
    public void SetData(int nonWar) => truce = nonWar == Truce.Small.Kind ? Truce.Small : Truce.Big;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseRobBuyNonWarFace);
        view.Button_useNonWar_btn.OnTapOnce(() => MsgRob.Instance.ReqRobNonWarUse(truce.Kind));
        view.Button_willbuy_btn.OnTapOnce(() =>
        {
            if (Player.IsGoldFulfil((uint)truce.Price)) MsgRob.Instance.ReqRobBuyNonWar(truce.Kind);
        });
    }

    public override void OnOpen()
    {
        While(open: MsgRob.TruceTold, UseFinish);
        While(open: MsgProp.StockChanged, SetView);
        var row = CfgMgr.Instance.GetItemCfg((int)truce.Item);
        view.bg_liuguang_go.Active = truce.Shines;
        (view.Label_needNum_txt.Text, view.Label_buying_txt.Text) = ($"{truce.Price}", Text(truce.Name));
        (view.Button_willbuy_sp.SpriteName, view.buying_bg_sp.SpriteName) = (row?.icon ?? "", Bag.GetIconQuatily(row?.level ?? 0));
        SetView();
    }

    void UseFinish(string? used)
    {
        if (used != null) Say(truce.Begun);
        SetView();
    }

    void SetView()
    {
        var held = truce.Held;
        JSUtil.SetButtonState(view.Button_useNonWar_btn.Object, held > 0);
        view.Label_had_txt.Text = Text(HeldText, held > 0 ? JSUtil.GetWhiteTxt($"{held}") : JSUtil.GetRedTxt("0"));
    }
}

[Template("UI/Rob/RobBuyNonWarFace")]
public sealed partial class RobBuyNonWarUIPanel : PanelBase;
