/*
 * Checks the town's scene against the model files: whoever stands on a line that mentions
 * CityWalker, at any depth, must have the key of its second word listed in some figures file.
 */
using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

public sealed class TownTests
{
    [Fact]
    public void Everybody_who_walks_through_the_town_has_a_figure()
    {
        var figures = Directory.GetFiles(Folders.Find("content/models"), "*.figures").SelectMany(static file => UiLine.Read(file, File.ReadAllText(file)))
            .Select(static line => line.Words[1].Key).ToHashSet();
        var scene = Path.Combine(Folders.Find("content/levels"), "MainUI.scene");
        var people = All(UiLine.Read(scene, File.ReadAllText(scene))).Where(static line => line.Words.Any(static word => word.Key == nameof(CityWalker)))
            .Select(static line => line.Words[1].Key).ToList();
        // Except on an empty list would pass as well, so walkers must have been found first.
        Assert.True(people.Count > 5);
        Assert.Empty(people.Except(figures));

        static IEnumerable<UiLine> All(List<UiLine> lines) => lines.SelectMany(static line => All(line.Below).Prepend(line));
    }
}
