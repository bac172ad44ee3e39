using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class CalendarState
{
    /// <summary>The day signed last, and the months since year 0 that it lies in.</summary>
    public long Day { get; set; }
    public int Month { get; set; }

    public uint SignedThisMonth { get; set; }
    public bool HasDoubled { get; set; }

    /// <summary>Days towards the next large reward, and its row.</summary>
    public uint Total { get; set; }
    public uint Goal { get; set; } = 1;
}

partial class Player
{
    public CalendarState Calendar { get; set; } = new();
}

/// <summary>The sign-in calendar: one reward a day, for VIPs a second one, and a large one for many days. Its days begin at midnight.</summary>
sealed class SignInCalendar : Feature
{
    const uint VipsShare = 2;
    const int DaysOfMonth = 31, SecondsBetweenLooks = 10;

    long told;      // the day that clients know of

    public override void Greet(Player player)
    {
        if (told == 0) told = Day;
        Always(SecondsBetweenLooks, Look);
    }

    /// <summary>Who plays through the night sees that there is something to sign again.</summary>
    void Look()
    {
        if (told == Day) return;
        told = Day;
        foreach (var player in World.Players.Online.Select(World.Watched)) player.Push(Show(new(), player));      // which may begin his month
    }

    [Route]
    Response12605 Show(Request12605 ask, Player player)
    {
        var state = Today(player);
        return new()
        {
            monthSignDays = state.SignedThisMonth, totalSignDays = state.Total, dayGiftStatus = Status(player), totalGiftID = state.Goal,
            totalGiftFlag = IsGoalReached(state) ? 1u : 0,
        };
    }

    /// <summary>Who is a VIP gets both shares at once. The second one alone is for who has become one since he signed.</summary>
    [Route]
    Response12601 Sign(Request12601 ask, Player player)
    {
        var state = Today(player);
        var shares = 1;
        if (ask.type == VipsShare)
        {
            Refuse.If(Status(player) != Response12605.VipOpen || player.VipLevel < Row(state)!.viplevel, Code.NothingToClaim);
            state.HasDoubled = true;
        }
        else
        {
            Refuse.If(Status(player) != Response12605.Unsigned || state.SignedThisMonth >= DaysOfMonth, Code.NothingToClaim);
            (state.Day, state.HasDoubled) = (Day, false);
            state.SignedThisMonth++;
            state.Total++;
            state.HasDoubled = Row(state) is { viplevel: > 0 and var needed } && player.VipLevel >= needed;
            if (state.HasDoubled) shares = 2;
        }
        var row = Row(state)!;
        return new()
        {
            itemList = player.Reward(World, (row.ItemId, row.ItemNum * shares)), monthSignDays = state.SignedThisMonth, totalSignDays = state.Total,
            dayGiftStatus = Status(player)
        };
    }

    [Route]
    Response12603 ClaimGoal(Request12603 ask, Player player)
    {
        var state = Today(player);
        Refuse.Unless(IsGoalReached(state), Code.NothingToClaim);
        var row = Goal(state)!;
        state.Goal = (uint)row.nextID;
        if (row.Last == 1) state.Total -= (uint)row.count;      // the rewards begin anew
        return new()
        {
            itemList = player.Reward(World, (row.itemId_1, row.itemNum_1), (row.itemId_2, row.itemNum_2), (row.itemId_3, row.itemNum_3)),
            totalSignDays = state.Total, totalGiftID = state.Goal, totalGiftFlag = IsGoalReached(state) ? 1u : 0, nextGiftID = (uint)(Goal(state)?.nextID ?? 0),
        };
    }

    DateTime Date => DateTime.UnixEpoch.AddSeconds(Now).AddHours(8);
    long Day => Date.Ticks / TimeSpan.TicksPerDay;

    CalendarState Today(Player player)
    {
        var (state, month) = (player.Calendar, Date.Year * 12 + Date.Month);
        if (state.Month != month) (state.Month, state.SignedThisMonth) = (month, 0);
        if (Goal(state) == null && World.Tables.All<JSCSignTotalCfg>().Values.FirstOrDefault(static row => row.Last == 1) is { } last)
            (state.Goal, state.Total) = (1, state.Total % (uint)last.count);      // an update has made them fewer: the rewards begin anew
        return state;
    }

    uint Status(Player player)
    {
        var state = player.Calendar;
        return state.Day != Day ? Response12605.Unsigned : !state.HasDoubled && Row(state) is { viplevel: > 0 } ? Response12605.VipOpen : Response12605.Done;
    }

    /// <summary>The reward of the day signed last.</summary>
    JSCSignDailyCfg? Row(CalendarState state) => World.Tables.Find<JSCSignDailyCfg>((Date.Month - 1) * DaysOfMonth + (int)state.SignedThisMonth);

    JSCSignTotalCfg? Goal(CalendarState state) => World.Tables.Find<JSCSignTotalCfg>((int)state.Goal);
    bool IsGoalReached(CalendarState state) => Goal(state) is { } row && state.Total >= row.count;
}
