namespace Bannerhall.Engine;

public enum BeastKind { Tiger, Wolf, Bear, Ox, Qilin }

/// <summary>What a drawn animal looks like.</summary>
public sealed record BeastLook
{
    public BeastKind Kind { get; init; }

    /// <summary>Height of the back, in metres; 0 for what is usual.</summary>
    public float Height { get; init; }

    /// <summary>Clear for what is usual.</summary>
    public Color Fur { get; init; } = Color.Clear;
    public Color Belly { get; init; } = Color.Clear;
}
