namespace Bannerhall.Game;

// Gifts for VIP levels: one a day for nothing, one a week for little.
partial class HuoDongFaceMdt
{
    const int DailyGifts = 1, WeeklyGifts = 2;

    ListRows<VIPliBaoItem> vipGifts;
    List<VipItem> shownGifts = [];
    int vipLiBaoLeiXing = DailyGifts;

    void InitVipGifts()
    {
        view.Btn_meiRi_sp.OnTap(() => ShowVipGifts(DailyGifts));
        view.Btn_meiZhou_sp.OnTap(() => ShowVipGifts(WeeklyGifts));
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Btn_meiRi_sp.Object, 80, NotifyType.NT_VIPLiBaoFree, 84, 28, 0);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Btn_meiZhou_sp.Object, 80, NotifyType.NT_VIPMeiZhouFree, 84, 28, 0);
        vipGifts = new(view.VIPLB_Equipwrap, (row, i) => row.Show(shownGifts[i], vipLiBaoLeiXing == WeeklyGifts));
    }

    void setVip(bool isKept)
    {
        ShowVipGifts(isKept ? vipLiBaoLeiXing : DailyGifts, isKept);
        MsgActivity.Instance.ReqVip_HuoQuZhuangTai();
    }

    void setVipPanel()
    {
        ShowTabs(isKept: true);
        if (view.vip_go.Active) ShowVipGifts(vipLiBaoLeiXing, isKept: true);      // he may buy another one there
    }

    void ShowVipGifts(int kind, bool isKept = false)
    {
        vipLiBaoLeiXing = kind;
        var isWeekly = kind == WeeklyGifts;
        view.TS_lingQu_txt.Text = Text(Texts.VipLevel, Player.VipLevel);      // a recharge above the page may have raised it
        (isWeekly ? view.Btn_meiZhou_sp : view.Btn_meiRi_sp).Get<Toggle>()?.SetQuietly(true);
        view.VIP_Notice_sp.SpriteName = isWeekly ? "viptxtmeizhou" : "viptxtmeiri1";
        if (isWeekly)
        {
            Activities.isEveryWeek = false;
            ZORUR.NotifyMgr.Notify(NotifyType.NT_VIPMeiZhouFree, false, 0);
        }
        shownGifts = isWeekly ? Activities.vipZhouLiBaoList : Activities.vipRiLiBaoList;
        vipGifts.Show(shownGifts.Count, isKept);
    }
}

/// <summary>The daily or weekly gift of a VIP level.</summary>
[Template(NAME)]
public sealed partial class VIPliBaoItem : ItemBase
{
    public const string NAME = "UI/HuoDongUI/VIPliBaoItem";
    const int Free = 50100, FetchedToday = 60165, LaterFree = 60200, OnceAWeek = 60199, PriceBefore = 60217, PriceNow = 3507, GiftName = 80319;

    RewardIcons rewards = null!;
    int vipLv, price;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        rewards = new(GridBtn_go, jiangLi_go, place: "JiangLi_inicon");
        Btn_lingQu_sp.OnTap(() => MsgActivity.Instance.ReqVip_LingQuMeiRi((uint)vipLv));
        Btn_gouMai_sp.OnTap(() =>
        {
            var level = (uint)vipLv;
            Offers.Buy(Text(GiftName, Text(Texts.VipLevel, level)), price, () => MsgActivity.Instance.ReqVip_LingQuMeiZhou(level));
        });
        Btn_chongZhi_sp.OnTap(static () => Screens.OpenVipFace(VipFaceMdt.Recharge, false, 0));
    }

    public void Show(VipItem gift, bool isWeekly)
    {
        var (row, state) = (gift.jiangLiItem, gift.zhuangTai);
        (vipLv, price) = (row.VipLv, row.Weekreward_Price_Now);
        (meiRi_go.Active, meiZhou_go.Active) = (!isWeekly, isWeekly);
        Btn_chongZhi_sp.Object.Active = state == VipItem.TooLow;
        Btn_lingQu_sp.Object.Active = !isWeekly && state == VipItem.Open;
        Btn_gouMai_sp.Object.Active = isWeekly && state == VipItem.Open;
        yiLingQu_sp.Object.Active = !isWeekly && state == VipItem.Taken;
        yiGouMai_sp.Object.Active = isWeekly && state == VipItem.Taken;
        zhuangTai_txt.Text = Text(isWeekly ? OnceAWeek : state == VipItem.TooLow ? LaterFree : state == VipItem.Taken ? FetchedToday : Free);
        vipLV_txt.Text = Text(Texts.VipLevel, vipLv);
        jiaGe_txt.Text = Text(Texts.GoldAmount, row.Dayreward_value);
        yuanJia_txt.Text = Text(PriceBefore, row.Weekreward_Price_Before);
        xianJia_txt.Text = Text(PriceNow) + Text(Texts.GoldAmount, row.Weekreward_Price_Now);
        rewards.Show(Items.GetItemList((isWeekly ? row.weekGiftForShow : row.dayGiftForShow) ?? ""));
        Item_pn.Depth = mTransform!.Parent!.Object.GetAbove<Panel>()!.Depth + 1;
    }

    public override void OnDestroy()
    {
        rewards.Clear();
        base.OnDestroy();
    }
}
