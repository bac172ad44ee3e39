namespace Bannerhall.Game;

/// <summary>Names and makes the class of a hero's unit: one of its own where there is one, else by its reach.</summary>
public static class HeroFactory
{
    static readonly IReadOnlyDictionary<string, Type> classes = typeof(Hero).Assembly.GetTypes()
        .Where(static t => typeof(Hero).IsAssignableFrom(t)).ToDictionary(static t => t.Name, StringComparer.Ordinal);

    public static string Create(int id, int atktype)
    {
        var own = $"Hero{id}";
        return classes.ContainsKey(own) ? own : atktype != 0 ? nameof(RemoteHero) : nameof(Hero);
    }

    public static Hero Make(int id, int atktype) => (Hero)Activator.CreateInstance(classes[Create(id, atktype)])!;
}
