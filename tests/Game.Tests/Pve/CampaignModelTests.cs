using static Bannerhall.Game.CHECK_POINT_STATE;

namespace Bannerhall.Game.Tests;

/// <summary>What the client concludes from the records of stages.</summary>
public sealed class CampaignModelTests : ScreenTest
{
    static LevelMgr Rules => ZORUR.LevelMgr;

    public CampaignModelTests() => Mirror.Level = 40;

    static void Pass(uint first, uint last)
    {
        for (var stage = first; stage <= last; stage++) (Levels.GetCheckPointUnit(stage).state, Levels.GetCheckPointUnit(stage).stars) = (CPS_FINISH, 3);
    }

    [Fact]
    public void The_map_shows_the_newest_chapter_and_marks_the_newest_stage()
    {
        var road = Levels.GetChapterList(FunctionType.CBT_normal)!;
        var (first, second, last) = (road[0].chckArr, road[1].chckArr, road[^1]);
        foreach (var stage in first.Append(second[0])) Pass(stage, stage);
        Levels.GetCheckPointUnit(second[1]).state = CPS_LOCK;
        Assert.Equal((2, (int)second[1], 3u * (uint)first.Length),
            (Levels.GetCurShowChapterId(), Levels.GetNewCheckPointID(FunctionType.CBT_normal), Levels.GetChapterSumStars(1)));
        Assert.Equal(((int)first[1], (int)second[0], -1),
            (Levels.GetNextCheckPointID(1, (int)first[0]), Levels.GetNextCheckPointID(1, (int)first[^1]),
                Levels.GetNextCheckPointID(last.id, (int)last.chckArr[^1])));
        Assert.True(Levels.IsPassChapter(1));
        Levels.curChapterId = 41;      // an elite one
        Assert.Equal(41, Levels.GetCurShowChapterId());
    }

    [Theory]
    [InlineData(3, 4, 59, false)]      // Tuesday before five is still Monday
    [InlineData(3, 5, 0, true)]
    [InlineData(8, 12, 0, true)]       // Sunday
    public void Treasure_challenges_open_every_other_day_from_five_in_the_morning(int day, int hour, int minute, bool isOpen)
    {
        ZAD.TimeMgr.SetServerTime(new DateTimeOffset(2026, 3, day, hour, minute, 0, TimeSpan.FromHours(8)).ToUnixTimeSeconds());
        Assert.Equal(isOpen, Levels.IsFuncOpening(53));
        Assert.True(Levels.IsFuncOpening(51));
    }

    [Theory]
    [InlineData(1001u, 3u, 23u, 4)]        // as often as stamina allows
    [InlineData(1001u, 3u, 900u, 10)]
    [InlineData(1001u, 3u, 3u, 1)]
    [InlineData(2001u, 2u, 900u, 2)]       // as often as entries are left
    [InlineData(2001u, 9u, 900u, 3)]
    public void A_long_sweep_takes_what_there_is(uint stage, uint entries, uint stamina, int expected)
    {
        Mirror.Tili = stamina;
        Levels.GetCheckPointUnit(stage).surpEnterCount = entries;
        Assert.Equal(expected, Sweeps.Most(Levels.GetCheckPointUnit(stage)));
    }

    [Fact]
    public void A_weak_player_is_warned_and_may_still_go_on()
    {
        Levels.GetCheckPointUnit(1001).state = CPS_LOCK;
        (Mirror.Power, Mirror.Tili) = (10, 100);
        Rules.EnterCheckPoint(1001);
        Until(() => ZORUR.FaceCenter.dialogFaceMdt is { isOpen: true });
        Assert.False(Rules.IsLoading);
        Assert.Contains("推荐战力", ZORUR.FaceCenter.dialogFaceMdt!.view.content_txt.Text);

        Rules.CallEnterCheckPoint();
        Assert.Equal((1001u, 1), (Levels.curMapID, Levels.curChapterId));
    }

    [Fact]
    public void Who_may_buy_no_more_entries_today_is_not_sent_to_buy_gold()
    {
        (Levels.curMapID, Levels.GetCheckPointUnit(2001).restCount) = (2001, 2);
        Rules.ResGetRestCount(2001);
        Until(() => ZORUR.FaceCenter.dialogFaceMdt is { isOpen: true });
        Assert.Contains("今日购买次数已用完", ZORUR.FaceCenter.dialogFaceMdt!.view.content_txt.Text);
    }

    [Fact]
    public void A_battle_ends_on_the_map_though_a_replay_that_never_came_was_to_end_elsewhere()
    {
        Levels.ExitToPanelID = PanelID.ArenaFace;
        Levels.GetCheckPointUnit(1001).state = CPS_LOCK;
        (Mirror.Power, Mirror.Tili) = (100000, 100);
        Rules.EnterCheckPoint(1001);
        Assert.Equal((1001u, PanelID.None), (Levels.curMapID, Levels.ExitToPanelID));
    }
}
