using System.Diagnostics;

namespace Bannerhall.ByLot;

/// <summary>Fights battle after battle by lot, every fourth of them twice. Each kind of fault is told once, with the seed that fights it again.</summary>
static class FightsRun
{
    const int TwiceEvery = 4;

    /// <returns>0 when nothing went wrong.</returns>
    public static int Play(int firstSeed, int fights, int atOnce)
    {
        Console.SetError(TextWriter.Null);      // the client writes each error there, too
        var faults = new SortedDictionary<string, int>(StringComparer.Ordinal);
        var time = Stopwatch.StartNew();
        Parallel.For(firstSeed, firstSeed + fights, new ParallelOptions { MaxDegreeOfParallelism = atOnce }, seed =>
        {
            List<string> heard = [];
            var what = "";
            try
            {
                var fight = new RandomFight(seed, heard.Add);
                what = fight.What;
                if (seed % TwiceEvery == 0 && !fight.Course.SequenceEqual(new RandomFight(seed, static _ => { }).Course)) heard.Add("the second time it differs");
            }
            catch (Exception error)
            {
                heard.Add(error.ToString());
            }
            lock (faults)
                foreach (var fault in heard)
                {
                    var kind = fault.Split('\n')[0];
                    faults[kind] = faults.GetValueOrDefault(kind) + 1;
                    if (faults[kind] == 1) Console.WriteLine($"FAULT seed {seed}, {what}: {fault}");
                }
        });
        Console.WriteLine($"{fights} fights in {time.Elapsed.TotalSeconds:0} s: {faults.Count} kinds of faults");
        foreach (var (what, times) in faults) Console.WriteLine($"{times,6} x {what}");
        return faults.Count > 0 ? 1 : 0;
    }
}
