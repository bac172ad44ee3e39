namespace Bannerhall.Year;

/// <summary>How somebody plays.</summary>
/// <param name="Word">What the command line calls him.</param>
sealed record Habit(string Word)
{
    public static readonly Habit Daily = new("daily");

    /// <summary>The month card and a small pack of gold each month, as somebody does who likes the game.</summary>
    public static readonly Habit Pays = new("pays") { Offers = [MonthCard, 4], Refills = 2 };

    public static readonly Habit Spends = new("spends") { Offers = [MonthCard, 2, 9, 9, 9, 9, 9], Refills = 5 };
    public static readonly Habit Careless = new("careless") { Sessions = 2, Forgets = 40 };

    /// <summary>Ten minutes every third evening.</summary>
    public static readonly Habit Rare = new("rare") { EveryDays = 3, Sessions = 1, Forgets = 50 };

    /// <summary>Goes where hands, red dots and the advice after a defeat lead, and nowhere else.</summary>
    public static readonly Habit Led = new("led")
    {
        Sessions = 2, Only = ["gifts", "recruiting", "growing", "daily tasks", "tasks of a life", "chests of the day"],
    };

    public static readonly Habit[] All = [Daily, Led, Careless, Rare, Pays, Spends];

    public const int MonthCard = 1;

    public int EveryDays { get; init; } = 1;

    /// <summary>How often he sits down, the last time in the evening.</summary>
    public int Sessions { get; init; } = 4;

    /// <summary>Of the things beside the road, so many of a hundred he leaves out.</summary>
    public int Forgets { get; init; }

    /// <summary>The things beside the road that he does at all; null for everything.</summary>
    public string[]? Only { get; init; }

    /// <summary>What he pays for at the beginning of each month.</summary>
    public int[] Offers { get; init; } = [];

    /// <summary>How often a day he buys stamina for gold.</summary>
    public int Refills { get; init; }
}
