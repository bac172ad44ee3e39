using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Everything about a player, as the client takes it after a sign-in.</summary>
static class Snapshot
{
    public static Push10002 Of(Player player, World world) => new()
    {
        roleID = player.Id, name = player.Name, icon = player.Icon,
        lv = player.Level, exp = player.Exp, power = player.Power,
        gold = player.Gold, copper = player.Copper, energy = player.Stamina, vigour = player.Energy,
        skillPoint = player.Count(ItemData.SKILLPOINT), activeness = player.Count(ItemData.ACTIVEVALUE),
        trigramNote = player.Count(ItemData.TRIGTAMNOTE), feat = player.Count(ItemData.EXPLOIT), arenaHonor = player.Count(ItemData.HONOR),
        contribute = player.Count(ItemData.CONTRIBUTE), fightSalary = player.Count(ItemData.SALARY), petElites = player.Count(ItemData.PETRESOLVE), heroSoul = player.Count(ItemData.HEROSOUL),
        heavenElites = player.Count(ItemData.GODEQUIPBEST),
        fightingList = [.. player.Lineup.Select(static (hero, place) => new Push10002.Fighting { location = (uint)place + 1, heroID = hero })],
        unionName = "", doubleGoldRecord = "", worldChatId = "", unionChatId = "", campChatId = "",
        createTime = (uint)player.CreatedAt, lastLoginTime = (uint)player.LastLoginAt, allLoginDays = player.LoginDays,
        isFirstLogin = player.LoginDays <= 1 ? 1u : 0u,
        roleLoginTime = (uint)world.Clock.Now, serverStartTime = (uint)world.OpenedAt,
    };
}
