using System.Globalization;

namespace Bannerhall.Game;

/// <summary>What runs at present, as far as the hub of activities knows. An activity is asked for by its type or by its id.</summary>
static class RunningActivity
{
    public static bool Is(ActitityType type) => Features.Ask("activityData.isHaveActivity", type) ?? false;
    public static bool Is(uint id) => Features.Ask("activityData.isHaveActivity", id) ?? false;

    /// <summary>It runs, and is meant to be seen in the main city.</summary>
    public static bool IsShown(ActitityType type, ActitityType second) => Features.Ask("activityData.isShowInMainFace", type, second) ?? false;
    public static bool IsShown(uint id) => Features.Ask("activityData.isShowInMainFace", id) ?? false;

    /// <summary>0 when none of the type runs.</summary>
    public static int Id(ActitityType type) =>
        Convert.ToInt32(Features.Find("activityData.GetActivityIDByType", type) ?? 0, CultureInfo.InvariantCulture);
}
