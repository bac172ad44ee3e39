namespace Bannerhall.ContentBuilder;

/// <summary>Draws the pictures, plays the sounds and unpacks the fonts. The names are explained in content/art/README.md.</summary>
sealed class ArtStep : IBuildStep
{
    public string Name => "art";

    /// <summary>The code that draws is among the inputs, so changes elsewhere in the builder leave the art alone.</summary>
    public string Version => "";

    public IEnumerable<string> Inputs(Builder builder) =>
    [
        .. Directory.EnumerateFiles(Recipes(builder), "*.txt"),
        .. Directory.EnumerateFiles(Sources(builder), "*.cs", SearchOption.AllDirectories),
    ];

    public void Run(Builder builder)
    {
        var staged = builder.Staged(this);
        var recipes = Recipes(builder);
        var workshop = new Workshop(Sources(builder), Path.Combine(builder.Output, "cache", Name));

        List<Picture> pictures =
        [
            .. Slices.Read(Path.Combine(recipes, "slices.txt")),
        ];
        workshop.Make(pictures, staged);
        workshop.Tidy();

        File.WriteAllLines(Path.Combine(staged, "art", "pictures.txt"), pictures.Select(static picture =>
            string.Join('\t', [picture.Name, picture.File, picture.Width.ToString(), picture.Height.ToString(), .. picture.Border.Split(' ')])));
    }

    static string Recipes(Builder builder) => Path.Combine(builder.Content, "art");
    static string Sources(Builder builder) => Path.Combine(builder.Content, "build", "Art");
}
