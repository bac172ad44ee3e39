using System.Globalization;
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>One line of a template with its styles worked in: what the layout places and what becomes a scene object.</summary>
public sealed class UiNode
{
    readonly Dictionary<string, (UiWord Word, UiLine Line)> values = new(StringComparer.Ordinal);

    internal UiNode(UiLine line, string name, UiNode? owner)
    {
        Line = line;
        Name = name;
        Owner = owner;
    }

    /// <summary>Where it was written, for errors and warnings.</summary>
    public UiLine Line { get; }

    /// <summary>"" for a group that only the layout knows.</summary>
    public string Name { get; }

    /// <summary>The node it is a child of in the game.</summary>
    public UiNode? Owner { get; internal set; }

    /// <summary>Its children in the game, in order.</summary>
    public List<UiNode> Children { get; } = [];

    /// <summary>What it lays out: its children, groups, and nodes that asked to stand <c>in</c> it.</summary>
    public List<UiNode> Cells { get; } = [];

    public List<UiWord> Parts { get; } = [];

    /// <summary>Kind Text, Sample or TextId; null when the node has no text of its own.</summary>
    public UiWord? Text { get; internal set; }

    /// <summary>Came with a style, not from the screen's own lines.</summary>
    public bool IsPiece { get; internal set; }

    public bool IsGroup => Name == "";

    /// <summary>Its place on the design screen: x to the right, y down, (0, 0) in the centre.</summary>
    public Box Box { get; internal set; }

    /// <summary>The point its children's positions count from.</summary>
    public Vector2 Origin { get; internal set; }

    internal Vector2 Wanted;      // the size the layout measured

    /// <summary>How the game finds it from the root.</summary>
    public string Path => Owner?.Owner is null ? Name : $"{Owner.Path}/{Name}";

    public bool Has(string key) => values.TryGetValue(key, out var given) && given.Word.Value != "";
    public string? Get(string key) => values.TryGetValue(key, out var given) ? given.Word.Value : null;
    public string Get(string key, string otherwise) => Get(key) ?? otherwise;

    public float Number(string key, float otherwise = 0)
    {
        if (Get(key) is not { } value) return otherwise;
        if (float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;
        throw Fault(key, $"{key}= takes a number, not \"{value}\".");
    }

    /// <summary>Numbers between commas (or an x, as in 170x66); one number stands for all.</summary>
    public float[]? Numbers(string key, int count)
    {
        if (Get(key) is not { } value) return null;
        var parts = value.Split(',', 'x');
        var numbers = new float[count];
        for (var i = 0; i < count; i++)
        {
            var part = parts.Length == 1 ? parts[0] : parts.Length == count ? parts[i] : parts.Length == 2 && count == 4 ? parts[i % 2] : "";
            if (!float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw Fault(key, $"{key}= takes {count} numbers, not \"{value}\".");
        }
        return numbers;
    }

    public Vector2? Pair(string key) => Numbers(key, 2) is { } pair ? new Vector2(pair[0], pair[1]) : null;

    /// <summary>Points at the word that gave the key its value, be it in the screen or in the theme.</summary>
    public TemplateException Fault(string key, string message) =>
        values.TryGetValue(key, out var given) ? new TemplateException(given.Line, given.Word, message) : new TemplateException(Line, message);

    internal void Set(string key, string value, UiLine line, UiWord word) => values[key] = (word with { Key = key, Value = value }, line);
}

/// <summary>A rectangle with y down.</summary>
public readonly record struct Box(float Left, float Top, float Width, float Height)
{
    public float Right => Left + Width;
    public float Bottom => Top + Height;
    public Vector2 Center => new(Left + Width / 2, Top + Height / 2);

    public static Box Around(Vector2 center, Vector2 size) => new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);

    public Box Inside(float left, float top, float right, float bottom) =>
        new(Left + left, Top + top, Math.Max(0, Width - left - right), Math.Max(0, Height - top - bottom));

    public bool Overlaps(Box other, float by = 0) =>
        Left + by < other.Right && other.Left + by < Right && Top + by < other.Bottom && other.Top + by < Bottom;

    public bool Holds(Box other, float spare = 0) =>
        other.Left >= Left - spare && other.Top >= Top - spare && other.Right <= Right + spare && other.Bottom <= Bottom + spare;
}
