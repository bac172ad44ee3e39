namespace Bannerhall.Game;

/// <summary>The boss that the alliances fight twice a day.</summary>
[Shared("the city shows the boss while the server lets him be fought")]
public static class UnionBossRules
{
    /// <summary>When he comes, in the game's zone; and how many seconds he stays.</summary>
    public static readonly int[] Hours = [12, 19];
    public const int Lasts = 600;

    /// <summary>Where he is fought, and where others are for the score that they have from it. He himself has his stage's number.</summary>
    public const int Stage = 996001, ScoreStage = 996002, Monster = Stage;

    public static bool IsStage(long id) => id is Stage or ScoreStage;

    /// <summary>Challenges and robberies of each time, and challenges that can be bought.</summary>
    public const uint Challenges = 2, Robberies = 3, MostBought = 3;

    /// <summary>How many of an item a place in the ranking brings each fighter.</summary>
    public static uint CountOf(uint item) => item == ItemData.CONTRIBUTE ? 100u : 1;
}
