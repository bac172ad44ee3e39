namespace Bannerhall.Game;

/// <summary>Tells which functions of the game the player has unlocked.</summary>
public sealed partial class FunctionData
{
    const int PassedStage = 1030;
    const int ClosedForAll = 100001, OpensAfterStage = 60365, TooHighForTreasure = 321;

    /// <summary>The arena has not been opened yet.</summary>
    public bool IsFirst;

    /// <summary>The one function that waits for a stage instead of a level says for which.</summary>
    public static string NeededStage => Text(OpensAfterStage, CfgMgr.Instance.GetCheckpointCfg(PassedStage)?.name);

    /// <param name="isTip">Tells the player why not.</param>
    public bool IsOpenFunction(int id, bool isTip = false)
    {
        if (CfgMgr.Instance.GetFunctionCfg(id) is not { } row) return true;
        if (row.isClose == 1)
        {
            if (isTip) Say(ClosedForAll);
            return false;
        }
        if (row is { level: 0, unionlv: 0, VipLv: 0 }) return true;
        if (id == (int)Function.DevilsIsland)
        {
            var isPassed = Levels.IsPassLevel(PassedStage);
            if (!isPassed && isTip) FloatTextMgr.Show(NeededStage);
            return isPassed;
        }

        var isOpen = row.isAndOr
            ? IsAbove(row.level, Player.Level) || IsAbove(row.unionlv, Player.Unionlv) || IsAbove(row.VipLv, Player.VipLevel)
            : IsReached(row.level, Player.Level) && IsReached(row.unionlv, Player.Unionlv) && IsReached(row.VipLv, Player.VipLevel);
        if (!isOpen && isTip) FloatTextMgr.Show(WhyNot(row, Player));
        return isOpen;
    }

    /// <param name="step">1 and 2 are the raised speeds.</param>
    public bool IsOpenGameSpeed(float step, bool isTip = false) => step switch
    {
        1 => IsOpen(Function.FasterBattles, isTip),
        2 => IsOpen(Function.FastestBattles, isTip),
        _ => true,
    };

    /// <summary>The level that brings the first raised speed; 0 once the player has it.</summary>
    public int LevelForGameSpeed => IsOpenGameSpeed(1) ? 0 : CfgMgr.Instance.GetFunctionCfg(Function.FasterBattles)?.level ?? 0;

    /// <summary>Whether a hero's empty treasure place leads to the snatching, as it does for a span of levels.</summary>
    public bool isOpenBaoWuGoto()
    {
        var level = Player.Level;
        var (from, to) = (CfgMgr.Instance.GetFunctionCfg(Function.Treasures)?.level ?? 0, CfgMgr.Instance.GetFunctionCfg(Function.TreasureWayEnds)?.level ?? 0);
        if (!IsReached(from, level)) IsOpen(Function.Snatching, isTip: true);
        else if (to >= 0 && level <= to) return true;
        else Say(TooHighForTreasure);
        return false;
    }

    public bool IsOpenZhengba(bool isTip = false) =>
        IsOpen(Function.AllianceWar, isTip) && ZORUR.GameDataMgr.zhengbaManager.activityState == (int)ZhengbaManager.ActivityState.open;

    // Names that others may call by. Here it is IsOpen(Function.Arena).
    public bool IsOpenChallenge(bool isTip = false) => IsOpen(Function.Challenges, isTip);
    public bool IsOpenArena(bool isTip = false) => IsOpen(Function.Arena, isTip);
    public bool IsOpenLiaoTian(bool isTip = false) => IsOpen(Function.Chat, isTip);
    public bool IsOpenRob(bool isTip = false) => IsOpen(Function.Snatching, isTip);
    public bool IsOpenShiLi(bool isTip = false) => IsOpen(Function.Alliance, isTip);
    public bool IsOpenVorUd(bool isTip = false) => IsOpen(Function.ElementTrials, isTip);
    public bool IsOpenRidere(bool isTip = false) => IsOpen(Function.Tower, isTip);
    public bool IsOpenMingGe(bool isTip = false) => IsOpen(Function.FateStones, isTip);
    public bool IsOpenShop(bool isTip = false) => IsOpen(Function.Shop, isTip);
    public bool IsOpenBuddy(bool isTip = false) => IsOpen(Function.Friends, isTip);
    public bool IsOpenCard(bool isTip = false) => IsOpen(Function.Recruiting, isTip);
    public bool IsOpenDailyDekaron(bool isTip = false) => IsOpen(Function.DailyChallenges, isTip);
    public bool IsOpenFriendBoss(bool isTip = false) => IsOpen(Function.FriendBosses, isTip);
    public bool IsOpenShiLiHuoDong(bool isTip = false) => IsOpen(Function.AllianceEvents, isTip);
    public bool IsOpenShiLiFuBen(bool isTip = false) => IsOpen(Function.AllianceDungeon, isTip);
    public bool IsOpenWoYaoVeriVe(bool isTip = false) => IsOpen(Function.AllianceDice, isTip);
    public bool IsOpenShiLiHongBao(bool isTip = false) => IsOpen(Function.AllianceRedPackets, isTip);
    public bool isOpenDailyTask(bool isTip = false) => IsOpen(Function.DailyTasks, isTip);
    public bool IsOpenRecommendTeam(bool isTip = false) => IsOpen(Function.RecommendedTeam, isTip);
    public bool IsOpenHallOfFame(bool isTip = false) => IsOpen(Function.HallOfFame, isTip);
    public bool IsOpenArenaInterService(bool isTip = false) => IsOpen(Function.CrossArena, isTip);
    public bool IsOpenShiLiZhan(bool isTip = false) => IsOpen(Function.Mines, isTip);
    public bool IsOpenProvingGrounds(bool isTip = false) => IsOpen(Function.TrialGrounds, isTip);
    public bool IsOpenTopten(bool isTip = false) => IsOpen(Function.TopTen, isTip);

    static bool IsReached(int needed, uint has) => needed < 0 || has >= needed;
    static bool IsAbove(int needed, uint has) => needed > 0 && has >= needed;

    static string WhyNot(JSCFunctionCfg row, PlayerData player)
    {
        if (row.locktips != "") return row.locktips;
        (int Needed, uint Has, int Text)[] limits = [(row.level, player.Level, Texts.OpensAtLevel), (row.unionlv, player.Unionlv, Texts.OpensAtAllianceLevel),
            (row.VipLv, player.VipLevel, Texts.OpensAtVip)];
        var missing = row.isAndOr
            ? limits.Where(static limit => limit.Needed > 0)
            : limits.Where(static limit => !IsReached(limit.Needed, limit.Has)).Take(1);
        return string.Join(Text(Texts.Or), missing.Select(static limit => Text(limit.Text, limit.Needed)));
    }
}

partial class GameDataMgr
{
    public FunctionData functionData;
}
