namespace Bannerhall.Game.Tests;

/// <summary>Which functions are open to a player.</summary>
public sealed class FunctionDataTests : GameTest
{
    const int Function = 2;      // the arena's row is changed for each case

    public FunctionDataTests() => TestTables.Load();

    static FunctionData Functions => ZORUR.GameDataMgr.functionData;

    [Theory]
    //          closed any    level union vip   player: level, vip
    [InlineData(true, false, 0, 0, 0, 99, 15, false)]
    [InlineData(false, false, 0, 0, 0, 1, 0, true)]
    [InlineData(false, false, 20, 0, 3, 25, 2, false)]
    [InlineData(false, false, 20, 0, 3, 25, 3, true)]
    [InlineData(false, false, -1, 0, 0, 1, 0, true)]
    [InlineData(false, true, 30, 0, 5, 12, 5, true)]
    [InlineData(false, true, 30, 0, 5, 12, 4, false)]
    [InlineData(false, true, 30, -1, 0, 12, 4, false)]
    public void Levels_open_functions(bool isClosed, bool isAny, int level, int union, int vip, uint playerLevel, uint playerVip, bool isOpen)
    {
        var row = CfgMgr.Instance.GetFunctionCfg(Function)!;
        (row.isClose, row.isAndOr, row.level, row.unionlv, row.VipLv) = (isClosed ? 1 : 0, isAny, level, union, vip);
        var player = Mirror;
        (player.Level, player.VipLevel) = (playerLevel, playerVip);
        Assert.Equal(isOpen, Functions.IsOpenArena());
    }

    [Fact]
    public void What_has_no_row_is_open() => Assert.True(Functions.IsOpenFunction(987654) && Functions.IsOpenGameSpeed(1.5f));
}
