using System.Reflection;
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
        Write("plot/a.talk", "# first\nplot 7\n1\t来[了]？\n5  来了。\n2  也来了。\n\nplot 8 heads\n2  走。\n");
        var set = TableSet.Read(folder);
        var plots = set.Rows<JSCPlotCfg>().ToList();
        Assert.Equal([7, 8], plots.Select(static p => p.id));
        Assert.Equal(["[1][idle][0][甲][0][0][0][1][True]来[了]？", "[5][idle][0][丙][1][0][0][1][False]来了。", "[2][idle][0][乙][0][0][0][1][True]也来了。"],
            plots[0].file.Split('\n'));
        Assert.Equal([1, 5, 2], set.Rows<JSCPlotATTCfg>().Select(static s => s.id));
        Assert.Equal([(int)PlotType.PT_fixed_down, (int)PlotType.PT_fixed_down_2d], plots.Select(static p => p.type));
        Assert.EndsWith("[FFD070]乙：[-]走。", plots[1].file);

        Write("plot/a.talk", "plot 7\n9  谁？\n");
        Assert.Contains("a.talk(2,1)", Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
        Write("plot/a.talk", "plot 7 head\n1  谁？\n");
        Assert.Contains("a.talk(1,1)", Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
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
    [InlineData("buff.tsv", "id:int\tfun1:is EBuffFunType?\n1\t9999\n", "(2,3)", "9999 is no EBuffFunType")]
    [InlineData("npcAIBehavior.tsv", "id:int\ttype:is EAIBehavior\n1\n", "(2,2)", "0 is no EAIBehavior; there are 1 USING_SKILL")]
    [InlineData("skill.tsv", "id:int\tbuffevent:is ESkillBuffEvent[]\n1\t1,2\n2\t1,9\n", "(3,3)", "9 is no ESkillBuffEvent")]
    [InlineData("special_box.tsv", "id:int\tuiType:is BoxUIType or UnnamedBox\n1\t13\n2\t14\n", "(3,3)",
        "14 is no BoxUIType or UnnamedBox; there are 0 bt_star")]
    [InlineData("npcAIBehavior.tsv", "id:int\ttype:is EAIBehavior\tparam1:int\n1\t5\n2\t3\t7\n", "(3,1)", "buff 7 does not exist")]
    [InlineData("npcAICondition.tsv", "id:int\ttype:is EAICondition\tparam1:int\n1\t9\t7\n", "(2,1)", "monsters 7 does not exist")]
    [InlineData("title.tsv", "id:int\tatt_type_1:is EQUIP_ATT_TYPE\n1\tdestroy\n", "(2,3)", "\"destroy\" is no EQUIP_ATT_TYPE; there are attack")]
    [InlineData("goods.tsv", "id:int\tcurPrice_1:int!\n1\t0\n2\t\n", "(3,3)", "\"curPrice_1\" has to be filled; write 0 if you mean it")]
    [InlineData("goods.tsv", "id:int\tcurPrice_1:int!\tcostItemID_1:->item\n1\n", "(2,2)", "\"curPrice_1\" has to be filled")]
    [InlineData("loot.tsv", "id:int\tmaxcount1:int @mincount1..\tmincount1:int\n1\t3\t3\n2\t1\t3\n", "(3,3)",
        "\"maxcount1\" has to be at least 3 (mincount1), not 1")]
    [InlineData("activity.tsv", "id:int\tenableType:int! 1..5\n1\t5\n2\t6\n", "(3,3)", "\"enableType\" has to be at least 1 and at most 5, not 6")]
    [InlineData("activity.tsv", "id:int\tstartTime:text\tendTime:text @startTime..\n1\t5-5\n2\t08:00:00\t10:00:00\n3\t21:00:00\t02:00:00\n", "(4,12)",
        "\"endTime\" has to be at least 21:00:00 (startTime), not 02:00:00")]
    [InlineData("activity.tsv", "id:int\tstartTime:text\tendTime:text @startTime..\n1\t08:00:00\t24:00:00\n", "(2,12)", "\"24:00:00\" is no time of the day")]
    [InlineData("activity.tsv", "id:int\tstartTime:text\tendTime:text @startTime..\n1\t08:00:00\t10\n", "(2,12)", "\"10\" is no time of the day")]
    [InlineData("activity.tsv", "id:int\tstartTime:text\tendTime:text @startTime..\n1\t08点\t10:00:00\n", "(2,7)", "\"08点\" is no time of the day")]
    [InlineData("activity.tsv", "id:int\tendTime:text @statrTime..\n", "(1,8)", "a range ends with a number or with @ and a column of activity, not with \"@statrTime\"")]
    [InlineData("activity.tsv",
        "id:int\tname:text\tenableType:int\tlastingDays:int\tlimitDays:int\tshowDays:int\n1\t甲\t3\t6\t14\t8\n2\t乙\t3\t6\t0\t2\n", "(3,1)",
        "乙 (2) is there for 8 days and begins anew after 7")]
    [InlineData("activity.tsv", "id:int\tname:text\tenableType:int\tlastingDays:int\tlimitDays:int\n1\t甲\t2\t9\n2\t乙\t2\t9\t7\n", "(3,1)",
        "乙 (2) is there for 9 days and begins anew after 7")]
    [InlineData("buff.tsv", "id:int\tfun1:is EBuffType\n", "(1,8)", "the game has no enum \"EBuffType\"")]
    [InlineData("balance/chapter_strength.tsv", "id:int\ttimes:float!\n1\t2\n2\n", "(3,2)", "\"times\" has to be filled")]
    [InlineData("balance/chapter_strength.tsv", "id:int\tcompany:text\n1\t5611\n2\t5611\n", "(3,1)", "5611 belongs to another chapter as well")]
    [InlineData("trialrobot.tsv", "id:int\n900101\n", "(2,1)", "floor 900101 needs a row in floor_strength.tsv")]
    [InlineData("skill.tsv", "id:int\tname:text\ttarget:is SkillAim?\tfun_type:is ESkillFunType\n1\t甲\t3\t4\n2\t乙\t3\n", "(3,1)", "乙 (2) hits nobody")]
    [InlineData("guide.tsv", "id:int\tisForceEnd:bool\tforceType:is GuideForceType\tforceParam1:text\tteamLevel:int\n1\tTrue\t4\t23\t20\n2\tTrue\t4\t23\t40\n",
        "(3,1)", "step 2 never comes")]
    public void Mistakes_are_named_with_their_place(string file, string text, string place, string message)
    {
        Write(file, text);
        var error = Assert.Throws<ContentException>(() => TableSet.Read(folder));
        Assert.Contains(file + place, error.Message);
        Assert.Contains(message, error.Message);
    }

    [Fact]
    public void A_column_that_stands_for_code_does_so_in_every_file()
    {
        Write("buff/a.tsv", "id:int\tfun1:int\n1\t2\n");
        Write("buff/b.tsv", "id:int\tfun1:is EBuffFunType?\n2\n");
        Assert.Contains("a.tsv(1,8): error: \"fun1\" should be checked as in b.tsv", Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Theory]
    [InlineData("id:int", "a.tsv(1,1): error: \"curPrice_1\" has to be filled in every row, as in b.tsv: name it \"curPrice_1:int!\"")]
    [InlineData("id:int\tcurPrice_1:int", "a.tsv(1,1): error: \"curPrice_1\" has to be filled in every row")]
    [InlineData("id:int\tcurPrice_1:int=5", null)]
    public void A_column_that_has_to_be_filled_is_left_out_in_no_file(string header, string? error)
    {
        Write("goods/a.tsv", header + "\n1\n");
        Write("goods/b.tsv", "id:int\tcurPrice_1:int!\n2\t8\n");
        if (error == null) TableSet.Read(folder);
        else Assert.Contains(error, Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Theory]
    [InlineData("7\t1", "", "skill.tsv(2,1): error: 甲 (1) trains skill 7, so it needs levels")]
    [InlineData("7\t1\t7001\t7100", "", "skill.tsv(2,1): error: 甲 (1) trains skill 7, but skill_upgrade has no row 7001")]
    [InlineData("7\t1\t7001\t7100", "7001\t7\t1", "skill_upgrade.tsv(2,1): error: level 7001 of skill 7 takes skill points and gives nothing")]
    [InlineData("7\t1\t7001\t7001", "7001\t7\t1\tattack", "skill_upgrade.tsv(2,1): error: level 7001 adds attack, but not how much")]
    [InlineData("7\t1\t7001\t7001", "7001\t7\t1\t\t30", "skill_upgrade.tsv(2,1): error: level 7001 doesn't say in att_add1")]
    public void A_heros_skill_gives_something_for_its_points(string skill, string level, string error)
    {
        Write("heros.tsv", "id:int\tname:text\tskills:->skill[]\n1\t甲\t7\n");
        Write("skill.tsv", $"id:int\ttype:is SKILL_TYPE\tupgrade_begin:int\tupgrade_end:int\n{skill}\n");
        Write("skill_upgrade.tsv", $"id:int\tskill_id:->skill\tskill_level:int\tatt_add1:text\tatt_add_num1:int\n{level}\n");
        Assert.Contains(error, Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Fact]
    public void Who_ascends_keeps_his_skills()
    {
        Write("heros.tsv", "id:int\tname:text\tskills:text\tfeishengHeroId:int\n1\t甲\t7,8\n2\t乙\t7,9\t1\n");
        Assert.Contains("heros.tsv(3,1): error: 乙 (2) has to have the skills of 1, who becomes him: 7,8",
            Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Fact]
    public void A_heros_skills_rise_as_far_as_he_does()
    {
        Write("all_config.tsv", $"id:int\tint_value:int\n{(int)Config.hero_levels}\t3\n");
        Write("skill_upgrade.tsv", "id:int\tskill_level:int\tatt_add1:text\tatt_add_num1:int\n7001\t1\tattack\t30\n");
        var set = TableSet.Read(folder);
        Assert.Equal((3, 3), (set.Rows<JSCHeroUpgradeCfg>().Max(static row => row.level), set.Rows<JSCSkillUpgradeCfg>().Max(static row => row.skill_level)));
    }

    [Theory]
    [InlineData(8, 5, 5, 4, "甲 (8) has no place for gems")]
    [InlineData(7, 5, 4, 4, "甲 (7) says that its set is 4 (suit), and equipSuit.tsv names it in 5")]
    [InlineData(7, 4, 4, 3, "乙 (17) can't be put together: exchange 3 (exchangeID) doesn't take it")]
    [InlineData(7, 4, 4, 4, null)]
    public void Whoever_wears_equipment_misses_nothing(int piece, int suit, int named, int exchange, string? error)
    {
        Write("item.tsv", $"id:int\tname:text\ttype:int\tsuit:int\texchangeID:int\n{piece}\t甲\t6\t{named}\n17\t乙\t7\t0\t{exchange}\n");
        Write("equip_gem_base.tsv", "id:int\n7\n");
        Write("equipSuit.tsv", $"id:int\tsuit:text\n{suit}\t{piece}\n");
        Write("exchange.tsv", "id:int\tneedItemID_1:int\n3\t16\n4\t17\n");
        if (error == null) TableSet.Read(folder);
        else Assert.Contains(error, Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Fact]
    public void A_stage_is_on_its_chapters_map_and_a_way_to_what_it_drops()
    {
        Write("chapter.tsv", "id:int\tindex:int\n3\t2\n4\t3\n");
        Write("checkpoint.tsv",
            "id:int\tname:text\tchapter_id:->chapter?\tbigType:is FunctionType\ttype:int\n"
            + "1001\t甲\t3\t1\t1\n1090\t乙\t3\t1\t1\n1002\t丙\t3\t1\t6\n1003\t丁\t4\t1\t1\n");
        var set = TableSet.Read(folder);
        Assert.Equal([("1001,1090,1002", 6), ("1003", 3)], set.Rows<JSCChapterCfg>().Select(static c => (c.checkPoints, c.maxStars)));
        var way = set.Rows<JSCPropGetwayCfg>().Single(static way => way.id == 1090);
        Assert.Equal(("第3章 乙", 1, 3, 1090), (way.des, way.sysType, way.param1, way.param2));

        Write("checkpoint/more.tsv", "id:int\tname:text\tbigType:is FunctionType\n1091\t戊\t1\n");
        Assert.Contains("more.tsv(2,1): error: stage 1091 戊 is on no map", Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Theory]
    [InlineData(0, 1001, 1002, null)]
    [InlineData(0, 1002, 0, "checkpoint.tsv(3,1): error: stage 1002 乙 waits for itself: it needs 1002;")]
    [InlineData(1003, 1001, 1002, "checkpoint.tsv(2,1): error: stage 1001 甲 waits for itself: it needs 1003, which needs 1002, which needs 1001;")]
    public void The_road_of_stages_leads_to_each(int first, int second, int third, string? error)
    {
        Write("checkpoint.tsv", $"id:int\tname:text\tneed_checkpoint_id:->checkpoint?\n1001\t甲\t{first}\n1002\t乙\t{second}\n1003\t丙\t{third}\n");
        if (error == null) TableSet.Read(folder);
        else Assert.Contains(error, Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Theory]
    [InlineData("5", "0,0,0", "-149,0,0", "checkpoint.tsv(3,1): error: on the map stage 1002 乙 (-149,0,0) covers stage 1001 甲 (0,0,0)")]
    [InlineData("7", "0,0,0", "200,0,0", "chapter.tsv(2,1): error: box 1 of chapter 3 opens at 7 stars, and its stages have 6")]
    public void A_chapters_map_has_room_and_its_boxes_can_be_opened(string stars, string first, string second, string error)
    {
        Write("chapter.tsv", $"id:int\tstarNum1:int\n3\t{stars}\n");
        Write("checkpoint.tsv", $"id:int\tname:text\tchapter_id:->chapter\tlocalPos:text\n1001\t甲\t3\t{first}\n1002\t乙\t3\t{second}\n");
        Assert.Contains(error, Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Theory]
    [InlineData("1001\t甲\t7\ta", "5001\t丙\twolf",
        "checkpoint.tsv(2,1): error: stage 1001 甲 is fought in level 7 (mapID), which no .level file has; next to it there are 8")]
    [InlineData("1001\t甲\t8\tb", "5001\t丙\twolf", "checkpoint.tsv(2,1): error: stage 1001 甲 names the scene \"b\", and its level 8 lies in \"a\"")]
    [InlineData("1001\t甲\t8\ta", "5001\t丙\twofl", "monsters.tsv(2,1): error: 丙 (5001) has no figure: \"icon\" is \"wofl\"")]
    [InlineData("1001\t甲\t8\ta", "5002\t丙\twolf", "x.level(7,1): error: monsters.tsv has no enemy 5001")]
    public void A_battle_has_its_ground_its_enemies_and_their_figures(string stage, string enemy, string error)
    {
        Write("checkpoint.tsv", $"id:int\tname:text\tmapID:int\tsceneName:text\n{stage}\n");
        Write("monsters.tsv", $"id:int\tname:text\ticon:text\n{enemy}\n");
        var level = LevelText.Parse("level 8 scene a\nsquad\n  1 0 1\npath\n  1 0 9\nwave\n  5001  1 0 12  level 1", "x.level");
        var set = TableSet.Read(folder);
        Assert.Contains(error, Assert.Throws<ContentException>(() => Battlegrounds.Check(set, [level], new HashSet<string> { "wolf" })).Message);
    }

    [Theory]
    [InlineData(0, 1, 2, null)]
    [InlineData(0, 1, 1, "乙 (102) stands where 甲 (101) does, in place 1 of its shop: the next free one is 2")]
    [InlineData(3600, 1, 1, null)]      // one of them is drawn
    [InlineData(0, 1, 3, "乙 (102) stands in place 3 of its shop: the next is 2")]
    public void Each_of_a_shops_goods_has_a_place_of_its_own(int refreshes, int first, int second, string? error)
    {
        Write("shopping.tsv", $"id:int\tshopRefreshTime:int\n1\t{refreshes}\n");
        Write("goods.tsv", $"id:int\tname:text\ttype:int\tgirdID:int\n101\t甲\t1\t{first}\n102\t乙\t1\t{second}\n");
        if (error == null) TableSet.Read(folder);
        else Assert.Contains("goods.tsv(3,1): error: " + error, Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Theory]
    [InlineData("1,2", "draws bring 丙 (3), and their page doesn't show him")]
    [InlineData("1,2,3,4", "the page of the draws shows 丁 (4), whom none of them brings")]
    public void Whom_draws_bring_their_page_shows(string shown, string error)
    {
        Write("heros.tsv", "id:int\tname:text\tunadd:int\n1\t甲\t0\n2\t乙\t0\n3\t丙\t0\n4\t丁\t0\n");
        Write("super_zhaomu.tsv", "id:int\titem1:text\titem2:text\n101\t2040001,1;1140001,5\t2040003,1\n");
        Write("bottom_recruit.tsv", "id:int\ttouchHeros:text\n1\t2\n");
        Write("gacha_look.tsv", $"id:int\tlevel1:text\n1\t{shown}\n");
        Assert.Contains("gacha_look.tsv(2,1): error: " + error, Assert.Throws<ContentException>(() => TableSet.Read(folder)).Message);
    }

    [Fact]
    public void Screens_and_houses_name_templates_that_exist()
    {
        TemplateNames names = new(["Union/UnionFace", "MainUI/MainUI"]);
        Write("UIinfo.tsv", "id:int\tasset:text\n1\tMainUI/MainUI\n2\tUnion/UnoinFace\n");
        var tables = TableSet.Read(folder);
        Assert.Contains("UIinfo.tsv(3,1): error: screen 2 has no template Union/UnoinFace.ui; did you mean \"Union/UnionFace\"?",
            Assert.Throws<ContentException>(() => names.Check(tables)).Message);
        names.Check(Engine.Theme.Read("theme.ui", "house.jade Union MainUI/MainUI"));
        foreach (var (line, error) in new[] { ("house.jade Union MianUI", "(1,18): error: \"MianUI\" is neither"),
            ("house.jaed Union", "(1,1): error: there is no house \"jaed\"") })
            Assert.Contains(error, Assert.Throws<ContentException>(() => names.Check(Engine.Theme.Read("theme.ui", line))).Message);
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
            Assert.Equal(TestTables.Set.Tables.Count(table => cache is CfgMgr || table.Record.GetCustomAttribute<TableAttribute>()!.Battle), getters.Count);
            foreach (var getter in getters) getter.Invoke(cache, null);
        }
    }

    [Fact]
    public void What_is_tuned_is_known_to_the_server_and_in_no_pack()
    {
        var pack = AssetBundle.Open(File.ReadAllBytes(Path.Combine(TestContent.Folder, "allAssets", TableFile.Pack)), TableFile.Pack);
        var shipped = new TableFile(pack.Read(pack.AssetNames.Single(static name => name.EndsWith("allcfgs.bytes")))!);
        var served = TableFile.Of(TestContent.Folder);
        Assert.Equal(shipped.All<JSCHerosCfg>().Keys.Order(), served.All<JSCHerosCfg>().Keys.Order());
        Assert.Empty(shipped.All<JSCUsualPlayerCfg>());
        Assert.NotEmpty(served.All<JSCUsualPlayerCfg>());
    }

    void Write(string file, string text)
    {
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
