using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>The line-up and the formations as a player uses them, and what the server keeps of it.</summary>
public sealed class LineupTests : FeatureJourney
{
    const int Leader = 1001, Second = 1010, Free = 2002, Notes = 4000007;
    const uint Plenty = 30_000_000;

    static void Lord(Player player)
    {
        player.Level = 65;
        player.Wealth = new() { [ItemData.GOLD] = 1000, [ItemData.COPPERID] = 100_000, [Notes] = 100 };
        foreach (var (id, level) in new[] { (Leader, 60u), (Second, 30u), (Free, 20u) })
            player.Heroes[(uint)id] = new OwnedHero { Id = (uint)id, Level = level, Stars = 3 };
        player.Lineup = [Leader, Second, 0, 0];
    }

    void OpenLineup()
    {
        ZORUR.FaceCenter.OpenTeamFace(0, 0);
        Until(() => Shows("TeamFace"));
        Rest(0.5);
    }

    [Fact]
    public void The_second_hero_takes_the_lead_and_the_leader_his_place()
    {
        SignIn(Lord);
        OpenLineup();
        Tap("Grid_fight_grd/1");
        Until(() => Text("HeroName_txt")!.Contains("莫日台"));
        Assert.Equal($"{Hero(Second).attack}", Text("ATK_txt"));
        Tap("captain_sp");
        Until(() => Player.Lineup[0] == Second);
        Assert.Equal([Second, Leader, 0, 0], Player.Lineup[..4]);
        Until(() => Shows("captain1_sp") && !Shows("captain_sp"));
        Assert.Contains("莫日台", Text("HeroName_txt"));
        Assert.Equal(Hero(Second).GetDuizhangSkill()!.cfg!.SkillDes, Text("CaptainSkill_txt"));
    }

    [Fact]
    public void Who_comes_back_from_a_heros_screen_finds_whom_he_left_there()
    {
        SignIn(Lord);
        OpenLineup();
        Tap("Button_RiseUP_sp");
        Tap("HeroInfo/Obj_Kuangjia/Button_right_go");
        Until(static () => Roster.CurSeleteHeroId != Leader);
        ZORUR.FaceCenter.CloseHeroInfoFace();
        Until(() => Shows("TeamFace"));
        Rest(0.3);
        Assert.Contains(Hero(Leader).name, Text("HeroName_txt"));
    }

    const string FirstButton = "Grid_heroList_grd/0/Obj_offse/SpriteBG/Obj_heroChip/Button_operation";

    /// <summary>Opens the list of who could take the second hero's place.</summary>
    void ExchangeSecond()
    {
        SignIn(player =>
        {
            Lord(player);
            player.Heroes[2003] = new OwnedHero { Id = 2003, Level = 20, Stars = 3 };
            player.Bag[1140004] = 500;
            player.Bag[2022001] = 12;      // chips of somebody who isn't here
        });
        OpenLineup();
        Tap("Grid_fight_grd/1");
        Until(() => Text("HeroName_txt")!.Contains(Hero(Second).name));
        Tap("Button_teamSelect_sp");
        Until(() => Shows("HeroFace"));
        Rest(0.5);
    }

    /// <summary>The list would put somebody else into his place.</summary>
    [Fact]
    public void Who_goes_from_the_choice_of_a_substitute_to_raise_the_leader_comes_back_to_a_list_that_raises_heroes()
    {
        ExchangeSecond();
        Tap("Button_buzhen_btn");
        Tap("Grid_fight_grd/0");
        Until(() => Text("HeroName_txt")!.Contains(Hero(Leader).name));
        Tap("Button_RiseUP_sp");
        Tap("Button_one_go");
        Until(() => Hero(Leader).lv > 60);
        ZORUR.FaceCenter.CloseHeroInfoFace();
        Until(() => Shows("HeroFace"));
        Rest(0.5);
        Tap(FirstButton);
        Until(() => Shows("HeroInfo"));
        Assert.Equal([Leader, Second, 0, 0], Player.Lineup[..4]);
    }

    [Fact]
    public void Who_raises_the_leader_meanwhile_and_looks_at_somebody_elses_line_up_still_exchanges_the_other()
    {
        const int toLevels = 41;
        ExchangeSecond();
        ZORUR.GameDataMgr.faceGotoData.FaceGoto(toLevels);      // a task leads there
        Until(() => Shows("HeroInfo"));
        Rest(0.5);
        Tap("Button_one_go");
        Until(() => Hero(Leader).lv > 60);
        ZORUR.FaceCenter.CloseHeroInfoFace();
        var other = World.Robots.ByPower[0].Id;
        MsgHero.Instance.ReqCheckPlayerInfo(other);
        AwaitAnswers();
        ZORUR.FaceCenter.OpenTeamFace(other, 0);
        Until(() => Shows("TeamFace"));
        Rest(0.5);
        ZORUR.FaceCenter.CloseTeamFace();
        Until(() => Shows("HeroFace"));
        Rest(0.5);
        Tap(FirstButton);
        AwaitAnswers();
        Assert.Equal((Leader, false), (Player.Lineup[0], Player.Lineup.Contains(Second)));
    }

    [Fact]
    public void Of_two_who_are_tapped_in_turn_one_takes_the_place_and_the_other_none()
    {
        ExchangeSecond();
        foreach (var hero in new uint[] { Free, 2003 }) MsgHero.Instance.ReqHeroInfo(hero);
        AwaitAnswers();
        TapBeforeAnswer(FirstButton, FirstButton.Replace("/0/", "/1/", StringComparison.Ordinal));
        Until(() => Shows("TeamFace"));
        Assert.Equal((Leader, 2), (Player.Lineup[0], Player.Lineup.Count(static hero => hero > 0)));
        Assert.DoesNotContain(Second, Player.Lineup);
    }

    [Fact]
    public void An_exchange_right_after_the_lead_has_changed_leaves_that_as_it_is()
    {
        SignIn(Lord);
        MsgHero.Instance.ReqHeroInfo(Second);
        OpenLineup();
        Tap("Grid_fight_grd/1");
        lock (World.Gate)      // the answer is long in coming
        {
            Tap("captain_sp");
            Tap("Button_teamSelect_sp");
            Until(() => Shows("HeroFace"));
        }
        Rest(0.5);
        Tap(FirstButton);
        Until(() => Shows("TeamFace"));
        Assert.Equal([Free, Leader, 0, 0], Player.Lineup[..4]);
    }

    [Fact]
    public void Who_has_only_read_about_somebody_finds_whom_he_left_in_the_line_up()
    {
        ExchangeSecond();
        Roster.CurSeleteHeroId = 2001;      // as a tap on the head beside his chips does
        ZORUR.FaceCenter.OpenHeroChipInfoFace();
        Until(() => Shows("HeroChipInfoFace"));
        ZORUR.FaceCenter.CloseHeroChipInfoFace();
        ZORUR.FaceCenter.CloseHeroFace();
        Until(() => Shows("TeamFace"));
        Rest(0.3);
        Assert.Contains(Hero(Second).name, Text("HeroName_txt"));
    }

    [Fact]
    public void A_piece_is_exchanged_for_the_hero_whose_window_says_so()
    {
        const uint sword = 3062011;
        SignIn(player =>
        {
            Lord(player);
            foreach (var hero in new uint[] { Leader, 0 }) player.Equipment.Add(new() { Item = sword, Hero = hero }, player);
        });
        OpenLineup();
        lock (World.Gate)      // the answer is long in coming
        {
            Tap("Grid_fight_grd/1");
            Tap("Obj_Equipment_go/0");
            Until(() => Shows("EquipStrengthenFace"));
        }
        Rest(0.5);
        Tap("Button_exchange_btn");
        Tap("Grid_equip_go/0/Mian_tr/Button_wear_btn");
        AwaitAnswers();
        Assert.Empty(Player.WornBy(Second));
    }

    [Fact]
    public void The_roster_comes_anew_and_the_hero_who_was_tapped_is_still_shown()
    {
        SignIn(Lord);
        OpenLineup();
        lock (World.Gate)
        {
            Tap("Grid_fight_grd/1");
            MsgHero.AllTold.Raise();
        }
        Until(() => Text("HeroName_txt")!.Contains(Hero(Second).name));
    }

    /// <summary>There he would be forgotten: he takes a fighter's place, and who gives it up goes behind them.</summary>
    [Fact]
    public void No_place_behind_the_fighters_asks_for_who_should_fight()
    {
        const uint newcomer = 3001;
        uint[] squad = [Second, 2003, 1003, 2004];
        SignIn(player =>
        {
            player.Level = 35;
            foreach (var hero in squad.Append(newcomer)) player.Heroes[hero] = new OwnedHero { Id = hero, Level = 35, Stars = 3 };
            player.Lineup = [.. squad.Select(static hero => (int)hero), 0, -1];
        });
        OpenLineup();
        Assert.False(Shows("GridSubFight/0/join_sp"));
        squad[0] = newcomer;
        MsgHero.Instance.ReqHeroSaveLineup([.. squad.Select(static (hero, i) => new PlayerData.FightingPos { location = (uint)i + 1, heroID = (int)hero })]);
        Until(() => Shows("GridSubFight/0/join_sp"));
    }

    [Theory]
    [InlineData(Plenty)]
    [InlineData(100_000)]      // not to the end: step by step
    public void Attributes_count_up_once_after_one_tap(uint copper)
    {
        SignIn(player =>
        {
            Lord(player);
            player.Wealth[ItemData.COPPERID] = copper;
            player.Equipment.Add(new() { Item = 3062011, Hero = Leader }, player);
        });
        OpenLineup();
        List<int> shown = [Attack()];
        Tap("Button_strengthen_sp");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() =>
        {
            shown.Add(Attack());
            return ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_Fighting_tips) is [{ IsLife: true }];
        });
        for (var frame = 0; frame < 60; frame++)
        {
            game.StepFor(1 / 30.0);
            shown.Add(Attack());
        }
        Assert.Equal(Hero(Leader).attack, (uint)shown[^1]);
        Assert.True(shown[^1] > shown[0]);
        var gain = shown[^1] - shown[0];
        Assert.All(shown.Zip(shown.Skip(1)), pair => Assert.True(pair.First - pair.Second < gain / 2, $"{pair}"));

        int Attack() => int.Parse(Text("ATK_txt")!);
    }

    [Fact]
    public void Attributes_that_still_count_up_stay_with_their_hero()
    {
        SignIn(player =>
        {
            Lord(player);
            player.Wealth[ItemData.COPPERID] = Plenty;
            player.Equipment.Add(new() { Item = 3062011, Hero = Leader }, player);
        });
        OpenLineup();
        Tap("Button_strengthen_sp");
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => hand.Find("ATK_txt")!.Get<RollNumber>() != null);
        Tap("Grid_fight_grd/1");
        Until(() => Text("HeroName_txt")!.Contains("莫日台"));
        Rest(1.5);
        Assert.Equal($"{Hero(Second).attack}", Text("ATK_txt"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]      // from the supports, where the leader goes
    public void Whoever_takes_the_lead_with_nothing_takes_over_the_gear(int from)
    {
        const uint sword = 3062011;
        SignIn(player =>
        {
            Lord(player);
            player.Lineup = [Leader, Second, 0, 0, 0, from == 0 ? 0 : Free];
            player.Equipment.Add(new() { Item = sword, Hero = Leader }, player);
        });
        List<FightingRecord> places = [new() { location = 1, heroID = Free }, new() { location = 2, heroID = Second }];
        if (from != 0) places.Add(new() { location = (uint)from + 1, heroID = Leader });
        JsClient.instance.Request("10305", new Request10305 { fightingList = [.. places] });
        Until(() => Player.Lineup[0] == Free);
        Assert.Equal((uint)Free, Player.Equipment.Owned.Values.Single(static piece => piece.Item == sword).Hero);
    }

    [Theory]
    [InlineData(5, "替补和主力不能直接互换")]
    [InlineData(2, "换了也一样")]
    public void A_grey_button_says_why_two_can_not_change_places(int place, string reason)
    {
        SignIn(player =>
        {
            Lord(player);
            player.Lineup = [Leader, 0, 0, 0, 0, 0];
            player.Lineup[place - 1] = Free;
        });
        (Mirror._curHero, Mirror._curHeroIndex) = (Hero(Leader), 0);
        ZORUR.FaceCenter.OpenHeroFace(HeroFaceMdt.FaceStateEnum.Change);
        Until(() => Shows("HeroFace"));
        Rest(0.3);
        var row = ZORUR.FaceCenter.heroFaceMdt!.GetGuideBtnTr(8, Free, "Obj_offse/SpriteBG/Obj_heroChip/Button_operation")!.Object;
        Until(() => hand.Tap(row) == null);
        Until(() => hand.Reads(reason));
    }

    [Fact]
    public void Power_won_outside_the_city_counts_when_the_player_is_back()
    {
        SignIn(Lord);
        var before = Mirror.Power;
        lock (World.Gate)
        {
            Player.Heroes[Leader].Level++;
            Player.HeroChanged(Leader, World);
        }
        Until(() => Mirror.Power == Player.Power);
        Assert.True(Player.Power > before);
    }

    [Fact]
    public void Somebody_elses_heroes_show_their_gear_and_nothing_to_change()
    {
        SignIn(Lord);
        var other = World.Robots.ByPower[0];
        MsgHero.Instance.ReqCheckPlayerInfo(other.Id);
        Until(() => Mirror.currentOtherPlayer?.roleId == other.Id);
        ZORUR.FaceCenter.OpenTeamFace(other.Id, 0);
        Until(() => Shows("TeamFace") && Text("HeroName_txt")!.Contains(other.Heroes[0].Row.name));
        Assert.EndsWith("剑", Text("Obj_Equipment_go/0/Label_name_txt")!.Replace("[-]", ""));
        Assert.Equal((false, false, false), (Shows("Sprite_Bg_bottom_go"), Shows("OneKey_go"), Shows("captain_sp")));
    }

    [Fact]
    public void Somebody_elses_hero_fights_without_my_weapon_and_my_pet()
    {
        const uint talent = 9301;
        SignIn(player =>
        {
            Lord(player);
            player.Heroes[Leader].Weapon.Awakened = (uint)DivineWeapon.ItemOf(Leader, World)!.awaken_lv;
            player.AddPet(5010009, World);
            player.Pets.Owned["pet1"].Hero = Leader;
        });
        Until(static () => ZORUR.GameDataMgr.petsData.IsHavePet("pet1"));
        MsgHero.Instance.ReqHeroInfo(Leader);
        // A rival's things can have the same ids as mine: this one is told as others see me.
        MsgHero.Instance.ReqCheckCrossAreaPlayerInfo($"1:1:{Player.Id}");
        Until(static () => Mirror.currentOtherPlayer != null);
        var (mine, his) = (Hero(Leader).ToCSObj(), Mirror.currentOtherPlayer!.GetHeroUnit(Leader)!.ToCSObj());
        Assert.Equal((true, false), (mine.GodEquipAwakenSkillIDs.Length > 0, his.GodEquipAwakenSkillIDs.Length > 0));
        Assert.Equal((true, false), (mine.skillIdList.Contains(talent), his.skillIdList.Contains(talent)));
    }

    [Fact]
    public void An_empty_place_is_filled_and_the_screen_shows_who_came()
    {
        SignIn(Lord);
        OpenLineup();
        Tap("Grid_fight_grd/2");
        Until(() => Shows("HeroFace"));
        Rest(0.3);
        Tap("Grid_heroList_grd/0/Obj_offse/SpriteBG/Obj_heroChip/Button_operation");
        Until(() => !Shows("HeroFace") && Shows("TeamFace"));
        Until(() => Text("HeroName_txt")!.Contains("谢桐声"));
        Assert.Equal([Leader, Second, Free, 0], Player.Lineup[..4]);
        Assert.False(Shows("Sprite_unFight_ditu_sp"));      // nobody is left over
    }

    [Theory]
    [InlineData(PanelID.TeamFace, "Grid_rescue_grd/2")]
    [InlineData(PanelID.MingGeFace, "Grid_rescue_grd/2")]
    [InlineData(PanelID.DefenseSoulPack, "Grid_rescue_grd/2")]
    [InlineData(PanelID.HeroInfoFace, "Grid_heros_grd/9")]
    public void The_place_that_a_new_level_opens_is_free_at_once(PanelID screen, string place)
    {
        SignIn(player =>
        {
            Lord(player);
            player.Level = 59;
        });
        OpenLineup();
        if (screen == PanelID.MingGeFace) ZORUR.FaceCenter.OpenMingGeFace();
        if (screen == PanelID.DefenseSoulPack) ZORUR.FaceCenter.OpenDefenseSoulPackUIMdtFace();
        if (screen == PanelID.HeroInfoFace) ZORUR.FaceCenter.OpenHeroInfoFace();
        Rest(1);
        Until(() => ZORUR.UIMgr.isOpenFace(screen));
        Assert.True(Shows(place + "/lock_sp"));
        lock (World.Gate) DeveloperCommands.Run(World, Player, "level 60");
        Until(() => !Shows(place + "/lock_sp"));
        Assert.Equal((uint)Leader, Roster.CurSeleteHeroId);
    }

    [Theory]
    [InlineData(PanelID.TeamFace, 48, "armyOfficial_sp")]
    [InlineData(PanelID.HeroInfoFace, 60, "Button_jinjie_tag_sp")]
    public void So_does_what_it_brings_his_heroes(PanelID screen, uint level, string news)
    {
        SignIn(player =>
        {
            Lord(player);
            player.Level = level - 1;
        });
        OpenLineup();
        if (screen == PanelID.HeroInfoFace) ZORUR.FaceCenter.OpenHeroInfoFace();
        Rest(1);
        Until(() => ZORUR.UIMgr.isOpenFace(screen));
        Assert.False(Shows(news));
        lock (World.Gate) DeveloperCommands.Run(World, Player, $"level {level}");
        Until(() => Shows(news));
    }

    [Fact]
    public void A_place_for_gold_is_bought_once_and_stays_open()
    {
        SignIn(Lord);
        OpenLineup();
        var places = LineupPlaces.Shown();
        Assert.Equal([LineupPlaces.NeedsGold, LineupPlaces.NeedsLevel, LineupPlaces.NeedsLevel],
            places.Where(static place => place.location >= 10).Select(static place => place.heroID));
        Tap("Grid_rescue_grd/4");      // needs a higher level: nothing to buy
        Assert.False(ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        Tap("Grid_rescue_grd/3");
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        ZORUR.GameDataMgr.dialogData.backCalls![0]!();
        Until(() => Player.Lineup[9] == 0);
        Assert.Equal(700u, Player.Gold);
        Until(() => LineupPlaces.Shown()[9].heroID == LineupPlaces.Empty);
    }

    [Fact]
    public void A_node_costs_notes_strengthens_its_country_and_a_reset_gives_them_back()
    {
        SignIn(Lord);
        var (own, foreign) = (Player.Heroes[Leader].Power, Player.Heroes[Free].Power);
        ZORUR.FaceCenter.OpenEmbattleFace();
        Until(() => Shows("Nodes_go/embattle101"));
        Assert.True(ZORUR.GameDataMgr.embattleData.NotifyEmbattle());
        Tap("Nodes_go/embattle104");
        Until(() => Shows("EmbattleAttrInfoFace"));
        Assert.False(Shows("UpLevelBtn_sp"));      // others come first
        Tap("EmbattleAttrInfoFace/uibg/Close_sp");
        Until(() => !Shows("EmbattleAttrInfoFace"));

        Tap("Nodes_go/embattle101");
        Until(() => Shows("UpLevelBtn_sp"));
        for (var level = 1; level <= 3; level++)
        {
            Tap("UpLevelBtn_sp");
            Until(() => Text("Level_txt") == $"{level}/10");
        }
        Assert.Equal((3, 100u - 2 - 3 - 4, "72"), (Player.FormationNodes[101], Player.Count(Notes), Text("AddHp_txt")));
        Assert.Equal((true, true), (Player.Heroes[Leader].Power > own, Player.Heroes[Free].Power == foreign));
        Tap("EmbattleAttrInfoFace/uibg/Close_sp");
        Until(() => !Shows("EmbattleAttrInfoFace"));

        Tap("ResetingBtn_sp");
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.DialogFace));
        Assert.Contains("9", ZORUR.GameDataMgr.dialogData.content);
        ZORUR.GameDataMgr.dialogData.backCalls![0]!();
        Until(() => Player.FormationNodes.Count == 0);
        Assert.Equal((100u, 950u, own), (Player.Count(Notes), Player.Gold, Player.Heroes[Leader].Power));
    }

    [Fact]
    public void Who_takes_a_whole_formation_back_sees_that_it_can_grow_again()
    {
        SignIn(static player =>
        {
            Lord(player);
            player.Bag[Notes] = player.Wealth[Notes] = 5000;
            foreach (var node in CfgMgr.Instance.GetEmbattleCfg(1)!.NodeIds) player.FormationNodes[node] = CfgMgr.Instance.GetEmbattleNodeCfg(node)!.addtimes;
        });
        ZORUR.FaceCenter.OpenEmbattleFace();
        Until(() => Shows("Nodes_go/embattle101") && !Shows("GridEmbattle_go/0/hint_sp"));
        Tap("ResetingBtn_sp");
        Tap("OKBtn_sp");
        Until(() => Player.FormationNodes.Count == 0);
        Until(() => Shows("GridEmbattle_go/0/hint_sp"));
    }

    /// <summary>All stars of a collection make more of what a hero wears.</summary>
    [Fact]
    public void The_gain_beside_a_hero_is_what_he_brings()
    {
        SignIn(player =>
        {
            Lord(player);
            foreach (var hero in World.Tables.All<JSCHerosCfg>().Values.Where(static row => row.unadd == 1 && row.quatilyforshow >= 4).Take(40))
                if (!player.Heroes.ContainsKey((uint)hero.id)) player.Heroes[(uint)hero.id] = new OwnedHero { Id = (uint)hero.id, Level = 30, Stars = 7 };
            foreach (var item in new uint[] { 3063011, 3063012, 3063013, 3063014 })
                player.Equipment.Add(new() { Item = item, Hero = Leader, Level = 100 }, player);
        });
        var foretold = EquipData.PowerInPlaceOf(Hero(Leader), Hero(Free));
        var alone = Hero(Free).power;
        JsClient.instance.Request("10305", new Request10305 { fightingList = [new() { location = 1, heroID = Free }, new() { location = 2, heroID = Second }] });
        Until(() => Player.WornBy(Free).Count() == 4);
        AwaitAnswers();
        var brought = Player.Heroes[Free].Power - alone;
        Assert.InRange((foretold - alone) / brought, 0.9, 1.1);
    }

    /// <summary>A newcomer draws somebody far better, who comes with level 1. Not even she takes the place of the only healer.</summary>
    [Theory]
    [InlineData(0u, false)]
    [InlineData(30u, true)]
    public void Who_would_be_better_with_the_books_at_hand_is_pointed_at(uint books, bool isBetter)
    {
        const uint drawn = 2001, weakest = 1010, healer = 2007;
        const string firstOfList = "Grid_heroList_grd/0/Obj_offse/SpriteBG/Obj_hero/Label_power";
        ZAD.SceneMgr.curSceneName = "MainUI";      // elsewhere red points rest
        SignIn(player =>
        {
            player.Level = 12;
            foreach (var id in new[] { weakest, 2010u, 3011u, healer }) player.Heroes[id] = new OwnedHero { Id = id, Level = 12, Stars = 2 };
            player.Heroes[drawn] = new OwnedHero { Id = drawn, Level = 1, Stars = 3 };
            player.Lineup = [(int)weakest, 2010, 3011, (int)healer];
            player.Bag = new() { [1140004] = books };
        });
        Until(() => ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_heroSetTeam).isShow == isBetter);
        Roster.CurSeleteHeroId = healer;
        OpenLineup();
        Assert.Equal((isBetter, false), (Shows($"ID_{weakest}/hint_sp"), Shows("Notify_teamSelect_ny")));
        Assert.False(ReadsPlus());
        Tap($"ID_{weakest}");
        Until(() => Shows("Notify_teamSelect_ny") == isBetter);
        Assert.Equal(isBetter, ReadsPlus());

        bool ReadsPlus()
        {
            Tap("Button_teamSelect_sp");
            Until(() => Shows("HeroFace"));
            Rest(0.3);
            Assert.Contains(Hero(drawn).NameQty, Text("Grid_heroList_grd/0/Obj_offse/SpriteBG/Label_name"));
            var text = Text(firstOfList)!;
            ZORUR.FaceCenter.CloseHeroFace();
            Until(() => !Shows("HeroFace"));
            return text.Contains('+', StringComparison.Ordinal);
        }
    }

    [Fact]
    public void A_node_is_paid_once_for_two_taps_and_keeps_its_window_to_itself()
    {
        SignIn(Lord);
        ZORUR.FaceCenter.OpenEmbattleFace();
        Tap("Nodes_go/embattle101");
        Until(() => Shows("UpLevelBtn_sp"));
        TapBeforeAnswer("UpLevelBtn_sp", "UpLevelBtn_sp");
        Assert.Equal((1, "1/10"), (Player.FormationNodes[101], Text("Level_txt")));
        lock (World.Gate)
        {
            Tap("UpLevelBtn_sp");
            Tap("EmbattleAttrInfoFace/uibg/Close_sp");
            Until(() => !Shows("EmbattleAttrInfoFace"));
            Tap("Nodes_go/embattle104");
            Until(() => Shows("EmbattleAttrInfoFace"));
        }
        AwaitAnswers();
        Assert.Equal((2, CfgMgr.Instance.GetEmbattleNodeCfg(104)!.name), (Player.FormationNodes[101], Text("EmbattleName_txt")));
    }

    [Fact]
    public void A_formation_stays_on_show_although_another_one_grows()
    {
        SignIn(Lord);
        ZORUR.FaceCenter.OpenEmbattleFace();
        Tap("Nodes_go/embattle101");
        lock (World.Gate)
        {
            Tap("UpLevelBtn_sp");
            Tap("EmbattleAttrInfoFace/uibg/Close_sp");
            Until(() => !Shows("EmbattleAttrInfoFace"));
            Tap("GridEmbattle_go/1/Icon_sp");
        }
        AwaitAnswers();
        Assert.True(Player.FormationNodes.ContainsKey(101) && Shows("Nodes_go/embattle201"));
    }

    /// <summary>Ratings don't count for a hero's power, and who is in no line-up has none that counts.</summary>
    [Fact]
    public void Whatever_makes_heroes_stronger_is_told_of_everyone_at_once()
    {
        const uint partner = 1009, chips = 2021009;
        const int critical = 105, attackOfOthers = 201;
        SignIn(static player =>
        {
            Lord(player);
            foreach (var node in new[] { 101, 102, 103 }) player.FormationNodes[node] = 5;
            player.Bag[chips] = 500;
        });
        var (ratings, free, attack) = (Hero(Leader).ToCSObj().crit, Hero(Free).attack, Hero(Leader).attack);
        MsgEmbattle.Instance.ReqEmbattleExpend(critical, 1);
        Until(() => Hero(Leader).ToCSObj().crit > ratings);
        AwaitAnswers();      // the news come first, and whoever pays again before the answer is not heard
        MsgEmbattle.Instance.ReqEmbattleExpend(attackOfOthers, 2);
        Until(() => Hero(Free).attack > free);
        MsgHero.Instance.ReqComposeHero(partner);
        Until(() => Hero(Leader).attack > attack * 1.1);
        AwaitAnswers();
        Assert.Equal((Player.Power, Player.Power), (Mirror.Power, (uint)Player.Lineup[..2].Sum(static id => Hero((uint)id).power)));
    }

    [Theory]
    [InlineData("0_0", "")]
    [InlineData("", "")]
    [InlineData("101_5,102_3", "101:5 102:3")]
    [InlineData("101_5,0_0", "101:5")]
    public void Nodes_name_what_comes_first(string text, string expected) =>
        Assert.Equal(expected, string.Join(' ', new JSCEmbattleNodeCfg { frontzf = text }.Needs.Select(static need => $"{need.Node}:{need.Level}")));
}
