using System.Globalization;
using Bannerhall.Engine;
using Bannerhall.Engine.Window;
using Bannerhall.Game;
using Bannerhall.Preview;

// dotnet run --project content/preview -- cast|face|effects|scene|moves|figures|beasts [NAME] [--time SECONDS] [--shot FILE.png] [--size 1280x720]
// --rich FOLDER shows the rich art that was made into it. --frames COUNT tells what a frame costs instead.
// dotnet run --project content/preview -- ui PAGE ...      shared pieces of the interface, filled from the built content
// dotnet run --project content/preview -- battle STAGE [HEROES] [--every SECONDS]      a battle, or a series of pictures of it
// dotnet run --project content/preview -- battle STAGE HEROES --cast 0.5,0.8,1.2 --shot FILE.png
//                                                                        the first hero's rage skill, so many seconds on (--awakened: as from six stars)
// dotnet run --project content/preview -- fight STAGE [HEROES] [--play FILE.play]       the same with all screens, played by hand or by a script
// Its scripts also know "buff 2001" (everybody gets it), "buff 2001 heroes", "buff 2001 enemies", "rage" (the heroes are full of it),
// "tough" (nobody of them falls), "wound 30" (so many per cent are left of the enemies), "banner" (it is ready) and "taps 30" (while it is cast).
// dotnet run --project content/preview -- replay [STAGE] [RIVALS] [--play FILE.play]    a battle against another player, then its recording
if (Argument("--shot") != null) AppContext.SetSwitch(GraphicsCard.FineSwitch, true);
if (args.Contains("--awakened")) AppContext.SetSwitch(Battles.Awakened, true);
var size = (Argument("--size") ?? "1280x720").Split('x').Select(int.Parse).ToArray();
using var game = new RunningGame(new GameOptions
{
    ScreenWidth = size[0], ScreenHeight = size[1], Seed = 1, ContentFolder = Path.Combine(Stage.Folder("."), "..", "artifacts", "content"),
    RichFolder = Argument("--rich") ?? "",
});
using var entered = game.Enter();
using var window = new GameWindow(game, "Preview");
var renderer = new WorldRenderer();
window.Add(renderer);

var words = args.TakeWhile(static a => !a.StartsWith("--", StringComparison.Ordinal)).ToArray();
if (words is ["city", ..]) words = ["ui", .. words];      // as ./run --look has it
var usesContent = words is ["ui" or "battle" or "fight" or "replay", ..];
if (usesContent)
{
    ArtPacks.Current.Open();
    WindowIcon.Show(ArtPacks.Current.Read("flag/1"));
    renderer.Textures.Source = ArtPacks.Current.Read;
    window.Add(new UiRenderer { PictureSource = ArtPacks.Current.Read, CameraTexture = renderer.Textures.Of, DrawEffects = renderer.DrawEffects });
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
else
{
    if (Argument("--rich") != null)
    {
        ArtPacks.Current.Open();
        renderer.Textures.Source = ArtPacks.Current.Read;
    }
    Stage.Show(words);
}

if (Argument("--play") is { } script)
{
    var play = new PlayScript(game, File.ReadAllText(script), name => Shoot($"artifacts/shots/{name}.png"), Fights.Interfere);
    for (; !play.IsDone; play.Advance())
    {
        Step();
        Thread.Sleep(1);
    }
    return;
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
    return;
}
if (Argument("--shot") is not { } file)
{
    var newest = NewestChange();
    window.Run(() =>
    {
        // A saved figure, effect or scene shows at once.
        if (usesContent || game.Clock.Frame % 30 != 0 || NewestChange() is var change && change == newest) return true;
        newest = change;
        while (game.Objects.Roots.Count > 0) game.Objects.Roots[^1].DestroyNow();
        try
        {
            Stage.Show(words);
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException or KeyNotFoundException)
        {
            Console.Error.WriteLine(error.Message);
        }
        return true;
    });
    return;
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
    return;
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
