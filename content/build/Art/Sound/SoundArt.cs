/*
 * Builds short sound effects from layered waves, each from a recipe kept under its name in a
 * table. All turns the table into pieces, and a recipe runs only when the bytes of its piece are
 * asked for. A recipe starts a Recording, lays waves over each other with Add, mostly ends with
 * Room for the echo, and is then thinned and written as a file. Run, Shower, Ticks, Chimes and Win
 * build the patterns that repeat many notes, while Horn makes a single wave to be added like those
 * of Waves.
 */
using static Bannerhall.ContentBuilder.Waves;

namespace Bannerhall.ContentBuilder;

/// <summary>The sounds of the interface and of a plain battle.</summary>
static class SoundArt
{
    // Notes of the scale everything is tuned to.
    const float D4 = 293.7f, Fs4 = 370, A4 = 440, B4 = 493.9f, D5 = 587.3f, E5 = 659.3f, Fs5 = 740, A5 = 880, B5 = 987.8f, D6 = 1174.7f,
        Fs6 = 1480, A6 = 1760;

    /// <summary>
    /// The values are functions because Thin and Wav change a Recording in place, so each rendering
    /// needs a fresh one. Add takes the start in seconds, the strength and the wave. Strengths
    /// count only against each other within one sound, since Wav brings the whole to a set
    /// loudness: doubling them all changes next to nothing. The length given to Recording is final;
    /// waves and echoes that reach past it are cut. Room echoes just what was added before it. In
    /// "enter" the notes of Run fall at 0, .12 and .24, so the metal and the drum at .24 strike
    /// with the last one.
    /// </summary>
    static readonly Dictionary<string, Func<Recording>> all = new()
    {
        // Buttons and screens.
        ["click"] = () => new Recording(.22f).Add(0, .8f, Pluck(A5, .2f, .8f)).Add(0, .3f, Rush(.02f, 4000, 2000, 3, 1)),
        ["open"] = () => Run(.07f, .6f, D5, A5).Add(0, .25f, Rush(.2f, 800, 3600, 3, 2)).Room(.2f),
        ["close"] = () => Run(.07f, .55f, A5, D5).Add(0, .2f, Rush(.2f, 3000, 700, 3, 2)).Room(.15f),
        ["tab"] = () => new Recording(.2f).Add(0, .7f, Pluck(B5, .18f, .6f)).Add(0, .3f, Drum(220, .08f)),
        ["notice"] = () => new Recording(.8f).Add(0, .6f, Metal(Fs6, .7f, 7)).Add(.09f, .6f, Metal(A6, .7f, 7)).Room(.25f),
        ["pop"] = () => new Recording(.25f).Add(0, .8f, Slide(.09f, 420, 900, 1)).Add(.02f, .4f, Pluck(A5, .2f, .5f)),
        ["scroll"] = () => new Recording(.6f).Add(0, .8f, Rush(.45f, 1500, 3800, 1.6f, 31, .3f)).Add(.4f, .5f, Drum(180, .12f)),
        ["enter"] = () => Run(.12f, 2.2f, D4, A4, D5).Add(.24f, .8f, Metal(146, 1.8f, 1.8f)).Add(.24f, .7f, Drum(64, .8f)).Room(.45f),
        ["start"] = () => new Recording(1.9f).Add(0, .8f, Drum(82, .4f)).Add(.16f, .8f, Drum(82, .4f)).Add(.32f, 1.1f, Drum(58, 1))
            .Add(.32f, .6f, Metal(146, 1.4f, 2)).Room(.35f),

        // Money, goods and progress.
        ["coin"] = () => new Recording(.7f).Add(0, .6f, Metal(2100, .5f, 9)).Add(.07f, .8f, Metal(2800, .6f, 8)).Room(.15f),
        ["click.gold"] = () => new Recording(.5f).Add(0, .7f, Pluck(A5, .2f, .8f)).Add(.03f, .6f, Metal(2500, .4f, 10)).Room(.1f),
        ["coins"] = () => Shower(9),
        ["coins.many"] = () => Shower(20),
        ["buy"] = () => Shower(4).Add(.1f, .7f, Pluck(D6, .5f, .8f)),
        ["item"] = () => new Recording(.5f).Add(0, .6f, Pluck(D5, .3f, .7f)).Add(.06f, .7f, Pluck(A5, .4f, .8f)).Room(.15f),
        ["chest.ready"] = () => new Recording(.9f).Add(0, .6f, Drum(190, .1f)).Add(.1f, .6f, Drum(190, .1f)).Add(.2f, .6f, Metal(Fs6, .6f, 7)).Room(.2f),
        ["chest"] = () => Run(.06f, 1.7f, D5, A5, D6, Fs6).Add(0, .7f, Drum(130, .2f)).Add(0, .5f, Rush(.25f, 500, 1800, 2, 32, .2f))
            .Add(.2f, .35f, Metal(A6, 1.2f, 5)).Room(.35f),
        ["forge"] = () => new Recording(1.1f).Add(0, .9f, Metal(760, .5f, 10)).Add(0, .6f, Drum(110, .2f)).Add(.42f, 1, Metal(800, .6f, 9))
            .Add(.42f, .7f, Drum(110, .2f)).Room(.2f),
        ["forge.done"] = () => new Recording(1.6f).Add(0, 1, Metal(820, .6f, 8)).Add(0, .7f, Drum(100, .2f)).Add(.06f, .6f, Rush(.9f, 6500, 2800, 4, 33))
            .Add(.2f, .6f, Pluck(D6, 1, .8f)).Room(.3f),
        ["strengthen"] = () => new Recording(1).Add(0, .5f, Slide(.4f, 220, 660, .6f)).Add(.28f, .9f, Metal(1180, .6f, 8)).Add(.28f, .6f, Drum(105, .25f))
            .Room(.25f),
        ["train"] = () => new Recording(.8f).Add(0, .6f, Rush(.18f, 600, 3600, 2, 34, .3f)).Add(.15f, 1, Drum(98, .3f)).Add(.4f, .8f, Drum(98, .3f)).Room(.15f),
        ["resolve"] = () => new Recording(1.1f).Add(0, .8f, Rush(.9f, 5200, 500, 3, 35)).Add(0, .5f, Slide(.7f, 900, 240, 1.5f)).Room(.3f),
        ["pray"] = () => new Recording(2.2f).Add(0, .8f, Metal(440, 2, 2)).Add(.02f, .35f, Flute(D5, 1.4f)).Room(.5f),
        ["wheel"] = () => Ticks(18),
        ["reveal"] = () => new Recording(1.4f).Add(0, .7f, Rush(.4f, 400, 5000, 0, 36, .9f)).Add(.38f, .8f, Pluck(D6, .9f, .9f))
            .Add(.38f, .5f, Metal(A6, .9f, 5)).Room(.35f),
        ["equip"] = () => new Recording(.6f).Add(0, .6f, Rush(.09f, 1200, 3800, 2, 4)).Add(.07f, .8f, Metal(980, .45f, 11)).Add(.07f, .6f, Drum(120, .2f))
            .Room(.15f),
        ["levelup"] = () => Run(.085f, 2, D5, E5, A5, D6).Add(.26f, .35f, Metal(A6, 1.5f, 3.4f)).Add(.26f, .7f, Drum(82, .6f)).Room(.4f),
        ["levelup.big"] = () => Run(.085f, 3, D4, A4, D5, Fs5, A5, D6).Add(.42f, .8f, Metal(146, 2.2f, 1.5f)).Add(.42f, .9f, Drum(64, .9f))
            .Add(.42f, .35f, Metal(A6, 1.6f, 3)).Room(.45f),
        ["success"] = () => Run(.08f, 1.2f, A4, D5, Fs5).Add(.16f, .25f, Metal(Fs6, .9f, 5)).Room(.3f),
        ["error"] = () => new Recording(.45f).Add(0, .8f, Pluck(185, .3f, .2f)).Add(.1f, .8f, Pluck(174.6f, .3f, .2f)).Add(0, .4f, Drum(95, .2f)),
        ["reward"] = () => Run(.07f, 1.8f, D5, Fs5, A5, B5, D6).Add(.3f, .4f, Metal(D6 * 2, 1.2f, 5)).Add(.42f, .35f, Metal(A6 * 1.5f, 1, 6)).Room(.4f),
        ["reward.big"] = () => Run(.07f, 2.8f, D5, Fs5, A5, D6, Fs6, A6).Add(.35f, .8f, Metal(146, 2, 1.7f)).Add(.35f, .8f, Drum(70, .6f))
            .Add(.4f, .3f, Flute(D5, 1.4f)).Room(.45f),
        ["star"] = () => new Recording(1).Add(0, .5f, Rush(.12f, 900, 6000, 1, 5)).Add(.1f, .9f, Metal(D6, .8f, 6)).Add(.1f, .5f, Pluck(D6, .7f, .9f))
            .Add(.1f, .6f, Drum(140, .2f)).Room(.3f),
        ["draw"] = () => Run(.11f, 3, D4, A4, D5, E5, Fs5, A5).Add(.66f, .7f, Metal(146, 2.2f, 1.6f)).Add(.66f, .4f, Metal(A6, 1.6f, 3)).Room(.5f),
        ["gong"] = () => new Recording(3.4f).Add(0, 1, Metal(146, 3.2f, 1.1f)).Add(0, .5f, Drum(62, 1)).Room(.5f),
        ["win"] = () => Win(),
        ["lose"] = () => new Recording(4).Add(0, .9f, Drum(58, 1.2f)).Add(.1f, .6f, Pluck(B4, 1.4f, .4f)).Add(.55f, .6f, Pluck(A4, 1.4f, .4f))
            .Add(1, .6f, Pluck(Fs4, 1.4f, .4f)).Add(1.6f, .8f, Pluck(B4 / 2, 2.2f, .3f)).Add(1.6f, .3f, Flute(B4, 1.9f)).Add(1.6f, .6f, Metal(110, 2.2f, 1.6f))
                .Room(.5f),

        // Battle.
        ["swing"] = () => new Recording(.3f).Add(0, 1, Rush(.28f, 500, 5200, 3, 5, .3f)),
        ["sword"] = () => new Recording(.8f).Add(0, .5f, Rush(.1f, 900, 5200, 1, 6)).Add(.07f, .9f, Metal(1350, .6f, 8))
            .Add(.07f, .8f, Rush(.08f, 6000, 2500, 4, 7)).Add(.07f, .6f, Drum(130, .2f)).Room(.12f),
        ["clash"] = () => new Recording(1).Add(0, .9f, Metal(1130, .9f, 6)).Add(.02f, .6f, Metal(1710, .7f, 7)).Add(0, .9f, Rush(.07f, 7000, 3000, 4, 8))
            .Room(.2f),
        ["hit"] = () => new Recording(.4f).Add(0, 1, Drum(90, .35f)).Add(0, .7f, Rush(.12f, 1100, 300, 4, 9)),
        ["heavy"] = () => new Recording(1.1f).Add(0, 1, Drum(52, 1)).Add(0, .9f, Rush(.5f, 900, 120, 4, 10)).Add(.03f, .3f, Metal(420, .6f, 8)).Room(.25f),
        ["bow"] = () => new Recording(.5f).Add(0, .8f, Pluck(165, .25f, .3f)).Add(.02f, .8f, Rush(.35f, 4200, 1400, 3, 11)),
        ["arrow"] = () => new Recording(.35f).Add(0, .7f, Rush(.07f, 2400, 700, 3, 12)).Add(0, .9f, Drum(210, .16f)).Add(.02f, .3f, Pluck(310, .25f, .1f)),
        ["block"] = () => new Recording(.6f).Add(0, .8f, Metal(520, .5f, 11)).Add(0, .9f, Drum(150, .25f)).Room(.12f),
        ["cast.fire"] = () => new Recording(1.3f).Add(0, 1, Rush(1.2f, 300, 1500, 3, 13)).Add(0, .6f, Rush(.5f, 2600, 500, 3, 14)).Add(.08f, .7f, Drum(60, .7f))
            .Room(.3f),
        ["cast.ice"] = () => Chimes(2100, 1.17f, 8).Add(0, .5f, Rush(.5f, 7000, 3500, 4, 15)).Room(.4f),
        ["cast.thunder"] = () => new Recording(2.1f).Add(0, 1, Rush(.12f, 7500, 1800, 2, 16, .01f)).Add(.05f, 1.4f, Rush(1.9f, 420, 70, 4, 17))
            .Add(.05f, .8f, Drum(44, 1.3f)).Room(.35f),
        ["cast.wind"] = () => new Recording(1.1f).Add(0, 1, Rush(1, 500, 2600, 2.4f, 18, .35f)).Add(.2f, .6f, Rush(.8f, 2200, 700, 3, 19, .3f)).Room(.25f),
        ["cast.water"] = () => new Recording(1.1f).Add(0, .9f, Rush(.9f, 2600, 450, 3, 20, .12f)).Add(.1f, .4f, Slide(.12f, 420, 980, 2))
            .Add(.22f, .4f, Slide(.1f, 560, 1250, 2)).Add(.36f, .3f, Slide(.09f, 480, 1100, 2)).Room(.3f),
        ["cast.earth"] = () => new Recording(1.3f).Add(0, 1.2f, Rush(1.1f, 500, 90, 3, 21)).Add(0, 1, Drum(48, .9f)).Add(.16f, .7f, Drum(66, .5f))
            .Add(.3f, .5f, Drum(58, .5f)),
        ["cast.poison"] = () => new Recording(.9f).Add(0, .5f, Slide(.2f, 240, 120, 1)).Add(.12f, .5f, Slide(.18f, 320, 150, 1))
            .Add(.26f, .5f, Slide(.2f, 260, 110, 1)).Add(0, .7f, Rush(.8f, 1500, 3000, 3, 22, .2f)).Room(.25f),
        ["cast.holy"] = () => Run(.06f, 1.8f, A5, D6, Fs6, A6).Add(0, .5f, Flute(D5, 1.1f)).Add(0, .4f, Flute(A5, 1.1f)).Room(.5f),
        ["cast.shadow"] = () => new Recording(1.5f).Add(0, .8f, Slide(1.3f, 220, 62, 1.6f)).Add(0, .6f, Slide(1.3f, 233, 66, 1.6f))
            .Add(0, .7f, Rush(1.2f, 300, 1100, 2, 23, .5f)).Room(.45f),
        ["heal"] = () => Run(.1f, 1.7f, D5, Fs5, A5, D6).Add(0, .3f, Flute(A4, 1)).Add(.3f, .3f, Metal(A6, 1.1f, 5)).Room(.5f),
        ["buff"] = () => new Recording(1).Add(0, .5f, Slide(.5f, 290, 880, 1)).Add(.3f, .6f, Pluck(A5, .6f, .8f)).Add(.3f, .4f, Metal(D6, .6f, 7)).Room(.3f),
        ["debuff"] = () => new Recording(.9f).Add(0, .7f, Slide(.6f, 620, 160, 1.4f)).Add(.05f, .5f, Slide(.6f, 655, 150, 1.4f)).Room(.25f),
        ["death"] = () => new Recording(.9f).Add(0, .8f, Slide(.4f, 190, 70, 2)).Add(.12f, 1, Drum(64, .5f)).Add(.1f, .6f, Rush(.3f, 800, 200, 3, 24))
            .Room(.15f),
        ["shield"] = () => new Recording(1.1f).Add(0, .5f, Slide(.35f, 240, 480, .5f)).Add(.1f, .7f, Metal(620, .8f, 6)).Add(.1f, .4f, Flute(A4, .7f))
            .Room(.35f),
        ["howl"] = () => new Recording(1.7f).Add(0, .7f, Slide(.45f, 250, 520, 0)).Add(.42f, .8f, Slide(1.1f, 520, 330, 1.4f))
            .Add(0, .25f, Rush(1.4f, 700, 900, 1, 37, .3f)).Room(.5f),
        ["horn"] = () => new Recording(2.3f).Add(0, 1, Horn(146.8f, .7f)).Add(.65f, 1, Horn(220, 1.5f)).Room(.5f),
        ["drum"] = () => new Recording(1.3f).Add(0, 1, Drum(62, 1.2f)).Room(.4f),
        ["ultimate"] = () => new Recording(2.4f).Add(0, .7f, Rush(.55f, 300, 5200, 0, 25, .9f)).Add(.5f, 1, Drum(46, 1.4f))
            .Add(.5f, .8f, Metal(220, 1.6f, 2.4f)).Add(.5f, .9f, Rush(.9f, 3200, 200, 4, 26, .01f)).Room(.45f),
    };

    /// <summary>
    /// Select is lazy, and the inner function puts the rendering off further, so listing the pieces
    /// makes no sound. Thin must come before Wav, which writes the halved rate into the header. Wav
    /// is called without loops, so it fades the first .002 and the last .04 seconds; this softens
    /// the end of a wave that was cut by the length of its Recording.
    /// </summary>
    public static IEnumerable<Piece> All() => all.Select(static sound =>
        new Piece($"sound/{sound.Key}", "Sound", "", ".wav", () => sound.Value().Thin().Wav()));

    /// <summary>Plucked notes one after the other.</summary>
    static Recording Run(float step, float seconds, params float[] notes)
    {
        var recording = new Recording(seconds);
        // Each note is a little stronger than the one before (.55, .65, .75) and is given just the
        // time that is left, so that they all ring out together. With a step of .07 and .6
        // seconds, the second note starts at .07 and gets .53. The last start, step times the
        // number of notes less one, must therefore stay below seconds.
        for (var i = 0; i < notes.Length; i++) recording.Add(i * step, .55f + .1f * i, Pluck(notes[i], seconds - i * step, .75f, i + 1));
        // Returned without Room, so that callers can add more layers first and one echo covers
        // them all.
        return recording;
    }

    static Recording Shower(int coins)
    {
        // The fixed seed gives the same coins on each build. Every coin takes its numbers in the
        // same order, so a shower of 20 begins with the very coins of a shower of 9.
        var (random, recording) = (new Random(3), new Recording(1.1f));
        // The shift of up to .03 is smaller than the step of .055, so coins never overtake each
        // other. The twentieth starts between 1.045 and 1.075 seconds, just inside the recording;
        // a further one would fall at its end and not be heard.
        for (var i = 0; i < coins; i++)
            recording.Add(i * .055f + random.NextSingle() * .03f, .4f + random.NextSingle() * .4f, Metal(1900 + random.Next(1400), .4f, 12));
        // The echo is already laid here, so what a caller adds afterwards, like the pluck in
        // "buy", stays dry.
        return recording.Room(.15f);
    }

    /// <summary>A wheel that runs out.</summary>
    static Recording Ticks(int count)
    {
        var recording = new Recording(2.4f);
        // The power above 1 widens the gaps as the wheel slows. With 18 ticks the second comes
        // after .016 seconds, while the last two, at about 1.80 and 2.00, lie .2 apart. The cast
        // to float is needed, as whole numbers would divide to 0 and put all ticks at the start.
        // The pitch changes between 330 and 390 from tick to tick.
        for (var i = 0; i < count; i++) recording.Add(2.2f * MathF.Pow(i / (float)count, 1.7f), .7f, Drum(330 + i % 2 * 60, .05f));
        return recording.Room(.1f);
    }

    static Recording Chimes(float first, float step, int count)
    {
        var recording = new Recording(1.4f);
        // The pitch climbs by the factor step for five notes and then starts again: from 2100 with
        // 1.17 it goes 2100, 2457, 2875, 3363, 3935 and back to 2100. Callers add the echo
        // themselves.
        for (var i = 0; i < count; i++) recording.Add(i * .035f, .5f, Metal(first * MathF.Pow(step, i % 5), .7f, 9));
        return recording;
    }

    static Recording Win()
    {
        var recording = new Recording(4.2f);
        // Each note is doubled by a softer one at half the frequency, an octave below.
        foreach (var (at, note) in new[] { (0f, D5), (.18f, D5), (.36f, E5), (.54f, A5), (.9f, Fs5), (1.08f, A5), (1.35f, D6) })
            recording.Add(at, .7f, Pluck(note, 1.6f, .8f)).Add(at, .35f, Pluck(note / 2, 1.4f, .6f, 2));
        // The drum follows the starts of the tune but leaves out .18, the quick repeat of the
        // first note. A change to the times above has to be made here too.
        foreach (var at in new[] { 0f, .36f, .54f, .9f, 1.08f, 1.35f }) recording.Add(at, .8f, Drum(72, .5f));
        // The long tones enter with the last note at 1.35. The longest asks for 2.6 seconds and so
        // ends near 3.95, within the 4.2 of the recording.
        return recording.Add(1.35f, .35f, Flute(D5, 1.9f)).Add(1.35f, .3f, Flute(A5, 1.9f)).Add(1.35f, .8f, Metal(146, 2.6f, 1.3f)).Room(.45f);
    }

    static float[] Horn(float pitch, float seconds)
    {
        // Counted at the full rate, because Add lays waves down sample for sample.
        var result = new float[(int)(seconds * Rate)];
        for (var i = 0; i < result.Length; i++)
        {
            var time = i / (float)Rate;
            // Rises over the first .12 seconds and falls over the last .2. Time stays below
            // seconds, so swell is never negative, which the broken powers below depend on. A tone
            // shorter than .32 seconds would not reach full strength.
            var swell = MathF.Min(1, time / .12f) * MathF.Min(1, (seconds - time) / .2f);
            // Eight partials, each weaker in proportion to its number. The power makes the high
            // ones come later and leave sooner: at a swell of .25 the first stands at .5 of its
            // strength and the eighth at .004, so the tone brightens as it grows.
            for (var partial = 1; partial < 9; partial++)
                result[i] += MathF.Sin(MathF.Tau * pitch * partial * time) * MathF.Pow(swell, partial * .5f) * .4f / partial;
        }
        return result;
    }
}
