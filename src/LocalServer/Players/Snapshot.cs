using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Everything about a player, as the client takes it after a sign-in.</summary>
static class Snapshot
{
    const uint OffersMembership = 20;      // the player level from which the city has its button

    public static Push10002 Of(Player player, World world) => new()
    {
        roleID = player.Id, name = player.Name, icon = player.Icon, fightNation = player.Office.Country, fightOfficeType = player.OfficeRank,
        lv = player.Level, exp = player.Exp, power = player.Power,
        titleID = player.Titles.Worn, vipLv = player.VipLevel, creditGoldNum = player.Credit, creditGoldReal = player.Vip.Paid,
        creditTimes = player.Vip.Payments,
        firstRechargeTime = (uint)player.Vip.FirstAt, lastRechargeTime = (uint)player.Vip.LastAt, firstRechargeGift = player.HasFirstGifts(world) ? 2u : 0,
        gold = player.Gold, copper = player.Copper, energy = player.Stamina, vigour = player.Energy,
        skillPoint = player.Count(ItemData.SKILLPOINT), activeness = player.Count(ItemData.ACTIVEVALUE),
        trigramNote = player.Count(ItemData.TRIGTAMNOTE), feat = player.Count(ItemData.EXPLOIT), arenaHonor = player.Count(ItemData.HONOR),
        contribute = player.Count(ItemData.CONTRIBUTE), fightSalary = player.Count(ItemData.SALARY), petElites = player.Count(ItemData.PETRESOLVE),
        heroSoul = player.Count(ItemData.HEROSOUL),
        isActivate = player.Level >= OffersMembership ? 1u : 0,
        heavenElites = player.Count(ItemData.GODEQUIPBEST),
        snatchProtect = player.TruceLeft(world), receiveFriendGift = player.Social.TakenToday, dailyChatCount = Chats.LeftToWorld(player, world),
        dailyPrivateChatCount = Chats.LeftPrivate(player, world),
        fightingList = [.. player.Lineup.Select(static (hero, place) => new Push10002.Fighting { location = (uint)place + 1, heroID = hero })],
        unionID = player.AllianceIn(world)?.Id ?? 0, unionName = player.AllianceIn(world)?.Name ?? "",
        doubleGoldRecord = string.Join(';', player.Vip.Doubled.Select(static tier => $"{tier.Key}:{tier.Value}")), worldChatId = "",
        unionChatId = player.AllianceIn(world)?.VoiceGroup ?? "", campChatId = "",
        createTime = (uint)player.CreatedAt, accountTime = (uint)player.CreatedAt, lastLoginTime = (uint)player.LastLoginAt, allLoginDays = player.LoginDays,
        isFirstLogin = player.LoginDays <= 1 ? 1u : 0u,
        roleLoginTime = (uint)world.Clock.Now, serverStartTime = (uint)world.OpenedAt,
    };
}
