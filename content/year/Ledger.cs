namespace Bannerhall.Year;

/// <summary>What each doing has brought and taken, by item.</summary>
sealed class Ledger
{
    readonly Dictionary<(string Doing, uint Item), (double Earned, double Spent)> entries = [];

    /// <summary>Compares what the player held before and after a doing.</summary>
    public void Note(string doing, Dictionary<uint, double> before, Dictionary<uint, double> after)
    {
        foreach (var item in before.Keys.Union(after.Keys))
        {
            var change = after.GetValueOrDefault(item) - before.GetValueOrDefault(item);
            if (change == 0) continue;
            var (earned, spent) = entries.GetValueOrDefault((doing, item));
            entries[(doing, item)] = change > 0 ? (earned + change, spent) : (earned, spent - change);
        }
    }

    public double Earned(uint item) => entries.Where(entry => entry.Key.Item == item).Sum(static entry => entry.Value.Earned);
    public double Spent(uint item) => entries.Where(entry => entry.Key.Item == item).Sum(static entry => entry.Value.Spent);

    /// <summary>What was earned and mostly not used, the most first.</summary>
    public IEnumerable<(uint Item, double Count)> LeftOver(YearPlayer player) => entries.Keys.Select(static key => key.Item).Distinct()
        .Where(item => item != 0 && Spent(item) < 0.5 * Earned(item)).Select(item => (item, (double)player.Holds(item)))
        .OrderByDescending(static it => it.Item2);

    /// <summary>Who brought most of an item, in words.</summary>
    public string SourcesOf(uint item) => Words(item, static entry => entry.Earned);
    public string CostsOf(uint item) => Words(item, static entry => entry.Spent);

    string Words(uint item, Func<(double Earned, double Spent), double> side)
    {
        var all = entries.Where(entry => entry.Key.Item == item && side(entry.Value) > 0).OrderByDescending(entry => side(entry.Value)).ToList();
        var sum = all.Sum(entry => side(entry.Value));
        return string.Join(", ", all.Where(entry => side(entry.Value) > 0.01 * sum).Select(entry => $"{entry.Key.Doing} {Short(side(entry.Value))}"));
    }

    /// <summary>For each doing what it is for: the goods of which it brings the largest share. One that brings little of anything is a waste of time.</summary>
    public IEnumerable<(string Doing, (uint Item, double Share)[] Best)> Purposes()
    {
        var sums = entries.GroupBy(static entry => entry.Key.Item).ToDictionary(static item => item.Key, static item => item.Sum(static it => it.Value.Earned));
        return entries.Where(static entry => entry.Value.Earned > 0).GroupBy(static entry => entry.Key.Doing)
            .Select(doing => (doing.Key, doing.Select(entry => (entry.Key.Item, entry.Value.Earned / sums[entry.Key.Item]))
                .OrderByDescending(static it => it.Item2).Take(4).ToArray()))
            .OrderBy(static it => it.Item2[0].Item2);
    }

    public static string Short(double number) => number switch
    {
        >= 1e7 => $"{number / 1e6:0}M", >= 1e6 => $"{number / 1e6:0.0}M", >= 1e4 => $"{number / 1e3:0}k", _ => $"{number:0}",
    };
}
