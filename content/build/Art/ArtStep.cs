namespace Bannerhall.ContentBuilder;

/// <summary>Draws the pictures, plays the sounds and unpacks the fonts. The names are explained in content/art/README.md.</summary>
sealed class ArtStep : IBuildStep
{
    public string Name => "art";

    /// <summary>The code that draws is among the inputs, so changes elsewhere in the builder leave the art alone.</summary>
    public string Version => "";

    public IEnumerable<string> Inputs(Builder builder)
    {
        // Installed here, so that a build after one without npm notices the packages.
        var installed = Path.Combine(Packages.Install(Recipes(builder)), ".package-lock.json");
        return
        [
            .. Directory.EnumerateFiles(Recipes(builder), "*.txt"),
            .. Directory.EnumerateFiles(Sources(builder), "*.cs", SearchOption.AllDirectories),
            .. File.Exists(installed) ? new[] { installed } : [],
        ];
    }

    public void Run(Builder builder)
    {
        var staged = builder.Staged(this);
        var recipes = Recipes(builder);
        var workshop = new Workshop(Sources(builder), Path.Combine(builder.Output, "cache", Name));

        var packages = Packages.Install(recipes);
        var fonts = new Fonts(packages);

        List<Picture> pictures =
        [
            .. Slices.Read(Path.Combine(recipes, "slices.txt")),
            .. HeroArt.Read(Path.Combine(recipes, "heroes.txt")),
            .. EffectArt.All(),
            .. SceneArt.Read(Path.Combine(recipes, "scenes.txt")),
            .. new ItemArt(new Silhouettes(packages), fonts).Read(Path.Combine(recipes, "items.txt")),
        ];
        List<Piece> sounds = [.. SoundArt.All(), .. MusicArt.Read(Path.Combine(recipes, "music.txt"))];
        workshop.Make([.. pictures, .. sounds], staged);
        workshop.Tidy();
        fonts.Write(Path.Combine(staged, "art", "fonts"));

        File.WriteAllLines(Path.Combine(staged, "art", "sounds.txt"), sounds.Select(static sound => $"{sound.Name}\t{sound.File}"));
        File.WriteAllLines(Path.Combine(staged, "art", "pictures.txt"), pictures.Select(static picture =>
            string.Join('\t', [picture.Name, picture.File, picture.Width.ToString(), picture.Height.ToString(), .. picture.Border.Split(' ')])));
    }

    static string Recipes(Builder builder) => Path.Combine(builder.Content, "art");
    static string Sources(Builder builder) => Path.Combine(builder.Content, "build", "Art");
}
