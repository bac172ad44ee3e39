using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Takes divine weapons, chips and heroes back, and returns what they are worth.</summary>
sealed class Recovery : Feature
{
    /// <summary>Pieces come back as what they have cost, and a few stones for themselves.</summary>
    [Route]
    Response10039 Equipment(Request10039 ask, Player player)
    {
        var pieces = (ask.equipList ?? []).Distinct().Select(player.Piece).ToList();
        Refuse.If(pieces.Count is 0 or > RecoveryRules.Places
            || pieces.Exists(piece => piece.Hero != 0 || Item(piece.Item) is not { type: (int)PROP_TYPE.PT_EQUIP }), Code.BadRequest);
        var returned = Spent(pieces);
        foreach (var piece in pieces)
            if (World.Tables.Find<JSCEquipUpgrade2Cfg>(Item(piece.Item)!.level * 1000 + (int)piece.Level) is { extraItemID: > 0, extraItemNum: > 0 } extra)
                returned.Count(extra.extraItemID, extra.extraItemNum);
        pieces.ForEach(player.Remove);
        return Return<Response10039>(player, returned);
    }

    /// <summary>A piece stays and is as new; all that was spent on it comes back.</summary>
    [Route]
    Response10063 NewEquipment(Request10063 ask, Player player)
    {
        var piece = Unworn(player, ask.equipID, PROP_TYPE.PT_EQUIP);
        player.Pay(((int)ItemData.GOLD, (int)RecoveryRules.RebirthPrice));
        var returned = Spent([piece]);
        MakeNew(player, piece);
        return Return<Response10063>(player, returned);
    }

    [Route]
    Response10041 NewTreasure(Request10041 ask, Player player)
    {
        const int First = GearRules.FirstTreasure;
        var piece = Unworn(player, ask.equipID, PROP_TYPE.PT_BAOWU);
        var row = (int)(piece.Item - First) * 1000;
        var (refined, grown) = (World.Tables.Find<JSCTreasuresRefine2Cfg>(row + (int)piece.Refined),
            World.Tables.Find<JSCTreasuresUpgrade2Cfg>(row + (int)piece.Level));
        Refuse.If(refined == null || grown == null, Code.BadRequest);
        player.Pay(((int)ItemData.GOLD, (int)RecoveryRules.RebirthPrice));
        Returned returned = new();
        foreach (var (item, count) in TreasureWorth.Of(refined!, grown!, piece.LevelExp)) returned.Count(item, count);
        MakeNew(player, piece);
        return Return<Response10041>(player, returned);
    }

    OwnedPiece Unworn(Player player, string id, PROP_TYPE type)
    {
        var piece = player.Piece(id);
        Refuse.If(piece.Hero != 0 || piece.IsPlain || Item(piece.Item)?.type != (int)type, Code.BadRequest);
        return piece;
    }

    static void MakeNew(Player player, OwnedPiece piece)
    {
        (piece.Level, piece.LevelExp, piece.Refined, piece.RefineExp, piece.Stars, piece.CopperSpent) = (1, 0, 0, 0, 0, 0);
        piece.Gems.Clear();
        piece.TellChange(player);
    }

    /// <summary>Hands over what comes back. Copper is told apart.</summary>
    T Return<T>(Player player, Returned returned) where T : RecoveredRecord, new()
    {
        foreach (var (item, count) in returned.Items) player.Give(item, (uint)count, World);
        return new()
        {
            addCopper = (uint)returned.Items.GetValueOrDefault(ItemData.COPPERID),
            itemList = [.. returned.Items.Where(static it => it.Key != ItemData.COPPERID)
                .Select(static it => new ItemRecord { itemID = it.Key, itemNum = (uint)it.Value })],
        };
    }

    /// <summary>Copper, stones, materials of stars and gems that are in these pieces of equipment.</summary>
    Returned Spent(List<OwnedPiece> pieces)
    {
        const int First = GearRules.FirstEquipment;
        Returned returned = new();
        long refined = 0;
        returned.Count(ItemData.COPPERID, pieces.Sum(static piece => piece.CopperSpent));
        foreach (var piece in pieces)
        {
            var row = (int)(piece.Item - First) * 1000;
            refined += piece.RefineExp + (World.Tables.Find<JSCEquipRefine3Cfg>(row + (int)piece.Refined)?.allcost ?? 0);
            if (piece.Stars > 0 && World.Tables.Find<JSCEquipStarsCfg>(row + (int)piece.Stars) is { } stars)
            {
                returned.Count(stars.allcostid, stars.allcostthis);
                returned.Count(stars.costitem_1, stars.allcost_1);
                returned.Count(stars.costitem_2, stars.allcost_2);
            }
            foreach (var gem in piece.Gems.Values) returned.Count(gem, 1);
        }
        if (World.Tables.Find<JSCEquipRefine3Cfg>((int)(pieces[0].Item - First) * 1000) is { costitemValue_1: > 0, costitemValue_4: > 0 } stones)
        {
            returned.Count(stones.costitem_4, refined / stones.costitemValue_4);
            returned.Count(stones.costitem_1, refined % stones.costitemValue_4 / stones.costitemValue_1);
        }
        return returned;
    }

    [Route]
    Response10411 Weapons(Request10411 ask, Player player)
    {
        var weapons = (ask.heavenIDs ?? []).GroupBy(static id => id).ToDictionary(static same => same.Key, static same => same.Count());
        Refuse.If(weapons.Count == 0 || weapons.Keys.Any(id => Item(id) is not { type: (int)PROP_TYPE.PT_GODEQUIP }), Code.BadRequest);
        player.Pay([.. weapons.Select(static weapon => ((int)weapon.Key, weapon.Value))]);
        var worth = (uint)weapons.Sum(weapon => Item(weapon.Key)!.add_value * weapon.Value);
        player.Give(ItemData.GODEQUIPBEST, worth, World);
        return new() { heavenElites = worth };
    }

    [Route]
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
    [Route]
    Response10043 Hero(Request10043 ask, Player player)
    {
        var hero = player.Hero(ask.heroID);
        Refuse.If(player.StateOf(hero.Id) != HERO_STATE.HS_FREE, Code.BadRequest);
        player.Pay(((int)ItemData.GOLD, (int)RecoveryRules.RebirthPrice));
        Returned returned = new();
        CountGrowth(hero, returned);
        CountRank(hero, returned);
        CountWeapon(hero, returned);
        player.Heroes[hero.Id] = new OwnedHero { Id = hero.Id, Stars = hero.Stars };
        player.HeroChanged(hero.Id, World);
        player.PushSkills(player.Heroes[hero.Id], World);
        return Return<Response10043>(player, returned);
    }

    void CountGrowth(OwnedHero hero, Returned returned)
    {
        var row = World.Tables.Find<JSCHerosCfg>((int)hero.Id)!;
        foreach (var (skill, level) in hero.Skills)
            for (var i = HeroRecords.LevelBefore(hero, skill, World); i < level; i++)
                returned.Count(ItemData.COPPERID,
                    World.Tables.Find<JSCSkillUpgradeCfg>((World.Tables.Find<JSCSkillCfg>((int)skill)?.upgrade_begin ?? 0) + (int)i - 1)?.copper ?? 0);
        returned.Count(World.Tables.Find<JSCHeroTrainCfg>(1)?.item ?? 0, hero.TimesTrained * RecoveryRules.PillsPerTraining);
        if (hero.Soul > 0) returned.Count(World.Tables.Find<JSCWuhunCfg>(0)?.item_id ?? 0, hero.SoulSpent);
        for (var step = 1; step < hero.Evolved; step++)
        {
            if (World.Tables.Find<JSCHeroEvolveCfg>((int)hero.Id * 100 + step) is not { } cost) continue;
            returned.Count(cost.locationItem_1, cost.location_cost_num1);
            returned.Count(cost.locationItem_2, cost.location_cost_num2);
            returned.Count(cost.locationItem_3, cost.location_cost_num3);
            returned.Count(cost.locationItem_4, cost.location_cost_num4);
            returned.Count(cost.locationItem_5, cost.location_cost_num5);
        }
        long exp = hero.Exp;
        for (var level = 1; level < hero.Level; level++) exp += World.Tables.Find<JSCHeroUpgradeCfg>(JSCHeroUpgradeCfg.IdOf(row.heromajor, level))?.exp ?? 0;
        foreach (var book in Growth.Books)
        {
            var worth = Math.Max(1, Item(book)?.add_value ?? 1);
            returned.Count(book, exp / worth);
            exp %= worth;
        }
        foreach (var soul in BattleSouls.Of(hero, World))
            for (var level = 0; level < hero.BattleSouls.GetValueOrDefault((uint)soul.id); level++)
                if (World.Tables.Find<JSCHeroZhanhunUpgradeCfg>(soul.begin + level) is { } cost)
                {
                    returned.Count(cost.item1, cost.item_number1);
                    returned.Count(cost.item2, cost.item_number2);
                }
    }

    void CountWeapon(OwnedHero hero, Returned returned)
    {
        if (DivineWeapon.ItemOf(hero.Id, World) is not { } item) return;
        var weapon = hero.Weapon;
        var before = World.Tables.Find<JSCHeavenWeaponAwakenCfg>(item.id * 100 + (int)weapon.Awakened - 1);
        foreach (var (material, count) in WeaponWorth.Of(weapon.Awakened == 0 ? null : weapon.Awakening(hero.Id, World), before,
            weapon.Exp + (weapon.Strengthening(hero.Id, World)?.need_exp_count ?? 0),
            weapon.Refined.Select((value, i) => (DivineWeapon.Refining(i, World).attribute, value)), ore => Item((uint)ore)?.add_value ?? 0))
            returned.Count(material, count);
    }

    void CountRank(OwnedHero hero, Returned returned)
    {
        var row = World.Tables.Find<JSCHerosCfg>((int)hero.Id)!;
        long souls = 0, merits = 0, chips = 0, pills = 0;
        for (var rank = 1; rank <= hero.Rank; rank++)
        {
            if (World.Tables.Find<JSCArmyOfficialCfg>(row.intelligence * 100 + rank) is not { } cost) break;
            var isPassed = rank < hero.Rank;
            souls += cost.lvUpNeedSoul * (isPassed ? Setting(Config.army_levels) : hero.RankLevel) + (isPassed ? cost.higherNeedSoul : 0);
            merits += isPassed ? cost.higherNeedTorVanling : 0;
        }
        for (var step = 1; step <= hero.Advanced; step++)
            foreach (var cost in Items.GetItemList(World.Tables.Find<JSCHeroAdvanceCfg>((int)hero.Id * 1000 + step)?.cost_item ?? ""))
                if (cost.id == row.next_ship) chips += cost.num;
                else if (cost.id == RecoveryRules.Ascension) pills += cost.num;
        (souls, chips, pills) = (RecoveryRules.KeptSouls(souls), RecoveryRules.KeptSouls(chips), RecoveryRules.KeptPills(pills));
        foreach (var (item, count) in new[]
            { (ItemData.HEROSOUL, souls), (RecoveryRules.Merit, merits), ((uint)row.next_ship, chips), (RecoveryRules.Ascension, pills) })
            returned.Count(item, count);
    }

    JSCItemCfg? Item(uint id) => World.Tables.Find<JSCItemCfg>((int)id);

    /// <summary>What comes back: so many of each item.</summary>
    sealed class Returned
    {
        public Dictionary<uint, long> Items { get; } = [];

        public void Count(long item, long count)
        {
            if (item != 0 && count > 0) Items[(uint)item] = Items.GetValueOrDefault((uint)item) + count;
        }
    }
}
