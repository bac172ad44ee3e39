using System.Collections;

namespace Bannerhall.Game;

public delegate void OnLoadAsset(AssetOperation operation);

/// <summary>A load on its way. The asset manager steps it; yield it from a routine to wait for it.</summary>
public abstract class ABOperation : IEnumerator
{
    /// <summary>The load has been completed: its assets are in the cache and its callback has run.</summary>
    public bool isCacheAsset { get; protected set; }

    public virtual object? Current => null;
    public virtual bool MoveNext() => !IsDone();
    public virtual void Reset() { }

    /// <summary>Called once, after <see cref="IsDone"/> has answered true.</summary>
    public virtual void CacheAsset() { }

    /// <summary>The callback will never run; the load goes on.</summary>
    public virtual void ClearOnLoad() { }

    /// <summary>True while the operation still waits for its bundle.</summary>
    public abstract bool Update();

    public abstract bool IsDone();
    public abstract float progress { get; }
    public abstract void Clear();
}

public abstract class AssetOperation : ABOperation
{
    /// <summary>False when the asset was in the cache and the callback ran inside the load call.</summary>
    public bool isAsync = true;

    public abstract object? GetAsset();
}

/// <summary>Loads every asset of one bundle into the cache, then calls back with the one that was asked for.</summary>
public class AssetOperationFull(string bundleName, string assetName, OnLoadAsset? onLoadAsset) : AssetOperation
{
    protected string? m_DownloadingError;
    protected BundleLoad? m_Request;
    protected OnLoadAsset? m_OnLoadAsset = onLoadAsset;

    public override bool Update()
    {
        if (m_Request != null) return false;
        if (AssetMgr.GetLoadedAssetBundle(bundleName, out m_DownloadingError) is not { } bundle) return true;
        m_Request = bundle.m_Request ??= bundle.m_AssetBundle!.LoadAllInBackground();
        return false;
    }

    public override bool IsDone()
    {
        if (isCacheAsset) return true;
        if (m_Request != null) return m_Request.IsDone;
        if (m_DownloadingError == null) return false;
        Log.Error(m_DownloadingError);
        return true;
    }

    public override void CacheAsset()
    {
        m_DownloadingError ??= m_Request?.Error?.Message;
        if (m_DownloadingError != null) EDebug.LogError("m_DownloadingError : " + m_DownloadingError);
        else
        {
            foreach (var (name, asset) in m_Request!.Assets) AssetMgr.cacheAssets.TryAdd(name, asset);
            AssetMgr.UnloadAssetBundle(bundleName);
        }
        isCacheAsset = true;
        var callback = m_OnLoadAsset;
        m_OnLoadAsset = null;
        callback?.Invoke(this);
    }

    // The bundle fills the first half, its assets the second.
    public override float progress =>
        isCacheAsset || IsDone() ? 1 : m_Request != null ? (m_Request.Progress + 1) / 2 : AssetMgr.GetProgress(bundleName) / 2;

    public override object? GetAsset() => isCacheAsset ? AssetMgr.GetLoadedAsset<object>(assetName) : null;
    public override void ClearOnLoad() => m_OnLoadAsset = null;
    public override void Clear() => m_Request = null;
}

/// <summary>An asset that was in the cache already.</summary>
public sealed class AssetOperationLoaded(string assetName) : AssetOperation
{
    public override bool Update() => false;
    public override bool IsDone() => true;
    public override float progress => 1;
    public override void Clear() { }
    public override object? GetAsset() => AssetMgr.GetLoadedAsset<object>(assetName);
}

/// <summary>What starting the asset manager returns: nothing is left to wait for.</summary>
public sealed class ManifestOperation : AssetOperation
{
    public override bool Update() => false;
    public override bool IsDone() => true;
    public override float progress => 1;
    public override void Clear() { }
    public override object? GetAsset() => null;
}

/// <summary>Loads the bundle of a scene, then the scene.</summary>
public sealed class LevelOperation(string bundleName, string levelName, bool isAdditive) : ABOperation
{
    string? downloadingError;
    SceneLoad? request;

    public override bool Update()
    {
        if (request != null) return false;
        if (AssetMgr.GetLoadedAssetBundle(bundleName, out downloadingError) is not { } bundle) return true;
        try
        {
            foreach (var name in bundle.m_AssetBundle!.AssetNames) bundle.m_AssetBundle.Load(name);      // a scene's importer makes it known by name
            if (!RunningGame.Current.Scenes.Knows(levelName)) throw new BundleException($"{bundleName} 不含场景 {levelName}");
        }
        catch (BundleException error)
        {
            downloadingError = error.Message;
            return false;
        }
        request = RunningGame.Current.Scenes.LoadInBackground(levelName, isAdditive);
        return false;
    }

    public override bool IsDone()
    {
        if (isCacheAsset) return true;
        if (request != null) return request.IsDone;
        if (downloadingError == null) return false;
        Log.Error(downloadingError);
        return true;
    }

    public override void CacheAsset()
    {
        AssetMgr.UnloadAssetBundle(bundleName);
        isCacheAsset = true;
    }

    public override float progress =>
        isCacheAsset || IsDone() ? 1 : request != null ? (request.Progress + 1) / 2 : AssetMgr.GetProgress(bundleName) / 2;

    public override void Clear() => request = null;
}

/// <summary>Many loads as one, for a change of scene. It gets on while its owner asks for its progress.</summary>
public sealed class PreloadingOperation : ABOperation
{
    readonly List<AssetOperation> aoList = [];
    int totalAssetNum, loadedNum;
    float lastTotalProgress;

    public void AddAssetOperation(AssetOperation operation)
    {
        totalAssetNum++;
        aoList.Add(operation);
    }

    public override bool Update() => false;
    public override bool IsDone() => loadedNum >= totalAssetNum;

    /// <summary>Never falls.</summary>
    public override float progress
    {
        get
        {
            if (isCacheAsset || totalAssetNum == 0) return 1;
            loadedNum += aoList.RemoveAll(static o => o.IsDone());
            var sum = (float)loadedNum;
            foreach (var operation in aoList) sum += operation.progress;
            return lastTotalProgress = Math.Max(lastTotalProgress, sum / totalAssetNum);
        }
    }

    public override void Clear() => aoList.Clear();
    public override void CacheAsset() => isCacheAsset = true;
}

/// <summary>A load of something that no bundle holds: it calls back in the next frame, with nothing.</summary>
public sealed class AssetOperationMissing(OnLoadAsset? onLoadAsset) : AssetOperation
{
    OnLoadAsset? callback = onLoadAsset;

    public override bool Update() => false;
    public override bool IsDone() => true;
    public override float progress => 1;
    public override void Clear() { }
    public override object? GetAsset() => null;
    public override void ClearOnLoad() => callback = null;

    public override void CacheAsset()
    {
        isCacheAsset = true;
        callback?.Invoke(this);
    }
}
