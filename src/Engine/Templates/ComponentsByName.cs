using System.Collections.Concurrent;

namespace Bannerhall.Engine;

/// <summary>Component classes of all loaded assemblies by their plain name, for templates that ask for the game's own.</summary>
static class ComponentsByName
{
    static readonly ConcurrentDictionary<string, Type?> found = new(StringComparer.Ordinal);

    public static Component? Make(string name) => found.GetOrAdd(name, Find) is { } type ? (Component)Activator.CreateInstance(type)! : null;

    public static IEnumerable<string> All => Types.Select(static type => type.Name);

    static IEnumerable<Type> Types => AppDomain.CurrentDomain.GetAssemblies()
        .Where(static assembly => !assembly.IsDynamic && assembly.GetName().Name?.StartsWith("Bannerhall", StringComparison.Ordinal) == true)
        .SelectMany(static assembly => assembly.GetTypes()).Where(static type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract);

    static Type? Find(string name) => Types.FirstOrDefault(type => type.Name == name);
}
