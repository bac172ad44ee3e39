using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// A pose told by what a person does with it: where the hands and feet are and where the weapon points. Lengths are for
/// a person 1.8 m tall, angles in degrees; what is left out is that of someone standing straight.
/// </summary>
readonly record struct Stance()
{
    /// <summary>The whole body's place and turn; positive pitch falls forwards.</summary>
    public Vector3 Place { get; init; }
    public Vector3 Turn { get; init; }

    /// <summary>The hips against where they are when standing.</summary>
    public Vector3 Hips { get; init; }
    public Vector3 HipsTurn { get; init; }

    /// <summary>How the back bends from hips to shoulders.</summary>
    public Vector3 Spine { get; init; }

    /// <summary>Where the head looks, against the way the body faces.</summary>
    public Vector3 Head { get; init; }

    /// <summary>From the shoulder to the hand, as the chest sees it. An arm is 0.55 long.</summary>
    public Vector3 HandR { get; init; } = new(0.08f, -0.52f, 0.08f);
    public Vector3 HandL { get; init; } = new(-0.08f, -0.52f, 0.08f);

    /// <summary>The way the weapon and what the other hand holds point, as the chest sees it.</summary>
    public Vector3 Blade { get; init; } = new(0.1f, -0.35f, 1);
    public Vector3 OffBlade { get; init; } = new(-0.1f, -0.35f, 1);

    /// <summary>Where the other hand grips the weapon: metres ahead of the first; 0 leaves it free.</summary>
    public float Grip { get; init; }

    /// <summary>Ankles against the ground below the body; z is ahead.</summary>
    public Vector3 FootR { get; init; } = new(0.12f, 0, 0);
    public Vector3 FootL { get; init; } = new(-0.12f, 0, 0);
    public float ToesR { get; init; }
    public float ToesL { get; init; }

    /// <summary>How far wind and speed lift the cape.</summary>
    public float Cape { get; init; }

    public static Stance Lerp(in Stance a, in Stance b, float by) => new()
    {
        Place = Vector3.Lerp(a.Place, b.Place, by), Turn = Vector3.Lerp(a.Turn, b.Turn, by),
        Hips = Vector3.Lerp(a.Hips, b.Hips, by), HipsTurn = Vector3.Lerp(a.HipsTurn, b.HipsTurn, by),
        Spine = Vector3.Lerp(a.Spine, b.Spine, by), Head = Vector3.Lerp(a.Head, b.Head, by),
        // Hands and weapons travel along arcs.
        HandR = Maths.Slerp(a.HandR, b.HandR, by), HandL = Maths.Slerp(a.HandL, b.HandL, by),
        Blade = Maths.Slerp(a.Blade, b.Blade, by), OffBlade = Maths.Slerp(a.OffBlade, b.OffBlade, by),
        Grip = a.Grip == 0 || b.Grip == 0 ? (by < 0.5f ? a.Grip : b.Grip) : a.Grip + (b.Grip - a.Grip) * by,
        FootR = Vector3.Lerp(a.FootR, b.FootR, by), FootL = Vector3.Lerp(a.FootL, b.FootL, by),
        ToesR = a.ToesR + (b.ToesR - a.ToesR) * by, ToesL = a.ToesL + (b.ToesL - a.ToesL) * by,
        Cape = a.Cape + (b.Cape - a.Cape) * by,
    };
}
