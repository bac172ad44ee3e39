using Bannerhall.LocalServer;
using static Bannerhall.Game.HeroFaceMdt.FaceStateEnum;
using static Bannerhall.Game.HeroInfoFaceMdt.HeroInfoPanelToggle;

namespace Bannerhall.Game.Tests;

/// <summary>Heroes are looked at and grown on their screens, and the server keeps what was done.</summary>
public sealed class HeroScreenTests : FeatureJourney
{
    const uint First = 1010, Called = 1012, Best = 1001;

    /// <summary>Somebody far enough for every page.</summary>
    static void Veteran(Player player)
    {
        player.Level = 80;
        player.Wealth = new() { [ItemData.COPPERID] = 1_000_000, [ItemData.GOLD] = 1000, [ItemData.SKILLPOINT] = 5, [ItemData.HEROSOUL] = 5000 };
        player.Heroes[Best] = new OwnedHero { Id = Best, Level = 70, Stars = 6, Evolved = 12, Rank = 2, RankLevel = 9 };
        player.Heroes[First] = new OwnedHero { Id = First, Level = 30, Stars = 2, Evolved = 3 };
        player.Lineup = [(int)Best, (int)First, 0, 0];
        player.Bag = new()
        {
            [1140001] = 400, [1130003] = 100, [2021001] = 500, [1130004] = 100, [1130010] = 300, [1130009] = 50, [4000025] = 50, [4000029] = 50
        };
    }

    void OpenHero(uint id, HeroInfoFaceMdt.HeroInfoPanelToggle page)
    {
        (Roster.CurSeleteHeroId, Roster.CurIndexTogger) = (id, page);
        ZORUR.FaceCenter.OpenHeroInfoFace();
        Until(() => Shows("HeroInfo") && ZORUR.FaceCenter.heroInfoFaceMdt!.Hero?.id == id);
        Rest(0.3);
    }

    /// <summary>The hand says so of whom it points at. He may be far down the list, or stand under another country.</summary>
    [Theory]
    [InlineData(1001, 1, 3, 1006, 20, 6)]      // the better grade, whatever the other has been given
    [InlineData(2003, 9, 2, 1002, 3, 6)]       // of equals who has come further
    [InlineData(1002, 9, 4, 2003, 9, 2)]
    [InlineData(1003, 1, 1, 1002, 9, 4)]       // a healer, where another fighter would be the second
    public void The_hand_sends_the_best_of_those_who_wait_to_the_empty_place(uint best, uint level, uint stars, uint other, uint otherLevel, uint otherStars)
    {
        const uint waiting = 3012;
        const int firstOwned = 15;
        SignIn(player =>
        {
            player.Level = 20;
            player.Heroes[best] = new OwnedHero { Id = best, Level = level, Stars = stars };
            player.Heroes[other] = new OwnedHero { Id = other, Level = otherLevel, Stars = otherStars };
            player.Heroes[waiting] = new OwnedHero { Id = waiting, Level = 1, Stars = 1 };
            player.Heroes[First] = new OwnedHero { Id = First, Level = 1, Stars = 1 };
            player.Lineup = [(int)First, 0, 0, 0];
        });
        Roster.curHeroPanelTog = HERO_COUNTRY.HC_WU;      // looked at before: there is somebody, too
        ZORUR.FaceCenter.OpenHeroFace(Add);
        Until(() => Shows("HeroFace"));
        Rest(0.3);
        var name = ZORUR.FaceCenter.heroFaceMdt!.GetGuideBtnTr(firstOwned, 0, "Obj_offse/SpriteBG/Label_name");
        Assert.Equal((best, Hero(best).NameQty), (Roster.ForEmptyPlace?.id, name?.Object.Get<Label>()?.Text));
    }

    [Fact]
    public void A_newcomer_reads_of_his_first_hero_calls_a_second_and_raises_the_first()
    {
        ZAD.SceneMgr.curSceneName = "MainUI";      // elsewhere red points rest
        SignIn();
        Until(() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_hero_compose).isShow);      // the city leads him here
        ZORUR.FaceCenter.OpenHeroFace(Strengthen);
        Until(() => Shows("HeroFace"));
        Rest(0.3);
        Assert.Equal(("小羔", "莫日台"), (Text("Grid_heroList_grd/0/Obj_offse/SpriteBG/Label_name"), Text("Grid_heroList_grd/1/Obj_offse/SpriteBG/Label_name")));

        Tap("Grid_heroList_grd/0/Obj_offse/SpriteBG/Obj_heroChip/Button_operation");
        Until(() => Player.Heroes.ContainsKey(Called) && Shows("HeroComposeFace"));
        Assert.Equal((0u, HERO_STATE.HS_FREE), (Player.Holds(2021012), Hero(Called).state));
        Until(() => !ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_hero_compose).isShow);
        Until(() => Shows("HeroComposeFace/Button_close_go"));
        Tap("HeroComposeFace/Button_close_go");
        Until(() => !Shows("HeroComposeFace"));

        lock (World.Gate) Player.Level = 5;      // heroes never outgrow their lord
        Mirror.Level = 5;
        var (power, books) = (Hero(First).power, Player.Holds(1140001));
        OpenHero(First, hpt_shengji);
        Tap("Button_one_go");
        Assert.Null(hand.Tap("Button_one_go"));      // no double click: each is meant
        Until(() => Hero(First).lv == 3);
        Assert.Equal((3u, true, true), (Player.Heroes[First].Level, Hero(First).power > power, Player.Holds(1140001) < books));
        Until(() => Text("Label_sjLevel_txt") == "3级");
    }

    [Theory]
    [InlineData("Button_jinhua_tag_sp", "Button_jinhua_go", "HeroJinhuaFace")]
    [InlineData("Button_shengxing_tag_sp", "Button_shengxing_go", "HeroShengxingFace")]
    [InlineData("Button_junzhi_tag_sp", "Button_junzhi_shengji_go", "HeroJinhuaFace")]
    [InlineData("Button_jinjie_tag_sp", "Button_jinjie_go", "HeroJinhuaFace")]
    public void A_step_is_paid_locks_the_screen_and_ends_with_praise(string tab, string button, string window)
    {
        SignIn(Veteran);
        var before = Steps();
        var power = Hero(Best).power;
        OpenHero(Best, hpt_shengji);
        Tap(tab);
        Tap(button);
        Assert.True(IsLocked);
        Until(() => Shows(window));
        Assert.Equal((before + 1, true, false), (Steps(), Hero(Best).power > power, IsLocked));

        uint Steps()
        {
            var hero = Player.Heroes[Best];
            return hero.Evolved + hero.Stars + hero.Rank * 100 + hero.RankLevel + hero.Advanced;
        }
    }

    [Fact]
    public void A_star_that_other_chips_complete_has_red_points_as_far_as_the_exchange()
    {
        const uint own = 2021001, anybodys = 2030000;
        ZAD.SceneMgr.curSceneName = "MainUI";      // elsewhere red points rest
        SignIn(static player =>
        {
            Veteran(player);
            player.Heroes[First].Stars = 13;
            (player.Bag[own], player.Bag[anybodys]) = (0, 0);
        });
        lock (World.Gate) Player.Give(own, (uint)Hero(Best).GetStarCostChipNum() - 2, World);
        lock (World.Gate) Player.Give(anybodys, 1, World);
        Until(static () => Bag.GetPropUnitCount(anybodys) == 1);
        Assert.False(Roster.IsHaveShengxingHero);      // one is missing still
        lock (World.Gate) Player.Give(anybodys, 1, World);
        Until(static () => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_hero_shengxing).isShow);

        OpenHero(Best, hpt_shengxing);
        Assert.True(Shows("Notifyp_shengxing_tag_ny") && Shows("Button_exchange_go/exchange_dot"));
        Tap("Button_exchange_go");
        Tap("Button_max_go");
        Tap("Button_change_go");
        Until(() => Player.Holds(anybodys) == 0);
        ZORUR.FaceCenter.CloseExchangeFace();
        Until(() => !Shows("exchange_dot") && Shows("Notifyp_shengxing_tag_ny"));      // the two kinds of chips are told one after the other
        Tap("Button_shengxing_go");
        Until(() => Player.Heroes[Best].Stars == 7);
    }

    [Fact]
    public void A_refused_step_unlocks_the_screen_and_changes_nothing()
    {
        SignIn(Veteran);
        OpenHero(Best, hpt_junzhi);
        lock (World.Gate) Player.Wealth[ItemData.HEROSOUL] = 0;      // behind the client's back
        Tap("Button_junzhi_shengji_go");
        Until(() => !IsLocked);
        Rest(3);
        Assert.Equal((9u, false), (Player.Heroes[Best].RankLevel, Shows("HeroJinhuaFace")));
    }

    [Fact]
    public void Skills_rise_for_copper_and_points_until_the_heros_level()
    {
        SignIn(player =>
        {
            Veteran(player);
            player.Heroes[First].Skills[10101] = 29;
        });
        OpenHero(First, hpt_jineng);
        Assert.Equal("回旋长枪  Lv29", Text("Skill_item0/Label_name"));
        var copper = Player.Copper;
        Tap("Skill_item0/Button_skill_go");
        Until(() => Text("Skill_item0/Label_name") == "回旋长枪  Lv30");
        Assert.Equal((30u, 4u, true), (Player.Heroes[First].Skills[10101], Player.Count(ItemData.SKILLPOINT), Player.Copper < copper));
        Tap("Skill_item0/Button_skill_go");      // grey, but it tells why
        Until(() => ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_normal).Count > 0);
        Assert.Equal(30u, Player.Heroes[First].Skills[10101]);
    }

    [Fact]
    public void Of_ten_trainings_only_the_chosen_ones_are_kept()
    {
        SignIn(Veteran);
        OpenHero(First, hpt_peiyang);
        Tap("Button_peiyang_ten_go");
        Until(() => Shows("Grid_itemList/9"));
        Assert.Equal(50u, Player.Holds(1130004));
        var results = Hero(First).GetTrainAttList();
        foreach (var i in Enumerable.Range(0, 10).Where(i => results[i].isSelete != (i == 3))) Tap($"Grid_itemList/{i}");
        var wanted = results[3].py_attack;
        Assert.Equal(wanted, Hero(First).py_add_attack);
        Tap("Button_pyguding_large_go");
        Until(() => Shows("Button_peiyang_one_go"));
        Assert.Equal((Math.Max(0, wanted), (uint)Math.Max(0, wanted)), (Player.Heroes[First].Trained[0], Hero(First).py_attack));
    }

    /// <summary>The screen shows no change beside a full attribute.</summary>
    [Fact]
    public void Training_takes_nothing_from_an_attribute_that_is_full()
    {
        SignIn(player =>
        {
            Veteran(player);
            player.Heroes[First].Trained[0] = 60 + 79 * 12;
        });
        OpenHero(First, hpt_peiyang);
        Tap("Button_peiyang_one_go");
        Until(() => Shows("Button_pyguding_large_go"));
        lock (World.Gate) Player.Heroes[First].Results = [[-3, 4, 4, 80]];
        Tap("Button_pyguding_large_go");
        Until(() => Shows("Button_peiyang_one_go"));
        Assert.Equal([60 + 79 * 12, 4, 4, 80], Player.Heroes[First].Trained);
    }

    [Fact]
    public void After_a_refused_training_the_next_one_goes_on()
    {
        SignIn(Veteran);
        OpenHero(First, hpt_peiyang);
        var pills = Player.Bag[1130004];
        lock (World.Gate) Player.Bag[1130004] = 0;      // which the client doesn't know
        Tap("Button_peiyang_one_go");
        AwaitAnswers();
        lock (World.Gate) Player.Bag[1130004] = pills;
        Tap("Button_peiyang_one_go");
        Until(() => Shows("Button_pyguding_large_go"));
        Assert.Equal((1u, 1u), (Player.Heroes[First].TimesTrained, Hero(First).cultivateTimes));
    }

    /// <summary>Each of the ten that somebody else was given before would be paid for.</summary>
    [Fact]
    public void Training_once_more_costs_as_much_as_one_training()
    {
        SignIn(Veteran);
        Hero(First).AddHeroTrainAttList([new() { attack_add = -1 }]);      // could be better
        OpenHero(Best, hpt_peiyang);
        Tap("Button_peiyang_ten_go");
        Until(() => Shows("Grid_itemList/9"));
        Tap("Button_pyguding_large_go");
        Until(() => Shows("Button_peiyang_one_go"));
        Tap("HeroInfo/Obj_Kuangjia/Button_right_go");
        Tap("Button_peiyang_large_go");
        Until(() => Player.Heroes[First].TimesTrained > 0);
        Assert.Equal(1u, Player.Heroes[First].TimesTrained);
    }

    [Fact]
    public void Nobody_keeps_a_training_that_he_has_not_seen()
    {
        SignIn(Veteran);
        Hero(First).AddHeroTrainAttList([new() { attack_add = -1 }]);
        OpenHero(First, hpt_peiyang);
        TapBeforeAnswer("Button_peiyang_large_go", "Button_pyguding_large_go");
        Assert.Single(Player.Heroes[First].Results);
    }

    [Fact]
    public void Nobody_chooses_among_the_trainings_of_the_hero_before()
    {
        SignIn(Veteran);
        OpenHero(First, hpt_peiyang);
        Tap("Button_peiyang_ten_go");
        Until(() => Shows("Grid_itemList/9"));
        MsgHero.Instance.ReqHeroInfo(Best);
        AwaitAnswers();
        lock (World.Gate)      // his page is long in coming
        {
            Tap("Grid_heros_grd/0");
            Until(() => ZORUR.FaceCenter.heroInfoFaceMdt!.Hero.id == Best);
            Assert.False(Shows("Grid_itemList/9"));
        }
    }

    [Fact]
    public void Trainings_that_come_late_wait_on_their_own_page()
    {
        SignIn(Veteran);
        OpenHero(First, hpt_peiyang);
        TapBeforeAnswer("Button_peiyang_ten_go", "Button_shengxing_tag_sp");
        Assert.False(Shows("Grid_itemList/9"));
        Tap("Button_peiyang_tag_sp");
        Until(() => Shows("Grid_itemList/9"));
    }

    [Fact]
    public void A_training_that_was_left_when_the_game_ended_still_waits()
    {
        SignIn(static player =>
        {
            Veteran(player);
            player.Heroes[First].Results = [[1, 2, 3, 4]];
        });
        OpenHero(First, hpt_peiyang);
        Tap("Button_pyguding_large_go");
        Until(() => Player.Heroes[First].Trained is [1, 2, 3, 4]);
    }

    /// <param name="second">What stands there by then. On a machine that is too slow for that it isn't tapped.</param>
    void DoubleClickSlowly(string first, string second)
    {
        var began = game.Clock.RealTime;
        hand.Tap(first);
        AwaitAnswers();
        while (game.Clock.RealTime < began + 0.42) game.Step(Frame);
        if (game.Clock.RealTime < began + 0.47) hand.Tap(second);
        AwaitAnswers();
    }

    /// <summary>Only what has a loss can be trained again, so one round may show nothing.</summary>
    [Fact]
    public void Who_taps_again_before_he_can_have_seen_the_result_trains_once()
    {
        SignIn(Veteran);
        OpenHero(First, hpt_peiyang);
        for (var round = 1u; round <= 4; round++)
        {
            Hero(First).AddHeroTrainAttList([new() { attack_add = -1 }]);
            MsgHero.TrainedWithGoods.Raise();
            Rest(1.5);
            DoubleClickSlowly("Button_peiyang_large_go", "Button_peiyang_large_go");
            Assert.Equal(round, Player.Heroes[First].TimesTrained);
        }
    }

    /// <summary>What trains ten times appears where he has just tapped.</summary>
    [Fact]
    public void Who_taps_twice_on_keeping_pays_for_no_new_training()
    {
        SignIn(Veteran);
        OpenHero(First, hpt_peiyang);
        Tap("Button_peiyang_one_go");
        Until(() => Shows("Button_pyguding_large_go"));
        Rest(1.5);
        DoubleClickSlowly("Button_pyguding_large_go", "Button_peiyang_ten_go");
        Assert.Equal(1u, Player.Heroes[First].TimesTrained);
    }

    /// <summary>It would count for the next one, or be praised as his.</summary>
    [Theory]
    [InlineData(hpt_jinhua, "Button_jinhua_go", false)]
    [InlineData(hpt_peiyang, "Button_pyguding_large_go", true)]
    [InlineData(hpt_wuhun, "Button_whAutoUp_go", true)]
    public void Nothing_is_done_while_the_next_hero_is_on_his_way(HeroInfoFaceMdt.HeroInfoPanelToggle page, string button, bool isKnown)
    {
        SignIn(static player =>
        {
            Veteran(player);
            player.Heroes[First].Results = [[-3, 4, 4, 80]];
        });
        foreach (var hero in new[] { Best, First }) Hero(hero).AddHeroTrainAttList([new() { attack_add = -3 }]);
        if (isKnown) MsgHero.Instance.ReqHeroInfo(First);
        OpenHero(Best, page);
        TapBeforeAnswer("HeroInfo/Obj_Kuangjia/Button_right_go", button);
        Assert.Equal((12u, 1, 0u), (Player.Heroes[Best].Evolved, Player.Heroes[First].Results.Length, Player.Heroes[First].SoulValue));
    }

    [Fact]
    public void Ten_levels_are_praised_only_while_the_player_looks_at_who_has_gained_them()
    {
        SignIn(player =>
        {
            Veteran(player);
            player.Heroes[First].Level = 29;
        });
        OpenHero(First, hpt_shengji);
        Tap("Button_one_go");
        Until(() => Hero(First).lv == 30);
        Tap("HeroInfo/Obj_Kuangjia/Button_left_go");
        Until(() => ZORUR.FaceCenter.heroInfoFaceMdt!.Hero.id == Best);
        for (var frame = 0; frame < 45; frame++)
        {
            game.StepFor(1 / 30.0);
            Assert.False(Shows("HeroShengjiFace"));
        }
    }

    [Fact]
    public void A_battle_soul_calls_while_there_are_goods_for_it()
    {
        const uint crystal = 1130009;
        SignIn(player =>
        {
            Veteran(player);
            player.Bag.Remove(crystal);
        });
        AwaitAnswers();
        Assert.False(Roster.CanZhanhunUpgrade(Best));
        lock (World.Gate) Player.Give(crystal, 2, World);
        Until(() => Roster.CanZhanhunUpgrade(Best));
        Ask(new Request10471 { heroID = Best, zhanhunID = 11 });
        Until(() => !Roster.CanZhanhunUpgrade(Best));
    }

    [Fact]
    public void Souls_rise_and_a_gathered_one_is_not_left_without_a_question()
    {
        SignIn(Veteran);
        OpenHero(Best, hpt_zhanhun);
        Tap("Grid_zhanhun_grd/0");
        Until(() => Shows("HeroZhanhunFace"));
        lock (World.Gate) Player.Bag[1130009] = 0;      // which the client doesn't know: the next try goes on all the same
        Tap("HeroZhanhunFace/Button_ok_go");
        AwaitAnswers();
        lock (World.Gate) Player.Bag[1130009] = 50;
        Tap("HeroZhanhunFace/Button_ok_go");
        Until(() => Text("HeroZhanhunFace/Obj_info/Label_lv_txt") == "等级 1/50");
        Assert.Equal((1u, 48u), (Player.Heroes[Best].BattleSouls[11], Player.Holds(1130009)));
        Tap("HeroZhanhunFace/Button_close_go");

        Tap("Button_wuhun_tag_sp");
        Tap("Button_whAuto_go");
        Until(() => Hero(Best).soulValue > 0);
        ZORUR.FaceCenter.CloseHeroInfoFace();
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        Assert.True(Shows("HeroInfo"));
        Assert.Equal(Hero(Best).soulValue, Player.Heroes[Best].SoulValue);
    }

    [Fact]
    public void Nothing_more_is_spent_while_the_player_is_asked_whether_to_leave()
    {
        const uint stone = 1130010;
        SignIn(Veteran);
        OpenHero(Best, hpt_wuhun);
        Tap("Button_whAutoUp_go");
        Until(() => Hero(Best).soulValue > 0);
        ZORUR.FaceCenter.CloseHeroInfoFace();
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        var stones = Player.Holds(stone);
        Rest(1);
        Assert.InRange(stones - Player.Holds(stone), 0u, 1u);      // one was on its way
    }

    [Fact]
    public void Another_hero_pays_for_no_attempt_that_was_still_on_its_way()
    {
        SignIn(Veteran);
        Roster.GetHeroUnitSer(First);
        Until(() => Hero(First).IsRequestInfoed);      // so that he shows at once
        OpenHero(Best, hpt_wuhun);
        Until(() => Shows("Button_whAutoUp_go"));
        Tap("Button_whAutoUp_go");
        Until(() => Hero(Best).soulValue > 0 || Hero(Best).soulLevel > 0);
        Tap("Grid_heros_grd/1");
        Until(() => ZORUR.FaceCenter.heroInfoFaceMdt!.Hero.id == First);
        Rest(1);
        Assert.Equal((0u, 0u), (Player.Heroes[First].Soul, Player.Heroes[First].SoulValue));
    }

    [Fact]
    public void What_a_soul_box_gave_lies_side_by_side_and_a_hero_among_it_shows_himself()
    {
        const uint CalledItem = 2040000 + Called;
        SignIn(Veteran);
        Roster.CacheBeforHeroList();
        var rewards = Bag.GetRewardsList();
        rewards.AddRange(new uint[] { 1140001, 1130003, CalledItem, 1130004, 1130010 }.Select(static id => new PropUnit { id = id, num = 1 }));
        ZORUR.FaceCenter.OpenRewardsDrawFace();
        Until(() => Shows("HeroComposeFace/Button_close_go"));
        Tap("HeroComposeFace/Button_close_go");
        Until(() => Shows("RewardsDrawFace/Ensure_go") && Shows("Reward_grd/4"));
        Assert.Equal(5, Enumerable.Range(0, 5).Select(i => hand.Find($"Reward_grd/{i}")!.Transform.LocalPosition).Distinct().Count());
        Tap("RewardsDrawFace/Ensure_go");
        Until(() => !Shows("RewardsDrawFace"));
        Assert.Empty(rewards);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Other_rewards_dont_make_a_hero_new_whom_a_payment_will_bring_again(bool isPaying)
    {
        SignIn(Veteran);
        Roster.CacheBeforHeroList();
        MsgVip.Instance.isShip = !isPaying;
        Bag.GetRewardsList().Add(new() { id = 1130003, num = 1 });
        ZORUR.FaceCenter.OpenRewardsFace();
        Until(() => Shows("RewardsBaoXiangFace/Ensure_go"));
        Tap("RewardsBaoXiangFace/Ensure_go");
        Until(() => !Shows("RewardsBaoXiangFace"));
        Assert.Equal(isPaying, Roster.IsBeforHaveHero(First));
    }

    [Theory]
    [InlineData("RewardsDrawFace")]
    [InlineData("RewardsBaoXiangFace")]
    public void Two_heroes_among_rewards_show_themselves_in_turn_and_the_rest_follows(string screen)
    {
        SignIn(Veteran);
        Roster.CacheBeforHeroList();
        Bag.GetRewardsList()
            .AddRange(new uint[] { 2040000 + Called, 1130003, 2040000 + First, 1130004 }.Select(static id => new PropUnit { id = id, num = 1 }));
        if (screen == "RewardsDrawFace") ZORUR.FaceCenter.OpenRewardsDrawFace();
        else ZORUR.FaceCenter.OpenRewardsFace();
        foreach (var hero in (uint[])[Called, First])
        {
            Until(() => Shows("HeroComposeFace/Button_close_go"));
            Assert.Equal((Hero(hero).name, false), (ZORUR.FaceCenter.heroModelShowFace!.view.HeroName2_lb.Text, Shows($"{screen}/Ensure_go")));
            Tap("HeroComposeFace/Button_close_go");
        }
        Tap($"{screen}/Ensure_go");
        Until(() => !Shows(screen));
        Assert.Empty(Bag.GetRewardsList());
    }

    [Theory]
    [InlineData("RewardsDrawFace")]
    [InlineData("RewardsBaoXiangFace")]
    public void A_hero_whom_the_player_has_left_behind_holds_no_rewards_up(string screen)
    {
        SignIn(Veteran);
        ZORUR.FaceCenter.OpenHeroComposeFace(First);
        Until(() => Shows("HeroComposeFace"));
        Bag.GetRewardsList().Add(new PropUnit { id = 1130003, num = 1 });
        if (screen == "RewardsDrawFace") ZORUR.FaceCenter.OpenRewardsDrawFace();
        else ZORUR.FaceCenter.OpenRewardsFace();
        Until(() => Shows($"{screen}/Ensure_go"));
        Tap($"{screen}/Ensure_go");
        Until(() => !Shows(screen));
    }

    [Fact]
    public void Who_comes_back_from_a_hero_finds_the_list_as_he_left_it()
    {
        const string list = "Panel_HeroList_pn";
        OpenLongList();
        hand.Find(list)!.Get<ScrollView>()!.MoveBy(new Vector2(0, 500));
        var place = hand.Find(list)!.Transform.LocalPosition;
        OpenHero(2012, hpt_shengji);
        ZORUR.FaceCenter.CloseHeroInfoFace();
        Until(() => Shows("HeroFace"));
        Rest(0.3);
        Assert.Equal(place, hand.Find(list)!.Transform.LocalPosition);
    }

    [Fact]
    public void Who_has_left_the_list_is_led_to_no_hero_by_a_late_answer()
    {
        OpenLongList();
        lock (World.Gate)
        {
            Tap("Grid_heroList_grd/4/Obj_offse/SpriteBG/Obj_heroChip/Button_operation");
            ZORUR.FaceCenter.CloseHeroFace();
            ZORUR.FaceCenter.OpenHeroFace(Add);      // for something else
        }
        Rest(0.5);
        Assert.False(Shows("HeroInfo"));
    }

    [Fact]
    public void News_leave_the_tutorials_hand_on_the_hero_whom_it_means()
    {
        const int givenHero = 8;
        const uint wanted = 2002;      // in the third line
        OpenLongList();
        var name = ZORUR.FaceCenter.heroFaceMdt!.GetGuideBtnTr(givenHero, wanted, "Obj_offse/SpriteBG/Label_name")!.Object.Get<Label>()!;
        MsgProp.StockChanged.Raise();
        Assert.Equal(Hero(wanted).NameQty, name.Text);
    }

    void OpenLongList()
    {
        SignIn(player =>
        {
            Veteran(player);
            for (var hero = 2001u; hero <= 2012; hero++) player.Heroes[hero] = new OwnedHero { Id = hero, Stars = 1 };
        });
        ZORUR.FaceCenter.OpenHeroFace(Strengthen);
        Until(() => Shows("HeroFace"));
        Rest(0.3);
    }

    [Fact]
    public void An_empty_place_of_the_lineup_is_filled_from_the_list()
    {
        SignIn(player =>
        {
            Veteran(player);
            player.Heroes[2002] = new OwnedHero { Id = 2002, Level = 20, Stars = 2 };
        });
        var power = Player.Power;
        ZORUR.FaceCenter.OpenHeroFace(Add);
        Until(() => Shows("HeroFace"));
        Rest(0.3);
        Assert.Equal("谢桐声", Text("Grid_heroList_grd/0/Obj_offse/SpriteBG/Label_name"));      // who is placed stands behind
        Listener.Of(hand.Find("Grid_heroList_grd/0/Obj_offse/SpriteBG/Obj_heroChip/Button_operation")!).OnClick();
        HeroData.DetailsTold.Raise(Hero(Best));      // the answer to another screen comes first
        Until(() => !Shows("HeroFace"));
        Assert.Equal([(int)Best, (int)First, 2002, 0], Player.Lineup[..4]);
        Assert.Equal((HERO_STATE.HS_FIGHTING, true), (Hero(2002).state, Player.Power > power));

        ZORUR.FaceCenter.OpenHeroFace(Strengthen);      // where the best stand first again
        Until(() => Shows("HeroFace"));
        Rest(0.3);
        Assert.Contains(Hero(Best).name, Text("Grid_heroList_grd/0/Obj_offse/SpriteBG/Label_name"));
    }

    [Fact]
    public void Who_was_refused_a_place_can_be_placed_again()
    {
        SignIn(player =>
        {
            Veteran(player);
            player.Heroes[2002] = new OwnedHero { Id = 2002, Level = 20, Stars = 2 };
        });
        lock (World.Gate) Player.Lineup[2] = -1;      // closed, which the client doesn't know
        ZORUR.FaceCenter.OpenHeroFace(Add);
        Until(() => Shows("HeroFace"));
        game.StepFor(0.3);
        Place();
        AwaitAnswers();
        Assert.True(Shows("HeroFace"));
        lock (World.Gate) Player.Lineup[2] = 0;
        Place();
        Until(() => !Shows("HeroFace"));
        Assert.Equal([(int)Best, (int)First, 2002, 0], Player.Lineup[..4]);

        void Place() => Listener.Of(hand.Find("Grid_heroList_grd/0/Obj_offse/SpriteBG/Obj_heroChip/Button_operation")!).OnClick();
    }

    [Fact]
    public void A_list_that_was_left_while_a_hero_was_being_placed_is_filled_when_it_opens_again()
    {
        const string row = "Grid_heroList_grd/0/Obj_offse/SpriteBG/";
        SignIn(player =>
        {
            Veteran(player);
            player.Heroes[2002] = new OwnedHero { Id = 2002, Level = 20, Stars = 2 };
        });
        ZORUR.FaceCenter.OpenHeroFace(Add);
        Until(() => Shows("HeroFace"));
        Rest(0.3);
        lock (World.Gate)      // the answer is long in coming
        {
            Listener.Of(hand.Find(row + "Obj_heroChip/Button_operation")!).OnClick();
            ZORUR.FaceCenter.CloseHeroFace();
            game.StepFor(0.5);
            ZORUR.FaceCenter.OpenHeroFace(Strengthen);
            game.StepFor(0.5);
            Assert.Contains(Hero(Best).name, Text(row + "Label_name"));
        }
    }

    [Fact]
    public void A_page_that_went_with_its_screen_hears_nothing_while_the_next_one_waits_for_its_hero()
    {
        List<string> faults = [];
        Log.Written += (_, message, stack) => { if (stack != "") faults.Add(message + stack); };
        SignIn(Veteran);
        OpenHero(Best, hpt_jinjie);
        ZORUR.FaceCenter.CloseHeroInfoFace();
        Until(() => !Shows("HeroInfo"));
        ZORUR.UIMgr.ForceDestroy(PanelID.HeroInfoFace);      // as a new scene does
        lock (World.Gate)      // the answer is long in coming
        {
            Roster.CurSeleteHeroId = First;
            ZORUR.FaceCenter.OpenHeroInfoFace();
            game.StepFor(0.5);
            MsgProp.StockChanged.Raise();
        }
        Until(() => ZORUR.FaceCenter.heroInfoFaceMdt!.Hero.id == First);
        Assert.Empty(faults);
    }

    [Fact]
    public void The_collection_tells_what_its_stars_give_and_a_new_bond_who_belongs_to_it()
    {
        SignIn(Veteran);
        ZORUR.FaceCenter.OpenHeroQuanzhenyingFace();
        Until(() => Shows("HeroQuanzhenyingFace"));
        Rest(0.3);
        var grade = Hero(Best).IntelligenceTip;
        Assert.Equal($"{Roster.GetInterStars(grade)}/{Roster.GetInterMaxStars(grade)}",
            Text($"HeroQuanzhenyingFace/Grid_attribute_grd/{grade - 1}/Label_jindu_value"));
        Assert.StartsWith("每星全员加成", Text($"HeroQuanzhenyingFace/Grid_attribute_grd/{grade - 1}"));
        Tap("HeroQuanzhenyingFace/Button_close_go");
        Until(() => !Shows("HeroQuanzhenyingFace"));

        ZORUR.FaceCenter.OpenHeroActiveFateFace([10011], (int)Best, 0);
        Until(() => Shows("HeroActiveFateFace/Panel_item_pn/Grid_grd/0/Label_fateName"));
        Assert.Equal("马识归途", Text("HeroActiveFateFace/Panel_item_pn/Grid_grd/0/Label_fateName"));
        Rest(0.5);
        const int belowTheWindow = 700;
        game.Input.PointerDown(new Vector2(game.ScreenWidth / 2f, belowTheWindow));
        game.StepFor(0.1);
        game.Input.PointerUp(game.Input.Pointer);
        Until(() => !Shows("HeroActiveFateFace"));
    }
}
