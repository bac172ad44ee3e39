using System.Collections.Frozen;

namespace Bannerhall.Game;

/// <summary>Knows which record class the body of a route's messages is read into.</summary>
[Shared("both ends speak one protocol")]
public static partial class ServerMessageFactory
{
    /// <summary>Routes whose bodies are those of another number's record.</summary>
    static readonly (string Route, string Record)[] elsewhere =
    [
        ("10055", "Response10057"), ("10065", "Response10053"),
        // Alliance war: its records were numbered before its routes moved.
        ("16850", "Response15850"), ("16851", "Response15851"), ("16852", "Response15852"), ("16853", "Response15853"),
        ("16854", "Response15854"), ("16855", "Response15855"), ("16856", "Response15856"), ("16857", "Response15857"),
        ("16858", "Response15858"), ("16859", "Response15859"), ("16862", "Response15850"),
        // Top ten.
        ("30000", "Response20000"), ("30001", "Response20001"), ("30002", "Response10033"), ("30003", "Response20003"),
        ("30004", "Response20004"), ("30005", "Response20005"), ("30009", "Response20004"),
    ];

    /// <summary>Records whose own number is not a route that is read: of these answers only the result code counts.</summary>
    static readonly FrozenSet<string> unread = """
        Push10022 Push10471 Push10702 Push12001 Push12004 Push12301 Push12671 Push12876 Push13001 Push13212
        Push15608 Push16862
        Response10045 Response10047 Response10053 Response10065 Response10311 Response10313 Response10331
        Response10333 Response10472 Response11101 Response12031 Response12253 Response12259 Response12672 Response12674
        Response12877 Response12879 Response12881 Response12883 Response12885 Response12887 Response12889 Response12917
        Response13109 Response13219 Response13221 Response14039 Response14107 Response14109 Response15823
        Response15850 Response15851 Response15852 Response15853 Response15854 Response15855 Response15856 Response15857
        Response15858 Response15859 Response15901 Response15903
        Response20000 Response20001 Response20002 Response20003 Response20004 Response20005
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).ToFrozenSet();

    static readonly Lazy<FrozenDictionary<string, Type>> routes = new(BuildRoutes);

    /// <summary>Every route whose bodies are read.</summary>
    public static IEnumerable<string> Routes => routes.Value.Keys;

    /// <summary>Reads a body into the route's record; null when the route has none.</summary>
    /// <exception cref="System.Text.Json.JsonException">The body does not fit the record.</exception>
    public static Message? CreateMessage(string route, string jsonString) =>
        routes.Value.TryGetValue(route, out var record) ? (Message)RecordJson.Read(record, jsonString) : null;

    public static Message CreateMessage<T>(string jsonString) where T : Message, new() => RecordJson.Read<T>(jsonString);

    /// <summary>The route that a record travels on, "10301" for Request10301.</summary>
    public static string RouteOf<T>() where T : Message => OwnRoute<T>.Text;

    public static string RouteOf(Type record) => int.Parse(NumberIn(record.Name)) switch
    {
        >= 15850 and <= 15859 and var allianceWar => $"{allianceWar + 1000}",
        >= 20000 and <= 20005 and var topTen => $"{topTen + 10000}",
        var own => $"{own}",
    };

    /// <summary>What the bodies of a route are read into; null when they aren't read.</summary>
    public static Type? RecordOf(string route) => routes.Value.GetValueOrDefault(route);

    static partial void AddRecords(Dictionary<string, Type> all);

    static FrozenDictionary<string, Type> BuildRoutes()
    {
        Dictionary<string, Type> records = [], table = [];
        AddRecords(records);
        foreach (var (name, record) in records)
            if (!unread.Contains(name)) table.Add(NumberIn(name), record);
        foreach (var (route, name) in elsewhere) table.Add(route, records[name]);
        return table.ToFrozenDictionary();
    }

    static string NumberIn(string name) => name[name.AsSpan().IndexOfAnyInRange('0', '9')..];

    static class OwnRoute<T>
    {
        public static readonly string Text = RouteOf(typeof(T));
    }
}
