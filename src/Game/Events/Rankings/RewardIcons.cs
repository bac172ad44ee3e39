namespace Bannerhall.Game;

/// <summary>The icons of rewards in a grid, with their counts and tips, made anew whenever others are shown.</summary>
/// <param name="template">An empty place for an icon.</param>
/// <param name="panel">Scrolls them when they don't fit.</param>
public sealed class RewardIcons(Grid grid, SceneObject template, Panel? panel = null)
{
    readonly List<InstanceIconItem> icons = [];

    /// <param name="more">What else each icon shows.</param>
    public void Show(IReadOnlyList<Items> rewards, Action<UI_Icon_goods>? more = null)
    {
        Clear();
        foreach (var reward in rewards)
        {
            var place = template.Instantiate(grid.Object);
            place.Active = true;
            var icon = new InstanceIconItem(place, IconType.Icon_goods);
            icon.Show(reward, more);
            icons.Add(icon);
        }
        grid.Reposition();
        if (panel != null && JSUtil.SettingScrollView(grid, panel, rewards.Count)) panel.Get<ScrollView>()?.ResetPosition();
    }

    public void Clear()
    {
        List<SceneObject> places = [.. icons.Select(static icon => icon.mTransform?.Object).OfType<SceneObject>()];
        ItemBase.ClearItemBase(icons);
        foreach (var place in places)
        {
            if (place.Alive() == null) continue;
            place.Active = false;      // the grid leaves it out at once
            place.Destroy();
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
