using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Names and portraits.</summary>
sealed class Roles : Feature
{
    [Route]
    Response10051 Name(Request10051 ask, Player player)
    {
        var name = (ask.newRoleName ?? "").Trim();
        var width = name.Sum(static c => c < 128 && c != '?' ? 1 : 2);
        Refuse.If(width is < NameRules.Shortest or > NameRules.Longest || name.Any(IsSign), Code.BadRoleName);
        if (name == player.Name) return new() { newRoleName = name };      // nothing is paid for nothing
        Refuse.If(World.Players.Names.TryGetValue(name, out var owner) && owner != player.Id, Code.RoleNameTaken);
        Refuse.If(World.Robots.IsNamed(name), Code.RoleNameTaken);
        if (player.NameTimes >= NameRules.Free) player.Spend(ItemData.GOLD, NameRules.Price);
        World.Players.Rename(player, name);
        player.NameTimes++;
        return new() { newRoleName = name };
    }

    /// <summary>Names stand in texts where these colour words and break lines.</summary>
    public static bool IsSign(char c) => char.IsControl(c) || c is '[' or ']' or '\\';

    [Route]
    Response10059 CountNames(Request10059 ask, Player player) => new() { setRoleNameTimes = player.NameTimes };

    [Route]
    void ChangeIcon(Request10053 ask, Player player)
    {
        Refuse.Unless(player.Heroes.Keys.Any(hero => World.Tables.Find<JSCHerosCfg>((int)hero)?.largeIcon == ask.newRoleIcon), Code.BadRequest);
        player.Icon = ask.newRoleIcon;
    }

    /// <summary>Clients name some groups that no table has.</summary>
    [Route]
    void SaveGuide(Request10055 ask, Player player)
    {
        const int most = 1000;
        if (player.GuideGroups.Contains(ask.guideID)) return;
        Refuse.Unless(player.GuideGroups.Count < most, Code.BadRequest);
        player.GuideGroups.Add(ask.guideID);
    }
}

static partial class Code
{
    public const uint RoleNameTaken = 10021;
    public const uint BadRoleName = 10022;
}
