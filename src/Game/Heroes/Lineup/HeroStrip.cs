namespace Bannerhall.Game;

/// <summary>The heroes along the lower edge of a screen: the places of the line-up, then those who have none. Each screen has its own strip.</summary>
[Template("UI/Team/TeamFace", Row)]
[Template("UI/DefenseSoulUI/DefenseSoulPack", Row)]
[Template("UI/MingGe/MingGeFace", Row)]
public sealed partial class HeroStrip : ItemBase
{
    const string Row = "Panel_heroList_pn";

    [At] SceneObject Sprite_unFight_ditu_sp, sub_txt, rescue_txt;
    [At] Grid Grid_fight_grd, GridSubFight, Grid_rescue_grd, Grid_unFight_grd;

    readonly List<TeamUIHeroIcon> icons = [];
    SceneObject template, frame;
    Action<HeroUnit> chosen;
    Action empty;
    uint marked;

    /// <summary>What the icons stand for, one by one.</summary>
    public List<PlayerData.FightingPos> Places { get; private set; } = [];
    public IReadOnlyList<TeamUIHeroIcon> Icons => icons;

    /// <summary>The hero who was tapped last. He is shown as soon as everything about him is known.</summary>
    public uint Wanted { get; private set; }

    /// <param name="icon">The template of an icon.</param>
    /// <param name="mark">What frames the chosen one.</param>
    /// <param name="chosen">A hero was tapped.</param>
    /// <param name="empty">So was an empty place, which leads to the list of heroes otherwise.</param>
    public void Begin(SceneObject icon, SceneObject mark, Action<HeroUnit> chosen, Action? empty = null) =>
        (template, frame, this.chosen, this.empty) = (icon, mark, chosen, empty ?? (static () => Screens.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Add)));

    /// <summary>Takes over the line-up as it is now. The chosen hero stays framed; the hints are to be updated.</summary>
    public void Refresh()
    {
        Places = LineupPlaces.Shown();
        if (icons.Count > Places.Count)
        {
            ClearItemBase(icons, Places.Count);
            icons.RemoveRange(Places.Count, icons.Count - Places.Count);
        }
        var other = LineupPlaces.Other;
        for (var i = 0; i < Places.Count; i++)
        {
            if (i == icons.Count)
            {
                icons.Add(AddRow<TeamUIHeroIcon>(template, GridOf((int)Places[i].location).Object));
                (icons[i].Tapped, icons[i].IsFilledByTap) = (Tap, true);
            }
            icons[i].Show(Places[i], other?.GetHeroUnit((uint)Math.Max(0, Places[i].heroID)));
            icons[i].Invite(Places[i] is { heroID: LineupPlaces.Empty, location: > 0 } && !LineupPlaces.IsOfOther);
        }
        // Of somebody else only the places that are taken are known.
        sub_txt.Active = Places.Exists(place => GridOf((int)place.location) == GridSubFight);
        rescue_txt.Active = Places.Exists(place => GridOf((int)place.location) == Grid_rescue_grd);
        Sprite_unFight_ditu_sp.Active = Places.Exists(static place => place.location == 0);
        foreach (var grid in new[] { Grid_fight_grd, GridSubFight, Grid_rescue_grd, Grid_unFight_grd }) grid.Reposition();
        if (marked != 0) Mark(marked);
    }

    /// <summary>Chooses the wanted hero as if he was tapped, or else the first there is.</summary>
    public void Choose(uint wanted)
    {
        var found = wanted == 0 ? null : icons.Find(icon => icon.ID == wanted);
        var list = mTransform!.Object.Get<ScrollView>();
        if (found == null || found == icons[0]) list?.ResetPosition();
        else list?.Reveal(found.mTransform!.Object);      // he may stand far behind the line-up
        if ((found ?? icons.Find(static icon => icon.ID != 0)) is { } icon) Tap(icon);
    }

    /// <summary>News of others than the wanted one come too late, or another screen has asked for them.</summary>
    public bool IsWanted(HeroUnit hero) => hero.id == Wanted;

    /// <summary>A window over the screen is about the hero who is shown: who was tapped just before it no longer takes his place.</summary>
    public void Stay(PanelVO opened)
    {
        if (opened.uiType == PanelVO.UIType.TYPE_TIP && marked != 0) Wanted = marked;
    }

    /// <summary>Frames the icon of the chosen hero.</summary>
    /// <returns>His place; less than 0 when he is not here.</returns>
    public int Mark(uint hero)
    {
        marked = hero;
        var place = icons.FindIndex(icon => icon.ID == hero);
        frame.Active = place >= 0;
        if (place < 0) return place;
        frame.Transform.SetParent(icons[place].mTransform, keepWorld: false);
        frame.Transform.LocalPosition = Vector3.Zero;
        return place;
    }

    /// <summary>Who could be better equipped, and where there is room for one more.</summary>
    /// <param name="hint">What a screen points at instead.</param>
    /// <param name="leaving">The fighter who should give way to somebody better.</param>
    public void UpdateHints(Predicate<HeroUnit>? hint = null, HeroUnit? leaving = null)
    {
        var isOwn = !LineupPlaces.IsOfOther;
        var asksForMore = isOwn && Roster.ForEmptyPlace != null;
        foreach (var icon in icons)
        {
            if (hint != null) icon.RedPointInRune(icon.CurHero is { } hero && hint(hero));
            else if (isOwn) icon.RefreshRedPointState(isToGo: leaving != null && icon.CurHero == leaving);
            else icon.HidRedPointState();
            if (asksForMore) icon.RefreshCanJoinBattleState(Player.Fighting?.Length ?? 0, icons.Count);
            else icon.HideJoinBattleState();
        }
    }

    public override void OnDestroy()
    {
        ClearItemBase(icons);
        base.OnDestroy();
    }

    void Tap(TeamUIHeroIcon icon)
    {
        if (icon.SlotState < 0) return;
        if (icon.CurHero is { } hero)
        {
            Wanted = hero.id;
            chosen(hero);
        }
        else if (!LineupPlaces.IsOfOther) empty();
    }

    Grid GridOf(int location)
    {
        if (location == 0) return Grid_unFight_grd;
        if (location <= PlayerData.FIGHT_HERO_NUM) return Grid_fight_grd;
        return location <= PlayerData.FIGHT_HERO_NUM + Player.SUB_FIGHT_HERO_NUM ? GridSubFight : Grid_rescue_grd;
    }
}
