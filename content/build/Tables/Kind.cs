using System.Globalization;
using System.Reflection;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>What a column promises about its cells beyond their type.</summary>
public interface ICellCheck
{
    /// <param name="pointers">Gets what can be looked up only when all tables are read.</param>
    /// <exception cref="ContentException">The cell is wrong.</exception>
    void Check(object value, Place place, List<Pointer> pointers);
}

/// <summary>
/// A column type that names an enum of the game, or a class of numbers: "is EBuffFunType" one of its numbers, "is EBuffFunType?" one or
/// nothing (0 or less), "is ESkillBuffEvent[]" a text listing them, "is BoxUIType or UnnamedBox" one of either. A text column holds a name
/// instead: "is EQUIP_ATT_TYPE".
/// </summary>
public sealed class Kind : ICellCheck
{
    /// <summary>As many as a message lists, those next to what was written.</summary>
    const int Listed = 16;

    const string Mark = "is ", Or = " or ";

    readonly string name;
    readonly SortedDictionary<int, string> members = [];

    Kind(string name, IEnumerable<Type> types)
    {
        this.name = name;
        foreach (var field in types.SelectMany(static type => type.GetFields(BindingFlags.Public | BindingFlags.Static)).Where(static field => field.IsLiteral))
            members.TryAdd(Convert.ToInt32(field.GetRawConstantValue(), CultureInfo.InvariantCulture), field.Name);
    }

    public bool IsOptional { get; private init; }
    public bool IsList { get; private init; }

    /// <summary>Null when the type is none of these.</summary>
    public static Kind? Parse(string type, Place place)
    {
        if (!type.StartsWith(Mark, StringComparison.Ordinal)) return null;
        var name = type[Mark.Length..].TrimEnd('?', '[', ']');
        var found = name.Split(Or).Select(one => typeof(JsCfgBase).Assembly.GetType($"{typeof(JsCfgBase).Namespace}.{one.Replace('.', '+')}")
            ?? throw place.Error($"the game has no enum \"{one}\"; one inside a class is written as \"Class.{one}\"")).ToList();
        return new(name, found) { IsOptional = type.EndsWith('?'), IsList = type.EndsWith("[]", StringComparison.Ordinal) };
    }

    public void Check(object value, Place place, List<Pointer> pointers)
    {
        if (value is not string text)
        {
            CheckNumber(Convert.ToInt32(value, CultureInfo.InvariantCulture), place);
            return;
        }
        if (IsList)
        {
            foreach (var entry in text.Split([',', ';'], StringSplitOptions.RemoveEmptyEntries))
                CheckNumber(int.TryParse(entry, CultureInfo.InvariantCulture, out var number)
                    ? number : throw place.Error($"\"{entry}\" is no whole number"), place);
            return;
        }
        if (text != "" && !members.ContainsValue(text)) throw place.Error($"\"{text}\" is no {name}; there are {string.Join(", ", members.Values)}");
    }

    void CheckNumber(int number, Place place)
    {
        if (members.ContainsKey(number) || IsOptional && number <= 0) return;
        var near = members.OrderBy(member => Math.Abs((long)member.Key - number)).Take(Listed).OrderBy(static member => member.Key)
            .Select(static member => $"{member.Key} {member.Value}");
        throw place.Error($"{number} is no {name}; {(members.Count > Listed ? "next to it are" : "there are")} {string.Join(", ", near)}");
    }
}
