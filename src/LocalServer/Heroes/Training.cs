using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Training rolls changes of the four main attributes; the player keeps those he likes.</summary>
sealed class Training : Feature
{
    const int Attributes = 4, ForGold = 5;

    // How much one training can take and give: attack, body, mind, health.
    static readonly (int Least, int Most)[] rolls = [(-3, 8), (-2, 4), (-2, 4), (-30, 80)];

    [Route]
    Response10319 Tell(Request10319 ask, Player player)
    {
        var hero = player.Hero(ask.heroID);
        var answer = Kept<Response10319>(hero, static (answer, it) => (answer.attack, answer.phy_def, answer.mag_def, answer.hp) = it);
        answer.addAtts = Waiting(hero);
        return answer;
    }

    [Route]
    Response10321 Train(Request10321 ask, Player player) => new() { addAtts = Roll(player, ask.heroID, ask.times, 1, isBetter: false) };

    /// <summary>For gold nothing gets worse.</summary>
    [Route]
    Response10323 TrainForGold(Request10323 ask, Player player) => new() { addAtts = Roll(player, ask.heroID, ask.times, ForGold, isBetter: true) };

    [Route]
    Response10325 Keep(Request10325 ask, Player player)
    {
        var hero = player.Hero(ask.heroID);
        var chosen = (ask.saveArr ?? []).Distinct().ToList();
        Refuse.If(chosen.Exists(place => place >= hero.Results.Length), Code.BadRequest);
        for (var i = 0; i < Attributes; i++)
        {
            var limit = Limit(player, hero, i, World);
            // What is full stays full: nothing is announced for it.
            if (hero.Trained[i] < limit) hero.Trained[i] = Math.Clamp(hero.Trained[i] + chosen.Sum(place => hero.Results[place][i]), 0, limit);
        }
        hero.Results = [];
        player.HeroChanged(hero.Id, World);
        return Kept<Response10325>(hero, static (answer, it) => (answer.attack, answer.phy_def, answer.mag_def, answer.hp) = it);
    }

    public static bool IsFull(Player player, OwnedHero hero, World world) =>
        Enumerable.Range(0, Attributes).All(i => hero.Trained[i] >= Limit(player, hero, i, world));

    TrainingRecord[] Roll(Player player, uint heroId, uint times, int priceRow, bool isBetter)
    {
        const int Most = 10;
        var hero = player.Hero(heroId);
        Refuse.Unless(times is >= 1 and <= Most, Code.BadRequest);
        Refuse.If(IsFull(player, hero, World), Code.AtItsEnd);
        var price = World.Tables.Find<JSCHeroTrainCfg>(priceRow)!;
        player.Pay((price.item, price.itemnum * (int)times), ((int)ItemData.GOLD, price.yuanbao * (int)times));
        hero.TimesTrained += times;
        player.WasTold(hero, World);      // the client counts them by itself
        hero.Results = [.. Enumerable.Range(0, (int)times).Select(_ => rolls.Select(roll => Random.Next(isBetter ? 0 : roll.Least, roll.Most + 1)).ToArray())];
        return Waiting(hero);
    }

    static TrainingRecord[] Waiting(OwnedHero hero) =>
        [.. hero.Results.Select(static it => new TrainingRecord { attack_add = it[0], phy_def_add = it[1], mag_def_add = it[2], hp_add = it[3] })];

    static int Limit(Player player, OwnedHero hero, int attribute, World world)
    {
        var row = world.Tables.Find<JSCHeroTrainCfg>(attribute + 1)!;
        var factor = world.Tables.Find<JSCHerosCfg>((int)hero.Id)?.intelligence >= HeroRules.BestAptitude ? row.limitFactor_SSS : row.limitFactor;
        return Formula.ComputHeroTrainUpperlimit(row.limit, player.Level, factor);
    }

    static T Kept<T>(OwnedHero hero, Action<T, (uint, uint, uint, uint)> fill) where T : new()
    {
        var answer = new T();
        fill(answer, ((uint)hero.Trained[0], (uint)hero.Trained[1], (uint)hero.Trained[2], (uint)hero.Trained[3]));
        return answer;
    }
}
