namespace Bannerhall.Game;

/// <summary>The ways out of a result screen that victory and defeat share.</summary>
sealed class ResultRoutes
{
    readonly OneAnswer entries = new();

    public static BattleKind Kind => GameMgr.instance?.Kind ?? ZORUR.LevelMgr.Kind;

    /// <summary>Leaves the battle, to a screen if one is asked for.</summary>
    public static void Leave(PanelID to = PanelID.None)
    {
        if (to != PanelID.None) Levels.ExitToPanelID = to;
        Levels.ExitCheckPoint();
    }

    /// <summary>To where the contest goes on, or else to where the battle was entered from.</summary>
    public static void GoOn() => Leave(Kind.GoesOnAt is not PanelID.MainFace and var screen ? screen : PanelID.None);

    /// <summary>To the line-up, and there to whoever can gain most.</summary>
    public static void GoToLineup()
    {
        if (DefeatAdvice.Best(PanelID.TeamFace) is { Hero: > 0 and var hero }) Roster.CurSeleteHeroId = hero;
        Leave(PanelID.TeamFace);
    }

    /// <summary>To the page where heroes gain levels, with who can gain most there, or else the least trained one of the line-up who keeps his place.</summary>
    public static void GoToHero()
    {
        var squad = (Player.Fighting ?? []).Where(static place => place.heroID > 0).Select(static place => (uint)place.heroID);
        var leaving = Roster.Substitute?.Placed.id;
        Roster.CurSeleteHeroId = DefeatAdvice.Best(PanelID.HeroInfoFace)?.Hero ?? squad.MinBy(hero => (hero == leaving, Roster.GetHeroUnit(hero)?.lv));
        Roster.CurIndexTogger = HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_shengji;
        Leave(PanelID.HeroInfoFace);
    }

    public static bool CanRetry => Kind is MapBattle { CanRetry: true };

    public void Retry() => (Kind as MapBattle)?.Retry(entries);

    public void StopWaiting() => entries.Forget();

    /// <summary>Who did how much.</summary>
    public static void OpenHurtRecord() => Screens.OpenHurtRecordFace(Kind.Fighters);
}
