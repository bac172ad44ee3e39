using System.Diagnostics;

namespace Bannerhall.Game;

/// <summary>Opening, counting and closing bundles.</summary>
public static partial class AssetMgr
{
    public static void LoadAssetBundle(string assetBundleName)
    {
        if (!Request(assetBundleName)) return;
        // The list is complete, so the needs of needs are not looked up again.
        if (!ABDepends.GetDepend(assetBundleName, out var depends)) return;
        current.Value.dependencies.TryAdd(assetBundleName, depends);
        foreach (var depend in depends) Request(depend);
    }

    /// <summary>Lets go of a bundle once. Shared bundles are closed by a change of scene only.</summary>
    public static void UnloadAssetBundle(string assetBundleName)
    {
        var state = current.Value;
        if (state.shared.ContainsKey(assetBundleName)) return;
        Release(assetBundleName);
        if (!state.dependencies.Remove(assetBundleName, out var depends)) return;
        foreach (var depend in depends) Release(depend);
    }

    /// <summary>A bundle has been downloaded: that it was missing no longer counts. What is open without it has waited for it.</summary>
    public static void Arrived(string assetBundleName)
    {
        var state = current.Value;
        if (!state.errors.Remove(assetBundleName)) return;
        foreach (var _ in state.dependencies.Values.Where(needs => needs.Contains(assetBundleName))) Request(assetBundleName);      // each lets go of it once
    }

    /// <summary>The open bundle, when everything it needs is open too or has failed.</summary>
    public static LoadedAssetBundle? GetLoadedAssetBundle(string assetBundleName, out string? error)
    {
        var state = current.Value;
        if (state.errors.TryGetValue(assetBundleName, out error)) return null;
        if (!state.open.TryGetValue(assetBundleName, out var bundle)) return null;
        if (!state.dependencies.TryGetValue(assetBundleName, out var depends)) return bundle;
        foreach (var depend in depends)
        {
            if (state.errors.TryGetValue(depend, out error)) return bundle;
            if (!state.open.ContainsKey(depend)) return null;
        }
        return bundle;
    }

    public static float GetProgress(string assetBundleName)
    {
        var own = GetSingleProgress(assetBundleName);
        if (!current.Value.dependencies.TryGetValue(assetBundleName, out var depends)) return own;
        return (own + depends.Sum(GetSingleProgress)) / (depends.Length + 1);
    }

    public static float GetSingleProgress(string assetBundleName)
    {
        if (current.Value.open.ContainsKey(assetBundleName)) return 1;
        foreach (var (bundle, fetch) in current.Value.loading)
            if (bundle == assetBundleName) return fetch.Progress;
        return 0;
    }

    /// <summary>True when the bundle was neither open nor on its way.</summary>
    static bool Request(string name)
    {
        var state = current.Value;
        if (state.open.TryGetValue(name, out var open))
        {
            open.m_ReferencedCount++;
            return false;
        }
        if (!state.pending.TryAdd(name, 1))
        {
            state.pending[name]++;
            return false;
        }
        state.waiting.Add(name);
        if (VersionMgr.IsBackDownload && BackUpdateMgr.instance?.IsDownloadFinish(name) == false)
        {
            EDebug.LogError("【插入下载】：" + name);
            state.downloading.Add(name);
        }
        return true;
    }

    /// <summary>True while a bundle somebody wants is still being downloaded, and for a moment after, as it is unpacked and written then.</summary>
    static bool WaitsForDownloads()
    {
        var (state, update) = (current.Value, BackUpdateMgr.instance!);
        for (var i = 0; i < state.downloading.Count; i++)
        {
            var name = state.downloading[i];
            if (update.FirstDownload(name) || !update.IsDownloadFinish(name)) continue;
            EDebug.LogError("【插入下载完成】:" + name);
            state.downloading.RemoveAt(i--);
            if (state.downloading.Count == 0) state.settleTime = 0.2f;
        }
        if (state.downloading.Count > 0) return true;
        if (state.settleTime <= 0) return false;
        state.settleTime -= RunningGame.Current.Clock.Delta;
        return true;
    }

    static void Release(string name)
    {
        var state = current.Value;
        if (state.shared.ContainsKey(name) || GetLoadedAssetBundle(name, out _) is not { } bundle) return;
        if (--bundle.m_ReferencedCount > 0) return;
        bundle.Clear();
        state.open.Remove(name);
        state.pending.Remove(name);
        Write(LogType.Info, name + " has been unloaded successfully");
    }

    static void Step()
    {
        if (VersionMgr.IsBackDownload && WaitsForDownloads()) return;
        TakeFetched();
        StepOperations();
        if (current.Value.downloading.Count > 0) return;      // a callback has just asked for what isn't here yet
        var watch = Stopwatch.StartNew();
        while (current.Value.waiting.Count > 0 && watch.Elapsed.TotalSeconds < maxTime && LoadNext()) { }
    }

    static void TakeFetched()
    {
        var loading = current.Value.loading;
        for (var i = 0; i < loading.Count; i++)
        {
            var (name, fetch) = loading[i];
            if (!fetch.IsDone) continue;
            loading.RemoveAt(i--);
            if (fetch.Error != null) Fail(name, $"加载资源出错：{name} url: {fetch.Url} err: {fetch.Error}");
            else Open(name, () => AssetBundle.Open(fetch.Bytes, name));
        }
    }

    static void StepOperations()
    {
        var operations = current.Value.operations;
        for (var i = 0; i < operations.Count; i++)
        {
            var operation = operations[i];
            operation.Update();
            if (!operation.IsDone()) continue;
            operations.RemoveAt(i--);
            try
            {
                operation.CacheAsset();
            }
            catch (Exception error)
            {
                // A callback that fails must not keep the other loads of this frame waiting.
                EDebug.LogError(error);
            }
            if (operations.Count == 0) return;      // a callback may have cleared the list
        }
    }

    static bool LoadNext()
    {
        var state = current.Value;
        if (state.loading.Count >= maxLoadingCount) return false;
        var name = state.waiting[0];
        state.waiting.RemoveAt(0);
        if (ConfigAssetMgr.Instance.GetIsCompressByABName(name))
        {
            var source = PathUtil.CheckPath(name);
            EDebug.Log("start load at path:" + source);
            state.loading.Add((name, new Fetch(source)));
            return true;
        }
        var file = PathUtil.persistentDataPath + name;
        EDebug.Log("start load at path:" + file);
        Open(name, () => AssetBundle.Open(file));
        return true;
    }

    static void Open(string name, Func<AssetBundle> open)
    {
        var state = current.Value;
        try
        {
            state.open.TryAdd(name, new LoadedAssetBundle(open(), state.pending.GetValueOrDefault(name, 1)));
            state.pending.Remove(name);
        }
        catch (BundleException error)
        {
            Fail(name, $"{name} 不是ab包: {error.Message}");
        }
    }

    static void Fail(string name, string error)
    {
        current.Value.errors.TryAdd(name, error);
        current.Value.pending.Remove(name);
    }
}
