using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Rankings of events, played through their screens, and the investment plan.</summary>
public sealed class RankingTests : FeatureJourney
{
    void SignInDuring(int ranking)
    {
        SignIn(player =>
        {
            player.Level = 30;
            DeveloperCommands.Run(World, player, $"event {ranking}");
        });
        Until(() => ZORUR.GameDataMgr.activityData.activityList.Count > 0);
    }

    [Fact]
    public void A_place_among_the_first_brings_two_rewards_and_a_title()
    {
        SignIn(player =>
        {
            player.Level = 30;
            player.Events.Done[Deed.HeroDrawn] = 9999;
        });
        ZORUR.FaceCenter.OpenServiceRankFace(OpenServiceRankEnum.CARD);
        Until(() => Text("myRank_txt") == "1");
        Assert.Equal(("招募榜", "9999"), (Text("BG/titleName_txt"), Text("TheFirst_go/powerTip_txt/power_txt")));

        World.Clock.Advance(TimeSpan.FromDays(1));      // the ranking has ended, and is still shown
        lock (World.Gate) Player.BeginDay(World);
        var letter = Assert.Single(Player.Mail.Letters, static letter => letter.Title == "招募榜");
        Assert.Equal([6000013u], letter.Items.Select(static item => item.itemID).Where(static item => item > 6000000));
        lock (World.Gate)
        {
            Player.BeginDay(World);
            Player.Did(Deed.HeroDrawn, World);      // too late to count
        }
        Assert.Single(Player.Mail.Letters, static letter => letter.Title == "招募榜");
        MsgOpenServerRank.Instance.ReqOpenServerRankList(OpenServiceRankEnum.CARD);
        AwaitAnswers();
        Assert.Equal(9999u, ZORUR.GameDataMgr.openServiceRankData.myPower);
    }

    [Fact]
    public void What_is_told_late_of_one_ranking_is_not_shown_as_another()
    {
        SignIn(player =>
        {
            player.Level = 30;
            player.Events.Done[Deed.HeroDrawn] = 9999;
        });
        List<uint> told = [];
        ZEventCenter.AddEventListener(MsgOpenServerRank.Told, () => told.Add(ZORUR.GameDataMgr.openServiceRankData.myPower));
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenServiceRankFace(OpenServiceRankEnum.CARD);
            Until(() => Shows("OpenServiceRankFace"));
            ZORUR.FaceCenter.CloseServiceRankFace();
            Until(() => !Shows("OpenServiceRankFace"));
            ZORUR.FaceCenter.OpenServiceRankFace(OpenServiceRankEnum.POWER);
            Until(() => Shows("OpenServiceRankFace"));
        }
        Until(() => told.Count > 0);
        AwaitAnswers();
        Assert.DoesNotContain(9999u, told);
    }

    /// <summary>The first leaves before the end and comes back days later; the second goes on afterwards.</summary>
    [Theory]
    [InlineData(ActitityType.oneOpenServiceRank, "招募榜")]
    [InlineData(ActitityType.ZLBP, "战力比拼")]
    [InlineData(ActitityType.RechargeRank_Kuafu, "跨服充值榜")]
    [InlineData(ActitityType.jifen_rank_cross, "跨服积分榜")]
    [InlineData(ActitityType.XFPH, "每日消费榜奖励")]
    [InlineData(ActitityType.XSBX_NEW, "限时宝箱名次奖励")]
    [InlineData(ActitityType.ZLBP, "战力比拼", true)]
    [InlineData(ActitityType.XFPH, "每日消费榜奖励", true)]
    [InlineData(ActitityType.RechargeRank_Kuafu, "跨服充值榜", false, -1)]
    [InlineData(ActitityType.RechargeRank_Kuafu, "跨服充值榜", false, 1)]
    [InlineData(ActitityType.XFPH, "每周消费榜奖励", false, 1)]
    [InlineData(ActitityType.XSBX_NEW, "限时宝箱名次奖励", false, 1)]
    public void Two_players_in_a_ranking_have_two_places_and_both_are_paid(ActitityType ranking, string letter, bool isClosed = false, int movedBy = 0)
    {
        const uint much = 1_000_000, firstId = 2000000007;
        SignIn(player =>
        {
            player.Level = 30;
            while (player.Running(ranking, World) is not { } run || movedBy != 0 && run.Begins != GameDay.Of(World.Clock.Now))
                World.Clock.Advance(TimeSpan.FromDays(1));
        });
        lock (World.Gate)
        {
            var (first, second) = (World.Players.Get(firstId), Player);
            first.Level = 30;
            Assert.Equal(0u, World.Routes.Answer("10003", "{}"u8, first).Code);
            var run = second.Running(ranking, World)!;
            Earn(first, 2 * much);
            Earn(second, much);
            if (movedBy > 0) World.Clock.Advance(TimeSpan.FromDays(movedBy));
            run.Row.lastingStartDays += movedBy;      // by an update, after which only the second signs in
            if (movedBy != 0) Assert.Equal(0u, World.Routes.Answer("10003", "{}"u8, second).Code);
            if (ranking == ActitityType.XSBX_NEW) World.Routes.Answer("12855", """{"activityID":32}"""u8, second);      // he goes on
            var ends = letter == "每日消费榜奖励" ? GameDay.Of(World.Clock.Now) + GameDay.Length : run.Ends;
            World.Clock.Advance(TimeSpan.FromSeconds(ends - World.Clock.Now));
            if (isClosed) run.Row.closeOrNot = 1;
            second.BeginDay(World);
            Earn(second, 9 * much);
            World.Clock.Advance(TimeSpan.FromDays(3));
            first.BeginDay(World);
            foreach (var (player, place) in new[] { (first, "第1名"), (second, "第2名") })
                Assert.Contains(place, Assert.Single(player.Mail.Letters, it => it.Title == letter && it.SentAt < ends + GameDay.Length
                    && it.Text.Contains("你排在", StringComparison.Ordinal)).Text, StringComparison.Ordinal);

            void Earn(Player player, uint sum)
            {
                player.BeginDay(World);
                foreach (var deed in new[] { Deed.HeroDrawn, Deed.GoldRecharged, Deed.GoldSpent }) player.Did(deed, World, sum);
                player.Power = sum;
                if (player.Running(ActitityType.XSBX_NEW, World) is { } chests)
                    (player.LimitedChest.In(chests).Points, player.LimitedChest.State.Ends) = (sum, chests.Ends);
            }
        }
    }

    [Fact]
    public void Spending_counts_from_the_hour_at_which_an_update_opens_its_ranking()
    {
        SignIn(player =>
        {
            var row = player.Running(ActitityType.XFPH, World)!.Row;
            row.closeOrNot = 1;
            player.BeginDay(World);
            row.closeOrNot = 0;
        });
        lock (World.Gate)
        {
            Player.Did(Deed.GoldSpent, World, 1_000_000);
            World.Clock.Advance(TimeSpan.FromDays(1));
            Player.BeginDay(World);
            Assert.Single(Player.Mail.Letters, static letter => letter.Title == "每日消费榜奖励");
        }
    }

    [Theory]
    [InlineData(ActitityType.XFPH, "每周消费榜奖励")]
    [InlineData(ActitityType.jifen_rank_single, "积分榜")]
    [InlineData(ActitityType.RechargeRank_Normal, "充值榜")]      // which is over by that
    [InlineData(ActitityType.RechargeRank_Normal, "充值榜", true)]
    public void Who_has_his_place_keeps_it_when_an_update_moves_the_ranking(ActitityType ranking, string letter, bool isEnded = false)
    {
        SignIn(player =>
        {
            player.Level = 30;
            while (player.Running(ranking, World) == null) World.Clock.Advance(TimeSpan.FromDays(1));
        });
        lock (World.Gate)
        {
            foreach (var deed in new[] { Deed.GoldRecharged, Deed.GoldSpent }) Player.Did(deed, World, 10_000_000);
            var row = Player.Running(ranking, World)!.Row;
            if (isEnded) row.lastingDays = 0;
            else row.lastingStartDays--;
            for (var day = 0; day < 8; day++, World.Clock.Advance(TimeSpan.FromDays(1))) Assert.Equal(0u, World.Routes.Answer("10003", "{}"u8, Player).Code);
            Assert.Contains("第1名", Assert.Single(Player.Mail.Letters, it => it.Title == letter && it.Text.Contains("你排在", StringComparison.Ordinal)).Text,
                StringComparison.Ordinal);
        }
    }

    [Fact]
    public void Chests_that_get_more_days_pay_for_the_place_at_their_end()
    {
        SignIn(player =>
        {
            while (player.Running(ActitityType.XSBX_NEW, World) == null) World.Clock.Advance(TimeSpan.FromDays(1));
        });
        lock (World.Gate)
        {
            var run = Player.Running(ActitityType.XSBX_NEW, World)!;
            Player.LimitedChest.In(run).Ends = run.Ends;
            run.Row.lastingDays += 2;
            World.EventDiary.Follow(World.Tables, World.Clock.Now);
            World.Clock.Advance(TimeSpan.FromSeconds(run.Ends - World.Clock.Now));
            Player.BeginDay(World);
            Player.LimitedChest.State.Points = 1_000_000;
            World.Clock.Advance(TimeSpan.FromDays(2));
            Player.BeginDay(World);
            Assert.Contains("第1名", Assert.Single(Player.Mail.Letters, static letter => letter.Title == "限时宝箱名次奖励").Text, StringComparison.Ordinal);
        }
    }

    [Theory]
    [InlineData(OpenServiceRankEnum.CARD, "招募榜")]
    [InlineData(OpenServiceRankEnum.POWER, "战力榜")]
    public void The_place_of_the_last_evening_is_that_of_the_letter_and_of_the_day_after(OpenServiceRankEnum kind, string letter)
    {
        lock (World.Gate)
        {
            Player.Level = 37;
            Player.Events.Done[Deed.HeroDrawn] = 56;
            Ask("10003", new Request10003());
            while (Player.Running(ActitityType.oneOpenServiceRank + (int)kind - 1, World) == null) World.Clock.Advance(TimeSpan.FromDays(1));
            Player.Power = 100_000;
            var evening = Place();
            Assert.InRange(evening, 2u, 20u);
            World.Clock.Advance(TimeSpan.FromDays(1));
            Player.BeginDay(World);
            Player.Level = 45;
            Assert.Contains($"第{evening}名", Player.Mail.Letters.Single(it => it.Title == letter).Text, StringComparison.Ordinal);
            Assert.Equal(evening, Place());
        }

        uint Place() => RecordJson.Read<Response15801>(Ask("15801", new Request15801 { rankType = (uint)kind })).myRank;
        byte[] Ask(string route, Message ask) => World.Routes.Answer(route, RecordJson.WriteBytes(ask), Player).Data;
    }

    /// <summary>It is still shown for a day, when payments bring nobody a place any more.</summary>
    [Fact]
    public void The_ranking_of_payments_invites_nobody_once_it_has_ended()
    {
        const string invitation = "RechargeRankFace/rechare_btn", over = "RechargeRankFace/over_txt";
        SignInDuring(62);
        ZORUR.FaceCenter.OpenRechargeRankFace(RechargeRankEnum.normal);
        Until(() => Shows(invitation) && !Shows(over));
        ZORUR.GameDataMgr.rechargeRankData_normal.endTime = (long)ZAD.TimeMgr.serverTime - 1;
        Until(() => Shows(over) && !Shows(invitation));
    }

    [Fact]
    public void Rewards_for_points_can_be_claimed_until_the_event_ends()
    {
        const string first = "jifen_grid_grd/0/lingqu_btn";
        SignInDuring(64);
        lock (World.Gate) Player.Did(Deed.HeroDrawn, World, 10);
        ZORUR.FaceCenter.OpenJifenRankFaceMdt(true);
        Tap("toggle_right_sp");
        Until(() => Shows(first));
        World.Clock.Advance(TimeSpan.FromDays(2));
        lock (World.Gate) Player.BeginDay(World);
        Until(() => !Shows(first));
    }

    [Fact]
    public void Who_pays_from_the_ranking_of_payments_comes_back_to_his_new_sum()
    {
        const uint offer = 6;
        SignInDuring(62);
        ZORUR.FaceCenter.OpenRechargeRankFace(RechargeRankEnum.normal);
        Until(() => Shows("my_rechage_txt") && Text("my_rechage_txt") == "0");
        MsgVip.Instance.ReqRecharge(offer);
        Until(() => Text("my_rechage_txt") == "1280");
    }

    [Fact]
    public void Who_comes_after_the_end_had_no_part_in_it()
    {
        World.Clock.Advance(TimeSpan.FromDays(1));
        SignIn(static player => player.Level = 30);
        lock (World.Gate) Player.Did(Deed.HeroDrawn, World, 9999);
        World.Clock.Advance(TimeSpan.FromDays(1));
        lock (World.Gate) Player.BeginDay(World);
        Assert.DoesNotContain(Player.Mail.Letters, static letter => letter.Title == "招募榜");
    }

    [Fact]
    public void Who_was_away_all_the_time_is_paid_for_his_power_and_told_of_no_place()
    {
        const uint away = 2000000007;
        SignIn(player =>
        {
            player.Level = 30;
            World.Routes.Answer("10003", "{}"u8, World.Players.Get(away));
            while (player.Running(ActitityType.ZLBP, World) == null) World.Clock.Advance(TimeSpan.FromDays(1));
        });
        lock (World.Gate)
        {
            Player.BeginDay(World);
            World.Clock.Advance(TimeSpan.FromSeconds(Player.Running(ActitityType.ZLBP, World)!.Ends - World.Clock.Now));
            Player.BeginDay(World);
            World.Players.Get(away).Power = 1_000_000;
            World.Players.Get(away).BeginDay(World);
            var letter = Assert.Single(World.Players.Get(away).Mail.Letters, static letter => letter.Title == "战力比拼");
            Assert.Equal("战力比拼已经结束，这是你的奖励。", letter.Text);
        }
    }

    /// <summary>Earlier servers paid each player by himself, and kept no final score.</summary>
    [Fact]
    public void What_an_earlier_server_has_paid_is_over_for_the_others_too()
    {
        const uint paid = uint.MaxValue;
        SignIn(static player => player.Level = 30);
        lock (World.Gate)
        {
            var other = World.Players.Get(2000000007);
            other.Level = 30;
            World.Routes.Answer("10003", "{}"u8, other);
            other.Events.Done[Deed.HeroDrawn] = 9999;
            var run = Player.Running(ActitityType.oneOpenServiceRank, World)!;
            World.Clock.Advance(TimeSpan.FromDays(30));
            other.Events.Records.Clear();
            Player.Events.Records.Clear();
            Player.Events.Records[run.Id] = new() { Begins = run.Begins, Taken = { [paid] = 1 } };
            Player.BeginDay(World);
            Assert.DoesNotContain(other.Mail.Letters, static letter => letter.Title == "招募榜");
        }
    }

    [Fact]
    public void Who_has_not_come_so_far_has_no_place()
    {
        SignIn(player => player.Events.Done[Deed.HeroDrawn] = 9999);
        ZORUR.FaceCenter.OpenServiceRankFace(OpenServiceRankEnum.CARD);
        Until(() => Shows("TheFirst_go/powerTip_txt/power_txt") && Text("TheFirst_go/powerTip_txt/power_txt") is { Length: > 0 } and not "9999");
        Assert.NotEqual("1", Text("myRank_txt"));
    }

    [Fact]
    public void The_full_list_waits_for_its_own_ranking()
    {
        const string whole = "OpenServiceRankDetialFace";
        SignIn(static player => player.Level = 30);
        ZORUR.FaceCenter.OpenServiceRankFace(OpenServiceRankEnum.CARD);
        Until(() => Text("BG/titleName_txt") == "招募榜");
        ZORUR.FaceCenter.CloseServiceRankFace();
        Until(() => !Shows("OpenServiceRankFace"));
        lock (World.Gate)      // the server is slow
        {
            ZORUR.FaceCenter.OpenServiceRankFace(OpenServiceRankEnum.POWER);
            Tap("completeRank_sp");
            Assert.False(Shows(whole));
        }
        AwaitAnswers();
        Tap("completeRank_sp");
        Until(() => Shows(whole) && Text($"{whole}/BG/titleName_txt") == "战力榜");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_best_alliance_shares_its_reward_with_every_member(bool hasLeft)
    {
        SignIn(player =>
        {
            player.Level = 30;
            DeveloperCommands.Run(World, player, "event 61");
            DeveloperCommands.Run(World, player, "alliance 5");
            var (own, best) = (player.AllianceIn(World)!, World.Shared<Alliances>().Ranked(World)[0]);
            (own.Level, own.Exp) = (best.Level, best.Exp + 1);
        });
        ZORUR.FaceCenter.OpenAllianceRankFace();
        Until(() => Text("myRank_txt") == "1");
        Assert.Equal(Player.AllianceIn(World)!.Name, Text("first_alliance_name_txt"));
        if (hasLeft)
        {
            GoOver("alliance 6");
            Assert.Equal(1u, Place());      // the one that he is paid for
        }

        World.Clock.Advance(TimeSpan.FromDays(2));      // the ranking has ended, and is still shown
        lock (World.Gate) Player.BeginDay(World);
        var letter = Assert.Single(Player.Mail.Letters, static letter => letter.Title == "联盟榜");
        var band = CfgMgr.Instance.Get7daysrankRewardsCfgDic().Values.First(static row => row.type == (int)OpenServiceRankEnum.ALLIANCE && row.min == 1);
        Assert.Equal(Items.GetItemList(band.item_1).Select(static it => (it.id, it.num)), letter.Items.Select(static it => (it.itemID, it.itemNum)));
        GoOver("alliance 7");
        Assert.Equal(1u, Place());

        uint Place() => Ask(new Request15843()).Body<Response15843>()!.rank;
        void GoOver(string other)
        {
            Assert.Equal(0u, Ask(new Request12193 { unionID = Player.Union.Id }).code);
            lock (World.Gate) DeveloperCommands.Run(World, Player, other);
        }
    }

    [Fact]
    public void Who_had_no_alliance_when_they_were_ranked_has_none_in_it_afterwards()
    {
        SignIn(player =>
        {
            player.Level = 30;
            DeveloperCommands.Run(World, player, "event 61");
        });
        World.Clock.Advance(TimeSpan.FromDays(2));
        lock (World.Gate)
        {
            Player.BeginDay(World);
            DeveloperCommands.Run(World, Player, "alliance 5");
        }
        var told = Ask(new Request15843()).Body<Response15843>()!;
        Assert.Equal((0u, ""), (told.rank, told.name));
    }

    /// <summary>The player comes back after the next one has begun.</summary>
    [Fact]
    public void A_ranking_pays_whoever_comes_back_late()
    {
        SignInDuring(ranking: 65);
        lock (World.Gate) Player.Did(Deed.StageWon, World, 5000);
        World.Clock.Advance(TimeSpan.FromDays(14));
        lock (World.Gate) Player.BeginDay(World);
        Assert.Contains("第1名",
            Assert.Single(Player.Mail.Letters, static letter => letter.Title == "跨服积分榜" && letter.Text.Contains("已经结束", StringComparison.Ordinal)).Text,
            StringComparison.Ordinal);
    }

    /// <summary>A newer build may have another calendar.</summary>
    [Fact]
    public void A_ranking_pays_though_the_calendar_has_changed_since_it_began()
    {
        SignInDuring(ranking: 64);
        lock (World.Gate)
        {
            Player.Did(Deed.StageWon, World, 5000);
            World.Tables.Find<JSCActivityCfg>(64)!.lastingStartDays += 3;
        }
        World.Clock.Advance(TimeSpan.FromDays(3));
        lock (World.Gate) Player.BeginDay(World);
        Assert.Single(Player.Mail.Letters, static letter => letter.Title == "积分榜" && letter.Text.Contains("已经结束", StringComparison.Ordinal));
    }

    [Fact]
    public void Points_are_claimed_once()
    {
        SignInDuring(ranking: 64);
        lock (World.Gate) Player.Did(Deed.StageWon, World, 12);
        ZORUR.FaceCenter.OpenJifenRankFaceMdt(true);
        Until(() => Shows("JifenRankFace"));
        Tap("toggle_right_sp");
        Until(() => Text("jifen_grid_grd/0/dadao_txt")!.Contains("已达到"));
        var copper = Player.Copper;
        Tap("jifen_grid_grd/0/lingqu_btn");
        Until(() => Player.Copper > copper);
        Until(() => Shows("jifen_grid_grd/0/havelingqu_sp") && !Shows("jifen_grid_grd/0/lingqu_btn"));
    }

    [Fact]
    public void The_investment_plan_pays_once_a_day()
    {
        SignIn(player => player.Level = 30);
        ZORUR.FaceCenter.OpenKingInvestmentFace();
        Until(() => Shows("kingInvestmentFace/Invest_btn"));
        Tap("kingInvestmentFace/Invest_btn");
        Until(() => !Shows("kingInvestmentFace/Invest_btn") && MsgVip.Instance.isShip);
        var paid = ZORUR.GameDataMgr.kingInvestmentData.rebateList[0]!;
        var had = Player.Holds((uint)paid.id);
        Tap("Grid_Rebate_grd/0");
        Until(() => Player.Investment.Taken == 1);
        Assert.Equal(had + (uint)paid.num, Player.Holds((uint)paid.id));
        Tap("RewardsBaoXiangFace/Ensure_go");
        Until(() => ZORUR.GameDataMgr.kingInvestmentData.reward);
        MsgVip.Instance.isShip = false;      // something else is being paid for
        World.Clock.Advance(TimeSpan.FromDays(1));
        lock (World.Gate) Player.BeginDay(World);
        Until(() => !ZORUR.GameDataMgr.kingInvestmentData.reward);
        Assert.False(MsgVip.Instance.isShip);
        Assert.False(Shows("FirstRechargeFace"));
        ZORUR.FaceCenter.CloseKingInvestmentFace();
        Until(() => Shows("FirstRechargeFace"));      // it was the first payment
    }

    [Fact]
    public void A_second_investment_plan_begins_after_the_first()
    {
        SignIn(player =>
        {
            player.Level = 30;
            InvestmentPlan.Buy(player, World);
            InvestmentPlan.Buy(player, World);
            player.Investment.Taken = InvestmentRecord.Days - 1;
        });
        Assert.Equal(1u, Player.Investment.Stage);
        lock (World.Gate)      // the server is slow
        {
            ZORUR.FaceCenter.OpenKingInvestmentFace();
            Until(() => Shows("Grid_Rebate_grd/0"));
            game.StepFor(1);
            Assert.False(Shows("kingInvestmentFace/Invest_btn"));
        }
        Tap($"Grid_Rebate_grd/{InvestmentRecord.Days - 1}");
        Until(() => Player.Investment is { Stage: 2, Taken: 0, Waiting: 0 });
        Until(() => ZORUR.GameDataMgr.kingInvestmentData is { inDay: true, reward: true });
    }

    [Theory]
    [InlineData(1, 0, 2)]      // nobody has a plan yet: the next set is shown
    [InlineData(3, 0, 1)]
    [InlineData(2, 1, 2)]
    public void The_plan_shows_the_rewards_that_count(uint stage, uint inDay, int set)
    {
        var data = ZORUR.GameDataMgr.kingInvestmentData;
        data.Take(new InvestmentRecord { stage = stage, inDay = inDay, reward = 1 });
        var first = CfgMgr.Instance.GetActivityKingSignCfgDic().Values.Single(row => row.stage == set && row.times == 1);
        Assert.Equal((first.ItemId, first.ItemNum), (data.rebateList[0]!.id, data.rebateList[0]!.num));
    }
}
