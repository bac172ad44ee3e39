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

    public override void OnInit()
    {
        isFirstOpening = Player.isFirstOpenMain;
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
        RegisterSystemOpenEvent();
        OpenAdveritsementFace();
        ZORUR.ShowAnimMgr.ShowHeroModelInfo();
        ManyTimesRequestServer();
        view.xiangQingJieMian_go.Active = false;
        view.jiJiangKaiFang_sp.Object.Active = false;
        setJiJiangKaiFang();
        Player.isFirstOpenMain = false;
        ZORUR.GameDataMgr.faceGotoData.ClearAimPropData();
        weiDuYouJianUpData();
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
        ZEventCenter.RemoveEventListener("EV_12911", OpenSuperGift);
        ZEventCenter.RemoveEventListener(UIMgr.CLOSE_PANEL, OpenSuperGift);
        DestroyEntrance();
        ClearBossStage();
    }

    static PlayerData Player => ZORUR.GameDataMgr.playerData;
    static MainUIFunctionData Functions => ZORUR.GameDataMgr.mainUIFunctionData;

    static bool IsUnlocked(int function, bool isTip = false) => ZORUR.GameDataMgr.functionData.IsOpenFunction(function, isTip);

    void Listen()
    {
        While(open: "GRABINTERSERVICE_15110", UnionQiPao);
        While(open: "EV_WEIDU_UPDATA", weiDuYouJianUpData);
        While(open: "MAIN_BUBBLE_TIP", OpenBubbleTip);
        While(open: "TASK_REWARD", TaskRewardBack);
        While(open: "EV_HUODONGGUANLI_UPDATA", RegisterSystemOpenEvent);
        While(open: "PLYAER_UP_LEVEL", () => After(0, () => RegisterSystemOpenEvent()));      // when what it opens is known
        While(open: "EV_VIP_FIRST_RECHARGE_REWARDS", ResFirstRechage);
        While(open: "EV_VIP_BUY_REWARD_BAG", ResFirstRechage);
        While(open: "EV_VIP_UPDARA", vipUpData);
        While(open: "EV_JIJIANGKAIFANG_UPDATA", jiJiangKaiFangUpData);
        While(open: UIMgr.CLOSE_PANEL, () =>
        {
            if (Functions.IsHaveOpenFuntion) After(0, () => RegisterSystemOpenEvent());      // it may have waited for this one to go
        });
        While(open: "EV_14002", hongBaoTuiSong);
        While(open: "EV_LIAOTIAN_QIPAO", setQiPao);
        While(open: "EV_SHILI_CHENGYUAN", shiLiHongbaoRedHint);
        While(open: "EV_SHILI_CHENGYUAN", RefreshUnionEvent);
        While(open: "EV_15841", RefreLimitRecharege);
        While(open: "EV_LIAOTIAN_PRIVATE_PUSH", privateChatTipState);
        While(open: "CLASSROOM_STATE", ClassRoomUITip);
        While(open: EventNameMgr.SCREEN_SIZE_CHANGED, FitEvents);
        While(open: "EV_SHAKE_13801", ResShakeData);
        ListenForBoss();
    }

    /// <summary>Optional packages are fetched once the player has arrived here.</summary>
    static void LetBackgroundDownloadStart()
    {
        if (VersionMgr.IsBackDownload) BackUpdateMgr.waitEnterGame = false;
    }
}
