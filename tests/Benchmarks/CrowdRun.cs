using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Bannerhall.ContentBuilder;
using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.Benchmarks;

/// <summary>Many players sign in to the local server at once, and each asks for what a client asks for then.</summary>
static class CrowdRun
{
    static readonly string[] asked =
    [
        "10003", "10329", "10301", "13201", "10451", "10811", "10813", "10701", "12651", "14201", "12661", "12101", "14031", "15701", "16021",
        "16071", "12323", "12401", "12675", "10901", "10401", "12001", "12051", "10033", "11051", "12251", "12181", "10957", "10035",
    ];

    public static int Play(int count)
    {
        var folder = Directory.CreateTempSubdirectory("bannerhall-crowd-").FullName;
        using (var server = new Server(new ServerOptions { DataFolder = folder, ContentFolder = Folders.Find(Path.Combine("artifacts", "content")) }))
            foreach (var what in new[] { "as newcomers", "again" })
            {
                var players = Enumerable.Range(0, count)
                    .Select(number => server.Accounts.Find($"player {number}") ?? server.Accounts.Register($"player {number}", "secret")!)
                    .Select(account => (account.Id, Token: server.Accounts.SignIn(account))).ToArray();
                var clock = Stopwatch.StartNew();
                var clients = players.Select(player => new Thread(() => SignIn(server.Port, player.Id, player.Token))).ToList();
                clients.ForEach(static client => client.Start());
                clients.ForEach(static client => client.Join());
                Console.WriteLine($"{count} players sign in {what}: {clock.Elapsed.TotalSeconds:0.00} s, "
                    + $"{count * asked.Length / clock.Elapsed.TotalSeconds:0} answers a second");
            }
        Directory.Delete(folder, recursive: true);
        return 0;
    }

    static void SignIn(int port, uint id, string token)
    {
        var line = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        line.Connect(IPAddress.Loopback, port);
        using var socket = new PomeloSocket(line);
        socket.Write(PackageKind.Handshake, "{}"u8);
        socket.TryRead(out _, out _);
        socket.Write(PackageKind.HandshakeAck);
        var number = 0u;
        Ask("10001", RecordJson.Write(new Request10001 { uid = id, token = token }));
        foreach (var route in asked) Ask(route, "{}");

        void Ask(string route, string json)
        {
            socket.Write(new PomeloMessage(PomeloMessageKind.Request, ++number, route, Encoding.UTF8.GetBytes(json)).ToPackage(RouteCodes.None));
            while (socket.TryRead(out var kind, out var body))
                if (kind == PackageKind.Data && PomeloMessage.Parse(body, RouteCodes.None) is { Kind: PomeloMessageKind.Response } answer
                    && answer.Id == number)
                    return;
            throw new InvalidOperationException($"No answer on route {route}.");
        }
    }
}
