using System.Globalization;

namespace Bannerhall.Game;

/// <summary>
/// Pictures, fonts and sounds by name. The lists are read at the start; a picture's bytes only when it is first drawn.
/// Several packs may know a name: the richer one, opened later, answers.
/// </summary>
public sealed class ArtPacks
{
    static readonly PerGame<ArtPacks> current = new(static () => new ArtPacks());

    volatile Dictionary<string, (string Folder, string File)> files = new(StringComparer.Ordinal);      // replaced, never changed: worker threads read it
    readonly Dictionary<string, AssetBundle?> bundles = new(StringComparer.Ordinal);      // null: damaged
    readonly Lock opening = new();

    public static ArtPacks Current => current.Value;

    /// <summary>Reads the lists of the shipped art, of what an update brought, and of the rich art when it has been made.</summary>
    public void Open()
    {
        OpenFolder("art");
        OpenRich();
    }

    /// <summary>Reads the lists anew when an update brought other pictures, fonts or sounds.</summary>
    public void TakeUp(IEnumerable<FileInfoRes> updated)
    {
        if (!updated.Any(static data => data.mDataPath.StartsWith("art", StringComparison.Ordinal))) return;
        lock (opening) bundles.Clear();
        Open();
    }

    /// <summary>Takes up the richer pictures and sounds; also when they have been made while the game runs.</summary>
    public void OpenRich()
    {
        lock (opening)
            if (bundles.GetValueOrDefault("rich.uab") == null) bundles.Remove("rich.uab");
        OpenFolder("rich");
        if (files.Keys.Any(static name => name.StartsWith("prop/", StringComparison.Ordinal))) RicherProps.Source = FindProp;
    }

    /// <summary>Props are numbered from 0; one that was made for a colour has it in its name.</summary>
    FigureData? FindProp(string name, int seed, Color? color)
    {
        var bits = color?.ToRgba32() ?? 0;
        var own = $"prop/{name}-{bits & 255:x2}{bits >> 8 & 255:x2}{bits >> 16 & 255:x2}";
        var kind = color != null && files.ContainsKey(own + ".0") ? own : "prop/" + name;
        var count = 0;
        while (files.ContainsKey($"{kind}.{count}")) count++;
        if (count == 0 || Read($"{kind}.{seed % count}") is not { } bytes) return null;
        try
        {
            return FigureFile.Read(bytes);
        }
        catch (InvalidDataException error)
        {
            Log.Error($"{kind}: {error.Message}");
            return null;
        }
    }

    /// <summary>Who made what the art is built on.</summary>
    public string Credits =>
        string.Join("\n",
            new[] { "art", "rich" }.Select(folder => Bundle(folder + ".uab")?.Load<TextAsset>(folder + "/CREDITS")?.Text.Trim())
            .Where(static text => text != null));

    public bool Has(string name) => files.ContainsKey(name);

    /// <summary>The file of a picture, sound or font; null when nobody made one of this name.</summary>
    public byte[]? Read(string name)
    {
        if (!files.TryGetValue(name, out var place)) return null;
        try
        {
            return Bundle(BundleOf(place.Folder, place.File))?.Read(place.File);
        }
        catch (BundleException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    /// <summary>The same for what is drawn: empty, and to be asked for again, while a picture is still on its way from the content server.</summary>
    public byte[]? ReadPicture(string name)
    {
        if (Read(name) is { } bytes) return bytes;
        if (!files.TryGetValue(name, out var place)) return null;
        lock (opening) return bundles.ContainsKey(BundleOf(place.Folder, place.File)) ? null : [];
    }

    void OpenFolder(string folder)
    {
        if (Bundle(folder + ".uab") is not { } index) return;
        var known = new Dictionary<string, (string Folder, string File)>(files, StringComparer.Ordinal);
        foreach (var line in Lines(index, folder + "/pictures.txt"))
        {
            var cells = line.Split('\t');
            var numbers = Array.ConvertAll(cells[2..8], static cell => int.Parse(cell, CultureInfo.InvariantCulture));
            known[cells[0]] = (folder, cells[1]);
            Sprites.Current.Add(new SpriteInfo(new Texture(cells[0], numbers[0], numbers[1]),
                new Border(numbers[2], numbers[3], numbers[4], numbers[5]), cells[0].Split('/')[0]));
        }
        foreach (var line in Lines(index, folder + "/sounds.txt").Concat(Lines(index, folder + "/models.txt")))
        {
            var cells = line.Split('\t');
            known[cells[0]] = (folder, cells[1]);
        }
        files = known;
        foreach (var (name, file) in new[] { ("text", "text.ttf"), ("bold", "text.bold.ttf"), ("title", "title.ttf") })
            AddFont(name, $"{folder}/fonts/{file}");
    }

    void AddFont(string name, string file)
    {
        if (Bundle(BundleOf("art", file)) is not { } bundle || bundle.Read(file) is not { } data) return;
        try
        {
            var font = new Font(name, data);
            Font.Add(font);
            if (name == "text") Font.Default = font;
        }
        catch (FormatException error)
        {
            Log.Error($"{file}: {error.Message}");
        }
    }

    static IEnumerable<string> Lines(AssetBundle index, string file) =>
        (index.Load<TextAsset>(file)?.Text ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    /// <summary>"art/ui/window.png" lies in "art/ui.uab", "art/pictures.txt" in "art.uab".</summary>
    static string BundleOf(string folder, string file)
    {
        var rest = file[(folder.Length + 1)..];
        return rest.IndexOf('/') is > 0 and var end ? $"{folder}/{rest[..end]}.uab" : folder + ".uab";
    }

    /// <summary>An updated copy comes before the shipped one; null when there is neither.</summary>
    AssetBundle? Bundle(string name)
    {
        lock (opening)
        {
            if (bundles.TryGetValue(name, out var known)) return known;
            known = OpenBest(name, out var isDamaged);
            if (known != null || isDamaged) bundles.Add(name, known);      // a missing one may come later
            return known;
        }
    }

    static AssetBundle? OpenBest(string name, out bool isDamaged)
    {
        isDamaged = false;
        foreach (var file in new[] { PathUtil.CheckPath(name).Replace("file://", "", StringComparison.Ordinal), PathUtil.StreamingAssetsPath(name) })
        {
            try
            {
                if (File.Exists(file)) return AssetBundle.Open(file);
            }
            catch (BundleException error)
            {
                isDamaged = true;
                Log.Error(error.Message);      // a damaged copy must not keep the game from starting and mending it
            }
        }
        return null;
    }
}
