namespace Bannerhall.ContentBuilder;

/// <summary>Draws the pictures, plays the sounds and unpacks the fonts. The names are explained in content/art/README.md.</summary>
sealed class ArtStep : IBuildStep
{
    public string Name => "art";

    /// <summary>The code that draws is among the inputs, so changes elsewhere in the builder leave the art alone. A font of the system may come later.</summary>
    public string Version => Fonts.OfSystem?.FamilyName ?? "";

    public IEnumerable<string> Inputs(Builder builder)
    {
        // Installed here, so that a build after one without npm notices the packages.
        var installed = Path.Combine(Packages.Install(Recipes(builder)), ".package-lock.json");
        return
        [
            .. Directory.EnumerateFiles(Recipes(builder), "*.txt"),
            .. Directory.EnumerateFiles(Sources(builder), "*.cs", SearchOption.AllDirectories),
            .. File.Exists(installed) ? new[] { installed } : [],
            .. Names.Askers(builder.Content),
        ];
    }

    public void Run(Builder builder)
    {
        var (staged, recipes) = (builder.Staged(this), Recipes(builder));
        var packages = Packages.Install(recipes);
        var fonts = new Fonts(packages);
        var names = new Names(Path.Combine(recipes, "aliases.txt"));
        var pictures = names.Complete<Picture>(
        [
            .. Slices.Read(Path.Combine(recipes, "slices.txt")),
            .. new WordArt(fonts.Title, fonts.Bold).Read(Path.Combine(recipes, "words.txt")),
            .. new ItemArt(new Silhouettes(packages), fonts).Read(Path.Combine(recipes, "items.txt")),
            .. HeroArt.Read(Path.Combine(recipes, "heroes.txt")),
            .. Emoticons.Read(Path.Combine(recipes, "emoticons.txt")),
            .. EffectArt.All(),
            .. SceneArt.Read(Path.Combine(recipes, "scenes.txt")),
            .. Landmarks.All(),
            .. new RoomArt(fonts).All(),
            .. Caravans.All(),
            .. TrialTower.All(),
            .. PrayerRings.All(fonts.Title),
        ]);
        var sounds = names.Complete<Piece>([.. SoundArt.All(), .. MusicArt.Read(Path.Combine(recipes, "music.txt"))]);
        names.Check(pictures, sounds);
        var missing = names.FillGaps(pictures, sounds, builder.Content);

        var workshop = new Workshop(Sources(builder), Path.Combine(builder.Output, "cache", Name), fonts.Title.FamilyName);
        workshop.Make([.. pictures.Values.Distinct(), .. sounds.Values.Distinct(), .. fonts.Files], staged);
        workshop.Tidy();

        Write("pictures.txt", pictures.OrderBy(static entry => entry.Key, StringComparer.Ordinal).Select(static entry =>
            string.Join('\t', [entry.Key, entry.Value.File, entry.Value.Width.ToString(), entry.Value.Height.ToString(), .. entry.Value.Border.Split(' ')])));
        Write("sounds.txt", sounds.OrderBy(static entry => entry.Key, StringComparer.Ordinal).Select(static entry => $"{entry.Key}\t{entry.Value.File}"));
        Write("CREDITS", [Credits.Write(recipes, packages)]);

        var list = Path.Combine(builder.Output, "missing-art.txt");
        File.WriteAllLines(list, missing);
        if (missing.Count > 0) Console.WriteLine($"content: {missing.Count} names of pictures or sounds are asked for and not drawn; see {list}");

        void Write(string file, IEnumerable<string> lines) => File.WriteAllLines(Path.Combine(staged, "art", file), lines);
    }

    static string Recipes(Builder builder) => Path.Combine(builder.Content, "art");
    static string Sources(Builder builder) => Path.Combine(builder.Content, "build", "Art");
}
