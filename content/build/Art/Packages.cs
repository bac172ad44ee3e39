using System.Diagnostics;

namespace Bannerhall.ContentBuilder;

/// <summary>The npm packages with silhouettes and fonts. Everything can be built without them, only plainer.</summary>
static class Packages
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);
    static readonly HashSet<string> tried = [];

    /// <summary>Installs what the lock file names, once.</summary>
    /// <returns>The folder they lie in; nothing may be in it.</returns>
    public static string Install(string folder)
    {
        var installed = Path.Combine(folder, "node_modules");
        if (IsThere()) return installed;
        using var alone = FolderLock.Wait(Path.Combine(folder, ".cache"));      // builds of different outputs share the packages
        if (IsThere() || !tried.Add(folder)) return installed;
        var problem = "npm could not fetch the art packages; the next start tries again (it takes npm 7 or later)";
        try
        {
            // Packages are only read, so none of their scripts has to run.
            using var npm = Process.Start(new ProcessStartInfo(OperatingSystem.IsWindows() ? "npm.cmd" : "npm",
                ["ci", "--ignore-scripts", "--no-audit", "--no-fund", "--silent", "--no-progress", "--fetch-retries=0", "--fetch-timeout=30000"]) { WorkingDirectory =
                folder })!;
            if (!npm.WaitForExit(patience)) npm.Kill(entireProcessTree: true);
            else if (npm.ExitCode == 0) return installed;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            problem = "there is no npm here to fetch the art packages; install it and start again";
        }
        Console.WriteLine($"content: items and texts will look plain, as {problem}");
        return installed;

        bool IsThere() => File.Exists(Path.Combine(installed, ".package-lock.json"));
    }
}
