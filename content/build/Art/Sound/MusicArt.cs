/*
 * Turns each tune of a text file into a piece of sound that can go round without a seam. Read
 * hands the lines of a tune to Tune, which checks the heading and the signs at once but leaves the
 * rendering to a function kept in the Piece. When that runs, Play walks through each voice sign by
 * sign, and Strike adds the waves to one shared Recording.
 */
namespace Bannerhall.ContentBuilder;

/// <summary>Plays the tunes of music.txt.</summary>
static class MusicArt
{
    /// <summary>Half steps above the first note.</summary>
    static readonly Dictionary<char, int> scale = new() { ['1'] = 0, ['2'] = 2, ['3'] = 4, ['5'] = 7, ['6'] = 9 };

    public static IEnumerable<Piece> Read(string file) => RecipeLine.ReadParts(file, "tune").Select(Tune);

    static Piece Tune(RecipeLine[] lines)
    {
        if (lines[0].Words is not ["tune", var name, var beats, var pitch] || !float.TryParse(beats, out var tempo) || !float.TryParse(pitch, out var first))
            throw lines[0].Error("expected: tune, its name, beats a minute, and the pitch of 1 in hertz");
        // Lines of the same voice are joined in their order. ToArray runs Notes here, so a bad
        // sign is reported on reading and not when the sound is made.
        var parts = lines[1..].GroupBy(static line => line.Words[0])
            .ToDictionary(static part => part.Key, part => part.SelectMany(line => Notes(line, part.Key)).ToArray());
        var length = parts.Values.Max(static part => part.Length);
        foreach (var (voice, notes) in parts)
            if (notes.Length != length) throw lines[0].Error($"{voice} has {notes.Length} signs, the longest voice {length}");
        // A sign lasts half a beat, hence 30 and not 60: at 120 beats a minute a step is .25
        // seconds.
        return new Piece(name, "Sound", string.Join('\n', lines.Select(static line => line.Text)), ".wav", () => Play(parts, length, 30 / tempo, first));
    }

    static IEnumerable<string> Notes(RecipeLine line, string voice)
    {
        foreach (var word in line.Words.Skip(1))
        {
            if (word == "|") continue;
            var known = word is "." or "-" || (voice == "drum" ? word is "x" or "o" : scale.ContainsKey(word[0]) && word[1..]
                .All(static sign => sign is '\'' or ','));
            if (!known) throw line.Error($"\"{word}\" is no note");
            yield return word;
        }
    }

    static byte[] Play(Dictionary<string, string[]> parts, int length, float step, float first)
    {
        const float Tail = 3;
        var recording = new Recording(length * step + Tail);
        var random = new Random(1);
        foreach (var (voice, notes) in parts)
            for (var i = 0; i < length; i++)
            {
                if (notes[i] is "." or "-") continue;
                // Counts the dashes behind the note: "5 - -" is held for three steps.
                var held = 1;
                while (i + held < length && notes[i + held] == "-") held++;
                var strength = (i % 8 == 0 ? 1.12f : i % 4 == 0 ? 1 : .88f) + random.NextSingle() * .08f;
                var at = i * step + random.NextSingle() * .008f;       // nobody plays like a clock
                Strike(recording, voice, notes[i], at, held * step, strength, first);
            }
        // The order matters: Room fills the tail with echoes, Loop folds that tail over the start
        // and counts at the full rate, so Thin must come after it.
        return recording.Room(.35f).Loop(length * step).Thin().Wav(loudness: .1f, loops: true);
    }

    static void Strike(Recording recording, string voice, string note, float at, float held, float strength, float first)
    {
        // Drum signs are not in the scale, so they must leave before the lookup below.
        if (voice == "drum")
        {
            recording.Add(at, strength * (note == "x" ? .62f : .3f), Waves.Drum(note == "x" ? 62 : 104, .7f));
            return;
        }
        var octave = note.Count(static sign => sign == '\'') - note.Count(static sign => sign == ',');
        // With 1 at 220 hertz, "6," gives 220 * 2^(-1 + 9/12), about 185.
        var pitch = first * MathF.Pow(2, octave + scale[note[0]] / 12f);
        switch (voice)
        {
            case "zither": recording.Add(at, strength * .62f, Waves.Pluck(pitch, MathF.Max(1.6f, held + .8f), .55f, note.Length)); break;
            case "low": recording.Add(at, strength * .34f, Waves.Pluck(pitch, 1.5f, .3f, 7)); break;
            case "flute": recording.Add(at, strength * .2f, Waves.Flute(pitch, held + .08f)); break;
        }
    }
}
