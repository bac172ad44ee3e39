namespace Bannerhall.Game;

/// <summary>The ways out of a result screen that victory and defeat share.</summary>
sealed class ResultRoutes
{
    readonly OneAnswer entries = new();

    static FunctionType Kind => GameMgr.instance?.functionType ?? ZORUR.LevelMgr.functionType;

    /// <summary>Leaves the battle, to a screen if one is asked for.</summary>
    public static void Leave(PanelID to = PanelID.None)
    {
        if (to != PanelID.None) Levels.ExitToPanelID = to;
        Levels.ExitCheckPoint();
    }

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

    /// <summary>Only stages of the map can be entered from here again, unless they are passed only once, and a famous general as often as he fights.</summary>
    public static bool CanRetry => Kind switch
    {
        FunctionType.CBT_normal => ZORUR.LevelMgr.CanEnterCP_largeCheckPoint(Levels.GetCheckPointUnit(), isFloat: false),
        FunctionType.CBT_elite => true,
        FunctionType.CBT_mingjiang => ZORUR.LevelMgr.CanEnterCP_count(Levels.GetCheckPointUnit(), 1, isFloat: false),
        _ => false,
    };

    /// <summary>The same stage again. Stages of famous generals ask first how many entries are left.</summary>
    public void Retry()
    {
        switch (Kind)
        {
            case FunctionType.CBT_normal or FunctionType.CBT_elite:
                EnterAgain();
                break;
            case FunctionType.CBT_mingjiang:
                entries.WaitFor(MsgLevel.EV_MINGJIANGCE_ENTER_COUNT, EnterAgain);
                MsgLevel.Instance.ReqMingjiangceEnterCount();
                break;
        }
    }

    static void EnterAgain() => ZORUR.LevelMgr.EnterCheckPoint(Levels.curMapID);

    public void StopWaiting() => entries.Forget();

    /// <summary>Who did how much: the trial's own heroes, or else the line-up.</summary>
    public static void OpenHurtRecord()
    {
        if (Kind == FunctionType.CBT_ProvingGrouds) ZORUR.FaceCenter.OpenHurtRecordFace([ZORUR.GameDataMgr.provingGroundsData.FightingUnits]);
        else ZORUR.FaceCenter.OpenHurtRecordFace([]);
    }
}
