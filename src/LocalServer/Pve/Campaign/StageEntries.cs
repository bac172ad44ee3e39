using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Entries used, and buying back those of elite stages.</summary>
sealed class StageEntries : Feature
{
    [Route]
    Response10031 OfTrial(Request10031 ask, Player player) => new() { times = Used(FunctionType.CBT_vorud, player) };

    [Route]
    Response10049 OfGenerals(Request10049 ask, Player player) => new() { times = Used(FunctionType.CBT_mingjiang, player) };

    uint Used(FunctionType kind, Player player) => player.EntriesOfKind.GetValueOrDefault(kind);

    [Route]
    Response12065 Bought(Request12065 ask, Player player) => new() { resetNum = Elite(ask.customID, player).Bought };

    [Route]
    Response12063 Buy(Request12063 ask, Player player)
    {
        var stage = Elite(ask.customID, player);
        var price = World.Tables.All<JSCGoodsVipPiceCfg>().Values.FirstOrDefault(row => row.goodsID == JSCGoodsCfg.EliteEntries && row.num == stage.Bought);
        Refuse.If(stage.Bought >= player.VipRow(World).elite_level || price == null, Code.NoEntriesLeft);
        player.Spend(ItemData.GOLD, (uint)price!.curPrice_1);
        (stage.Bought, stage.Used) = (stage.Bought + 1, 0);
        return new() { customID = ask.customID, resetNum = stage.Bought, lastResetTime = (uint)Now };
    }

    StageRecord Elite(uint id, Player player)
    {
        Refuse.Unless(World.Tables.Find<JSCCheckpointCfg>((int)id) is { bigType: (int)FunctionType.CBT_elite }
            && player.Stages.ContainsKey(id), Code.StageIsLocked);
        return player.Stages[id];
    }
}
