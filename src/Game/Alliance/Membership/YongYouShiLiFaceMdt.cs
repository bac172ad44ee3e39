using System.Globalization;
using System.Text;

namespace Bannerhall.Game;

/// <summary>The own alliance: its members, what has happened, and for those in office the applicants.</summary>
[Screen(PanelID.YongYouShiLiFace, "YongYouShiLi")]
public sealed partial class YongYouShiLiFaceMdt : MediatorBase<YongYouShiLiUIPanel>
{
    const int Leave = 60058, Dissolve = 60059, ReallyDissolve = 60073, ReallyLeave = 60074, NoRight = 70079;
    const int EditNotice = 1, EditContact = 2;
    const float BetweenLooks = 10;

    ListRows<ChengYuanItem, Response12189.UnionMemberInfo>? members;
    ListRows<ChengYuanItem, Response12203.ApplyMemberInfo>? applicants;

    public override int needPanelNum => 1;

    static ShiLiData Data => ZORUR.GameDataMgr.shiLiData;

    public override void OnInit()
    {
        view.Bt_dongTai_sp.OnTap(dongTaiClick);
        view.Bt_guanLi_sp.OnTap(guanLiClick);
        view.Bt_sheZhi_sp.OnTap(Screens.OpenShiLiRuHuiQuanXian);
        view.Btn_xiuGaiQqQun_sp.OnTap(static () => Screens.OpenShiLiGongGaoXiuGai(EditContact));
        view.Bt_back_sp.OnTap(chengYuanClick);
        view.detailBack_go.OnTap(chengYuanClick);
        view.modifyBtn_sp.OnTap(OnNoticeClick);
        view.Bt_tuiChu_sp.OnTap(tuiChuClick);
        view.Bt_juJue_sp.OnTap(MsgShiLi.Instance.ReqYiJieJuJue);
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.Bt_guanLi_sp.Object, 80, NotifyType.NT_SHILI_SHENGQINGJIARU, 72, 16, 0);
        members = new(view.Grid_equip_go, static (row, member) => row.chengYuanSetPanel(member));
        applicants = new(view.Grid_shengQing_go, static (row, applicant) => row.shengQingSetPanel(applicant), means: static applicant => applicant.roleID);
    }

    public override void OnOpen()
    {
        SlideIn(view.jieMian_go);
        view.Panel_equip_pn.Depth = view.depth + 1;
        view.Panel_shengQing_pn.Depth = view.depth + 2;
        view.gongGao_pn.Depth = view.depth + 3;
        While(open: MsgShiLi.MembersTold, () => upDataChengYuan(isKept: true));
        While(open: MsgShiLi.ApplicantsTold, upDataDongTai);
        While(open: MsgShiLi.NewsTold, upDataShiJian);
        While(open: MsgShiLi.ContactTold, ShowContact);
        While(open: MsgShiLi.NoticeTold, () => view.notice_lb.Text = Data.announcement);
        Show(view.chengYuan_go);
        view.Bt_chengYuan_sp.Value = true;
        upDataChengYuan(isKept: IsBack);
        LookAgain();
    }

    /// <summary>Others join and leave while the player looks on.</summary>
    void LookAgain() => After(BetweenLooks, () =>
    {
        ZORUR.LoadingWhirlMgr.AskQuietly(MsgShiLi.Instance.ReqChenYuanXinXi);
        LookAgain();
    });

    static void SlideIn(SceneObject content)
    {
        const float seconds = 0.3f;
        content.Transform.LocalScale = Vector3.One;
        var (slide, fade, z) = (content.GetOrAdd<TweenPosition>(), content.GetOrAdd<TweenAlpha>(), content.Transform.LocalPosition.Z);
        (slide.From, slide.To, slide.Duration) = (new Vector3(0, -50, z), new Vector3(0, 0, z), seconds);
        (fade.From, fade.To, fade.Duration) = (0.4f, 1, seconds);
        slide.Restart();
        fade.Restart();
    }

    void Show(SceneObject page)
    {
        foreach (var other in new[] { view.chengYuan_go, view.dongTai_go, view.guanLi_go }) other.Active = other == page;
    }

    void upDataChengYuan(bool isKept)
    {
        Data.chengYuanPaiXu();
        var level = CfgMgr.Instance.GetUnionUpgradeCfg((int)Data.unionLv);
        view.shiLiName_txt.Text = Data.unionName;
        view.notice_lb.Text = Data.announcement;
        if (Data.chenYuanXinXiList is [var first, ..]) view.allyName_lb.Text = first.roleName;
        view.chengYuan_txt.Text = $"{Data.unionNum}/{level?.maxMember}";
        view.dengJi_txt.Text = Data.unionLv.ToString(CultureInfo.InvariantCulture);
        view.paiMing_txt.Text = Data.unionRank.ToString(CultureInfo.InvariantCulture);
        (view.Sprite_py_hp_sp.FillAmount, view.Label_pyLifeValue_txt.Text) = Data.Progress;
        view.qiZhi_sp.SpriteName = Data.banner;
        ShowContact();
        members?.Show(Data.chenYuanXinXiList, isKept);

        JSUtil.SetButtonState(view.modifyBtn_sp.Object, MayWrite, isActiveCollider: true);      // a tap on the grey one says why
        if (Data.myZhiWei is not (Office.Leader or Office.Elder or Office.Member)) return;
        view.Bt_tuiChu_txt.Text = Text(Data.myZhiWei == Office.Leader ? Dissolve : Leave);
        view.Bt_guanLi_sp.Object.Active = Data.myZhiWei != Office.Member;
    }

    /// <summary>Where nobody has written one, only the leader has something to see.</summary>
    void ShowContact()
    {
        view.qqQun_txt.Text = Data.qqQun;
        view.Btn_xiuGaiQqQun_sp.Object.Active = Data.myZhiWei == Office.Leader;
        view.group_txt.Object.Active = Data.qqQun != "" || Data.myZhiWei == Office.Leader;
    }

    void upDataDongTai()
    {
        applicants?.Show(Data.shengQingLieBiao, isKept: true);
        view.noApplicant_txt.Object.Active = Data.shengQingLieBiao.Count == 0;
    }

    void upDataShiJian()
    {
        var log = new StringBuilder();
        foreach (var it in Data.shiJieLieBiao)
            log.Append(JSUtil.FormatUIString(CfgMgr.Instance.GetUnionEventCfg((int)it.eventType)?.eventStr ?? "", it.mainRoleName,
                JSUtil.FormatTimeYYMMDD(it.eventTime))).Append('\n');
        view.dongTai_txt.Text = log.ToString();
        view.dongTai_txt.FitCollider();      // the whole text can be dragged
        view.gongGao_pn.Object.Get<ScrollView>()?.ResetPosition();
    }

    void dongTaiClick()
    {
        MsgShiLi.Instance.ReqShiLiShiJie();
        Show(view.dongTai_go);
        Grow(view.dongTai_go);
    }

    void guanLiClick()
    {
        MsgShiLi.Instance.ReqHuoQuShengQing();
        Show(view.guanLi_go);
        Grow(view.guanLi_go);
    }

    void chengYuanClick()
    {
        MsgShiLi.Instance.ReqChenYuanXinXi();
        Show(view.chengYuan_go);
        view.Bt_chengYuan_sp.Value = true;
    }

    static void Grow(SceneObject page)
    {
        var scale = page.GetOrAdd<TweenScale>();
        (scale.From, scale.To) = (Vector3.Zero, Vector3.One);
        scale.Restart();
    }

    static bool MayWrite => Data.myZhiWei <= Office.Elder;

    /// <summary>The notice is written by the leader and the elders.</summary>
    public static void OnNoticeClick()
    {
        if (MayWrite) Screens.OpenShiLiGongGaoXiuGai(EditNotice);
        else Say(NoRight);
    }

    /// <summary>An alliance ends with its leader: who has become one while he was asked is asked again.</summary>
    static void tuiChuClick() => Screens.Ask(static () => Text(Data.myZhiWei == Office.Leader ? ReallyDissolve : ReallyLeave),
        static () => MsgShiLi.Instance.ReqTuiChuShiLi(Data.unionID));
}

[Template("UI/Union/YongYouShiLiFace")]
public partial class YongYouShiLiUIPanel : PanelBase;
