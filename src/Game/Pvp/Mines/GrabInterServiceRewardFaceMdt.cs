namespace Bannerhall.Game;

/// <summary>What each place in the mine contest brings.</summary>
[Screen(PanelID.GrabInterServiceRewardFace, "GrabInterServiceRewardFaceMdt")]
public sealed partial class GrabInterServiceRewardFaceMdt : MediatorBase<GrabInterServiceRewardUIPanel>
{
    ListRows<GrabInterServiceRewardItem>? rows;

    public override void OnInit()
    {
        JSCCrossdigBonusCfg[] all = [.. CfgMgr.Instance.GetCrossdigBonusCfgDic().Values];
        view.Close_sp.OnTap(Screens.CloseGrabInterServiceRewardFaceMdt);
        rows = new(view.Grid_warp, (row, i) => row.SetData(all[i]));
        rows.Show(all.Length);
    }

    public override void OnOpen() => view.ItemScrollView_pn.Depth = view.depth + 1;

    public override void OnDestroy() => rows?.Clear();
}

[Template("UI/GrabInterServiceUI/GrabInterServiceRewardFace")]
public sealed partial class GrabInterServiceRewardUIPanel : PanelBase;

[Template(NAME)]
public sealed partial class GrabInterServiceRewardItem : ItemBase
{
    public const string NAME = "UI/GrabInterServiceUI/RewardItem";
    const int PlaceAndBelow = 50620;

    [At("Icons")] SceneObject places;
    MineReward[] icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [.. places.Transform.Children.Select(static place => new MineReward(place.Object))];
    }

    public void SetData(JSCCrossdigBonusCfg row)
    {
        foreach (var (icon, (item, count)) in icons.Zip(MineReward.Of(row))) icon.Show(item, count);
        rank_txt.Text = row.rank_end == row.rank_start ? Text(Texts.MinePlace, row.rank_start)
            : row.rank_end < 0 ? Text(PlaceAndBelow, row.rank_start) : Text(Texts.MinePlace, $"{row.rank_start}~{row.rank_end}");
        (rank_txt.GradientTop, rank_txt.GradientBottom) = row.rank_start switch
        {
            1 => (Color.FromBytes(247, 232, 39), Color.FromBytes(255, 73, 5)),
            2 => (Color.FromBytes(252, 248, 146), Color.FromBytes(253, 163, 5)),
            3 => (Color.FromBytes(244, 255, 153), Color.FromBytes(121, 255, 19)),
            _ => (Color.FromBytes(254, 247, 239), Color.FromBytes(253, 185, 66)),
        };
    }

    public override void OnDestroy()
    {
        foreach (var icon in icons) icon.Clear();
        base.OnDestroy();
    }
}
