using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Recruiting as a player does it: what is free, what it costs, who comes, and what the server keeps.</summary>
public sealed class RecruitTests : FeatureJourney
{
    const uint Silver = CardData.CommonToken;

    static CardData Cards => ZORUR.GameDataMgr.cardData;

    void Open(Action<Player>? prepare = null)
    {
        SignIn(prepare);
        ZORUR.FaceCenter.OpenCardFace(CardFaceMdt.CardToggle.Card);
        Until(() => Shows("CardFace") && Cards.commonCardTimeLeft <= 0);
        Rest(0.5);
    }

    SceneObject Object(string path) => hand.Find(path)!;

    /// <summary>Goes on after every hero until all cards lie.</summary>
    void SeeAll()
    {
        AwaitAnswers();      // the server saves before it answers
        for (var i = 0; i < 400 && !Shows("CardAgainOne_btn"); i++)
        {
            if (Shows("HeroActiveFateFace")) Tap("HeroActiveFateFace/Button_close_go");
            else if (Shows("CardSure_btn")) Tap("CardSure_btn");
            Rest(0.1);
        }
        Assert.True(Shows("CardAgainOne_btn"));
    }

    [Fact]
    public void The_first_draws_of_a_day_are_free_and_then_cost()
    {
        Open();
        Assert.Equal(("免费", "免费", "今日免费次数 5/5"), (Text("CommonCardOneCost_txt"), Text("EliteCardOneCost_txt"), Text("CommonCardTime_txt")));
        Tap("CommonCardOne_btn");
        Until(() => Player.Recruit.FreeCommon == 1 && !Shows("Obj_CardUp_go/CommonCard_go/CommonCardOne_btn"));
        SeeAll();
        Until(() => Text("CardAgainOneCost_txt") == "1");      // a token from now on
        ZORUR.FaceCenter.cardFaceMdt!.SendCloseEvent();
        Until(() => Shows("EliteCardOne_btn") && Text("CommonCardTime_txt")!.EndsWith("后免费", StringComparison.Ordinal));
        Tap("EliteCardOne_btn");
        Until(() => Player.Recruit is { FreeElite: 1, EliteDraws: 1 });
        SeeAll();
        Until(() => Text("CardAgainOneCost_txt") == "280" && Text("CardAgainOneInfo_txt") == "再招8次后，下次必得SS武将");
    }

    /// <summary>A newcomer's gold is gone with it. Half of such draws would bring goods.</summary>
    [Fact]
    public void The_first_draw_that_gold_pays_for_brings_somebody_new()
    {
        Open(static player => player.Wealth[ItemData.GOLD] = 280);
        Tap("EliteCardOne_btn");
        SeeAll();
        var before = Player.Heroes.Count;
        Tap("CardAgainOne_btn");
        Until(() => Shows("DialogFace"));
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Recruit.HasPaid);
        Assert.Equal(before + 1, Player.Heroes.Count);
    }

    [Fact]
    public void Ten_draws_for_gold_bring_a_hero_for_certain_and_he_joins()
    {
        Open(static player =>
        {
            player.Wealth[ItemData.GOLD] = 2600;
            player.Recruit.EliteDraws = 40;
        });
        Tap("EliteCardTen_btn");
        Until(() => Player.Recruit.EliteDraws == 50);
        Assert.Equal(80u, Player.Gold);
        SeeAll();
        Assert.Equal(10, Cards.TenList.Count);
        Assert.Contains(Cards.TenList, static card => card.config is { type: (int)PROP_TYPE.PT_HERO, level: 6 });      // the fiftieth
        foreach (var card in Cards.TenList.Where(static card => card.config!.type == (int)PROP_TYPE.PT_HERO))
            Assert.True(Player.Heroes.ContainsKey((uint)card.HeroId) && Hero((uint)card.HeroId).state >= HERO_STATE.HS_FIGHTING);
    }

    [Fact]
    public void Among_ten_the_hero_on_the_first_card_shows_himself_too()
    {
        Open();
        var hero = (uint)CfgMgr.Instance.GetItemCfgDic().Values.First(static row => row is { type: (int)PROP_TYPE.PT_HERO, hero_id: > 0 }).id;
        Cards.TenList.Clear();
        Cards.TenList.AddRange(Enumerable.Range(0, 10).Select(i => new PropUnit { id = i == 0 ? hero : Silver, num = 1 }));
        MsgCard.DrawnTen.Raise();
        Until(() => Shows("CardSure_btn"));
        Assert.False(Shows("CardIcon_go/0"));
        SeeAll();
        Assert.True(Shows("CardIcon_go/0") && Shows("CardIcon_go/9"));
    }

    [Fact]
    public void Who_still_taps_as_the_tenth_card_lies_draws_no_further()
    {
        Open(static player => player.Bag[Silver] = 10);
        Cards.TenList.Clear();
        Cards.TenList.AddRange(Enumerable.Range(0, 10).Select(static _ => new PropUnit { id = Silver, num = 1 }));
        MsgCard.DrawnTen.Raise();
        Until(() => Shows("CardAgainTen_btn"));
        Tap("CardAgainTen_btn");
        AwaitAnswers();
        Assert.Equal(10u, Player.Holds(Silver));
        Rest(0.6);
        Tap("CardAgainTen_btn");
        Until(() => Player.Holds(Silver) < 10);
    }

    [Fact]
    public void Who_is_led_away_while_a_hero_shows_himself_finds_his_way_back()
    {
        Open();
        ZORUR.FaceCenter.OpenTileFace();
        Cards.OneList.Clear();
        Cards.OneList.Add(new PropUnit { id = 2042001, num = 1 });
        MsgCard.DrawnOnce.Raise();
        Until(() => Shows("CardSure_btn"));
        ZORUR.FaceCenter.OpenEquipFace(EquipFaceMdt.EquipType.equip, EquipFaceMdt.EquipFaceToggle.Prop);
        Until(() => Shows("EquipFace") && !Shows("CardFace"));
        Rest(0.5);
        ZORUR.UIMgr.GoBack();
        Until(() => !Shows("EquipFace"));
    }

    [Fact]
    public void A_draw_that_comes_while_another_is_dealt_takes_its_place()
    {
        Open(static player => player.Wealth[ItemData.GOLD] = 10000);
        MsgCard.Instance.ReqTenCard(ItemData.GOLD);
        MsgCard.Instance.ReqOneCard(ItemData.GOLD);
        AwaitAnswers();
        SeeAll();
        Rest(1);
        Assert.Equal((true, false), (Shows("CardIconItemMy_go"), Shows("CardIcon_go/0")));
    }

    [Fact]
    public void Without_tokens_nothing_is_drawn_and_the_player_hears_why()
    {
        Open(static player => player.Bag[Silver] = 9);
        Tap("CommonCardTen_btn");
        Until(() => ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_normal).Count > 0);
        Rest(0.5);
        Assert.Equal((9u, true), (Player.Holds(Silver), Shows("CommonCardTen_btn")));
    }

    [Theory]
    [InlineData(CardFaceMdt.CardToggle.Card, "EliteCardTen_btn", "EliteCardTen_btn", 2520)]
    [InlineData(CardFaceMdt.CardToggle.Card, "EliteCardOne_btn", "EliteCardTen_btn", 280)]
    [InlineData(CardFaceMdt.CardToggle.Pray, "PrayTen_btn", "PrayTen_btn", 450)]
    [InlineData(CardFaceMdt.CardToggle.Pray, "PrayTen_btn", "JumpMingge_go", 450)]
    public void A_second_tap_before_the_cards_have_come_pays_nothing(CardFaceMdt.CardToggle tab, string first, string second, int price)
    {
        SignIn(static player => (player.Level, player.Wealth[ItemData.GOLD]) = (60, 10000));
        ZORUR.FaceCenter.OpenCardFace(tab);
        Until(() => Shows(first));
        AwaitAnswers();
        lock (World.Gate) Player.Recruit.FreeElite = 1;
        MsgCard.Instance.ReqFaceInfo();
        Rest(0.6);
        TapBeforeAnswer(first, second);
        Assert.Equal((uint)(10000 - price), Player.Gold);
        Until(() => !Shows(first) && Shows("CardFace"));      // the result shows
    }

    [Fact]
    public void Who_has_drawn_with_his_last_token_is_asked_before_gold_pays()
    {
        Open(static player =>
        {
            player.Bag[CardData.EliteToken] = 1;
            player.Wealth[ItemData.GOLD] = 1000;
        });
        Tap("EliteCardOne_btn");
        SeeAll();
        Rest(0.6);
        Tap("CardAgainOne_btn");
        Until(() => Player.Holds(CardData.EliteToken) == 0);
        SeeAll();
        Until(() => Text("CardAgainOneCost_txt") == "280");
        Rest(0.6);
        Tap("CardAgainOne_btn");
        Until(() => Text("DialogFace")?.Contains("280", StringComparison.Ordinal) == true);
        Assert.Equal(1000u, Player.Gold);
        Tap("DialogFace/Btn_go/OKBtn_sp");
        Until(() => Player.Gold == 720);
        SeeAll();
        Rest(0.6);
        Tap("CardAgainOne_btn");      // he knows by now
        Until(() => Player.Gold == 440);
    }

    [Fact]
    public void The_soul_box_opens_with_VIP_and_its_favoured_hero_comes_when_luck_is_full()
    {
        while (EventCalendar.At(World.Clock.Now, World).All(static run => run.Type != ActitityType.SoulBox)) World.Clock.Advance(TimeSpan.FromHours(12));
        SignIn(static player => (player.Level, player.Wealth[ItemData.GOLD]) = (45, 1000));
        ZORUR.FaceCenter.OpenCardFace(CardFaceMdt.CardToggle.SoulBox);
        Until(() => Text("Soulboxdowntime_txt")?.StartsWith("剩余时间", StringComparison.Ordinal) == true);
        Rest(0.6);
        Assert.False(Cards.SoulboxOneRedHint());      // every draw costs gold
        Tap("SoulBoxOne_btn");
        Until(() => ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_normal).Count > 0);      // what it takes
        Assert.Equal(1000u, Player.Gold);

        Mirror.VipLevel = 4;
        var run = Player.Running(ActitityType.SoulBox, World)!;
        var favoured = (uint)CfgMgr.Instance.GetItemCfg(Cards.hitHeroID)!.hero_id;
        Player.RecordOf(run).Taken[0] = (uint)Cards.souBoxLuckyMax - 1;
        Tap("SoulBoxOne_btn");
        Until(() => Player.Heroes.ContainsKey(favoured) && Cards.curSouBoxLucky == 0);
        Assert.Equal((700u, 0u), (Player.Gold, Player.RecordOf(run).Taken[0]));

        // He shows himself, and then the player is back at the box.
        Tap("HeroComposeFace/Button_close_go");
        Tap("RewardsDrawFace/Ensure_go");
        Until(() => !Shows("RewardsDrawFace") && Shows("Obj_SoulBox_go"));
        Assert.True(Object("Toggle_SoulBox_tog").Get<Toggle>()!.Value);
    }

    [Fact]
    public void News_of_the_events_leaves_the_player_at_his_prayers()
    {
        while (EventCalendar.At(World.Clock.Now, World).Any(static run => run.Type == ActitityType.SoulBox)) World.Clock.Advance(TimeSpan.FromHours(12));
        SignIn(static player => player.Level = 60);
        ZORUR.FaceCenter.OpenCardFace(CardFaceMdt.CardToggle.Pray);
        Until(() => Shows("PrayOne_btn"));
        ActivityData.Changed.Raise(null);
        Assert.True(Shows("PrayOne_btn"));
    }

    [Fact]
    public void A_locked_tab_is_grey_and_tells_what_it_takes()
    {
        Open(static player => player.Level = 10);
        Assert.Equal(JSUtil.Grey(false), Object("Toggle_bulie_tog").Get<Sprite>()!.Color);
        Tap("Toggle_bulie_tog");
        Until(() => ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_normal).Count > 0);
        Assert.True(Shows("CommonCardOne_btn"));
    }

    [Fact]
    public void The_atlas_shows_a_country_by_grade_and_who_is_missing_in_grey()
    {
        SignIn();
        ZORUR.FaceCenter.OpenCardBookFace();
        Until(() => Shows("level00_go/Level00_grd/贺连川"));
        var all = World.Tables.All<JSCHerosCfg>().Values.Count(static hero => hero is { country: 1, unadd: not 0 });
        // 莫日台 is there, and a newcomer's bag holds all pieces of one who could be called.
        Assert.Equal(($"朔原　已有或可召唤 2/{all}", false), (Text("TopRightTips_txt"), Shows("level07_go")));
        Assert.NotEqual(Tint("小羔"), Tint("莫日台"));
        Tap("country02_tog");
        Until(() => Shows("闻人霁") && !Shows("贺连川"));
        Tap("country01_tog");
        Until(() => Shows("贺连川") && Text("TopRightTips_txt")!.StartsWith("朔原", StringComparison.Ordinal));
        Assert.Equal(all, Object("Grid_Card_go").GetAllBelow<Sprite>().Count(static sprite => sprite.Object.Name == "Attribute"));

        Color Tint(string hero) => Object(hero + "/Attribute").Get<Sprite>()!.Color;
    }

    [Fact]
    public void The_preview_shows_who_can_come_the_best_first()
    {
        Open();
        Tap("CardPreview_go");
        Until(() => Shows("levelSSS_go/LevelSSS_grd/贺连川"));
        Assert.Equal("两种招贤令能请来的人。", Text("Tips_txt"));
        Assert.True(Object("levelSSS_go").Transform.LocalPosition.Y > Object("level01_go").Transform.LocalPosition.Y);
        Tap("CardPriviewFace/Button_close_go");
        Until(() => !Shows("CardPriviewFace"));
    }

    [Theory]
    [InlineData(0, "再招9次后，下次必得SS武将", "再十连4次后，下次必得SSS武将")]
    [InlineData(9, "本次必得SS武将", "再十连4次后，下次必得SSS武将")]
    [InlineData(40, "再招9次后，下次必得SSS武将", "本次十连必得SSS武将")]
    [InlineData(49, "本次必得SSS武将", "本次十连必得SSS武将")]
    [InlineData(50, "再招9次后，下次必得SS武将", "再十连4次后，下次必得SSS武将")]
    [InlineData(95, "再招4次后，下次必得SSS武将", "本次十连必得SSS武将")]
    [InlineData(99, "本次必得SSS武将", "本次十连必得SSS武将")]
    public void The_player_reads_how_far_the_next_certain_hero_is(uint draws, string one, string ten)
    {
        var cards = new CardData { eliteInvevit = draws };
        Assert.Equal((one, ten, ten), (cards.eliteOneStr, cards.eliteTenStr, cards.eliteTenStrNoRed));
    }

    [Fact]
    public void Whom_the_player_reads_of_comes()
    {
        SignIn(static player => player.Wealth[ItemData.GOLD] = 20000);
        for (var draw = 0u; draw < 50; draw++)
        {
            Cards.eliteInvevit = draw;
            var drawn = Ask(new Request12403 { type = ItemData.GOLD }).Body<Response12403>()!.itemList[0];
            if (Cards.eliteOneStr is { } promise && promise.StartsWith("本次必得", StringComparison.Ordinal))
                Assert.Equal(promise, $"本次必得{(CfgMgr.Instance.GetItemCfg((int)drawn.itemID)!.level == 6 ? "SSS" : "SS")}武将");
        }
    }

    [Fact]
    public void Who_is_drawn_twice_joins_once_and_then_brings_chips()
    {
        const uint item = 2041009;
        Open();
        Cards.TenList.Clear();
        Cards.TenList.AddRange(Enumerable.Range(0, 2).Select(static _ => new PropUnit { id = item, num = 1 }));
        MsgCard.DrawnTen.Raise();
        SeeAll();
        var row = Hero(1009).config;
        Assert.Equal(("1", $"{row.piece_change}"), (Text("CardIcon_go/0/CardIconNum"), Text("CardIcon_go/1/CardIconNum")));
    }

    [Fact]
    public void The_last_of_ten_hides_among_the_others_but_never_first()
    {
        for (var i = 0; i < 50; i++)
        {
            var cards = new CardData();
            for (var id = 0u; id < 10; id++) cards.TenList.Add(new PropUnit { id = id });
            cards.SetTenListRandom();
            Assert.InRange(cards.TenList.FindIndex(static card => card.id == 9), 1, 8);
            Assert.Equal(10, cards.TenList.DistinctBy(static card => card.id).Count());
        }
    }
}
