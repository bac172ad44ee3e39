using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>The light, air and sky of a scene. The newest one that is on counts.</summary>
public sealed class Surroundings : Component
{
    static readonly PerGame<List<Surroundings>> all = new(static () => []);

    public static Surroundings? Current => all.Value.Count > 0 ? all.Value[^1] : null;

    /// <summary>The way the sun's light travels.</summary>
    public Vector3 SunDirection { get; set; } = Vector3.Normalize(new Vector3(-0.6f, -0.75f, -0.3f));
    public Color Sun { get; set; } = new(1.05f, 0.98f, 0.85f);

    /// <summary>Light from above and from the ground, where the sun doesn't reach.</summary>
    public Color AmbientSky { get; set; } = new(0.55f, 0.58f, 0.66f);
    public Color AmbientGround { get; set; } = new(0.38f, 0.36f, 0.3f);

    public Color Fog { get; set; } = new(0.85f, 0.72f, 0.58f);
    public float FogStart { get; set; } = 25;
    public float FogEnd { get; set; } = 120;

    public bool HasSky { get; set; } = true;
    public Color SkyTop { get; set; } = new(0.55f, 0.13f, 0.07f);
    public Color SkyMiddle { get; set; } = new(0.9f, 0.36f, 0.16f);
    public Color SkyLow { get; set; } = new(0.98f, 0.72f, 0.45f);

    /// <summary>Where the sun's disc stands: degrees of yaw and height, and its radius in degrees; 0 hides it.</summary>
    public Vector3 SunDisc { get; set; } = new(0, 14, 5);

    /// <summary>The share of all this light that is there now, for a moment of dusk. What glows by itself keeps its brightness.</summary>
    public Color Daylight { get; set; } = Color.White;

    /// <summary>All of it that a picture depends on: the same look, the same picture.</summary>
    public int Look =>
        HashCode.Combine((SunDirection, Sun, AmbientSky, AmbientGround), (Fog, FogStart, FogEnd), (HasSky, SkyTop, SkyMiddle, SkyLow, SunDisc), Daylight);

    protected override void OnEnable() => all.Value.Add(this);
    protected override void OnDisable() => all.Value.Remove(this);
}

/// <summary>A lamp that follows its object; it brightens what is near. Only the nearest few count.</summary>
public sealed class PointLight : Component
{
    static readonly PerGame<List<PointLight>> all = new(static () => []);
    public static IReadOnlyList<PointLight> All => all.Value;

    public Color Color { get; set; } = new(1, 0.75f, 0.45f);
    public float Range { get; set; } = 6;
    public float Strength { get; set; } = 1;

    protected override void OnEnable() => all.Value.Add(this);
    protected override void OnDisable() => all.Value.Remove(this);
}
