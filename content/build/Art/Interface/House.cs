using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>The light of a family of screens: one gold frame, with grounds of its own. content/ui/theme.ui tells which screens live where.</summary>
/// <param name="Wall">A window's ground from top to foot.</param>
/// <param name="Field">What lists lie in: its edge, its foot, its top.</param>
/// <param name="Row">What lies on a field: its edge, its top, its foot.</param>
/// <param name="Chosen">The same for the row that is chosen.</param>
/// <param name="Title">The plaque with the window's title.</param>
/// <param name="Plate">Behind single words: top and foot.</param>
/// <param name="Band">Behind the titles of sections.</param>
sealed record House(string Name, Dye Wall, Dye Field, Dye Row, Dye Chosen, Dye Title, Dye Plate, SKColor Band)
{
    static readonly Dye amber = Of(0xFFF6C8, 0xB06A2C, 0x7A3C18);

    /// <summary>Warm lacquer: heroes, gear, whatever has no house of its own.</summary>
    public static readonly House Hall = new("",
        Wall: Of(0x6A3024, 0x54231E, 0x381717), Field: Of(0xB87C48, 0x45221D, 0x2C1412), Row: Of(0xC8965C, 0x80503A, 0x593328),
        amber, Dye.Red, Plate: Of(0, 0x4E2A22, 0x241011), Tone.Hex(0x1C0A0A).Fade(.6f));

    public static readonly IReadOnlyList<House> Others =
    [
        // Letters, tasks, rules: written with ink.
        new("paper",
            Wall: Of(0xD9B988, 0xCBA670, 0xB58B55), Field: Of(0xA87840, 0xEBD6AC, 0xDFC594), Row: Of(0xB98A50, 0xFCF2DA, 0xF0DEB8),
            Of(0xC87818, 0xFFE9A8, 0xF6CE74), Dye.Red, Plate: Of(0, 0xF3E2BC, 0xDEC490), Tone.Hex(0xFFF4D8).Fade(.7f)),
        // The alliance.
        new("jade",
            Wall: Of(0x2C6A58, 0x1F5246, 0x123630), Field: Of(0x8FB48A, 0x1C463C, 0x102E29), Row: Of(0xA8CC9C, 0x3F8068, 0x285A4B),
            amber, new Dye(Tone.Hex(0x9CE8C0), Tone.Hex(0x1F8062), Tone.Hex(0x0A4034)), Plate: Of(0, 0x24564A, 0x0E2A25), Tone.Hex(0x061C18).Fade(.6f)),
        // Stars, souls, divine weapons.
        new("night",
            Wall: Of(0x36406E, 0x28305A, 0x181C3C), Field: Of(0xC0A070, 0x262E52, 0x161A36), Row: Of(0xD0B482, 0x4C5888, 0x343E68),
            amber, new Dye(Tone.Hex(0x9CB4FF), Tone.Hex(0x34489C), Tone.Hex(0x141C54)), Plate: Of(0, 0x303E78, 0x121838), Tone.Hex(0x0A0E28).Fade(.6f)),
        // Events and draws.
        new("feast",
            Wall: Of(0xA83C2A, 0x8E2A22, 0x62161A), Field: Of(0xE8A85C, 0x5E1A1A, 0x420E12), Row: Of(0xF0BC74, 0xA24632, 0x782A24),
            Of(0xFFF6C8, 0xD88434, 0xA8501C), Dye.Gold, Plate: Of(0, 0x74201E, 0x3C0A10), Tone.Hex(0x34080C).Fade(.6f)),
        // Contests.
        new("steel",
            Wall: Of(0x5E6A7C, 0x485364, 0x2C3442), Field: Of(0xA8B0BC, 0x384250, 0x222934), Row: Of(0xC8D0DA, 0x687688, 0x475262),
            amber, Dye.Red, Plate: Of(0, 0x465264, 0x1E2530), Tone.Hex(0x10151E).Fade(.6f)),
    ];

    /// <summary>Written on with dark ink.</summary>
    public bool IsLight => Name == "paper";

    /// <summary>What falls from the edges onto a ground.</summary>
    public SKColor Shadow => IsLight ? Tone.Hex(0x7A4A1C) : Tone.Black;

    /// <summary>A tab that is off. Its text is light everywhere.</summary>
    public Dye Tab => IsLight ? Hall.Tab : new(Row.Middle, Row.Dark, Wall.Dark);

    static Dye Of(uint light, uint middle, uint dark) => new(Tone.Hex(light), Tone.Hex(middle), Tone.Hex(dark));
}
