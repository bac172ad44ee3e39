using System.Globalization;
using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

/// <summary>What the tables promise has to exist elsewhere: layouts, scenes, figures, effects, sounds.</summary>
public sealed class SampleWorldTests : IDisposable
{
    readonly string content = Folders.Find("content");
    readonly RunningGame game = new();
    readonly RunningGame.Entered entered;

    public SampleWorldTests()
    {
        entered = game.Enter();
        TestTables.Load();
    }

    public void Dispose()
    {
        entered.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Every_stage_has_its_ground_and_its_enemies()
    {
        var levels = LevelStep.Read(content).ToDictionary(static l => l.Id);
        var scenes = Directory.EnumerateFiles(Path.Combine(content, "levels"), "*.scene").Select(Path.GetFileNameWithoutExtension).ToHashSet();
        foreach (var stage in CfgMgr.Instance.GetCheckpointCfgDic().Values)
        {
            Assert.True(scenes.Contains(stage.sceneName), $"stage {stage.id}: no scene {stage.sceneName}");
            if (stage.mapID == 0) continue;
            Assert.True(stage.attack_effect == 1, $"stage {stage.id}: no spell, slash or arrow would be seen");
            Assert.True(stage.ifAuto == 0 || stage.ifStartAuto, $"stage {stage.id}: its heroes would stand there until somebody taps");
            Assert.True(levels.TryGetValue(stage.mapID, out var level), $"stage {stage.id}: no level {stage.mapID}");
            Assert.Equal(stage.sceneName, level.Scene);
            foreach (var place in level.Waves.SelectMany(static w => w.Places))
                Assert.True(CfgMgr.Instance.GetMonstersCfg(place.Unit) != null, $"level {level.Id}: no monster {place.Unit}");
        }
    }

    [Fact]
    public void What_the_city_announces_opens_at_the_level_that_it_tells()
    {
        foreach (var next in CfgMgr.Instance.GetNewFunctionWarningCfgDic().Values)
            Assert.Equal((next.title_name, CfgMgr.Instance.GetFunctionCfg(next.function_id)!.level), (next.title_name, next.level_min));
    }

    [Fact]
    public void Every_unit_has_a_figure_and_every_effect_a_recipe()
    {
        var figures = Names("models", "*.figures", "unit", "pet", "boss", "beast");
        var effects = Names("effects", "*.effects", "effect");
        Assert.Empty(CfgMgr.Instance.GetHerosCfgDic().Values.Where(h => h.unadd != 0).Select(static h => h.icon)
            .Concat(CfgMgr.Instance.GetMonstersCfgDic().Values.Select(static m => m.icon))
            .Concat(CfgMgr.Instance.GetPetsCfgDic().Values.Select(static p => p.resName)).Except(figures));
        Assert.Empty(CfgMgr.Instance.GetEffectCfgDic().Values.Select(static e => e.srcname).Except(effects));
    }

    /// <summary>A hero reads as many skills as he has, in steps that the levels of a skill follow without a gap.</summary>
    [Fact]
    public void Skills_rise_through_all_their_levels()
    {
        foreach (var skill in CfgMgr.Instance.GetSkillCfgDic().Values.Where(static s => s.upgrade_begin > 0))
            for (var id = skill.upgrade_begin; id <= skill.upgrade_end; id++)
            {
                var step = CfgMgr.Instance.GetSkillUpgradeCfg(id);
                Assert.True(step != null && step.skill_id == skill.id && step.skill_level == id - skill.upgrade_begin + 1, $"skill {skill.id}, step {id}");
            }
    }

    /// <summary>Whatever a column about items holds, curves included, is an item that can lie in a bag.</summary>
    [Fact]
    public void Whatever_is_paid_or_won_exists()
    {
        var items = TestTables.Set.Rows<JSCItemCfg>().Select(static i => i.id).ToHashSet();
        List<string> missing = [];
        foreach (var table in TestTables.Set.Tables.Where(static t => t.Name != "item"))
            for (var c = 1; c < table.Columns.Length; c++)
                if (table.Columns[c].Name.Contains("item", StringComparison.OrdinalIgnoreCase))
                    missing.AddRange(table.Rows.Where(row => row[c] is int and >= 1_000_000 && !items.Contains((int)row[c]))
                        .Select(row => $"{table.Name} {row[0]}: {table.Columns[c].Name} {row[c]}"));
        Assert.Empty(missing);
    }

    /// <summary>What greets a player shows goods that the event really has.</summary>
    [Fact]
    public void Posters_show_what_their_events_give()
    {
        foreach (var poster in CfgMgr.Instance.GetAllConfigCfg((int)Config.advert_prizes)!.string_value.Split(';').Select(static it => it.Split('=')))
            Assert.Empty(Util.GetArticle_Int(poster[1]).Except(GivenBy(int.Parse(poster[0], CultureInfo.InvariantCulture)))
                .Select(item => $"event {poster[0]}: {CfgMgr.Instance.GetItemCfg(item)?.name}"));
    }

    static IEnumerable<int> GivenBy(int activity)
    {
        var tables = CfgMgr.Instance;
        return
        [
            .. tables.GetCarnivalCfgDic().Values.Where(row => row.aid == activity).Select(row => tables.GetActivitytaskCfg(row.taskid))
                .SelectMany(static task => task == null ? [] : new[] { task.rewardID_1, task.rewardID_2 }),
            .. tables.GetCarnivalGoodsCfgDic().Values.Where(row => row.aid == activity).Select(static row => row.Item1_ID),
            .. tables.GetLuckyTreasureCfgDic().Values.Where(row => row.activityID == activity).Select(static row => row.itemId),
            .. tables.GetGoldenEggsCfgDic().Values.Where(row => row.aid == activity).Select(static row => row.item_id),
            // A holiday's goods are those of its exchange.
            .. tables.GetActivityExchangeCfgDic().Values.Where(_ => activity == (int)ActitityType.HolidayActivity).Select(static row => row.itemID),
        ];
    }

    /// <summary>The second word of every line that begins with one of these.</summary>
    HashSet<string> Names(string folder, string files, params string[] kinds) =>
        [.. Directory.EnumerateFiles(Path.Combine(content, folder), files, SearchOption.AllDirectories)
            .SelectMany(File.ReadLines)
            .Select(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Where(words => words.Length > 1 && kinds.Contains(words[0]))
            .Select(static words => words[1])];
}
