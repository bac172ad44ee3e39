using System.Reflection;
using System.Runtime.CompilerServices;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// Something that is done wholly or not at all: <c>using var transaction = world.Begin(); ... transaction.Commit();</c>
/// Without the last line, everything is as it was before, and nobody has been told anything. Hold the gate.
/// </summary>
sealed class Transaction(StateShapes shapes, Action ended) : IDisposable
{
    readonly Dictionary<object, object> before = shapes.TakeBefore();
    readonly List<Action> later = [];
    bool isCommitted;

    /// <summary>Remembers how an object is now, with all that hangs on it. Call it before anybody changes it.</summary>
    public void Watch(object root)
    {
        var waiting = new Stack<object>();
        waiting.Push(root);
        while (waiting.TryPop(out var state))
            if (before.TryAdd(state, state)) before[state] = shapes.Copy(state, waiting);
    }

    /// <summary>How many objects it has copied.</summary>
    internal int Copied => before.Count;

    /// <summary>How an object will be again when this fails; null for one that stays as it is by then.</summary>
    internal object? CopyOf(object state) => before.GetValueOrDefault(state);

    /// <summary>Hears before it ends, and whether it does well. Tests look then whom it has changed.</summary>
    internal Action<bool>? Ending { get; set; }

    /// <summary>Does what can't be taken back once everything else is certain.</summary>
    public void Later(Action act) => later.Add(act);

    public void Commit()
    {
        Ending?.Invoke(true);
        isCommitted = true;
        shapes.GiveBack(before);
        ended();
        foreach (var act in later) act();
    }

    public void Dispose()
    {
        if (isCommitted) return;
        Ending?.Invoke(false);
        ended();
        // In place: whoever holds one of these objects goes on holding the right one.
        foreach (var (state, copy) in before) shapes.PutBack(state, copy);
        shapes.GiveBack(before);
    }
}

/// <summary>Knows what the objects are made of that hold the server's state.</summary>
sealed class StateShapes
{
    /// <param name="Fields">What is put back: all of them, those of base classes too.</param>
    /// <param name="Links">Those that lead to further state.</param>
    sealed record Shape(FieldInfo[] Fields, FieldInfo[] Links);

    static readonly Func<object, object> clone = typeof(object).GetMethod(nameof(MemberwiseClone),
        BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    /// <summary>Not a player's nor the world's, though they may be reached from there.</summary>
    static readonly Type[] others = [typeof(World), typeof(Session), typeof(LastAnswers), typeof(Robots), typeof(Robot),
        typeof(RobotAlliance), typeof(JsCfgBase), typeof(Agenda)];

    /// <summary>What a transaction keeps its copies in. Made anew for each request it would grow from nothing each time, by large blocks in the end.</summary>
    Dictionary<object, object>? spare;
    const int Usual = 100_000;

    public Dictionary<object, object> TakeBefore()
    {
        var taken = spare ?? new(ReferenceEqualityComparer.Instance);
        spare = null;
        return taken;
    }

    public void GiveBack(Dictionary<object, object> before)
    {
        if (before.Count > Usual) return;
        before.Clear();
        spare = before;
    }

    readonly Dictionary<Type, Shape> shapes = [];
    readonly Dictionary<Type, bool> links = [];

    /// <param name="found">Gets what the object leads to.</param>
    public object Copy(object state, Stack<object> found)
    {
        if (state is Array array)
        {
            if (IsLink(array.GetType().GetElementType()!))
                foreach (var element in array) Follow(element, found);
        }
        else Follow(ShapeOf(state.GetType()), state, found);
        return clone(state);
    }

    public void PutBack(object state, object copy)
    {
        if (state is Array array) Array.Copy((Array)copy, array, array.Length);
        else
            foreach (var field in ShapeOf(state.GetType()).Fields) field.SetValue(state, field.GetValue(copy));
    }

    void Follow(Shape shape, object from, Stack<object> found)
    {
        foreach (var link in shape.Links) Follow(link.GetValue(from), found);
    }

    void Follow(object? next, Stack<object> found)
    {
        if (next == null) return;
        var type = next.GetType();
        if (type.IsValueType) Follow(ShapeOf(type), next, found);      // a box of its own: only what it leads to counts
        else if (IsLink(type)) found.Push(next);
    }

    Shape ShapeOf(Type type)
    {
        if (shapes.TryGetValue(type, out var known)) return known;
        List<FieldInfo> fields = [];
        for (var level = type; level != null; level = level.BaseType)
            fields.AddRange(level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        // A method that somebody keeps leads to what it holds, such as a player. Its own variables stay as they are.
        var isMethod = type.IsSubclassOf(typeof(Delegate)) || type.IsDefined(typeof(CompilerGeneratedAttribute));
        return shapes[type] = new(isMethod ? [] : [.. fields], [.. fields.Where(field => IsLink(field.FieldType) && !IsView(field.FieldType))]);
    }

    /// <summary>The keys or values of a dictionary, which keeps them once somebody has asked: they have nothing of their own.</summary>
    static bool IsView(Type type) => type.IsGenericType
        && type.GetGenericTypeDefinition() is var kind && (kind == typeof(Dictionary<,>.KeyCollection) || kind == typeof(Dictionary<,>.ValueCollection));

    /// <summary>Whether a value of the type is state that can change, or leads to some.</summary>
    bool IsLink(Type type)
    {
        if (links.TryGetValue(type, out var known)) return known;
        links[type] = false;      // for a type that leads to itself
        return links[type] = type switch
        {
            { IsPrimitive: true } or { IsEnum: true } or { IsPointer: true } => false,
            { IsValueType: true } => ShapeOf(type).Links.Length > 0,
            { IsArray: true } or { IsInterface: true } => true,
            _ when typeof(Delegate).IsAssignableFrom(type) => true,
            _ => type == typeof(object) || type.Namespace == typeof(List<>).Namespace
                || type.Namespace?.StartsWith(nameof(Bannerhall), StringComparison.Ordinal) == true
                && !Array.Exists(others, other => other.IsAssignableFrom(type)),
        };
    }
}
