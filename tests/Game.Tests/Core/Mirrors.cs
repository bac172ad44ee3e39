using System.Collections;
using System.Reflection;

namespace Bannerhall.Game.Tests;

/// <summary>All that a client knows of its player, to be compared with what it should know.</summary>
static class Mirrors
{
    /// <summary>The account, clocks, and what others do by chance.</summary>
    static readonly string[] passing = ["loginData", "Time", "timer", "buddyData.recommended", "liaoTianData.publicChatList", "liaoTianData.system",
        "liaoTianData.liaoTianNeiRong"];

    /// <summary>Every value in the mirrors, behind the way to it.</summary>
    static readonly string[] ids = ["activityID", "taskID", "id", "ID", "roleID", "uid"];

    public static HashSet<string> Read()
    {
        HashSet<string> values = [];
        HashSet<object> known = new(ReferenceEqualityComparer.Instance);
        foreach (var mirror in typeof(GameDataMgr).GetFields()) Add(mirror.Name, mirror.GetValue(ZORUR.GameDataMgr));
        return values;

        // Some lists are in another order each time.
        static object? IdOf(object? item) => item?.GetType() is { IsPrimitive: false } type && type != typeof(string)
            ? Array.ConvertAll(ids, type.GetField).FirstOrDefault(static field => field != null)?.GetValue(item) : null;

        void Add(string path, object? value)
        {
            if (Array.Exists(passing, path.Contains)) return;
            if (value is double number) value = Math.Round(number);      // times that were counted differ in their last digits
            if (value is null or string or Enum || value.GetType() is { IsPrimitive: true }) values.Add($"{path} = {value}");
            else if (value is IDictionary pairs)
                foreach (DictionaryEntry pair in pairs) Add($"{path}[{pair.Key}]", pair.Value);
            else if (value is IEnumerable list)
                foreach (var (i, item) in list.Cast<object?>().Index()) Add($"{path}[{IdOf(item) ?? i}]", item);
            else if (value.GetType() is var type && type.Namespace == typeof(GameDataMgr).Namespace && !type.Name.StartsWith("JSC", StringComparison.Ordinal)
                && value is not (IMediator or Delegate) && (type.IsValueType || known.Add(value)))
                foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                    Add($"{path}.{field.Name}", field.GetValue(value));
        }
    }
}
