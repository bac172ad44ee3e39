using System.Diagnostics;
using System.Globalization;

namespace Bannerhall.Engine.Window;

/// <summary>What a frame's time goes into.</summary>
public enum FramePhase
{
    Read,

    /// <summary>The game moves, and lays out what is to be drawn.</summary>
    Step,

    /// <summary>The drawers tell the card what to do.</summary>
    Draw,

    /// <summary>The card finishes, and what is left of the frame is waited for: a game that makes its rate spends the rest here.</summary>
    Show,
}

/// <summary>Writes down how long each drawn frame took, a line each, and tells at the end how each scene fared.</summary>
public sealed class FrameTimes : IDisposable
{
    sealed class Sum
    {
        public int Frames;
        public double Total, Longest, Processor;
        public readonly double[] Phases = new double[phaseNames.Length];
    }

    static readonly string[] phaseNames = Enum.GetNames<FramePhase>();

    readonly StreamWriter file;
    readonly Dictionary<string, Sum> scenes = new(StringComparer.Ordinal);
    readonly double[] phases = new double[phaseNames.Length];
    long last;
    TimeSpan processor;

    /// <param name="path">Gets a table: scene, milliseconds of each phase, and of all processors together.</param>
    public FrameTimes(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        file = new StreamWriter(path);
        file.WriteLine(string.Join('\t', ["Scene", .. phaseNames, "Processor"]));
    }

    internal void Begin() => (last, processor) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);

    internal void End(FramePhase phase)
    {
        var now = Stopwatch.GetTimestamp();
        phases[(int)phase] = Stopwatch.GetElapsedTime(last, now).TotalMilliseconds;
        last = now;
    }

    internal void Write(RunningGame game)
    {
        var scene = game.Scenes.CurrentName is "" ? "start" : game.Scenes.CurrentName;
        if (UiRoot.Current.Alive() is { DrawList.CoversScreen: true }) scene += " (covered)";
        var spent = (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds;
        file.WriteLine(string.Join('\t', [scene, .. phases.Select(Text), Text(spent)]));

        if (!scenes.TryGetValue(scene, out var sum)) scenes[scene] = sum = new Sum();
        var total = phases.Sum();
        sum.Frames++;
        sum.Total += total;
        sum.Processor += spent;
        sum.Longest = Math.Max(sum.Longest, total);
        for (var i = 0; i < phases.Length; i++) sum.Phases[i] += phases[i];
    }

    /// <summary>Closes the file and tells what is usual in each scene.</summary>
    public void Dispose()
    {
        file.Dispose();
        foreach (var (scene, sum) in scenes)
        {
            var parts = phaseNames.Select((name, i) => $"{name.ToLowerInvariant()} {Text(sum.Phases[i] / sum.Frames)}");
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{scene}: {sum.Frames} frames, {sum.Frames * 1000 / sum.Total:F1} a second; "
                + $"in each {string.Join(", ", parts)} ms; all processors {Text(sum.Processor / sum.Frames)} ms; the longest {Text(sum.Longest)} ms"));
        }
    }

    static string Text(double milliseconds) => milliseconds.ToString("F1", CultureInfo.InvariantCulture);
}
