using System.Globalization;

namespace Bannerhall.Game;

/// <summary>One offer of the recharge page. A tap buys it.</summary>
[Template("UI/Shop/VipFace", "Obj_recharge_go/RechargeGrid/card1")]
public sealed partial class vip_card : ItemBase
{
    const int GoldTier = 1, MonthCard = 2;      // vip_recharge.reward_type
    const int Bonus = 3515, EachDay = 3522, Runs = 3524, AtOnce = 3523;

    [At] SceneObject Sprite_corner;

    RechargeCardUnit? _card;

    /// <summary>Its place on the page.</summary>
    public int index;

    static VipData Vip => ZORUR.GameDataMgr.vipData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTapOnce(() =>      // whoever taps on his way here has not seen it yet
        {
            if (_card != null) MsgVip.Instance.ReqRecharge(_card.cardId);
        });
    }

    public void UpdateItem()
    {
        _card = Vip.GetRechargeCardUnit(index);
        mTransform!.Object.Active = _card != null;
        if (_card is not { cfg: { } row }) return;
        Label_rmb.Text = Text(Texts.PriceInYuan, _card.RMB);
        if (row.reward_type == GoldTier)
        {
            var left = (Vip.GetVipUnit()?.cfg?.rechargeDoubleCount ?? 0) - Vip.GetRechargeCount(_card.cardId);
            Label_buyed.Text = Text(Texts.GoldAmount, row.gold);
            Label_buy_count.Text = left.ToString(CultureInfo.InvariantCulture);
            Label_reward.Text = Text(Bonus, row.reward_num);
            Sprite_corner.Active = Label_reward.Object.Active = left >= 1;
        }
        else if (row.reward_type == MonthCard)
        {
            Label_buyed.Text = Text(AtOnce, row.gold);
            Label_reward.Text = Text(EachDay, row.activeDay, row.reward_num);
            Sprite_corner.Active = false;
            var isRunning = ZORUR.GameDataMgr.activityData.IsMonthCardRunning((int)_card.cardId);
            mTransform.Object.Get<BoxCollider>()!.Enabled = !isRunning;
            if (isRunning) Label_rmb.Text = Text(Runs);
        }
    }
}
