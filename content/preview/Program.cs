using System.Globalization;
using Bannerhall.Engine;
using Bannerhall.Engine.Window;
using Bannerhall.Game;
using Bannerhall.Preview;

const string help = """
    ./run --look [NAME]                      a screen template, or the first whose name ends or begins so; left and right arrow turn the page
    ./run --look cast [NAME [MOVE]]          figures whose names hold that; "face" shows them from nearby
    ./run --look figures|beasts [MOVE]       one of each kind
    ./run --look moves [WEAPON [MOVE]]       a movement at eight moments
    ./run --look effects [NAME]
    ./run --look scene [NAME [far|low|own [UNITS]]]
    ./run --look ui [PAGE]                   shared pieces of the interface, filled from the built content
    ./run --look city [all+BUTTON..]         the main city, and what these buttons open, one after the other
    ./run --look battle [STAGE [HEROES]]     a battle; with --cast 0.5,0.8 the first hero's rage skill, so many seconds on
    ./run --look fight [STAGE [HEROES]]      the same with all screens, played by hand or by a script
    ./run --look replay [STAGE [RIVALS]]     a battle against another player, then its recording

      --shot FILE.png      save a picture and end
      --time SECONDS       a picture of that moment
      --every SECONDS      a series of pictures until then
      --frames COUNT       tell what a frame costs instead
      --size 1280x720      open the window at this size
      --rich FOLDER        show the rich art that was made into it
      --fine               smooth edges and true shadows even without a graphics card, as in single pictures
      --awakened           heroes cast as from six stars on
      --play FILE.play     play a script, which also knows "buff 2001" (everybody gets it), "buff 2001 heroes", "buff 2001 enemies",
                           "rage" (the heroes are full of it), "tough" (nobody of them falls), "wound 30" (so many per cent are left of the
                           enemies), "banner" (it is ready) and "taps 30" (while it is cast)
    """;
if (args.Contains("--help"))
{
    Console.WriteLine(help);
    return 0;
}
var size = (Argument("--size") ?? "1280x720").Split('x').Select(static side => int.TryParse(side, out var pixels) ? pixels : 0).ToArray();
if ((args.FirstOrDefault(static word => word.StartsWith("--", StringComparison.Ordinal) && !help.Contains(word + ' ', StringComparison.Ordinal))
    ?? (size is [> 0, > 0] ? null : Argument("--size"))) is { } unknown)
{
    Console.Error.WriteLine($"\"{unknown}\" isn't understood here.\n\n{help}");
    return 1;
}
if (Argument("--shot") != null || args.Contains("--fine")) AppContext.SetSwitch(GraphicsCard.FineSwitch, true);
if (args.Contains("--awakened")) AppContext.SetSwitch(Battles.Awakened, true);
var words = args[(Array.IndexOf(args, "--look") + 1)..].TakeWhile(static a => !a.StartsWith("--", StringComparison.Ordinal)).ToArray();
if (words is ["city", ..]) words = ["ui", .. words];
var usesContent = words is ["ui" or "battle" or "fight" or "replay", ..];
var stage = Stage.Of(words);
var isTemplate = !usesContent && stage == null;
using var game = new RunningGame(new GameOptions
{
    ScreenWidth = size[0], ScreenHeight = size[1], Seed = 1, ContentFolder = Path.Combine(Stage.Folder("."), "..", "artifacts", "content"),
    RichFolder = Argument("--rich") ?? (isTemplate ? Path.Combine(GameOptions.UsualFolder, "rich") : ""),
});
using var entered = game.Enter();
using var window = new GameWindow(game, "Preview", fits: !args.Any(static word => word is "--size" or "--shot" or "--frames" or "--play"));
var renderer = new WorldRenderer();
window.Add(renderer);

if (stage != null)
{
    if (Argument("--rich") != null)
    {
        ArtPacks.Current.Open();
        renderer.Textures.Source = ArtPacks.Current.Read;
    }
    stage();
}
else
{
    ArtPacks.Current.Open();
    WindowIcon.Show(ArtPacks.Current.Read("flag/1"));
    renderer.Textures.Source = ArtPacks.Current.Read;
    window.Add(new UiRenderer { PictureSource = ArtPacks.Current.Read, CameraTexture = renderer.Textures.Of, DrawEffects = renderer.DrawEffects });
    if (isTemplate) return Templates.Show(window, words.FirstOrDefault() ?? "Look/", Argument("--shot"));
    Pages.Start(Step);
    var warmUp = 0;      // the first frames are slow, and movements would jump
    window.Run(() => ++warmUp < 4);
    if (words[0] == "replay") Fights.Replay(int.Parse(words.ElementAtOrDefault(1) ?? "4001", CultureInfo.InvariantCulture), words.ElementAtOrDefault(2) ?? "");
    else if (words[0] == "fight")
        Fights.Start(int.Parse(words.ElementAtOrDefault(1) ?? "1003", CultureInfo.InvariantCulture), words.ElementAtOrDefault(2) ?? "");
    else if (words[0] == "battle")
        Battles.Start(int.Parse(words.ElementAtOrDefault(1) ?? "1003", CultureInfo.InvariantCulture), words.ElementAtOrDefault(2) ?? "", Step);
    else Pages.Show(words.ElementAtOrDefault(1) ?? "icons", words.ElementAtOrDefault(2) ?? "");
}

if (Argument("--play") is { } script)
{
    var play = new PlayScript(game, File.ReadAllText(script), name => Shoot($"artifacts/shots/{name}.png"), Fights.Interfere);
    for (; !play.IsDone; play.Advance())
    {
        Step();
        Thread.Sleep(1);
    }
    return 0;
}
var until = float.Parse(Argument("--time") ?? "0.5", CultureInfo.InvariantCulture);
if (Argument("--frames") is { } count)
{
    for (var time = 0f; time < until; time += 1 / 30f)
    {
        Step();
        if (usesContent) Thread.Sleep(3);
    }
    Measure(int.Parse(count, CultureInfo.InvariantCulture));
    return 0;
}
if (Argument("--shot") is not { } file)
{
    var newest = NewestChange();
    window.Run(() =>
    {
        // A saved figure, effect or scene shows at once.
        if (stage == null || game.Clock.Frame % 30 != 0 || NewestChange() is var change && change == newest) return true;
        newest = change;
        while (game.Objects.Roots.Count > 0) game.Objects.Roots[^1].DestroyNow();
        try
        {
            stage();
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException or KeyNotFoundException)
        {
            Console.Error.WriteLine(error.Message);
        }
        return true;
    });
    return 0;
}
if (Argument("--cast") is { } moments)
{
    var rehearsal = GameMgr.instance!.Object.Add<Battles.Rehearsal>();
    var wanted = moments.Split(',').Select(static m => double.Parse(m, CultureInfo.InvariantCulture)).ToArray();
    for (var (i, frame) = (0, 0); i < wanted.Length && frame < 3000; frame++)
    {
        Step();
        if (rehearsal.SinceCast >= wanted[i]) Shoot(file.Replace(".png", $"-{++i}.png"));
    }
    return 0;
}
var every = float.Parse(Argument("--every") ?? "1e9", CultureInfo.InvariantCulture);
var due = every;
var shots = 0;
for (var time = 0f; time < until; time += 1 / 30f)
{
    Step();
    if (usesContent && words[0] != "battle") Thread.Sleep(10);      // screens are loaded beside the game
    if (time < due) continue;
    due += every;
    Shoot(file.Replace(".png", $"-{++shots:00}.png"));
}
Shoot(file);
Console.WriteLine($"{file}: {renderer.DrawCalls} draw calls");
return 0;

// A scene waits until its textures have been sent to the card, a few with each frame that is drawn.
void Step()
{
    game.Step(1 / 30.0);
    if (!Graphics.IsPrepared) window.Run(static () => false);
}

void Shoot(string picture)
{
    var speed = game.Clock.Scale;
    game.Clock.Scale = 0;      // the window's own frames must not add to the time
    var frames = 0;
    window.Run(() =>
    {
        if (++frames == 1) window.Shoot(picture);
        return frames < 2;
    });
    game.Clock.Scale = speed > 0 && usesContent ? ZAD.TimeMgr.timeScale : speed;      // a short slow motion may have ended meanwhile
}

// What the processor works, on all its cores: other programs slow the clock's time, hardly this.
void Measure(int frames)
{
    const int first = 10;      // bring everything to the graphics card
    game.TargetFrameRate = 0;
    using var program = System.Diagnostics.Process.GetCurrentProcess();
    var (done, worked, started) = (0, TimeSpan.Zero, 0L);
    window.Run(() =>
    {
        if (++done == first)
        {
            worked = program.TotalProcessorTime;
            started = System.Diagnostics.Stopwatch.GetTimestamp();
        }
        return done < frames + first;
    });
    program.Refresh();
    Console.WriteLine($"{(program.TotalProcessorTime - worked).TotalMilliseconds / frames:0.0} ms of work a frame, "
        + $"{System.Diagnostics.Stopwatch.GetElapsedTime(started).TotalMilliseconds / frames:0.0} ms by the clock; {renderer.DrawCalls} draw calls");
}

static DateTime NewestChange() => new[] { "models", "effects", "levels" }
    .SelectMany(static folder => Directory.EnumerateFiles(Stage.Folder(folder), "*", SearchOption.AllDirectories)).Max(File.GetLastWriteTimeUtc);

string? Argument(string name)
{
    var at = Array.IndexOf(args, name);
    return at >= 0 && at + 1 < args.Length ? args[at + 1] : null;
}
