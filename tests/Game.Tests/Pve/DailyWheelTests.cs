namespace Bannerhall.Game.Tests;

/// <summary>The wheel of the copper challenge.</summary>
public sealed class DailyWheelTests
{
    /// <param name="drawn">What the draws give, in their order.</param>
    [Theory]
    [InlineData(true, new[] { 10 }, 10, 1, 12)]             // the chief, on the last spin alone
    [InlineData(true, new[] { 11, 0, 3 }, 4, 2, 0)]
    [InlineData(false, new[] { 0, 3 }, 4, 2, 0)]
    [InlineData(false, new[] { 0, 2, 5 }, 2, 2, 0)]         // ten times is for chiefs only
    [InlineData(false, new[] { 5, 3, 5 }, 2, 10, 5)]
    [InlineData(false, new[] { 9, 6, 5, 4, 3, 2, 1 }, 1, 17, 9)]
    public void More_enemies_carry_less_copper(bool isLast, int[] drawn, int copper, int enemies, int wave)
    {
        Queue<int> left = new(drawn);
        var ends = new List<int>();
        var spin = DailyTurntableMgr.Roll(isLast, (_, end) =>
        {
            ends.Add(end);
            return left.Dequeue();
        });
        Assert.Equal((copper, enemies, wave), (spin.npcType, spin.npcNum, spin.NumIndex));
        Assert.Empty(left);
        Assert.All(drawn.Zip(ends), static draw => Assert.InRange(draw.First, 0, draw.Second - 1));      // every draw was possible
    }
}
