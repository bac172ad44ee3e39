namespace Bannerhall.Engine;

/// <summary>A sound as it came from its file: WAV, OGG Vorbis or MP3, told by its content and not by its name.</summary>
public sealed class AudioClip(string name, byte[] bytes)
{
    float length = -1;

    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;

    /// <summary>Seconds, read from the file's own headers; 0 when they can't be.</summary>
    public float Length => length >= 0 ? length : length = SoundFile.LengthOf(Bytes);

    public override string ToString() => Name;
}
