using System.Buffers.Binary;

namespace Bannerhall.Engine.Tests;

public sealed class SoundTests : EngineTest
{
    /// <summary>Silence of some seconds as a WAV file.</summary>
    static AudioClip Silence(float seconds)
    {
        var file = new byte[44 + (int)(8000 * seconds)];
        "RIFF"u8.CopyTo(file);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), 8000);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), file.Length - 44);
        return new AudioClip("silence.mp3", file);
    }

    [Fact]
    public void A_sound_ends_by_itself_and_a_loop_does_not()
    {
        var clip = Silence(1.5f);
        Assert.Equal(1.5f, clip.Length, 0.01f);
        var source = new SceneObject("source").Add<AudioSource>();
        source.Clip = clip;
        source.Play();
        game.Clock.Scale = 0;      // sound runs in real time
        game.StepFor(1);
        Assert.Equal((true, 1f), (source.IsPlaying, MathF.Round(source.Time, 3)));
        source.Pause();
        game.StepFor(1);
        Assert.Equal((false, 1f), (source.IsPlaying, MathF.Round(source.Time, 3)));
        source.Play();
        game.StepFor(0.6);
        Assert.Equal((false, 0f), (source.IsPlaying, source.Time));

        source.Loop = true;
        source.Play();
        game.StepFor(4);
        Assert.True(source.IsPlaying);
    }

    [Theory]
    [InlineData(new byte[0])]
    [InlineData(new byte[] { (byte)'R', (byte)'I', (byte)'F', (byte)'F', 1, 2, 3 })]
    [InlineData(new byte[] { (byte)'O', (byte)'g', (byte)'g', (byte)'S', 0 })]
    public void A_broken_file_has_no_length(byte[] file) => Assert.Equal(0, SoundFile.LengthOf(file));
}
