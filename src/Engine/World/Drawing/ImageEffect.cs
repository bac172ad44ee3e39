namespace Bannerhall.Engine;

/// <summary>Changes the finished picture of the camera on the same object. Effects run in the order they were added.</summary>
public abstract class ImageEffect : Component
{
    /// <summary>Draws the source into the destination with <see cref="Graphics.Blit"/>.</summary>
    public abstract void OnRenderImage(RenderTexture source, RenderTexture destination);
}
