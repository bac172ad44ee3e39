namespace Bannerhall.LocalServer;

static class Lottery
{
    /// <summary>Takes one, the heavier the likelier: <c>Random.Draw(prizes, static row => row.weight)</c></summary>
    public static T Draw<T>(this Random random, IEnumerable<T> from, Func<T, int> weight) => Draw(from, weight, random.Next);

    /// <param name="luck">Gets the weight of all, and says where in it the choice falls.</param>
    public static T Draw<T>(IEnumerable<T> from, Func<T, int> weight, Func<int, int> luck)
    {
        T[] all = [.. from];
        var left = luck(all.Sum(weight));
        return all.First(it => (left -= weight(it)) < 0);
    }
}
