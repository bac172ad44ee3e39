namespace Bannerhall.Game;

/// <summary>Talks before, in and after battles. Whoever opens one waits for its end. A battle without any art has none.</summary>
static class Talks
{
    public static void Open(int id)
    {
        if (ConfigAssetMgr.Instance.isLoaded) ZORUR.PlotMgr.Open(id);
    }

    public static void Close() => ZORUR.PlotMgr.Close();
}
