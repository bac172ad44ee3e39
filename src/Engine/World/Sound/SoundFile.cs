using System.Buffers.Binary;

namespace Bannerhall.Engine;

/// <summary>Reads just enough of sound files to know what they are and how long they play.</summary>
public static class SoundFile
{
    /// <summary>".wav", ".ogg" or ".mp3".</summary>
    public static string ExtensionOf(ReadOnlySpan<byte> file) =>
        file.StartsWith("RIFF"u8) ? ".wav" : file.StartsWith("OggS"u8) ? ".ogg" : ".mp3";

    public static float LengthOf(ReadOnlySpan<byte> file) => ExtensionOf(file) switch
    {
        ".wav" => Wav(file),
        ".ogg" => Ogg(file),
        _ => Mp3(file),
    };

    static float Wav(ReadOnlySpan<byte> file)
    {
        var bytesPerSecond = 0u;
        for (var at = 12; at + 8 <= file.Length;)
        {
            var size = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]);
            if (file[at..].StartsWith("fmt "u8) && at + 20 <= file.Length) bytesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 16)..]);
            if (file[at..].StartsWith("data"u8)) return bytesPerSecond == 0 ? 0 : MathF.Min(size, file.Length - at - 8) / bytesPerSecond;
            if (size > int.MaxValue / 2) return 0;
            at += 8 + (int)size + (int)(size & 1);
        }
        return 0;
    }

    // The last page's position counts samples; the rate stands in the first packet.
    static float Ogg(ReadOnlySpan<byte> file)
    {
        var head = file.IndexOf("vorbis"u8);
        var last = file.LastIndexOf("OggS"u8);
        if (head < 0 || head + 15 > file.Length || last + 14 > file.Length) return 0;
        var rate = BinaryPrimitives.ReadUInt32LittleEndian(file[(head + 11)..]);
        var samples = BinaryPrimitives.ReadInt64LittleEndian(file[(last + 6)..]);
        return rate == 0 || samples < 0 ? 0 : (float)(samples / (double)rate);
    }

    // Near enough for a file of even bit rate; one frame is read.
    static float Mp3(ReadOnlySpan<byte> file)
    {
        ReadOnlySpan<short> rates = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320, 0];
        var start = 0;
        if (file.StartsWith("ID3"u8) && file.Length > 10) start = 10 + (file[6] << 21 | file[7] << 14 | file[8] << 7 | file[9]);
        for (var at = start; at + 4 < file.Length; at++)
        {
            if (file[at] != 0xFF || (file[at + 1] & 0xFE) != 0xFA) continue;
            var kilobits = rates[file[at + 2] >> 4];
            return kilobits == 0 ? 0 : (file.Length - at) / (kilobits * 125f);
        }
        return 0;
    }
}
