/*
 * Answers a player's requests about pets: whom they follow, and how they are fed, starred,
 * trained, reset or given up. Handlers refuse what is not allowed before they take a price or
 * change a pet, so that a refused request leaves no half-made change. PetChanged comes after a
 * change, because it tells the client and works out the followed hero again. What training takes
 * is noted in Eaten, from which Spent later returns it.
 */
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>Pets follow heroes, grow, and are given away.</summary>
sealed class Pets : Feature
{
    /// <summary>
    /// The most levels that one Feed request may ask for.
    /// </summary>
    const uint MostLevels = 10;

    // How much one training can take and give: attack, health, body, mind.
    static readonly (int Least, int Most)[] rolls = [(-1, 4), (-9, 36), (-1, 2), (-1, 2)];

    public override void Greet(Player player)
    {
        // Has to come before the loop, since it may add to Owned, which must not grow while it is
        // being enumerated.
        player.MeetFirstPet(World);
        foreach (var (id, pet) in player.Pets.Owned)
        {
            player.Push(PetWorth.News(id, pet, World));
            player.Push(new Push15604 { petID = id, att = PetWorth.Attributes(pet, World) });
        }
    }

    /// <summary>Who follows the hero until now makes room, and goes to the hero whom the new one leaves.</summary>
    [Route]
    void Follow(Request15601 ask, Player player)
    {
        var pet = Find(ask.petID, player);
        var hero = player.Hero(ask.heroID);
        Refuse.If(!player.HasOpened(Function.FollowingPets, World), Code.NeedsMore);
        if (pet.Hero == hero.Id) return;
        // Both are noted before Leave sets them to 0. If pet A follows hero 1 and B follows hero
        // 2, sending A to 2 gives left = 1 and other = B, and B ends up with hero 1. If A was
        // free, B is left without a hero. PetOf gives a null key when nobody follows the hero.
        var (left, other) = (pet.Hero, player.PetOf(hero.Id).Key);
        if (other != null) Leave(other, player);
        Leave(ask.petID, player);
        pet.Hero = hero.Id;
        player.PetChanged(ask.petID, World);
        if (other == null || left == 0) return;
        player.Pets.Owned[other].Hero = left;
        player.PetChanged(other, World);
    }

    [Route]
    void Rest(Request15603 ask, Player player)
    {
        Refuse.If(Find(ask.petID, player).Hero == 0, Code.BadRequest);
        Leave(ask.petID, player);
    }

    [Route]
    void Resolve(Request15605 ask, Player player)
    {
        // A pet named twice would otherwise be paid for twice.
        var ids = (ask.petIDs ?? []).Distinct().ToList();
        // Pets that follow a hero or have had something spent on them are refused, and one such
        // pet refuses the whole request.
        Refuse.If(ids.Count == 0 || ids.Exists(id => Find(id, player) is { Hero: not 0 } or { IsGrown: true }), Code.BadRequest);
        // Summed before the removal, because the kinds are read from Owned.
        var worth = ids.Sum(id => Kind(player.Pets.Owned[id]).pet_resolve);
        foreach (var id in ids) player.Pets.Owned.Remove(id);
        player.Give(ItemData.PETRESOLVE, (uint)worth, World);
    }

    /// <summary>The pet begins anew, and all that was spent on it comes back.</summary>
    [Route]
    Response15607 BeginAnew(Request15607 ask, Player player)
    {
        var pet = Find(ask.petID, player);
        // A pet that follows a hero is refused, so the fresh one can start without a Hero and
        // nobody loses a follower unnoticed.
        Refuse.If(pet.Hero != 0 || !pet.IsGrown, Code.BadRequest);
        player.Pay(((int)ItemData.GOLD, (int)RecoveryRules.RebirthPrice));
        var returned = Spent(pet);
        var kind = Kind(pet);
        player.Pets.Owned[ask.petID] = new OwnedPet
        {
            Kind = pet.Kind, Level = (uint)kind.level, Stars = (uint)kind.star_lv, Training = (uint)kind.train_level,
            Eaten = pet.Eaten.ToDictionary(static food => food.Key, static _ => 0u),      // clients forget what they are told to
        };
        player.PetChanged(ask.petID, World);
        foreach (var (item, count) in returned) player.Give(item, count, World);
        return new() { items = [.. returned.Select(static item => new PetFoodRecord { itemID = item.Key, num = item.Value })] };
    }

    [Route]
    void Compose(Request15613 ask, Player player)
    {
        var kind = World.Tables.Find<JSCPetsCfg>((int)ask.petItemID);
        // AddPet does nothing for an unknown kind, so without this check the chips would be paid
        // for no pet.
        Refuse.If(kind == null, Code.BadRequest);
        player.Pay((kind!.compose_chipId, kind.compose_chip_num));
        player.AddPet(ask.petItemID, World);
    }

    /// <summary>Feeds the pet level by level; the last one may stay unfinished, and a rich food may bring more levels than were asked for.</summary>
    [Route]
    Response15615 Feed(Request15615 ask, Player player)
    {
        var pet = Find(ask.petID, player);
        Refuse.Unless(ask.upLvTimes is >= 1 and <= MostLevels, Code.BadRequest);
        Refuse.If(pet.Level >= LevelCap(pet), Code.AtItsEnd);
        uint[] foods = [.. NumberList.Uints(World.SettingText(Config.pet_food)).Reverse<uint>()];
        // Some food must be held even if experience left over from before would be enough for a
        // level.
        Refuse.Unless(Array.Exists(foods, food => player.Holds(food) > 0), Code.TooLittle);
        // The goal limits only the feeding, the cap limits the level itself.
        var (goal, cap) = (pet.Level + ask.upLvTimes, LevelCap(pet));
        while (pet.Level < cap)
        {
            // The cost depends on the level alone, not on the kind. A level without a row costs
            // int.MaxValue.
            var needed = (uint)(World.Tables.Find<JSCPetUpgradeCfg>((int)pet.Level)?.up_exp ?? int.MaxValue);
            // Say level 3 with 20 experience is to rise by 1 and needs 100. If the food brings 300
            // instead of the missing 80, 220 remain at level 4. Should that level need 150, the
            // pet goes on to level 5 with 70 left, though no more food is taken once the goal is
            // reached. Experience left at the cap stays with the pet.
            if (pet.Exp < needed && pet.Level < goal) pet.Exp += player.UseUp(foods, needed - pet.Exp, World);
            if (pet.Exp < needed) break;
            pet.Exp -= needed;
            pet.Level++;
        }
        player.PetChanged(ask.petID, World);
        return new() { curLv = pet.Level, curExp = pet.Exp };
    }

    [Route]
    Response15617 Star(Request15617 ask, Player player)
    {
        var pet = Find(ask.petID, player);
        Refuse.If(pet.Stars >= Setting(Config.pet_stars), Code.AtItsEnd);
        // The row of the present star holds the price and the terms of the next one.
        var step = World.Tables.Find<JSCPetUpStarCfg>((int)pet.Stars + Kind(pet).star_start_id - 1)!;
        Refuse.If(pet.Level < step.level_term, Code.NeedsMore);
        var given = (ask.usePetIDs ?? []).Distinct().ToList();
        // The pets given must be exactly as many as the row asks, of the kind it names, free and
        // ungrown, and not the pet itself. Distinct keeps one pet from filling two places.
        Refuse.If(given.Count != step.cost_num2 || given.Contains(ask.petID)
            || given.Exists(id => Find(id, player) is not { Hero: 0, IsGrown: false } other || other.Kind != step.cost_item2), Code.BadRequest);
        player.Pay((step.cost_item1, step.cost_num1));
        foreach (var id in given) player.Pets.Owned.Remove(id);
        pet.Stars++;
        player.PetChanged(ask.petID, World);
        return new() { curStarLv = pet.Stars };
    }

    /// <summary>Changes each attribute a little, between where the last level ended and where this one does.</summary>
    [Route]
    Response15619 Train(Request15619 ask, Player player)
    {
        var pet = Find(ask.petID, player);
        var (step, totals) = Training(pet);
        // What earlier levels brought cannot be lost: the finished level's totals are the floor,
        // or zeros before the first.
        var floor = pet.Training == 0 ? new int[4] : Totals(World.Tables.Find<JSCPetTrainCtrCfg>((int)pet.Training)!);
        Refuse.If(IsFull(pet, totals), Code.AtItsEnd);
        Refuse.If(pet.Level < step.level_limit, Code.NeedsMore);
        player.Pay((step.item, step.itemnum));
        // Noted so that Spent can give it back when the pet begins anew.
        pet.Eaten[(uint)step.item] = pet.Eaten.GetValueOrDefault((uint)step.item) + (uint)step.itemnum;
        var before = (int[])pet.Trained.Clone();
        // The upper bound of Random.Next is exclusive, hence the + 1. With health 100, floor 80
        // and total 110, a roll of 36 ends at 110 and is reported as a gain of 10. Math.Clamp
        // throws if a floor lies above its total, so the totals must not fall from one training
        // row to the next.
        for (var i = 0; i < rolls.Length; i++) pet.Trained[i] = Math.Clamp(before[i] + Random.Next(rolls[i].Least, rolls[i].Most + 1), floor[i], totals[i]);
        player.PetChanged(ask.petID, World);
        int Gain(int i) => pet.Trained[i] - before[i];
        return new()
        {
            addValueAttack = Gain(0), addValueHp = Gain(1), addValueDefPhy = Gain(2), addValueDefMag = Gain(3), totalTrainValue = PetWorth.Eaten(pet)
        };
    }

    [Route]
    Response15621 BreakThrough(Request15621 ask, Player player)
    {
        var pet = Find(ask.petID, player);
        Refuse.If(pet.Training >= Setting(Config.pet_training), Code.AtItsEnd);
        // All four attributes must have reached this level's totals, which then become the floor
        // for the next level's training.
        Refuse.Unless(IsFull(pet, Training(pet).Totals), Code.NeedsMore);
        pet.Training++;
        player.PetChanged(ask.petID, World);
        return new() { curTrainLv = pet.Training };
    }

    /// <summary>
    /// Frees the pet, or does nothing if it is free. PetChanged goes by pet.Hero, which is 0 by
    /// then, so the hero left behind has to be worked out separately.
    /// </summary>
    void Leave(string id, Player player)
    {
        var pet = player.Pets.Owned[id];
        if (pet.Hero == 0) return;
        var hero = pet.Hero;
        pet.Hero = 0;
        player.PetChanged(id, World);
        player.HeroChanged(hero, World);
    }

    /// <summary>Experience as food, stars as stones and chips, training as dew.</summary>
    Dictionary<uint, uint> Spent(OwnedPet pet)
    {
        Dictionary<uint, uint> spent = [];
        // All experience ever fed: what is left over now plus the cost of each level climbed from
        // 1.
        var exp = pet.Exp + Enumerable.Range(1, (int)pet.Level - 1).Sum(level => (long)World.Tables.Find<JSCPetUpgradeCfg>(level)!.up_exp);
        // Goes through the foods from the end of the setting's list, passing on each remainder.
        // With foods worth 100 and 10 in that order, 234 experience gives 2 and 3, and the last 4
        // are lost.
        foreach (var food in NumberList.Uints(World.SettingText(Config.pet_food)).Reverse<uint>())
        {
            var worth = Math.Max(1, World.Tables.Find<JSCItemCfg>((int)food)?.add_value ?? 1);
            Add(food, exp / worth);
            exp %= worth;
        }
        var kind = Kind(pet);
        // Stars that the kind starts with cost nothing, so they are not returned.
        for (var star = kind.star_lv; star < pet.Stars; star++)
        {
            var step = World.Tables.Find<JSCPetUpStarCfg>(star + kind.star_start_id - 1)!;
            Add((uint)step.cost_item1, step.cost_num1);
            // Pets given for a star come back as the chips that compose them: 2 pets of 30 chips
            // each make 60.
            if (World.Tables.Find<JSCPetsCfg>(step.cost_item2) is { } given) Add((uint)given.compose_chipId, step.cost_num2 * given.compose_chip_num);
        }
        foreach (var (item, count) in pet.Eaten) Add(item, count);
        return spent;

        void Add(uint item, long count)
        {
            // Skips the zero counts that an earlier new beginning left in Eaten, and merges an
            // item that comes from several sources.
            if (count > 0) spent[item] = spent.GetValueOrDefault(item) + (uint)count;
        }
    }

    /// <summary>
    /// Climbs until the setting's limit, a missing row or a row that asks for more stars. If level
    /// 21 is the first to ask for 2 stars, a pet with 1 star stops at 20.
    /// </summary>
    uint LevelCap(OwnedPet pet)
    {
        uint cap = 0;
        while (cap < Setting(Config.pet_levels) && World.Tables.Find<JSCPetUpgradeCfg>((int)cap + 1) is { } row && row.star_term <= pet.Stars) cap++;
        return cap;
    }

    (JSCPetTrainCtrCfg Step, int[] Totals) Training(OwnedPet pet) =>
        World.Tables.Find<JSCPetTrainCtrCfg>((int)pet.Training + 1) is { } step ? (step, Totals(step)) : throw new Refusal(Code.AtItsEnd);

    /// <summary>
    /// In the order of Trained and rolls, since they are matched by index.
    /// </summary>
    static int[] Totals(JSCPetTrainCtrCfg step) => [step.attack_all, step.hp_all, step.def_phy_all, step.def_mag_all];
    static bool IsFull(OwnedPet pet, int[] totals) => pet.Trained.Zip(totals).All(static it => it.First >= it.Second);

    static OwnedPet Find(string id, Player player)
    {
        // TryGetValue throws on null, so a missing id is looked up as an empty one.
        Refuse.Unless(player.Pets.Owned.TryGetValue(id ?? "", out var pet), Code.BadRequest);
        return pet!;
    }

    /// <summary>
    /// AddPet takes in only kinds that have a row, so one is expected here.
    /// </summary>
    JSCPetsCfg Kind(OwnedPet pet) => World.Tables.Find<JSCPetsCfg>((int)pet.Kind)!;
}
