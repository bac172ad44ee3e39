namespace Bannerhall.ContentBuilder;

/// <summary>Waves laid over each other, then made fit for a loudspeaker: no constant part, soft ends, even loudness.</summary>
sealed class Recording(float seconds)
{
    const float FadeIn = .002f, FadeOut = .04f;

    float[] samples = new float[(int)(seconds * Waves.Rate)];
    int rate = Waves.Rate;

    public Recording Add(float at, float loudness, float[] wave)
    {
        var start = (int)(at * Waves.Rate);
        for (var i = 0; i < wave.Length && start + i < samples.Length; i++) samples[start + i] += wave[i] * loudness;
        return this;
    }

    /// <summary>Four echoes that come back at lengths without a common measure.</summary>
    public Recording Room(float wet)
    {
        var echo = new float[samples.Length];
        foreach (var (delay, back) in new[] { (1557, .80f), (1617, .79f), (1491, .81f), (1422, .82f) })
        {
            var loop = new float[delay];
            for (var i = 0; i < samples.Length; i++)
            {
                var heard = loop[i % delay];
                loop[i % delay] = samples[i] + heard * back;
                echo[i] += heard * .25f;
            }
        }
        for (var i = 0; i < samples.Length; i++) samples[i] += echo[i] * wet;
        return this;
    }

    /// <summary>Lays what sounds after the end over the beginning, so that the piece can go round for ever.</summary>
    public Recording Loop(float length)
    {
        var end = (int)(length * Waves.Rate);
        var loop = samples[..end];
        for (var i = end; i < samples.Length; i++) loop[(i - end) % end] += samples[i];
        samples = loop;
        return this;
    }

    /// <summary>Half the samples: enough for instruments, and half the size.</summary>
    public Recording Thin()
    {
        var half = new float[samples.Length / 2];
        for (var i = 0; i < half.Length; i++) half[i] = (samples[i * 2] + samples[i * 2 + 1]) / 2;
        (samples, rate) = (half, rate / 2);
        return this;
    }

    /// <param name="loudness">How loud the piece is on the whole. Peaks above what a file can hold are bent, not cut.</param>
    /// <param name="loops">A loop must not fade at its ends.</param>
    public byte[] Wav(float loudness = .13f, bool loops = false)
    {
        var middle = samples.Average();
        for (var i = 0; i < samples.Length; i++) samples[i] -= middle;
        if (!loops) Fade();
        var gain = loudness / MathF.Sqrt(samples.Average(static sample => sample * sample));

        const int Header = 36, SampleSize = 2;
        var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(Header + samples.Length * SampleSize);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);         // plain samples
        writer.Write((short)1);         // one channel
        writer.Write(rate);
        writer.Write(rate * SampleSize);
        writer.Write((short)SampleSize);
        writer.Write((short)(SampleSize * 8));
        writer.Write("data"u8);
        writer.Write(samples.Length * SampleSize);
        foreach (var sample in samples) writer.Write((short)(MathF.Tanh(sample * gain) * short.MaxValue));
        return file.ToArray();
    }

    void Fade()
    {
        var (start, end) = ((int)(FadeIn * rate), Math.Min(samples.Length / 2, (int)(FadeOut * rate)));
        for (var i = 0; i < start; i++) samples[i] *= i / (float)start;
        for (var i = 0; i < end; i++) samples[^(i + 1)] *= i / (float)end;
    }
}
