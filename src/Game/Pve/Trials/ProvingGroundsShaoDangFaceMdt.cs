namespace Bannerhall.Game;

[Template("UI/Trials/ProvingGroundsShaoDangFace")]
public partial class ProvingGroundsShaoDangUIPanel : PanelBase
{
    [At] public SceneObject place;
}

/// <summary>What a sweep of the trial grounds brought: floor after floor, and all of it together.</summary>
[Screen(PanelID.ProvingGroundsShaoDangFace)]
public sealed partial class ProvingGroundsShaoDangFaceMdt : MediatorBase<ProvingGroundsShaoDangUIPanel>
{
    const float BetweenRows = 1;

    readonly List<ShaoDangItem> items = [];
    RewardIcons sums = null!;
    int viewIndex;

    public override int needPanelNum => 2;

    static List<ProvingGroundsSweepInfo> Swept => ZORUR.GameDataMgr.provingGroundsData.provingGroundsSweepList;

    public override void OnInit()
    {
        sums = new(view.reward_grd, view.place, view.reward_pn);
        view.play_go.OnTap(ShowAll);
        view.Btn_Again_go.OnTap(Screens.CloseProvingGroundsShaoDangFace);
    }

    public override void OnOpen()
    {
        view.Other_list_pn.Depth = view.reward_pn.Depth = view.depth + 1;
        view.Btn_Again_go.Active = view.SweepReward_go.Active = false;
        viewIndex = 0;
        Fill(items, view.Grid_grd, view.ShaoDangItem, Swept, (row, floor) =>
        {
            row.Show(floor);
            row.mTransform!.Object.OnTap(ShowAll);      // rows lie over what ends the wait elsewhere
        });
        foreach (var row in items) row.mTransform!.Object.Active = false;
        ShowNext();
    }

    /// <summary>The list follows the newest row.</summary>
    void ShowNext()
    {
        if (viewIndex >= items.Count)
        {
            ShowAll();
            return;
        }
        items[viewIndex++].mTransform!.Object.Active = true;
        view.Other_list_pn.Get<ScrollView>()?.ResetToEnd();
        After(BetweenRows, () =>
        {
            if (!view.Btn_Again_go.Active) ShowNext();
        });
    }

    void ShowAll()
    {
        if (view.Btn_Again_go.Active) return;
        foreach (var row in items) row.mTransform!.Object.Active = true;
        view.Other_list_pn.Get<ScrollView>()?.ResetToEnd();
        view.Btn_Again_go.Active = view.SweepReward_go.Active = true;
        sums.Show([.. Swept.SelectMany(static floor => floor.itemList).GroupBy(static item => item.itemID)
            .Select(static same => new Items(same.Key, (uint)same.Sum(static item => item.itemNum)))]);
    }
}

/// <summary>One floor, or the box behind it.</summary>
[Template("UI/Trials/ProvingGroundsShaoDangFace", "ShaoDangItem")]
public sealed partial class ShaoDangItem : ItemBase
{
    const int FloorText = 50174;

    [At("time_txt")] Label floor;
    [At("icons")]    SceneObject places;
    InstanceIconItem[] icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [.. places.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public void Show(ProvingGroundsSweepInfo swept)
    {
        floor.Text = swept.type == 0 ? Text(FloorText, swept.layer) : "宝箱";
        Fill(icons, swept.itemList, static (slot, item) => slot.ShowGoods(item.itemID, item.itemNum));
    }
}
