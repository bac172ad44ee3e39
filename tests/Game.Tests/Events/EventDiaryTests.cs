using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

public class EventDiaryTests
{
    /// <param name="day">Of the run, from 0, on which an update comes.</param>
    /// <param name="movedBy">It begins so many days later, by the table.</param>
    /// <param name="lasts">How many days it has then.</param>
    /// <param name="next">After how many days the next one begins.</param>
    /// <param name="then">And the one after it, though the server is started again each day.</param>
    [Theory]
    [InlineData(7, 0, 1, 0, 7, 8, 15)]
    [InlineData(7, 2, 3, 0, 7, 10, 17)]
    [InlineData(7, 2, 4, 0, 7, 7, 11)]      // more of it lies behind the one that runs
    [InlineData(7, 2, -1, 0, 7, 7, 13)]
    [InlineData(21, 2, 0, 2, 9, 14, 28)]
    [InlineData(21, 2, 0, -1, 6, 14, 28)]
    [InlineData(21, 4, 0, -5, 5, 14, 28)]      // with the day of the update
    public void An_event_that_has_begun_goes_on_as_it_began_whatever_an_update_makes_of_its_row(
        int activity, int day, int movedBy, int longerBy, int lasts, int next, int then)
    {
        using var game = SignedIn.At(level: 60);
        var world = game.Server.World;
        lock (world.Gate)
        {
            while (Running() is not { } it || it.Begins != GameDay.Of(world.Clock.Now)) world.Clock.Advance(TimeSpan.FromDays(1));
            EventCalendar.Note(world);
            var run = Running()!;
            world.Clock.Advance(TimeSpan.FromDays(day));
            (run.Row.lastingStartDays, run.Row.lastingDays) = (run.Row.lastingStartDays + movedBy, run.Row.lastingDays + longerBy);
            world.EventDiary.Follow(world.Tables, world.Clock.Now);
            Assert.Equal((run.Begins, run.Begins + lasts * GameDay.Length), (Running()!.Begins, Running()!.Ends));
            foreach (var days in new[] { next, then })
            {
                for (var last = Running()!.Begins; Running() is not { } it || it.Begins == last; world.EventDiary.Follow(world.Tables, world.Clock.Now))
                {
                    world.Clock.Advance(TimeSpan.FromDays(1));
                    EventCalendar.Note(world);
                }
                Assert.Equal(days, GameDay.DaysSince(run.Begins, Running()!.Begins) - 1);
            }
        }

        RunningEvent? Running() => EventCalendar.At(world.Clock.Now, world).FirstOrDefault(run => run.Id == activity);
    }

    [Fact]
    public void What_comes_once_comes_no_more_when_an_update_moves_it()
    {
        const int activity = 5, lasts = 7;
        using var game = SignedIn.At(level: 60);
        var world = game.Server.World;
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        world.Tables.Find<JSCActivityCfg>(activity)!.lastingStartDays += lasts - 1;
        var today = world.Clock.Now;
        int[] days = [.. Enumerable.Range(0, 3 * lasts).Where(day => EventCalendar.At(today + day * GameDay.Length, world).Any(static run => run.Id == activity))];
        Assert.Equal(Enumerable.Range(0, lasts), days);
    }

    /// <param name="movedBy">Days, by the same update that brings the diary.</param>
    [Theory]
    [InlineData(1, false)]
    [InlineData(0, true)]
    public void What_a_player_was_in_the_midst_of_before_there_was_a_diary_is_paid_at_its_end(int movedBy, bool isClosed)
    {
        const int activity = 12;      // from Tuesday to Thursday
        using var game = SignedIn.At(level: 60);
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        game.Prepare(player =>
        {
            player.Did(Deed.GoldSpent, game.Server.World, 10_000);
            game.Server.World.Shared<EventDiary>().Runs.Clear();
        });
        game.RestartServer();
        var world = game.Server.World;
        var row = world.Tables.Find<JSCActivityCfg>(activity)!;
        (row.lastingStartDays, row.closeOrNot) = (row.lastingStartDays + movedBy, isClosed ? 1 : 0);
        game.SignIn();
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        world.Clock.Advance(TimeSpan.FromDays(row.lastingDays));
        Assert.Equal(0u, game.Ask(new Request10003()).code);
        var owed = world.Tables.All<JSCExpenseTotalCfg>().Values.First(static row => row.activityID == activity);
        Assert.Contains(game.Player.Mail.Letters, letter => letter.Items.Exists(it => it.itemID == owed.itemID2 && it.itemNum >= owed.itemNum2));
    }
}
