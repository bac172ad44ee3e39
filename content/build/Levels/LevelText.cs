using System.Globalization;
using System.Numerics;

namespace Bannerhall.ContentBuilder;

/// <summary>A point with a facing in degrees, and the unit that stands there, if any.</summary>
public sealed record LevelPlace(int Unit, float X, float Y, float Z, float Facing, int Level)
{
    /// <summary>Where it was written.</summary>
    public int Line { get; init; }

    public bool NamesLevel { get; init; }
}

public sealed record LevelWave(string Kind, float Distance, float Delay, List<LevelPlace> Places);

/// <summary>
/// One level as it is authored:
/// <code>
/// level 101  scene river_village
///
/// squad  spacing 2
///   10 0 5  facing 0            one start point for each hero
///
/// path                          where the squad walks, point by point
///   10 0 15
///
/// wave  distance 11  delay 2    wakes when the squad is this near; comes so many seconds after the last one
///   5001  10 0 25  facing 180  level 3
/// </code>
/// Besides "wave" there are "others", a second row of groups, "guide", which the tutorial brings, and "plot", which
/// camera shots show. "helpers" lists the tutorial's heroes. "path 100" walks level 100's path. "level 201 like 101
/// stronger 8" alone is a whole level: 101 again, with every unit eight levels up. Without "like" it raises the level's own
/// units, and leaves those who repeat it as they are.
/// </summary>
public sealed class LevelText
{
    // What the battle takes where a wave names no distance, and how near a captain sees everybody.
    const float UsualDistance = 11, ArmsLength = 2;

    /// <summary>Where one can walk on a battle ground, in metres.</summary>
    const float West = 36, East = 64, South = 8, North = 92;

    static readonly string[] groups = ["wave", "others", "guide", "plot"];

    /// <summary>What the line that is being read may say beyond its first words.</summary>
    readonly List<string> options = [];
    int start, line;

    public int Id { get; private set; }
    public string Scene { get; private set; } = "";
    public int Path { get; private set; }
    public float Spacing { get; private set; } = 1.5f;
    public List<LevelPlace> Squad { get; } = [];
    public List<LevelPlace> Helpers { get; } = [];
    public List<LevelPlace> PathPoints { get; } = [];
    public List<LevelWave> Waves { get; } = [];

    LevelText(string file) => File = file;

    public string File { get; }

    /// <summary>The level that this one repeats, or 0.</summary>
    public int Like { get; private set; }
    public int Stronger { get; private set; }

    /// <summary>How much higher the ids of its units are.</summary>
    public int Crew { get; private set; }

    /// <summary>Who stands in the place of the last enemy of the level that this one repeats; 0 leaves him there.</summary>
    public int LedBy { get; private set; }

    /// <summary>Reads the one level of a text.</summary>
    public static LevelText Parse(string text, string file) => ParseAll(text, file).Single();

    public static List<LevelText> ParseAll(string text, string file)
    {
        List<LevelText> levels = [];
        List<LevelPlace>? places = null;
        var line = 0;
        foreach (var raw in text.Split('\n'))
        {
            line++;
            var content = raw.Split('#')[0].TrimEnd();
            if (content == "") continue;
            var words = content.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] == "level" && content[0] == 'l') levels.Add(new LevelText(file) { start = line });
            if (levels.Count == 0) break;
            var level = levels[^1];
            level.line = line;
            level.options.Clear();
            if (char.IsWhiteSpace(content[0])) (places ?? throw level.Wrong("a place belongs below a heading")).Add(level.Place(words));
            else places = level.Heading(words);
        }
        if (levels.Count == 0) throw new ContentException(file, Math.Max(line, 1), 1, "the file begins with \"level\" and its number");
        foreach (var level in levels) level.Check();
        return levels;
    }

    /// <summary>Takes everything from the level that this one repeats.</summary>
    public void Repeat(LevelText? first)
    {
        line = start;
        if (first is not { Like: 0 }) throw Wrong($"level {Like} does not exist or repeats another");
        if (Scene == "") Scene = first.Scene;
        (Path, Spacing) = (first.Path, first.Spacing);
        Squad.AddRange(first.Squad);
        Helpers.AddRange(first.Helpers);
        Waves.AddRange(first.Waves.Select(w => w with { Places = [.. w.Places.Select(p => p with { Unit = p.Unit + Crew, Level = p.Level + Stronger })] }));
        if (LedBy > 0 && Waves[^1].Places is { Count: > 0 } last) last[^1] = last[^1] with { Unit = LedBy };
    }

    /// <summary>Raises all units. Nobody sinks below the first level.</summary>
    public void Raise(int levels)
    {
        foreach (var wave in Waves)
            for (var i = 0; i < wave.Places.Count; i++) wave.Places[i] = wave.Places[i] with { Level = Math.Max(1, wave.Places[i].Level + levels) };
    }

    List<LevelPlace>? Heading(string[] words)
    {
        switch (words[0])
        {
            case "level":
                Id = Whole(words, 1);
                Path = Id;
                Stronger = (int)Number(Option(words, "stronger") ?? "0");
                if (Option(words, "like") is { } like)
                    (Like, Crew, LedBy) = ((int)Number(like), (int)Number(Option(words, "crew") ?? "0"), (int)Number(Option(words, "boss") ?? "0"));
                var scene = Option(words, "scene");
                Finish(words, 2);
                Scene = scene ?? (Like > 0 ? "" : throw Wrong("the level has no scene"));
                return null;
            case "squad":
                if (Option(words, "spacing") is { } spacing) Spacing = Number(spacing);
                Finish(words, 1);
                return Squad;
            case "helpers":
                Finish(words, 1);
                return Helpers;
            case "path":
                if (words.Length > 1) Path = Whole(words, 1);
                Finish(words, 2);
                return PathPoints;
            case var group when groups.Contains(group):
                List<LevelPlace> places = [];
                Waves.Add(new LevelWave(group, Number(Option(words, "distance") ?? "0"), Number(Option(words, "delay") ?? "0"), places));
                Finish(words, 1);
                return places;
            default:
                throw Wrong($"\"{words[0]}\" is none of level, squad, helpers, path, {string.Join(", ", groups)}");
        }
    }

    // "unit x y z facing degrees level n"; without a unit it begins with the point.
    LevelPlace Place(string[] words)
    {
        var numbers = words.TakeWhile(static w => float.TryParse(w, CultureInfo.InvariantCulture, out _)).Count();
        if (numbers is not (3 or 4)) throw Wrong("a place is x y z, with a unit's id before it where one stands");
        var at = numbers - 3;
        var (facing, level) = (Option(words, "facing"), Option(words, "level"));
        var place = new LevelPlace(at == 1 ? Whole(words, 0) : 0, Number(words[at]), Number(words[at + 1]), Number(words[at + 2]),
            Number(facing ?? "0"), (int)Number(level ?? "1")) { Line = line, NamesLevel = level != null };
        Finish(words, numbers);
        return place;
    }

    void Check()
    {
        line = start;
        if (Like > 0 ? Squad.Count + Waves.Count + PathPoints.Count > 0 : Squad.Count == 0)
            throw Wrong(Like > 0 ? "a level like another has nothing of its own" : "the squad has no start point");
        foreach (var wave in Waves)
            if (wave.Places.Count == 0 || wave.Places.Exists(static p => p.Unit == 0)) throw Wrong($"a {wave.Kind} is empty or has a place without a unit");
        for (var i = 0; i < Waves.Count; i++)
        {
            if (Waves[i].Kind != "wave" || PathPoints.Count == 0 || Wakes(Waves[i])) continue;
            line = Waves[i].Places[0].Line;
            throw Wrong($"wave {i + 1} never wakes: the path does not come as near as its distance");
        }
    }

    /// <summary>Makes sure of what a battle needs besides, to be won and to be as hard as it was meant.</summary>
    public void CheckBattle()
    {
        line = start;
        if (Like == 0 && Path == Id && PathPoints.Count == 0)
            throw Wrong("nobody would walk to the enemies: below \"path\" stand the points of the way, or \"path 100\" takes that of level 100");
        var enemies = Waves.SelectMany(static wave => wave.Places).ToList();
        foreach (var place in Squad.Concat(Helpers).Concat(PathPoints).Concat(enemies))
        {
            line = place.Line;
            if (place is not { X: >= West and <= East, Z: >= South and <= North })
                throw Wrong($"nobody can walk to x {place.X}, z {place.Z}: the ground reaches from x {West} to {East} and from z {South} to {North}");
        }
        if (enemies.Find(static place => !place.NamesLevel) is not { } enemy) return;
        line = enemy.Line;
        throw Wrong($"enemy {enemy.Unit} has no level: how strong he is stands at the end of his line, as in \"level 3\"");
    }

    // A squad that walks past a sleeping wave would wait at the end of its path for ever.
    bool Wakes(LevelWave wave)
    {
        var reach = Math.Max(wave.Distance > 0 ? wave.Distance : UsualDistance, ArmsLength);
        List<LevelPlace> way = [Squad[0], .. PathPoints];
        for (var i = 1; i < way.Count; i++)
            if (wave.Places.Exists(unit => Distance(unit, way[i - 1], way[i]) <= reach)) return true;
        return false;
    }

    static float Distance(LevelPlace unit, LevelPlace from, LevelPlace to)
    {
        var (start, way) = (new Vector2(from.X, from.Z), new Vector2(to.X - from.X, to.Z - from.Z));
        var point = new Vector2(unit.X, unit.Z);
        var along = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(point - start, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(point, start + way * along);
    }

    string? Option(string[] words, string name)
    {
        options.Add(name);
        var at = Array.IndexOf(words, name);
        if (at < 0) return null;
        return at + 1 < words.Length ? words[at + 1] : throw Wrong($"\"{name}\" says nothing");
    }

    /// <summary>Refuses what nobody asked for, so that misspelt words are found.</summary>
    void Finish(string[] words, int first)
    {
        for (var i = first; i < words.Length; i += 2)
            if (!options.Contains(words[i]))
                throw Wrong($"\"{words[i]}\" means nothing here; "
                    + (options.Count == 0 ? "nothing more is expected" : $"there are {string.Join(", ", options)}"));
    }

    int Whole(string[] words, int at) =>
        at < words.Length && int.TryParse(words[at], CultureInfo.InvariantCulture, out var value) ? value : throw Wrong("a whole number is missing");

    float Number(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : throw Wrong($"\"{word}\" is not a number");

    ContentException Wrong(string message) => new(File, line, 1, message);
}
