using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>Whatever was won is told, and told as what came.</summary>
public sealed class PrizesTests : FeatureJourney
{
    static List<(uint, uint)> Told => Bag.GetRewardsList().ConvertAll(static it => (it.id, it.num));

    /// <summary>The page goes before the server has answered.</summary>
    void Leave(string button, Action close)
    {
        Until(() => Shows(button));
        lock (World.Gate)
        {
            Tap(button);
            close();
            game.StepFor(1);
        }
        Until(() => Shows("RewardsBaoXiangFace"));
    }

    [Fact]
    public void A_pack_that_was_paid_for_is_told_though_its_page_has_closed()
    {
        SignIn(player =>
        {
            player.Level = 45;
            DeveloperCommands.Run(World, player, "weekday 6");
        });
        Until(() => ZORUR.GameDataMgr.activityData.isHaveActivity(ActitityType.CJLB));
        ZORUR.FaceCenter.OpenSuperGift();
        Until(() => ZORUR.GameDataMgr.activityData.superGiftData.giftList.Count > 0);
        Leave("SuperGiftFace/buy_btn", ZORUR.FaceCenter.CloseSuperGift);
        Assert.Equal(ZORUR.GameDataMgr.activityData.superGiftData.giftList[0].Contents, Told);
    }

    [Fact]
    public void The_bag_of_a_vip_level_is_told_though_its_page_has_closed()
    {
        SignIn(static player => (player.Wealth[ItemData.GOLD], player.VipLevel) = (5000, 2));
        ZORUR.FaceCenter.OpenVipFace(VipFaceMdt.Privileges, false, 2);
        Tap("Button_buy_go");
        Leave("DialogFace/Btn_go/OKBtn_sp", ZORUR.FaceCenter.CloseVipFace);
        Assert.Equal(Items.GetItemList(ZORUR.GameDataMgr.vipData.GetVipUnit(2)!.cfg!.award).Select(static it => (it.id, it.num)), Told);
    }

    [Fact]
    public void What_a_page_would_reveal_is_told_when_it_has_gone()
    {
        SignIn(static player => player.Level = 45);
        Until(static () => ZORUR.GameDataMgr.shakeData.CanShake());
        MsgShake.Instance.ReqReceiveRewards(ZORUR.GameDataMgr.shakeData.GetShakeUnitList()[0].boxCorlor);
        Until(() => Shows("RewardsBaoXiangFace"));
        Assert.Single(Told);
    }

    [Fact]
    public void The_box_of_a_tower_page_is_told_when_the_page_has_gone()
    {
        SignIn(static player =>
        {
            player.Level = 40;
            foreach (var floor in new uint[] { 1, 2, 3 }) player.Tower.Floors[floor] = new() { Stage = 10000 + floor * 10 + 1, Stars = 3 };
        });
        MsgRidere.Instance.Req12017();
        Until(() => Shows("RewardsBaoXiangFace"));
        Assert.NotEmpty(Told);
    }

    [Fact]
    public void What_sweeps_bring_is_told_when_their_stage_has_gone()
    {
        const uint stage = 1008;
        SignIn(player =>
        {
            player.Level = 20;
            player.BeginDay(World);
            player.Wealth[ItemData.POWER] = 100;
            for (var passed = 1001u; passed <= stage; passed++) player.Stages[passed] = new() { IsPassed = true, Stars = 3 };
        });
        MsgLevel.Instance.ReqChapterSweep(stage, 10, Sweeps.Often);
        Until(() => Shows("RewardsBaoXiangFace"));
        Assert.NotEmpty(Told);
    }

    [Theory]
    [InlineData("a page of the tower")]
    [InlineData("the tower")]
    [InlineData("the trials")]
    [InlineData("robots with chips")]
    [InlineData("a rival of the arena")]
    public void What_is_swept_elsewhere_is_told_too(string swept)
    {
        SignIn(player =>
        {
            (player.Level, player.Wealth[ItemData.ENERGY]) = (60, 500);
            DeveloperCommands.Run(World, player, "tower 7");
            DeveloperCommands.Run(World, player, "trial 12");
        });
        switch (swept)
        {
            case "a page of the tower": MsgRidere.Instance.Req12005(1); break;
            case "the tower": MsgRidere.Instance.Req12029(); break;
            case "the trials":
                MsgProvingGrounds.Instance.Req14033();
                MsgProvingGrounds.Instance.Req14051();
                break;
            case "a rival of the arena":
                World.Shared<ArenaRanks>().Places = [20001, Player.Id, 20002, 20003];
                MsgArena.Instance.ReqArenaInfo(1);
                AwaitAnswers();
                MsgArena.Instance.Req10819(20002);
                break;
            default:
                var treasure = ZORUR.GameDataMgr.robData.GetRobItems()[0];
                MsgRob.Instance.ReqRobotGet((uint)RobData.ChipsOf(ZORUR.GameDataMgr.robData.GetExchangeCfg(treasure.id)!)[0].Item, isGuide: 1);
                break;
        }
        Until(() => Shows("RewardsBaoXiangFace"));
        Assert.NotEmpty(Told);
    }

    [Fact]
    public void What_a_result_has_no_room_for_is_told_to_those_who_go_on_at_once()
    {
        SignIn();
        ZORUR.FaceCenter.OpenKruunnuWinFaceMdt(isAsking: false, [], isTower: false);
        Until(() => Shows("RidereWinFace"));
        LevelMgr.ResultTold.Raise(new ResChapterFinishData { itemList = [new(1140001, 1), new(1110001, 1), new(1140002, 1), new(ItemData.GOLD, 7)] });
        game.StepFor(1);
        ZORUR.FaceCenter.CloseKruunnuWinFaceMdt();
        Until(() => Shows("RewardsBaoXiangFace"));
        Assert.Equal([(ItemData.GOLD, 7u)], Told);
    }

    [Fact]
    public void What_comes_on_the_way_out_of_a_battle_is_told_in_the_city()
    {
        SignIn();
        ZAD.SceneMgr.isloading = true;
        ZORUR.LevelMgr.finishPanelType = FinishPanelType.PvpBiaoche;
        ZORUR.LevelMgr.ShowResult(new() { itemList = [new(ItemData.GOLD, 7)] });
        game.StepFor(1);
        Assert.Empty(Told);
        ZAD.SceneMgr.isloading = false;
        ZAD.SceneMgr.curSceneName = CfgMgr.Instance.GetCheckpointCfg(SceneMgr.MainCity)!.sceneName;
        UIMgr.LOAD_SCENE_PANEL_OK.Raise();
        Until(() => Shows("RewardsBaoXiangFace"));
        Assert.Equal([(ItemData.GOLD, 7u)], Told);
    }

    [Fact]
    public void Who_opens_no_chest_is_told_what_was_his()
    {
        SignIn(static player => player.Arena.HasBox = true);
        ZORUR.FaceCenter.OpenArenaResultFace(true);
        Until(() => Shows("ArenaResultFace"));
        ZORUR.GameDataMgr.arenaData.arenaWinData = new();
        MsgLevel.ArenaFought.Raise();
        AwaitAnswers();
        Until(static () => ZORUR.GameDataMgr.arenaData.itemList != null);
        Assert.False(Shows("RewardsBaoXiangFace"));
        ZORUR.FaceCenter.CloseArenaResultFace();
        Until(() => Shows("RewardsBaoXiangFace"));
        var mine = ZORUR.GameDataMgr.arenaData.itemList![0];
        Assert.Equal([(mine.itemID, mine.itemNum)], Told);
    }

    [Fact]
    public void Equal_prizes_add_up_until_the_player_has_gone_on()
    {
        const uint copper = ItemData.COPPERID, stone = 1130008;
        const string sure = "RewardsBaoXiangFace/Ensure_go";
        SignIn();
        Prizes.Show([(copper, 100), (stone, 1), (copper, 50)]);
        Until(() => Shows(sure));
        Prizes.Show([(copper, 7)]);
        Assert.Equal([(copper, 157), (stone, 1)], Told);
        Until(() => Text("Reward_grd/0/Label_num") == "157");

        Prizes.Show([(ItemData.GOLD, 1), (ItemData.POWER, 1), (ItemData.ENERGY, 1), (ItemData.HONOR, 1)]);      // a second page
        Until(() => Shows(sure));
        Tap(sure);
        Until(() => Text("Reward_grd/0/Label_num") == "1");
        Prizes.Show([(copper, 9), (ItemData.HONOR, 2)]);
        Assert.Equal([(ItemData.HONOR, 3), (copper, 9)], Told[^2..]);
    }

    [Fact]
    public void Draws_are_listed_one_by_one()
    {
        SignIn();
        Prizes.Show([(ItemData.GOLD, 5), (ItemData.GOLD, 5)], isEach: true);
        Assert.Equal([(ItemData.GOLD, 5), (ItemData.GOLD, 5)], Told);
    }

    [Fact]
    public void A_banner_that_comes_while_another_stands_is_shown_beside_it()
    {
        SignIn();
        foreach (var item in new[] { 1130008, 1170013 })
        {
            ZORUR.GameDataMgr.luckyDrawData.OpenLuckyDrawReward(new(item, 1));
            Until(() => Tells(item));
        }
        Assert.True(Tells(1130008));

        bool Tells(int item) => Text("LuckyDrawRewardFace")?.Contains(CfgMgr.Instance.GetItemCfg(item)!.name, StringComparison.Ordinal) == true;
    }

    [Fact]
    public void Two_things_stand_in_the_middle_of_their_banner()
    {
        SignIn();
        ZORUR.GameDataMgr.luckyDrawData.OpenLuckyDrawReward(new([1130008, 1170013], [1, 1]));
        Until(() => Shows("Reward_grd/1/Name_txt"));
        game.StepFor(0.1);
        Assert.Equal([-100, 100], Enumerable.Range(0, 2).Select(i => hand.Find($"Reward_grd/{i}")!.Transform.LocalPosition.X));
    }

    [Fact]
    public void Many_chests_name_a_new_hero_once_and_then_his_chips()
    {
        const uint chest = 1050103, hero = 2043003, chests = 6;
        SignIn(static player => player.Bag[chest] = chests);
        lock (World.Gate) World.Tables.Find<JSCItemCfg>((int)chest)!.weight = "0,0,1,0,0";      // nothing but the hero
        MsgProp.Instance.ReqUsingBox(chest, chests);
        Until(() => Told.Count > 0);
        var row = World.Tables.Find<JSCHerosCfg>(World.Tables.Find<JSCItemCfg>((int)hero)!.hero_id)!;
        Assert.Equal([(hero, 1), ((uint)row.next_ship, (chests - 1) * (uint)row.piece_change)], Told);
    }

    [Fact]
    public void A_card_or_a_grand_prize_with_a_hero_who_is_here_tells_his_chips()
    {
        SignIn(player =>
        {
            player.Level = 40;
            DeveloperCommands.Run(World, player, "event 38");
            foreach (var prize in World.Tables.All<JSCLuckyTreasureCfg>().Values) (prize.itemId, prize.itemNum) = (2042001, 1);
            player.Give(2042001, 1, World);
            DeveloperCommands.Run(World, player, "luck 95");
        });
        var row = Hero(2001).config;
        string[] chips = [CfgMgr.Instance.GetItemCfg(row.next_ship)!.name, $"{row.piece_change}"];
        ZORUR.FaceCenter.OpenLuckyDrawFace();
        var data = ZORUR.GameDataMgr.luckyDrawData;
        Until(() => data.stage == CardDrawRecord.Preview);
        Tap("StartSeek_btn");
        Until(() => data.stage == CardDrawRecord.Turn && !ZORUR.FaceCenter.luckyDrawFaceMdt!.IsBusy);
        Tap("Obj_LuckyCard_go/0/BG_sp");
        Until(TellsChips);
        Until(() => Shows("LuckyBigCard_go/4/BG_sp") && !Shows("LuckyDrawRewardFace"));
        Tap("LuckyBigCard_go/4/BG_sp");
        Until(TellsChips);

        bool TellsChips() => Text("LuckyDrawRewardFace") is { } text && chips.All(text.Contains);
    }
}
