using System.Numerics;

namespace Bannerhall.Engine;

public enum WrapMode
{
    /// <summary>As the clip was made.</summary>
    Default,
    /// <summary>Plays to its end and holds the last pose.</summary>
    Once,
    Loop,
    PingPong,
}

/// <summary>A joint of a skeleton at rest, relative to its parent. Parents come before their children; -1 is none.</summary>
public readonly record struct Bone(string Name, int Parent, Vector3 Position, Quaternion Rotation);

/// <summary>A named moment of a clip that listeners of its player hear.</summary>
public readonly record struct ClipEvent(float Time, string Name);

/// <summary>
/// A movement: for each bone its place relative to its parent in every frame, evenly spaced over the length.
/// A bone that never moves may have one frame only.
/// </summary>
public sealed class Clip(string name, float length, int frames, BoneTrack[] tracks)
{
    public string Name { get; } = name;

    /// <summary>Seconds from the first frame to the last.</summary>
    public float Length { get; } = length;

    public int Frames { get; } = frames;

    /// <summary>One for each bone, in the skeleton's order.</summary>
    public BoneTrack[] Tracks { get; } = tracks;

    public WrapMode Wrap { get; set; } = WrapMode.Once;
    public ClipEvent[] Events { get; set; } = [];

    public override string ToString() => Name;
}

/// <param name="Positions">One entry, or one for each frame.</param>
/// <param name="Rotations">One entry, or one for each frame.</param>
public readonly record struct BoneTrack(Vector3[] Positions, Quaternion[] Rotations);
