namespace Bannerhall.Game;

/// <summary>
/// On a list's clipping panel: its window is as high as the rows need. It grows with the list up to the height that the
/// template gives it, and doesn't shrink again, so that no button leaves the player's finger.
/// </summary>
public sealed class FitsList : Component
{
    const float Least = 340;

    float whole;

    /// <param name="rows">The height of all rows.</param>
    public void Fit(float rows)
    {
        var panel = Object.Get<Panel>()!;
        var (isFirst, before) = (whole == 0, panel.ClipSize.Y);
        if (isFirst) whole = before;
        var height = Math.Clamp(rows + 2 * panel.ClipSoftness.Y, Math.Min(Least, whole), whole);
        if (!isFirst && height <= before || Object.Transform.Parent?.Object.GetAbove<Panel>() is not { } screen) return;
        var middle = panel.ClipCenter.Y + panel.ClipOffset.Y;
        for (var at = Transform; at != screen.Transform && at != null; at = at.Parent) middle += at.LocalPosition.Y;
        panel.ClipSize = panel.ClipSize with { Y = height };
        foreach (var part in screen.Transform.Children) Move(part, middle, before / 2, (height - before) / 2);
    }

    /// <summary>What stands above the list goes up, what stands below goes down, and what lies around it grows.</summary>
    void Move(Transform part, float middle, float half, float way)
    {
        if (part == Transform) return;
        var at = part.LocalPosition.Y - middle;
        if (MathF.Abs(at) >= half)
        {
            part.LocalPosition += new Vector3(0, at > 0 ? way : -way, 0);
            return;
        }
        if (part.Object.Get<Widget>() is { } widget)
        {
            if (widget.Height < 2 * half) return;
            widget.Height += (int)(2 * way);
        }
        foreach (var child in part.Children) Move(child, -at, half, way);
    }
}
