using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What each day brings: the calendar, a shaken box and the quiz.</summary>
public sealed class DailyTests : FeatureJourney
{
    static QianDaoData Calendar => ZORUR.GameDataMgr.qianDaoData;

    [Fact]
    public void Today_is_signed_once_and_tomorrow_comes_the_next_day()
    {
        SignIn(static player => player.Level = 40);
        ZORUR.FaceCenter.OpenQianDao();
        Until(() => Calendar.dayGiftStatus == Response12605.Unsigned && Shows("Grid_equip_go/0"));
        Assert.Equal(1u, Calendar.dangQianTianShu);
        var first = Calendar.jiHe[0];
        var held = Player.Holds((uint)first.ItemId);
        Tap("Grid_equip_go/0");
        Until(() => Calendar.dayGiftStatus != Response12605.Unsigned);
        Assert.Equal(held + first.ItemNum, Player.Holds((uint)first.ItemId));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(1));
        Until(() => Calendar.dayGiftStatus == Response12605.Unsigned);
        Assert.Equal(1u, Player.Calendar.Total);
    }

    [Fact]
    public void Late_in_the_month_the_calendar_opens_where_today_is()
    {
        SignIn(player =>
        {
            var today = Util.FormatDateTime(World.Clock.Now);
            (player.Level, player.Calendar.Month, player.Calendar.SignedThisMonth) = (40, today.Year * 12 + today.Month, 29);
        });
        ZORUR.FaceCenter.OpenQianDao();
        Tap("Grid_equip_go/29");
        Until(static () => Calendar.dayGiftStatus != Response12605.Unsigned);
        Assert.Equal(30u, Player.Calendar.SignedThisMonth);
    }

    [Fact]
    public void Who_goes_to_recharge_for_the_second_share_isnt_asked_again()
    {
        SignIn();
        ZORUR.FaceCenter.OpenQianDaoQueRen(2);
        Tap("QianDaoQueRenFace/Btn_queRen_sp");
        Until(() => Shows("VipFace") && !Shows("QianDaoQueRenFace"));
    }

    [Fact]
    public void The_day_that_earns_the_large_reward_leaves_it_waiting()
    {
        SignIn(player => (player.Level, player.Calendar.Total) = (40, (uint)World.Tables.Find<JSCSignTotalCfg>(1)!.count - 1));
        MsgQianDao.Instance.ReqHuoQuXinXi();
        Until(static () => Calendar.dayGiftStatus == Response12605.Unsigned);
        MsgQianDao.Instance.ReqMeiRiQianDao(MsgQianDao.Today);
        Until(static () => Calendar.dayGiftStatus == Response12605.Done);
        Assert.True(Calendar.IsAnythingWaiting);
    }

    [Theory]
    [InlineData("00:00", 8 * 3600), InlineData("07:59", 8 * 3600), InlineData("08:00", 12 * 3600), InlineData("14:59", 15 * 3600),
        InlineData("20:59", 21 * 3600), InlineData("21:00", 86340)]
    public void A_box_can_be_shaken_out_in_each_period(string time, long ends)
    {
        const long Midnight = 1_700_000_000 / 86400 * 86400 - 8 * 3600;
        Assert.Equal(Midnight + ends,
            ShakeRules.PeriodOf(Midnight + (long)TimeSpan.Parse(time, System.Globalization.CultureInfo.InvariantCulture).TotalSeconds).Ends);
    }

    [Fact]
    public void No_day_is_signed_twice()
    {
        using var game = SignedIn.At(level: 40);
        Assert.Equal(0u, game.Ask(new Request12601 { type = MsgQianDao.Today }).code);
        Assert.NotEqual(0u, game.Ask(new Request12601 { type = MsgQianDao.Today }).code);
        Assert.NotEqual(0u, game.Ask(new Request12601 { type = MsgQianDao.TodayAsVip }).code);      // the first day has no second share
    }

    [Fact]
    public void A_VIP_gets_both_shares_of_a_day_with_one_tap()
    {
        using var game = SignedIn.At(level: 40);
        Assert.Equal(0u, game.Ask(new Request12601 { type = MsgQianDao.Today }).code);
        var row = game.Server.World.Tables.All<JSCSignDailyCfg>().Values.First(static row => row is { day: > 1, viplevel: > 0 });
        game.Prepare(player =>
        {
            player.VipLevel = (uint)row.viplevel;
            (player.Calendar.Day, player.Calendar.SignedThisMonth) = (player.Calendar.Day - 1, (uint)row.day - 1);
        });
        var answer = game.Ask(new Request12601 { type = MsgQianDao.Today }).Body<Response12601>()!;
        Assert.Equal((Response12605.Done, (uint)row.ItemNum * 2), (answer.dayGiftStatus, Assert.Single(answer.itemList).itemNum));
        Assert.NotEqual(0u, game.Ask(new Request12601 { type = MsgQianDao.TodayAsVip }).code);
    }

    [Fact]
    public void One_box_opens_and_the_next_waits_for_the_next_period()
    {
        using var game = SignedIn.At(level: 40);
        Response13801 Ask() => (Response13801)game.Ask(new Request13801()).msgBody!;
        Assert.Equal(2u, Ask().canShake);
        Assert.Equal(0u, game.Ask(new Request13803 { color = 2 }).code);
        Assert.NotEqual(0u, game.Ask(new Request13803 { color = 2 }).code);
        game.Prepare(static player => player.ShookAt -= 12 * 3600);
        Assert.Equal(2u, Ask().canShake);
        game.Prepare(player => DeveloperCommands.Run(game.Server.World, player, "time 2359"));      // its screen would close at once
        Assert.Equal(1u, Ask().canShake);
    }

    [Fact]
    public void A_waiting_box_drifts_about_the_hall()
    {
        const float atTheSide = 0, above = 0;      // of its room beside the heroes
        ShakeTipBox? box = null;
        AssetMgr.LoadAssetAsync(ShakeTipBox.PAHT + PathUtil.TemplateExtension,
            loaded => box = ItemBase.AddRow<ShakeTipBox>((SceneObject)loaded.GetAsset()!, new SceneObject("city")));
        Until(() => box != null);
        box!.UpdateView(isShown: true);
        var seen = box.mTransform!.Children.Single(static part => part.Object.Name == "box_sp");
        Assert.True(seen.Position.Y > above);
        Until(() => box.CurMoveDirection == 3);      // it has reached the right side
        Assert.True(seen.Position.X > atTheSide);
        box.UpdateView(isShown: true);
        Assert.True(seen.Position.Y > above);
        box.UpdateView(isShown: false);
        Assert.False(box.IsPlaying || box.mTransform.Object.Active);
        box.OnDestroy();
    }

    [Fact]
    public void Right_answers_are_paid_by_letter_after_the_quiz()
    {
        SignIn(player =>
        {
            player.Level = 40;
            DeveloperCommands.Run(World, player, "quiz 0");
        });
        var quiz = ZORUR.GameDataMgr.classRoomData;
        ZORUR.FaceCenter.OpenClassRoomUIFace();
        Until(() => quiz.curState == ClassRoomState.RUNNING && quiz.curQuestionID != 0 && Shows("left_tog"));
        Tap(CfgMgr.Instance.GetQuizQuestionBankCfg((int)quiz.curQuestionID)!.answer == 0 ? "left_tog" : "right_tog");
        Until(() => Player.Quiz.Right == 1);
        quiz.Assin(new Push16072 { state = (uint)ClassRoomState.RUNNING, curQuestionID = quiz.curQuestionID });      // no end is told
        Assert.True(quiz.curQuestionLastTime > ZAD.TimeMgr.serverTime);
        quiz.Assin(new Push16072 { state = (uint)ClassRoomState.END, rightNum = quiz.ALL_QUESTION_NUM });
        MsgClassRoom.RankingTold.Raise();
        Until(() => Shows("UIEffect_go"));
        string[] panels = [.. Panel.All.Select(static panel => panel.Object.Name)];
        Assert.True(Array.IndexOf(panels, "UIEffect_go") > Array.IndexOf(panels, "rank_pn"));      // praise covers the ranking
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromMinutes(5));
        Until(() => Player.Mail.Letters.Exists(static letter => letter.Items.Exists(static item => item.itemID == ZORUR.GameDataMgr.classRoomData.REWARD_ID)));
    }

    [Fact]
    public void Who_reads_further_down_among_those_who_answer_stays_there_with_the_next_question()
    {
        SignIn(player =>
        {
            player.Level = 40;
            DeveloperCommands.Run(World, player, "quiz 0");
        });
        var quiz = ZORUR.GameDataMgr.classRoomData;
        ZORUR.FaceCenter.OpenClassRoomUIFace();
        Until(() => quiz.curQuestionIndex == 1 && Shows("rank_wrap/0"));
        Rest(0.5);
        hand.Find("rank_pn")!.Get<ScrollView>()!.MoveBy(new(0, 400));
        game.StepFor(0.5);
        var place = hand.Find("rank_pn")!.Transform.LocalPosition;
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromSeconds(quiz.curQuestionLastTime - World.Clock.Now + 5));
        Until(() => quiz.curQuestionIndex == 2);
        Assert.Equal(place, hand.Find("rank_pn")!.Transform.LocalPosition);
    }

    /// <summary>The window stands still while it is minimised, and the quiz goes on.</summary>
    [Fact]
    public void Who_comes_back_to_another_question_does_not_read_that_the_quiz_is_over()
    {
        const int question = 19;      // seconds from one to the next
        SignIn(player =>
        {
            player.Level = 40;
            DeveloperCommands.Run(World, player, "quiz 0");
        });
        var quiz = ZORUR.GameDataMgr.classRoomData;
        ZORUR.FaceCenter.OpenClassRoomUIFace();
        Until(() => quiz.curQuestionIndex == 1 && Shows("left_tog"));
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromSeconds(question));
        game.Clock.Sleep(question);
        Until(() => quiz.curQuestionIndex == 2);
        Rest(0.5);
        Assert.Empty(ZAD.FloatTextMgr.Units(FLOAT_TEXT_ID.Float_normal));      // that the event is over
    }
}
