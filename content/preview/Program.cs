using System.Globalization;
using System.Numerics;
using Bannerhall.Engine;
using Bannerhall.Engine.Window;
using Bannerhall.Game;
using Bannerhall.Preview;

// dotnet run --project content/preview -- cast|effects|scene|moves|figures|beasts [NAME] [--time SECONDS] [--shot FILE.png] [--size 1280x720]
// --rich FOLDER shows the rich art that was made into it.
// dotnet run --project content/preview -- ui PAGE ...      shared pieces of the interface, filled from the built content
if (Argument("--shot") != null) AppContext.SetSwitch(GraphicsCard.FineSwitch, true);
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
if (words is ["ui", ..])
{
    ArtPacks.Current.Open();
    window.Add(new UiRenderer { PictureSource = ArtPacks.Current.Read, CameraTexture = renderer.Textures.Of, DrawEffects = renderer.DrawEffects });
    Pages.Start();
    var warmUp = 0;      // the first frames are slow, and movements would jump
    window.Run(() => ++warmUp < 4);
    Pages.Show(words.ElementAtOrDefault(1) ?? "icons", words.ElementAtOrDefault(2) ?? "");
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

var until = float.Parse(Argument("--time") ?? "0.5", CultureInfo.InvariantCulture);
if (Argument("--shot") is not { } file)
{
    window.Run();
    return;
}
for (var time = 0f; time < until; time += 1 / 30f)
{
    game.Step(1 / 30.0);
    if (words is ["ui", ..]) Thread.Sleep(3);      // templates are loaded beside the game
}
game.Clock.Scale = 0;      // the window's own frames must not add to that
var frames = 0;
window.Run(() =>
{
    if (++frames == 1) window.Shoot(file);
    return frames < 2;
});
Console.WriteLine($"{file}: {renderer.DrawCalls} draw calls");

string? Argument(string name)
{
    var at = Array.IndexOf(args, name);
    return at >= 0 && at + 1 < args.Length ? args[at + 1] : null;
}
