/*
 * Checks the effects of the game, from their text files to what they show after some time. `All`
 * reads the files of the content folder into lines by name, and `EffectTemplates` turns a line or
 * its text into a template that can be instantiated. The first tests go through the real files,
 * while the later ones write tiny effects with `Make`, so that their numbers can be worked out by
 * hand. Particles are looked at only after `Simulate` has been called.
 */
using Bannerhall.ContentBuilder;

namespace Bannerhall.Engine.Tests;

public sealed class EffectTests : EngineTest
{
    /// <summary>
    /// Reads the files anew at each call. Every text goes in with its file name, because messages
    /// about mistakes start with that name.
    /// </summary>
    static SortedDictionary<string, UiLine> All() =>
        EffectFile.Read(Directory.GetFiles(Folders.Find("content/effects"), "*.effects")
            .Select(static file => (Path.GetFileName(file), File.ReadAllText(file))));

    static SceneObject Make(string text) => EffectTemplates.Read("test", text).Instantiate();

    [Fact]
    public void Every_effect_of_the_game_can_be_played()
    {
        var all = All();
        // Without a lower bound, a folder that yields no effects would pass, as the loop would
        // have nothing to check.
        Assert.True(all.Count >= 80);
        foreach (var (name, line) in all)
        {
            // The line is written to text and read back, so the writer is tested along with the
            // reader.
            var effect = EffectTemplates.Read(name, EffectFile.ToText(line)).Instantiate();
            var systems = effect.GetAllBelow<ParticleSystem>();
            game.StepFor(0.3);
            foreach (var system in systems) system.Simulate();
            Assert.True(systems.Any(static s => s.Particles.Length > 0) || effect.GetBelow<LineRenderer>() != null || effect.GetBelow<PointLight>() != null,
                $"{name} shows nothing");
            // Removed at once, so that effects don't pile up in the one game all rounds share.
            effect.DestroyNow();
        }
    }

    [Theory]
    [InlineData("shouji")]
    [InlineData("benpao")]
    [InlineData("dianji")]
    [InlineData("tx_suodingmubiao_1")]
    [InlineData("baoxiang_diaoluojinbi_shouji")]
    [InlineData("baoxiang_diaoluojingyan_shouji")]
    [InlineData("xiaobing/xiaobing_guanghuan_hong")]
    [InlineData("xiaobing/xiaobing_guanghuan_lv")]
    [InlineData("xiaobing/xiaobing_guanghuan_huang")]
    [InlineData("xiaobing/xiaobing_guanghuan_zi")]
    [InlineData("xiaobing_siwang")]
    public void Effects_that_the_game_asks_for_by_name_are_there(string name) => Assert.Contains(name, All().Keys);

    [Fact]
    public void The_click_marker_holds_particles_under_its_own_name() =>
        Assert.NotNull(EffectTemplates.Make("dianji", All()["dianji"]).FindDeep("dianji")!.Get<ParticleSystem>());

    /// <summary>
    /// Places are line and column, both counted from 1. In the second case four blanks,
    /// "particles", a blank, "x" and two blanks take 17 columns, so "sise" starts at 18. An unknown
    /// sprite is reported at the start of its part, in column 5.
    /// </summary>
    [Theory]
    [InlineData("effect a\n    particles x  sprite=nonsense", "(2,5)")]
    [InlineData("effect a\n    particles x  sise=2", "(2,18)")]
    [InlineData("effect a\n    particles x  size=big", "(2,18)")]
    [InlineData("effect a\n    sparkles x", "(2,5)")]
    [InlineData("effect a nothing", "(1,1)")]
    [InlineData("recipe r  main=ffffff\n    particles x  color=$mian\neffect a r", "(2,18)")]
    [InlineData("recipe r  main=ffffff\n    particles x\neffect a r  light=000000", "(3,13)")]
    public void A_mistake_is_told_with_its_place(string text, string place)
    {
        // Reading and making both stand inside, since a mistake may come to light in either step.
        var error = Assert.Throws<TemplateException>(() =>
        {
            foreach (var (name, line) in EffectFile.Read([("test.effects", text)])) EffectTemplates.Make(name, line);
        });
        Assert.StartsWith("test.effects" + place, error.Message);
    }

    [Fact]
    public void A_burst_plays_for_as_long_as_its_last_particle_and_its_speed_counts()
    {
        var system = Make("effect a\n particles p burst=5 life=1 speed=2").GetBelow<ParticleSystem>()!;
        game.StepFor(0.9);
        Assert.True(system.IsPlaying);
        system.Simulate();
        Assert.Equal(5, system.Particles.Length);
        // Speed 2 for 0.9 seconds gives a height of 1.8.
        Assert.Equal(1.8f, system.Particles[0].Position.Y, 0.1f);
        // 1.2 seconds in all are more than the life of 1, so the burst is over.
        game.StepFor(0.3);
        Assert.False(system.IsPlaying);

        // At speed 0 the effect's time stands still and it can't end. At speed 2, 0.6 seconds
        // count as 1.2, again past its life.
        system.PlaybackSpeed = 0;
        system.Play();
        game.StepFor(3);
        Assert.True(system.IsPlaying);
        system.PlaybackSpeed = 2;
        game.StepFor(0.6);
        Assert.False(system.IsPlaying);
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped_and_is_gone_when_cleared()
    {
        var system = Make("effect a\n particles p loop rate=20 life=0.5").GetBelow<ParticleSystem>()!;
        game.StepFor(5);
        system.Simulate();
        // 20 a second, each living 0.5 seconds, keep about 10 alive.
        Assert.InRange(system.Particles.Length, 7, 12);
        // Stop lets living particles finish: 0.2 seconds later some of their 0.5 remain. Clear
        // takes them away at once.
        system.Stop();
        game.StepFor(0.2);
        Assert.True(system.IsPlaying);
        system.Clear();
        Assert.False(system.IsPlaying);
    }

    [Fact]
    public void A_trail_is_as_long_as_its_time_and_hides_when_that_is_negative()
    {
        var trail = Make("effect a\n trail t time=0.5").GetBelow<TrailRenderer>()!;
        for (var i = 0; i < 60; i++)
        {
            trail.Transform.Position += new Vector3(0.1f, 0, 0);
            game.Step(1 / 30.0);
        }
        // The object moves in each frame, and 0.5 seconds hold 15 frames of 1/30, so about 15
        // points remain.
        Assert.InRange(trail.Count, 14, 17);
        trail.Time = -1;
        game.Step(1 / 30.0);
        Assert.Equal(0, trail.Count);
    }
}
