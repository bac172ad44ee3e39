namespace Bannerhall.Game;

// What each opening asks the server, and the pop-ups that greet the player.
partial class MainFaceMdt
{
    /// <summary>The end of the first chapter; nothing is advertised before it.</summary>
    const uint FirstChapterEnd = 1008;

    const int GreetingStep = 10001;
    const float AdvertComesAfter = 0.5f;

    bool isFirstOpening;      // since the sign-in, when the view was made

    void ManyTimesRequestServer()
    {
        const int fateStones = 20, recruiting = 24, alliance = 11, allianceWar = 120, topTen = 20000;
        if (IsUnlocked(fateStones)) Features.Request("MsgMingGe.ReqqiFu");
        if (IsUnlocked(recruiting)) MsgCard.Instance.ReqFaceInfo();
        if (IsUnlocked(fateStones)) Features.Find("mingGeData.RuneRedHint");
        if (IsUnlocked(alliance) && Player.UnionID != 0 && Features.Ask("shiLiData.isMainMsg") == true) Features.Request("MsgShiLi.ReqChenYuanXinXi");
        Features.Request("MsgQianDao.ReqHuoQuXinXi");
        if (IsUnlocked(allianceWar)) Features.Request("MsgAllianceZhengba.ReqWwziCount");
        if (IsUnlocked(topTen)) Features.Request("MsgTopTen.Req_StateTime");
    }

    void FirstTimesRequestServer()
    {
        if (isFirstOpening && IsReadyForOffers) ZEventCenter.AddEventListener("EV_12911", OpenSuperGift);
    }

    /// <summary>The first chapter is passed and the tutorial wants nothing here.</summary>
    static bool IsReadyForOffers
    {
        get
        {
            if (ZORUR.GameDataMgr.levelData.GetCheckPointUnit(FirstChapterEnd).stars == 0) return false;
            return Features.Find("guideData.GetGuideVOByPanelID", (int)PanelID.MainFace) is not { } step || Equals(Features.Read(step, "guideId"), GreetingStep);
        }
    }

    void OpenAdveritsementFace()
    {
        var isDue = !Player.isLastPass2_1 || Player.isFirstOpenMain && Player.isFirstLogin;
        if (!isDue || !IsReadyForOffers || !Features.Has("OpenAdvertisementFace")) return;
        if (Features.Find("activityData.GetADTexName") is not System.Collections.ICollection { Count: > 0 }) return;
        advDelayId = BehaviourUtil.DelayCall(AdvertComesAfter, static () =>
        {
            Player.WriteSystemSetData(GameSystermType.last_pass2_1, true);
            Features.Open("OpenAdvertisementFace");
        });
    }

    /// <summary>The super gift follows the advert, and never covers it.</summary>
    void OpenSuperGift(ZEvent ev)
    {
        if (ev.name == "EV_12911")
        {
            ZEventCenter.RemoveEventListener("EV_12911", OpenSuperGift);
            if (Features.Ask("activityData.superGiftData.IsAllBuy") == true) return;
            if (ZORUR.UIMgr.isOpenFace(PanelID.AdvertisementFace) || ZORUR.UIMgr.isOpeningFace(PanelID.AdvertisementFace))
                ZEventCenter.AddEventListener(UIMgr.CLOSE_PANEL, OpenSuperGift);
            else Features.Open("OpenSuperGift");
            return;
        }
        if (ev.arg is not PanelVO { id: PanelID.AdvertisementFace }) return;
        ZEventCenter.RemoveEventListener(UIMgr.CLOSE_PANEL, OpenSuperGift);
        Features.Open("OpenSuperGift");
    }

    static void TaskRewardBack()
    {
        if (Features.Find("taskData.taskRwardId") is not { } task) return;
        var rewards = Features.Find("taskData.GetRewardList", task) as System.Collections.IEnumerable;
        Features.Find("taskData.DeleteArchieveUnit", task);
        foreach (var reward in rewards ?? Array.Empty<object>()) Features.Find("propData.AddRewardsList", reward);
        ZORUR.FaceCenter.OpenRewardsFace([]);
    }

    void ResFirstRechage() => Show(view.Button_firstRecharge_go, IsFirstRechargeOffered);
}
