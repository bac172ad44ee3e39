namespace Bannerhall.Game;

/// <summary>Golden sparks that burst out of an interface object when it is told to play. Measured in a screen 2 high.</summary>
public sealed class Sparkles : Component
{
    const string Sparks =
        "particles sparks sprite=spark burst=16 life=0.35..0.6 speed=0.25..0.6 size=0.03..0.06 sizes=1>0 drag=2 "
        + "color=fff6c8>ffb030>ffb03000 shape=sphere radius=0.03";

    const string Flash = """
        particles flash sprite=glow burst=1 life=0.3 size=0.6 color=ffe9a080>ffe9a000
        """;

    const float HalfScreen = 540;      // in the units of the interface
    const int OverAll = 10_000;

    protected override void OnCreated()
    {
        foreach (var text in new[] { Flash, Sparks }) EffectTemplates.Add(Object, UiLine.Read("sparkles", text)[0]);
        foreach (var system in Object.GetAllBelow<ParticleSystem>(includeInactive: true))
        {
            system.Transform.LocalScale = new Vector3(HalfScreen);
            system.PlayOnAwake = false;
            system.Stop(true);
            system.Clear(true);
        }
    }

    /// <summary>Where nothing above says over which widget they fly, it is over all of the panel.</summary>
    protected override void OnStart()
    {
        if (Object.GetAbove<EffectHost>() is not null) return;
        Object.GetOrAdd<Widget>().Depth = OverAll;
        Object.Add<EffectHost>();
    }
}
