using System.Runtime.CompilerServices;

namespace Bannerhall.Game;

public abstract class ScriptComponentEx : Component
{
    /// <summary>For subclasses; the two times below are always scaled.</summary>
    public bool ignoreTimeScale;

    public float time => (float)Object.Game.Clock.Time;
    public float deltaTime => Object.Game.Clock.Delta;
}

/// <summary>Keeps its object where another one is; turning and size stay its own.</summary>
public sealed class PositionFollower : Component
{
    public Transform? reference;

    protected override void Update()
    {
        if (reference.Alive() is { } followed) Transform.Position = followed.Position;
    }

    protected override void OnCloned(CloneMap map) => reference = map.Of(reference?.Object)?.Transform;
}

/// <summary>Two objects are equal only when they are one.</summary>
public sealed class CsObjectComparer : IEqualityComparer<object>
{
    public new bool Equals(object? x, object? y) => ReferenceEquals(x, y);
    public int GetHashCode(object obj) => RuntimeHelpers.GetHashCode(obj);
}
