using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/KruunnuSweed")]
public partial class RidereSweedInfoUIPanel : PanelBase;

/// <summary>What a sweep of one page of the tower has brought, floor by floor.</summary>
[Screen(PanelID.KruunnuSweed, "KruunnuSweedInfoFaceMdt")]
public sealed partial class KruunnuSweedInfoFaceMdt : MediatorBase<RidereSweedInfoUIPanel>
{
    ListRows<RidereSweedInfoItem> rows = null!;
    List<RidereSweepData.Reward> rewardList = [];
    bool isAll;

    public override int needPanelNum => 2;

    /// <param name="isDone">All of the page is, so that its box opens next.</param>
    public void SetData(bool isDone) => isAll = isDone;

    public override void OnInit()
    {
        rows = new(view.Grid_go, view.item_go, (row, i) => row.Show(rewardList[i]));
        view.FinishBtn_sp.OnTap(Finish);
        view.Close_sp.OnTap(Finish);
    }

    public override void OnOpen()
    {
        view.Panel_pn.Depth = view.depth + 1;
        rewardList = [.. ZORUR.GameDataMgr.ridereData.ridereSweepData.rewardList];
        // Floors that were fought by hand are missing.
        foreach (var floor in rewardList) floor.layer = CfgMgr.Instance.GetTowerGroupCfg((int)floor.groupID)?.storey ?? 0;
        rows.Show(rewardList.Count);
    }

    void Finish()
    {
        if (isAll) MsgRidere.Instance.Req12017();
        else MsgRidere.Instance.Req12001();
        Screens.CloseKruunnuSweedInfoFaceMdt();
    }
}

/// <summary>A floor: exploit, copper, and whether luck has multiplied them.</summary>
[Template("UI/Trials/KruunnuSweed", "item_go")]
public sealed partial class RidereSweedInfoItem : ItemBase
{
    [At("num1_txt")] Label numTxt;
    [At("select_1_sp")] Sprite select;
    InstanceIconItem[] icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [new(Icon1_1_go, IconType.Icon_goods), new(Icon1_2_go, IconType.Icon_goods)];
    }

    public void Show(RidereSweepData.Reward floor)
    {
        icons[0].ShowGoods((int)ItemData.EXPLOIT, (int)floor.addHonor);
        icons[1].ShowGoods((int)ItemData.COPPERID, (int)floor.addCopper);
        numTxt.Text = floor.layer.ToString(CultureInfo.InvariantCulture);
        select.Object.Active = floor.crit is >= 1 and <= 3;
        select.SpriteName = floor.crit switch { 1 => "Baoji", 2 => "Dabaoji", 3 => "Chaobaoji", _ => "null" };
    }
}
