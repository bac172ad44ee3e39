namespace Bannerhall.Game;

/// <summary>The player's own cart on its way.</summary>
[Screen(PanelID.BiaocheMyinfoFace, Field = "biaocheMyInofMdt")]
public sealed partial class BiaocheMyInfoFaceMdt : MediatorBase<BiaocheMyInfoUIPanel>, IZUpdate
{
    readonly List<BCgoodsItem> itemList = [];
    readonly CartPicture picture = new();
    JourneyClock? clock;

    public override int needPanelNum => 2;

    static BiaocheData Carts => ZORUR.GameDataMgr.biaocheData;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseBiaocheMyInfoFace);
        clock = new(view.Label_time_txt);
    }

    public override void OnOpen()
    {
        view.Panel_props_pn.Depth = view.depth + 1;
        UpdateWhileOpen(this);
        While(open: MsgBiaoche.OwnCartChanged, UpdatePanel);
        UpdatePanel();
    }

    void UpdatePanel()
    {
        if (Carts.OwnBiaocheUnit is not { cfg: { } row } cart) return;
        picture.Show(view.Sprite_cart_sp, row);
        view.Sprite_state_sp.Object.Active = cart.isFighting;
        view.Label_income_txt.Text = BiaocheTransportFaceMdt.Income(cart.level);
        view.Label_player_txt.Text = cart.playerName;
        view.Label_quatily_txt.Text = JSUtil.GetColorTxt(row.horse_name, (int)cart.level + 1);
        view.Label_jiebiao_txt.Text = Text(Texts.TimesRobbed, cart.robbedTimes, Carts.MAX_ROBED_TIMES);
        clock!.Begin(cart.timing);
        var robbed = cart.GetRobbedGoodList();
        Fill(itemList, view.Grid_props_grd, view.Obj_propItem_go, cart.GetGoodList().Index(),
            (row, goods) => row.UpdateItem(goods.Item, robbed.ElementAtOrDefault(goods.Index) ?? new(goods.Item.id, 0)));
        view.Panel_props_pn.Get<ScrollView>()?.ResetPosition();
    }

    public void ZUpdate() => clock!.Step();

    public override void OnClose() => picture.Clear();
}

[Template("UI/Escort/BiaocheMyinfoFace")]
public sealed partial class BiaocheMyInfoUIPanel : PanelBase;

/// <summary>What was robbed. A tap beside it closes it.</summary>
[Screen(PanelID.BiaocheRewardsFace, Field = "biaocheRewardsMdt")]
public sealed partial class BiaocheRewardsFaceMdt : MediatorBase<BiaocheRewardsUIPanel>
{
    readonly List<Items> propList = [];
    readonly List<BRpropItem> itemList = [];

    public void SetData(List<Items> won) => propList.AddRange(won.Where(static item => item.num > 0).Select(static item => new Items(item.id, item.num)));

    public override void OnInit() { }

    public override void OnOpen()
    {
        Fill(itemList, view.Grid_list_grd, view.Obj_rewardItem_go, propList, static (row, won) => row.UpdateItem(won));
        propList.Clear();
    }
}

[Template("UI/Escort/BiaocheRewardsFace")]
public sealed partial class BiaocheRewardsUIPanel : PanelBase;
