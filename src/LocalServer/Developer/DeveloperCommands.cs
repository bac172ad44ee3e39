using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>
/// Lines that bring a player further than he has played, from the game's console and from play scripts:
/// <code>
/// level 60      hero 1001      items 100 (of all that lie in the bag)      item 1140001 50      stage 1016 (and all before it)      name 云雀      hours 24
/// (later)      time 1204 (when it is 12:04 next)
/// guide 9998 (the tutorial is done, the opening battle too)      lineup 30 1001 2001 (these heroes fight, at this level)      stars 10 (all who fight)
/// </code>
/// Features understand more, see <see cref="Feature.Command"/>.
/// </summary>
public sealed class DeveloperCommands : Feature
{
    [Route]
    void Take(Request11101 ask, Player player)
    {
        // An order is no command: where no channel takes payments, clients send them on this route.
        if (!VipDesk.Sell(ask.commands ?? "", player, World)) Refuse.Unless(World.AllowsCommands && Run(World, player, ask.commands ?? ""), Code.BadRequest);
    }

    /// <returns>False when the line can't be understood.</returns>
    public static bool Run(World world, Player player, string line)
    {
        var words = Spoken(line).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 2) return false;
        if (words[0] == "name")
        {
            world.Players.Rename(player, words[1]);
            return true;
        }
        if (!uint.TryParse(words[1], out var number)) return false;
        var count = words.Length > 2 && uint.TryParse(words[2], out var given) ? given : 1;
        player.PrepareHeroes(world);
        switch (words[0])
        {
            case "level":
                player.Level = Within(number, world.Tables.All<JSCLeadUpgradeCfg>().Count);
                player.Exp = 0;
                player.Gain(0, world);
                return true;
            case "hero": player.Join(number, count, world); return true;
            case "item": player.Give(number, count, world); return true;
            case "items":
                foreach (var row in world.Tables.All<JSCItemCfg>().Values.Where(static row => row.bag_type > 0)) player.Give((uint)row.id, number, world);
                return true;
            case "stage":
                // Numbers don't tell: a stage that was added later may have any place on the road.
                HashSet<int> passed = [];
                for (var before = new Stack<int>([(int)number]); before.TryPop(out var id);)
                {
                    if (world.Tables.Find<JSCCheckpointCfg>(id) is not { } row || !passed.Add(id)) continue;
                    player.Stages[(uint)id] = new StageRecord { IsPassed = true, Stars = 3, Goals = 7 };
                    before.Push(row.need_checkpoint_id);
                    before.Push(row.need_normal_checkpoint_id);
                }
                player.PushStages(player.Stages.Keys.Concat(player.OpenStages(world)).Distinct());
                return true;
            case "guide":
                const uint everything = 9998, openingBattle = 999999;
                player.GuideGroups.Add(number);
                if (number == everything) player.GuideGroups.Add(openingBattle);
                return true;
            case "lineup": return LineUp(world, player, number, [.. words.Skip(2).Select(uint.Parse)]);
            case "stars":
                foreach (var hero in player.Lineup.Where(static id => id > 0).Select(static id => (uint)id))
                {
                    player.Heroes[hero].Stars = number;
                    player.HeroChanged(hero, world);
                }
                return true;
            case "hours": world.Clock.Advance(TimeSpan.FromHours(number)); return true;
            case "time":
                const int zone = 8;
                var left = new TimeSpan((int)number / 100 - zone, (int)number % 100, 0) - DateTimeOffset.FromUnixTimeSeconds(world.Clock.Now).TimeOfDay;
                while (left < TimeSpan.Zero) left += TimeSpan.FromDays(1);      // two days, early in the morning
                world.Clock.Advance(left);
                return true;
            default:
                uint[] numbers = [.. words.Skip(1).Select(static word => uint.TryParse(word, out var value) ? value : 0)];
                return world.Features.Any(feature => feature.Command(player, words[0], numbers));
        }
    }

    /// <summary>The console's own short forms: "801_lv_70" is a level, "803_1140001_7" seven of an item, "809_items" some of each.</summary>
    static string Spoken(string line) => line.Split('_') switch
    {
        ["801", "lv", var level] => $"level {level}",
        ["809", "items"] => "items 100",
        ["803", var item, var count] => $"item {item} {count}",
        _ => line,
    };

    static uint Within(uint level, int highest) => Math.Clamp(level, 1, (uint)highest);

    static bool LineUp(World world, Player player, uint level, uint[] heroes)
    {
        level = Within(level, world.Tables.All<JSCHeroUpgradeCfg>().Values.Max(static row => row.level));
        player.OpenPlaces(world);
        for (var i = 0; i < player.Lineup.Length; i++)
            if (player.Lineup[i] > 0) player.Lineup[i] = 0;
        foreach (var hero in heroes)
        {
            if (!player.Heroes.ContainsKey(hero)) player.Join(hero, 1, world);
            if (Array.IndexOf(player.Lineup, 0) is var place and >= 0) player.Lineup[place] = (int)hero;
            player.Heroes[hero].Level = level;
            player.HeroChanged(hero, world);
        }
        player.Push(Snapshot.Of(player, world));      // who fights has no news of its own
        return true;
    }

    /// <summary>The same for a player who has not signed in yet; his account is made when there is none.</summary>
    public static bool Run(Server server, string account, string password, string line)
    {
        var id = (server.Accounts.Find(account) ?? server.Accounts.Register(account, password)!).Id;
        lock (server.World.Gate)
        {
            return Run(server.World, server.World.Players.GetHimself(id), line);
        }
    }
}
