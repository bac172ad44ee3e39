using System.Globalization;

namespace Bannerhall.ContentBuilder;

/// <summary>An id that has to exist in another table.</summary>
public readonly record struct Pointer(string Table, int Id, Place Place);

/// <summary>
/// A column type that points at another table: "->item" an id, "->item?" an id or nothing (0 or less), "->item[]" a
/// text listing ids, "->item[n]" a text of ids with counts: "1001,5;1002,1".
/// </summary>
public sealed record Reference(string Table, bool IsOptional, bool IsList, bool HasCounts) : ICellCheck
{
    /// <summary>Null when the type is none of these.</summary>
    public static Reference? Parse(string type)
    {
        if (!type.StartsWith("->", StringComparison.Ordinal)) return null;
        var table = type[2..];
        return table switch
        {
            [.. var name, '?'] => new(name, true, false, false),
            [.. var name, '[', ']'] => new(name, true, true, false),
            [.. var name, '[', 'n', ']'] => new(name, true, true, true),
            _ => new(table, false, false, false),
        };
    }

    public void Check(object value, Place place, List<Pointer> pointers)
    {
        if (value is not string text)
        {
            Add(Convert.ToInt32(value, CultureInfo.InvariantCulture), place, pointers);
            return;
        }
        foreach (var entry in text.Split(HasCounts ? [';'] : [',', ';'], StringSplitOptions.RemoveEmptyEntries))
        {
            var numbers = entry.Split(',');
            if (HasCounts && numbers.Length != 2) throw place.Error($"\"{entry}\" should be an id and a count, as in \"1001,5\"");
            foreach (var number in numbers)
                if (!int.TryParse(number, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _))
                    throw place.Error($"\"{number}\" is no whole number");
            Add(int.Parse(numbers[0], CultureInfo.InvariantCulture), place, pointers);
        }
    }

    void Add(int id, Place place, List<Pointer> pointers)
    {
        if (id > 0 || !IsOptional) pointers.Add(new Pointer(Table, id, place));
    }
}
