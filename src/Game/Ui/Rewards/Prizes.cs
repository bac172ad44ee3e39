namespace Bannerhall.Game;

/// <summary>
/// Tells what was won. The handler that hears of it calls this, not a screen: who has closed the screen meanwhile has won it all the same.
/// </summary>
public static class Prizes
{
    /// <summary>It joins what is still on show.</summary>
    /// <param name="afterwards">What to do when the player has seen it.</param>
    public static void Show(IEnumerable<(uint Id, uint Num)> won, Action? afterwards = null)
    {
        if (!ZORUR.UIMgr.IsExpected(PanelID.RewardsBaoXiangFace)) Bag.ClearRewardsList();
        foreach (var (id, num) in won)
            if (num > 0) Bag.AddRewardsList(new PropUnit { id = id, num = num });
        ZORUR.FaceCenter.OpenRewardsFace([null, afterwards]);
    }

    /// <inheritdoc cref="Show(IEnumerable{ValueTuple{uint, uint}}, Action?)"/>
    public static void Show(ItemRecord[]? won, Action? afterwards = null) => Show((won ?? []).Select(static it => (it.itemID, it.itemNum)), afterwards);

    /// <inheritdoc cref="Show(IEnumerable{ValueTuple{uint, uint}}, Action?)"/>
    public static void Show(IEnumerable<Items> won) => Show(won.Select(static it => (it.id, it.num)));

    /// <summary>How much came of it: a hero whom the player had already has turned into chips, and his icon says so.</summary>
    public static uint CountOn(UI_Icon_goods icon, PropUnit won)
    {
        var heroes = ZORUR.GameDataMgr.heroData;
        var isChips = won.config?.type == (int)PROP_TYPE.PT_HERO && heroes.IsBeforHaveHero((uint)won.HeroId);
        icon.SetChipActive(isChips);
        return isChips ? won.num * (uint)heroes.GetHeroUnit((uint)won.HeroId)!.PieceChange : won.num;
    }
}
