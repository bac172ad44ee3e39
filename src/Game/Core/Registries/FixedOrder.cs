using System.Reflection;

namespace Bannerhall.Game;

/// <summary>
/// The order in which the fields of a registry are filled and reset, written as a text of steps:
/// "heroData" makes the field's object, "zhengbaManager=instance" takes the one its class keeps, and
/// "heroData.Reset" calls its method.
/// </summary>
sealed class FixedOrder
{
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy;

    readonly Action<object>[] steps;

    public FixedOrder(Type registry, string order) => steps = [.. Words(order).Select(step => Step(registry, step))];

    /// <summary>The same, and then every object that the order doesn't name is made: only who needs others has to stand in it.</summary>
    public static FixedOrder OfAll(Type registry, string order)
    {
        var named = Words(order).Select(static step => step.Split('.', '=')[0]).ToHashSet();
        var rest = registry.GetFields(Members | BindingFlags.DeclaredOnly).Where(field => field.FieldType.IsClass && !named.Contains(field.Name));
        return new(registry, string.Join(' ', [order, .. rest.Select(static field => field.Name)]));
    }

    static string[] Words(string order) => order.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    public void Run(object registry)
    {
        foreach (var step in steps) step(registry);
    }

    static Action<object> Step(Type registry, string step)
    {
        var end = step.AsSpan().IndexOfAny('.', '=');
        var name = end < 0 ? step : step[..end];
        var field = registry.GetField(name, Members) ?? throw new MissingFieldException(registry.Name, name);

        if (end < 0) return owner => field.SetValue(owner, Activator.CreateInstance(field.FieldType, nonPublic: true));

        var member = step[(end + 1)..];
        if (step[end] == '.')
        {
            var method = field.FieldType.GetMethod(member, Members, [])
                ?? throw new MissingMethodException($"{registry.Name}: {field.FieldType.Name} has no method {member}() without arguments.");
            return owner => method.Invoke(field.GetValue(owner), BindingFlags.DoNotWrapExceptions, null, null, null);
        }

        const BindingFlags Shared = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy;
        var instance = field.FieldType.GetProperty(member, Shared)
            ?? throw new MissingMemberException($"{registry.Name}: {field.FieldType.Name} has no static property {member}.");
        return owner => field.SetValue(owner, instance.GetValue(null, BindingFlags.DoNotWrapExceptions, null, null, null));
    }
}
