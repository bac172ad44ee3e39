/*
 * Makes one picture for each line of a recipe file, with the size worked out from the measured
 * text. Read picks a builder by the style word, and the builder measures first, because a picture
 * needs its width before anything is drawn, and then hands over a function that draws later.
 * Titles, strips, honours and stamps use the title face, tags the bold one. Honour and Tag take
 * their grounds from Titles.
 */
using SkiaSharp;

namespace Bannerhall.ContentBuilder;

/// <summary>Words as pictures, as large as they need to be.</summary>
sealed class WordArt(SKTypeface title, SKTypeface bold)
{
    /// <summary>
    /// Style words that name a colour. Orange maps to Dye.Gold and dark to Dye.Grey; the words gold
    /// and grey are title styles, which Read matches before it looks here.
    /// </summary>
    static readonly Dictionary<string, Dye> tags = new()
    {
        ["red"] = Dye.Red, ["blue"] = Dye.Blue, ["green"] = Dye.Green, ["orange"] = Dye.Gold, ["purple"] = Dye.Purple, ["dark"] = Dye.Grey,
    };

    public IEnumerable<Picture> Read(string file)
    {
        foreach (var line in RecipeLine.Read(file))
        {
            if (line.Words is not [var name, var written, var style]) throw line.Error("expected a name, a text without spaces and a style");
            // Spaces separate the words of a line, so a text writes its own spaces as underscores.
            var text = written.Replace('_', ' ');
            // Stars after a colour choose the size: "red**" gives letters of 104, "red*" letters
            // of 34, and plain "red" a tag. A colour that is not in the table fails its condition
            // and falls through to the error, so "pink*" is reported as an unknown style.
            yield return style switch
            {
                "gold" => Title(name, text, style, 104, Tone.Hex(0xFFF9D0), Tone.Hex(0xFFB02A), Tone.Hex(0x7A1408), Tone.Hex(0xFF7A20)),
                "grey" => Title(name, text, style, 104, Tone.Hex(0xF4F8FF), Tone.Hex(0x8494B4), Tone.Hex(0x1C2438), Tone.Hex(0x5A7ACC)),
                "title" => Title(name, text, style, 56, Tone.Hex(0xFFF6D6), Tone.Hex(0xF0BC60), Tone.Hex(0x4A140A), Tone.Hex(0x200806)),
                "stamp" => Stamp(name, text),
                "number" or "strip" => Strip(name, text),
                [.. var colour, '*', '*'] when tags.TryGetValue(colour, out var dye) => Letters(104, dye),
                [.. var colour, '*'] when tags.TryGetValue(colour, out var dye) => Letters(34, dye),
                "honour" => Honour(name, text, Dye.Red),
                "honour.high" => Honour(name, text, Dye.Purple),
                _ when tags.TryGetValue(style, out var dye) => Tag(name, text, style, dye),
                _ => throw line.Error($"there is no style {style}"),
            };

            Picture Letters(int size, Dye dye) => Title(name, text, style, size, Tone.White, dye.Light, dye.Dark.Darker(.45f), dye.Dark);
        }
    }

    static int Width(string text, SKTypeface face, float size)
    {
        using var font = new SKFont(face, size);
        // Rounded up, so that the picture is not narrower than the text.
        return (int)MathF.Ceiling(font.MeasureText(text));
    }

    Picture Title(string name, string text, string style, int size, SKColor top, SKColor foot, SKColor edge, SKColor glow)
    {
        // Room grows with the letters: at size 104 the picture is 156 high and 52 wider than the
        // text, shared by both sides for edge and glow.
        var (width, height) = (Width(text, title, size) + size / 2, size * 3 / 2);
        return new Picture(name, "Interface", $"{text} {style}", width, height, Picture.NoBorder, brush =>
        {
            var (x, y) = (width / 2f, height * .68f);
            using (var halo = Shape.Box(size * .3f, height * .34f, width - size * .6f, height * .32f, size * .2f))
                brush.Fill(halo, glow.Fade(.5f), size * .13f);
            // A dark copy slightly lower serves as the shadow, so it has to be drawn before the
            // letters.
            brush.Text(text, x, y + size * .05f, title, size, Tone.Black.Fade(.6f), size * .16f, Tone.Black.Fade(.5f));
            brush.Text(text, x, y, title, size, Ink.Down(y - size * .82f, y + size * .1f, top, foot), size * .13f, edge);
        });
    }

    /// <summary>Each character as large as it is alone, for numbers that roll.</summary>
    Picture Strip(string name, string text)
    {
        const int Size = 60, Height = 72;
        const float Foot = .81f;
        // Measured from the digit 0 alone, plus 20 units. Other characters share this width, so
        // they should not be much wider.
        var width = Width("0", title, Size) + Size / 3;
        var dye = Dye.Gold;
        return new Picture(name, "Interface", text, width, Height * text.Length, Picture.NoBorder, brush =>
        {
            for (var i = 0; i < text.Length; i++)
            {
                // The baseline in cell i: 58.32 for the first, 130.32 for the second. Equal cells
                // of 72 let a reader step from one character to the next.
                var y = Height * (i + Foot);
                brush.Text(text[i].ToString(), width / 2f, y, title, Size, Ink.Down(y - Size * .82f, y + Size * .1f, Tone.White, dye.Light), Size * .13f,
                    dye.Dark.Darker(.45f));
            }
        });
    }

    Picture Tag(string name, string text, string style, Dye dye)
    {
        const int Size = 26, Height = 40;
        // Never narrower than it is high, so a single character gets a square tag.
        var width = Math.Max(Height, Width(text, bold, Size) + 22);
        return new Picture(name, "Interface", $"{text} {style}", width, Height, Picture.NoBorder, brush =>
        {
            Titles.Tag(brush, new SKRect(0, 0, width, Height), dye);
            brush.Text(text, width / 2f, 29, bold, Size, Tone.White, 4.5f, dye.Dark.Darker(.35f));
        });
    }

    /// <summary>A title that a player wears: on a ribbon.</summary>
    Picture Honour(string name, string text, Dye dye)
    {
        const float Scale = .62f;
        const int Size = 34, Height = 60;
        var width = Width(text, title, Size) + 104;
        return new Picture(name, "Interface", $"{text} {dye}", width, Height, Picture.NoBorder, brush =>
        {
            // The ribbon's folds have fixed sizes, so it is drawn larger and shrunk. Dividing by
            // Scale makes it fill the picture again: 60 / .62 is about 97 units. The text follows
            // outside this block and keeps its true size.
            using (brush.At(0, 0, 0, Scale, Scale)) Titles.Ribbon(brush, new SKRect(0, 0, width / Scale, Height / Scale), dye);
            brush.Text(text, width / 2f, 40, title, Size, Ink.Down(12, 44, Tone.White, Tone.Hex(0xFFD488)), 5, dye.Dark.Darker(.4f));
        });
    }

    Picture Stamp(string name, string text)
    {
        const int Size = 46;
        var width = Width(text, title, Size) + 62;
        // The frame is tilted by 10 degrees and needs more height the longer it is; a quarter of
        // the width covers that.
        var height = 64 + width / 4;
        return new Picture(name, "Interface", text, width, height, Picture.NoBorder, brush =>
        {
            var red = Tone.Hex(0xE03020);
            var half = width / 2f - 14;
            using var _ = brush.At(width / 2f, height / 2f, -10);
            using var frame = Shape.Box(-half, -31, half * 2, 62, 9);
            brush.Outline(frame, 4.5f, red);
            brush.Text(text, 0, 16, title, Size, red);
            Marks.Wear(brush, half, 31);
            // DstOver paints behind what is already there. The pale ground can therefore come
            // last, after Marks.Wear, and still lie under the red frame and letters.
            brush.Fill(frame, Tone.Hex(0xFFF2DC).Fade(.86f), 0, SKBlendMode.DstOver);
        });
    }
}
