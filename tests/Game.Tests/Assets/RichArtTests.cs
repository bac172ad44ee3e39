using System.Text;

namespace Bannerhall.Game.Tests;

/// <summary>The rich art is made beside the game, answers by the same names, and may appear at any time.</summary>
public sealed class RichArtTests() : GameTest(Options())
{
    static GameOptions Options()
    {
        var folder = Path.Combine(Path.GetTempPath(), "bannerhall-test-" + Guid.NewGuid().ToString("N"));
        return new GameOptions { DataFolder = folder, ContentFolder = folder + "/content", RichFolder = folder + "/rich" };
    }

    void Pack(string place, string bundle, params (string Name, string Text)[] assets)
    {
        var writer = new BundleWriter();
        foreach (var (name, text) in assets) writer.Add(name, Encoding.UTF8.GetBytes(text));
        var file = Path.Combine(game.Options.DataFolder, place == "rich" ? "rich/" + FigureFile.FormatName : place, "allAssets", bundle);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, writer.ToBytes());
    }

    static string? Read(string name) => ArtPacks.Current.Read(name) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    void Ship()
    {
        Pack("content", "art.uab", ("art/sounds.txt", "sound/sword\tart/sound/sword.wav\nsound/click\tart/sound/click.wav\n"), ("art/CREDITS", "the drawn"));
        Pack("content", "art/sound.uab", ("art/sound/sword.wav", "drawn sword"), ("art/sound/click.wav", "drawn click"));
        Pack("content", "combatunit/hero.uab", ("CombatUnit/hero.unit", ""));
    }

    void FinishRichArt()
    {
        Pack("rich", "rich.uab", ("rich/sounds.txt", "sound/sword\trich/sound/sword.ogg\n"), ("rich/CREDITS", "the rich"));
        Pack("rich", "rich/sound.uab", ("rich/sound/sword.ogg", "rich sword"));
        Pack("rich", "combatunit/hero.uab", ("CombatUnit/hero.unit", ""));
    }

    [Fact]
    public void The_richer_art_answers_and_the_drawn_one_fills_its_gaps()
    {
        Ship();
        FinishRichArt();
        ArtPacks.Current.Open();

        Assert.Equal("rich sword", Read("sound/sword"));
        Assert.Equal("drawn click", Read("sound/click"));
        Assert.StartsWith(PathUtil.richDataPath, PathUtil.CheckPath("combatunit/hero.uab"));
        Assert.StartsWith(PathUtil.streamingDataPath, PathUtil.CheckPath("combatunit/other.uab"));
        Assert.Contains("the rich", ArtPacks.Current.Credits);
    }

    [Fact]
    public void What_is_finished_while_the_game_runs_is_taken_up_though_the_making_rested_meanwhile()
    {
        Ship();
        ArtPacks.Current.Open();
        Assert.Equal("drawn sword", Read("sound/sword"));
        var progress = Path.Combine(game.Options.RichFolder, "progress");
        Directory.CreateDirectory(game.Options.RichFolder);
        File.WriteAllText(progress, "0.95 20 packing");
        new SceneObject("rich").Add<RichArtSign>();
        game.StepFor(2);
        File.SetLastWriteTimeUtc(progress, DateTime.UtcNow.AddHours(-1));      // the computer slept
        game.StepFor(2);
        File.SetLastWriteTimeUtc(progress, DateTime.UtcNow);
        game.StepFor(2);

        FinishRichArt();
        File.Delete(progress);
        game.StepFor(2);
        Assert.Equal("rich sword", Read("sound/sword"));
        Assert.StartsWith(PathUtil.richDataPath, PathUtil.CheckPath("combatunit/hero.uab"));
    }

    [Fact]
    public void What_an_update_brings_while_the_player_plays_is_there_when_it_is_asked_for_again()
    {
        Pack("content", "art.uab", ("art/sounds.txt", "sound/sword\tart/sound/sword.wav\n"));
        ArtPacks.Current.Open();
        Assert.Null(Read("sound/sword"));
        Assert.Equal([], ArtPacks.Current.ReadPicture("sound/sword")!);
        Ship();
        Assert.Equal("drawn sword", Read("sound/sword"));
    }

    [Fact]
    public void A_damaged_pack_is_not_waited_for_and_told_once()
    {
        Ship();
        File.WriteAllText(Path.Combine(game.Options.ContentFolder, "allAssets", "art", "sound.uab"), "damaged");
        ArtPacks.Current.Open();
        var told = 0;
        Log.Written += (_, _, _) => told++;
        Assert.Null(ArtPacks.Current.ReadPicture("sound/sword"));
        var atFirst = told;
        Assert.NotEqual(0, atFirst);
        Assert.Null(ArtPacks.Current.ReadPicture("sound/click"));
        Assert.Equal(atFirst, told);
    }

    [Fact]
    public void A_game_without_a_folder_for_it_looks_for_none()
    {
        using var plain = new RunningGame(new GameOptions { DataFolder = game.Options.DataFolder, ContentFolder = game.Options.ContentFolder });
        using var _ = plain.Enter();
        Ship();
        FinishRichArt();
        ArtPacks.Current.Open();
        Assert.Equal("drawn sword", Read("sound/sword"));
    }
}
