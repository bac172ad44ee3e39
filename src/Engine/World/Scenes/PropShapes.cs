/*
 * Makes props by name, each a mesh together with the numbers that say how it blocks or carries
 * those who walk. Make looks the name up in the makers table, hands the method found there a fresh
 * MeshMaker, a Random from the seed and a colour, and returns its Prop. The methods set Paint,
 * Place, Facing or IsFaceted on the maker, and these hold for the pieces added afterwards, so
 * their order matters. The order of the random draws matters as well: one draw more or less
 * changes what follows it for the same seed.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Trees, stones and buildings by name, made in code. Leaves and cloth have colours that are partly see-through, which lets the wind move them.
/// </summary>
public static partial class PropShapes
{
    /// <param name="Radius">Nobody walks nearer to its middle; 0 for what can be walked through.</param>
    /// <param name="IsFloor">It is walked on.</param>
    /// <param name="Picture">What it is painted with, by its name; usually the stuffs that all props share.</param>
    /// <param name="Shines">How much light it gives off itself.</param>
    public readonly record struct Prop(Mesh Mesh, float Radius = 0, Vector3 Body = default, bool IsFloor = false, string Picture = "", float Shines = 0);

    /// <summary>
    /// The one signature lets the table hold every kind of prop, so a method takes the random
    /// source even where it has no use for it.
    /// </summary>
    delegate Prop Maker(MeshMaker maker, Random chance, Color color);

    /// <summary>
    /// A new prop needs its method and an entry here; the colour is the one used when the caller
    /// gives none. Names are compared ordinally, so "Pine" does not find "pine".
    /// </summary>
    static readonly IReadOnlyDictionary<string, (Maker Make, Color Color)> makers = new Dictionary<string, (Maker, Color)>(StringComparer.Ordinal)
    {
        ["pine"] = (Pine, Color.Parse("2f5a34")),
        ["tree"] = (Tree, Color.Parse("5c8a34")),
        ["bamboo"] = (Bamboo, Color.Parse("78a042")),
        ["deadtree"] = (DeadTree, Color.Parse("5a4a40")),
        ["bush"] = (Bush, Color.Parse("4c7430")),
        ["grass"] = (Grass, Color.Parse("648834")),
        ["flowers"] = (Flowers, Color.Parse("e8d85c")),
        ["rock"] = (Rock, Color.Parse("8e8a84")),
        ["crag"] = (Crag, Color.Parse("7c746c")),
        ["pagoda"] = (Pagoda, Color.Parse("a85a3c")),
        ["hall"] = (Hall, Color.Parse("a0402c")),
        ["house"] = (House, Color.Parse("8a8478")),
        ["gate"] = (Gate, Color.Parse("a83a28")),
        ["wall"] = (Wall, Color.Parse("9a9284")),
        ["tower"] = (Tower, Color.Parse("988e80")),
        ["tent"] = (Tent, Color.Parse("c8b48c")),
        ["banner"] = (Banner, Color.Parse("b02c20")),
        ["flagpole"] = (Flagpole, wood),
        ["lantern"] = (Lantern, Color.Parse("e85a2c")),
        ["brazier"] = (Brazier, Color.Parse("4a4440")),
        ["fence"] = (Fence, Color.Parse("7a5a3c")),
        ["spikes"] = (Spikes, Color.Parse("7a5a3c")),
        ["pillar"] = (Pillar, Color.Parse("a8a094")),
        ["stall"] = (Stall, Color.Parse("c0402c")),
        ["dais"] = (Dais, Color.Parse("a8362a")),
        ["mast"] = (Mast, Color.Parse("24262c")),
        ["rail"] = (Rail, Color.Parse("5c4030")),
        ["cargo"] = (Cargo, Color.Parse("8a6440")),
        ["hatch"] = (Hatch, Color.Parse("7a5638")),
        ["turntable"] = (Turntable, Color.Parse("8a5a2c")),
        ["steps"] = (Steps, Color.Parse("a89c8c")),
        ["column"] = (Column, Color.White),
        ["beam"] = (Beam, Color.White),
        ["panel"] = (Panel, Color.White),
        ["lattice"] = (Lattice, Color.White),
        ["sundisc"] = (SunDisc, gold),
        ["plaque"] = (Plaque, gold),
        ["carpet"] = (Carpet, Color.White),
        ["silk"] = (Silk, Color.Parse("a83a28")),
        ["palacelamp"] = (PalaceLamp, Color.Parse("ffb050")),
        ["censer"] = (Censer, Color.Parse("8a7038")),
        ["joints"] = (Joints, Color.Parse("3c2c24")),
    };

    /// <summary>
    /// Ask this first when a name may be unknown, since Make throws on a name that is not in the
    /// table.
    /// </summary>
    public static bool Has(string name) => makers.ContainsKey(name);

    /// <param name="seed">Different numbers give different trees and stones of one kind.</param>
    public static Prop Make(string name, int seed = 0, Color? color = null)
    {
        var (make, usual) = makers[name];
        // A new maker and a new Random for each call keep props independent: the same name, seed
        // and colour give the same shape, whatever was made before.
        return make(new MeshMaker(), new Random(seed), color ?? usual);
    }

    /// <summary>
    /// A factor below 1 darkens and one above 1 brightens, as in the tips of leaves and spikes.
    /// </summary>
    static Color Shade(Color color, float by) => HumanShape.Shade(color, by);
    /// <summary>
    /// Here by is what is taken off full opacity: 0.06 gives an alpha of 0.94, and 0 gives a solid
    /// colour that stays still in the wind.
    /// </summary>
    static Color Loose(Color color, float by) => color.WithAlpha(1 - by);

    static Prop Pine(MeshMaker m, Random r, Color leaf)
    {
        var tall = 4.5f + r.NextSingle() * 2.5f;
        m.Paint = FigureSkin.Wood;
        m.Tube([new Ring(-0.2f, 0.2f, 0.2f, Color.Parse("4e3828")), new Ring(tall * 0.7f, 0.07f, 0.07f, Color.Parse("5e4430"))], 7);
        m.Paint = FigureSkin.Leaves;
        for (var i = 0; i < 5; i++)
        {
            // Tiers begin at 0.2, 0.355 and so on up to 0.82 of tall, and each reaches 0.3 of tall
            // above its start. So each covers the foot of the next, and the top one ends at 1.12
            // of tall, above the trunk's 0.7.
            var low = tall * (0.2f + i * 0.155f);
            var wide = (1.65f - i * 0.29f) * (0.9f + r.NextSingle() * 0.2f);
            // The turn comes before the lift, so that the tier spins about the trunk. Turning each
            // one differently keeps the nine corners from lining up.
            m.Place = Matrix4x4.CreateRotationY(r.NextSingle() * 6) * Matrix4x4.CreateTranslation(0, low, 0);
            m.Tube([new Ring(-0.12f, wide, wide, Loose(Shade(leaf, 0.55f + i * 0.09f), 0.06f)),
                new Ring(0.16f, wide * 0.72f, wide * 0.72f, Loose(Shade(leaf, 0.85f + i * 0.08f), 0.05f)),
                new Ring(tall * 0.3f, 0.03f, 0.03f, Loose(Shade(leaf, 1.15f), 0.05f))], 9, true, false);
        }
        m.Place = Matrix4x4.Identity;
        return new Prop(m.ToMesh(), 0.35f);
    }

    static Prop Tree(MeshMaker m, Random r, Color leaf)
    {
        m.Paint = FigureSkin.Wood;
        var bark = Color.Parse("5c4632");
        m.Tube([new Ring(-0.2f, 0.32f, 0.32f, bark), new Ring(0.4f, 0.2f, 0.2f, bark), new Ring(new Vector3(0.12f, 1.7f, 0), 0.15f, 0.15f, bark),
            new Ring(new Vector3(0.05f, 2.9f, 0.1f), 0.08f, 0.08f, bark)], 8);
        m.Paint = FigureSkin.Leaves;
        for (var i = 0; i < 8; i++)
        {
            // 2.4 radians is about 137 degrees, near the golden angle, so the balls spread round
            // the trunk without falling into rows.
            var angle = i * 2.4f;
            // The first ball sits right over the trunk and is raised by 0.7 below, as the crown.
            // It skips this draw, so the others stand 0.5 to 1.25 away.
            var away = i == 0 ? 0 : 0.5f + r.NextSingle() * 0.75f;
            var at = new Vector3(MathF.Sin(angle) * away, 2.7f + r.NextSingle() * 1.3f + (i == 0 ? 0.7f : 0), MathF.Cos(angle) * away);
            var size = 0.7f + r.NextSingle() * 0.45f;
            m.Ball(at, new Vector3(size, size * 0.78f, size), Loose(Shade(leaf, 0.66f + at.Y * 0.12f), 0.07f), 9);
        }
        return new Prop(m.ToMesh(), 0.4f);
    }

    static Prop Bamboo(MeshMaker m, Random r, Color leaf)
    {
        // One buffer serves all seven stalks and is filled anew for each. It is taken outside the
        // loop because stack memory is given back only when the method returns.
        Span<Ring> rings = stackalloc Ring[9];
        for (var i = 0; i < 7; i++)
        {
            var foot = new Vector3(r.NextSingle() - 0.5f, 0, r.NextSingle() - 0.5f) * 1.5f;
            var tall = 3.8f + r.NextSingle() * 2.4f;
            var lean = new Vector3(r.NextSingle() - 0.5f, 0, r.NextSingle() - 0.5f) * 0.9f;
            m.Paint = FigureSkin.Plain;
            for (var j = 0; j < 9; j++)
                rings[j] = new Ring(foot + lean * (j * j / 64f) + new Vector3(0, tall * j / 8f, 0), 0.05f - j * 0.004f, 0.05f - j * 0.004f,
                    Loose(Shade(leaf, j % 2 == 0 ? 0.7f : 1), j * 0.008f));
            m.Tube(rings, 6);
            m.Paint = FigureSkin.Leaves;
            for (var j = 0; j < 5; j++)
                m.Ball(foot + lean * (0.4f + j * 0.14f)
                    + new Vector3((r.NextSingle() - 0.5f) * 0.7f, tall * (0.55f + j * 0.11f), (r.NextSingle() - 0.5f) * 0.7f), new Vector3(0.5f, 0.14f, 0.42f),
                    Loose(Shade(leaf, 0.8f + j * 0.09f), 0.12f), 5);
        }
        return new Prop(m.ToMesh(), 0.9f);
    }

    static Prop DeadTree(MeshMaker m, Random r, Color bark)
    {
        m.Paint = FigureSkin.Wood;
        // Four further generations of two branches each make 1 + 2 + 4 + 8 + 16 = 31 tubes. Each
        // added generation about doubles the mesh.
        Branch(new Vector3(0, -0.2f, 0), new Vector3(0.1f, 1, 0), 1.7f, 0.22f, 4);
        return new Prop(m.ToMesh(), 0.35f);

        void Branch(Vector3 from, Vector3 way, float length, float thick, int left)
        {
            // The direction handed down is not of unit length, so it is normalized here; length
            // alone decides how far a branch goes.
            var to = from + way.Normalized() * length;
            m.Tube([new Ring(from, thick, thick, Shade(bark, 0.8f)), new Ring(to, thick * 0.6f, thick * 0.6f, bark)], 6);
            if (left == 0) return;
            // A child starts at 0.58 of its parent's thickness, just under the 0.6 at which the
            // parent ends, so it fits into the joint. The upward part of the jitter is never
            // negative, which keeps the tree from drooping much.
            for (var i = 0; i < 2; i++)
                Branch(to, way.Normalized() + new Vector3(r.NextSingle() * 1.8f - 0.9f, r.NextSingle() * 0.5f, r.NextSingle() * 1.8f - 0.9f), length * 0.68f,
                    thick * 0.58f, left - 1);
        }
    }

    static Prop Bush(MeshMaker m, Random r, Color leaf)
    {
        m.Paint = FigureSkin.Leaves;
        for (var i = 0; i < 4; i++)
            m.Ball(new Vector3((r.NextSingle() - 0.5f) * 0.9f, 0.22f, (r.NextSingle() - 0.5f) * 0.9f),
                new Vector3(0.42f, 0.38f, 0.42f) * (0.7f + r.NextSingle() * 0.6f), Loose(Shade(leaf, 0.75f + r.NextSingle() * 0.4f), 0.05f), 8);
        return new Prop(m.ToMesh());
    }

    static Prop Grass(MeshMaker m, Random r, Color blade)
    {
        m.Paint = FigureSkin.Plain;
        // Facing stays set when the method returns, and so does Paint; Flowers goes on with the
        // same maker and inherits both.
        m.Facing = Vector3.UnitY;
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(r.NextSingle() * 6.3f);
            var foot = new Vector3(r.NextSingle() - 0.5f, 0, r.NextSingle() - 0.5f) * 0.42f;
            var tall = 0.16f + r.NextSingle() * 0.24f;
            var tone = 0.75f + r.NextSingle() * 0.5f;
            // Here u runs across the blade and v from root to tip. The width shrinks from 0.045 to
            // about 0.002, and the bend grows with v squared, so the root stands still and the tip
            // leans over by half the blade's height. Colour and transparency follow v as well: the
            // root is dark and solid, the tip bright and 0.16 see-through.
            m.Sheet(1, 2,
                (u, v) => foot
                + new Vector3(cos * (u - 0.5f) * 0.045f * (1 - v * 0.95f) + sin * v * v * tall * 0.5f, v * tall,
                sin * (u - 0.5f) * 0.045f * (1 - v * 0.95f) + cos * v * v * tall * 0.5f),
                (_, v) => Loose(Shade(blade, (0.45f + v * 0.65f) * tone), v * 0.16f));
        }
        return new Prop(m.ToMesh());
    }

    static Prop Flowers(MeshMaker m, Random r, Color color)
    {
        // The prop returned here is dropped; what counts is that the blades stay in m, so the
        // ToMesh below yields grass and flowers together. The colour asked for tints only the
        // flowers.
        Grass(m, r, Color.Parse("64883a"));
        for (var i = 0; i < 5; i++)
            m.Ball(new Vector3((r.NextSingle() - 0.5f) * 0.5f, 0.24f + r.NextSingle() * 0.14f, (r.NextSingle() - 0.5f) * 0.5f),
                new Vector3(0.035f, 0.022f, 0.035f), Loose(Shade(color, 0.9f + r.NextSingle() * 0.3f), 0.1f), 6);
        return new Prop(m.ToMesh());
    }

    static Prop Rock(MeshMaker m, Random r, Color stone)
    {
        m.Paint = FigureSkin.Stone;
        m.IsFaceted = true;
        for (var i = 0; i < 3; i++)
        {
            var size = 0.55f - i * 0.12f;
            // Both offsets are multiplied by i, so the first and largest stone stays in the middle
            // and the smaller ones lie round it. The tilt stays under 0.6 radians, about 34
            // degrees, while the yaw is nearly free.
            m.Place = Matrix4x4.CreateFromYawPitchRoll(r.NextSingle() * 6, r.NextSingle() * 0.6f,
                r.NextSingle() * 0.6f) * Matrix4x4.CreateTranslation(i * 0.5f * (r.NextSingle() - 0.3f), size * 0.35f, i * 0.5f * (r.NextSingle() - 0.5f));
            m.Paint = FigureSkin.Plain;
            m.Ball(Vector3.Zero, new Vector3(1.1f, 0.8f, 0.9f) * size, Shade(stone, 0.8f + r.NextSingle() * 0.3f), 7);
        }
        return new Prop(m.ToMesh(), 0.6f);
    }

    static Prop Crag(MeshMaker m, Random r, Color stone)
    {
        m.Paint = FigureSkin.Plain;
        m.IsFaceted = true;
        for (var i = 0; i < 5; i++)
        {
            var tall = 3 + r.NextSingle() * 5;
            var at = new Vector3((r.NextSingle() - 0.5f) * 5, 0, (r.NextSingle() - 0.5f) * 3.5f);
            // The lowest ring lies a metre under the ground, so no gap shows where the ground is
            // uneven.
            m.Tube([new Ring(at - Vector3.UnitY, 1.8f, 1.6f, Shade(stone, 0.65f)),
                new Ring(at + new Vector3(0.2f, tall * 0.5f, 0), 1.4f, 1.1f, Shade(stone, 0.9f)),
                new Ring(at + new Vector3(-0.1f, tall * 0.85f, 0.2f), 0.8f, 0.75f, stone),
                new Ring(at + new Vector3(0, tall, 0.1f), 0.2f, 0.25f, Shade(stone, 1.2f))], 7);
        }
        // Radius and body are fixed, though the peaks are 3 to 8 metres tall: the seed changes the
        // look, not where one can walk.
        return new Prop(m.ToMesh(), 3, new Vector3(6, 6, 5));
    }

    static Prop Brazier(MeshMaker m, Random r, Color iron)
    {
        m.Paint = FigureSkin.Iron;
        for (var i = 0; i < 3; i++)
        {
            // 2.094 is a third of a full turn in radians.
            var (sin, cos) = MathF.SinCos(i * 2.094f);
            m.Tube([new Ring(new Vector3(sin * 0.32f, -0.05f, cos * 0.32f), 0.025f, 0.025f, iron),
                new Ring(new Vector3(sin * 0.12f, 1, cos * 0.12f), 0.025f, 0.025f, iron)], 5);
        }
        // The rings follow the outline of the bowl: up the outside to 1.15, over the rim, then
        // down inside to the glowing coals at 1.05. Sorting them by height would destroy the
        // hollow.
        m.Tube([new Ring(0.85f, 0.1f, 0.1f, iron), new Ring(1, 0.28f, 0.28f, iron), new Ring(1.15f, 0.33f, 0.33f, Shade(iron, 1.3f)),
            new Ring(1.12f, 0.27f, 0.27f, Color.Parse("e0641c")), new Ring(1.05f, 0.02f, 0.02f, Color.Parse("ffc04c"))], 12);
        return new Prop(m.ToMesh(), 0.35f);
    }

    static Prop Fence(MeshMaker m, Random r, Color wood)
    {
        m.Paint = FigureSkin.Wood;
        // Posts stand from -1.25 to 1.25, half a metre apart, and the rails reach 0.25 further at
        // both ends. Fences set three metres apart therefore join with their spacing unbroken.
        for (var i = 0; i < 6; i++)
            m.Tube([new Ring(new Vector3(i * 0.5f - 1.25f, -0.2f, 0), 0.06f, 0.06f, Shade(wood, 0.7f)),
                new Ring(new Vector3(i * 0.5f - 1.25f, 1.2f + r.NextSingle() * 0.2f, 0), 0.055f, 0.055f, wood),
                new Ring(new Vector3(i * 0.5f - 1.25f, 1.55f, 0), 0.005f, 0.005f, Shade(wood, 1.2f))], 6);
        m.Block(new Vector3(0, 0.45f, 0.06f), new Vector3(3, 0.09f, 0.05f), Shade(wood, 0.85f));
        m.Block(new Vector3(0, 0.95f, 0.06f), new Vector3(3, 0.09f, 0.05f), Shade(wood, 0.85f));
        return new Prop(m.ToMesh(), 1.5f, new Vector3(3, 1.5f, 0.3f));
    }

    static Prop Spikes(MeshMaker m, Random r, Color wood)
    {
        m.Paint = FigureSkin.Wood;
        for (var i = 0; i < 5; i++)
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                // Each pair crosses at a height of 0.5, leaning 0.75 radians either way. The lower
                // ends come to about -0.05, just in the ground, and the points to about 1.12,
                // within the body's 1.2.
                m.Place = Matrix4x4.CreateRotationX(side * 0.75f) * Matrix4x4.CreateTranslation(i * 0.42f - 0.84f, 0.5f, 0);
                m.Tube([new Ring(-0.75f, 0.045f, 0.045f, Shade(wood, 0.7f)), new Ring(0.65f, 0.042f, 0.042f, wood),
                    new Ring(0.85f, 0.004f, 0.004f, Shade(wood, 1.4f))], 6);
            }
        // A tube is built upright, so a quarter turn about z lays this beam along x, through the
        // points where the stakes cross.
        m.Place = Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0.5f, 0);
        m.Tube([new Ring(-1.1f, 0.06f, 0.06f, wood), new Ring(1.1f, 0.06f, 0.06f, wood)], 7);
        m.Place = Matrix4x4.Identity;
        return new Prop(m.ToMesh(), 1, new Vector3(2.2f, 1.2f, 1));
    }
}
