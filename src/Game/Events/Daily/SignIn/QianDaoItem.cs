namespace Bannerhall.Game;

/// <summary>One day of the calendar. A tap signs in, claims the VIP's share, or tells what there will be.</summary>
[Template(NAME)]
public sealed partial class QianDaoItem : ItemBase
{
    public const string NAME = "UI/QianDaoUI/QianDaoItem";
    const int DoubleFromVip = 60103;
    const uint Claimed = 0, CanSign = 1, CanDouble = 2, NeedsVip = 3, Later = 4;

    [At("New Sprite (2)")] Sprite shuangBei_sp;
    [At("LingQuZhuangTai_sp")] Sprite ZhuangTai_sp;
    [At("liuGUang_sp")] Sprite tiShiTeXiao;
    [At("InsIcon_inicon")] SceneObject place;

    InstanceIconItem InsIcon_inicon;

    public uint qianDaoLeiXing = CanSign;
    public int vipLv = 1;
    public int UID;
    public JSCSignDailyCfg? Sign;

    static QianDaoData Data => ZORUR.GameDataMgr.qianDaoData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        InsIcon_inicon = new InstanceIconItem(place, IconType.Icon_goods);
        viewGO.OnTap(qianDao);
    }

    public void setPanel(JSCSignDailyCfg row)
    {
        var (today, status) = (Data.dangQianTianShu, Data.dayGiftStatus);
        (Sign, UID) = (row, row.ItemId);
        tiShiTeXiao.Object.Active = ZhuangTai_sp.Object.Active = false;
        InsIcon_inicon.SetIconType(row.ItemId, (UI_Icon _) =>
        {
            InsIcon_inicon.GoodsIcon!.SetNumberState(false);      // the cell has a larger label of its own
            InsIcon_inicon.GoodsIcon.SetLiuGuang(row.day > today || row.day == today && status == Response12605.Unsigned);
        });
        shuLiang_txt.Text = Text(Texts.Count, row.ItemNum);
        shuangBei_sp.Object.Active = row.viplevel >= 1;
        if (row.viplevel >= 1) vip_txt.Text = Text(DoubleFromVip, vipLv = row.viplevel);

        if (row.day < today) Mark("yilingqupic", Claimed);
        else if (row.day > today) qianDaoLeiXing = Later;
        else ShowToday(row, status);
    }

    void ShowToday(JSCSignDailyCfg row, uint status)
    {
        switch (status)
        {
            case Response12605.Unsigned:
                tiShiTeXiao.Object.Active = true;
                qianDaoLeiXing = CanSign;
                break;
            case Response12605.VipOpen when row.viplevel >= 1:
                tiShiTeXiao.Object.Active = true;
                if (Player.VipLevel < row.viplevel) Mark("bg_jxl", NeedsVip);
                else Mark("bg_buling", CanDouble);
                break;
            case Response12605.VipOpen: qianDaoLeiXing = Claimed; break;
            case Response12605.Done: Mark("yilingqupic", Claimed); break;
            default: ZhuangTai_sp.Object.Active = true; break;
        }
    }

    void Mark(string picture, uint state)
    {
        ZhuangTai_sp.Object.Active = true;
        (ZhuangTai_sp.SpriteName, qianDaoLeiXing) = (picture, state);
    }

    void qianDao()
    {
        switch (qianDaoLeiXing)
        {
            case CanSign: MsgQianDao.Instance.ReqMeiRiQianDao(MsgQianDao.Today); break;
            case CanDouble: MsgQianDao.Instance.ReqMeiRiQianDao(MsgQianDao.TodayAsVip); break;
            case NeedsVip: Screens.OpenQianDaoQueRen(vipLv); break;
            case Claimed or Later when Sign != null: Tell(Sign.ItemId, Sign.ItemNum); break;
        }
    }

    /// <summary>Opens the large tip about some goods.</summary>
    internal static void Tell(int item, int count)
    {
        (Bag.curPropID, Bag.curPropNum) = (item, count);
        Screens.OpenPropBigToolTipFace(PropBigToolTipFaceMdt.TipsType.prop);
    }
}
