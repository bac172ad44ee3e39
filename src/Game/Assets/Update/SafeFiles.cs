using System.Text;

namespace Bannerhall.Game;

/// <summary>Writing into the writable assets folder: never outside it, and never half a file.</summary>
public static class SafeFiles
{
    /// <summary>Where a file of the packs lies.</summary>
    /// <exception cref="InvalidDataException">The name leads out of the folder.</exception>
    public static string PathOf(string dataPath)
    {
        var folder = Path.GetFullPath(PathUtil.persistentDataPath);
        var file = Path.GetFullPath(Path.Combine(folder, dataPath));
        return file.StartsWith(folder, StringComparison.Ordinal) && file.Length > folder.Length
            ? file
            : throw new InvalidDataException($"\"{dataPath}\" is no file of the assets folder.");
    }

    public static void Write(string dataPath, byte[] bytes) => KeptFile.Save(PathOf(dataPath), bytes);

    public static void Write(string dataPath, string text) => Write(dataPath, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes nothing that is there already: a game that is up to date runs from a folder that can't be written.</summary>
    public static void Keep(string dataPath, string text)
    {
        var file = PathOf(dataPath);
        if (!File.Exists(file) || File.ReadAllText(file) != text) Write(dataPath, text);
    }

    public static bool Delete(string dataPath)
    {
        var file = PathOf(dataPath);
        if (!File.Exists(file)) return false;
        File.Delete(file);
        return true;
    }
}
