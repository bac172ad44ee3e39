namespace Bannerhall.Game;

/// <summary>
/// The data files of the configuration bundle, by load path. Each is handed out once and is its taker's from then on;
/// takers come from several threads.
/// </summary>
public static class ReadFileTool
{
    sealed class Files
    {
        public readonly Dictionary<string, byte[]> dataDic = new(StringComparer.Ordinal);
        public byte[]? unByte;
    }

    static readonly PerGame<Files> files = new(static () => new Files());

    /// <summary>True when the tables come from the content server instead of the bundle.</summary>
    public static bool HasUnByte => files.Value.unByte != null;

    public static void SetData(AssetBundle bundle)
    {
        var data = files.Value.dataDic;
        lock (data)
            foreach (var name in bundle.AssetNames)
                if (!name.EndsWith("_js" + PathUtil.TemplateExtension, StringComparison.Ordinal)) data[name] = bundle.Read(name)!;
    }

    public static void SetUnByte(byte[] bytes) => files.Value.unByte = bytes;

    /// <summary>The table store: the content server's, else the bundle's own file at that path.</summary>
    public static byte[] GetBytesAsset(string path) => files.Value.unByte ?? Take(path);

    /// <summary>Takes a file and reads its record.</summary>
    public static T AddressToClass<T>(string path, Func<byte[], T> read) => read(Take(path));

    /// <exception cref="FileNotFoundException">There is no such file, or it was taken before.</exception>
    public static byte[] Take(string path)
    {
        var name = ConfigAssetMgr.Instance.LoadPathToAssetName(path + ".bytes");
        var data = files.Value.dataDic;
        lock (data)
            return name != null && data.Remove(name, out var bytes)
                ? bytes
                : throw new FileNotFoundException($"The data file {path} is missing, or was taken before.");
    }
}
