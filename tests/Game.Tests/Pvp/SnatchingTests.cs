using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Treasure chips on their screens and on the server: wanted, taken, lost, kept safe, put together.</summary>
public sealed class SnatchingTests : FeatureJourney
{
    static RobData Data => ZORUR.GameDataMgr.robData;

    /// <summary>A plain treasure with its chips.</summary>
    static (JSCItemCfg Treasure, List<int> Chips) Plain
    {
        get
        {
            var treasure = Data.GetRobItems()[0];
            return (treasure, [.. RobData.ChipsOf(Data.GetExchangeCfg(treasure.id)!).Select(static chip => chip.Item)]);
        }
    }

    void Enter(Action<Player>? prepare = null) => SignIn(player =>
    {
        player.Level = 40;
        player.Wealth[ItemData.ENERGY] = 500;
        prepare?.Invoke(player);
    });

    [Fact]
    public void One_key_goes_on_until_every_chip_is_there_and_the_treasure_can_be_made()
    {
        Enter();
        var (treasure, chips) = Plain;
        Assert.False(Data.CanItemHeCheng(treasure));
        ZORUR.FaceCenter.OpenRobFace();
        Until(() => Shows("RobFace"));
        ZORUR.FaceCenter.OpenRobFinishFace(-1, [.. chips], isGuide: false);
        Until(() => chips.TrueForAll(chip => Player.Holds((uint)chip) > 0) && Text("LabeFinish_txt") == "完成");
        Tap("RobFinishFace/Btn_back_go");
        Until(() => !Shows("RobFinishFace") && Data.CanItemHeCheng(treasure));
    }

    [Fact]
    public void Who_lets_one_key_snatch_can_stop_it()
    {
        Enter();
        lock (World.Gate) World.Random = new Random(1);      // nothing comes at once
        ZORUR.FaceCenter.OpenRobFace();
        Tap("Button_OnekeyRob_go");
        Until(() => Player.Wealth[ItemData.ENERGY] < 500);
        Rest(0.5);      // he reads how it went
        Tap("RobFinishFace/Btn_back_go");
        Rest(1);
        Assert.Equal("继续", Text("LabeFinish_txt"));
        Assert.InRange(Player.Wealth[ItemData.ENERGY], 500u - 4 * 2, 500u - 2);
    }

    [Fact]
    public void A_refusal_pauses_the_run_and_the_player_can_go_on()
    {
        Enter();
        var chips = Plain.Chips;
        lock (World.Gate) Player.Wealth[ItemData.ENERGY] = 0;      // which the client doesn't know
        ZORUR.FaceCenter.OpenRobFinishFace(-1, [.. chips], isGuide: false);
        Until(() => Text("LabeFinish_txt") == "继续");
        lock (World.Gate) Player.Wealth[ItemData.ENERGY] = 500;
        Rest(1);
        Tap("RobFinishFace/Btn_back_go");
        Until(() => Text("LabeFinish_txt") == "完成" && chips.TrueForAll(chip => Player.Holds((uint)chip) > 0));
    }

    [Fact]
    public void Going_on_before_the_last_try_is_answered_sends_no_second_one()
    {
        Enter();
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenRobFinishFace(-1, [.. Plain.Chips], isGuide: false);
            Until(() => Shows("RobFinishFace/Btn_back_go"));
            foreach (var reads in new[] { "继续", "暂停" })
            {
                game.StepFor(1.1);
                Assert.Null(game.Tap(hand, "RobFinishFace/Btn_back_go"));
                game.StepFor(0.1);
                Assert.Equal(reads, Text("LabeFinish_txt"));
            }
            Assert.Equal(1, JsClient.instance.eventMgr.Unanswered);
        }
        Until(() => Text("LabeFinish_txt") == "完成");
    }

    [Fact]
    public void Who_leaves_a_run_pays_for_no_further_try_and_hears_what_the_last_one_brought()
    {
        Enter();
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenRobFinishFace(-1, [.. Enumerable.Repeat(Plain.Chips, 20).SelectMany(static chips => chips)], isGuide: false);
            Until(() => Shows("RobFinishFace/Btn_back_go"));
            ZORUR.FaceCenter.CloseRobFinishFace();
        }
        Until(() => Shows("RewardsBaoXiangFace") && !Shows("RobFinishFace"));
        AwaitAnswers();
        Assert.Equal(500 - World.Setting(Config.snatch_energy), (int)Player.Wealth[ItemData.ENERGY]);
    }

    [Fact]
    public void What_feeds_treasures_is_explained_and_made_of_its_chips()
    {
        const int food = 3086001;
        Enter(player =>
        {
            foreach (var (chip, count) in RobData.ChipsOf(World.Tables.All<JSCExchangeCfg>().Values.First(static row => row.itemID == food)))
                player.Bag[(uint)chip] = (uint)count;
        });
        ZORUR.FaceCenter.OpenRobFace();
        Until(() => Text("LabelJianjie2") == CfgMgr.Instance.GetItemCfg(food)!.descrip);      // it stands first
        Tap("Item_compose_sp");
        Until(() => Shows("ItemTip_pn"));
        Tap("RobFace/ItemTip_pn/Sprite_Bace_sp");
        Until(() => !Shows("ItemTip_pn"));
        Tap("Button_Compose_go");
        Until(() => Shows("RewardsBaoXiangFace"));
        Assert.Equal((uint)food, Assert.Single(Bag.GetRewardsList()).id);
    }

    [Fact]
    public void A_truce_is_bought_begun_and_counted_down()
    {
        Enter(static player => player.Wealth[ItemData.GOLD] = 100);
        ZORUR.FaceCenter.OpenRobNonWarFace();
        Until(() => Shows("RobNonWarFace"));
        Tap("Button_buy1_go");
        Until(() => Shows("RobBuyNonWarFace"));
        TapBeforeAnswer("Button_willbuy_btn", "Button_willbuy_btn");
        Until(() => Player.Holds(ItemData.SMALLNONWAR) == 1 && Text("Label_had_txt")!.Contains('1'));
        lock (World.Gate) Player.Give(ItemData.SMALLNONWAR, 1, World);
        Until(() => Text("Label_had_txt")!.Contains('2'));
        Tap("Button_useNonWar_btn");
        Assert.True(SpinWait.SpinUntil(() => Player.Holds(ItemData.SMALLNONWAR) == 1, TimeSpan.FromMinutes(2)));
        game.StepFor(0.3);
        hand.Tap("Button_useNonWar_btn");      // a slow double click
        Rest(0.5);
        Until(() => Data.GetCurProtectTime() is > 3500 and <= 3600);
        Assert.Equal((80u, 1u), (Player.Gold, Player.Holds(ItemData.SMALLNONWAR)));
        lock (World.Gate) Player.Gain(1, World);
        Until(() => Mirror.Exp == Player.Exp);
        Assert.InRange(Data.GetCurProtectTime(), 3000, 3600);
    }

    [Fact]
    public void Somebody_elses_luck_lets_the_player_enter_other_stages_also_when_the_list_has_closed()
    {
        Enter();
        ZORUR.LevelMgr.IsLoading = true;
        lock (World.Gate) MsgRob.Instance.ReqRobFubenEnter();      // of nobody who was offered
        AwaitAnswers();
        Assert.False(ZORUR.LevelMgr.IsLoading);
    }

    [Fact]
    public void Who_was_tapped_after_the_victim_does_not_take_his_place()
    {
        Enter();
        uint[] holders = [.. World.Robots.Near(40).Take(2).Select(static robot => robot.Id)];
        MsgHero.Instance.ReqCheckPlayerInfo(holders[0]);
        AwaitAnswers();
        ZORUR.LevelMgr.IsLoading = true;
        MsgHero.Instance.ReqCheckPlayerInfo(holders[1]);
        AwaitAnswers();
        Assert.Equal(holders[0], Mirror.currentOtherPlayer!.roleId);
    }

    [Theory]
    [InlineData(1, 3, 6025)]
    [InlineData(2, 3, 6026)]
    [InlineData(1, 6, 6028)]
    [InlineData(2, 6, 6029)]
    [InlineData(1, 7, 0)]
    public void Robots_are_easier_than_people_and_good_chips_than_plain_ones(int kind, int quality, int text)
    {
        var odds = RobOtherItem.getOdds(kind, quality);
        if (text == 0) Assert.Equal("", odds);
        else Assert.Contains(JSUtil.FormatUIString(text), odds, StringComparison.Ordinal);
    }
}

public sealed class SnatchServerTests
{
    [Fact]
    public void Only_who_was_offered_can_be_robbed_and_robbing_ends_the_own_truce()
    {
        using var game = SignedIn.At(level: 40, static player =>
        {
            player.Wealth[ItemData.ENERGY] = 50;
            player.Bag[ItemData.BIGNONWAR] = 1;
        });
        var chip = (uint)game.Server.World.Tables.All<JSCItemCfg>().Values.First(static row => row.type == (int)PROP_TYPE.PT_BAOWU_CHIP).id;
        Assert.Equal(0u, game.Ask(new Request11059 { type = 2 }).code);
        Assert.True(game.Player.TruceLeft(game.Server.World) > 7 * 3600);
        Assert.NotEqual(0u, game.Ask(new Request11055 { itemID = chip, victimID = 20001 }).code);
        var holders = game.Ask(new Request11051 { itemID = chip }).Body<Response11051>()!;
        Assert.Equal(0u, game.Ask(new Request11055 { itemID = chip, victimID = holders.role[0].roleID }).code);
        Assert.Equal(0u, game.Player.TruceLeft(game.Server.World));
        var lost = game.Ask(new Request11057 { isWin = 0 }).Body<Response11057>()!;
        Assert.True(lost is { copper: > 0, chip: null, itemList: null });
        Assert.NotEqual(0u, game.Ask(new Request11057 { isWin = 1 }).code);      // one battle, one report
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Who_is_away_may_lose_a_chip_unless_there_is_a_truce(bool hasTruce, int lost)
    {
        using var game = SignedIn.At(level: 40);
        var world = game.Server.World;
        var chip = (uint)world.Tables.All<JSCItemCfg>().Values.First(static row => row.type == (int)PROP_TYPE.PT_BAOWU_CHIP).id;
        game.Prepare(player =>
        {
            player.Bag[chip] = 1;
            player.Snatching.RobbedAt = world.Clock.Now + 60;
            if (hasTruce) player.Snatching.TruceUntil = world.Clock.Now + 3600;
        });
        world.Clock.Advance(TimeSpan.FromMinutes(5));
        game.Ask(new Request11051 { itemID = chip });
        Assert.Equal((lost, 1u - (uint)lost), (game.Ask(new Request11061()).Body<Response11061>()!.logList.Length, game.Player.Holds(chip)));
    }
}
