namespace Bannerhall.Engine;

/// <summary>How the colours that texts name look on the ground they are written on: the green of a gain is darker on paper.</summary>
public sealed class TextColors
{
    readonly Dictionary<uint, Color> shown = [];

    /// <summary>The colour to write in. One that nobody listed looks as it is named.</summary>
    public Color this[Color named]
    {
        get => shown.TryGetValue(Key(named), out var color) ? color.WithAlpha(named.A) : named;
        internal set => shown[Key(named)] = value;
    }

    static uint Key(Color color) => color.WithAlpha(1).ToRgba32();
}
