using System.Globalization;
using System.Text;

namespace Bannerhall.Game;

/// <summary>One file of the asset packs, as a line of a list.</summary>
public abstract class FileInfoBase
{
    /// <summary>The file's path below the assets folder; no spaces.</summary>
    public string mDataPath = "";

    /// <summary>The line, with its line feed.</summary>
    public abstract override string ToString();

    /// <exception cref="FormatException">A field is missing or is no number.</exception>
    public abstract void LoadByString(string[] fields);

    protected static void Need(string[] fields, int count)
    {
        if (fields.Length < count) throw new FormatException($"A line of a file list has {fields.Length} of {count} fields: {string.Join(' ', fields)}");
    }
}

/// <summary>A file the client has written: the digest it was written for and a stamp of its size and time.</summary>
public sealed class FileInfoCrc : FileInfoBase
{
    public string? mDataMD5;
    public string? mCrc32;

    public override string ToString() => $"{mDataPath} {mDataMD5} {mCrc32}\n";

    public override void LoadByString(string[] fields)
    {
        Need(fields, 3);
        (mDataPath, mDataMD5, mCrc32) = (fields[0], fields[1], fields[2]);
    }
}

/// <summary>A file of a version: digest, size, whether it is packed, and who brings it to the client.</summary>
public sealed class FileInfoRes : FileInfoBase
{
    public string? mDataMD5;
    public string? mPath;
    public uint mSize;
    public bool isCompress;

    /// <summary>0 shipped with the game; 1 kept current at start-up; 2 and more may be missing until it is wanted.</summary>
    public int loadType;

    public string? cdnPath;
    public bool isWrite;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{mDataPath} {mDataMD5} {mSize} {(isCompress ? 1 : 0)} {loadType}\n");

    public override void LoadByString(string[] fields)
    {
        Need(fields, 5);
        try
        {
            (mDataPath, mDataMD5) = (fields[0], fields[1]);
            mSize = uint.Parse(fields[2], NumberStyles.Integer, CultureInfo.InvariantCulture);
            isCompress = int.Parse(fields[3], CultureInfo.InvariantCulture) > 0;
            loadType = int.Parse(fields[4], CultureInfo.InvariantCulture);
        }
        catch (OverflowException error)
        {
            throw new FormatException($"A number of a file list is too large: {string.Join(' ', fields)}", error);
        }
    }
}

/// <summary>Files in the order of their lines. A path may stand twice; look-ups and edits mean its first line.</summary>
public sealed class Filelist<T> where T : FileInfoBase, new()
{
    readonly Dictionary<string, int> places = new(StringComparer.Ordinal);

    public readonly List<string> filelist = [];
    public readonly List<T> resdata = [];

    public static Filelist<T> CreatFromBytes(byte[] bytes)
    {
        var list = new Filelist<T>();
        list.ReadBytes(bytes);
        return list;
    }

    /// <exception cref="FormatException">A line is not one of this list.</exception>
    public void ReadBytes(byte[] bytes)
    {
        foreach (var line in Decode(bytes, Encoding.UTF8).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var data = new T();
            data.LoadByString(line.Split(' '));
            Append(data);
        }
    }

    public void AddResData(T data)
    {
        if (!places.ContainsKey(data.mDataPath)) Append(data);
    }

    public void AddOrReplaceResData(T data)
    {
        if (places.TryGetValue(data.mDataPath, out var place)) resdata[place] = data;
        else Append(data);
    }

    public void RemoveResData(T data) => RemoveResData(data.mDataPath);

    public void RemoveResData(string dataPath)
    {
        if (!places.TryGetValue(dataPath, out var place)) return;
        filelist.RemoveAt(place);
        resdata.RemoveAt(place);
        places.Clear();
        for (var i = 0; i < filelist.Count; i++) places.TryAdd(filelist[i], i);
    }

    public T? GetResData(string fileName) => places.TryGetValue(fileName, out var place) ? resdata[place] : null;

    public override string ToString() => string.Concat(resdata);

    /// <summary>Reads text to its end; a byte-order mark decides over the given encoding.</summary>
    public static string Decode(byte[] bytes, Encoding encoding)
    {
        using var reader = new StreamReader(new MemoryStream(bytes), encoding, detectEncodingFromByteOrderMarks: true);
        return reader.ReadToEnd();
    }

    void Append(T data)
    {
        places.TryAdd(data.mDataPath, resdata.Count);
        filelist.Add(data.mDataPath);
        resdata.Add(data);
    }
}
