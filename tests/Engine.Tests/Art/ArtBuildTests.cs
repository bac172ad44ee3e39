/*
 * Tests the building of art on small inputs written into a temporary folder: which pieces are made
 * again, how names without a drawing are resolved and reported, and whether distances, sounds and
 * tunes come out right. The sound tests judge the finished samples, which Samples unpacks from the
 * WAV bytes, and not the way they were made. xUnit creates the class anew for each test case, so
 * no case sees another's files, and Dispose removes them.
 */
using System.Text;
using Bannerhall.ContentBuilder;

namespace Bannerhall.Engine.Tests;

using Picture = Bannerhall.ContentBuilder.Picture;

public sealed class ArtBuildTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("art").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string Write(string name, string text)
    {
        var file = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return file;
    }

    /// <summary>
    /// The recipe is also the content, so a test can read from the finished file which recipe made
    /// it.
    /// </summary>
    static Piece Piece(string name, string folder, string recipe) => new(name, folder, recipe, ".bin", () => Encoding.UTF8.GetBytes(recipe));

    static Picture Drawn(string name) => new(name, "Items", "", 8, 8, Picture.NoBorder, static _ => { });

    [Fact]
    public void Only_pieces_whose_recipe_or_code_changed_are_made_again()
    {
        // Two steps up from code/Drawing/Pen.cs lead to code, the root under which the pieces'
        // folders A and B lie.
        var sources = Path.GetDirectoryName(Path.GetDirectoryName(Write("code/Drawing/Pen.cs", "pen")))!;
        Write("code/A/A.cs", "a");
        Write("code/B/B.cs", "b");
        int Made(params Piece[] pieces)
        {
            // A new Workshop each time has only the cache folder to go by, so the counts show what
            // is remembered on the disk and not in memory.
            var workshop = new Workshop(sources, Path.Combine(folder, "cache"));
            workshop.Make(pieces, Path.Combine(folder, "staged"));
            workshop.Tidy();
            return workshop.Made;
        }

        Piece[] first = [Piece("one", "A", "1"), Piece("two", "A", "2"), Piece("three", "B", "3")];
        Assert.Equal(3, Made(first));
        Assert.Equal(0, Made(first));

        Assert.Equal(1, Made(Piece("one", "A", "1"), Piece("two", "A", "changed"), Piece("three", "B", "3")));
        Assert.Equal("changed", File.ReadAllText(Path.Combine(folder, "staged", "art", "two.bin")));

        // Only "three" comes from folder B, so one piece is made again. Pen.cs below belongs to no
        // piece's own folder, yet a change there makes all three again.
        Write("code/B/B.cs", "better");
        Assert.Equal(1, Made(Piece("one", "A", "1"), Piece("two", "A", "changed"), Piece("three", "B", "3")));
        Write("code/Drawing/Pen.cs", "finer");
        Assert.Equal(3, Made(Piece("one", "A", "1"), Piece("two", "A", "changed"), Piece("three", "B", "3")));
    }

    [Fact]
    public void Names_that_nobody_has_drawn_are_listed_and_look_like_their_kind()
    {
        Write("tables/goods.tsv", "# goods\nid:int\tname:text\ticon:text\n1\tsword\titem/sword\n2\tbook\titem/book.7\n3\ttea\ttea\n");
        Write("ui/Bag.ui", "screen Bag\n  a_sp pic=frame_of_old\n  b_sp pic=~\"nothing/here\"\n");
        // "item/book.7" fits both patterns and gets the longer one. It is still reported, with
        // what it looks like, while "frame_of_old" has an alias of its own and isn't. "tea" fits
        // nothing, so its line names no likeness.
        var names = new Names(Write("aliases.txt", "frame_of_old item/sword\nitem/* item/sword\nitem/book* item/book   # the longer beginning wins\n"));
        var pictures = names.Complete([Drawn("item/sword"), Drawn("item/book")]);

        var missing = names.FillGaps(pictures, new Dictionary<string, Piece>(), folder);

        Assert.Equal("item/sword", pictures["frame_of_old"].Name);
        Assert.Equal("item/book", pictures["item/book.7"].Name);
        Assert.Equal(
            [$"item/book.7\t{Path.Combine("tables", "goods.tsv")}(4)\tlooks like item/book", $"tea\t{Path.Combine("tables", "goods.tsv")}(5)",
                $"nothing/here\t{Path.Combine("ui", "Bag.ui")}(3)"],
            missing);
    }

    [Theory]
    [InlineData("a b\na c", "listed twice")]
    [InlineData("a", "expected a name")]
    [InlineData("\n\nbad nowhere", "(3,1)")]
    public void A_slip_in_the_names_is_found_with_its_place(string text, string expected)
    {
        // Reading and checking both stand inside the lambda, so either may report the slip. The
        // third text is well formed, but its target is in neither of the empty dictionaries; its
        // place shows that blank lines count.
        var error = Assert.Throws<ContentException>(() =>
            new Names(Write("aliases.txt", text)).Check(new Dictionary<string, Picture>(), new Dictionary<string, Piece>()));
        Assert.Contains(expected, error.Message);
    }

    [Fact]
    public void Distances_are_exact()
    {
        const int Side = 24;
        var random = new Random(4);
        // The fixed seed gives the same goals each time, about 14 among 576 cells. Cell i lies at
        // column i % 24 and row i / 24, so 50 is column 2, row 2; the field is compared with a
        // plain search through all goals.
        var goals = Enumerable.Range(0, Side * Side).Where(_ => random.Next(40) == 0).ToHashSet();
        var field = DistanceField.To(goals.Contains, Side);
        for (var i = 0; i < field.Length; i++)
            Assert.Equal(goals.Min(goal => MathF.Sqrt(MathF.Pow(goal % Side - i % Side, 2) + MathF.Pow(goal / Side - i / Side, 2))), field[i], 3);
    }

    [Fact]
    public void Every_sound_begins_and_ends_in_silence_and_has_no_constant_part()
    {
        Parallel.ForEach(SoundArt.All(), static sound =>
        {
            var samples = Samples(sound.Make());
            // The cast to int matters: Math.Abs throws for the lowest short, -32768, which has no
            // positive counterpart.
            Assert.True(Math.Abs((int)samples[0]) < 40 && Math.Abs((int)samples[^1]) < 40, $"{sound.Name} clicks: {samples[0]}, {samples[^1]}");
            Assert.True(Math.Abs(samples.Average(static s => (double)s)) < 130, $"{sound.Name} has a constant part");
            // The root of the mean square measures loudness; 2000 to 6000 is about 6 to 18 percent
            // of the full range of 16 bits.
            Assert.InRange(Math.Sqrt(samples.Average(static s => (double)s * s)), 2000, 6000);      // all about as loud
        });
    }

    [Fact]
    public void A_tune_goes_round_without_a_step()
    {
        var tune = Assert.Single(MusicArt.Read(Write("music.txt", "tune music/test 120 440\nzither | 1 - 3 5 6 - 5 -\nflute | 1' - - - 6 - - -\n")));
        var samples = Samples(tune.Make());
        Assert.Equal(2.0, samples.Length / 22050.0, 2);
        // The largest step between neighbours inside the tune is the measure: the jump from the
        // last sample back to the first may not exceed it, or the loop would click.
        var usual = Enumerable.Range(1, samples.Length - 1).Max(i => Math.Abs(samples[i] - samples[i - 1]));
        Assert.True(Math.Abs(samples[0] - samples[^1]) <= usual);
    }

    [Theory]
    [InlineData(146.8f, .2f)]
    [InlineData(440, .55f)]
    [InlineData(1174.7f, .8f)]
    public void A_string_sounds_its_note(float pitch, float bright)
    {
        var wave = Waves.Pluck(pitch, .6f, bright);
        // A wave multiplied by itself shifted gives its largest sum when the shift is a whole
        // number of periods. The sum begins at sample 4000, past the pluck itself.
        double Likeness(int lag) => Enumerable.Range(4000, 8000).Sum(i => (double)wave[i] * wave[i + lag]);

        // Over ten periods a sample more or less no longer matters.
        var expected = 10 * Waves.Rate / pitch;
        // The search covers about 3 percent on either side of ten periods, which keeps out nine
        // and eleven, since they would match nearly as well.
        var best = Enumerable.Range((int)(expected * .97f), (int)(expected * .06f) + 2).MaxBy(Likeness);
        Assert.InRange(best / expected, .996f, 1.004f);
    }

    static short[] Samples(byte[] wav)
    {
        Assert.Equal("RIFF", Encoding.ASCII.GetString(wav, 0, 4));
        // The samples must begin right after a header of 44 bytes, whose last four hold their
        // length. Each sample takes two bytes, so 44 + i * 2 finds number i.
        Assert.Equal(wav.Length - 44, BitConverter.ToInt32(wav, 40));
        return [.. Enumerable.Range(0, (wav.Length - 44) / 2).Select(i => BitConverter.ToInt16(wav, 44 + i * 2))];
    }
}
