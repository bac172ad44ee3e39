using System.IO.Compression;
using System.IO.Hashing;
using System.Text;

namespace Bannerhall.Engine;

/// <summary>A bundle that can't be read: the message says which and why.</summary>
public sealed class BundleException(string message, Exception? inner = null) : Exception(message, inner);

/// <summary>
/// A file of named assets. An asset is read and becomes an object when it is first asked for, through the importer of its
/// extension, and is the same object from then on. The file isn't held open: an update may put a newer one in its place.
/// </summary>
/// <remarks>
/// Layout, little endian: "UAB1", int count, then for each asset, ordered by name: string name, byte packed
/// (0 stored, 1 deflate), int size, int packedSize, uint crc of the packed bytes; then the packed bytes in that order.
/// </remarks>
public sealed class AssetBundle
{
    internal static readonly byte[] Magic = "UAB1"u8.ToArray();
    const int MostAssets = 1 << 20;

    readonly record struct Entry(string Name, bool IsPacked, int Size, int PackedSize, uint Crc, long Offset);

    /// <param name="WrittenAt">Of the file that it belongs to.</param>
    sealed record Table(Entry[] Entries, Dictionary<string, int> Places, DateTime WrittenAt);

    readonly string path = "";
    readonly byte[]? data;
    readonly Dictionary<string, object> loaded = new(StringComparer.Ordinal);
    readonly Lock loading = new();
    volatile Table table;

    AssetBundle(string name, string path, byte[]? data)
    {
        (Name, this.path, this.data) = (name, path, data);
        using var stream = Open(out var writtenAt);
        table = ReadTable(stream, writtenAt);
    }

    public string Name { get; }
    public bool IsUnloaded { get; private set; }

    /// <summary>The assets' names, ordered.</summary>
    public IEnumerable<string> AssetNames => table.Entries.Select(static e => e.Name);

    /// <exception cref="BundleException">The file is missing, unreadable or damaged.</exception>
    public static AssetBundle Open(string path) => new(Path.GetFileName(path), path, null);

    /// <exception cref="BundleException">The bytes are not a whole bundle.</exception>
    public static AssetBundle Open(byte[] bytes, string name = "bundle") => new(name, "", bytes);

    public bool Contains(string name) => table.Places.ContainsKey(name);

    /// <summary>The asset, or null when there is none of that name.</summary>
    /// <exception cref="BundleException">The asset is damaged.</exception>
    public object? Load(string name)
    {
        lock (loading)
        {
            if (loaded.TryGetValue(name, out var known)) return known;
            if (Read(name) is not { } bytes) return null;
            var asset = Importers.Import(name, bytes);
            loaded[name] = asset;
            return asset;
        }
    }

    public T? Load<T>(string name) where T : class => Load(name) as T;

    /// <summary>The bytes as they were packed, without importing them.</summary>
    /// <exception cref="BundleException">The asset is damaged.</exception>
    public byte[]? Read(string name)
    {
        if (IsUnloaded || !Contains(name)) return null;
        using var stream = Open(out var writtenAt);
        if (writtenAt != table.WrittenAt) table = ReadTable(stream, writtenAt);
        return table.Places.TryGetValue(name, out var place) ? Unpack(stream, table.Entries[place]) : null;
    }

    /// <summary>Loads every asset on a worker thread. Yield the result from a routine to wait for it.</summary>
    public BundleLoad LoadAllInBackground()
    {
        var load = new BundleLoad(this);
        RunningGame.Current.Run(load.Run);
        return load;
    }

    /// <summary>Gives out nothing more. What was loaded from it lives on unless it is unloaded too.</summary>
    public void Unload(bool withLoaded)
    {
        lock (loading)
        {
            IsUnloaded = true;
            if (!withLoaded) return;
            foreach (var asset in loaded.Values)
            {
                if (asset is SceneObject template) template.DestroyNow();
                else (asset as IDisposable)?.Dispose();
            }
            loaded.Clear();
        }
    }

    Stream Open(out DateTime writtenAt)
    {
        writtenAt = default;
        if (data != null) return new MemoryStream(data, writable: false);
        try
        {
            var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
            writtenAt = File.GetLastWriteTimeUtc(file.SafeFileHandle);
            return file;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new BundleException($"{path}: {error.Message}", error);
        }
    }

    Table ReadTable(Stream stream, DateTime writtenAt)
    {
        try
        {
            var entries = ReadEntries(stream);
            var places = new Dictionary<string, int>(entries.Length, StringComparer.Ordinal);
            for (var i = 0; i < entries.Length; i++) places.TryAdd(entries[i].Name, i);
            return new Table(entries, places, writtenAt);
        }
        catch (Exception error) when (error is EndOfStreamException or IOException or FormatException or DecoderFallbackException)
        {
            throw new BundleException($"{Name}: the bundle is damaged, its table can't be read.", error);
        }
    }

    static Entry[] ReadEntries(Stream stream)
    {
        using var reader = new BinaryReader(stream, new UTF8Encoding(false, throwOnInvalidBytes: true), leaveOpen: true);
        if (!reader.ReadBytes(4).AsSpan().SequenceEqual(Magic)) throw new FormatException("It does not begin like a bundle.");
        var count = reader.ReadInt32();
        if (count is < 0 or > MostAssets) throw new FormatException("Its count of assets can't be true.");
        var table = new List<Entry>(Math.Min(count, 4096));
        for (var i = 0; i < count; i++)
            table.Add(new Entry(reader.ReadString(), reader.ReadByte() == 1, reader.ReadInt32(), reader.ReadInt32(), reader.ReadUInt32(), 0));
        var offset = stream.Position;
        for (var i = 0; i < count; i++)
        {
            var entry = table[i];
            if (entry.Size < 0 || entry.PackedSize < 0 || offset + entry.PackedSize > stream.Length)
                throw new FormatException($"\"{entry.Name}\" reaches past its end.");
            // Deflate packs at most about 1:1032; a larger promise is damage, and would only cost memory.
            if (entry.Size > 64 + entry.PackedSize * 1040L) throw new FormatException($"\"{entry.Name}\" can't be that large.");
            table[i] = entry with { Offset = offset };
            offset += entry.PackedSize;
        }
        return [.. table];
    }

    byte[] Unpack(Stream stream, Entry entry)
    {
        try
        {
            var packed = new byte[entry.PackedSize];
            stream.Position = entry.Offset;
            stream.ReadExactly(packed);
            if (Crc32.HashToUInt32(packed) != entry.Crc) throw new BundleException($"{Name}: \"{entry.Name}\" is damaged.");
            if (!entry.IsPacked) return packed;
            using var unpacking = new DeflateStream(new MemoryStream(packed, writable: false), CompressionMode.Decompress);
            var bytes = new byte[entry.Size];
            unpacking.ReadExactly(bytes);
            return bytes;
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            throw new BundleException($"{Name}: \"{entry.Name}\" can't be unpacked.", error);
        }
    }
}

/// <summary>All assets of a bundle, loading on a worker thread.</summary>
public sealed class BundleLoad : IWaitable
{
    readonly AssetBundle bundle;
    volatile float progress;

    internal BundleLoad(AssetBundle bundle) => this.bundle = bundle;

    /// <summary>From the beginning of a frame on: all who wait for it hear in the same one, in their order.</summary>
    public bool IsDone { get; private set; }

    /// <summary>0 to 1.</summary>
    public float Progress => progress;

    /// <summary>Filled when done, ordered by name. Those that came after the bundle was unloaded are missing.</summary>
    public IReadOnlyList<(string Name, object Asset)> Assets { get; private set; } = [];

    /// <summary>What went wrong, or null.</summary>
    public Exception? Error { get; private set; }

    internal void Run()
    {
        try
        {
            string[] names = [.. bundle.AssetNames];
            List<(string, object)> loaded = new(names.Length);
            for (var i = 0; i < names.Length; i++)
            {
                if (bundle.Load(names[i]) is { } asset) loaded.Add((names[i], asset));
                progress = (i + 1f) / names.Length;
            }
            Assets = loaded;
        }
        catch (Exception error)
        {
            Error = error;
        }
        RunningGame.Current.Post(() => IsDone = true);
    }
}
