namespace Bannerhall.Engine;

/// <summary>
/// Fills a field with a widget of the holder's template: <c>[At("top/name_txt")] public Label name_txt;</c>.
/// Without a path the node is found by the field's name, which must be unique below the root.
/// A field that is a list takes the component of every child of the node, in order.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AtAttribute(string path = "") : Attribute
{
    public string Path { get; } = path;
}

/// <summary>
/// Names the template a holder is bound to, and the row inside it when it holds a row's widgets. A partial class gets a field for each widget;
/// <see cref="AtAttribute"/> is for those that need another name or type.
/// A class that stands for rows of several templates names them all, and declares itself what they share.
/// </summary>
/// <param name="path">As the game loads it: "UI/AuctionUI/AuctionUI".</param>
[AttributeUsage(AttributeTargets.Class, Inherited = false, AllowMultiple = true)]
public sealed class TemplateAttribute(string path, string row = "") : Attribute
{
    public string Path { get; } = path;
    public string Row { get; } = row;
}

/// <summary>A class with <see cref="AtAttribute"/> fields; the generator writes the method.</summary>
public interface IWidgetHolder
{
    void BindWidgets(WidgetBinder binder);
}

/// <summary>Finds the widgets of one holder below a root and keeps a list of what it did not find.</summary>
public sealed class WidgetBinder
{
    readonly SceneObject? root;
    List<string>? missing;
    Dictionary<string, (SceneObject First, int Count)>? names;

    WidgetBinder(SceneObject? root) => this.root = root;

    /// <summary>Fills the holder's fields and reports everything missing at once, as errors in the log.</summary>
    /// <returns>Whether every widget was there.</returns>
    public static bool Bind(IWidgetHolder holder, SceneObject root)
    {
        var missing = FindMissing(holder, root);
        foreach (var problem in missing) Log.Error($"{holder.GetType().Name}: {problem}");
        return missing.Count == 0;
    }

    /// <summary>Fills the holder's fields and returns what is missing, one sentence each.</summary>
    public static IReadOnlyList<string> FindMissing(IWidgetHolder holder, SceneObject root)
    {
        var binder = new WidgetBinder(root);
        holder.BindWidgets(binder);
        return binder.missing ?? [];
    }

    /// <summary>Empties the holder's fields.</summary>
    public static void Forget(IWidgetHolder holder) => holder.BindWidgets(new WidgetBinder(null));

    /// <summary>Called by generated code.</summary>
    public T Get<T>(string path, string field) where T : class => Node(path, field) is { } node ? Part<T>(node, field)! : null!;

    /// <summary>Called by generated code for fields that are lists: the part of every child.</summary>
    public List<T> GetEach<T>(string path, string field) where T : class
    {
        List<T> found = [];
        if (Node(path, field) is not { } node) return found;
        foreach (var child in node.Transform.Children)
            if (Part<T>(child.Object, field) is { } part) found.Add(part);
        return found;
    }

    SceneObject? Node(string path, string field)
    {
        if (root is null) return null;
        if (path == ".") return root;
        if (path != "")
        {
            var exact = root.Find(path);
            if (exact is null) Miss($"{field}: there is no \"{path}\" below \"{root.Name}\".");
            return exact;
        }
        if (names is null) Name(root, names = new(StringComparer.Ordinal));
        var (only, count) = names.GetValueOrDefault(field);
        if (count != 1)
            Miss(count == 0
                ? $"{field}: nothing below \"{root.Name}\" has this name."
                : $"{field}: {count} nodes below \"{root.Name}\" have this name; give a path.");
        return only;
    }

    static void Name(SceneObject below, Dictionary<string, (SceneObject First, int Count)> names)
    {
        foreach (var child in below.Transform.Children)
        {
            var o = child.Object;
            names[o.Name] = names.TryGetValue(o.Name, out var known) ? (known.First, known.Count + 1) : (o, 1);
            Name(o, names);
        }
    }

    T? Part<T>(SceneObject node, string field) where T : class
    {
        if (typeof(T) == typeof(SceneObject)) return (T)(object)node;
        if (typeof(T) == typeof(Transform)) return (T)(object)node.Transform;
        var part = node.Get<T>();
        if (part is null) Miss($"{field}: \"{node.Name}\" has no {typeof(T).Name}.");
        return part;
    }

    void Miss(string problem) => (missing ??= []).Add(problem);
}
