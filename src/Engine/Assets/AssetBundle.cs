using System.IO.Compression;
using System.Text;

namespace Bannerhall.Engine;

/// <summary>A bundle that can't be read: the message says which and why.</summary>
public sealed class BundleException(string message, Exception? inner = null) : Exception(message, inner);

/// <summary>
/// A file of named assets. An asset becomes an object when it is first asked for, through the importer of its
/// extension, and is the same object from then on.
/// </summary>
/// <remarks>
/// Layout, little endian: "UAB1", int count, then for each asset, ordered by name: string name, byte packed
/// (0 stored, 1 deflate), int size, int packedSize, uint crc of the packed bytes; then the packed bytes in that order.
/// </remarks>
public sealed class AssetBundle
{
    internal static readonly byte[] Magic = "UAB1"u8.ToArray();
    const int MostAssets = 1 << 20;

    readonly record struct Entry(string Name, bool IsPacked, int Size, int PackedSize, uint Crc, int Offset);

    readonly byte[] data;
    readonly Entry[] entries;
    readonly Dictionary<string, int> places = new(StringComparer.Ordinal);
    readonly Dictionary<string, object> loaded = new(StringComparer.Ordinal);
    readonly Lock loading = new();

    AssetBundle(string name, byte[] data)
    {
        Name = name;
        this.data = data;
        try
        {
            entries = ReadTable();
        }
        catch (Exception error) when (error is EndOfStreamException or IOException or FormatException or DecoderFallbackException)
        {
            throw new BundleException($"{name}: the bundle is damaged, its table can't be read.", error);
        }
        for (var i = 0; i < entries.Length; i++) places.TryAdd(entries[i].Name, i);
    }

    public string Name { get; }
    public bool IsUnloaded { get; private set; }

    /// <summary>The assets' names, ordered.</summary>
    public IEnumerable<string> AssetNames => entries.Select(static e => e.Name);

    /// <exception cref="BundleException">The file is missing, unreadable or damaged.</exception>
    public static AssetBundle Open(string path)
    {
        try
        {
            return new AssetBundle(Path.GetFileName(path), File.ReadAllBytes(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new BundleException($"{path}: {error.Message}", error);
        }
    }

    /// <exception cref="BundleException">The bytes are not a whole bundle.</exception>
    public static AssetBundle Open(byte[] bytes, string name = "bundle") => new(name, bytes);

    public bool Contains(string name) => places.ContainsKey(name);

    /// <summary>The asset, or null when there is none of that name.</summary>
    /// <exception cref="BundleException">The asset is damaged.</exception>
    public object? Load(string name)
    {
        lock (loading)
        {
            if (loaded.TryGetValue(name, out var known)) return known;
            if (IsUnloaded || !places.TryGetValue(name, out var place)) return null;
            var asset = Importers.Import(name, Unpack(entries[place]));
            loaded[name] = asset;
            return asset;
        }
    }

    public T? Load<T>(string name) where T : class => Load(name) as T;

    /// <summary>The bytes as they were packed, without importing them.</summary>
    public byte[]? Read(string name) => !IsUnloaded && places.TryGetValue(name, out var place) ? Unpack(entries[place]) : null;

    /// <summary>Loads every asset on a worker thread. Yield the result from a routine to wait for it.</summary>
    public BundleLoad LoadAllInBackground()
    {
        var load = new BundleLoad(this);
        RunningGame.Current.Run(load.Run);
        return load;
    }

    /// <summary>Lets go of the bundle's bytes. What was loaded from it lives on unless it is unloaded too.</summary>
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

    Entry[] ReadTable()
    {
        using var reader = new BinaryReader(new MemoryStream(data, writable: false), new UTF8Encoding(false, throwOnInvalidBytes: true));
        if (!reader.ReadBytes(4).AsSpan().SequenceEqual(Magic)) throw new FormatException("It does not begin like a bundle.");
        var count = reader.ReadInt32();
        if (count is < 0 or > MostAssets) throw new FormatException("Its count of assets can't be true.");
        var table = new List<Entry>(Math.Min(count, 4096));
        for (var i = 0; i < count; i++)
            table.Add(new Entry(reader.ReadString(), reader.ReadByte() == 1, reader.ReadInt32(), reader.ReadInt32(), reader.ReadUInt32(), 0));
        var offset = reader.BaseStream.Position;
        for (var i = 0; i < count; i++)
        {
            var entry = table[i];
            if (entry.Size < 0 || entry.PackedSize < 0 || offset + entry.PackedSize > data.Length)
                throw new FormatException($"\"{entry.Name}\" reaches past its end.");
            // Deflate packs at most about 1:1032; a larger promise is damage, and would only cost memory.
            if (entry.Size > 64 + entry.PackedSize * 1040L) throw new FormatException($"\"{entry.Name}\" can't be that large.");
            table[i] = entry with { Offset = (int)offset };
            offset += entry.PackedSize;
        }
        return [.. table];
    }

    byte[] Unpack(Entry entry)
    {
        var packed = data.AsSpan(entry.Offset, entry.PackedSize);
        if (Crc32.Of(packed) != entry.Crc) throw new BundleException($"{Name}: \"{entry.Name}\" is damaged.");
        if (!entry.IsPacked) return packed.ToArray();
        try
        {
            using var unpacking = new DeflateStream(new MemoryStream(data, entry.Offset, entry.PackedSize, writable: false), CompressionMode.Decompress);
            var bytes = new byte[entry.Size];
            unpacking.ReadExactly(bytes);
            return bytes;
        }
        catch (Exception error) when (error is InvalidDataException or EndOfStreamException)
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
    volatile bool done;

    internal BundleLoad(AssetBundle bundle) => this.bundle = bundle;

    public bool IsDone => done;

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
        done = true;
    }
}
