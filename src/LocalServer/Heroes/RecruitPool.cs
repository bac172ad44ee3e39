using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What a draw can bring, and how likely.</summary>
static class RecruitPool
{
    public const int Common = 101, Elite = 102;
    const int HeroItems = 2040000;

    /// <summary>Takes a group by its weight, and anything of the group.</summary>
    public static ItemRecord Draw(int pool, World world)
    {
        var row = world.Tables.Find<JSCSuperZhaomuCfg>(pool)!;
        (string Items, string Rate)[] groups =
            [(row.item1, row.rate1), (row.item2, row.rate2), (row.item3, row.rate3), (row.item4, row.rate4), (row.item5, row.rate5)];
        var items = Items.GetItemList(world.Random.Draw(groups, static group => Weight(group.Rate)).Items);
        var item = items[world.Random.Next(items.Count)];
        return new ItemRecord { itemID = item.id, itemNum = item.num };
    }

    /// <summary>The hero whom the so-manieth elite draw brings for certain, if it does.</summary>
    public static ItemRecord? Certain(uint draw, World world)
    {
        var promise = world.Tables.All<JSCBottomRecruitCfg>().Values
            .Where(row => row.touchTimes > 0 && draw % row.touchTimes == 0 && draw >= row.min && (row.max == 0 || draw <= row.max))
            .MaxBy(static row => row.touchTimes);
        if (promise == null) return null;
        var heroes = NumberList.Uints(promise.touchHeros);
        return new ItemRecord { itemID = HeroItems + heroes[world.Random.Next(heroes.Length)], itemNum = 1 };
    }

    static int Weight(string rate) => int.TryParse(rate, out var weight) ? weight : 0;
}
