namespace Bannerhall.Game.Tests;

/// <summary>A screen that comes at once is seen with what it asked for, but nobody waits long for it.</summary>
public sealed class FirstSightTests : FeatureJourney
{
    const double Patience = 0.4;

    public FirstSightTests() => SignIn(static player => player.Level = 40);

    [Fact]
    public void Is_put_off_until_the_answer()
    {
        lock (World.Gate)
        {
            OpenArena();
        }
        Assert.True(SpinWait.SpinUntil(IsSeen, TimeSpan.FromMinutes(2)));
        Assert.True(Shows("OpponentGrid_go/0/Challengebtn"));

        bool IsSeen()
        {
            game.Step(0);      // no patience ends meanwhile
            return game.KeepsPicture == null;
        }
    }

    [Fact]
    public void Comes_without_an_answer_in_the_end_and_at_once_without_a_question()
    {
        lock (World.Gate)
        {
            OpenArena();
            game.StepFor(Patience + Frame);
            Assert.Null(game.KeepsPicture);

            ZORUR.FaceCenter.OpenPvpFace();
            game.Step(Frame);
            Assert.Null(game.KeepsPicture);
        }
        AwaitAnswers();
    }

    void OpenArena()
    {
        ZORUR.FaceCenter.OpenArenaFace();
        Until(static () => ZORUR.UIMgr.isOpenFace(PanelID.ArenaFace));
        Assert.NotNull(game.KeepsPicture);
    }
}
