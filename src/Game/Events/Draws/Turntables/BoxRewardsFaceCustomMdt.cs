namespace Bannerhall.Game;

[Template("UI/Draws/BoxRewardsCustomFace")]
public partial class BoxRewardsCustomUIPanel : PanelBase;

/// <summary>What a box of the discount wheel holds, how many points it asks for, and the button that claims it.</summary>
[Screen(PanelID.BoxRewardsCustomFace, "BoxRewardsCustomFace")]
public sealed partial class BoxRewardsFaceCustomMdt : MediatorBase<BoxRewardsCustomUIPanel>
{
    const int Points = 1657;

    static YouhuizhuanoanData data => ZORUR.GameDataMgr.youhuizhuanpanData;
    int cur_id;
    JSCDiscountTurntableRewardBoxCfg? cfg;
    InstanceIconItem[] _iconList = [];

    public override int needPanelNum => 1;

    public void SetData(int boxId) => (cur_id, cfg) = (boxId, CfgMgr.Instance.GetDiscountTurntableRewardBoxCfg(boxId));

    public override void OnInit()
    {
        view.Button_ok_go.OnTap(OnBtnOk);
        view.CloseBtn_go.OnTap(Screens.CloseBoxRewardsCustomFace);
        _iconList = [.. view.Grid_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public override void OnOpen()
    {
        CloseWith(ActitityType.youhui_zhuanpan);
        view.Label_Activeness_txt.Text = Text(Points, data.cur_jifen, cfg?.count ?? 0);
        SetBtnState(data.IsCanLingqu(cur_id));
        view.Label_btn_txt.Text = Text(
            data.boxList.Exists(box => box.id == cur_id && box.state == Response30102.Box.Claimed) ? Texts.ChestIsClaimed : Texts.ClaimChest);
        foreach (var icon in _iconList) icon.mTransform!.Object.Active = false;
        foreach (var (icon, reward) in _iconList.Zip(Items.GetItemList(cfg?.item ?? "")))
        {
            // Points of the bounty are worth nothing once it is over.
            if (!ZORUR.GameDataMgr.moneyRewardData.Shows(reward.id)) continue;
            icon.mTransform!.Object.Active = true;
            icon.ShowGoods((int)reward.id, (int)reward.num);
        }
        view.Grid_grd.Reposition();
    }

    public override void OnClose()
    {
        foreach (var icon in _iconList) icon.Clear();
    }

    void SetBtnState(bool isOn)
    {
        JSUtil.SetButtonState(view.Button_ok_go, isOn);
        view.Label_btn_txt.OutlineColor = view.Label_btn_txt.OutlineColor with { A = isOn ? 1 : 0 };
        view.Label_btn_txt.UsesGradient = isOn;
    }

    void OnBtnOk()
    {
        if (data.IsCanLingqu(cur_id)) MsgYouhuiZhuanPan.Instance.ReqBoxLingqu(cur_id);
        Screens.CloseBoxRewardsCustomFace();
    }
}
