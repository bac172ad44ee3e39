namespace Bannerhall.Game;

/// <summary>The icons of rewards in a grid, with their counts and tips.</summary>
/// <param name="template">An empty place for an icon, or a cell with one in it.</param>
/// <param name="panel">Scrolls them when they don't fit.</param>
/// <param name="place">The part of the cell that holds the icon.</param>
public sealed class RewardIcons(Grid grid, SceneObject template, Panel? panel = null, string place = "")
{
    readonly List<Cell> cells = [];

    /// <param name="more">What else each icon shows.</param>
    public void Show(IReadOnlyList<Items> rewards, Action<UI_Icon_goods>? more = null)
    {
        ItemBase.Fill(cells, grid, template, rewards, (cell, reward) => cell.IconIn(place).Show(reward, more));
        if (panel != null && JSUtil.SettingScrollView(grid, panel, rewards.Count)) panel.Get<ScrollView>()?.ResetPosition();
    }

    public void Clear() => ItemBase.ClearItemBase(cells);

    sealed class Cell : IconRow
    {
        public InstanceIconItem IconIn(string place)
        {
            if (icon.mTransform == null) icon = new(place == "" ? mTransform!.Object : mTransform!.Object.Find(place)!, IconType.Icon_goods);
            return icon;
        }
    }
}

public static class RewardIconSlots
{
    /// <summary>Shows one reward in a place for an icon; nothing for none.</summary>
    public static void Show(this InstanceIconItem slot, Items? reward, Action<UI_Icon_goods>? more = null)
    {
        if (reward is not { id: not 0 })
        {
            slot.Hide();
            return;
        }
        slot.SetIconType((uint)reward.id, _ =>
        {
            if (slot.GoodsIcon is not { } icon) return;
            icon.mTransform!.Object.Active = true;
            icon.SetGoodNum(reward.num);
            icon.SetTipsFace(true);
            more?.Invoke(icon);
        });
    }
}
