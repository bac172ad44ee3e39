using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>A lesson that is needless before it comes counts as learnt: nobody sees it, and nothing tells why.</summary>
static class Lessons
{
    /// <exception cref="ContentException">A step of the tutorial never comes.</exception>
    public static void Check(TableSet set)
    {
        foreach (var step in set.Rows<JSCGuideCfg>())
            if (step is { isForceEnd: true, forceType: (int)GuideForceType.LevelReachedOrNothingWaits }
                && int.TryParse(step.forceParam1, CultureInfo.InvariantCulture, out var needless) && needless <= step.teamLevel)
                throw set.Of<JSCGuideCfg>().PlaceOf(step.id)
                    .Error($"step {step.id} never comes: it waits for level {step.teamLevel} (teamLevel) and is needless from level {needless} on (forceParam1)");
    }
}
