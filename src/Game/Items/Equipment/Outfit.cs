namespace Bannerhall.Game;

/// <summary>What is worth wearing together: with suits, four plain things may be worth more than the four best ones.</summary>
static class Outfit
{
    /// <summary>Tries every combination, so offer only the best copy of each item.</summary>
    /// <param name="choices">What could be worn, place by place. The first of a place stays unless another makes the wearer stronger.</param>
    public static List<T> Strongest<T>(IEnumerable<List<T>> choices, Func<List<T>, double> power) => choices.Where(static place => place.Count > 0)
        .Aggregate<List<T>, IEnumerable<List<T>>>([[]], static (sets, place) => sets.SelectMany(set => place.Select(one => (List<T>)[.. set, one])))
        .MaxBy(power)!;
}
