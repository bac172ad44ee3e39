using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Talks as they are written, for the tables "plot" and "plot_ATT":
/// <code>
/// plot 11
/// 1012   羊跑了，旗也跑了。
/// 5101   羊归我，旗归别人。
/// </code>
/// A line begins with who speaks, a hero or an enemy. Whoever answers stands on the other side. After "plot 11 heads" there are
/// painted heads instead of whole figures.
/// </summary>
public static class TalkText
{
    const string Heads = "heads", NameColor = "FFD070";

    /// <summary>Brings a whole figure into the middle of its stage.</summary>
    const float Feet = -1.1f;

    public static void Read(TableSet set, string text, string file)
    {
        var (plots, speakers) = (set.Of<JSCPlotCfg>(), set.Of<JSCPlotATTCfg>());
        var heroes = set.Rows<JSCHerosCfg>().ToDictionary(static h => h.id, static h => h.name);
        var enemies = set.Rows<JSCMonstersCfg>().ToDictionary(static m => m.id);
        List<string> lines = [];
        Dictionary<int, int> sides = [];
        var (id, last) = (0, 0);
        var type = PlotType.PT_fixed_down;
        Place start = default;
        var number = 0;
        foreach (var raw in text.Split('\n').Append("plot"))
        {
            var place = new Place(file, ++number, 1);
            var line = raw.Trim();
            if (line == "" || line[0] == '#') continue;
            var words = Words(line, 2);
            if (words[0] == "plot")
            {
                if (lines.Count > 0) plots.Add(new JSCPlotCfg { id = id, type = (int)type, file = string.Join('\n', lines) }, start);
                lines.Clear();
                sides.Clear();
                start = place;
                if (words.Length > 1) (id, type) = Heading(words[1], place);
                continue;
            }
            if (id == 0 || words.Length < 2) throw place.Error("a talk begins with \"plot\" and its number; a line has a speaker and what he says");
            var speaker = Number(words[0], place);
            var isHero = heroes.TryGetValue(speaker, out var name);
            var enemy = isHero ? null : enemies.GetValueOrDefault(speaker) ?? throw place.Error($"no hero and no enemy is {speaker}");
            name ??= enemy!.name;
            if (!sides.TryGetValue(speaker, out var side)) side = sides[speaker] = sides.Count == 0 ? 0 : 1 - sides[last];
            last = speaker;
            // Figures have their names above what they say.
            var said = type == PlotType.PT_fixed_down ? words[1] : JSUtil.GetColorTxt(name + "：", NameColor) + words[1];
            lines.Add($"[{speaker}][idle][0][{name}][{side}][0][0][1][{isHero}]{said}");
            if (!speakers.Has(speaker))
                speakers.Add(new JSCPlotATTCfg { id = speaker, animation = "idle", name = name!, index = side, pos_y = Feet,
                    scale = 1 / MathF.Max(1, enemy?.scale ?? 1), isHero = isHero }, place);
        }
    }

    static (int Id, PlotType Type) Heading(string text, Place place) => Words(text, 2) switch
    {
        [var id] => (Number(id, place), PlotType.PT_fixed_down),
        [var id, Heads] => (Number(id, place), PlotType.PT_fixed_down_2d),
        _ => throw place.Error($"behind its number a talk may have the word \"{Heads}\", and nothing else"),
    };

    static string[] Words(string text, int most) =>
        text.Split([' ', '\t'], most, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    static int Number(string word, Place place) =>
        int.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : throw place.Error($"\"{word}\" is not a number");
}
