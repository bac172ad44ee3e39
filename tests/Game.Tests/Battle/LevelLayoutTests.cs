using Bannerhall.ContentBuilder;
using Google.Protobuf;

namespace Bannerhall.Game.Tests;

public class LevelLayoutTests
{
    const string Village = """
        level 101  scene village      # a comment
        squad  spacing 2.5
          50 0 12  facing 90
        helpers
          1001  52 0 14
        path
          50 0 16  facing 180
          45 0.5 18
        wave  distance 11  delay 2
          5001  40 0 20  facing -45  level 3
        others  distance 4
          5002  50 0 11  level 1
        guide
          5003  50 0 11  level 1
        plot
          5004  50 0 11  level 1
        """;

    static JSCMapDataConfig Build(params string[] levels) =>
        LevelLayoutFile.Read(LevelFile.Write(levels.Select(static l => LevelText.Parse(l, "x.level"))));

    [Fact]
    public void An_authored_level_reaches_the_client_whole()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var store = LevelConfigManager.Use(Build(Village, "level 102 scene hill\nsquad\n  1 0 1\npath 101"));
        Assert.True(LevelConfigManager.inited);

        var level = store.GetLevelConfigByID(101)!;
        Assert.Equal(("village", 1, 1), (level.resName, store.GetTotalRounds(101), store.GetTotalOtherRounds(101)));
        Assert.Equal((2.5f, new Vector3(50, 0, 12), 90f), (level.hero!.spacing, level.hero.pointList[0].Position, level.hero.pointList[0].rot));
        Assert.Equal([1001], store.GetGuideHeroConfig(101)!.idList);
        Assert.Equal((11f, 2f), (level.monsters[0].distance, level.monsters[0].delay));
        var monster = store.GetMonsterConfig(101, 0, 0)!;
        Assert.Equal((5001, new Vector3(40, 0, 20), -45f, 3), (monster.id, monster.Position, monster.rot, monster.lv));
        Assert.Equal((5003, 5004), (level.guide[0].wave[0].id, level.plot[0].wave[0].id));

        Assert.Equal([1, 2], store.GetMapathPointInfos(101)!.Select(static p => p.id));
        Assert.Same(store.GetMapathPointInfos(101), store.GetMapathPointInfos(102));
        Assert.Null(store.GetGuideHeroConfig(102));
        Assert.Null(store.GetMapathPointInfos(999));
    }

    [Fact]
    public void Fields_in_another_order_and_unknown_ones_do_no_harm()
    {
        using var bytes = new MemoryStream();
        var output = new CodedOutputStream(bytes);
        output.WriteTag(99, WireFormat.WireType.LengthDelimited);
        output.WriteString("later");
        output.WriteTag(1, WireFormat.WireType.LengthDelimited);
        output.WriteBytes(ByteString.CopyFrom(0x20, 7, 0x08, 5));      // the path's id before the level's
        output.Flush();
        var level = Assert.Single(LevelLayoutFile.Read(bytes.ToArray()).jarr);
        Assert.Equal((5, 7, ""), (level.id, level.mapPathId, level.resName));
    }

    [Fact]
    public void A_level_can_repeat_another_with_stronger_enemies()
    {
        var content = Directory.CreateTempSubdirectory();
        try
        {
            var file = Path.Combine(Directory.CreateDirectory(Path.Combine(content.FullName, "levels")).FullName, "a.level");
            File.WriteAllText(file, "level 201  like 101  stronger 8\n" + Village + "\nlevel 202  like 101  scene hill");
            var levels = LevelStep.Read(content.FullName).ToDictionary(static l => l.Id);
            Assert.Equal(("village", 101, 11), (levels[201].Scene, levels[201].Path, levels[201].Waves[0].Places[0].Level));
            Assert.Equal(("hill", 3), (levels[202].Scene, levels[202].Waves[0].Places[0].Level));

            File.WriteAllText(file, Village + "\nlevel 201  like 999");
            Assert.Contains("a.level(17,1)", Assert.Throws<ContentException>(() => LevelStep.Read(content.FullName)).Message);

            foreach (var (level, error) in new[]
            {
                ("", "(1,1): error: nobody would walk"), ("path 101\nwave\n  5001  50 0 12", "(6,1): error: enemy 5001 has no level"),
                ("path 101\nwave\n  5001  250 0 12  level 3", "(6,1): error: nobody can walk to x 250, z 12: the ground reaches from x 36 to 64"),
            })
            {
                File.WriteAllText(file, "level 1 scene a\nsquad\n  50 0 11\n" + level);
                Assert.Contains("a.level" + error, Assert.Throws<ContentException>(() => LevelStep.Read(content.FullName)).Message);
            }
        }
        finally
        {
            content.Delete(recursive: true);
        }
    }

    [Theory]
    [InlineData("squad\n  1 0 1", "x.level(1,1)")]
    [InlineData("level 1 scene a\nsquad\n  1 0", "x.level(3,1)")]
    [InlineData("level 1 scene a\nsquad\n  1 0 1\nwaves\n  1 0 1", "x.level(4,1)")]
    [InlineData("level 1 scene a\nsquad\n  1 0 1\nwave\n  1 0 1", "without a unit")]
    [InlineData("level 1 scene a\nsquad\n  1 0 1\npath\n  1 0 9\nwave distance 5\n  5001 1 0 15", "x.level(7,1): error: wave 1 never wakes")]
    [InlineData("level 1 scene a\nsquad spacing wide\n  1 0 1", "\"wide\" is not a number")]
    [InlineData("level 1 scene a\nsquad\n  1 0 1 facing 90 levl 55", "x.level(3,1): error: \"levl\" means nothing here; there are facing, level")]
    [InlineData("level 1 scene a crew 3\nsquad\n  1 0 1", "\"crew\" means nothing here; there are stronger, like, scene")]
    [InlineData("level 1 scene a\nsquad\n  1 0 1\nhelpers spacing 2", "\"spacing\" means nothing here")]
    public void A_mistake_is_told_with_its_place(string text, string expected) =>
        Assert.Contains(expected, Assert.Throws<ContentException>(() => LevelText.Parse(text, "x.level")).Message);
}
