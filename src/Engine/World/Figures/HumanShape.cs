/*
 * Builds the mesh of one person from a HumanLook by stacking tubes, balls, strands and sheets in a
 * single MeshMaker. Coordinates are metres from the feet, with the front towards +Z and the right
 * side, whose bones end in R, at +X. Make builds the whole figure, while MakePerson builds only
 * what is laid over another body. The maker's Paint, Binding and Place stay in force until they
 * are set again, so the order of steps inside a method matters. Bodies pile up in the maker and
 * nothing empties it, so an instance serves for one mesh.
 */
using System.Numerics;
using static Bannerhall.Engine.HumanBones;

namespace Bannerhall.Engine;

/// <summary>Builds the body, clothes and armour of a drawn person, 1.8 m tall.</summary>
sealed class HumanShape(HumanLook look)
{
    const float Polished = 0.4f, Silky = 0.82f;      // opacity of a colour says how little it shines
    /// <summary>
    /// Added to the depth of belt and mirror in MakePerson, so that they lie 2 cm further out than
    /// on the body built here.
    /// </summary>
    const float OverArmour = 0.02f;      // other bodies are stouter than the drawn one

    /// <summary>
    /// Shared with HeadShape and WeaponShape, which add to the same mesh and start with whatever
    /// Paint, Binding and Place were set last.
    /// </summary>
    readonly MeshMaker maker = new();

    public Mesh Make()
    {
        Torso();
        Skirt();
        // A side is also a sign: 1 picks the right bones and positive X, -1 the left bones and
        // negative X.
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            Leg(side);
            Arm(side);
            if (!IsSoft) Shoulder(side);
        }
        if (look.HasCape) Cloak();
        AddPerson();
        return maker.ToMesh();
    }

    /// <summary>What makes them who they are, without the body: head, fur, weapons, and what they wear over their armour.</summary>
    public Mesh MakePerson()
    {
        // The shoulders get no extra room, because they already stand clear of the trunk. Leather
        // brings its shoulders along too, but no mirror or belt, since it isn't mail.
        if (!IsSoft)
        {
            Shoulder(1);
            Shoulder(-1);
        }
        if (IsMail)
        {
            Mirror(OverArmour);
            // A waist of 1 leaves out the narrowing for women, because the body beneath is not the
            // one from Torso.
            Belt(1, OverArmour);
        }
        AddPerson();
        return maker.ToMesh();
    }

    void AddPerson()
    {
        if (look.HasCollar) Collar();
        new HeadShape(look, maker).Make();
        new WeaponShape(look, maker).Make();
    }

    float Bulk => look.Bulk;
    /// <summary>
    /// Leather is neither soft nor mail: it gets shoulders, thigh flaps and bracers like metal
    /// armour, but a strap instead of the mirror, and no greaves.
    /// </summary>
    bool IsSoft => look.Armour is Armour.Robe or Armour.Tunic;
    bool IsMail => look.Armour is Armour.Plates or Armour.Scales;
    Color Metal => look.Metal.WithAlpha(Polished);
    Color Trim => look.Trim.WithAlpha(Polished);
    Color Cloth => look.Cloth.WithAlpha(Silky);

    void Torso()
    {
        // The share belongs to the second bone. Hips pass into Spine from 0.96 to 1.08 and Spine
        // into Chest from 1.1 to 1.3; at 1.02 a point follows both lower bones by half. The two
        // halves meet at pure Spine, so the trunk doesn't tear at 1.08.
        maker.Binding = p => p.Y < 1.08f ? (Hips, Spine, Maths.Clamp01((p.Y - 0.96f) / 0.12f)) : (Spine, Chest, Maths.Clamp01((p.Y - 1.1f) / 0.2f));
        // Narrows the chest in width only, while the waist below shrinks in width and depth alike.
        var chest = look.IsWoman ? 0.9f : 1;
        var waist = look.IsWoman ? 0.82f : 1;
        // Plates and scales share their colour and differ only in texture. A robe falls to the
        // last case.
        var (paint, color) = look.Armour switch
        {
            Armour.Plates => (FigureSkin.Plates, Metal),
            Armour.Scales => (FigureSkin.Scales, Metal),
            Armour.Leather => (FigureSkin.Leather, look.Leather.WithAlpha(0.75f)),
            Armour.Tunic => (FigureSkin.Cloth, Cloth),
            _ => (FigureSkin.Brocade, Cloth),
        };
        maker.Paint = paint;
        var dark = Shade(color, 0.72f);
        // All rings grow with Bulk but the top one, so the neck is equally thin on every build.
        // The lowest rings are darker, as they lie in the shade of the skirt.
        maker.Tube(
        [
            new Ring(0.86f, 0.13f * Bulk, 0.1f * Bulk, dark, 0.2f),
            new Ring(0.96f, 0.155f * Bulk, 0.118f * Bulk, dark, 0.2f),
            new Ring(1.07f, 0.152f * Bulk * waist, 0.118f * Bulk * waist, color, 0.2f),
            new Ring(1.18f, 0.172f * Bulk * chest, 0.13f * Bulk, color, 0.25f),
            new Ring(new Vector3(0, 1.3f, 0.008f), 0.2f * Bulk * chest, (look.IsWoman ? 0.15f : 0.145f) * Bulk, color, 0.3f),
            new Ring(new Vector3(0, 1.4f, 0), 0.205f * Bulk * chest, 0.135f * Bulk, color, 0.3f),
            new Ring(1.47f, 0.17f * Bulk * chest, 0.115f * Bulk, color, 0.2f),
            new Ring(1.52f, 0.095f, 0.085f, Shade(color, 0.8f)),
        ], 14);

        // Collar, chest mirror and belt break up the large surfaces.
        maker.Paint = FigureSkin.Cloth;
        // Also holds for Lapels and Strap, which begin without binding anything themselves.
        maker.Bind(Chest);
        if (IsMail)
            maker.Tube([new Ring(1.455f, 0.15f, 0.135f, Shade(look.Scarf, 0.8f)), new Ring(1.49f, 0.145f, 0.14f, look.Scarf),
                new Ring(1.545f, 0.1f, 0.1f, look.Scarf)], 11, false, false);
        else if (!look.HasGown)
        {
            var collar = IsSoft ? Color.Parse("f2ece2") : Cloth;
            maker.Paint = FigureSkin.Plain;
            maker.Tube([new Ring(1.47f, 0.125f, 0.11f, collar), new Ring(1.51f, 0.1f, 0.095f, collar), new Ring(1.55f, 0.085f, 0.085f, collar)], 11, false,
                false);
            // Lapels and the shirt piece in Strap rely on cloth being set when they start.
            maker.Paint = FigureSkin.Cloth;
        }
        if (IsSoft) Lapels();
        if (look.Armour == Armour.Leather) Strap();
        if (IsMail) Mirror();
        Belt(waist);
    }

    /// <summary>With a clasp, and a sash whose ends hang down.</summary>
    void Belt(float waist, float room = 0)
    {
        // Half of the room goes to the width and all of it to the depth. With Bulk 1, waist 1 and
        // room 0.02 the lower ring is 0.187 by 0.159 instead of 0.177 by 0.139.
        maker.Bind(Spine);
        maker.Paint = IsSoft ? FigureSkin.Cloth : FigureSkin.Leather;
        var belt = look.Armour switch { Armour.Robe => look.Under, Armour.Tunic => Color.Parse("c8a468"), _ => look.Leather };
        maker.Tube(
        [
            new Ring(1.0f, 0.177f * Bulk + room / 2, 0.139f * Bulk + room, belt, 0.2f),
            new Ring(1.08f, 0.168f * Bulk * waist + room / 2, 0.134f * Bulk * waist + room, belt, 0.2f),
        ], 14, false, false);
        maker.Paint = FigureSkin.Iron;
        maker.Ball(new Vector3(0, 1.04f, 0.137f * Bulk + room), new Vector3(0.05f, 0.045f, 0.02f), Trim, 10);
        maker.Paint = FigureSkin.Cloth;
        // The sash hangs from the belt but follows the hips, like the top of the skirt under it.
        maker.Bind(Hips);
        // Here v is 1 at the belt and 0 at the loose end, so the sash falls from 1.02 to 0.68 and
        // comes 5 cm forward on the way, to stay in front of the flaring skirt.
        maker.Sheet(2, 3, (u, v) => new Vector3(-0.05f + u * 0.1f, 1.02f - (1 - v) * 0.34f, 0.165f * Bulk + room + (1 - v) * 0.05f),
            (_, v) => Shade(look.Under, 0.75f + v * 0.25f));
    }

    /// <summary>The round plate that guards the heart.</summary>
    void Mirror(float forward = 0)
    {
        maker.Paint = FigureSkin.Iron;
        maker.Bind(Chest);
        // The turn comes first, then the move. 1.5 is a little less than a quarter turn, so the
        // crown of the dome, which pointed up, looks forward and slightly upward.
        maker.Place = Matrix4x4.CreateRotationX(1.5f) * Matrix4x4.CreateTranslation(0, 1.3f, 0.148f * Bulk + forward);
        // Starting at height 0 makes a half ball with a flat back. The smaller one sits 8 mm
        // higher and breaks through this one, which leaves a rim of trim around it.
        maker.Ball(Vector3.Zero, new Vector3(0.075f, 0.018f, 0.075f), Trim, 12, 0);
        maker.Ball(new Vector3(0, 0.008f, 0), new Vector3(0.045f, 0.02f, 0.045f), Metal, 10, 0);
        // Without this, belt and all later bodies would be turned and moved to the chest as well.
        maker.Place = Matrix4x4.Identity;
    }

    /// <summary>They cross over the chest, the wearer's left one on top; a gown has a broad band there instead.</summary>
    void Lapels()
    {
        var chest = look.IsWoman ? 0.9f : 1;
        if (look.HasGown)
        {
            // The same blend as the upper trunk, so that the band bends along with the surface it
            // lies on.
            maker.Binding = static p => (Spine, Chest, Maths.Clamp01((p.Y - 1.1f) / 0.2f));
            // Four sides from 5/14 to 9/14 of a turn have their corners at the same angles as the
            // trunk's fourteen, so the band lies evenly over its front facets. Colours blend
            // between rings; two rings only 2 mm apart, at 1.26 and 1.262, make a sharp edge.
            maker.Tube(
            [
                new Ring(1.06f, 0.158f * Bulk * 0.84f, 0.126f * Bulk * 0.84f, look.Under, 0.2f),
                new Ring(1.18f, 0.176f * Bulk * chest, 0.136f * Bulk, look.Under, 0.25f),
                new Ring(1.26f, 0.196f * Bulk * chest, 0.152f * Bulk, look.Under, 0.3f), new Ring(1.262f, 0.2f * Bulk * chest, 0.156f * Bulk, Trim, 0.3f),
                new Ring(1.275f, 0.2f * Bulk * chest, 0.156f * Bulk, Shade(Cloth, 0.8f), 0.3f),
                new Ring(1.34f, 0.204f * Bulk * chest, 0.152f * Bulk, Shade(Cloth, 0.8f), 0.3f),
                new Ring(1.355f, 0.2f * Bulk * chest, 0.15f * Bulk, Trim, 0.3f),
            ], 4, false, false, 5 / 14f, 9 / 14f);
            maker.Bind(Chest);
            return;
        }
        // The lower one ends where the other covers it.
        Vector3 neck = new(0.1f, 1.52f, 0.045f), breast = new(0.078f, 1.44f, 0.122f * Bulk), middle = new(0.01f, 1.31f, 0.15f * Bulk);
        maker.Strand([neck, breast, middle], static _ => new Vector2(0.032f, 0.006f), look.Under, Vector3.UnitZ, 5);
        // Mirrors points to the wearer's left. The 5 mm added at the middle lift this strand over
        // the other, and two more points carry it on across to the belt at 1.08.
        var left = new Vector3(-1, 1, 1);
        maker.Strand([neck * left, breast * left, middle * left + new Vector3(0, 0, 0.005f), new(0.055f, 1.19f, 0.136f * Bulk),
            new(0.085f, 1.08f, 0.12f * Bulk)], static _ => new Vector2(0.032f, 0.006f), look.Under, Vector3.UnitZ, 5);
    }

    /// <summary>Over the left shoulder and across the chest, with a buckle; below the throat the shirt shows.</summary>
    void Strap()
    {
        var chest = look.IsWoman ? 0.9f : 1;
        // With one row, v is only ever 0 or 1. That gives a wedge 15 cm wide at 1.49 which narrows
        // to 1 cm at 1.35, in the cloth still set by Torso.
        maker.Sheet(2, 1,
            (u, v) => new Vector3((u - 0.5f) * (v > 0 ? 0.15f : 0.01f), v > 0 ? 1.49f : 1.35f, (v > 0 ? 0.118f : 0.151f) * Bulk), (_, _) => Cloth);
        maker.Paint = FigureSkin.Leather;
        // Runs from the left shoulder over the breastbone to the right hip, where the smaller Z
        // brings it round the side.
        maker.Strand([new(-0.13f * chest, 1.5f, 0.05f), new(-0.11f * chest, 1.42f, 0.135f * Bulk), new(0, 1.28f, 0.16f * Bulk),
            new(0.1f * chest * Bulk, 1.13f, 0.125f * Bulk), new(0.145f * Bulk, 1.05f, 0.08f * Bulk)],
            static _ => new Vector2(0.026f, 0.007f), Shade(look.Leather, 0.6f), Vector3.UnitZ, 5);
        maker.Paint = FigureSkin.Iron;
        maker.Ball(new Vector3(0, 1.28f, 0.165f * Bulk), new Vector3(0.03f, 0.032f, 0.012f), Trim, 7);
    }

    void Collar()
    {
        maker.Paint = FigureSkin.Fur;
        maker.Bind(Chest);
        var fur = look.Fur;
        // Stands wider than the shoulders, 0.262 against 0.205, and closes to a neck ring that
        // ignores Bulk.
        maker.Tube(
        [
            new Ring(new Vector3(0, 1.375f, 0.01f), 0.235f * Bulk, 0.17f * Bulk, Shade(fur, 0.75f)),
            new Ring(new Vector3(0, 1.4f, 0.01f), 0.262f * Bulk, 0.195f * Bulk, fur),
            new Ring(1.455f, 0.25f * Bulk, 0.19f * Bulk, fur), new Ring(1.51f, 0.18f * Bulk, 0.15f * Bulk, fur),
            new Ring(1.545f, 0.11f, 0.11f, Shade(fur, 0.8f)),
        ], 16, false, false);
    }

    void Skirt()
    {
        // A short skirt follows the hips at the belt and the nearer thigh below it. A robe swings as a whole, so that legs don't tear it apart.
        var isRobe = look.Armour == Armour.Robe;
        // For a robe, depth decides: 0.167 ahead or behind gives one bone alone. Otherwise the
        // thigh's share grows downward from 0.98 and outward from the middle: at X 0.2, Y 0.56 it
        // is about 0.8, at X 0 only 0.36, which softens the change from one leg to the other.
        maker.Binding = isRobe
            ? static p => (SkirtBehind, SkirtAhead, Maths.Clamp01(0.5f + p.Z * 3))
            : static p => (Hips, p.X >= 0 ? ThighR : ThighL, Maths.Clamp01((0.98f - p.Y) * 1.9f) * Maths.Clamp01(0.45f + MathF.Abs(p.X) * 3));
        var low = isRobe ? 0.2f : look.IsWoman || look.Armour == Armour.Tunic ? 0.5f : 0.56f;
        var wide = isRobe ? 0.3f : 0.255f;
        maker.Paint = isRobe ? FigureSkin.Brocade : FigureSkin.Cloth;
        // Both ends are open; the upper one is hidden under the belt, which is wider. The rings at
        // 0.05 and 0.055 above the hem end its border sharply.
        maker.Tube(
        [
            new Ring(low, wide * Bulk, (wide - 0.02f) * Bulk, Shade(Cloth, 0.6f), 0.1f),
            new Ring(low + 0.05f, (wide - 0.005f) * Bulk, (wide - 0.025f) * Bulk, look.Under, 0.1f),
            new Ring(low + 0.055f, (wide - 0.008f) * Bulk, (wide - 0.03f) * Bulk, Shade(Cloth, 0.85f), 0.1f),
            new Ring((low + 1) / 2, (wide + 0.17f) / 2 * Bulk, (wide + 0.12f) / 2 * Bulk, Cloth, 0.1f),
            new Ring(1.02f, 0.17f * Bulk, 0.132f * Bulk, Cloth, 0.2f),
        ], 14, false, false);
        if (look.HasGown)
        {
            // The coat stands open over the gown.
            maker.Tube(
            [
                new Ring(low - 0.01f, (wide + 0.004f) * Bulk, (wide - 0.012f) * Bulk, Shade(look.Under, 0.7f), 0.1f),
                new Ring((low + 1) / 2, (wide + 0.18f) / 2 * Bulk, (wide + 0.134f) / 2 * Bulk, look.Under, 0.1f),
                new Ring(1.02f, 0.175f * Bulk, 0.138f * Bulk, look.Under, 0.2f),
            ], 4, false, false, 5 / 14f, 9 / 14f);
            // Each strip is a hundredth of a turn wide, centred on an edge of the opening, and
            // lies slightly further out than gown and coat to cover the seam.
            foreach (var side in (ReadOnlySpan<float>)[5 / 14f - 0.005f, 9 / 14f - 0.005f])
                maker.Tube([new Ring(low - 0.01f, (wide + 0.01f) * Bulk, (wide - 0.006f) * Bulk, Trim, 0.1f),
                    new Ring((low + 1) / 2, (wide + 0.19f) / 2 * Bulk, (wide + 0.144f) / 2 * Bulk, Trim, 0.1f),
                    new Ring(1.02f, 0.178f * Bulk, 0.141f * Bulk, Trim, 0.2f)], 1, false, false, side, side + 0.01f);
        }
        // The flaps below keep the skirt's binding, so they swing with the same thighs and hips.
        if (IsSoft) return;

        // Armoured flaps over both thighs and behind.
        maker.Paint = look.Armour == Armour.Leather ? FigureSkin.Leather : FigureSkin.Plates;
        var color = look.Armour == Armour.Leather ? look.Leather.WithAlpha(0.75f) : Metal;
        // Shares of a turn, with the front at 0.5 and the right at 0.75: right thigh, left thigh,
        // back. The gap from 0.44 to 0.56 leaves room for the sash.
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(0.56f, 0.8f), (0.2f, 0.44f), (-0.12f, 0.12f)])
        {
            maker.Tube(
            [
                new Ring(0.6f, 0.275f * Bulk, 0.245f * Bulk, Shade(color, 0.55f), 0.15f),
                new Ring(0.64f, 0.27f * Bulk, 0.24f * Bulk, Trim, 0.15f),
                new Ring(0.645f, 0.27f * Bulk, 0.24f * Bulk, Shade(color, 0.8f), 0.15f),
                new Ring(0.85f, 0.235f * Bulk, 0.195f * Bulk, color, 0.15f),
                new Ring(1.02f, 0.18f * Bulk, 0.142f * Bulk, color, 0.2f),
            ], 5, false, false, from, to);
        }
    }

    void Leg(int side)
    {
        var (thigh, calf, foot) = side > 0 ? (ThighR, CalfR, FootR) : (ThighL, CalfL, FootL);
        var x = side * 0.105f;
        maker.Paint = FigureSkin.Cloth;
        // Thigh alone from 0.56 up, calf alone from 0.44 down, half of each at the knee.
        maker.BindJoint(thigh, calf, 0.5f, 0.06f);
        var trousers = Shade(look.Cloth, 0.72f);
        // The lowest ring ignores Bulk and is left open, since it sticks in the boot, which
        // reaches up to 0.4.
        maker.Tube(
        [
            new Ring(new Vector3(x, 0.3f, -0.005f), 0.066f, 0.07f, trousers),
            new Ring(new Vector3(x, 0.42f, 0), 0.076f * Bulk, 0.08f * Bulk, trousers),
            new Ring(new Vector3(x, 0.52f, 0.008f), 0.074f * Bulk, 0.08f * Bulk, trousers),
            new Ring(new Vector3(x, 0.7f, 0.005f), 0.086f * Bulk, 0.092f * Bulk, trousers),
            new Ring(new Vector3(x * 0.9f, 0.9f, 0), 0.07f * Bulk, 0.075f * Bulk, trousers),
        ], 9, false);
        var boots = look.Leather.WithAlpha(0.7f);
        maker.Paint = FigureSkin.Leather;
        maker.BindJoint(calf, foot, 0.1f, 0.04f);
        maker.Tube(
        [
            new Ring(new Vector3(x, 0.03f, 0.0f), 0.056f, 0.066f, boots),
            new Ring(new Vector3(x, 0.12f, -0.008f), 0.05f, 0.055f, boots),
            new Ring(new Vector3(x, 0.26f, -0.012f), 0.066f, 0.072f, boots),
            new Ring(new Vector3(x, 0.37f, -0.005f), 0.08f, 0.084f, boots),
            new Ring(new Vector3(x, 0.4f, -0.005f), 0.085f, 0.09f, look.Trim),
        ], 9, true, false);
        maker.Bind(foot);
        // Cutting the ball at -0.2 of its height gives a flat sole, 3 mm above the ground: 0.02 -
        // 0.2 * 0.085.
        maker.Ball(new Vector3(x, 0.02f, 0.075f), new Vector3(0.058f, 0.085f, 0.135f), boots, 9, -0.2f);
        if (look.Armour is not (Armour.Plates or Armour.Scales)) return;
        maker.Bind(calf);
        maker.Paint = FigureSkin.Iron;
        // Covers a little less than the front half of the shin. It is bound to the calf alone, so
        // metal doesn't bend where the trousers do.
        maker.Tube(
        [
            new Ring(new Vector3(x, 0.14f, 0), 0.056f, 0.066f, Shade(Metal, 0.8f)),
            new Ring(new Vector3(x, 0.3f, 0), 0.08f, 0.09f, Metal),
            new Ring(new Vector3(x, 0.47f, 0.01f), 0.075f, 0.094f, Metal),
            new Ring(new Vector3(x, 0.52f, 0.02f), 0.04f, 0.09f, Trim),
        ], 6, false, false, 0.27f, 0.73f);
    }

    void Arm(int side)
    {
        var (upper, fore, hand) = side > 0 ? (ArmR, ForeR, HandR) : (ArmL, ForeL, HandL);
        var x = side * 0.225f;
        var isRobe = look.Armour == Armour.Robe;
        maker.Paint = FigureSkin.Cloth;
        maker.BindJoint(upper, fore, 1.16f, 0.05f);
        // Half the width of the sleeve's opening before scaling. It leaves Bulk out, unlike the
        // rings from the elbow up.
        var wide = isRobe ? 0.125f : look.Armour == Armour.Tunic ? 0.075f : 0.056f;
        // A robe's sleeve ends at 0.94, a tunic's at 0.88. Under armour it stops at 1.05, inside
        // the bracer, which reaches from 0.91 to 1.11.
        maker.Tube(
        [
            new Ring(new Vector3(side * 0.24f, isRobe ? 0.94f : IsSoft ? 0.88f : 1.05f, isRobe ? -0.03f : 0), wide * 0.75f, wide * 1.1f,
                IsSoft ? look.Under : Cloth),
            new Ring(new Vector3(side * 0.238f, isRobe ? 0.97f : IsSoft ? 0.91f : 1.1f, isRobe ? -0.025f : 0), wide * 0.74f, wide * 1.08f, Cloth),
            new Ring(new Vector3(side * 0.235f, 1.17f, 0), 0.062f * Bulk, 0.068f * Bulk, Cloth),
            new Ring(new Vector3(x, 1.32f, 0), 0.068f * Bulk, 0.076f * Bulk, Cloth),
            new Ring(new Vector3(side * 0.205f, 1.44f, 0), 0.074f * Bulk, 0.082f * Bulk, Cloth),
            new Ring(new Vector3(side * 0.175f, 1.5f, 0), 0.05f * Bulk, 0.06f * Bulk, Cloth),
        ], 9, false);
        maker.Bind(fore);
        if (!IsSoft)
        {
            maker.Paint = FigureSkin.Iron;
            maker.Tube(
            [
                new Ring(new Vector3(side * 0.24f, 0.91f, 0), 0.044f, 0.048f, Trim),
                new Ring(new Vector3(side * 0.24f, 0.94f, 0), 0.045f, 0.05f, Metal),
                new Ring(new Vector3(side * 0.237f, 1.06f, 0), 0.06f, 0.066f, Metal),
                new Ring(new Vector3(side * 0.236f, 1.11f, 0), 0.066f, 0.072f, Trim),
            ], 9, false, false);
        }
        maker.Paint = FigureSkin.Plain;
        maker.Bind(hand);
        maker.Ball(new Vector3(side * 0.24f, 0.845f, 0.012f), new Vector3(0.04f, 0.062f, 0.05f), look.Skin, 7);
        maker.Ball(new Vector3(side * 0.215f, 0.85f, 0.05f), new Vector3(0.017f, 0.04f, 0.02f), look.Skin, 6);
    }

    // Three plates over each other, tilted away from the neck.
    void Shoulder(int side)
    {
        var (upper, size) = (side > 0 ? ArmR : ArmL, look.Armour == Armour.Leather ? 0.85f : 1.08f);
        maker.Paint = look.Armour == Armour.Leather ? FigureSkin.Leather : FigureSkin.Scales;
        var color = look.Armour == Armour.Leather ? look.Leather.WithAlpha(0.7f) : Metal;
        // A fixed share for every point, so plates and spikes move stiffly: 62% with the upper
        // arm, 38% with the chest.
        maker.Binding = _ => (Chest, upper, 0.62f);
        for (var layer = 0; layer < 3; layer++)
        {
            // Each layer tilts 0.2 further, sits 2.8 cm further out and 5.5 cm lower. The sign of
            // the side mirrors the tilt. Max keeps slim figures from drawing the plates inward: up
            // to a Bulk of about 1.04 they stay put.
            maker.Place = Matrix4x4.CreateRotationZ(-side * (0.5f + layer * 0.2f))
                * Matrix4x4.CreateTranslation(side * (0.2f + layer * 0.028f) * MathF.Max(1, Bulk * 0.96f), 1.455f - layer * 0.055f, 0);
            // Lower layers are 5% and 10% larger, so their rims show from under the one above.
            var radius = new Vector3(0.088f, 0.075f, 0.112f) * size * (1 + layer * 0.05f);
            maker.Ball(Vector3.Zero, radius, Shade(color, 1.05f - layer * 0.12f), 9, 0.02f);
            maker.Tube([new Ring(-0.012f, radius.X * 1.04f, radius.Z * 1.04f, Trim), new Ring(0.01f, radius.X * 1.03f, radius.Z * 1.03f, Trim)], 9, false,
                false);
        }
        // The spikes are placed from the figure's feet, not from a plate.
        maker.Place = Matrix4x4.Identity;
        if (!look.HasSpikes) return;
        maker.Paint = FigureSkin.Iron;
        for (var i = 0; i < 3; i++)
        {
            var foot = new Vector3(side * (0.2f + i * 0.045f) * Bulk, 1.53f - i * 0.04f, (i - 1) * 0.05f);
            // A tip 2 mm thin needs no lid; the maker leaves lids out below 4 mm. Outer spikes are
            // shorter and lean further out.
            maker.Tube([new Ring(foot, 0.032f, 0.032f, Metal),
                new Ring(foot + new Vector3(side * (0.05f + i * 0.05f), 0.22f - i * 0.04f, 0), 0.002f, 0.002f, Trim)], 6);
        }
    }

    void Cloak()
    {
        // Only Cape moves points above 1.44, only CapeEnd those below 0.56; between them CapeLow
        // takes part.
        maker.Binding = p => p.Y > 1.06f ? (Cape, CapeLow, Maths.Clamp01((1.44f - p.Y) / 0.5f)) : (CapeLow, CapeEnd, Maths.Clamp01((1.06f - p.Y) / 0.5f));
        maker.Paint = FigureSkin.Cloth;
        // v is 1 at the shoulders, so low grows towards the hem. With Bulk 1 the cloak widens from
        // 0.34 to 0.68 and hangs from 1.49 down to 0.35.
        maker.Sheet(8, 8, (u, v) =>
        {
            var low = 1 - v;
            var half = (0.17f + low * 0.17f) * MathF.Max(1, Bulk * 0.9f);
            var across = (u - 0.5f) * 2;
            // Folds are nothing at the shoulders and reach 1.6 cm at the hem. They need the eight
            // columns: with fewer points across, the waves would be lost.
            var fold = MathF.Sin(across * 9) * 0.016f * low;
            return new Vector3(across * half, 1.49f - low * 1.14f, -0.125f * Bulk - low * 0.1f + across * across * 0.07f * (1 - low * 0.4f) + fold);
        }, (_, v) => Shade(look.Cape, 0.62f + v * 0.42f).WithAlpha(Silky));
        // The clasps sit on the front of the chest and must not sway with the cape bones.
        maker.Bind(Chest);
        maker.Paint = FigureSkin.Iron;
        foreach (var side in (ReadOnlySpan<int>)[1, -1]) maker.Ball(new Vector3(side * 0.13f, 1.475f, 0.085f), new Vector3(0.028f, 0.028f, 0.02f), Trim, 8);
    }

    /// <summary>
    /// Leaves the opacity alone, because it holds the shine. A factor above 1 brightens, as for the
    /// top shoulder plate with 1.05; nothing is capped here.
    /// </summary>
    internal static Color Shade(Color color, float by) => new(color.R * by, color.G * by, color.B * by, color.A);
}
