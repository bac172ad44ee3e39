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

    public override void OnInit() => view.Close_sp.OnTap(Screens.CloseKruunnuRewardInfoFaceMdt);

    public override void OnOpen()
    {
        view.GridScrollView_pn.Depth = view.depth + 1;
        if (ridereCfg is not { } page) return;
        var boxes = NumberList.Parse(page.towerbox, ';', static id => CfgMgr.Instance.GetTowerboxCfg(int.Parse(id, CultureInfo.InvariantCulture)));
        Fill(rewardItemList, view.Grid_go, view.RidereRewardItem, boxes.OfType<JSCTowerboxCfg>(), static (row, box) => row.Show(box));
        JSUtil.SettingScrollView(view.Grid_go, view.GridScrollView_pn, rewardItemList.Count);
        view.value_txt.Text = mapStar.ToString(CultureInfo.InvariantCulture);
        view.content_txt.Text = Text(PassFloors, JSUtil.GetPurpleTxt($"{Floors * (page.id - 1) + 1}-{Floors * page.id}"));
    }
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
        Fill(icons, NumberList.Parse(box.reward, ';', static reward => reward), (slot, reward) =>
        {
            if (Read(reward, out var item, out var count)) slot.ShowGoods(item, count);
            else EDebug.LogError($"配置文件错误 towerBox表  reward 列 {box.id} \n{reward}");
        });
        grid.Reposition();
    }

    static bool Read(string reward, out uint item, out uint count)
    {
        (item, count) = (0, 0);
        return reward.Split(',') is [var id, var number, ..]
            && uint.TryParse(id, CultureInfo.InvariantCulture, out item) && uint.TryParse(number, CultureInfo.InvariantCulture, out count);
    }
}
