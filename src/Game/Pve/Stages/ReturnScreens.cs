using static Bannerhall.Game.FunctionType;
using static Bannerhall.Game.PanelID;

namespace Bannerhall.Game;

/// <summary>Which screen the player comes back to after a battle.</summary>
static class ReturnScreens
{
    const int ChallengeOver = 4028;

    /// <summary>The screen to preload; none where the return asks the server first, or stays in the city.</summary>
    public static PanelID Of(PanelID asked, FunctionType kind) => asked switch
    {
        MainFace or HeroFace or HeroInfoFace or EquipFace or FriendBossFace or TeamFace or BuddyFace or ShiliFubenFace or ArenaFace or MingGeFace
            or LiaoTianFace or AllianceZhengbaFace or AllianceZhengbaCityFace or PanelID.CrossWorldBoss or ChallengeDevilFace or UnionBossFace
            or Topten_jifen_face => asked,
        None => Of(kind),
        _ => None,
    };

    static PanelID Of(FunctionType kind) => kind switch
    {
        CBT_normal or CBT_elite or CBT_mingjiang => SceneFace,
        CBT_vorud => TaxuhanjingFace,
        CBT_arena => ArenaFace,
        CBT_daily_exp or CBT_daily_copper or CBT_daily_baowu_exp or CBT_daily_equip_refine or CBT_daily_baowu_refine => DailyDekaronFace,
        CBT_yabiao => BiaocheMainFace,
        CBT_rob => RobFace,
        CBT_Ridere => RidereFace,
        CBT_Friend_boss => FriendBossFace,
        CBT_Shili_boss => ShiliFubenFace,
        CBT_Fightfor => PvpFightForFace,
        CBT_CampFight => CampFightMainFace,
        CBT_friend_Fight => BuddyFace,
        CBT_ProvingGrouds => ProvingGroundsFightingFace,
        CBT_HallOfFame => HallOfFameChallengeFace,
        CBT_PVP_InterService => MainFace,
        CBT_Challengedevil => ChallengeDevilFace,
        CBT_unionBOSS => UnionBossFace,
        CBT_CROSS_AREA_DEF_CAR_ROB or CBT_CROSS_AREA_DEF_CAR_REVENGE => CrossAreaDefCarMain,
        CBT_CROSS_WORLD_BOSS => PanelID.CrossWorldBoss,
        _ => None,
    };

    /// <summary>That screen, behind the one that some of them open beside it.</summary>
    public static IEnumerable<PanelID> Needed(PanelID asked, FunctionType kind)
    {
        var screen = Of(asked, kind);
        var beside = screen switch
        {
            PvpFightForFace => FFPromotionPopupFace,
            CampFightMainFace => CampFightMyFightFace,
            ShiliFubenFace => ShiLiJieZhuFace,
            PanelID.CrossWorldBoss => ChallengeDevilFace,
            _ => None,
        };
        if (beside != None) yield return beside;
        if (screen != None) yield return screen;
    }

    public static void Open(PanelID asked)
    {
        switch (asked)
        {
            case ShiliFubenFace or AllianceZhengbaFace or AllianceZhengbaCityFace or UnionBossFace when Player.UnionID == 0: break;      // sent away meanwhile
            case MainFace: UIMgr.ScreenShown.Raise(MainFace); break;
            case HeroFace: ZORUR.FaceCenter.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Strengthen); break;
            case HeroInfoFace: ZORUR.FaceCenter.OpenHeroInfoFace(); break;
            case EquipFace: ZORUR.FaceCenter.OpenEquipFace(EquipFaceMdt.EquipType.equip, EquipFaceMdt.EquipFaceToggle.Prop); break;
            case FriendBossFace: ZORUR.FaceCenter.OpenFriendBossFace(); break;
            case BiaocheMainFace: ZORUR.FaceCenter.OpenBiaocheMainFace(); break;
            case TeamFace: ZORUR.FaceCenter.OpenTeamFace(0, 0); break;
            case BuddyFace: ZORUR.FaceCenter.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.BuddyList); break;
            case ShiliFubenFace: OpenAllianceDungeon(); break;
            case ArenaFace:
                ZORUR.FaceCenter.arenaFaceMdt?.IsChoosing = true;
                ZORUR.FaceCenter.OpenArenaFace();
                break;
            case ArenaInterServiceFace: MsgArenaInterService.Instance.Req15001(); break;
            case ArenaInterServiceEmbattleFace: MsgArenaInterService.Instance.OpenTeams(); break;
            case MingGeFace: ZORUR.FaceCenter.OpenMingGeFace(); break;
            case LiaoTianFace: ZORUR.FaceCenter.OpenLiaoTian(ChatTab.World); break;
            case AllianceZhengbaFace or AllianceZhengbaCityFace:
                ZORUR.FaceCenter.OpenAllianceZhengba();
                ZORUR.FaceCenter.OpenAllianceZhengbaCity();
                break;
            case PanelID.CrossWorldBoss: ZORUR.FaceCenter.OpenCrossWorldBoss(); break;
            case ChallengeDevilFace: ZORUR.FaceCenter.OpenChallengeDevilFace(); break;
            case UnionBossFace: ZORUR.FaceCenter.OpenUnionBossFace(); break;
            case Topten_jifen_face: ZORUR.GameDataMgr.toptenManager.OpenTopTen(); break;
        }
    }

    public static void Open(FunctionType kind)
    {
        switch (kind)
        {
            case CBT_vorud: ZORUR.FaceCenter.OpenVorudFace(); break;
            case CBT_arena:
                ZORUR.FaceCenter.OpenArenaFace();
                ShowRankRewards();
                break;
            case CBT_daily_exp or CBT_daily_copper or CBT_daily_baowu_exp or CBT_daily_equip_refine or CBT_daily_baowu_refine:
                ZORUR.FaceCenter.OpenDailyDekaronFace(CBT_none);
                break;
            case CBT_yabiao: ZORUR.FaceCenter.OpenBiaocheMainFace(); break;
            case CBT_rob: ZORUR.FaceCenter.OpenRobFace(); break;
            case CBT_Ridere: ZORUR.FaceCenter.OpenKruunnuFaceMdt(); break;
            case CBT_Friend_boss: ZORUR.FaceCenter.OpenFriendBossFace(); break;
            case CBT_Shili_boss when Player.UnionID != 0: OpenAllianceDungeon(); break;
            case CBT_Fightfor:
                ZORUR.FaceCenter.OpenFightForFace();
                ZORUR.GameDataMgr.fightforData.OpenPromotionPopupFace();
                break;
            case CBT_CampFight: OpenCityWar(); break;
            case CBT_friend_Fight: ZORUR.FaceCenter.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.BuddyList); break;
            case CBT_ProvingGrouds: ZORUR.FaceCenter.OpenProvingGroundsFightingFace([]); break;
            case CBT_HallOfFame: ZORUR.FaceCenter.OpenHallOfFameFace(isBack: true); break;
            case CBT_PVP_InterService: MsgArenaInterService.Instance.Req15001(); break;
            case CBT_Challengedevil: ZORUR.FaceCenter.OpenChallengeDevilFace(); break;
            case CBT_unionBOSS when Player.UnionID != 0: ZORUR.FaceCenter.OpenUnionBossFace(); break;
            case CBT_CROSS_AREA_DEF_CAR_ROB or CBT_CROSS_AREA_DEF_CAR_REVENGE: ZORUR.FaceCenter.OpenCrossAreaDefCarMainMdtFace(); break;
        }
    }

    static void OpenAllianceDungeon()
    {
        ZORUR.FaceCenter.OpenShiLiJieZhu();
        ZORUR.FaceCenter.OpenShiliFubenFace();
    }

    /// <summary>The war may have ended during the battle.</summary>
    static void OpenCityWar()
    {
        if (ZORUR.GameDataMgr.campFightData.GetCampFightSysState() != CAMPFIGHT_OPEN_STATE.UNOPEN)
        {
            ZORUR.GameDataMgr.campFightData.IsSceneExit = true;
            ZORUR.FaceCenter.OpenCampFightMainFace();
            return;
        }
        ZORUR.FaceCenter.OpenPvpFace();
        Say(ChallengeOver);
    }

    static void ShowRankRewards()
    {
        var waiting = ZORUR.GameDataMgr.arenaData.hightRankRewards;
        foreach (var gold in waiting) ZORUR.FaceCenter.OpenRankRewardFace(RankRewardFaceMdt.BestEver, gold);
        waiting.Clear();
    }
}
