using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What the server keeps of a run through the trial grounds, whatever a client says.</summary>
public sealed class TrialServerTests
{
    const uint First = 900101, Hurt = 1001, Fallen = 2001, Robot = 6001;

    static SignedIn Begin()
    {
        var game = SignedIn.At(level: 60);
        game.Prepare(player =>
        {
            Assert.True(DeveloperCommands.Run(game.Server.World, player, "lineup 40 1001 2001 3001"));
            player.Wealth[ItemData.GOLD] = 1000;
        });
        Assert.Equal(0u, game.Ask(new Request14033()).code);
        return game;
    }

    static uint Save(SignedIn game, params (uint Hero, uint Health, uint Rage)[] heroes) => game.Ask(new Request14043
    {
        heroList = [.. heroes.Select(static hero => new Request14043.HeroInfo
        {
            heroID = hero.Hero, hp = hero.Health, anger = hero.Rage, state = hero.Health == 0 ? 1u : 0
        })],
        monsterList = [new() { monsterID = Robot, hp = 40, anger = 70 }],
    }).code;

    static (uint Health, uint Rage) Left(SignedIn game, uint hero)
    {
        var left = game.Player.Trial.Heroes[hero];
        return (left.Health, left.Rage);
    }

    [Fact]
    public void Only_a_fight_changes_heroes_and_the_fallen_stay_fallen()
    {
        using var game = Begin();
        Assert.Equal(Code.OutdatedBattle, Save(game, (Hurt, 100, 100)));
        Assert.Equal(Code.StageIsLocked, game.Ask(new Request10021 { customID = First + 1 }).code);

        Assert.Equal(0u, game.Ask(new Request10021 { customID = First }).code);
        Assert.Equal(0u, Save(game, (Hurt, 35, 60), (Fallen, 0, 0)));
        game.Ask(new Request10023 { customID = First, battleState = 2 });      // lost
        Assert.Equal(((35u, 60u), (0u, 0u), (40u, 70u)), (Left(game, Hurt), Left(game, Fallen), game.Player.Trial.Robots[Robot]));

        Assert.Equal(0u, game.Ask(new Request14039 { type = 0 }).code);      // restores health
        Assert.Equal(((100u, 60u), (0u, 0u), 2u), (Left(game, Hurt), Left(game, Fallen), game.Player.Trial.Recoveries));
        Assert.Equal((Code.NobodyIsTired, 2u), (game.Ask(new Request14039 { type = 0 }).code, game.Player.Trial.Recoveries));

        game.Ask(new Request10021 { customID = First });
        Save(game, (Hurt, 80, 10), (Fallen, 100, 100));
        var won = game.Ask(new Request10023 { customID = First, battleState = 1, starNum = 3 });
        Assert.NotEmpty(((Response10023)won.msgBody!).itemList);
        Assert.Equal(((80u, 10u), (0u, 0u), (int)First + 1), (Left(game, Hurt), Left(game, Fallen), game.Player.Trial.Stage));
        Assert.Empty(game.Player.Trial.Robots);
    }

    [Fact]
    public void One_run_a_day_is_free_the_next_is_bought()
    {
        using var game = Begin();
        Assert.Equal(0u, game.Ask(new Request14049()).code);
        Assert.Equal(Code.NoEntriesLeft, game.Ask(new Request14033()).code);
        Assert.Equal(0u, game.Ask(new Request12071()).code);
        Assert.Equal(900u, game.Player.Gold);
        Assert.Equal(0u, game.Ask(new Request14033()).code);
    }

    [Fact]
    public void Who_ends_before_the_box_has_opened_gets_what_is_in_it()
    {
        using var game = Begin();
        game.Prepare(static player => (player.Trial.Stage, player.Trial.HasBox) = (900110, true));
        var gold = game.Player.Gold;
        var won = ((Response14049)game.Ask(new Request14049()).msgBody!).itemList;
        Assert.Equal([(ItemData.GOLD, 5u), (ItemData.GODEQUIPBEST, 60 + 10 * 10)], won.Select(static item => (item.itemID, item.itemNum)));
        Assert.Equal((gold + 5, false), (game.Player.Gold, game.Player.Trial.HasBox));
    }

    [Fact]
    public void A_sweep_clears_what_lies_below_the_best_floor_with_the_boxes_on_the_way()
    {
        using var game = Begin();
        game.Prepare(static player => player.Trial.Best = 12);
        var swept = (Response14051)game.Ask(new Request14051()).msgBody!;
        Assert.Equal((12, 1), (swept.sweepList.Length, swept.sweepList.Count(static floor => floor.type == 1)));      // eleven floors and a box
        var items = swept.sweepList.SelectMany(static floor => floor.itemList).ToList();
        // the ore that each floor shows
        Assert.Equal((10, 1), (items.Count(static item => item.itemID == 3180001), items.Count(static item => item.itemID == 3180002)));
        Assert.Equal((900202, false), (game.Player.Trial.Stage, game.Player.Trial.HasBox));
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request14051()).code);
    }

    [Fact]
    public void Floors_follow_each_other_as_the_table_has_them()
    {
        const int added = 900199;
        using var game = Begin();
        game.Prepare(player => player.Trial.Best = 3);
        game.Server.World.Tables.Find<JSCChapterCfg>(9001)!.checkPoints = $"{First},{added},900102";
        game.Ask(new Request14051());
        Assert.Equal(900102, game.Player.Trial.Stage);
    }
}
