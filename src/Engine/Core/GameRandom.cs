namespace Bannerhall.Engine;

/// <summary>The one source of chance of a game. The same seed gives the same game.</summary>
public sealed class GameRandom(int seed)
{
    readonly Random random = new(seed);

    /// <summary>At least <paramref name="from"/>, less than <paramref name="to"/>; <paramref name="from"/> when there is nothing between.</summary>
    public int Range(int from, int to) => to > from ? random.Next(from, to) : from;

    /// <summary>Both ends included.</summary>
    public float Range(float from, float to) => from + (to - from) * (float)(random.Next(1 << 24) / (double)((1 << 24) - 1));

    public float Value => Range(0f, 1f);

    public void Shuffle<T>(Span<T> items) => random.Shuffle(items);
}
