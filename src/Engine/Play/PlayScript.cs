using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Bannerhall.Engine;

/// <summary>A step that did not work out: which line, and why.</summary>
public sealed class PlayException(int line, string step, string reason) : Exception($"line {line}: {step}\n  {reason}")
{
    public int Line { get; } = line;
}

/// <summary>Plays a text script of steps against a running game, a line each. tests/Play/README.md lists them.</summary>
public sealed partial class PlayScript
{
    /// <summary>A longer frame counts as this long: a busy machine gets more time, as the game's own movements do.</summary>
    const double LongestFrame = 0.1;

    const string Pause = "the time";

    readonly RunningGame game;
    readonly UiHand hand;
    readonly Action<string> shoot;
    readonly Func<string, bool> others;
    readonly (int Number, int Indent, string Text)[] lines;
    int at;
    double now, startedAt = -1, patience = 20;
    int phase, lostTaps;

    /// <param name="shoot">Saves the next frame's picture under a name.</param>
    /// <param name="others">Takes the steps that are not among these; false for one it doesn't know either.</param>
    public PlayScript(RunningGame game, string script, Action<string> shoot, Func<string, bool>? others = null)
    {
        this.others = others ?? (static _ => false);
        this.game = game;
        this.shoot = shoot;
        hand = new UiHand(game);
        lines = [.. script.Split('\n')
            .Select(static (text, i) => (i + 1, text.Length - text.TrimStart().Length, Comment().Replace(text, "").Trim()))
            .Where(static line => line.Item3 != "")];
    }

    /// <summary>The steps of a file, with those of the files it includes.</summary>
    public static string Read(string file) =>
        Include().Replace(File.ReadAllText(file), found => Read(Path.Combine(Path.GetDirectoryName(file)!, found.Groups[1].Value)));

    public bool IsDone => at >= lines.Length;

    /// <summary>Tries the present step; call it once a frame.</summary>
    /// <exception cref="PlayException">The step can't be done, or not in time.</exception>
    public void Advance()
    {
        if (IsDone) return;
        now += Math.Min(game.Clock.UnscaledDelta, LongestFrame);
        if (startedAt < 0) startedAt = now;
        var (number, indent, text) = lines[at];
        var words = Word().Matches(text).Select(static m => m.Value.Trim('"')).ToArray();
        string? problem;
        try
        {
            problem = Try(words);
        }
        catch (Exception error) when (error is FormatException or IndexOutOfRangeException)
        {
            throw new PlayException(number, text, "This step can't be understood.");
        }
        if (problem == null)
        {
            at++;
            if (words[0] == "when" && hand.Find(words[1]) == null)
                while (!IsDone && lines[at].Indent > indent) at++;
            phase = 0;
            startedAt = -1;
        }
        else if (Waited > patience && problem != Pause) throw new PlayException(number, text, problem);
    }

    double Waited => now - startedAt;

    /// <returns>Null when the step is done, else what it still waits for.</returns>
    string? Try(string[] words)
    {
        switch (words[0])
        {
            case "tap" when words is [_, _, "until", "gone", var screen]:
                if (hand.Find(screen) == null) return null;
                if (Waited >= phase)      // once a second
                {
                    phase++;
                    hand.Tap(words[1]);
                }
                return $"\"{screen}\" is still shown.";
            case "tap" when words is [_, "world", var path]: return hand.TapInWorld(path);
            case "tap": return Tap(words[1]);
            case "type":
                game.Input.Type(words[1]);
                return null;
            case "key":
                return Key(Enum.TryParse<Key>(words[1], ignoreCase: true, out var key) ? key : throw new FormatException());
            case "drag": return Drag(words[1], new Vector2(Number(words[2]), Number(words[3])));
            case "shot":
                // A frame later than what the last step changed.
                if (phase++ == 0) return "the frame";
                shoot(words[1]);
                return null;
            case "see":
                var seen = hand.Text(words[1]);
                return seen == null ? hand.NotShown(words[1]) : seen.Contains(words[2], StringComparison.Ordinal) ? null : $"It reads \"{seen}\".";
            case "when": return null;
            case "within":
                patience = Number(words[1]);
                return null;
            case "wait" when words.Length == 2: return Waited >= Number(words[1]) ? null : Pause;
            case "wait" when words[1] == "open": return hand.Find(words[2]) != null ? null : hand.NotShown(words[2]);
            case "wait" when words[1] == "gone": return hand.Find(words[2]) == null ? null : $"\"{words[2]}\" is still shown.";
            case "wait" when words[1] == "text": return hand.Reads(words[2]) ? null : $"Nothing on the screen reads \"{words[2]}\".";
            default: return others(lines[at].Text) ? null : throw new FormatException();
        }
    }

    /// <summary>Taps again, as a person would, when a screen that opened just then has swallowed the tap.</summary>
    string? Tap(string path)
    {
        if (phase > 0)
        {
            if (game.Input.Touches.Count > 0) return "The finger is still down.";
            if (UiCamera.Current.Alive()?.LostTaps is not { } lost || lost == lostTaps) return null;
        }
        if (hand.Find(path) is { } found && UiCamera.Current!.QuickTaps.IsUnseen(found)) return $"The row of \"{path}\" has only just come to mean another.";
        if (hand.Tap(path) is { } reason) return reason;
        (phase, lostTaps) = (1, UiCamera.Current!.LostTaps);
        return "The finger is still down.";
    }

    string? Key(Key key)
    {
        if (phase++ == 0)
        {
            game.Input.KeyDown(key);
            return "the key";
        }
        game.Input.KeyUp(key);
        return null;
    }

    string? Drag(string path, Vector2 way)
    {
        const int frames = 15;
        if (phase == 0)
        {
            if (hand.Press(path) is { } reason) return reason;
        }
        else if (phase <= frames) hand.MoveBy(way / frames);
        else
        {
            hand.Release();
            return null;
        }
        phase++;
        return "the finger";
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"(?m)^include (\S+).*$")]
    private static partial Regex Include();

    [GeneratedRegex("""#(?=(?:[^"]*"[^"]*")*[^"]*$).*""")]
    private static partial Regex Comment();

    [GeneratedRegex("""
        "[^"]*"|\S+
        """)]
    private static partial Regex Word();
}
