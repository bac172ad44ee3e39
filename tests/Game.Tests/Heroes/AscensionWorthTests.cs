using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Nobody loses by ascending, and nobody gains what he hasn't paid for: whoever he becomes is stronger at once, and is worth as much in the furnace.</summary>
public sealed class AscensionWorthTests : IDisposable
{
    const double LeastGain = 0.1;

    readonly SignedIn game = SignedIn.At(level: 75);

    World World => game.Server.World;
    Player Player => game.Player;

    /// <summary>With just enough stars for it, and with all.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(13)]
    public void Everybody_is_stronger_than_before_and_gives_back_no_more(int moreStars)
    {
        lock (World.Gate)
        {
            var all = World.Tables.All<JSCHerosCfg>().Values.Where(static row => row.feishengOpen == 1).ToList();
            Assert.NotEmpty(all);
            foreach (var row in all)
            {
                var source = (uint)row.feishengHeroId;
                Player.Heroes.Clear();
                Run($"lineup 1 {source}");
                Player.Heroes[source].Stars = (uint)Math.Min(row.feishengHeroStar + moreStars, 13);
                foreach (var goods in World.Tables.All<JSCItemCfg>().Keys) Player.Bag[(uint)goods] = 3000;
                Player.Set(ItemData.COPPERID, 1_000_000_000);
                Player.Set(ItemData.HEROSOUL, 100_000);
                Player.Set(ItemData.SKILLPOINT, 600);
                Grow(source);
                Player.Set(ItemData.HEROSOUL, 0);
                Player.Set(ItemData.SKILLPOINT, 0);
                var (power, skills, returned) = (Player.Heroes[source].Power, LevelsOf(source), Rebirth(source));
                Player.Bag.Clear();
                foreach (var cost in Items.GetItemList(row.feishengItems)) Player.Bag[cost.id] = cost.num;
                Assert.True(Do(new Request30300 { heroID = (uint)row.id }));
                Assert.Equal(row.id, Player.Lineup[0]);
                var after = Player.Heroes[(uint)row.id];
                Assert.True(after.Power > power * (1 + LeastGain), $"{row.name}: {power} before, {after.Power} after it.");
                Assert.Superset(skills, LevelsOf(after.Id));      // a star may have brought him another
                var formerChip = (uint)World.Tables.Find<JSCHerosCfg>((int)source)!.next_ship;
                if (returned.Remove(formerChip, out var chips)) returned[(uint)row.next_ship] = chips;
                Assert.Equal(returned, Rebirth(after.Id));
                Assert.Empty(Rebirth(source));
                Assert.True(Player.Power == after.Power, "He stands where he stood.");
            }
        }
    }

    HashSet<(uint, uint)> LevelsOf(uint id) =>
        [.. LocalServer.HeroRecords.Skills(Player.Heroes[id], World).Select(static skill => (skill.skillID, skill.level))];

    /// <summary>What the furnace would give for a hero. He stays as he is.</summary>
    SortedDictionary<uint, long> Rebirth(uint id)
    {
        using var undone = World.Begin();
        World.Watched(Player);
        Player.Lineup[0] = 0;
        Player.Bag.Clear();
        Player.Wealth = new() { [ItemData.GOLD] = RecoveryRules.RebirthPrice };
        Assert.True(Do(new Request10043 { heroID = id }));
        return new(Player.Bag.Concat(Player.Wealth).Where(static it => it.Value > 0).ToDictionary(static it => it.Key, static it => (long)it.Value));
    }

    void Run(string line) => Assert.True(DeveloperCommands.Run(World, Player, line));

    /// <summary>Everything that goods bring about for certain, as far as they last.</summary>
    void Grow(uint id)
    {
        Do(new Request10327 { heroID = id, upLv = 100 });
        while (Do(new Request10315 { heroID = id })) { }
        while (Do(new Request15903 { heroID = id })) { }
        while (Do(new Request15860 { heroID = id })) { }
        while (Do(new Request10309 { heroID = id })) { }
        while (Do(new Request10401 { heroID = id, upLv = 10 })) { }
        while (Do(new Request10403 { heroID = id })) { }
        foreach (var soul in BattleSouls.Of(Player.Heroes[id], World).ToList())
            while (Do(new Request10471 { heroID = id, zhanhunID = (uint)soul.id })) { }
        foreach (var skill in LocalServer.HeroRecords.Skills(Player.Heroes[id], World))
            while (Do(new Request10503 { heroID = id, skillID = skill.skillID })) { }
    }

    bool Do(Message ask) =>
        World.Routes.Answer(ServerMessageFactory.RouteOf(ask.GetType()), RecordJson.WriteBytes(ask), Player, isUndone: false).Code == 0;

    public void Dispose() => game.Dispose();
}
