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
        KeepShape();
        return true;
    }

    /// <summary>A place of another shape than the stage's picture shows the middle of it, unstretched.</summary>
    void KeepShape()
    {
        if (mainTexture_ is not { Width: > 0, Height: > 0 } picture || Width <= 0 || Height <= 0) return;
        var share = Width * picture.Height / (float)(Height * picture.Width);
        UvRect = share < 1 ? new Rect((1 - share) / 2, 0, share, 1) : new Rect(0, (1 - 1 / share) / 2, 1, 1 / share);
    }

    public void UnBind()
    {
        UIModelDisplayMgr.Instance.UnbindUIFBXSprite(type);
        (mainTexture_, type) = (null, UIModelDisplayType.MDT_End);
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
