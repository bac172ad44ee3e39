using System.Text.RegularExpressions;
using Bannerhall.Game;

namespace Bannerhall.ByLot;

/// <summary>What the open pages say: each text, picture, tick and button by its place, so that two looks can be compared.</summary>
static partial class PageTexts
{
    public static readonly PanelID[] Passing = [PanelID.PaoMaDengFace, PanelID.YouJianTanChuangFace, PanelID.LoadingWhirlFace];

    public const string Missing = "not there";

    /// <summary>What comes and goes in the city by itself: words of its heroes, of the chat and of an event, the way on for who stands about.</summary>
    static readonly string[] restless = ["Obj_inforTip", "qiPao_go", "bcsTips_go", "MainBubbleTip", "road_sp"];

    public static SortedDictionary<string, string> Read()
    {
        var found = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var pages = ZORUR.UIMgr.Opened.Except(Passing).ToList();
        if (pages.Exists(static id => id is not (PanelID.MainFace or PanelID.TileFace))) pages.Remove(PanelID.MainFace);      // it waits
        foreach (var id in pages)
            if (ZORUR.UIMgr.GetMediator(id)?.go is { ActiveInHierarchy: true } screen) Read(screen, id.ToString(), found);
        return found;
    }

    public static SortedDictionary<string, string> Read(SceneObject o)
    {
        var found = new SortedDictionary<string, string>(StringComparer.Ordinal);
        Read(o, "", found);
        return found;
    }

    /// <summary>What differs, by its place. Of what one of them lacks altogether only the topmost part is named.</summary>
    public static IEnumerable<(string Place, string Before, string After)> Compare(
        SortedDictionary<string, string> before, SortedDictionary<string, string> after)
    {
        foreach (var place in before.Keys.Union(after.Keys).Order(StringComparer.Ordinal))
        {
            var (was, isNow) = (before.GetValueOrDefault(place), after.GetValueOrDefault(place));
            if (was == isNow) continue;
            var above = place.LastIndexOf('/') is > 0 and var end ? place[..end] : "";
            if (above != "" && (was == null && !before.ContainsKey(above) || isNow == null && !after.ContainsKey(above))) continue;
            yield return (place, was ?? Missing, isNow ?? Missing);
        }
    }

    public static bool IsBlank(string text) => text is Missing or "" || text.StartsWith("\"\"", StringComparison.Ordinal);

    /// <summary>Marks the row or tab that is chosen.</summary>
    public static bool IsChoice(string place) => place[(place.LastIndexOf('/') + 1)..].StartsWith("select", StringComparison.Ordinal);

    /// <summary>Whether what stands there is only in another order: some list above it has the same rows in both.</summary>
    public static bool IsMoved(string place, SortedDictionary<string, string> before, SortedDictionary<string, string> after)
    {
        for (var end = place.LastIndexOf('/'); end > 0; end = place.LastIndexOf('/', end - 1))
            if (Rows(before, place[..(end + 1)]).SequenceEqual(Rows(after, place[..(end + 1)]))) return true;
        return false;
    }

    /// <summary>What stands in the rows of a list, whatever their order.</summary>
    static IEnumerable<string> Rows(SortedDictionary<string, string> texts, string list) =>
        texts.Where(it => it.Key.StartsWith(list, StringComparison.Ordinal)).Select(it => (Place: it.Key[list.Length..], it.Value))
            .GroupBy(static it => it.Place.Split('/')[0], static it => $"{it.Place[it.Place.Split('/')[0].Length..]} {it.Value}")
            .Select(static row => string.Join('\n', row)).Order(StringComparer.Ordinal);

    static void Read(SceneObject o, string place, SortedDictionary<string, string> found)
    {
        if (o.Name.EndsWith("_fbx", StringComparison.Ordinal) || o.Name.EndsWith("_ps", StringComparison.Ordinal) || restless.Contains(o.Name)) return;
        found[place] = Describe(o);
        var children = o.Transform.Children.Where(static child => child.Object is { Active: true, IsGoing: false });
        // Rows change places while their list is scrolled or filled again.
        if (o.Get<WrapContent>() != null || o.Get<Grid>() != null)
            children = children.OrderByDescending(static row => MathF.Round(row.LocalPosition.Y)).ThenBy(static row => MathF.Round(row.LocalPosition.X));
        var known = new Dictionary<string, int>(StringComparer.Ordinal);
        foreach (var child in children.ToArray())
        {
            var name = child.Object.Name.Replace("(Clone)", "");
            var times = known[name] = known.GetValueOrDefault(name) + 1;
            Read(child.Object, $"{place}/{name}{(times > 1 ? $"#{times}" : "")}", found);
        }
    }

    static string Describe(SceneObject o)
    {
        List<string> parts = [];
        if (o.Get<Widget>() is { } widget && widget.FinalAlpha > 0.02f)
        {
            if (widget is Label label) parts.Add($"\"{Countdown().Replace(label.Text, "#")}\" {Of(label.Color)}");
            else if (widget is Sprite { SpriteName: not "" } sprite && o.Get<SpriteAnimation>() == null)
                parts.Add($"{sprite.SpriteName} {Of(sprite.Color)}{(sprite.Mode == SpriteMode.Filled ? $" {sprite.FillAmount:0.00}" : "")}");
        }
        if (o.Get<Toggle>() is { } toggle) parts.Add(toggle.Value ? "on" : "off");
        if (o.Get<BoxCollider>() is { Enabled: false }) parts.Add("can't be tapped");
        return string.Join(' ', parts);
    }

    static string Of(Color color) => color.R == 0 && color.G > 0.9f ? "grey" : color.Equals(Color.White) ? "" : $"{color.R:0.0}{color.G:0.0}{color.B:0.0}";

    [GeneratedRegex(@"\d+:\d\d(:\d\d)?|\d+(小时|分钟|分|秒)")]
    private static partial Regex Countdown();
}
