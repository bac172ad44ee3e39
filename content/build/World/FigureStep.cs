using Bannerhall.Engine;

namespace Bannerhall.ContentBuilder;

/// <summary>Builds the drawn figures that are written down as lines of words.</summary>
sealed class FigureStep : IBuildStep
{
    public string Name => "figures";

    public IEnumerable<string> Inputs(Builder builder) => Directory.EnumerateFiles(Path.Combine(builder.Content, "models"), "*.figures");

    public void Run(Builder builder) => WorldText.Checked(() =>
    {
        var lines = WorldText.Read(Inputs(builder)).SelectMany(static file => UiLine.Read(file.Name, file.Text)).ToList();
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
