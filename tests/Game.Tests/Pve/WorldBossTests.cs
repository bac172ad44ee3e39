using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The boss of all servers: its hours, its price list, its rankings, and letters for those who took part.</summary>
public sealed class WorldBossTests : FeatureJourney
{
    static CrossWorldBossData Boss => ZORUR.GameDataMgr.crossWorldBossData;

    void Open(uint state, Action<Player>? prepare = null)
    {
        SignIn(player =>
        {
            player.Level = 45;
            (player.Wealth[ItemData.GOLD], player.Wealth[ItemData.COPPERID]) = (1000, 1_000_000);
            World.Features.Single(feature => feature.Command(player, "worldboss", [state]));
            prepare?.Invoke(player);
        });
        ZORUR.FaceCenter.OpenCrossWorldBoss();
        Until(() => Shows("CrossWorldBoss") && Boss.bossHp > 0 && Boss.time > 0);
        Rest(0.5);
    }

    [Fact]
    public void Inspiration_is_asked_for_paid_and_strengthens_every_hero()
    {
        Open(state: 1);
        Assert.Equal(CrossWorldBossData.BossState.READY, Boss.state);
        Tap("inspireSelfButton");
        Until(() => Shows("Tips/ButtonOK"));
        Tap("Tips/ButtonOK");
        Until(() => Boss.inspireSelf == 1);
        Assert.Equal(980_000u, Player.Copper);
        Assert.Equal([new("attack", 0, 500), new("hp", 0, 500)], Boss.GetPlusAttList());
        Tap("fightButton");      // too early
        Rest(0.5);
        Assert.False(ZORUR.LevelMgr.IsLoading);
    }

    [Fact]
    public void Who_is_too_young_hears_of_it_when_he_is_old_enough()
    {
        SignIn(player =>
        {
            player.Level = 17;
            World.Features.Single(feature => feature.Command(player, "worldboss", [1]));
        });
        Rest(0.5);
        Assert.False(Boss.isOpen);
        lock (World.Gate) Player.Level = 18;
        World.Clock.Advance(TimeSpan.FromSeconds(20));
        Until(() => Boss.isOpen);
    }

    [Theory]
    [InlineData(1, 10, CrossWorldBossData.BossState.FIGHT)]
    [InlineData(2, 30, CrossWorldBossData.BossState.SHOW)]
    public void The_fight_begins_and_ends_with_its_countdown(uint state, int minutes, CrossWorldBossData.BossState next)
    {
        Open(state);
        PushIn(seconds: 2, 1);
        Until(() => Boss.inspireUnion == 1);      // all that follows the sign-in has come
        World.Clock.Advance(TimeSpan.FromMinutes(minutes));
        PushIn(seconds: 5, 2);
        Until(() => Boss.state == next || Boss.inspireUnion == 2);
        Assert.Equal(next, Boss.state);

        // However busy the machine is, what is pushed arrives in its order.
        void PushIn(double seconds, uint inspired)
        {
            lock (World.Gate) World.Agenda.After(seconds, () => Player.Push(new Response16044 { inspireUnion = inspired }));
        }
    }

    [Fact]
    public void Tapped_twice_before_the_answer_inspiration_is_paid_once()
    {
        Open(state: 1);
        StoredSettings.Set(CrossWorldBossData.InspiresSelfUnasked, 1);
        TapBeforeAnswer("inspireSelfButton", "inspireSelfButton");
        Until(() => Boss.inspireSelf == 1);
        Assert.Equal(980_000u, Player.Copper);
    }

    [Fact]
    public void Who_wants_no_questions_about_copper_is_asked_before_gold_is_taken()
    {
        Open(state: 1);
        StoredSettings.Set(CrossWorldBossData.InspiresSelfUnasked, 1);
        for (var step = 1u; step <= 3; step++)
        {
            Tap("inspireSelfButton");
            Until(() => Boss.inspireSelf == step);
        }
        Tap("inspireSelfButton");
        Until(() => Shows("Tips/ButtonOK"));
        Assert.Contains(Boss.selfPlusCostItem!.name, Text("Tips/LabelTip"));
        Assert.Equal((1000u, ItemData.GOLD), (Player.Gold, (uint)Boss.selfPlusCostItem.id));
    }

    [Fact]
    public void Who_would_inspire_an_alliance_without_being_in_one_is_told_so()
    {
        Open(state: 1);
        Tap("inspireUnionButton");
        Tap("Tips/ButtonOK");
        Until(() => hand.Reads("请先加入一个联盟"));
    }

    [Fact]
    public void The_ranking_that_was_chosen_comes_back()
    {
        Open(state: 1);
        Tap("unionToggle");
        VisitLineup(from: "CrossWorldBoss");
        Assert.Equal((false, true), (hand.Find("persionToggle")!.Get<Toggle>()!.Value, hand.Find("unionToggle")!.Get<Toggle>()!.Value));
    }

    [Fact]
    public void Who_says_no_is_asked_again_whatever_he_has_ticked()
    {
        Open(state: 1);
        Tap("inspireSelfButton");
        Tap("Tips/Toggle");
        Tap("Tips/ButtonCancel");
        Tap("inspireSelfButton");
        Rest(0.5);
        Assert.Equal((true, 1_000_000u), (Shows("Tips/ButtonOK"), Player.Copper));
    }

    [Fact]
    public void A_question_about_copper_goes_when_the_next_step_takes_gold()
    {
        Open(state: 1);
        StoredSettings.Set(CrossWorldBossData.InspiresSelfUnasked, 1);
        for (var step = 1u; step <= 2; step++)
        {
            Tap("inspireSelfButton");
            Until(() => Boss.inspireSelf == step);
        }
        StoredSettings.Delete(CrossWorldBossData.InspiresSelfUnasked);
        Tap("inspireSelfButton");
        Until(() => Shows("Tips/ButtonOK"));
        TapBeforeAnswer("Tips/ButtonOK", "inspireSelfButton");
        Until(() => Boss.inspireSelf == 3);
        Assert.False(Shows("Tips/ButtonOK"));
    }

    [Fact]
    public void Nobody_pays_for_a_boss_that_fell_while_he_was_asked()
    {
        Open(state: 2);
        Tap("inspireSelfButton");
        Until(() => Shows("Tips/ButtonOK"));
        Kill();
        MsgCrossWorldBoss.Instance.Info();
        Until(() => !Shows("Tips/ButtonOK"));
        Assert.Equal(12501u, Ask(new Request16041()).code);
        Assert.Equal(1_000_000u, Player.Copper);
    }

    [Fact]
    public void The_next_boss_can_be_fought_by_whoever_slept_through_its_coming()
    {
        SignIn(player =>
        {
            player.Level = 45;
            World.Features.Single(feature => feature.Command(player, "worldboss", [2, 0]));
            Kill();
        });
        Until(() => Boss.IsBossKilled);      // he is told although he wasn't there
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromHours(12));
        ZORUR.FaceCenter.OpenCrossWorldBoss();
        Until(() => Shows("fightButton"));
        Assert.Equal(CrossWorldBossData.BossState.FIGHT, Boss.state);
        Tap("fightButton");
    }

    [Fact]
    public void A_boss_that_nobody_could_fell_comes_back_weaker_until_the_others_do()
    {
        SignIn(player =>
        {
            World.Features.Single(feature => feature.Command(player, "worldboss", [2, 100]));
            var boss = World.Shared<WorldBossState>();
            boss.Health *= 0.3;      // on the first day they are weak
            World.Clock.Advance(TimeSpan.FromMinutes(29));
        });
        Until(() => Boss.IsBossKilled);
    }

    [Fact]
    public void Who_comes_when_it_is_over_sees_what_the_others_have_done()
    {
        SignIn(player =>
        {
            player.Level = 45;
            World.Features.Single(feature => feature.Command(player, "worldboss", [2]));
            World.Clock.Advance(TimeSpan.FromMinutes(35));
        });
        Until(() =>
        {
            lock (World.Gate) return Boss.state == CrossWorldBossData.BossState.SHOW && World.Shared<WorldBossState>().Damage.Count > 20;
        });
    }

    /// <summary>Also when nobody was here from then on, and the next boss is there already.</summary>
    [Theory]
    [InlineData(2), InlineData(24)]
    public void Who_leaves_after_his_fight_is_ranked_among_all_others(int hours)
    {
        SignIn(player =>
        {
            World.Features.Single(feature => feature.Command(player, "worldboss", [2, 100]));
            World.Shared<WorldBossState>().Damage[player.Id] = 1;
            World.Clock.Advance(TimeSpan.FromHours(hours));
        });
        Until(() =>
        {
            lock (World.Gate) return Player.Mail.Letters.Exists(static letter => letter.Text.Contains("你排在第81名"));
        });
    }

    void Kill()
    {
        lock (World.Gate) (World.Shared<WorldBossState>().Health, World.Shared<WorldBossState>().Killer) = (0, 9);
    }

    [Fact]
    public void Others_fight_beside_the_player_and_the_rankings_pay_by_letter()
    {
        Open(state: 2);
        Until(() => Boss.persionalRankList.Count == 20);      // it comes without being asked for
        lock (World.Gate) World.Shared<WorldBossState>().Damage[Player.Id] = 1e12;
        MsgCrossWorldBoss.Instance.SelfRank();
        Until(() => Boss.myRank.rank == 1 && Boss.persionalRankList.Count == 20);
        Assert.Equal(Player.Name, Boss.persionalRankList[0].name);

        var letters = Player.Mail.Letters.Count;
        World.Clock.Advance(TimeSpan.FromHours(12));
        MsgCrossWorldBoss.Instance.Info();
        Until(() => Player.Mail.Letters.Count == letters + 1 && Boss.myRank.rank == 1);
        Assert.Contains(Player.Mail.Letters[^1].Items, static item => item.itemID == ItemData.GOLD);
        MsgCrossWorldBoss.Instance.SelfRank();
        Until(() => Boss.myRank.rank == 0);
    }

    [Fact]
    public void Whoever_still_fights_when_the_boss_falls_is_ranked_too()
    {
        const uint stage = 120000;
        using var game = SignedIn.At(level: 60);
        var boss = game.Server.World.Shared<WorldBossState>();
        game.Prepare(player => Assert.True(DeveloperCommands.Run(game.Server.World, player, "lineup 60 1001 2001")
            && DeveloperCommands.Run(game.Server.World, player, "worldboss 2 1")));
        Assert.Equal(0u, game.Ask(new Request10021 { customID = stage }).code);
        game.Prepare(_ => (boss.Health, boss.Killer) = (0, 9));
        Assert.Equal(0u, game.Ask(new Request10023 { customID = stage, battleState = 1, sumHurt = 5000 }).code);
        Assert.Equal((5000, 9u), (boss.Damage[game.Player.Id], boss.Killer));
    }

    [Fact]
    public void A_fight_that_was_begun_in_time_counts_and_is_paid()
    {
        const uint stage = 120000;
        using var game = SignedIn.At(level: 60);
        var boss = game.Server.World.Shared<WorldBossState>();
        game.Prepare(player => Assert.True(DeveloperCommands.Run(game.Server.World, player, "lineup 60 1001 2001")
            && DeveloperCommands.Run(game.Server.World, player, "worldboss 2")));
        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(29.5));
        Assert.Equal(0u, game.Ask(new Request10021 { customID = stage }).code);
        game.Server.World.Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(0u, game.Ask(new Request10023 { customID = stage, battleState = 2, sumHurt = 5000 }).code);
        Assert.Equal((5000, false), (boss.Damage[game.Player.Id], boss.IsPaid));
    }

    [Theory]
    [InlineData(0, 10)]
    [InlineData(2, 50)]
    [InlineData(7, 50)]
    public void Fighting_again_at_once_costs_more_each_time_up_to_the_last_price(uint times, uint price) =>
        Assert.Equal(price, PriceList.Of([10, 20, 50], times));

    [Theory]
    [InlineData("1.5", 150_000_000)]
    [InlineData("0", 0)]
    [InlineData(null, 0)]
    public void Scores_travel_in_hundreds_of_millions(string? text, float score) => Assert.Equal(score, CrossWorldBossData.Score(text));
}
