using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Bannerhall.Game.Tests;

/// <summary>
/// Many games run side by side in one process, so no class may keep anything of a game in a static field. Refused are:
/// a static field that isn't readonly (const is fine); a readonly one declared as a collection that can be written
/// (a table belongs into an array, a FrozenDictionary, or a field declared as IReadOnlyList or IReadOnlyDictionary);
/// and a readonly one that holds an object of our own with fields that can be written. What belongs to a game goes into a
/// <see cref="PerGame{T}"/>.
/// </summary>
public class StaticStateTests
{
    /// <summary>What really belongs to the process, or to a thread.</summary>
    static readonly string[] justified =
    [
        "RunningGame.current",      // which game a thread works for
        "PerGameSlots.last",        // a slot number means the same in every game
        "ComponentKind.kinds",      // what a class overrides never changes
        "ComponentsByName.found",   // nor does which class bears a name
        "ProtoRecord.known",        // nor which fields a record has
        "TextLayout.measuring",     // scratch space of a thread
        "JsDBMgr.opened",           // the row a thread looks at
        "PomeloClient.Lag",         // how far away all servers seem to be
        "PomeloClient.Patience",    // how busy the machine is
        "Session.Patience",
        "WebListener.Patience",
    ];

    [Theory]
    [InlineData("Bannerhall.Engine")]
    [InlineData("Bannerhall.Game")]
    [InlineData("Bannerhall.LocalServer")]
    public void No_class_keeps_a_game_s_state_in_a_static_field(string assembly)
    {
        var refused = Assembly.Load(assembly).GetTypes()
            .Where(static t => t.Namespace?.StartsWith("Bannerhall", StringComparison.Ordinal) == true && !IsGenerated(t))
            .SelectMany(static t => t.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(static f => !f.IsLiteral && CanChange(f))
            .Select(static f => $"{f.DeclaringType!.Name}.{f.Name}")
            .Except(justified);
        Assert.Empty(refused);
    }

    static bool CanChange(FieldInfo field)
    {
        if (!field.IsInitOnly) return true;
        var type = field.FieldType;
        if (type.IsValueType || type.IsArray || type.IsInterface || IsPerGame(type)) return false;
        return IsWritableCollection(type) || type.Assembly.GetName().Name!.StartsWith("Bannerhall", StringComparison.Ordinal) && HasWritableFields(type);
    }

    static bool IsPerGame(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(PerGame<>);

    static bool IsWritableCollection(Type type) =>
        typeof(IEnumerable).IsAssignableFrom(type) && type != typeof(string)
        && type.Namespace is "System.Collections.Generic" or "System.Collections.Concurrent" or "System.Collections";

    static bool HasWritableFields(Type type) =>
        !typeof(Delegate).IsAssignableFrom(type)
        && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Any(static f => !f.IsInitOnly);

    static bool IsGenerated(Type type) =>
        type.IsDefined(typeof(CompilerGeneratedAttribute), inherit: false) || type.DeclaringType is { } outer && IsGenerated(outer);
}
