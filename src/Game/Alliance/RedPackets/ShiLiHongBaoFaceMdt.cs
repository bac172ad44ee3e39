using System.Globalization;
using System.Text;

namespace Bannerhall.Game;

/// <summary>Red packets: the alliance's own, those one sends, and those that members have sent.</summary>
[Screen(PanelID.ShiLiHongBaoFace, "ShiLiHongBao")]
public sealed partial class ShiLiHongBaoFaceMdt : MediatorBase<ShiLiHongBaoUIPanel>
{
    /// <summary>What shows the alliance's packet of one kind.</summary>
    sealed record Place(SceneObject Panel, Sprite Taken, Sprite Empty, Sprite Seal, Label Total, Label Shares, Label Best)
    {
        public string Packet = "";
    }

    enum Tab { Alliance, Send, Grab }

    const int Shares = 60120, Own = 60121, Other = 60122, LogLine = 60123, RulesText = 60218;
    const string HasRoom = "3CF410FF", IsFull = "FF0000FF", Nobody = "--";

    ListRows<QiangHongBaoItem, LuckyMoneyRecord>? rows;
    Place[] places = [];
    Tab dangQianYe;

    public override int needPanelNum => 2;

    static ShiLiHongBaoData Data => ZORUR.GameDataMgr.shiLiHongBaoData;

    public override void OnInit()
    {
        places =
        [
            new(view.s_jingBi_go, view.JB_qiangGuo_sp, view.JB_qiangWan_sp, view.sealJinBi_sp, view.JB_zongLiang_txt, view.JB_geShu_txt, view.JB_zuiGao_txt),
            new(view.s_yuanBao_go, view.YB_qiangGuo_sp, view.YB_qiangWan_sp, view.sealYuanBao_sp, view.YB_zongLiang_txt, view.YB_geShu_txt, view.YB_zuiGao_txt),
            new(view.s_wuHun_go, view.WH_qiangGuo_sp, view.WH_qiangWan_sp, view.sealWuhun_sp, view.WH_zongLiang_txt, view.WH_geShu_txt, view.WH_zuiGao_txt),
        ];
        SceneObject[] senders = [view.f_jingBi_go, view.f_yuanBao_go, view.f_wuHun_go];
        for (var i = 0; i < places.Length; i++)
        {
            var kind = i;
            places[i].Panel.OnTap(() => TakeOrRank(kind));
            senders[i].OnTap(() =>
            {
                Data.hongBaoLeiXing = kind;
                Screens.OpenHongBaoLeiXing();
            });
        }
        view.sheTuan_sp.OnTap(() => Choose(Tab.Alliance));
        view.fa_sp.OnTap(() => Choose(Tab.Send));
        view.qiang_sp.OnTap(() => Choose(Tab.Grab));
        view.guanBi_sp.OnTap(Screens.CloseShiLiHongBao);
        view.Btn_paiHang_sp.OnTap(() =>
        {
            if (dangQianYe == Tab.Grab) MsgShiLiHongBao.Instance.ReqQiangHongBaoPaiHang();
            else if (dangQianYe == Tab.Send) MsgShiLiHongBao.Instance.ReqFaHongBaoPaiHang();
        });
        view.help_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Text(RulesText)));
        rows = new(view.Grid_equip_go, static (row, packet) => row.Init(packet));
    }

    public override void OnOpen()
    {
        ShowWhatComes();
        view.Panel_equip_pn.Depth = view.depth + 1;
        if (view.UIEffect_go.Get<Panel>() is { } effect) effect.Depth = view.depth + 2;
        view.gongGao_pn.Depth = view.depth + 3;
        view.UIEffect_go.Active = false;
        dangQianYe = Tab.Alliance;
        view.sheTuan_sp.Value = true;
        ShowPage();
        While(open: MsgShiLiHongBao.AlliancePacketsTold, upDateSheTuan);
        While(open: MsgShiLiHongBao.AlliancePacketTaken, lingQuSheTuan);
        While(open: MsgShiLiHongBao.GivingTold, upDateFaHongBao);
        While(open: MsgShiLiHongBao.PacketsTold, upDateQiangHongBao);
        While(open: MsgShiLiHongBao.AlliancesTold, () => ShowRanking(ShiLiHongBaoData.RankType.gonghui));
        While(open: MsgShiLiHongBao.GiversTold, () => ShowRanking(ShiLiHongBaoData.RankType.fa));
        While(open: MsgShiLiHongBao.LuckiestTold, () => ShowRanking(ShiLiHongBaoData.RankType.qiang));
        While(open: MsgShiLiHongBao.TakersTold, () => ShowRanking(ShiLiHongBaoData.RankType.dange));
        While(open: MsgRequestManage.Renewed, Ask);
        WhenRefused<Request12227>(Ask);      // it was yesterday's
        WhenRefused<Request12235>(Ask);      // others were faster
        Ask();
        ShowPackets();      // those known since the sign-in can be taken at once
    }

    void Ask()
    {
        asked = "";
        MsgShiLiHongBao.Instance.AskForAll();
        MsgShiLiHongBao.Instance.ReqHuoQuFaHongBaoXinXi();
    }

    /// <summary>The packets of the alliance's level, copper, gold and soul.</summary>
    static JSCLuckyMoneyCfg?[] Offered()
    {
        var level = CfgMgr.Instance.GetUnionUpgradeCfg((int)ZORUR.GameDataMgr.shiLiData.unionLv);
        return [.. new[] { level?.copperLuckyID, level?.goldLuckyID, level?.soulLuckyID }.Select(static id => CfgMgr.Instance.GetLuckyMoneyCfg(id ?? 0))];
    }

    static string NameOf(int item) => CfgMgr.Instance.GetItemCfg(item)?.name ?? "";

    void ShowWhatComes()
    {
        foreach (var (place, row) in places.Zip(Offered()))
        {
            place.Best.Text = Nobody;
            place.Shares.Text = Text(Shares, HasRoom, 0, row?.luckyNum);
            place.Total.Text = $"{row?.itemNum}{NameOf(row?.itemID ?? 0)}";
        }
    }

    void setQiangZhuangTai()
    {
        foreach (var place in places)
        {
            place.Taken.Object.Active = place.Empty.Object.Active = false;
            place.Seal.Object.Active = true;
        }
        UpdateRedHint();
    }

    void UpdateRedHint()
    {
        view.shiliNP_go.Active = Data.GetShiliRedBagHint();
        view.qiangNP_go.Active = Data.GetChengyuanRedBagHint();
    }

    void upDateSheTuan(uint? problem)
    {
        if (problem is MsgShiLiHongBao.NothingLeft)
        {
            FloatTextMgr.Show(CfgMgr.Instance.GetFloatTextCfg((int)MsgShiLiHongBao.NothingLeft)?.file ?? "");
            return;
        }
        ShowPackets();
    }

    void ShowPackets()
    {
        setQiangZhuangTai();
        foreach (var packet in Data.gongHuiHongBaoXinXi)
        {
            if (CfgMgr.Instance.GetLuckyMoneyCfg((int)packet.luckyID) is not { moneyType: >= 1 and <= 3 } row) continue;
            var place = places[row.moneyType - 1];
            var hasRoom = ShiLiHongBaoData.HasRoom(packet.luckyID, packet.getNum);
            place.Packet = packet.luckyUID;
            place.Best.Text = packet.maxRoleName is { Length: > 0 } luckiest ? luckiest : Nobody;
            place.Shares.Text = Text(Shares, hasRoom ? HasRoom : IsFull, packet.getNum, row.luckyNum);
            place.Total.Text = $"{row.itemNum}{NameOf(row.itemID)}";
            place.Taken.Object.Active = packet.state == 1;
            place.Seal.Object.Active = packet.state != 1;
            place.Empty.Object.Active = packet.state != 1 && !hasRoom;
        }
    }

    /// <summary>The packet that was asked for last: a second tap before the answer must not ask again.</summary>
    string asked = "";

    void TakeOrRank(int kind)
    {
        var place = places[kind];
        if (place.Taken.Object.Active || place.Empty.Object.Active) MsgShiLiHongBao.Instance.ReqGongHuiPaiHang((uint)kind + 1);
        else if (place.Packet != "" && place.Packet != asked) MsgShiLiHongBao.Instance.ReqLingQuHongBao(asked = place.Packet);
    }

    void lingQuSheTuan()
    {
        view.UIEffect_go.Active = true;
        After(MsgShiLiHongBao.BurstSeconds, () => view.UIEffect_go.Active = false);
    }

    void upDateFaHongBao()
    {
        MsgShiLiHongBao.Instance.ReqHuoQuLingQuXinXi();
        view.faFangCiShu_txt.Text = Counted(Data.sendTimes, ShiLiHongBaoData.Limits?.luckySendTimes ?? 0);
    }

    static string Counted(uint used, int most) => Text(Shares, used < most ? HasRoom : IsFull, used, most);

    void upDateQiangHongBao()
    {
        Data.qiangHongBaoPaiXu();
        view.ciShu_txt.Text = Counted(Data.getTimes, ShiLiHongBaoData.Limits?.luckyRobTimes ?? 0);
        rows?.Show(Data.luckyMondyList, isKept: true);
        var log = new StringBuilder();
        foreach (var taken in Data.luckyMoneyGetList)
        {
            var item = NameOf(CfgMgr.Instance.GetLuckyMoneyCfg((int)taken.luckyID)?.itemID ?? 0);
            log.Append(Text(LogLine, Name(taken.getRoleID, taken.getRoleName), Name(taken.sendRoleID, taken.sendRoleName),
                taken.getValue.ToString(CultureInfo.InvariantCulture) + item)).Append('\n');
        }
        view.qiangDaoDeHongBao_txt.Text = log.ToString();
        view.qiangDaoDeHongBao_txt.FitCollider();      // the whole text can be dragged
        view.gongGao_pn.Object.Get<ScrollView>()?.ResetPosition();
        UpdateRedHint();

        static string Name(uint id, string? name) => Text(id == Player.ID ? Own : Other, name);
    }

    void ShowRanking(ShiLiHongBaoData.RankType ranking)
    {
        Data.paiHangBangPaiXu();
        Data.rankType = ranking;
        Screens.OpenHongBaoPaiHang();
        UpdateRedHint();
    }

    void Choose(Tab tab)
    {
        if (dangQianYe == tab) return;
        dangQianYe = tab;
        ShowPage();
        switch (tab)
        {
            case Tab.Alliance:
                setQiangZhuangTai();
                MsgShiLiHongBao.Instance.ReqQingQiuHongBao();
                break;
            case Tab.Send: MsgShiLiHongBao.Instance.ReqHuoQuFaHongBaoXinXi(); break;
            case Tab.Grab:
                rows?.Show(Data.luckyMondyList);
                MsgShiLiHongBao.Instance.ReqHuoQuLingQuXinXi();
                break;
        }
    }

    void ShowPage()
    {
        view.sheTuan_go.Active = dangQianYe == Tab.Alliance;
        view.faHongBao_go.Active = dangQianYe == Tab.Send;
        view.qiangHongBao_go.Active = dangQianYe == Tab.Grab;
        view.Btn_paiHang_sp.Object.Active = dangQianYe != Tab.Alliance;
    }
}

/// <summary>A red packet of a member.</summary>
[Template(NAME)]
public sealed partial class QiangHongBaoItem : ItemBase
{
    public const string NAME = "UI/ShiLiHongBaoUI/QiangHongBaoItem";

    public void Init(LuckyMoneyRecord packet)
    {
        var row = CfgMgr.Instance.GetLuckyMoneyCfg((int)packet.luckyID);
        tuBiao_sp.SpriteName = row?.moneyType switch
        {
            1 => "tubiao_qianbi",
            2 => "huobiicon_yuanbao",
            3 => "daojutubiao_Peiyangdan",
            _ => tuBiao_sp.SpriteName
        };
        var isEmpty = !ShiLiHongBaoData.HasRoom(packet.luckyID, packet.getNum);
        var isOpen = packet.state == 0 && !isEmpty;
        qiang_go.Active = isOpen;
        yiQiang_go.Active = !isOpen;
        yiQiangWan_sp.Object.Active = isEmpty;
        Btn_yiQiang_sp.Object.Active = !isEmpty;
        if (mTransform!.Object.Get<BoxCollider>() is { } box) box.Enabled = !isOpen;      // only its button answers while there is something to take
        name_txt.Text = packet.sendName ?? "";
        shuLiang_txt.Text = $"{packet.getNum}/{row?.luckyNum}";
        Btn_qiangHongBao_sp.OnTapOnce(() => MsgShiLiHongBao.Instance.ReqQiangHongBao(packet.luckyUID));
        mTransform.Object.OnTap(() => MsgShiLiHongBao.Instance.ReqDanGeHongBaoJiLu(packet.luckyUID));
    }
}

[Template("UI/Union/ShiLiHongBaoFace")]
public partial class ShiLiHongBaoUIPanel : PanelBase
{
    [At("sheTuan_go/s_jingBi_go/seal_sp")] public Sprite sealJinBi_sp;
    [At("sheTuan_go/s_yuanBao_go/seal_sp")] public Sprite sealYuanBao_sp;
    [At("sheTuan_go/s_wuHun_go/seal_sp")] public Sprite sealWuhun_sp;
}
