/*
 * Adds scalp hair, hanging hair, hair on top and a beard to a mesh through the shared MeshMaker.
 * Places are those of a person 1.8 m tall; FigureMaker scales the mesh afterwards. Make runs the
 * steps in turn, and they share the maker's Paint and Binding: a step that changes them has to go
 * back to hair and the head bone, or the next one gets the wrong texture or follows the wrong
 * bone. A covering hat takes away what stands up but leaves what hangs.
 */
using System.Numerics;
using static Bannerhall.Engine.FaceShape;

namespace Bannerhall.Engine;

/// <summary>Builds the hair and the beard of a drawn person.</summary>
sealed class HairShape(HumanLook look, MeshMaker maker, FaceShape face)
{
    // Where hair begins, by degrees from the front; heights as on portraits.
    static readonly (float, float)[] back = [(0, -60), (38, -57), (60, -22), (78, 14), (92, -8), (112, 70), (180, 78)],
        curtain = [(0, -86), (13, -64), (38, -34), (60, 0), (78, 66), (100, 76), (180, 80)],
        fringe = [(0, -30), (50, -26), (62, 6), (78, 30), (95, 20), (112, 70), (180, 78)],
        bob = [(0, -28), (48, -25), (58, 30), (66, 108), (180, 122)];

    readonly Color hair = look.Hair.WithAlpha(0.7f);

    /// <summary>Whether a hat leaves no room for what stands on top of the head.</summary>
    bool IsCovered => look.Hat is Hat.Cap or Hat.General or Hat.Horns or Hat.Scholar or Hat.Straw or Hat.Turban or Hat.FurHat;

    public void Make()
    {
        maker.Paint = FigureSkin.Hair;
        // Bald needs a test only here, as Hanging and Standing have no case for it. A beard can
        // still grow.
        if (look.Haircut != Haircut.Bald) Scalp();
        Hanging();
        if (!IsCovered) Standing();
        if (look.Beard != Beard.None) Whiskers();
    }

    void Scalp()
    {
        // Chooses the lower edge of the hair; a man's long hair falls through to back. Larger
        // heights lie lower on the head.
        var line = look.Haircut switch
        {
            Haircut.Braids => curtain,
            Haircut.Long when look.IsWoman => curtain,
            Haircut.Buns => look.IsChild ? fringe : curtain,
            Haircut.Bob => bob,
            Haircut.Short or Haircut.Wild => fringe,
            _ => back,
        };
        var isRough = look.Haircut is Haircut.Short or Haircut.Wild;
        var tuft = IsCovered || !isRough ? 0 : look.Haircut == Haircut.Wild ? 0.042f : 0.028f;
        // The number of columns has to be even: the first and last meet at the back, and only then
        // do they agree on which points stand out.
        var (columns, rows) = isRough ? (18, 6) : (30, 6);
        maker.Sheet(columns, rows, (u, v) =>
        {
            var turn = (u - 0.5f) * MathF.Tau;
            var degrees = MathF.Abs(turn) * 180 / MathF.PI;
            var (column, row) = ((int)MathF.Round(u * columns), (int)MathF.Round(v * rows));
            var stands = (column + row) % 2;      // every second point stands out: tufts
            // Odd columns end 8 lower and even ones 7 higher, a ragged edge: all round for rough
            // hair, only within 60 degrees of the front for a child's fringe.
            var low = At(line, degrees) + (isRough || line == fringe && degrees < 60 ? column % 2 * 15 - 7 : 0);
            // The edge lies almost on the skin. Tufts are kept to rows 2 to 5, because in row 6
            // all columns meet at the crown and have to give the same point.
            return Over(turn, Height(low), v, row == 0 ? 0.002f : 0.014f + 0.008f * v + (row is > 1 and < 6 ? stands * tuft : 0));
        }, (_, v) => HumanShape.Shade(hair, 0.8f + 0.2f * v));
    }

    // A dome above the ears, the back of the skull below them.
    static Vector3 Over(float turn, float low, float share, float thick)
    {
        const float middle = 1.7f, top = 0.12f;
        var (sin, cos) = MathF.SinCos(turn);
        // Above 1.7 the start is an angle on the dome, below it a plain share of 0.12: 1.76 gives
        // 30 degrees, 1.64 gives -0.5, which leads back to 1.7 - 0.06. Heights over 1.82 are held
        // at the crown.
        var from = low > middle ? MathF.Asin(MathF.Min(1, (low - middle) / top)) : (low - middle) / top;
        var rise = float.Lerp(from, MathF.PI / 2, share);
        var wide = rise > 0 ? MathF.Cos(rise) : 1 + rise * 0.1f;
        return new Vector3(sin * (0.092f + thick) * wide, middle + (rise > 0 ? MathF.Sin(rise) * (top + thick) : rise * top),
            -0.004f + cos * (0.1f + thick) * wide);
    }

    /// <summary>
    /// Straight lines between the entries, whose degrees must rise; past the last one its height
    /// holds. On curtain, 49 degrees is halfway from 38 to 60, so halfway from -34 to 0: -17.
    /// </summary>
    static float At((float Degrees, float Height)[] line, float degrees)
    {
        var i = 1;
        while (i < line.Length - 1 && line[i].Degrees < degrees) i++;
        return float.Lerp(line[i - 1].Height, line[i].Height, Maths.Clamp01((degrees - line[i - 1].Degrees) / (line[i].Degrees - line[i - 1].Degrees)));
    }

    /// <summary>What hangs down stays, whatever the hat.</summary>
    void Hanging()
    {
        switch (look.Haircut)
        {
            case Haircut.Long or Haircut.Loops or Haircut.Wild:
                Mane(look.IsWoman ? 1.2f : 1.29f, 0.128f);
                Locks();
                break;
            case Haircut.Swept: Mane(1.46f, 0.115f); break;
            case Haircut.Braids: Braids(); break;
            case Haircut.Tail:
                // High up, then out to the left, where one sees it from the front.
                var root = IsCovered ? new Vector3(-0.05f, 1.72f, -0.1f) : new Vector3(-0.01f, 1.83f, -0.06f);
                // The hair bone takes over on the way down: nothing at 1.86, all from about 1.53.
                maker.Binding = static p => (HumanBones.Head, HumanBones.Hair, Maths.Clamp01((1.86f - p.Y) * 3));
                maker.Strand([root, root + new Vector3(-0.05f, 0.03f, -0.045f), new(-0.135f, 1.77f, -0.11f), new(-0.15f, 1.6f, -0.11f),
                    new(-0.13f, 1.45f, -0.12f), new(-0.16f, 1.3f, -0.11f)],
                    static share => new Vector2(0.02f + 0.024f * MathF.Sin(share * 2.9f),
                        0.016f + 0.024f * MathF.Sin(share * 2.9f)) * (share > 0.95f ? 0.2f : 1), hair, Vector3.UnitZ, 7);
                maker.Bind(HumanBones.Head);
                if (IsCovered) break;
                maker.Paint = FigureSkin.Iron;
                maker.Ball(root, new Vector3(0.03f, 0.026f, 0.03f), look.Trim.WithAlpha(0.4f), 8);
                maker.Paint = FigureSkin.Hair;
                break;
        }
    }

    /// <summary>
    /// Rings go from the tips up. low must stay below 1.48, or the second ring would pass the
    /// third: 1.46 gives 1.52 and 1.53. The hair bone's share grows from 0 at 1.75 to all at 1.35.
    /// </summary>
    void Mane(float low, float wide)
    {
        maker.Binding = static p => (HumanBones.Head, HumanBones.Hair, Maths.Clamp01((1.75f - p.Y) * 2.5f));
        maker.Tube(
        [
            new Ring(new Vector3(0, low, -0.13f), wide * 0.6f, 0.008f, HumanShape.Shade(hair, 0.7f)),
            new Ring(new Vector3(0, low + 0.06f, -0.135f), wide * 0.95f, 0.026f, HumanShape.Shade(hair, 0.8f)),
            new Ring(new Vector3(0, (low + 1.6f) / 2, -0.125f), wide, 0.034f, hair),
            new Ring(new Vector3(0, 1.6f, -0.08f), wide * 0.93f, 0.05f, hair),
            new Ring(new Vector3(0, 1.74f, -0.05f), wide * 0.75f, 0.06f, hair),
        ], 12);
        maker.Bind(HumanBones.Head);
    }

    void Locks()
    {
        // Above 1.64 the locks turn with the head, below about 1.47 wholly with the chest.
        FollowChest();
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            maker.Strand([new(side * 0.088f, 1.72f, 0.02f), new(side * 0.106f, 1.64f, 0.035f), new(side * 0.108f, 1.54f, 0.055f),
                new(side * 0.1f, 1.44f, 0.08f), new(side * 0.092f, look.IsWoman ? 1.33f : 1.37f, 0.088f)],
                static share => new Vector2(0.024f, 0.014f) * (share > 0.9f ? 0.15f : 1 - share * 0.3f), hair, Vector3.UnitZ, 6);
        maker.Bind(HumanBones.Head);
    }

    void Braids()
    {
        FollowChest();
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            maker.Paint = FigureSkin.Hair;
            // Counts the calls of the width function, so that thin and thick rings take turns;
            // starting at 0 for each side makes both braids alike.
            var knots = 0;
            maker.Strand([new(side * 0.09f, 1.66f, 0.03f), new(side * 0.112f, 1.58f, 0.052f), new(side * 0.11f, 1.49f, 0.08f), new(side * 0.1f, 1.4f, 0.1f),
                new(side * 0.096f, 1.32f, 0.102f)],
                _ => new Vector2(0.025f, 0.023f) * (knots++ % 2 == 0 ? 0.68f : 1.1f), hair, Vector3.UnitZ, 7, 14);
            maker.Ball(new Vector3(side * 0.096f, 1.285f, 0.102f), new Vector3(0.017f, 0.032f, 0.015f), hair, 6);
            maker.Paint = FigureSkin.Iron;
            maker.Ball(new Vector3(side * 0.096f, 1.318f, 0.102f), new Vector3(0.023f, 0.013f, 0.022f), look.Trim.WithAlpha(0.4f), 7);
        }
        maker.Paint = FigureSkin.Hair;
        maker.Bind(HumanBones.Head);
    }

    // What lies on the chest stays there when the head turns.
    void FollowChest() => maker.Binding = static p => (HumanBones.Head, HumanBones.Chest, Maths.Clamp01((1.64f - p.Y) * 6));

    void Standing()
    {
        switch (look.Haircut)
        {
            case Haircut.Bun:
                maker.Ball(new Vector3(0, 1.875f, -0.02f), new Vector3(0.042f, 0.04f, 0.042f), hair, 9);
                maker.Paint = FigureSkin.Iron;
                maker.Tube([new Ring(new Vector3(0, 1.842f, -0.02f), 0.035f, 0.035f, look.Trim),
                    new Ring(new Vector3(0, 1.858f, -0.02f), 0.036f, 0.036f, look.Trim)], 9, false, false);
                break;
            case Haircut.Buns:
                foreach (var side in (ReadOnlySpan<int>)[1, -1])
                {
                    // Set in each round, since the ribbon of the first side leaves the cloth paint
                    // behind.
                    maker.Paint = FigureSkin.Hair;
                    maker.Ball(new Vector3(side * 0.088f, 1.838f, -0.01f), new Vector3(0.046f, 0.044f, 0.044f), hair, 9);
                    maker.Paint = FigureSkin.Cloth;
                    maker.Strand([new(side * 0.07f, 1.805f, 0.028f), new(side * 0.1f, 1.79f, 0.045f), new(side * 0.112f, 1.745f, 0.04f)],
                        static _ => new Vector2(0.013f, 0.004f), look.Cloth, Vector3.UnitZ, 4);
                }
                break;
            case Haircut.Loops:
                foreach (var side in (ReadOnlySpan<int>)[1, -1])
                    maker.Strand([new(side * 0.012f, 1.83f, -0.02f), new(side * 0.026f, 1.91f, -0.025f), new(side * 0.062f, 1.95f, -0.03f),
                        new(side * 0.092f, 1.92f, -0.03f), new(side * 0.084f, 1.865f, -0.025f), new(side * 0.035f, 1.825f, -0.02f)],
                        static _ => new Vector2(0.016f, 0.018f), hair, Vector3.UnitZ, 6);
                break;
        }
        // The bun ends with iron and the buns with cloth, while the beard that follows needs hair.
        maker.Paint = FigureSkin.Hair;
    }

    void Whiskers()
    {
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
            maker.Strand([face.On(side * 1, 49, 9), face.On(side * 15, 50, 9), face.On(side * 27, 57, 7), face.On(side * 36, 74, 7)],
                static share => new Vector2(0.0085f, 0.007f) * (1.05f - share), hair, Vector3.UnitZ, 6);
        if (look.Beard == Beard.Goatee)
            maker.Strand([face.On(0, 74, 1), face.On(0, 90, 6), face.On(0, 96, 12) - new Vector3(0, 0.02f, 0), face.On(0, 96, 10) - new Vector3(0, 0.05f, 0)],
                static share => new Vector2(0.021f, 0.014f) * (1.05f - share), hair, Vector3.UnitZ, 7);
        // Goes by the order of the enum, so moving its members changes who gets a full beard:
        // those before ShortBeard stop here.
        if (look.Beard < Beard.ShortBeard) return;

        // From ear to ear around the mouth, then down to a blunt tip.
        var foot = look.Beard switch { Beard.LongBeard => 232f, Beard.FullBeard => 156, _ => 126 };
        // At most 0.6 goes to the chest, reached at 1.25, so that the beard still turns partly
        // with the head.
        maker.Binding = static p => (HumanBones.Head, HumanBones.Chest, Maths.Clamp01((1.5f - p.Y) * 4) * 0.6f);
        maker.Sheet(12, 4, (u, v) =>
        {
            var x = (u - 0.5f) * 146;
            var aside = MathF.Abs(x) / 73;
            // Within 24 degrees the upper edge stays level below the mouth; beyond that it climbs
            // from 58 to 0 near the ear.
            var top = MathF.Abs(x) < 24 ? 72 : float.Lerp(58, 0, Maths.Clamp01((MathF.Abs(x) - 24) / 48));
            if (v == 1) return face.On(x, top, 1);
            // The fullest line, used by the row at v 0.75: at least 14 below the upper edge and no
            // lower than 86.
            var full = face.On(x, MathF.Min(86, MathF.Max(top + 14, float.Lerp(92, 34, aside))), 19);
            if (v > 0.6f) return full;
            // The rows at v 0.5, 0.25 and 0 give a third, two thirds and the whole of the way
            // down.
            var down = (0.75f - v) / 0.75f;
            // The cube keeps the tip blunt: halfway to the ear a long beard still ends at 211,
            // where a straight line would give 148.
            var end = Height(float.Lerp(foot, 64, aside * aside * aside));
            var narrow = 1 - down * down * 0.45f;      // not before it has passed the jaw
            return new Vector3(full.X * narrow, float.Lerp(full.Y, end, down), full.Z + down * (look.HasCollar ? 0.08f : foot > 180 ? 0.015f : -0.012f));
        }, (_, v) => HumanShape.Shade(hair, 0.8f + v * 0.2f));
        maker.Bind(HumanBones.Head);
    }
}
