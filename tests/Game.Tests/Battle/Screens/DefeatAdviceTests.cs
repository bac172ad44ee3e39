using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What a defeat advises is weighed by the power that it brings, so that has to be what the server gives for it.</summary>
public sealed class DefeatAdviceTests : FeatureJourney
{
    const uint Leader = 1001, Second = 2003, Waiting = 3001, Sword = 3064011, Books = 1140004, Chips = 2021001, Stones = 1110003, Dawn = 1,
        SpareChips = 2022008, Pills = 1130003;

    [Theory]
    [InlineData("上阵")]
    [InlineData("武将升级”，一个个")]
    [InlineData("升星”")]
    [InlineData("升阶”")]
    [InlineData("星图")]
    [InlineData("先换装")]
    [InlineData("一键强化")]
    [InlineData("精炼")]
    public void Advice_brings_what_it_is_chosen_for(string words)
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.Wealth = new() { [ItemData.COPPERID] = words == "一键强化" ? 3_000_000u : 0 };
            foreach (var hero in new[] { Leader, Second }) player.Heroes[hero] = new OwnedHero { Id = hero, Level = 50, Stars = 4, Soul = 60 };
            player.Lineup = [(int)Leader, (int)Second, 0, 0];
            if (words == "上阵") player.Heroes[Waiting] = new OwnedHero { Id = Waiting, Level = 40, Stars = 4 };
            for (var piece = Sword; piece < Sword + 4; piece++) player.Equipment.Add(new() { Item = piece, Hero = words == "先换装" ? 0 : Leader }, player);
            if (words == "星图") player.Stars[(int)Dawn] = new TrainedStar { Level = 4, Step = 1, Node = 5, Chips = 3 };
            player.Bag = words switch
            {
                "上阵" or "先换装" => [],
                "升星”" => new() { [Chips] = 500 },
                "升阶”" => new() { [Pills] = 5 },
                "精炼" => new() { [Stones] = 400 },
                "星图" => new() { [SpareChips] = 150 },
                _ => new() { [Books] = 400 },
            };
        });
        MsgHeroStarTrain.Instance.ReqHeroStarInfo();
        AwaitAnswers();
        var step = DefeatAdvice.Steps().Where(step => step.Words.Contains(words, StringComparison.Ordinal)).MaxBy(static step => step.Gain);
        var before = Player.Power;
        Follow(words);
        AwaitAnswers();
        Assert.InRange((Player.Power - (double)before) / step.Gain, 0.9, 1.1);
    }

    [Fact]
    public void A_newcomer_is_told_of_his_first_promotions()
    {
        const uint lasso = 1010, warden = 2012;
        SignIn(static player =>
        {
            player.Level = 8;
            foreach (var hero in new[] { lasso, warden }) player.Heroes[hero] = new OwnedHero { Id = hero, Level = 8 };
            player.Lineup = [(int)lasso, (int)warden, -1, -1];
            player.Wealth = new() { [ItemData.COPPERID] = 0 };
            player.Bag = new() { [Pills] = 15 };
        });
        Assert.Contains("升阶", DefeatAdvice.Best()?.Words, StringComparison.Ordinal);
    }

    [Fact]
    public void Who_has_a_better_successor_gets_none_of_his_books_and_pills()
    {
        const uint shepherd = 1012, successor = 1002, book = 1140001;
        SignIn(static player =>
        {
            player.Level = 8;
            foreach (var hero in new uint[] { shepherd, 1010, Second }) player.Heroes[hero] = new OwnedHero { Id = hero, Level = 5 };
            player.Heroes[successor] = new OwnedHero { Id = successor };
            player.Lineup = [1010, (int)shepherd, (int)Second, -1];
            player.Bag = new() { [book] = 50, [Pills] = 5 };      // enough books for three
        });
        Assert.StartsWith(Hero(successor).config.name, DefeatAdvice.Best()?.Words, StringComparison.Ordinal);
        Assert.DoesNotContain(DefeatAdvice.Steps(), static step => step.Words.Contains("等3人", StringComparison.Ordinal));
        Assert.Equal([1010u, Second],
            DefeatAdvice.Steps().Where(static step => step.Words.Contains("升阶", StringComparison.Ordinal)).Select(static step => step.Hero));
    }

    [Fact]
    public void A_strong_newcomer_is_sent_into_the_fight_and_who_gives_way_behind_the_fighters()
    {
        const uint weak = 1010;
        uint[] squad = [weak, Second, 1003, 2004];
        SignIn(player =>
        {
            player.Level = 35;
            foreach (var hero in squad.Append(Waiting)) player.Heroes[hero] = new OwnedHero { Id = hero, Level = 35, Stars = 3 };
            player.Lineup = [.. squad.Select(static hero => (int)hero), 0, -1];
        });
        Assert.StartsWith(Hero(Waiting).config.name, DefeatAdvice.Best()?.Words, StringComparison.Ordinal);
        squad[0] = Waiting;
        MsgHero.Instance.ReqHeroSaveLineup([.. squad.Select(static (hero, i) => new PlayerData.FightingPos { location = (uint)i + 1, heroID = (int)hero })]);
        AwaitAnswers();
        Assert.Contains($"让{Hero(weak).config.name}上阵", DefeatAdvice.Best()?.Words, StringComparison.Ordinal);
    }

    /// <summary>Who should fight, now or as soon as there are books for him, would be forgotten there.</summary>
    [Theory]
    [InlineData(1u, 3u, 0u, Waiting)]
    [InlineData(1u, 3u, 0u, Waiting, 2001u)]
    [InlineData(35u, 3u, 0u, Waiting, 2001u)]
    [InlineData(1u, 5u, 2008u, 2008u)]      // of a better grade, and yet with all books too weak for a fighter's place
    public void Behind_the_fighters_goes_only_who_is_not_to_fight(uint level, uint starsOfFighters, uint expected, params uint[] waiting)
    {
        uint[] squad = [1010, 2010, 1003, 2004];
        SignIn(player =>
        {
            player.Level = 35;
            player.Bag = [];
            foreach (var hero in squad) player.Heroes[hero] = new OwnedHero { Id = hero, Level = 35, Stars = starsOfFighters };
            foreach (var hero in waiting) player.Heroes[hero] = new OwnedHero { Id = hero, Level = level, Stars = 3 };
            player.Lineup = [.. squad.Select(static hero => (int)hero), 0, -1];
        });
        Assert.Equal(expected, Roster.ForEmptyPlace?.id ?? 0);
        Assert.Equal(expected > 0, DefeatAdvice.Steps().Any(static step => step.Words.Contains("上阵", StringComparison.Ordinal)));
    }

    /// <summary>Treasures may be worn before their level, but no red point leads to them.</summary>
    [Theory]
    [InlineData(13, false)]
    [InlineData(14, true)]
    public void Treasures_are_refined_where_red_points_say_so(uint level, bool isAdvised)
    {
        const uint treasure = 3082111, essence = 1120001;
        SignIn(player =>
        {
            player.Level = level;
            player.Heroes[Leader] = new OwnedHero { Id = Leader, Level = level };
            player.Lineup = [(int)Leader, 0, 0, -1];
            player.Equipment.Add(new() { Item = treasure, Hero = Leader }, player);
            player.Bag = new() { [essence] = 100 };
            player.Wealth = new() { [ItemData.COPPERID] = 100_000 };
        });
        Assert.Equal(isAdvised, DefeatAdvice.Best()?.Words.Contains("精炼", StringComparison.Ordinal) == true);
    }

    void Follow(string words)
    {
        var worn = Player.WornBy(Leader).Select(static piece => piece.Id).ToList();
        switch (words)
        {
            case "上阵": Ask(new Request10305 { fightingList = [Place(1, Leader), Place(2, Second), Place(3, Waiting)] }); break;
            case "升星”": Ask(new Request10317 { heroID = Leader }); break;
            case "升阶”": Ask(new Request10315 { heroID = Leader }); break;
            case "先换装": Gear.BetterFor(Hero(Leader)).ForEach(piece => Ask(new Request10015 { heroID = Leader, equipID = piece.equipId })); break;
            case "一键强化":
                var end = Gear.EndOfOneTap(Hero(Leader));
                Repeat(() => worn.Count(piece => Player.Piece(piece).Level < end && Ask(new Request10007 { equipID = piece }).code == 0) > 0);
                break;
            case "精炼": Repeat(() => worn.Count(piece => Ask(new Request10009 { equipID = piece, upLevel = 1 }).code == 0) > 0); break;
            case "星图":
                Repeat(() => Enumerable.Range(1, 4).Count(star => Ask(new Request10453 { type = (uint)star }).code == 0) > 0);
                Repeat(Feed);
                break;
            default:
                foreach (var hero in new[] { Leader, Second }) Ask(new Request10327 { heroID = hero, upLv = 100 });
                break;
        }

        bool Feed()
        {
            MsgHeroStarTrain.Instance.ReqHeroStarInfo();
            AwaitAnswers();
            var star = ZORUR.GameDataMgr.heroStarTrainData.GetHeroStarTrainUnit(Dawn)!;
            var node = star.GetCurArtificeUnit()!;
            ItemRecord[] chips = [new() { itemID = SpareChips, itemNum = (uint)node.cfg.upChipNum - star.artificeChipNum }];
            var answer = star.IsArtificeLast(node.id)
                ? Ask(new Request10457 { type = Dawn, itemList = chips })
                : Ask(new Request10455 { type = Dawn, itemList = chips });
            return answer.code == 0;
        }

        static FightingRecord Place(uint location, uint hero) => new() { location = location, heroID = (int)hero };
        static void Repeat(Func<bool> step)
        {
            while (step()) { }
        }
    }

    static EquipData Gear => ZORUR.GameDataMgr.equipData;
}
