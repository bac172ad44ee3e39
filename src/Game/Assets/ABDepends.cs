using System.Diagnostics.CodeAnalysis;

namespace Bannerhall.Game;

/// <summary>Which bundles each bundle needs. The list of a bundle is complete: needs of needs are in it.</summary>
public sealed class ABDepends
{
    const string NameEnd = "   ";
    static readonly PerGame<ABDepends?> abDepends = new();

    public List<string> nameList = [];
    public List<string>? dependStrList = [];
    public readonly List<string[]> dependList = [];
    readonly Dictionary<string, int> places = new(StringComparer.Ordinal);
    bool isInit;

    public ABDepends() { }

    /// <summary>Reads the table's text: a line a bundle, its name, three spaces, then its needs separated by single spaces.</summary>
    public ABDepends(string text)
    {
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            nameList.Add(line[..line.IndexOf(NameEnd, StringComparison.Ordinal)]);
            dependStrList.Add(line);
        }
    }

    public void AddDepend(string key, params string[] depends)
    {
        if (dependStrList == null) return;
        var line = key + NameEnd + string.Join(' ', depends);
        var place = nameList.IndexOf(key);
        if (place >= 0)
        {
            dependStrList[place] = line;
            return;
        }
        nameList.Add(key);
        dependStrList.Add(line);
    }

    /// <summary>Makes this the table that answers for the running game.</summary>
    public void Init()
    {
        if (isInit) return;
        isInit = true;
        abDepends.Value = this;
        for (var i = 0; i < nameList.Count; i++)
        {
            dependList.Add(dependStrList![i][(nameList[i].Length + NameEnd.Length)..].Split(' '));
            places.TryAdd(nameList[i], i);
        }
        dependStrList = null;
    }

    public string[]? GetDepend(string key) => places.TryGetValue(key, out var place) ? dependList[place] : null;

    /// <summary>False for a bundle without needs, and before any table was made ready.</summary>
    public static bool GetDepend(string key, [NotNullWhen(true)] out string[]? depends)
    {
        depends = abDepends.Value?.GetDepend(key);
        // A line without needs splits into one empty name.
        if (depends is [""]) depends = null;
        return depends != null;
    }
}
