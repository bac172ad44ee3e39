/*
 * Builds the meshes of a treasure chest and a three-legged fire furnace from blocks, balls, tubes
 * and strands. Chest and Furnace each add shapes to the MeshMaker they are given, first those
 * bound to Body, then those bound to Lid, and return a size for the whole. The maker keeps its
 * bone, paint, placement and faceting from one shape to the next, so the order of statements
 * matters and a changed setting must be set again before shapes that need another. Riches fills
 * the chest, and Hoop makes upright rings for both.
 */
using System.Numerics;

namespace Bannerhall.Engine;

// What is looked at from nearby, too: screens show it large.
partial class ThingMaker
{
    /// <summary>
    /// Chest and furnace share some of these: another jade changes the stones on both and the
    /// tower's roofs, another lacquer the chest and the tower's columns.
    /// </summary>
    static readonly Color lacquer = Color.Parse("b02a1c").WithAlpha(0.7f), bronze = Color.Parse("9c5a26").WithAlpha(0.5f),
        deep = Color.Parse("6e3c1e").WithAlpha(0.6f),
        jade = Color.Parse("3c9a84").WithAlpha(0.5f), fire = Color.Parse("ffb030");

    /// <summary>
    /// The lock faces +z. The lid's parts are measured from the same origin as the body's, so they
    /// start near y 0.56, on top of the box, and not at 0.
    /// </summary>
    static Vector3 Chest(MeshMaker m)
    {
        m.Bind(Body);
        m.Paint = FigureSkin.Brocade;
        m.Block(new Vector3(0, 0.3f, 0), new Vector3(0.98f, 0.48f, 0.68f), lacquer);
        m.Paint = FigureSkin.Iron;
        m.Block(new Vector3(0, 0.07f, 0), new Vector3(1.1f, 0.09f, 0.8f), gold, 0.96f);
        // The same sign serves two axes: front and back for the first bar, right and left for the
        // second. Together with the inner loop it reaches the four corners.
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            m.Block(new Vector3(0, 0.52f, side * 0.345f), new Vector3(1.06f, 0.07f, 0.05f), gold);
            m.Block(new Vector3(side * 0.5f, 0.52f, 0), new Vector3(0.06f, 0.07f, 0.72f), gold);
            Hoop(m, new Vector3(side * 0.54f, 0.3f, 0), 0.1f, 0.018f, Vector3.UnitZ, gold);
            foreach (var end in (ReadOnlySpan<float>)[1, -1])
            {
                m.Block(new Vector3(side * 0.46f, 0.3f, end * 0.315f), new Vector3(0.12f, 0.46f, 0.1f), gold);
                m.Ball(new Vector3(side * 0.48f, 0.03f, end * 0.34f), new Vector3(0.08f, 0.06f, 0.08f), gold, 10);
                foreach (var y in (ReadOnlySpan<float>)[0.18f, 0.3f, 0.42f])
                    m.Ball(new Vector3(side * 0.46f, y, end * 0.37f), new Vector3(0.022f), Color.Parse("fff0b0"), 7);
            }
        }
        // A jade in a golden setting at each side of the lock.
        foreach (var x in (ReadOnlySpan<float>)[0.24f, -0.24f])
        {
            m.Ball(new Vector3(x, 0.28f, 0.335f), new Vector3(0.095f, 0.095f, 0.03f), gold, 16);
            m.Ball(new Vector3(x, 0.28f, 0.352f), new Vector3(0.06f, 0.06f, 0.035f), jade, 12);
        }
        // Comes before the lid is bound, so the heap belongs to the body. It leaves the paint at
        // Plain, so the lid sets its own.
        Riches(m);

        m.Bind(Lid);
        // Tubes run along y, so this one is laid down: local x turns up and local y turns to -x. A
        // ring's first radius thus becomes the vault's height and its second the depth. The turn
        // must come before the shift, or the 0.56 would point sideways.
        m.Place = Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0.56f, 0);
        m.Paint = FigureSkin.Brocade;
        Vault(-0.5f, 0.5f, 0, lacquer);
        m.Paint = FigureSkin.Iron;
        foreach (var x in (ReadOnlySpan<float>)[-0.47f, -0.16f, 0.16f, 0.47f]) Vault(x - 0.045f, x + 0.045f, 0.022f, gold);
        m.Place = Matrix4x4.Identity;
        foreach (var side in (ReadOnlySpan<float>)[1, -1]) m.Block(new Vector3(0, 0.585f, side * 0.365f), new Vector3(1.07f, 0.06f, 0.05f), gold);
        foreach (var x in (ReadOnlySpan<float>)[-0.47f, -0.16f, 0.16f, 0.47f])
            for (var i = 1; i < 6; i++)
            {
                // Steps 1 to 5 give 30 to 150 degrees and leave out the ends, where the rim bars
                // run. The bands reach 0.322 up and 0.392 out, so the studs are centred 0.005
                // beyond them.
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
                m.Ball(new Vector3(x, 0.56f + sin * 0.327f, cos * 0.397f), new Vector3(0.02f), Color.Parse("fff0b0"), 6);
            }
        // The lock: a plate with a ring through it.
        m.Ball(new Vector3(0, 0.56f, 0.39f), new Vector3(0.12f, 0.14f, 0.035f), gold, 16);
        m.Ball(new Vector3(0, 0.59f, 0.42f), new Vector3(0.05f, 0.05f, 0.03f), Color.Parse("d83020").WithAlpha(0.2f), 12);
        Hoop(m, new Vector3(0, 0.48f, 0.425f), 0.055f, 0.014f, Vector3.UnitX, gold);
        return new Vector3(1.1f, 0.95f, 0.8f);

        // Makes half a tube, as the lid is open below. The turn swaps left and right, which
        // doesn't show because the vaults lie symmetrically about the middle.
        void Vault(float left, float right, float thick, Color color) =>
            m.Tube([new Ring(left, 0.3f + thick, 0.37f + thick, color), new Ring(right, 0.3f + thick, 0.37f + thick, color)], 14, from: 0.5f, to: 1);
    }

    /// <summary>Coins and stones that are heaped up below the lid.</summary>
    static void Riches(MeshMaker m)
    {
        m.Paint = FigureSkin.Plain;
        m.Ball(new Vector3(0, 0.5f, 0), new Vector3(0.46f, 0.14f, 0.3f), Color.Parse("d89a28").WithAlpha(0.3f), 14);
        // The fixed seed gives the same heap at each build. One more or one fewer draw in the loop
        // changes everything placed after it.
        var random = new Random(3);
        for (var i = 0; i < 46; i++)
        {
            // The root spreads things evenly over the area: a draw of 0.25 gives 0.5, so a quarter
            // of them fall within half the radius.
            var (angle, away) = (random.NextSingle() * MathF.Tau, MathF.Sqrt(random.NextSingle()));
            // A flat dome over an oval: 0.65 high in the middle, about 0.55 at the edge. The 0.95
            // keeps the root's argument above zero.
            var at = new Vector3(MathF.Cos(angle) * away * 0.4f, 0.52f + 0.13f * MathF.Sqrt(1 - away * away * 0.95f), MathF.Sin(angle) * away * 0.26f);
            // Of 46 things, 8 are stones, taking the three colours in turn; the other 38 are
            // coins.
            if (i % 6 == 0)
            {
                // The coin before has left its own placement, which would move the stone a second
                // time.
                m.Place = Matrix4x4.Identity;
                m.IsFaceted = true;
                m.Ball(at, new Vector3(0.05f, 0.042f, 0.05f),
                    Color.Parse((i / 6 % 3) switch { 0 => "e83a4c", 1 => "38c48c", _ => "4a8cf0" }).WithAlpha(0.1f), 7);
                m.IsFaceted = false;
                continue;
            }
            // Tilted about its own centre first, then moved; the other order would swing the coin
            // around the chest's origin.
            m.Place = Matrix4x4.CreateFromYawPitchRoll(angle, random.NextSingle() * 1.2f - 0.2f, random.NextSingle() - 0.5f) * Matrix4x4.CreateTranslation(at);
            m.Tube([new Ring(-0.009f, 0.055f, 0.055f, gold), new Ring(0.009f, 0.055f, 0.055f, Color.Parse("ffe070").WithAlpha(0.2f))], 10);
        }
        m.Place = Matrix4x4.Identity;
    }

    static Vector3 Furnace(MeshMaker m)
    {
        m.Bind(Body);
        m.Paint = FigureSkin.Brocade;
        // The profile from bottom to top: it widens from 0.2 to 0.71, stands upright from 0.76 to
        // 0.94, and narrows to 0.55 under the tower.
        m.Tube([new Ring(0.42f, 0.2f, 0.2f, deep), new Ring(0.47f, 0.42f, 0.42f, deep), new Ring(0.58f, 0.6f, 0.6f, bronze),
            new Ring(0.76f, 0.71f, 0.71f, bronze), new Ring(0.94f, 0.71f, 0.71f, bronze),
            new Ring(1.08f, 0.62f, 0.62f, bronze), new Ring(1.16f, 0.55f, 0.55f, deep)], 28);
        m.Paint = FigureSkin.Iron;
        Band(0.58f, 0.62f, 0.025f);
        Band(1.02f, 0.68f, 0.025f);
        Band(1.18f, 0.64f, 0.045f);
        for (var i = 0; i < 16; i++)
        {
            // The half step puts the middle of the front between two studs.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 16);
            m.Ball(new Vector3(sin * 0.7f, 1.02f, cos * 0.7f), new Vector3(0.028f), Color.Parse("fff0b0"), 6);
        }
        // The mouth of the fire, and a jade at each side of it.
        foreach (var (size, color) in (ReadOnlySpan<(float, string)>)[(1, "c83a10"), (0.74f, "ff8a20"), (0.46f, "ffe880")])
            m.Ball(new Vector3(0, 0.77f + 0.03f * size, 0.68f - 0.04f * size),
                new Vector3(0.21f, 0.15f, 0.06f) * size + new Vector3(0, 0, 0.03f), Color.Parse(color), 16);
        Hoop(m, new Vector3(0, 0.8f, 0.705f), 0.2f, 0.03f, Vector3.UnitX, gold, 0.75f);
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            m.Ball(new Vector3(side * 0.42f, 0.8f, 0.56f), new Vector3(0.085f), gold, 12);
            m.Ball(new Vector3(side * 0.445f, 0.8f, 0.595f), new Vector3(0.06f), jade, 12);
            // The ears by which it is carried.
            m.Strand([new(side * 0.6f, 1.06f, 0), new(side * 0.86f, 1.12f, 0), new(side * 0.93f, 1.38f, 0), new(side * 0.8f, 1.55f, 0),
                new(side * 0.9f, 1.68f, 0)], static share => new Vector2(0.055f, 0.09f) * (1.15f - share * 0.5f), gold, Vector3.UnitZ, 10, 22);
            m.Ball(new Vector3(side * 0.91f, 1.7f, 0), new Vector3(0.06f), jade, 10);
        }
        // Angles from straight ahead, in radians: two legs about 35 degrees to either side of the
        // front and one behind.
        foreach (var turn in (ReadOnlySpan<float>)[0.62f, -0.62f, MathF.PI])
        {
            var (sin, cos) = MathF.SinCos(turn);
            m.Strand([Leg(0.54f, 0.6f), Leg(0.72f, 0.38f), Leg(0.6f, 0.16f), Leg(0.7f, 0)],
                static share => new Vector2(0.12f - share * 0.06f), bronze, new Vector3(cos, 0, -sin), 12, 16);
            m.Ball(Leg(0.62f, 0.5f), new Vector3(0.13f, 0.12f, 0.13f), gold, 12);
            m.Ball(Leg(0.73f, 0.03f), new Vector3(0.1f, 0.05f, 0.1f), gold, 10);

            Vector3 Leg(float away, float height) => new(sin * away, height, cos * away);
        }

        // A little tower with fire behind its columns.
        m.Bind(Lid);
        // The lower roof ends at 1.2 + 0.22 + 0.24 = 1.66, so the upper storey, starting at 1.62,
        // stands a little sunk in it. The upper roof ends at 2.03, where the first ball sits.
        // Moving one storey means moving what is above it.
        Storey(1.2f, 0.44f, 0.22f, 0.74f);
        Storey(1.62f, 0.25f, 0.17f, 0.46f);
        foreach (var (y, size) in (ReadOnlySpan<(float, float)>)[(2.03f, 0.085f), (2.14f, 0.06f)])
            m.Ball(new Vector3(0, y, 0), new Vector3(size, size * 0.7f, size), gold, 10);
        // Still painted as Iron, which Storey leaves behind.
        m.Tube([new Ring(2.16f, 0.045f, 0.045f, fire), new Ring(2.24f, 0.07f, 0.07f, fire), new Ring(2.4f, 0.004f, 0.004f, fire)], 10);
        return new Vector3(2, 2.3f, 1.5f);

        void Band(float y, float radius, float half) =>
            m.Tube([new Ring(y - half, radius, radius, gold), new Ring(y - half * 0.5f, radius + 0.03f, radius + 0.03f, gold),
                new Ring(y + half * 0.5f, radius + 0.03f, radius + 0.03f, gold), new Ring(y + half, radius, radius, gold)], 28);

        // Radius is that of the ring of columns and height their length; eaves is the roof's
        // radius, and the roof adds 0.24 on top whatever the size.
        void Storey(float foot, float radius, float height, float eaves)
        {
            // Base, roof, columns and ridges share this count, so that each side of the roof has
            // its ridge and column.
            const int corners = 8;
            m.Paint = FigureSkin.Plain;
            // Narrower than the ring of columns, so the glow shows between them.
            m.Tube([new Ring(foot, radius * 0.86f, radius * 0.86f, fire), new Ring(foot + height, radius * 0.86f, radius * 0.86f, Color.Parse("ff9a30"))], 16);
            m.Paint = FigureSkin.Iron;
            m.Tube([new Ring(foot, radius * 1.14f, radius * 1.14f, gold), new Ring(foot + 0.04f, radius * 1.1f, radius * 1.1f, gold)], corners);
            m.Paint = FigureSkin.Tiles;
            m.Tube([new Ring(foot + height, eaves * 0.94f, eaves * 0.94f, deep), new Ring(foot + height + 0.03f, eaves, eaves, gold),
                new Ring(foot + height + 0.07f, eaves * 0.8f, eaves * 0.8f, jade),
                new Ring(foot + height + 0.14f, eaves * 0.54f, eaves * 0.54f, jade),
                new Ring(foot + height + 0.24f, eaves * 0.26f, eaves * 0.26f, jade)], corners);
            m.Paint = FigureSkin.Iron;
            for (var i = 0; i < corners; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
                m.Tube([new Ring(new Vector3(sin * radius, foot, cos * radius), 0.035f, 0.035f, lacquer),
                    new Ring(new Vector3(sin * radius, foot + height, cos * radius), 0.035f, 0.035f, lacquer)], 7);
                // The ridges turn up at their ends.
                m.Strand([At(0.26f, 0.25f), At(0.55f, 0.15f), At(0.85f, 0.07f), At(1.04f, 0.09f), At(1.12f, 0.17f)],
                    static share => new Vector2(0.026f - share * 0.012f), gold, new Vector3(cos, 0, -sin), 7, 13);

                // A point above the roof: share is the part of the eaves' radius, high the height
                // over the columns. The first three points follow the roof's rings closely; the
                // last two pass its edge.
                Vector3 At(float share, float high) => new(sin * eaves * share, foot + height + high, cos * eaves * share);
            }
        }
    }

    /// <summary>A ring of metal that stands upright.</summary>
    /// <param name="across">The way it is wide in.</param>
    static void Hoop(MeshMaker m, Vector3 middle, float radius, float thick, Vector3 across, Color color, float high = 1)
    {
        // 17 points make 16 steps, so the last point falls on the first and closes the ring.
        const int bends = 17;
        Span<Vector3> path = stackalloc Vector3[bends];
        for (var i = 0; i < bends; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (bends - 1));
            path[i] = middle + across * (sin * radius) + new Vector3(0, cos * radius * high, 0);
        }
        // The cross product is the hoop's axis. Across must therefore be level and of length 1:
        // upright it would give no axis, and another length would stretch the ring.
        m.Strand(path, _ => new Vector2(thick), color, Vector3.Cross(across, Vector3.UnitY), 7);
    }
}
