namespace Bannerhall.Engine;

/// <summary>What the window does for image effects.</summary>
public interface IPictureDrawer
{
    void Blit(Texture source, RenderTexture destination, Material? material, int pass);
}

/// <summary>Drawing one picture into another. Without a window nothing is drawn and nothing fails.</summary>
public static class Graphics
{
    static readonly PerGame<IPictureDrawer?> drawer = new();

    public static IPictureDrawer? Drawer { get => drawer.Value; set => drawer.Value = value; }

    /// <summary>Draws the whole source over the whole destination, plainly or through a pass of a material's shader.</summary>
    public static void Blit(Texture source, RenderTexture destination, Material? material = null, int pass = 0) =>
        drawer.Value?.Blit(source, destination, material, pass);
}
