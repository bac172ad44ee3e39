namespace Bannerhall.Game;

/// <summary>An open bundle, how many hold it, and the one request that loads everything in it.</summary>
public sealed class LoadedAssetBundle(AssetBundle bundle, int count = 1)
{
    public AssetBundle? m_AssetBundle = bundle;
    public int m_ReferencedCount = count;
    public BundleLoad? m_Request;

    /// <summary>Closes the bundle. What it loaded lives on, unless it was still loading.</summary>
    public void Clear()
    {
        m_AssetBundle?.Unload(withLoaded: m_Request is { IsDone: false });
        m_AssetBundle = null;
        m_Request = null;
    }
}
