namespace Bannerhall.Engine;

/// <summary>What the window does beside showing what cameras see.</summary>
public interface IPictureDrawer
{
    void Blit(Texture source, RenderTexture destination, Material? material, int pass);

    /// <inheritdoc cref="Graphics.Prepare(Texture)"/>
    void Prepare(Texture texture);

    /// <inheritdoc cref="Graphics.IsPrepared"/>
    bool IsPrepared { get; }
}

/// <summary>What the game asks of the window that draws it. Without a window nothing is drawn and nothing fails.</summary>
public static class Graphics
{
    static readonly PerGame<IPictureDrawer?> drawer = new();

    public static IPictureDrawer? Drawer { get => drawer.Value; set => drawer.Value = value; }

    /// <summary>Draws the whole source over the whole destination, plainly or through a pass of a material's shader.</summary>
    public static void Blit(Texture source, RenderTexture destination, Material? material = null, int pass = 0) =>
        drawer.Value?.Blit(source, destination, material, pass);

    /// <summary>Says that a texture will be drawn soon: the window makes it ready beside the game. Any thread of the game may call it.</summary>
    public static void Prepare(Texture texture) => drawer.Value?.Prepare(texture);

    public static void Prepare(Material material)
    {
        foreach (var texture in material.Textures) Prepare(texture);
    }

    /// <summary>Whether all that was prepared can be drawn at once.</summary>
    public static bool IsPrepared => drawer.Value?.IsPrepared ?? true;
}
