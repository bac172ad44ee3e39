namespace Bannerhall.Game;

/// <summary>Tells which functions of the game the player has unlocked.</summary>
public sealed partial class FunctionData
{
    /// <summary>Opens with a stage instead of a level.</summary>
    public const int PassedStageFunction = 111;

    const int PassedStage = 1030;
    const int TreasureSnatching = 8, TreasureFrom = 43, TreasureTo = 44, AllianceWar = 120, FasterBattles = 37, FastestBattles = 38;
    const int ClosedForAll = 100001, OpensAfterStage = 60365, NeedsLevel = 127, NeedsUnionLevel = 153, NeedsVip = 152, Or = 50115, TooHighForTreasure = 321;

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
        if (id == PassedStageFunction)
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
        1 => IsOpenFunction(FasterBattles, isTip),
        2 => IsOpenFunction(FastestBattles, isTip),
        _ => true,
    };

    /// <summary>The level that brings the first raised speed; 0 once the player has it.</summary>
    public int LevelForGameSpeed => IsOpenGameSpeed(1) ? 0 : CfgMgr.Instance.GetFunctionCfg(FasterBattles)?.level ?? 0;

    /// <summary>Whether a hero's empty treasure place leads to the snatching, as it does for a span of levels.</summary>
    public bool isOpenBaoWuGoto()
    {
        var level = Player.Level;
        var (from, to) = (CfgMgr.Instance.GetFunctionCfg(TreasureFrom)?.level ?? 0, CfgMgr.Instance.GetFunctionCfg(TreasureTo)?.level ?? 0);
        if (!IsReached(from, level)) IsOpenFunction(TreasureSnatching, isTip: true);
        else if (to >= 0 && level <= to) return true;
        else Say(TooHighForTreasure);
        return false;
    }

    public bool IsOpenZhengba(bool isTip = false) =>
        IsOpenFunction(AllianceWar, isTip) && ZORUR.GameDataMgr.zhengbaManager.activityState == (int)ZhengbaManager.ActivityState.open;

    public bool IsOpenChallenge(bool isTip = false) => IsOpenFunction(0, isTip);
    public bool IsOpenArena(bool isTip = false) => IsOpenFunction(2, isTip);
    public bool IsOpenLiaoTian(bool isTip = false) => IsOpenFunction(6, isTip);
    public bool IsOpenRob(bool isTip = false) => IsOpenFunction(TreasureSnatching, isTip);
    public bool IsOpenShiLi(bool isTip = false) => IsOpenFunction(11, isTip);
    public bool IsOpenVorUd(bool isTip = false) => IsOpenFunction(12, isTip);
    public bool IsOpenRidere(bool isTip = false) => IsOpenFunction(13, isTip);
    public bool IsOpenMingGe(bool isTip = false) => IsOpenFunction(20, isTip);
    public bool IsOpenShop(bool isTip = false) => IsOpenFunction(21, isTip);
    public bool IsOpenBuddy(bool isTip = false) => IsOpenFunction(23, isTip);
    public bool IsOpenCard(bool isTip = false) => IsOpenFunction(24, isTip);
    public bool IsOpenDailyDekaron(bool isTip = false) => IsOpenFunction(25, isTip);
    public bool IsOpenFriendBoss(bool isTip = false) => IsOpenFunction(31, isTip);
    public bool IsOpenShiLiHuoDong(bool isTip = false) => IsOpenFunction(32, isTip);
    public bool IsOpenShiLiFuBen(bool isTip = false) => IsOpenFunction(33, isTip);
    public bool IsOpenWoYaoVeriVe(bool isTip = false) => IsOpenFunction(35, isTip);
    public bool IsOpenShiLiHongBao(bool isTip = false) => IsOpenFunction(36, isTip);
    public bool isOpenDailyTask(bool isTip = false) => IsOpenFunction(39, isTip);
    public bool IsOpenRecommendTeam(bool isTip = false) => IsOpenFunction(58, isTip);
    public bool IsOpenHallOfFame(bool isTip = false) => IsOpenFunction(59, isTip);
    public bool IsOpenArenaInterService(bool isTip = false) => IsOpenFunction(64, isTip);
    public bool IsOpenShiLiZhan(bool isTip = false) => IsOpenFunction(67, isTip);
    public bool IsOpenProvingGrounds(bool isTip = false) => IsOpenFunction(107, isTip);
    public bool IsOpenTopten(bool isTip = false) => IsOpenFunction(20000, isTip);

    static bool IsReached(int needed, uint has) => needed < 0 || has >= needed;
    static bool IsAbove(int needed, uint has) => needed > 0 && has >= needed;

    static string WhyNot(JSCFunctionCfg row, PlayerData player)
    {
        if (row.locktips != "") return row.locktips;
        (int Needed, uint Has, int Text)[] limits = [(row.level, player.Level, NeedsLevel), (row.unionlv, player.Unionlv, NeedsUnionLevel),
            (row.VipLv, player.VipLevel, NeedsVip)];
        var missing = row.isAndOr
            ? limits.Where(static limit => limit.Needed > 0)
            : limits.Where(static limit => !IsReached(limit.Needed, limit.Has)).Take(1);
        return string.Join(Text(Or), missing.Select(static limit => Text(limit.Text, limit.Needed)));
    }
}

partial class GameDataMgr
{
    public FunctionData functionData;
}
