using Bannerhall.ContentBuilder;

namespace Bannerhall.Game.Tests;

public class TeamSkillTests : IDisposable
{
    readonly Duel duel;

    static TeamSkillMgr Team => ZAD.TeamSkillMgr;

    public TeamSkillTests()
    {
        duel = new Duel();
        foreach (var id in (int[])[71, 72, 73, 81, 82, 83])
            TestUnits.AddSkill(id, new { type = 3, trigger = 9, target = 5, coefficient = id % 10 * 10_000f, hatryratio = 0 });
        foreach (var (id, kind) in ((int, int)[])[(1, 1), (2, 2), (3, 3), (4, 4)])
            BattleTables.Add<superskillCfg>(id, new
            {
                type = kind, skillid = "71,72,73", upnumber = kind is 2 or 3 ? "0,10,30" : "2,3,4", endskillid = "81,82,83",
                captainendskillid = "81,82,83", ui_effectid = "1,2,3",
                skillsection = "50,20,5", skillreducetime = "0,10,20", skillgrade = "1,10,20", timeA = 2f, damageA = 1f, timeB = 2f,
                damageB = 3f, endskilltime = 1f,
                skillonetime = 1f, leasttime = 0.5f, hidetime = 0.2f,
            });
        // Its list was made before these rows were there.
        typeof(TeamSkillMgr).GetField("loaded", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(Team, null);
        Team.Init();
        Team.residueDegree = Team.allTimes = 1;
    }

    public void Dispose() => duel.Dispose();

    [Fact]
    public void Four_rage_skills_fill_the_gauge_for_one_cast()
    {
        for (var i = 0; i < 3; i++) Team.AddRage();
        Assert.False(Team.UseSkill());
        Team.AddRage(7);
        Assert.Equal((4, true), (Team.rage, Team.UseSkill()));
        Assert.Equal((0, 0, true), (Team.rage, Team.residueDegree, Team.isUseingSkill));
        Team.AddRage(4);
        Assert.False(Team.UseSkill());
    }

    [Fact]
    public void Taps_raise_the_level_and_the_end_blow()
    {
        Team.AddRage(4);
        Team.UseSkill();
        Assert.All(duel.Heroes, static h => Assert.Equal(71, h.fightCtrl!.GetCurSkillID()));
        duel.Run(0.1);
        for (var i = 0; i < 4; i++) Team.AddExp();
        Assert.Equal((1, 4, 2f, 3f), (Team.level, Team.accExp, Team.curRatio, Team.maxRatio));
        Assert.Equal((72, 3, 1f), (duel.Hero.fightCtrl!.GetCurSkillID(), Team.isTeamSkillAndType(72) + 2, Team.damage));
        duel.Run(2);
        Assert.Equal(3, Team.damage);
        duel.Run(1.95);
        Assert.Equal((82, true), (duel.Hero.fightCtrl.GetCurSkillID(), Team.isUseingSkill));
        duel.Run(1.1);
        Assert.Equal((false, 1f), (Team.isUseingSkill, Team.damage));
    }

    [Fact]
    public void A_tap_at_the_right_moment_gives_the_best_grade()
    {
        Team.SelectSkill(3);
        Team.AddRage(4);
        Team.UseSkill();
        duel.Run(0.8);
        Team.AddExp();
        Assert.Equal((2, false), (Team.level, Team.isCanClick));
        duel.Run(0.5);
        Assert.True(Team.isCanClick);
        duel.Run(0.3);
        Team.AddExp();      // too early: nothing is won, nothing is lost
        Assert.Equal(2, Team.level);
    }

    static SceneObject Open(string name) => new TemplateFolder(Folders.Find("content/ui")).Open("CombatUI/" + name)!.Instantiate();

    [Fact]
    public void The_hit_counter_follows_the_taps()
    {
        var counter = new TeamSkillHitNumItem();
        counter.OnAwake(Open("CombatHetiji/TeamSkillHitNumItem"));
        Team.AddRage(4);
        Team.UseSkill();
        counter.SetData(true, TeamSkillMgr.TeamSkillType.huo);
        duel.Run(0.1);
        Team.AddExp();
        Assert.Equal((false, "1"), (counter.hitExp_txt.Object.Active, counter.hitLevel_txt.Text));
        Team.AddExp();
        Assert.Equal((true, "2", "2"), (counter.hitExp_txt.Object.Active, counter.hitExp_txt.Text, counter.hitLevel_txt.Text));
        Assert.Equal(("jiedian_huoyan", "jiedian_huoyanan"), (counter.points[0].SpriteName, counter.points[1].SpriteName));
        for (var i = 0; i < 3; i++) Team.AddExp();
        Assert.Equal("极", counter.hitLevel_txt.Text);
        Team.OnUseSkillEnd();
        Assert.False(counter.mTransform!.Object.Active);
        counter.OnDestroy();
    }

    [Fact]
    public void The_bar_is_seen_in_its_next_run_however_soon_that_begins()
    {
        var bar = new TeamSkillLeiBarItem();
        bar.OnAwake(Open("CombatHetiji/TeamSkillLeiBarItem"));
        bar.SetData(0, TeamSkillMgr.TeamSkillType.lei);
        TeamSkillMgr.TEAM_SKILL_LEIBAR_CLOSE.Raise();
        duel.Run(0.1);
        Assert.True(bar.thunderClick_eff.Active);
        TeamSkillMgr.TEAM_SKILL_LEIBAR_OPEN.Raise();
        duel.Run(0.5);
        Assert.Equal((true, false), (bar.mTransform!.Object.Active, bar.thunderClick_eff.Active));
        TeamSkillMgr.TEAM_SKILL_LEIBAR_CLOSE.Raise();
        duel.Run(0.3);
        Assert.False(bar.mTransform.Object.Active);
        bar.OnDestroy();
    }

    [Fact]
    public void A_whirlwind_can_be_tapped_until_it_is_gone()
    {
        var wind = new TeamSkillFengItem();
        wind.OnAwake(Open("CombatHetiji/TeamSkillFengItem"));
        Team.AddRage(4);
        Team.UseSkill();
        wind.Init(1);
        duel.Run(0.5);
        wind.OnClickXuanfeng(wind.button.Object, true);
        Assert.Equal((1, true), (Team.accExp, wind.isClick));
        duel.Run(1);
        Assert.True(wind.ishold);
        duel.Run(0.6);
        Assert.False(wind.ishold);
        wind.Init(1);
        duel.Run(1.1);
        Assert.False(wind.ishold);
        wind.Clear();
    }
}
