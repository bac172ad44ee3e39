namespace Bannerhall.Game;

// The strip of heroes at the side, and the way from one hero to another.
partial class HeroInfoFaceMdt
{
    const int IconHeight = 146;
    const int RowsAbove = 2, RowsShown = 6;

    readonly List<TeamUIHeroIcon> strip = [];

    /// <summary>No other hero waits for his data.</summary>
    bool _isChangeHeroEnd = true;
    uint wanted;

    /// <summary>A hero or a page is on its way, the first one too, or a step of growth is being shown: taps do nothing.</summary>
    internal bool IsBusy => _isLockScreen || !_isChangeHeroEnd || !_isCurTogReqEnd;

    /// <summary>The strip shows the line-up of the player whom the line-up screen looks at.</summary>
    static bool IsOfOther => LineupPlaces.IsOfOther;

    void UpdateHeroList()
    {
        // nobody is hidden behind places that are free
        List<PlayerData.FightingPos> entries = [.. LineupPlaces.Shown().OrderBy(static place => place.heroID <= 0)];
        ItemBase.ClearItemBase(strip, Math.Min(strip.Count, entries.Count));
        if (strip.Count > entries.Count) strip.RemoveRange(entries.Count, strip.Count - entries.Count);
        while (strip.Count < entries.Count)
        {
            var icon = AddRow<TeamUIHeroIcon>(view.TeamUIHeroIcon, view.Grid_heros_grd.Object);
            icon.Tapped = Pick;
            strip.Add(icon);
        }
        var other = LineupPlaces.Other;
        for (var i = 0; i < entries.Count; i++)
            strip[i].Show(entries[i], other == null ? null : other.GetHeroUnit((uint)Math.Max(0, entries[i].heroID)));
        view.Grid_heros_grd.Reposition();
    }

    void Pick(TeamUIHeroIcon icon)
    {
        if (icon.ID != 0 && !IsBusy) Show(icon.ID);
    }

    void Step(int by)
    {
        if (!IsBusy && _heroList.ElementAtOrDefault(_curIndex + by) is { } next) AskBeforeLeaving(() => Show(next.id));
    }

    /// <summary>Goes to a hero as soon as everything about him is known.</summary>
    void Show(uint hero)
    {
        (wanted, _isChangeHeroEnd) = (hero, false);
        Roster.GetHeroUnitSer(hero);
    }

    void ResHeroInfo(HeroUnit? hero)
    {
        if (_isChangeHeroEnd || hero != null && hero.id != wanted) return;      // another screen has asked for him
        _isChangeHeroEnd = true;
        if (hero != null) ChangeHero(hero);
    }

    /// <summary>Scrolls the strip so that the hero stands in its third row, and marks him.</summary>
    void RefreshHeroListOnCurHero()
    {
        var place = strip.FindIndex(icon => icon.ID == _curHero.id);
        view.iconBG_sp.Active = place >= 0;
        if (place < 0) return;
        var above = Math.Clamp(place - RowsAbove, 0, Math.Max(0, strip.Count - RowsShown));
        view.Panel_herolist_pn.Get<ScrollView>()?.ResetPosition();
        if (above > 0) view.Panel_herolist_pn.Get<ScrollView>()?.MoveBy(new Vector2(0, above * IconHeight));
        view.iconBG_sp.Transform.SetParent(strip[place].mTransform, keepWorld: false);
        view.iconBG_sp.Transform.LocalPosition = Vector3.Zero;
    }

    void RefreshCurrentHero()
    {
        if (!IsOfOther) strip.Find(icon => icon.ID == _curHero.id)?.Redraw();
    }
}
