using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Who may join, and from which level.</summary>
[Screen(PanelID.ShiLiRuHuiQuanXianFace, "ShiLiRuHuiQuanXian", Field = "shiLiRuHuiQuanXianFace")]
public sealed partial class ShiLiRuHuiQuanXianFaceMdt : MediatorBase<ShiLiRuHuiQuanXianUIPanel>
{
    const int HighestLevel = PlayerData.PLAYER_MAX_LEVEL;

    List<string> levelList = [];
    int leiXing, level;

    public override int needPanelNum => 1;

    public override void OnInit()
    {
        view.Btn_lxZuo_sp.OnEachTap(() => ShowRule(leiXing - 1));
        view.Btn_lxYou_sp.OnEachTap(() => ShowRule(leiXing + 1));
        view.Btn_djZuo_sp.OnEachTap(() => ShowLevel(level - 1));
        view.Btn_djYou_sp.OnEachTap(() => ShowLevel(level + 1));
        view.Btn_QueRen_sp.OnTap(() => MsgShiLi.Instance.ReqSheZhiTiaoJian((uint)leiXing,
            level < 1 ? 0 : uint.Parse(levelList[level], CultureInfo.InvariantCulture)));
        view.Btn_QuXiao_sp.OnTap(Screens.CloseShiLiRuHuiQuanXian);
    }

    public override void OnOpen()
    {
        var data = ZORUR.GameDataMgr.shiLiData;
        var first = CfgMgr.Instance.GetFunctionCfg(Function.Alliance)?.level ?? 1;
        levelList = [Text(Texts.NoLimit),
            .. Enumerable.Range(first, Math.Max(0, HighestLevel + 1 - first)).Select(static it => it.ToString(CultureInfo.InvariantCulture))];
        ShowRule((int)data.enterType);
        // A limit that is not on offer shows as none.
        ShowLevel(data.enterLv >= first && data.enterLv <= HighestLevel ? (int)data.enterLv - first + 1 : 0);
    }

    void ShowRule(int rule)
    {
        var rules = ShiLiItem.JoinRules;
        leiXing = (rule + rules.Count) % rules.Count;
        view.shengQingLeiXing_txt.Text = Text(rules[leiXing]);
    }

    void ShowLevel(int index)
    {
        level = (index + levelList.Count) % levelList.Count;
        view.dengJiXianZhi_txt.Text = levelList[level];
    }
}

[Template("UI/Union/ShiLiRuHuiQuanXianFace")]
public partial class ShiLiRuHuiQuanXianUIPanel : PanelBase;

/// <summary>Edits the notice, or how members reach each other outside the game.</summary>
[Screen(PanelID.ShiLiGongGaoXiuGaiFace, "ShiLiGongGaoXiuGai", Field = "shiLiGongGaoXiuGaiFace")]
public sealed partial class ShiLiGongGaoXiuGaiFaceMdt : MediatorBase<ShiLiGongGaoXiuGaiUIPanel>
{
    const int Notice = 1, Contact = 2;
    const int NoticeTitle = 60168, ContactTitle = 60244;

    public int type = Notice;

    public override int needPanelNum => 1;

    static ShiLiData Data => ZORUR.GameDataMgr.shiLiData;

    public override void OnInit()
    {
        view.Btn_guanBi_sp.OnTap(Screens.CloseShiLiGongGaoXiuGai);
        view.Btn_xiuGai_sp.OnTap(Confirm);
        view.shuRuKuang_ip.Submitted.Set(_ => Confirm());
    }

    public override void OnOpen()
    {
        if (type is not (Notice or Contact)) return;
        view.biaoTi_txt.Text = Text(type == Notice ? NoticeTitle : ContactTitle);
        view.ziShuXianZhi_txt.Object.Active = type == Notice;
        view.shuRuKuang_ip.MaxLength = type == Notice ? AllianceRules.LongestNotice : AllianceRules.LongestContact;
        view.shuRuKuang_ip.Value = type == Notice ? Data.announcement : Data.qqQun;
    }

    void Confirm()
    {
        var text = view.shuRuKuang_ip.Value;
        if (text == "")
        {
            Say(Texts.NothingTyped);
            return;
        }
        Once(open: type == Contact ? MsgShiLi.ContactTold : MsgShiLi.NoticeTold, Screens.CloseShiLiGongGaoXiuGai);
        if (type == Contact) MsgShiLi.Instance.ReqQqQunXiuGai(text);
        else MsgShiLi.Instance.ReqXiuGaiGongGao(text);
    }
}

[Template("UI/Union/ShiLiGongGaoXiuGaiFace")]
public partial class ShiLiGongGaoXiuGaiUIPanel : PanelBase;

partial class FaceCenter
{
    public void OpenShiLiGongGaoXiuGai(int type) => Open(ref shiLiGongGaoXiuGaiFace, mdt => mdt.type = type);
}
