using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What follows the sign-in itself, which the session answers because there is no player yet.</summary>
sealed class SignIn : Feature
{
    public const string Route = "10001", Entry = "10003";

    [Route]
    Response10003 Enter(Request10003 ask, Player player)
    {
        // His day would begin, and all that the last one owes him would be worth nothing.
        if (World.Tables.All<JSCInitializeCfg>().Count == 0) throw new InvalidOperationException("the server was started without its tables");
        if (player.CreatedAt == 0) Begin(player);
        if (GameDay.Midnight(player.LastLoginAt) != GameDay.Midnight(Now)) player.LoginDays++;
        player.Recover(World);
        player.RecoverSkillPoints(World);
        player.RiseInVip(World);
        player.PrepareHeroes(World);
        player.FindAlliance(World);
        player.Push(Snapshot.Of(player, World));
        player.Push(player.BagRecord());
        player.Push(player.Counters());
        player.Push(new Push10054 { guideProgress = [.. player.GuideGroups] });
        player.ShowCampaign(World);
        player.Push(new Push10902 { missionList = player.ShowTasks(World) });
        player.Did(Deed.SignedIn, World);
        World.Routes.DoEach(nameof(Feature.Greet), player, feature => feature.Greet(player));
        player.LastLoginAt = Now;
        return new();
    }

    void Begin(Player player)
    {
        player.CreatedAt = player.StaminaAt = player.EnergyAt = player.SkillPointAt = Now;
        player.PackBag();
        if (World.Tables.Find<JSCInitializeCfg>(1) is not { } start) return;
        player.Level = Math.Max(player.Level, (uint)start.lv);
        player.Icon = start.icon;
        foreach (var (currency, amount) in new[]
        {
            (ItemData.POWER, start.energy), (ItemData.ENERGY, start.vigour), (ItemData.COPPERID, start.copper), (ItemData.GOLD, start.gold),
            (ItemData.SKILLPOINT, start.skillPoint),
        })
            if (player.Count(currency) == 0) player.Wealth[currency] = (uint)amount;
    }
}
