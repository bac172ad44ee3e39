using System.Numerics;

namespace Bannerhall.Engine;

public static class Bezier
{
    /// <summary>A point on the curve from one end to the other, pulled towards two handles.</summary>
    public static Vector3 Point(Vector3 from, Vector3 fromHandle, Vector3 toHandle, Vector3 to, float by)
    {
        by = Maths.Clamp01(by);
        var rest = 1 - by;
        return from * (rest * rest * rest) + fromHandle * (3 * rest * rest * by) + toHandle * (3 * rest * by * by) + to * (by * by * by);
    }
}
