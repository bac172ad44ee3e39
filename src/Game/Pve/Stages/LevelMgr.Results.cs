using static Bannerhall.Game.FinishPanelType;

namespace Bannerhall.Game;

// The screen that shows how a battle ended.
partial class LevelMgr
{
    const float ShowsDefeatAfter = 0.5f;
    const int AllianceBossStage = 996001;

    // Kinds of the escort's result screen.
    const int CrossServer = 1, Escort = 2, CrossServerRevenge = 3, EscortWon = 1, EscortLost = 2;

    void ShowDefeat()
    {
        var finish = reqFinishData;
        finish.state = Lost;
        switch (finishPanelType)
        {
            case VS: Features.Open("OpenArenaResultFace", IsWin); break;
            case Daily or Plot or PVPInterService: break;
            case Rob: Features.Open("OpenRobResultFace", IsWin, true); break;
            case FriendFight:
                finish.friendBoss = new() { friendID = Player.currentOtherPlayer?.roleId ?? 0 };
                ShowHurt();
                break;
            case HurtInfo: ShowHurt(); break;
            case PvpBiaoche: Features.Open("OpenBiaocheFinishFace", EscortLost, Escort); break;
            case ChallengeDevil:
                finish.friendBoss = new() { bossId = DevilBoss };
                ShowLoseFace();
                break;
            case UnionBoss when Levels.curMapID == AllianceBossStage: OpenBossFinish(UnionBoss); break;
            case CrossAreaDefCarRob: Features.Open("OpenBiaocheFinishFace", EscortLost, CrossServer); break;
            case CrossAreaDefCarRevenge: Features.Open("OpenBiaocheFinishFace", EscortLost, CrossServerRevenge); break;
            case FinishPanelType.CrossWorldBoss: ShowWorldBoss(); break;
            default: ShowLoseFace(); break;
        }
    }

    static void ShowLoseFace() => BehaviourUtil.DelayCall(ShowsDefeatAfter, static () =>
    {
        Features.Find("guideData.InExceptionClearGuide", (int)Levels.curMapID);
        Raise(GameMgr.REQCHECKFINISH);
        Screens.OpenLoseFace();
    });

    /// <summary>The heroes have cheered enough. Result screens that are opened here ask the server themselves.</summary>
    public void OpenWinFace(ZEvent ev)
    {
        switch (finishPanelType)
        {
            case Instance: Raise(GameMgr.REQCHECKFINISH); break;      // the victory screen waits for the server's answer
            case VS: Features.Open("OpenArenaResultFace", IsWin); break;
            case Vorud: Features.Open("OpenVorudFinishFace", true); break;
            case Daily: Features.Open("OpenDailyFinishFace", true); break;
            case Ridere: Features.Open("OpenKruunnuWinFaceMdt", true, Player.GetHeroUnitList_fighting4(), true); break;
            case Rob: Features.Open("OpenRobResultFace", IsWin, true); break;
            case Plot or PVPInterService: break;
            case FriendBoss or ShiliBoss or ChallengeDevil or UnionBoss: OpenBossFinish(finishPanelType); break;
            case Fightfor: Features.Open("OpenFightforFinishFace", true); break;
            case CampFight: Features.Open("OpenCampFightFinishFace", true); break;
            case FriendFight or HurtInfo: ShowHurt(); break;
            case ProvingGround: Features.Open("OpenKruunnuWinFaceMdt", true, TrialHeroes(), false); break;
            case PvpBiaoche: Features.Open("OpenBiaocheFinishFace", EscortWon, Escort); break;
            case CrossAreaDefCarRob: Features.Open("OpenBiaocheFinishFace", EscortWon, CrossServer); break;
            case CrossAreaDefCarRevenge: Features.Open("OpenBiaocheFinishFace", EscortWon, CrossServerRevenge); break;
            case FinishPanelType.CrossWorldBoss: ShowWorldBoss(); break;
            default: OpenBossFinish(zhengba_building_boss); break;
        }
    }

    /// <summary>The server's answer to a finished stage.</summary>
    public void ShowResult(ResChapterFinishData result)
    {
        resFinishData = result;
        if (finishPanelType == Instance) Screens.OpenWinFace();
        ZEventCenter.DispatchEvent(new ZEvent("FightWinData", result));
    }

    void ShowHurt()
    {
        Raise(GameMgr.REQCHECKFINISH);
        Screens.OpenHurtInfoFace([IsWin, true, 0]);
    }

    static void ShowWorldBoss()
    {
        Raise(GameMgr.REQCHECKFINISH);
        Features.Open("OpenCrossWorldResult");
    }

    static void OpenBossFinish(FinishPanelType kind) => Features.Open("OpenBossFinishFace", true, kind);

    static List<HeroUnit> TrialHeroes()
    {
        if (Features.Find("provingGroundsData.GetHeroRealInfoList") is not System.Collections.IEnumerable entries) return [];
        var places = Features.Find("provingGroundsData.trialrobotCfg") is JSCTrialrobotCfg robot ? robot.unit_number : 0;
        return [.. entries.Cast<object?>().Where(entry => Features.Read(entry, "position") is IConvertible place && place.ToInt32(null) < places)
            .Select(static entry => Features.Read(entry, "heroUnit")).OfType<HeroUnit>()];
    }
}
