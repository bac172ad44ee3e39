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

    static void OpenAllianceDungeon()
    {
        ZORUR.FaceCenter.OpenShiLiJieZhu();
        ZORUR.FaceCenter.OpenShiliFubenFace();
    }
}
