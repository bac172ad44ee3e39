namespace Bannerhall.Game;

/// <summary>
/// The one way to templates, models, effects, sounds, icons and scenes. A load path leads to a bundle; the bundle and
/// those it needs are opened and counted; all it holds goes into the cache, and the bundle closes again.
/// </summary>
public static partial class AssetMgr
{
    public enum LogMode { All, JustErrors }
    public enum LogType { Info, Warning, Error }

    const int maxLoadingCount = 4;

    sealed class State
    {
        public float maxTime = 0.01f;
        public LogMode logMode;
        public bool isClearAll;
        public readonly Dictionary<string, asset_sharedCfg> shared = new(StringComparer.Ordinal);
        public readonly HashSet<string> nextNeed = new(StringComparer.Ordinal);
        public readonly Dictionary<string, object> cache = new(StringComparer.Ordinal);
        public readonly Dictionary<string, LoadedAssetBundle> open = new(StringComparer.Ordinal);
        public readonly Dictionary<string, int> pending = new(StringComparer.Ordinal);
        public readonly Dictionary<string, string> errors = new(StringComparer.Ordinal);
        public readonly Dictionary<string, string[]> dependencies = new(StringComparer.Ordinal);
        public readonly List<ABOperation> operations = [];
        public readonly List<string> waiting = [];
        public readonly List<string> downloading = [];      // wanted now, but still on their way from the content server
        public float settleTime;
        public readonly List<(string Bundle, Fetch Fetch)> loading = [];
    }

    static readonly PerGame<State> current = new(static () =>
    {
        var host = new SceneObject("AssetBundleManager") { KeepAcrossScenes = true };
        host.Add<AssetStepper>();
        return new State();
    });

    /// <summary>Real seconds a frame may spend on starting bundles.</summary>
    public static float maxTime { get => current.Value.maxTime; set => current.Value.maxTime = value; }

    public static LogMode logMode { get => current.Value.logMode; set => current.Value.logMode = value; }

    /// <summary>The next <see cref="Clear"/> ends with a <see cref="ClearAll"/>.</summary>
    public static bool isClearAll { get => current.Value.isClearAll; set => current.Value.isClearAll = value; }

    /// <summary>Loaded assets by the name they have in their bundle.</summary>
    public static Dictionary<string, object> cacheAssets => current.Value.cache;

    public static ManifestOperation Initialize(string manifestAssetBundleName = "")
    {
        var state = current.Value;
        foreach (var row in CSDatacfgManager.Instance.Getasset_sharedCfgDic().Values)
        {
            if (!state.shared.TryAdd(row.asset, row)) continue;
            if (!ABDepends.GetDepend(row.asset, out var depends)) continue;
            foreach (var depend in depends) state.shared.TryAdd(depend, new asset_sharedCfg { type = row.type, asset = depend });
        }
        return new ManifestOperation();
    }

    public static AssetOperation LoadAssetAsync(string assetName, OnLoadAsset? onLoadAsset = null)
    {
        var map = ConfigAssetMgr.Instance;
        var bundle = map.LoadPathToABPath(assetName);
        var name = map.LoadPathToAssetName(assetName);
        if (string.IsNullOrEmpty(bundle) || string.IsNullOrEmpty(name))
        {
            // Nothing can come of it, and who waits for the answer gets it: an operation without an asset.
            Write(LogType.Info, $"加载{assetName}资源失败,找不到对应的资源名称");
            var failed = new AssetOperationMissing(onLoadAsset);
            current.Value.operations.Add(failed);
            return failed;
        }
        if (cacheAssets.ContainsKey(name))
        {
            var loaded = new AssetOperationLoaded(assetName) { isAsync = false };
            onLoadAsset?.Invoke(loaded);
            return loaded;
        }
        Write(LogType.Info, $"Loading {assetName} from {bundle} bundle");
        LoadAssetBundle(bundle);
        var operation = new AssetOperationFull(bundle, assetName, onLoadAsset);
        current.Value.operations.Add(operation);
        return operation;
    }

    /// <summary>Loads assets side by side and tells when the last has come or failed: at once, if they are there already.</summary>
    public static void LoadAllAsync(IReadOnlyList<string> assetNames, Action ready)
    {
        var left = assetNames.Count;
        foreach (var name in assetNames)
            LoadAssetAsync(name, _ =>
            {
                if (--left == 0) ready();
            });
    }

    /// <summary>An asset that was loaded before; null when it was not, or is of another kind.</summary>
    public static T? GetLoadedAsset<T>(string assetName) where T : class
    {
        var name = ConfigAssetMgr.Instance.LoadPathToAssetName(assetName);
        if (string.IsNullOrEmpty(name))
        {
            EDebug.Log($"收集的资源列表里找不到需要的资源： {assetName} 请核实");
            return null;
        }
        if (cacheAssets.TryGetValue(name, out var asset)) return asset as T;
        EDebug.Log($"获取{name}资源失败，资源未加载");
        return null;
    }

    /// <summary>A template that is loaded already; its path goes without the extension.</summary>
    public static SceneObject? GetLoadedTemplate(string path) => GetLoadedAsset<SceneObject>(path + PathUtil.TemplateExtension);

    /// <summary>A resource built into the package, there before anything was loaded or updated.</summary>
    public static T? LoadResource<T>(string resPath) where T : class
    {
        var resource = BuiltInResources.Load(resPath) as T;
        if (resource == null) EDebug.Log($"加载资源出错,请核实 {resPath} 资源是否存在");
        return resource;
    }

    public static ABOperation PreloadingAsync(IEnumerable<string> resPathList)
    {
        var preloading = new PreloadingOperation();
        foreach (var path in resPathList) preloading.AddAssetOperation(LoadAssetAsync(path));
        return preloading;
    }

    public static ABOperation LoadLevelAsync(string levelPath, string levelName, bool isAdditive)
    {
        var bundle = ConfigAssetMgr.Instance.LoadPathToABPath(levelPath) ?? "";
        LoadAssetBundle(bundle);
        var operation = new LevelOperation(bundle, levelName, isAdditive);
        current.Value.operations.Add(operation);
        return operation;
    }

    /// <summary>Whether the asset's bundle and all it needs are on this machine.</summary>
    public static bool Exists(string assetName)
    {
        var bundle = ConfigAssetMgr.Instance.LoadPathToABPath(assetName);
        if (bundle == null) return false;
        if (!AssetUtil.Exists(bundle))
        {
            EDebug.Log($"资源还未下载 assetname:{assetName} abname:{bundle}");
            return false;
        }
        if (!ABDepends.GetDepend(bundle, out var depends)) return true;
        foreach (var depend in depends)
        {
            if (AssetUtil.Exists(depend)) continue;
            EDebug.Log($"资源还未下载 assetname:{assetName} abname:{bundle} dep:{depend}");
            return false;
        }
        return true;
    }

    public static bool Exists(IEnumerable<string> assetNames) => assetNames.All(Exists);

    /// <summary>Chooses the shared bundles that the next <see cref="Clear"/> leaves open.</summary>
    public static void SetNextNeedAssets(IReadOnlyCollection<string>? needList, bool is3D)
    {
        var state = current.Value;
        state.nextNeed.Clear();
        foreach (var (bundle, row) in state.shared)
            if (row.type == 3 || row.type == (is3D ? 2 : 1)) state.nextNeed.Add(bundle);
    }

    /// <summary>Cleans up for a change of scene: only the chosen shared bundles and what came from them stay.</summary>
    public static void Clear()
    {
        var state = current.Value;
        state.errors.Clear();
        state.operations.Clear();
        state.waiting.Clear();
        state.pending.Clear();
        state.dependencies.Clear();
        foreach (var (_, fetch) in state.loading) fetch.Dispose();
        state.loading.Clear();

        foreach (var (bundle, open) in state.open.ToArray())
        {
            if (state.nextNeed.Contains(bundle)) continue;
            open.Clear();
            state.open.Remove(bundle);
        }
        foreach (var name in state.cache.Keys.ToArray())
            if (!state.nextNeed.Contains(ConfigAssetMgr.Instance.AssetNameToABPath(name))) state.cache.Remove(name);
        cleared.Value?.Invoke();
        if (!state.isClearAll) return;
        state.isClearAll = false;
        ClearAll();
    }

    public static void ClearAll()
    {
        foreach (var open in current.Value.open.Values) open.Clear();
        current.Value.open.Clear();
        cacheAssets.Clear();
    }

    public static void Write(LogType logType, string text)
    {
        if (logType == LogType.Error) EDebug.LogError("[AssetBundleManager] " + text);
        else if (logMode == LogMode.All) EDebug.Log("[AssetBundleManager] " + text);
    }

    static readonly PerGame<Action?> cleared = new();

    /// <summary>Raised by <see cref="Clear"/>, for what holds copies of assets: floating texts, model displays.</summary>
    public static event Action? Cleared
    {
        add => cleared.Value += value;
        remove => cleared.Value -= value;
    }

    sealed class AssetStepper : Component
    {
        protected override void Update() => Step();
    }
}
