using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public sealed class HubTests : FeatureJourney
{
    [Fact]
    public void Arrows_go_on_from_where_the_player_has_moved_the_row()
    {
        SignIn(static player => player.Level = 70);
        ZORUR.FaceCenter.OpenPvpFace();
        Until(() => Shows("PvpFace"));
        Rest(0.5);
        var bar = hand.Find("PvpFace")!.GetBelow<Slider>(includeInactive: true)!;
        bar.Value = 1;
        Tap("PvpFace/Button_pn/Button_right_go");
        Assert.Equal(1, bar.Value, 0.01);
        Tap("PvpFace/Button_pn/Button_left_go");
        Assert.Equal(0.5, bar.Value, 0.01);
    }

    [Fact]
    public void Who_comes_back_from_a_challenge_finds_the_row_where_he_has_left_it()
    {
        SignIn(static player => player.Level = 70);
        ZORUR.FaceCenter.OpenChallengeFace(isReqVorudData: false, isFirst: true);
        Until(() => Shows("ChallengeFace"));
        Rest(0.5);
        Tap("ChallengeFace/Button_pn/RightButton_sp");
        VisitLineup(from: "ChallengeFace");
        Assert.Equal(0.5, hand.Find("ChallengeFace")!.GetBelow<Slider>(includeInactive: true)!.Value, 0.01);
    }

    [Fact]
    public void Entries_of_the_trial_that_are_told_late_close_no_other_challenge()
    {
        SignIn(player =>
        {
            player.Level = 70;
            player.BeginDay(World);
            player.EntriesOfKind[FunctionType.CBT_vorud] = 2;
        });
        lock (World.Gate)
        {
            ZORUR.FaceCenter.OpenChallengeFace(isReqVorudData: true, isFirst: true);
            Tap("dailyDekaron");
            Until(() => Shows("DailyDekaronFace"));
        }
        AwaitAnswers();
        Tap("Button_enter_go");
        Until(() => Shows("DailyDekaronInfoFace"));
    }

    [Fact]
    public void Who_walks_out_of_the_mines_is_not_led_back_by_a_late_answer()
    {
        SignIn(player =>
        {
            World.Clock.Set(new DateTimeOffset(2027, 1, 5, 12, 5, 0, TimeSpan.FromHours(8)));
            player.Level = 70;
            player.Enter(World.Shared<Alliances>().Found("旗下", "", player.Id, World), World);
        });
        ZORUR.FaceCenter.OpenGrabInterServiceFaceMdt();
        Until(() => Shows("GrabInterServiceFace"));
        AwaitAnswers();
        MsgGrabInterService.Instance.Req15103();
        Until(() => Shows("GrabInterServiceChildFace"));
        ZORUR.FaceCenter.OpenGrabInterServiceAreaFaceMdt(ZORUR.GameDataMgr.grabInterServiceData.grabAreaList[0]);
        Until(() => Shows("GrabInterServiceAreaFace"));
        AwaitAnswers();
        lock (World.Gate)
        {
            ZORUR.FaceCenter.CloseGrabInterServiceAreaFaceMdt();
            ZORUR.FaceCenter.CloseGrabInterServiceChildFaceMdt();
            Until(() => !Shows("GrabInterServiceChildFace"));
        }
        AwaitAnswers();
        Rest(0.5);
        Assert.False(Shows("GrabInterServiceChildFace"));
    }

    [Fact]
    public void Opened_anew_the_row_and_its_arrows_begin_at_the_left()
    {
        SignIn(static player => player.Level = 70);
        Open();
        var start = Bar().Value;
        Turn("Right", to: 0.5f);
        Turn("Right", to: 1);
        ZORUR.FaceCenter.CloseChallengeFace();
        Rest(0.5);
        Open();
        Turn("Left", to: start);
        Turn("Right", to: 0.5f);

        void Open()
        {
            ZORUR.FaceCenter.OpenChallengeFace(isReqVorudData: false, isFirst: true);
            Until(() => Shows("ChallengeFace"));
            Rest(0.5);
        }

        void Turn(string way, float to)
        {
            Tap($"ChallengeFace/Button_pn/{way}Button_sp");
            Assert.Equal(to, Bar().Value, 0.01);
        }

        Slider Bar() => hand.Find("ChallengeFace")!.GetBelow<Slider>(includeInactive: true)!;
    }
}
