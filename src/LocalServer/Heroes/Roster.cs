using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Who has joined, who stands in the line-up, and how others see it.</summary>
sealed class Roster : Feature
{
    [Route]
    Response10329 AllHeroes(Request10329 ask, Player player)
    {
        player.UpdateHeroes(World);
        foreach (var hero in player.Heroes.Values)
        {
            player.WasTold(hero, World);
            BattleSouls.Tell(player, hero, World);
        }
        return new() { heroList = [.. player.Heroes.Values.Select(hero => HeroRecords.Online(player, hero, World))] };
    }

    [Route]
    Response10301 ShortList(Request10301 ask, Player player) =>
        new() { heroInfoList = [.. player.Heroes.Values.Select(hero => HeroRecords.Short(player, hero, World))] };

    [Route]
    Response10303 Whole(Request10303 ask, Player player)
    {
        var hero = player.Hero(ask.heroID);
        HeroWorth.Update(player, hero, World);
        return HeroRecords.Whole(player, hero, World);
    }

    /// <summary>The client names only who is placed; everybody else is free. Whoever leads must be there.</summary>
    [Route]
    Response10305 SetLineup(Request10305 ask, Player player)
    {
        var placed = (ask.fightingList ?? []).Where(static place => place.heroID > 0).ToList();
        Refuse.Unless(placed.Exists(static place => place.location == 1), Code.BadRequest);
        Refuse.Unless(placed.TrueForAll(place => place.location >= 1 && place.location <= player.Lineup.Length && player.Lineup[place.location - 1] >= 0
            && player.Heroes.ContainsKey((uint)place.heroID)), Code.BadRequest);
        Refuse.If(placed.DistinctBy(static place => place.heroID).Count() != placed.Count
            || placed.DistinctBy(static place => place.location).Count() != placed.Count, Code.BadRequest);

        var before = player.Lineup.ToArray();
        for (var i = 0; i < player.Lineup.Length; i++) player.Lineup[i] = Math.Min(player.Lineup[i], 0);
        foreach (var place in placed) player.Lineup[place.location - 1] = place.heroID;
        for (var i = 0; i < before.Length; i++)
            if (before[i] > 0 && player.Lineup[i] > 0 && player.StateOf((uint)before[i]) > player.StateOf((uint)player.Lineup[i]))
                HandOver((uint)before[i], (uint)player.Lineup[i], player);
        player.LineupChanged();
        return new() { fightingList = [.. Places(player)] };
    }

    /// <summary>Whoever takes the place of somebody who steps back, and comes with nothing, takes over his equipment.</summary>
    void HandOver(uint from, uint to, Player player)
    {
        if (player.WornBy(to).Any()) return;
        foreach (var piece in player.WornBy(from).ToList()) player.PutOn(piece, player.Hero(to), null, World);
    }

    [Route]
    Response10335 BuyPlace(Request10335 ask, Player player)
    {
        var row = World.Tables.Find<JSCHeroEmbattleCfg>((int)ask.location);
        Refuse.Unless(row is { is_open: true } && ask.location <= player.Lineup.Length && player.Lineup[ask.location - 1] < 0, Code.BadRequest);
        Refuse.If(player.Level < row!.level, Code.NeedsMore);
        player.Pay(((int)ItemData.GOLD, row.costGold));
        player.Lineup[ask.location - 1] = 0;
        return new();
    }

    [Route]
    void Compose(Request10331 ask, Player player)
    {
        var row = World.Tables.Find<JSCHerosCfg>((int)ask.heroID);
        Refuse.If(row is not { unadd: not 0 } || player.Heroes.ContainsKey(ask.heroID), Code.BadRequest);
        player.Pay((row!.next_ship, row.piece_call));
        player.Join(ask.heroID, 1, World);
    }

    static IEnumerable<FightingRecord> Places(Player player) =>
        player.Lineup.Select(static (hero, i) => new FightingRecord { location = (uint)i + 1, heroID = hero });
}
