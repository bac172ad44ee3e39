namespace Bannerhall.Game;

/// <summary>Talks before and after battles.</summary>
static class Talks
{
    /// <summary>
    /// Whoever opens a talk waits for its end, which therefore comes also while nobody can show it: with the next frame,
    /// when everybody who waits has begun to.
    /// </summary>
    public static void Open(int id)
    {
        if (Features.Knows("plotMgr")) Features.Find("plotMgr.Open", id);
        else BehaviourUtil.DelayCall(0, static id => ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.PLOT_END, id)), id);
    }

    public static void Close() => Features.Find("plotMgr.Close");
}
