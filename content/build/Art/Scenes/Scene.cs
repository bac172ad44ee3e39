using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>A backdrop while it is being painted. Places are given in hundredths of its width and height.</summary>
sealed class Scene : IDisposable
{
    public const int Width = 1920, Height = 1080;

    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));

    public Scene(int seed, SKColor[] colors)
    {
        (Seed, Random, Brush) = (seed, new Random(seed), new Brush(surface.Canvas));
        (High, Sky, Low, Far, Near, Light, Lamp) = (colors[0], colors[1], colors[2], colors[3], colors[4], colors[5], colors[6]);
        Brush.Area(new SKRect(0, 0, Width, Height), Ink.Down(0, Height * .74f, High, Sky, Low));
    }

    public int Seed { get; }
    public Random Random { get; }
    public Brush Brush { get; }

    public SKColor High { get; }
    public SKColor Sky { get; }
    public SKColor Low { get; }
    public SKColor Far { get; }
    public SKColor Near { get; }
    public SKColor Light { get; }
    public SKColor Lamp { get; }

    /// <summary>Where the sun or moon stands.</summary>
    public SKPoint Sun { get; set; } = new(Width * .5f, Height * .2f);

    /// <summary>The picture is continued beside itself: a darker edge would stand in the middle of the land.</summary>
    public bool GoesOn { get; set; }

    public static float X(float part) => Width * part / 100;
    public static float Y(float part) => Height * part / 100;

    public float Between(float from, float to) => from + (to - from) * Random.NextSingle();

    public SKImage Snapshot() => surface.Snapshot();

    /// <summary>Paper grain, and corners a little darker than the middle.</summary>
    public void Finish()
    {
        var whole = new SKRect(0, 0, Width, Height);
        using var grey = SKColorFilter.CreateColorMatrix([.33f, .33f, .33f, 0, 0, .33f, .33f, .33f, 0, 0, .33f, .33f, .33f, 0, 0, 0, 0, 0, 0, 1]);
        using var grain = SKShader.CreatePerlinNoiseFractalNoise(.012f, .02f, 4, Seed).WithColorFilter(grey);
        Brush.Area(whole, new Ink(Tone.Black.Fade(.25f), grain), SKBlendMode.SoftLight);
        if (GoesOn) return;
        var (clear, dark) = (Near.Darker(.5f).Fade(0), Near.Darker(.6f).Fade(.5f));
        Brush.Area(whole, Ink.Round(Width * .5f, Height * .46f, Width * .64f, [0, .62f, 1], clear, clear, dark));
    }

    public void Dispose()
    {
        Brush.Dispose();
        surface.Dispose();
    }
}
