using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What activities add to the spoils of stages: twice as much on some days, and what only holidays have.</summary>
static class EventSpoils
{
    public static uint TimesOf(JSCCheckpointCfg stage, World world) =>
        DoubledStages.By(StageRules.KindOf(stage)) is { } type && IsOn(type, world) ? 2u : 1;

    public static ItemRecord? Found(JSCCheckpointCfg stage, World world) =>
        StageRules.KindOf(stage) == FunctionType.CBT_normal && IsOn(ActitityType.HolidayActivity, world)
            && world.Setting(Config.holiday_item) is > 0 and var item
            ? new() { itemID = (uint)item, itemNum = (uint)world.Random.Next(1, 4) } : null;

    static bool IsOn(ActitityType type, World world) => EventCalendar.At(world.Clock.Now, world).Any(run => run.Type == type);
}
