using Bannerhall.LocalServer;

namespace Bannerhall.Game.Tests;

/// <summary>What is counted by the day, for somebody who plays through the morning.</summary>
public sealed class MorningTests : FeatureJourney
{
    [Fact]
    public void Entries_come_back_without_a_word_from_the_player()
    {
        const uint elite = 2001;
        SignIn(player =>
        {
            player.Level = 20;
            player.BeginDay(World);
            for (var stage = 1001u; stage <= 1008; stage++) player.Stages[stage] = new() { IsPassed = true, Stars = 3 };
            player.Stages[elite] = new() { IsPassed = true, Stars = 3, Used = 3 };
            player.EntriesOfKind[FunctionType.CBT_daily_copper] = 2;
        });
        var levels = ZORUR.GameDataMgr.levelData;
        Until(() => levels.GetCheckPointUnit(elite) is { state: CHECK_POINT_STATE.CPS_FINISH, surpEnterCount: 0 }
            && levels.GetDailyActiveUnit(FunctionType.CBT_daily_copper) is { surpCount: 0 });
        lock (World.Gate) World.Clock.Advance(TimeSpan.FromDays(1));
        Until(() => levels.GetCheckPointUnit(elite).surpEnterCount == 3 && levels.GetDailyActiveUnit(FunctionType.CBT_daily_copper) is { surpCount: 2 });
    }
}
