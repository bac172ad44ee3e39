namespace Bannerhall.Game;

/// <summary>Somebody else's cart: what lies on it, and what the player would take.</summary>
[Screen(PanelID.BiaocheRobFace, Field = "biaocheRobMdt")]
public sealed partial class BiaocheRobFaceMdt : MediatorBase<BiaocheRobUIPanel>, IZUpdate
{
    readonly List<BCgoodsItem> itemList = [];
    readonly List<BCpropItem> itemRobList = [];
    readonly CartPicture picture = new();
    readonly OneAnswer answer = new();
    JourneyClock? clock;
    Vector3 belowNothing;

    public override int needPanelNum => 2;

    /// <summary>The cart; the result of the battle for it asks for its owner.</summary>
    public BiaocheUnit? data { get; private set; }

    static BiaocheData Carts => ZORUR.GameDataMgr.biaocheData;

    public void SetData(string cartId) => data = Carts.GetBiaocheUnit(cartId, isAssin: false);

    public override void OnInit()
    {
        view.Button_buzhen_go.OnTap(static () => Screens.OpenTeamFace(0, 0));
        view.Button_close_go.OnTap(Screens.CloseBiaocheRobFace);
        view.Button_look_go.OnTap(OnClickLookBtn);
        view.Button_rob_go.OnTap(OnClickRobBtn);
        clock = new(view.Label_time_txt);
        belowNothing = view.Sprite_tile_down_go.Transform.LocalPosition;
    }

    public override void OnOpen()
    {
        view.Panel_props_pn.Depth = view.depth + 1;
        UpdateWhileOpen(this);
        UpdatePanel();
    }

    void UpdatePanel()
    {
        if (data is not { cfg: { } row } cart) return;
        picture.Show(view.Sprite_cart_sp, row);
        view.Sprite_state_sp.Object.Active = cart.isFighting;
        view.Label_player_txt.Text = $"{cart.playerName}  {Text(Texts.EscortPower, JSUtil.NumToString(cart.playerPower, 1))}";
        view.Label_quatily_txt.Text = JSUtil.GetColorTxt(row.horse_name, (int)cart.level + 1);
        view.Label_jiebiao_txt.Text = Text(Texts.TimesRobbed, cart.robbedTimes, Carts.MAX_ROBED_TIMES);
        clock!.Begin(cart.timing);
        Fill(itemList, view.Grid_props_grd, view.Obj_propItem_go, cart.GetGoodList().Zip(cart.GetProfitGoodList()),
            static (row, it) => row.UpdateItem(it.First, it.Second));
        ShowRobbed(cart);
        view.Panel_props_pn.Get<ScrollView>()?.ResetPosition();
    }

    /// <summary>What others have taken stands below the goods.</summary>
    void ShowRobbed(BiaocheUnit cart)
    {
        const int goodsHeight = 130, leastHeight = 220, lineHeight = 100, perLine = 2;
        var robbed = cart.GetRobbedGoodList();
        var box = view.Sprite_tile_down_go;
        box.Transform.LocalPosition = belowNothing - new Vector3(0, goodsHeight * cart.GetGoodList().Count, 0);
        Fill(itemRobList, view.Grid_LoseProps_grd, view.Obj_robedPropItem_go, robbed, static (row, goods) => row.UpdateItem(goods));
        box.Object.Active = robbed.Count > 0;
        box.Height = robbed.Count <= perLine ? leastHeight : leastHeight + lineHeight * ((robbed.Count + 1) / perLine);
    }

    public void ZUpdate() => clock!.Step();

    void OnClickLookBtn()
    {
        if (data is not { } cart) return;
        answer.WaitFor(MsgHero.ProfileTold, about: cart.playerID, () =>
        {
            ZORUR.GameDataMgr.teamData.playerPower = cart.playerPower;
            Screens.OpenTeamFace(cart.playerID, 0);
        });
        MsgHero.Instance.ReqCheckPlayerInfo(cart.playerID);
    }

    void OnClickRobBtn()
    {
        if (data is not { } cart) return;
        if (cart.robbedTimes >= Carts.MAX_ROBED_TIMES)
        {
            Say(Texts.RobbedTooOften);
            return;
        }
        if (!Carts.IsFullRobTimes(1)) return;
        if (Player.KnowsTeamOf(cart.playerID))
        {
            EnterBattle(cart);
            return;
        }
        answer.WaitFor(MsgHero.ProfileTold, about: cart.playerID, () => EnterBattle(cart));
        MsgHero.Instance.ReqCheckPlayerInfo(cart.playerID);
    }

    void EnterBattle(BiaocheUnit cart)
    {
        answer.WaitFor(MsgLevel.Entered, static code => TellWhyNot(code, Screens.CloseBiaocheRobFace));
        var stage = (uint)Carts.CheckId;
        ZORUR.LevelMgr.EnterCheckPoint(stage, new() { cartID = cart.cartID });
        Carts.rewardsList = cart.GetProfitGoodList();
    }

    /// <summary>Somebody was faster, or the cart is home.</summary>
    internal static void TellWhyNot(uint code, Action close)
    {
        if (EscortRules.WhyNot(code) is not 0 and var text)
            Screens.OpenDialogFace(Text(text), DialogType.Middle_Close, [close], [Text(Texts.Sure)]);
    }

    void ClearRows()
    {
        ItemBase.ClearItemBase(itemList);
        ItemBase.ClearItemBase(itemRobList);
    }

    public override void OnClose()
    {
        answer.Forget();
        ClearRows();
        picture.Clear();
    }

    public override void OnDestroy() => ClearRows();
}

[Template("UI/Escort/BiaocheRobFace")]
public sealed partial class BiaocheRobUIPanel : PanelBase
{
    [At] public Sprite Sprite_tile_down_go;
}

/// <summary>Goods that others have taken.</summary>
[Template("UI/Escort/BiaocheRobFace", "Obj_robedPropItem_go")]
public sealed partial class BCpropItem : ItemBase
{
    InstanceIconItem? iconItem;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        iconItem = new(viewGO, IconType.Icon_goods);
    }

    public void UpdateItem(Items goods)
    {
        iconItem!.SetIconType(goods.id, _ => iconItem.GoodsIcon!.SetTipsFace(true));
        Label_num.Text = $"x{goods.num}";
    }

    public override void OnDestroy()
    {
        iconItem?.Clear();
        base.OnDestroy();
    }
}
