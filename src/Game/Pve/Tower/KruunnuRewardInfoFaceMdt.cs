using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/KruunnuRewardInfo")]
public partial class RidereRewardInfoUIPanel : PanelBase;

/// <summary>The boxes of a page: how many stars each needs, and what is in it.</summary>
[Screen(PanelID.KruunnuRewardInfo, "KruunnuRewardInfoFaceMdt")]
public sealed partial class KruunnuRewardInfoFaceMdt : MediatorBase<RidereRewardInfoUIPanel>
{
    const int PassFloors = 50009, Floors = 3;

    readonly List<RidereRewardItem> rewardItemList = [];
    JSCTowerCfg? ridereCfg;
    int mapStar;

    public override int needPanelNum => 10;

    public void SetData(JSCTowerCfg? page, int stars) => (ridereCfg, mapStar) = (page, stars);

    public override void OnInit() => view.Close_sp.OnTap(ZORUR.FaceCenter.CloseKruunnuRewardInfoFaceMdt);

    public override void OnOpen()
    {
        view.GridScrollView_pn.Depth = view.depth + 1;
        ItemBase.ClearItemBase(rewardItemList);
        if (ridereCfg is not { } page) return;
        foreach (var box in NumberList.Parse(page.towerbox, ';', static id => CfgMgr.Instance.GetTowerboxCfg(int.Parse(id, CultureInfo.InvariantCulture))))
        {
            if (box == null) continue;
            var row = AddRow<RidereRewardItem>(view.RidereRewardItem, view.Grid_go.Object);
            row.Show(box);
            rewardItemList.Add(row);
        }
        view.Grid_go.Reposition();
        JSUtil.SettingScrollView(view.Grid_go, view.GridScrollView_pn, rewardItemList.Count);
        view.value_txt.Text = mapStar.ToString(CultureInfo.InvariantCulture);
        view.content_txt.Text = Text(PassFloors, JSUtil.GetPurpleTxt($"{Floors * (page.id - 1) + 1}-{Floors * page.id}"));
    }

    public override void OnClose() => ItemBase.ClearItemBase(rewardItemList);
    public override void OnDestroy() => ItemBase.ClearItemBase(rewardItemList);
}

/// <summary>One box.</summary>
[Template("UI/Trials/KruunnuRewardInfo", "RidereRewardItem")]
public sealed partial class RidereRewardItem : ItemBase
{
    [At("value_txt")] Label valueLable;
    [At("Grid_go")]   Grid grid;
    InstanceIconItem[] icons = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icons = [.. grid.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
    }

    public void Show(JSCTowerboxCfg box)
    {
        valueLable.Text = box.star.ToString(CultureInfo.InvariantCulture);
        var rewards = NumberList.Parse(box.reward, ';', static reward => reward);
        for (var i = 0; i < icons.Length; i++)
        {
            icons[i].mTransform!.Object.Active = i < rewards.Length;
            if (i >= rewards.Length) continue;
            if (!Read(rewards[i], out var item, out var count))
            {
                EDebug.LogError($"配置文件错误 towerBox表  reward 列 {box.id} \n{rewards[i]}");
                continue;
            }
            var slot = icons[i];
            slot.ShowGoods(item, count);
        }
        grid.Reposition();
    }

    static bool Read(string reward, out uint item, out uint count)
    {
        (item, count) = (0, 0);
        return reward.Split(',') is [var id, var number, ..]
            && uint.TryParse(id, CultureInfo.InvariantCulture, out item) && uint.TryParse(number, CultureInfo.InvariantCulture, out count);
    }

    public override void OnDestroy()
    {
        foreach (var slot in icons) slot.OnDestroy();
        icons = [];
        base.OnDestroy();
    }
}
