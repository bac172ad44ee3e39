namespace Bannerhall.Engine;

/// <summary>Keeps its widget just large enough to cover the screen, in its own proportions. For backdrops.</summary>
public sealed class CoverScreen : Component
{
    float proportion;

    protected override void OnEnable()
    {
        if (UiRoot.Current.Alive() is not { } root) return;
        root.Resized += Fit;
        Fit();
    }

    protected override void OnDisable()
    {
        if (UiRoot.Current.Alive() is { } root) root.Resized -= Fit;
    }

    void Fit()
    {
        if (UiRoot.Current.Alive() is not { } root || Get<Widget>() is not { } widget) return;
        if (proportion == 0) proportion = widget.Width / (float)Math.Max(1, widget.Height);
        var width = MathF.Max(root.ActiveWidth, root.ActiveHeight * proportion);
        (widget.Width, widget.Height) = ((int)MathF.Ceiling(width), (int)MathF.Ceiling(width / proportion));
    }
}
