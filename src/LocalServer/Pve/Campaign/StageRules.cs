using Bannerhall.Game;
using static Bannerhall.Game.FunctionType;

namespace Bannerhall.LocalServer;

/// <summary>Who may enter which stage, and how often a day.</summary>
static class StageRules
{
    public static readonly FunctionType[] DailyKinds = [CBT_daily_exp, CBT_daily_copper, CBT_daily_baowu_exp, CBT_daily_equip_refine, CBT_daily_baowu_refine];

    /// <summary>Ancient embers have no tab on the page of the day's challenges: entries for them would never be used up.</summary>
    public static bool HasTab(FunctionType kind) => kind != CBT_daily_baowu_refine;

    public static FunctionType KindOf(JSCCheckpointCfg row) => (FunctionType)row.bigType;

    /// <summary>Stages that are opened one by one and remember their stars.</summary>
    public static bool IsOfTheRoad(JSCCheckpointCfg row) => KindOf(row) is CBT_normal or CBT_elite or CBT_mingjiang or CBT_vorud
        || DailyKinds.Contains(KindOf(row));

    public static IEnumerable<JSCCheckpointCfg> OfTheRoad(World world) =>
        world.Tables.All<JSCCheckpointCfg>().Values.Where(static row => row.chapter_id > 0 && IsOfTheRoad(row));

    public static bool IsOpen(JSCCheckpointCfg row, Player player) =>
        player.Level >= row.need_role_level && player.HasPassed(row.need_checkpoint_id) && player.HasPassed(row.need_normal_checkpoint_id);

    /// <summary>Whether each single stage counts its entries.</summary>
    static bool IsCounted(FunctionType kind) => kind is CBT_elite or CBT_mingjiang;

    /// <summary>How often a day all stages of a kind may be entered together; null for as often as one likes.</summary>
    static Config? Setting(FunctionType kind) => kind switch
    {
        CBT_vorud => Config.vorud_entries,
        CBT_mingjiang => Config.generals_entries,
        _ when DailyKinds.Contains(kind) => Config.daily_entries,
        _ => null,
    };

    /// <summary>Refuses so many entries if there is anything against them.</summary>
    public static void Check(JSCCheckpointCfg row, uint times, Player player, World world)
    {
        if (!IsOfTheRoad(row)) return;
        var kind = KindOf(row);
        Refuse.Unless(IsOpen(row, player), Code.StageIsLocked);
        Refuse.If(IsCounted(kind) && (player.StageOf(row.id)?.Used ?? 0) + times > row.maxSweepCount, Code.NoEntriesLeft);
        if (Setting(kind) is { } setting)
            Refuse.If(player.EntriesOfKind.GetValueOrDefault(kind) + times > world.Setting(setting), Code.NoEntriesLeft);
        Refuse.If(player.Stamina < times * row.action, Code.TooLittle);
    }

    /// <summary>Takes stamina and entries. A lost fight takes nothing.</summary>
    public static void Pay(JSCCheckpointCfg row, uint times, Player player)
    {
        var kind = KindOf(row);
        player.Spend(ItemData.POWER, Math.Min(player.Stamina, times * (uint)row.action));
        if (player.StageOf(row.id) is { } stage) stage.Used += times;
        if (Setting(kind) != null) player.EntriesOfKind[kind] = player.EntriesOfKind.GetValueOrDefault(kind) + times;
    }
}
