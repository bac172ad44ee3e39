using System.Text.Json;

namespace Bannerhall.ContentBuilder;

/// <summary>Who made what the art is built on.</summary>
static class Credits
{
    static readonly string[] licences = ["LICENSE_FONT", "LICENSE"];

    public static string Write(string recipes, string packages)
    {
        var lines = RecipeLine.Read(Path.Combine(recipes, "credits.txt"))
            .ToDictionary(static line => line.Words[0], static line => string.Join(' ', line.Words[1..]));
        var manifest = Path.Combine(recipes, "package.json");
        using var wanted = JsonDocument.Parse(File.ReadAllBytes(manifest));
        var names = wanted.RootElement.GetProperty("dependencies").EnumerateObject().Select(static package => package.Name).ToArray();
        if (names.FirstOrDefault(name => !lines.ContainsKey(name)) is { } unknown)
            throw new ContentException(manifest, $"credits.txt says nothing about {unknown}");

        var used = names.Where(name => Directory.Exists(Path.Combine(packages, name))).ToArray();
        var text = new StringWriter();
        text.WriteLine("Drawn and played by this project's own code.");
        foreach (var name in used) text.WriteLine(lines[name]);
        foreach (var name in used)
        {
            // Fonts have to travel with the text of their licence.
            var licence = licences.Select(file => Path.Combine(packages, name, file)).FirstOrDefault(File.Exists);
            if (licence == null) continue;
            text.WriteLine();
            text.WriteLine($"--- {name} ---");
            text.WriteLine(File.ReadAllText(licence).Trim());
        }
        return text.ToString();
    }
}
