using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>
/// Maths of a left-handed world with y up. Angles are degrees: pitch about x (positive looks down), yaw about y
/// (90 turns +z into +x), roll about z, applied roll first, yaw last.
/// </summary>
public static class Maths
{
    public const float DegToRad = MathF.PI / 180;
    public const float RadToDeg = 180 / MathF.PI;

    public static Quaternion Euler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * DegToRad, degrees.X * DegToRad, degrees.Z * DegToRad);

    public static Quaternion Euler(float pitch, float yaw, float roll) => Euler(new Vector3(pitch, yaw, roll));

    /// <summary>The angles of a rotation, each from 0 to under 360.</summary>
    public static Vector3 ToEuler(Quaternion q)
    {
        var sinPitch = 2 * (q.W * q.X - q.Y * q.Z);
        float pitch, yaw, roll;
        if (MathF.Abs(sinPitch) > 0.99999f)
        {
            // Looking straight up or down, yaw and roll turn about one axis: all of it is told as yaw.
            pitch = MathF.CopySign(90, sinPitch);
            yaw = MathF.Atan2(-2 * (q.X * q.Z - q.W * q.Y), 1 - 2 * (q.Y * q.Y + q.Z * q.Z)) * RadToDeg;
            roll = 0;
        }
        else
        {
            pitch = MathF.Asin(sinPitch) * RadToDeg;
            yaw = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)) * RadToDeg;
            roll = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)) * RadToDeg;
        }
        return new Vector3(Wrap360(pitch), Wrap360(yaw), Wrap360(roll));
    }

    public static float Wrap360(float degrees)
    {
        var wrapped = degrees % 360;
        if (wrapped < 0) wrapped += 360;
        return wrapped >= 360 || MathF.Abs(wrapped) < 1e-4f ? 0 : wrapped;
    }

    /// <summary>The shortest way from one angle to another, from -180 to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        var delta = Wrap360(to - from);
        return delta > 180 ? delta - 360 : delta;
    }

    /// <summary>The direction, or zero for a vector too short to have one.</summary>
    public static Vector3 Normalized(this Vector3 v)
    {
        var length = v.Length();
        return length > 1e-5f ? v / length : Vector3.Zero;
    }

    /// <summary>The same vector without its height.</summary>
    public static Vector3 Flat(this Vector3 v) => new(v.X, 0, v.Z);

    public static float Lerp(float from, float to, float by) => from + (to - from) * Clamp01(by);
    public static Vector3 Lerp(Vector3 from, Vector3 to, float by) => Vector3.Lerp(from, to, Clamp01(by));

    /// <summary>A normalised blend, the short way round.</summary>
    public static Quaternion Lerp(Quaternion from, Quaternion to, float by) => Quaternion.Lerp(from, to, Clamp01(by));

    /// <summary>Turns one vector into another along the arc; the length blends too.</summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float by)
    {
        by = Clamp01(by);
        float a = from.Length(), b = to.Length();
        if (a < 1e-5f || b < 1e-5f) return Vector3.Lerp(from, to, by);
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(from / a, to / b), -1, 1));
        var sin = MathF.Sin(angle);
        if (sin < 1e-4f) return Vector3.Lerp(from, to, by);
        var way = (from / a * MathF.Sin((1 - by) * angle) + to / b * MathF.Sin(by * angle)) / sin;
        return way * (a + (b - a) * by);
    }

    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);

    /// <summary>The rotation that turns +z to <paramref name="forward"/>; none for a zero vector.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        var z = forward.Normalized();
        if (z == Vector3.Zero) return Quaternion.Identity;
        var x = Vector3.Cross(up, z).Normalized();
        if (x == Vector3.Zero) x = Vector3.Cross(MathF.Abs(z.Y) > 0.9f ? Vector3.UnitZ * -z.Y : Vector3.UnitY, z).Normalized();
        var y = Vector3.Cross(z, x);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)));
    }

    public static Vector3 Rotate(this Quaternion rotation, Vector3 v) => Vector3.Transform(v, rotation);

    /// <summary>Degrees between two directions; 0 when one has none.</summary>
    public static float Angle(Vector3 from, Vector3 to)
    {
        var lengths = from.Length() * to.Length();
        return lengths < 1e-12f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / lengths, -1, 1)) * RadToDeg;
    }

    /// <summary>Moves towards a goal as on a damped spring that arrives in about <paramref name="smoothTime"/> seconds, never overshooting.</summary>
    public static float SmoothDamp(float current, float goal, ref float velocity, float smoothTime, float delta)
    {
        smoothTime = MathF.Max(0.0001f, smoothTime);
        var omega = 2 / smoothTime;
        var x = omega * delta;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var change = current - goal;
        var push = (velocity + omega * change) * delta;
        velocity = (velocity - omega * push) * decay;
        var next = goal + (change + push) * decay;
        if (goal - current > 0 != next > goal) return next;
        velocity = 0;
        return goal;
    }

    public static Vector3 SmoothDamp(Vector3 current, Vector3 goal, ref Vector3 velocity, float smoothTime, float delta) => new(
        SmoothDamp(current.X, goal.X, ref velocity.X, smoothTime, delta),
        SmoothDamp(current.Y, goal.Y, ref velocity.Y, smoothTime, delta),
        SmoothDamp(current.Z, goal.Z, ref velocity.Z, smoothTime, delta));

    public static Vector3 MoveTowards(Vector3 current, Vector3 goal, float most)
    {
        var way = goal - current;
        var length = way.Length();
        return length <= most || length == 0 ? goal : current + way / length * most;
    }

    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);
}
