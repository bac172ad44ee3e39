/*
 * Lists the latest fights of one contest and lets the player look at a rival's line-up or replay a
 * recorded fight. The contest kind must be stored through InitData before OnOpen runs, since it
 * decides which log is requested and how each row reads. The answer raises LogTold, and Refresh
 * then takes the list and has the rows redrawn from it by index. A tap in a BattleItem goes to the
 * server first: a profile answer leads back to ShowLineup, while a replay request blocks further
 * ones through a flag that the rows share.
 */
using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The latest fights of a contest. Those that were recorded can be watched again.</summary>
[Screen(PanelID.BattleInfoPnl)]
public sealed partial class BattleInfoFaceMdt : MediatorBase<BattleInfoPnlPanel>
{
    public const int OfArena = 0, OfTopTenPoints = 1, OfTopTenFinals = 2;

    ListRows<BattleItem>? rows;
    /// <summary>
    /// The row callback indexes into this list, so Refresh replaces it before it tells rows the new
    /// count.
    /// </summary>
    List<BattleLog> shown = [];
    int type;
    int looked;      // the fight whose rival's line-up the player looks at: who comes back finds it again

    public override int needPanelNum => 3;

    public void InitData(int kind) => type = kind;

    public override void OnInit()
    {
        view.Close_sp.OnTap(Screens.CloseBattleInfoFace);
        rows = new(view.BattleGrid_wrap, (row, i) => row.SetData(shown[i], type));
    }

    public override void OnOpen()
    {
        view.BattleGridScrollView_pn.Depth = view.depth + 1;
        if (!IsBack) looked = 0;
        // The listener below works only while the screen is open, so a request left unanswered at
        // closing would otherwise keep replays blocked.
        BattleItem.CanPlayREC = true;
        While(open: GameMgr.GET_REPLAYDATA, static () => BattleItem.CanPlayREC = true);
        While(open: MsgArena.LogTold, Refresh);
        While(open: MsgTopTen.LogTold, Refresh);
        var arena = ZORUR.GameDataMgr.arenaData;
        arena.isNewBattleLog = false;
        ZORUR.NotifyMgr.Notify(NotifyType.NotityTip_Arena_Battle_Log, false);
        if (type == OfArena) MsgArena.Instance.ReqArenaBattleInfo();
        else MsgTopTen.Instance.Req_Log(type == OfTopTenFinals);
    }

    public override void OnDestroy()
    {
        rows?.Clear();
        rows = null;
    }

    void Refresh()
    {
        // Top ten fights are sorted into a new list, smallest battleTime first; arena fights keep
        // the order in which the data holds them. A missing arena log counts as empty and brings
        // up the Empty_txt label.
        shown = type == OfArena ? ZORUR.GameDataMgr.arenaData.battleLogList ?? []
            : [.. ZORUR.GameDataMgr.toptenManager.battleLog_list.OrderBy(static log => log.battleTime)];
        view.Empty_txt.Object.Active = shown.Count == 0;
        rows?.Show(shown.Count, isKept: true);      // he may be attacked while he reads
        rows?.Reveal(looked);
        looked = 0;
    }

    public void ShowLineup(BattleLog fight)
    {
        // Stored before the other screen opens, because coming back runs OnOpen, which keeps the
        // index only when IsBack is set.
        looked = shown.IndexOf(fight);
        Screens.OpenTeamFace(fight.rivalID, 0);
    }
}

[Template("UI/Arena/BattleInfoPnl")]
public sealed partial class BattleInfoPnlPanel : PanelBase;

/// <summary>A fight: how it ended, against whom, and how long ago.</summary>
[Template(NAME)]
public sealed partial class BattleItem : ItemBase
{
    public const string NAME = "UI/ArenaUI/BattleItem";
    const int Risen = 60347, Unmoved = 60348, Fallen = 60349, SamePoints = 20046, GoesOn = 1643, IsOut = 1644;
    const string Nobody = "tubiao_zhangfei";

    /// <summary>
    /// One flag for all rows of a game: waiting for one recording stops the replay button of every
    /// other row too.
    /// </summary>
    static readonly PerGame<bool> canPlay = new(static () => true);

    readonly OneAnswer profile = new();
    [At("WinIcon/WinCount_txt")] Label WinCount;
    [At("WinIcon/LoseCount_txt")] Label LoseCount;
    [At("Icons/Icon1")] SceneObject place;
    [At] SceneObject ReplayInfobtn;
    InstanceIconItem Icon = null!;
    BattleLog? battleLog;

    /// <summary>No recording is on its way.</summary>
    public static bool CanPlayREC { get => canPlay.Value; set => canPlay.Value = value; }

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        Icon = new InstanceIconItem(place, IconType.Icon_hero);
        CheckInfobtn.OnTap(OnCheckInfo);
        ReplayInfobtn.OnTap(OnReplayInfo);
    }

    /// <param name="contest">As <see cref="BattleInfoFaceMdt.InitData"/> has it: a fight moves the rank, or points, or ends somebody's way.</param>
    public void SetData(BattleLog log, int contest)
    {
        battleLog = log;
        ReplayInfobtn.Active = log.videoID != "";
        // The button is hidden only when the robot entry under the rival's id also bears the
        // rival's name. An id without an entry yields null, which differs from a real name, so the
        // button stays.
        CheckInfobtn.Object.Active = CfgMgr.Instance.GetPVProbotCfg((int)log.rivalID)?.name != log.rivalName;      // bandits and beasts have no profile
        var (isWon, isForPoints) = (log.type != 0, contest == BattleInfoFaceMdt.OfTopTenPoints);
        (Win.SpriteName, arrows_sp.SpriteName) = isWon ? ("shengliicon", "shangjiantou") : ("shibaiicon", "xiajiantou");
        arrows_sp.Object.Active = log.changeRank != 0;
        // The finals come first because there only winning or losing counts, not changeRank.
        // Elsewhere changeRank is an amount without direction, and the sign comes from isWon: in
        // the arena a 3 reads as Risen with "+3" after a win and as Fallen with "-3" after a loss,
        // while 0 gives Unmoved, or SamePoints where points count.
        var change = contest == BattleInfoFaceMdt.OfTopTenFinals ? Text(isWon ? GoesOn : IsOut)
            : log.changeRank == 0 ? Text(isForPoints ? SamePoints : Unmoved) : isWon
            ? Text(isForPoints ? Texts.PointsWon : Risen, $"+{log.changeRank}")
            : Text(isForPoints ? Texts.PointsWon : Fallen, $"-{log.changeRank}");
        (WinCount.Text, LoseCount.Text) = isWon ? (change, "") : ("", change);
        Icon.SetIconType(() =>
        {
            Icon.HeroIcon!.ShowIcon(log.rivalIcon == "" ? Nobody : log.rivalIcon);
            Icon.HeroIcon.SetGardeShow(false);
        });
        (LvNum.Text, Name.Text) = (Text(Texts.Lv, log.lv), log.rivalName);
        FightingNum.Text = log.rivalPower.ToString(CultureInfo.InvariantCulture);
        TimerLable.Text = JSUtil.FormatStrTime((long)log.battleTime);
    }

    void OnCheckInfo()
    {
        // Held in a local because the row may be given another fight before the profile arrives.
        var fight = battleLog!;
        // The wait is set up before the request goes out, so that the answer finds it.
        profile.WaitFor(MsgHero.ProfileTold, about: fight.rivalID, () => Screens.battleInfoFaceMdt!.ShowLineup(fight));
        MsgHero.Instance.ReqCheckPlayerInfo(fight.rivalID);
    }

    void OnReplayInfo()
    {
        if (!CanPlayREC)
        {
            Say(Texts.ReplayIsComing);
            return;
        }
        Levels.ExitToPanelID = PanelID.ArenaFace;
        MsgArena.Instance.ReqGetReplayData(battleLog!.videoID);
        // Stays false until GET_REPLAYDATA is raised or the screen is opened anew; taps until then
        // only get the message above.
        CanPlayREC = false;
    }

    public override void OnDestroy()
    {
        // Drops the awaited profile, so that a late answer doesn't open a line-up on behalf of a
        // destroyed row.
        profile.Forget();
        battleLog = null;
        Icon.Clear();
        base.OnDestroy();
    }
}
