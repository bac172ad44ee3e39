/*
 * Works out a pet's attributes and power from its kind, level, stars and training, and builds the
 * message that describes it. Nothing is stored: each call reads the tables again, so callers ask
 * anew after a change. News takes its power from Attributes, while Special walks the stars
 * separately for the extra attributes they unlock.
 */
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>What a pet's steps add up to.</summary>
static class PetWorth
{
    public static Push15604.Att Attributes(OwnedPet pet, World world)
    {
        // A kind without a row gives zeros instead of failing.
        if (world.Tables.Find<JSCPetsCfg>((int)pet.Kind) is not { } kind) return new();
        // A star's row says what a pet of level 1 has with it.
        long attack = -kind.attack, health = -kind.hp, body = -kind.def_phy, mind = -kind.def_mag;
        // Level 1 reads the row upgrade_start_id itself. Both this row and the star's include the
        // kind's base values, so the sums start at minus the base: base 100, level row 180 and
        // star row 150 make 230.
        if (world.Tables.Find<JSCPetUpgradeCfg>((int)pet.Level + kind.upgrade_start_id - 1) is { } level)
            Add(level.attack, level.hp, level.def_phy, level.def_mag);
        if (world.Tables.Find<JSCPetUpStarCfg>((int)pet.Stars + kind.star_start_id - 1) is { } star) Add(star.attack, star.hp, star.def_phy, star.def_mag);
        // Training rows are increments, so all of them up to the present level are added, not just
        // the last.
        for (var step = 1; step <= pet.Training; step++)
            if (world.Tables.Find<JSCPetTrainCtrCfg>(step) is { } row) Add(row.attack, row.hp, row.def_phy, row.def_mag);
        // The order attack, health, body, mind is the one in which Pets.Train fills the array.
        Add(pet.Trained[0], pet.Trained[1], pet.Trained[2], pet.Trained[3]);
        return new()
        {
            attack = Whole(attack), hp = Whole(health), phyDef = Whole(body), magDef = Whole(mind), power = Power(attack, health, body, mind),
        };

        void Add(int more, int moreHealth, int moreBody, int moreMind) =>
            (attack, health, body, mind) = (attack + more, health + moreHealth, body + moreBody, mind + moreMind);
        // A negative sum would wrap round to a huge uint, so it becomes 0.
        static uint Whole(long value) => (uint)Math.Max(0, value);
    }

    /// <summary>
    /// The field power covers the whole pet, trainPow only what training rolls have brought.
    /// </summary>
    public static Push15602 News(string id, OwnedPet pet, World world) => new()
    {
        petID = id, petItemID = pet.Kind, num = 1, heroID = pet.Hero, power = Attributes(pet, world).power, upgradeLv = pet.Level,
        upgradeExp = pet.Exp, starLv = pet.Stars,
        trainLv = pet.Training, trainPow = Power(pet.Trained[0], pet.Trained[1], pet.Trained[2], pet.Trained[3]),
        trainAttack = pet.Trained[0], trainHp = pet.Trained[1], trainPhyDef = pet.Trained[2], trainMagDef = pet.Trained[3], totalTrainValue = Eaten(pet),
    };

    /// <summary>
    /// Entries with a count of 0 are sent too; after a pet begins anew they are what clears the
    /// client's old counts.
    /// </summary>
    public static PetFoodRecord[] Eaten(OwnedPet pet) => [.. pet.Eaten.Select(static food => new PetFoodRecord { itemID = food.Key, num = food.Value })];

    /// <summary>The special attributes that its stars have woken.</summary>
    public static IEnumerable<(string Key, int Amount)> Special(OwnedPet pet, World world)
    {
        if (world.Tables.Find<JSCPetsCfg>((int)pet.Kind) is not { } kind) yield break;
        for (var star = 1; star <= pet.Stars; star++)
        {
            // A star that unlocks nothing is skipped without ending the walk, as later stars may
            // still unlock something.
            if (world.Tables.Find<JSCPetUpStarCfg>(star + kind.star_start_id - 1) is not { lock_specail_att: not 0 and var id }
                || world.Tables.Find<JSCPetSpecailAttCfg>(id) is not { } row) continue;
            // The same key may come from several stars, so these are amounts to add up, not final
            // values.
            yield return (row.att_key1, row.att_value1);
            yield return (row.att_key2, row.att_value2);
        }
    }

    /// <summary>Counted as a hero's attributes are.</summary>
    static uint Power(long attack, long health, long body, long mind) => (uint)Math.Max(0, new MainAttributes(attack, body, mind, health).Power);
}
