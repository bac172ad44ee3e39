using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Builds a skull and the face on it. Places on a face are those of a portrait: x from its middle to the side, y down
/// from between the eyes; a face is 70 wide to each side, and the chin is at 95.
/// </summary>
sealed class FaceShape(HumanLook look, MeshMaker maker)
{
    const float EyeLine = 1.686f, Unit = 0.00118f;

    /// <summary>Eyes and brows are bolder than on a portrait, or nobody would see them in a battle.</summary>
    const float Bold = 1.32f;

    readonly Ring[] skull = Skull(look);

    public void Make()
    {
        maker.Paint = FigureSkin.Face;
        maker.Tube(skull, 15, false, false);
        maker.Paint = FigureSkin.Plain;
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.637f, 0.102f), 0.013f, 0.012f, look.Skin),
            new Ring(new Vector3(0, 1.647f, 0.105f), 0.01f, 0.012f, look.Skin),
            new Ring(new Vector3(0, 1.678f, 0.099f), 0.006f, 0.008f, look.Skin),
        ], 6, true, false);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            maker.Ball(new Vector3(side * 0.092f, 1.665f, 0), new Vector3(0.012f, 0.028f, 0.018f), HumanShape.Shade(look.Skin, 0.92f), 6);
            if (look.Mask == Mask.Shell) continue;
            Brow(side);
            Eye(side);
        }
        if (look.Mask is Mask.None or Mask.Patch) Mouth();
        Hidden();
    }

    static Ring[] Skull(HumanLook look)
    {
        var skin = look.Skin;
        var (jaw, chin) = look.Form switch
        {
            FaceForm.Square => (1.08f, 1.3f),
            FaceForm.Long => (0.92f, 0.95f),
            FaceForm.Round => (1.06f, 1.1f),
            FaceForm.Heart => (0.92f, 0.75f),
            _ => (0.98f, 0.95f)
        };
        if (look.IsWoman || look.IsChild) (jaw, chin) = (jaw * 0.94f, chin * 0.8f);
        var foot = look.Form == FaceForm.Long ? -0.006f : look.Form == FaceForm.Round || look.IsChild ? 0.008f : 0;
        return
        [
            new Ring(new Vector3(0, 1.565f + foot, 0.047f), 0.014f * chin, 0.014f, HumanShape.Shade(skin, 0.85f)),
            new Ring(new Vector3(0, 1.575f + foot, 0.042f), 0.044f * chin, 0.05f, skin),
            new Ring(new Vector3(0, 1.605f + foot * 0.5f, 0.026f), 0.074f * jaw, 0.078f, skin),
            new Ring(new Vector3(0, 1.645f, 0.014f), 0.089f * (1 + jaw) / 2, 0.094f, skin),
            new Ring(new Vector3(0, 1.69f, 0.006f), 0.092f, 0.1f, skin),
            new Ring(new Vector3(0, 1.735f, 0), 0.092f, 0.1f, skin),
            new Ring(new Vector3(0, 1.78f, -0.004f), 0.08f, 0.09f, skin),
            new Ring(new Vector3(0, 1.812f, -0.006f), 0.05f, 0.056f, skin),
            new Ring(new Vector3(0, 1.823f, -0.006f), 0.003f, 0.003f, skin),
        ];
    }

    /// <summary>The height of a line on a portrait.</summary>
    public static float Height(float y) => EyeLine - y * Unit;

    /// <summary>A place on the face, lifted off it by some millimetres.</summary>
    public Vector3 On(float x, float y, float lift)
    {
        var height = Height(y);
        var above = 1;
        while (above < skull.Length - 1 && skull[above].Center.Y < height) above++;
        var (low, high) = (skull[above - 1], skull[above]);
        var share = Maths.Clamp01((height - low.Center.Y) / (high.Center.Y - low.Center.Y));
        var (wide, deep, middle) = (float.Lerp(low.X, high.X, share), float.Lerp(low.Z, high.Z, share), float.Lerp(low.Center.Z, high.Center.Z, share));
        var sin = Math.Clamp(x / 74, -0.99f, 0.99f);
        return new Vector3(sin * (wide + lift * 0.001f), height, middle + MathF.Sqrt(1 - sin * sin) * (deep + lift * 0.001f));
    }

    /// <summary>Paints what lies between two lines.</summary>
    /// <param name="side">1 or -1; <paramref name="from"/> and <paramref name="to"/> count towards that side.</param>
    void Between(int side, float from, float to, Func<float, float> high, Func<float, float> low, Color color, float lift, int steps = 6)
    {
        if (side < 0) (from, to) = (to, from);
        maker.Sheet(steps, 1, (u, v) =>
        {
            var x = float.Lerp(from, to, u);
            return On(x * side, v > 0 ? high(x) : low(x), lift);
        }, (_, _) => color);
    }

    void Eye(int side)
    {
        const float apart = 32;
        var (half, up, down, tilt, iris) = look.Eyes switch
        {
            Eyes.Round => (17f, 13.5f, 7f, 0f, 10.6f),
            Eyes.Narrow => (18.5f, 7.5f, 3.5f, 3f, 7.8f),
            Eyes.Phoenix => (20f, 10f, 4.5f, 6f, 9.2f),
            Eyes.Gentle => (18f, 11f, 6f, -2f, 9.6f),
            _ => (18.5f, 9.6f, 5f, 3.4f, 8.8f),
        };
        if (look.IsWoman || look.IsChild) (up, down, iris) = (up + 3, down + 1.4f, iris + 1.8f);
        (up, down, iris) = (up * Bold, down * Bold, iris * Bold);
        var lash = Color.Parse("1c1216");

        float Upper(float x) => -tilt * (x - apart) / half - up * Arch(x);
        float Lower(float x) => -tilt * (x - apart) / half + down * Arch(x);
        float Arch(float x) => MathF.Sqrt(MathF.Max(0, 1 - (x - apart) * (x - apart) / half / half));

        if (look.Eyes == Eyes.Closed)
        {
            Between(side, apart - half, apart + half, x => 6 * Arch(x) - 2, x => 6 * Arch(x) + 3, lash, 2);
            return;
        }
        Between(side, apart - half, apart + half, Upper, Lower, Color.White, 2);
        Round(iris, HumanShape.Shade(look.Iris, 0.62f), 2.5f);
        Round(iris * 0.52f, Color.Parse("0c080c"), 3);
        Between(side, apart - iris * 0.55f, apart - iris * 0.05f, _ => -iris * 0.72f, _ => -iris * 0.22f, Color.White, 3.5f, 1);
        Between(side, apart - half - 1, apart + half + (look.IsWoman ? 6 : 3), x => Upper(x) - (look.IsWoman ? 6.5f : 5),
            x => MathF.Min(Upper(x), -1), lash, 3.2f);

        void Round(float size, Color color, float lift) => Between(side, apart - size, apart + size,
            x => MathF.Max(Upper(x), -MathF.Sqrt(MathF.Max(0, size * size - (x - apart) * (x - apart))) * 1.15f),
            x => MathF.Min(Lower(x), MathF.Sqrt(MathF.Max(0, size * size - (x - apart) * (x - apart))) * 1.15f), color, lift);
    }

    void Brow(int side)
    {
        var (inner, outer) = look.Mood switch { Mood.Stern => (-21f, -38f), Mood.Smile => (-33f, -31f), _ => (-28f, -35f) };
        var thick = look.IsWoman || look.IsChild ? 4.5f : look.Mood == Mood.Stern ? 9 : 7;
        float Line(float x) => float.Lerp(inner, outer, (x - 12) / 44) - 5 * MathF.Sin(Maths.Clamp01((x - 12) / 44) * MathF.PI);
        Between(side, 12, 56, x => Line(x) - thick * (1 - (x - 12) / 70), Line, HumanShape.Shade(look.Hair, 0.75f), 2, 4);
    }

    void Mouth()
    {
        var (corner, middle) = look.Mood switch { Mood.Smile => (55f, 64f), Mood.Stern => (63f, 58f), _ => (59f, 60f) };
        var half = look.IsWoman ? 14 : look.IsChild ? 12 : 18;
        var full = look.IsWoman ? 7 : 3.2f;
        float Line(float x) => float.Lerp(middle, corner, x * x / half / half);
        float Lip(float x) => full * (1 - x * x / half / half);
        var lift = look.Beard >= Beard.ShortBeard ? 20 : 2;
        Between(1, -half, half, x => Line(x) - Lip(x) * 0.8f, x => Line(x) + Lip(x) + 1,
            look.IsWoman ? Color.Parse("c83c4c") : HumanShape.Shade(look.Skin, 0.5f), lift);
    }

    /// <summary>Cloth, a white shell, or a patch over one eye.</summary>
    void Hidden()
    {
        switch (look.Mask)
        {
            case Mask.Veil:
                Between(1, -70, 70, static x => 16 - 8 * MathF.Abs(x) / 70, static x => 104 - 46 * x * x / 4900, HumanShape.Shade(look.Under, 0.65f), 7, 10);
                break;
            case Mask.Shell:
                Between(1, -70, 70, static x => -44 + 10 * x * x / 4900, static x => 100 - 40 * x * x / 4900, Color.Parse("f4f4f8").WithAlpha(0.6f), 6, 10);
                foreach (var side in (ReadOnlySpan<int>)[1, -1])
                {
                    Between(side, 12, 50, static x => -4 + (x - 31) * (x - 31) * -0.01f, static x => 6 - (x - 31) * (x - 31) * 0.02f,
                        Color.Parse("1c1420"), 8, 4);
                    Between(side, 31, 37, static _ => 16, static _ => 64, Color.Parse("b82a28"), 8, 1);
                }
                Between(1, -15, 15, static x => 68 - x * x * 0.02f, static x => 74 - x * x * 0.03f, Color.Parse("8a1a20"), 8, 4);
                break;
            case Mask.Patch:
                Between(-1, 10, 56, static x => -22 + (x - 33) * (x - 33) * 0.02f, static x => 24 - (x - 33) * (x - 33) * 0.03f, Color.Parse("241a1c"), 7);
                Between(1, -74, 74, static x => -x * 0.42f - 9, static x => -x * 0.42f - 2, Color.Parse("241a1c"), 6, 12);
                break;
        }
    }
}
