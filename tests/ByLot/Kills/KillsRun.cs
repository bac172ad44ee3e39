/*
 * Play publishes the content, gives a player plenty to spend and then, until the time is up, lets
 * a child process play on one data folder, kills it and starts a server on what is left. The two
 * processes share only that folder, which holds the published content, the server's data and the
 * ledger in which the child notes what it saw. Compare holds the player's state on the disk
 * against that ledger, and Begin opens the next ledger with the state that was found.
 */
using System.Diagnostics;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.ByLot;

/// <summary>
/// Starts the game again and again on one data folder and kills it at random moments: while it starts, updates, buys,
/// recruits, fights, and joins and leaves alliances. After each kill, what lies on the disk must be one whole state of the
/// last second.
/// </summary>
static class KillsRun
{
    /// <summary>The server writes once a second; writing takes a moment too.</summary>
    const long MostLost = 1300;

    const double LongestStart = 150, StartingPart = 0.3, LongestLife = 4;      // seconds, but for the part
    const int PublishesEach = 4;

    /// <returns>0 when nothing was lost or broken.</returns>
    public static int Play(int seed, double seconds)
    {
        var chance = new Random(seed);
        var shipped = Folders.Find("artifacts/content");
        var folder = Directory.CreateTempSubdirectory("bannerhall-kills-").FullName;
        var (kills, entered, unseen, faults, longest) = (0, 0, 0, 0, 0L);
        try
        {
            Publisher.Publish(Publisher.FolderIn(folder), shipped, 0, chance);
            Prepare(folder, shipped);
            for (var time = Stopwatch.StartNew(); time.Elapsed.TotalSeconds < seconds; kills++)
            {
                // With 4 this holds at kills 3, 7, 11 and so on, so the first three games meet
                // only the shipped content. The count of kills serves as the version, which is
                // above 0 here and so brings new files.
                if (kills % PublishesEach == PublishesEach - 1) Publisher.Publish(Publisher.FolderIn(folder), shipped, kills, chance);
                var killedAt = LetLive(folder, seed * 1000 + kills, chance);
                var page = Ledger.Read(folder);
                foreach (var fault in page.Faults) Complain(fault, page);
                entered += page.Entered;
                // What was found is the start of the next round even after a fault, so one loss
                // isn't reported again by later rounds.
                if (Compare(folder, shipped, page, killedAt) is { } state) Begin(folder, state);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
        Console.WriteLine($"{kills} kills, {entered} of them in play: {longest} ms lost at most, {unseen} answers kept that nobody saw, {faults} faults");
        // If each kill came before the player had entered, no play was tested, and the run fails
        // even without faults.
        return faults == 0 && entered > 0 ? 0 : 1;

        void Complain(string what, Ledger.Page page)
        {
            faults++;
            Console.WriteLine($"FAULT after kill {kills} (last: {page.LastAct}): {what}");
        }

        // A start of the server on what is left, as the player's next one will be.
        string? Compare(string data, string content, Ledger.Page page, long killedAt)
        {
            using var server = Start(data, content, line => Complain("server: " + line, page));
            lock (server.World.Gate)
            {
                var player = server.World.Players.Get(server.Accounts.Find(SignInScreens.Account)!.Id);
                var state = Ledger.StateOf(player);
                // LostIn counts from the first missing state to the kill: with states noted at
                // 1000, 1400 and 2000 ms, the second one on the disk and a kill at 2500, 500 ms
                // are lost. A state that isn't in the ledger is accepted only when the last line
                // there is a request without an answer.
                if (page.LostIn(state, killedAt) is { } lost)
                {
                    longest = Math.Max(longest, lost);
                    if (lost > MostLost) Complain($"{lost} ms were lost: {state}", page);
                }
                else if (page.WasAsking) unseen++;
                else Complain($"it was never so: {state}", page);
                // Both sides must agree: a player in alliance 7 must be a member there and nowhere
                // else. An id without an alliance escapes this loop, hence the check after it.
                foreach (var alliance in server.World.Shared<Alliances>().Known.Values)
                    if (alliance.Members.ContainsKey(player.Id) != (alliance.Id == player.Union.Id))
                        Complain($"alliance {alliance.Id} and the player, who is in {player.Union.Id}, disagree", page);
                if (player.Union.Id != 0 && player.AllianceIn(server.World) == null)
                    Complain($"the player is in alliance {player.Union.Id}, which doesn't exist", page);
                return state;
            }
        }
    }

    static void Prepare(string folder, string shipped)
    {
        using var server = Start(folder, shipped, Console.WriteLine);
        foreach (var line in new[] { "guide 9998", "level 60", "vip 10", "stage 1010", "lineup 60 1001 2001 3001 4001", $"item {ItemData.GOLD} 100000000",
            $"item {ItemData.POWER} 100000" })
            if (!DeveloperCommands.Run(server, SignInScreens.Account, SignInScreens.Password, line))
                throw new ArgumentException($"The player can't be given \"{line}\".");
        lock (server.World.Gate) Begin(folder, Ledger.StateOf(server.World.Players.Get(server.Accounts.Find(SignInScreens.Account)!.Id)));
    }

    static void Begin(string folder, string state)
    {
        // Old lines must go, since LetLive takes a line about entering as news of the present
        // game. The state written next gives LostIn a match when the kill comes before any answer.
        Ledger.Clear(folder);
        using var ledger = Ledger.In(folder);
        ledger.Answered(state);
    }

    static Server Start(string folder, string content, Action<string> log) =>
        new(new ServerOptions { DataFolder = Path.Combine(folder, "server"), ContentFolder = content, Log = log });

    /// <returns>When it was killed.</returns>
    static long LetLive(string folder, int round, Random chance)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet",
            [typeof(KillsRun).Assembly.Location, "victim", folder, $"{round}"]) { RedirectStandardError = true, RedirectStandardOutput = true })!;
        // Both pipes are drained, though nobody uses the lines: a full pipe would block the child.
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();
        var life = Stopwatch.StartNew();
        // About three kills in ten fall within the first 8 seconds of the process. The others wait
        // until the ledger tells that the player has entered, and then up to 4 seconds more.
        var isStarting = chance.NextDouble() < StartingPart;
        while (!isStarting && life.Elapsed.TotalSeconds < LongestStart && !game.HasExited && Ledger.Read(folder).Entered == 0) Thread.Sleep(50);
        if (!game.HasExited) Thread.Sleep(TimeSpan.FromSeconds(chance.NextDouble() * LongestLife * (isStarting ? 2 : 1)));
        var killedAt = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        game.Kill();
        // The next server opens the same data, so the process must be gone before this returns.
        game.WaitForExit();
        return killedAt;
    }
}
