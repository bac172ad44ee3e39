using Bannerhall.Game;
using Bannerhall.LocalServer;

namespace Bannerhall.ByLot;

/// <summary>What can happen to a player without the doing of the page that he looks at: "happens 0" and so on.</summary>
sealed class Happenings : Feature
{
    public const string Word = "happens", NewLevel = "a level gained";
    public const int ShortlyBeforeFive = 100;
    const uint Some = 60, Much = 200_000;
    const int Zone = 8, Day = 24;

    static readonly uint[] money = [ItemData.GOLD, ItemData.COPPERID, ItemData.POWER, ItemData.ENERGY];

    static readonly (string Name, Action<Player, World> Happens)[] all =
    [
        ("gold spent", static (player, _) => Array.ForEach(money, it => player.Spend(it, player.Count(it)))),
        ("goods taken", static (player, _) =>
        {
            // The bounty's points are never spent: they only end with it.
            foreach (var (item, held) in player.Bag.Where(static it => it.Key != ItemData.BOUNTYPOINTS).ToArray()) player.Pay(((int)item, (int)held));
        }),
        ("goods given", static (player, world) =>
        {
            foreach (var item in player.Bag.Keys.ToArray()) player.Give(item, Some, world);
        }),
        ("gold given", static (player, world) => Array.ForEach(money, it => player.Give(it, Much, world))),
        (NewLevel, static (player, world) => player.Gain((uint)(world.Tables.Find<JSCLeadUpgradeCfg>((int)player.Level)?.damExp ?? 0), world)),
        ("somebody gone", static (player, world) =>
        {
            if (player.AllianceIn(world) is { } alliance
                && alliance.Members.Keys.FirstOrDefault(id => id != player.Id && id != alliance.Leader) is > 0 and var member)
                Membership.Part(member, alliance, world);
            if (player.Social.Friends is not [var friend, ..]) return;
            player.Social.Forget(friend);
            player.Push(new Push12306 { roleID = friend });
        }),
    ];

    /// <summary>What a player does on a page that lies over the one he comes back to, and what may reach him anywhere.</summary>
    public static readonly Range Above = ..5, Anywhere = 5.., All = ..;

    public static string[] Names { get; } = [.. all.Select(static it => it.Name)];

    public override bool Command(Player player, string word, uint[] numbers)
    {
        if (word != Word) return false;
        if (numbers[0] == ShortlyBeforeFive)
        {
            var left = TimeSpan.FromHours(5 - Zone) - DateTimeOffset.FromUnixTimeSeconds(Now).TimeOfDay - TimeSpan.FromSeconds(40);
            while (left < TimeSpan.Zero) left += TimeSpan.FromHours(Day);
            World.Clock.Advance(left);
            player.Push(Snapshot.Of(player, World));
        }
        else all[numbers[0]].Happens(player, World);
        return true;
    }
}
