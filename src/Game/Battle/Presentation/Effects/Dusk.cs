namespace Bannerhall.Game;

/// <summary>Evening falls over the field while a rage skill strikes: fire, ice and lightning glow then, as they can't at noon.</summary>
public sealed class Dusk : Component
{
    const float Light = 0.7f;      // what is left of sun and sky, which together give 1.2 to 1.7 by day
    const float Fall = 0.12f, Hold = 1.1f, Rise = 0.6f;      // seconds

    double from, until;

    /// <param name="closeUp">Seconds until the caster's close-up is over: he stands in full light there.</param>
    public static void Come(float closeUp)
    {
        if (Surroundings.Current is not { } air) return;
        var dusk = air.Object.GetOrAdd<Dusk>();
        dusk.from = air.Object.Game.Clock.Time + MathF.Max(closeUp - Fall, 0);
        dusk.until = dusk.from + Fall + Hold;
        dusk.Enabled = true;
    }

    protected override void Update()
    {
        var now = Object.Game.Clock.Time;
        var air = Get<Surroundings>()!;
        var depth = Math.Clamp(Math.Min((now - from) / Fall, (until + Rise - now) / Rise), 0, 1);
        var least = MathF.Min(Light / (Brightness(air.Sun) + Brightness(air.AmbientSky)), 1);
        air.Daylight = Color.Lerp(Color.White, new(least * 0.88f, least * 0.97f, MathF.Min(least * 1.2f, 1)), (float)depth);
        Enabled = now < until + Rise;
    }

    static float Brightness(Color color) => (color.R + color.G + color.B) / 3;
}
