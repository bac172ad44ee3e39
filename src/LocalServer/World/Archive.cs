using System.Globalization;
using System.Text.Json;

namespace Bannerhall.LocalServer;

/// <summary>How a document was found.</summary>
enum Found { Missing, Whole, Restored, Lost }

/// <summary>
/// The server's files. Those that are written together are there together after a kill, or none of them is. Of each there
/// is a good copy from every day it was used.
/// </summary>
sealed class Archive
{
    const string New = ".new";
    const int DaysKept = 7;
    const string DayForm = "yyyy-MM-dd";

    /// <summary>The youngest copy of a file that is written all the time is at most so old.</summary>
    static readonly TimeSpan copyAge = TimeSpan.FromMinutes(10);

    readonly Lock gate = new();
    readonly string copies;
    readonly string marker;
    readonly Action<string> log;

    public Archive(string folder, Action<string> log)
    {
        (Folder, this.log) = (folder, log);
        (copies, marker) = (Path.Combine(folder, "copies"), Path.Combine(folder, "written.txt"));
        Directory.CreateDirectory(folder);
        Finish();
        DropOldCopies();
    }

    public string Folder { get; }

    /// <summary>What saved times are compared with.</summary>
    public WorldClock Clock { get; init; } = new();

    /// <param name="copyEach">For what is written rarely: each version is copied.</param>
    /// <exception cref="IOException">Nothing has been written.</exception>
    /// <exception cref="UnauthorizedAccessException">Nothing has been written.</exception>
    public void Write(IReadOnlyCollection<KeyValuePair<string, byte[]>> documents, bool copyEach = false)
    {
        if (documents.Count == 0) return;
        lock (gate)
        {
            Finish();
            foreach (var (name, text) in documents) Save(PathOf(name) + New, text);
            Save(marker + New, System.Text.Encoding.UTF8.GetBytes(string.Join('\n', documents.Select(static document => document.Key))));
            File.Move(marker + New, marker);      // from here on it counts as written
            Finish();
            foreach (var (name, text) in documents) Copy(name, text, copyEach ? TimeSpan.Zero : copyAge);
        }
    }

    public bool Exists(string name) => Path.Exists(PathOf(name)) || CopiesOf(name).Any();

    /// <summary>
    /// Reads a document; a damaged one is put aside, and the youngest good copy takes its place. A file from the future was written by a clock that
    /// was ahead.
    /// </summary>
    /// <param name="read">Throws a <see cref="JsonException"/> when the text is damaged.</param>
    public (T? Document, Found How) Read<T>(string name, Func<byte[], T?> read) where T : class
    {
        lock (gate)
        {
            var path = PathOf(name);
            if (File.Exists(path))
            {
                var text = File.ReadAllBytes(path);
                if (Try(text, path) is { } whole)
                {
                    Copy(name, text, copyAge);
                    return (whole, Found.Whole);
                }
            }
            else if (!Exists(name)) return (null, Found.Missing);

            foreach (var copy in CopiesOf(name))
                if (Try(File.ReadAllBytes(copy), copy) is { } good)
                {
                    log($"{name} was damaged or is gone; the copy of {File.GetLastWriteTime(copy):yyyy-MM-dd HH:mm} takes its place");
                    Replace(path, copy);
                    return (good, Found.Restored);
                }
            log($"{name} was damaged; there is no good copy, it starts anew");
            Replace(path, null);
            return (null, Found.Lost);
        }

        T? Try(byte[] text, string path)
        {
            try
            {
                var document = read(text);
                var ahead = (long)(File.GetLastWriteTimeUtc(path) - DateTime.UtcNow).TotalSeconds;
                if (ahead > WrongClock.Least) new WrongClock(Clock.Now, ahead).PutRight(document);
                return document;
            }
            catch (JsonException)
            {
                return null;
            }
        }
    }

    /// <summary>Puts a damaged file aside, and a copy in its place. Where that can't be written the copy is played all the same.</summary>
    void Replace(string path, string? copy)
    {
        try
        {
            if (Path.Exists(path)) PutAside(path);
            if (copy == null) return;
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Copy(copy, path + New, overwrite: true);      // it keeps its time, which tells of a wrong clock
            File.Move(path + New, path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log($"{path} could not be replaced: {error.Message}");
        }
    }

    void DropOldCopies()
    {
        try
        {
            foreach (var day in Days().Skip(DaysKept)) Directory.Delete(day, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log($"old copies could not be deleted: {error.Message}");
        }
    }

    /// <summary>Moves to its place what was written whole, also what a killed server left so.</summary>
    void Finish()
    {
        if (!File.Exists(marker)) return;
        foreach (var path in File.ReadAllLines(marker).Select(PathOf).Where(static path => File.Exists(path + New)))
        {
            if (Directory.Exists(path)) PutAside(path);
            File.Move(path + New, path, overwrite: true);
        }
        File.Delete(marker);
    }

    void Copy(string name, byte[] text, TimeSpan age)
    {
        try
        {
            var copy = Path.Combine(copies, DateTime.Now.ToString(DayForm, CultureInfo.InvariantCulture), name);
            if (File.Exists(copy) && DateTime.UtcNow - File.GetLastWriteTimeUtc(copy) < age) return;
            Save(copy + New, text);
            File.Move(copy + New, copy, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log($"{name} could not be copied: {error.Message}");
        }
    }

    /// <summary>The folders of copies, the youngest first; days that are still to come, from a wrong clock, last.</summary>
    IEnumerable<string> Days()
    {
        if (!Directory.Exists(copies)) return [];
        var today = Path.Combine(copies, DateTime.Now.ToString(DayForm, CultureInfo.InvariantCulture));
        return Directory.GetDirectories(copies).OrderBy(day => string.CompareOrdinal(day, today) > 0)
            .ThenByDescending(static day => day, StringComparer.Ordinal);
    }

    IEnumerable<string> CopiesOf(string name) => Days().Select(day => Path.Combine(day, name)).Where(File.Exists);

    /// <summary>Each under a name of its own: the first damage may be the one that matters.</summary>
    static void PutAside(string path) => Directory.Move(path, $"{path}.damaged-{DateTime.Now.ToString("yyyyMMdd-HHmmss-fff", CultureInfo.InvariantCulture)}");

    internal static void Save(string path, byte[] text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;      // accounts are nobody else's business
        using var file = new FileStream(path, options);
        file.Write(text);
        file.Flush(flushToDisk: true);
    }

    string PathOf(string name) => Path.Combine(Folder, name);
}
