namespace Bannerhall.Game;

/// <summary>Leads from "where to get it" to the screen that yields it, or says why not.</summary>
public sealed class FaceGotoData
{
    const int StageClosed = 20015, EliteClosed = 20016, FamousClosed = 256;
    const int Purchase = 15;      // a kind of destination that opens over whatever is there
    const int LuckyDraw = 38, PowerContest = 9;      // kinds of events

    readonly Dictionary<int, UISysFuncData> mianFaceRight2 = [];
    uint aimPropId, aimPropNum;

    /// <summary>Remembers what the player is after, so that the screen reached can show how far it is.</summary>
    public void AssinAimPropData(uint id, uint num) => (aimPropId, aimPropNum) = (id, num);
    public void ClearAimPropData() => AssinAimPropData(0, 0);
    public uint GetAimPropID() => aimPropId;
    public uint GetAimPropNum() => aimPropNum;

    /// <summary>The button that the main city shows for a kind of event.</summary>
    public void UpdateMianFaceRight2(int activityType, UISysFuncData slot) => mianFaceRight2[activityType] = slot;

    /// <param name="id">A row of the table of sources.</param>
    public void FaceGoto(int id) => ZORUR.UIMgr.OpenAnew(() => Goto(id));

    void Goto(int id)
    {
        if (CfgMgr.Instance.GetPropGetwayCfg(id) is not { } way) return;
        if (way.Level_limit_show != 0 && !IsOpen((Function)way.Level_limit_show, isTip: true)) return;
        if (way.sysType != Purchase && GameMgr.instance != null)      // from a result: a full screen has its way back in the city alone
        {
            Levels.ExitFor(() => FaceGoto(id));
            return;
        }
        var (first, second) = (way.param1, way.param2);
        switch (way.sysType)
        {
            case 1: GotoStage(first, second); break;
            case 2: Screens.OpenVorudFace(); break;
            case 3:
                if (CfgMgr.Instance.GetShoppingCfg(first) is { } shop && ZORUR.GameDataMgr.shopData.IsOpen(shop, 1)) Screens.OpenShopFace(first);
                break;
            case 4:
                Roster.CurIndexTogger = (HeroInfoFaceMdt.HeroInfoPanelToggle)first;
                if (Roster.GetHeroList(HERO_COUNTRY.HC_ALL, false) is [var hero, ..]) Roster.CurSeleteHeroId = hero.id;
                Screens.OpenHeroInfoFace();
                break;
            case 5: Screens.OpenEquipFace(EquipFaceMdt.EquipType.bag, (EquipFaceMdt.EquipFaceToggle)first); break;
            case 6: Screens.OpenTeamFace(0, 0); break;
            case 7: Screens.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Strengthen); break;
            case 8: GotoChapter(FunctionType.CBT_normal, StageClosed); break;
            case 9: GotoChapter(FunctionType.CBT_elite, EliteClosed); break;
            case 10: Screens.OpenArenaFace(); break;
            case 11: Screens.OpenDailyDekaronFace((FunctionType)first); break;
            case 13: GotoChapter(FunctionType.CBT_mingjiang, FamousClosed); break;
            case 14: GotoFamousStage(first, second); break;
            case Purchase:
                Screens.OpenExchangeFace((ExchangeUIData.EXCHANG_TYPE)first,
                first is >= 1 and <= 3 ? ExchangeUIData.EXCHANGE_TILI_ID - 1 + first : 0, -1);
                break;
            case 16: Screens.OpenCardFace((CardFaceMdt.CardToggle)first); break;
            case 17: Screens.OpenRobFace(); break;
            case 18: Screens.OpenKruunnuFaceMdt(); break;
            case 19: Screens.OpenMingGeFace(); break;
            case 20: Screens.OpenFriendBossFace(); break;
            case 21: Screens.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.BuddyList); break;
            case 22:
                if (!IsOpen(Function.Alliance, isTip: true)) break;
                if (Player.UnionID == 0) Refuse(Texts.NeedsAlliance);
                else Screens.OpenShiLiJiBai();
                break;
            case 23: Screens.OpenVipFace(VipFaceMdt.Recharge, false, 0); break;
            case 24:
                if (IsOpen(Function.TrialGrounds, isTip: true)) Screens.OpenProvingGroundsFightingFace();
                break;
            case 25: Screens.OpenBiaocheMainFace(); break;
            case 26:
                var chest = ZORUR.GameDataMgr.activityData.GetXianShiBaoXiang;
                OpenEvent(chest != null, () => Screens.OpenXianShiBaoXiangFace(chest!));
                break;
            case 27: OpenEvent(IsRunning(first) || first == (int)ActitityType.XSTL, () => Screens.OpenHuoDong((ActitityType)first)); break;
            case 28: OpenEvent(IsRunning(LuckyDraw), Screens.OpenLuckyDrawFace); break;
            case 29: OpenEvent(IsRunning(PowerContest), Screens.OpenZhanLiBiPinFace); break;
            case 30:
                var carnival = ZORUR.GameDataMgr.activityData.GetActivityUnit(ActitityType.JNH);
                OpenEvent(carnival != null, () => Screens.OpenDynamicActivitiesFace(carnival!, true));
                break;
            case 31: Screens.OpenHallOfFameFace(); break;
            case 32:
                OpenEvent(IsRunning(first), () =>
                {
                    ZORUR.GameDataMgr.activityData.curSeleteType = (ActitityType)first;
                    Screens.OpenHolidayActivityFace();
                });
                break;
            case 33:
                var kind = second != 0 && !IsRunning(first) && IsRunning(second) ? second : first;      // some goods are used at either of two events
                if (mianFaceRight2.TryGetValue(kind, out var slot)) slot.FaceGoto();
                else EDebug.LogError($"PropGetway表id{id}的param1配置有误");
                break;
            case 34: Screens.OpenPetListFace(0); break;
            case 35:
                var upgrades = ZORUR.GameDataMgr.equipUpgradeData;
                upgrades.curUpgradeID = upgrades.UpgradeTo(GetAimPropID())?.id ?? first;
                // The forge opens both itself, and what lies open below it wouldn't come up.
                ZORUR.UIMgr.ForceDestroy(PanelID.PropGetwayFace);
                ZORUR.UIMgr.ForceDestroy(PanelID.EquipStrengthenFace);
                Screens.OpenEquipUpgradeFace();
                break;
            case 36: Screens.OpenChallengeDevilFace(); break;
            case 37: Screens.CloseAllianceZhengbaTask(); break;
            case 38:
                if (Player.GetHeroUnitList_fighting4() is [var leader, ..]) Player._curHero = leader;
                Screens.OpenDefenseSoulPackUIMdtFace();
                break;
            case 39: OpenEvent(ZORUR.GameDataMgr.activityData.isHaveActivity((int)DynaActityIdType.KFJNH), Screens.OpenKaiFuJiaNianHua); break;
            case 40: Screens.OpenRecoveryFace((RecoveryData.RecoveryType)first); break;
            case 41: Screens.OpenFeisheng(); break;
        }
    }

    /// <summary>Opens the chapter's map, and the stage on it when the map has come up.</summary>
    static void GotoStage(int chapter, int stage)
    {
        if (!ZORUR.LevelMgr.IsOpening(Levels.GetCheckPointUnit((uint)stage), false))
        {
            Refuse(StageClosed);
            return;
        }
        Levels.curChapterId = chapter;
        Screens.CloseSceneInfoFace();      // it may show the stage that the player comes from
        Screens.OpenSceneFace(false, 0);
        BehaviourUtil.DelayCall(1, () =>
        {
            if (HasGoneOn()) return;
            Levels.curMapID = (uint)stage;
            Screens.OpenSceneInfoFace();
        });
    }

    /// <summary>The player has not waited for the stage: he is on his way into a battle, looks at another one or has left the map.</summary>
    static bool HasGoneOn()
    {
        var screens = ZORUR.UIMgr;
        return ZORUR.LevelMgr.IsLoading || screens.isOpenFace(PanelID.SceneInfoFace)
            || !screens.isOpenFace(PanelID.SceneFace) && !screens.isOpeningFace(PanelID.SceneFace);
    }

    /// <summary>Opens the map of the last chapter that is open.</summary>
    static void GotoChapter(FunctionType kind, int refusal)
    {
        var chapter = Levels.GetMaxChapterID(kind);
        if (chapter < 0)
        {
            Refuse(refusal);
            return;
        }
        Levels.curChapterId = chapter;
        Screens.OpenSceneFace(false, 0);
    }

    static void GotoFamousStage(int chapter, int stage)
    {
        if (Levels.GetCheckPointUnit((uint)stage).state == 0)
        {
            Refuse(StageClosed);
            return;
        }
        (Levels.curChapterId, Levels.curMapID) = (chapter, (uint)stage);
        Screens.OpenSceneMingjiangceInfoFace();
    }

    static bool IsRunning(int activityType) => ZORUR.GameDataMgr.activityData.isHaveActivity((ActitityType)activityType);

    static void OpenEvent(bool isRunning, Action open)
    {
        if (isRunning) open();
        else Refuse(Texts.EventIsClosed);
    }

    static void Refuse(int textId) => Say(textId);
}

partial class GameDataMgr
{
    public FaceGotoData faceGotoData;
}
