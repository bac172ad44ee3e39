namespace Bannerhall.Game;

/// <summary>Lets the player choose what comes out of a box, and how many boxes to open.</summary>
[Screen(PanelID.RewardChoiceFace)]
public sealed partial class RewardChoiceFaceMdt : MediatorBase<RewardChoiceFaceView>
{
    const int UseCount = 2084;
    const int InView = 4;      // options that need no scrolling

    readonly List<RewardChoiceItem> RewardChoiceItems = [];
    List<Items> options = [];
    CountSlider? slider;

    public override void OnInit()
    {
        slider = new CountSlider(view.Bar_seleteNum_go, view.Button_min_btn.Object, view.Button_max_btn.Object, Refresh);
        view.Button_close_btn.OnTap(Screens.CloseRewardChoiceFace);
        view.Button_Sure_btn.OnTap(Open);
    }

    public override void OnOpen()
    {
        While(open: RewardChoiceItem.Chosen, Refresh);
        view.Panel_ChoiceReward_pn.Depth = view.depth + 1;
        Bag.rewardChoiceIndex = 1;
        var box = Bag.GetPropUnitInCfg((uint)Bag.curPropID, 0);
        options = Items.GetItemList(box.config?.prize ?? "");
        slider!.Begin(Math.Min((int)box.num, CountSlider.USING_MAX_NUM));
        if (RewardChoiceItems.Count == 0) AddOptions();
    }

    public override void OnClose() => ItemBase.ClearItemBase(RewardChoiceItems);
    public override void OnDestroy() => ItemBase.ClearItemBase(RewardChoiceItems);

    void AddOptions()
    {
        for (var i = 0; i < options.Count; i++)
        {
            var row = AddRow<RewardChoiceItem>(view.obj_choiceReward_grd.Object);
            row.mTransform!.Object.Name = $"RewardChoiceItem_{i}";
            RewardChoiceItems.Add(row);
        }
        Refresh();
        view.obj_choiceReward_grd.Reposition();
        var list = view.Panel_ChoiceReward_pn.Get<ScrollView>()!;
        list.Enabled = true;
        list.ContentPivot = options.Count > InView ? Pivot.TopLeft : Pivot.Top;
        list.ResetPosition();
        list.Enabled = options.Count > InView;
    }

    void Refresh()
    {
        view.Label_num_txt.Text = $"{Text(UseCount)} {slider!.Count}/{slider.Max}";
        for (var i = 0; i < RewardChoiceItems.Count; i++) RewardChoiceItems[i].Init(options[i].id, options[i].num * (uint)slider.Count, i + 1);
    }

    void Open()
    {
        MsgProp.Instance.ReqUsingBox((uint)Bag.curPropID, (uint)slider!.Count, [Bag.rewardChoiceIndex]);
        Screens.CloseRewardChoiceFace();
    }
}

/// <summary>One of the rewards that a box offers.</summary>
[Template(NAME)]
public sealed partial class RewardChoiceItem : IconRow
{
    public static readonly GameEvent Chosen = new(PanelEventID.REWAED_CHOICE_UPDATE);

    public const string NAME = "UI/EquipUI/RewardChoiceItem";

    int index;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        icon = new InstanceIconItem(Icon_go, IconType.Icon_goods);
        Reward_btn.OnTap(Choose);
    }

    /// <param name="option">From 1.</param>
    public void Init(uint itemId, uint count, int option)
    {
        index = option;
        icon.SetIconType(itemId, (UI_Icon _) =>
        {
            icon.GoodsIcon!.SetGoodNum(count);
            icon.GoodsIcon.SetTipsFace(true);
            foreach (var picture in Icon_go.GetAllBelow<BoxCollider>()) picture.OnTap(Choose);
        });
        if (CfgMgr.Instance.GetItemCfg((int)itemId) is { } row) JSUtil.SetNameStr(Label_name, row.name, row.level);
        Check_go.Active = option == Bag.rewardChoiceIndex;
    }

    void Choose()
    {
        Bag.rewardChoiceIndex = index;
        Chosen.Raise();
    }
}

[Template("UI/Items/RewardChoiceFace")]
public partial class RewardChoiceUIPanel : PanelBase;

public sealed class RewardChoiceFaceView : RewardChoiceUIPanel;
