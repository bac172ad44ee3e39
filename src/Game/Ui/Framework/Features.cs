using System.Reflection;

namespace Bannerhall.Game;

/// <summary>
/// Reaches features by name that may still be missing: <c>Features.Open("OpenArenaFace")</c> calls the facade,
/// <c>Features.Ask("arenaData.NotifyArena")</c> asks a data mirror. What nobody has added yet stays closed and says no.
/// </summary>
public static class Features
{
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy;

    /// <summary>Opens, or closes, a screen through the facade.</summary>
    /// <returns>False when there is no such screen yet.</returns>
    public static bool Open(string operation, params object?[] arguments) => Call(ZORUR.FaceCenter, operation, arguments, out _);

    /// <summary>Whether the facade has such an operation yet.</summary>
    public static bool Has(string operation) => typeof(FaceCenter).GetMember(operation, Members).Length > 0;

    /// <summary>Whether there is such a mirror or manager yet.</summary>
    public static bool Knows(string owner) => Owner(owner) != null;

    /// <summary>A yes-or-no question to a data mirror; null when nobody can answer it yet.</summary>
    /// <param name="question">
    /// The mirror's field in <see cref="GameDataMgr"/>, or a manager's in <see cref="ZORUR"/>, and its method or property. Plain arguments may follow it:
    /// "activityData.GetActivityRedPoint 16", "boxRewardData.IsHaveUnReceiveBox bt_star".
    /// </param>
    public static bool? Ask(string question, params object?[] arguments) => Find(question, arguments) is bool answer ? answer : null;

    /// <summary>What a mirror's method, property or field gives; null when it is missing.</summary>
    public static object? Find(string question, params object?[] arguments)
    {
        if (question.Split(' ') is [var asked, _, ..] words)
        {
            question = asked;
            arguments = [.. words.Skip(1).Select(static word => int.TryParse(word, out var number) ? (object)number : word)];
        }
        var parts = question.Split('.');
        var owner = Owner(parts[0]);
        for (var i = 1; i < parts.Length - 1 && owner != null; i++) owner = Member(owner, parts[i], []);
        return owner == null ? null : Member(owner, parts[^1], arguments);
    }

    /// <summary>A number of a mirror; 0 when it is missing.</summary>
    public static double Number(string question, params object?[] arguments) =>
        Find(question, arguments) is IConvertible number ? Convert.ToDouble(number, System.Globalization.CultureInfo.InvariantCulture) : 0;

    /// <summary>Writes a mirror's field or property, such as what the next screen opens with.</summary>
    /// <returns>False when there is none yet.</returns>
    public static bool Set(string member, object value)
    {
        var parts = member.Split('.');
        if (Owner(parts[0]) is not { } mirror) return false;
        var (field, property) = (mirror.GetType().GetField(parts[1], Members), mirror.GetType().GetProperty(parts[1], Members));
        if ((field?.FieldType ?? property?.PropertyType) is not { } type) return false;
        var fitting = type.IsEnum ? Enum.ToObject(type, value) : Convert.ChangeType(value, type, System.Globalization.CultureInfo.InvariantCulture);
        field?.SetValue(mirror, fitting);
        property?.SetValue(mirror, fitting);
        return true;
    }

    /// <summary>Has a network handler ask the server: <c>Features.Request("MsgShop.ReqShopExchangeTimes", goods, type)</c>.</summary>
    /// <returns>False when there is no such handler yet, or when it says that it sent nothing.</returns>
    public static bool Request(string operation, params object?[] arguments)
    {
        var parts = operation.Split('.');
        return typeof(Features).Assembly.GetType("Bannerhall.Game." + parts[0])?.GetProperty("Instance", Members)?.GetValue(null) is { } handler
            && Call(handler, parts[1], arguments, out var answer) && answer is not false;
    }

    /// <summary>Hands a value to a mirror's method, property or field: <c>Features.Tell("vipData.rechargeCount", text)</c>.</summary>
    public static void Tell(string where, object? value)
    {
        var parts = where.Split('.');
        if (typeof(GameDataMgr).GetField(parts[0])?.GetValue(ZORUR.GameDataMgr) is not { } mirror || Call(mirror, parts[1], [value], out _)) return;
        if (mirror.GetType().GetProperty(parts[1], Members) is { } property) property.SetValue(mirror, As(property.PropertyType, value));
        else if (mirror.GetType().GetField(parts[1], Members) is { } field) field.SetValue(mirror, As(field.FieldType, value));

        static object? As(Type type, object? value) =>
            type.IsInstanceOfType(value) ? value : type.IsEnum ? Enum.ToObject(type, value!) : Convert.ChangeType(value, type, System.Globalization.CultureInfo.InvariantCulture);
    }

    /// <summary>What an open screen's method, property or field gives; null when there is none.</summary>
    public static object? FromScreen(PanelID id, string member) => ZORUR.UIMgr.GetMediator(id) is { } screen ? Member(screen, member, []) : null;

    /// <summary>A member of something that a mirror gave.</summary>
    public static object? Read(object? owner, string member) => owner == null ? null : Member(owner, member, []);

    /// <summary>A data mirror, or else a manager.</summary>
    static object? Owner(string name) =>
        typeof(GameDataMgr).GetField(name)?.GetValue(ZORUR.GameDataMgr) ?? typeof(ZORUR).GetField(name, BindingFlags.Instance | BindingFlags.NonPublic)?.GetValue(ZORUR.zad);

    static object? Member(object owner, string name, object?[] arguments)
    {
        if (Call(owner, name, arguments, out var answer)) return answer;
        if (owner.GetType().GetProperty(name, Members) is { } property) return property.GetValue(owner);
        return owner.GetType().GetField(name, Members)?.GetValue(owner);
    }

    static bool Call(object owner, string name, object?[] given, out object? answer)
    {
        answer = null;
        // Of several forms the one made for exactly these arguments is meant: an activity's type is no activity's id.
        foreach (var method in owner.GetType().GetMethods(Members).Where(method => method.Name == name).OrderByDescending(method => IsMadeFor(method, given)))
        {
            if (!Fit(method.GetParameters(), given, out var arguments)) continue;
            answer = method.Invoke(owner, BindingFlags.DoNotWrapExceptions, null, arguments, null);
            return true;
        }
        return false;
    }

    static bool IsMadeFor(MethodInfo method, object?[] given) =>
        method.GetParameters() is var wanted && wanted.Length == given.Length && wanted.Zip(given).All(static pair => pair.First.ParameterType.IsInstanceOfType(pair.Second));

    /// <summary>Numbers and names become the enumeration or width that a parameter has; parameters with defaults may be left out.</summary>
    static bool Fit(ParameterInfo[] wanted, object?[] given, out object?[] arguments)
    {
        // Some take all they get as one list.
        if (wanted is [var list] && list.ParameterType == typeof(object[]) && given is not [object?[]])
        {
            arguments = [given];
            return true;
        }
        arguments = new object?[wanted.Length];
        if (given.Length > wanted.Length) return false;
        for (var i = 0; i < wanted.Length; i++)
        {
            if (i >= given.Length)
            {
                if (!wanted[i].HasDefaultValue) return false;
                arguments[i] = wanted[i].DefaultValue;
                continue;
            }
            var type = wanted[i].ParameterType;
            if (given[i] is null ? type.IsValueType : !type.IsInstanceOfType(given[i]))
            {
                if (given[i] is string name && type.IsEnum && Enum.TryParse(type, name, out var member))
                {
                    arguments[i] = member;
                    continue;
                }
                if (given[i] is not (int or uint or Enum)) return false;
                if (type.IsEnum) arguments[i] = Enum.ToObject(type, given[i]!);
                else if (type.IsPrimitive && type != typeof(bool)) arguments[i] = Convert.ChangeType(given[i], type, System.Globalization.CultureInfo.InvariantCulture);
                else return false;
            }
            else arguments[i] = given[i];
        }
        return true;
    }
}
