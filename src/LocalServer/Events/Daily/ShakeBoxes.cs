using Bannerhall.Game;

namespace Bannerhall.LocalServer;

partial class Player
{
    /// <summary>When the last box was shaken out.</summary>
    public long ShookAt { get; set; }
}

/// <summary>Six boxes in each period of the day, of which a player opens one.</summary>
sealed class ShakeBoxes : Feature
{
    const uint NotNow = 1, Allowed = 2;
    const double Doubles = 0.2;

    static uint[] Colors => [.. Enum.GetValues<EShakeBoxCorlor>().Where(static color => color != EShakeBoxCorlor.none).Select(static color => (uint)color)];

    // Clients take the boxes away when the period of the time told here ends: for those who may open one, that is the present period.
    [Route]
    Response13801 Show(Request13801 ask, Player player)
    {
        var boxes = Colors;
        Random.Shuffle(boxes);
        return new() { canShake = MayOpen(player) ? Allowed : NotNow, boxList = boxes, lastShakeTime = (uint)Now };
    }

    [Route]
    Response13803 Open(Request13803 ask, Player player)
    {
        Refuse.Unless(MayOpen(player), Code.NothingToClaim);
        Refuse.Unless(Colors.Contains(ask.color), Code.BadRequest);
        player.ShookAt = Now;
        var rows = World.Tables.All<JSCShakeCfg>().Values.ToList();
        var (row, isDouble) = (rows[Random.Next(rows.Count)], Random.NextDouble() < Doubles);
        return new() { doublePrize = isDouble ? 1u : 0, itemList = player.Reward(World, (row.itemId, isDouble ? row.times * 2 : row.times)) };
    }

    bool MayOpen(Player player) => player.ShookAt < ShakeRules.PeriodOf(Now).Begins && !ShakeRules.IsBreak(Now);
}
