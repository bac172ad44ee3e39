using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Sends a red packet: a large one or a larger one of the kind that was chosen.</summary>
[Screen(PanelID.HongBaoLeiXingFace, "HongBaoLeiXing", Field = "hongBaoLeiXingFace")]
public sealed partial class HongBaoLeiXingFaceMdt : MediatorBase<HongBaoLeiXingUIPanel>
{
    /// <summary>The widgets of one of the two packets.</summary>
    sealed record Offer(Label Title, Sprite Kind, Sprite[] Gifts, Label[] Amounts, Sprite Content, Label ContentAmount, Sprite Price,
        Label PriceAmount, Sprite Send)
    {
        public JSCLuckyMoneyCfg? Row;
    }

    const int Large = 28, Larger = 31;      // the first rows of "lucky_money" of each size; the kinds follow

    static readonly string[] kinds = ["huobiicon_jinbi", "huobiicon_yuanbao", "daojutubiao_Peiyangdan"];

    readonly Dictionary<Sprite, int> items = [];
    Offer[] offers = [];

    public override int needPanelNum => 1;

    static ShiLiHongBaoData Data => ZORUR.GameDataMgr.shiLiHongBaoData;

    public override void OnInit()
    {
        items.Clear();
        offers =
        [
            new(view.gaoJiBiaoTi_txt, view.gj_tuBiao_sp, [view.gj_icon0_sp, view.gj_icon1_sp, view.gj_icon2_sp],
                [view.gj_daoJu0_txt, view.gj_daoJu1_txt, view.gj_daoJu2_txt],
                view.gj_iconZong_sp, view.gj_iconZong_txt, view.gj_xiaoHao_sp, view.gj_xiaoHao_txt, view.gj_Bt_fa_sp),
            new(view.zhiZunBiaoTi_txt, view.zz_tuBiao_sp, [view.zz_icon0_sp, view.zz_icon1_sp, view.zz_icon2_sp],
                [view.zz_daoJu0_txt, view.zz_daoJu1_txt, view.zz_daoJu2_txt],
                view.zz_iconZong_sp, view.zz_iconZong_txt, view.zz_xiaoHao_sp, view.zz_xiaoHao_txt, view.zz_Bt_fa_sp),
        ];
        foreach (var offer in offers)
        {
            offer.Send.OnTapOnce(() => Send(offer.Row));
            foreach (var icon in offer.Gifts.Append(offer.Content).Append(offer.Price))
                Listener.Of(icon.Object).Press.Set((_, isDown) => ShowTip(icon, isDown));
        }
        view.btn_guanBi_sp.OnTap(Screens.CloseHongBaoLeiXing);
    }

    public override void OnOpen()
    {
        var kind = Data.hongBaoLeiXing;
        var isKnown = kind >= 0 && kind < kinds.Length;
        Fill(offers[0], Large + (isKnown ? kind : 0));
        Fill(offers[1], Larger + (isKnown ? kind : 0));
        if (!isKnown) return;
        foreach (var offer in offers) offer.Kind.SpriteName = kinds[kind];
    }

    void Fill(Offer offer, int id)
    {
        if ((offer.Row = CfgMgr.Instance.GetLuckyMoneyCfg(id)) is not { } row) return;
        offer.Title.Text = row.show_name;
        (int Item, int Count)[] gifts = [(row.giveItemID_1, row.giveItemNum_1), (row.giveItemID_2, row.giveItemNum_2), (row.giveItemID_3, row.giveItemNum_3)];
        for (var i = 0; i < gifts.Length; i++)
        {
            offer.Gifts[i].Object.Active = offer.Amounts[i].Object.Active = i < row.giveNum;
            if (i < row.giveNum) Show(offer.Gifts[i], offer.Amounts[i], gifts[i]);
        }
        Show(offer.Price, offer.PriceAmount, (row.consume_id, row.consume_price));
        Show(offer.Content, offer.ContentAmount, (row.itemID, row.itemNum));
    }

    void Show(Sprite icon, Label amount, (int Item, int Count) goods)
    {
        items[icon] = goods.Item;
        icon.SpriteName = CfgMgr.Instance.GetItemCfg(goods.Item)?.largeIcon ?? "";
        amount.Text = goods.Count.ToString(CultureInfo.InvariantCulture);
    }

    void ShowTip(Sprite icon, bool isDown)
    {
        if (!isDown)
        {
            Screens.ClosePropTipsFace();
            return;
        }
        (Bag.curtipsType, Bag.curTipsID, Bag.curtipsPos) = (TIPS_TYPE.TP_Prop, items.GetValueOrDefault(icon), icon.Transform.Position);
        Screens.OpenPropTipsFace();
    }

    static void Send(JSCLuckyMoneyCfg? row)
    {
        if (row == null || ShiLiHongBaoData.Limits?.luckySendTimes is not { } most || Data.sendTimes >= most) return;
        if (Player.IsMeetConsumption(row.consume_id, (uint)row.consume_price)) MsgShiLiHongBao.Instance.ReqFaHongBao((uint)row.id);
    }
}

[Template("UI/Union/HongBaoLeiXingFace")]
public partial class HongBaoLeiXingUIPanel : PanelBase;
