using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Letters, friends, talks and boards, with the real screens.</summary>
public sealed class SocialJourneyTests : FeatureJourney
{
    static FaceCenter Screens => ZORUR.FaceCenter;

    Robot Somebody => World.Robots.Near(Player.Level).First(robot => robot.Away(World.Clock.Now) == 0);

    [Fact]
    public void A_letter_is_opened_and_emptied()
    {
        SignIn();
        MsgYouJian.Instance.ReqHuoQuYouJian();
        Until(static () => ZORUR.GameDataMgr.youJianData.youJianLieBiao.Count > 0);
        Screens.OpenYouJian();
        Tap("YouJianFace/Obj_equip_go/Panel_equip_pn/Grid_equip_go/YouJianItem");
        var gold = Player.Gold;
        Tap("YouJianChaKanFace/hanFuJian_go/Btn_lingQu_sp");
        Until(() => Player.Gold > gold);
        Until(() => Player.Mail.Letters[0].State == Letter.Settled
            && Text("YouJianChaKanFace/hanFuJian_go/Btn_lingQu_sp/Btn_lingQu_txt") == JSUtil.FormatUIString(28));
    }

    [Fact]
    public void A_letter_that_comes_during_a_battle_is_told_in_the_city()
    {
        SignIn();
        lock (World.Gate) Player.Send(World, "一封信", "", "", (ItemData.COPPERID, 1));
        Rest(2);
        Assert.False(Shows("YouJianTanChuangFace"));
        ZAD.SceneMgr.curSceneName = "MainUI";
        Until(() => Shows("YouJianTanChuangFace"));
    }

    [Fact]
    public void Who_reads_another_letter_by_now_goes_on_reading_when_the_first_is_emptied()
    {
        SignIn();
        lock (World.Gate) Player.Send(World, "另一封", "还没读", "", (ItemData.COPPERID, 1));
        MsgYouJian.Instance.ReqHuoQuYouJian();
        Until(() => ZORUR.GameDataMgr.youJianData.youJianLieBiao.Count == Player.Mail.Letters.Count);
        var (first, second) = (Player.Mail.Letters.Find(static letter => letter.Items.Count > 0)!, Player.Mail.Letters[^1]);
        lock (World.Gate)
        {
            Screens.OpenYouJianChaKan(first.Id);
            Tap("YouJianChaKanFace/hanFuJian_go/Btn_lingQu_sp");
            Screens.CloseYouJianChaKan();
            Until(() => !Shows("YouJianChaKanFace"));
            Screens.OpenYouJianChaKan(second.Id);
            Until(() => Text("YouJianChaKanFace/biaoTi_txt") == second.Title);
        }
        Until(() => first.State == Letter.Settled);
        AwaitAnswers();
        Assert.Equal(second.Title, Text("YouJianChaKanFace/biaoTi_txt"));
    }

    [Fact]
    public void Somebody_from_a_board_becomes_a_friend_and_answers()
    {
        SignIn(static player => player.Level = 30);
        var other = Somebody;
        Screens.OpenWanJiaXinXi(other.Id, other.Name);
        Until(() => Text("WanJiaXinXiFace/MainObj_go/name_txt") == other.Name);
        Assert.False(Shows("btnQieCuo_sp"));
        Tap("btnJiaHaoYou_sp");
        Until(() => ZORUR.GameDataMgr.buddyData.IsHaveBuddy(other.Id));

        (ZORUR.GameDataMgr.liaoTianData.sendID, ZORUR.GameDataMgr.liaoTianData.sendName) = ((int)other.Id, other.Name);
        Screens.OpenLiaoTian(ChatTab.Private);
        Until(() => Screens.chatPrivateUIFaceMdt is { isOpen: true });
        Screens.chatPrivateUIFaceMdt!.view.input_ip.Value = "你好";
        Tap("ChatPrivateFace/send_sp");
        Until(() => Player.Chat.Private.Count(message => message.sendID == other.Id) >= 2);      // thanks for the friendship, and the answer
        Assert.Empty(Player.Chat.Unanswered);
    }

    [Fact]
    public void Who_comes_back_from_a_line_up_goes_on_choosing_from_the_same_people()
    {
        SignIn(static player => player.Level = 30);
        Screens.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.Recommend);
        Until(() => Shows("BuddyFace") && Suggested().Length > 0);
        var seen = Suggested();
        VisitLineup(from: "BuddyFace");
        Assert.Equal(seen, Suggested());

        static uint[] Suggested() => [.. ZORUR.GameDataMgr.buddyData.GetRecommendList().Select(static unit => unit.id)];
    }

    [Theory]
    [InlineData("BuddyFace", "BuddyName_txt")]
    [InlineData("TopInfo", "name")]
    public void Who_comes_back_from_a_line_up_finds_its_owner_in_the_list(string screen, string label)
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.Social.Friends = [.. World.Robots.Near(60).Take(40).Select(static robot => robot.Id)];
        });
        var isRanks = screen == "TopInfo";
        if (isRanks) Screens.OpenTopInfoFace(201);
        else Screens.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.BuddyList);
        Until(() => Names().Length > 0);
        Rest(0.6);
        var (id, name) = isRanks
            ? ZORUR.GameDataMgr.topData.LevelData!.rankList!.Select(static row => (row.roleID, row.name)).ElementAt(20)
            : ZORUR.GameDataMgr.buddyData.GetBuddyList().Select(static buddy => (buddy.id, buddy.Name)).ElementAt(20);
        Screens.OpenWanJiaXinXi(id, name);
        Tap("btnZhengRong_sp");
        Until(() => Shows("TeamFace"));
        Rest(0.6);
        Screens.CloseTeamFace();
        Until(() => Shows(screen) && Shows("WanJiaXinXiFace") && Names().Length > 0);
        Rest(0.6);
        Assert.Contains(name, Names());

        string[] Names() => hand.Find(screen)?.GetAllBelow<Label>().Where(text => text.Object is { ActiveInHierarchy: true } o && o.Name == label
                && o.GetAbove<Panel>()!.WorldCorners.ToLocal(o.Transform) is { LowerLeft.Y: < 0, UpperRight.Y: > 0 }).Select(static text => text.Text).ToArray() ?? [];
    }

    [Fact]
    public void A_card_tells_how_strong_somebody_is_now()
    {
        SignIn(static player => player.Level = 30);
        var other = Somebody;
        ZORUR.GameDataMgr.arenaData.otherPlayerDic[other.Id] = new() { roleId = other.Id, power = 1 };      // when the player was in the arena last
        Screens.OpenWanJiaXinXi(other.Id, other.Name);
        Until(() => Text("WanJiaXinXiFace/MainObj_go/zhanLi_txt") == $"{other.Power}");
    }

    [Fact]
    public void All_who_ask_are_accepted_once_whatever_else_is_told_meanwhile()
    {
        uint[] asking = [];
        SignIn(player =>
        {
            player.Level = 30;
            player.BeginDay(World);
            player.Social.Applicants = [.. asking = [.. World.Robots.Near(30).Take(3).Select(static robot => robot.Id)]];
        });
        Screens.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.WaitingList);
        Until(() => Shows("BuddyFace") && ZORUR.GameDataMgr.buddyData.GetWaitingList().Count == asking.Length);
        var refused = HearRefusals();
        Tap("AllAgree");
        Until(() =>
        {
            MsgBuddy.FriendsPushed.Raise();
            return ZORUR.GameDataMgr.buddyData.GetWaitingList().Count == 0;
        });
        Rest(1);
        Assert.Equal((0, asking.Length), (refused.Count, Player.Social.Friends.Intersect(asking).Count()));
    }

    [Fact]
    public void Who_asks_while_all_others_are_rejected_waits_for_his_own_answer()
    {
        uint[] people = [.. World.Robots.Near(30).Take(3).Select(static robot => robot.Id)];
        SignIn(player =>
        {
            player.Level = 30;
            player.BeginDay(World);
            player.Social.Applicants = [.. people.Take(2)];
        });
        Screens.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.WaitingList);
        Until(() => Shows("BuddyFace") && ZORUR.GameDataMgr.buddyData.GetWaitingList().Count == 2);
        Tap("AllDisagree");
        Until(() => Player.Social.Applicants.Count == 1);
        lock (World.Gate) Player.TakeApplication(people[2], World);
        Until(() => !Player.Social.Applicants.Contains(people[1]));
        Rest(1.5);
        Assert.Equal([people[2]], Player.Social.Applicants);
    }

    const string Reject = "MUI_WaitingList_warp/0/WaitingLis_go/disagreement_btn";

    void OpenThreeApplicants()
    {
        SignIn(player =>
        {
            player.Level = 30;
            player.BeginDay(World);
            player.Social.Applicants = [.. World.Robots.Near(30).Take(3).Select(static robot => robot.Id)];
        });
        Screens.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.WaitingList);
        Until(() => Shows("BuddyFace") && ZORUR.GameDataMgr.buddyData.GetWaitingList().Count == 3);
    }

    [Fact]
    public void Another_tap_for_who_was_rejected_leaves_the_next_one()
    {
        OpenThreeApplicants();
        lock (World.Gate)
        {
            Tap(Reject);
            game.StepFor(0.6);
        }
        Until(static () => ZORUR.GameDataMgr.buddyData.GetWaitingList().Count == 2);
        Tap(Reject);
        Rest(0.5);
        Assert.Equal(2, Player.Social.Applicants.Count);
        Tap(Reject);
        Until(() => Player.Social.Applicants.Count == 1);
    }

    [Fact]
    public void Who_rejects_one_after_the_other_needs_one_tap_for_each()
    {
        OpenThreeApplicants();
        for (var i = 0; i < 3; i++)
        {
            Tap(Reject);
            Rest(0.2);      // he sees the next one
        }
        Assert.Empty(Player.Social.Applicants);
    }

    [Fact]
    public void Who_is_blocked_is_not_heard_at_the_next_sign_in_either()
    {
        SignIn(player =>
        {
            player.Social.Blocked = [Somebody.Id];
            Chats.SayToWorld(Chats.By(player.Social.Blocked[0], World, "听得见吗"), World);
            var farewell = Chats.By(player.Id, World, "不必再来");
            (farewell.chatType, farewell.recvID) = (ChatType.Private, player.Social.Blocked[0]);
            player.Chat.Private.Add(farewell);
        });
        var said = ZORUR.GameDataMgr.liaoTianData.GetChatList(ChatTab.World, 0);
        Until(() => said.Count > 0);
        Assert.DoesNotContain(said, line => line.sendID == Player.Social.Blocked[0]);
        Assert.Empty(ZORUR.GameDataMgr.liaoTianData.GetPrivateChatTargetList());      // nor does half a talk with him stay
    }

    [Fact]
    public void Who_ends_a_friendship_while_the_other_is_cut_off_is_gone_from_the_list_when_he_is_back()
    {
        const uint friend = 2000000007;
        SignIn(player =>
        {
            player.Level = 30;
            player.Social.Friends.Add(friend);
            World.Players.Get(friend).Social.Friends.Add(player.Id);
        });
        Until(static () => ZORUR.GameDataMgr.buddyData.IsHaveBuddy(friend));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromHours(3));
        JsClient.instance.Disconnect();
        Until(() => !Player.IsOnline);
        lock (World.Gate)
        {
            Assert.InRange(Person.Of(Player.Id, World).lastLogin, 0u, 60u);      // since he left, not since he came
            Assert.Equal(0u, World.Routes.Answer("12307", RecordJson.WriteBytes(new Request12307 { roleID = Player.Id }), World.Players.Get(friend)).Code);
        }
        SignIn();
        AwaitAnswers();
        Assert.False(ZORUR.GameDataMgr.buddyData.IsHaveBuddy(friend));
    }

    /// <summary>A tap beside the private talks closes them, and what is typed next isn't meant for the last partner.</summary>
    [Fact]
    public void After_a_private_talk_the_chat_speaks_to_everybody_again()
    {
        SignIn(static player => player.Level = 30);
        Screens.OpenLiaoTian(ChatTab.World);
        Until(() => Screens.liaoTianFaceMdt is { isOpen: true });
        (ZORUR.GameDataMgr.liaoTianData.sendID, ZORUR.GameDataMgr.liaoTianData.sendName) = ((int)Somebody.Id, Somebody.Name);
        Screens.OpenLiaoTian(ChatTab.Private);
        Until(() => Screens.chatPrivateUIFaceMdt is { isOpen: true });
        Rest(0.6);      // it has only just come
        Screens.chatPrivateUIFaceMdt!.OnFullMaskClose(Screens.chatPrivateUIFaceMdt.go!);
        Until(() => Screens.chatPrivateUIFaceMdt is not { isOpen: true });
        Screens.liaoTianFaceMdt!.view.shuRuKuang_ip.Value = "大家好";
        Tap("btnFaSong_btn");
        Until(() => ZORUR.GameDataMgr.liaoTianData.GetChatList(ChatTab.World, 0).Any(static said => said.chatContent == "大家好"));
    }

    [Theory]
    [InlineData(ChatTab.Alliance)]
    [InlineData(ChatTab.Private)]
    public void From_a_line_up_the_way_leads_back_to_the_talk_in_which_its_owner_was_met(int tab)
    {
        SignIn(static player => player.Level = 30);
        Mirror.UnionID = 1;
        Screens.OpenLiaoTian(ChatTab.World);
        Until(() => Screens.liaoTianFaceMdt is { isOpen: true });
        Screens.OpenLiaoTian(tab);
        Until(() => ZORUR.GameDataMgr.liaoTianData.toggleIndex == tab);
        Screens.OpenWanJiaXinXi(Somebody.Id, Somebody.Name);
        Tap("btnZhengRong_sp");
        Until(() => Shows("TeamFace"));
        Rest(0.6);
        Screens.CloseTeamFace();
        Until(() => Shows("WanJiaXinXiFace"));
        Rest(0.6);
        Assert.Equal((true, tab == ChatTab.Private), (Shows("LiaoTianFace"), Shows("ChatPrivateFace")));
        Assert.Equal(tab, ZORUR.GameDataMgr.liaoTianData.toggleIndex);
    }

    [Fact]
    public void Whoever_is_chosen_for_a_talk_is_shown_before_something_can_be_sent_to_him()
    {
        SignIn(static player => player.Level = 30);
        var talks = ZORUR.GameDataMgr.liaoTianData;
        Robot[] people = [.. World.Robots.Near(30).Take(2)];
        foreach (var person in people)
        {
            (talks.sendID, talks.sendName) = ((int)person.Id, person.Name);
            talks.AddPrivateChatTarget();
        }
        Screens.OpenLiaoTian(ChatTab.Private);
        Until(() => Text("ChatPrivateFace/target_txt")?.Contains(people[1].Name, StringComparison.Ordinal) == true);
        var other = talks.GetPrivateChatTargetList().FindIndex(talk => talk.chatObjID == people[0].Id);
        lock (World.Gate)
        {
            Tap($"chatTarget_wrap/{other}/bg_sp");
            Assert.Contains(people[0].Name, Text("ChatPrivateFace/target_txt"));
        }
    }

    [Theory]
    [InlineData("privateTip_sp")]
    [InlineData("qiPao_go")]
    public void From_the_city_a_message_leads_to_the_talk_with_its_writer(string sign)
    {
        SignIn(static player => player.Level = 30);
        Screens.OpenMainFace();
        Until(() => Shows("MainUI"));
        Robot[] people = [.. World.Robots.Near(30).Take(2)];
        var talks = ZORUR.GameDataMgr.liaoTianData;
        (talks.sendID, talks.sendName) = ((int)people[0].Id, people[0].Name);      // he has talked to before
        talks.AddPrivateChatTarget();
        lock (World.Gate)
        {
            var message = LocalServer.Chats.By(people[1].Id, World, "在吗？");
            (message.chatType, message.recvID) = (ChatType.Private, Player.Id);
            LocalServer.Chats.Deliver(message, Player, World);
        }
        Tap(sign);
        Until(() => Text("ChatPrivateFace/target_txt") is { Length: > 0 });
        Assert.Contains(people[1].Name, Text("ChatPrivateFace/target_txt"));
    }

    /// <summary>The button says what it does.</summary>
    [Fact]
    public void Who_writes_on_to_a_stranger_is_asked_to_befriend_him()
    {
        SignIn(static player => player.Level = 30);
        var stranger = Somebody;
        (ZORUR.GameDataMgr.liaoTianData.sendID, ZORUR.GameDataMgr.liaoTianData.sendName) = ((int)stranger.Id, stranger.Name);
        Screens.OpenLiaoTian(ChatTab.Private);
        Until(() => Screens.chatPrivateUIFaceMdt is { isOpen: true });
        for (var said = 0; !Shows("DialogFace"); said++)
        {
            Screens.chatPrivateUIFaceMdt!.view.input_ip.Value = $"你好{said}";      // the same words in the same second are one message
            Tap("ChatPrivateFace/send_sp");
            Until(() => ZORUR.GameDataMgr.liaoTianData.CheckPrivateChat2ObjNum(stranger.Id) > said || Shows("DialogFace"));
        }
        Assert.Equal(("加为好友", "取消"), (Text("OKBtn_sp/OKLabel_txt"), Text("CancelBtn_sp/CancelLabel_txt")));
    }

    [Fact]
    public void Who_reads_older_lines_of_the_chat_stays_there_until_he_speaks()
    {
        const int line = 194, most = 50;
        var chats = ZORUR.GameDataMgr.liaoTianData;
        SignIn(static player => player.Level = 30);
        for (var i = 0; i < 30; i++) Hear($"第{i}句");
        Screens.OpenLiaoTian(ChatTab.World);
        Until(() => Seen().LastOrDefault() == Newest());
        Hear("又一句");
        Until(() => Seen().LastOrDefault() == Newest());      // whoever stands at the end follows the talk

        var scroll = Screens.liaoTianFaceMdt!.view.Panel_equip_pn.Get<ScrollView>()!;
        for (var i = 0; i < 8; i++) scroll.MoveBy(new(0, -line));
        var read = Seen();
        Assert.DoesNotContain(Newest(), read);
        Hear("这边有话");
        chats.Announce("那边有话", 0);
        Stays();
        while (chats.GetChatList(ChatTab.World, 0).Count < most) Hear("满了");
        for (var i = 0; i < 3; i++) Hear($"挤掉{i}句");
        Stays();

        Hear("我也说一句", Player.Id);
        Until(() => Seen().LastOrDefault() == Newest());

        void Stays()
        {
            Rest(0.5);
            Assert.Equal(read, Seen());
        }

        void Hear(string words, uint speaker = 7)
        {
            chats.AddPublicChatUnit(new() { sendID = speaker, chatContent = words, chatTime = (uint)chats.GetChatList(ChatTab.World, 0).Count });
            MsgLiaoTian.Heard.Raise();
        }

        string Newest() => chats.GetChatList(ChatTab.World, 0)[^1].chatContent;

        // from top to bottom
        string[] Seen() => Screens.liaoTianFaceMdt is not { isOpen: true } chat ? [] :
        [
            .. chat.view.Grid_equip_go.Object.GetAllBelow<Label>().Where(label => label is { Object.ActiveInHierarchy: true, Object.Name: "neiRong_txt" }
                    && chat.view.Panel_equip_pn.WorldCorners.ToLocal(label.Transform) is { LowerLeft.Y: < 0, UpperRight.Y: > 0 })
                .OrderByDescending(static label => label.Transform.World.Translation.Y).Select(static label => label.Text),
        ];
    }

    [Fact]
    public void Who_has_no_free_word_left_is_asked_before_he_pays_for_one()
    {
        const string words = "谁来组队";
        SignIn(player =>
        {
            player.Level = 30;
            player.Add(ItemData.GOLD, 100);
            player.BeginDay(World);
            player.Chat.ToWorldToday = 1000;
        });
        Screens.OpenLiaoTian(ChatTab.World);
        Until(() => Screens.liaoTianFaceMdt is { isOpen: true } && ZORUR.GameDataMgr.liaoTianData.lastFreeNum == 0);
        var (gold, typed) = (Player.Gold, Screens.liaoTianFaceMdt!.view.shuRuKuang_ip);
        typed.Value = words;
        Tap("btnFaSong_btn");
        Tap("DialogFace/Btn_go/CancelBtn_sp");
        Rest(1);
        Assert.Equal((gold, words), (Player.Gold, typed.Value));
        Tap("btnFaSong_btn");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        var price = ZORUR.GameDataMgr.liaoTianData.costGold;
        Until(() => Player.Gold == gold - price && typed.Value == "");

        // A line elsewhere, which costs nothing, doesn't make him forget the price.
        ZORUR.GameDataMgr.liaoTianData.toggleIndex = ChatTab.Alliance;
        MsgLiaoTian.Instance.SpeakIfPriceIsKnown(static () => { });
        ZORUR.GameDataMgr.liaoTianData.toggleIndex = ChatTab.World;
        var isAsked = true;
        MsgLiaoTian.Instance.SpeakIfPriceIsKnown(() => isAsked = false);
        Assert.False(isAsked);
    }

    [Fact]
    public void Newcomers_hear_several_people()
    {
        SignIn();
        var speakers = World.Shared<WorldChat>().Said.ConvertAll(static said => said.sendID);
        Assert.NotEmpty(speakers);
        Assert.DoesNotContain(speakers.Zip(speakers.Skip(1)), static pair => pair.First == pair.Second);
        Assert.True(speakers.Distinct().Count() > 2);
    }

    [Fact]
    public void A_board_shows_the_first_players()
    {
        SignIn(static player => player.Level = 30);
        Screens.OpenTopInfoFace(201);
        Until(() => Text("TopInfo/listobj/SvLevel_pn/GridLevel_go/LevelTopItem/name") is { Length: > 0 });
        var board = ZORUR.GameDataMgr.topData.LevelData!;
        Assert.Contains(Text("TopInfo/listobj/SvLevel_pn/GridLevel_go/LevelTopItem/name"), board.rankList!.Select(static row => row.name));
        Assert.Equal($"{board.rank}", Text("Ranking_txt"));
    }

    [Fact]
    public void The_arena_between_servers_has_a_board_for_each_tier()
    {
        const int board = 1004;
        SignIn(static player => player.Level = (uint)CfgMgr.Instance.GetFunctionCfg(Function.CrossArena)!.level);
        Screens.OpenTopInfoFace(board);
        const string row = "TopInfo/AISPVP_go/SvRank_pn/GridRank_warp/0/name";
        Until(() => Text(row) is { Length: > 0 });
        var highest = CfgMgr.Instance.GetCrosspvpRankCfgDic().Values.Last();
        List<AISRankInfo>? told = null;
        ZEventCenter.AddEventListener(MsgArenaInterService.RankingTold, (ranks, _, _, _) => told = ranks);
        Tap($"TopInfo/AISPVP_go/TabScrollView_pn/TabGrid_warp/{highest.id - 1}");
        Until(() => told != null && Text(row) == told.MinBy(static entry => entry.rank)?.name);
        Assert.All(told!, entry => Assert.Equal((uint)highest.type, entry.arenaLv));
        MsgTop.Instance.ReqTopInfoLevel();
        Until(() => Shows("TopInfo/listobj/SvLevel_pn") && !Shows("TopInfo/AISPVP_go"));
    }

    [Fact]
    public void News_run_across_the_screen_and_the_strip_goes()
    {
        SignIn(static player => player.Level = 30);
        lock (World.Gate) World.Announce(1, "云岚", "贺连川");
        Until(() => Text("PaoMaDengFace/strip_go/xianShi_pn/neiRong_txt")?.Contains("云岚") == true);      // others make news, too
        Screens.OpenYouJian();
        Until(static () => Screens.youJianFace is { isOpen: true });
        Assert.True(Screens.paoMaDengFaceMdt!.view.strip_go.Transform.LocalPosition.Y > 500, "the news lie over the title of the window");
        Until(static () => Screens.paoMaDengFaceMdt is { isOpen: false });
    }

    [Fact]
    public void News_wait_until_the_player_has_seen_his_cards()
    {
        const string news = "PaoMaDengFace/strip_go/xianShi_pn/neiRong_txt";
        SignIn(static player => player.Level = 30);
        lock (World.Gate) World.Announce(1, "云岚", "贺连川");
        Until(() => Text(news)?.Contains("贺连川") == true);      // and run on while he comes in
        Screens.OpenCardFace(CardFaceMdt.CardToggle.Card);
        Until(static () => Screens.cardFaceMdt is { isOpen: true });
        lock (World.Gate) World.Announce(1, "云岚", "季无尘");
        Until(static () => Screens.paoMaDengFaceMdt is { isOpen: false });
        Rest(1);
        Assert.False(Shows(news));
        Screens.CloseCardFace();
        Until(() => Text(news)?.Contains("季无尘") == true);
    }

    [Fact]
    public void The_longest_message_fits_its_bubble_and_signs_show_as_typed()
    {
        var words = "[FF0000]\\n" + new string('好', ChatRecord.Longest - 10);
        SignIn(static player => player.Level = 30);
        Screens.OpenLiaoTian(ChatTab.World);
        Until(() => Screens.liaoTianFaceMdt is { isOpen: true });
        MsgLiaoTian.Instance.ReqShiJie(words);
        Label? said = null;
        Until(() => (said = Screens.liaoTianFaceMdt!.view.Grid_equip_go.Object.GetAllBelow<Label>().FirstOrDefault(label => label.Text == words)) != null);
        Assert.Equal(words.Length, said!.Run.Count);
        Assert.InRange(said.PrintedSize.Y, 1, said.Height);
    }

    [Fact]
    public void After_a_reconnection_nothing_is_told_twice()
    {
        SignIn(player =>
        {
            World.Clock.Set(new DateTimeOffset(2026, 12, 23, 12, 0, 5, TimeSpan.FromHours(8)));      // the noon's packet lies there
            player.Level = 40;
            player.Enter(World.Shared<Alliances>().Found("旗下", "", player.Id, World), World);
        });
        var talk = ZORUR.GameDataMgr.liaoTianData.GetChatList(ChatTab.Alliance, 0);
        lock (World.Gate)
        {
            World.Clock.Advance(TimeSpan.FromSeconds(20));
            var call = LocalServer.Chats.By(Somebody.Id, World, "谁来帮我？");
            call.type = ChatRecord.HelpRevenge;
            LocalServer.Chats.SayToAlliance(call, Player.AllianceIn(World)!, World);
        }
        Until(() => talk.Count == 1);
        AwaitAnswers();      // nobody would ask again
        JsClient.instance.Disconnect();
        SignIn();
        AwaitAnswers();
        Assert.Equal((1, 1), (talk.Count, ZORUR.GameDataMgr.xiTongHongBaoData.hongBaoXinXiList.Count));
    }

    [Fact]
    public void After_a_word_to_the_world_the_player_waits()
    {
        SignIn(static player => player.Level = 30);
        Screens.OpenLiaoTian(ChatTab.World);
        Until(() => Screens.liaoTianFaceMdt is { isOpen: true });
        Screens.liaoTianFaceMdt!.view.shuRuKuang_ip.Value = new string('好', 200);      // more than a message holds
        Tap("btnFaSong_btn");
        Until(() => Player.Chat.ToWorldToday == 1);
        Assert.Equal("", Screens.liaoTianFaceMdt.view.shuRuKuang_ip.Value);
        Assert.EndsWith("s", Text("btnFaSong_btn/siLiao_txt"));      // how long until the next word

        Screens.CloseLiaoTian();
        Until(() => Screens.liaoTianFaceMdt is { isOpen: false });
        Screens.OpenLiaoTian(ChatTab.World);
        Until(() => Screens.liaoTianFaceMdt is { isOpen: true });
        Assert.EndsWith("s", Text("btnFaSong_btn/siLiao_txt"));
    }

    [Fact]
    public void Who_speaks_for_his_country_is_heard_with_his_office_and_answered()
    {
        const uint country = 2;
        SignIn(static player => player.Level = 60);
        lock (World.Gate)
        {
            var (seat, _) = OfficeSeats.Of(World).In(country, 7).First();
            OfficeSeats.Of(World).Holders[seat] = Player.Id;
            Player.Office.Seat = seat;
        }
        Mirror.Country = (COUNTRY)country;
        MsgLiaoTian.Instance.ReqCampfight("今晚守城");
        List<ChatUnit> said = ZORUR.GameDataMgr.liaoTianData.GetChatList(ChatTab.Country, 0);
        Until(() => said.Exists(static chat => !chat.IsOwn));
        Assert.Equal("今晚守城", said[0].chatContent);
        Assert.All(said, static chat => Assert.Equal(country, chat.fightNation));
        Assert.All(said, static chat => Assert.NotEqual(0u, chat.fightOfficeType));
    }

    [Fact]
    public void A_partner_who_is_there_looks_so_from_the_first_word_on()
    {
        SignIn(static player => player.Level = 30);
        uint partner;
        lock (World.Gate) partner = World.Robots.ByPower.First(robot => robot.Away(World.Clock.Now) == 0).Id;
        MsgLiaoTian.Instance.ReqSiLiao(partner, "你好");
        Until(() => ZORUR.GameDataMgr.liaoTianData.GetPrivateChatTargetList() is [{ isOnline: 1 }]);
    }

    [Fact]
    public void Giving_to_all_is_grey_once_all_have_something_and_a_tap_still_answers()
    {
        SignIn(player =>
        {
            player.Level = 30;
            player.BeginDay(World);
            player.Social.Friends = [Somebody.Id];
        });
        Screens.OpenBuddyFace(BuddyFaceMdt.BuddyToggle.BuddyList);
        Until(() => Shows("BuddyFace"));
        var button = Screens.buddyFaceMdt!.view.OenKeyAway_btn;
        Until(() => button.Normal == Color.White);
        Tap("OenKeyAway_btn");
        Until(() => button.Normal != Color.White);
        Assert.True(button.Object.Get<BoxCollider>()!.Enabled);
    }
}
