namespace Bannerhall.Game;

/// <summary>Loads the control bundles and the table store, and answers questions about the asset map.</summary>
public sealed class ConfigAssetMgr : Singleton<ConfigAssetMgr>
{
    ResToABName? r2abName;

    ResToABName Map => r2abName ?? throw new InvalidOperationException("The asset map is not loaded yet.");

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
