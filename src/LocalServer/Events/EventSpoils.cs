using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What activities add to the spoils of stages: twice as much on some days, and what only holidays have.</summary>
static class EventSpoils
{
    public static uint TimesOf(JSCCheckpointCfg stage, World world)
    {
        ActitityType? doubled = StageRules.KindOf(stage) switch
        {
            FunctionType.CBT_normal or FunctionType.CBT_elite => ActitityType.GKCCSB,
            FunctionType.CBT_daily_copper => ActitityType.JBFBSB,
            FunctionType.CBT_daily_exp => ActitityType.JYFBSB,
            FunctionType.CBT_daily_equip_refine => ActitityType.ZBJLSB,
            FunctionType.CBT_daily_baowu_exp => ActitityType.BWJYSB,
            FunctionType.CBT_daily_baowu_refine => ActitityType.BWJLSB,
            _ => null,
        };
        return doubled is { } type && IsOn(type, world) ? 2u : 1;
    }

    public static ItemRecord? Found(JSCCheckpointCfg stage, World world) =>
        StageRules.KindOf(stage) == FunctionType.CBT_normal && IsOn(ActitityType.HolidayActivity, world)
            && world.Setting(Config.holiday_item) is > 0 and var item
            ? new() { itemID = (uint)item, itemNum = (uint)world.Random.Next(1, 4) } : null;

    static bool IsOn(ActitityType type, World world) => EventCalendar.At(world.Clock.Now, world).Any(run => run.Type == type);
}
