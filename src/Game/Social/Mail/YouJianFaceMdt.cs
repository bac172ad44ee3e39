namespace Bannerhall.Game;

/// <summary>All mails; one button empties them all.</summary>
[Screen(PanelID.YouJianFace, "YouJian", Field = "youJianFace")]
public sealed partial class YouJianFaceMdt : MediatorBase<YouJianUIPanel>
{
    ListRows<YouJianItem, YouJianData.MailList>? rows;
    string claimAll = "";

    public override int needPanelNum => 2;

    static YouJianData Mails => ZORUR.GameDataMgr.youJianData;

    public override void OnInit()
    {
        view.Btn_guanBi_sp.OnTap(Screens.CloseYouJian);
        claimAll = view.lingQuTips_lb.Text;
        view.Btn_yiJianLingQu_sp.OnTap(MsgYouJian.Instance.ReqYiJianLingQu);
        rows = new(view.Grid_equip_go, static (row, mail) => row.setPanel(mail));
    }

    public override void OnOpen()
    {
        view.Panel_equip_pn.Depth = view.depth + 1;
        While(open: MsgYouJian.Told, () => upDataPanel(isKept: true));
        While(open: MsgYouJian.AllClaimed, yiJianLingQu);
        upDataPanel(isKept: IsBack);
    }

    void upDataPanel(bool isKept)
    {
        view.kongYouXiang_txt.Object.Active = Mails.youJianLieBiao.Count == 0;
        Mails.paiXu();
        rows?.Show(Mails.youJianLieBiao, isKept);
        JSUtil.SetButtonState(view.Btn_yiJianLingQu_sp.Object, Mails.NeedsPlayer);
        if (Mails.NeedsPlayer) view.lingQuTips_lb.Text = claimAll;      // there is more than what was claimed last
    }

    void yiJianLingQu()
    {
        JSUtil.SetButtonState(view.Btn_yiJianLingQu_sp.Object, false);
        view.lingQuTips_lb.Text = Text(Texts.RewardIsClaimed);
    }
}

[Template("UI/Social/YouJianFace")]
public partial class YouJianUIPanel : PanelBase;

/// <summary>One mail of the list; a tap opens it.</summary>
[Template(NAME)]
public sealed partial class YouJianItem : ItemBase
{
    public const string NAME = "UI/YouJianUI/YouJianItem";
    const int System = 58008, EightHours = 28800;

    [At("touXiang_go/Icon")] SceneObject iconPlace;

    InstanceIconItem icon;
    YouJianData.MailList item = new();

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(iconPlace, IconType.Icon_goods);
        viewGO.OnTap(Open);
    }

    public void setPanel(YouJianData.MailList mail)
    {
        item = mail;
        biaoTi_txt.Text = GameName.In(mail.subject);
        faJianRen_txt.Text = mail.sendName == "" ? Text(System) : mail.sendName;
        (string Picture, int Width, int Height)? mark = mail.state switch
        {
            YouJianData.Unread => ("Weidubiaoshi", 100, 56),
            YouJianData.Settled => ("Yidubiaoshi", 100, 56),
            YouJianData.Unclaimed => ("fujianyilingqu", 184, 40),
            _ => null,
        };
        if (mark is { } shown) (zhuangTai_sp.SpriteName, zhuangTai_sp.Width, zhuangTai_sp.Height) = shown;
        shiJian_txt.Text = JSUtil.GetYYMMDD(mail.sendTime + EightHours);

        var hasItems = mail.itemList.Count > 0;
        tuBiao_sp.Object.Active = !hasItems;
        iconPlace.Active = hasItems;
        if (hasItems) icon.SetIconType(mail.itemList[0].itemID, static goods => ((UI_Icon_goods)goods).SetNumberState(false));
    }

    /// <summary>A mail without items is told to be read each time, one with items only at first.</summary>
    void Open()
    {
        Screens.OpenYouJianChaKan(item.mailID);
        if (item.itemList.Count > 0 && ZORUR.GameDataMgr.youJianData.GetMailById(item.mailID)?.state != YouJianData.Unread) return;
        MsgYouJian.Instance.ReqYueDuYouJian(item.mailID, item.itemList.Count);
    }
}
