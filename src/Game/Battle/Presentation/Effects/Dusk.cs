namespace Bannerhall.Game;

/// <summary>Evening falls over the field while a rage skill strikes: fire, ice and lightning glow then, as they can't at noon.</summary>
public sealed class Dusk : Component
{
    const float Light = 0.7f;      // what is left of sun and sky, which together give 1.2 to 1.7 by day
    const float Ahead = 0.35f, Fall = 0.12f, Hold = 1, Rise = 0.6f;      // seconds: before the blow, and after it

    double from, until;

    /// <param name="closeUp">Seconds until the caster's close-up is over, if he has one: he stands in full light there.</param>
    /// <param name="blow">Seconds until he strikes.</param>
    public static void Come(float closeUp, float blow)
    {
        if (Surroundings.Current is not { } air) return;
        var dusk = air.Object.GetOrAdd<Dusk>();
        var start = MathF.Max(closeUp > 0 ? closeUp - Fall : blow - Ahead, 0);
        dusk.from = air.Object.Game.Clock.Time + start;
        dusk.until = dusk.from + MathF.Max(Fall, blow - start) + Hold;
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
