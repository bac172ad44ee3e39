using static Bannerhall.Game.TimeLimitActivityID;

namespace Bannerhall.Game;

/// <summary>The four meals of the day: each brings stamina.</summary>
[Shared("the table that is laid shows what the server serves")]
public static class MealRules
{
    public static bool BringsEnergy(TimeLimitActivityID meal) => meal is ACTIVE_ID_16 or ACTIVE_ID_17;
}
