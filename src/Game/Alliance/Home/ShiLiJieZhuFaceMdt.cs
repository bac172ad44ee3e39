using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The alliance's home: who it is, and the ways to all that its members do together.</summary>
[Screen(PanelID.ShiLiJieZhuFace, "ShiLiJieZhu", Field = "shiLiJieZhuFace")]
public sealed partial class ShiLiJieZhuFaceMdt : MediatorBase<ShiLiJieZhuUIPanel>
{
    const int DotDepth = 80;
    const int NoticeCaption = 60111, RulesText = 60125;
    const int Board = 501, Shop = 6, MarqueeY = 80, MarqueeEnd = -300, ContestsFromLevel = 2;

    bool isAwardAsked;

    public override int needPanelNum => 1;

    static ShiLiData Data => ZORUR.GameDataMgr.shiLiData;

    public override void OnInit()
    {
        view.Btn_shiLi_sp.OnTap(Screens.OpenYongYouShiLi);
        view.Btn_shiLiHuoDong_sp.OnTap(static () =>
        {
            if (IsOpen(Function.AllianceEvents, isTip: true)) Screens.OpenShiLiHuoDong();
        });
        view.Btn_shiLiJiBai_sp.OnTap(Screens.OpenShiLiJiBai);
        view.Btn_shiLiZhan_sp.OnTap(Screens.OpenAllianceActivity);
        view.Btn_shiLiFuBen_sp.OnTap(static () =>
        {
            if (IsOpen(Function.AllianceDungeon, isTip: true) && ZORUR.GameDataMgr.shiliFubenData.IsOpenShiliFubenFace(true)) Screens.OpenShiliFubenFace();
        });
        view.Btn_paiHangBang_sp.OnTap(static () => Screens.OpenTopInfoFace(Board));
        view.Btn_shiLiShangDian_sp.OnTap(static () => Screens.OpenShopFace(Shop));
        view.Btn_meiRiLingQu_sp.OnTap(static () => MsgShiLi.Instance.ReqDailyAward(1));
        view.Btn_gongGao_sp.OnTap(YongYouShiLiFaceMdt.OnNoticeClick);
        view.Btn_shuoMing_sp.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Text(RulesText)));
        Mark(view.Btn_shiLi_sp, 104, 30, NotifyType.NT_SHILI_SHENGQINGJIARU);
        Mark(view.Btn_shiLiZhan_sp, 25, 75, NotifyType.NT_SHILI_UNION_ZHAN, NotifyType.NT_SHILI_ZHENGBA);
        Mark(view.Btn_shiLiJiBai_sp, 25, 90, NotifyType.NT_SHILI_JIBAI);
        Mark(view.Btn_shiLiFuBen_sp.Object, 110, 90, NotifyType.NT_SHILI_FUBEN);

        static void Mark(SceneObject button, float x, float y, params NotifyType[] types) =>
            ZORUR.NotifyMgr.CreatNotifyTemplateMC(button, DotDepth, [.. types], x, y, 0);
    }

    public override void OnOpen()
    {
        if (Data.isquit) return;      // the player has left: it only comes to light on the way out
        view.shang_go.Get<Panel>()?.Depth = view.depth + 1;
        view.gongGao_go.Get<Panel>()?.Depth = view.depth + 2;
        SlideIn(view.shang_go);
        Data.isMainMsg = true;
        While(open: MsgShiLi.MembersTold, () =>
        {
            Redraw();
            AskForAward();
        });
        While(open: MsgRequestManage.Renewed, () =>
        {
            isAwardAsked = false;
            AskForAward();
            MsgShiLi.Instance.ReqHuoQuJiBai();
            MsgShiLiHongBao.Instance.AskForAll();
        });
        While(open: MsgGrabInterService.Announced, ShowContest);      // whoever has just joined hears of it here
        While(open: MsgShiLi.NoticeTold, ShowNotice);
        While(open: MsgShiLi.AwardClaimed, () => view.RedPoint_sp.Object.Active = false);
        While(open: MsgShiLi.AwardTold, unclaimed => view.RedPoint_sp.Object.Active = unclaimed != 0);
        MsgUnionHelp.Instance.ReqUnionHelp(0, 0, 0);
        MsgShiLi.Instance.ReqHuoQuJiBai();
        MsgShiLi.Instance.ReqChenYuanXinXi();
        MsgShiLiHongBao.Instance.AskForAll();
        view.gongGao_go.Object.Active = true;
        ShowContest();
        view.Btn_shiLiFuBen_sp.Object.Active = !IsClosed(Function.AllianceDungeon);
        view.Btn_shiLiZhan_sp.Active = !IsClosed(Function.Mines) || !IsClosed(Function.AllianceWar);      // it leads to both
        isAwardAsked = false;
        AskForAward();
        MsgUnionBoss.Instance.ReqUnionBoss(MsgUnionBoss.Quietly);
        if (IsOpen(Function.AllianceDungeon)) MsgShiLi.Instance.ReqBossFaceInfo(0);
        if (Data.unionID != 0) Redraw();
    }

    /// <summary>Whether the award of the player's office waits. A founder learns of his office only while the home is open.</summary>
    void AskForAward()
    {
        if (isAwardAsked || Data.myZhiWei is not (Office.Leader or Office.Elder)) return;
        isAwardAsked = true;
        MsgShiLi.Instance.ReqDailyAward(0);
    }

    static bool IsContestTime =>
        JSUtil.isOverTime_H_M_S(21, 0, 0) && !JSUtil.isOverTime_H_M_S(22, 0, 0) && DateUtil.GetDayOfWeek(ZAD.TimeMgr.serverTime) != (int)DayOfWeek.Sunday;

    static void ShowContest() =>
        ZORUR.NotifyMgr.Notify(NotifyType.NT_SHILI_UNION_ZHAN,
            IsOpen(Function.Mines) && (IsContestTime || ZORUR.GameDataMgr.grabInterServiceData.unionStartTime == 0));

    static void SlideIn(SceneObject group)
    {
        group.Transform.LocalScale = Vector3.One;
        var (slide, z) = (group.GetOrAdd<TweenPosition>(), group.Transform.LocalPosition.Z);
        (slide.From, slide.To, slide.Duration) = (new Vector3(0, 130, z), new Vector3(0, 0, z), 0.3f);
        slide.Restart();
    }

    void Redraw()
    {
        Data.chengYuanPaiXu();
        view.Btn_meiRiLingQu_sp.Object.Active = Data.myZhiWei != Office.Member;

        var hasActivities = IsOpen(Function.AllianceEvents);
        var help = ZORUR.GameDataMgr.unionHelpData;
        view.shiliHuoDongNp_go.Active = hasActivities
            && (ZORUR.GameDataMgr.shiLiHongBaoData.GetRedBagHint() || help.GetCanReceiveState() || help.GetUnionCanHelpState());
        ShowEntry(hasActivities, view.hui_huoDong_sp, view.ui_deng_ps, view.huoDong_sp, "spr_b_403_5");
        ShowEntry(IsOpen(Function.AllianceDungeon), view.hui_fuBen_sp, view.ui_xuanwo_ps, view.fuBen_sp, "spr_b_402_4");
        view.zhan_sp.SpriteName = Data.unionLv > ContestsFromLevel ? "spr_b_109_0" : "spr_b_109_0c";

        var level = CfgMgr.Instance.GetUnionUpgradeCfg((int)Data.unionLv);
        view.name_txt.Text = Data.unionName;
        (view.process_sp.FillAmount, view.process_txt.Text) = Data.Progress;
        view.rankingNum_lb.Text = Data.unionRank.ToString(CultureInfo.InvariantCulture);
        view.unionLV_lb.Text = $"Lv:{Data.unionLv}";
        if (Data.chenYuanXinXiList is [var first, ..]) view.AllyName_lb.Text = first.roleName;
        view.unionLogo_sp.SpriteName = Data.banner;
        view.shuLiang_txt.Text = $"{Data.unionNum}/{level?.maxMember}";
        ShowNotice();
    }

    static void ShowEntry(bool isOpen, Sprite grey, SceneObject effect, Sprite picture, string name)
    {
        grey.Object.Active = !isOpen;
        effect.Active = isOpen;
        picture.SpriteName = isOpen ? name : name + "c";
    }

    /// <summary>Runs to the left until its end is gone.</summary>
    void ShowNotice()
    {
        view.gongGaoNeiRong_txt.Text = Text(NoticeCaption) + Data.announcement;
        if (view.gongGaoNeiRong_txt.Object.Get<TweenPosition>() is { } run) run.To = new Vector3(MarqueeEnd - view.gongGaoNeiRong_txt.Width, MarqueeY, 0);
    }
}

[Template("UI/Union/ShiLiJieZhuFace")]
public partial class ShiLiJieZhuUIPanel : PanelBase
{
    [At] public SceneObject Btn_shiLi_sp, Btn_shiLiJiBai_sp, Btn_shiLiZhan_sp;
    [At("Btn_shiLiHuoDong_sp/New Sprite")] public Sprite huoDong_sp;
    [At("Btn_shiLiZhan_sp/New Sprite")] public Sprite zhan_sp;
    [At("Btn_shiLiFuBen_sp/New Sprite")] public Sprite fuBen_sp;
    [At("shang_go/name_txt")] public Label name_txt;
}
