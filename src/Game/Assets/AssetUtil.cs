namespace Bannerhall.Game;

/// <summary>Knows the files of the installed version and which of them are on this machine.</summary>
public static class AssetUtil
{
    static readonly PerGame<Dictionary<string, FileInfoRes>> assetsDic = new(static () => new(StringComparer.Ordinal));

    /// <summary>Takes over a list; a file known already gets the newer line.</summary>
    public static void SetAssetCfg(Filelist<FileInfoRes> fileList)
    {
        foreach (var data in fileList.resdata) assetsDic.Value[data.mDataPath] = data;
    }

    public static bool Exists(string abName)
    {
        if (!assetsDic.Value.TryGetValue(abName, out var data))
        {
            EDebug.LogWarning("没有找到资源：" + abName);
            return false;
        }
        return data.loadType < 2 || File.Exists(PathUtil.persistentDataPath + abName);
    }

    public static List<FileInfoRes> GetNeedLoadList() =>
        [.. assetsDic.Value.Values.Where(static d => !Exists(d.mDataPath))];
}
