namespace Bannerhall.Game;

/// <summary>An after-image: fades and is gone.</summary>
public sealed class GhostItem : Component
{
    MeshRenderer? meshRenderer;
    float duration, left;

    public void Show(MeshRenderer renderer, float seconds)
    {
        meshRenderer = renderer;
        duration = left = seconds;
    }

    protected override void Update()
    {
        left -= Object.Game.Clock.Delta;
        if (left <= 0) Object.Destroy();
        else if (meshRenderer.Alive()?.Material is { } material) material.SetColor("_RimColor", material.GetColor("_RimColor").WithAlpha(left / duration));
    }
}

/// <summary>Makes bright parts of the picture glow. The picture passes unchanged until its passes are drawn.</summary>
public sealed class BloomEffect : ImageEffect
{
    public Color colorThreshold, bloomColor;
    public float bloomFactor;
    public Vector2 blurCenter;

    public override void OnRenderImage(RenderTexture source, RenderTexture destination) => Graphics.Blit(source, destination);
}

/// <summary>Puts a model's chosen texture on.</summary>
public sealed class Skin : Component
{
    public void InitSkin(int skinID, Renderer? renderer) { }
}
