namespace Bannerhall.Game;

/// <summary>How brightly a figure on show is lit, and whether it has turned to stone. It may be told before the figure is there.</summary>
sealed class FigureLight(Color bright, Color dark)
{
    (bool IsLit, bool IsStone) look = (true, false);

    public void Set(SceneObject? model, bool isLit, bool isStone)
    {
        if (look == (isLit, isStone)) return;
        look = (isLit, isStone);
        Fall(model);
    }

    public void Fall(SceneObject? model)
    {
        if (model.Alive() is { } body) JSUtil.ChangeShader(body, look.IsLit ? bright : dark, look.IsStone, Shader.Tinted, Shader.Character);
    }
}
