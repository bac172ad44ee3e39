namespace Bannerhall.Engine;

/// <summary>What the marks read so far make of the characters that follow: their colour, and whether they are struck out.</summary>
ref struct TextInk
{
    readonly Span<Color> colors;
    readonly Color top, bottom;
    readonly TextColors? shown;
    int depth, strikes;

    /// <param name="room">For the colours that may be open at once; a mark beyond them is passed over.</param>
    public TextInk(Span<Color> room, in TextStyle style)
    {
        colors = room;
        (top, bottom, shown) = (style.Top, style.Bottom, style.Colors);
        colors[0] = Shown(style.Color);
        Shade();
    }

    public uint Top { get; private set; }
    public uint Bottom { get; private set; }
    public readonly bool IsStruck => strikes > 0;

    public void Take(MarkupKind kind, Color color)
    {
        switch (kind)
        {
            case MarkupKind.Color when depth < colors.Length - 1: colors[++depth] = Shown(color); break;
            case MarkupKind.EndColor when depth > 0: depth--; break;
            case MarkupKind.Strike: strikes++; break;
            case MarkupKind.EndStrike when strikes > 0: strikes--; break;
        }
        Shade();
    }

    readonly Color Shown(Color named) => shown?[named] ?? named;

    void Shade() => (Top, Bottom) = ((colors[depth] * top).ToRgba32(), (colors[depth] * bottom).ToRgba32());
}
