using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Red packets that the server gives out, each in a player's name.</summary>
public sealed class XiTongHongBaoData
{
    public sealed class LmInfo
    {
        public Push14002.LmInfo packet = new();

        /// <summary>When it came, in the client's seconds.</summary>
        public float timer;
    }

    /// <summary>Those that wait, the oldest first.</summary>
    public readonly List<LmInfo> hongBaoXinXiList = [];
    public List<ItemRecord> jiangLiList = [];
    public List<Response14003.RobInfo> hongBaoJiLuList = [];
}

public sealed class MsgXiTongQiangHongBao : Handler<MsgXiTongQiangHongBao>
{
    public static readonly GameEvent Came = new(PanelEventID.EV_HONGBAOTUISONG);
    public static readonly GameEvent Taken = new(PanelEventID.EV_QIANGHONGBAO);
    public static readonly GameEvent TakersTold = new(PanelEventID.EV_HONGBAOJILU);

    static XiTongHongBaoData Data => ZORUR.GameDataMgr.xiTongHongBaoData;

    public void Init()
    {
        On<Response14001>(static message =>
        {
            Data.jiangLiList = [.. message.Body<Response14001>()?.rewardList ?? []];
            Prizes.ShowUnheard(Taken, Data.jiangLiList.Select(static it => (it.itemID, it.itemNum)));
            Taken.Raise();      // nothing taken must be heard too
        });
        On<Push14002>(static message =>
        {
            if (message.Body<Push14002>() is not { lmInfo: { } packet }) return;
            Data.hongBaoXinXiList.RemoveAll(known => known.packet.lmUID == packet.lmUID);      // a reconnection tells of it again
            Data.hongBaoXinXiList.Add(new() { packet = packet, timer = (float)RunningGame.Current.Clock.RealTime });
            if (Player.isQiangHongBao) Came.Raise();
        });
        On<Response14003>(static message =>
        {
            if (message.code != 0) return;
            Data.hongBaoJiLuList = [.. message.Body<Response14003>()?.robList ?? []];
            TakersTold.Raise();
        });
    }

    public void ReqHongBaoQingQiu(string id) => Send(new Request14001 { lmUID = id });
    public void ReqHongBaoJiLuQingQiu(string id) => Send(new Request14003 { lmUID = id });
}

/// <summary>Opening it takes a share of the oldest packet.</summary>
[Screen(PanelID.QiangHongBaoFace, Field = "xiTongQiangHongBaoMdt")]
public sealed partial class XiTongQiangHongBaoFaceMdt : MediatorBase<QiangHongBaoUIPanel>
{
    const int TooLate = 60249, Luck = 60246, Taken = 60157, NobodyYet = 40819;

    ListRows<XiTongQiangHongBaoItem, Response14003.RobInfo>? rows;
    InstanceIconItem? prize;
    string hongBaoId = "";
    uint lmID;

    public override int needPanelNum => 2;

    static XiTongHongBaoData Data => ZORUR.GameDataMgr.xiTongHongBaoData;
    JSCLuckyMoneyNormalCfg? Packet => CfgMgr.Instance.GetLuckyMoneyNormalCfg((int)lmID);

    public override void OnInit()
    {
        prize = new InstanceIconItem(view.jiangLi_inicon, IconType.Icon_goods);
        view.Btn_gaunBi_sp.OnTap(Screens.CloseXiTongQiangHongBaoFace);
        view.Btn_chaKanShouQi_sp.OnTap(() => MsgXiTongQiangHongBao.Instance.ReqHongBaoJiLuQingQiu(hongBaoId));
        rows = new(view.Grid_LQXQ_go, static (row, taken) => row.Show(taken));
    }

    public override void OnOpen()
    {
        view.Panel_LQXQ_pn.Depth = view.depth + 1;
        While(open: MsgXiTongQiangHongBao.Taken, ShowPrize);
        While(open: MsgXiTongQiangHongBao.TakersTold, ShowTakers);
        view.jiangLiChaKan_go.Active = true;
        view.lingQuXiangQin_go.Active = view.CardIcon_ps.Active = false;
        if (Data.hongBaoXinXiList is not [{ packet: var packet }, ..]) return;
        (hongBaoId, lmID) = (packet.lmUID, packet.lmID);
        MsgXiTongQiangHongBao.Instance.ReqHongBaoQingQiu(hongBaoId);
        view.lv_txt.Text = Text(Texts.Lv, packet.roleLv);
        view.name_txt.Text = packet.roleName ?? "";
        view.zhanDouLi_txt.Text = packet.rolePower.ToString(CultureInfo.InvariantCulture);
        view.liBao_txt.Text = Packet?.show_name ?? "";
        view.Player_sp.SpriteName = packet.roleIcon ?? "";
        view.VipLv_txt.Text = packet.roleVipLv.ToString(CultureInfo.InvariantCulture);
    }

    public override void OnClose() => Data.hongBaoXinXiList.RemoveAll(waiting => waiting.packet.lmUID == hongBaoId);

    void ShowPrize()
    {
        var won = Data.jiangLiList.FirstOrDefault();
        view.CardIcon_ps.Active = view.Btn_chaKanShouQi_sp.Object.Active = view.jiangLi_inicon.Object.Active = won != null;
        view.gunXiHuoDe_txt.Text = Text(won == null ? TooLate : Luck);
        if (won == null) return;
        prize!.SetIconType(won.itemID, _ =>
        {
            prize.GoodsIcon!.SetGoodNum(won.itemNum);
            prize.GoodsIcon.SetChouKa(CfgMgr.Instance.GetItemCfg((int)won.itemID)?.level ?? 0);
            prize.GoodsIcon.SetTipsFace(true);
        });
    }

    void ShowTakers()
    {
        view.jiangLiChaKan_go.Active = false;
        view.lingQuXiangQin_go.Active = true;
        view.lingQu_txt.Text = Text(Taken, Data.hongBaoJiLuList.Count, Packet?.luckyNum);
        if (Data.hongBaoJiLuList.Count == 0) Say(NobodyYet);
        rows?.Show(Data.hongBaoJiLuList);
    }
}

/// <summary>Somebody who has taken a share.</summary>
[Template(NAME)]
public sealed partial class XiTongQiangHongBaoItem : ItemBase
{
    public const string NAME = "UI/QiangHongBaoUI/XiTongQiangHongBaoItem";
    const int Amount = 50199;

    public void Show(Response14003.RobInfo taken)
    {
        name_txt.Text = taken.roleName ?? "";
        huoBi1_txt.Text = Text(Amount, taken.itemNum);
        huoBi1_sp.SpriteName = CfgMgr.Instance.GetItemCfg((int)taken.itemID)?.largeIcon ?? "";
    }
}

[Template("UI/Union/QiangHongBaoFace")]
public partial class QiangHongBaoUIPanel : PanelBase;

partial class GameDataMgr
{
    public XiTongHongBaoData xiTongHongBaoData;
}
