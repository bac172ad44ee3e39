namespace Bannerhall.Game;

// What a VIP level brings, and its gift bag.
partial class VipFaceMdt
{
    const int BagOf = 3505, NeedsLevel = 3893;

    void Browse(int by)
    {
        _lookVipLv = GetVipLv((long)_lookVipLv + by);
        _lookVip = Vip.GetVipUnit(_lookVipLv);
        UpdataVipPanel();
    }

    void UpdataVipPanel()
    {
        if (_lookVip is not { cfg: { } row }) return;
        (view.Button_left_go.Active, view.Button_right_go.Active) = (_lookVip.vipLv > 0, _lookVip.vipLv < Vip.VIP_MAX_LV);
        view.Sprite_des_lv_sp.Text = Text(Texts.VipLevel, row.vip_level);
        view.Label_des_txt.Text = _lookVip.privilegeDes;
        view.Panel_des_pn.Get<ScrollView>()?.ResetPosition();
        view.Label_reward_tip_txt.Text = Text(BagOf, row.vip_name);
        (view.Label_yuanjia_txt.Text, view.Label_xianjia_txt.Text) = (JSUtil.GetOverdue($"{row.money}"), $"{row.off_money}");
        UpdateVipRewardBtnState();
        var items = Items.GetItemList(row.award);
        for (var i = 0; i < _rewardList.Count; i++)
            if (i < items.Count) _rewardList[i].Refresh(items[i].id, items[i].num);
            else _rewardList[i].Clear();
    }

    void UpdateVipRewardBtnState()
    {
        if (_lookVip is not { } level) return;
        var isOffered = level is { isActive: true, rewardState: 0 };
        view.Label_buy_txt.Text = !level.isActive ? Text(NeedsLevel, level.vipLv) : Text(isOffered ? Texts.Buy : Texts.BoughtAlready);
        JSUtil.SetButtonState(view.Button_buy_go, isOffered);
        view.Sprite_redPoint_go.Object.Active = isOffered;
    }

    void OnBuyVipRewards()
    {
        if (_lookVip is { cfg: { } row, vipLv: var level })
            Offers.Buy(Text(BagOf, row.vip_name), row.off_money, () => MsgVip.Instance.ReqBuyViplvReward(level));
    }
}

/// <summary>One thing of a gift bag.</summary>
public sealed class vip_reward : ItemBase
{
    InstanceIconItem icon;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(viewGO, IconType.Icon_goods);
    }

    public void Refresh(uint id, uint num)
    {
        mTransform!.Object.Active = true;
        icon.ShowGoods(id, num);
    }

    public void Clear() => mTransform!.Object.Active = false;

    public override void OnDestroy()
    {
        icon.Clear();
        base.OnDestroy();
    }
}
