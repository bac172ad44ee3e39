/*
 * Sells eggs nest by nest and draws items from each. Hatch checks that the nest is open, takes the
 * price, closes the nest, rolls for the next one and makes three separate draws. Egg counts and
 * opened nests are kept in player.Pets; OpenBox measures those counts against a box's threshold,
 * and Greet sends both to the client.
 */
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Nests and their eggs. The first nest is always open; every other one closes after an egg, and each egg may open the next.</summary>
sealed class Hatching : Feature
{
    const int Whole = 10000;

    public override void Greet(Player player) => player.Push(new Push15606
    {
        gain = Counts(player),
        openTypes = [.. World.Tables.All<JSCPetGainCfg>().Values.Where(nest => IsOpen(nest, player)).Select(static nest => (uint)nest.id)],
    });

    [Route]
    Response15609 Hatch(Request15609 ask, Player player)
    {
        var nest = World.Tables.Find<JSCPetGainCfg>((int)ask.gainType);
        Refuse.Unless(nest != null && IsOpen(nest, player), Code.BadRequest);
        player.Pay((nest!.cost_item, nest.cost_num));
        // Closes nothing for a nest whose default_open_state is 1, since IsOpen goes by the table
        // as well.
        player.Pets.OpenNests.Remove(ask.gainType);
        player.Pets.Hatched[ask.gainType] = player.Pets.Hatched.GetValueOrDefault(ask.gainType) + 1;
        // With lock_odds 2500, rolls 0 to 2499 out of 10000 open the nest with the next id. The
        // last nest has no row after it and gives 0, as a failed roll does.
        var next = Random.Next(Whole) < nest.lock_odds && World.Tables.Find<JSCPetGainCfg>(nest.id + 1) != null ? ask.gainType + 1 : 0;
        if (next != 0) player.Pets.OpenNests.Add(next);
        // Draw rolls anew whenever it is enumerated, so the array fixes the result: what is given
        // is what the answer reports.
        ItemRecord[] items =
        [
            .. Draw(nest.produce_item, nest.probability, nest.produce_num), .. Draw(nest.produce_item1, nest.probability1, nest.produce_num1),
            .. Draw(nest.produce_item2, nest.probability2, nest.produce_num2),
        ];
        foreach (var item in items) player.Give(item.itemID, item.itemNum, World);
        return new() { items = items, newGainType = next, gain = Counts(player) };
    }

    [Route]
    void OpenBest(Request15623 ask, Player player)
    {
        var best = World.Tables.All<JSCPetGainCfg>().Values.MaxBy(static nest => nest.id)!;
        // Only the nest with the highest id can be bought open, and not while it is open already.
        Refuse.If(ask.gainType != best.id || IsOpen(best, player), Code.BadRequest);
        player.Pay((best.open_cost_item, best.open_cost_item_num));
        player.Pets.OpenNests.Add(ask.gainType);
    }

    [Route]
    Response15611 OpenBox(Request15611 ask, Player player)
    {
        var row = World.Tables.Find<JSCPetGainBoxCfg>((int)ask.progressID);
        Refuse.If(row == null || player.OpenedBoxes.Contains((uint)row.box_id), Code.NothingToClaim);
        // Eggs of nest lock_term and of higher ones count together: with lock_term 2 and 5, 3 and
        // 1 eggs in nests 1, 2 and 3, the sum is 4.
        Refuse.If(player.Pets.Hatched.Where(nest => nest.Key >= row!.lock_term).Sum(static nest => nest.Value) < row!.par, Code.NothingToClaim);
        return new() { items = player.OpenBoxes([(uint)row.box_id], World) };
    }

    static HatchedRecord[] Counts(Player player) =>
        [.. player.Pets.Hatched.Select(static nest => new HatchedRecord { gainType = nest.Key, gainTimes = nest.Value })];

    static bool IsOpen(JSCPetGainCfg nest, Player player) => nest.default_open_state == 1 || player.Pets.OpenNests.Contains((uint)nest.id);

    /// <summary>One of several items by their weights; 0 stands for nothing.</summary>
    IEnumerable<ItemRecord> Draw(string items, string weights, int count)
    {
        var (ids, chances) = (NumberList.Uints(items), NumberList.Ints(weights));
        // Weights 30 and 70 give a roll from 0 to 99. A roll of 45 passes the first, leaves 15 and
        // stops at the second. An entry of weight 0 is passed over even when nothing is left.
        var left = Random.Next(chances.Sum());
        var at = 0;
        while (left >= chances[at]) left -= chances[at++];
        if (ids[at] != 0) yield return new ItemRecord { itemID = ids[at], itemNum = (uint)count };
    }
}
