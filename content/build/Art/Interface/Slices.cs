/*
 * Turns each line of a recipe file into a picture with stretch borders, plus one more for each
 * other house that has its own drawing. Pictures come one by one, so a bad line throws only when
 * the caller reaches it.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>The interface pictures as listed in slices.txt, and those that each house draws for itself.</summary>
static class Slices
{
    public static IEnumerable<Picture> Read(string file)
    {
        foreach (var line in RecipeLine.Read(file))
        {
            if (line.Words is not [var name, _, _, _, _, _, _] || !line.Words[1..].All(static word => int.TryParse(word, out _)))
                throw line.Error("expected a name, width, height, and the borders left top right bottom");
            var numbers = line.Words[1..].Select(int.Parse).ToArray();
            // The numbers are width, height, left, top, right, bottom. Borders that exactly fill
            // the picture still pass.
            if (numbers[2] + numbers[4] > numbers[0] || numbers[3] + numbers[5] > numbers[1])
                throw line.Error($"the borders of {name} are wider than the picture");
            // Without a slash IndexOf gives -1, and the whole name is kept.
            var shortName = name[(name.IndexOf('/') + 1)..];
            yield return Draw(name, InterfaceArt.Find(shortName) ?? throw line.Error($"nothing draws {name}"));
            foreach (var house in House.Others)
                if (InterfaceArt.InHouse(shortName, house) is { } own) yield return Draw($"{name}.{house.Name}", own);

            Picture Draw(string name, Drawing drawing) => new(name, "Interface", "", numbers[0], numbers[1], string.Join(' ', numbers[2..]),
                brush => drawing(brush, new SKRect(0, 0, numbers[0], numbers[1])));
        }
    }
}
