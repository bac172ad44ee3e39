using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Fate stones as a player uses them, with the real screens against the server.</summary>
public sealed class FateStoneJourneyTests : FeatureJourney
{
    const uint Hero1 = 1010, Other = 1001, Attack = 3170001, Health = 3170002, Body = 3170003, Souls = MingGeData.runePropID;

    static MingGeData Stones => ZORUR.GameDataMgr.mingGeData;

    void Begin(params (uint Item, uint Count)[] goods)
    {
        SignIn(player =>
        {
            player.Level = 45;
            player.Join(Hero1, 1, World);
            player.OpenPlaces(World);
            player.Lineup[0] = (int)Hero1;
            player.Wealth[ItemData.GOLD] = 1000;
            foreach (var (item, count) in goods) player.Give(item, count, World);
        });
        Until(() => Stones.GetFreeRuneList().Count > 0);
        Roster.CurSeleteHeroId = Hero1;
        ZORUR.FaceCenter.OpenMingGeFace();
        Until(() => Shows("MingGeFace") && Hero(Hero1).IsRequestInfoed);
        Rest(0.5);
    }

    void OpenWithTwoHeroes()
    {
        SignIn(player =>
        {
            player.Level = 90;
            foreach (var hero in new[] { Hero1, Other }) player.Join(hero, 1, World);
            player.OpenPlaces(World);
            (player.Lineup[0], player.Lineup[1]) = ((int)Hero1, (int)Other);
        });
        ZORUR.FaceCenter.OpenMingGeFace();
    }

    [Fact]
    public void Who_comes_back_from_the_shop_or_the_lineup_finds_whom_and_what_he_went_for()
    {
        OpenWithTwoHeroes();
        Tap($"ID_{Other}");
        Until(() => Roster.CurSeleteHeroId == Other);
        Tap("mgBUT_2_go");
        Tap("FuWenDuiHuan_sp");
        Until(() => Shows("ShopFace"));
        ZORUR.FaceCenter.CloseShopFace();
        Until(() => Shows("MingGeFace"));
        Rest(0.5);
        Assert.Equal((Other, true), (Roster.CurSeleteHeroId, Shows("mingGe_2_go")));
        VisitLineup("MingGeFace");
        Assert.Equal((Other, true), (Roster.CurSeleteHeroId, Shows("mingGe_2_go")));
    }

    /// <summary>Another one has room elsewhere, and wears other stones.</summary>
    [Fact]
    public void The_window_of_a_stone_stays_with_its_hero()
    {
        OpenWithTwoHeroes();
        Until(() => Roster.CurSeleteHeroId == Hero1);
        lock (World.Gate) Player.Give(Attack, 1, World);
        Until(() => Stones.GetFreeRuneList().Count > 0);
        lock (World.Gate)      // the answer is long in coming
        {
            Tap($"ID_{Other}");
            Tap("Grid_equip_go/0");
            Until(() => Shows("MingGeShuXinFace"));
        }
        Rest(0.5);
        Assert.Equal(Hero1, Roster.CurSeleteHeroId);
        Tap("MingGeShuXinFace/button_2_sp");
        Until(() => Player.StonesOf(Hero1).Any());
    }

    [Fact]
    public void A_page_takes_the_best_stone_of_each_kind()
    {
        Begin((Attack, 2), (Health, 1), (Body, 1));
        var attack = Hero(Hero1).attack;
        Tap("YiJieZhuangBei_sp");
        Until(() => Player.StonesOf(Hero1).Count() == 3 && Hero(Hero1).attack > attack);
        Assert.Equal([Attack, Health, Body], Player.StonesOf(Hero1).Select(static stone => stone.Item).Order());
        Assert.Equal(Attack, Assert.Single(Stones.GetFreeRuneList()).itemID);

        // The same kind again only takes the place of the one that is there.
        MsgMingGe.Instance.ReqZhuangBeiMingGe(Hero1, 4, Stones.GetFreeRuneList()[0].runeID);
        AwaitAnswers();
        Assert.Equal(3, Player.StonesOf(Hero1).Count());
        Tap("Grid_equip_go/0");
        Assert.Equal("更换", Text("button_2_sp"));
        Tap("MingGeShuXinFace/button_2_sp");
        Until(() => !Shows("MingGeShuXinFace"));
        Assert.Equal(3, Player.StonesOf(Hero1).Count());
    }

    [Fact]
    public void Only_a_stone_that_gives_more_power_takes_the_place_of_another()
    {
        const uint mind = 3170004, swift = 3170007, calm = 3170008;
        Begin((Attack, 1), (Health, 1), (Body, 1), (swift, 1), (calm, 1));
        Player.FateStones.Owned.Values.Single(static stone => stone.Item == Body).Level = 11;
        Tap("YiJieZhuangBei_sp");
        Until(() => Player.StonesOf(Hero1).Count() == 4);
        Assert.Equal([Attack, Health, Body], Worn().Take(3));
        var power = Player.Heroes[Hero1].Power;
        lock (World.Gate) Player.Give(mind, 1, World);
        Until(() => Stones.GetFreeRuneList().Exists(static stone => stone.itemID == mind));
        Rest(1);
        Tap("YiJieZhuangBei_sp");
        Until(() => Player.StonesOf(Hero1).Any(static stone => stone.Item == mind));
        Assert.Equal(Worn(), [Attack, Health, Body, mind]);
        Assert.True(Player.Heroes[Hero1].Power > power);

        // However far it is raised, what gives no power stays outside.
        Player.FateStones.Owned.Values.Single(static stone => stone.Item == calm).Level = 30;
        Tap("YiJieZhuangBei_sp");
        AwaitAnswers();
        Assert.Equal(Worn(), [Attack, Health, Body, mind]);

        IEnumerable<uint> Worn() => Player.StonesOf(Hero1).Select(static stone => stone.Item).Order();
    }

    [Fact]
    public void A_stone_that_suits_a_hero_makes_a_bond()
    {
        const uint Suited = 1001;
        SignIn(player =>
        {
            player.Level = 45;
            player.Join(Suited, 1, World);
            player.OpenPlaces(World);
            player.Lineup[0] = (int)Suited;
            player.Give(Attack, 1, World);
        });
        Until(() => Stones.GetFreeRuneList().Count > 0);
        ZORUR.FaceCenter.OpenMingGeFace();
        Until(() => Shows("MingGeFace") && Hero(Suited).IsRequestInfoed);
        Rest(0.5);
        var (attack, stone) = (Hero(Suited).attack, Stones.GetFreeRuneList()[0].upCfg!.attValue_1);
        Tap("YiJieZhuangBei_sp");
        Until(() => Shows("HeroActiveFateFace"));
        Assert.StartsWith("破军入命", Text("HeroActiveFateFace/Panel_item_pn/Grid_grd/0/Label_fateName"), StringComparison.Ordinal);
        Assert.True(Hero(Suited).attack > attack + stone);
    }

    [Fact]
    public void The_hero_who_was_tapped_last_is_shown_whenever_the_server_answers()
    {
        OpenWithTwoHeroes();
        Until(() => Shows("MingGeFace") && Hero(Hero1).IsRequestInfoed);
        TapBeforeAnswer($"ID_{Other}", $"ID_{Hero1}");
        Assert.Equal(Hero1, Roster.CurSeleteHeroId);
    }

    [Fact]
    public void Souls_raise_a_stone_and_come_back_when_it_is_resolved()
    {
        Begin((Body, 1), (Souls, 25));
        var stone = Player.FateStones.Owned.Values.Single();
        Tap("YiJieZhuangBei_sp");
        Until(() => stone.Hero == Hero1 && Shows("fuWen_1_sp/Icon/icon/UI_Icon_goods"));
        Tap("mingGe_1_go/fuWen_1_sp");
        Tap("MingGeShuXinFace/button_2_sp");
        Assert.Null(hand.Tap("MingGeShuXinFace/button_2_sp"));      // no double click: each is meant, and this one brings a part of the next level
        Until(() => stone is { Level: 2, Fed: > 0 } && Player.Holds(Souls) == 0 && Text("dengJiZhi_txt") == "Lv.2");
        Assert.Equal(2u, Player.Achievements.Scores[ACHIEVEMENT_KIND.AK_MingGe_lv]);

        Tap("MingGeShuXinFace/button_1_sp");
        Until(() => stone.Hero == 0 && Stones.GetFreeRuneList().Count == 1);
        Until(() => !Shows("fuWen_1_sp/Icon/icon/UI_Icon_goods"));
        Tap("YiJieZhuangBei_sp");      // back to the place that has just become empty
        Until(() => Shows("fuWen_1_sp/Icon/icon/UI_Icon_goods"));
        Tap("mingGe_1_go/fuWen_1_sp");
        Tap("MingGeShuXinFace/button_1_sp");
        Until(() => stone.Hero == 0 && Stones.GetFreeRuneList().Count == 1);
        var worth = Stones.GetFreeRuneList()[0].upCfg!.totalItemNum + (int)stone.Fed;
        Mirror.Fighting![0].heroID = 0;      // nobody would miss it
        Tap("YiJieFenJie_sp");
        Tap("xuanZhongBUT_2_go");
        Assert.Equal($"{worth}", Text("mingHunZhi_txt"));
        Tap("fenJie_sp");
        Until(() => Player.FateStones.Owned.Count == 0 && Stones.GetFreeRuneList().Count == 0);
        Assert.Equal((uint)worth, Player.Holds(Souls));
    }

    [Fact]
    public void Who_has_gone_on_to_resolve_many_is_not_sent_away_when_the_one_before_is_resolved()
    {
        Begin((Attack, 1), (Health, 1));
        lock (World.Gate)      // the answer is long in coming
        {
            MsgMingGe.Instance.ReqFengJieMingGe(Stones.GetFreeRuneList()[0]);
            Tap("YiJieFenJie_sp");
            Until(() => Shows("YiJieFengJieFace"));
        }
        Until(static () => Stones.GetFreeRuneList().Count == 1);
        Rest(0.6);
        Assert.True(Shows("YiJieFengJieFace"));
    }

    [Fact]
    public void The_next_free_prayer_lights_its_point_while_the_player_waits()
    {
        Begin((Body, 1));
        var cards = ZORUR.GameDataMgr.cardData;
        cards.GetCardInfo();
        AwaitAnswers();
        cards.prayTimeLeft = 2;
        MsgMingGe.TellPrayers();
        Assert.False(Shows("QiYuanRedPoint_go"));
        Until(() => Shows("QiYuanRedPoint_go") && ZORUR.NotifyMgr.GetNotifyVo(NotifyType.NT_mingGe_qiYuan).isShow);
    }

    [Fact]
    public void The_first_prayer_is_free_and_ten_bring_one_of_the_best()
    {
        Begin((Body, 1));
        Tap("QiYuan_sp");
        Until(() => Shows("CardFace") && Text("PrayOneCost_txt") == "免费");
        Tap("PrayOne_btn");
        Until(() => Player.FateStones is { FreePrayers: 1, Prayers: 1 });
        Tap("PrayBox_go");      // not to wait for the furnace
        Until(() => Shows("PrayAgain_btn") && Text("PrayOneCost_txt") == "50");
        Assert.Equal(1000u, Player.Count(ItemData.GOLD));

        // The same button costs gold now, and asks first.
        Tap("PraySure_btn");
        Tap("PrayOne_btn");
        Tap("DialogFace/Btn_go/CancelBtn_sp");

        // The next prayer waits for the furnace as long as any, also if the last one was taken out early.
        Tap("PrayTen_btn");
        Until(() => Shows("PrayBox_go"));
        var began = game.Clock.Time;
        Until(() => !Shows("PrayBox_go"));
        Assert.True(game.Clock.Time - began > 1.8);
        Until(() => Shows("PrayAgain_btn") && Text("PrayOneCost_txt") == "450");
        Assert.Equal((11u, 550u), (Player.FateStones.Prayers, Player.Count(ItemData.GOLD)));
        var best = Util.GetArticle_Uint(CfgMgr.Instance.GetGachaLookCfg(2)!.level1);
        Assert.Contains(Player.FateStones.Owned.Values, stone => best.Contains(stone.Item));
        Assert.Equal(12, Player.FateStones.Owned.Count);
    }
}
