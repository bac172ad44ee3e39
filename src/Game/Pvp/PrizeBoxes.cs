using System.Globalization;

namespace Bannerhall.Game;

/// <summary>Three closed boxes after a victory. One can be opened: it shows what the player gets, the others what he missed.</summary>
sealed class PrizeBoxes
{
    const int Ready = 249, Opened = 250;

    readonly IReadOnlyList<SceneObject> places;
    readonly InstanceIconItem[] icons;

    /// <param name="places">What is tapped.</param>
    public PrizeBoxes(IReadOnlyList<SceneObject> places, IEnumerable<Widget> icons) =>
        (this.places, this.icons) = (places, [.. icons.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))]);

    /// <param name="choose">Told which box was tapped, as often as one is.</param>
    public void Offer(Action<int> choose)
    {
        ZAD.SoundMgr.PlaySound(Ready);
        for (var i = 0; i < places.Count; i++)
        {
            var chosen = i;
            places[i].OnTap(() => choose(chosen));
        }
    }

    /// <returns>False when the server has not sent three things.</returns>
    public bool Open(int chosen, ItemRecord[]? items)
    {
        if (items is not { Length: 3 })
        {
            EDebug.LogError("物品个数不对！" + string.Join(' ', (items ?? []).Select(static item => item.itemID.ToString(CultureInfo.InvariantCulture))));
            return false;
        }
        ZAD.SoundMgr.PlaySound(Opened);
        ItemRecord[] shown = [.. items];
        (shown[0], shown[chosen]) = (shown[chosen], shown[0]);
        for (var i = 0; i < icons.Length; i++)
        {
            var (slot, item) = (icons[i], shown[i]);
            slot.SetIconType(item.itemID, _ =>
            {
                slot.GoodsIcon!.SetGoodNum(item.itemNum);
                slot.GoodsIcon.SetName(isShow: true);
            });
        }
        Prizes.Show(items[..1]);
        foreach (var place in places) Listener.Of(place).Click.Clear();
        return true;
    }

    public void Clear()
    {
        foreach (var icon in icons) icon.Clear();
    }
}
