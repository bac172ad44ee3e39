using System.Diagnostics;
using System.Text.Json.Nodes;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.Benchmarks;

/// <summary>Many players on one local server: each asks for what a client asks for at a sign-in, and grown ones go on playing for a while.</summary>
static class CrowdRun
{
    const string Password = "secret";
    const uint Plenty = 100_000_000;

    static readonly string[] asked =
    [
        "10003", "10329", "10301", "13201", "10451", "10811", "10813", "10701", "12651", "14201", "12661", "12101", "14031", "15701", "16021",
        "16071", "12323", "12401", "12675", "10901", "10401", "12001", "12051", "10033", "11051", "12251", "12181", "10957", "10035",
    ];

    /// <summary>A fight takes two, and each ranking has its turn.</summary>
    static readonly (string Route, string Json)[] played =
    [
        ("10021", """{"customID":1010}"""), ("10023", """{"customID":1010,"battleState":1,"starNum":3,"starStatus":7}"""),
        ("11153", """{"chatContent":"有人一起打副本吗"}"""), ("10861", "{}"), ("", ""),
        ("10021", """{"customID":1010}"""), ("10023", """{"customID":1010,"battleState":1,"starNum":3,"starStatus":7}"""),
        ("11153", """{"chatContent":"今天的头领真难打"}"""), ("10855", "{}"), ("", ""),
    ];

    /// <summary>Newcomers sign in, and then again.</summary>
    public static int Play(int count) => Meet(count, static _ => { }, server =>
    {
        SignInAll(server, count, "as newcomers").ForEach(static client => client.Dispose());
        SignInAll(server, count, "again").ForEach(static client => client.Dispose());
    });

    /// <param name="grown">Where <c>tests/Year save 100 FOLDER</c> has left a player. All are like him.</param>
    public static int Play(int count, string grown, int seconds) => Meet(count, data => Copy(Path.Combine(grown, "server"), data), server =>
    {
        Multiply(server, count);
        var clients = SignInAll(server, count, "grown");
        var (before, clock) = (Process.GetCurrentProcess().TotalProcessorTime, Stopwatch.StartNew());
        var games = clients.Select((client, number) => new Thread(() => Live(client, number, (double)number / count, seconds))).ToList();
        games.ForEach(static game => game.Start());
        games.ForEach(static game => game.Join());
        var (spent, passed) = (Process.GetCurrentProcess().TotalProcessorTime - before, clock.Elapsed);
        clock.Restart();
        server.World.Save();
        Console.WriteLine($"the last changes were on the disk after {clock.Elapsed.TotalMilliseconds:0} ms");
        clients.ForEach(static client => client.Dispose());
        var answers = clients.SelectMany(static client => client.Answers).ToList();
        Tell("all", answers);
        foreach (var route in played.Select(static act => act.Route).Where(static route => route != "").Distinct())
            Tell(route, answers.Where(answer => answer.Route == route));
        Console.WriteLine($"{spent.TotalMilliseconds / answers.Count:0.00} ms of a core for each answer, its client's share included; "
            + $"{spent / passed:0.0} cores were busy");
    });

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

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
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

    static List<CrowdClient> SignInAll(Server server, int count, string what)
    {
        var players = Enumerable.Range(0, count).Select(number => AccountOf(server, number))
            .Select(account => (account.Id, Token: server.Accounts.SignIn(account))).ToArray();
        var clock = Stopwatch.StartNew();
        var clients = players.Select(_ => new CrowdClient(server.Port)).ToList();
        var threads = players.Zip(clients).Select(static it => new Thread(() =>
        {
            it.Second.Ask("10001", RecordJson.Write(new Request10001 { uid = it.First.Id, token = it.First.Token }));
            foreach (var route in asked) it.Second.Ask(route, "{}");
        })).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        Console.WriteLine($"{count} players sign in, {what}: {clock.Elapsed.TotalSeconds:0.00} s, "
            + $"{count * asked.Length / clock.Elapsed.TotalSeconds:0} answers a second");
        clients.ForEach(static client => client.Answers.Clear());
        return clients;
    }

    /// <summary>Asks for something once a second.</summary>
    static void Live(CrowdClient client, int number, double shift, int seconds)
    {
        var clock = Stopwatch.StartNew();
        for (var second = 0; second < seconds; second++)
        {
            if (TimeSpan.FromSeconds(second + shift) - clock.Elapsed is var wait && wait > TimeSpan.Zero) Thread.Sleep(wait);
            var (route, json) = played[(second + number) % played.Length];
            if (route == "") client.Ask(asked[(second + number) / played.Length % asked.Length], "{}");
            else client.Ask(route, json);
        }
    }

    static void Tell(string what, IEnumerable<CrowdClient.Answer> answers)
    {
        var sorted = answers.OrderBy(static it => it.Milliseconds).ToList();
        Console.WriteLine($"{what}: {sorted.Count} answers, the middle one after {sorted[sorted.Count / 2].Milliseconds:0.0} ms, "
            + $"the slowest of a hundred {sorted[sorted.Count * 99 / 100].Milliseconds:0.0} ms, the slowest {sorted[^1].Milliseconds:0.0} ms; "
            + $"{sorted.Count(static it => it.Code != 0)} refused");
    }
}
