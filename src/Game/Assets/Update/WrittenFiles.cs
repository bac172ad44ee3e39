namespace Bannerhall.Game;

/// <summary>
/// The record of every file the client has written, "eff_crc": whoever downloads adds to this one list, from any
/// thread, and it is on disk after each file.
/// </summary>
public sealed class WrittenFiles
{
    static readonly PerGame<WrittenFiles> current = new(static () => new WrittenFiles());

    readonly Lock changing = new();
    Filelist<FileInfoCrc> list = new();

    public static WrittenFiles Current => current.Value;

    /// <summary>Reads the record again. One that is damaged counts as empty: the files are then checked by their contents.</summary>
    public void Read()
    {
        var file = PathUtil.persistentDataPath + PathUtil.PATH_CRC;
        lock (changing)
        {
            list = new Filelist<FileInfoCrc>();
            if (!File.Exists(file)) return;
            try
            {
                list = Filelist<FileInfoCrc>.CreatFromBytes(File.ReadAllBytes(file));
            }
            catch (Exception error) when (error is FormatException or IOException)
            {
                EDebug.LogError($"{PathUtil.PATH_CRC}: {error.Message}");
            }
        }
    }

    public FileInfoCrc? Find(string dataPath)
    {
        lock (changing) return list.GetResData(dataPath);
    }

    public void Forget(string dataPath)
    {
        lock (changing) list.RemoveResData(dataPath);
    }

    /// <summary>Notes a file that is in its place now.</summary>
    public void Note(string dataPath, string? md5)
    {
        var entry = new FileInfoCrc { mDataPath = dataPath, mDataMD5 = md5, mCrc32 = VSTools.StampOf(SafeFiles.PathOf(dataPath), md5) };
        lock (changing) list.AddOrReplaceResData(entry);
    }

    public void Save()
    {
        lock (changing) SafeFiles.Keep(PathUtil.PATH_CRC, list.ToString());
    }

    /// <summary>Keeps only the files that still count.</summary>
    public void KeepOnly(Func<string, bool> counts)
    {
        lock (changing)
        {
            foreach (var path in list.filelist.Where(path => !counts(path)).ToArray()) list.RemoveResData(path);
        }
    }
}
