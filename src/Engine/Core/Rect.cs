using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A rectangle by one corner and its size. What it is measured in is said where it is used.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public readonly float Right => X + Width;
    public readonly float Bottom => Y + Height;
}
