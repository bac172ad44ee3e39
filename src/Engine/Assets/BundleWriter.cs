using System.IO.Compression;
using System.IO.Hashing;

namespace Bannerhall.Engine;

/// <summary>Packs assets into a bundle. The same assets give the same bytes, in whatever order they were added.</summary>
public sealed class BundleWriter
{
    readonly SortedDictionary<string, byte[]> assets = new(StringComparer.Ordinal);

    public void Add(string name, byte[] bytes)
    {
        if (!assets.TryAdd(name, bytes)) throw new ArgumentException($"\"{name}\" is in the bundle already.", nameof(name));
    }

    public byte[] ToBytes()
    {
        var packed = assets.Select(static a => (Name: a.Key, a.Value.Length, Packed: Pack(a.Value))).ToList();
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(AssetBundle.Magic);
        writer.Write(packed.Count);
        foreach (var (name, length, bytes) in packed)
        {
            writer.Write(name);
            writer.Write((byte)(bytes.IsSmaller ? 1 : 0));
            writer.Write(length);
            writer.Write(bytes.Data.Length);
            writer.Write(Crc32.HashToUInt32(bytes.Data));
        }
        foreach (var (_, _, bytes) in packed) writer.Write(bytes.Data);
        writer.Flush();
        return stream.ToArray();
    }

    static (byte[] Data, bool IsSmaller) Pack(byte[] bytes)
    {
        using var target = new MemoryStream();
        using (var packing = new DeflateStream(target, CompressionLevel.Optimal, leaveOpen: true)) packing.Write(bytes);
        // Pictures and sounds are packed already; storing them opens faster.
        return target.Length < bytes.Length * 0.95 ? (target.ToArray(), true) : (bytes, false);
    }
}
