namespace Bannerhall.Game;

/// <summary>The thirty days of the investment plan; the one that can be taken today glows.</summary>
[Screen(PanelID.kingInvestmentFace)]
public sealed partial class KingInvestmentFaceMdt : MediatorBase<KingInvestmentFaceView>
{
    const int DaysLeft = 40820, Invest = 40821;

    readonly List<RebateItem> rebateItems = [];

    static KingInvestmentData Data => ZORUR.GameDataMgr.kingInvestmentData;

    public override void OnInit()
    {
        Data.DataInit();
        view.Invest_btn.OnTapOnce(static () => MsgVip.Instance.ReqRecharge(Data.rechargeID));
        view.Invest_btn.Object.GetBelow<Label>()!.Text = Text(Invest, CfgMgr.Instance.GetVipRechargeCfg((int)Data.rechargeID)?.rmb);
        view.Back_btn.OnTap(Screens.CloseKingInvestmentFace);
        Fill(rebateItems, view.Grid_Rebate_grd, Data.rebateList, static (row, day) => row.Init(day));
    }

    public override void OnOpen()
    {
        view.Panel_Rebate_pn.Depth = view.depth + 1;
        While(open: [MsgKingInvestment.Rewarded, MsgKingInvestment.Pushed, MsgKingInvestment.Told], UpdateView);
        UpdateView();      // as far as it is known
        MsgKingInvestment.Instance.ReqKingInvestmentInfo();
    }

    void UpdateView()
    {
        (view.Invest_btn.Object.Active, view.LastRebateNum_txt.Object.Active) = (!Data.inDay, Data.inDay);
        view.LastRebateNum_txt.Text = Text(DaysLeft, InvestmentRecord.Days - Data.day);
        for (var i = 0; i < rebateItems.Count; i++) rebateItems[i].Init(Data.rebateList[i]);
    }
}

/// <summary>One day of the plan.</summary>
[Template(NAME)]
public sealed partial class RebateItem : ItemBase
{
    public const string NAME = "UI/KingInvestmentUI/RebateItem";
    const int GreatDay = 6;

    [At("Icon")] Widget place;
    [At("State")] SceneObject stateGo;
    InstanceIconItem icon = null!;
    RebateUnit? unit;
    bool isCanReward;

    static KingInvestmentData Data => ZORUR.GameDataMgr.kingInvestmentData;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new(place, IconType.Icon_goods);
        viewGO.OnTap(OnClick);
    }

    public void Init(RebateUnit? day)
    {
        unit = day;
        if (day == null) return;
        day_txt.Text = $"{day.day}";
        LightSprite.Object.Active = day.day % GreatDay == 0;
        var isTaken = Data.inDay && day.day <= Data.getDay;
        isCanReward = Data.inDay && !Data.reward && day.day == Data.getDay + 1;
        (stateGo.Active, LiuguangSprite.Object.Active) = (isTaken, isCanReward);
        // The icon of the day that can be taken lets the tap through.
        icon.Show(new Items((uint)day.id, (uint)day.num), shown => shown.SetTipsFace(!isCanReward));
    }

    void OnClick()
    {
        if (!isCanReward || unit == null) return;
        Data.curDayIndex = unit.day - 1;
        MsgKingInvestment.Instance.ReqKingInvestmentReward();
    }
}

[Template("UI/KingInvestmentUI/kingInvestmentFace")]
public partial class KingInvestmentUIPanel : PanelBase;

public sealed class KingInvestmentFaceView : KingInvestmentUIPanel;
