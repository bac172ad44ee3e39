using System.Globalization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Goods that are used, boxes that are opened, and chips that are put together.</summary>
sealed class Goods : Feature
{
    const int Found = 31, BestQuality = 6;
    const uint MostAtOnce = 10_000;

    [Route]
    void Use(Request10005 ask, Player player)
    {
        var row = Find(ask.itemID, ask.num);
        if (row.type == (int)PROP_TYPE.PT_VIP_ADD_EXP)
        {
            player.Pay((row.id, (int)ask.num));
            player.Recharged((uint)row.add_value * ask.num, isItem: true, World);
            return;
        }
        if (row.type == (int)PROP_TYPE.PT_TITLE)
        {
            player.Pay((row.id, (int)ask.num));
            player.TakeTitle(ask.itemID, World);
            return;
        }
        if (AllianceWarDesk.Use(ask.itemID, ask.num, player, World)) return;
        var (item, amount) = (PROP_TYPE)row.type switch
        {
            PROP_TYPE.PT_TILI => (ItemData.POWER, (uint)row.add_value),
            PROP_TYPE.PT_JINGLI => (ItemData.ENERGY, (uint)row.add_value),
            PROP_TYPE.PT_JINBI => (ItemData.COPPERID, (uint)row.add_value),
            PROP_TYPE.PT_YUANBAO => (ItemData.GOLD, (uint)row.add_value),
            PROP_TYPE.PT_BAOWUDAIZI => ((uint)row.convertItemID, GoodsRules.PerPouch),
            _ => throw new Refusal(Code.NotServedYet),
        };
        player.Pay((row.id, (int)ask.num));
        player.Give(item, amount * ask.num, World);
    }

    [Route]
    Response10019 OpenBox(Request10019 ask, Player player)
    {
        var row = Find(ask.itemID, ask.num);
        Refuse.If(player.Level < row.limit_lv, Code.NeedsMore);
        var inside = Items.GetItemList(row.prize);
        var chosen =
            ask.optParams?.selects is [var option, ..] && int.TryParse(Convert.ToString(option, CultureInfo.InvariantCulture), out var place) ? place : 0;
        Func<IEnumerable<Items>> open = (PROP_TYPE)row.type switch
        {
            PROP_TYPE.PT_CHIP_BOX => () => [Random.Draw(inside.Zip(NumberList.Ints(row.weight)), static it => it.Second).First],
            PROP_TYPE.PT_CHOICEBOX when chosen >= 1 && chosen <= inside.Count => () => [inside[chosen - 1]],
            PROP_TYPE.PT_ALLBOX => () => inside,
            PROP_TYPE.PT_LINGYUBOX => () => Jades(row.id, player),
            _ => throw new Refusal(Code.BadRequest),
        };
        player.Pay((row.id, (int)ask.num));
        Dictionary<uint, uint> won = [];
        for (var i = 0; i < ask.num; i++)
            foreach (var prize in open()) won[prize.id] = won.GetValueOrDefault(prize.id) + prize.num;
        if ((PROP_TYPE)row.type == PROP_TYPE.PT_CHIP_BOX && won.Keys.FirstOrDefault(IsRare) is > 0 and var find)
            World.Announce(Found, player.Name, row.name, $"{find}");
        return new() { itemList = player.Reward(World, won.Select(static prize => ((int)prize.Key, (int)prize.Value))) };
    }

    [Route]
    void Exchange(Request10029 ask, Player player)
    {
        var row = World.Tables.Find<JSCExchangeCfg>((int)ask.exchangeID);
        Refuse.If(row is not { type: > JSCExchangeCfg.Treasure } || ask.exchangeNum is 0 or > MostAtOnce, Code.BadRequest);
        var times = (int)ask.exchangeNum;
        player.Pay((row!.needItemID_1, row.needItemNum_1 * times), (row.needItemID_2, row.needItemNum_2 * times), (row.needItemID_3, row.needItemNum_3 * times),
            (row.needItemID_4, row.needItemNum_4 * times), (row.needItemID_5, row.needItemNum_5 * times), (row.needItemID_6, row.needItemNum_6 * times));
        player.Give((uint)row.itemID, (uint)(row.itemNum * times), World);
    }

    /// <summary>A hero, or what is as good as anything can be.</summary>
    bool IsRare(uint item) => World.Tables.Find<JSCItemCfg>((int)item) is { type: (int)PROP_TYPE.PT_HERO } or { level: >= BestQuality };

    JSCItemCfg Find(uint item, uint count)
    {
        var row = World.Tables.Find<JSCItemCfg>((int)item);
        Refuse.If(row == null || count is 0 or > MostAtOnce, Code.BadRequest);
        return row!;
    }

    /// <summary>Some of what the box holds at the player's level, no kind twice.</summary>
    IEnumerable<Items> Jades(int box, Player player)
    {
        var row = World.Tables.All<JSCYushiheziCfg>().Values.First(row => row.boxItemID == box && row.minLv <= player.Level && player.Level <= row.maxLv);
        int[] kinds = [.. new[] { row.itemID1, row.itemID2, row.itemID3, row.itemID4, row.itemID5, row.itemID6, row.itemID7, row.itemID8, row.itemID9,
            row.itemID10, row.itemID11, row.itemID12 }.Where(static id => id > 0)];
        Random.Shuffle(kinds);
        return kinds.Take(row.rewardNum).Select(static id => new Items((uint)id, 1));
    }
}
