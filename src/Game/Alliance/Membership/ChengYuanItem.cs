using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A member of the alliance, or somebody who wants to become one.</summary>
[Template(NAME)]
public sealed partial class ChengYuanItem : ItemBase
{
    public const string NAME = "UI/ShiLiUI/ChengYuanItem";
    const int PowerText = 60098;

    Response12189.UnionMemberInfo? shown;

    /// <summary>The frame that tells an office; null for none.</summary>
    public static string? FrameOf(uint office) => office switch { 1 => "kuangzijin", 2 => "kuangziyin", 3 => "kuangzipt", _ => null };

    public void chengYuanSetPanel(Response12189.UnionMemberInfo member)
    {
        shown = member;
        ShowPart(isMember: true);
        ShowHead(member.icon, member.vipLv);
        cy_name_txt.Text = member.roleName;
        gongXie_txt.Text = member.contribute.ToString(CultureInfo.InvariantCulture);
        cy_zhanLi_txt.Text = Text(PowerText, member.power);
        cy_dengJi_txt.Text = member.lv.ToString(CultureInfo.InvariantCulture);
        zuiJingDengLu_txt.Text = ZORUR.GameDataMgr.shiLiData.IsHere(member) ? Text(Texts.Online) : JSUtil.DateStringFromNow(member.loginTime);
        zhiWei_txt.Text = CfgMgr.Instance.GetUnionPrivilegeCfg((int)member.position)?.name ?? "";
        if (FrameOf(member.position) is { } frame) waiKuang_sp.SpriteName = frame;
        mTransform!.Object.OnTap(thisClick);
    }

    public void shengQingSetPanel(Response12203.ApplyMemberInfo applicant)
    {
        ShowPart(isMember: false);
        ShowHead(applicant.icon, applicant.vipLv);
        sq_dengJi_txt.Text = Text(Texts.Lv, applicant.lv);
        sq_name_txt.Text = applicant.roleName;
        sq_zhanLi_txt.Text = applicant.power.ToString(CultureInfo.InvariantCulture);
        But_tongYi_sp.OnTap(() => MsgShiLi.Instance.ReqTongYiRuHui(applicant.roleID));
        But_juJue_sp.OnTap(() => MsgShiLi.Instance.ReqJuJueRuHui(applicant.roleID));
    }

    void ShowPart(bool isMember)
    {
        qiTaXinXi_go.Active = waiKuang_sp.Object.Active = isMember;
        shengQing_go.Active = !isMember;
        if (mTransform!.Object.Get<BoxCollider>() is { } box) box.Enabled = isMember;
    }

    void ShowHead(string? icon, uint vip)
    {
        Player_sp.SpriteName = icon ?? "";
        vipLv_txt.Text = vip.ToString(CultureInfo.InvariantCulture);
    }

    void thisClick()
    {
        if (shown is { } member && member.roleID != Player.ID)
            Screens.OpenShiLiGuanLiCaoZuo(member.roleID, member.position, member.roleName, member.lv, member.icon ?? "");
    }
}
