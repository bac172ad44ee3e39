namespace Bannerhall.Game;

/// <summary>Puts one of a model's textures on, for all who share its material.</summary>
public sealed class Skin : Component
{
    public Texture[] skins = [];

    public Skin() => Enabled = false;

    /// <param name="skinID">Counted from 1; a texture that the model lacks leaves it as it is.</param>
    public void InitSkin(int skinID, Renderer? renderer)
    {
        if (renderer.Alive()?.SharedMaterial is { } material && skinID >= 1 && skinID <= skins.Length) material.MainTexture = skins[skinID - 1];
        Object.Destroy(this);
    }
}
