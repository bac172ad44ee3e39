namespace Bannerhall.Game;

// What each opening asks the server, and the pop-ups that greet the player.
partial class MainFaceMdt
{
    /// <summary>The end of the first chapter; nothing is advertised before it.</summary>
    const uint FirstChapterEnd = 1008;

    const float AdvertComesAfter = 0.5f;

    bool isFirstOpening;      // since the sign-in, when the view was made
    bool isAdvertDue;

    /// <summary>The advert has gone, and perhaps led the player elsewhere: the super gift waits until he stands in the city.</summary>
    bool isGiftLeft;

    void ManyTimesRequestServer()
    {
        if (IsOpen(Function.FateStones)) MsgMingGe.Instance.ReqqiFu();
        if (IsOpen(Function.Recruiting)) MsgCard.Instance.ReqFaceInfo();
        if (IsOpen(Function.FateStones)) ZORUR.GameDataMgr.mingGeData.RuneRedHint();
        if (IsOpen(Function.Alliance) && Player.UnionID != 0 && ZORUR.GameDataMgr.shiLiData.isMainMsg)
        {
            MsgShiLi.Instance.ReqChenYuanXinXi();
            MsgShiLi.Instance.ReqHuoQuJiBai();
            MsgUnionHelp.Instance.ReqUnionHelp(0, 0, 0);
            if (IsOpen(Function.AllianceDungeon)) MsgShiLi.Instance.ReqBossFaceInfo(0);
        }
        MsgQianDao.Instance.ReqHuoQuXinXi();
        MsgJifenRank.Instance.AskForCity();
        if (IsOpen(Function.AllianceWar))
        {
            MsgAllianceZhengba.Instance.ReqWwziCount();
            if (Player.UnionID != 0) MsgAllianceZhengba.Instance.ReqTaskList();
        }
        if (IsOpen(Function.TopTen)) MsgTopTen.Instance.Req_StateTime();
    }

    void FirstTimesRequestServer()
    {
        if (!isFirstOpening || !Player.IsOfferDue || !IsReadyForOffers || !RunningActivity.IsShown(ActitityType.CJLB, ActitityType.None)) return;
        ZEventCenter.AddEventListener(MsgActivity.SuperGiftsTold, OpenSuperGift);
        MsgActivity.Instance.ReqSuperGiftInfo((uint)RunningActivity.Id(ActitityType.CJLB));
    }

    /// <summary>The first chapter is passed, and the tutorial wants nothing here, or has only a bubble to say.</summary>
    static bool IsReadyForOffers
    {
        get
        {
            if (Levels.GetCheckPointUnit(FirstChapterEnd).stars == 0) return false;
            return ZORUR.GameDataMgr.guideData.GetGuideVOByPanelID((int)PanelID.MainFace) is null or { Kind: GuideFunctionType.main_bubble_tip };
        }
    }

    void OpenAdveritsementFace()
    {
        if (!Player.IsNamed)      // the question for his name comes first
        {
            ZEventCenter.AddEventListener(MsgGuide.Named, OnNamed);
            return;
        }
        var isDue = !Player.isLastPass2_1 || Player.isFirstOpenMain && Player.isFirstLogin;
        if (!isDue || !IsReadyForOffers) return;
        if (ZORUR.GameDataMgr.activityData.GetADTexName().Count == 0) return;
        isAdvertDue = true;
        advDelayId = BehaviourUtil.DelayCall(AdvertComesAfter, () =>
        {
            isAdvertDue = false;
            Player.WriteSystemSetData(GameSystermType.last_pass2_1, true);
            Screens.OpenAdvertisementFace();
        });
    }

    void OnNamed()
    {
        ZEventCenter.RemoveEventListener(MsgGuide.Named, OnNamed);
        if (isOpen) OpenAdveritsementFace();
    }

    /// <summary>The super gift follows the advert, and never covers it.</summary>
    void OpenSuperGift()
    {
        ZEventCenter.RemoveEventListener(MsgActivity.SuperGiftsTold, OpenSuperGift);
        if (ZORUR.GameDataMgr.activityData.superGiftData.IsAllBuy()) return;
        if (isAdvertDue || !Player.IsNamed || ZORUR.UIMgr.IsExpected(PanelID.AdvertisementFace))
            ZEventCenter.AddEventListener(UIMgr.CLOSE_PANEL, FollowAdvert);
        else GreetWithOffer();
    }

    void FollowAdvert(PanelVO closed)
    {
        if (closed.id != PanelID.AdvertisementFace) return;
        ZEventCenter.RemoveEventListener(UIMgr.CLOSE_PANEL, FollowAdvert);
        isGiftLeft = true;
    }

    void GreetWithOffer()
    {
        isGiftLeft = false;
        Player.OfferSeen();
        Screens.OpenSuperGift();
    }

    void ResFirstRechage() => DecideAgain(view.Button_firstRecharge_go);
}
