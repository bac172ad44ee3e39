namespace Bannerhall.Game;

/// <summary>An effect on a camera's finished picture, drawn through a shader of its own.</summary>
public abstract class PostEffectBase : ImageEffect
{
    /// <summary>The given material when it draws with that shader, else a new one; null without a shader.</summary>
    public static Material? CheckShaderAndCreateMaterial(Shader? shader, Material? material)
    {
        if (shader is not { IsSupported: true }) return null;
        return ReferenceEquals(material?.Shader, shader) ? material : new Material(shader);
    }
}

/// <summary>Brightness, saturation and contrast.</summary>
public sealed class PostEffect_Bright : PostEffectBase
{
    Material? brightMaterial;

    public Shader? brightShader = Shader.Find(Shader.Bright);
    public float brightness, saturation = 1, contrast = 1;

    public Material? material => brightMaterial = CheckShaderAndCreateMaterial(brightShader, brightMaterial);

    public override void OnRenderImage(RenderTexture source, RenderTexture destination)
    {
        var drawn = material;
        drawn?.SetFloat("_Brightness", brightness);
        drawn?.SetFloat("_Saturation", saturation);
        drawn?.SetFloat("_Contrast", contrast);
        Graphics.Blit(source, destination, drawn);
    }
}

/// <summary>Lets the bright parts of the picture glow, most around a point.</summary>
public sealed class BloomEffect : PostEffectBase
{
    const int BrightParts = 0, Blur = 1, Composite = 2;

    Material? _Material;

    /// <summary>How often the size of the working pictures is halved.</summary>
    public int downSample = 1;
    public int samplerScale = 1;
    public Color colorThreshold = new(0.5f, 0.5f, 0.5f), bloomColor = Color.White;
    public float bloomFactor = 0.5f, lerp = 0.5f;
    public Vector2 blurCenter = new(0.5f);
    public Shader? curShader = Shader.Find(Shader.Bloom);

    public Material? material => _Material = CheckShaderAndCreateMaterial(curShader, _Material);

    public override void OnRenderImage(RenderTexture source, RenderTexture destination)
    {
        if (material is not { } drawn)
        {
            Graphics.Blit(source, destination);
            return;
        }
        var (width, height) = (source.Width >> downSample, source.Height >> downSample);
        var (a, b) = (RenderTexture.GetTemporary(width, height), RenderTexture.GetTemporary(width, height));
        Graphics.Blit(source, a);
        drawn.SetColor("_colorThreshold", colorThreshold);
        Graphics.Blit(a, b, drawn, BrightParts);
        drawn.SetVector("_offsets", new Vector4(0, samplerScale, 0, 0));
        Graphics.Blit(b, a, drawn, Blur);
        drawn.SetVector("_offsets", new Vector4(samplerScale, 0, 0, 0));
        Graphics.Blit(a, b, drawn, Blur);

        drawn.SetTexture("_BlurTex", b);
        drawn.SetColor("_bloomColor", bloomColor);
        drawn.SetFloat("_bloomFactor", bloomFactor);
        drawn.SetVector("_blurCenter", new Vector4(blurCenter, 0, 0));
        drawn.SetFloat("_lerp", lerp);
        Graphics.Blit(source, destination, drawn, Composite);
        RenderTexture.ReleaseTemporary(a);
        RenderTexture.ReleaseTemporary(b);
    }
}

/// <summary>Turns the picture grey while a boss is introduced.</summary>
public sealed class ShaderBossShow : ImageEffect
{
    Material? curMaterial;

    public Shader? curShader = Shader.Find(Shader.Grey);
    public float grayScaleAmount;

    public override void OnRenderImage(RenderTexture source, RenderTexture destination)
    {
        if (curShader != null) (curMaterial ??= new Material(curShader)).SetFloat("_LuminosityAmount", grayScaleAmount);
        Graphics.Blit(source, destination, curShader == null ? null : curMaterial);
    }

    protected override void OnStart()
    {
        if (curShader is { IsSupported: false }) Enabled = false;
    }

    protected override void OnDisable() => curMaterial = null;
    protected override void OnDestroyed() => Forget();

    public void Forget() => (curShader, curMaterial) = (null, null);
}
