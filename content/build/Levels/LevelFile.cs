using Google.Protobuf;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Writes all levels as the one protocol-buffer file that the client reads. The field numbers are the file's format:
/// they never change.
/// </summary>
public static class LevelFile
{
    public static byte[] Write(IEnumerable<LevelText> levels) => Message(file =>
    {
        foreach (var level in levels)
        {
            file.Add(1, Level(level));
            if (level.Path == level.Id && level.PathPoints.Count > 0) file.Add(2, Path(level));
        }
    });

    static byte[] Level(LevelText level) => Message(m =>
    {
        m.Add(1, level.Id);
        m.Add(2, level.Scene);
        m.Add(4, level.Path);
        foreach (var wave in level.Waves)
            m.Add(wave.Kind switch { "wave" => 5, "others" => 6, "guide" => 7, _ => 10 }, Wave(wave));
        m.Add(8, Heroes(level.Squad, level.Spacing));
        if (level.Helpers.Count > 0) m.Add(9, Heroes(level.Helpers, level.Spacing));
    });

    static byte[] Wave(LevelWave wave) => Message(m =>
    {
        m.Add(1, wave.Delay);
        m.Add(2, wave.Distance);
        foreach (var place in wave.Places)
            m.Add(3, Message(unit =>
            {
                unit.Add(1, place.Unit);
                unit.Add(2, place.X);
                unit.Add(3, place.Y);
                unit.Add(4, place.Z);
                unit.Add(5, place.Facing);
                unit.Add(6, place.Level);
            }));
    });

    static byte[] Heroes(List<LevelPlace> places, float spacing) => Message(m =>
    {
        foreach (var place in places)
            m.Add(1, Message(point =>
            {
                point.Add(1, place.X);
                point.Add(2, place.Y);
                point.Add(3, place.Z);
                point.Add(4, place.Facing);
            }));
        foreach (var place in places)
            if (place.Unit != 0) m.Add(2, place.Unit);
        m.Add(3, spacing);
    });

    static byte[] Path(LevelText level) => Message(m =>
    {
        m.Add(1, level.Id);
        m.Add(2, level.Scene);
        for (var i = 0; i < level.PathPoints.Count; i++)
        {
            var (place, number) = (level.PathPoints[i], i + 1);
            m.Add(4, Message(point =>
            {
                point.Add(1, number);
                point.Add(2, place.X);
                point.Add(3, place.Y);
                point.Add(4, place.Z);
                point.Add(5, place.Facing);
            }));
        }
    });

    static byte[] Message(Action<Fields> fill)
    {
        using var bytes = new MemoryStream();
        using (var output = new CodedOutputStream(bytes, leaveOpen: true)) fill(new Fields(output));
        return bytes.ToArray();
    }

    /// <summary>The fields of one message; a value that is 0 or empty is left out, as readers expect.</summary>
    readonly struct Fields(CodedOutputStream output)
    {
        public void Add(int number, int value)
        {
            if (value == 0) return;
            output.WriteTag(number, WireFormat.WireType.Varint);
            output.WriteInt32(value);
        }

        public void Add(int number, float value)
        {
            if (value == 0) return;
            output.WriteTag(number, WireFormat.WireType.Fixed32);
            output.WriteFloat(value);
        }

        public void Add(int number, string value)
        {
            if (value == "") return;
            output.WriteTag(number, WireFormat.WireType.LengthDelimited);
            output.WriteString(value);
        }

        public void Add(int number, byte[] message)
        {
            output.WriteTag(number, WireFormat.WireType.LengthDelimited);
            output.WriteBytes(ByteString.CopyFrom(message));
        }
    }
}
