namespace Bannerhall.LocalServer;

/// <summary>What a player has drawn. The free draws are counted anew each day.</summary>
public sealed class RecruitState
{
    /// <summary>The day that the free draws belong to.</summary>
    public int Day { get; set; }
    public uint FreeCommon { get; set; }
    public uint FreeElite { get; set; }

    /// <summary>When the next common draw is free again.</summary>
    public long NextFree { get; set; }
    public uint Today { get; set; }

    /// <summary>All elite draws so far: every ten and every fifty bring a hero for certain.</summary>
    public uint EliteDraws { get; set; }

    /// <summary>Whether gold was ever paid for a single draw: the first one brings a hero.</summary>
    public bool HasPaid { get; set; }

    public void Begin(int day)
    {
        if (Day == day) return;
        (Day, FreeCommon, FreeElite, NextFree, Today) = (day, 0, 0, 0, 0);
    }
}

partial class Player
{
    public RecruitState Recruit { get; set; } = new();

    /// <summary>The same, with the free draws of today.</summary>
    public RecruitState RecruitToday(World world)
    {
        Recruit.Begin((int)Today(world));
        return Recruit;
    }
}
