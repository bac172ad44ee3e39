namespace Bannerhall.Game.Tests;

/// <summary>
/// For tests that fight many battles at once. Unbounded, such a loop takes every shared thread for as long as it lasts, and the
/// games of other tests wait for their files and answers until they give up.
/// </summary>
static class SideBySide
{
    public static readonly ParallelOptions Bounds = new() { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
}
