namespace Bannerhall.Game.Tests;

/// <summary>The first minute of somebody new.</summary>
public sealed class OpeningBattleTests : JourneyTest
{
    const uint Opening = 999999;

    void SignIn()
    {
        Fill("云岚", "three words");
        Tap("register_sp");
        Until(() => !Shows("AccountObj") && Text("Label_area_name_txt") == "群英会");
        Tap("Button_login_btn");
        Until(() => ZAD.SceneMgr is { checkPoint.id: 3, isloading: false });
        Assert.True(Shows("StartAniFace"));      // the enemies wouldn't wait for its file
        Until(() => Shows("PlotFace_fixed_down"));
    }

    bool IsKept
    {
        get
        {
            lock (World.Gate) return Player.GuideGroups.Contains(Opening);
        }
    }

    [Fact]
    public void It_plays_to_its_end_by_itself_and_leads_into_the_city()
    {
        SignIn();
        var (last, played, isLoading) = (game.Clock.Time, 0.0, false);
        Until(() => Played() && HeroMgr.instance.GetAllHeros().Count == 5);
        Until(() => Played() && ZAD.SceneMgr.curSceneName == "MainUI" && Shows("CreateRoleFace"));
        Assert.InRange(played, 10, 65);      // eight seconds of them for a tap that does not come
        Assert.True(IsKept);
        Assert.Equal(1, game.Clock.Scale);

        // how long files take to load is the machine's affair
        bool Played()
        {
            if (!isLoading) played += game.Clock.Time - last;
            (last, isLoading) = (game.Clock.Time, game.IsWaiting());
            return true;
        }
    }

    [Fact]
    public void All_banners_strike_together_when_the_player_taps_them()
    {
        SignIn();
        Until(() => Shows("GuideFace/Buttonpos_go/Property_sp"));
        Tap("GuideFace/Buttonpos_go/Property_sp");
        Assert.True(ZAD.TeamSkillMgr.isUseingSkill);
        Until(() => GameMgr.instance is { } && Shows("PlotFace_fixed_down"));
        Assert.False(ZAD.TeamSkillMgr.isUseingSkill);
    }

    /// <summary>The story has gone on without his tap. Nobody speaks before the banner is over.</summary>
    [Fact]
    public void Whoever_raises_the_banner_late_hears_the_last_words_after_it()
    {
        SignIn();
        Until(() => Shows("GuideFace/Buttonpos_go/Property_sp"));
        Until(() => !ZORUR.GuideMgr.IsGuide);
        game.StepFor(3);
        Tap("TeamSkill_go/Property_sp");
        Assert.True(ZAD.TeamSkillMgr.isUseingSkill);
        Until(() => Shows("PlotFace_fixed_down"));
        Assert.False(ZAD.TeamSkillMgr.isUseingSkill);
    }

    [Fact]
    public void Whoever_taps_the_banner_before_he_is_asked_to_holds_nothing_up()
    {
        SignIn();
        Until(() =>
        {
            for (var hero = 0; hero < 4; hero++)
                hand.Tap($"Skills_go/{hero}");
            if (ZAD.TeamSkillMgr.rage == ZAD.TeamSkillMgr.maxRage) hand.Tap("TeamSkill_go/Property_sp");
            return ZAD.TeamSkillMgr.isUseingSkill;
        });
        Until(() => Shows("CreateRoleFace"));
    }

    [Fact]
    public void Who_signs_out_during_it_takes_its_script_along()
    {
        SignIn();
        ZAD.PluginsSdkMgr.Logout();
        Until(() => Shows("LoginFace"));
        PlotManager.Ended.Raise(1);      // the next player's first talk is over
        SceneMgr.JUMP_STORY.Raise();
        game.StepFor(1);
        Assert.False(ZORUR.UIMgr.isOpenFace(PanelID.StartAniFace));
    }

    [Fact]
    public void Who_skips_it_is_in_the_city_soon()
    {
        SignIn();
        var began = game.Clock.Time;
        Tap("Button_jump_go");
        Until(() => ZAD.SceneMgr.curSceneName == "MainUI" && Shows("CreateRoleFace"));
        Assert.InRange(game.Clock.Time - began, 0, 30);      // a busy machine loads the city in some 20
        Until(() => IsKept);

        Tap("ok_btn");
        Until(() => Shows("GuideFace/Buttonpos_go/Button_level_go"));
        Tap("GuideFace/Buttonpos_go/Button_level_go");
        Until(() => ZORUR.GuideMgr.guideVO?.guideId == 10011);      // the tutorial goes on
    }
}
