namespace Bannerhall.Game;

// Ground, curves, and what a device does.
partial class Util
{
    static readonly uint groundLayers = Layers.Mask("Ground", "Ground2", "T4MObj");

    /// <summary>The game times from which the two panel events may be raised again.</summary>
    static readonly PerGame<(double Up, double Down)> panelQuietUntil = new();

    /// <summary>So far above the ground do units walk.</summary>
    public const float OffGround = 0.1f;

    /// <summary>The height of the ground under a point, a little above it; the point's own height over empty space.</summary>
    public static float GetYPos(Vector3 position)
    {
        const float Above = 100, Ledge = 1, BelowLedge = 0.2f;
        if (!Down(position + new Vector3(0, Above, 0), out var hit)) return position.Y;
        // More than a step up: a roof or a bridge. What lies below it is meant, if there is anything.
        if (hit.Y - position.Y > Ledge && Down(hit - new Vector3(0, BelowLedge, 0), out var below)) hit = below;
        return hit.Y + OffGround;
    }

    public static Vector3 GetPhysicsPos(Vector3 position) => position with { Y = GetYPos(position) };

    /// <summary>Points on a curve from after its start to its end.</summary>
    public static Vector3[] GetBeizerList(Vector3 startPoint, Vector3 controlPoint, Vector3 endPoint, int segmentNum)
    {
        var points = new Vector3[segmentNum];
        for (var i = 1; i <= segmentNum; i++)
            points[i - 1] = CalculateCubicBezierPoint(i / (float)segmentNum, startPoint, controlPoint, endPoint);
        return points;
    }

    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 p0, Vector3 p1, Vector3 p2)
    {
        var u = 1 - t;
        return u * u * p0 + u * 2 * t * p1 + t * t * p2;
    }

    /// <summary>Tells that a panel sprang up, once a second at most.</summary>
    public static void PanelUp() => RaiseOnceASecond(PulledUp, ref panelQuietUntil.Value.Up);

    /// <inheritdoc cref="PanelUp"/>
    public static void PanelDown() => RaiseOnceASecond(PulledDown, ref panelQuietUntil.Value.Down);

    /// <summary>A desktop computer has nothing that vibrates.</summary>
    public static void MobileVebrate() { }

    public static void Begin_CS_Sample(string str) { }
    public static void End_CS_Sample() { }

    static void RaiseOnceASecond(GameEvent happening, ref double quietUntil)
    {
        var now = RunningGame.Current.Clock.Time;
        if (now < quietUntil) return;
        quietUntil = now + 1;
        happening.Raise();
    }

    static bool Down(Vector3 from, out Vector3 point)
    {
        var isHit = Physics.Raycast(new Ray(from, -Vector3.UnitY), out var hit, groundLayers);
        point = hit.Point;
        return isHit;
    }
}
