using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Takes divine weapons, chips and heroes back, and returns what they are worth.</summary>
sealed class Recovery : Feature
{
    const int Price = 50, StepsOfRank = 10, PillsPerTraining = 5;
    const uint Merit = 4000025, Ascension = 4000029;

    static readonly uint[] books = [1140004, 1140003, 1140002, 1140001];      // the largest first

    [Route(10411)]
    Response10411 Weapons(Request10411 ask, Player player)
    {
        var weapons = (ask.heavenIDs ?? []).GroupBy(static id => id).ToDictionary(static same => same.Key, static same => same.Count());
        Refuse.If(weapons.Count == 0 || weapons.Keys.Any(id => Item(id) is not { type: (int)PROP_TYPE.PT_GODEQUIP }), Code.BadRequest);
        player.Pay([.. weapons.Select(static weapon => ((int)weapon.Key, weapon.Value))]);
        var worth = (uint)weapons.Sum(weapon => Item(weapon.Key)!.add_value * weapon.Value);
        player.Give(ItemData.GODEQUIPBEST, worth, World);
        return new() { heavenElites = worth };
    }

    [Route(15862)]
    Response15862 Chips(Request15862 ask, Player player)
    {
        Refuse.If(ask.chipNum is 0 or > int.MaxValue || Item(ask.chipId) is not { type: (int)PROP_TYPE.PT_HERO_CHIP }, Code.BadRequest);
        var hero = World.Tables.Find<JSCHerosCfg>(Item(ask.chipId)!.hero_id);
        player.Pay(((int)ask.chipId, (int)ask.chipNum));
        var souls = (uint)(hero?.desolveSoul_num ?? 0) * ask.chipNum;
        player.Give(ItemData.HEROSOUL, souls, World);
        return new() { id = ItemData.HEROSOUL, num = souls };
    }

    /// <summary>A hero keeps his stars and loses everything else that was spent on him.</summary>
    [Route(10043)]
    Response10043 Hero(Request10043 ask, Player player)
    {
        var hero = player.Hero(ask.heroID);
        Refuse.If(player.StateOf(hero.Id) != HERO_STATE.HS_FREE, Code.BadRequest);
        player.Pay(((int)ItemData.GOLD, Price));
        Dictionary<uint, long> returned = [];
        CountGrowth(hero, returned);
        CountRank(hero, returned);
        var copper = (uint)returned.GetValueOrDefault(ItemData.COPPERID);
        player.Heroes[hero.Id] = new OwnedHero { Id = hero.Id, Stars = hero.Stars };
        player.HeroChanged(hero.Id, World);
        player.PushSkills(player.Heroes[hero.Id], World);
        foreach (var (item, count) in returned) player.Give(item, (uint)count, World);
        return new()
        {
            addCopper = copper,
            itemList = [.. returned.Where(static it => it.Key != ItemData.COPPERID && it.Value > 0).Select(static it => new ItemRecord { itemID = it.Key, itemNum = (uint)it.Value })],
        };
    }

    void CountGrowth(OwnedHero hero, Dictionary<uint, long> returned)
    {
        var row = World.Tables.Find<JSCHerosCfg>((int)hero.Id)!;
        foreach (var (skill, level) in hero.Skills)
            for (var i = 1; i < level; i++) Count(ItemData.COPPERID, World.Tables.Find<JSCSkillUpgradeCfg>(World.Tables.Find<JSCSkillCfg>((int)skill)!.upgrade_begin + i - 1)?.copper ?? 0);
        Count((uint)(World.Tables.Find<JSCHeroTrainCfg>(1)?.item ?? 0), hero.TimesTrained * PillsPerTraining);
        for (var step = 1; step < hero.Evolved; step++)
        {
            if (World.Tables.Find<JSCHeroEvolveCfg>((int)hero.Id * 100 + step) is not { } cost) continue;
            Count((uint)cost.locationItem_1, cost.location_cost_num1);
            Count((uint)cost.locationItem_2, cost.location_cost_num2);
            Count((uint)cost.locationItem_3, cost.location_cost_num3);
            Count((uint)cost.locationItem_4, cost.location_cost_num4);
            Count((uint)cost.locationItem_5, cost.location_cost_num5);
        }
        long exp = hero.Exp;
        for (var level = 1; level < hero.Level; level++) exp += World.Tables.Find<JSCHeroUpgradeCfg>(level + row.heromajor * 100 - 100)?.exp ?? 0;
        foreach (var book in books)
        {
            var worth = Math.Max(1, Item(book)?.add_value ?? 1);
            Count(book, exp / worth);
            exp %= worth;
        }
        foreach (var soul in BattleSouls.Of(hero, World))
            for (var level = 0; level < hero.BattleSouls.GetValueOrDefault((uint)soul.id); level++)
                if (World.Tables.Find<JSCHeroZhanhunUpgradeCfg>(soul.begin + level) is { } cost)
                {
                    Count((uint)cost.item1, cost.item_number1);
                    Count((uint)cost.item2, cost.item_number2);
                }

        void Count(uint item, long count)
        {
            if (item != 0 && count > 0) returned[item] = returned.GetValueOrDefault(item) + count;
        }
    }

    /// <summary>Of souls and chips a fifth is lost, of the pills of ascension half.</summary>
    void CountRank(OwnedHero hero, Dictionary<uint, long> returned)
    {
        var row = World.Tables.Find<JSCHerosCfg>((int)hero.Id)!;
        long souls = 0, merits = 0, chips = 0, pills = 0;
        for (var rank = 1; rank <= hero.Rank; rank++)
        {
            if (World.Tables.Find<JSCArmyOfficialCfg>(row.intelligence * 100 + rank) is not { } cost) break;
            var isPassed = rank < hero.Rank;
            souls += cost.lvUpNeedSoul * (isPassed ? StepsOfRank : hero.RankLevel) + (isPassed ? cost.higherNeedSoul : 0);
            merits += isPassed ? cost.higherNeedTorVanling : 0;
        }
        for (var step = 1; step <= hero.Advanced; step++)
            foreach (var cost in Items.GetItemList(World.Tables.Find<JSCHeroAdvanceCfg>((int)hero.Id * 1000 + step)?.cost_item ?? ""))
                if (cost.id == row.next_ship) chips += cost.num;
                else if (cost.id == Ascension) pills += cost.num;
        foreach (var (item, count) in new[] { (ItemData.HEROSOUL, souls * 4 / 5), (Merit, merits), ((uint)row.next_ship, chips * 4 / 5), (Ascension, (pills + 1) / 2) })
            if (count > 0) returned[item] = returned.GetValueOrDefault(item) + count;
    }

    JSCItemCfg? Item(uint id) => World.Tables.Find<JSCItemCfg>((int)id);
}
