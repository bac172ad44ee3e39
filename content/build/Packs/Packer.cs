using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Packs everything the steps have staged into bundles, and writes what the client finds them by: the asset map, the
/// needs of each bundle, the version and the list of files. A bundle is packed again only when something in it changed.
/// </summary>
sealed class Packer(Builder builder)
{
    /// <summary>Files that the game asks for as templates, whatever they are written in.</summary>
    static readonly string[] templates = [".ui", ".effect", ".unit", ".model"];

    /// <summary>Folders whose every file is a bundle of its own, as a bundle is always loaded whole.</summary>
    static readonly string[] single = ["CombatUnit", "PetUnit", "Sound", "Scene"];

    /// <summary>What the client finds the bundles by, written anew each time.</summary>
    static readonly string[] guides = ["resname.uab", "abdepends.uab", "vsnum.uab", "vsconfig.uab"];

    readonly string assets = Path.Combine(builder.Output, "allAssets");

    sealed record Asset(string Name, string File)
    {
        public string LoadPath => templates.Contains(Path.GetExtension(Name)) ? Path.ChangeExtension(Name, ".prefab") : Name;

        public string Bundle => Folder.ToLowerInvariant() + ".uab";

        string Folder => Name.Split('/') switch
        {
            _ when Name.StartsWith(ScriptStep.Folder, StringComparison.Ordinal) => "javascript",
            ["Data", ..] => "config",
            [var top, ..] when single.Contains(top) => Path.ChangeExtension(Name, null),
            [var top, var second, _, ..] => $"{top}/{second}",
            [var top, ..] => top,
            _ => Name,
        };
    }

    string Tables => Path.Combine(builder.Output, "allcfgs");

    /// <param name="withTables">Also packs the tables by themselves; from then on they are kept current.</param>
    public void Run(bool withTables = false)
    {
        Directory.CreateDirectory(assets);
        var staged = Staged();
        var resources = staged.Where(static a => a.Name.StartsWith("Resources/", StringComparison.Ordinal)).ToList();
        Pack(Path.Combine(builder.Output, "resources.uab"), resources.Select(static a => a with { Name = a.Name["Resources/".Length..] }));
        var packed = PackBundles(staged.Except(resources));
        var bundles = packed.Select(static asset => asset.Bundle).Concat(guides).ToHashSet();
        DeleteAllBut(bundles);
        WriteMap(packed);
        new Shipping(builder.Content, bundles).Check();
        WriteVersion();
        if (withTables || Directory.Exists(Tables)) WriteTables();
    }

    /// <summary>Bundles alone, for art that takes the place of shipped bundles and is found through their map.</summary>
    public void RunBundles() => PackBundles(Staged());

    List<Asset> PackBundles(IEnumerable<Asset> staged)
    {
        var packed = staged.OrderBy(static a => a.Name, StringComparer.Ordinal).ToList();
        foreach (var bundle in packed.GroupBy(static a => a.Bundle)) Pack(Path.Combine(assets, bundle.Key), bundle);
        return packed;
    }

    /// <summary>Bundles whose assets are gone would stay in the list of files for ever.</summary>
    void DeleteAllBut(HashSet<string> bundles)
    {
        foreach (var file in Directory.GetFiles(assets, "*.uab", SearchOption.AllDirectories))
            if (!bundles.Contains(Path.GetRelativePath(assets, file).Replace('\\', '/'))) File.Delete(file);
    }

    List<Asset> Staged()
    {
        var root = Path.Combine(builder.Output, "staged");
        List<Asset> found = [];
        foreach (var step in Directory.Exists(root) ? Directory.EnumerateDirectories(root) : [])
            foreach (var file in Directory.EnumerateFiles(step, "*", SearchOption.AllDirectories))
                found.Add(new Asset(Path.GetRelativePath(step, file).Replace('\\', '/'), file));
        return found;
    }

    void Pack(string target, IEnumerable<Asset> contents)
    {
        var list = contents.ToList();
        var stampFile = Path.Combine(builder.Output, "stamps", "packs", Path.GetRelativePath(builder.Output, target));
        var stamp = Stamp.Of("", list.Select(static a => a.File));
        if (File.Exists(target) && File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp) return;

        var bundle = new BundleWriter();
        foreach (var asset in list) bundle.Add(asset.Name, File.ReadAllBytes(asset.File));
        Write(target, bundle.ToBytes());
        Write(stampFile, Encoding.UTF8.GetBytes(stamp));
    }

    void WriteMap(List<Asset> packed)
    {
        var map = new StringBuilder();
        foreach (var asset in packed) map.Append(CultureInfo.InvariantCulture, $"{asset.LoadPath}\t{asset.Name}\t{asset.Bundle}\t1\n");
        WriteSingle("resname.uab", "resname.txt", map.ToString());
        // Assets name each other, and are found by name: no bundle has to be open for another one.
        WriteSingle("abdepends.uab", "abdepends.txt", "");
    }

    void WriteSingle(string bundle, string name, string text)
    {
        var writer = new BundleWriter();
        writer.Add(name, Encoding.UTF8.GetBytes(text));
        Write(Path.Combine(assets, bundle), writer.ToBytes());
    }

    /// <summary>Bundles that no newcomer needs: the client fetches them while he plays.</summary>
    string[] Later
    {
        get
        {
            var file = Path.Combine(builder.Content, "channel", "later_files.txt");
            return File.Exists(file) ? [.. File.ReadLines(file).Select(static line => line.Trim()).Where(static line => line != "")] : [];
        }
    }

    /// <summary>The list of every file the client keeps current: path, digest, size, used as it is, and 0 for shipped or 2 for fetched later.</summary>
    void WriteVersion()
    {
        var versionFile = Path.Combine(builder.Content, "version.txt");
        var version = File.Exists(versionFile) ? File.ReadAllText(versionFile).Trim() : "0";
        Write(Path.Combine(assets, "vsnum.uab"), Encoding.UTF8.GetBytes(version));
        var (list, later) = (new StringBuilder(), Later);
        foreach (var file in Directory.EnumerateFiles(assets, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var name = Path.GetRelativePath(assets, file).Replace('\\', '/');
            if (name is "vsnum.uab" or "vsconfig.uab") continue;
            var bytes = File.ReadAllBytes(file);
            list.Append(CultureInfo.InvariantCulture,
                $"{name} {Convert.ToHexStringLower(MD5.HashData(bytes))} {bytes.Length} 1 {(Array.Exists(later, name.StartsWith) ? 2 : 0)}\n");
        }
        Write(Path.Combine(assets, "vsconfig.uab"), Encoding.UTF8.GetBytes(list.ToString()));
    }

    /// <summary>The tables alone: a content server that has them brings new numbers to players without a new version of the rest.</summary>
    void WriteTables()
    {
        var tables = File.ReadAllBytes(Path.Combine(builder.Output, "staged", "tables", "Data", "allcfgs.bytes"));
        var digest = Convert.ToHexStringLower(MD5.HashData(tables));
        var digestFile = Path.Combine(Tables, "allcfgs_version.txt");
        if (File.Exists(digestFile) && File.ReadAllText(digestFile) == digest) return;
        Write(Path.Combine(Tables, "allcfgs.zip"), Lzma.Compress(tables));
        Write(digestFile, Encoding.UTF8.GetBytes(digest));
    }

    /// <summary>Beside its place first, so that nobody ever reads half a file.</summary>
    static void Write(string target, byte[] bytes)
    {
        if (File.Exists(target) && File.ReadAllBytes(target).AsSpan().SequenceEqual(bytes)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.WriteAllBytes(target + ".new", bytes);
        File.Move(target + ".new", target, overwrite: true);
    }
}
