using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What one can do with another member: look, talk, and by the own office more.</summary>
[Screen(PanelID.ShiLiGuanLiCaoZuoFace, "ShiLiGuanLiCaoZuo", Field = "shiLiGuanLiCaoZuoFace")]
public sealed partial class ShiLiGuanLiCaoZuoFaceMdt : MediatorBase<ShiLiGuanLiCaoZuoUIPanel>
{
    const int ReallyExpel = 60049, LowerRow = -40;

    public uint uid, positionId, uLevel;
    public string uName = "", banner = "";

    readonly OneAnswer profile = new();

    public override int needPanelNum => 1;

    public override void OnInit()
    {
        view.Btn_guanBi_sp.OnTap(Screens.CloseShiLiGuanLiCaoZuo);
        view.Btn_chaKan_sp.OnTap(LookAtLineup);
        view.Btn_liaoTian_sp.OnTap(Talk);
        view.Btn_quanXieGuanLi_sp.OnTap(() => Screens.OpenShiLiQuanXianSheZhi(uid, positionId));
        view.Btn_TianJiaHaoYou_sp.OnTap(() =>
        {
            if (ZORUR.GameDataMgr.buddyData.CanAddBuddy(uid, isTap: true)) MsgBuddy.Instance.ReqAddBuddy(uid);
        });
        view.Btn_tiChuGongHui_sp.OnTap(() => Screens.OpenDialogFace(Text(ReallyExpel), DialogType.Cancel_Sure, [Expel]));
    }

    public override void OnOpen()
    {
        view.name_txt.Text = uName;
        view.dengJi_txt.Text = uLevel.ToString(CultureInfo.InvariantCulture);
        view.Player_sp.SpriteName = banner;
        MsgHero.Instance.ReqCheckPlayerInfo(uid);
        var office = ZORUR.GameDataMgr.shiLiData.myZhiWei;
        if (office is Office.Leader or Office.Elder or Office.Member)
        {
            var (mayManage, mayExpel) = (office == Office.Leader, office == Office.Elder && positionId == Office.Member);
            view.Btn_quanXieGuanLi_sp.Object.Active = mayManage;
            view.Btn_tiChuGongHui_sp.Object.Active = mayExpel;
            view.button_go.Transform.LocalPosition = new Vector3(0, mayManage || mayExpel ? 0 : LowerRow, 0);
        }
        if (ChengYuanItem.FrameOf(positionId) is { } frame) view.waiKuang_sp.SpriteName = frame;
    }

    public override void OnClose() => profile.Forget();

    /// <summary>Asked for anew: it may be on its way still, or somebody else has been looked at meanwhile.</summary>
    void LookAtLineup()
    {
        profile.WaitFor(MsgHero.ProfileTold, about: uid, () => Screens.OpenTeamFace(uid, 0));
        MsgHero.Instance.ReqCheckPlayerInfo(uid);
    }

    void Talk()
    {
        var chat = ZORUR.GameDataMgr.liaoTianData;
        (chat.sendID, chat.sendName) = ((int)uid, uName);
        Screens.OpenLiaoTian(ChatTab.Private);
        Screens.CloseWanJiaXinXi();
    }

    void Expel()
    {
        MsgShiLi.Instance.ReqtiChuGongHui(uid);
        Screens.CloseShiLiQuanXianSheZhi();
        Screens.CloseShiLiGuanLiCaoZuo();
    }
}

[Template("UI/Union/ShiLiGuanLiCaoZuoFace")]
public partial class ShiLiGuanLiCaoZuoUIPanel : PanelBase;

/// <summary>The leader changes another member's office.</summary>
[Screen(PanelID.ShiLiQuanXianCaoZuoFace, "ShiLiQuanXianSheZhi", Field = "shiLiQuanXianSheZhiFace")]
public sealed partial class ShiLiQuanXianSheZhiFaceMdt : MediatorBase<ShiLiQuanXianSheZhiUIPanel>
{
    const int ReallyHandOver = 60050, ReallyExpel = 60049;

    public uint uid, positionId;

    public override int needPanelNum => 1;

    public override void OnInit()
    {
        view.Btn_guanBi_sp.OnTap(Screens.CloseShiLiQuanXianSheZhi);
        view.Btn_shengZhi_sp.OnTap(() => Do(MsgShiLi.Instance.ReqTiShengZhangLao));
        view.Btn_bianZhi_sp.OnTap(() => Do(MsgShiLi.Instance.ReqBianWeiHuiYuan));
        view.Btn_zhuanRang_sp.OnTap(() => AskFirst(ReallyHandOver, MsgShiLi.Instance.ReqZhuanRangHuiZhang));
        view.Btn_tiChuGongHui_sp.OnTap(() => AskFirst(ReallyExpel, MsgShiLi.Instance.ReqtiChuGongHui));
    }

    public override void OnOpen()
    {
        if (positionId is not (Office.Elder or Office.Member)) return;
        view.Btn_bianZhi_sp.Object.Active = positionId == Office.Elder;
        view.Btn_shengZhi_sp.Object.Active = positionId == Office.Member;
    }

    void AskFirst(int question, Action<uint> request) => Screens.OpenDialogFace(Text(question), DialogType.Cancel_Sure, [() => Do(request)]);

    void Do(Action<uint> request)
    {
        request(uid);
        Screens.CloseShiLiQuanXianSheZhi();
        Screens.CloseShiLiGuanLiCaoZuo();
    }
}

[Template("UI/Union/ShiLiQuanXianCaoZuoFace")]
public partial class ShiLiQuanXianSheZhiUIPanel : PanelBase;

partial class FaceCenter
{
    public void OpenShiLiGuanLiCaoZuo(uint uid, uint positionId, string uName, uint uLevel, string banner) =>
        Open(ref shiLiGuanLiCaoZuoFace, mdt => (mdt.uid, mdt.positionId, mdt.uName, mdt.uLevel, mdt.banner) = (uid, positionId, uName, uLevel, banner));

    public void OpenShiLiQuanXianSheZhi(uint uid, uint positionId) => Open(ref shiLiQuanXianSheZhiFace, mdt => (mdt.uid, mdt.positionId) = (uid, positionId));
}
