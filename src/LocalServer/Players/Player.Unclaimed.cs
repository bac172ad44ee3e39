using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

// What was earned and not fetched in time isn't lost: it comes by letter.
partial class Player
{
    const int UnclaimedLetter = 13;

    [JsonIgnore] readonly List<(uint Item, uint Count)> unclaimed = [];

    /// <summary>Features call it before they forget what was earned: in their BeginDay, after which one letter brings everything.</summary>
    internal void KeepUnclaimed(IEnumerable<(int Item, int Count)> earned) =>
        unclaimed.AddRange(earned.Where(static it => it is { Item: > 0, Count: > 0 }).Select(static it => ((uint)it.Item, (uint)it.Count)));

    /// <summary>The same for what is in boxes that could have been opened. The bounty's points belong to their day.</summary>
    internal void KeepUnclaimed(IEnumerable<uint> boxes, World world) => KeepUnclaimed(boxes.Where(box => !OpenedBoxes.Contains(box))
        .SelectMany(box => world.Tables.Find<JSCSpecialBoxCfg>((int)box)?.Contents ?? [])
        .Where(static item => item.id != ItemData.BOUNTYPOINTS).Select(static item => ((int)item.id, (int)item.num)));

    internal void SendUnclaimed(World world)
    {
        if (unclaimed.Count == 0) return;
        Send(world, UnclaimedLetter, [.. unclaimed]);
        unclaimed.Clear();
    }
}
