using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The alliance war's screens against the local server.</summary>
public sealed class AllianceWarTests : FeatureJourney
{
    static ZhengbaManager War => ZhengbaManager.instance;
    static FaceCenter Screens => ZORUR.FaceCenter;

    void Play()
    {
        SignIn(player =>
        {
            // The next Tuesday at noon: the week's war goes on for days, and an hour ago was today.
            World.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(WarSeason.WeekOf(World.Clock.Now)).AddDays(8).AddHours(12));
            player.Level = 60;
            player.Wealth[ItemData.GOLD] = 5000;
            World.Features.Single(feature => feature.Command(player, "war", [1]));
        });
        ZORUR.GameDataMgr.loginData.CurrentServerUnit.server_id = 1;
        MsgShiLi.Instance.ReqKuaiSuJiaRu();
        Until(() => ZORUR.GameDataMgr.shiLiData.unionID != 0 && Mirror.UnionID != 0);
        Screens.CloseYongYouShiLi();
        MsgAllianceZhengba.Instance.ReqAllianceZhengbaAllInfo();
        Until(() => War.allianceDic.Count > 0 && War.activityState == (int)ZhengbaManager.ActivityState.open);
    }

    static string Own => War.allianceDic.Keys.Single(War.IsOwnAlliance);

    WarBuilding Building(string city, int type)
    {
        lock (World.Gate) return WarField.Find($"{city}#{type}", World.Shared<WarSeason>())!.Value.Building;
    }

    [Fact]
    public void The_map_leads_to_a_free_building_that_is_taken_and_left_again()
    {
        Play();
        var building = Building(Own, 1);
        lock (World.Gate) (building.Holder, building.Guardian) = (0, 0);
        Screens.OpenAllianceZhengba();
        MsgAllianceZhengba.Instance.ReqAllianceZhengbaAllInfo();
        Until(() => War.GetBuildingInfoByBuildingIndex(Own + "#1")!.state == WarBuilding.Free);
        Tap(Own);
        Until(() => Shows("AllianceZhengbaCityFace"));
        Tap("nongtian_1_go");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => building.Holder == Player.Id && War.IsZhanlingBuild());
        Assert.Equal(Player.Name, Text("nongtian_zhanling_txt"));
        Assert.Contains(War.ZhanlingBuilding_jiacheng(War.MySelfIndex), static bonus => bonus.key == "attack");

        lock (World.Gate) building.Since -= 3600;
        Tap("nongtian_1_go");
        Until(() => Shows("AllianceZhengbaBuildingFace"));
        Assert.False(Shows("zhanling_btn_go"));
        Tap("celi_btn_go");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => building.Holder == 0 && !Shows("AllianceZhengbaBuildingFace"));
        Assert.Equal(1u, Player.War.Done[WarDeed.HourHeld]);      // and stays done
    }

    [Fact]
    public void Who_takes_a_free_building_is_asked_for_the_one_he_holds_and_gains_nothing_by_coming_back()
    {
        Play();
        var (farmland, market) = (Building(Own, 1), Building(Own, 3));
        lock (World.Gate)
        {
            World.Shared<WarSeason>().At = World.Clock.Now + 7 * 86400;      // the robots rest
            (farmland.Holder, farmland.Guardian, market.Holder, market.Guardian) = (0, 0, 0, 0);
        }
        MsgAllianceZhengba.Instance.ReqAllianceZhengbaAllInfo();
        Until(() => War.GetBuildingInfoByBuildingIndex(Own + "#3")!.state == WarBuilding.Free);
        War.Cur_allianceIndex = Own;
        Screens.OpenAllianceZhengbaCity();
        Until(() => Shows("AllianceZhengbaCityFace"));
        Take("nongtian_1_go", farmland, questions: 1);
        Take("shangye_3_go", market, questions: 2);
        Assert.Equal(0u, farmland.Holder);
        var experience = Experience();
        Take("nongtian_1_go", farmland, questions: 2);
        Assert.Equal(experience, Experience());
        lock (World.Gate)
        {
            WarField.Beat(Player.Id, World.Shared<WarSeason>(), World);
            WarField.Tell(World.Shared<WarSeason>(), World);
        }
        Until(() => War.GetBuildingInfoByBuildingIndex(Own + "#1")!.state == WarBuilding.Free);
        Take("nongtian_1_go", farmland, questions: 1);
        Assert.True(Experience() > experience);      // who was driven out has won it back

        uint Experience() => World.Shared<WarSeason>().CityOf(Player.Union.Id)!.Exp;

        void Take(string button, WarBuilding building, int questions)
        {
            Tap(button);
            for (var i = 0; i < questions; i++)
            {
                Assert.Equal(0u, building.Holder);
                Tap("DialogFace/Btn_go/OKBtn_sp");
            }
            var key = Own + (building == farmland ? "#1" : "#3");
            Until(() => building.Holder == Player.Id && War.GetBuildingInfoByBuildingIndex(key)!.state == WarBuilding.Held);
        }
    }

    /// <summary>What the buildings have brought is paid, whoever has them when the player looks.</summary>
    [Fact]
    public void Buildings_bring_supplies_for_as_long_as_they_are_held()
    {
        const int hours = 8;
        Play();
        var building = Building(Own, 1);
        int without, with;
        lock (World.Gate)
        {
            Player.TakeWarIncome(World);
            var season = World.Shared<WarSeason>();
            season.At = World.Clock.Now + 7 * 86400;      // the robots rest
            (building.Holder, building.Guardian) = (0, WarBuilding.Full);
            without = Income();
            (building.Holder, building.Guardian) = (Player.Id, 0);
            with = Income();
            Assert.True(with > without);
            Assert.Equal(hours * with, Brings(() => (building.Holder, building.Guardian) = (0, WarBuilding.Full)), 1);
            Assert.Equal(hours * without, Brings(() => (building.Holder, building.Guardian) = (Player.Id, 0)), 1);

            int Income() => WarField.Income(Player.Union.Id, season, World);
        }

        double Brings(Action end)
        {
            var before = Player.Holds(ItemData.ZHENGBA_WUZI);
            World.Clock.Advance(TimeSpan.FromHours(hours));
            WarField.Current(World);
            end();
            Player.TakeWarIncome(World);
            return Player.Holds(ItemData.ZHENGBA_WUZI) - before;
        }
    }

    [Fact]
    public void Every_morning_there_are_guardians_to_fight_again()
    {
        Play();
        var own = Building(Own, 1);
        lock (World.Gate)
        {
            var season = World.Shared<WarSeason>();
            season.At = World.Clock.Now + 7 * 86400;      // the robots rest
            var farmlands = season.Cities.ConvertAll(static city => city.Buildings[0]);
            foreach (var farmland in farmlands) (farmland.Holder, farmland.Guardian) = (World.Robots.ByPower[0].Id, 0);
            own.Holder = Player.Id;
            World.Clock.Advance(TimeSpan.FromDays(1));
            WarField.Current(World);
            Assert.Equal(Player.Id, own.Holder);      // nobody loses his for that
            Assert.All(farmlands.Where(farmland => farmland != own), static farmland => Assert.Equal(WarBuilding.OfGuardian, farmland.State));
        }
    }

    [Fact]
    public void A_finished_task_has_a_red_point_until_it_is_claimed()
    {
        static bool IsTold() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_SHILI_ZHENGBA).isShow;
        Play();
        lock (World.Gate) Player.War.Done[WarDeed.GuardianFought] = 3;
        Screens.OpenAllianceZhengba();
        Until(IsTold);
        MsgAllianceZhengba.Instance.ReqLingquTask(5001);
        Until(() => !IsTold());

        lock (World.Gate) World.Clock.Advance(TimeSpan.FromSeconds(World.Shared<WarSeason>().Closes + 60 - World.Clock.Now));
        Ask(new Request16861());      // a new day begins
        lock (World.Gate) Player.War.Done[WarDeed.GuardianFought] = 3;
        MsgAllianceZhengba.Instance.ReqTaskList();
        Until(IsTold);
        MsgAllianceZhengba.Instance.ReqWwziCount();
        Until(() => !IsTold());      // the map is closed for the rest of the week: the prize comes by letter
    }

    [Fact]
    public void Who_leaves_the_alliance_leaves_his_building_too()
    {
        Play();
        var building = Building(Own, 1);
        lock (World.Gate) (building.Holder, building.Guardian) = (Player.Id, 0);
        MsgShiLi.Instance.ReqTuiChuShiLi(Player.Union.Id);
        Until(() => Player.Union.Id == 0);
        Assert.NotEqual(Player.Id, building.Holder);
        lock (World.Gate)
            Assert.Equal("", WarField.Picture(World.Shared<WarSeason>(), World).alliancePlayerInfoList.Single(it => it.playerId == Player.Id).allianceIndex);
    }

    [Fact]
    public void A_city_that_was_given_up_leaves_the_maps_that_show_it()
    {
        Play();
        Screens.OpenAllianceZhengba();
        Until(() => Shows(Own));
        uint founded;
        lock (World.Gate)
        {
            var (season, alliances) = (World.Shared<WarSeason>(), World.Shared<Alliances>());
            Alliance Found(int i) => alliances.Found($"后来者{i}", "flag/1", World.Robots.ByPower[i].Id, World);
            for (var i = 0; season.Cities.Count < WarSeason.MostCities; i++) WarField.CityOf(Found(i), season, World);
            founded = Found(WarSeason.MostCities).Id;
        }
        Until(() => War.GetCityList().Count == WarSeason.MostCities);
        var before = War.GetCityList();
        lock (World.Gate) WarField.CityOf(World.Shared<Alliances>().Find(founded, World)!, World.Shared<WarSeason>(), World);
        Until(() => War.GetCityList().Exists(city => city.Index == WarField.KeyOfAlliance(founded)));
        var left = Assert.Single(before, city => !War.GetCityList().Exists(it => it.Index == city.Index));
        Assert.Equal(WarSeason.MostCities, War.GetCityList().Count);
        Assert.False(Shows(left.Index));
        Assert.True(Shows(WarField.KeyOfAlliance(founded)));
    }

    [Fact]
    public void Protection_is_paid_for_and_ends_with_an_attack()
    {
        Play();
        Screens.OpenAllianceZhengbaBaohu();
        Until(() => Shows("AllianceZhengbaBaohuFace"));
        var row = CfgMgr.Instance.GetCitybattleBaohuCfg(1)!;
        Tap("baohu_1_go");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => War.Baohu_time > row.time - 60);
        Assert.Equal(5000 - uint.Parse(row.cost), Player.Gold);

        lock (World.Gate)
        {
            var victim = World.Shared<WarSeason>().Cities.First(city => city.Alliance != Player.Union.Id);
            var member = World.Shared<Alliances>().Find(victim.Alliance, World)!.Leader;
            World.Shared<WarSeason>().Fighter(member, World.Clock.Now).Heal();
            War.Cur_playerIndex = WarField.KeyOfPlayer(member);
        }
        MsgAllianceZhengba.Instance.ReqAttack((int)AttackType.player_zhanling, "");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => War.cur_player_max_blood > 0);
        // He comes with all the health that earlier fights have left him.
        Assert.All(War.cur_otherPlayer_max_blood_dic,
            static full => Assert.Equal(full.Value, Mirror.currentOtherPlayer!.heroInfoDic[full.Key].cur_hp));
        lock (World.Gate) Assert.Equal(0, World.Shared<WarSeason>().Fighter(Player.Id, World.Clock.Now).ProtectedUntil);
    }

    [Fact]
    public void An_attack_that_counts_is_fought_though_the_player_wants_to_leave()
    {
        Play();
        uint member;
        lock (World.Gate)
        {
            var victim = World.Shared<WarSeason>().Cities.First(city => city.Alliance != Player.Union.Id);
            member = World.Shared<Alliances>().Find(victim.Alliance, World)!.Leader;
            World.Shared<WarSeason>().Fighter(member, World.Clock.Now).Heal();
        }
        Screens.OpenAllianceZhengbaAttack(WarField.KeyOfPlayer(member), isPlunder: false);
        lock (World.Gate)
        {
            Tap("attack_btn_go");
            Screens.CloseAllianceZhengbaAttack();
            game.StepFor(0.6);
        }
        Until(static () => Levels.GetCheckPointUnit().bigType == FunctionType.CBT_zhengba_player_zhanling);
    }

    [Fact]
    public void A_beaten_guardian_leaves_his_building_and_supplies_to_the_victor()
    {
        Play();
        var building = Building(Own, 2);
        lock (World.Gate) (building.Holder, building.Guardian) = (0, WarBuilding.Full);
        Send(new Request15853 { attackType = (int)AttackType.build_boos, buildingIndex = Own + "#2" });
        Until(() => Player.War.Attack != null);
        Send(new Request15855 { attackType = (int)AttackType.build_boos, buildingIndex = Own + "#2", curBlood = 4000 });
        Until(() => building.Guardian == 4000);
        // The same battle can't be reported twice.
        Send(new Request15855 { attackType = (int)AttackType.build_boos, buildingIndex = Own + "#2", curBlood = 0 });
        Send(new Request15853 { attackType = (int)AttackType.build_boos, buildingIndex = Own + "#2" });
        Until(() => Player.War.Attack != null);
        Assert.Equal(4000u, building.Guardian);
        Send(new Request15855 { attackType = (int)AttackType.build_boos, buildingIndex = Own + "#2", curBlood = 0 });
        Until(() => building.Holder == Player.Id);
        Until(() => Player.Holds(ItemData.ZHENGBA_WUZI) == 100);

        static void Send<T>(T request) where T : Message => JsClient.instance.Request(ServerMessageFactory.RouteOf<T>(), request);
    }

    [Fact]
    public void A_building_that_its_holder_leaves_shows_no_beaten_guardian()
    {
        Play();
        var city = War.allianceDic.Keys.First(key => !War.IsOwnAlliance(key));
        var market = Building(city, 3);
        lock (World.Gate)
        {
            World.Shared<WarSeason>().At = World.Clock.Now + 7 * 86400;      // the robots rest
            (market.Holder, market.Guardian) = (World.Shared<Alliances>().Find(WarField.IdIn(city), World)!.Leader, 0);
        }
        MsgAllianceZhengba.Instance.ReqAllianceZhengbaAllInfo();
        Until(() => War.GetBuildingInfoByBuildingIndex(city + "#3")!.state == WarBuilding.Held);
        War.Cur_allianceIndex = city;
        Screens.OpenAllianceZhengbaCity();
        Tap("shangye_3_go");
        Until(() => Shows("AllianceZhengbaBuildingFace"));
        lock (World.Gate)
        {
            WarField.Leave(market, World);
            WarField.Tell(World.Shared<WarSeason>(), World);
        }
        Until(() => !Shows("AllianceZhengbaBuildingFace") && Text("shangye_zhanling_txt") == "无人占领");
    }

    [Fact]
    public void A_fight_that_was_begun_in_time_counts_after_the_war()
    {
        Play();
        var building = Building(Own, 2);
        lock (World.Gate)
        {
            World.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(World.Shared<WarSeason>().Closes - 60));
            WarField.Current(World);
            (building.Holder, building.Guardian) = (0, WarBuilding.Full);
        }
        var attack = new Request15853 { attackType = (int)AttackType.build_boos, buildingIndex = Own + "#2" };
        Assert.Equal(0u, Ask(attack).code);
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromMinutes(2));
        Assert.Equal(0u, Ask(new Request15855 { attackType = attack.attackType, buildingIndex = attack.buildingIndex, curBlood = 4000 }).code);
        Assert.Equal((4000u, 60u), (building.Guardian, Player.Holds(ItemData.ZHENGBA_WUZI)));
        Assert.Equal(Code.WarIsClosed, Ask(attack).code);
    }

    [Fact]
    public void Who_has_not_reached_the_war_has_nothing_of_it_and_whom_a_raised_level_keeps_out_has_his_income()
    {
        const int day = 100, week = 7 * day;
        var row = World.Tables.Find<JSCFunctionCfg>((int)Function.AllianceWar)!;
        var own = "";
        SignIn(player =>
        {
            World.Clock.Set(DateTimeOffset.FromUnixTimeSeconds(WarSeason.WeekOf(World.Clock.Now)).AddDays(8).AddHours(12));
            (player.Level, player.Wealth[ItemData.GOLD]) = ((uint)row.level - 1, 5000);
            Membership.Join(World.Shared<Alliances>().Find(5, World)!, player, World);      // which has no city yet
            var season = WarField.Current(World);
            season.At = World.Clock.Now + 30 * 86400;      // the robots rest
            var city = WarField.CityOf(player.AllianceIn(World)!, season, World);
            (own, city.Buildings[2].Guardian) = (WarField.KeyOfAlliance(city.Alliance), 0);
        });
        Earn(week);
        Assert.Equal((Code.WarIsClosed, 0u), (Ask(new Request16860()).code, Player.Holds(ItemData.ZHENGBA_WUZI)));
        Assert.All(Fight(), static code => Assert.Equal(Code.WarIsClosed, code));

        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(1));
        Ask(new Request16861());      // a new day begins
        Earn(day);
        lock (World.Gate) Player.Level++;
        Assert.Equal(0u, Ask(new Request16860()).code);
        Assert.InRange(Player.Holds(ItemData.ZHENGBA_WUZI), (uint)day, week - 1u);
        Assert.All(Fight(), static code => Assert.Equal(0u, code));

        lock (World.Gate) row.level++;
        Assert.All(Fight(), static code => Assert.Equal(Code.WarIsClosed, code));
        var before = Player.Holds(ItemData.ZHENGBA_WUZI);
        Earn(day);
        Assert.Equal(0u, Ask(new Request16860()).code);
        Assert.InRange(Player.Holds(ItemData.ZHENGBA_WUZI), before + day, uint.MaxValue);

        void Earn(int supplies)
        {
            lock (World.Gate)
            {
                var earned = WarField.Current(World).Earned;
                earned[Player.Union.Id] = earned.GetValueOrDefault(Player.Union.Id) + supplies * 3600;
            }
        }

        uint[] Fight() =>
        [
            Ask(new Request15856 { id = 1 }).code,
            Ask(new Request15853 { attackType = (int)AttackType.build_boos, buildingIndex = own + "#1" }).code,
            Ask(new Request15855 { attackType = (int)AttackType.build_zhanling, buildingIndex = own + "#3" }).code,
            Ask(new Request15859 { buildIndex = own + "#3" }).code,
        ];
    }

    [Theory]
    [InlineData(2, "甲#乙#5", "甲|乙|5")]
    [InlineData(3, "2#甲#乙#3", "长老|甲|乙|市集")]
    [InlineData(4, "甲#2#乙#3", "甲|长老|乙|市集")]
    public void The_log_names_offices_and_buildings(uint type, string told, string words) =>
        Assert.Equal(words, string.Join('|', ZhengBaLogItem.Words(new() { type = type, log = told })));

    [Fact]
    public void A_season_opens_on_Monday_and_ends_on_Sunday_night()
    {
        var monday = new DateTimeOffset(2026, 12, 21, 0, 0, 0, TimeSpan.FromHours(8)).ToUnixTimeSeconds();
        const int hour = 3600;
        foreach (var (after, state) in new[] { (0, 0), (10, 1), (24 * 6 + 21, 1), (24 * 6 + 22, 2) })
        {
            Assert.Equal(monday, WarSeason.WeekOf(monday + after * hour));
            Assert.Equal(state, (int)new WarSeason { Begins = monday }.StateAt(monday + after * hour));
        }
    }
}
