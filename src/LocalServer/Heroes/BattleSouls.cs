using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>The battle souls of a hero's type, opened one by one by the hero's level.</summary>
sealed class BattleSouls : Feature
{
    [Route]
    Response10471 Raise(Request10471 ask, Player player)
    {
        var hero = player.Hero(ask.heroID);
        var soul = Of(hero, World).FirstOrDefault(soul => soul.id == ask.zhanhunID);
        Refuse.If(soul == null, Code.NeedsMore);
        var level = hero.BattleSouls.GetValueOrDefault(ask.zhanhunID);
        Refuse.If(level >= soul!.level_limit, Code.AtItsEnd);
        player.Pay(Price(soul, level, World));
        hero.BattleSouls[ask.zhanhunID] = level + 1;
        player.HeroChanged(hero.Id, World);
        player.AchievementsChanged(World);
        player.Push(new Push10472 { heroID = hero.Id, zhanhunList = [new() { id = ask.zhanhunID, level = level + 1 }] });
        return new();
    }

    /// <summary>Tells of those that are open, if any is: from then on the client sees by itself whether one can rise.</summary>
    public static void Tell(Player player, OwnedHero hero, World world)
    {
        if (HeroRecords.Souls(hero, world) is { Length: > 0 } souls) player.Push(new Push10472 { heroID = hero.Id, zhanhunList = souls });
    }

    public static IEnumerable<JSCHeroZhanhunCfg> Of(OwnedHero hero, World world)
    {
        if (world.Tables.Find<JSCHerosCfg>((int)hero.Id) is not { } row || world.Tables.Find<JSCHeroZhanhunManageCfg>(row.heromajor) is not { } souls)
            return [];
        return Enumerable.Range(souls.start, souls.over - souls.start + 1).Select(id => world.Tables.Find<JSCHeroZhanhunCfg>(id)).OfType<JSCHeroZhanhunCfg>()
            .Where(soul => hero.Level >= soul.unlock);
    }

    public static bool CanRaiseOne(Player player, OwnedHero hero, World world) => Of(hero, world).Any(soul =>
        hero.BattleSouls.GetValueOrDefault((uint)soul.id) is var level && level < soul.level_limit
        && Price(soul, level, world).All(cost => player.Holds((uint)cost.Item1) >= cost.Item2));

    static (int, int)[] Price(JSCHeroZhanhunCfg soul, uint level, World world) =>
        world.Tables.Find<JSCHeroZhanhunUpgradeCfg>(soul.begin + (int)level) is { } row ? [(row.item1, row.item_number1), (row.item2, row.item_number2)] : [];
}
