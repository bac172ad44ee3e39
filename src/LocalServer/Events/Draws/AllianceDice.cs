using Bannerhall.Game;

namespace Bannerhall.LocalServer;

public sealed class DiceState
{
    public uint Rolls { get; set; }
    public uint FreeRerolls { get; set; }
    public uint PaidRerolls { get; set; }

    /// <summary>Sixes that wait to be claimed; -1 for none.</summary>
    public int Sixes { get; set; } = Response12217.RoleRollData.Nothing;

    public uint Best { get; set; }
    public uint BestTimes { get; set; }
}

/// <summary>Which member's dice were the best of an alliance.</summary>
public sealed record BestDice(string Name = "", uint Sixes = 0, uint Times = 0);

partial class Player
{
    public DiceState Dice { get; set; } = new();
}

/// <summary>The alliance's dice: a few rolls a day, free rerolls for VIPs, further ones for gold.</summary>
sealed class AllianceDice : Feature
{
    const int Reroll = 10001, MostPriced = 100, ChanceOfRobot = 20;

    // A result that was not claimed stays.
    public override void BeginDay(Player player) => (player.Dice.Rolls, player.Dice.FreeRerolls, player.Dice.PaidRerolls) = (0, 0, 0);

    [Route]
    Response12217 Show(Request12217 ask, Player player)
    {
        var state = player.Dice;
        return new()
        {
            unionBestData = BestOf(player),
            roleRollData = new()
            {
                rollNum = state.Rolls, freeChangeNum = state.FreeRerolls, costChangeNum = state.PaidRerolls, bestWinNum = state.Best,
                bestWinTimes = state.BestTimes, rollResult = state.Sixes,
            },
        };
    }

    [Route]
    Response12219 Roll(Request12219 ask, Player player)
    {
        var state = player.Dice;
        Refuse.If(state.Sixes >= 0 || state.Rolls >= player.VipRow(World).rollchance, Code.TooLittle);
        state.Rolls++;
        return new() { rollResult = state.Sixes = Sixes(DiceIn(World), World) };
    }

    [Route]
    Response12221 RollAgain(Request12221 ask, Player player)
    {
        var state = player.Dice;
        Refuse.If(state.Sixes < 0 || ask.reRollNum == 0 || ask.reRollNum != DiceIn(World) - state.Sixes, Code.BadRequest);
        if (state.FreeRerolls < player.VipRow(World).rollchangechance) state.FreeRerolls++;
        else player.Spend(ItemData.GOLD, (uint)player.PriceOf(Reroll, (int)Math.Min(++state.PaidRerolls, MostPriced), World).curPrice_1);
        var more = Sixes((int)ask.reRollNum, World);
        state.Sixes += more;
        return new() { changeResult = more };
    }

    [Route]
    Response12223 Claim(Request12223 ask, Player player)
    {
        var state = player.Dice;
        Refuse.If(state.Sixes < 0, Code.NothingToClaim);
        var (sixes, row) = ((uint)state.Sixes, World.Tables.Find<JSCIwantveriveCfg>(state.Sixes)!);
        state.Sixes = Response12217.RoleRollData.Nothing;
        (state.Best, state.BestTimes) = sixes > state.Best ? (sixes, 1) : (state.Best, state.BestTimes + (sixes == state.Best ? 1u : 0));
        if (player.AllianceIn(World) is { } own) Note(new(player.Name, state.Best, state.BestTimes), own);
        return new()
        {
            unionBestData = BestOf(player),
            itemList = player.Reward(World, (row.getitem1_id, row.getitem1_num), (row.getitem2_id, row.getitem2_num), (row.getitem3_id, row.getitem3_num),
                (row.getitem4_id, row.getitem4_num)),
        };
    }

    /// <summary>Now and then a member whom nobody plays rolls, too.</summary>
    public static void Visit(Alliance alliance, World world)
    {
        if ((alliance.BestDice.Name == "" || world.Random.Next(ChanceOfRobot) == 0) && AllianceLife.Somebody(alliance, world) is { } robot)
            Note(new(robot.Name, (uint)Math.Max(1, Sixes(DiceIn(world), world)), 1), alliance);
    }

    static void Note(BestDice rolled, Alliance alliance)
    {
        if (rolled.Sixes > 0 && (rolled.Sixes, rolled.Times).CompareTo((alliance.BestDice.Sixes, alliance.BestDice.Times)) > 0) alliance.BestDice = rolled;
    }

    static int DiceIn(World world) => world.Setting(Config.dice);
    static int Sixes(int dice, World world) => Enumerable.Range(0, dice).Count(_ => world.Random.Next(6) == 0);

    Response12217.UnionBestData BestOf(Player player)
    {
        var own = player.AllianceIn(World);
        if (own is { BestDice.Name: "" }) Visit(own, World);
        var best = own?.BestDice ?? new();
        return new() { bestName = best.Name, bestWinNum = best.Sixes, bestWinTimes = best.Times };
    }
}
