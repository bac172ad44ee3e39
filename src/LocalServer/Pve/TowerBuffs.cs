using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Buffs for stars: at the beginning of every page, and afterwards for the pages that a sweep has passed.</summary>
sealed class TowerBuffs : Feature
{
    const int Offered = 3;

    /// <summary>What wins fights, the best first. Whoever lets the server choose gets these before anything else.</summary>
    static readonly string[] winning = ["attack", "damage_bonus", "hp", "damage_reduce", "crit"];

    /// <summary>One of each price, each for another attribute.</summary>
    [Route]
    Response12009 Show(Request12009 ask, Player player)
    {
        var tower = player.Tower;
        if (tower.Offer.Length == 0) tower.Offer = Draw();
        return new() { buffData = [.. tower.Offer.Select(static buff => new Response12009.BuffData { buffID = buff, buffCount = 1 })] };
    }

    [Route]
    Response12007 BuyOne(Request12007 ask, Player player)
    {
        Refuse.If(player.Tower.HasChosenBuffs, Code.NothingToClaim);
        Buy([ask.buffId], player.Tower);
        player.Tower.Offer = [.. player.Tower.Offer.Where(buff => buff != ask.buffId)];
        player.Tell(player.Tower);
        return new() { buffId = ask.buffId };
    }

    /// <summary>A choice that the server has made already comes here once more; it is not paid for twice.</summary>
    [Route]
    void BuyWhileClimbing(Request12019 ask, Player player)
    {
        if (player.Tower.HasChosenBuffs) return;
        Choose(ask.buffIDs ?? [], isAfterSweep: false, player);
        player.Tell(player.Tower);
    }

    [Route]
    void BuyAfterSweep(Request12025 ask, Player player)
    {
        Choose(ask.buffIDs ?? [], isAfterSweep: true, player);
        player.Tell(player.Tower);
    }

    /// <summary>Adds to what the player has picked whatever his stars still pay for; after a sweep on all pages that it passed.</summary>
    [Route]
    void ChooseForPlayer(Request12031 ask, Player player)
    {
        var (tower, isAfterSweep) = (player.Tower, ask.isSweep != 0);
        Choose(AddAffordable(ask.buffIDs ?? [], tower), isAfterSweep, player);
        while (isAfterSweep && tower.ChoicesLeft > 0)
        {
            tower.Offer = Draw(onlyWinning: true);
            Choose(AddAffordable([], tower), isAfterSweep, player);
        }
        player.Tell(tower);
    }

    /// <summary>What wins fights first, as long as the stars last.</summary>
    uint[] AddAffordable(uint[] picked, TowerState tower)
    {
        var all = picked.ToList();
        var left = (long)tower.Stars - picked.Sum(Price);
        foreach (var buff in tower.Offer.Except(picked).OrderBy(Rank).ThenByDescending(Price))
        {
            if (Price(buff) > left) continue;
            all.Add(buff);
            left -= Price(buff);
        }
        return [.. all];
    }

    public static bool CanAffordAny(TowerState tower, World world) => world.Tables.All<JSCTowerbuffCfg>().Values.Any(buff => buff.cost <= tower.Stars);

    void Choose(uint[] buffs, bool isAfterSweep, Player player)
    {
        var tower = player.Tower;
        Refuse.If(isAfterSweep ? tower.ChoicesLeft == 0 : tower.HasChosenBuffs, Code.NothingToClaim);
        Buy(buffs, tower);
        if (isAfterSweep) tower.ChoicesLeft--;
        else tower.HasChosenBuffs = true;
        tower.Offer = [];
        if (!CanAffordAny(tower, World)) tower.ChoicesLeft = 0;
    }

    void Buy(uint[] buffs, TowerState tower)
    {
        Refuse.If(buffs.Distinct().Count() != buffs.Length || buffs.Except(tower.Offer).Any(), Code.BadRequest);
        var price = buffs.Sum(Price);
        Refuse.If(price > tower.Stars, Code.TooLittle);
        tower.Stars -= (uint)price;
        foreach (var buff in buffs) tower.Buffs[buff] = tower.Buffs.GetValueOrDefault(buff) + 1;
    }

    int Rank(uint buff) => Array.IndexOf(winning, World.Tables.Find<JSCTowerbuffCfg>((int)buff)?.buff1) is >= 0 and var place ? place : winning.Length;

    uint[] Draw(bool onlyWinning = false)
    {
        List<JSCTowerbuffCfg> drawn = [];
        foreach (var level in World.Tables.All<JSCTowerbuffCfg>().Values.GroupBy(static buff => buff.level).OrderBy(static level => level.Key).Take(Offered))
        {
            var open = level.Where(buff => !drawn.Exists(other => other.buff1 == buff.buff1) && (!onlyWinning || winning.Contains(buff.buff1))).ToArray();
            if (open.Length > 0) drawn.Add(open[Random.Next(open.Length)]);
        }
        return [.. drawn.Select(static buff => (uint)buff.id)];
    }

    long Price(uint buff) => World.Tables.Find<JSCTowerbuffCfg>((int)buff)?.cost ?? 0;
}
