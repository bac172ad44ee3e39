using static Bannerhall.Game.BuddyFaceMdt.BuddyToggle;

namespace Bannerhall.Game;

/// <summary>Friends with their stamina, players to ask, those blocked, those who ask, and enemies.</summary>
[Screen(PanelID.BuddyFace)]
public sealed partial class BuddyFaceMdt : MediatorBase<BuddyUIPanel>, IZUpdate
{
    public enum BuddyToggle { BuddyList, BlackList, WaitingList, Recommend, enemy }

    /// <summary>A tab with its page.</summary>
    sealed record Page(BuddyToggle Tab, Toggle Toggle, SceneObject Content, Panel Panel, MUIWrapContent List)
    {
        public ListRows<BuddyItem>? Rows;
    }

    const int MostEnemies = 50, BetweenAnswers = 10;
    const float BetweenRequests = 0.5f;
    const int OtherBatch = 40240, OtherBatchIn = 40215, NobodyThere = 40244, NobodyToAsk = 40246, RevengesLeft = 80096;

    Page[] pages = [];
    List<BuddyUnit> shown = [];

    /// <summary>Who stood there when the player answered all: whoever asks meanwhile waits for an answer of his own.</summary>
    HashSet<uint> answered = [];
    BuddyToggle FaceToggle;
    bool BtnCD, showRecommend, isAllAgree, isAllDisAgree;
    float CDtimer;
    int countDown;

    public override int needPanelNum => 5;

    static BuddyData Buddies => ZORUR.GameDataMgr.buddyData;
    static HashSet<uint> Waiting => [.. Buddies.GetWaitingList().Select(static buddy => buddy.id)];
    BuddyUnit? Next => Buddies.GetWaitingList().Find(buddy => answered.Contains(buddy.id));

    public void SetData(BuddyToggle tab) => FaceToggle = tab;

    public override void OnInit()
    {
        pages =
        [
            new(BuddyList, view.Toggle_BuddyList_tog, view.Obj_BuddyList_go, view.Panel_BuddyList_pn, view.MUI_BuddyList_warp),
            new(Recommend, view.Toggle_Recommend_tog, view.Obj_Recommend_go, view.Panel_Recommend_pn, view.MUI_Recommend_warp),
            new(BlackList, view.Toggle_BlackList_tog, view.Obj_BlackList_go, view.Panel_BlackList_pn, view.MUI_BlackList_warp),
            new(WaitingList, view.Toggle_WaitingList_tog, view.Obj_WaitingList_go, view.Panel_WaitingList_pn,
                view.MUI_WaitingList_warp),
            new(enemy, view.Toggle_EnemyList_tog, view.Obj_EnemyList_go, view.Panel_EnemyList_pn, view.MUI_EnemyList_warp),
        ];
        foreach (var page in pages) page.Toggle.OnTap(() => Choose(page.Tab));
        view.AddBuddy_btn.OnTap(Screens.OpenAddBuddyFace);
        view.OenKeyAway_btn.OnTap(static () =>
        {
            if (Buddies.CanGetGift(isTap: true)) MsgBuddy.Instance.ReqOneKeyAway();
        });
        view.OenKeyGet_btn.OnTap(static () =>
        {
            if (Buddies.IsCanGetGift(isTap: true) && HasRoomForStamina()) MsgBuddy.Instance.ReqOneKeyGet();
        });
        view.OtherBatch_btn.OnTap(OtherBatchClick);
        view.OneKeyAddBuddy_btn.OnTap(OneKeyAddBuddy);
        view.AllAgree.OnTap(() =>
        {
            (isAllAgree, isAllDisAgree, answered) = (true, false, Waiting);
            AcceptNext();
        });
        view.AllDisagree.OnTap(() =>
        {
            (isAllAgree, isAllDisAgree, answered) = (false, true, Waiting);
            RejectNext();
        });
        view.revengeAdd_sp.OnTap(static () => MsgCrossAreaDefCar.Instance.Req16023(Request16023.Revenges));
        foreach (var page in pages) page.Rows = new(page.List, (row, i) => row.Init(shown[i], page.Tab), means: i => shown[i].id);
    }

    public override void OnOpen()
    {
        if (!IsBack) MsgBuddy.Instance.ReqRecommendList();      // who comes back from a line-up is still choosing
        MsgBuddy.Instance.ReqBuddyList();      // who is there changes without news
        foreach (var page in pages) page.Panel.Depth = view.depth + 1;
        (showRecommend, BtnCD) = (false, false);
        ShowBatchButton();
        While(open: MsgBuddy.SuggestionsTold, OnRecommended);
        While(open:
        [
            MsgBuddy.Applied, MsgBuddy.FriendsPushed, MsgBuddy.ApplicantsPushed, MsgBuddy.AllEnergyGiven, MsgBuddy.AllEnergyTaken, MsgBuddy.FriendsTold,
            MsgBuddy.ApplicantsTold, MsgBuddy.FriendLost, MsgBuddy.ApplicantAccepted, MsgBuddy.EnergyGiven, MsgBuddy.EnergyTaken, MsgBuddy.Unblocked,
            MsgBuddy.ApplicantRejected, MsgCrossAreaDefCar.CartTold, MsgLogin.LevelReached,
        ], Refresh);
        Choose(FaceToggle);
        if (!IsBack) return;
        var looked = ZORUR.GameDataMgr.wanJiaXinXiData.sendID;      // whose line-up he comes back from
        Array.Find(pages, page => page.Tab == FaceToggle)?.Rows?.Reveal(shown.FindIndex(buddy => buddy.id == looked));
    }

    public override void OnClose() => isAllAgree = isAllDisAgree = false;

    /// <summary>Counts down to the next batch of players.</summary>
    public void ZUpdate()
    {
        if (!BtnCD) return;
        CDtimer -= RunningGame.Current.Clock.Delta;
        if (CDtimer < countDown)
        {
            countDown = (int)CDtimer;
            view.OtherBatch_txt.Text = Text(OtherBatchIn, countDown);
        }
        if (CDtimer >= 1) return;
        BtnCD = false;
        ShowBatchButton();
    }

    public static bool HasRoomForStamina()
    {
        if (Player.Tili < Player.MaxEnergy) return true;
        Say(Texts.StaminaIsFull);
        return false;
    }

    void Choose(BuddyToggle tab)
    {
        FaceToggle = tab;
        foreach (var page in pages)
        {
            var isChosen = page.Tab == tab;
            if (isChosen) page.Toggle.SetQuietly(true);
            page.Content.Active = isChosen;
        }
        Redraw(isKept: false);
    }

    void Refresh()
    {
        Redraw(isKept: true);
        if (!Buddies.isReqDown || !isAllAgree && !isAllDisAgree) return;
        Buddies.isReqDown = false;      // other news meanwhile don't ask for the same applicant again
        if (isAllAgree) After(BetweenRequests, AcceptNext);
        if (isAllDisAgree) After(BetweenRequests, RejectNext);
    }

    void Redraw(bool isKept)
    {
        view.Buddy_redHint_ny.Active = Buddies.IsCanGetGift(false);
        view.Waiting_redHint_ny.Active = Buddies.WaitingRedHint();
        foreach (var button in (Sprite[])[view.AllAgree, view.AllDisagree]) JSUtil.SetButtonState(button.Object, Buddies.GetWaitingList().Count > 0);
        JSUtil.SetButtonState(view.OenKeyAway_btn.Object, Buddies.CanGetGift(isTap: false), isActiveCollider: true);      // a tap tells why not
        JSUtil.SetButtonState(view.OenKeyGet_btn.Object, Buddies.IsCanGetGift(isTap: false), isActiveCollider: true);
        var friends = Buddies.GetBuddyList();
        shown = FaceToggle switch
        {
            BlackList => Buddies.GetBlackList(),
            WaitingList => Buddies.GetWaitingList(),
            Recommend => Buddies.GetRecommendList(),
            enemy => Buddies.GetEnemyList(),
            _ => friends,
        };
        view.BuddyListInfo_txt.Object.Active = friends.Count == 0;
        view.BuddyNum_txt.Text = view.WaitBuddyNum_lb.Text = $"{friends.Count}/{Buddies.GetBuddyLimit()}";
        view.Energy_txt.Text = $"{Buddies.GetAway()}/{Buddies.GetAwayLimit()}";
        view.BlackNum_txt.Text = $"{Buddies.GetBlackList().Count}/{Buddies.GetBlackLimit()}";
        view.EnemyNum_txt.Text = $"{Buddies.GetEnemyList().Count}/{MostEnemies}";
        var revenges = (int)ZORUR.GameDataMgr.crossAreaDefCarData.lastRevengeTimes;
        view.revengeTimes_txt.Text = $"{Text(RevengesLeft)}{revenges}";
        view.revengeAdd_sp.Object.Active = revenges == 0;
        view.price_txt.Text = $"{ZORUR.GameDataMgr.crossAreaDefCarData.BUY_REV_COST}";
        if (Array.Find(pages, page => page.Tab == FaceToggle) is not { } open) return;
        open.Rows?.Show(shown.Count, isKept);
        open.Content.Find("empty_txt")?.Active = shown.Count == 0;
    }

    void OnRecommended()
    {
        if (showRecommend && Buddies.GetRecommendList().Count == 0) Say(NobodyThere);
        showRecommend = false;
        Refresh();
    }

    void OtherBatchClick()
    {
        if (BtnCD) return;
        (showRecommend, BtnCD, CDtimer, countDown) = (true, true, BetweenAnswers, BetweenAnswers);
        ShowBatchButton();
        UpdateWhileOpen(this);
        MsgBuddy.Instance.ReqRecommendList();
    }

    void ShowBatchButton()
    {
        view.OtherBatch_txt.Text = Text(BtnCD ? OtherBatchIn : OtherBatch, countDown);
        JSUtil.SetButtonState(view.OtherBatch_btn.Object, !BtnCD);
    }

    static void OneKeyAddBuddy()
    {
        if (Buddies.GetRecommendList() is not { Count: > 0 } people) Say(NobodyToAsk);
        else if (Buddies.CanAddBuddy(0, isTap: true)) MsgBuddy.Instance.ReqOneKeyAddBuddy(people.Select(static unit => unit.id));
    }

    /// <summary>One application after the other, each when the last has been answered.</summary>
    void AcceptNext()
    {
        isAllAgree = isAllAgree && Next != null && Buddies.CanAddBuddy(0, isTap: true);
        if (isAllAgree) MsgBuddy.Instance.ReqAcceptBuddy(Next!.id);
    }

    void RejectNext()
    {
        isAllDisAgree = isAllDisAgree && Next != null;
        if (isAllDisAgree) MsgBuddy.Instance.ReqRejectBuddy(Next!.id);
    }
}

[Template("UI/Social/BuddyFace")]
public partial class BuddyUIPanel : PanelBase
{
    [At("Obj_BuddyList_go/LabelGO/BuddyNum_txt")] public Label BuddyNum_txt;
    [At("Obj_WaitingList_go/LabelGO/BuddyNum_txt")] public Label WaitBuddyNum_lb;
}
