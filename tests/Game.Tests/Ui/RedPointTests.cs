using static Bannerhall.Game.NotifyType;

namespace Bannerhall.Game.Tests;

public sealed class RedPointTests : ScreenTest
{
    static NotifyMgr Points => ZORUR.NotifyMgr;

    [Fact]
    public void A_marker_of_several_types_shows_while_one_of_them_does()
    {
        var dot = Place().Object;
        var marker = new NotifyItem(dot, NT_TASK_PERFORM);
        marker.AddCondition(NT_TASK_BOX);
        marker.Play();
        Assert.False(dot.Active);
        Points.Notify(NT_TASK_BOX, true);
        Points.Notify(NT_TASK_PERFORM, true);
        Points.Notify(NT_TASK_BOX, false);
        Assert.True(dot.Active);
        Points.Notify(NT_TASK_PERFORM, false);
        Assert.False(dot.Active);
    }

    [Fact]
    public void News_that_come_together_are_asked_about_once()
    {
        ZAD.SceneMgr.curSceneName = "MainUI";
        var asked = 0;
        Points.AddNotifyEvent(NT_hero_exchange_equip, _ => asked++);
        for (var i = 0; i < 3; i++) MsgEquip.StockChanged.Raise(null, null);
        game.StepFor(0.1);
        Assert.Equal(1, asked);
    }

    [Fact]
    public void A_made_marker_goes_with_its_screen_and_all_go_with_the_player()
    {
        var screen = Place().Object;
        Points.Notify(NT_vip, true);
        Points.CreatNotifyTemplateMC(screen, 60, [], 40, 40, 0);      // has nothing to tell
        Points.CreatNotifyTemplateMC(screen, 60, NT_vip, 40, 40, 0);
        Until(() => Points.isContainNotify(NT_vip));
        Assert.Equal(1, screen.Transform.ChildCount);
        var dot = screen.Transform.Child(0).Object;
        Assert.Equal((true, 1u, 60), (dot.Active, dot.Get<NotifyP>()!.ID, dot.Get<Widget>()!.Depth));
        screen.DestroyNow();
        Points.Notify(NT_vip, false);      // nobody is there any more

        Points.Notify(NT_vip, true);
        Points.Reste();
        Assert.Equal((false, false), (Points.GetNotifyVo(NT_vip).isShow, Points.isContainNotify(NT_vip)));
    }

    [Fact]
    public void A_dot_left_from_the_last_player_takes_no_new_one_along()
    {
        SceneObject old = Place().Object, screen = Place().Object;
        Points.CreatNotifyTemplateMC(old, 20, NT_vip, 0, 0, 0);
        Until(() => Points.isContainNotify(NT_vip));
        Points.Reste();
        Points.CreatNotifyTemplateMC(screen, 20, NT_vip, 0, 0, 0);
        Until(() => Points.isContainNotify(NT_vip));
        old.DestroyNow();
        Points.Notify(NT_vip, true);
        Assert.True(screen.Transform.Child(0).Object.Active);
    }

    [Fact]
    public void A_marker_stands_before_a_button_that_comes_late_in_its_screen()
    {
        var button = Place().Object;
        button.Get<Widget>()!.Depth = 300;
        Points.CreatNotifyTemplateMC(button, 200, NT_vip, 40, 40, 0);
        Until(() => Points.isContainNotify(NT_vip));
        Assert.True(button.Transform.Child(0).Object.Get<Widget>()!.Depth > 300);
    }

    [Theory]
    [InlineData("10004", "copper", false)]
    [InlineData("10004", "lv", true)]
    [InlineData(null, null, true)]
    public void Small_changes_of_the_player_ask_no_heavy_questions(string? route, string? key, bool isAsked)
    {
        ZAD.SceneMgr.curSceneName = "MainUI";
        var heard = Hear(nameof(NT_vip));
        ZEventCenter.DispatchEvent(new ZEvent(PanelEventID.EV_PLAYER_INFO, route, key));
        game.StepFor(0.1);
        Assert.Equal(isAsked ? 1 : 0, heard.Count);
    }

    [Fact]
    public void Who_stays_in_the_city_sees_when_something_closes()
    {
        ZAD.SceneMgr.curSceneName = "MainUI";
        (Mirror.Level, ZORUR.GameDataMgr.fightforData.FightforCount) = (90, 3);
        Assert.Equal((true, false), (ShowsAt(19), ShowsAt(20)));

        bool ShowsAt(int hour)
        {
            ZAD.TimeMgr.SetServerTime(new DateTimeOffset(2026, 12, 28, hour, 0, 5, TimeSpan.FromHours(8)).ToUnixTimeSeconds());      // a Monday
            game.StepFor(0.1);
            return Points.GetNotifyVo(NT_PVP_fightfor).isShow;
        }
    }

    [Fact]
    public void Battles_leave_red_points_alone()
    {
        ZAD.SceneMgr.curSceneName = "temple_meadow";
        var heard = Hear(nameof(NT_vip), nameof(NT_DuoBaoTiaoZhan));
        ZEventCenter.DispatchEvent(new ZEvent(PanelEventID.EV_PLAYER_INFO));
        ZEventCenter.DispatchEvent(new ZEvent(PanelEventID.EV_TIAOZHANLEIXING_UPDATE));
        game.StepFor(0.1);
        Assert.Equal([nameof(NT_DuoBaoTiaoZhan)], heard);
    }
}
