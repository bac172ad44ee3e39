namespace Bannerhall.Game;

/// <summary>
/// Tells what was won. The handler that hears of it calls this, not a screen: who has closed the screen meanwhile has won it all the same.
/// </summary>
public static class Prizes
{
    /// <summary>Won between two scenes, where nothing can be shown, or as a battle began, which is no place for it either.</summary>
    static readonly PerGame<List<PropUnit>> late = new(static () => []);

    /// <summary>It joins what is still on show, and equal things add up.</summary>
    /// <param name="afterwards">What to do when the player has seen it.</param>
    /// <param name="isEach">Several draws, each of which shows what it has brought.</param>
    public static void Show(IEnumerable<(uint Id, uint Num)> won, Action? afterwards = null, bool isEach = false)
    {
        PropUnit[] news = [.. won.Where(static it => it.Num > 0).Select(static it => new PropUnit { id = it.Id, num = it.Num })];
        if (news.Length == 0)
        {
            afterwards?.Invoke();      // there is nothing to see
            return;
        }
        if (!ZAD.SceneMgr.isloading)
        {
            Show(news, afterwards, isEach);
            return;
        }
        late.Value.AddRange(news);      // and whoever waited has gone with his scene
        ZEventCenter.AddEventListener(UIMgr.LOAD_SCENE_PANEL_OK, Arrive, isInsert: true);      // after the way back from a battle, which tells it in its turn
    }

    static void Show(PropUnit[] news, Action? afterwards, bool isEach)
    {
        if (!ZORUR.UIMgr.IsExpected(PanelID.RewardsBaoXiangFace)) Bag.ClearRewardsList();
        var told = Bag.GetRewardsList();
        foreach (var it in news)
        {
            if (!isEach && told.Find(other => IsSame(other, it)) is { } same) same.num += it.num;
            else told.Add(it);
        }
        Screens.OpenRewardsFace(afterwards);
    }

    /// <summary>Unless the player has seen it and gone on. Of a hero who comes twice only the first joins.</summary>
    static bool IsSame(PropUnit told, PropUnit won) =>
        told.id == won.id && won.Type != (int)PROP_TYPE.PT_HERO && Screens.rewardsBaoXiangFaceMdt?.IsPast(told) != true;

    static void Arrive()
    {
        if (ZAD.SceneMgr.checkPoint?.id == SceneMgr.LoginScene) late.Value.Clear();
        else if (BossData.IsInCity && !Levels.IsComingBack) ShowLate();
        if (late.Value.Count == 0) ZEventCenter.RemoveEventListener(UIMgr.LOAD_SCENE_PANEL_OK, Arrive);
    }

    /// <summary>Tells what has waited for the city.</summary>
    public static void ShowLate()
    {
        if (ZAD.SceneMgr.isloading || late.Value.Count == 0) return;
        PropUnit[] news = [.. late.Value];
        late.Value.Clear();
        Show(news, null, isEach: false);
    }

    /// <inheritdoc cref="Show(IEnumerable{ValueTuple{uint, uint}}, Action?, bool)"/>
    public static void Show(ItemRecord[]? won, Action? afterwards = null) => Show((won ?? []).Select(static it => (it.itemID, it.itemNum)), afterwards);

    /// <inheritdoc cref="Show(IEnumerable{ValueTuple{uint, uint}}, Action?, bool)"/>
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
