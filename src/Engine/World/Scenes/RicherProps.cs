namespace Bannerhall.Engine;

/// <summary>
/// Props out of a richer pack. They stand in the places of the drawn ones, which still say where one can't walk, so
/// that battles are the same with either.
/// </summary>
public static class RicherProps
{
    static readonly PerGame<Func<string, int, Color?, FigureData?>?> source = new();

    /// <summary>Finds a prop by its name, the number of its variety and its colour; null where the drawn one is to be used.</summary>
    public static Func<string, int, Color?, FigureData?>? Source { get => source.Value; set => source.Value = value; }
}
