using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What the server lets a player do in stages.</summary>
public sealed class StageServerTests
{
    const uint First = 1001, Elite = 2001;

    static SignedIn Play(uint level, Action<Player>? prepare = null)
    {
        var game = SignedIn.At(level, player =>
        {
            player.Wealth[ItemData.GOLD] = 1000;
            prepare?.Invoke(player);
        });
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        return game;
    }

    static void Pass(Player player, uint last, uint stars = 3)
    {
        for (var stage = First; stage <= last; stage++) player.Stages[stage] = new() { IsPassed = true, Stars = stars, Goals = 7 };
    }

    static uint Win(SignedIn game, uint stage, uint stars = 3)
    {
        if (game.Ask(new Request10021 { customID = stage }).code is not 0 and var refused) return refused;
        return game.Ask(new Request10023 { customID = stage, battleState = 1, starNum = stars, starStatus = 7 }).code;
    }

    [Fact]
    public void Only_a_battle_that_was_entered_and_won_brings_something()
    {
        using var game = Play(1);
        Assert.Equal(Code.OutdatedBattle, game.Ask(new Request10023 { customID = First, battleState = 1, starNum = 3 }).code);
        Assert.Equal(Code.StageIsLocked, Win(game, First + 1));

        game.Ask(new Request10021 { customID = First });
        Assert.Null(game.Ask(new Request10023 { customID = First, battleState = 2 }).msgBody);
        Assert.Equal((100u, false), (game.Player.Stamina, game.Player.HasPassed((int)First)));

        Assert.Equal(0u, Win(game, First, stars: 2));
        Assert.Equal((95u, 20u, 2u), (game.Player.Stamina, game.Player.Exp, game.Player.StageOf((int)First)!.Stars));
        Assert.Equal(0u, Win(game, First, stars: 1));
        Assert.Equal(2u, game.Player.StageOf((int)First)!.Stars);      // the best fight counts
        Assert.False(game.Player.StageOf((int)First + 1)!.IsPassed);      // it is open now
    }

    [Fact]
    public void A_thick_book_takes_a_hero_up_to_his_lord_and_a_fight_leaves_him_the_rest()
    {
        const uint level = 5, thickest = 1140004;
        using var game = Play(level);
        game.Prepare(static player => player.Bag = new() { [thickest] = 1 });
        var hero = game.Player.Heroes[(uint)game.Player.Lineup[0]];
        Assert.Equal(0u, game.Ask(new Request10327 { heroID = hero.Id, upLv = 1 }).code);
        Assert.Equal(level, hero.Level);
        var rest = hero.Exp;
        Assert.Equal(0u, Win(game, First));
        Assert.Equal((level, rest), (hero.Level, hero.Exp));
    }

    [Fact]
    public void Elite_stages_end_after_three_entries_until_they_are_bought_back_or_a_day_has_passed()
    {
        using var game = Play(20, static player => Pass(player, 1008));
        for (var i = 0; i < 3; i++) Assert.Equal(0u, Win(game, Elite));
        Assert.Equal(Code.NoEntriesLeft, Win(game, Elite));
        for (var bought = 0u; bought < 2; bought++)
        {
            Assert.Equal(bought, ((Response12065)game.Ask(new Request12065 { customID = Elite }).msgBody!).resetNum);
            Assert.Equal(0u, game.Ask(new Request12063 { customID = Elite }).code);
            Assert.Equal(0u, Win(game, Elite));
        }
        Assert.Equal(Code.NoEntriesLeft, game.Ask(new Request12063 { customID = Elite }).code);
        Assert.True(game.Player.Gold < 1000);

        game.Server.World.Clock.Advance(TimeSpan.FromDays(1));
        for (var i = 0; i < 3; i++) Assert.Equal(0u, Win(game, Elite));
    }

    [Theory]
    [InlineData(9, 1)]
    [InlineData(10, 3)]
    public void Since_one_sweeps_a_first_victory_teaches_more(uint level, uint times)
    {
        using var game = Play(level, static player => Pass(player, 1002));
        var first = Won(1003);
        Assert.Equal(times * Won(1003), first);

        uint Won(uint stage)
        {
            game.Ask(new Request10021 { customID = stage });
            return game.Ask(new Request10023 { customID = stage, battleState = 1, starNum = 3 }).Body<Response10023>()!.roleExp;
        }
    }

    [Fact]
    public void Sweeps_need_three_stars_and_stamina_for_each()
    {
        using var game = Play(20, static player =>
        {
            Pass(player, 1002);
            player.Stages[1002].Stars = 2;
            player.Wealth[ItemData.POWER] = 22;
        });
        Assert.Equal(Code.StageIsLocked, game.Ask(new Request10027 { customID = 1002, times = 1, sweepType = 1 }).code);
        Assert.Equal(Code.TooLittle, game.Ask(new Request10027 { customID = First, times = 5, sweepType = 2 }).code);
        Assert.Equal(4, ((Response10027)game.Ask(new Request10027 { customID = First, times = 4, sweepType = 2 }).msgBody!).finalList.Length);
        Assert.Equal(2u, game.Player.Stamina);
    }

    [Fact]
    public void Tapped_twice_before_the_answer_a_sweep_is_paid_once()
    {
        using var game = Play(20, static player =>
        {
            Pass(player, 1002);
            player.Wealth[ItemData.POWER] = 22;
        });
        for (var i = 0; i < 2; i++) MsgLevel.Instance.ReqChapterSweep(First, 1, 1);
        game.Until(static () => JsClient.instance.eventMgr.Unanswered == 0);
        Assert.Equal(17u, game.Player.Stamina);
    }

    [Fact]
    public void Daily_challenges_give_more_to_higher_vip_levels()
    {
        const uint copperChallenge = 5201, withBonus = 18000;      // half as much again on 12000
        using var game = Play(60);
        game.Prepare(player => Assert.True(DeveloperCommands.Run(game.Server.World, player, "vip 10")));
        game.Ask(new Request10021 { customID = copperChallenge });
        var won = (Response10023)game.Ask(new Request10023 { customID = copperChallenge, battleState = 1, starNum = 3 }).msgBody!;
        Assert.Contains(won.addCopper, new[] { withBonus, withBonus * 2 });      // some days double it
    }

    [Fact]
    public void Copper_that_robbers_drop_is_paid_up_to_the_limit_of_the_stage()
    {
        const uint copperChallenge = 5201, limit = 18000;
        using var game = Play(60);
        var before = game.Player.Copper;
        game.Ask(new Request10021 { customID = copperChallenge });
        var won = (Response10023)game.Ask(new Request10023 { customID = copperChallenge, battleState = 1, starNum = 3, dropCopper = 50_000 }).msgBody!;
        Assert.Contains(won.addCopper, new[] { 12000 + limit, 2 * (12000 + limit) });      // some days double it
        Assert.Equal(before + won.addCopper, game.Player.Copper);
    }

    [Theory]
    [InlineData(900u, 1u, 1u)]
    [InlineData(2100u, 2u, 2u)]
    [InlineData(4100u, 3u, 3u)]
    [InlineData(10000u, 3u, 5u)]
    public void A_boss_that_is_fought_for_the_damage_gives_stars_and_goods_by_it(uint damage, uint stars, uint goods)
    {
        const uint treasureChallenge = 5301;
        using var game = Play(60);
        game.Ask(new Request10021 { customID = treasureChallenge });
        var won = (Response10023)game.Ask(new Request10023 { customID = treasureChallenge, battleState = 1, optParams = new() { damage = damage } }).msgBody!;
        Assert.Contains(won.itemList[0].itemNum, new[] { goods, 2 * goods });      // some days double it
        Assert.Equal(stars, game.Player.Stages[treasureChallenge].Stars);
        Assert.Equal(stars < 3 ? Code.StageIsLocked : 0, game.Ask(new Request10027 { customID = treasureChallenge, times = 1, sweepType = 1 }).code);
    }

    [Fact]
    public void The_challenge_of_the_road_counts_main_and_elite_stages_won_while_it_runs()
    {
        const uint tenStages = 3701;
        using var game = Play(60, static player => Pass(player, 1008));
        game.Prepare(player => DeveloperCommands.Run(game.Server.World, player, "weekday 3"));
        Assert.Equal(0u, Won());
        Assert.Equal((0u, 0u), (Win(game, First), Win(game, Elite)));
        Assert.Equal(2u, Won());

        uint Won() => game.Player.EventTasks(game.Server.World).Single(static task => task.missionID == tenStages).count;
    }

    [Fact]
    public void Each_box_opens_once_when_it_was_earned()
    {
        using var game = Play(20, static player => Pass(player, 1006));
        Assert.Equal(0u, game.Ask(new Request10025 { chapterID = 1, boxID = 8011 }).code);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request10025 { chapterID = 1, boxID = 8011 }).code);
        Request15890.BoxInfo[] all = [.. new uint[] { 8011, 8012, 8013 }.Select(static box => new Request15890.BoxInfo { chapterID = 1, boxID = box })];
        Assert.Equal(5, ((Response15890)game.Ask(new Request15890 { boxInfoList = all }).msgBody!).itemList.Length);      // one box, five things
        Assert.Equal(0u, game.Ask(new Request10057 { customID = 1004 }).code);
        Assert.Equal(Code.NothingToClaim, game.Ask(new Request13701 { index = 1 }).code);
        Assert.Equal([8011u, 8012u, 8014u], game.Player.OpenedBoxes.Order());
    }
}
