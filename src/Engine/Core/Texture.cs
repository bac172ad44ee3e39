namespace Bannerhall.Engine;

/// <summary>
/// A picture for drawing: by the name of an asset, by encoded bytes (PNG), or by pixels. The window hands it to
/// the graphics card when it is first drawn.
/// </summary>
public class Texture(string name, int width = 0, int height = 0)
{
    public string Name { get; } = name;
    public int Width { get; set; } = width;
    public int Height { get; set; } = height;

    /// <summary>The picture as a PNG file, or null.</summary>
    public byte[]? Encoded { get; init; }

    /// <summary>Four bytes a pixel (red, green, blue, opacity), from the top left corner; or null.</summary>
    public byte[]? Pixels { get; set; }

    /// <summary>Count this up after changing <see cref="Pixels"/>.</summary>
    public int Version { get; set; }

    /// <summary>No pixel lets anything through. The window finds out when it reads the picture.</summary>
    public bool IsOpaque { get; set; }

    /// <summary>Repeat outside 0 to 1 instead of holding the edge.</summary>
    public bool Repeats { get; init; }

    public override string ToString() => Name;
}
