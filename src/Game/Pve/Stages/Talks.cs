namespace Bannerhall.Game;

/// <summary>Talks before and after battles. Whoever opens one waits for its end.</summary>
static class Talks
{
    public static void Open(int id) => ZORUR.PlotMgr.Open(id);
    public static void Close() => ZORUR.PlotMgr.Close();
}
