using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Praying for fate stones: free a few times a day, else for gold.</summary>
sealed class Prayers : Feature
{
    const int Pool = 2;
    const uint Ten = 10;
    const long BetweenFree = 1800;      // seconds

    public override void BeginDay(Player player) => (player.FateStones.FreePrayers, player.FateStones.NextFree) = (0, 0);

    [Route]
    Response10959 Tell(Request10959 ask, Player player)
    {
        var state = player.FateStones;
        return new() { timeLeft = (uint)Math.Max(0, state.NextFree - Now), getTimes = state.FreePrayers, runeGetOneTimes = state.Prayers % Ten };
    }

    [Route]
    Response10961 PrayOnce(Request10961 ask, Player player)
    {
        const uint Free = 0;
        var state = player.FateStones;
        if (state.FreePrayers < Setting(Config.pray_free) && state.NextFree <= Now)
            (state.FreePrayers, state.NextFree) = (state.FreePrayers + 1, Now + BetweenFree);      // even if the screen still asks for gold
        else
        {
            Refuse.If(ask.type == Free, Code.TooLittle);
            player.Pay(((int)ItemData.GOLD, Setting(Config.pray_cost)));
        }
        return new() { itemList = [Pray(player)], runeGetOneTimes = state.Prayers % Ten };
    }

    [Route]
    Response10963 PrayTen(Request10963 ask, Player player)
    {
        player.Pay(((int)ItemData.GOLD, Setting(Config.pray_cost_ten)));
        var stones = new ItemRecord[Ten];
        for (var i = 0; i < Ten; i++) stones[i] = Pray(player);
        return new() { itemList = stones, runeGetOneTimes = player.FateStones.Prayers % Ten };
    }

    /// <summary>Every tenth prayer brings one of the best.</summary>
    ItemRecord Pray(Player player)
    {
        var row = World.Tables.Find<JSCGachaLookCfg>(Pool)!;
        (string Stones, int Chance)[] tiers = [(row.level1, 5), (row.level2, 20), (row.level3, 75)];
        var drawn = Random.Draw(tiers, static tier => tier.Chance);
        var stones = NumberList.Uints((++player.FateStones.Prayers % Ten == 0 ? tiers[0] : drawn).Stones);
        var stone = stones[Random.Next(stones.Length)];
        player.Give(stone, 1, World);
        return new() { itemID = stone, itemNum = 1 };
    }
}
