using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Tells each task of an activity what kind of activity that is, so that its red points follow the task.</summary>
static class TaskActivities
{
    public static void Apply(TableSet set)
    {
        var carnival = set.Rows<JSCCarnivalCfg>().Select(static row => row.taskid).ToHashSet();
        var kinds = set.Rows<JSCActivityCfg>().ToDictionary(static row => row.id, static row => row.type);
        var challenges = set.Rows<JSCActivityChallengeCfg>().ToDictionary(static row => row.id, row => kinds.GetValueOrDefault(row.aid));
        var tasks = set.Of<JSCActivitytaskCfg>();
        var (kind, challenge) = (tasks.Position("atype"), tasks.Position("cid"));
        foreach (var row in tasks.Rows)
            row[kind] = carnival.Contains((int)row[0]) ? (int)ActitityType.JNH : challenges.GetValueOrDefault((int)row[challenge]);
    }
}
