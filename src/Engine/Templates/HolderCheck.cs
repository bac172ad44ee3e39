using System.Reflection;
using System.Runtime.CompilerServices;

namespace Bannerhall.Engine;

/// <summary>Binds every class of widgets of an assembly to its template, so that a missing widget is found before anybody plays.</summary>
public static class HolderCheck
{
    /// <param name="open">Gives the template of a path such as "UI/AuctionUI/AuctionUI", or null.</param>
    /// <returns>What is missing, one sentence each.</returns>
    public static List<string> Run(Assembly assembly, Func<string, SceneObject?> open)
    {
        List<string> problems = [];
        Dictionary<string, SceneObject?> opened = [];
        foreach (var type in assembly.GetTypes().OrderBy(static t => t.FullName, StringComparer.Ordinal))
        {
            if (type.IsAbstract || !typeof(IWidgetHolder).IsAssignableFrom(type)) continue;
            var places = type.GetCustomAttributes<TemplateAttribute>().ToList();
            if (places.Count == 0 && HasOwnWidgets(type)) problems.Add($"{type.Name}: [Template(\"UI/..\")] must say which template it is bound to.");
            foreach (var at in places)
            {
                if (!opened.TryGetValue(at.Path, out var template)) opened[at.Path] = template = open(at.Path);
                if (template is null)
                {
                    problems.Add($"{type.Name}: there is no template \"{at.Path}\".");
                    continue;
                }
                var root = at.Row == "" ? template : template.Find(at.Row) ?? template.FindDeep(at.Row);
                if (root is null) problems.Add($"{type.Name}: \"{at.Path}\" has no row \"{at.Row}\".");
                else foreach (var missing in WidgetBinder.FindMissing((IWidgetHolder)RuntimeHelpers.GetUninitializedObject(type), root))
                    problems.Add($"{type.Name}: {missing}");
            }
        }
        return problems;
    }

    static bool HasOwnWidgets(Type type) =>
        type.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Any(static m => m.IsDefined(typeof(AtAttribute)));
}
