namespace Bannerhall.App;

/// <summary>
/// Looks whether the player may read his own game. After one start with sudo he may not, and a game that doesn't know of it
/// begins anew or fails somewhere on the way.
/// </summary>
static class ForeignFiles
{
    /// <summary>The rich art, which is much and comes again by itself, and copies, which are read only when they are needed.</summary>
    static readonly string[] others = ["rich", "copies"];

    /// <returns>The first file or folder that may not be read; null when all may.</returns>
    public static string? FindIn(string folder)
    {
        if (!Directory.Exists(folder)) return null;
        try
        {
            foreach (var file in Directory.GetFiles(folder))
                if (!MayRead(file)) return file;
            return Directory.GetDirectories(folder).Where(static part => !others.Contains(Path.GetFileName(part)))
                .Select(FindIn).FirstOrDefault(static it => it != null);
        }
        catch (UnauthorizedAccessException)
        {
            return folder;
        }
    }

    public static string Advice(string folder) => OperatingSystem.IsWindows()
        ? $"请在它的“属性”里把权限给自己，再打开游戏：\n{folder}"
        : $"请在终端里运行下面这行，再打开游戏：\nsudo chown -R $USER {InShell(folder)}";

    /// <summary>Short enough to be typed off the window.</summary>
    static string InShell(string folder)
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile) + '/';
        return folder.Contains(' ') ? $"\"{folder}\"" : folder.StartsWith(home, StringComparison.Ordinal) ? "~/" + folder[home.Length..] : folder;
    }

    static bool MayRead(string file)
    {
        try
        {
            using (new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete)) return true;
        }
        catch (UnauthorizedAccessException)
        {
            return false;
        }
        catch (IOException)
        {
            return true;      // in use, or gone by now
        }
    }
}
