using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text;

namespace Bannerhall.Game;

/// <summary>Unpacks and hands on files one after another, on a thread of its own.</summary>
public sealed class UnzipAssetMgr : Singleton<UnzipAssetMgr>, IDisposable
{
    public delegate void OnUnzip(byte[] bytes, string key);

    sealed record Entry(byte[] Bytes, string Key, OnUnzip Done, bool IsCompress, Action<Exception>? Failed);

    readonly BlockingCollection<Entry> waiting = [];

    public UnzipAssetMgr() => RunningGame.Current.StartService("unzip", Work);

    /// <summary>How many wait; the one being unpacked no longer counts.</summary>
    public int UnZipFileCount => waiting.Count;

    /// <param name="callBack">Called on the unpacking thread.</param>
    /// <param name="isCompress">The bytes stay packed as they are; otherwise they are gzip and get unpacked.</param>
    /// <param name="failed">Called, on that thread too, when the bytes can't be unpacked or the callback fails.</param>
    public void AddUnzip(byte[] bytes, string key, OnUnzip callBack, bool isCompress, Action<Exception>? failed = null) =>
        waiting.Add(new Entry(bytes, key, callBack, isCompress, failed));

    public void Dispose() => waiting.CompleteAdding();

    /// <summary>Unpacks gzip, whatever the name says.</summary>
    /// <exception cref="InvalidDataException">The bytes are no gzip.</exception>
    public static byte[] BZip2DeCompression(byte[] bytes)
    {
        using var unpacking = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var target = new MemoryStream();
        unpacking.CopyTo(target);
        // Nothing at all is no gzip, though the stream would take it for an empty one.
        return bytes.Length == 0 ? throw new InvalidDataException("There are no bytes to unpack.") : target.ToArray();
    }

    public static void BZip2Compression(string path, byte[] bytes)
    {
        using var packing = new GZipStream(File.Create(path), CompressionLevel.Optimal);
        packing.Write(bytes);
    }

    public static byte[] LZMACompress(byte[] bytes) => Lzma.Compress(bytes);
    public static byte[] LZMADecompress(byte[] bytes) => Lzma.Decompress(bytes);
    public static byte[] Compress(string json) => LZMACompress(Encoding.UTF8.GetBytes(json));
    public static string Decompress(byte[] datas) => Encoding.UTF8.GetString(LZMADecompress(datas));
    public static void CompressFileLZMA(string inFile, string outFile) => File.WriteAllBytes(outFile, LZMACompress(File.ReadAllBytes(inFile)));
    public static void DecompressFileLZMA(string inFile, string outFile) => File.WriteAllBytes(outFile, LZMADecompress(File.ReadAllBytes(inFile)));

    void Work()
    {
        foreach (var entry in waiting.GetConsumingEnumerable())
        {
            try
            {
                entry.Done(entry.IsCompress ? entry.Bytes : BZip2DeCompression(entry.Bytes), entry.Key);
            }
            catch (Exception error)
            {
                EDebug.LogError($"{entry.Key} 文件解压错误：{error.Message}");
                entry.Failed?.Invoke(error);
            }
        }
    }
}
