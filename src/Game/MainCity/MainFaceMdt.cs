namespace Bannerhall.Game;

/// <summary>
/// The main city: the hub that leads to everything else. It shows a button for what the player may use at present and
/// packs the shown ones without gaps; buttons of features that have no screen stay away.
/// </summary>
[Screen(PanelID.MainFace)]
public sealed partial class MainFaceMdt : MediatorBase<MainFaceView>, IZUpdate
{
    const float ServerIsAskedAfter = 0.5f;

    readonly List<uint> delayIdList_init = [];
    uint advDelayId, delayid;

    public override Action OnBackKey => FoldOuts.FirstOrDefault(static panel => panel.IsOpen) is { } open ? open.Fold
        : static () => Screens.AskToLeave(RunningGame.Current.Quit);

    public override void OnInit()
    {
        isFirstOpening = Player.isFirstOpenMain;
        if (isFirstOpening) isGiftLeft = false;      // it was another player's
        LetBackgroundDownloadStart();
        Functions.InitUnOpenFunction();
        InitUIAnchor();
        InitUIGroupingData();
        MakeFoldOuts();
        RegisterButtonEvent();
        RefreshUIGrounpShow();
        RegisterNotifyEvent();
        InitCountdowns();
        InitSlides();
        delayIdList_init.Add(BehaviourUtil.DelayCall(ServerIsAskedAfter, FirstTimesRequestServer));
        ZORUR.ShowAnimMgr.Init();
        InitUIGroupingNewTips();
        view.goodsIcon!.SetIconType(static () => { });
    }

    public override void OnOpen()
    {
        go!.Active = false;
        go.Active = true;
        UpdateWhileOpen(this);
        Listen();
        OtherSceneDiff();
        LevelDate.TellNewLevel();
        RegisterSystemOpenEvent();
        OpenAdveritsementFace();
        ZORUR.ShowAnimMgr.ShowHeroModelInfo();
        ManyTimesRequestServer();
        view.xiangQingJieMian_go.Active = false;
        view.jiJiangKaiFang_sp.Object.Active = false;      // its anchor brings it back when it left half way out
        view.jiJiangKaiFang_sp.Get<TweenPosition>()!.Enabled = false;
        setJiJiangKaiFang();
        Player.isFirstOpenMain = false;
        if (!ZORUR.GameDataMgr.guideData.isExitLevel) ZORUR.GameDataMgr.faceGotoData.ClearAimPropData();      // who has fought for it is still after it
        weiDuYouJianUpData();
        privateChatTipState();
        UIDongHua();
        view.qiPao_go.Active = false;
        view.OpenHongBao_go.Active = false;
        PlayBCSTips();
        UnionQiPao();
        ResShakeData();
    }

    public override void OnClose()
    {
        BehaviourUtil.StopRoutine(delayid);
        BehaviourUtil.StopRoutine(advDelayId);
        tier.Forget();
        isAdvertDue = false;
        ZORUR.ShowAnimMgr.HideHeroModelInfo();
        CloseBubbleTip();
        foreach (var foldOut in FoldOuts) foldOut.CloseNow();
        EndSlotShift();
        StopEntrance();
        unionBossState = 0;
    }

    public override void OnDestroy()
    {
        ZORUR.ShowAnimMgr.Clear();
        DestroyBubbleTip();
        shakeBox?.OnDestroy();
        shakeBox = null;
        uiFunDic.Clear();
        foreach (var id in delayIdList_init) BehaviourUtil.StopRoutine(id);
        delayIdList_init.Clear();
        ZEventCenter.RemoveEventListener(MsgActivity.SuperGiftsTold, OpenSuperGift);
        ZEventCenter.RemoveEventListener(UIMgr.CLOSE_PANEL, FollowAdvert);
        DestroyEntrance();
        ClearBossStage();
    }

    static MainUIFunctionData Functions => ZORUR.GameDataMgr.mainUIFunctionData;

    void Listen()
    {
        While(open: MsgGrabInterService.Announced, UnionQiPao);
        While(open: MsgYouJian.UnreadTold, weiDuYouJianUpData);
        While(open: GuideMgr.BubbleAsked, OpenBubbleTip);
        While(open: ActivityData.Changed, RegisterSystemOpenEvent);
        While(open: ActivityData.Seen, ShowNews);
        While(open: PlayerData.PLYAER_UP_LEVEL, () => After(0, () => RegisterSystemOpenEvent()));      // when what it opens is known
        While(open: MsgVip.FirstGiftClaimed, ResFirstRechage);
        While(open: MsgVip.PackBought, ResFirstRechage);
        While(open: MsgLogin.VipLevelTold, vipUpData);
        While(open: ZhanDuiShengJiFaceMdt.Left, jiJiangKaiFangUpData);
        While(open: UIMgr.CLOSE_PANEL, () =>
        {
            if (Functions.IsHaveOpenFuntion) After(0, () => RegisterSystemOpenEvent());      // it may have waited for this one to go
        });
        While(open: MsgXiTongQiangHongBao.Came, hongBaoTuiSong);
        While(open: MsgLiaoTian.BubbleAsked, setQiPao);
        While(open: MsgShiLi.MembersTold, shiLiHongbaoRedHint);
        While(open: MsgShiLi.MembersTold, RefreshUnionEvent);
        While(open: MsgActivity.LimitedOffersTold, RefreLimitRecharege);
        While(open: MsgActivity.LimitedOffersGone, RefreLimitRecharege);
        While(open: MsgLiaoTian.WhisperHeard, privateChatTipState);
        While(open: MsgClassRoom.StateTold, ClassRoomUITip);
        While(open: GlobalGOMgr.ScreenResized, () => FitRows());
        While(open: MsgShake.Told, ResShakeData);
        While(open: MsgRequestManage.Renewed, ManyTimesRequestServer);
        ListenForBoss();
    }

    /// <summary>Optional packages are fetched once the player has arrived here.</summary>
    static void LetBackgroundDownloadStart()
    {
        if (VersionMgr.IsBackDownload) BackUpdateMgr.waitEnterGame = false;
    }
}
