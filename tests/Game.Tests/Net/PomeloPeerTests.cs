/*
 * Starts a Node server built from published packages and lets the client talk to it, so that both
 * sides of the protocol are not our own. NodeFact skips the test where node or npm is missing.
 * PomeloPeer installs the packages into a cache folder if needed, starts the process, learns its
 * port from its output and collects the printed lines, by which the test sees what the server
 * received.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

/// <summary>The client against a server made of the protocol's own published packages.</summary>
public class PomeloPeerTests
{
    [NodeFact]
    public void Client_and_published_server_understand_each_other()
    {
        using var game = new TestGame();
        using var peer = new PomeloPeer(heartbeat: 10);      // either side gives up after twice that: a busy machine may be late by as much
        game.Connect(peer.Port);

        // Route 10001 has a two-byte code in this server's dictionary, 10003 is sent as text.
        Assert.NotNull(game.Ask(new Request10001 { token = "旌旗", uid = 1 }).Body<Response10001>());
        Assert.Equal(0u, game.Ask(new Request10003 { uid = 337 }).Body<Response10003>()!.mergeServerTime);
        game.Until(() => peer.Lines.Any(line => line.Contains("10001 1 ") && line.Contains("旌旗")));
        game.Until(() => peer.Lines.Any(line => line.Contains("10003 0 ")));

        List<string> pushes = [];
        JsClient.instance.AddEventListener("10002", message => pushes.Add($"{message.type} 10002"));
        JsClient.instance.AddEventListener("10004", message => pushes.Add($"{message.type} 10004"));
        JsClient.instance.Notify("10003", new Request10003());
        // A single notify, which has no answer of its own, makes this server push on two routes.
        game.Until(() => pushes.Count == 2);
        Assert.Equal(["MSG_PUSH 10002", "MSG_PUSH 10004"], pushes);

        // The server drops whoever misses two beats.
        game.Until(() => peer.Lines.Count(line => line == "beat") >= 2);
        Assert.True(Client.instance.IsNetConnected);
        JsClient.instance.Logout();
        game.Until(() => peer.Lines.Contains("gone"));
    }
}

/// <summary>A test that needs Node and its package manager; skipped, and said so, where they are missing.</summary>
public sealed class NodeFactAttribute : FactAttribute
{
    /// <summary>
    /// Looked up once for the process; names the first program that is missing, or is null when
    /// both are there.
    /// </summary>
    static readonly string? missing = new[] { "node", "npm" }.FirstOrDefault(static program => !IsInstalled(program));

    public NodeFactAttribute()
    {
        if (missing != null) Skip = missing + " is not installed";
    }

    /// <summary>
    /// Searches the folders of PATH for the bare name or the name with .exe, without starting
    /// anything.
    /// </summary>
    static bool IsInstalled(string program) => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
        .Any(folder => File.Exists(Path.Combine(folder, program)) || File.Exists(Path.Combine(folder, program + ".exe")));
}

sealed class PomeloPeer : IDisposable
{
    readonly Process process;

    public PomeloPeer(int heartbeat)
    {
        // Packages runs before the process starts, so a first installation does not use up the two
        // minutes allowed below.
        process = Start("node", Path.Combine(Source, "server.js"), Packages(), heartbeat.ToString());
        process.OutputDataReceived += (_, e) =>
        {
            // The handler is attached before reading begins, so no line is missed. A null marks
            // the end of the output and is left out.
            if (e.Data != null) Lines.Enqueue(e.Data);
        };
        process.BeginOutputReadLine();
        var started = SpinWait.SpinUntil(() => Lines.Any(static line => line.StartsWith("port ")), TimeSpan.FromMinutes(2));
        Assert.True(started, "The server did not start: " + string.Join('\n', Lines));
        // From a line such as "port 3010" the text after the first five characters, 3010, is the
        // port.
        Port = int.Parse(Lines.First(static line => line.StartsWith("port "))[5..]);
    }

    public int Port { get; }
    public ConcurrentQueue<string> Lines { get; } = [];

    static string Source => Folders.Find(Path.Combine("tests", "Game.Tests", "Net", "pomelo-server"));

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    /// <summary>The folder with the installed packages; they are fetched once.</summary>
    static string Packages()
    {
        var cache = Folders.Find(Path.Combine(".cache", "pomelo"));
        // The package's folder is the only sign of a finished installation; while it exists, npm
        // is not run again.
        if (Directory.Exists(Path.Combine(cache, "node_modules", "pomelo"))) return cache;
        Directory.CreateDirectory(cache);
        File.Copy(Path.Combine(Source, "package.json"), Path.Combine(cache, "package.json"), overwrite: true);
        // On Windows npm is a command script, which can't be started by its bare name without a
        // shell.
        using var install = Start(OperatingSystem.IsWindows() ? "npm.cmd" : "npm", "install", "--no-audit", "--no-fund", "--ignore-scripts", "--prefix", cache);
        // Reads to the end before waiting: npm would block on a full pipe while this side waited
        // for its exit.
        var said = install.StandardOutput.ReadToEnd();
        install.WaitForExit();
        Assert.True(install.ExitCode == 0, "npm install failed: " + said);
        return cache;
    }

    /// <summary>
    /// Only standard output is redirected; errors of the program go where the test run's own go.
    /// </summary>
    static Process Start(string program, params string[] arguments) =>
        Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
}
