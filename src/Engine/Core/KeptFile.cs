namespace Bannerhall.Engine;

/// <summary>
/// A small file that must not get lost. It is never half written, and a copy lies beside it: when one is damaged, the other
/// is read.
/// </summary>
public static class KeptFile
{
    const string New = ".new", Copy = ".copy";

    /// <param name="read">Null when the content is damaged.</param>
    public static T? Read<T>(string path, Func<byte[], T?> read) where T : class
    {
        if (Try(path) is { } whole)
        {
            if (!File.Exists(path + Copy)) Duplicate(path, path + Copy);
            return whole;
        }
        if (Try(path + Copy) is not { } copy) return null;
        Log.Warning($"{path} was damaged or is gone; its copy takes its place");
        Duplicate(path + Copy, path);
        return copy;

        T? Try(string file)
        {
            try
            {
                return File.Exists(file) ? read(File.ReadAllBytes(file)) : null;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{file} can't be read: {error.Message}");
                return null;
            }
        }
    }

    /// <summary>
    /// Writes the file at once, and its copy through to the disk, which takes longer than a frame: after a power cut at least
    /// one of them is whole.
    /// </summary>
    /// <returns>Ends when the copy is safe, or can't be written.</returns>
    /// <param name="before">What was returned last for the same file.</param>
    /// <exception cref="IOException">The file is as it was.</exception>
    /// <exception cref="UnauthorizedAccessException">The file is as it was.</exception>
    public static Task Write(string path, byte[] content, Task? before = null)
    {
        Save(path, content, isSafe: false);
        return (before ?? Task.CompletedTask).ContinueWith(_ => SaveCopy(path + Copy, content), TaskScheduler.Default);
    }

    static void SaveCopy(string path, byte[] content)
    {
        try
        {
            Save(path, content);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }      // the file itself is there, and the former copy
    }

    /// <summary>Writes a file in one step, without a copy.</summary>
    /// <param name="isSafe">Whether it has to be on the disk when this returns.</param>
    /// <exception cref="IOException">The file is as it was.</exception>
    /// <exception cref="UnauthorizedAccessException">The file is as it was.</exception>
    public static void Save(string path, ReadOnlySpan<byte> content, bool isSafe = true)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.Delete(path + New);      // rights are given only to a new file
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var file = new FileStream(path + New, options))
        {
            file.Write(content);
            if (isSafe) file.Flush(flushToDisk: true);
        }
        File.Move(path + New, path, overwrite: true);
    }

    static void Duplicate(string from, string to)
    {
        try
        {
            File.Copy(from, to + New, overwrite: true);
            File.Move(to + New, to, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{to} can't be written: {error.Message}");
        }
    }
}
