namespace Bannerhall.Game.Tests;

static class TestFolder
{
    /// <summary>The newest lines of a game's log, to tell why it got stuck.</summary>
    public static string LogEnd(string folder)
    {
        var log = Path.Combine(folder, "log");
        if (!Directory.Exists(log) || Directory.GetFiles(log).Order().LastOrDefault() is not { } file) return "It wrote no log.";
        using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return string.Join('\n', reader.ReadToEnd().TrimEnd().Split('\n').TakeLast(12));
    }

    /// <summary>What the game wrote into its log as errors.</summary>
    public static string Errors(string folder)
    {
        EDebug.Release();
        var log = Path.Combine(folder, "log");
        return Directory.Exists(log) ? string.Concat(Directory.GetFiles(log).Select(File.ReadAllText)) : "";
    }

    /// <summary>Copies every file, over those that are there.</summary>
    public static void Copy(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }

    /// <summary>Deletes a game's data. Its worker threads may still write a last line of the log, so it tries for a while.</summary>
    public static void Delete(string folder)
    {
        for (var tries = 100; Directory.Exists(folder); tries--)
        {
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (IOException) when (tries > 0)
            {
                Thread.Sleep(10);
            }
        }
    }
}
