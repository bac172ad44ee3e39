namespace Bannerhall.Game;

/// <summary>What a stage teaches when it is won.</summary>
[Shared("a stage's window promises what the server gives")]
public static class FirstVictory
{
    // From the level on which rows of sweeps are open a first victory teaches as much as so many of them. Before it the lessons set the pace.
    const uint SweptFrom = 10, AtFirst = 3;

    public static uint Experience(JSCCheckpointCfg row, bool isFirst, uint level) => (uint)row.exp * (isFirst && level >= SweptFrom ? AtFirst : 1);
}
