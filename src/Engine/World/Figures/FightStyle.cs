using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>How someone with a certain weapon stands, runs, strikes and casts.</summary>
abstract class FightStyle
{
    protected static readonly Vector3 frontL = new(-0.15f, 0, 0.2f), backR = new(0.17f, 0, -0.2f);

    /// <summary>Ready to fight.</summary>
    public abstract Stance Guard { get; }

    /// <summary>At ease, as shown on screens.</summary>
    public virtual Stance Rest => new() { HandR = new(0.1f, -0.5f, 0.1f), Blade = new(0.12f, -0.45f, 1) };

    public virtual Stance Running(float swing) => new()
    {
        HandR = new(0.08f, -0.33f, 0.16f - swing * 0.2f), HandL = new(-0.08f, -0.33f, 0.16f + swing * 0.2f), Blade = new(0.25f, -0.1f, -1),
        OffBlade = new(-0.25f, -0.1f, -1),
    };

    protected abstract Stance WindUp { get; }
    protected abstract Stance Strike { get; }

    /// <summary>Where the strike carries the body to.</summary>
    protected abstract Stance Through { get; }

    public virtual MoveScript Show(Stance rest) =>
        new("show", 2, WrapMode.Once, new(0, rest), new(0.35f, WindUp), new(0.55f, Strike, Ease.In), new(0.8f, Through, Ease.Out), new(1.2f, Guard),
            new(1.5f, Guard), new(2, rest));

    public virtual IEnumerable<MoveScript> Moves()
    {
        var guard = Guard;
        yield return new MoveScript("attack", 0.9f, WrapMode.Once, new(0, guard), new(0.26f, WindUp, Ease.Out), new(0.4f, Strike, Ease.In),
            new(0.54f, Through, Ease.Out), new(0.64f, Through), new(0.9f, guard));

        // A full turn with the weapon held out.
        var wide = Strike with { HandR = new(0.42f, -0.12f, 0.3f), Blade = new(1, 0, 0.25f), HandL = new(-0.4f, -0.15f, 0.1f), Hips = new(0, -0.16f, 0),
            Spine = new(8, -12, 0), Cape = 38, Grip = 0 };
        yield return new MoveScript("skill1", 1.2f, WrapMode.Once, new(0, guard), new(0.3f, WindUp with { Hips = new(0, -0.14f, 0) }, Ease.Out),
            new(0.5f, wide with { Turn = new(0, -150, 0) }, Ease.In), new(0.72f, wide with { Turn = new(0, -360, 0) }, Ease.Out),
            new(0.86f, Through with { Turn = new(0, -360, 0) }), new(1.2f, guard with { Turn = new(0, -360, 0) }));

        // Up into the air, then down with all the weight.
        var leap = WindUp with { Place = new(0, 0.75f, 0.2f), Spine = new(-24, 10, 0), FootR = new(0.14f, 0.3f, -0.2f), FootL = new(-0.14f, 0.38f, 0.05f),
            ToesR = 40, ToesL = 30, Cape = 30 };
        var slam = Strike with { Hips = new(0, -0.34f, 0.12f), Spine = new(40, -12, 0), Head = new(8, 0, 0), FootL = new(-0.2f, 0, 0.34f),
            FootR = new(0.18f, 0, -0.34f), Cape = 34 };
        yield return new MoveScript("skill2", 1.3f, WrapMode.Once, new(0, guard), new(0.2f, guard with { Hips = new(0, -0.26f, 0), Spine = new(22, 0, 0) }),
            new(0.5f, leap, Ease.Out), new(0.68f, slam, Ease.In), new(0.95f, slam), new(1.3f, guard));

        // Gathers strength, then lets it out ahead.
        var gather = guard with { Hips = new(0, -0.16f, -0.06f), Spine = new(12, 28, 0), HandR = new(0.05f, -0.22f, -0.05f), HandL = new(0.14f, -0.25f, 0.14f),
            Blade = new(0.1f, 0.9f, 0.4f), Cape = 4, Grip = 0 };
        var release = guard with { Hips = new(0, -0.13f, 0.16f), Spine = new(10, -26, 0), HandR = new(-0.1f, 0.02f, 0.52f), HandL = new(0.02f, -0.02f, 0.5f),
            Blade = new(0, 0.35f, 1), FootL = new(-0.17f, 0, 0.38f), FootR = new(0.18f, 0, -0.24f), Cape = 26, Grip = 0 };
        yield return new MoveScript("skill3", 1.4f, WrapMode.Once, new(0, guard), new(0.4f, gather), new(0.62f, gather with { Hips = new(0, -0.2f, -0.08f) }),
            new(0.76f, release, Ease.In), new(1.1f, release), new(1.4f, guard));

        // Three blows, each faster than the last.
        yield return new MoveScript("skill4", 1.6f, WrapMode.Once, new(0, guard), new(0.24f, WindUp, Ease.Out), new(0.36f, Strike, Ease.In),
            new(0.46f, Through, Ease.Out),
            new(0.62f, Strike with { Spine = new(0, -40, 0) }), new(0.74f, WindUp with { HandR = new(0.35f, 0.1f, 0.25f), Grip = 0 }, Ease.In),
            new(0.9f, leap with { Place = new(0, 0.35f, 0.1f) }, Ease.Out), new(1.04f, slam, Ease.In), new(1.3f, slam), new(1.6f, guard));
    }

    public static FightStyle Of(WeaponKind weapon) => weapon switch
    {
        WeaponKind.Spear => new Thrusting(),
        WeaponKind.Halberd or WeaponKind.Axe or WeaponKind.Hammer or WeaponKind.Oar => new Heavy(weapon),
        WeaponKind.Bow => new Shooting(),
        WeaponKind.Fan or WeaponKind.Staff => new Casting(weapon == WeaponKind.Staff),
        WeaponKind.TwinSwords => new Slashing(true),
        _ => new Slashing(false),
    };
}

/// <summary>One or two swords.</summary>
sealed class Slashing(bool isTwin) : FightStyle
{
    public override Stance Guard => new()
    {
        Hips = new(0, -0.08f, 0), Spine = new(7, 18, 0), HandR = new(0.04f, -0.3f, 0.32f), Blade = new(-0.25f, 0.65f, 0.75f),
        HandL = isTwin ? new(-0.1f, -0.2f, 0.36f) : new(-0.12f, -0.34f, 0.2f), OffBlade = new(0.5f, 0.3f, 0.8f), FootL = frontL, FootR = backR, Cape = 5,
    };

    protected override Stance WindUp => Guard with
    {
        Hips = new(0, -0.07f, -0.1f), Spine = new(-8, 44, 0), HandR = new(0.22f, 0.26f, -0.12f), Blade = new(0.35f, 0.75f, -0.6f),
        HandL = new(-0.02f, -0.12f, 0.42f), OffBlade = new(-0.9f, 0.2f, 0.3f), Cape = 2,
    };

    protected override Stance Strike => Guard with
    {
        Hips = new(0, -0.15f, 0.2f), Spine = new(20, -30, 0), HandR = new(-0.22f, -0.1f, 0.46f), Blade = new(-0.35f, -0.25f, 0.9f),
        HandL = new(-0.34f, -0.25f, -0.1f), OffBlade = new(-0.6f, 0, -0.8f),
        FootR = new(0.15f, 0, -0.26f), FootL = new(-0.15f, 0, 0.44f), Cape = 22,
    };

    protected override Stance Through =>
        Strike with { Hips = new(0, -0.18f, 0.22f), Spine = new(26, -46, 0), HandR = new(-0.42f, -0.3f, 0.2f), Blade = new(-0.95f, -0.25f, -0.2f), Cape = 26 };
}

/// <summary>A spear in both hands.</summary>
sealed class Thrusting : FightStyle
{
    public override Stance Guard => new()
    {
        Hips = new(0, -0.1f, 0), Spine = new(6, 34, 0), Head = new(0, 0, 0), HandR = new(0.08f, -0.42f, 0.02f), Blade = new(-0.55f, 0.22f, 0.82f), Grip = 0.46f,
        FootL = frontL, FootR = backR, Cape = 5,
    };

    public override Stance Rest => new() { HandR = new(0.18f, -0.3f, 0.22f), Blade = new(0.02f, 1, 0.04f) };

    public override Stance Running(float swing) => new() { HandR = new(0.06f, -0.42f, 0.06f), Blade = new(-0.3f, 0.3f, 1), Grip = 0.42f };

    protected override Stance WindUp =>
        Guard with { Hips = new(0, -0.13f, -0.14f), Spine = new(4, 58, 0), HandR = new(0.14f, -0.3f, -0.24f), Blade = new(-0.8f, 0.1f, 0.6f), Grip = 0.52f };

    protected override Stance Strike => Guard with
    {
        Hips = new(0, -0.2f, 0.24f), Spine = new(18, -24, 0), HandR = new(-0.12f, -0.16f, 0.46f), Blade = new(0.36f, 0.3f, 0.9f), Grip = 0.24f,
        FootL = new(-0.15f, 0, 0.5f), FootR = new(0.16f, 0, -0.34f), ToesR = 20, Cape = 24,
    };

    protected override Stance Through => Strike with { Hips = new(0, -0.21f, 0.28f), HandR = new(-0.14f, -0.14f, 0.5f) };
}

/// <summary>Something too heavy for one hand: it goes up slowly and comes down fast.</summary>
sealed class Heavy(WeaponKind weapon) : FightStyle
{
    readonly float grip = weapon == WeaponKind.Halberd ? 0.42f : 0.3f;

    public override Stance Guard => new()
    {
        Hips = new(0, -0.11f, 0), Spine = new(12, 26, 0), HandR = new(-0.02f, -0.3f, 0.28f), Blade = new(-0.32f, 0.8f, 0.55f), Grip = -grip,
        FootL = frontL * 1.15f, FootR = backR * 1.15f, Cape = 5,
    };

    // A hammer stands on the ground, an axe lies on the shoulder, a halberd and an oar are held upright.
    public override Stance Rest => weapon switch
    {
        WeaponKind.Hammer => new() { HandR = new(0.04f, -0.38f, 0.3f), Blade = new(0.12f, -1, 0.1f), HandL = new(-0.12f, -0.44f, 0.14f) },
        WeaponKind.Axe => new() { HandR = new(0.04f, -0.26f, 0.2f), Blade = new(0.16f, 0.72f, -0.68f) },
        _ => new() { HandR = new(0.2f, -0.32f, 0.2f), Blade = new(0.05f, 1, 0.05f) },
    };

    public override Stance Running(float swing) => new() { HandR = new(0.02f, -0.3f, 0.25f), Blade = new(0.5f, 0.75f, -0.3f), Grip = -grip };

    protected override Stance WindUp =>
        Guard with { Hips = new(0, -0.04f, -0.12f), Spine = new(-22, 22, 0), Head = new(-6, 0, 0), HandR = new(-0.04f, 0.42f, 0.02f),
            Blade = new(0.1f, 0.25f, -1), Grip = -grip * 0.75f, Cape = 0 };

    protected override Stance Strike => Guard with
    {
        Hips = new(0, -0.25f, 0.2f), Spine = new(34, -12, 0), Head = new(6, 0, 0), HandR = new(-0.2f, -0.2f, 0.44f), Blade = new(0, 0.22f, 0.97f), Grip = -grip,
        FootL = new(-0.2f, 0, 0.46f), FootR = new(0.2f, 0, -0.3f), Cape = 30,
    };

    protected override Stance Through =>
        Strike with { Hips = new(0, -0.3f, 0.2f), Spine = new(42, -14, 0), HandR = new(-0.2f, -0.28f, 0.4f), Blade = new(0, 0.12f, 0.95f) };
}

/// <summary>A bow in the left hand.</summary>
sealed class Shooting : FightStyle
{
    public override Stance Guard => new()
    {
        Hips = new(0, -0.07f, 0), Spine = new(4, 40, 0), HandL = new(-0.06f, -0.24f, 0.4f), OffBlade = new(-0.64f, 0, 0.77f), HandR = new(0.02f, -0.34f, 0.2f),
        FootL = frontL, FootR = backR, Cape = 5,
    };

    public override Stance Rest => new() { HandL = new(-0.22f, -0.32f, 0.24f), OffBlade = new(-0.95f, 0.1f, 0.2f), HandR = new(0.1f, -0.5f, 0.08f) };

    public override Stance Running(float swing) =>
        new() { HandL = new(-0.12f, -0.32f, 0.22f), OffBlade = new(-0.4f, 0.2f, 1), HandR = new(0.08f, -0.33f, 0.12f - swing * 0.2f) };

    // The string is drawn to the chin with the body turned sideways.
    protected override Stance WindUp =>
        Guard with { Spine = new(-3, 62, 0), HandL = new(-0.4f, 0.05f, 0.36f), OffBlade = new(-0.88f, 0.04f, 0.47f),
            HandR = new(0.02f, 0.08f, 0.16f), Cape = 6 };

    protected override Stance Strike => WindUp with { Spine = new(-6, 66, 0), HandR = new(0.1f, 0.07f, 0.1f) };

    protected override Stance Through => WindUp with { HandR = new(0.34f, 0.1f, -0.16f), Spine = new(-2, 58, 0), Cape = 14 };

    public override IEnumerable<MoveScript> Moves()
    {
        var guard = Guard;
        yield return new MoveScript("attack", 1, WrapMode.Once, new(0, guard), new(0.34f, WindUp), new(0.48f, Strike), new(0.54f, Through, Ease.Out),
            new(0.7f, Through), new(1, guard));
        var high = WindUp with { Spine = new(-24, 58, 0), Head = new(-24, 0, 0), Hips = new(0, -0.12f, -0.04f) };
        yield return new MoveScript("skill1", 1.4f, WrapMode.Once, new(0, guard), new(0.45f, high), new(0.8f, high),
            new(0.86f, high with { HandR = new(0.34f, 0.1f, -0.16f) }, Ease.Out), new(1.1f, high with { HandR = new(0.34f, 0.1f, -0.16f) }), new(1.4f, guard));
        var leap = WindUp with { Place = new(0, 0.85f, -0.3f), FootR = new(0.14f, 0.3f, -0.2f), FootL = new(-0.14f, 0.4f, 0.1f), ToesR = 40, ToesL = 40,
            Cape = 30, Spine = new(14, 60, 0) };
        yield return new MoveScript("skill2", 1.4f, WrapMode.Once, new(0, guard), new(0.2f, guard with { Hips = new(0, -0.28f, 0) }), new(0.5f, leap, Ease.Out),
            new(0.72f, leap), new(0.78f, leap with { HandR = new(0.34f, 0.1f, -0.16f) }, Ease.Out),
            new(1.05f, guard with { Hips = new(0, -0.24f, 0) }, Ease.In), new(1.4f, guard));
        var kneel = WindUp with { Hips = new(0, -0.4f, 0), FootR = new(0.16f, 0.02f, -0.4f), ToesR = 55, FootL = new(-0.16f, 0, 0.26f) };
        yield return new MoveScript("skill3", 1.5f, WrapMode.Once, new(0, guard), new(0.5f, kneel), new(0.85f, kneel),
            new(0.91f, kneel with { HandR = new(0.34f, 0.1f, -0.16f) }, Ease.Out), new(1.15f, kneel), new(1.5f, guard));
        yield return new MoveScript("skill4", 1.6f, WrapMode.Once, new(0, guard), new(0.3f, WindUp), new(0.36f, Through, Ease.Out), new(0.56f, WindUp),
            new(0.62f, Through, Ease.Out), new(0.82f, WindUp), new(0.88f, Through, Ease.Out), new(1.2f, Through), new(1.6f, guard));
    }
}

/// <summary>A fan or a staff: what strikes is magic.</summary>
sealed class Casting(bool isLong) : FightStyle
{
    public override Stance Guard => new()
    {
        Hips = new(0, -0.04f, 0), Spine = new(2, 12, 0), HandR = isLong ? new(0.14f, -0.26f, 0.28f) : new(-0.04f, -0.24f, 0.34f),
        Blade = isLong ? new(0.05f, 1, 0.12f) : new(-0.35f, 0.85f, 0.35f),
        HandL = new(0.02f, -0.36f, 0.22f), FootL = frontL * 0.8f, FootR = backR * 0.7f, Cape = 6,
    };

    public override Stance Rest =>
        isLong
            ? new() { HandR = new(0.18f, -0.28f, 0.24f), Blade = new(0.02f, 1, 0.04f) }
            : new() { HandR = new(0.02f, -0.32f, 0.3f), Blade = new(0.3f, 0.95f, 0.15f), HandL = new(0.04f, -0.4f, -0.12f) };

    public override Stance Running(float swing) => base.Running(swing) with { Blade = isLong ? new(0.1f, 0.6f, 0.8f) : new(0.2f, 0.6f, 0.6f) };

    protected override Stance WindUp =>
        Guard with { Hips = new(0, -0.03f, -0.07f), Spine = new(-12, 24, 0), Head = new(-8, 0, 0), HandR = new(0.18f, 0.42f, 0.06f),
            Blade = new(0.2f, 1, -0.25f), HandL = new(-0.16f, 0, 0.42f), Cape = 4 };

    protected override Stance Strike =>
        Guard with { Hips = new(0, -0.09f, 0.12f), Spine = new(14, -18, 0), HandR = new(-0.04f, 0.02f, 0.52f), Blade = new(0, 0.45f, 0.9f),
            HandL = new(-0.32f, -0.16f, 0.2f), FootL = new(-0.13f, 0, 0.3f), Cape = 20 };

    protected override Stance Through => Strike with { Spine = new(17, -24, 0), HandR = new(-0.08f, -0.05f, 0.52f), Blade = new(-0.1f, 0.2f, 1), Cape = 24 };
}
