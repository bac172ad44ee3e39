namespace Bannerhall.Game;

/// <summary>One mail with what lies in it.</summary>
[Screen(PanelID.YouJianChaKanFace, "YouJianChaKan")]
public sealed partial class YouJianChaKanFaceMdt : MediatorBase<YouJianChaKanUIPanel>
{
    RewardIcons contents = null!;
    string mailId = "";
    YouJianData.MailList mail = new();

    public override int needPanelNum => 3;

    public void setData(string mailId)
    {
        this.mailId = mailId;
        mail = ZORUR.GameDataMgr.youJianData.GetMailById(mailId) ?? mail;
    }

    public override void OnInit()
    {
        contents = new(view.GridBtn_go, view.jiangLi_go, view.Item_pn, place: "JiangLi_inicon");
        view.Back_btn.OnTap(Screens.CloseYouJianChaKan);
        view.Btn_lingQu_sp.OnTap(() => MsgYouJian.Instance.ReqLingQuFuJian(mailId));
    }

    public override void OnOpen()
    {
        (view.neiRong_pn.Depth, view.Item_pn.Depth) = (view.depth + 1, view.depth + 2);
        While(open: MsgYouJian.Claimed, () =>
        {
            setData(mailId);
            setPanel();
        });
        setPanel();
    }

    void setPanel()
    {
        (view.biaoTi_txt.Text, view.neiRong_txt.Text) = (GameName.In(mail.subject), GameName.In(mail.content));
        if (view.neiRong_txt.Get<BoxCollider>() is { } box) box.Size = new Vector3(view.neiRong_txt.Width, view.neiRong_txt.Height, 0);
        view.neiRong_pn.Get<ScrollView>()?.ResetPosition();

        view.ItemList_go.Active = view.hanFuJian_go.Active = mail.itemList.Count > 0;
        if (mail.itemList.Count == 0) return;
        if (mail.state <= YouJianData.Unclaimed)
        {
            var isOpen = mail.state != YouJianData.Settled;
            JSUtil.SetButtonState(view.Btn_lingQu_sp.Object, isOpen);
            view.Btn_lingQu_txt.Text = Text(isOpen ? Texts.Claim : Texts.Claimed);
        }
        contents.Show([.. mail.itemList.Select(static item => new Items(item.itemID, item.itemNum))]);
    }
}

[Template("UI/Social/YouJianChaKanFace")]
public partial class YouJianChaKanUIPanel : PanelBase;

/// <summary>Says that a mail has come, and goes.</summary>
[Screen(PanelID.YouJianTanChuangFace, "YouJianTanChuang", Field = "youJianTanCHuangFaceMdt")]
public sealed partial class YouJianTanChuangFaceMdt : MediatorBase<YouJianTanChuangUIPanel>
{
    public override void OnInit() { }

    public override void OnOpen()
    {
        var sign = view.tiShiTips_sp.Object;
        sign.Active = true;
        foreach (var tween in sign.GetAll<Tween>())
        {
            tween.ResetToBeginning();
            tween.PlayForward();
        }
        sign.Get<TweenPosition>()!.Finished.Set(() =>
        {
            sign.Alive()?.Active = false;
            Screens.CloseYouJianTanChuang();
        });
    }
}

[Template("UI/Social/YouJianTanChuangFace")]
public partial class YouJianTanChuangUIPanel : PanelBase;

partial class FaceCenter
{
    public void OpenYouJianChaKan(string mailId) => Open(ref youJianChaKanFaceMdt, mdt => mdt.setData(mailId));
}
