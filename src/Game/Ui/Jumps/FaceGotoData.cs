namespace Bannerhall.Game;

/// <summary>Leads from "where to get it" to the screen that yields it, or says why not.</summary>
public sealed class FaceGotoData
{
    const int StageClosed = 20015, EliteClosed = 20016, FamousClosed = 256, NoEvent = 10000, NoAlliance = 40118, NotOpenYet = 100001;
    const int StaminaExchange = 285;
    const int AllianceWorship = 11, TrialGrounds = 107;      // functions
    const int LuckyDraw = 38, PowerContest = 9, Carnival = 2;      // kinds of events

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
    public void FaceGoto(int id)
    {
        if (CfgMgr.Instance.GetPropGetwayCfg(id) is not { } way) return;
        if (way.Level_limit_show != 0 && !ZORUR.GameDataMgr.functionData.IsOpenFunction(way.Level_limit_show, true)) return;
        var (first, second) = (way.param1, way.param2);
        switch (way.sysType)
        {
            case 1: GotoStage(first, second); break;
            case 2: Open("OpenVorudFace"); break;
            case 3:
                if (Features.Ask("shopData.IsOpen", first, true) != false) Open("OpenShopFace", [new object[] { first }]);
                break;
            case 4:
                ZORUR.GameDataMgr.heroData.CurIndexTogger = (HeroInfoFaceMdt.HeroInfoPanelToggle)first;
                if (ZORUR.GameDataMgr.heroData.GetHeroList(HERO_COUNTRY.HC_ALL, false) is [var hero, ..]) ZORUR.GameDataMgr.heroData.CurSeleteHeroId = hero.id;
                Open("OpenHeroInfoFace");
                break;
            case 5: Open("OpenEquipFace", 0, first); break;
            case 6: Open("OpenTeamFace", 0, 0); break;
            case 7: Open("OpenTeamSelectFace", 0); break;
            case 8: GotoChapter(FunctionType.CBT_normal, StageClosed); break;
            case 9: GotoChapter(FunctionType.CBT_elite, EliteClosed); break;
            case 10: Open("OpenArenaFace"); break;
            case 11: Open("OpenDailyDekaronFace", first); break;
            case 13: GotoChapter(FunctionType.CBT_mingjiang, FamousClosed); break;
            case 14: GotoFamousStage(first, second); break;
            case 15: Open("OpenExchangeFace", first, first is >= 1 and <= 3 ? StaminaExchange - 1 + first : 0, -1); break;
            case 16: Open("OpenCardFace", first); break;
            case 17: Open("OpenRobFace"); break;
            case 18: Open("OpenKruunnuFaceMdt", [Array.Empty<object>()]); break;
            case 19: Open("OpenMingGeFace"); break;
            case 20: Open("OpenFriendBossFace"); break;
            case 21: Open("OpenBuddyFace", 0); break;
            case 22:
                if (!IsUnlocked(AllianceWorship)) break;
                if (ZORUR.GameDataMgr.playerData.UnionID == 0) Refuse(NoAlliance);
                else Open("OpenShiLiJiBai");
                break;
            case 23: Open("OpenVipFace", 1, false, 0); break;
            case 24:
                if (IsUnlocked(TrialGrounds)) Open("OpenProvingGroundsFightingFace", [Array.Empty<object>()]);
                break;
            case 25: Open("OpenBiaocheMainFace"); break;
            case 26: OpenEvent(Features.Ask("activityData.isOpenXianShiBaoXiang"), () => Open("OpenXianShiBaoXiangFace", [new[] { Features.Find("activityData.GetXianShiBaoXiang") }])); break;
            case 27: OpenEvent(IsRunning(first), () => Open("OpenHuoDong", first)); break;
            case 28: OpenEvent(IsRunning(LuckyDraw), () => Open("OpenLuckyDrawFace")); break;
            case 29: OpenEvent(IsRunning(PowerContest), () => Open("OpenZhanLiBiPinFace")); break;
            case 30:
                var carnival = Features.Find("activityData.GetActivityUnit", Carnival);
                OpenEvent(carnival != null, () => Open("OpenDynamicActivitiesFace", [new[] { carnival, true }]));
                break;
            case 31: Open("OpenHallOfFameFace", [Array.Empty<object>()]); break;
            case 32:
                OpenEvent(IsRunning(first), () =>
                {
                    Features.Set("activityData.curSeleteType", first);
                    Open("OpenHolidayActivityFace");
                });
                break;
            case 33:
                if (mianFaceRight2.TryGetValue(first, out var slot)) slot.FaceGoto();
                else EDebug.LogError($"PropGetway表id{id}的param1配置有误");
                break;
            case 34: Open("OpenPetListFace", 0); break;
            case 35:
                Features.Set("equipUpgradeData.curUpgradeID", first);
                Open("OpenEquipUpgradeFace");
                break;
            case 36: Open("OpenChallengeDevilFace"); break;
            case 37: Features.Open("CloseAllianceZhengbaTask"); break;
            case 38:
                if (ZORUR.GameDataMgr.playerData.GetHeroUnitList_fighting4() is [var leader, ..]) ZORUR.GameDataMgr.playerData._curHero = leader;
                Open("OpenDefenseSoulPackUIMdtFace", [Array.Empty<object>()]);
                break;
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
        ZORUR.FaceCenter.OpenSceneFace(false, 0);
        BehaviourUtil.DelayCall(1, () =>
        {
            Levels.curMapID = (uint)stage;
            ZORUR.FaceCenter.OpenSceneInfoFace();
        });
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
        ZORUR.FaceCenter.OpenSceneFace(false, 0);
    }

    static void GotoFamousStage(int chapter, int stage)
    {
        if (Levels.GetCheckPointUnit((uint)stage).state == 0)
        {
            Refuse(StageClosed);
            return;
        }
        (Levels.curChapterId, Levels.curMapID) = (chapter, (uint)stage);
        ZORUR.FaceCenter.OpenSceneMingjiangceInfoFace();
    }

    static LevelDate Levels => ZORUR.GameDataMgr.levelData;
    static bool IsUnlocked(int function) => ZORUR.GameDataMgr.functionData.IsOpenFunction(function, true);
    static bool? IsRunning(int activityType) => Features.Ask("activityData.isHaveActivity", activityType);

    static void OpenEvent(bool? isRunning, Action open)
    {
        if (isRunning == true) open();
        else Refuse(NoEvent);
    }

    static void Open(string screen, params object?[] arguments)
    {
        if (!Features.Open(screen, arguments)) Refuse(NotOpenYet);
    }

    static void Refuse(int textId) => FloatTextMgr.Show(JSUtil.FormatUIString(textId));
}

partial class GameDataMgr
{
    public FaceGotoData faceGotoData;
}
