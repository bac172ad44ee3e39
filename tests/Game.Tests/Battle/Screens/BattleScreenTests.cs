namespace Bannerhall.Game.Tests;

/// <summary>The battle screen, tapped as a player taps it.</summary>
public sealed class BattleScreenTests() : BattleScreenTest(1001, 2003, 1002, 4002)
{
    [Fact]
    public void Four_heroes_stand_in_a_row_that_ends_at_the_right()
    {
        var places = Screen.Find("Skills_go")!.Transform.Children.Select(static place => place.LocalPosition.X);
        Assert.Equal([0, 180.5f, 361, 541.5f], places);
        Assert.Equal("1/3", Text("Label_boci_txt"));
        Assert.Equal("x1", Text("gameSpeed_sp"));
    }

    [Fact]
    public void Automatic_heroes_cast_by_themselves_and_win()
    {
        Tap("AutoBtn_sp");
        Assert.True(battle.Manager.isAuto);
        Tap("AutoSkillBtnItem(Clone)");
        Assert.Equal((true, true), (battle.Manager.isAutoSkill, Mirror.isGameAutoSkill));

        var won = false;
        var casts = 0;
        ZEventCenter.AddEventListener(GameMgr.GAMEWIN, () => won = true);
        ZEventCenter.AddEventListener(EventNameMgr.SKILL_USING_SUCCESS, new EventFunc<ZEvent>(_ => casts++));
        Until(() => casts > 0, 60);
        Assert.False(Screen.Active);      // the caster has the picture for himself
        Until(() => Screen.Active, 10);
        Until(() => ZAD.TeamSkillMgr.rage == casts && Screen.Find("SkillATK_go/TeamSkill_go/teamrage_sp/part1")!.Get<Sprite>()!.SpriteName != "bg_hetijidou02",
            5);
        Until(() => won, 200);
        Assert.Empty(Problems);
    }

    [Fact]
    public void Nobody_holds_still_for_good_for_a_close_up_whose_end_is_missed()
    {
        var heroes = HeroMgr.instance.GetAllHeros();
        battle.Manager.FreezeSkill(heroes[0], true);
        RunningGame.Current.StepFor(TestTables.Set.Rows<JSCSkillCfg>().Max(static skill => skill.zoomintime + skill.waittime));
        Assert.True(heroes[1].isSkillFrozen);
        Until(() => !heroes[1].isSkillFrozen, 3);
    }

    [Fact]
    public void Skills_that_are_cast_automatically_stay_so()
    {
        (battle.Manager.isAutoSkill, Mirror.isGameAutoSkill) = (true, true);
        Tap("AutoBtn_sp");
        Assert.Equal((true, true), (battle.Manager.isAutoSkill, Mirror.isGameAutoSkill));
    }

    /// <summary>Doing as it says would switch them off again.</summary>
    [Fact]
    public void The_lesson_of_automatic_skills_never_comes_over_a_light_that_is_on()
    {
        Mirror.isGameAutoSkill = true;      // from an earlier fight, without the lesson
        Tap("AutoBtn_sp");
        Assert.True(battle.Manager.isAutoSkill);
        Assert.Contains(999995u, ZORUR.GameDataMgr.guideData.guideGroup);
    }

    [Fact]
    public void A_tap_on_a_ready_hero_waits_until_somebody_is_in_reach()
    {
        var hero = HeroMgr.instance.GetAllHeros()[1];
        battle.Manager.SetAutoMode(true);
        hero.rage = hero.maxRage;
        var skill = hero.GetActiveSkill()!.index;
        Until(() => battle.Manager.isBattleStart && Screen.Active && hero.fightCtrl!.CanUseSkill(skill) != EFightRst.EFIGHT_OK, 30);
        Assert.Null(hand.Tap("Skills_go/slot (1)/1"));
        Until(() => hero.rage < hero.maxRage, 30);
        Assert.True(battle.Manager.isPublicCD);
    }

    [Fact]
    public void A_tap_on_a_hero_casts_his_skill_once_he_has_the_rage()
    {
        var hero = HeroMgr.instance.GetAllHeros()[1];
        battle.Manager.SetAutoMode(true);
        Until(() => battle.Manager.isBattleStart && hero.atkTarget is { isDeath: false }, 30);
        hero.rage = hero.maxRage;
        Until(() => Screen.Find("Skills_go")!.Transform.Child(1).Object.GetBelow<TweenRotation>() != null, 2);      // it glows
        Until(() =>
        {
            if (hero.rage >= hero.maxRage && Screen.Active) hand.Tap("Skills_go/slot (1)/1");
            return hero.rage < hero.maxRage;
        }, 10);
        Assert.True(battle.Manager.isPublicCD);
    }

    [Fact]
    public void Speeds_come_round_and_are_remembered_for_each_kind_of_battle()
    {
        var clock = RunningGame.Current.Clock;
        List<(string, float)> seen = [];
        for (var i = 0; i < 3; i++)
        {
            screen.OnGameSpeedClick();
            seen.Add((Text("gameSpeed_sp"), clock.Scale));
        }
        Assert.Equal([("x2", 1.25f), ("x3", 1.5f), ("x1", 1f)], seen);

        screen.OnGameSpeedClick();
        Assert.Equal(1.25f, ZORUR.LevelMgr.GameSpeed);
        ZORUR.LevelMgr.functionType = FunctionType.CBT_elite;
        Assert.Equal(1f, ZORUR.LevelMgr.GameSpeed);
    }

    [Fact]
    public void Slow_motion_runs_out_and_a_second_tap_changes_nothing()
    {
        var clock = RunningGame.Current.Clock;
        screen.OnGameSpeedClick();
        Tap("DecelerationBtn_sp");
        Assert.InRange(clock.Scale, 0.3f, 0.5f);
        RunningGame.Current.StepFor(0.5);
        var half = clock.Scale;
        Tap("DecelerationBtn_sp");
        Assert.InRange(clock.Scale, half, 1.2f);
        RunningGame.Current.StepFor(2);
        Assert.Equal(1.25f, clock.Scale);
    }

    [Fact]
    public void A_speed_chosen_in_slow_motion_outlasts_the_next_close_up()
    {
        var (clock, time) = (RunningGame.Current.Clock, ZAD.TimeMgr);
        Tap("DecelerationBtn_sp");
        screen.OnGameSpeedClick();
        RunningGame.Current.StepFor(2);
        time.AddTimeScale(0.5f, TimeMgr.CAMERAHELPER);
        time.DelTimeScale(0, TimeMgr.CAMERAHELPER);
        Assert.Equal(("x2", 1.25f), (Text("gameSpeed_sp"), clock.Scale));
    }

    [Fact]
    public void A_battle_that_ends_in_slow_motion_leaves_the_next_its_own_speed()
    {
        screen.OnGameSpeedClick();
        Tap("DecelerationBtn_sp");
        screen.OnClose();
        ZORUR.LevelMgr.functionType = FunctionType.CBT_elite;
        screen.OnOpen();
        RunningGame.Current.StepFor(2);
        Assert.Equal(1f, RunningGame.Current.Clock.Scale);
    }

    [Fact]
    public void A_battle_that_is_left_under_the_banners_keeps_its_speed_to_itself()
    {
        screen.OnGameSpeedClick();
        ZAD.TeamSkillMgr.AddRage(4);
        Until(() =>
        {
            screen.OnUseTeamSkill();
            return ZAD.TeamSkillMgr.isUseingSkill;
        }, 30);
        RunningGame.Current.StepFor(0.5);
        screen.OnClose();
        Screen.DestroyNow();
        screen.OnDestroy();
        Assert.Equal(1f, RunningGame.Current.Clock.Scale);
    }

    [Fact]
    public void A_fallen_hero_without_a_reserve_leaves_a_dark_button()
    {
        var hero = HeroMgr.instance.GetAllHeros()[2];
        hero.Dead();
        Until(() => !HeroMgr.instance.GetAllHeros().Contains(hero), 10);
        Assert.Equal(0, Screen.Find("Skills_go")!.Transform.Child(2).Object.FindDeep("icon_sp")!.Get<Sprite>()!.FillAmount);
        RunningGame.Current.StepFor(1);
        Assert.Empty(Problems);
    }

    [Fact]
    public void A_fallen_cart_keeps_its_one_head()
    {
        const int Cart = 5201;
        var cart = NpcMgr.instance.CreatNpc(new() { id = Cart, lv = 1 }, (int)EditorNpcType.monsters)!;
        RunningGame.Current.StepFor(0.2);
        cart.Suicide();
        RunningGame.Current.StepFor(0.2);
        var head = Assert.Single(Screen.Find("SelectHead/Biaoche_go")!.Transform.Children).Object;
        Assert.StartsWith("0/", head.FindDeep("Label_hp_txt")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_boss_shows_five_bars_of_health()
    {
        var boss = NpcMgr.instance.GetAllMonsters().FirstOrDefault() ?? HeroMgr.instance.GetAllHeros()[0];
        Hero.ATK_BOSS.Raise(boss);
        var bar = Screen.Find("WorldBossHeadItem(Clone)")!;
        string Shown(string sprite) => bar.FindDeep(sprite)!.Get<Sprite>()!.SpriteName;

        boss.hp = boss.maxHp * 0.7f;
        RunningGame.Current.Step(TestBattle.Frame);
        Assert.Equal((boss.showname, "bossxuetiao04", "bossxuetiao03"),
            (bar.FindDeep("WBname_txt")!.Get<Label>()!.Text, Shown("WBhp1_sp"), Shown("WBhpbarBG1_sp")));
        Assert.Equal(0.5f, bar.FindDeep("WBhp1_sp")!.Get<Sprite>()!.FillAmount, 0.01f);
        Assert.Equal("x4", bar.FindDeep("WBhp_txt")!.Get<Label>()!.Text);       // the trailing bar has farther to go
        RunningGame.Current.StepFor(4);
        Assert.Equal("x3", bar.FindDeep("WBhp_txt")!.Get<Label>()!.Text);
        Assert.False(Screen.Find("Label_boci_txt")!.Active);

        boss.hp = boss.maxHp * 0.1f;
        RunningGame.Current.Step(TestBattle.Frame);
        Assert.Equal("", Shown("WBhpbarBG1_sp"));       // the last bar, though the trailing one has not come there yet
    }
}

public sealed class ReserveTests() : BattleScreenTest(1001, 2003, 1002, 4002, 1003, 2001)
{
    [Fact]
    public void A_reserve_who_falls_at_once_leaves_the_button_to_the_next()
    {
        var button = Screen.Find("Skills_go")!.Transform.Child(2).Child(0);
        var home = button.LocalPosition;
        HeroMgr.instance.GetAllHeros()[2].Dead();
        RunningGame.Current.StepFor(0.4);
        HeroMgr.instance.GetHero(1003)!.Dead();
        RunningGame.Current.StepFor(2.5);
        Assert.Equal((home, button), (button.LocalPosition, screen.GetGuideBtnTr(9, 2001, "")));

        HeroMgr.instance.GetHero(2001)!.Dead();
        RunningGame.Current.StepFor(0.5);
        Assert.Equal(0, button.Object.FindDeep("icon_sp")!.Get<Sprite>()!.FillAmount);
    }

    [Fact]
    public void A_portrait_comes_back_to_its_place_however_fast_it_changes_hands()
    {
        var squad = HeroMgr.instance;
        var portraits = new SceneObject("portraits", Screen);
        var side = new DuelSide(portraits, new SceneObject("waiting", Screen), new SceneObject("reserves", Screen).Add<Grid>(),
            Screen.Find("SubHeroIcon")!.Transform.Child(0).Object, isRight: false, isCasting: false);
        side.Fill(squad.GetAllHero(), squad.GetSubHeroList(), [1001, 2003, 1002, 4002, 1003, 2001], showsWaiting: false, 10);
        ZEventCenter.AddEventListener(HeroMgr.PlaceChanged, (fallen, next, _, place) => side.Fallen(fallen, next, place));
        var (card, home) = (portraits.Transform.Child(2), portraits.Transform.Child(2).LocalPosition);
        squad.GetAllHeros()[2].Dead();
        RunningGame.Current.StepFor(0.4);
        squad.GetHero(1003)!.Dead();
        RunningGame.Current.StepFor(2.5);
        Assert.Equal((home, ZAD.CfgDataMgr.GetherosCfg(2001)!.largeIcon), (card.LocalPosition, card.Object.FindDeep("Icon")!.Get<Sprite>()!.SpriteName));
    }

    [Fact]
    public void A_reserve_takes_the_fallen_heros_button()
    {
        var button = Screen.Find("Skills_go")!.Transform.Child(2).Child(0);
        var home = button.LocalPosition;
        var waiting = Screen.Find("SubHeroIcon")!.Transform.Child(0);
        HeroMgr.instance.GetAllHeros()[2].Dead();
        Until(() => HeroMgr.instance.GetHero(1003) != null, 10);

        RunningGame.Current.StepFor(0.9);
        Assert.True(button.LocalPosition.Y < home.Y - 300 && waiting.LocalPosition.Y < -300);
        RunningGame.Current.StepFor(1.5);
        Assert.Equal(home, button.LocalPosition);
        Assert.Equal(ZAD.CfgDataMgr.GetherosCfg(1003)!.largeIcon, button.Object.FindDeep("icon_sp")!.Get<Sprite>()!.SpriteName);
        Assert.Equal(button, screen.GetGuideBtnTr(9, 1003, ""));
        Assert.Empty(Problems);
    }
}
