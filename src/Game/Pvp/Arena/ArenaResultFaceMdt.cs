namespace Bannerhall.Game;

/// <summary>How a fight of the arena ended: places, gains, and a box for the winner.</summary>
[Screen(PanelID.ArenaResultFace)]
public sealed partial class ArenaResultFaceMdt : MediatorBase<ArenaResultPanel>
{
    const string WonPicture = "txt_tiaozhanshengli", LostPicture = "txt_tiaozhanshibai", Kind = "竞技场";
    const int RisenTo = 70220, StillAt = 70221, NotCounted = 70222, SharedJustNow = 50137, Boast = 50138;
    const int SharesEvery = 15;
    const uint Robot = 1;

    PrizeBoxes? boxes;
    bool isWin, isBoxData, isShare = true;

    SceneObject[] Buttons => [view.BackBtn_sp.Object, view.TatisticsBtn_sp.Object, view.ShareBtn_sp.Object];

    /// <summary>What is told of either end.</summary>
    SceneObject[] Told => [view.winOrLose_tip.Object, view.highestRanking.Object, view.TeamAddEXP_go];

    static ArenaData Arena => ZORUR.GameDataMgr.arenaData;

    public void SetData(bool isWin) => this.isWin = isWin;

    public override void OnInit()
    {
        boxes = Row<PrizeBoxes>(view.Boxs_go);
        view.heroWay_btn.OnTap(ResultRoutes.GoToHero);
        view.teamWay_btn.OnTap(ResultRoutes.GoToLineup);
        view.equipWay_btn.OnTap(static () => ResultRoutes.Leave(PanelID.EquipFace));
        view.TatisticsBtn_sp.OnTap(() => Screens.OpenHurtInfoFace(isWin));
        view.ShareBtn_sp.OnTap(OnClick_ShareBtn);
        view.BackBtn_sp.OnTap(static () => ZORUR.LevelMgr.ExitCheckPoint(isPauseExit: false));
    }

    public override void OnOpen()
    {
        foreach (var back in (Sprite[])[view.bg01, view.bg02, view.bg03, view.bg04]) back.Object.Active = false;
        view.box_pn.Depth = view.depth + 2;
        boxes!.Show();
        While(open: MsgLevel.ArenaFought, RefreshData);
        While(open: MsgArena.BoxOpened, () =>
        {
            isBoxData = true;
            boxes.Fill(Arena.itemList);
        });
        ResultReveal.HoldButtons(Buttons);      // also a refusal is told as a result
        GameMgr.REQCHECKFINISH.Raise(null);
        foreach (var part in Told) part.Active = false;      // until it is known
        view.win_go.Active = view.lose_go.Active = false;
        view.hint_txt.Active = true;
        var isAgainstRobot = Player.currentOtherPlayer is null or { type: Robot };
        view.TatisticsBtn_sp.Object.Active = !isAgainstRobot;
        view.ShareBtn_sp.Object.Active = isWin && !isAgainstRobot;
        if (Player is { IsUpLv: true, IsUpLvFaceOpening: false }) Screens.OpenZhanDuiShengJi();
        isShare = true;
    }

    /// <summary>The server has taken note of the fight.</summary>
    void RefreshData()
    {
        isBoxData = false;
        Arena.itemList = null;      // that was the last fight's
        if (Arena.arenaWinData == null) isWin = view.ShareBtn_sp.Object.Active = false;
        else if (isWin) MsgArena.Instance.ReqArenaOpenBox();
        ShowResult();
        Report();
    }

    void ShowResult()
    {
        var (me, rival) = (Player.Name, Player.currentOtherPlayer?.name ?? "");
        view.win_go.Active = isWin;
        view.lose_go.Active = !isWin;
        foreach (var part in Told) part.Active = true;
        (view.player01_win_txt.Text, view.player02_txt.Text) = isWin ? (me, rival) : ("", "");
        (view.player01_lose_txt.Text, view.player02_lose_txt.Text) = isWin ? ("", "") : (me, rival);
        view.winOrLose_tip.SpriteName = isWin ? WonPicture : LostPicture;
        if (isWin) ShowRise();
        else (view.curLoseRanking.Text, view.curLoseRank.Text) = (Text(Arena.arenaWinData == null ? NotCounted : StillAt), $"{Arena.rank}");
        view.highestRank.Text = $"{(isWin && Arena.challengerRank < Arena.rank ? Math.Min(Arena.maxRank, Arena.challengerRank) : Arena.maxRank)}";
        var gains = Arena.arenaWinData ?? new();
        (view.EXPLabel_txt.Text, view.CoinsLabel_txt.Text, view.ShenWangLabel_txt.Text) = ($"{gains.addExp}", $"{gains.addCopper}", $"{gains.addHonor}");
        ResultReveal.ShowLevel(view.LvLabel_txt, view.ExpBar_sp, view.Lv_Exp_txt);
        Reveal();
    }

    void ShowRise()
    {
        var (from, to) = (Arena.rank, Arena.challengerRank);
        var isRisen = to < from;
        view.UpHightRank_sp.Object.Active = view.arrow.Object.Active = isRisen;
        view.upRankingTip.Object.Active = isRisen && to < Arena.maxRank;
        view.curWinRanking.Text = Text(isRisen ? RisenTo : StillAt);
        (view.winRank.Text, view.upRanking.Text) = isRisen ? ($"{to}", $"+{from - to}") : ($"{from}", "");
    }

    void Reveal()
    {
        var side = isWin ? view.bg03 : view.bg04;
        After(1, () => view.bg01.Object.Active = view.bg02.Object.Active = side.Object.Active = true);
        ResultReveal.Grow(view.winOrLose_tip.Object, 0.5f, 0.5f);
        JSUtil.GetMovePosition(view.bg01.Object, 1, 0);
        JSUtil.GetMovePosition(view.bg02.Object, 1, 0.5f);
        JSUtil.GetMovePosition(side.Object, 1, 1);
        ResultReveal.Grow(view.highestRanking.Object, 2, 0.2f);
        ResultReveal.Pop(isWin ? view.curWinRanking.Object : view.curLoseRanking.Object, 2, After);
        ResultReveal.Pop(view.TeamAddEXP_go, 2.5f, After);
        if (isWin) ResultReveal.Pop(view.box_pn.Object, 3, After, () => boxes!.Offer(OnClick_Box));
        else
        {
            if (DefeatAdvice.Now is { } advice) view.loseTip_lb.Text = advice;
            ResultReveal.Grow(view.loseTip_lb.Object, 2.5f, 0.2f);
            foreach (var way in (Sprite[])[view.heroWay_btn, view.teamWay_btn, view.equipWay_btn]) ResultReveal.Pop(way.Object, 3, After);
        }
        ResultReveal.ShowButtons(Buttons, after: 4);
    }

    void OnClick_Box(int chosen)
    {
        if (!isBoxData)
        {
            Say(Texts.ChestIsComing);
            return;
        }
        if (!boxes!.Open(chosen, Arena.itemList)) return;
        view.hint_txt.Active = false;
    }

    void OnClick_ShareBtn()
    {
        if (!isShare || Player.currentOtherPlayer is not { } rival)
        {
            Say(SharedJustNow);
            return;
        }
        MsgArena.Instance.Req11157(Text(Boast, Player.Name, rival.name), rival.videoId);
        isShare = false;
        After(SharesEvery, () => isShare = true);
    }

    void Report() => Analytics.Send("pvp", new
    {
        is_win = isWin, pvp_type = Kind, pvp_name = Kind, pvp_rank = Arena.rank, vip_level = Player.VipLevel,
        change_level = Analytics.Level, power = Player.Power, server_time = Analytics.Time,
    });

    public override void OnClose() => boxes!.Hide();

    public override void OnDestroy() => boxes?.OnDestroy();
}

[Template("UI/Arena/ArenaResultFace")]
public sealed partial class ArenaResultPanel : PanelBase
{
    [At] public SceneObject hint_txt;
    [At] public Sprite heroWay_btn, teamWay_btn, equipWay_btn;
    [At("BG/highestRanking/rank")] public Label highestRank;
    [At("win_go/curWinRanking/rank")] public Label winRank;
    [At("lose_go/curLoseRanking/rank")] public Label curLoseRank;
}
