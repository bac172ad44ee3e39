namespace Bannerhall.Game.Tests;

public class SoundTests
{
    static readonly byte[] second = Silence(1);

    /// <summary>A WAV file of nothing: 8000 bytes a second.</summary>
    static byte[] Silence(int seconds)
    {
        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        var length = 8000 * seconds;
        file.Write("RIFF"u8); file.Write(36 + length); file.Write("WAVEfmt "u8); file.Write(16);
        file.Write((short)1); file.Write((short)1); file.Write(8000); file.Write(8000); file.Write((short)1); file.Write((short)8);
        file.Write("data"u8); file.Write(length); file.Write(new byte[length]);
        return bytes.ToArray();
    }

    static SoundCfg Row(int id, int playtype = 0, int group = 0, bool loop = false) =>
        new() { id = id, playtype = playtype, replacetype = group, loop = loop, volume = 1 };

    [Fact]
    public void Sounds_take_turns_by_their_groups()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var (channel, clip) = (new Effect2DSound(), new AudioClip("clip", second));
        Assert.NotSame(channel.Play(Row(1), clip), channel.Play(Row(1), clip));
        var once = channel.Play(Row(2, playtype: 1), clip);
        game.StepFor(0.5);
        Assert.Same(once, channel.Play(Row(2, playtype: 1), clip));
        Assert.Equal(0, once!.Time);

        channel.Play(Row(3, group: 5), clip);
        channel.Play(Row(4, group: 5), clip);
        Assert.False(channel.IsPlaying(3));
        Assert.Null(channel.Play(Row(4, group: 5), clip));
        game.StepFor(1.1);
        channel.Update();
        Assert.False(channel.IsPlaying(4) || channel.IsPlaying(1));
    }

    [Fact]
    public void What_comes_while_the_channel_is_mute_is_lost_but_music_waits()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var clip = new AudioClip("clip", second);
        var (channel, music) = (new Effect2DSound { mute = true }, new BGSound { mute = true });
        Assert.Null(channel.Play(Row(1), clip));
        var source = music.Play(Row(2), clip)!;
        Assert.True(source is { IsPlaying: true, Mute: true });
        music.mute = false;
        Assert.False(source.Mute);
        music.Stop();
        music.Play(Row(2), clip);
        Assert.True(source.IsPlaying);
    }
}

public sealed class TapSoundTests : ScreenTest
{
    [Fact]
    public void A_tap_that_asks_for_no_other_sound_has_its_own() => Assert.NotNull(ZAD.CfgDataMgr.GetSoundCfg(Listener.UsualSound));
}
