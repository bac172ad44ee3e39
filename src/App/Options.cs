using Bannerhall.Engine;
using Bannerhall.Engine.Window;

namespace Bannerhall.App;

/// <summary>A word of the command line that nobody knows, or one that lacks what belongs to it.</summary>
sealed class UnknownOptionException(string word) : Exception($"\"{word}\" isn't understood here.");

/// <summary>What the program was asked for.</summary>
sealed record Options
{
    public const string Help = """
        ./run                    play; F11 fills the screen, and leaves it again
        ./run --look [NAME]      show a screen template, figure or effect; it reloads when its file changes
          ... --shot FILE        save a picture of it and end; ./run --look --help tells what else can be looked at
        ./run --play FILE        play a script of steps against the real window
        ./run --unwatched        draw only some frames, and those that a script saves: where nobody watches
        ./run --times FILE       write down how long each frame takes, and tell at the end how each scene fared
        ./run --fine             smooth edges and true shadows even without a graphics card
        ./run --rich             make the rich art after all, once it was skipped
        ./run --partner          play as a build of the publishing partner, who signs in and pays by himself
        ./run --console          let the middle mouse button open the developers' console, show errors and write logs
        ./run --size 1440x1080   open the window at this size
        ./run --data FOLDER      keep settings, downloads and logs there
        """;

    public string? Script { get; private init; }
    public string? TimesFile { get; private init; }
    public bool IsUnwatched { get; private init; }
    public bool IsFine { get; private init; }
    public bool IsPartner { get; private init; }
    public bool HasConsole { get; private init; }

    /// <summary>Null for one that suits the screen.</summary>
    public (int Width, int Height)? Size { get; private init; }

    public string DataFolder { get; private init; } = GameOptions.UsualFolder;

    /// <summary>Of an option that comes twice the last counts.</summary>
    /// <exception cref="UnknownOptionException" />
    public static Options Parse(string[] args)
    {
        var words = new Queue<string>(args);
        var options = new Options();
        while (words.TryDequeue(out var word))
            options = word switch
            {
                "--play" => options with { Script = ValueOf(word) },
                "--unwatched" => options with { IsUnwatched = true },
                "--times" => options with { TimesFile = ValueOf(word) },
                "--fine" => options with { IsFine = true },
                "--rich" => options,      // the script "run" has seen to it
                "--partner" => options with { IsPartner = true },
                "--console" => options with { HasConsole = true },
                "--size" => options with { Size = SizeOf(ValueOf(word)) },
                "--data" => options with { DataFolder = Path.GetFullPath(ValueOf(word)) },
                _ => throw new UnknownOptionException(word),
            };
        return options;

        string ValueOf(string option) =>
            words.TryDequeue(out var value) && !value.StartsWith("--", StringComparison.Ordinal) ? value : throw new UnknownOptionException(option);
    }

    static (int Width, int Height) SizeOf(string text) =>
        text.Split('x') is [var wide, var high] && int.TryParse(wide, out var width) && int.TryParse(high, out var height)
            ? (Math.Max(width, GameWindow.LeastWidth), Math.Max(height, GameWindow.LeastHeight))
            : throw new UnknownOptionException(text);
}
