/*
 * Turns the name of an interface picture into the code that draws it. Find tries whole names
 * first, then the grounds in the hall's light, then names that end in a number, and last names
 * with a colour among their parts; the first match wins and null means that nothing draws the
 * name. InHouse looks only at the grounds and binds one to the given house, so a picture missing
 * there is shared by the houses. Nothing is drawn during the lookup: both methods hand back a
 * Drawing that the caller runs with a brush and an area.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// The one form in which a picture is handed out. Whatever else a drawing needs, such as a house, a
/// dye, a number or an on and off state, is bound beforehand by a lambda, so the caller needs to
/// know only brush and area.
/// </summary>
delegate void Drawing(Brush brush, SKRect area);

/// <summary>Who draws which interface picture. Sizes and borders stand in content/art/slices.txt.</summary>
static class InterfaceArt
{
    /// <summary>
    /// The keys are matched against single parts of a name, between its dots, and case counts. A
    /// colour added here is at once open to the four kinds at the end of Find, but not to stars and
    /// pips, which have entries of their own under their whole names.
    /// </summary>
    static readonly Dictionary<string, Dye> dyes = new()
    {
        ["red"] = Dye.Red, ["blue"] = Dye.Blue, ["green"] = Dye.Green, ["gold"] = Dye.Gold, ["purple"] = Dye.Purple, ["grey"] = Dye.Grey,
    };

    /// <summary>What every house draws in its own light. "panel" is the hall's, "panel.jade" that of the house of jade.</summary>
    static readonly Dictionary<string, Action<Brush, SKRect, House>> grounds = new()
    {
        ["window"] = Windows.Window,
        ["window.small"] = Windows.SmallWindow,
        ["panel"] = Windows.Panel,
        ["panel.light"] = Windows.LightPanel,
        ["panel.on"] = Windows.ChosenPanel,
        ["shade"] = Windows.Shade,
        ["ribbon"] = static (brush, area, house) => Titles.Ribbon(brush, area, house.Title),
        ["title"] = Titles.Section,
        ["plate"] = Titles.Plate,
        ["tab"] = static (brush, area, house) => Buttons.Tab(brush, area, house, on: false),
        ["tab.side"] = static (brush, area, house) => Buttons.SideTab(brush, area, house, on: false),
        ["bar"] = Controls.Bar,
        ["bar.thin"] = Controls.Bar,
    };

    /// <summary>
    /// Pictures with one look for the whole game, found by their full name. Find asks here first,
    /// so an entry would hide a ground or a numbered or coloured name that is spelt the same. The
    /// tabs that are on stand here, tied to the hall, and so InHouse gives null for them although
    /// their off forms are grounds. A key written twice raises no error with this kind of
    /// initializer: the later entry silently replaces the earlier.
    /// </summary>
    static readonly Dictionary<string, Drawing> drawings = new()
    {
        ["paper"] = Windows.Paper,
        ["paper.old"] = Windows.OldPaper,
        ["scroll"] = Windows.Scroll,
        ["tip"] = Windows.Tip,
        ["topbar"] = Windows.TopBar,
        ["bottombar"] = Windows.BottomBar,

        ["ribbon.gold"] = (brush, area) => Titles.Ribbon(brush, area, Dye.Gold),
        ["plate.red"] = Titles.RedPlate,

        ["tab.on"] = (brush, area) => Buttons.Tab(brush, area, House.Hall, on: true),
        ["tab.side.on"] = (brush, area) => Buttons.SideTab(brush, area, House.Hall, on: true),
        ["close"] = Buttons.Close,
        ["help"] = (brush, area) => Buttons.Sign(brush, area, Dye.Blue, "M-7 -8 C-7 -18 9 -18 9 -8 C9 -1 1 -2 1 6 M1 14.5 L1 14.6", 5.4f),
        ["search"] = (brush, area) => Buttons.Sign(brush, area, Dye.Blue, "M5 5 L14 14 M6.5 -3 A9.5 9.5 0 1 1 -12.5 -3 A9.5 9.5 0 1 1 6.5 -3", 4.4f),
        ["settings"] = (brush, area) => Buttons.Sign(brush, area, Dye.Grey, """
            M7 0 A7 7 0 1 1 -7 0 A7 7 0 1 1 7 0 M0 -8 L0 -15 M0 8 L0 15 M-8 0 L-15 0 M8 0 L15 0 M5.6 -5.6 L10.6 -10.6
            M-5.6 5.6 L-10.6 10.6 M-5.6 -5.6 L-10.6 -10.6 M5.6 5.6 L10.6 10.6
            """, 4.6f),
        ["plus"] = (brush, area) => Buttons.Sign(brush, area, Dye.Green, "M-12 0 L12 0 M0 -12 L0 12", 7),
        ["minus"] = (brush, area) => Buttons.Sign(brush, area, Dye.Red, "M-12 0 L12 0", 7),
        ["round"] = (brush, area) => Buttons.Disc(brush, area, new Dye(Tone.Hex(0x9A5A40), Tone.Hex(0x5A2A22), Tone.Hex(0x2A1012))),
        ["disc"] = (brush, area) => Buttons.Disc(brush, area, new Dye(Tone.Hex(0x7A4A3A), Tone.Hex(0x48201C), Tone.Hex(0x200C10))),
        ["disc.gold"] = (brush, area) => Buttons.Disc(brush, area, new Dye(Tone.Hex(0xF0A24A), Tone.Hex(0xA83A1C), Tone.Hex(0x4A0C10))),
        ["back"] = (brush, area) => Buttons.Tongue(brush, area, "M4 -15 L-14 0 L4 15 M-12 0 L18 0"),
        ["home"] = (brush, area) => Buttons.Tongue(brush, area, "M-18 -2 L0 -17 L18 -2 M-11 0 L-11 15 L11 15 L11 0"),

        ["cell"] = Quality.Cell,
        ["cell.locked"] = Quality.LockedCell,
        ["glow"] = Quality.Glow,
        ["select"] = Quality.Chosen,

        ["input"] = Controls.Input,
        ["check"] = (brush, area) => Controls.Check(brush, area, on: false),
        ["check.on"] = (brush, area) => Controls.Check(brush, area, on: true),
        ["radio"] = (brush, area) => Controls.Radio(brush, area, on: false),
        ["radio.on"] = (brush, area) => Controls.Radio(brush, area, on: true),
        ["switch"] = (brush, area) => Controls.Switch(brush, area, on: false),
        ["switch.on"] = (brush, area) => Controls.Switch(brush, area, on: true),
        ["knob"] = Controls.Knob,
        ["scrollbar"] = Controls.Track,
        ["scrollbar.thumb"] = Controls.Thumb,
        ["arrow.right"] = (brush, area) => Controls.Arrow(brush, area, 0),
        ["arrow.down"] = (brush, area) => Controls.Arrow(brush, area, 90),
        ["arrow.left"] = (brush, area) => Controls.Arrow(brush, area, 180),
        ["arrow.up"] = (brush, area) => Controls.Arrow(brush, area, 270),
        ["bubble"] = (brush, area) => Controls.Bubble(brush, area, mine: false),
        ["bubble.mine"] = (brush, area) => Controls.Bubble(brush, area, mine: true),

        ["dot"] = Marks.Dot,
        ["none"] = static (_, _) => { },
        ["star"] = (brush, area) => Marks.Star(brush, area, Marks.StarGold),
        ["star.off"] = (brush, area) => Marks.Star(brush, area, null),
        ["star.red"] = (brush, area) => Marks.Star(brush, area, Dye.Red),
        ["star.green"] = (brush, area) => Marks.Star(brush, area, Dye.Green),
        ["star.blue"] = (brush, area) => Marks.Star(brush, area, Dye.Blue),
        ["star.purple"] = (brush, area) => Marks.Star(brush, area, Dye.Purple),
        ["pip.green"] = (brush, area) => Marks.Pip(brush, area, Dye.Green),
        ["pip.blue"] = (brush, area) => Marks.Pip(brush, area, Dye.Blue),
        ["pip.purple"] = (brush, area) => Marks.Pip(brush, area, Dye.Purple),
        ["pip.gold"] = (brush, area) => Marks.Pip(brush, area, Dye.Gold),
        ["pip.red"] = (brush, area) => Marks.Pip(brush, area, Dye.Red),
        ["pip.grey"] = (brush, area) => Marks.Pip(brush, area, Dye.Grey),
        ["moon"] = Marks.Moon,
        ["lock"] = Marks.Lock,
        ["closed"] = Marks.Closed,
        ["tick"] = Marks.Tick,
        ["cross"] = Marks.Cross,
        ["up"] = (brush, area) => Marks.Trend(brush, area, up: true),
        ["down"] = (brush, area) => Marks.Trend(brush, area, up: false),
        ["done"] = Marks.Done,
        ["vip"] = Marks.Vip,

        ["divider"] = Ornaments.Divider,
        ["divider.dark"] = Ornaments.DarkDivider,
        ["ornament"] = Ornaments.Corner,
        ["knot"] = Ornaments.Knot,
        ["avatar"] = Ornaments.AvatarRing,
        ["rays"] = Ornaments.Rays,
        ["beam"] = Ornaments.Beam,

        ["card.back"] = Games.CardBack,
        ["card.won"] = (brush, area) => Games.Card(brush, area, Dye.Gold),
        ["card.plain"] = (brush, area) => Games.Card(brush, area, new Dye(Tone.Hex(0x6A7A92), Tone.Hex(0x3A4660), Tone.Hex(0x161C30))),
        ["wheel"] = (brush, area) => Games.Wheel(brush, area, 14, 0, 7),
        ["wheel.inner"] = (brush, area) => Games.Wheel(brush, area, 4),
        ["needle"] = Games.Needle,

        ["white"] = Masks.White,
        ["mask.veil"] = Masks.Veil,
        ["mask.round"] = Masks.Round,
        ["mask.soft"] = Masks.Soft,
        ["mask.square"] = Masks.Square,
        ["fade.up"] = Masks.FadeUp,
        ["fade.right"] = Masks.FadeRight,
        ["vignette"] = Masks.Vignette,
    };

    /// <summary>A house's own drawing; null for what all houses share.</summary>
    /// <param name="name">Without its "ui/".</param>
    public static Drawing? InHouse(string name, House house) =>
        grounds.TryGetValue(name, out var ground) ? (brush, area) => ground(brush, area, house) : null;

    /// <param name="name">Without its "ui/".</param>
    public static Drawing? Find(string name)
    {
        // Whole names have to come before the patterns below: "star.red" also holds a colour, but
        // its first part is no kind the last switch knows, so it would end as null there.
        if (drawings.TryGetValue(name, out var drawing)) return drawing;
        // The name must be the bare ground. "panel" gets the hall's light here, while "panel.jade"
        // matches nothing in this method and gives null; a caller who wants another house takes
        // the name apart and asks InHouse.
        if (grounds.ContainsKey(name)) return InHouse(name, House.Hall);
        // The slice starts right after the prefix, so its number must equal the prefix's length:
        // "quality3" leaves "3". If the rest is no whole number, the test fails and the search
        // goes on below. No range is checked here; the number reaches the drawing as it was read.
        if (name.StartsWith("quality") && int.TryParse(name[7..], out var quality)) return (brush, area) => Quality.Tile(brush, area, quality);
        // This line and the next two reuse the variable quality, which their lambdas capture. That
        // works because each returns as soon as its parse succeeds, so nothing overwrites the
        // number before the drawing runs.
        if (name.StartsWith("rarity") && int.TryParse(name[6..], out quality)) return (brush, area) => Quality.Rarity(brush, area, quality);
        if (name.StartsWith("soul") && int.TryParse(name[4..], out quality)) return (brush, area) => Quality.SoulTile(brush, area, quality);
        if (name.StartsWith("frame") && int.TryParse(name[5..], out quality)) return (brush, area) => Quality.Frame(brush, area, quality);
        // A place is read like a quality: "rank2" draws the medal for 2, and Marks.Rank decides
        // what numbers above 3 look like.
        if (name.StartsWith("rank") && int.TryParse(name[4..], out var place)) return (brush, area) => Marks.Rank(brush, area, place);

        // The rest comes in colours: "btn.red.small", "bar.thin.blue".
        if (name.Split('.').FirstOrDefault(dyes.ContainsKey) is not { } color) return null;
        // The first part that is a known colour counts, wherever it stands: "btn.red.small" splits
        // into btn, red and small and gives red. The key is sure to exist, as the search above
        // used the same dictionary.
        var dye = dyes[color];
        // Only the first part picks the kind, and parts such as "small" or "thin" are passed over,
        // since the area brings the size. "bar.thin.blue" therefore becomes a filling in blue,
        // while "bar.thin" never gets this far: it was found among the grounds. A known colour on
        // an unknown kind still gives null.
        return name.Split('.')[0] switch
        {
            "btn" => (brush, area) => Buttons.Button(brush, area, dye),
            "tag" => (brush, area) => Titles.Tag(brush, area, dye),
            "corner" => (brush, area) => Titles.Sash(brush, area, dye),
            "bar" => (brush, area) => Controls.Fill(brush, area, dye),
            _ => null,
        };
    }
}
