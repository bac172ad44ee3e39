using System.Diagnostics;

namespace Bannerhall.Game;

/// <summary>Pages outside the game, in the player's own browser.</summary>
public static class WebPage
{
    /// <summary>Null for whatever isn't a page: addresses come from servers, and the system would start any program for them.</summary>
    public static Uri? Parse(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is ("http" or "https") ? page : null;

    public static void Open(Uri? page)
    {
        if (page == null) return;
        try
        {
            Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (System.ComponentModel.Win32Exception error)
        {
            Log.Warning($"No browser could be opened: {error.Message}");
            if (ConfigAssetMgr.Instance.isLoaded) FloatTextMgr.Show("没有找到能打开网页的浏览器");
        }
    }
}
