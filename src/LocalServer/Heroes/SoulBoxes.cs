using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The soul box: while it is open, luck gathers until the hero whom it favours comes for certain.</summary>
sealed class SoulBoxes : Feature
{
    const uint One = 1, Five = 2;

    /// <summary>The luck stands among what was taken in this run.</summary>
    const uint Luck = 0;

    [Route]
    Response12683 Tell(Request12683 ask, Player player)
    {
        var taken = player.RecordOf(player.Running(ask.activityID, World, ActitityType.SoulBox)).Taken;
        return new() { times = taken.GetValueOrDefault(Luck) };      // no dot: every draw costs gold
    }

    [Route]
    Response12675 Open(Request12675 ask, Player player)
    {
        var run = player.Running(ask.activityID, World, ActitityType.SoulBox);
        var row = World.Tables.All<JSCSuperZhaomuCfg>().Values.FirstOrDefault(row => row.activity_id == run.Id);
        Refuse.If(row == null || ask.type is not (One or Five), Code.BadRequest);
        player.Pay(((int)ItemData.GOLD, Setting(ask.type == One ? Config.soul_box_cost : Config.soul_box_cost_five)));
        var drawn = new ItemRecord[ask.type == One ? 1 : 5];
        var taken = player.RecordOf(run).Taken;
        for (var i = 0; i < drawn.Length; i++)
        {
            taken[Luck] = taken.GetValueOrDefault(Luck) + 1;
            drawn[i] = taken[Luck] >= row!.times ? new() { itemID = (uint)row.hot_hero, itemNum = 1 } : RecruitPool.Draw(row.id, World);
            if (drawn[i].itemID == row.hot_hero) taken[Luck] = 0;
            player.Give(drawn[i].itemID, drawn[i].itemNum, World);
        }
        return new() { itemList = drawn, times = taken[Luck] };
    }
}
