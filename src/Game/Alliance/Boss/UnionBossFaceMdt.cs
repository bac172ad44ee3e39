using System.Globalization;
using static Bannerhall.Game.BossTimes;

namespace Bannerhall.Game;

/// <summary>Lies over the main city, which is the boss's stage meanwhile: rankings, rewards and the ways to win points.</summary>
[Screen(PanelID.UnionBossFace, Close = "CloseUnionBossHelpFace")]
public sealed partial class UnionBossFaceMdt : MediatorBase<UnionBossUIPanel>, IZUpdate
{
    public static readonly GameEvent BossDied = new(PanelEventID.EV_UNIONBOSS_BOSSDEAD);
    public static readonly GameEvent<int> BossShown = new(PanelEventID.EV_UNIONBOSS_SHOW);
    public static readonly GameEvent<int> ChallengeEntered = new(PanelEventID.EV_UNIONBOSS_ENTERCHALLENGE);
    public static readonly GameEvent PlayerChosen = new(PanelEventID.EV_UNIONBOSSPLAYERS_SELECT);
    public static readonly GameEvent PlayersChanged = new(PanelEventID.EV_UNIONBOSSPLAYERS_REFRESH);

    /// <summary>A part of each visit, from and until so many minutes after his hour, and what the countdown says then.</summary>
    readonly record struct Phase(int From, int Until, int Text, bool IsFight = false, bool IsOver = false);

    // Texts.
    const int ReturnsIn = 60362;
    const int RobsLeft = 60356, TriesLeft = 252, JoinedText = 60357;
    const int NoTries = 60448;
    const int RulesText = 60397, ChestText = 60371, ChestTitle = 60370, ToAuction = 60372;

    const float RunIn = 3;
    const string TouchLock = "EV_UNIONBOSS_LOCK2D";

    static readonly Phase[] visit =
    [
        new(-60, 0, Texts.BossComesIn), new(0, 10, Texts.TimeLeft, IsFight: true),
        new(10, 360, ReturnsIn, IsOver: true), new(-720, -60, ReturnsIn, IsOver: true),
    ];

    const int interval = 5;      // seconds between two looks
    static readonly Vector3 upper = new(-15.5f, 334, 0), lower = new(-15.5f, -450, 0);

    RewardIcons rewardIcons = null!;
    ListRows<UnionBossItem, UnionBossScoreItem>? unions, players;
    UnionBossItem? own;
    JSCUnionWorldBossRewardsCfg? rewards;
    int bossState = Gone, startPanbelBossState = Gone;
    double curTime;

    public override int needPanelNum => 4;

    static UnionBossData Data => ZORUR.GameDataMgr.UnionBossData;

    public override void OnInit()
    {
        view.rob_sp.OnTap(static () =>
        {
            if (Data.robTimes != 0) MsgUnionBoss.Instance.ReqUnionBossRobScore();
            else Say(NoTries);
        });
        view.challenge_sp.OnTap(Challenge);
        view.plusChallenge_sp.OnTap(Buy);
        view.help_go.OnTap(static () => Screens.OpenHelpFace(Text(Texts.HelpTitle), Text(RulesText)));
        view.union_tog.OnTap(() => Choose(UnionScoreEnum.union));
        view.personal_tog.OnTap(() => Choose(UnionScoreEnum.personal));
        view.box_btn.OnTap(TellOfChest);
        rewardIcons = new(view.reward_grd, view.jiangLi_go, place: "JiangLi_inicon");
        unions = new(view.unionScore_wrap, view.scoreItem_go, static (row, entry) => row.SetData(entry));
        players = new(view.personalScore_wrap, view.scoreItem_go, static (row, entry) => row.SetData(entry));
        own = Row<UnionBossItem>(view.scoreItem_go);
    }

    public override void OnOpen()
    {
        UpdateWhileOpen(this);
        While(open: MsgUnionBoss.Told, Redraw);
        While(open: MsgUnionBoss.ChallengeBought, Redraw);
        While(open: MsgUnionBoss.RobbedTold, Screens.OpenUnionBossRobScoreFace);
        While(open: MsgUnionBoss.PlayersTold, Announce);
        view.score_pn.Depth = view.score02_pn.Depth = view.reward_pn.Depth = view.depth + 2;
        (Data.curUnionScoreEnum == UnionScoreEnum.personal ? view.personal_tog : view.union_tog).Value = true;      // as he left it for a fight
        MsgUnionBoss.Instance.ReqUnionBoss(MsgUnionBoss.Opening);
        bossState = startPanbelBossState = State;
        Announce();
        curTime = ZAD.TimeMgr.serverTime;
    }

    public override void OnClose() => ZAD.GlobalGOMgr.UnLock2DTouchEvent(TouchLock);

    public void ZUpdate()
    {
        if (Math.Abs(ZAD.TimeMgr.serverTime - curTime) > interval)
        {
            MsgUnionBoss.Instance.ReqUnionBoss(MsgUnionBoss.Refreshing);
            curTime = ZAD.TimeMgr.serverTime;
        }
        ShowPhase(Array.Find(visit, static it => HourWithin(it.From, it.Until) != null));
        bossState = State;
        if (bossState == startPanbelBossState) return;
        startPanbelBossState = bossState;
        MsgUnionBoss.Instance.ReqUnionBoss(MsgUnionBoss.Refreshing);      // each visit brings tries of its own
        Announce();
    }

    void ShowPhase(Phase phase)
    {
        view.rob_sp.Object.Active = view.challenge_sp.Object.Active = phase.IsFight;
        view.lastTime_txt.Transform.LocalPosition = phase.IsOver ? lower : upper;
        if (HourWithin(phase.From, phase.Until) is not { } hour) return;
        var left = phase.IsOver ? UntilNext(after: phase.From < 0 ? 0 : hour) : JSUtil.GetTimeDiffer(hour, phase.Until, 0);
        var time = JSUtil.FormatStrTime(left);
        view.lastTime_txt.Text = phase.IsFight ? Text(phase.Text, time) : Text(phase.Text) + time;
        var bar = phase.IsFight ? (float)left / UnionBossRules.Lasts : phase.IsOver ? 0 : 1;
        view.bloodBg_sdr.Value = bar;
        view.bloodProcess_txt.Text = phase.IsFight ? (bar * 100).ToString("0.00", CultureInfo.InvariantCulture) + "%" : phase.IsOver ? "0%" : "100%";
    }

    /// <summary>Seconds until his next visit, today or tomorrow.</summary>
    static int UntilNext(int after) =>
        Array.Find(UnionBossRules.Hours, hour => hour > after) is var later and not 0
            ? JSUtil.GetTimeDiffer(later, 0, 0)
            : JSUtil.GetTimeDiffer(UnionBossRules.Hours[0], 0, 0, isNextDay: true);

    /// <summary>Tells the stage in the main city.</summary>
    void Announce()
    {
        view.box_btn.Object.Active = bossState is Dies or IsDead;
        view.open_txt.Object.Active = bossState == IsDead;      // the chest comes once he lies there
        BossShown.Raise(bossState);
        if (bossState is Dies or IsDead)
        {
            BossDied.Raise();
            return;
        }
        PlayersChanged.Raise();
        if (bossState == Fights) BehaviourUtil.DelayCall(1, static () => PlayerChosen.Raise());
    }

    void Choose(UnionScoreEnum ranking)
    {
        Data.curUnionScoreEnum = ranking;
        Redraw();
    }

    void Redraw()
    {
        view.rob_txt.Text = Text(RobsLeft, Data.robTimes);
        view.challenge_txt.Text = Text(TriesLeft) + Data.challengeTimes;
        var isPersonal = Data.curUnionScoreEnum == UnionScoreEnum.personal;
        view.score_pn.Object.Active = !isPersonal;
        view.score02_pn.Object.Active = isPersonal;
        if (isPersonal)
        {
            own!.ShowOwn(Data.myScoreRanks, Player.Name, "", Data.myScore);
            players!.Show(Data.GetPersonalScoreList(), isKept: true);
        }
        else
        {
            own!.ShowOwn(Data.myUnionScoreRanks, Player.UnionName, Text(JoinedText, Data.myUnionJoinNums), Data.myUnionScore);
            unions!.Show(Data.GetUnionScoreList(), isKept: true);
        }
        ShowRewards();
    }

    void ShowRewards()
    {
        rewards = CfgMgr.Instance.GetUnionWorldBossRewardsCfgDic().Values.FirstOrDefault(static row => row.rank_min <= Data.myUnionScoreRanks
            && Data.myUnionScoreRanks <= row.rank_max) ?? rewards;
        view.killReward_go.Active = rewards != null;      // who has no rank yet has no rewards either
        if (rewards == null) return;
        rewardIcons.Show([.. Util.GetArticle_Uint(rewards.itemID).Select(static item => new Items(item, UnionBossRules.CountOf(item)))]);
    }

    /// <summary>What the boss leaves is sold by auction.</summary>
    internal static void TellOfChest() => Screens.OpenDialogFace(Text(ChestText, Player.UnionName, Data.myUnionJoinNums, Data.myUnionScoreRanks),
        DialogType.Title_Cancel_Sure, [static () => Screens.OpenAucitonFace()], [Text(ChestTitle), Text(ToAuction)], isLeft: true, layerz: -500);

    static void Challenge()
    {
        if (Player.IsHaveBattleSlot)
            Screens.OpenDialogFace(Text(Texts.EmptyPlace), DialogType.None, [static () => Screens.OpenTeamFace(0, 0), Start],
                [Text(Texts.FillPlace), Text(Texts.LeavePlace)],
                isCloseBtn: true);
        else Start();
    }

    /// <summary>The player's hero runs at the boss first.</summary>
    static void Start()
    {
        if (Data.challengeTimes == 0)
        {
            Say(NoTries);
            return;
        }
        ChallengeEntered.Raise((int)RunIn);
        ZAD.GlobalGOMgr.Lock2DTouchEvent(TouchLock);
        BehaviourUtil.DelayCall(RunIn, static () =>
        {
            ZAD.GlobalGOMgr.UnLock2DTouchEvent(TouchLock);
            ZORUR.LevelMgr.EnterCheckPoint(UnionBossRules.Stage);
        });
    }

    static void Buy()
    {
        if (Data.challengeTimes == UnionBossRules.Challenges) Say(Texts.ChallengesAreFull);
        else if (Data.challengeBuyTimes >= UnionBossRules.MostBought) Say(NoTries);
        else
            Screens.Ask(static () => Text(Texts.AskToBuyTries, Price(), 1), static () =>
            {
                if (Player.IsGoldFulfil(Price())) MsgUnionBoss.Instance.ReqUnionBossPlusChallenge();
            }, again: Buy);

        static uint Price() => (uint)Settings(Config.dungeon_cost).ElementAtOrDefault((int)Data.challengeBuyTimes);
    }
}

/// <summary>A row of the rankings, or the player's own below them.</summary>
[Template("UI/Union/UnionBossFace", "scoreItem_go")]
public sealed partial class UnionBossItem : ItemBase
{
    const int JoinedText = 60357, Medals = 3, AboveJoined = 14;

    public void SetData(UnionBossScoreItem unit)
    {
        var joined = ZORUR.GameDataMgr.UnionBossData.curUnionScoreEnum == UnionScoreEnum.union ? Text(JoinedText, unit.joinNums) : "";
        Show(unit.rank, unit.name, joined, unit.score, unit.isSelf == 1);
    }

    public void ShowOwn(uint rank, string name, string joined, uint score)
    {
        Show(rank, name, joined, score, isSelf: true);
        if (rank == 0) rank_txt.Text = "--";
    }

    void Show(uint rank, string name, string joined, uint score, bool isSelf)
    {
        var hasMedal = rank is >= 1 and <= Medals;
        rank_sp.Object.Active = hasMedal;
        rank_txt.Object.Active = !hasMedal;
        rank_txt.Text = rank.ToString(CultureInfo.InvariantCulture);
        if (hasMedal) rank_sp.SpriteName = rank_txt.Text;
        (name_txt.Text, joinNums_txt.Text, score_txt.Text) = (name, joined, Text(Texts.Points) + score);
        name_txt.Transform.LocalPosition = name_txt.Transform.LocalPosition with { Y = joined == "" ? 0 : AboveJoined };
        name_txt.Color = joinNums_txt.Color = isSelf ? Color.Green : Color.White;
    }
}

[Template("UI/Union/UnionBossFace")]
public partial class UnionBossUIPanel : PanelBase
{
    [At("upPart_go/bossInfo_go/bloodBg_sp")] public Slider bloodBg_sdr;
}
