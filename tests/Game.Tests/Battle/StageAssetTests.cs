namespace Bannerhall.Game.Tests;

public sealed class StageAssetTests : ScreenTest
{
    [Fact]
    public void Everything_that_a_stage_needs_has_been_made()
    {
        List<string> missing = [];
        foreach (var row in CfgMgr.Instance.GetCheckpointCfgDic().Values.Where(static row => row.type >= 0))
            missing.AddRange(AssetCollect.AllAssets(row.id).Where(static path => !ConfigAssetMgr.Instance.IsNullAsset(path)));
        missing.RemoveAll(static path => path.StartsWith("UI/GuideUI/", StringComparison.Ordinal));      // the tutorial brings its own
        missing.RemoveAll(static path => path.StartsWith("Sound/", StringComparison.Ordinal));      // part of the art, which tests go without
        Assert.True(missing.Count == 0, string.Join(", ", missing.Distinct().Order()));
    }

    [Fact]
    public void Queued_screens_come_with_the_next_scene_only()
    {
        AssetCollect.GetPanelsAsset("12,,x,0,35");
        var screens = new[] { PanelID.EquipSeleteFace, PanelID.DailyDekaronInfoFace }.Select(static id => PanelData.GetPanelVO(id).fullPath);
        Assert.Equal(screens, AssetCollect.AllAssets(0));
        Assert.Empty(AssetCollect.AllAssets(0));
    }

    /// <summary>Whoever isn't loaded can't be created, and the player would fight nobody until his time is up.</summary>
    [Theory]
    [InlineData(FunctionType.CBT_Fightfor)]
    [InlineData(FunctionType.CBT_CampFight)]
    [InlineData(FunctionType.CBT_ProvingGrouds)]
    public void Robots_that_stand_in_for_an_opponent_are_loaded(FunctionType kind)
    {
        const uint Robot = 30;
        var data = ZORUR.GameDataMgr;
        data.fightforData.seletePlayer = new FightforPlayerData(new() { roleID = Robot, isRealMan = 0 });
        data.campFightData.GetPlayerUnit(data.campFightData.CurEnemyPlayerID = Robot, true)!.Assin(new CityEnemyRecord { roleID = Robot, isRobot = 1 });
        data.provingGroundsData.trialrobotCfg = CfgMgr.Instance.GetTrialrobotCfgDic().Values.First();
        var robots = kind == FunctionType.CBT_ProvingGrouds
            ? data.provingGroundsData.trialrobotCfg.Robots.Select(static robot => robot.Id)
            : data.fightforData.seletePlayer.Monsters;
        var models = robots.Select(static id => $"CombatUnit/{CfgMgr.Instance.GetMonstersCfg(id)!.icon}{PathUtil.TemplateExtension}").ToArray();
        Assert.NotEmpty(models);
        var loaded = AssetCollect.AllAssets(CfgMgr.Instance.GetCheckpointCfgDic().Values.First(row => row.bigType == (int)kind).id);
        Assert.Empty(models.Except(loaded));
    }
}
