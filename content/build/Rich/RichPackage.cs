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
    /// <summary>What stands in package.txt for the version that is here or on offer: the Debian package, its version, its size and SHA-256.</summary>
    readonly string[] wanted = RecipeLine.Read(Path.Combine(recipes, "package.txt")).Select(static line => line.Words)
        .MaxBy(package => File.Exists(Kept(folder, package)) ? 2 : IsOffered(package) ? 1 : 0)!;

    /// <summary>What the recipes may draw on; music only if it is asked for.</summary>
    static readonly string[] useful =
    [
        "art/actors/", "art/variants/", "art/animation/biped/", "art/animation/quadraped/", "art/meshes/skeletal/", "art/meshes/props/",
            "art/meshes/structural/han", "art/meshes/gaia/",
        "art/textures/skins/skeletal/", "art/textures/skins/props/", "art/textures/skins/gaia/", "art/textures/skins/structural/han",
        "art/textures/skins/structural/ao/han",
        "audio/attack/", "audio/actor/",
    ];

    /// <summary>Textures for effects that our shaders don't have, and files for another program.</summary>
    static readonly string[] useless = ["_norm.", "_spec.", ".xmb"];

    /// <summary>Bytes that opening it and making the art take, and that are left for the player's own files.</summary>
    const long RoomBeside = 1L << 30;

    static string Kept(string folder, string[] package) => Path.Combine(folder, $"{package[0]}_{package[1]}.zip");

    string Package => Path.Combine(folder, $"{wanted[0]}_{wanted[1]}_all.deb");

    /// <summary>The archive to build from.</summary>
    /// <exception cref="ContentException">This machine can't get the package.</exception>
    public string Get()
    {
        var kept = Kept(folder, wanted);
        if (File.Exists(kept)) return kept;
        if (!IsWhole()) Download();
        Unpack(kept + ".part");
        File.Move(kept + ".part", kept);
        File.Delete(Package);
        return kept;
    }

    /// <summary>Ubuntu builds packages of its own under Debian's versions: only what we know is worth fetching.</summary>
    static bool IsOffered(string[] package)
    {
        try
        {
            using var apt = Process.Start(new ProcessStartInfo("apt-cache", ["show", $"{package[0]}={package[1]}"]) { RedirectStandardOutput = true })!;
            return apt.StandardOutput.ReadToEnd().Contains(package[3], StringComparison.Ordinal);
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return true;      // said when it is to be fetched
        }
    }

    void Download()
    {
        var size = long.Parse(wanted[2]);
        if (File.Exists(Package) && new FileInfo(Package).Length >= size) File.Delete(Package);      // whole, but not what it should be
        KeepRoom(size);
        if (!IsOffered(wanted)) throw new ContentException(Package, "apt-get doesn't offer the package we know; an old list needs 'apt-get update'.");
        progress.Begin("fetching the package", 0, 0.35);
        using var apt = Start("apt-get", ["download", $"{wanted[0]}={wanted[1]}"]);
        var said = apt.StandardError.ReadToEndAsync();
        _ = apt.StandardOutput.ReadToEndAsync();
        Watch(apt, () =>
        {
            KeepRoom(size);
            progress.Tell(Fetched / (double)size);
        });
        if (apt.ExitCode != 0)
            throw new ContentException(Package, $"apt-get could not fetch it; an old list of packages needs 'apt-get update'. {said.Result.Trim()}");
        if (!IsWhole())
        {
            File.Delete(Package);
            throw new ContentException(Package, "what apt-get fetched is not the package we know; it was deleted unopened.");
        }
    }

    long Fetched => File.Exists(Package) ? new FileInfo(Package).Length : 0;

    /// <summary>On a full disk the game can't save. Then what was fetched goes as well.</summary>
    /// <exception cref="ContentException">There is too little for the rest of so many bytes.</exception>
    void KeepRoom(long size)
    {
        if (new DriveInfo(folder).AvailableFreeSpace - RoomBeside >= size - Fetched) return;
        File.Delete(Package);
        throw new ContentException(Package, "the disk has no room for it: the game plays with its drawn art.");
    }

    /// <summary>Nothing is opened that isn't, byte for byte, what the recipes were written for.</summary>
    bool IsWhole()
    {
        if (!File.Exists(Package) || new FileInfo(Package).Length != long.Parse(wanted[2])) return false;
        using var stream = File.OpenRead(Package);
        return Convert.ToHexStringLower(SHA256.HashData(stream)) == wanted[3];
    }

    /// <summary>Takes what is useful out of the archive in the package while it streams by: whole it has 3 GB.</summary>
    void Unpack(string target)
    {
        progress.Begin("opening it", 0.35, 0.6);
        File.Delete(target);
        using var opener = Start("dpkg-deb", ["--fsys-tarfile", Package]);
        _ = opener.StandardError.ReadToEndAsync();
        try
        {
            using var tar = new TarReader(opener.StandardOutput.BaseStream);
            while (tar.GetNextEntry() is { } entry)
            {
                if (!entry.Name.EndsWith("/public.zip", StringComparison.Ordinal)) continue;
                Keep(entry.DataStream!, entry.Length, target);
                return;
            }
        }
        finally
        {
            if (!opener.HasExited) opener.Kill();
        }
        throw new ContentException(Package, "the package holds no public.zip.");
    }

    /// <summary>Walks through an archive from file to file; each is stored as it is, with its size before it.</summary>
    void Keep(Stream archive, long length, string target)
    {
        const uint fileFollows = 0x04034B50;
        var music = RecipeLine.Read(Path.Combine(recipes, "sounds.txt")).Select(static line => $"audio/{line.Words[^1]}.ogg").ToHashSet();
        using var to = ZipFile.Open(target, ZipArchiveMode.Create);
        using var reader = new BinaryReader(archive);
        var passed = 0L;
        while (reader.ReadUInt32() == fileFollows)
        {
            reader.ReadUInt16();
            var (flags, packing) = (reader.ReadUInt16(), reader.ReadUInt16());
            reader.ReadBytes(12);
            var (size, nameLength, extraLength) = (reader.ReadInt32(), reader.ReadUInt16(), reader.ReadUInt16());
            if (packing != 0 || (flags & 8) != 0) throw new ContentException(Package, "its archive is written in another way than we know.");
            var name = System.Text.Encoding.UTF8.GetString(reader.ReadBytes(nameLength));
            reader.ReadBytes(extraLength);
            var bytes = reader.ReadBytes(size);
            passed += size;
            progress.Tell(passed / (double)length);
            if (size == 0 || !music.Contains(name) && (!Array.Exists(useful, name.StartsWith) || Array.Exists(useless, name.Contains))) continue;
            using var copy = to.CreateEntry(name, CompressionLevel.Fastest).Open();
            copy.Write(bytes);
        }
    }

    Process Start(string program, string[] arguments)
    {
        try
        {
            return Process.Start(new ProcessStartInfo(program, arguments) { WorkingDirectory = folder, RedirectStandardOutput = true,
                RedirectStandardError = true })!;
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
