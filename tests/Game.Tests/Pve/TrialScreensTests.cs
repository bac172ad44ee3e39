namespace Bannerhall.Game.Tests;

/// <summary>The elements' trial and the questions that stop a battle.</summary>
public sealed class TrialScreensTests : FeatureJourney
{
    [Fact]
    public void A_tier_that_was_won_can_be_swept_while_entries_are_left()
    {
        SignIn(static player =>
        {
            player.Level = 36;
            player.Stages[30011] = new() { IsPassed = true, Stars = 3 };
        });
        Mirror.Level = 36;
        ZORUR.FaceCenter.OpenVorudFace();
        Until(() => Shows("TaxuhanjingFace") && Text("Label_surpCount_txt") == "2");
        Assert.Equal("50级开启", Text("Button_gaoji_go/Label_openLv_txt"));
        Tap("Grid/Button_chuji_go");
        Until(() => Shows("TaxuhanjingInfoFace"));
        Rest(0.5);
        Assert.True(Shows("Sprite_ordinary_sp"));      // the hardest that is open
        Tap("Button_simple_go");
        lock (World.Gate)
        {
            Tap("Button_sweep_go");
            Tap("Button_ordinary_go");      // before the answer
        }
        Until(() => Shows("SceSweepFace") && Text("TaxuhanjingInfoFace/obj_cound/Label_surp_count/Label_surp_count_txt") == "1");
        Assert.Equal(1u, Player.EntriesOfKind[FunctionType.CBT_vorud]);
        Tap("SceSweepReward_go/Button_once_go");      // the same again, not the chosen one, which wasn't won
        Until(() => Player.EntriesOfKind[FunctionType.CBT_vorud] == 2);
    }

    [Fact]
    public void A_daily_challenge_takes_the_stamina_that_its_page_names_and_can_be_swept_again()
    {
        SignIn(static player =>
        {
            player.Level = 48;
            player.Stages[5201] = new() { IsPassed = true, Stars = 3 };
        });
        ZORUR.FaceCenter.OpenDailyDekaronFace(FunctionType.CBT_daily_copper);
        Until(() => Shows("DailyDekaronFace"));
        var price = Text("Label_costTili_txt");
        Tap("Button_enter_go");
        var before = Player.Stamina;
        Tap("check1/Button_sweep");
        Until(() => Shows("SceSweepFace"));
        Assert.Equal(price, $"{before - Player.Stamina}");
        Tap("SceSweepReward_go/Button_once_go");
        Until(() => Player.EntriesOfKind[FunctionType.CBT_daily_copper] == 2);
    }

    [Fact]
    public void Who_has_his_heroes_restored_fights_with_them_restored()
    {
        SignIn(player =>
        {
            player.Level = 60;
            LocalServer.DeveloperCommands.Run(World, player, "lineup 45 1001 2001");
            (player.Trial.IsRunning, player.Trial.Stage, player.Trial.Recoveries) = (true, 900101, 1);
            player.Trial.Heroes = new() { [1001] = new() { Id = 1001, Place = 1, Health = 40 }, [2001] = new() { Id = 2001, Place = 2 } };
        });
        ZORUR.FaceCenter.OpenProvingGroundsFightingFace();
        Until(static () => ZORUR.GameDataMgr.provingGroundsData.provingGroundsHeroUnitDic.Count == 2);
        ZORUR.FaceCenter.OpenProvingGroundsReadyFace();
        Until(() => Text("peopleNum_txt")?.Contains("2/", StringComparison.Ordinal) == true);
        TapBeforeAnswer("ProvingGroundsReadyFace/bg/HPBtn_sp", "ProvingGroundsReadyFace/bg/FightingBtn_sp");
        var fighters = ZAD.CSGameDataMgr.provingGroundData;
        Assert.Empty(fighters.heroRealInfos);
        Tap("ProvingGroundsReadyFace/bg/FightingBtn_sp");
        Until(() => fighters.heroRealInfos.Length > 0);
        Assert.All(fighters.heroRealInfos, static hero => Assert.Equal(100u, hero.hp));
    }

    [Fact]
    public void Tapped_twice_before_the_answer_a_run_is_swept_without_a_complaint()
    {
        SignIn(player =>
        {
            player.Level = 60;
            LocalServer.DeveloperCommands.Run(World, player, "trial 3");
            (player.Trial.IsRunning, player.Trial.Stage) = (true, 900101);
        });
        var refused = HearRefusals();
        ZORUR.FaceCenter.OpenProvingGroundsFightingFace();
        Until(() => Text("fight_txt") == "结束试炼");
        Rest(0.5);
        TapBeforeAnswer("shaodang_sp", "shaodang_sp");
        Until(() => Shows("ProvingGroundsShaoDangFace"));
        Assert.Empty(refused);
    }

    [Fact]
    public void Whatever_a_sweep_may_bring_is_seen_at_once()
    {
        var finds = CfgMgr.Instance.GetTrialrobotCfgDic().Values.SelectMany(static floor => Util.GetArticle_Uint(floor.drop_show));
        uint[] kinds = [.. finds.Append(ItemData.COPPERID).Append(ItemData.GOLD).Distinct()];
        ZORUR.GameDataMgr.provingGroundsData.provingGroundsSweepList =
            [.. kinds.Select(static kind => new ProvingGroundsSweepInfo { itemList = [new() { itemID = kind, itemNum = 1 }] })];
        ZORUR.FaceCenter.OpenProvingGroundsShaoDangFace();
        Until(() => Shows("SweepReward_go"));
        var view = ZORUR.FaceCenter.provingGroundsShaoDangFaceMdt!.view;
        Assert.InRange(view.reward_grd.CellWidth * kinds.Length, 0, view.reward_pn.ViewSize.X);
    }

    [Theory]
    [InlineData(10, "一重 石阶 第10层")]
    [InlineData(11, "二重 云廊 第11层")]      // the next run begins in the first chapter all the same
    public void The_best_floor_is_told_with_its_own_chapter(int best, string told)
    {
        SignIn(player =>
        {
            player.Level = 60;
            player.Trial.Best = best;
        });
        MsgProvingGrounds.Instance.Req14031(true);
        ZORUR.FaceCenter.OpenProvingGroundsFace();
        Until(() => Shows("ProvingGroundsFace") && Text("hight_txt")?.Contains(told, StringComparison.Ordinal) == true);
    }

    [Fact]
    public void Nobody_reaches_a_floor_above_the_last_one()
    {
        SignIn(static player =>
        {
            player.Level = 60;
            (player.Trial.IsRunning, player.Trial.IsDone, player.Trial.Stage, player.Trial.Best) = (true, true, 900130, 30);
        });
        ZORUR.FaceCenter.OpenProvingGroundsFightingFace();
        Until(() => Shows("ProvingGroundsFightingFace") && Text("fight_txt") == "结束试炼");
        MsgProvingGrounds.Instance.Req14049();
        Until(() => Shows("ProvingGroundsFinishFace"));
        Assert.Equal(("第30关", "第30关"), (Text("CurrentLevel_txt"), Text("ChuangGuan_txt")));
    }

    [Theory]
    [InlineData("OptionA_sp", 1)]      // the right one
    [InlineData("OptionB_sp", 0)]
    [InlineData(null, 0)]              // the time runs out
    public void A_question_tells_the_battle_whether_the_answer_was_right(string? tapped, int verdict)
    {
        _ = ZORUR.WildernessAdventureMgr;
        (int, int) heard = default;
        ZEventCenter.AddEventListener(WildernessAnswerFaceMdt.Answered, (isRight, ai) => heard = (isRight, ai));
        WildernessAdventureMgr.Met.Raise(2, 77);
        Until(() => Shows("WildernessAnswerFace") && Text("OptionA_txt") == "石不言");
        Rest(0.5);
        if (tapped != null) Tap("WildernessAnswerFace/Button/" + tapped[..7] + "_txt/" + tapped);
        Rest(tapped == null ? 20 : 1);
        Assert.Equal(default, heard);      // the verdict is read first
        Rest(2);
        Assert.Equal((verdict, 77), heard);
    }
}
