using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Where particles start and which way they fly, in the emitter's own space; +y is up and along a cone.</summary>
static class EmitterShapes
{
    public static (Vector3 Place, Vector3 Way) Pick(ParticleSettings s, Random chance)
    {
        var (sin, cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
        switch (s.Shape)
        {
            case EmitterShape.Sphere or EmitterShape.Dome:
                var height = s.Shape == EmitterShape.Dome ? chance.NextSingle() : chance.NextSingle() * 2 - 1;
                var flat = MathF.Sqrt(1 - height * height);
                var way = new Vector3(cos * flat, height, sin * flat);
                return (way * s.Radius, way);
            case EmitterShape.Ring:
                var outwards = new Vector3(cos, 0, sin);
                return (outwards * s.Radius, outwards);
            case EmitterShape.Disc:
                return (new Vector3(cos, 0, sin) * (s.Radius * MathF.Sqrt(chance.NextSingle())), Vector3.UnitY);
            case EmitterShape.Cone:
                var (lean, upright) = MathF.SinCos(s.Angle * Maths.DegToRad * MathF.Sqrt(chance.NextSingle()));
                return (new Vector3(cos, 0, sin) * (s.Radius * chance.NextSingle()), new Vector3(cos * lean, upright, sin * lean));
            case EmitterShape.Line:
                return (new Vector3(0, 0, s.Length * chance.NextSingle()), Vector3.UnitY);
            default:
                return (Vector3.Zero, Vector3.UnitY);
        }
    }
}
