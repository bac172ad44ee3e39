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
}
