using System.Collections;

namespace Bannerhall.Game;

/// <summary>
/// Loads what everything else is found by: the control bundles with the asset map and the data files, and the table
/// store. Answers questions about the asset map from then on.
/// </summary>
public sealed class ConfigAssetMgr : Singleton<ConfigAssetMgr>
{
    const int Bundles = 3;

    ResToABName? r2abName;
    Fetch? www;
    int loadedCount;

    ResToABName Map => r2abName ?? throw new InvalidOperationException("The asset map is not loaded yet.");

    /// <summary>Where the content server keeps the chosen version's tables, with a slash at the end; "" when it has none of its own.</summary>
    public string allcfgsUrl { get; set; } = "";

    public bool isLoaded { get; private set; }
    public bool isLoading { get; private set; }

    /// <summary>What keeps loading from going on, or null.</summary>
    public string? error { get; private set; }

    bool IsNewCfg => allcfgsUrl != "";
    public int totalLoadCount => IsNewCfg ? Bundles + 1 : Bundles;
    public float loadProgress => IsNewCfg ? 1 : (loadedCount + (www?.Progress ?? 0)) / Bundles;

    public void LoadConfig() => BehaviourUtil.StartRoutine(Load());

    IEnumerator Load()
    {
        (isLoaded, isLoading) = (false, true);
        foreach (var (file, take) in new (string, Action<AssetBundle>)[]
        {
            (PathUtil.PATH_ABDEPENDS, static bundle => new ABDepends(FirstText(bundle)).Init()),
            (PathUtil.PATH_RESNAME, bundle => r2abName = new ResToABName(FirstText(bundle))),
            (PathUtil.PATH_CONFIG, ReadFileTool.SetData),
        })
        {
            www = new Fetch(PathUtil.CheckPath(file));
            yield return www;
            if (!TryTake(file, www, take)) yield break;
            www = null;
            loadedCount++;
        }
        if (IsNewCfg) yield return new TablePackUpdate(allcfgsUrl).Run();
        (isLoaded, isLoading) = (true, false);
    }

    bool TryTake(string file, Fetch fetched, Action<AssetBundle> take)
    {
        try
        {
            if (fetched.Error != null) throw new BundleException(fetched.Error);
            var bundle = AssetBundle.Open(fetched.Bytes, file);
            take(bundle);
            bundle.Unload(withLoaded: false);
            return true;
        }
        catch (Exception problem) when (problem is BundleException or FormatException or ArgumentException or IndexOutOfRangeException)
        {
            error = $"{file}: {problem.Message}";
            Log.Error(error);
            isLoading = false;
            return false;
        }
    }

    static string FirstText(AssetBundle bundle) => bundle.Load<TextAsset>(bundle.AssetNames.First())!.Text;

    /// <summary>The bundle that holds a load path.</summary>
    public string? LoadPathToABPath(string path) => Map.GetABNameByLoad(path);

    /// <summary>That bundle's place below "compress" or "uncompress".</summary>
    public string? LoadPathToABFullPath(string path) => Map.LoadPathToABFullPath(path);

    public string? LoadPathToAssetName(string path) => Map.GetAssetNameByLoad(path);
    public string AssetNameToABPath(string assetName) => Map.GetABNameByAssetName(assetName);
    public bool GetIsCompressByABName(string abName) => Map.GetIsCompressByABName(abName);

    /// <summary>True when the map holds the load path.</summary>
    public bool IsNullAsset(string path) => Map.IsNullAsset(path);
}
