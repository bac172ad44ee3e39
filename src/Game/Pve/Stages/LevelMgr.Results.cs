using static Bannerhall.Game.FinishPanelType;

namespace Bannerhall.Game;

// The screen that shows how a battle ended.
partial class LevelMgr
{
    const float ShowsDefeatAfter = 0.5f;

    void ShowDefeat()
    {
        var finish = reqFinishData;
        finish.state = Lost;
        switch (finishPanelType)
        {
            case VS: Screens.OpenArenaResultFace(IsWin); break;
            case Daily or Plot or PVPInterService: break;
            case Rob: Screens.OpenRobResultFace(IsWin, isAsking: true); break;
            case FriendFight:
                finish.friendBoss = new() { friendID = Player.currentOtherPlayer?.roleId ?? 0 };
                ShowHurt();
                break;
            case HurtInfo: ShowHurt(); break;
            case PvpBiaoche: Screens.OpenBiaocheFinishFace(BiaocheFinishFaceMdt.Lost, BiaocheFinishFaceMdt.Escort); break;
            case ChallengeDevil:
                finish.friendBoss = new() { bossId = DevilBoss };
                ShowLoseFace();
                break;
            case UnionBoss when Levels.curMapID == UnionBossRules.Stage: OpenBossFinish(UnionBoss); break;
            case CrossAreaDefCarRob: Screens.OpenBiaocheFinishFace(BiaocheFinishFaceMdt.Lost, BiaocheFinishFaceMdt.CrossServer); break;
            case CrossAreaDefCarRevenge: Screens.OpenBiaocheFinishFace(BiaocheFinishFaceMdt.Lost, BiaocheFinishFaceMdt.Revenge); break;
            case FinishPanelType.CrossWorldBoss: ShowWorldBoss(); break;
            default: ShowLoseFace(); break;
        }
    }

    static void ShowLoseFace() => BehaviourUtil.DelayCall(ShowsDefeatAfter, static () =>
    {
        ZORUR.GameDataMgr.guideData.InExceptionClearGuide((int)Levels.curMapID);
        GameMgr.REQCHECKFINISH.Raise(null);
        Screens.OpenLoseFace();
    });

    /// <summary>The heroes have cheered enough. Result screens that are opened here ask the server themselves.</summary>
    public void OpenWinFace(ZEvent ev)
    {
        if (finishPanelType == 0) return;      // a battle that no stage has led to
        switch (finishPanelType)
        {
            case Instance: GameMgr.REQCHECKFINISH.Raise(null); break;      // the victory screen waits for the server's answer
            case VS: Screens.OpenArenaResultFace(IsWin); break;
            case Vorud: Screens.OpenVorudFinishFace(isAsking: true); break;
            case Daily: Screens.OpenDailyFinishFace(isAsking: true); break;
            case Ridere: Screens.OpenKruunnuWinFaceMdt(isAsking: true, Player.GetHeroUnitList_fighting4(), isTower: true); break;
            case Rob: Screens.OpenRobResultFace(IsWin, isAsking: true); break;
            case Plot or PVPInterService: break;
            case FriendBoss or ShiliBoss or ChallengeDevil or UnionBoss: OpenBossFinish(finishPanelType); break;
            case Fightfor: Screens.OpenFightforFinishFace(isAsking: true); break;
            case CampFight: Screens.OpenCampFightFinishFace(isAsking: true); break;
            case FriendFight or HurtInfo: ShowHurt(); break;
            case ProvingGround: Screens.OpenKruunnuWinFaceMdt(isAsking: true, Data.provingGroundsData.FightingUnits, isTower: false); break;
            case PvpBiaoche: Screens.OpenBiaocheFinishFace(BiaocheFinishFaceMdt.Won, BiaocheFinishFaceMdt.Escort); break;
            case CrossAreaDefCarRob: Screens.OpenBiaocheFinishFace(BiaocheFinishFaceMdt.Won, BiaocheFinishFaceMdt.CrossServer); break;
            case CrossAreaDefCarRevenge: Screens.OpenBiaocheFinishFace(BiaocheFinishFaceMdt.Won, BiaocheFinishFaceMdt.Revenge); break;
            case FinishPanelType.CrossWorldBoss: ShowWorldBoss(); break;
            default: OpenBossFinish(zhengba_building_boss); break;
        }
    }

    /// <summary>The server's answer to a finished stage.</summary>
    public void ShowResult(ResChapterFinishData result)
    {
        resFinishData = result;
        if (finishPanelType == Instance) Screens.OpenWinFace();
        else if (BossData.IsInCity || ZAD.SceneMgr.isloading) Prizes.Show(result.itemList);      // an escort's result can be left before
        ResultTold.Raise(result);
    }

    void ShowHurt()
    {
        GameMgr.REQCHECKFINISH.Raise(null);
        Screens.OpenHurtInfoFace([IsWin, true, 0]);
    }

    static void ShowWorldBoss()
    {
        GameMgr.REQCHECKFINISH.Raise(null);
        Screens.OpenCrossWorldResult();
    }

    static void OpenBossFinish(FinishPanelType kind) => Screens.OpenBossFinishFace(isAsking: true, kind);
}
