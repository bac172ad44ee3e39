using System.Diagnostics;
using System.Reflection;
using System.Text.RegularExpressions;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;

namespace Bannerhall.ByLot;

/// <summary>
/// Plays seed after seed, a fresh player each, who touches as much on a slow machine as on a fast one. Whatever goes wrong is
/// told once, with the seed and the steps before it; a single seed alone plays again what it played.
/// </summary>
static partial class HandsRun
{
    const int TouchesOfASeed = 400;

    /// <returns>0 when nothing went wrong, 1 when somebody was stuck or his quick taps reached too far, 2 for mere errors, behind which the game went on.</returns>
    /// <param name="play">What a player does; without it he touches.</param>
    /// <param name="grown">Where a player who really grew was saved: all seeds are he.</param>
    public static int Play(int firstSeed, int players, int atOnce, Action<Hands>? play = null, string? grown = null)
    {
        var content = Folders.Find("artifacts/content");
        ThreadPool.SetMinThreads(64, 64);      // what games and servers do must not wait for a thread
        Console.SetError(TextWriter.Null);      // the client writes each error there too
        var faults = new Dictionary<string, int>();
        var screens = new HashSet<PanelID>();
        var (next, touches, done) = (firstSeed - 1, 0, 0);
        var time = Stopwatch.StartNew();
        var workers = Enumerable.Range(0, atOnce).Select(_ => new Thread(Work)).ToList();
        workers.ForEach(static it => it.Start());
        workers.ForEach(static it => it.Join());
        Console.WriteLine($"{touches} touches by {done} players on {screens.Count} screens in {time.Elapsed.TotalSeconds:0} s: {faults.Count} faults");
        Console.WriteLine($"reached: {string.Join(' ', screens.Order())}");
        Console.WriteLine($"not reached: {string.Join(' ', All().Except(screens).Except(beyondReach.Keys).Order())}");
        foreach (var (what, times) in faults.OrderByDescending(static it => it.Value)) Console.WriteLine($"{times,6} x {what}");
        return done == 0 || faults.Keys.Any(static what => !GoesOn().IsMatch(what)) ? 1 : faults.Count > 0 ? 2 : 0;

        void Work()
        {
            while (Interlocked.Increment(ref next) is var seed && seed < firstSeed + players)
            {
                try
                {
                    using var hands = new Hands(seed, content, grown, Hear);
                    play?.Invoke(hands);
                    while (play == null && hands.Touches < TouchesOfASeed) hands.Act();
                    lock (faults)
                    {
                        (touches, done) = (touches + hands.Touches, done + 1);
                        screens.UnionWith(hands.Screens);
                        Console.WriteLine($"{time.Elapsed.TotalSeconds,6:0} s  seed {seed} ({hands.Who.Name}): {hands.Touches} touches on "
                            + $"{hands.Screens.Count} screens");
                    }
                }
                catch (Exception error)
                {
                    Hear(error.ToString(), $"seed {seed}");
                }
            }
        }

        void Hear(string what, string how)
        {
            lock (faults)
            {
                var kind = KindOf(what);
                if (faults.TryGetValue(kind, out var times)) faults[kind] = times + 1;
                else
                {
                    faults[kind] = 1;
                    Console.WriteLine($"FAULT {what}\n {how}\n");
                }
            }
        }
    }

    /// <summary>Screens that no touch leads to, and why.</summary>
    static readonly Dictionary<PanelID, string> beyondReach = new()
    {
        [PanelID.GM] = "opens with a key, for developers",
        [PanelID.SubAssetLoad] = "no part of the content is left to load",
        [PanelID.QueueLogin] = "the local server has room for everybody",
        [PanelID.PayelectFace] = "a partner's plug-in asks for it",
        [PanelID.GuideTanchuangFace] = "a lesson for who comes to level 22 without having been prepared",
        [PanelID.GuideAddReinfFace] = "nothing opens it",
        [PanelID.LoginSeleteFace] = "nothing opens it",
        [PanelID.TorvanWuShuangFace] = "nothing opens it",
    };

    static IEnumerable<PanelID> All() =>
        typeof(ScreenAttribute).Assembly.GetTypes().Select(static type => type.GetCustomAttribute<ScreenAttribute>()).OfType<ScreenAttribute>()
            .Select(static screen => screen.Id);

    /// <summary>What happened and where it began, without the numbers.</summary>
    static string KindOf(string what)
    {
        var lines = what.Split('\n');
        var place = lines.Skip(1).FirstOrDefault(static line => line.Contains("Bannerhall.Game") || line.Contains("Bannerhall.LocalServer"))?.Trim() ?? "";
        return Numbers().Replace(lines[0], "#") + (place == "" ? "" : " " + Folder().Replace(place, " in "));
    }

    [GeneratedRegex(@"^(\[|server: |\w+Exception: )")]
    private static partial Regex GoesOn();

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Numbers();

    [GeneratedRegex(" in [^ ]*/")]
    private static partial Regex Folder();
}
