namespace Bannerhall.Game.Tests;

/// <summary>A quiet battlefield with effects, bars and numbers, though no window shows them.</summary>
sealed class SeenBattle : IDisposable
{
    public SeenBattle(object? stage = null)
    {
        Duel = new Duel(stage);
        ShowEffects();
    }

    public Duel Duel { get; }
    public EffectMgr Effects => ZAD.EffectMgr;

    /// <summary>From now on every effect has a template: particles, and a small body for those that fly.</summary>
    public static void ShowEffects() => UnitTemplates.Source = static path => path.StartsWith("Effect/") ? effect.Value : TestUnits.Template(path);

    static readonly PerGame<SceneObject> effect = new(static () =>
    {
        var root = SceneObject.NewTemplate("effect");
        var body = (BoxCollider)root.Add(new BoxCollider());
        body.Size = new Vector3(0.4f);
        root.Add(new ParticleSystem());
        return root;
    });

    public static void AddEffect(int id, object columns) =>
        BattleTables.Add<effectCfg>(id, new { srcname = "effect", lifetime = 1f, binding = "", common_attack = 1, zoom_rate = 1f, scale = true }, columns);

    /// <summary>The copies of effects that show now.</summary>
    public List<SceneObject> Shown =>
        [.. Duel.Battle.Game.Objects.Roots.SelectMany(static root => root.GetAllBelow<ParticleSystem>()).Select(static s => s.Object)];

    public void Run(double seconds) => Duel.Run(seconds);
    public void Dispose() => Duel.Dispose();
}
