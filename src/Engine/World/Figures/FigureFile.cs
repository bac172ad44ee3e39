/*
 * Turns a FigureData into a compact array of bytes and back. Write puts the fields one after
 * another without names or offsets, and Read takes them in the same order, so a change to one side
 * needs the same change on the other and a new Version. Lists go through WriteList and ReadList,
 * places through WritePacked and ReadPacked. Read ends with Check, which tests the numbers by
 * which points, triangles and bones refer to each other.
 */
using System.Numerics;
using System.Text;

namespace Bannerhall.Engine;

/// <summary>
/// Figures as bytes. Places along a mesh and along movements are stored as 16-bit shares of the box that holds them,
/// rotations as four 16-bit numbers.
/// </summary>
/// <remarks>
/// Little endian: "BFIG", byte version, then name, body, materials, bones, points, mesh and clips as
/// <see cref="Write(FigureData)"/> puts them. Texts and counts are as <see cref="BinaryWriter"/> writes them (7 bits a byte).
/// </remarks>
public static class FigureFile
{
    /// <summary>
    /// Stands right after the mark, and Read refuses any other number. It is also part of
    /// FormatName, here "figures2", so raising it changes the folder as well.
    /// </summary>
    const byte Version = 2;
    const int MostItems = 1 << 22;

    /// <summary>Names the folder of figures that were made beside the game, so that an old one is never read as a new one.</summary>
    public static string FormatName => $"figures{Version}";

    public static bool IsFigure(ReadOnlySpan<byte> bytes) => bytes.StartsWith("BFIG"u8);

    public static byte[] Write(FigureData figure)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write("BFIG"u8);
        writer.Write(Version);
        writer.Write(figure.Name);
        writer.Write(figure.BodyCenter);
        writer.Write(figure.BodySize);
        writer.Write(figure.HeadHeight);
        writer.Write(figure.ShadowRadius);
        writer.WriteList(figure.Materials, Write);
        writer.WriteList(figure.Bones, static (w, bone) =>
        {
            w.Write(bone.Name);
            w.Write((short)bone.Parent);
            w.Write(bone.Position);
            w.Write(bone.Rotation);
        });
        writer.WriteList(figure.Points, static (w, point) =>
        {
            w.Write(point.Name);
            w.Write((short)point.Bone);
            w.Write(point.Position);
            w.Write(point.Rotation);
        });
        Write(writer, figure.Mesh);
        writer.WriteList(figure.Clips, Write);
        writer.Flush();
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are not a whole figure.</exception>
    public static FigureData Read(byte[] bytes)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes, writable: false), Encoding.UTF8);
            // ReadBytes gives a shorter array at the end of the file rather than throwing, so an
            // empty file fails the mark test, and the version byte is read only when the mark is
            // right.
            if (!IsFigure(reader.ReadBytes(4)) || reader.ReadByte() != Version) throw new InvalidDataException("This is not a figure file of a known version.");
            var figure = new FigureData
            {
                Name = reader.ReadString(),
                BodyCenter = reader.ReadVector3(),
                BodySize = reader.ReadVector3(),
                HeadHeight = reader.ReadSingle(),
                ShadowRadius = reader.ReadSingle(),
                Materials = reader.ReadList(ReadMaterial),
                Bones = reader.ReadList(static r => new Bone(r.ReadString(), r.ReadInt16(), r.ReadVector3(), r.ReadQuaternion())),
                Points = reader.ReadList(static r => new AttachmentPoint(r.ReadString(), r.ReadInt16(), r.ReadVector3(), r.ReadQuaternion())),
                Mesh = ReadMesh(reader),
                Clips = reader.ReadList(ReadClip),
            };
            Check(figure);
            return figure;
        }
        catch (Exception error) when (error is EndOfStreamException or FormatException or ArgumentException)
        {
            // Running out of bytes, a malformed number and a refused argument come out as one kind
            // of error, with the cause inside. An InvalidDataException from further in isn't
            // caught here and keeps its own message.
            throw new InvalidDataException("The figure file is damaged.", error);
        }
    }

    // What a damaged file could use to reach outside its arrays later.
    static void Check(FigureData figure)
    {
        // A parent must have a lower number than its bone, so going through the bones in order
        // meets parents first. Bone 0 passes only with a negative parent; parents -1, 0, 0 are
        // fine, while bone 1 with parent 1 or 2 is refused.
        for (var i = 0; i < figure.Bones.Length; i++)
            if (figure.Bones[i].Parent >= i) throw new InvalidDataException($"Bone {i} stands before its parent.");
        foreach (var point in figure.Points)
            if (point.Bone < 0 || point.Bone >= figure.Bones.Length) throw new InvalidDataException($"\"{point.Name}\" hangs on no bone.");
        foreach (var part in figure.Mesh.Parts)
            foreach (var index in part)
                if (index >= figure.Mesh.Positions.Length) throw new InvalidDataException("A triangle uses a point that isn't there.");
        // One number holds four bones, a byte each, and shift picks them in turn: 0x00000201 means
        // bones 1, 2, 0 and 0 and needs at least three bones. The weights are not looked at, so a
        // place with weight zero must also name a bone that exists.
        foreach (var four in figure.Mesh.Bones)
            for (var shift = 0; shift < 32; shift += 8)
                if ((four >> shift & 255) >= figure.Bones.Length) throw new InvalidDataException("A point is tied to a bone that isn't there.");
    }

    static void Write(BinaryWriter writer, FigureMaterial material)
    {
        writer.Write(material.Name);
        writer.Write(material.Shader);
        writer.Write(material.Texture);
        // No picture is written as a list of no bytes, which ReadMaterial turns back into null.
        writer.WriteList(material.Picture ?? [], static (w, b) => w.Write(b));
        writer.Write(material.Color.ToRgba32());
        writer.Write(material.Camp.ToRgba32());
        writer.Write((byte)((material.TwoSided ? 1 : 0) | (material.IsCutOut ? 2 : 0)));
    }

    static FigureMaterial ReadMaterial(BinaryReader reader)
    {
        var material = new FigureMaterial { Name = reader.ReadString(), Shader = reader.ReadString(), Texture = reader.ReadString() };
        var picture = reader.ReadBytes(reader.ReadCount());
        var (color, camp, flags) = (reader.ReadUInt32(), reader.ReadUInt32(), reader.ReadByte());
        return material with
        {
            Picture = picture.Length > 0 ? picture : null, Color = Color.FromRgba32(color), Camp = Color.FromRgba32(camp),
            TwoSided = (flags & 1) != 0, IsCutOut = (flags & 2) != 0,
        };
    }

    static void Write(BinaryWriter writer, Mesh mesh)
    {
        writer.WritePacked(mesh.Positions);
        // A signed byte for each part, which suits normals of length 1: parts from -1 to 1 become
        // -127 to 127. ReadMesh normalizes instead of dividing by 127, which also restores the
        // length that rounding has changed.
        writer.WriteList(mesh.Normals, static (w, n) =>
        {
            w.Write((sbyte)MathF.Round(n.X * 127));
            w.Write((sbyte)MathF.Round(n.Y * 127));
            w.Write((sbyte)MathF.Round(n.Z * 127));
        });
        writer.WriteList(mesh.Uvs, static (w, uv) =>
        {
            w.Write((Half)uv.X);
            w.Write((Half)uv.Y);
        });
        writer.WriteList(mesh.Colors, static (w, color) => w.Write(color));
        writer.WriteList(mesh.Bones, static (w, bones) => w.Write(bones));
        writer.WriteList(mesh.Weights, static (w, weights) => w.Write(new Color(weights.X, weights.Y, weights.Z, weights.W).ToRgba32()));
        writer.WriteList(mesh.Parts, static (w, part) => w.WriteList(part, static (v, index) => v.Write7BitEncodedInt(index)));
    }

    static Mesh ReadMesh(BinaryReader reader)
    {
        var mesh = new Mesh
        {
            Positions = reader.ReadPacked(),
            Normals = reader.ReadList(static r => new Vector3(r.ReadSByte(), r.ReadSByte(), r.ReadSByte()).Normalized()),
            Uvs = reader.ReadList(static r => new Vector2((float)r.ReadHalf(), (float)r.ReadHalf())),
            Colors = reader.ReadList(static r => r.ReadUInt32()),
            Bones = reader.ReadList(static r => r.ReadUInt32()),
            Weights = reader.ReadList(static r =>
            {
                var weights = Color.FromRgba32(r.ReadUInt32()).ToVector();
                // Rounding to bytes can move the sum off 1, and this brings it back: stored bytes
                // 128, 128, 0, 0 give 0.5 and 0.5. The lower limit keeps four zeros at zero
                // instead of dividing by zero.
                return weights / MathF.Max(1e-3f, weights.X + weights.Y + weights.Z + weights.W);
            }),
            Parts = reader.ReadList(static r => r.ReadList(static v => v.Read7BitEncodedInt())),
        };
        mesh.FindBounds();
        return mesh;
    }

    static void Write(BinaryWriter writer, Clip clip)
    {
        writer.Write(clip.Name);
        writer.Write(clip.Length);
        writer.Write7BitEncodedInt(clip.Frames);
        writer.Write((byte)clip.Wrap);
        writer.WriteList(clip.Events, static (w, moment) =>
        {
            w.Write(moment.Time);
            w.Write(moment.Name);
        });
        writer.WriteList(clip.Tracks, static (w, track) =>
        {
            // Missing keys are written as an empty list and come back as an empty array, not as
            // null.
            w.WritePacked(track.Positions ?? []);
            w.WriteList(track.Rotations ?? [], static (v, q) => v.Write(q));
        });
    }

    static Clip ReadClip(BinaryReader reader)
    {
        var (name, length, frames, wrap) = (reader.ReadString(), reader.ReadSingle(), reader.Read7BitEncodedInt(), (WrapMode)reader.ReadByte());
        var events = reader.ReadList(static r => new ClipEvent(r.ReadSingle(), r.ReadString()));
        var tracks = reader.ReadList(static r => new BoneTrack(r.ReadPacked(), r.ReadList(static v => v.ReadQuaternion())));
        foreach (var track in tracks)
            if (!Fits(track.Positions.Length) || !Fits(track.Rotations.Length)) throw new InvalidDataException($"\"{name}\" has a bone with missing frames.");
        return new Clip(name, length, frames, tracks) { Wrap = wrap, Events = events };

        // A bone has no keys, a single one, or one for each frame: with 30 frames, 0, 1 and 30
        // pass and 29 does not.
        bool Fits(int keys) => keys is 0 or 1 || keys == frames;
    }

    static void Write(this BinaryWriter writer, Vector3 v)
    {
        writer.Write(v.X);
        writer.Write(v.Y);
        writer.Write(v.Z);
    }

    static Vector3 ReadVector3(this BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    /// <summary>
    /// Expects a rotation of length 1, whose parts lie from -1 to 1; a larger part would not fit
    /// into the short. ReadQuaternion doesn't divide by 32767, as normalizing removes a common
    /// factor.
    /// </summary>
    static void Write(this BinaryWriter writer, Quaternion q)
    {
        writer.Write((short)MathF.Round(q.X * short.MaxValue));
        writer.Write((short)MathF.Round(q.Y * short.MaxValue));
        writer.Write((short)MathF.Round(q.Z * short.MaxValue));
        writer.Write((short)MathF.Round(q.W * short.MaxValue));
    }

    static Quaternion ReadQuaternion(this BinaryReader reader) =>
        Quaternion.Normalize(new Quaternion(reader.ReadInt16(), reader.ReadInt16(), reader.ReadInt16(), reader.ReadInt16()));

    /// <summary>
    /// Puts the count, the box's low corner and its size as floats, then six bytes a point. In a
    /// box 2 m high a point 0.5 m up has the share 0.25 * 65535, rounded to 16384, and comes back
    /// as 0.500008. The larger the box, the coarser the steps.
    /// </summary>
    static void WritePacked(this BinaryWriter writer, Vector3[] points)
    {
        writer.Write7BitEncodedInt(points.Length);
        if (points.Length == 0) return;
        var box = Bounds.Empty;
        foreach (var point in points) box.Add(point);
        writer.Write(box.Min);
        writer.Write(box.Size);
        // A single point is the low corner itself and stays exact. The size is written all the
        // same, and ReadPacked reads it too.
        if (points.Length == 1) return;
        // A flat box has size 0 along an axis; the lower limit avoids dividing by it, and the
        // shares there are 0 as point and corner agree.
        var scale = new Vector3(ushort.MaxValue) / Vector3.Max(box.Size, new Vector3(1e-9f));
        foreach (var point in points)
        {
            var share = (point - box.Min) * scale;
            writer.Write((ushort)MathF.Round(share.X));
            writer.Write((ushort)MathF.Round(share.Y));
            writer.Write((ushort)MathF.Round(share.Z));
        }
    }

    static Vector3[] ReadPacked(this BinaryReader reader)
    {
        var count = reader.ReadCount();
        if (count == 0) return [];
        var (low, size) = (reader.ReadVector3(), reader.ReadVector3());
        if (count == 1) return [low];
        var points = new Vector3[count];
        for (var i = 0; i < count; i++)
            points[i] = low + size * (new Vector3(reader.ReadUInt16(), reader.ReadUInt16(), reader.ReadUInt16()) / ushort.MaxValue);
        return points;
    }

    static void WriteList<T>(this BinaryWriter writer, T[] items, Action<BinaryWriter, T> write)
    {
        writer.Write7BitEncodedInt(items.Length);
        foreach (var item in items) write(writer, item);
    }

    /// <summary>
    /// Nothing marks where an item ends, so read must take just the bytes that the writing side
    /// put; one byte more or less shifts all that follows.
    /// </summary>
    static T[] ReadList<T>(this BinaryReader reader, Func<BinaryReader, T> read)
    {
        var items = new T[reader.ReadCount()];
        for (var i = 0; i < items.Length; i++) items[i] = read(reader);
        return items;
    }

    // A count can't be larger than what is left of the file: a damaged one must not ask for gigabytes.
    static int ReadCount(this BinaryReader reader)
    {
        var count = reader.Read7BitEncodedInt();
        // The position is already past the count. An item in these lists takes at least one byte,
        // so comparing with the bytes left refuses no whole list, while a count of 500 with 300
        // bytes left fails before an array is made.
        if (count < 0 || count > MostItems || count > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new InvalidDataException("A list in the figure file is longer than the file.");
        return count;
    }
}
