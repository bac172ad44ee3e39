using System.Buffers.Binary;

namespace Bannerhall.Game;

/// <summary>A column's form in the store.</summary>
public enum ColumnType { Int = 1, UInt = 2, Text = 3, Bool = 4, Float = 5 }

/// <summary>One table: its columns, its keys, and where in the store's bytes each row begins. Rows stay undecoded.</summary>
[Shared("the server reads the same tables")]
public sealed class TabData
{
    readonly byte[] store;
    readonly int[] places;      // where each row's data begins; a row ends after its length

    /// <summary>Reads the table's head and the places of its rows, and moves <paramref name="at"/> behind the table.</summary>
    /// <exception cref="InvalidDataException">The store ends inside the table, or a key repeats.</exception>
    internal TabData(string name, byte[] store, ref int at)
    {
        Name = name;
        this.store = store;
        colNum = Count(store, ref at, smallest: 6);
        for (var i = 0; i < colNum; i++)
        {
            fieldNameList.Add(ReadText(store, ref at));
            fieldTypeList.Add((ColumnType)Int(store, ref at));
            columns.TryAdd(fieldNameList[i], i);
        }
        var rows = Count(store, ref at, smallest: 8);
        keys = new List<int>(rows);
        places = new int[rows];
        tabDic = new Dictionary<int, int>(rows);
        for (var i = 0; i < rows; i++)
        {
            var key = Int(store, ref at);
            if (!tabDic.TryAdd(key, i)) throw new InvalidDataException($"{name}: row {key} is there twice.");
            keys.Add(key);
            places[i] = at;
            var length = Int(store, ref at);
            if (length < 0 || length > store.Length - at) throw new InvalidDataException($"{name}: row {key} reaches past the end.");
            at += length;
        }
    }

    /// <summary>The tables of a packed file, by name.</summary>
    /// <param name="progress">Hears how much has been read, up to 1.</param>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    internal static Dictionary<string, TabData> ReadAll(byte[] bytes, Action<float>? progress = null)
    {
        Dictionary<string, TabData> tables = new(StringComparer.Ordinal);
        for (var at = 0; at < bytes.Length - 1; progress?.Invoke(at / (float)bytes.Length))
        {
            var name = ReadText(bytes, ref at);
            Int(bytes, ref at);
            if (!tables.TryAdd(name, new TabData(name, bytes, ref at))) throw new InvalidDataException($"The table {name} is there twice.");
        }
        return tables;
    }

    public string Name { get; }
    public int colNum { get; }
    public readonly List<string> fieldNameList = [];
    public readonly List<ColumnType> fieldTypeList = [];
    public readonly List<int> keys;
    readonly Dictionary<int, int> tabDic;
    readonly Dictionary<string, int> columns = [];

    /// <summary>The column's position, or -1.</summary>
    public int Column(string name) => columns.TryGetValue(name, out var column) ? column : -1;

    internal bool TryFind(int key, out ReadOnlyMemory<byte> row)
    {
        row = default;
        if (!tabDic.TryGetValue(key, out var index)) return false;
        var at = places[index];
        var length = Int(store, ref at);
        row = store.AsMemory(at, length);
        return true;
    }

    internal static int Int(byte[] store, ref int at)
    {
        if (at > store.Length - 4) throw new InvalidDataException("The store ends in the middle of a number.");
        at += 4;
        return BinaryPrimitives.ReadInt32LittleEndian(store.AsSpan(at - 4));
    }

    internal static string ReadText(byte[] store, ref int at)
    {
        if (at > store.Length - 2) throw new InvalidDataException("The store ends in the middle of a text.");
        int length = BinaryPrimitives.ReadInt16LittleEndian(store.AsSpan(at));
        at += 2;
        if (length < 0 || length > store.Length - at) throw new InvalidDataException("The store ends in the middle of a text.");
        at += length;
        return System.Text.Encoding.UTF8.GetString(store, at - length, length);
    }

    /// <summary>A count that the rest of the store has room for, so that a damaged one does not ask for all memory.</summary>
    static int Count(byte[] store, ref int at, int smallest)
    {
        var count = Int(store, ref at);
        return count >= 0 && count <= (store.Length - at) / smallest ? count : throw new InvalidDataException($"The store can't hold {count} entries.");
    }
}
