using System.Security.Cryptography;
using System.Text;
using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Makes the rich art once for a machine: fetches the art package, dresses the cast, and packs all of it
/// into bundles that take the place of the drawn ones. The finished folder appears at once or not at all.
/// </summary>
sealed class RichTier(string content, string folder, int threads)
{
    /// <summary>Count this up when the code here makes something else of the same recipes.</summary>
    const string Version = "6";

    readonly string recipes = Path.Combine(content, "rich");
    readonly string work = Path.Combine(folder, "work");

    /// <summary>Where the game looks for bundles that it can read.</summary>
    string Finished => Path.Combine(folder, FigureFile.FormatName, "allAssets");

    public static int Run(string content, Func<string, string?> argument)
    {
        var folder = argument("--to") ?? Path.Combine(GameOptions.UsualFolder, "rich");
        var threads = int.TryParse(argument("--threads"), out var asked) ? asked : Math.Max(1, Environment.ProcessorCount / 2);
        Directory.CreateDirectory(folder);
        var skip = Path.Combine(folder, RichProgress.SkipName);
        if (argument("--again") != null) File.Delete(skip);
        if (File.Exists(skip)) return 0;
        try
        {
            using var alone = FolderLock.Try(folder);
            if (alone == null)
            {
                Console.WriteLine("rich art: another program is making it already.");
                return 0;
            }
            try
            {
                new RichTier(content, folder, threads).Make(argument("--only"), argument("--names"));
            }
            finally
            {
                File.Delete(Path.Combine(folder, RichProgress.FileName));
            }
            return 0;
        }
        catch (SkippedException skipped)
        {
            Console.WriteLine(skipped.Message);
            Clear(Path.Combine(folder, "work"));
            foreach (var file in Directory.EnumerateFiles(folder).Where(static file => file.EndsWith(".deb", StringComparison.Ordinal)
                || file.EndsWith(".part", StringComparison.Ordinal)))
                File.Delete(file);
            return 0;
        }
    }

    void Make(string? only, string? names)
    {
        var stamp = Stamp();
        var stampFile = Path.Combine(folder, "stamp");
        if (only == null && names == null && Directory.Exists(Finished) && File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp) return;

        var progress = new RichProgress(folder);
        using (var art = new ForeignArt(new RichPackage(recipes, folder, progress).Get()))
        {
            Clear(work);
            new RichStudio(art, content, Path.Combine(work, "staged", "rich"), threads, progress).Make(only, names?.Split(','));
        }
        progress.Begin("packing", 0.95, 1);
        new Packer(new Builder(content, work)).RunBundles();

        // A folder changes its place in one go, so the game sees all of it or nothing.
        var old = Path.Combine(folder, "old");
        Clear(old);
        File.Delete(stampFile);
        Directory.CreateDirectory(Path.GetDirectoryName(Finished)!);
        if (Directory.Exists(Finished)) Directory.Move(Finished, old);
        Directory.Move(Path.Combine(work, "allAssets"), Finished);
        if (only == null && names == null) File.WriteAllText(stampFile, stamp);
        Clear(work);
        Clear(old);
    }

    static void Clear(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    /// <summary>Changes with the recipes, the cast, and the movements that figures take over from the drawn ones.</summary>
    string Stamp()
    {
        var moves = SHA256.HashData(FigureFile.Write(FigureMaker.Human("", new HumanLook())));
        var text = new StringBuilder(Version).Append(Convert.ToHexString(moves));
        foreach (var file in Directory.EnumerateFiles(recipes).Concat(Directory.EnumerateFiles(Path.Combine(content, "models")))
            .Append(Path.Combine(content, "art", "heroes.txt")).Order(StringComparer.Ordinal))
            text.Append(File.ReadAllText(file));
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }
}
