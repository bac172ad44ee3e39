using System.IO.Compression;

namespace Bannerhall.ContentBuilder;

/// <summary>The files of the art package, read straight from the archive that it holds.</summary>
sealed class ForeignArt : IDisposable
{
    readonly string file;
    readonly ZipArchive archive;
    readonly Dictionary<string, ZipArchiveEntry> entries;
    readonly Lock reading = new();

    public ForeignArt(string file)
    {
        this.file = file;
        archive = ZipFile.OpenRead(file);
        entries = archive.Entries.ToDictionary(static entry => entry.FullName, StringComparer.Ordinal);
    }

    public void Dispose() => archive.Dispose();

    public byte[] Read(string name) => Find(name) ?? throw Missing(name);

    /// <summary>Only a part of the package is kept on the machine.</summary>
    ContentException Missing(string name) => new(name, $"this is not in what was kept of the art package. Delete {file} to have it fetched whole again.");

    public byte[]? Find(string name)
    {
        if (!entries.TryGetValue(name, out var entry)) return null;
        var bytes = new byte[entry.Length];
        lock (reading)
        {
            using var stream = entry.Open();
            stream.ReadExactly(bytes);
        }
        return bytes;
    }

    /// <summary>A mesh by the name that figures call it by.</summary>
    public ForeignMesh Mesh(string name) => ForeignMesh.Read(Read($"art/meshes/{Path.ChangeExtension(name, ".dae")}.cached.pmd"));

    public ForeignMotion Motion(string name) => ForeignMotion.Read(Read($"art/animation/{Path.ChangeExtension(name, ".dae")}.cached.psa"));

    /// <summary>A texture; the package keeps most of them converted, beside the name they had.</summary>
    public Paint Texture(string name, string folder = "art/textures/skins/")
    {
        foreach (var end in (string[])[name + ".cached.dds", Path.ChangeExtension(name, ".png.cached.dds"), Path.ChangeExtension(name, ".dds.cached.dds"),
            name])
            if (Find(folder + end) is { } bytes) return Dds.Read(bytes);
        throw Missing(folder + name);
    }
}
