using System.Diagnostics;
using System.Formats.Tar;
using System.IO.Compression;
using System.Security.Cryptography;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Brings the art package onto this machine and keeps the part of it that we build from, so that changed recipes need
/// no second download.
/// </summary>
sealed class RichPackage(string recipes, string folder, RichProgress progress)
{
    /// <summary>What stands in package.txt: the Debian package, its version, its size and SHA-256.</summary>
    readonly string[] wanted = RecipeLine.Read(Path.Combine(recipes, "package.txt")).Single().Words;

    /// <summary>What the recipes may draw on; music only if it is asked for.</summary>
    static readonly string[] useful =
    [
        "art/actors/", "art/variants/", "art/animation/biped/", "art/animation/quadraped/", "art/meshes/skeletal/", "art/meshes/props/", "art/meshes/structural/han", "art/meshes/gaia/",
        "art/textures/skins/skeletal/", "art/textures/skins/props/", "art/textures/skins/gaia/", "art/textures/skins/structural/han", "art/textures/skins/structural/ao/han",
        "audio/attack/", "audio/actor/",
    ];

    /// <summary>Textures for effects that our shaders don't have, and files for another program.</summary>
    static readonly string[] useless = ["_norm.", "_spec.", ".xmb"];

    string Package => Path.Combine(folder, $"{wanted[0]}_{wanted[1]}_all.deb");

    /// <summary>The archive to build from.</summary>
    /// <exception cref="ContentException">This machine can't get the package.</exception>
    public string Get()
    {
        var kept = Path.Combine(folder, $"{wanted[0]}_{wanted[1]}.zip");
        if (File.Exists(kept)) return kept;
        if (!IsWhole()) Download();
        var whole = Path.Combine(folder, "unpacked.zip");
        Unpack(whole);
        Keep(whole, kept + ".part");
        File.Move(kept + ".part", kept);
        File.Delete(whole);
        File.Delete(Package);
        return kept;
    }

    void Download()
    {
        progress.Begin("下载美术资源", 0, 0.35);
        var size = long.Parse(wanted[2]);
        if (File.Exists(Package) && new FileInfo(Package).Length >= size) File.Delete(Package);      // whole, but not what it should be
        using var apt = Start("apt-get", ["download", $"{wanted[0]}={wanted[1]}"]);
        var said = apt.StandardError.ReadToEndAsync();
        _ = apt.StandardOutput.ReadToEndAsync();
        Watch(apt, () => progress.Tell(File.Exists(Package) ? new FileInfo(Package).Length / (double)size : 0));
        if (apt.ExitCode != 0) throw new ContentException(Package, $"apt-get could not fetch it. {said.Result.Trim()}");
        if (!IsWhole())
        {
            File.Delete(Package);
            throw new ContentException(Package, "what apt-get fetched is not the package we know; it was deleted unopened.");
        }
    }

    /// <summary>Nothing is opened that isn't, byte for byte, what the recipes were written for.</summary>
    bool IsWhole()
    {
        if (!File.Exists(Package) || new FileInfo(Package).Length != long.Parse(wanted[2])) return false;
        using var stream = File.OpenRead(Package);
        return Convert.ToHexStringLower(SHA256.HashData(stream)) == wanted[3];
    }

    void Unpack(string target)
    {
        progress.Begin("解包美术资源", 0.35, 0.5);
        using var opener = Start("dpkg-deb", ["--fsys-tarfile", Package]);
        _ = opener.StandardError.ReadToEndAsync();
        try
        {
            using var tar = new TarReader(opener.StandardOutput.BaseStream);
            while (tar.GetNextEntry() is { } entry)
            {
                if (!entry.Name.EndsWith("/public.zip", StringComparison.Ordinal)) continue;
                using var output = File.Create(target);
                var part = new byte[1 << 20];
                for (int read; (read = entry.DataStream!.Read(part)) > 0; progress.Tell(output.Length / (double)entry.Length)) output.Write(part, 0, read);
                return;
            }
        }
        finally
        {
            if (!opener.HasExited) opener.Kill();
        }
        throw new ContentException(Package, "the package holds no public.zip.");
    }

    void Keep(string whole, string target)
    {
        progress.Begin("整理美术资源", 0.5, 0.6);
        File.Delete(target);
        using var from = ZipFile.OpenRead(whole);
        using var to = ZipFile.Open(target, ZipArchiveMode.Create);
        var music = RecipeLine.Read(Path.Combine(recipes, "sounds.txt")).Select(static line => $"audio/{line.Words[^1]}.ogg").ToHashSet();
        var entries = from.Entries.Where(entry => entry.Length > 0 && (music.Contains(entry.FullName) || Array.Exists(useful, entry.FullName.StartsWith) && !Array.Exists(useless, entry.Name.Contains))).ToList();
        for (var i = 0; i < entries.Count; i++)
        {
            using var source = entries[i].Open();
            using var copy = to.CreateEntry(entries[i].FullName, CompressionLevel.Fastest).Open();
            source.CopyTo(copy);
            progress.Tell(i / (double)entries.Count);
        }
    }

    Process Start(string program, string[] arguments)
    {
        try
        {
            return Process.Start(new ProcessStartInfo(program, arguments) { WorkingDirectory = folder, RedirectStandardOutput = true, RedirectStandardError = true })!;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new ContentException(program, "this system has no such program: the game plays with its drawn art.");
        }
    }

    static void Watch(Process process, Action look)
    {
        try
        {
            while (!process.WaitForExit(500)) look();
        }
        finally
        {
            if (!process.HasExited) process.Kill(entireProcessTree: true);
        }
    }
}
