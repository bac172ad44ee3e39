namespace Bannerhall.Game;

/// <summary>What runs at present, as the main city asks for it: by an activity's type or by its id.</summary>
static class RunningActivity
{
    static ActivityData Activities => ZORUR.GameDataMgr.activityData;

    public static bool Is(ActitityType type) => Activities.isHaveActivity(type);
    public static bool Is(uint id) => Activities.isHaveActivity((int)id);

    /// <summary>It runs, and is meant to be seen in the main city.</summary>
    public static bool IsShown(ActitityType type, ActitityType second) => Activities.isShowInMainFace(type, second);
    public static bool IsShown(uint id) => Activities.isShowInMainFace((int)id);

    /// <summary>0 when none of the type runs.</summary>
    public static int Id(ActitityType type) => Activities.GetActivityIDByType(type);
}
