namespace Bannerhall.Game;

/// <summary>
/// Shows models on a screen: <c>view.hero_fbx.Bind(MDT_Heros)</c> when it opens, <c>UnBind()</c> when it closes. Nodes
/// whose names end in "_fbx" carry one.
/// </summary>
public sealed class UIFBXDisplaySprite : Picture
{
    Texture? mainTexture_;

    public UIModelDisplayType type { get; private set; } = UIModelDisplayType.MDT_End;

    public override Texture? MainTexture
    {
        get
        {
            ShaderName = "Unlit/Transparent Colored10";
            return mainTexture_;
        }
        set => mainTexture_ = value;
    }

    public bool Bind(UIModelDisplayType type)
    {
        this.type = type;
        if (!UIModelDisplayMgr.Instance.BindUIFBXSprite(type, this)) return false;
        // Shows the middle of the stage that has this sprite's shape, so that nobody looks squeezed.
        var shape = Width * mainTexture_!.Height / ((float)Height * mainTexture_.Width);
        var (width, height) = (MathF.Min(1, shape), MathF.Min(1, 1 / shape));
        UvRect = new Rect((1 - width) / 2, (1 - height) / 2, width, height);
        return true;
    }

    public void UnBind()
    {
        UIModelDisplayMgr.Instance.UnbindUIFBXSprite(type);
        UIModelDisplayMgr.Instance.BringBack(type, this);
        (mainTexture_, type) = (null, UIModelDisplayType.MDT_End);
    }

    /// <summary>Moves a model of the stage to where the screen has its place, as the stage's camera sees it.</summary>
    public void Stand(SceneObject model, SceneObject place)
    {
        var seen = Transform.ToLocal(place.Transform.Position);
        var unit = UIModelDisplay.NormalSize * 2 / Height;
        model.Transform.LocalPosition = new Vector3(-seen.X * unit, seen.Y * unit, 0);
    }

    /// <summary>Has what it shows drawn anew.</summary>
    public void RefreshDrawCall()
    {
        Object.Active = false;
        Object.Active = true;
    }

    // A screen that goes without closing must not keep the stage's camera running.
    protected override void OnDestroyed()
    {
        if (type != UIModelDisplayType.MDT_End) UnBind();
        base.OnDestroyed();
    }
}
