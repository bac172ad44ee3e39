using System.Collections.Concurrent;

namespace Bannerhall.Engine;

/// <summary>Component classes of all loaded assemblies by their plain name, for templates that ask for the game's own.</summary>
static class ComponentsByName
{
    static readonly ConcurrentDictionary<string, Type?> found = new(StringComparer.Ordinal);

    public static Component? Make(string name) => found.GetOrAdd(name, Find) is { } type ? (Component)Activator.CreateInstance(type)! : null;

    static Type? Find(string name)
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly.IsDynamic || assembly.GetName().Name?.StartsWith("Bannerhall", StringComparison.Ordinal) != true) continue;
            foreach (var type in assembly.GetTypes())
                if (type.Name == name && type.IsSubclassOf(typeof(Component)) && !type.IsAbstract) return type;
        }
        return null;
    }
}
