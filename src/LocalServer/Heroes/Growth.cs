using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Levels, evolution, stars, advances and army ranks: what the tables ask for is taken, and the hero is stronger.</summary>
sealed class Growth : Feature
{
    const int HeroSoul = (int)ItemData.HEROSOUL, Merit = 4000025;

    /// <summary>Books of experience, the largest first.</summary>
    public static readonly uint[] Books = [1140004, 1140003, 1140002, 1140001];

    /// <summary>Raises a hero by some levels, or by as many as the books in the bag are enough for. A thick one may bring more than were asked for.</summary>
    [Route]
    Response10327 Level(Request10327 ask, Player player)
    {
        var (hero, row) = Find(ask.heroID, player);
        var (before, goal, highest) = (hero.Level, hero.Level + ask.upLv, Math.Min(player.Level, (uint)Setting(Config.hero_levels)));
        Refuse.If(hero.Level >= highest, Code.AtItsEnd);
        while (hero.Level < highest && World.Tables.Find<JSCHeroUpgradeCfg>(JSCHeroUpgradeCfg.IdOf(row.heromajor, (int)hero.Level)) is { exp: >= 0 } step)
        {
            if (hero.Exp < step.exp && (hero.Level >= goal || !Read(player, hero, (uint)step.exp - hero.Exp))) break;
            hero.Exp -= (uint)step.exp;
            hero.Level++;
        }
        Refuse.If(hero.Level == before, Code.TooLittle);
        player.HeroChanged(hero.Id, World);
        BattleSouls.Tell(player, hero, World);
        return new() { curExp = hero.Exp, curLv = hero.Level };
    }

    [Route]
    Response10315 Evolve(Request10315 ask, Player player)
    {
        var (hero, _) = Find(ask.heroID, player);
        Refuse.If(hero.Evolved >= Setting(Config.hero_evolve_levels), Code.AtItsEnd);
        var step = World.Tables.Find<JSCHeroEvolveCfg>((int)(hero.Id * 100 + hero.Evolved));
        Refuse.If(step == null || hero.Level < step.openLevel, Code.NeedsMore);
        player.Pay((step!.locationItem_1, step.location_cost_num1), (step.locationItem_2, step.location_cost_num2),
            (step.locationItem_3, step.location_cost_num3),
            (step.locationItem_4, step.location_cost_num4), (step.locationItem_5, step.location_cost_num5));
        hero.Evolved++;
        player.HeroChanged(hero.Id, World);
        return new();
    }

    [Route]
    Response10317 Star(Request10317 ask, Player player)
    {
        var (hero, row) = Find(ask.heroID, player);
        Refuse.If(hero.Stars >= int.Parse(World.SettingText(Config.hero_stars).Split(',')[row.quatilyforshow - 1]), Code.AtItsEnd);
        var stars = World.Tables.Find<JSCHeroStarCfg>((int)hero.Id)!;
        int[] chips = [0, stars.piecenum_1, stars.piecenum_2, stars.piecenum_3, stars.piecenum_4, stars.piecenum_5, stars.piecenum_6, stars.piecenum_7,
            stars.piecenum_8, stars.piecenum_9, stars.piecenum_10, stars.piecenum_11, stars.piecenum_12, stars.piecenum_13];
        player.Pay((stars.piece, chips[hero.Stars]));
        hero.Stars++;
        player.HeroChanged(hero.Id, World);
        player.PushSkills(hero, World);
        if (hero.Stars >= Announcements.FirstStar) World.Announce(Announcements.NewStar, player.Name, row.name, $"{hero.Stars}");
        return new() { evolveLevel = hero.Evolved, starLevel = hero.Stars, intelligence = (uint)row.intelligence };
    }

    [Route]
    void Advance(Request15903 ask, Player player)
    {
        var (hero, row) = Find(ask.heroID, player);
        var next = World.Tables.Find<JSCHeroAdvanceCfg>((int)(hero.Id * 1000 + hero.Advanced + 1));
        Refuse.If(row.intelligence < HeroRules.AdvancedFrom || next == null || hero.Advanced >= next.advance_max, Code.AtItsEnd);
        foreach (var (kind, needed) in NumberList.Ints(next!.need_type).Zip(NumberList.Ints(next.need_value)))
            Refuse.If(needed > (kind switch
            {
                1 => hero.Level,
                2 => hero.Stars,
                3 => hero.Soul,
                4 => hero.BattleSouls.Values.Sum(static level => level),
                _ => needed
            }), Code.NeedsMore);
        player.Pay([.. Items.GetItemList(next.cost_item).Select(static cost => ((int)cost.id, (int)cost.num))]);
        hero.Advanced++;
        player.HeroChanged(hero.Id, World);
    }

    [Route]
    Response15861 Rank(Request15861 ask, Player player)
    {
        var hero = player.Hero(ask.heroID);
        return new() { armyOfficial = hero.Rank, armyLevel = hero.RankLevel };
    }

    /// <summary>A step within the rank, or from its last step the promotion to the next rank.</summary>
    [Route]
    Response15860 RaiseRank(Request15860 ask, Player player)
    {
        var (hero, row) = Find(ask.heroID, player);
        Refuse.If(row.intelligence < HeroRules.RankedFrom, Code.NeedsMore);
        Refuse.If(hero.Rank >= Setting(Config.army_ranks), Code.AtItsEnd);
        var step = World.Tables.Find<JSCArmyOfficialCfg>(row.intelligence * 100 + (int)hero.Rank)!;
        if (hero.RankLevel < Setting(Config.army_levels))
        {
            player.Pay((HeroSoul, step.lvUpNeedSoul));
            hero.RankLevel++;
        }
        else
        {
            player.Pay((HeroSoul, step.higherNeedSoul), (Merit, step.higherNeedTorVanling));
            (hero.Rank, hero.RankLevel) = (hero.Rank + 1, 0);
        }
        player.HeroChanged(hero.Id, World);
        return new();
    }

    /// <summary>Lets a hero read books worth an amount of experience; none when there are not enough.</summary>
    bool Read(Player player, OwnedHero hero, uint missing)
    {
        if (Books.Sum(book => (long)player.Holds(book) * Worth(book)) < missing) return false;
        hero.Exp += player.UseUp(Books, missing, World);
        return true;
    }

    uint Worth(uint book) => (uint)Math.Max(1, World.Tables.Find<JSCItemCfg>((int)book)?.add_value ?? 0);

    (OwnedHero, JSCHerosCfg) Find(uint id, Player player) => (player.Hero(id), World.Tables.Find<JSCHerosCfg>((int)id)!);
}
