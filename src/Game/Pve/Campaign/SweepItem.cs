using System.Globalization;

namespace Bannerhall.Game;

/// <summary>One sweep: its copper, its experience, and things that pop in one by one.</summary>
[Template(PATH)]
public sealed partial class SweepItem : ItemBase
{
    public const string PATH = "UI/SceneUI/SweepItem";
    public const int ITEM_HEIGHT = 257;
    const float DELAY = 0.2f;
    const int IconWidth = 120, Title = 200;

    [At("Label_tile_txt")]        Label _lab_tile;
    [At("Obj_copper/Label_copper")] Label _lab_copper;
    [At("Obj_copper/Obj_double")] SceneObject _obj_copper_double;
    [At("Obj_exp/Label_exp")]     Label _lab_exp;
    [At("Obj_exp/Obj_double")]    SceneObject _obj_exp_double;
    [At("Grid_grd")]              SceneObject _grid;

    readonly List<Sce_sweep_reward> _sweep_reward_list = [];
    uint _delayId;

    public void UpdateView(ResChapterFinishData result, int position)
    {
        _lab_tile.Text = Text(Title, position);
        var isDouble = Levels.IsOpenDoubleRewardByCurCheck() && Levels.IsSupportDoubleCopperAndExp(FunctionType.CBT_none);
        Show(_lab_copper, _obj_copper_double, result.addCopper, isDouble);
        Show(_lab_exp, _obj_exp_double, result.roleExp, isDouble);
        CreatRewardsItem(result.itemList, 0);

        static void Show(Label label, SceneObject mark, uint amount, bool isDouble)
        {
            var shown = isDouble ? amount >> 1 : amount;
            label.Text = shown.ToString(CultureInfo.InvariantCulture);
            mark.Active = isDouble && shown > 0;
            label.Transform.Parent!.Object.Active = shown > 0;
        }
    }

    void CreatRewardsItem(List<Items> items, int index)
    {
        if (index >= items.Count || mTransform.Alive() == null) return;
        if (Sce_sweep_reward.Create(items[index].id, items[index].num, _grid, Levels.IsOpenDoubleRewardByCurCheck()) is { } icon)
        {
            icon.mTransform!.LocalPosition = new Vector3(index * IconWidth, 0, 0);
            _sweep_reward_list.Add(icon);
        }
        _delayId = BehaviourUtil.DelayCall(DELAY, () => CreatRewardsItem(items, index + 1));
    }

    public override void OnDestroy()
    {
        BehaviourUtil.StopRoutine(_delayId);
        ClearItemBase(_sweep_reward_list);
        base.OnDestroy();
    }
}

/// <summary>One thing that a sweep has brought.</summary>
[Template(PATH)]
public sealed partial class Sce_sweep_reward : ItemBase
{
    public const string PATH = "UI/SceneUI/sweepReward";

    [At("sweepReward")] Widget place;

    InstanceIconItem? _icon;

    public static Sce_sweep_reward? Create(uint id, uint num, SceneObject parent, bool isDouble)
    {
        if (AssetMgr.GetLoadedTemplate(PATH) is not { } template) return null;
        var icon = AddRow<Sce_sweep_reward>(template, parent);
        icon.Init(id, num, isDouble);
        return icon;
    }

    public void Init(uint id, uint num, bool isDouble)
    {
        var icon = _icon = new InstanceIconItem(place, IconType.Icon_goods);
        var isDoubled = isDouble && id != Setting(Config.holiday_item);
        icon.SetIconType(id, _ =>
        {
            icon.GoodsIcon!.SetGoodNum(isDoubled ? num >> 1 : num);
            icon.GoodsIcon.SetDoubleActive(isDoubled, isDoubled);
            icon.GoodsIcon.SetTipsFace(true);
        });
    }

    public override void OnDestroy()
    {
        _icon?.OnDestroy();
        _icon = null;
        base.OnDestroy();
    }
}
