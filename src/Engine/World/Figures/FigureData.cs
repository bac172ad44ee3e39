using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>A named place on a bone where weapons, effects and cameras hang.</summary>
public readonly record struct AttachmentPoint(string Name, int Bone, Vector3 Position, Quaternion Rotation);

/// <summary>How a part of a figure is drawn.</summary>
public sealed record FigureMaterial
{
    public string Name { get; init; } = "";
    public string Shader { get; init; } = Engine.Shader.Character;

    /// <summary>The asset name of a picture; "" for the mesh's own colours only.</summary>
    public string Texture { get; init; } = "";

    /// <summary>The picture itself (PNG), for figures that bring their own.</summary>
    public byte[]? Picture { get; init; }

    public Color Color { get; init; } = Color.White;
    public bool TwoSided { get; init; }

    /// <summary>Leaves out pixels that are less than half opaque; otherwise opacity says where <see cref="Camp"/> shows.</summary>
    public bool IsCutOut { get; init; }

    /// <summary>The camp's colour, mixed in where the picture is see-through; clear for none.</summary>
    public Color Camp { get; init; } = Color.Clear;
}

/// <summary>Everything a figure is made of: shape, skeleton, movements, and where things hang. +z is ahead, feet at y 0, metres.</summary>
public sealed class FigureData
{
    public string Name = "";
    public Mesh Mesh = new();
    public FigureMaterial[] Materials = [];
    public Bone[] Bones = [];
    public Clip[] Clips = [];
    public AttachmentPoint[] Points = [];

    /// <summary>What taps and bullets meet.</summary>
    public Vector3 BodyCenter = new(0, 0.9f, 0);
    public Vector3 BodySize = new(0.8f, 1.8f, 0.8f);

    /// <summary>Where health bars stand, above the feet.</summary>
    public float HeadHeight = 2;
    public float ShadowRadius = 0.5f;
}
