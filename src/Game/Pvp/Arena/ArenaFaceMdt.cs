namespace Bannerhall.Game;

/// <summary>The arena: the player's place, and whom to challenge for a better one.</summary>
[Screen(PanelID.ArenaFace)]
public sealed partial class ArenaFaceMdt : MediatorBase<ArenaFaceView>, IZUpdate
{
    const int ForRank = 60284, EnergyCost = 60286, RankedBelow = 104, LogText = 105, RanksText = 106, PointsText = 107, ShopText = 108;
    const int HighEnough = 60295;
    const int LowestRewarded = 1001, BestTen = 10, AllNear = 19;
    const int ArenaBoard = 401, HonorShop = 3;
    const float CD = 5;
    const int VisibleRows = 5, RowsAbove = 3;

    ListRows<OpponentItem>? rows;
    ArenaData? arenaData;
    JSCJJCRewardCfg? pvpRewardCfg;
    List<OtherPlayer> otherPlayerRankInfos = [];
    int myRank, minRank, maxRank;
    uint energy;
    float _cd, refreshTime, _curTime;
    bool _starTime;

    /// <summary>Whose line-up the player looks at: who comes back finds him again. 0 for nobody.</summary>
    public uint Looked { get; set; }

    /// <summary>The player comes from a recording, which he has watched while he was choosing a rival.</summary>
    public bool IsChoosing { get; set; }

    public override int needPanelNum => 3;

    static ArenaData Mirror => ZORUR.GameDataMgr.arenaData;
    static float Now => (float)RunningGame.Current.Clock.RealTime;

    public override void OnInit()
    {
        view.Infor_sp.OnTap(OnClick_HelpInfoBtn);
        view.BattleInfo_sp.OnTap(static () => Screens.OpenBattleInfoFace(0));
        view.BattleRank_sp.OnTap(static () => Screens.OpenTopInfoFace(ArenaBoard));
        view.JiFenReward_sp.OnTap(() => Screens.OpenJiFenRewardFace(arenaData?.jifen ?? 0));
        view.ReputationShop_sp.OnTap(OnClick_ReputationShopBtn);
        view.anthor_sp.OnTap(OnClickAnthorBtn);
        ZORUR.NotifyMgr.CreatNotifyTemplateOnBack(view.JiFenReward_sp.Object, view.JiFenReward_sp.Depth + 2, NotifyType.NotityTip_Arena_Jifen, 108, 34, 0);
        ZORUR.NotifyMgr.CreatNotifyTemplateOnBack(view.BattleInfo_sp.Object, view.BattleInfo_sp.Depth + 2, NotifyType.NotityTip_Arena_Battle_Log, 108, 34, 0);
    }

    public override void OnOpen()
    {
        if (!IsBack) Looked = 0;
        MsgArena.Instance.ReqArenaInfo(IsBack || IsChoosing ? 0u : 1);      // who comes back from his line-up has changed it for those whom he saw
        IsChoosing = false;
        UpdateWhileOpen(this);
        view.OppGridScrollView_pn.Depth = view.depth + 1;
        view.loading_pn.Depth = view.depth + 2;
        OpenLoading(false);
        view.OpponentGrid_go.Object.Active = false;
        While(open: MsgArena.Told, ResArenaInfo);
        While(open: MsgRequestManage.Renewed, static () => MsgArena.Instance.ReqArenaInfo(0));      // the day's first fights cost less
        WhenRefused<Request10803>(static () => MsgArena.Instance.ReqArenaInfo(0));      // somebody else may stand there by now
        While(open: MsgArena.PointsTold, NotifyPoints);
        While(open: MsgArena.LogTold, NotifyLog);
    }

    public override void OnDestroy()
    {
        rows?.Clear();
        rows = null;
        (arenaData, pvpRewardCfg) = (null, null);
        otherPlayerRankInfos = [];
    }

    /// <summary>Covers the screen while an opponent is being asked after.</summary>
    public void OpenLoading(bool isShow) => view.loading_pn.Object.Active = isShow;

    static void NotifyPoints() => ZORUR.NotifyMgr.Notify(NotifyType.NotityTip_Arena_Jifen, Mirror.NotifyTip_Integral());
    static void NotifyLog() => ZORUR.NotifyMgr.Notify(NotifyType.NotityTip_Arena_Battle_Log, Mirror.NotifyTip_BattleLog());

    void ResArenaInfo()
    {
        view.OpponentGrid_go.Object.Active = true;
        SetViewData(Mirror);
        otherPlayerRankInfos = [.. Mirror.otherPlayerDic.Values.OrderBy(static other => other.rank)];
        myRank = (int)Mirror.rank;
        (minRank, maxRank) = Reach(myRank);
        NotifyPoints();
        NotifyLog();
        rows ??= new(view.OpponentGrid_go, Fill);
        ShowRows();
    }

    /// <summary>The worst and the best rank that may be challenged from a rank below the first eighteen.</summary>
    public static (int Worst, int Best) Reach(int rank)
    {
        var step = (int)Math.Ceiling(rank / 20.0);
        return (rank + 2 * step, rank - 7 * step);
    }

    /// <summary>The player's own row stands in view, or that of whom he has looked at, with those above.</summary>
    void ShowRows()
    {
        rows!.Show(otherPlayerRankInfos.Count);
        var shown = Looked != 0 ? Looked : Player.ID;
        Looked = 0;
        var place = otherPlayerRankInfos.FindIndex(other => other.roleId == shown);
        if (place > RowsAbove) view.OpponentGrid_go.TopByIndex(place - RowsAbove, otherPlayerRankInfos.Count, VisibleRows, view.OppGridScrollView_pn);
    }

    void Fill(OpponentItem row, int index)
    {
        var other = otherPlayerRankInfos[index];
        row.SetData(other, myRank, myRank < AllNear || maxRank <= other.rank && other.rank <= minRank, energy);
    }

    void SetViewData(ArenaData data)
    {
        arenaData = data;
        view.Ranking_txt.Text = $"{data.rank}";
        pvpRewardCfg = GetCurRewardCfg(Math.Min((int)data.rank, LowestRewarded));
        view.Prize_txt.Text = Text(ForRank);
        view.PrizeCoinsNum_txt.Text = $"{pvpRewardCfg?.reward2 ?? 0}" + EventBonus();
        view.PrizeGoldNum_txt.Text = $"{pvpRewardCfg?.reward1 ?? 0}";
        view.FightingNum_txt.Text = $"{data.power}";
        view.EnergyInfor_txt.Text = Text(EnergyCost);
        energy = data.energy;
        view.EnergyNum_txt.Text = $"{energy}";
        view.RankingUp_txt.Text = JSUtil.GetGreenTxt("4000") + JSUtil.GetBrownTxt(Text(RankedBelow));
        view.BattleInfo_txt.Text = Text(LogText);
        view.BattleRank_txt.Text = Text(RanksText);
        view.JiFenReward_txt.Text = Text(PointsText);
        view.ReputationShop_txt.Text = Text(ShopText);
        if (data.dayRankInfo is { } day) Screens.OpenRankRewardFace(day);
    }

    static string EventBonus() => ZORUR.GameDataMgr.activityData.isHaveActivity(ActitityType.GrabInServerArea)
        ? JSUtil.FormatUIString("[5AFF00]x{0}[-]", Setting(Config.arena_event_share) * 0.01f) : "";

    static JSCJJCRewardCfg? GetCurRewardCfg(int rank) =>
        CfgMgr.Instance.GetJJCRewardCfgDic().Values.FirstOrDefault(row => row.ranking_star <= rank && rank <= row.ranking_end);

    void OnClick_HelpInfoBtn()
    {
        arenaData ??= new ArenaData { rank = 1 };
        pvpRewardCfg ??= GetCurRewardCfg(1);
        Screens.OpenHelpInfoPnlFace(arenaData.rank, arenaData.maxRank != 0 ? arenaData.maxRank : arenaData.rank, pvpRewardCfg);
    }

    static void OnClick_ReputationShopBtn()
    {
        if (IsOpen(Function.Shop, isTip: true)) Screens.OpenShopFace(HonorShop);
    }

    void OnClickAnthorBtn()
    {
        if (Mirror.rank <= BestTen)
        {
            Say(HighEnough);
            return;
        }
        MsgArena.Instance.ReqArenaInfo(1);
        (_cd, _starTime, _curTime, refreshTime) = (CD, true, Now, Now);
        JSUtil.SetButtonState(view.anthor_sp.Object, false);
        ShowWait();
    }

    public void ZUpdate()
    {
        if (!_starTime) return;
        if (Now - refreshTime >= CD)
        {
            (_cd, _starTime) = (0, false);
            view.anthor_txt.Text = Text(Texts.OtherRivals);
            JSUtil.SetButtonState(view.anthor_sp.Object, true);
        }
        else if (Now - _curTime >= 1)
        {
            _cd--;
            _curTime = Now;
            ShowWait();
        }
    }

    void ShowWait() => view.anthor_txt.Text = Text(Texts.Seconds, _cd);

    /// <summary>The tutorial points at the row above the player's own, or at his line-up.</summary>
    public override Transform? GetGuideBtnTr(int type, uint itemID, string btnPath)
    {
        var mine = rows?.Rows.FirstOrDefault(static row => row.IsMine);
        var above = rows?.Rows.Where(row => row.Rank < mine?.Rank).MaxBy(static row => row.Rank) ?? mine;
        if (above == null) EDebug.LogError("竞技场界面，GuideItem为null");
        var button = btnPath switch { "1" => above?.CheckInfobtn, "2" => above?.Challengebtn, "3" => mine?.zhenrongBtn, _ => null };
        return button?.Transform;
    }
}

[Template("UI/Arena/ArenaFace")]
public partial class ArenaUIPanel : PanelBase
{
    [At] public Label Ranking_txt, PrizeCoinsNum_txt, PrizeGoldNum_txt, Prize_txt, FightingNum_txt, EnergyNum_txt, EnergyInfor_txt, RankingUp_txt,
        BattleInfo_txt, BattleRank_txt, JiFenReward_txt, ReputationShop_txt, anthor_txt;
}

public sealed class ArenaFaceView : ArenaUIPanel;
