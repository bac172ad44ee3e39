using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Defense souls as a player uses them, with the real screens against the server.</summary>
public sealed class DefenseSoulJourneyTests : FeatureJourney
{
    const uint Hero1 = 1010, First = 7002001, Second = 7002002, Universal = 7000004, Dust = 7021001;

    static DefSoulData Souls => ZORUR.GameDataMgr.defSoulData;

    void Begin(Action<Player> prepare)
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.Join(Hero1, 1, World);
            player.OpenPlaces(World);
            player.Lineup[0] = (int)Hero1;
            player.Wealth[ItemData.COPPERID] = 5000000;
            player.Wealth[ItemData.GOLD] = 1000;
            player.Bag[ItemData.DEFSOUL] = 500;
            prepare(player);
        });
        Until(() => Souls.GetDefSoulList(0, 0).Count > 0);
        MsgHero.Instance.ReqHeroInfo(Hero1);
        Until(() => Hero(Hero1).IsRequestInfoed);
        Mirror._curHero = Hero(Hero1);
    }

    OwnedSoul Add(Player player, uint item, uint stars = 0)
    {
        var soul = new OwnedSoul { Item = item, Stars = stars };
        for (var i = 0; i < stars; i++) soul.Drawn.Add(201);
        player.DefenseSouls.Add(soul, player);
        return soul;
    }

    void OpenSoul(OwnedSoul soul, DefSoulMainType page)
    {
        Souls._curDefSoulUnit = Souls.GetDefSoulUnit(soul.Id);
        ZORUR.FaceCenter.OpenDefenseSoulMainUIMdtFace(page, NextDefSoulType.NT_Pack);
        Until(() => Shows("DefenseSoulMain"));
        Rest(0.5);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void The_arrows_of_a_soul_that_was_taken_off_lead_to_those_still_worn(int worn, bool hasNext)
    {
        var roster = Roster;
        roster.CurSeleteHeroId = Hero1;
        for (var i = 0; i < worn; i++) Hero(Hero1).wearDefSoulList[i] = new DefSoulUnit { id = First };
        Souls.NextType = NextDefSoulType.NT_hero;
        var off = new DefSoulUnit { id = Second };
        Assert.Equal((false, hasNext), (Souls.GetNeighbour(off, -1) != off, Souls.GetNeighbour(off, 1) != off));
    }

    [Fact]
    public void The_best_souls_go_on_at_once_and_come_off_again()
    {
        Begin(player =>
        {
            Add(player, First);
            Add(player, First, stars: 1);
            Add(player, Second);
            Add(player, Universal);
        });
        var attack = Hero(Hero1).attack;
        ZORUR.FaceCenter.OpenDefenseSoulPackUIMdtFace();
        Until(() => Shows("Notify_defenseSoul_reloading_point"));
        Tap("defenseSoul_reloading_sp");
        Until(() => Hero(Hero1).wearDefSoulList.Count(static soul => soul != null) == 2 && Hero(Hero1).attack > attack);
        Assert.Equal([First, Second], Player.SoulsOf(Hero1).Select(static soul => soul.Item));
        Assert.Equal(1u, Player.SoulsOf(Hero1).First().Stars);
        Until(() => !Shows("Notify_defenseSoul_reloading_point"));

        Tap("defenseSoul_pack_sp");
        Until(() => Hero(Hero1).wearDefSoulList.All(static soul => soul == null) && Hero(Hero1).attack == attack);
        Assert.Empty(Player.SoulsOf(Hero1));
    }

    [Fact]
    public void Nothing_happens_to_the_souls_of_a_hero_who_is_still_on_his_way()
    {
        List<string> faults = [];
        Log.Written += (_, message, stack) => { if (stack != "") faults.Add(message + stack); };
        Begin(player => Add(player, First));
        Hero(Hero1).IsRequestInfoed = false;
        lock (World.Gate)      // the answer is long in coming
        {
            ZORUR.FaceCenter.OpenDefenseSoulPackUIMdtFace();
            Until(() => Shows("DefenseSoulPack"));
            foreach (var button in new[] { "defenseSoul_reloading_sp", "defenseSoul_pack_sp", "suitBaseHelp_sp" }) Tap(button);
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void The_line_up_still_shows_souls_when_the_player_comes_back_from_their_bag()
    {
        const uint other = 1001;
        Begin(player =>
        {
            Add(player, First);
            player.Join(other, 1, World);
            player.Lineup[1] = (int)other;
        });
        ZORUR.FaceCenter.OpenTeamFace(0, 0);
        Tap("RightObj/defenseSoul_tog");
        Tap("defenseSoul_pack_sp");
        Until(() => Shows("DefenseSoulPack"));
        Tap($"ID_{other}");
        Until(() => Roster.CurSeleteHeroId == other);
        ZORUR.FaceCenter.CloseDefenseSoulPackUIMdtFace();
        Until(() => Shows("TeamFace") && !Shows("DefenseSoulPack"));
        Rest(0.3);
        Assert.True(Shows("RightObj/defenseSoul_go"));
        Assert.Contains(Hero(Hero1).name, Text("HeroName_txt"));
    }

    [Fact]
    public void Who_raises_another_hero_on_the_way_comes_back_to_the_souls_of_the_one_he_left()
    {
        const uint other = 1001, book = 1140001;
        Begin(player =>
        {
            Add(player, First);
            player.Join(other, 1, World);
            player.Lineup[1] = (int)other;
            player.Bag[book] = 100;
        });
        ZORUR.FaceCenter.OpenDefenseSoulPackUIMdtFace();
        Until(() => Shows("DefenseSoulPack"));
        Tap($"ID_{other}");
        Until(() => Roster.CurSeleteHeroId == other);
        (Roster.CurSeleteHeroId, Roster.CurIndexTogger) = (Hero1, HeroInfoFaceMdt.HeroInfoPanelToggle.hpt_shengji);
        ZORUR.FaceCenter.OpenHeroInfoFace();
        Tap("Button_one_go");
        Until(() => Hero(Hero1).lv > 1);
        ZORUR.FaceCenter.CloseHeroInfoFace();
        Until(() => Shows("DefenseSoulPack") && !Shows("HeroInfoFace"));
        Rest(0.5);
        Tap("defenseSoul_reloading_sp");
        AwaitAnswers();
        Assert.Equal((0, 1), (Player.SoulsOf(Hero1).Count(), Player.SoulsOf(other).Count()));
    }

    /// <summary>More stars are not always worth more than levels, and a pair of one suit more than either.</summary>
    [Fact]
    public void One_tap_finds_the_strongest_souls_of_the_bag()
    {
        List<OwnedSoul> souls = [];
        Begin(player =>
        {
            for (var place = 1u; place <= 4; place++)
            {
                souls.Add(Add(player, 7001000 + place, stars: 2));
                souls.Add(Add(player, 7002000 + place));
                souls[^1].Level = place * 20;
            }
        });
        ZORUR.FaceCenter.OpenDefenseSoulPackUIMdtFace();
        Until(() => Shows("Notify_defenseSoul_reloading_point"));
        Tap("defenseSoul_reloading_sp");
        Until(() => Hero(Hero1).wearDefSoulList.All(static soul => soul != null));
        AwaitAnswers();
        Until(() => !Shows("Notify_defenseSoul_reloading_point"));
        lock (World.Gate)
        {
            var (hero, reached) = (Player.Hero(Hero1), Player.Hero(Hero1).Power);
            for (var choice = 0; choice < 1 << 4; choice++)
            {
                foreach (var (place, pair) in souls.Chunk(2).Index())
                    (pair[0].Hero, pair[1].Hero) = (choice >> place & 1) == 0 ? (Hero1, 0u) : (0u, Hero1);
                HeroWorth.Update(Player, hero, World);
                Assert.InRange(hero.Power, 1u, reached);
            }
        }
    }

    [Fact]
    public void A_star_takes_the_chosen_souls_and_brings_an_attribute_that_can_be_recast()
    {
        OwnedSoul soul = null!;
        Begin(player =>
        {
            soul = Add(player, First);
            Add(player, Second).Exp = 3;   // some dust, but no level yet
            player.Bag[SoulRules.Sand] = 50;
        });
        OpenSoul(soul, DefSoulMainType.star);
        Tap("upStar_sp");      // nothing is chosen yet
        Assert.Equal(0u, soul.Stars);
        Tap("starMaterial_grid/1");
        Tap("select_wrap/0");
        Tap("materialSure_sp");
        Tap("upStar_sp");
        Until(() => Text("DialogFace/content_txt")?.Contains("阵容里有人用得上", StringComparison.Ordinal) == true);      // he wears none yet
        Tap("OKBtn_sp");
        Until(() => soul.Stars == 1 && Souls.GetDefSoulUnit(soul.Id)!.starsLv == 1 && Text("curStar_txt") == "1");
        Assert.Same(soul, Player.DefenseSouls.Owned.Values.Single());
        Until(() => Souls.curSelectUpStarCostList.Count == 0);

        Tap("recast_tog");
        Tap("skill_grid/0");
        Tap("recast_sp");
        Until(() => Souls.isRecasting);
        Rest(0.5);
        var offered = Player.DefenseSouls.Offer[0];
        Tap("replase_sp");
        Until(() => !Souls.isRecasting && Souls.GetDefSoulUnit(soul.Id)!.GetRecastAttrList() is [var now] && now == offered);
    }

    [Fact]
    public void Recasting_changes_what_is_left_marked_whenever_the_screen_opens()
    {
        OwnedSoul soul = null!;
        Begin(player =>
        {
            soul = Add(player, First, stars: 2);
            player.Bag[SoulRules.Sand] = 50;
        });
        for (var visit = 0; visit < 2; visit++)
        {
            OpenSoul(soul, DefSoulMainType.recast);
            Tap("skill_grid/5");
            Tap("recast_sp");
            Until(() => Souls.isRecasting);
            var (kept, offered) = (soul.Drawn[0], Player.DefenseSouls.Offer[1]);
            Tap("skill_grid/0");
            Rest(0.5);
            Tap("replase_sp");
            Until(() => !Souls.isRecasting);
            Assert.Equal([kept, offered], soul.Drawn);
            Tap("DefenseSoulMain/close_sp");
            Until(() => !Shows("DefenseSoulMain"));
        }
    }

    [Fact]
    public void What_recasting_has_offered_waits_while_the_player_looks_elsewhere()
    {
        OwnedSoul soul = null!;
        Begin(player =>
        {
            soul = Add(player, First, stars: 2);
            Add(player, Second, stars: 1);
            player.Bag[SoulRules.Sand] = 50;
        });
        OpenSoul(soul, DefSoulMainType.recast);
        Tap("skill_grid/0");
        Tap("recast_sp");
        Until(() => Shows("replase_sp"));
        var offered = Player.DefenseSouls.Offer[0];
        Tap("gotoRight_sp");
        Tap("skill_grid/0");
        Tap("recast_sp");      // it would take the place of the first one's
        Tap("DialogFace/Btn_go/CancelBtn_sp");
        Tap("gotoLeft_sp");
        Tap("DefenseSoulMain/close_sp");
        Until(() => !Shows("DefenseSoulMain"));
        OpenSoul(soul, DefSoulMainType.recast);
        Rest(0.6);
        Tap("replase_sp");
        Until(() => soul.Drawn[0] == offered && Shows("recast_sp"));
    }

    [Fact]
    public void What_recasting_had_offered_when_the_game_ended_waits_until_it_is_dropped()
    {
        OwnedSoul soul = null!;
        Begin(player =>
        {
            soul = Add(player, First, stars: 2);
            (player.DefenseSouls.Recast, player.DefenseSouls.Offer[1]) = (soul.Id, 608);
        });
        OpenSoul(soul, DefSoulMainType.recast);
        Assert.True(Souls.isRecasting);
        Assert.Equal([new(1, 608)], Souls.newRecastPosAndAttrIDDic);
        Tap("continue_sp");
        Until(() => Player.DefenseSouls.Offer.Count == 0);
        Assert.True(Shows("recast_sp"));
        Assert.Equal([201u, 201], soul.Drawn);
    }

    /// <summary>What is kept takes the place of what the soul had, and the button stands where he has just recast.</summary>
    [Fact]
    public void Who_taps_twice_keeps_nothing_that_he_has_not_read()
    {
        OwnedSoul soul = null!;
        Begin(player =>
        {
            soul = Add(player, First, stars: 2);
            player.Bag[SoulRules.Sand] = 50;
        });
        OpenSoul(soul, DefSoulMainType.recast);
        Tap("skill_grid/5");
        Rest(1);
        Tap("recast_sp");
        Rest(0.35);
        Until(() => Shows("replase_sp"));      // later on a busy machine
        hand.Tap("replase_sp");
        Rest(0.1);
        Assert.True(Souls.isRecasting);
        Rest(0.5);
        Tap("replase_sp");
        Until(() => !Souls.isRecasting);
    }

    /// <summary>Others may be worn, improved, or have other stars.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_star_shows_a_red_point_when_another_soul_can_be_given_for_it(int free, bool isShown)
    {
        OwnedSoul soul = null!;
        Begin(player =>
        {
            (soul = Add(player, First)).Hero = Hero1;
            Add(player, Second).Hero = Hero1;
            Add(player, Second).Level = 5;
            for (var i = 0; i < free; i++) Add(player, Second);
            player.Bag[(uint)World.Tables.Find<JSCMitamaStarCfg>(11)!.need_item] = 50;
        });
        Assert.Equal(isShown, Souls.IsUpstarsRedHint(soul.Id));
    }

    [Fact]
    public void Only_what_recasting_has_offered_can_be_kept()
    {
        OwnedSoul soul = null!;
        Begin(player =>
        {
            soul = Add(player, First, stars: 2);
            player.Bag[SoulRules.Sand] = 50;
        });
        MsgDefSoul.Instance.Req16059(soul.Id, [1]);      // no screen is about this soul any more when the answer comes
        AwaitAnswers();
        Assert.False(Souls.isRecasting);
        Souls._curDefSoulUnit = Souls.GetDefSoulUnit(soul.Id);
        MsgDefSoul.Instance.Req16059(soul.Id, [1]);
        AwaitAnswers();
        Souls.newRecastPosAndAttrIDDic[1] = Player.DefenseSouls.Offer[1] == 608 ? 607u : 608;
        MsgDefSoul.Instance.Req16063(soul.Id);
        AwaitAnswers();
        Assert.Equal([201u, 201], soul.Drawn);
        Assert.True(Souls.isRecasting);
    }

    [Fact]
    public void Three_others_become_the_soul_that_was_asked_for()
    {
        const uint asked = 7003004;
        Begin(player =>
        {
            Add(player, asked, stars: 2);
            Add(player, First, stars: 2);
            Add(player, Second, stars: 2);
            Add(player, Universal, stars: 2);
            Add(player, Second);
            player.Lineup[0] = 0;      // nobody would miss any
        });
        ZORUR.FaceCenter.OpenDefenseSoulComposeUIMdtFace();
        Until(() => Shows("DefenseSoulCompose"));
        Tap("select_pop");
        Tap("List/2");
        Tap("defenseSoul_add_sp");
        Assert.Contains(Souls.curSelectComposeCostList, id => Souls.GetDefSoulUnit(id)!.id == asked);
        Tap("suit_grid/2");
        Tap("starDefSoul_grid/3");      // what was put in for another is taken out again
        Tap("defenseSoul_add_sp");
        Tap("defenseSoul_compose_sp");
        Until(() => Shows("DefenseSoulComposeFinish"));
        Assert.Equal([asked, asked], Player.DefenseSouls.Owned.Values.Where(static soul => soul.Stars == 2).Select(static soul => soul.Item));
        Assert.All(Player.DefenseSouls.Owned.Values, static soul => Assert.Equal(soul.Stars, (uint)soul.Drawn.Count));
        Assert.Equal(3, Player.DefenseSouls.Owned.Count);
    }

    [Fact]
    public void Souls_that_heroes_wear_are_told_apart_from_those_that_can_be_composed()
    {
        Begin(player =>
        {
            Add(player, 7001001).Hero = Hero1;
            Add(player, 7001001);
            Add(player, 7001002);
        });
        ZORUR.FaceCenter.OpenDefenseSoulComposeUIMdtFace();
        Until(() => Shows("DefenseSoulCompose"));
        Assert.Equal(["拥有 2（已佩戴 1）", "拥有 1", "拥有 0", "拥有 0"], Enumerable.Range(0, 4).Select(place => Text($"starDefSoul_grid/{place}/num_txt")));
    }

    [Fact]
    public void Who_fetches_what_is_missing_goes_on_with_the_stars_that_he_was_composing()
    {
        Begin(player => Add(player, First, stars: 2));
        ZORUR.FaceCenter.OpenDefenseSoulComposeUIMdtFace();
        Until(() => Shows("DefenseSoulCompose"));
        Tap("select_pop");
        Tap("List/2");
        VisitLineup(from: "DefenseSoulCompose");
        Assert.Equal("2", Text("select_txt"));
    }

    /// <summary>Only the first of many that were chosen are seen there.</summary>
    [Fact]
    public void A_soul_that_was_chosen_for_the_furnace_and_then_improved_is_kept()
    {
        Begin(player =>
        {
            for (var i = 0; i < 7; i++) Add(player, First);
            player.Lineup[0] = 0;      // nobody would miss any
            player.Bag[Dust] = 100;
        });
        ZORUR.FaceCenter.OpenRecoveryFace(RecoveryData.RecoveryType.DefSoulResolve);
        Tap("DefSoul_addRank_btn");
        var chosen = ZORUR.GameDataMgr.recoveryData.CurSeleteDefSoulResolveList;
        var improved = chosen[^1];
        ZORUR.FaceCenter.CloseRecoveryFace();
        MsgDefSoul.Instance.Req16055(improved, 5);
        Until(() => Souls.GetDefSoulUnit(improved)!.strengthenLv == 5);
        Assert.Equal((6, false), (chosen.Count, chosen.Contains(improved)));
    }

    [Fact]
    public void What_was_spent_on_a_soul_comes_back_as_the_furnace_has_promised()
    {
        OwnedSoul soul = null!;
        Begin(player =>
        {
            soul = Add(player, First, stars: 1);
            player.Bag[Dust] = 100;
        });
        MsgDefSoul.Instance.Req16055(soul.Id, 5);
        Until(() => soul.Level == 5 && Souls.GetDefSoulUnit(soul.Id)!.strengthenLv == 5);
        var left = Player.Holds(Dust);
        Assert.True(left < 100);

        ZORUR.FaceCenter.OpenRecoveryFace(RecoveryData.RecoveryType.DefSoulReborn);
        Tap("DefSoulReborn_RecoveryItem/0/AddBtn");
        Tap("select_wrap/0");
        Tap("reLifeOrResolveSure_sp");
        var promised = ZORUR.GameDataMgr.recoveryData.GetPreviewDefSoulRebornList();
        Assert.NotEmpty(promised);
        Tap("Button_DefSoulReborn_btn");
        Tap("PreviewFace/Button_Sure_btn");
        Until(() => soul.Level == 0);
        Assert.All(promised, item => Assert.Equal((item.id == Dust ? left : 0) + item.num, Player.Holds(item.id)));
        Assert.Equal(1u, soul.Stars);
    }
}
