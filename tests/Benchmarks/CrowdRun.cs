using System.Diagnostics;
using System.Text.Json.Nodes;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.Game.Tests;
using Bannerhall.LocalServer;

namespace Bannerhall.Benchmarks;

/// <summary>
/// Many players on one local server. Their clients are another process: hundreds of threads more would make the server wait longer whenever it
/// collects its garbage.
/// </summary>
static class CrowdRun
{
    const string Password = "secret";
    const uint Plenty = 100_000_000;

    /// <summary>Newcomers sign in, and then again.</summary>
    public static int Play(int count) => Meet(count, static _ => { }, server =>
    {
        Invite(server, count, "as newcomers", 0);
        Invite(server, count, "again", 0);
    });

    /// <param name="grown">Where <c>content/year save 100 FOLDER</c> has left a player. All are like him.</param>
    public static int Play(int count, string grown, int seconds) => Meet(count, data => TestFolder.Copy(Path.Combine(grown, "server"), data), server =>
    {
        Multiply(server, count);
        Invite(server, count, "grown", seconds);
        var clock = Stopwatch.StartNew();
        server.World.Save();
        Console.WriteLine($"the last changes were on the disk after {clock.Elapsed.TotalMilliseconds:0} ms");
    });

    static void Invite(Server server, int count, string what, int seconds)
    {
        var before = Process.GetCurrentProcess().TotalProcessorTime;
        using var clients = Process.Start(new ProcessStartInfo("dotnet",
            [typeof(CrowdRun).Assembly.Location, "guests", $"{server.Port}", what, $"{seconds}"]) { RedirectStandardInput = true })!;
        foreach (var account in Enumerable.Range(0, count).Select(number => AccountOf(server, number)))
            clients.StandardInput.WriteLine($"{account.Id} {server.Accounts.SignIn(account)}");
        clients.StandardInput.Close();
        clients.WaitForExit();
        var spent = Process.GetCurrentProcess().TotalProcessorTime - before;
        Console.WriteLine($"the server took {spent.TotalMilliseconds / (count * (CrowdGuests.AskedAtSignIn + seconds)):0.00} ms of a core for each answer");
    }

    static int Meet(int count, Action<string> prepare, Action<Server> play)
    {
        var folder = Directory.CreateTempSubdirectory("bannerhall-crowd-").FullName;
        try
        {
            prepare(folder);
            using var server = new Server(new ServerOptions { DataFolder = folder, ContentFolder = Folders.Find(Path.Combine("artifacts", "content")) });
            play(server);
            return 0;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Gives each account a copy of the one player, under its own id and name, with enough to fight and talk for hours.</summary>
    static void Multiply(Server server, int count)
    {
        var players = Path.Combine(server.World.Archive.Folder, "players");
        var model = JsonNode.Parse(File.ReadAllBytes(Directory.GetFiles(players, "*.json").Single()))!;
        foreach (var item in new[] { ItemData.GOLD, ItemData.POWER }) model["Wealth"]![$"{item}"] = Plenty;
        model["Union"]!["Id"] = 0;
        foreach (var number in Enumerable.Range(0, count))
        {
            var id = AccountOf(server, number).Id;
            (model["Id"], model["Name"]) = (id, $"常客{number}");
            File.WriteAllText(Path.Combine(players, $"{id}.json"), model.ToJsonString());
        }
        const int alliances = 20;
        foreach (var number in Enumerable.Range(0, count))
            DeveloperCommands.Run(server, NameOf(number), Password, $"alliance {number % alliances + 1}");
    }

    static string NameOf(int number) => $"player {number}";
    static Account AccountOf(Server server, int number) => server.Accounts.Find(NameOf(number)) ?? server.Accounts.Register(NameOf(number), Password)!;
}
