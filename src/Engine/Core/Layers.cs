namespace Bannerhall.Engine;

/// <summary>The named layers that cameras, lights and ray casts choose by.</summary>
public static class Layers
{
    public const string Default = "Default";

    static readonly string[] names =
    [
        Default, "UI", "Player", "SkillEffect", "CameraEffect", "Ground", "Ground2", "T4MObj", "UIBY3D", "Boss", "BossUI", "heroRt",
    ];

    public const uint Everything = uint.MaxValue;

    /// <summary>An unknown name counts as the default layer.</summary>
    public static uint Bit(string name) => 1u << Math.Max(0, Array.IndexOf(names, name));

    public static uint Mask(params ReadOnlySpan<string> layers)
    {
        var mask = 0u;
        foreach (var layer in layers) mask |= Bit(layer);
        return mask;
    }
}
