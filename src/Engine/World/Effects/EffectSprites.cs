using static Bannerhall.Engine.SpriteMaths;

namespace Bannerhall.Engine;

/// <summary>
/// The little white pictures that effects are made of, all in one texture. Each is a formula, so the game needs no
/// files for them; effects give them their colours.
/// </summary>
public static class EffectSprites
{
    const int Cell = 128, Columns = 8;

    static readonly (string Name, Func<float, float, float> Draw)[] sprites =
    [
        // Light
        ("dot", static (x, y) => Glow(x, y, 1.6f)),
        ("glow", static (x, y) => Glow(x, y, 3.2f)),
        ("core", static (x, y) => Inside(Length(x, y), 0.45f, 0.12f) + Glow(x, y, 2) * 0.6f),
        ("spark", static (x, y) => MathF.Min(1, Glow(x, y * 9, 1.5f) + Glow(x * 9, y, 1.5f) + Glow(x, y, 5))),
        ("star", static (x, y) => Inside(Length(x, y), Star(x, y, 4, 0.95f, 0.1f), 0.07f) + Glow(x, y, 4) * 0.6f),
        ("star6", static (x, y) => Inside(Length(x, y), Star(x, y, 6, 0.9f, 0.16f), 0.07f) + Glow(x, y, 4) * 0.5f),
        ("rays", static (x, y) => Glow(x, y, 1.1f) * MathF.Pow(Noise(MathF.Atan2(y, x) * 7 + 40, 3), 2) * 1.6f + Glow(x, y, 6)),
        ("flare", static (x, y) => MathF.Min(1, Glow(x, y * 16, 1) + Glow(x, y, 4))),

        // Rings
        ("ring", static (x, y) => Ring(x, y, 0.78f, 0.2f)),
        ("thinring", static (x, y) => Ring(x, y, 0.88f, 0.07f)),
        ("ripple", static (x, y) => Ring(x, y, 0.88f, 0.08f) + Ring(x, y, 0.62f, 0.07f) * 0.6f + Ring(x, y, 0.4f, 0.06f) * 0.35f),
        ("shock",
            static (x, y) => Soft(0.3f, 0.92f, Length(x, y)) * Inside(Length(x, y), 0.94f, 0.05f) * (0.45f + 0.55f * Noise(MathF.Atan2(y, x) * 9 + 40, 1))),
        ("bubble", static (x, y) => Ring(x, y, 0.8f, 0.12f) * 0.8f + Glow(x * 2.6f + 0.9f, y * 2.6f - 1.1f, 1.5f) + Inside(Length(x, y), 0.8f, 0.05f) * 0.12f),
        ("swirl",
            static (x, y) => Inside(Length(x, y), 0.95f, 0.15f) * MathF.Pow(0.5f + 0.5f * MathF.Sin(MathF.Atan2(y, x) * 3 + Length(x, y) * 9),
            2.4f) * Soft(0, 0.4f, Length(x, y))),
        ("halo", static (x, y) => Ring(x, y, 0.72f, 0.28f) * 0.7f + Ring(x, y, 0.72f, 0.06f)),
        ("arc", static (x, y) => Ring(x, y, 0.82f, 0.1f) * Soft(-0.2f, 0.9f, y)),

        // Blows
        ("slash", static (x, y) => Crescent(x, y, 0.3f)),
        ("thinslash", static (x, y) => Crescent(x, y, 0.12f)),
        ("claw", static (x, y) => Scratch(x - 0.38f, y) + Scratch(x, y - 0.06f) + Scratch(x + 0.38f, y)),
        ("cut", static (x, y) => 1 - Soft(0, 0.09f * MathF.Max(0.01f, 1 - x * x), MathF.Abs(y + x * x * 0.1f))),
        ("cross",
            static (x, y) => MathF.Min(1,
            Line(x, y, -0.8f, -0.8f, 0.8f, 0.8f, 0.1f) + Line(x, y, -0.8f, 0.8f, 0.8f, -0.8f, 0.1f)) * Soft(1.25f, 0.6f, Length(x, y))),
        ("impact", static (x, y) => Inside(Length(x, y), 0.2f + 0.75f * MathF.Pow(Noise(MathF.Atan2(y, x) * 5 + 40, 9), 2), 0.12f)),
        ("spike", static (x, y) => Inside(MathF.Abs(x), 0.22f * (1 - y) / 2, 0.04f) * Soft(-1, -0.8f, y)),
        ("crack", static (x, y) => Cracks(x, y)),

        // Air and water
        ("smoke", static (x, y) => MathF.Pow(Glow(x, y, 0.9f), 0.8f) * Soft(0.25f, 0.75f, Clouds(x * 2.4f + 5, y * 2.4f + 5))),
        ("puff", static (x, y) => Inside(Length(x, y), 0.55f + 0.32f * Clouds(x * 2 + 20, y * 2 + 9), 0.2f) * (0.65f + 0.35f * Clouds(x * 3, y * 3 + 30))),
        ("wisp", static (x, y) => Glow(x, y, 0.8f) * MathF.Pow(Clouds(x * 1.4f + y * 2 + 3, y * 0.8f + 50), 2) * 2.2f),
        ("drop", static (x, y) => Inside(Length(x * (1.1f + MathF.Max(0, y) * 2.2f), y), 0.72f, 0.08f)),
        ("splash",
            static (x, y) => Inside(Length(x, y), Star(x, y, 9, 0.95f, 0.35f) * (0.7f + 0.3f * Noise(x * 4, y * 4)), 0.08f) * Soft(0.1f, 0.7f, Length(x, y))),
        ("wave", static (x, y) => (1 - Soft(0, 0.16f, MathF.Abs(y - MathF.Sin(x * 5) * 0.2f))) * Soft(1, 0.5f, MathF.Abs(x))),
        ("snow", static (x, y) => Snowflake(x, y)),
        ("shard", static (x, y) => Inside(MathF.Abs(x) * 2.6f + MathF.Abs(y), 0.9f, 0.05f) * (x > 0 ? 1 : 0.65f)),

        // Fire and lightning
        ("flame", static (x, y) => Flame(x, y, 3)),
        ("flame2", static (x, y) => Flame(x, y, 17)),
        ("ember", static (x, y) => Inside(Length(x, y), 0.35f + 0.3f * Noise(x * 3 + 9, y * 3), 0.2f)),
        ("bolt", static (x, y) => Bolt(x, y, 2)),
        ("bolt2", static (x, y) => Bolt(x, y, 31)),
        ("beam", static (x, y) => MathF.Pow(MathF.Max(0, 1 - MathF.Abs(y)), 1.6f)),
        ("fibre",
            static (x, y) => Soft(1, 0.9f, MathF.Abs(x))
            * (MathF.Pow(MathF.Max(0, 1 - MathF.Abs(y)), 2.6f) * (0.55f + 0.45f * Noise(x * 3 + 5, y * 7 + 20)) + Inside(MathF.Abs(y), 0.08f, 0.08f))),
        ("pillar",
            static (x, y) => MathF.Pow(MathF.Max(0, 1 - MathF.Abs(x)), 1.5f) * Soft(1, -0.4f, y) * Soft(-1, -0.7f, y) * (0.6f + 0.4f * Noise(x * 9 + 20, 2))),

        // Earth and growth
        ("rock",
            static (x, y) => Inside(Length(x, y), 0.5f + 0.3f * Noise(MathF.Atan2(y, x) * 2 + 20, 4),
            0.04f) * (0.55f + 0.45f * Soft(-0.5f, 0.6f, y - x * 0.5f))),
        ("dust", static (x, y) => Glow(x, y, 1) * Soft(0.2f, 0.6f, Clouds(x * 4 + 9, y * 4 + 2)) * 0.8f),
        ("leaf", static (x, y) => Inside(MathF.Abs(x), 0.42f * (1 - y * y), 0.05f) * (MathF.Abs(x) < 0.03f ? 0.5f : 1)),
        ("petal", static (x, y) => Inside(Length(x * 1.5f, y - 0.1f), 0.75f * (0.8f + 0.2f * MathF.Abs(x)), 0.07f) * (0.7f + 0.3f * Soft(-0.8f, 0.5f, y))),
        ("feather",
            static (x, y) => Inside(MathF.Abs(x + y * y * 0.12f), 0.26f * MathF.Sqrt(MathF.Max(0, 1 - y * y)),
            0.04f) * (0.6f + 0.4f * MathF.Abs(MathF.Sin((y + MathF.Abs(x)) * 26)))),
        ("lotus", static (x, y) => Lotus(x, y)),
        ("flower",
            static (x, y) => Inside(Length(x, y), 0.5f + 0.38f * MathF.Abs(MathF.Cos(MathF.Atan2(y, x) * 2.5f)), 0.05f) * Soft(0.05f, 0.3f, Length(x, y))),
        ("grain", static (x, y) => Inside(Length(x * 2.2f, y), 0.7f, 0.12f)),

        // Signs
        ("rune", static (x, y) => Rune(x, y, 6, 6)),
        ("rune8", static (x, y) => Rune(x, y, 8, 4)),
        ("taiji", static (x, y) => Taiji(x, y)),
        ("plus", static (x, y) => MathF.Max(Bar(x, y, 0.2f, 0.72f), Bar(x, y, 0.72f, 0.2f))),
        ("up", static (x, y) => MathF.Max(Chevron(x, y - 0.35f), Chevron(x, y + 0.3f))),
        ("down", static (x, y) => MathF.Max(Chevron(x, -y - 0.35f), Chevron(x, -y + 0.3f))),
        ("shield", static (x, y) => Shield(x, y) - Shield(x * 1.22f, y * 1.22f) * 0.72f),
        ("sword",
            static (x, y) => MathF.Max(Bar(x, y - 0.2f, 0.09f * Soft(1, 0.75f, y), 0.78f),
            MathF.Max(Bar(x, y + 0.55f, 0.34f, 0.07f), Bar(x, y + 0.75f, 0.07f, 0.22f)))),

        // Things
        ("coin",
            static (x, y) =>
            Inside(Length(x, y), 0.8f, 0.04f) * (MathF.Max(MathF.Abs(x), MathF.Abs(y)) < 0.22f ? 0 : 0.72f + 0.28f * Ring(x, y, 0.68f, 0.08f))),
        ("gem", static (x, y) => Inside(MathF.Abs(x) + MathF.Abs(y) * 0.9f, 0.85f, 0.04f) * (0.6f + 0.4f * Soft(-0.1f, 0.1f, x + y * 0.4f))),
        ("chain", static (x, y) => MathF.Max(Ring(x * 0.8f + 0.45f, y * 1.6f, 0.42f, 0.14f), Ring(x * 0.8f - 0.45f, y * 1.6f, 0.42f, 0.14f))),
        ("moon", static (x, y) => Inside(Length(x, y), 0.8f, 0.04f) * (1 - Inside(Length(x - 0.34f, y - 0.2f), 0.66f, 0.05f))),
        ("eye",
            static (x, y) => Inside(MathF.Abs(y), 0.5f * (1 - x * x), 0.05f) * (1 - Inside(Length(x, y), 0.34f, 0.04f) + Inside(Length(x, y), 0.16f, 0.04f))),
        ("skin", static (x, y) => 1),
        ("mist", static (x, y) => Glow(x, y, 0.7f) * Clouds(x * 1.5f + 70, y * 2.5f + 3) * 0.9f),
        ("shadow", static (x, y) => Soft(1, 0.1f, Length(x, y))),
    ];

    static readonly IReadOnlyDictionary<string, int> places = sprites.Select(static (sprite, i) => (sprite.Name, i)).ToDictionary();
    static readonly Lazy<Texture> atlas = new(Draw);

    /// <summary>All sprites; their colours have the opacity multiplied in.</summary>
    public static Texture Atlas => atlas.Value;

    public static bool Has(string name) => places.ContainsKey(name);

    /// <summary>Where a sprite lies, in shares of the atlas from its top left corner; unknown names give the soft dot.</summary>
    public static Rect Find(string name)
    {
        var place = places.GetValueOrDefault(name);
        // Half a pixel stays free at the edges, or neighbours would shine through.
        const float cell = 1f / Columns, rim = 0.5f / (Cell * Columns);
        return new Rect(place % Columns * cell + rim, place / Columns * cell + rim, cell - rim * 2, cell - rim * 2);
    }

    static Texture Draw()
    {
        var pixels = new byte[Cell * Columns * Cell * Columns * 4];
        Parallel.For(0, sprites.Length, place =>
        {
            var draw = sprites[place].Draw;
            var start = (place / Columns * Cell * Cell * Columns + place % Columns * Cell) * 4;
            for (var y = 0; y < Cell; y++)
                for (var x = 0; x < Cell; x++)
                {
                    var value = draw((x + 0.5f) / Cell * 2 - 1, 1 - (y + 0.5f) / Cell * 2);
                    // Sprites may not touch their cell's edge, or it would show as a line.
                    var edge = MathF.Max(MathF.Abs(x + 0.5f - Cell / 2f), MathF.Abs(y + 0.5f - Cell / 2f)) / (Cell / 2f);
                    if (sprites[place].Name is not ("skin" or "beam" or "fibre" or "pillar")) value *= Soft(1, 0.95f, edge);
                    var at = start + (y * Cell * Columns + x) * 4;
                    pixels.AsSpan(at, 4).Fill((byte)(Maths.Clamp01(value) * 255));
                }
        });
        return new Texture("effect sprites", Cell * Columns, Cell * Columns) { Pixels = pixels };
    }

    // A blade's path: thick in the middle, thin at both ends, sharp outside and fading inwards.
    static float Crescent(float x, float y, float width)
    {
        var angle = MathF.Atan2(x, y + 0.05f) / 1.8f;
        var taper = 1 - angle * angle;
        if (taper <= 0) return 0;
        var inwards = 0.92f - Length(x, y + 0.05f);
        return Soft(-0.02f, 0.03f, inwards) * MathF.Pow(MathF.Max(0, 1 - inwards / (width * taper * 2.2f)), 1.3f) * Soft(0, 0.45f, taper);
    }

    static float Scratch(float x, float y) => 1 - Soft(0, 0.1f * MathF.Max(0.01f, 1 - y * y), MathF.Abs(x - y * 0.25f - y * y * 0.1f));

    static float Cracks(float x, float y)
    {
        var sum = 0f;
        for (var i = 0; i < 7; i++)
        {
            var (u, v) = Turn(x, y, i / 7f + Hash(i, 4) * 0.06f);
            var bent = u + (Noise(v * 6 + i * 9, i) - 0.5f) * 0.28f;
            if (v > 0) sum = MathF.Max(sum, (1 - Soft(0, 0.05f * (1 - v), MathF.Abs(bent))) * Soft(0.95f, 0.6f, v));
        }
        return sum;
    }

    static float Snowflake(float x, float y)
    {
        var sum = 0f;
        for (var i = 0; i < 6; i++)
        {
            var (u, v) = Turn(x, y, i / 6f);
            sum = MathF.Max(sum, Line(u, v, 0, 0, 0, 0.85f, 0.07f));
            sum = MathF.Max(sum, Line(MathF.Abs(u), v, 0, 0.42f, 0.24f, 0.66f, 0.06f));
        }
        return sum;
    }

    static float Flame(float x, float y, float seed)
    {
        var up = (y + 1) / 2;
        var lick = (Clouds(x * 1.6f + seed, y * 1.4f + seed) - 0.5f) * 0.9f * up;
        var width = 1.25f * MathF.Sqrt(MathF.Max(0, up)) * MathF.Max(0, 1 - up);
        return Inside(MathF.Abs(x + lick) - width * 0.75f, 0, 0.16f) * Soft(0, 0.14f, up) * (0.75f + 0.25f * Soft(0.8f, 0.2f, up));
    }

    static float Bolt(float x, float y, int seed)
    {
        var sum = 0f;
        float fromX = 0, step = 0.25f;
        for (var i = 0; i < 8; i++)
        {
            var toX = i == 7 ? 0 : (Hash(i, seed) - 0.5f) * 0.7f;
            var distance = ToLine(x, y, fromX, 1 - i * step, toX, 1 - (i + 1) * step);
            sum = MathF.Max(sum, 1 - Soft(0, 0.05f, distance) + (1 - Soft(0, 0.24f, distance)) * 0.35f);
            fromX = toX;
        }
        return sum;
    }

    static float Lotus(float x, float y)
    {
        var sum = 0f;
        for (var ring = 0; ring < 2; ring++)
            for (var i = 0; i < 8; i++)
            {
                var (u, v) = Turn(x, y, (i + ring * 0.5f) / 8f);
                var middle = 0.62f - ring * 0.24f;
                var petal = Inside(Length(u * 2.6f, v - middle), 0.33f, 0.03f);
                sum = MathF.Max(sum, petal * (0.45f + 0.55f * Soft(0.2f, 0.9f, Length(u * 2.6f, v - middle) / 0.33f)));
            }
        return MathF.Max(sum, Glow(x * 3, y * 3, 1));
    }

    // A circle of signs: two rims, a figure of straight lines, and strokes that read as writing.
    static float Rune(float x, float y, int corners, int strokes)
    {
        var sum = MathF.Max(Ring(x, y, 0.93f, 0.035f), MathF.Max(Ring(x, y, 0.7f, 0.03f), Ring(x, y, 0.24f, 0.03f)));
        for (var i = 0; i < corners; i++)
        {
            var (ax, ay) = Turn(0, 0.7f, i / (float)corners);
            var (bx, by) = Turn(0, 0.7f, (i + 2) / (float)corners);
            sum = MathF.Max(sum, Line(x, y, ax, ay, bx, by, 0.03f));
        }
        for (var i = 0; i < corners * 2; i++)
        {
            var (u, v) = Turn(x, y, (i + 0.5f) / (corners * 2));
            v -= 0.815f;
            if (MathF.Abs(u) > 0.09f || MathF.Abs(v) > 0.09f) continue;
            for (var s = 0; s < strokes; s++)
                sum = MathF.Max(sum,
                    Line(u, v, Hash(i, s) * 0.14f - 0.07f, Hash(s, i) * 0.14f - 0.07f, Hash(i + 9, s) * 0.14f - 0.07f, Hash(s + 9, i) * 0.14f - 0.07f, 0.02f));
        }
        return sum;
    }

    static float Taiji(float x, float y)
    {
        var disc = Inside(Length(x, y), 0.86f, 0.03f);
        var light = Length(x, y - 0.43f) < 0.43f || x > 0 && Length(x, y + 0.43f) > 0.43f;
        if (Length(x, y - 0.43f) < 0.13f) light = false;
        if (Length(x, y + 0.43f) < 0.13f) light = true;
        return MathF.Max(disc * (light ? 1 : 0.16f), Ring(x, y, 0.9f, 0.05f));
    }

    static float Bar(float x, float y, float halfWidth, float halfHeight) => Inside(MathF.Abs(x), halfWidth, 0.04f) * Inside(MathF.Abs(y), halfHeight, 0.04f);

    static float Chevron(float x, float y) => Inside(MathF.Abs(y + MathF.Abs(x) * 0.8f - 0.2f), 0.13f, 0.04f) * Inside(MathF.Abs(x), 0.6f, 0.04f);

    static float Shield(float x, float y) =>
        Inside(MathF.Abs(x), y > 0 ? 0.68f : 0.68f * MathF.Sqrt(MathF.Max(0, 1 - y * y / 0.81f)), 0.04f) * Inside(y, 0.72f - 0.1f * MathF.Abs(x), 0.04f);
}
