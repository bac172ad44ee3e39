using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

/// <summary>Tables as they are authored, and the real ones of the game.</summary>
public sealed class TableTextTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tables").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Rows_of_several_files_reach_the_game()
    {
        Write("TextString/heroes.tsv", "# who is who\nid:int\tvalue:text\n1\t你好，{0}\\n再见\n");
        Write("TextString/bag.tsv", "id:int\tvalue:text\r\n2\t\r\n");
        Write("Sound.tsv", "id:int\tvolume:float\tloop:bool\tpath:text=click\n5\t0.25\ttrue\t\n6\n");

        using var game = new RunningGame();
        using var _ = game.Enter();
        TestTables.Load(TablePack.Write(TableSet.Read(folder).Tables));

        Assert.Equal("你好，{0}\n再见", CfgMgr.Instance.GetTextStringCfg(1)!.value);
        Assert.Equal("", CfgMgr.Instance.GetTextStringCfg(2)!.value);
        var sound = CSDatacfgManager.Instance.GetSoundCfg(5)!;
        Assert.Equal((0.25f, true, "click"), (sound.volume, sound.loop, sound.path));
        Assert.Equal((0f, false), (CSDatacfgManager.Instance.GetSoundCfg(6)!.volume, CfgMgr.Instance.GetSoundCfg(6)!.loop));
    }

    [Fact]
    public void A_talk_becomes_a_plot_with_its_speakers()
    {
        Write("heros.tsv", "id:int\tname:text\n1\t甲\n2\t乙\n");
        Write("monsters.tsv", "id:int\tname:text\n5\t丙\n");
        Write("plot/a.talk", "# first\nplot 7\n1\t来[了]？\n5  来了。\n2  也来了。\n\nplot 8\n2  走。\n");
        var set = TableSet.Read(folder);
        var plots = set.Rows<JSCPlotCfg>().ToList();
        Assert.Equal([7, 8], plots.Select(static p => p.id));
        Assert.Equal(["[1][idle][0][甲][0][0][0][1][True]来[了]？", "[5][idle][0][丙][1][0][0][1][False]来了。", "[2][idle][0][乙][0][0][0][1][True]也来了。"],
            plots[0].file.Split('\n'));
        Assert.Equal([1, 5, 2], set.Rows<JSCPlotATTCfg>().Select(static s => s.id));

        Write("plot/a.talk", "plot 7\n9  谁？\n");
        Assert.Contains("a.talk(2,1)", Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Theory]
    [InlineData("allpick.tsv", "id:int\tattribute_percnt:int\n", "(1,8)", "has no column \"attribute_percnt\"")]
    [InlineData("allpick.tsv", "attribute_percent:int\tid:int\n", "(1,1)", "first column has to be \"id\"")]
    [InlineData("allpick.tsv", "id:int\tattribute_percent:text\n", "(1,8)", "is of type int")]
    [InlineData("allpick.tsv", "id:int\tattribute_percent:int\n1\t2.5\n", "(2,3)", "\"2.5\" does not fit")]
    [InlineData("allpick.tsv", "id:int\tattribute_percent:int\n\n1\t2\t3\n", "(3,5)", "there are only 2 columns")]
    [InlineData("allpick.tsv", "id:int\n1\n# again\n1\n", "(4,1)", "allpick 1 is there already")]
    [InlineData("allpick.tsv", "id:int\tattribute_percent:->item\n1\t77\n", "(2,3)", "item 77 does not exist")]
    [InlineData("loot.tsv", "id:int\tdescription:->item[n]\n1\t3,4;5\n", "(2,3)", "\"5\" should be an id and a count")]
    [InlineData("Sound.tsv", "id:int\tloop:bool\n1\t1\n", "(2,3)", "\"1\" does not fit")]
    [InlineData("area.tsv", "id:int\tname:text\n1\ta\\b\n", "(2,4)", "after \\ comes")]
    [InlineData("sound.tsv", "id:int\n", "(1,1)", "the game has no table \"sound\"")]
    public void Mistakes_are_named_with_their_place(string file, string text, string place, string message)
    {
        Write(file, text);
        var error = Assert.Throws<ContentException>(() => TableSet.Read(folder));
        Assert.Contains(file + place, error.Message);
        Assert.Contains(message, error.Message);
    }

    /// <summary>Reads every row of every table through its getter: no cell may be unreadable.</summary>
    [Fact]
    public void The_games_own_tables_are_whole()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        TestTables.Load();
        Assert.True(JsDBMgr.inited);
        foreach (var cache in new object[] { CfgMgr.Instance, CSDatacfgManager.Instance })
        {
            var getters = cache.GetType().GetMethods().Where(static m => m.Name.EndsWith("CfgDic")).ToList();
            Assert.Equal(cache is CfgMgr ? 293 : 31, getters.Count);
            foreach (var getter in getters) getter.Invoke(cache, null);
        }
    }

    void Write(string file, string text)
    {
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
