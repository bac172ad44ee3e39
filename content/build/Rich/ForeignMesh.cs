using System.Numerics;
using System.Text;

namespace Bannerhall.ContentBuilder;

/// <summary>Where a joint is, in the space of the whole figure.</summary>
readonly record struct Joint(Vector3 Position, Quaternion Rotation)
{
    public Matrix4x4 ToMatrix()
    {
        var matrix = Matrix4x4.CreateFromQuaternion(Quaternion.Normalize(Rotation));
        matrix.Translation = Position;
        return matrix;
    }
}

/// <summary>A place on a bone, or on the figure's foot when it has none, where other things are put.</summary>
readonly record struct MeshPoint(string Name, Joint Place, int Bone);

/// <param name="ShadeUv">Where on its second texture a building's built-in shadows are.</param>
readonly record struct Corner(Vector3 Position, Vector3 Normal, Vector2 Uv, Vector2 ShadeUv, uint Bones, Vector4 Weights)
{
    public int Bone(int place) => (int)(Bones >> place * 8 & 255);
}

/// <summary>
/// A mesh of the art package (PMD). Its skeleton is flat: every joint is given in the space of the whole figure, which
/// looks towards -z. Four bones to a corner; 255 is none.
/// </summary>
sealed class ForeignMesh
{
    public Corner[] Corners = [];
    public int[] Triangles = [];
    public Joint[] Bones = [];
    public MeshPoint[] Points = [];

    public static ForeignMesh Read(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes, writable: false));
        if (!reader.ReadBytes(4).AsSpan().SequenceEqual("PSMD"u8)) throw new InvalidDataException("This is not a mesh.");
        var version = reader.ReadInt32();
        reader.ReadInt32();
        var corners = new Corner[reader.ReadInt32()];
        var uvSets = version >= 4 ? reader.ReadInt32() : 1;
        for (var i = 0; i < corners.Length; i++)
        {
            Vector3 at = reader.ReadPlace(), normal = reader.ReadPlace();
            Vector2 uv = default, shade = default;
            for (var set = 0; set < uvSets; set++)
            {
                var next = new Vector2(reader.ReadSingle(), 1 - reader.ReadSingle());
                if (set == 0) uv = next;
                if (set == 1) shade = next;
            }
            corners[i] = new Corner(at, normal, uv, shade, reader.ReadUInt32(), new Vector4(reader.ReadPlace(), reader.ReadSingle()));
        }
        var triangles = new int[reader.ReadInt32() * 3];
        for (var i = 0; i < triangles.Length; i++) triangles[i] = reader.ReadUInt16();
        var bones = new Joint[reader.ReadInt32()];
        for (var i = 0; i < bones.Length; i++) bones[i] = reader.ReadJoint();
        var points = new MeshPoint[reader.ReadInt32()];
        for (var i = 0; i < points.Length; i++)
        {
            var name = Encoding.ASCII.GetString(reader.ReadBytes(reader.ReadInt32()));
            points[i] = new MeshPoint(name, reader.ReadJoint(), reader.ReadByte());
        }
        return new ForeignMesh { Corners = corners, Triangles = triangles, Bones = bones, Points = points };
    }

    /// <summary>Where things are put that hang on a named point, with the mesh at rest.</summary>
    public (Matrix4x4 Place, int Bone)? Find(string point)
    {
        foreach (var known in Points)
        {
            if (known.Name != point && known.Name != "prop-" + point && known.Name != "prop_" + point) continue;
            return known.Bone < Bones.Length ? (known.Place.ToMatrix() * Bones[known.Bone].ToMatrix(), known.Bone) : (known.Place.ToMatrix(), -1);
        }
        return null;
    }
}

/// <summary>A movement of the art package (PSA): for each frame the joints in the space of the whole figure.</summary>
sealed class ForeignMotion
{
    public float FrameLength;
    public int Bones, Frames;
    public Joint[] Joints = [];

    public Joint At(int frame, int bone) => Joints[frame * Bones + bone];

    public static ForeignMotion Read(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes, writable: false));
        if (!reader.ReadBytes(4).AsSpan().SequenceEqual("PSSA"u8)) throw new InvalidDataException("This is not a movement.");
        reader.ReadInt64();
        reader.ReadBytes(reader.ReadInt32());
        var motion = new ForeignMotion { FrameLength = reader.ReadSingle() / 1000, Bones = reader.ReadInt32(), Frames = reader.ReadInt32() };
        motion.Joints = new Joint[motion.Bones * motion.Frames];
        for (var i = 0; i < motion.Joints.Length; i++) motion.Joints[i] = reader.ReadJoint();
        return motion;
    }
}

static class ForeignReading
{
    public static Vector3 ReadPlace(this BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
    public static Joint ReadJoint(this BinaryReader reader) => new(reader.ReadPlace(), new Quaternion(reader.ReadPlace(), reader.ReadSingle()));
}
