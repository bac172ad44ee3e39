using System.Globalization;
using System.Numerics;
using Bannerhall.Engine;
using Bannerhall.Engine.Window;
using Bannerhall.Preview;

// dotnet run --project content/preview -- cast|effects|scene|moves|figures|beasts [NAME] [--time SECONDS] [--shot FILE.png] [--size 1280x720]
if (Argument("--shot") != null) AppContext.SetSwitch(GraphicsCard.FineSwitch, true);
var size = (Argument("--size") ?? "1280x720").Split('x').Select(int.Parse).ToArray();
using var game = new RunningGame(new GameOptions { ScreenWidth = size[0], ScreenHeight = size[1], Seed = 1 });
using var entered = game.Enter();
using var window = new GameWindow(game, "Preview");
var renderer = new WorldRenderer();
window.Add(renderer);

var words = args.TakeWhile(static a => !a.StartsWith("--", StringComparison.Ordinal)).ToArray();
Stage.Show(words);

var until = float.Parse(Argument("--time") ?? "0.5", CultureInfo.InvariantCulture);
if (Argument("--shot") is not { } file)
{
    window.Run();
    return;
}
game.StepFor(until);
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
