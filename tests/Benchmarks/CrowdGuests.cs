using System.Diagnostics;
using Bannerhall.Game;

namespace Bannerhall.Benchmarks;

/// <summary>The clients of many players: each asks for what a client asks for at a sign-in, and grown ones go on playing for a while.</summary>
static class CrowdGuests
{
    static readonly string[] asked =
    [
        "10003", "10329", "10301", "13201", "10451", "10811", "10813", "10701", "12651", "14201", "12661", "12101", "14031", "15701", "16021",
        "16071", "12323", "12401", "12675", "10901", "10401", "12001", "12051", "10033", "11051", "12251", "12181", "10957", "10035",
    ];

    /// <summary>What they look at while they play: contests between servers know all players of all of them.</summary>
    static readonly string[] pages = ["15003", "15015", "15101", "16031", "16035", .. asked];

    /// <summary>A fight takes two, and each ranking has its turn.</summary>
    static readonly (string Route, string Json)[] played =
    [
        ("10021", """{"customID":1010}"""), ("10023", """{"customID":1010,"battleState":1,"starNum":3,"starStatus":7}"""),
        ("11153", """{"chatContent":"有人一起打副本吗"}"""), ("10861", "{}"), ("", ""),
        ("10021", """{"customID":1010}"""), ("10023", """{"customID":1010,"battleState":1,"starNum":3,"starStatus":7}"""),
        ("11153", """{"chatContent":"今天的头领真难打"}"""), ("10855", "{}"), ("", ""),
    ];

    public static int AskedAtSignIn => asked.Length + 1;

    /// <summary>Reads who they are: a line for each, with his id and his token.</summary>
    public static int Play(int port, string what, int seconds)
    {
        var players = Console.In.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static line => line.Split(' '));
        var clients = SignInAll(port, what, [.. players]);
        if (seconds > 0)
        {
            Together(clients, (client, number) => Live(client, number, (double)number / clients.Count, seconds));
            var answers = clients.SelectMany(static client => client.Answers).ToList();
            Tell("all", answers);
            foreach (var route in played.Select(static act => act.Route).Where(static route => route != "").Distinct())
                Tell(route, answers.Where(answer => answer.Route == route));
        }
        clients.ForEach(static client => client.Dispose());
        return 0;
    }

    static List<CrowdClient> SignInAll(int port, string what, string[][] players)
    {
        var clock = Stopwatch.StartNew();
        var clients = players.Select(_ => new CrowdClient(port)).ToList();
        Together(clients, (client, number) =>
        {
            client.Ask("10001", RecordJson.Write(new Request10001 { uid = uint.Parse(players[number][0]), token = players[number][1] }));
            foreach (var route in asked) client.Ask(route, "{}");
        });
        Console.WriteLine($"{clients.Count} players sign in, {what}: {clock.Elapsed.TotalSeconds:0.00} s, "
            + $"{clients.Count * AskedAtSignIn / clock.Elapsed.TotalSeconds:0} answers a second");
        clients.ForEach(static client => client.Answers.Clear());
        return clients;
    }

    static void Together(List<CrowdClient> clients, Action<CrowdClient, int> act)
    {
        var threads = clients.Select((client, number) => new Thread(() => act(client, number))).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
    }

    /// <summary>Asks for something once a second.</summary>
    static void Live(CrowdClient client, int number, double shift, int seconds)
    {
        var clock = Stopwatch.StartNew();
        for (var second = 0; second < seconds; second++)
        {
            if (TimeSpan.FromSeconds(second + shift) - clock.Elapsed is var wait && wait > TimeSpan.Zero) Thread.Sleep(wait);
            var (route, json) = played[(second + number) % played.Length];
            if (route == "") client.Ask(pages[(second + number) / played.Length % pages.Length], "{}");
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
