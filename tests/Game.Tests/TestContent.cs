using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

/// <summary>The game's real content without its art, built once for all tests of a run.</summary>
public static class TestContent
{
    static readonly Lazy<string> folder = new(static () =>
    {
        var output = Folders.Find("artifacts/test-content");
        var builder = new Builder(Folders.Find("content"), output);
        foreach (var step in new[] { "tables", "levels", "entrances", "shots", "scenes", "figures", "effects", "ui", "scripts" }) builder.Run(step);
        return output;
    });

    public static string Folder => folder.Value;
}
