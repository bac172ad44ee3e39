using static Bannerhall.Game.PanelID;

namespace Bannerhall.Game;

/// <summary>Which screen the player comes back to after a battle.</summary>
static class ReturnScreens
{
    /// <summary>The screen to preload; none where the return asks the server first, or stays in the city.</summary>
    public static PanelID Of(PanelID asked, FunctionType kind) => asked switch
    {
        MainFace or HeroFace or HeroInfoFace or EquipFace or FriendBossFace or TeamFace or BuddyFace or ShiliFubenFace or ArenaFace or MingGeFace
            or LiaoTianFace or AllianceZhengbaFace or AllianceZhengbaCityFace or PanelID.CrossWorldBoss or ChallengeDevilFace or UnionBossFace
            or Topten_jifen_face => asked,
        None => BattleKind.Of(kind).ReturnsTo,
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
            AllianceZhengbaFace => AllianceZhengbaCityFace,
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
            case HeroFace: Screens.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Strengthen); break;
            case HeroInfoFace: Screens.OpenHeroInfoFace(); break;
            case EquipFace: Screens.OpenEquipFace(EquipFaceMdt.EquipType.equip, EquipFaceMdt.EquipFaceToggle.Prop); break;
            case FriendBossFace: Screens.OpenFriendBossFace(); break;
            case BiaocheMainFace: Screens.OpenBiaocheMainFace(); break;
            case TeamFace: Screens.OpenTeamFace(0, 0); break;
            case BuddyFace: Screens.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.BuddyList); break;
            case ShiliFubenFace: OpenAllianceDungeon(); break;
            case ArenaFace:
                Screens.arenaFaceMdt?.IsChoosing = true;
                Screens.OpenArenaFace();
                break;
            case ArenaInterServiceFace: MsgArenaInterService.Instance.Req15001(); break;
            case ArenaInterServiceEmbattleFace: MsgArenaInterService.Instance.OpenTeams(); break;
            case MingGeFace: Screens.OpenMingGeFace(); break;
            case LiaoTianFace: Screens.OpenLiaoTian(ChatTab.World); break;
            case AllianceZhengbaFace or AllianceZhengbaCityFace:
                Screens.OpenAllianceZhengba();
                Screens.OpenAllianceZhengbaCity();
                break;
            case PanelID.CrossWorldBoss: Screens.OpenCrossWorldBoss(); break;
            case ChallengeDevilFace: Screens.OpenChallengeDevilFace(); break;
            case UnionBossFace: Screens.OpenUnionBossFace(); break;
            case Topten_jifen_face: ZORUR.GameDataMgr.toptenManager.OpenTopTen(); break;
            case None: break;
            default: EDebug.LogError($"Nobody opens {asked} here: the kind of battle that returns to it does so in ComeBack"); break;
        }
    }

    static void OpenAllianceDungeon()
    {
        Screens.OpenShiLiJieZhu();
        Screens.OpenShiliFubenFace();
    }
}
