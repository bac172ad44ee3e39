using System.Numerics;
using static Bannerhall.Engine.HumanBones;

namespace Bannerhall.Engine;

/// <summary>Builds what a drawn person holds. Weapons are made upright with the grip at 0 and then laid into the hand, pointing ahead.</summary>
sealed class WeaponShape(HumanLook look, MeshMaker maker)
{
    static readonly Matrix4x4 ahead = Matrix4x4.CreateRotationX(MathF.PI / 2);

    static readonly Color red = Color.Parse("e0402c");

    Color Blade => look.Blade.WithAlpha(0.25f);
    Color Trim => look.Trim.WithAlpha(0.4f);

    public void Make()
    {
        Hold(Weapon);
        switch (look.Weapon)
        {
            case WeaponKind.Sword: Sword(1); break;
            case WeaponKind.TwinSwords:
                Sword(0.88f);
                Hold(OffHand);
                Sword(0.88f);
                break;
            case WeaponKind.Spear: Spear(); break;
            case WeaponKind.Halberd: Halberd(); break;
            case WeaponKind.Axe: Axe(); break;
            case WeaponKind.Hammer: Hammer(); break;
            case WeaponKind.Oar: Oar(); break;
            case WeaponKind.Fan: Fan(); break;
            case WeaponKind.Staff: Staff(); break;
            case WeaponKind.Bow:
                Hold(OffHand);
                Bow();
                break;
        }
        if (look.HasShield) Shield();
        maker.Place = Matrix4x4.Identity;
    }

    void Hold(int bone)
    {
        maker.Bind(bone);
        maker.Place = ahead * Matrix4x4.CreateTranslation(At(bone));
    }

    void Shaft(float from, float to, float thick)
    {
        maker.Paint = FigureSkin.Wood;
        maker.Tube([new Ring(from, thick, thick, look.Leather), new Ring(to, thick, thick, look.Leather)], 7);
    }

    void Edge(ReadOnlySpan<Ring> rings)
    {
        maker.Paint = FigureSkin.Iron;
        maker.IsFaceted = true;
        maker.Tube(rings, 4);
        maker.IsFaceted = false;
    }

    void Sword(float size)
    {
        Shaft(-0.12f, 0.1f, 0.017f);
        maker.Paint = FigureSkin.Iron;
        maker.Ball(new Vector3(0, -0.14f, 0), new Vector3(0.028f, 0.028f, 0.028f), Trim, 8);
        maker.Block(new Vector3(0, 0.11f, 0), new Vector3(0.045f, 0.03f, 0.17f), Trim, 0.8f);
        Edge([new Ring(0.12f, 0.014f, 0.05f, Blade), new Ring(0.6f * size, 0.013f, 0.052f, Blade), new Ring(0.95f * size, 0.01f, 0.044f, Blade),
            new Ring(1.1f * size, 0.001f, 0.002f, Blade)]);
    }

    void Spear()
    {
        Shaft(-0.95f, 1.15f, 0.018f);
        Tassel(1.12f);
        Edge([new Ring(1.14f, 0.02f, 0.024f, Trim), new Ring(1.22f, 0.016f, 0.06f, Blade), new Ring(1.3f, 0.014f, 0.052f, Blade),
            new Ring(1.55f, 0.001f, 0.002f, Blade)]);
    }

    void Halberd()
    {
        Shaft(-0.9f, 1.05f, 0.022f);
        Tassel(1.0f);
        // A broad, curved blade: the crescent of a glaive.
        Edge([
            new Ring(new Vector3(0, 1.02f, 0), 0.022f, 0.035f, Trim),
            new Ring(new Vector3(0, 1.12f, 0.02f), 0.016f, 0.075f, Blade),
            new Ring(new Vector3(0, 1.3f, 0.045f), 0.014f, 0.105f, Blade),
            new Ring(new Vector3(0, 1.47f, 0.03f), 0.01f, 0.085f, Blade),
            new Ring(new Vector3(0, 1.64f, -0.04f), 0.001f, 0.002f, Blade),
        ]);
        Edge([new Ring(new Vector3(0, 1.2f, -0.05f), 0.01f, 0.03f, Trim), new Ring(new Vector3(0, 1.27f, -0.1f), 0.001f, 0.002f, Trim)]);
    }

    void Axe()
    {
        Shaft(-0.3f, 0.85f, 0.024f);
        var place = maker.Place;
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            maker.Place = Matrix4x4.CreateRotationX(side * MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0.7f, 0) * place;
            Edge([new Ring(0.0f, 0.028f, 0.05f, look.Metal.WithAlpha(0.35f)), new Ring(0.12f, 0.02f, 0.09f, look.Metal.WithAlpha(0.35f)),
                new Ring(0.24f, 0.004f, 0.2f, Blade)]);
        }
        maker.Place = place;
        Edge([new Ring(0.85f, 0.02f, 0.02f, Trim), new Ring(1, 0.001f, 0.001f, Trim)]);
    }

    void Hammer()
    {
        Shaft(-0.35f, 0.8f, 0.026f);
        maker.Paint = FigureSkin.Iron;
        maker.Block(new Vector3(0, 0.82f, 0), new Vector3(0.21f, 0.21f, 0.44f), HumanShape.Shade(look.Blade, 0.66f).WithAlpha(0.4f), 0.94f);
        foreach (var side in (ReadOnlySpan<float>)[1, -1]) maker.Block(new Vector3(0, 0.82f, side * 0.12f), new Vector3(0.225f, 0.225f, 0.05f), Trim, 0.95f);
        maker.Ball(new Vector3(0, 0.94f, 0), new Vector3(0.05f, 0.06f, 0.05f), Trim, 8);
    }

    void Oar()
    {
        Shaft(-0.75f, 0.6f, 0.026f);
        var blade = HumanShape.Shade(look.Leather, 1.5f);
        maker.Place = Matrix4x4.CreateRotationY(MathF.PI / 4) * maker.Place;      // it shows its breadth from the front and from the side
        maker.Tube([new Ring(0.48f, 0.03f, 0.034f, look.Leather), new Ring(0.64f, 0.02f, 0.1f, blade), new Ring(0.98f, 0.016f, 0.135f, blade),
            new Ring(1.14f, 0.01f, 0.12f, blade), new Ring(1.18f, 0.004f, 0.08f, blade)], 10);
    }

    void Fan()
    {
        Shaft(-0.08f, 0.12f, 0.014f);
        maker.Paint = FigureSkin.Plain;
        for (var i = -4; i <= 4; i++)
        {
            var place = maker.Place;
            // Its flat side looks ahead when the hand is before the chest.
            maker.Place = Matrix4x4.CreateRotationX(i * 0.2f) * Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0.1f, 0) * place;
            var length = 0.4f - MathF.Abs(i) * 0.015f;
            maker.Tube([new Ring(0, 0.004f, 0.012f, Color.White), new Ring(length * 0.7f, 0.006f, 0.048f, Color.White),
                new Ring(length, 0.002f, 0.012f, HumanShape.Shade(look.Under, 1.2f))], 6);
            maker.Place = place;
        }
    }

    void Staff()
    {
        Shaft(-0.85f, 0.75f, 0.02f);
        maker.Paint = FigureSkin.Iron;
        maker.Tube([new Ring(0.72f, 0.022f, 0.022f, Trim), new Ring(0.78f, 0.045f, 0.045f, Trim), new Ring(0.8f, 0.03f, 0.03f, Trim)], 8);
        for (var i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2);
            var way = new Vector3(sin, 0, cos);
            maker.Tube([new Ring(new Vector3(0, 0.78f, 0) + way * 0.03f, 0.013f, 0.013f, Trim),
                new Ring(new Vector3(0, 0.9f, 0) + way * 0.095f, 0.012f, 0.012f, Trim),
                new Ring(new Vector3(0, 1.03f, 0) + way * 0.03f, 0.002f, 0.002f, Trim)], 6);
        }
        maker.Ball(new Vector3(0, 0.9f, 0), new Vector3(0.06f, 0.06f, 0.06f), HumanShape.Shade(look.Iris, 1.5f).WithAlpha(0.15f), 12);
    }

    void Bow()
    {
        maker.Paint = FigureSkin.Wood;
        Span<Ring> rings = stackalloc Ring[13];
        for (var i = 0; i < 13; i++)
        {
            var along = i / 6f - 1;
            // Curved limbs that bend back at their tips.
            var depth = 0.12f - along * along * 0.3f + along * along * along * along * 0.12f;
            rings[i] = new Ring(new Vector3(0, along * 0.68f, depth - 0.1f), 0.014f + 0.008f * (1 - MathF.Abs(along)), 0.017f,
                i is 6 ? look.Trim : look.Leather);
        }
        // The other hand points where the arrow flies; the bow stands across it.
        maker.Place = Matrix4x4.CreateTranslation(At(OffHand) + new Vector3(0, 0, 0.02f));
        maker.Tube(rings, 6);
        maker.Paint = FigureSkin.Plain;
        maker.Tube([new Ring(new Vector3(0, -0.68f, -0.16f), 0.003f, 0.003f, Color.White),
            new Ring(new Vector3(0, 0.68f, -0.16f), 0.003f, 0.003f, Color.White)], 4);
    }

    void Shield()
    {
        maker.Bind(ForeL);
        maker.Place = Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(-0.3f, 1.0f, 0.02f);
        maker.Paint = FigureSkin.Wood;
        maker.Tube([new Ring(-0.02f, 0.33f, 0.27f, look.Leather), new Ring(0.0f, 0.34f, 0.28f, Trim), new Ring(0.03f, 0.32f, 0.26f, Trim),
            new Ring(0.035f, 0.31f, 0.25f, look.Cloth), new Ring(0.075f, 0.1f, 0.1f, look.Cloth), new Ring(0.08f, 0.09f, 0.09f, Trim),
            new Ring(0.12f, 0.03f, 0.03f, Trim)], 16);
    }

    void Tassel(float at)
    {
        maker.Paint = FigureSkin.Hair;
        maker.Tube([new Ring(at - 0.2f, 0.008f, 0.008f, HumanShape.Shade(red, 0.7f)), new Ring(at - 0.12f, 0.055f, 0.055f, red),
            new Ring(at, 0.022f, 0.022f, red)], 8);
    }
}
