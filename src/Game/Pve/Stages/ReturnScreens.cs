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
            or LiaoTianFace or AllianceZhengbaFace or AllianceZhengbaCityFace or PanelID.CrossWorldBoss or ChallengeDevilFace or UnionBossFace or Topten_jifen_face => asked,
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
        CBT_ProvingGrouds => ProvingGroundsFace,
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
            case MainFace: ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.OPEN_PANEL, MainFace)); break;
            case HeroFace: ZORUR.FaceCenter.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Strengthen); break;
            case HeroInfoFace: ZORUR.FaceCenter.OpenHeroInfoFace(); break;
            case EquipFace: ZORUR.FaceCenter.OpenEquipFace(EquipFaceMdt.EquipType.equip, EquipFaceMdt.EquipFaceToggle.Prop); break;
            case FriendBossFace: Features.Open("OpenFriendBossFace"); break;
            case BiaocheMainFace: Features.Open("OpenBiaocheMainFace"); break;
            case TeamFace: ZORUR.FaceCenter.OpenTeamFace(0, 0); break;
            case BuddyFace: Features.Open("OpenBuddyFace", 0); break;
            case ShiliFubenFace: OpenAllianceDungeon(); break;
            case ArenaFace: Features.Open("OpenArenaFace"); break;
            case ArenaInterServiceFace: Features.Request("MsgArenaInterService.Req15001"); break;
            case MingGeFace: Features.Open("OpenMingGeFace"); break;
            case LiaoTianFace: Features.Open("OpenLiaoTian", 0); break;
            case AllianceZhengbaFace or AllianceZhengbaCityFace:
                Features.Open("OpenAllianceZhengba");
                Features.Open("OpenAllianceZhengbaCity");
                break;
            case PanelID.CrossWorldBoss: Features.Open("OpenCrossWorldBoss"); break;
            case ChallengeDevilFace: Features.Open("OpenChallengeDevilFace"); break;
            case UnionBossFace: Features.Open("OpenUnionBossFace"); break;
            case Topten_jifen_face: Features.Find("toptenManager.OpenTopTen"); break;
        }
    }

    public static void Open(FunctionType kind)
    {
        switch (kind)
        {
            case CBT_vorud: Features.Open("OpenVorudFace"); break;
            case CBT_arena:
                Features.Open("OpenArenaFace");
                ShowRankRewards();
                break;
            case CBT_daily_exp or CBT_daily_copper or CBT_daily_baowu_exp or CBT_daily_equip_refine or CBT_daily_baowu_refine:
                Features.Open("OpenDailyDekaronFace", CBT_none);
                break;
            case CBT_yabiao: Features.Open("OpenBiaocheMainFace"); break;
            case CBT_rob: Features.Open("OpenRobFace"); break;
            case CBT_Ridere: Features.Open("OpenKruunnuFaceMdt"); break;
            case CBT_Friend_boss: Features.Open("OpenFriendBossFace"); break;
            case CBT_Shili_boss: OpenAllianceDungeon(); break;
            case CBT_Fightfor:
                Features.Open("OpenFightForFace");
                Features.Find("fightforData.OpenPromotionPopupFace");
                break;
            case CBT_CampFight: OpenCityWar(); break;
            case CBT_friend_Fight: Features.Open("OpenBuddyFace", 0); break;
            case CBT_ProvingGrouds: Features.Open("OpenProvingGroundsFightingFace"); break;
            case CBT_HallOfFame: Features.Open("OpenHallOfFameFace", true); break;
            case CBT_PVP_InterService: Features.Request("MsgArenaInterService.Req15001"); break;
            case CBT_CROSS_AREA_DEF_CAR_ROB or CBT_CROSS_AREA_DEF_CAR_REVENGE: Features.Open("OpenCrossAreaDefCarMainMdtFace"); break;
        }
    }

    static void OpenAllianceDungeon()
    {
        Features.Open("OpenShiLiJieZhu");
        Features.Open("OpenShiliFubenFace");
    }

    /// <summary>The war may have ended during the battle.</summary>
    static void OpenCityWar()
    {
        if (Features.Find("campFightData.GetCampFightSysState")?.ToString() is { } state && state != "UNOPEN")
        {
            Features.Set("campFightData.IsSceneExit", true);
            Features.Open("OpenCampFightMainFace");
            return;
        }
        Features.Open("OpenPvpFace");
        FloatTextMgr.Show(JSUtil.FormatUIString(ChallengeOver));
    }

    static void ShowRankRewards()
    {
        if (Features.Find("arenaData.hightRankRewards") is not List<uint> { Count: > 0 } waiting) return;
        foreach (var rank in waiting) Features.Open("OpenRankRewardFace", 1, rank);
        waiting.Clear();
    }
}
