using System.Numerics;

namespace Bannerhall.Engine;

public enum ThingKind
{
    /// <summary>A treasure chest that opens when it is beaten.</summary>
    Chest,
    /// <summary>A barrier across the way that sinks into the ground.</summary>
    Gate,
    /// <summary>An escorted cart.</summary>
    Cart,
    /// <summary>A ring of stone that units step out of.</summary>
    Portal,
    /// <summary>A bronze furnace on three legs, with a roofed lid that dances when it boils.</summary>
    Furnace,
}

/// <summary>Things that stand on a battlefield as units do: they can be hit, broken or led away.</summary>
static partial class ThingMaker
{
    const int Root = 0, Body = 1, Lid = 2, Front = 3, Back = 4;

    static readonly Color wood = Color.Parse("8a5a34"), dark = Color.Parse("4c3424"), gold = Color.Parse("e8a838").WithAlpha(0.35f),
        stone = Color.Parse("a8a294"), iron = Color.Parse("6c6c74").WithAlpha(0.5f);

    readonly record struct State(Vector3 Place = default, Vector3 Turn = default, float Lid = 0, float Wheels = 0, float Lift = 0);

    public static FigureData Make(string name, ThingKind kind)
    {
        var maker = new MeshMaker();
        var (size, hinge) = kind switch
        {
            ThingKind.Chest => (Chest(maker), new Vector3(0, 0.55f, -0.35f)),
            ThingKind.Gate => (Gate(maker), Vector3.Zero),
            ThingKind.Cart => (Cart(maker), Vector3.Zero),
            ThingKind.Furnace => (Furnace(maker), new Vector3(0, 1.2f, 0)),
            _ => (Portal(maker), new Vector3(0, 1.5f, 0)),
        };
        Bone[] bones =
        [
            new("Bip001", -1, Vector3.Zero, Quaternion.Identity), new("Bip001 Pelvis", Root, Vector3.Zero, Quaternion.Identity),
            new("Bip001 Lid", Body, hinge, Quaternion.Identity),
            new("Bip001 Wheel", Body, new Vector3(0, 0.45f, 0.8f), Quaternion.Identity),
            new("Bip001 Wheel1", Body, new Vector3(0, 0.45f, -0.8f), Quaternion.Identity),
        ];
        return new FigureData
        {
            Name = name, Mesh = maker.ToMesh(), Bones = bones, Clips = Clips(kind, bones),
            Materials = [new FigureMaterial { Name = "drawn", Texture = FigureSkin.Name, TwoSided = true }],
            Points =
            [
                new(FigurePoints.Weapon, Body, new Vector3(0, size.Y * 0.6f, size.Z / 2), Quaternion.Identity),
                new(FigurePoints.Chest, Body, new Vector3(0, size.Y * 0.5f, 0), Quaternion.Identity),
                new(FigurePoints.Head, Body, new Vector3(0, size.Y, 0), Quaternion.Identity), new(FigurePoints.Feet, Root, Vector3.Zero, Quaternion.Identity),
            ],
            BodyCenter = new Vector3(0, size.Y / 2, 0), BodySize = size, HeadHeight = size.Y + 0.5f, ShadowRadius = MathF.Min(size.X, size.Z) * 0.7f,
        };
    }

    static Vector3 Gate(MeshMaker m)
    {
        m.Bind(Body);
        m.Paint = FigureSkin.Wood;
        for (var i = 0; i < 13; i++)
        {
            var x = i * 0.5f - 3;
            m.Tube([new Ring(new Vector3(x, -0.3f, 0), 0.14f, 0.14f, dark), new Ring(new Vector3(x, 2.1f, 0), 0.13f, 0.13f, wood),
                new Ring(new Vector3(x, 2.6f, 0), 0.01f, 0.01f, stone)], 7);
        }
        m.Paint = FigureSkin.Iron;
        foreach (var y in (ReadOnlySpan<float>)[0.6f, 1.6f]) m.Block(new Vector3(0, y, 0.14f), new Vector3(6.3f, 0.2f, 0.08f), iron);
        return new Vector3(6.3f, 2.6f, 0.5f);
    }

    static Vector3 Cart(MeshMaker m)
    {
        m.Bind(Body);
        m.Paint = FigureSkin.Wood;
        m.Block(new Vector3(0, 0.75f, 0), new Vector3(1.2f, 0.16f, 2.4f), wood);
        foreach (var side in (ReadOnlySpan<float>)[1, -1]) m.Block(new Vector3(side * 0.58f, 1, 0), new Vector3(0.07f, 0.42f, 2.4f), dark);
        m.Block(new Vector3(0, 1, -1.17f), new Vector3(1.2f, 0.42f, 0.07f), dark);
        foreach (var side in (ReadOnlySpan<float>)[0.4f, -0.4f]) m.Block(new Vector3(side, 0.8f, 1.7f), new Vector3(0.07f, 0.07f, 1.1f), dark);
        m.Paint = FigureSkin.Brocade;
        for (var i = 0; i < 3; i++)
            m.Block(new Vector3(i * 0.06f - 0.06f, 1.1f, i * 0.72f - 0.72f), new Vector3(0.9f, 0.6f, 0.62f), Color.Parse(i == 1 ? "a8382c" : "3c5c8c"), 0.92f);
        m.Paint = FigureSkin.Wood;
        m.Tube([new Ring(new Vector3(0.4f, 0.8f, -1), 0.03f, 0.03f, dark), new Ring(new Vector3(0.4f, 2.7f, -1), 0.03f, 0.03f, dark)], 6);
        m.Paint = FigureSkin.Cloth;
        m.Sheet(3, 3, static (u, v) => new Vector3(0.4f, 2 + v * 0.65f, -1 - u * 0.8f), static (_, _) => Color.Parse("d8a838"));
        m.Paint = FigureSkin.Wood;
        foreach (var (bone, z) in (ReadOnlySpan<(int, float)>)[(Front, 0.8f), (Back, -0.8f)])
        {
            m.Bind(bone);
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                m.Place = Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(side * 0.72f, 0.45f, z);
                m.Tube([new Ring(-0.05f, 0.45f, 0.45f, dark), new Ring(0.05f, 0.45f, 0.45f, dark)], 12);
                m.Tube([new Ring(-0.07f, 0.34f, 0.34f, wood), new Ring(0.07f, 0.34f, 0.34f, wood)], 5);
                m.Tube([new Ring(-0.1f, 0.09f, 0.09f, iron), new Ring(0.1f, 0.09f, 0.09f, iron)], 7);
            }
            m.Place = Matrix4x4.Identity;
        }
        return new Vector3(1.6f, 1.7f, 2.8f);
    }

    static Vector3 Portal(MeshMaker m)
    {
        m.Paint = FigureSkin.Stone;
        m.Bind(Body);
        m.Block(new Vector3(0, 0.05f, 0), new Vector3(2.6f, 0.3f, 1.2f), stone, 0.94f);
        m.Bind(Lid);
        for (var i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
            m.Place = Matrix4x4.CreateRotationZ(-i * MathF.Tau / 14) * Matrix4x4.CreateTranslation(sin * 1.25f, 1.5f + cos * 1.25f, 0);
            m.Block(Vector3.Zero, new Vector3(0.52f, 0.32f, 0.4f), i % 2 == 0 ? stone : HumanShape.Shade(stone, 0.8f), 1.12f);
            if (i % 2 == 0) m.Ball(new Vector3(0, 0, 0.2f), new Vector3(0.07f, 0.07f, 0.05f), Color.Parse("70c8ff").WithAlpha(0.1f), 7);
        }
        m.Place = Matrix4x4.Identity;
        return new Vector3(2.8f, 3, 0.8f);
    }

    static Clip[] Clips(ThingKind kind, Bone[] bones)
    {
        Func<float, State> still = kind == ThingKind.Portal ? static t => new State(Lid: t * 360 / 7) : static _ => default;
        Func<float, State> shaken = static t => new State(Turn: new Vector3(0, 0, MathF.Sin(t * 19) * 5 * (1 - t)));
        Func<float, State> broken = kind switch
        {
            ThingKind.Chest => static t => new State(Lid: -115 * ClipBaker.Eased(Ease.Out, Maths.Clamp01(t * 2.4f)),
                Turn: new Vector3(0, 0, MathF.Sin(t * 26) * 4 * MathF.Max(0, 1 - t * 3))),
            ThingKind.Gate =>
                static t => new State(Place: new Vector3(0, -2.9f * ClipBaker.Eased(Ease.In, t), 0), Turn: new Vector3(0, 0, MathF.Sin(t * 30) * 0.8f)),
            ThingKind.Cart => static t => new State(Place: new Vector3(0, -0.3f * Maths.Clamp01(t * 3), 0),
                Turn: new Vector3(0, 0, 12 * ClipBaker.Eased(Ease.In, Maths.Clamp01(t * 2)))),
            ThingKind.Furnace => static t => new State(Lift: 0.55f * ClipBaker.Eased(Ease.Out, Maths.Clamp01(t * 3)), Lid: t * 60),
            _ => static t => new State(Place: new Vector3(0, -3.2f * ClipBaker.Eased(Ease.In, t), 0), Lid: t * 90),
        };
        Func<float, State> rolling = static t => new State(Place: new Vector3(0, 0.02f * MathF.Abs(MathF.Sin(t * 12.57f)), 0), Wheels: t * 360);

        Func<float, State> boiling = static t => new State(Turn: new Vector3(0, 0, MathF.Sin(t * 37.7f) * 1.4f),
            Lift: 0.07f * MathF.Abs(MathF.Sin(t * 25.13f)));

        return
        [
            .. FigureMaker.ClipNames.Select(name => name switch
            {
                "run" => Make(name, 1, WrapMode.Loop, kind switch { ThingKind.Cart => rolling, ThingKind.Furnace => boiling, _ => still }),
                "attacked" => Make(name, 0.5f, WrapMode.Once, shaken),
                "death" => Make(name, 1.2f, WrapMode.Once, broken),
                "rise" or "reborn" or "show" => Make(name, 1, WrapMode.Once, t => broken(1 - t)),
                "idle" or "showidle" or "Take001" or "win" or "flying" => Make(name, 2, WrapMode.Loop, still),
                _ => Make(name, 1, WrapMode.Once, shaken),
            }),
        ];

        Clip Make(string name, float length, WrapMode wrap, Func<float, State> at)
        {
            const int frames = 25;
            var states = Enumerable.Range(0, frames).Select(frame => at(frame / (frames - 1f))).ToArray();
            return new Clip(name, length, frames,
            [
                new([Vector3.Zero], [Quaternion.Identity]),
                new([.. states.Select(static s => s.Place)], [.. states.Select(static s => Maths.Euler(s.Turn))]),
                new([.. states.Select(s => bones[Lid].Position + new Vector3(0, s.Lift, 0))], [.. states.Select(s => kind switch
                {
                    ThingKind.Portal => Maths.Euler(0, 0, s.Lid),
                    ThingKind.Furnace => Maths.Euler(0, s.Lid, 0),
                    _ => Maths.Euler(s.Lid, 0, 0),
                })]),
                new([bones[Front].Position], [.. states.Select(static s => Maths.Euler(s.Wheels, 0, 0))]),
                new([bones[Back].Position], [.. states.Select(static s => Maths.Euler(s.Wheels, 0, 0))]),
            ]) { Wrap = wrap };
        }
    }
}
