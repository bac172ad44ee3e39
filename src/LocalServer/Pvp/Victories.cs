namespace Bannerhall.LocalServer;

/// <summary>Clients fight the battles against other players and report who has won.</summary>
static class Victories
{
    const double HopelessShare = 0.2;

    /// <summary>Nobody wins against five times his power: such a report isn't believed.</summary>
    public static bool IsImpossible(uint power, uint against) => power < against * HopelessShare;
}
