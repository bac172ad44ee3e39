using System.Globalization;

namespace Bannerhall.Game;

/// <summary>For a player without an alliance: those he could join, and a page to found his own.</summary>
[Screen(PanelID.ShiLiFace, "ShiLi")]
public sealed partial class ShiLiFaceMdt : MediatorBase<ShiLiUIPanel>
{
    const int NeedsVip = 70279, NameMissing = 60057, Price = 60090;
    const int VoiceGroup = 2;      // kind of the voice service

    ListRows<ShiLiItem, Response12183.UnionInfo>? rows;
    int leiXing;
    uint unionID, masterID;
    string groupId = "", masterName = "";

    public override int needPanelNum => 4;

    static ShiLiData Data => ZORUR.GameDataMgr.shiLiData;
    static uint Cost => (uint)(CfgMgr.Instance.GetUnionConfigCfg(1)?.createCostGold ?? 0);

    public override void OnInit()
    {
        view.btn_zuo_sp.OnEachTap(() => ShowRule(leiXing + 2));
        view.btn_you_sp.OnEachTap(() => ShowRule(leiXing + 1));
        view.BT_guanBi_sp.OnTap(static () => Screens.CloseShiLi(true));
        view.BT_chuangJieQueRen_sp.OnTap(Found);
        view.shuRuKuang_ip.Submitted.Set(_ => Found());
        view.BT_jiaRu_sp.OnTap(() => ShowPage(isFounding: false));
        view.back_btn.OnTap(() => ShowPage(isFounding: false));
        view.BT_chuangJie_sp.OnTap(ShowFounding);
        view.BT_xieGai_sp.OnTap(Screens.OpenJunQiXuanZe);
        view.But_kuaiSuJiaRu_sp.OnTap(MsgShiLi.Instance.ReqKuaiSuJiaRu);
        view.BT_chaZhao_sp.OnTap(Screens.OpenShiLiChaZhao);
        view.applyJoin_Btn.OnTap(() => MsgShiLi.Instance.ReqShenQingJiaRu(unionID, groupId));
        view.talk_Btn.OnTap(Talk);
        view.shuRuKuang_ip.MaxLength = AllianceRules.LongestName;
        rows = new(view.Grid_equip_go, (row, union) => row.setPanel(union, union.unionID == unionID),
            means: static union => (union.unionID, union.applyState));
    }

    public override void OnOpen()
    {
        view.chuangJieShiLi_pn.Depth = view.depth + 1;
        view.jiaRuShiLi_pn.Depth = view.depth + 2;
        view.Panel_equip_pn.Depth = view.depth + 3;
        While(open: Util.PulledDown, static () => MsgShiLi.Instance.ReqJiaRu(Data.curPage));
        While(open: MsgShiLi.ListTold, ShowList);
        While(open: JunQiXuanZeFaceMdt.BannerChosen, ShowBanner);
        While(open: ShiLiItem.Chosen, Select);
        ShowBanner();
        ShowPage(isFounding: false);
        view.huaFeiShuLiang_txt.Text = Cost.ToString(CultureInfo.InvariantCulture);
        Data.unionList.Clear();
        unionID = 0;
        MsgShiLi.Instance.ReqJiaRu(Data.curPage);
        ShowRule(0);
    }

    public override void OnClose() => Data.unionList.Clear();

    void ShowList()
    {
        Data.shengQingPaiXu();
        var isEmpty = Data.unionList.Count == 0;
        view.exist_go.Active = !isEmpty;
        view.noExist_go.Active = isEmpty;
        if (!isEmpty)
        {
            var chosen = Data.unionList.Find(union => union.unionID == unionID) ?? Data.unionList[0];
            Select(chosen.unionID, chosen.groupId ?? "");
        }
        rows?.Show(Data.unionList);
    }

    void Select(uint id, string group)
    {
        if (Data.unionList.Find(union => union.unionID == id) is not { } union) return;
        (unionID, groupId, masterID, masterName) = (id, group, union.masterID, union.masterName ?? "");
        view.allyName_lb.Text = masterName;
        view.notice_lb.Text = union.announcement ?? "";
    }

    void ShowBanner() => view.Player_sp.SpriteName = Data.junQiXiuGai;

    void ShowRule(int rule)
    {
        leiXing = rule % ShiLiItem.JoinRules.Count;
        view.jiaRuLeiXin_txt.Text = Text(ShiLiItem.JoinRules[leiXing]);
    }

    void ShowPage(bool isFounding)
    {
        view.jiaRuShiLi_pn.Object.Active = !isFounding;
        view.chuangJieShiLi_pn.Object.Active = isFounding;
    }

    void ShowFounding()
    {
        var level = Setting(Config.alliance_vip, -1);
        if (level < 0 || Player.VipLevel >= level) ShowPage(isFounding: true);
        else Say(NeedsVip, level);
    }

    void Talk()
    {
        var chat = ZORUR.GameDataMgr.liaoTianData;
        if (chat.privateMinLv >= 0 && Player.Level < chat.privateMinLv)
        {
            Say(Texts.PrivateChatFrom, chat.privateMinLv);
            return;
        }
        (chat.sendID, chat.sendName) = ((int)masterID, masterName);
        Screens.OpenLiaoTian(ChatTab.Private);
    }

    void Found()
    {
        if (!Player.IsGoldFulfil(Cost)) return;
        if (view.shuRuKuang_ip.Value == "") Say(NameMissing);
        else Screens.OpenDialogFace(Text(Price, Cost), DialogType.Cancel_Sure, [MakeGroup]);
    }

    /// <summary>The voice service gives the alliance a group first, where there is one.</summary>
    void MakeGroup()
    {
        if (Player.UnionID != 0) return;      // he was asked twice, or taken in somewhere meanwhile: this page is gone
        var group = $"union_{ZORUR.GameDataMgr.loginData.CurrentServerUnit.server_id}_{JSUtil.GetOnlyId()}";
        if (ZAD.PluginsSdkMgr.xunfeiPlugin == null)
        {
            Send(group);
            return;
        }
        ZEventCenter.AddEventListener(PluginsSdkMgr.XunFei_CreateWorldGroupInfo, OnGroup);
        PluginsSdkMgr.XunFei_CreateGroup.Raise(VoiceGroup, group);
    }

    void OnGroup(string group, int kind)
    {
        ZEventCenter.RemoveEventListener(PluginsSdkMgr.XunFei_CreateWorldGroupInfo, OnGroup);
        Send(group);
    }

    void Send(string group) => MsgShiLi.Instance.ReqChuangJie(view.shuRuKuang_ip.Value, Data.junQiXiuGai, (uint)leiXing, group);
}

[Template("UI/Union/ShiLiFace")]
public partial class ShiLiUIPanel : PanelBase
{
    [At("jiaRuShiLi_pn/Right_go/exist_go/unionInfo_lb/allyName_lb/name_lb")] public Label allyName_lb;
}

partial class FaceCenter
{
    /// <param name="isMainMsg">Whether the main city may ask for members and red packets from now on.</param>
    public void CloseShiLi(bool isMainMsg)
    {
        ZORUR.GameDataMgr.shiLiData.isMainMsg = isMainMsg;
        Close(shiLiFaceMdt);
    }
}
