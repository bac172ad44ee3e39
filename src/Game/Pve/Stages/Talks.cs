namespace Bannerhall.Game;

/// <summary>Talks before and after battles.</summary>
static class Talks
{
    /// <summary>Whoever opens a talk waits for its end, which therefore comes also while nobody can show it.</summary>
    public static void Open(int id)
    {
        if (Features.Knows("plotMgr")) Features.Find("plotMgr.Open", id);
        else ZEventCenter.DispatchEvent(new ZEvent(EventNameMgr.PLOT_END, id));
    }

    public static void Close() => Features.Find("plotMgr.Close");
}
