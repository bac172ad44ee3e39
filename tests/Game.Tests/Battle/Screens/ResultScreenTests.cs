namespace Bannerhall.Game.Tests;

/// <summary>What the screens after a battle tell.</summary>
public sealed class ResultScreenTests : ScreenTest
{
    static readonly int[] squad = [1001, 2003, 1002, 4002];

    public ResultScreenTests()
    {
        var (player, heroes) = (Mirror, Roster);
        (player.Level, player.Exp) = (5, 0);
        player.Fighting = [.. squad.Select(static (id, i) => new PlayerData.FightingPos { location = (uint)(i + 1), heroID = id })];
        for (var i = 0; i < squad.Length; i++)
        {
            var hero = heroes.GetHeroUnit((uint)squad[i])!;
            (hero.state, hero.lv, hero.starLevel, hero.hurt) = (HERO_STATE.HS_FIGHTING, 3, 1, (i + 1) * 1000);
        }
        ZORUR.LevelMgr.GameInit(1010);
    }

    [Fact]
    public void Victory_counts_up_to_what_the_server_says()
    {
        var player = Mirror;
        player.Exp = player.UpExp - 10;
        GameMgr.RECORD_PLAYER_DATA.Raise();
        (player.Level, player.Exp) = (6, 20);      // the reward has come
        ZORUR.LevelMgr.reqFinishData.stars = 2;
        ZORUR.LevelMgr.ShowResult(new ResChapterFinishData
        {
            roleExp = 30, heroExp = 12, addCopper = 480, itemList = [new Items(1140001, 3), new Items(1110001, 1)]
        });

        Until(() => Text("LvLabel_txt") == "lv.5");
        Until(() => Text("CoinsLabel_txt") == "480" && Text("EXPLabel_txt") == "30");
        Until(() => Text("LvLabel_txt") == "lv.6" && Shows("Trophies_go/1/UI_Icon_goods(Clone)"));
        Assert.True(Shows("pingfenuieff2_go"));
        Assert.False(Shows("pingfenuieff3_go"));
        Assert.Equal("+12", Text("WinHeroIcon4_go/WinHeroIcon(Clone)/EXPBG"));
    }

    /// <summary>What the last enemies drop is still on its way to the battle screen's counter when the battle is over.</summary>
    [Fact]
    public void Copper_is_reported_as_soon_as_it_is_picked_up()
    {
        for (var coins = 0; coins < 2; coins++) GameMgr.GET_COPPER.Raise(1, 0, Vector3.Zero, 30.6f);
        Assert.Equal(61u, ZORUR.LevelMgr.reqFinishData.copper);
        ZORUR.LevelMgr.GameInit(1010);
        GameMgr.GET_COPPER.Raise(1, 0, Vector3.Zero, 5);
        Assert.Equal(5u, ZORUR.LevelMgr.reqFinishData.copper);
    }

    [Theory]
    [InlineData(7001, 0, false)]      // a famous general fights so many times a day
    [InlineData(7001, 1, true)]
    [InlineData(1088, 0, true)]
    [InlineData(1089, 0, false)]      // passed only once
    public void Only_what_can_be_fought_again_is_offered_again(uint fought, uint left, bool isOffered)
    {
        ZORUR.LevelMgr.GameInit(fought);
        Levels.curMapID = fought;
        var stage = Levels.GetCheckPointUnit();
        (stage.state, stage.surpEnterCount) = (CHECK_POINT_STATE.CPS_FINISH, left);
        ZORUR.LevelMgr.ShowResult(new ResChapterFinishData());
        Until(() => Shows("ContinueBtn_sp"));
        Assert.Equal(isOffered, Shows("RestBtn_sp"));
    }

    [Fact]
    public void Victory_counts_no_level_that_the_server_has_not_given()
    {
        var player = Mirror;
        player.Exp = player.UpExp - 31;
        GameMgr.RECORD_PLAYER_DATA.Raise();
        player.Exp += 30;
        ZORUR.LevelMgr.ShowResult(new ResChapterFinishData { roleExp = 30 });
        Until(() => Shows("WinUI"));
        for (var frame = 0; frame < 60; frame++) game.Step(0.07);      // which doesn't end with the second in which it counts
        Assert.Equal(("lv.5", false), (Text("LvLabel_txt"), Shows("newLevel_go")));
    }

    [Fact]
    public void Who_still_taps_portraits_does_not_fight_again_before_he_has_seen_what_he_won()
    {
        ZORUR.LevelMgr.ShowResult(new ResChapterFinishData());
        Until(() => Shows("WinUI"));
        var again = hand.Find("RestBtn_sp")!.Get<BoxCollider>()!;
        Assert.False(again.Enabled);
        Until(() => again.Enabled);
        Assert.Equal(1, again.Object.Get<UiRect>()!.FinalAlpha);
    }

    /// <summary>The boss of all players falls, or the hour of the alliances' boss ends.</summary>
    [Theory]
    [InlineData("GAMEWIN")]
    [InlineData("GAMELOST")]
    public void A_battle_that_ends_while_it_is_held_goes_on_to_its_result(string end)
    {
        ZORUR.FaceCenter.OpenCombatPauseeFace();
        Until(() => Shows("CombatPauseFace"));
        var heard = Hear(GameMgr.GAME_PAUSE.Name);
        ZEventCenter.DispatchEvent(new ZEvent(end));
        Until(() => !Shows("CombatPauseFace"));
        Assert.Single(heard);
    }

    [Fact]
    public void Who_may_not_enter_again_still_sees_what_his_heroes_did()
    {
        Mirror.Tili = 0;
        ZORUR.LevelMgr.EnterCheckPoint(1010);
        Assert.False(ZORUR.LevelMgr.IsLoading);
        Assert.Equal(4000, Roster.GetHeroUnit(4002)!.hurt);
    }

    [Theory]
    [InlineData(1001u, CHECK_POINT_STATE.CPS_UNLOCK, true)]
    [InlineData(1001u, CHECK_POINT_STATE.CPS_FINISH, false)]
    [InlineData(1010u, CHECK_POINT_STATE.CPS_UNLOCK, false)]
    public void The_first_victory_of_all_is_spoken_of(uint stage, CHECK_POINT_STATE before, bool isFirst)
    {
        ZORUR.LevelMgr.GameInit(stage);
        Levels.beforeEnterCheckState = before;
        ZORUR.LevelMgr.ShowResult(new ResChapterFinishData { itemList = [new Items(1140001, 3), new Items(1110001, 1)] });

        Until(() => hand.Find("Trophies_go/1")?.Transform is { LocalScale.X: 0.8f, LocalPosition: { X: -150, Y: 12 } });      // it has jumped out of the chest
        Assert.Equal(isFirst, Shows("firstWords_txt"));
    }

    [Fact]
    public void A_new_level_a_found_boss_and_the_chapters_last_words_are_told_one_after_the_other()
    {
        const uint last = 1025;
        var (player, bosses) = (Mirror, ZORUR.GameDataMgr.bossData);
        ZORUR.LevelMgr.GameInit(last);
        (Levels.beforeEnterCheckState, player.Level, player.IsUpLv) = (CHECK_POINT_STATE.CPS_UNLOCK, 45, true);
        bosses.AddBossUnit(new BossUnit { bossId = "1", monsterID = 5101, survivalTime = uint.MaxValue, progress = BossRecord.Alive });
        bosses.ActivityBoss("1");
        ZORUR.LevelMgr.ShowResult(new ResChapterFinishData());
        foreach (var (news, close) in new (PanelID, Action?)[]
            { (PanelID.ZhanDuiShengJiFace, null), (PanelID.BossTriggerTipFace, ZORUR.FaceCenter.CloseBossTriggerTipFace),
                (PanelID.SceStartAndEndAniFace, null) })
        {
            Until(() => ZORUR.UIMgr.isOpenFace(news), news.ToString());
            game.StepFor(1);
            PanelID[] others = [PanelID.ZhanDuiShengJiFace, PanelID.BossTriggerTipFace, PanelID.SceStartAndEndAniFace];
            Assert.Equal([news], others.Where(ZORUR.UIMgr.IsExpected));
            close?.Invoke();
        }
    }

    [Fact]
    public void Who_fights_again_at_once_hears_the_end_of_the_chapter_after_that()
    {
        const uint last = 1025;
        ZORUR.LevelMgr.GameInit(last);
        Mirror.Level = 45;
        foreach (var before in (CHECK_POINT_STATE[])[CHECK_POINT_STATE.CPS_UNLOCK, CHECK_POINT_STATE.CPS_FINISH])
        {
            ZORUR.UIMgr.ForceDestroy(PanelID.WinFace);
            Levels.beforeEnterCheckState = before;
            ZORUR.LevelMgr.ShowResult(new ResChapterFinishData());
            Until(() => Shows("WinUI"));
            game.StepFor(2);
        }
        Until(() => ZORUR.UIMgr.isOpenFace(PanelID.SceStartAndEndAniFace));
    }

    [Fact]
    public void Defeat_leads_to_whoever_could_wear_something_better()
    {
        var heroes = Roster;
        foreach (var id in squad) heroes.GetHeroUnit((uint)id)!.lv = 5;
        var sword = new EquipUnit { equipId = "sword", id = 3063011 };
        sword.InitGemstoneData();
        ZORUR.GameDataMgr.equipData.AddEquipUnitOnList(sword);
        ZORUR.FaceCenter.OpenLoseFace();
        Until(() => Text("LoseUI/Label_title")?.Contains("的装备还能更好", StringComparison.Ordinal) == true);
        Until(() => hand.Tap("Sprite_mingge_sp") == null);
        Until(() => heroes.CurSeleteHeroId == DefeatAdvice.Best()?.Hero);
    }

    [Theory]
    [InlineData(4, 10, 0, "朱砂娘才3级")]
    [InlineData(3, 10, 0, "等4人还没练到5级")]
    [InlineData(5, 10, 2001, "闻人霁还在殿里歇着")]
    [InlineData(3, 10, 2001, "闻人霁还在殿里歇着")]
    [InlineData(5, 10, 2012, "主公先升到6级")]
    [InlineData(4, 0, 0, "攒手札")]
    [InlineData(3, 10, 2001, "让闻人霁上阵", true)]
    public void Defeat_says_what_would_help_most(uint level, uint books, uint waiting, string advice, bool isPlaceEmpty = false)
    {
        const uint book = 1140004;
        var heroes = Roster;
        foreach (var id in squad) heroes.GetHeroUnit((uint)id)!.lv = level;
        if (level < 5) heroes.GetHeroUnit(4002)!.lv = 3;
        if (waiting > 0) (heroes.GetHeroUnit(waiting)!.state, heroes.GetHeroUnit(waiting)!.power) = (HERO_STATE.HS_FREE, 500);
        if (isPlaceEmpty) Mirror.Fighting![^1].heroID = 0;
        MsgProp.AnalysisProp(book, books);
        ZORUR.FaceCenter.OpenLoseFace();
        Until(() => Text("LoseUI/Label_title")?.Contains(advice, StringComparison.Ordinal) == true);
        if (isPlaceEmpty || heroes.Substitute is not { Placed.id: var weakest }) return;
        Until(() => hand.Tap("Sprite_mingge_sp") == null);
        Until(() => heroes.CurSeleteHeroId == weakest);      // the line-up opens with whom to replace
    }

    /// <summary>His grade is better, and yet the one whom he would replace has come much further.</summary>
    [Theory]
    [InlineData(900, 1000, false)]
    [InlineData(1100, 1000, true)]
    public void Defeat_sends_nobody_away_who_is_stronger(uint waiting, uint placed, bool isBetter)
    {
        const uint better = 2001;
        var heroes = Roster;
        foreach (var id in squad) (heroes.GetHeroUnit((uint)id)!.lv, heroes.GetHeroUnit((uint)id)!.power) = (5, placed);
        (heroes.GetHeroUnit(better)!.state, heroes.GetHeroUnit(better)!.lv, heroes.GetHeroUnit(better)!.power) = (HERO_STATE.HS_FREE, 5, waiting);
        Assert.Equal(isBetter, heroes.Substitute is { Waiting.id: better });
    }

    [Theory]
    [InlineData(8u, 0, "点亮右边的“技能”")]
    [InlineData(7u, 0, "头像亮了就点他")]      // there is no such button yet
    [InlineData(8u, 1, "扫荡")]
    [InlineData(8u, 0, "扫荡", 0.7f)]      // far too weak: no skill would have saved them
    public void Defeat_names_the_skills_that_nobody_cast(uint level, int cast, string advice, float strength = 0.8f)
    {
        var player = Mirror;
        (player.Level, player.Power) = (level, (uint)(ZORUR.LevelMgr.checkPointCfg!.power * strength));
        (HeroMgr.instance.fellReady, HeroMgr.instance.rageSkillsCast) = (3, cast);
        foreach (var id in squad) Roster.GetHeroUnit((uint)id)!.lv = level;
        ZORUR.FaceCenter.OpenLoseFace();
        Until(() => Text("LoseUI/Label_title")?.Contains(advice, StringComparison.Ordinal) == true);
    }

    [Fact]
    public void Damage_is_listed_from_the_most_to_the_least()
    {
        ZORUR.FaceCenter.OpenHurtRecordFace();
        Until(() => Text("hero/Label_hurt") == "4000");
        Assert.Equal("1000", Text("hero (3)/Label_hurt"));
        Assert.Equal(0.4f, hand.Find("hero/Sprite_hurtBG/Sprite_hurt")!.Get<Sprite>()!.FillAmount);
        Assert.False(Shows("hero (4)"));
    }

    [Theory]
    [InlineData(4602u, 3)]      // a cart between servers
    [InlineData(4001u, 4)]      // the arena
    public void A_substitute_is_listed_where_he_may_have_come_in(uint stage, int listed)
    {
        const int firstSubstitute = 5;
        Mirror.Fighting![^1].location = firstSubstitute;
        ZORUR.LevelMgr.GameInit(stage);
        ZORUR.FaceCenter.OpenHurtRecordFace();
        Until(() => Shows("hero/Label_hurt"));
        Assert.Equal(listed == squad.Length, Shows("hero (3)"));
    }

    [Theory]
    [InlineData(true, "云岚", "")]
    [InlineData(false, "", "云岚")]
    public void Both_sides_stand_beside_each_other(bool won, string winner, string loser)
    {
        Mirror.Name = "云岚";
        var rival = Mirror.currentOtherPlayer = new OtherPlayer { name = "石山", power = 900 };
        rival.heroInfoDic[1003] = new HeroUnit(1003) { lv = 4, hurt = 8000 };
        AssetMgr.LoadAssetAsync(HurtItem.LeftTemplate + PathUtil.TemplateExtension, static _ => { });
        AssetMgr.LoadAssetAsync(HurtItem.RightTemplate + PathUtil.TemplateExtension, static _ => { });
        Until(() => AssetMgr.GetLoadedAsset<SceneObject>(HurtItem.RightTemplate + PathUtil.TemplateExtension) != null);

        ZORUR.FaceCenter.OpenHurtInfoFace(won, endsBattle: true);
        Until(() => Shows("HurtItem_Right(Clone)"));
        Assert.Equal((winner, loser), (Text("player01_win_txt"), Text("player01_lose_txt")));
        Assert.Equal(0.5f, hand.Find("Player1Grid_go/0/Left/hurtBar")!.Get<Sprite>()!.FillAmount);      // half of what the rival's hero did
        Assert.Equal(squad.Length, hand.Find("Player1Grid_go")!.Transform.ChildCount);
    }

    [Theory]
    [InlineData(FunctionType.CBT_arena, "+4")]
    [InlineData(FunctionType.CBT_rob, null)]
    public void Only_the_arena_brings_somebody_higher_than_ever(FunctionType kind, string? rise)
    {
        var arena = ZORUR.GameDataMgr.arenaData;
        (arena.challengerRank, arena.maxRank, ZORUR.LevelMgr.functionType) = (5, 9, kind);
        ZORUR.FaceCenter.OpenHurtInfoFace(true);
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.HurtInfo));
        Assert.Equal(rise, Text("UpHightRank_txt"));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(27, 651)]
    [InlineData(30, 651)]
    [InlineData(31, 20001)]
    [InlineData(33, 1)]
    public void Defeat_leads_back_to_where_the_battle_belongs(int kind, int screen) => Assert.Equal((PanelID)screen, LoseFaceMdt.BackTo((FunctionType)kind));
}
