namespace Bannerhall.Engine;

/// <summary>
/// What can be destroyed while others still hold a reference: afterwards <c>reference == null</c> is true.
/// <c>is null</c>, <c>?.</c> and <c>??</c> see the bare reference; write <c>reference.Alive()?.Something</c> for those.
/// </summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; internal set; }

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (ReferenceEquals(a, b)) return true;
        return (a is null || a.IsDestroyed) && (b is null || b.IsDestroyed);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}

public static class EngineObjectExtensions
{
    /// <summary>The object, or a true null when it is missing or destroyed.</summary>
    public static T? Alive<T>(this T? o) where T : EngineObject => o is null || o.IsDestroyed ? null : o;
}
