namespace Bannerhall.Game;

/// <summary>Chance for what is only seen. The battle draws from the game's own, which must not depend on who looks.</summary>
public static class SeenChance
{
    static readonly PerGame<GameRandom> random = new(static () => new GameRandom(1));

    public static GameRandom Random => random.Value;
    public static float Range(float from, float to) => random.Value.Range(from, to);
}
