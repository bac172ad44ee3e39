namespace Bannerhall.Game;

/// <summary>The sky behind the tower: earth beside its foot, stars beside its crown. It passes more slowly than the storeys.</summary>
public sealed class TrialSky : Component
{
    /// <summary>How far the roof stands out above the storeys, and the hill below them.</summary>
    public const float Crown = 240, Foot = 260;

    Panel? tower;
    float length;

    public static float LengthOf(int storeys, float storey) => Crown + storeys * storey + Foot;

    public void Follow(Panel tower, float length) => (this.tower, this.length) = (tower, length);

    protected override void LateUpdate()
    {
        if (tower.Alive() is not { } panel) return;
        var passed = Maths.Clamp01((Crown - panel.ClipOffset.Y) / (length - panel.ViewSize.Y));
        var (sky, root) = (Object.Get<Widget>()!, UiRoot.Current!);
        var scale = MathF.Max(1, root.ActiveWidth / sky.Width);
        var reach = (sky.Height * scale - root.ActiveHeight) / 2;
        Transform.LocalScale = new(scale);
        Transform.LocalPosition = Transform.LocalPosition with { Y = float.Lerp(-reach, reach, passed) };
    }
}
