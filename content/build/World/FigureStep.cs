using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>Builds the drawn figures that are written down as lines of words.</summary>
sealed class FigureStep : IBuildStep
{
    public string Name => "figures";

    public IEnumerable<string> Inputs(Builder builder) => [.. Directory.EnumerateFiles(Path.Combine(builder.Content, "models"), "*.figures"),
        Path.Combine(builder.Content, "art", "heroes.txt")];

    public void Run(Builder builder) => WorldText.Checked(() =>
    {
        var lines = Cast.Read(builder.Content);
        foreach (var same in lines.GroupBy(static line => (line.Words[0].Key, line.Words[1].Key)))
            if (same.Count() > 1) throw new TemplateException(same.Last(), $"there are two figures \"{same.Key.Item2}\".");
        Parallel.ForEach(lines, line =>
        {
            var (kind, name) = (line.Words[0].Key, line.Words[1].Key);
            var folder = kind switch
            {
                "unit" => "CombatUnit",
                "pet" => "PetUnit",
                _ => throw new TemplateException(line, "a figure is a unit or a pet."),
            };
            WorldText.Stage(builder, this, $"{folder}/{name}.unit", FigureFile.Write(FigureText.Read(line)));
        });
    });
}
