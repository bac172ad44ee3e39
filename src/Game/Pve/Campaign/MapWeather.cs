namespace Bannerhall.Game;

/// <summary>What drifts over the map of some chapters. Measured in a screen 2 high.</summary>
public static class MapWeather
{
    public const string Sand =
        "particles sand sprite=dust blend=alpha shape=sphere radius=2 loop rate=34 life=2..3.4 wind=-1.2,0.05,0 drag=0.3 "
        + "size=0.4..1.1 spin=-12..12 color=fff0cc00>fff0cc90>fff0cc00";

    public const string Snow =
        "particles snow sprite=dot blend=alpha shape=sphere radius=2 loop rate=44 life=4..7 wind=0.05,-0.16,0 drag=0.3 "
        + "size=0.012..0.034 color=ffffff00>ffffff>ffffff00";

    public const string Flames = """
        particles embers sprite=ember shape=sphere radius=2 loop rate=26 life=2..4 wind=0.06,0.3,0 drag=0.3 size=0.012..0.036 color=ffd07000>ff9030>c0300000
        """;

    const float HalfScreen = 540;      // in the units of the interface

    public static void Fill(SceneObject place, string weather)
    {
        EffectTemplates.Add(place, UiLine.Read("weather", weather)[0]);
        foreach (var system in place.GetAllBelow<ParticleSystem>(includeInactive: true)) system.Transform.LocalScale = new Vector3(HalfScreen);
        place.GetOrAdd<Widget>().Depth = 0;
        place.Add<EffectHost>();
    }
}
