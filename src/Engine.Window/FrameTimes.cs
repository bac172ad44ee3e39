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
    static readonly string[] phaseNames = Enum.GetNames<FramePhase>();

    readonly StreamWriter file;
    readonly Dictionary<string, List<double[]>> scenes = new(StringComparer.Ordinal);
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
        double[] times = [.. phases, (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds, phases.Sum()];
        file.WriteLine(string.Join('\t', [scene, .. times[..^1].Select(Text)]));
        if (!scenes.TryGetValue(scene, out var frames)) scenes[scene] = frames = [];
        frames.Add(times);
    }

    /// <summary>Closes the file and tells what is usual in each scene: what the middle one of its frames took.</summary>
    public void Dispose()
    {
        file.Dispose();
        foreach (var (scene, frames) in scenes)
        {
            var usual = Enumerable.Range(0, phaseNames.Length + 2)
                .Select(i => Text(frames.Select(times => times[i]).Order().ElementAt(frames.Count / 2))).ToArray();
            var parts = phaseNames.Select((name, i) => $"{name.ToLowerInvariant()} {usual[i]}");
            Console.WriteLine($"{scene}: {usual[^1]} ms a frame ({string.Join(", ", parts)}), {usual[^2]} ms of all processors; "
                + $"the longest of {frames.Count} frames {Text(frames.Max(static times => times[^1]))} ms");
        }
    }

    static string Text(double milliseconds) => milliseconds.ToString("F1", CultureInfo.InvariantCulture);
}
