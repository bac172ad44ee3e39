namespace Bannerhall.Game;

// Character models in their usual look and in grey.

partial class Util
{
    /// <summary>Draws the parts of a model that use one shader with another one, in a colour.</summary>
    public static void ChangeShader(SceneObject obj, Color color, string newShaderName = Shader.Tinted, string oldshaderName = Shader.Character)
    {
        if (Shader.Find(newShaderName) is not { } shader) return;
        foreach (var renderer in obj.GetAllBelow<SkinnedRenderer>())
        {
            if (!Array.Exists(renderer.SharedMaterials, material => material.Shader.Name == oldshaderName)) continue;
            foreach (var material in renderer.Materials)
            {
                if (material.Shader.Name != oldshaderName) continue;
                material.Shader = shader;
                material.SetColor("_Color", color);
            }
        }
    }
}

partial class JSUtil
{
    const string GreyAmount = "_MyShihuachengdu";

    /// <summary>Turns a model grey, or back to its usual look. What is hidden now looks so when it shows.</summary>
    public static void ChangeShader(SceneObject obj, Color color, bool isHui, string newShaderName, string oldshaderName)
    {
        var grey = Shader.Find(Shader.Character);
        var shader = isHui ? grey : Shader.Find(newShaderName);
        if (shader == null) return;
        foreach (var material in obj.GetAllBelow<SkinnedRenderer>(includeInactive: true).SelectMany(static renderer => renderer.Materials))
        {
            var name = material.Shader.Name;
            if (name == oldshaderName || name == (isHui ? newShaderName : Shader.Character)) material.Shader = shader;
            material.SetFloat(GreyAmount, isHui ? 1 : 0);
            if (!isHui)
            {
                material.Color = color;
                continue;
            }
            material.SetColor("_RimColor", Color.Clear);
            material.SetFloat("_Mylight", 0);
        }
    }
}
