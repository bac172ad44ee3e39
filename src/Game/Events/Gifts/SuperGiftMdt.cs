namespace Bannerhall.Game;

/// <summary>The super gifts: a tab for each pack, and what is in it.</summary>
[Screen(PanelID.SuperGiftFace)]
public sealed partial class SuperGiftMdt : MediatorBase<SuperGiftUIPanel>
{
    const int PriceBefore = 30021, PriceNow = 30022;
    const int WorthSize = 42, FestiveWorthSize = 100;
    static readonly Vector3 festivePlace = new(170, -130, 0);

    Vector3 worthPlace;

    SuperGiftItem[] itemList = [];
    InstanceIconItem[] rewarditemList = [];
    int index;

    static SuperGiftData Gifts => ZORUR.GameDataMgr.activityData.superGiftData;
    SuperGiftInfoVO? Chosen => Gifts.giftList.ElementAtOrDefault(index);

    public override void OnInit()
    {
        view.Button_close_go.OnTap(static () => Screens.CloseSuperGift());
        view.buy_btn.Object.OnTapOnce(Buy);
        worthPlace = view.fanli_txt.Transform.LocalPosition;
        itemList = [.. ItemBase.Rows<SuperGiftItem>(view.Grid_list_grd.Object)];
        for (var i = 0; i < itemList.Length; i++)
        {
            var tab = i;
            itemList[i].bg_sp.OnTap(() =>
            {
                index = tab;
                Refresh();
            });
        }
        rewarditemList = [.. view.icons_go.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public override void OnOpen()
    {
        (view.Panel_togList_pn.Depth, index) = (view.depth + 1, 0);
        While(open: MsgActivity.SuperGiftsTold, Refresh);
        While(open: MsgActivity.SuperGiftBought, Refresh);
        While(open: MsgLogin.VipLevelTold, Refresh);      // it comes after the gift
        While(open: SuperGiftData.SURPERGIFT_RECHARGE_REFRESH, Refresh);
        CloseWith(ActitityType.CJLB);
        view.title_txt.Text = Gifts.GetActivityTile();
        Refresh();
        MsgActivity.Instance.ReqSuperGiftInfo((uint)ZORUR.GameDataMgr.activityData.GetActivityIDByType(ActitityType.CJLB));
    }

    /// <summary>For the Dragon Boat Festival it shows rice dumplings, and what a pack is worth instead of its prices.</summary>
    void Dress(bool isDuanwu)
    {
        view.duanwu_go.Active = isDuanwu;
        view.tag_go.Active = view.xianjia_txt.Object.Active = view.yuanjia_txt.Object.Active = !isDuanwu;
        (view.fanli_txt.Transform.LocalPosition, view.fanli_txt.FontSize) = isDuanwu ? (festivePlace, FestiveWorthSize) : (worthPlace, WorthSize);
        for (var i = 0; i < itemList.Length; i++) itemList[i].item_sp.SpriteName = isDuanwu ? "item/zongzi" : $"libaotubiao0{i + 1}";
    }

    void Refresh()
    {
        Dress(Gifts.IsDuanwu());
        SceneObject[] backgrounds = [view.bg0_go, view.bg1_go, view.bg2_go];
        for (var i = 0; i < backgrounds.Length; i++) backgrounds[i].Active = i == Gifts.GetBGIndex();
        for (var i = 0; i < itemList.Length; i++) itemList[i].Show(Gifts.giftList.ElementAtOrDefault(i), i == index);
        if (Chosen is not { } gift) return;
        (view.xianjia_txt.Text, view.yuanjia_txt.Text, view.fanli_txt.Text) = (Text(PriceNow, gift.price), Text(PriceBefore, gift.giftCfg.base_price),
            $"{gift.giftCfg.discount_per}%");
        var vip = gift.state != 0 ? Player.VipLevel : ZORUR.GameDataMgr.vipData.BudgetVipLv(gift.price * ShopRules.GoldPerYuan);
        view.vip_txt.Text = $"VIP{vip}";
        view.vip_go.Active = !Gifts.IsDuanwu() && vip > Player.VipLevel;
        (view.buy_btn.Object.Active, view.buyed_go.Active) = (gift.state == 0, gift.state != 0);
        view.name_txt.Text = gift.giftCfg.name;
        for (var i = 0; i < rewarditemList.Length; i++)
        {
            var isShown = i < gift.itemIDArr.Length && gift.itemIDArr[i] > 0;
            rewarditemList[i].mTransform!.Object.Active = isShown;
            if (isShown) rewarditemList[i].ShowGoods(gift.itemIDArr[i], gift.itemNumArr[i]);
        }
        view.icons_go.Get<Grid>()?.Reposition();
    }

    void Buy()
    {
        if (Chosen is { state: 0 } gift) MsgVip.Instance.ReqRecharge((uint)gift.rechargeID);
    }
}

/// <summary>The tab of a super gift.</summary>
[Template("UI/Events/SuperGiftFace", "SuperGiftItem")]
public sealed partial class SuperGiftItem : ItemBase
{
    public void Show(SuperGiftInfoVO? gift, bool isChosen)
    {
        mTransform!.Object.Active = gift != null;
        if (gift == null) return;
        bg_sp.SpriteName = isChosen ? "ui/tab.side.on" : "ui/tab.side";
        price_txt.Text = Text(Texts.PriceInYuan, gift.price);
    }
}

[Template("UI/Events/SuperGiftFace")]
public partial class SuperGiftUIPanel : PanelBase;
