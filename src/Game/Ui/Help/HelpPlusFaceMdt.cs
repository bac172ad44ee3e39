using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Share/HelpPlus")]
public partial class HelpPlusUIPanel : PanelBase;

/// <summary>Several pages of help behind tabs, each with what can be won.</summary>
[Screen(PanelID.HelpPlus, "HelpPlus", Field = "helpPlusMdt")]
public sealed partial class HelpPlusFaceMdt : MediatorBase<HelpPlusUIPanel>
{
    readonly List<int> idList = [];
    Vector3 initPos;
    Vector2 initClipOffset;

    public void SetHelpId(string[] ids)
    {
        var parsed = Array.ConvertAll(ids, static id => int.Parse(id, CultureInfo.InvariantCulture));
        idList.Clear();
        idList.AddRange(parsed);
    }

    public override void OnInit()
    {
        view.buttonClose.OnTap(Screens.CloseHelpPlus);
        (initPos, initClipOffset) = (view.helpPanel.Transform.LocalPosition, view.helpPanel.ClipOffset);
    }

    public override void OnOpen()
    {
        While(open: ButtonTagItem.Chosen, Show);
        ButtonTagItem? first = null;
        foreach (var id in idList)
        {
            if (CfgMgr.Instance.GetHelpPlusCfg(id) is not { } row)
            {
                EDebug.LogError("HelpPlus is not found, id=" + id);
                continue;
            }
            var tab = AddRow<ButtonTagItem>(view.ButtonTagItem, view.tagGrid.Object);
            tab.Refresh(row);
            first ??= tab;
        }
        view.tagGrid.Reposition();
        if (first != null) Show(first);
    }

    public override void OnClose()
    {
        idList.Clear();
        Empty(view.tagGrid);
        Empty(view.helpGrid);
    }

    void Show(ButtonTagItem tab)
    {
        view.helpPanel.Transform.LocalPosition = initPos;
        view.helpPanel.ClipOffset = initClipOffset;
        tab.toggle.Value = true;
        view.labelTitle.Text = tab.Row.title;
        view.labelHelp.Text = tab.Row.text;

        Empty(view.helpGrid);
        foreach (var group in tab.Rewards) AddRow<HelpRewardItem>(view.HelpRewardItem, view.helpGrid.Object).Refresh(group);
        view.helpGrid.Reposition();
        // The rewards follow the text, however long it is.
        var text = view.labelHelp.Transform.LocalPosition;
        view.helpGrid.Transform.LocalPosition = new Vector3(text.X, text.Y - view.labelHelp.Height - 20 - view.helpGrid.CellHeight / 2, 0);
    }

    static void Empty(Grid grid)
    {
        for (var i = grid.Transform.ChildCount - 1; i >= 0; i--) grid.Transform.Child(i).Object.DestroyNow();
    }
}

/// <summary>What can be won, under one caption.</summary>
public sealed record HelpReward(string Caption, List<(uint Id, uint Num)> Goods);

/// <summary>A tab of the help pages.</summary>
[Template("UI/Share/HelpPlus", "ButtonTagItem")]
public sealed partial class ButtonTagItem : ItemBase
{
    public static readonly GameEvent<ButtonTagItem> Chosen = new(PanelEventID.EV_HELP_PLUS_SELECT);

    [At(".")]     public Toggle toggle;
    [At("Label")] Label label;

    public JSCHelpPlusCfg Row { get; private set; }
    public List<HelpReward> Rewards { get; } = [];

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        viewGO.OnTap(() => Chosen.Raise(this));
    }

    public void Refresh(JSCHelpPlusCfg row)
    {
        Row = row;
        label.Text = row.tag;
        Rewards.Clear();
        if (row.rewardText == "" || row.rewards == "") return;
        var (captions, groups) = (row.rewardText.Split(';'), row.rewards.Split(';'));
        if (captions.Length != groups.Length)
        {
            EDebug.LogError("HelpPlusCfg rewardText and rewards length error");
            return;
        }
        for (var i = 0; i < groups.Length; i++) Rewards.Add(new HelpReward(captions[i], [.. groups[i].Split(',').Select(Entry)]));
    }

    /// <summary>"1001&amp;5": an item and its count.</summary>
    static (uint, uint) Entry(string text)
    {
        var parts = text.Split('&');
        return (uint.Parse(parts[0], CultureInfo.InvariantCulture), uint.Parse(parts[1], CultureInfo.InvariantCulture));
    }
}

[Template("UI/Share/HelpPlus", "HelpRewardItem")]
public sealed partial class HelpRewardItem : ItemBase
{
    [At] Transform gridReward;

    public void Refresh(HelpReward reward)
    {
        labelText.Text = reward.Caption;
        for (var i = 0; i < gridReward.ChildCount && i < reward.Goods.Count; i++)
        {
            var (id, num) = reward.Goods[i];
            var slot = new InstanceIconItem(gridReward.Child(i), IconType.Icon_goods);
            slot.SetIconType(id, (UI_Icon _) =>
            {
                slot.GoodsIcon!.SetTipsFace(true);
                slot.GoodsIcon.SetGoodNum(num);
            });
        }
    }
}

partial class FaceCenter
{
    public void OpenHelpPlus(string[] helpIds) => Open(ref helpPlusMdt, mdt => mdt.SetHelpId(helpIds));
}
