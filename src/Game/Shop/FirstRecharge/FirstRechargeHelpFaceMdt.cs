namespace Bannerhall.Game;

/// <summary>All three gifts for first recharges at once.</summary>
[Screen(PanelID.FirstRechargeHelpFace)]
public sealed partial class FirstRechargeHelpFaceMdt : MediatorBase<FirstRechargeHelpUIPanel>
{
    public static readonly GameEvent Read = new(PanelEventID.EV_VIP_FIRST_RECHARGE_EFF);

    const int Explanation = 60414;
    const int Gifts = 3;

    readonly List<FirstRechargeBigItem> bigDic = [];

    public override void OnInit()
    {
        view.close_sp.OnTap(Screens.CloseFirstRechargeHelpFace);
        for (var i = 0; i < Gifts; i++) bigDic.Add(AddRow<FirstRechargeBigItem>(view.Big_go, view.big_grd.Object));
        view.big_grd.Reposition();
    }

    public override void OnOpen()
    {
        view.tip_txt.Text = Text(Explanation);
        for (var i = 0; i < Gifts; i++) bigDic[i].SetData(i + 1);
    }

    public override void OnClose() => Read.Raise();
    public override void OnDestroy() => ItemBase.ClearItemBase(bigDic);
}

/// <summary>One gift.</summary>
[Template("UI/Shop/FirstRechargeHelpFace", "Big_go")]
public sealed partial class FirstRechargeBigItem : ItemBase
{
    const int IsActive = 60420;
    const int Days = 3;

    readonly List<FirstRechargeSmallItem> smallDic = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        small_go.Active = false;
        for (var i = 0; i < Days; i++) smallDic.Add(AddRow<FirstRechargeSmallItem>(small_go, days_grd.Object));
        days_grd.Reposition();
    }

    public void SetData(int giftType)
    {
        if (CfgMgr.Instance.GetFirstChargeActivityCfg(giftType) is not { } cfg) return;
        tip_txt.Text = $"{cfg.tiers_name}-{cfg.package_name}";
        active_txt.Text = Text(IsActive);
        active_txt.Object.Active = ZORUR.GameDataMgr.vipData.GetFirstRechargeList().ElementAtOrDefault(giftType - 1) is { time: not 0 };
        for (var i = 0; i < Days; i++) smallDic[i].SetData(i + 1, giftType);
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(smallDic);
        base.OnDestroy();
    }
}

/// <summary>What one day of a gift brings.</summary>
[Template("UI/Shop/FirstRechargeHelpFace", "Big_go/small_go")]
public sealed partial class FirstRechargeSmallItem : ItemBase
{
    const int DayTitle = 60421;

    List<InstanceIconItem> rwItemList = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        rwItemList = [.. Grid_reward_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public void SetData(int day, int giftType)
    {
        day_txt.Text = Text(DayTitle, JSUtil.GetChinasesNum(day));
        FirstRechargeFaceMdt.ShowRewards(rwItemList, day, giftType);
    }

    public override void OnDestroy()
    {
        foreach (var slot in rwItemList) slot.Clear();
        base.OnDestroy();
    }
}

[Template("UI/Shop/FirstRechargeHelpFace")]
public partial class FirstRechargeHelpUIPanel : PanelBase;
