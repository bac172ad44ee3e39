namespace Bannerhall.Game;

/// <summary>The asset map: for every load path the asset's name, its bundle, and whether that bundle stays packed.</summary>
public sealed class ResToABName
{
    readonly Dictionary<string, int> byLoadPath = new(StringComparer.Ordinal);
    readonly Dictionary<string, int> byAssetName = new(StringComparer.Ordinal);
    readonly Dictionary<string, int> byBundle = new(StringComparer.Ordinal);

    public readonly List<string> resNameList = [];
    public readonly List<string> loadResNameList = [];
    public readonly List<string> abNameList = [];
    public readonly List<bool> isCompressList = [];

    public ResToABName() { }

    /// <summary>Reads the map's text: one asset a line, its load path, name, bundle and "1" for packed, separated by tabs.</summary>
    public ResToABName(string text)
    {
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = line.Split('\t');
            Add(parts[0], parts[1], parts[2], parts[3] == "1");
        }
    }

    public void Add(string loadPath, string assetName, string bundle, bool isCompress)
    {
        var place = resNameList.Count;
        resNameList.Add(assetName);
        loadResNameList.Add(loadPath);
        abNameList.Add(bundle);
        isCompressList.Add(isCompress);
        // The first entry answers every look-up.
        byLoadPath.TryAdd(loadPath, place);
        byAssetName.TryAdd(assetName, place);
        byBundle.TryAdd(bundle, place);
    }

    public string? GetABNameByLoad(string path)
    {
        if (byLoadPath.TryGetValue(path, out var place)) return abNameList[place];
        EDebug.LogError($"资源：{path} 未找到对应的 ab包");
        return null;
    }

    public string? LoadPathToABFullPath(string path) =>
        GetABNameByLoad(path) is { } bundle ? $"{(isCompressList[byLoadPath[path]] ? "compress" : "uncompress")}/{bundle}" : null;

    /// <summary>True when the map holds the load path, whatever its name suggests.</summary>
    public bool IsNullAsset(string path) => byLoadPath.ContainsKey(path);

    public string GetABNameByAssetName(string name) => byAssetName.TryGetValue(name, out var place) ? abNameList[place] : "";
    public string? GetAssetNameByLoad(string path) => byLoadPath.TryGetValue(path, out var place) ? resNameList[place] : null;
    public bool GetIsCompressByABName(string bundle) => byBundle.TryGetValue(bundle, out var place) && isCompressList[place];
}
