/*
 * Turns a recipe file into backdrop pictures. A scene's first line gives its name, seed and
 * colours; the lines after it are layers, painted in the order written, or cuts that show a strip.
 * Read hands each scene to Backdrop, which resolves the layers through the table and yields the
 * whole picture and one more for each cut. Every picture holds a delegate that paints the full
 * scene anew when it is called.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Backdrops as layers, written in scenes.txt.</summary>
static class SceneArt
{
    /// <summary>
    /// Must equal the number of colours that Scene takes from its array, in the same order from
    /// High to Lamp.
    /// </summary>
    const int Colors = 7;

    /// <summary>Painted larger and stored so: a backdrop lies behind other things, and the pack stays small.</summary>
    const int Width = 1280, Height = 720;

    /// <summary>What cards and windows show of a backdrop, as "NAME.tall" and "NAME.square".</summary>
    static readonly Dictionary<string, (int Width, int Height)> strips = new() { ["tall"] = (390, 780), ["square"] = (720, 720) };

    /// <summary>How many numbers each layer takes, and who paints it.</summary>
    static readonly Dictionary<string, (int Numbers, Action<Scene, float[]> Paint)> layers = new()
    {
        ["sun"] = (3, Skies.Sun), ["stars"] = (1, Skies.Stars), ["clouds"] = (1, Skies.Clouds), ["mist"] = (1, Skies.Mist), ["birds"] = (2, Skies.Birds),
        ["snow"] = (1, Skies.Snow), ["embers"] = (1, Skies.Embers), ["dust"] = (1, Skies.Dust), ["lanterns"] = (1, Skies.Lanterns),
        ["mountains"] = (4, Mountains.Ranges), ["hills"] = (2, Mountains.Hills), ["pines"] = (1, Mountains.Pines), ["inkhills"] = (1, Mountains.InkHills),
        ["city"] = (3, Buildings.City), ["fortress"] = (2, Buildings.Fortress), ["pagoda"] = (2, Buildings.Pagoda), ["camp"] = (2, Buildings.Camp),
            ["banners"] = (1, Buildings.Banners), ["terrace"] = (1, Buildings.Terrace),
        ["water"] = (1, Waters.Lake), ["boats"] = (1, Waters.Boats),
        ["blossom"] = (2, Plants.Blossom), ["maple"] = (2, Plants.Maple), ["pine"] = (2, Plants.Pine), ["bamboo"] = (1, Plants.Bamboo),
            ["path"] = (1, Plants.Path),
        ["grass"] = (1, Plants.Grass), ["petals"] = (1, Plants.Petals), ["leaves"] = (1, Plants.FallingLeaves), ["snowfield"] = (1, Plants.SnowField),
        ["roads"] = (4, Roads.Cross),
        ["hall"] = (0, Interiors.Hall), ["seal"] = (2, Interiors.Seal),
    };

    /// <summary>
    /// Both steps are lazy, so a faulty line throws only while the result is being enumerated.
    /// </summary>
    public static IEnumerable<Picture> Read(string file) => RecipeLine.ReadParts(file, "scene").SelectMany(Backdrop);

    static IEnumerable<Picture> Backdrop(RecipeLine[] lines)
    {
        if (lines[0].Words is not ["scene", var name, var number, .. var colors] || colors.Length != Colors || !int.TryParse(number, out var seed))
            throw lines[0].Error($"expected: scene, its name, a seed and {Colors} colours");
        // ToArray parses the colours at once, so that a bad word is reported here with its line
        // and not later while painting.
        var tones = colors.Select(word => SKColor.TryParse(word, out var color) ? color : throw lines[0].Error($"{word} is no colour")).ToArray();
        var cuts = lines.Where(static line => strips.ContainsKey(line.Words[0])).ToArray();
        RecipeLine[] layers = [.. lines[1..].Except(cuts)];
        var painted = layers.Select(Layer).ToArray();
        // Cuts are left out, and each strip adds its own line below, so changing a cut alters the
        // recipe of that strip alone.
        var recipe = string.Join('\n', layers.Prepend(lines[0]).Select(static line => line.Text));

        yield return new Picture(name, "Scenes", recipe, Width, Height, Picture.NoBorder, brush =>
            Paint(brush, new SKRect(0, 0, Scene.Width, Scene.Height), new SKRect(0, 0, Width, Height)));
        foreach (var line in cuts)
        {
            if (line.Words is not [var cut, var word] || !float.TryParse(word, out var middle)) throw line.Error("expected the middle of the strip");
            var (width, height) = strips[cut];
            // Half the width that the strip's shape takes from the full height: tall gives 1080 *
            // 390 / 1560 = 270, square gives 540.
            var half = Scene.Height * width / (2f * height);
            // Keeps the strip inside the picture: a tall one with its middle at 5 would centre on
            // 96, and is moved to 270.
            var x = Math.Clamp(Scene.X(middle), half, Scene.Width - half);
            yield return new Picture($"{name}.{cut}", "Scenes", $"{recipe}\n{line.Text}", width, height, Picture.NoBorder,
                brush => Paint(brush, new SKRect(x - half, 0, x + half, Scene.Height), new SKRect(0, 0, width, height)));
        }

        void Paint(Brush brush, SKRect part, SKRect area)
        {
            // The same seed and layers each time, so a strip shows the very land of the whole
            // backdrop.
            using var scene = new Scene(seed, tones);
            foreach (var (paint, numbers) in painted) paint(scene, numbers);
            scene.Finish();
            using var image = scene.Snapshot();
            brush.Canvas.DrawImage(image, part, area, new SKSamplingOptions(SKCubicResampler.Mitchell));
        }
    }

    static (Action<Scene, float[]> Paint, float[] Numbers) Layer(RecipeLine line)
    {
        if (!layers.TryGetValue(line.Words[0], out var layer)) throw line.Error($"there is no layer {line.Words[0]}");
        var numbers = line.Words[1..].Select(word => float.TryParse(word, out var value) ? value : throw line.Error($"{word} is no number")).ToArray();
        // The painters index their numbers without looking at the length, so the count has to be
        // right before they run.
        if (numbers.Length != layer.Numbers) throw line.Error($"{line.Words[0]} takes {layer.Numbers} numbers");
        return (layer.Paint, numbers);
    }
}
