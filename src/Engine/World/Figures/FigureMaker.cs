/*
 * Builds the data of people, animals and things from code alone. Human and Beast make a shape at a
 * base size and hand one scale to mesh, bones, points and movements, which must all get the same
 * one or the skin would leave its skeleton. Thing passes the work to ThingMaker, and Boss is Human
 * with a ready look unless it is given another.
 */
using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Makes whole figures in code: always there, whatever art is installed.</summary>
public static class FigureMaker
{
    /// <summary>The movements that every figure has.</summary>
    public static IReadOnlyList<string> ClipNames { get; } =
    [
        "idle", "run", "attack", "attacked", "death", "win", "dump", "reborn", "showidle", "show", "rise", "fly", "flying", "down",
        "active", "rage", "passive1", "passive2", "qiyuan", "Take001", "skill1", "skill2", "skill3", "skill4",
    ];

    /// <summary>
    /// One array for the people and beasts made here, so changing it for one figure would change
    /// the others. The texture's name makes FigureTemplates take the shared atlas instead of a
    /// picture.
    /// </summary>
    static readonly FigureMaterial[] drawn = [new FigureMaterial { Name = "drawn", Texture = FigureSkin.Name, TwoSided = true }];

    public static FigureData Human(string name, HumanLook look)
    {
        // People are built 1.8 m tall, so a look of 1.35 m gets the scale 0.75.
        var scale = look.Height / 1.8f;
        return new FigureData
        {
            Name = name,
            Mesh = Scaled(new HumanShape(look).Make(), scale),
            Materials = drawn,
            Bones = HumanBones.Skeleton(scale),
            Points = HumanBones.Points(scale),
            Clips = HumanMoves.All(look.Weapon, look.IsWoman, scale),
            BodyCenter = new Vector3(0, look.Height / 2, 0),
            BodySize = new Vector3(0.8f * look.Bulk * scale, look.Height, 0.7f * look.Bulk * scale),
            HeadHeight = TopOf(look) * scale,
            ShadowRadius = 0.42f * scale * look.Bulk,
        };
    }

    /// <summary>Head, fur and weapons of a person, for a body that others have made.</summary>
    public static Mesh Person(HumanLook look) => Scaled(new HumanShape(look).MakePerson(), look.Height / 1.8f);

    // Above hair, hat and plume, with some air.
    static float TopOf(HumanLook look)
    {
        var tall = look.Hat switch
        {
            Hat.Cap or Hat.General or Hat.Horns or Hat.Crown or Hat.FurHat => 1.96f, Hat.Scholar or Hat.Straw or Hat.Pins => 1.92f,
            _ => look.Haircut switch { Haircut.Loops => 1.97f, Haircut.Bun => 1.92f, _ => 1.87f },
        };
        // HeadSize stretches only what is above the head bone. At size 1 the neck cancels out, so
        // a bare head with a plain haircut gives 1.87 + 0.05 = 1.92, still before the scale.
        var neck = HumanBones.At(HumanBones.Head).Y;
        return neck + (tall - neck) * look.HeadSize + 0.05f;
    }

    public static FigureData Beast(string name, BeastLook look)
    {
        // Unlike a person's, a beast's height is the factor itself and not metres: 1 leaves the
        // shape as built, with a body box 1.3 high. Zero or less picks the factor by kind.
        var scale = look.Height > 0
            ? look.Height
            : look.Kind switch { BeastKind.Wolf => 0.85f, BeastKind.Bear => 1.25f, BeastKind.Ox => 1.4f, BeastKind.Qilin => 2, _ => 1 };
        return new FigureData
        {
            Name = name,
            Mesh = Scaled(new BeastShape(look).Make(), scale),
            Materials = drawn,
            Bones = BeastBones.Skeleton(scale, look.Kind),
            Points = BeastBones.Points(scale),
            Clips = BeastMoves.All(scale, look.Kind),
            BodyCenter = new Vector3(0, 0.65f, 0.1f) * scale,
            BodySize = new Vector3(0.7f, 1.3f, 1.9f) * scale,
            HeadHeight = (look.Kind == BeastKind.Qilin ? 2.3f : 1.75f) * scale,
            ShadowRadius = 0.7f * scale,
        };
    }

    public static FigureData Thing(string name, ThingKind kind) => ThingMaker.Make(name, kind);

    /// <summary>A horned giant in dark armour, twice as tall as the soldiers around him.</summary>
    public static FigureData Boss(string name, HumanLook? look = null) => Human(name, look ?? new HumanLook
    {
        Height = 3.2f, Bulk = 1.42f, Hat = Hat.Horns, Haircut = Haircut.Long, Beard = Beard.FullBeard, HasCape = true, HasSpikes = true,
        Weapon = WeaponKind.Axe, Armour = Armour.Plates,
        Skin = Color.Parse("9c5a4c"), Metal = Color.Parse("3c3440"), Trim = Color.Parse("d0542c"), Cloth = Color.Parse("3a1420"), Cape = Color.Parse("6c1418"),
        Blade = Color.Parse("ffb070"),
    });

    /// <summary>
    /// Changes the mesh it is given and returns the same one, so it is meant for a mesh just made;
    /// a second call would scale it again.
    /// </summary>
    static Mesh Scaled(Mesh mesh, float by)
    {
        for (var i = 0; i < mesh.Positions.Length; i++) mesh.Positions[i] *= by;
        mesh.FindBounds();
        return mesh;
    }
}
