namespace Bannerhall.Game.Tests;

/// <summary>Which step begins, and what closing one does, with steps of the test's own.</summary>
public sealed class TutorialTests : GameTest
{
    readonly GuideData data;

    public TutorialTests()
    {
        TestTables.Load();
        ZORUR.Init(isScriptStart: true);
        data = ZORUR.GameDataMgr.guideData;
    }

    static JSCGuideCfg Row(int id, uint group = 7, int priority = 5) => new()
    {
        id = id, groupId = group, priority = priority, openPanelId = 900, teamLevel = -1, param1 = "", param2 = "", param3 = "", param4 = "",
        param5 = "", param6 = "", param7 = "", param8 = "", param9 = "", param10 = "", param11 = "", forceParam1 = "", forceParam2 = "", des = "",
    };

    [Fact]
    public void The_smallest_priority_wins_and_what_is_done_never_comes_again()
    {
        data.Add(Row(1, priority: 5), Row(2, priority: 3), Row(3, priority: 3));
        Assert.Equal(2, data.GetGuideVOByPanelID(900)!.guideId);
        data.ActivedGuidePoint(2);
        Assert.Equal(3, data.GetGuideVOByPanelID(900)!.guideId);
        data.guideGroup.Add(7);
        Assert.Null(data.GetGuideVOByPanelID(900));
    }

    [Fact]
    public void A_step_that_another_made_needless_is_marked_and_skipped()
    {
        var needless = Row(1, priority: 1);
        (needless.isForceEnd, needless.forceType, needless.forceParam1) = (true, 2, "9");
        data.Add(needless, Row(2));
        data.ActivedGuidePoint(9);
        Assert.Equal(2, data.GetGuideVOByPanelID(900)!.guideId);
        Assert.True(data.IsActivedGuidePoint(1));
    }

    [Theory]
    [InlineData(100, 1, false)]
    [InlineData(0, 1, true)]
    [InlineData(100, 0, true)]
    public void Nobody_is_sent_to_recruit_who_would_have_to_pay(float untilFree, uint eliteDraws, bool comes)
    {
        var lesson = Row(1);
        (lesson.isForceEnd, lesson.forceType, lesson.forceParam1, lesson.forceParam2) = (true, 4, "9", "draw");
        data.Add(lesson);
        (ZORUR.GameDataMgr.cardData.commonCardTimeLeft, ZORUR.GameDataMgr.cardData.eliteFree) = (untilFree, eliteDraws);
        Assert.Equal(comes, data.GetGuideVOByPanelID(900) != null);
    }

    [Fact]
    public void Closing_a_step_begins_the_one_that_follows_unless_it_was_skipped()
    {
        var (first, second) = (Row(1), Row(2));
        (first.funType, first.postGuidId, second.funType) = (99, 2, 99);      // they do nothing and wait
        data.Add(first, second);
        ZORUR.GuideMgr.TriggerGuide(1);
        ZORUR.GuideMgr.CloseGuide();
        Assert.Equal(2, ZORUR.GuideMgr.guideVO!.guideId);

        data.ActivedGuidePoint(0);
        ZORUR.GuideMgr.isJump = true;
        ZORUR.GuideMgr.CloseGuide();
        Assert.False(ZORUR.GuideMgr.IsGuide);
    }

    [Fact]
    public void A_lesson_ends_when_the_player_does_by_himself_what_it_teaches()
    {
        var step = Row(1);
        step.funType = 99;
        data.Add(step, Row(2));
        ZORUR.GuideMgr.TriggerGuide(1);
        ZORUR.GuideMgr.Learn(7);
        Assert.False(ZORUR.GuideMgr.IsGuide);
        Assert.Null(data.GetGuideVOByPanelID(900));
    }

    [Fact]
    public void The_next_lesson_waits_for_a_fight_and_what_the_player_does_by_himself_is_not_taught()
    {
        const uint taught = 7, ofItsKind = 8, other = 9, strengthens = 10037, recruits = 12403;
        JSCGuideCfg[] lessons = [Row(1, taught), Row(2, ofItsKind), Row(3, other)];
        foreach (var row in lessons) (row.funType, row.ConditionParam) = ((int)GuideFunctionType.force_click, (int)(row.groupId == other ? recruits : strengthens));
        data.Add(lessons);
        data.ActivedGuideGroup(taught);
        data.Rest(taught);
        Assert.Null(data.GetGuideVOByPanelID(900));
        data.NoteDeed(strengthens);      // he does what he was told
        SceneMgr.SCENE_START_LOAD.Raise(0);
        Assert.Equal(2, data.GetGuideVOByPanelID(900)!.guideId);
        data.NoteDeed(strengthens);
        Assert.Equal(3, data.GetGuideVOByPanelID(900)!.guideId);
    }

    [Fact]
    public void A_change_of_scene_lets_touches_in_and_leaves_a_step_that_was_just_to_begin_for_another_time()
    {
        var slow = Row(1);
        (slow.funType, slow.delay) = (99, 1);
        data.Add(slow);
        ZORUR.GuideMgr.TriggerGuide(1);
        Assert.False(ZAD.GlobalGOMgr.IsClick2D);

        BehaviourUtil.StopAllRoutine();
        SceneMgr.SCENE_START_LOAD.Raise(0);
        Assert.Equal((true, false), (ZAD.GlobalGOMgr.IsClick2D, ZORUR.GuideMgr.IsGuide));
        ZORUR.GuideMgr.TriggerGuide(1);
        game.StepFor(1.2);
        Assert.Equal((true, 1), (ZAD.GlobalGOMgr.IsClick2D, ZORUR.GuideMgr.guideVO!.guideId));

        SceneMgr.SCENE_START_LOAD.Raise(0);      // its battle is left before it has ended
        Assert.False(ZORUR.GuideMgr.IsGuide);
    }

    [Theory]
    [InlineData("", 70)]
    [InlineData("0", 1)]
    [InlineData("200", 200)]
    public void The_mask_is_as_dark_as_the_row_says(string cell, int shade)
    {
        var row = Row(1);
        (row.funType, row.param1, row.param2, row.param5, row.param7, row.param8) = (2, "1", "0", "3", "4", cell);
        var step = new GuideVO(1, row);
        step.AnalysisString();
        Assert.Equal(shade, step.forceClickAphla);
    }
}
