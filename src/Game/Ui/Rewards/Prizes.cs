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
        PropUnit[] news = [.. won.Where(static it => it.Num > 0).Select(static it => new PropUnit { id = it.Id, num = it.Num })];
        if (news.Length == 0)
        {
            afterwards?.Invoke();      // there is nothing to see
            return;
        }
        if (ZAD.SceneMgr.isloading) ShowInCity(news);      // and whoever waited has gone with his scene
        else Show(news, afterwards);
    }

    static void Show(PropUnit[] news, Action? afterwards)
    {
        if (!ZORUR.UIMgr.IsExpected(PanelID.RewardsBaoXiangFace)) Bag.ClearRewardsList();
        Bag.GetRewardsList().AddRange(news);
        ZORUR.FaceCenter.OpenRewardsFace([null, afterwards]);
    }

    /// <summary>Nothing can be shown between two scenes, and a battle that begins is no place for it either.</summary>
    static void ShowInCity(PropUnit[] news) => new OneAnswer().WaitFor(UIMgr.LOAD_SCENE_PANEL_OK, _ =>
    {
        if (BossData.IsInCity) Show(news, null);
        else if (ZAD.SceneMgr.checkPoint?.id != SceneMgr.LoginScene) ShowInCity(news);
    });

    /// <inheritdoc cref="Show(IEnumerable{ValueTuple{uint, uint}}, Action?)"/>
    public static void Show(ItemRecord[]? won, Action? afterwards = null) => Show((won ?? []).Select(static it => (it.itemID, it.itemNum)), afterwards);

    /// <inheritdoc cref="Show(IEnumerable{ValueTuple{uint, uint}}, Action?)"/>
    public static void Show(IEnumerable<Items> won) => Show(won.Select(static it => (it.id, it.num)));

    /// <summary>For what an open screen reveals in its own way, before it is told of it: shows it when that screen has gone meanwhile.</summary>
    public static void ShowUnheard(Happening told, IEnumerable<(uint Id, uint Num)> won)
    {
        if (!ZEventCenter.IsHeard(told)) Show(won);
    }

    /// <summary>What came of it: a hero whom the player had already has turned into his chips.</summary>
    public static PropUnit Received(PropUnit won) =>
        won.config?.type == (int)PROP_TYPE.PT_HERO && Roster.IsBeforHaveHero((uint)won.HeroId) && Roster.GetHeroUnit((uint)won.HeroId)?.config is { } hero
            ? new PropUnit { id = (uint)hero.next_ship, num = won.num * (uint)hero.piece_change }
            : won;
}
