using static Bannerhall.Game.ShiLiHongBaoData;

namespace Bannerhall.Game;

/// <summary>Sends red packets, takes shares of them and asks who got most.</summary>
public sealed class MsgShiLiHongBao : Handler<MsgShiLiHongBao>
{
    public static readonly GameEvent AlliancePacketTaken = new(PanelEventID.EV_SLHB_LINGQUSHETUAN);
    public static readonly GameEvent<uint?> AlliancePacketsTold = new(PanelEventID.EV_SLHB_SHETUANHONGBAO);
    public static readonly GameEvent AlliancesTold = new(PanelEventID.EV_SLHB_GONGHUIPAIHANG);
    public static readonly GameEvent GiversTold = new(PanelEventID.EV_SLHB_FAHONGBAOPAIHANG);
    public static readonly GameEvent GivingTold = new(PanelEventID.EV_SLHB_FAHONGBAO);
    public static readonly GameEvent LuckiestTold = new(PanelEventID.EV_SLHB_QIANGHONGBAOPAIHANG);
    public static readonly GameEvent PacketsTold = new(PanelEventID.EV_SLHB_QIANGHONGBAO);
    public static readonly GameEvent TakersTold = new(PanelEventID.EV_SLHB_DANGEHONGBAOJILU);

    const int OfOne = 60091, SendersTitle = 60095, TakersTitle = 60096, AskedForOne = 60105;

    public const float BurstSeconds = 2;

    /// <summary>The server has no packets for this alliance.</summary>
    public const uint NothingLeft = 3742;

    static readonly int[] kindTitles = [60092, 60093, 60094];

    static ShiLiHongBaoData Data => ZORUR.GameDataMgr.shiLiHongBaoData;

    public void Init()
    {
        On<Push12182>(pushFaHongBao);
        On<Response12225>(qingQiuHongBao);
        On<Response12227>(lingQuHongBao);
        On<Response12229>(faHongBao);
        On<Response12231>(huoQuFaHongBaoXinXi);
        On<Response12233>(huoQuLingQuXinXi);
        On<Response12235>(qiangHongBao);
        On<Response12237>(gongHuiPaiHang);
        On<Response12239>(faHongBaoPaiHang);
        On<Response12241>(qiangHongBaoPaiHang);
        On<Response12243>(danGeHongBaoJiLu);
    }

    /// <summary>What the red point is decided by.</summary>
    public void AskForAll()
    {
        ReqQingQiuHongBao();
        ReqHuoQuLingQuXinXi();
    }

    public void ReqQingQiuHongBao() => Send(new Request12225());
    public void ReqLingQuHongBao(string id) => Send(new Request12227 { luckyUID = id });
    public void ReqFaHongBao(uint id) => Pay(new Request12229 { luckyID = id });
    public void ReqHuoQuFaHongBaoXinXi() => Send(new Request12231());
    public void ReqHuoQuLingQuXinXi() => Send(new Request12233());
    public void ReqQiangHongBao(string id) => Send(new Request12235 { luckyUID = id });

    /// <param name="type">1 copper, 2 gold, 3 soul.</param>
    public void ReqGongHuiPaiHang(uint type) => Send(new Request12237 { moneyType = type });
    public void ReqFaHongBaoPaiHang() => Send(new Request12239());
    public void ReqQiangHongBaoPaiHang() => Send(new Request12241());

    public void ReqDanGeHongBaoJiLu(string luckyUID) => Send(new Request12243 { luckyUID = luckyUID });

    static void pushFaHongBao(ServerMessage message)
    {
        if (message.Body<Push12182>() is not { luckyMoneyInfo: { } news }) return;
        var known = Data.luckyMondyList.FindIndex(packet => packet.luckyUID == news.luckyUID);
        if (known >= 0) Data.luckyMondyList[known] = news;
        else Data.luckyMondyList.Add(news);
        PacketsTold.Raise();
        Notify();
    }

    static void qingQiuHongBao(ServerMessage message)
    {
        if (message.code == NothingLeft) AlliancePacketsTold.Raise(message.code);
        if (message.code != 0) return;
        Data.gongHuiHongBaoXinXi.Clear();
        Data.gongHuiHongBaoXinXi.AddRange(message.Body<Response12225>()?.luckyMoneyList ?? []);
        AlliancePacketsTold.Raise(null);
        Notify();
    }

    void lingQuHongBao(ServerMessage message)
    {
        if (message.Body<Response12227>() is not { } taken) return;
        Open(taken.itemID, taken.itemNum);
        ReqQingQiuHongBao();
    }

    /// <summary>The packet bursts, then its share is shown.</summary>
    static void Open(uint item, uint count)
    {
        (Data.SheTuanItemID, Data.SheTuanItemNum) = (item, count);
        AlliancePacketTaken.Raise();
        BehaviourUtil.DelayCall(BurstSeconds, () => Prizes.Show([(item, count)]));
    }

    static void faHongBao(ServerMessage message)
    {
        if (message.code != 0 || message.self is not Request12229 ask || CfgMgr.Instance.GetLuckyMoneyCfg((int)ask.luckyID) is not { } row) return;
        Data.sendTimes++;
        Prizes.Show(new[] { (row.giveItemID_1, row.giveItemNum_1), (row.giveItemID_2, row.giveItemNum_2), (row.giveItemID_3, row.giveItemNum_3) }
            .Take(row.giveNum).Select(static item => ((uint)item.Item1, (uint)item.Item2)));
        GivingTold.Raise();
    }

    static void huoQuFaHongBaoXinXi(ServerMessage message)
    {
        if (message.code != 0) return;
        Data.sendTimes = message.Body<Response12231>()?.sendTimes ?? 0;
        GivingTold.Raise();
    }

    static void huoQuLingQuXinXi(ServerMessage message)
    {
        if (message.code == 0)
        {
            var answer = message.Body<Response12233>();
            Data.luckyMoneyGetList.Clear();
            Data.luckyMondyList.Clear();
            Data.getTimes = answer?.getTimes ?? 0;
            Data.luckyMoneyGetList.AddRange(answer?.luckyMoneyGetList ?? []);
            Data.luckyMondyList.AddRange(answer?.luckyMoneyList ?? []);
        }
        PacketsTold.Raise();
        Notify();
    }

    static void qiangHongBao(ServerMessage message)
    {
        if (message.Body<Response12235>() is not { } taken || message.self is not Request12235 ask) return;
        foreach (var packet in Data.luckyMondyList)
            if (packet.luckyUID == ask.luckyUID) (packet.state, packet.getNum) = (1, packet.getNum + 1);
        if (taken.luckyMoneyGetInfo != null) Data.luckyMoneyGetList.Insert(0, taken.luckyMoneyGetInfo);
        Data.getTimes++;
        Open(taken.itemID, taken.itemNum);
        PacketsTold.Raise();
        Notify();
    }

    void gongHuiPaiHang(ServerMessage message)
    {
        Data.hongBaoPaiHangList.Clear();
        if (message.self is Request12237 { moneyType: >= 1 and <= 3 } ask) Data.paiHangBiaoTi = Text(kindTitles[ask.moneyType - 1]);
        if (message.Body<Response12237>() is not { } answer) return;
        (Data.myRank, Data.myValue1) = (answer.myRank, answer.myRobValue);
        if (answer.unionLuckyMoneyRankList == null)
        {
            ReqQingQiuHongBao();
            Say(AskedForOne);
            return;
        }
        foreach (var row in answer.unionLuckyMoneyRankList) Add(row.getRoleID, row.getRoleName, row.getRoleIcon, row.robValue, row.rank);
        AlliancesTold.Raise();
    }

    static void faHongBaoPaiHang(ServerMessage message)
    {
        BeginRanking(Text(SendersTitle));
        foreach (var row in Rows(message, static (Response12239 answer) => answer.sendLuckyMoneyRankList))
            Add(row.roleID, row.roleName, row.roleIcon, row.sendValue, row.sendTimes);
        GiversTold.Raise();
    }

    static void qiangHongBaoPaiHang(ServerMessage message)
    {
        BeginRanking(Text(TakersTitle));
        foreach (var row in Rows(message, static (Response12241 answer) => answer.robLuckyMoneyRankList))
            Add(row.roleID, row.roleName, row.roleIcon, row.robValue, row.robTimes);
        LuckiestTold.Raise();
    }

    static void danGeHongBaoJiLu(ServerMessage message)
    {
        BeginRanking(Text(OfOne, Data.luckyMondyList.Find(packet => packet.luckyUID == (message.self as Request12243)?.luckyUID)?.sendName));
        foreach (var row in Rows(message, static (Response12243 answer) => answer.luckyMoneyRankList))
            Add(row.roleID, row.roleName, row.roleIcon, row.robValue, 0);
        TakersTold.Raise();
    }

    static void BeginRanking(string title)
    {
        Data.hongBaoPaiHangList.Clear();
        (Data.myValue1, Data.myValue2, Data.paiHangBiaoTi) = (0, 0, title);
    }

    static TRow[] Rows<T, TRow>(ServerMessage message, Func<T, TRow[]?> of) where T : Message => message.Body<T>() is { } answer ? of(answer) ?? [] : [];

    static void Add(uint role, string? name, string? icon, uint value1, uint value2)
    {
        Data.hongBaoPaiHangList.Add(new HongBaoPaiHang { roleID = role, roleName = name ?? "", roleIcon = icon ?? "", value1 = value1, value2 = value2 });
        if (role == Player.ID) (Data.myValue1, Data.myValue2) = (value1, value2);
    }

    static void Notify() =>
        ZORUR.NotifyMgr.Notify(NotifyType.NT_SHILI_HONGBAO, Data.GetRedBagHint() && IsOpen(Function.AllianceRedPackets));
}
