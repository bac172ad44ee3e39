using System.Collections.Concurrent;

namespace Bannerhall.Game.Tests;

public class BattleGroundTests
{
    /// <summary>In its own scene, with the figures as they are drawn: what stands around must not hold anybody up.</summary>
    [Fact]
    public void Every_battle_ground_can_be_fought_on()
    {
        var stages = TestTables.Set.Rows<JSCCheckpointCfg>().Where(static s => s.bigType == 1).DistinctBy(static s => s.sceneName).ToList();
        Assert.Equal(11, stages.Count);
        ConcurrentBag<string> lost = [];
        Parallel.ForEach(stages, SideBySide.Bounds, stage =>
        {
            using var battle = new RoadBattle(stage.id, Math.Clamp(stage.need_role_level + 8, 20, 60), [3011, 4007, 1005, 2007], inItsScene: true,
                power: RoadBattle.Enough(stage.id)).Fight();
            if (!battle.Won || battle.Errors != "") lost.Add($"{stage.sceneName}: {battle.Seconds:0} s {battle.Errors}");
        });
        Assert.Empty(lost);
    }
}
