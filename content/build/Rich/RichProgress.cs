using System.Diagnostics;
using System.Globalization;

namespace Bannerhall.ContentBuilder;

/// <summary>The game goes on with the drawn figures, and nothing half made stays behind.</summary>
sealed class SkippedException(string reason) : Exception(reason);

/// <summary>
/// Tells the running game how far the rich art is, in a small file beside it: share done, seconds left, what is being
/// done. The game answers by laying down a file named "skip".
/// </summary>
sealed class RichProgress(string folder)
{
    const double UsualSeconds = 240;

    public const string FileName = "progress", SkipName = "skip";

    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly Lock writing = new();
    double start, end, first = -1, lastWritten = -1;
    string what = "";

    /// <summary>Begins a piece of the work that takes up the given part of the whole.</summary>
    public void Begin(string what, double from, double to)
    {
        lock (writing)
        {
            (this.what, start, end, lastWritten) = (what, from, to, -1);
            if (first < 0) first = from;      // what an earlier run has done
        }
        Console.WriteLine($"rich art: {what}");
        Tell(0);
    }

    /// <param name="share">Of the present piece, 0 to 1.</param>
    /// <exception cref="SkippedException"/>
    public void Tell(double share)
    {
        lock (writing)
        {
            var now = watch.Elapsed.TotalSeconds;
            if (now - lastWritten < 0.5) return;
            lastWritten = now;
            if (File.Exists(Path.Combine(folder, SkipName))) throw new SkippedException("Skipped: the game plays with its drawn art. ./run --rich starts this again.");
            var done = start + (end - start) * Math.Clamp(share, 0, 1);
            var left = done - first > 0.03 ? now / (done - first) * (1 - done) : UsualSeconds * (1 - done);
            var draft = Path.Combine(folder, FileName + ".new");
            File.WriteAllText(draft, string.Create(CultureInfo.InvariantCulture, $"{done:0.000} {left:0} {what}"));
            File.Move(draft, Path.Combine(folder, FileName), overwrite: true);
        }
    }
}
