using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The alliance's screens against the local server.</summary>
public sealed class AllianceJourneyTests : FeatureJourney
{
    static ShiLiData Data => ZORUR.GameDataMgr.shiLiData;
    static FaceCenter Screens => ZORUR.FaceCenter;

    void Play(bool isMember = true)
    {
        SignIn(static player =>
        {
            player.Level = 40;
            player.Wealth[ItemData.GOLD] = 5000;
            player.Wealth[ItemData.COPPERID] = 100000;
        });
        if (!isMember) return;
        MsgShiLi.Instance.ReqKuaiSuJiaRu();
        Until(() => Data.chenYuanXinXiList.Count > 0 && Mirror.UnionID != 0);
        Screens.CloseYongYouShiLi();
    }

    /// <summary>Up to the question whether he wants to pay for it.</summary>
    void AskToFound(string name)
    {
        Play(isMember: false);
        Screens.OpenShiLi();
        Until(() => Data.unionList.Count > 0 && Text("unionNotice_lb/notice_lb") != "");
        Tap("BT_chuangJie_sp");
        Screens.shiLiFaceMdt!.view.shuRuKuang_ip.Value = name;
        Tap("BT_chuangJieQueRen_sp");
    }

    [Fact]
    public void Who_wants_a_lot_that_was_sold_meanwhile_is_not_sent_to_buy_gold()
    {
        World.Clock.Set(new DateTimeOffset(2027, 1, 4, 12, 26, 0, TimeSpan.FromHours(8)));
        SignIn(static player => (player.Level, player.Wealth[ItemData.GOLD]) = (40, 0));
        Screens.OpenAucitonFace();
        Tap("server_tog");
        Tap("auction_wrap/0/decidePrice/decide_sp");
        Until(() => Shows("DialogFace"));
        AwaitAnswers();      // they bring the lots anew
        var lots = ZORUR.GameDataMgr.auctionData;
        var wanted = lots.Find(lots.curOrderID)!;
        wanted.nowPrice = wanted.topPrice;
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Rest(0.5);
        Assert.False(Shows("DialogFace"));
    }

    [Fact]
    public void A_player_founds_an_alliance_and_changes_its_notice()
    {
        AskToFound("试旗盟");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Shows("YongYouShiLiFace") && Text("shiLiName_txt") == "试旗盟");
        Assert.Equal(("试旗盟", "1/21"), (Mirror.UnionName, Text("shiLiXinXi/chengYuan_txt")));

        Tap("modifyBtn_sp");
        Until(() => Shows("ShiLiGongGaoXiuGaiFace"));
        Screens.shiLiGongGaoXiuGaiFace!.view.shuRuKuang_ip.Value = "人齐了就开饭";
        Tap("Btn_xiuGai_sp");
        Until(() => !Shows("ShiLiGongGaoXiuGaiFace") && Text("unionNotice_lb/notice_lb") == "人齐了就开饭");
        lock (World.Gate) Assert.Equal("人齐了就开饭", Player.AllianceIn(World)!.Notice);

        lock (World.Gate)
            AllianceLife.TakeIn(World.Robots.Near(40).First(robot => World.Shared<Alliances>().Of(robot) == 0).Id, Player.AllianceIn(World)!, World);
        AwaitAnswers();
        var covered = 0;
        ConnectionScreens.Instance.OpenSpinner = _ => covered++;
        Until(() => Text("shiLiXinXi/chengYuan_txt") == "2/21");
        AwaitAnswers();
        Assert.Equal(0, covered);      // the player hasn't asked for it
        var refused = HearRefusals();
        Tap("Bt_tuiChu_sp");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Mirror.UnionID == 0 && !Shows("YongYouShiLiFace"));
        AwaitAnswers();
        Assert.False(Shows("ShiLiJieZhuFace"));
        Assert.Empty(refused);      // nothing is asked of an alliance that is gone
        Assert.DoesNotContain(ShiLiData.RedPoints, static type => ZORUR.NotifyMgr.GetNotifyVo(type).isShow);
    }

    [Fact]
    public void Who_agrees_to_found_an_alliance_twice_founds_one()
    {
        AskToFound("试旗盟");
        MsgShiLi.Instance.ReqChuangJie("试旗盟", Data.junQiXiuGai, 0, "");      // the first time, whose answer comes while he is asked again
        Until(() => Shows("YongYouShiLiFace"));
        var refused = HearRefusals();
        Tap("DialogFace/Btn_go/OKBtn_sp");
        AwaitAnswers();
        Assert.Empty(refused);
    }

    [Fact]
    public void A_boss_of_the_dungeon_is_met_with_the_wounds_that_he_has()
    {
        Play();
        lock (World.Gate) Player.AllianceIn(World)!.Level = 5;
        Ask(new Request13001());      // the others have had their fights of the day
        var boss = ZORUR.GameDataMgr.shiliFubenData._curBoss!;
        boss.bossHp = boss.bossMaxHp;      // when he was looked at last
        var left = boss.bossMaxHp - 1000;
        lock (World.Gate)
        {
            var run = Player.AllianceIn(World)!.Dungeon;
            (run.Boss, run.Hurt[boss.bossID]) = (boss.bossID, new() { [World.Robots.ByPower[0].Id] = 1000 });
        }

        ZORUR.LevelMgr.IsLoading = true;
        MsgLevel.Instance.ReqChapterEnter(boss.CheckpointId);
        AwaitAnswers();
        Assert.Equal(left, ZAD.CSGameDataMgr.shiliBossData.CurShiliBossUnit!.hp);
    }

    [Fact]
    public void Nobody_is_sent_to_fight_the_last_boss_once_it_is_dead()
    {
        Play();
        lock (World.Gate)
        {
            var own = Player.AllianceIn(World)!;
            own.Level = 5;
            AllianceDungeon.Visit(own, World);      // the week has begun
            var last = World.Tables.All<JSCBossCfg>().Values.Single(row => row.bigtype == 2 && World.Tables.Find<JSCBossCfg>(row.nextBossID) == null);
            (own.Dungeon.Boss, own.Dungeon.Hurt[last.id]) = (last.id, new() { [Player.Id] = (uint)last.initHp });
        }
        Screens.OpenShiliFubenFace();
        Until(() => Shows("ShiliFubenFace/Obj_HurtTips_go") && Text("MyselfBar_txt")!.StartsWith('0'));
        Assert.NotEqual(Color.White, hand.Find("Enter_btn")!.Get<Sprite>()!.Color);
        Tap("Enter_btn");
        Until(() => hand.Reads("本周的首领都已讨平"));
    }

    [Fact]
    public void Who_turns_back_from_an_earlier_boss_stays_there_when_that_one_is_told()
    {
        Play();
        lock (World.Gate)
        {
            World.Agenda.Dispose();      // nobody else fights
            var own = Player.AllianceIn(World)!;
            own.Level = 5;
            AllianceDungeon.Visit(own, World);
            own.Dungeon.Boss = 2003;
        }
        Screens.OpenShiliFubenFace();
        Until(() => Shows("Obj_HurtTips_go"));
        AwaitAnswers();      // the bosses that others have beaten are told, too
        Assert.Equal("3", Text("Obj_HurtTips_go/LabelNum"));
        lock (World.Gate)
        {
            Tap("LeftArrow_btn");
            Tap("RightArrow_btn");
        }
        Rest(0.3);
        Assert.Equal("3", Text("Obj_HurtTips_go/LabelNum"));
        Tap("LeftArrow_btn");
        Until(() => Text("Obj_HurtTips_go/LabelNum") == "2");
    }

    [Theory]
    [InlineData(2001, true)]
    [InlineData(2010, false)]
    public void When_a_fellow_fells_a_boss_the_dungeon_calls_on_only_if_another_one_waits(int id, bool isCalling)
    {
        World.Clock.Set(new DateTimeOffset(2027, 1, 5, 12, 5, 0, TimeSpan.FromHours(8)));      // a Tuesday
        Play();
        (ZAD.SceneMgr.curSceneName, ZAD.SceneMgr.checkPoint) = ("MainUI", ZAD.CfgDataMgr.GetcheckpointCfg(SceneMgr.MainCity));
        var boss = CfgMgr.Instance.GetBossCfgDic()[id];
        Player fellow;
        lock (World.Gate)
        {
            World.Agenda.Dispose();      // nobody else does anything meanwhile
            var own = Player.AllianceIn(World)!;
            own.Level = 5;
            AllianceDungeon.Visit(own, World);
            (own.Dungeon.Boss, own.Dungeon.Hurt) = (id, new() { [id] = new() { [Player.Id] = (uint)boss.initHp - 1 } });
            fellow = World.Players.Get(2000000007);
            fellow.Level = 60;
            Membership.Join(own, fellow, World);
        }
        MsgShiLi.Instance.ReqChenYuanXinXi();
        Rest(1);      // the home has opened, and asked
        MsgShiLi.Instance.ReqBossFaceInfo(0);
        AwaitAnswers();
        Until(IsCalled);
        lock (World.Gate)
        {
            Answer(new Request10021 { customID = (uint)boss.CheckpointId });
            Answer(new Request10023 { customID = (uint)boss.CheckpointId, battleState = 1, optParams = new() { lostHp = 1 } });
        }
        MsgShiLi.Instance.ReqChenYuanXinXi();      // answered after what the server has told by itself
        Rest(61);      // the hours are looked at each minute
        Assert.Equal(isCalling, IsCalled());

        static bool IsCalled() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_SHILI_FUBEN).isShow;
        void Answer<TAsk>(TAsk ask) where TAsk : Message =>
            Assert.Equal(0u, World.Routes.Answer(ServerMessageFactory.RouteOf<TAsk>(), RecordJson.WriteBytes(ask), fellow).Code);
    }

    [Fact]
    public void Who_still_looks_at_the_dungeon_when_it_has_closed_begins_no_fight()
    {
        Play();
        Screens.OpenShiliFubenFace();
        Until(() => Shows("ShiliFubenFace/Obj_HurtTips_go"));
        Tap("Enter_btn");
        Until(() => hand.Reads("9点至21点开放") || hand.Reads("周日休战"));
        lock (World.Gate) Assert.Equal(0u, Player.DungeonFights);
    }

    [Fact]
    public void Red_points_of_an_alliance_go_with_what_they_tell_of()
    {
        static bool IsTold(NotifyType type) => ZORUR.NotifyMgr.GetNotifyVo(type).isShow;
        Play();
        uint Apply()
        {
            lock (World.Gate)
            {
                var own = Player.AllianceIn(World)!;
                own.Members[Player.Id].Office = Office.Elder;
                var id = World.Robots.Near(40).First(robot => !own.Members.ContainsKey(robot.Id)).Id;
                own.Applicants.Add(id);
                return id;
            }
        }
        var applicant = Apply();
        MsgShiLi.Instance.ReqChenYuanXinXi();
        Until(() => IsTold(NotifyType.NT_SHILI_SHENGQINGJIARU));
        MsgShiLi.Instance.ReqJuJueRuHui(applicant);
        Until(() => !IsTold(NotifyType.NT_SHILI_SHENGQINGJIARU));

        Apply();
        MsgShiLi.Instance.ReqHuoQuShengQing();
        MsgShiLi.Instance.ReqHuoQuJiBai();
        Until(() => IsTold(NotifyType.NT_SHILI_SHENGQINGJIARU) && IsTold(NotifyType.NT_SHILI_JIBAI));
        MsgShiLi.Instance.ReqTuiChuShiLi(Data.unionID);
        Until(() => Mirror.UnionID == 0);
        Assert.DoesNotContain(ShiLiData.RedPoints, IsTold);
        Assert.Equal((0u, 0u, 0u, 0), (Mirror.Unionlv, Data.unionID, Data.myZhiWei, Data.chenYuanXinXiList.Count));
    }

    [Fact]
    public void After_an_application_the_list_shows_its_top_where_it_stands_now()
    {
        Play(isMember: false);
        Screens.OpenShiLi();
        Until(() => Data.unionList.Count > 0);
        AwaitAnswers();
        game.StepFor(1);
        var list = Screens.shiLiFaceMdt!.view.Panel_equip_pn.Get<ScrollView>()!;
        var top = list.Transform.LocalPosition.Y;
        for (var i = 0; i < 10; i++) list.MoveBy(new Vector2(0, 100));
        MsgShiLi.ListTold.Raise();
        Assert.Equal(top, list.Transform.LocalPosition.Y, 1f);
    }

    [Fact]
    public void Another_tap_after_an_application_joins_nobody_else()
    {
        Play(isMember: false);
        lock (World.Gate)
        {
            World.Agenda.Dispose();      // nobody decides yet
            foreach (var (alliance, i) in World.Shared<Alliances>().Ranked(World).Select(static (alliance, i) => (alliance, i)))
                alliance.EnterType = i % 2 == 0 ? Membership.AtOnce : Membership.Asks;
        }
        Screens.OpenShiLi();
        Until(() => Data.unionList.Count > 0);
        AwaitAnswers();
        var place = Data.unionList.FindIndex(static union => union.enterType == Membership.Asks);
        lock (World.Gate)
        {
            Tap($"Grid_equip_go/{place}/bt/jiaRu_sp");
            game.StepFor(0.6);
        }
        Until(static () => Data.unionList[0].applyState == 1);
        Tap($"Grid_equip_go/{place}/bt/jiaRu_sp");
        Rest(0.5);
        Assert.Null(Player.AllianceIn(World));
    }

    [Fact]
    public void Who_has_applied_to_two_alliances_talks_to_the_leader_of_the_second()
    {
        Play(isMember: false);
        Screens.OpenShiLi();
        Until(() => Data.unionList.Count > 0);
        var asking = Data.unionList.Where(static union => union.enterType == 1).Take(2).ToArray();
        foreach (var union in asking)
        {
            ShiLiItem.Chosen.Raise(union.unionID, "");
            Tap("applyJoin_Btn");
            Until(() => Data.unionList.Find(it => it.unionID == union.unionID)!.applyState == 1);
        }
        Tap("talk_Btn");
        Until(() => ZORUR.GameDataMgr.liaoTianData.sendID != 0);
        Assert.Equal(asking[1].masterName, ZORUR.GameDataMgr.liaoTianData.sendName);
    }

    [Fact]
    public void Who_writes_the_contact_goes_on_when_the_notice_is_there()
    {
        Play();
        lock (World.Gate)
        {
            var own = Player.AllianceIn(World)!;
            (own.Members[own.Leader].Office, own.Members[Player.Id].Office) = (Office.Member, Office.Leader);
        }
        lock (World.Gate)
        {
            Write(1, "人齐了就开饭");
            Tap("Btn_xiuGai_sp");
            Tap("ShiLiGongGaoXiuGaiFace/Btn_guanBi_sp");
            Until(() => !Shows("ShiLiGongGaoXiuGaiFace"));
            Write(2, "八百里加急");
        }
        Until(static () => Data.announcement == "人齐了就开饭");
        Rest(0.5);
        Assert.Equal("八百里加急", Screens.shiLiGongGaoXiuGaiFace!.view.shuRuKuang_ip.Value);
        Tap("Btn_xiuGai_sp");
        Until(() => Data.qqQun == "八百里加急" && !Shows("ShiLiGongGaoXiuGaiFace"));

        void Write(int type, string text)
        {
            Screens.OpenShiLiGongGaoXiuGai(type);
            Until(() => Shows("ShiLiGongGaoXiuGaiFace"));
            Screens.shiLiGongGaoXiuGaiFace!.view.shuRuKuang_ip.Value = text;
        }
    }

    [Fact]
    public void Who_comes_back_from_a_members_line_up_stands_where_he_was_among_them()
    {
        Play();
        Screens.OpenYongYouShiLi();
        Until(() => Shows("YongYouShiLiFace"));
        Rest(0.6);
        var list = Screens.yongYouShiLiFaceMdt!.view.Panel_equip_pn.Get<ScrollView>()!;
        for (var i = 0; i < 10; i++) list.MoveBy(new Vector2(0, 100));
        game.StepFor(0.5);
        var left = list.Transform.LocalPosition.Y;
        VisitLineup(from: "YongYouShiLiFace");
        Assert.Equal(left, Screens.yongYouShiLiFaceMdt.view.Panel_equip_pn.Transform.LocalPosition.Y, 1f);
    }

    [Fact]
    public void Who_is_sent_away_stands_in_the_city_and_finds_no_way_back()
    {
        Play();
        Screens.OpenShiLiHuoDong();
        Until(() => Shows("ShiLiHuoDongFace") && !Shows("ShiLiJieZhuFace"));
        Screens.OpenUnionHelpFace();
        Until(() => Shows("UnionHelpFace") && !Shows("ShiLiHuoDongFace"));
        AwaitAnswers();
        lock (World.Gate) Membership.Part(Player.Id, Player.AllianceIn(World)!, World, Membership.SentAway);
        Until(() => Mirror.UnionID == 0 && !Shows("UnionHelpFace"));
        game.StepFor(1);
        Assert.DoesNotContain(ZORUR.UIMgr.Opened, static screen => screen is PanelID.ShiLiJieZhuFace or PanelID.ShiLiHuoDongFace or PanelID.UnionHelpFace);
    }

    [Fact]
    public void Whose_helps_are_used_up_reads_that_they_are_those_of_today()
    {
        Play();
        lock (World.Gate) Player.Help.HelpsToday = 100;
        Screens.OpenUnionHelpFace();
        Until(() => ZORUR.GameDataMgr.unionHelpData.GetOtherHelpUnitList().Count > 0);
        var asking = ZORUR.GameDataMgr.unionHelpData.GetOtherHelpUnitList()[0];
        MsgUnionHelp.Instance.HelpIfPriceIsKnown(asking.accountID, asking.heroID);
        Until(() => hand.Reads("今日次数已用完"));
    }

    [Fact]
    public void Who_helps_another_before_the_answer_is_asked_once_it_costs_gold()
    {
        Play();
        lock (World.Gate) Player.Help.HelpsToday = HelpRules.FreeHelps - 1;
        Screens.OpenUnionHelpFace();
        Until(() => Shows("UnionHelpFace"));
        Rest(1.5);
        Tap("other_tog");
        AwaitAnswers();
        var gold = Player.Gold;
        TapBeforeAnswer("OtherHelp/other_pn/Grid/0/help_btn", "OtherHelp/other_pn/Grid/1/help_btn");
        Assert.Equal((gold, true), (Player.Gold, Shows("DialogFace")));
    }

    [Fact]
    public void The_list_of_heroes_closes_with_its_own_answer_only()
    {
        Play();
        lock (World.Gate) Player.Join(1002, 1, World);
        Screens.OpenUnionHelpFace();
        Until(() => Shows("UnionHelpFace"));
        Rest(1.5);
        lock (World.Gate)
        {
            OpenHeroes(place: 0);
            AskFor(hero: 1);      // the first one could be called
            Screens.CloseHeroFace();
            Until(() => Shows("UnionHelpFace") && !Shows("HeroFace"));
            OpenHeroes(place: 1);
        }
        Until(() => Player.Help.Requests.Count == 1);
        Rest(1);
        Assert.True(Shows("HeroFace"));
        AskFor(hero: 2);
        Until(() => Player.Help.Requests.Count == 2 && Shows("UnionHelpFace") && !Shows("HeroFace"));

        void OpenHeroes(int place)
        {
            Tap($"myHelp_grd/{place}/help_inicon/none_sp");
            Until(() => Shows("HeroFace"));
        }

        void AskFor(int hero) => Tap($"Grid_heroList_grd/{hero}/Obj_offse/SpriteBG/Obj_heroChip/Button_operation");
    }

    [Fact]
    public void Who_waits_for_the_evenings_boss_has_his_tries_as_soon_as_it_comes()
    {
        var comes = new DateTimeOffset(2027, 1, 4, 19, 0, 0, TimeSpan.FromHours(8));
        World.Clock.Set(comes.AddMinutes(-10));
        Play();
        MsgUnionBoss.Instance.ReqUnionBoss(MsgUnionBoss.Quietly);
        AwaitAnswers();
        lock (World.Gate) Player.Boss.Challenges = 0;      // those of midday
        Screens.OpenUnionBossFace();
        Until(() => Shows("UnionBossFace"));
        ZAD.TimeMgr.SetServerTime(comes.ToUnixTimeSeconds() - 1);
        game.Step(Frame);
        AwaitAnswers();      // the page has just looked, and does so every five seconds
        lock (World.Gate) World.Clock.Set(comes.AddSeconds(1));
        game.StepFor(2.5);
        AwaitAnswers();
        Assert.Equal("剩余挑战次数 2", Text("challenge_txt"));
    }

    [Fact]
    public void In_the_morning_the_page_of_the_boss_tells_when_he_comes()
    {
        var morning = new DateTimeOffset(2027, 1, 4, 9, 0, 0, TimeSpan.FromHours(8));
        World.Clock.Set(morning);
        Play();
        ZAD.TimeMgr.SetServerTime(morning.ToUnixTimeSeconds());
        Screens.OpenUnionBossFace();
        Until(() => Shows("UnionBossFace"));
        Rest(1);
        Assert.StartsWith("下次现身 02:5", Text("lastTime_txt"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_page_of_the_boss_counts_the_prizes_and_comes_back_with_the_ranking_that_was_chosen()
    {
        World.Clock.Set(new DateTimeOffset(2027, 1, 4, 12, 2, 0, TimeSpan.FromHours(8)));
        Play();
        lock (World.Gate) AllianceBoss.Current(World).Scores[Player.Id] = 100;
        Screens.OpenUnionBossFace();
        Until(() => Text("reward_grd")?.EndsWith(" 100", StringComparison.Ordinal) == true);
        Tap("personal_tog");
        VisitLineup(from: "UnionBossFace");
        Assert.Equal((false, true), (Shows("unionScore_wrap"), Shows("personalScore_wrap")));
    }

    [Fact]
    public void Who_wants_another_try_at_the_boss_before_the_last_has_come_pays_no_more_than_he_was_told()
    {
        World.Clock.Set(new DateTimeOffset(2027, 1, 4, 12, 2, 0, TimeSpan.FromHours(8)));
        Play();
        MsgUnionBoss.Instance.ReqUnionBoss(MsgUnionBoss.Quietly);
        AwaitAnswers();
        lock (World.Gate) Player.Boss.Challenges = 0;
        Screens.OpenUnionBossFace();
        Until(() => Shows("UnionBossFace"));
        AwaitAnswers();
        var gold = Player.Gold;
        lock (World.Gate)
        {
            Tap("plusChallenge_sp");
            Tap("DialogFace/Btn_go/OKBtn_sp");
            Until(() => !Shows("DialogFace"));
            Tap("plusChallenge_sp");
            Until(() => Shows("DialogFace"));
        }
        Until(() => Player.Gold == gold - 50);
        AwaitAnswers();
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Rest(0.5);
        Assert.Equal(gold - 50, Player.Gold);
    }

    [Fact]
    public void Who_is_made_leader_while_he_is_asked_whether_to_leave_ends_no_alliance()
    {
        Play();
        Screens.OpenYongYouShiLi();
        Until(() => Shows("YongYouShiLiFace"));
        Tap("Bt_tuiChu_sp");
        Until(() => Shows("DialogFace"));
        lock (World.Gate)
        {
            var (own, leader) = (Player.AllianceIn(World)!, World.Players.Get(2000000007));
            leader.Level = 60;
            Membership.Join(own, leader, World);
            foreach (var member in own.Members.Values) member.Office = Office.Member;
            own.Members[leader.Id].Office = Office.Leader;
            Assert.Equal(0u, World.Routes.Answer(ServerMessageFactory.RouteOf<Request12209>(),
                RecordJson.WriteBytes(new Request12209 { memberRoleID = Player.Id }), leader).Code);
        }
        Until(static () => Data.myZhiWei == Office.Leader);
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Rest(0.5);
        Assert.NotNull(Player.AllianceIn(World));
    }

    [Fact]
    public void Another_tap_for_an_applicant_who_was_rejected_leaves_the_next_one()
    {
        const string reject = "Grid_shengQing_go/0/neiRong/shengQing_go/Button_go/But_juJue_sp";
        Play();
        Alliance own;
        lock (World.Gate)
        {
            World.Agenda.Dispose();
            own = Player.AllianceIn(World)!;
            foreach (var member in own.Members.Values) member.Office = Office.Member;
            own.Members[Player.Id].Office = Office.Leader;
            own.Applicants = [.. World.Robots.Near(40).Take(3).Select(static robot => robot.Id)];
        }
        Screens.OpenYongYouShiLi();
        MsgShiLi.Instance.ReqChenYuanXinXi();
        Tap("Bt_guanLi_sp");
        Until(() => Data.shengQingLieBiao.Count == 3);
        Rest(0.6);
        lock (World.Gate)
        {
            Tap(reject);
            game.StepFor(0.6);
        }
        Until(static () => Data.shengQingLieBiao.Count == 2);
        Tap(reject);
        Rest(0.5);
        Assert.Equal(2, own.Applicants.Count);
    }

    /// <summary>Who is given an office learns of it wherever he is, and of each who applies, until somebody has answered.</summary>
    [Fact]
    public void An_officer_hears_at_once_that_somebody_has_applied()
    {
        Play();
        AwaitAnswers();      // he knows himself for a member
        Player leader, applicant;
        lock (World.Gate)
        {
            (leader, applicant) = (World.Players.Get(2000000007), World.Players.Get(2000000008));
            World.Agenda.Dispose();      // the others are slower
            var own = Player.AllianceIn(World)!;
            (own.EnterType, leader.Level, applicant.Level) = (Membership.Asks, 60, 60);
            Membership.Join(own, leader, World);
            foreach (var member in own.Members.Values) member.Office = Office.Member;
            own.Members[leader.Id].Office = Office.Leader;
            Answer(leader, new Request12211 { memberRoleID = Player.Id });
            Answer(applicant, new Request12185 { unionID = own.Id });
        }
        Until(IsCalled);
        lock (World.Gate) Answer(leader, new Request12201 { applyRoleID = applicant.Id });
        Until(() => !IsCalled());

        static bool IsCalled() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_SHILI_SHENGQINGJIARU).isShow;
        void Answer<TAsk>(Player player, TAsk ask) where TAsk : Message =>
            Assert.Equal(0u, World.Routes.Answer(ServerMessageFactory.RouteOf<TAsk>(), RecordJson.WriteBytes(ask), player).Code);
    }

    [Fact]
    public void Who_writes_to_a_leader_goes_on_writing_when_he_is_taken_in()
    {
        Play(isMember: false);
        Screens.OpenShiLi();
        Until(() => Data.unionList.Count > 0);
        Tap("talk_Btn");
        Until(() => Shows("ChatPrivateFace"));
        lock (World.Gate) AllianceLife.TakeIn(Player.Id, World.Shared<Alliances>().Find(5, World)!, World);
        Until(() => Mirror.UnionID != 0);
        Rest(1);
        Assert.Equal((true, false), (Shows("ChatPrivateFace"), Shows("YongYouShiLiFace")));
    }

    [Fact]
    public void The_grade_of_worship_that_was_chosen_last_is_the_one_that_shows_and_is_offered()
    {
        Play();
        Open();
        Tap("Btn_zhong_sp");
        Tap("DialogFace/Btn_go/CancelBtn_sp");
        Screens.CloseShiLiJiBai();
        Until(() => !Shows("ShiLiJiBaiFace"));
        Open();
        Assert.Equal((false, true), (Shows("qiZi/Lv_ps"), Shows("qiZi/Lan_ps")));
        Tap("btn_jiBai_sp");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Union.WorshippedToday.Contains(2));

        void Open()
        {
            Screens.OpenShiLiJiBai();
            Until(() => Shows("ShiLiJiBaiFace") && !Screens.shiLiJiBaiFace!.view.shao_go.Get<TweenPosition>()!.Enabled);
        }
    }

    [Fact]
    public void A_tap_on_a_grade_worships_and_fills_the_bar()
    {
        Play();
        Screens.OpenShiLiJiBai();
        Until(() => Shows("ShiLiJiBaiFace") && Data.jiBaiXingXi.activeValue > 0);
        var before = Data.jiBaiXingXi.activeValue;
        Until(() => !Screens.shiLiJiBaiFace!.view.shao_go.Get<TweenPosition>()!.Enabled);      // it slides in
        Tap("Btn_shao_sp");
        Until(() => Player.Union.WorshippedToday.Contains(1));
        Until(() => Data.jiBaiXingXi.activeValue > before);
        Until(() => Shows("shao_go/down_sp"));

        var gold = Player.Gold;
        Tap("Btn_zhong_sp");
        Until(() => Shows("DialogFace"));
        Assert.Equal(gold, Player.Gold);      // nobody pays gold without a question
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Union.WorshippedToday.Contains(2));
        Until(() => Shows("zhong_go/down_sp") && !Shows("DialogFace"));

        Mirror.Gold = 0;
        Tap("Btn_zhong_sp");
        Assert.False(Shows("DialogFace"));      // more gold would not help
    }

    [Fact]
    public void What_a_worship_brings_rises_over_its_own_grade()
    {
        Play();
        Screens.OpenShiLiJiBai();
        Until(() => Shows("ShiLiJiBaiFace") && !Screens.shiLiJiBaiFace!.view.shao_go.Get<TweenPosition>()!.Enabled);
        AwaitAnswers();
        lock (World.Gate)
        {
            Tap("Btn_shao_sp");
            game.StepFor(0.6);
            Tap("Btn_zhong_sp");
        }
        Until(static () => ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_hero_attribute).Count > 0);
        Assert.True(ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_hero_attribute)[0].mTransform!.LocalPosition.X < 0);
    }

    [Fact]
    public void A_share_of_the_alliances_packet_is_taken_once()
    {
        Play();
        Screens.OpenShiLiHongBao();
        Until(() => Shows("ShiLiHongBaoFace") && ZORUR.GameDataMgr.shiLiHongBaoData.gongHuiHongBaoXinXi.Count == 3);
        var gold = Player.Gold;
        Tap("s_yuanBao_go");
        Until(() => Player.Gold > gold && Shows("YB_qiangGuo_sp"));
        Tap("s_yuanBao_go");
        Until(() => Shows("HongBaoPaiHangFace"));
        Assert.Equal($"{Player.Gold - gold}", Text("HongBaoPaiHangFace/ciShu_txt"));
    }

    [Fact]
    public void A_second_tap_takes_no_other_members_packet_and_the_list_stays_where_it_is()
    {
        Play();
        lock (World.Gate) World.Agenda.Dispose();      // nobody else takes or sends one
        Screens.OpenShiLiHongBao();
        Until(() => Shows("ShiLiHongBaoFace"));
        AwaitAnswers();
        for (var i = 0; i < 5; i++) Assert.Equal(0u, Ask(new Request12229 { luckyID = 28 }).code);
        Tap("qiang_sp");
        Rest(0.6);
        var list = Screens.shiLiHongBaoFaceMdt!.view.Panel_equip_pn.Get<ScrollView>()!;
        list.MoveBy(new Vector2(0, 288));
        game.StepFor(0.5);
        var left = list.Transform.LocalPosition.Y;
        Tap("Grid_equip_go/3/qiang_go/Btn_qiangHongBao_sp");
        Assert.True(SpinWait.SpinUntil(() => Player.Packets.Taken == 1, TimeSpan.FromMinutes(2)));      // the game's clock stands still meanwhile
        game.StepFor(0.3);
        game.Input.PointerDown(game.Input.Pointer);
        game.Input.PointerUp(game.Input.Pointer);
        Rest(0.5);
        Assert.Equal((1u, left), (Player.Packets.Taken, list.Transform.LocalPosition.Y));
        Tap("sheTuan_sp");
        Tap("qiang_sp");
        Rest(0.3);
        Assert.True(list.Transform.LocalPosition.Y < left);      // what can be taken stands at the top
    }

    [Fact]
    public void Who_took_from_a_packet_stands_below_its_senders_name()
    {
        Play();
        Screens.OpenShiLiHongBao();
        Until(() => Shows("ShiLiHongBaoFace"));
        Assert.Equal(0u, Ask(new Request12229 { luckyID = 29 }).code);
        Until(static () => ZORUR.GameDataMgr.shiLiHongBaoData.luckyMondyList.Exists(static packet => packet.sendName == Mirror.Name));
        AwaitAnswers();
        var packet = ZORUR.GameDataMgr.shiLiHongBaoData.luckyMondyList.Find(static packet => packet.sendName == Mirror.Name)!;
        MsgShiLiHongBao.Instance.ReqQiangHongBaoPaiHang();
        MsgShiLiHongBao.Instance.ReqDanGeHongBaoJiLu(packet.luckyUID);
        AwaitAnswers();
        Assert.Contains(packet.sendName, Text("BT_daBiaoTi_txt"));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(10, 0.125f)]
    [InlineData(20, 0.25f)]
    [InlineData(50, 0.5f)]
    [InlineData(115, 0.875f)]
    [InlineData(500, 1)]
    public void Each_chest_stands_at_its_quarter_of_the_bar(long progress, float share) =>
        Assert.Equal(share, ShiLiJiBaiFaceMdt.ShareOfBar(progress, [20, 50, 90, 140]), 3);
}
