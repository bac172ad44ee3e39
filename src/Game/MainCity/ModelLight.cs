namespace Bannerhall.Game;

/// <summary>Models that stand on a screen are drawn in the light that their row asks for.</summary>
static class ModelLight
{
    /// <param name="light">"red,green,blue,alpha", each from 0 to 255; empty leaves the model as it is.</param>
    public static void Apply(SceneObject model, string? light)
    {
        if (Util.SplitStr_commn(light) is not [var r, var g, var b, var a]) return;
        Util.ChangeShader(model, Color.FromBytes(byte.Parse(r), byte.Parse(g), byte.Parse(b), byte.Parse(a)));
    }
}
