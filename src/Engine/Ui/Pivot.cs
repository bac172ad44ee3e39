using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Which point of a widget lies on its object's position.</summary>
public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class Pivots
{
    /// <summary>The point as a share of width and height, from the lower left corner.</summary>
    public static Vector2 Share(this Pivot pivot) => new((int)pivot % 3 / 2f, 1 - (int)pivot / 3 / 2f);
}
