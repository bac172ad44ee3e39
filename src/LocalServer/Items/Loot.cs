using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Draws from a row of the loot table by weight, nothing twice while there is something else.</summary>
static class Loot
{
    /// <summary>From that level on chests hold what is scarce then: the row ten further, where there is one.</summary>
    const int Scarce = 10;

    public static ItemRecord[] Draw(int row, int count, Player player, World world)
    {
        var loot = (player.Level >= world.Setting(Config.scarce_chests_from) ? world.Tables.Find<JSCLootCfg>(row + Scarce) : null)
            ?? world.Tables.Find<JSCLootCfg>(row)!;
        List<(int Item, int Weight, int Least, int Most)> left =
        [
            (loot.loot1, loot.chance1, loot.mincount1, loot.maxcount1), (loot.loot2, loot.chance2, loot.mincount2, loot.maxcount2),
            (loot.loot3, loot.chance3, loot.mincount3, loot.maxcount3), (loot.loot4, loot.chance4, loot.mincount4, loot.maxcount4),
            (loot.loot5, loot.chance5, loot.mincount5, loot.maxcount5),
        ];
        left.RemoveAll(static it => it.Item == 0);
        var drawn = new ItemRecord[Math.Min(count, left.Count)];
        for (var i = 0; i < drawn.Length; i++)
        {
            var chosen = world.Random.Draw(left, static it => it.Weight);
            left.Remove(chosen);
            drawn[i] = new() { itemID = (uint)chosen.Item, itemNum = (uint)world.Random.Next(chosen.Least, chosen.Most + 1) };
        }
        return drawn;
    }

    /// <summary>The first is the player's, the others show what he might have got.</summary>
    public static ItemRecord[] Win(int row, int count, Player player, World world)
    {
        var drawn = Draw(row, count, player, world);
        player.Give(drawn[0].itemID, drawn[0].itemNum, world);
        return drawn;
    }
}
