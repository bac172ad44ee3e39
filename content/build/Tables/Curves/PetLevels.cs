using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Levels and stars of every pet, from the rows that the pet itself names, and the steps of training.</summary>
public sealed class PetLevels : Curve
{
    const int StarStone = 5001005, Dew = 5001006;

    // The stars that wake a pet's special attributes, one after the other.
    static readonly int[] waking = [2, 4, 7, 10];

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        var (levels, stars, trainingSteps) = (tables.Setting(Config.pet_levels), tables.Setting(Config.pet_stars), tables.Setting(Config.pet_training));
        // What all pets share, by the level itself: how far the stars let them go, and what they have eaten.
        for (var level = 1; level <= levels; level++) yield return Level(level, level);
        foreach (var pet in tables.Rows<JSCPetsCfg>())
        {
            for (var level = 1; level <= levels; level++)
            {
                var row = Level(pet.upgrade_start_id + level - 1, level);
                (row.attack, row.hp, row.def_phy, row.def_mag) = (Grown(pet.attack, level), Grown(pet.hp, level), Grown(pet.def_phy, level),
                    Grown(pet.def_mag, level));
                yield return row;
            }
            var special = Util.GetArticle_Int(pet.specail_att);
            for (var star = 1; star <= stars; star++)
                yield return new JSCPetUpStarCfg
                {
                    id = pet.star_start_id + star - 1, attack = pet.attack * star, hp = pet.hp * star, def_phy = pet.def_phy * star,
                        def_mag = pet.def_mag * star,
                    cost_item1 = StarStone, cost_num1 = 5 * star, cost_item2 = pet.id, cost_num2 = (star + 2) / 3, level_term = 10 * star,
                    lock_specail_att = Array.IndexOf(waking, star) is >= 0 and var next && next < special.Length ? special[next] : 0,
                };
        }
        for (var step = 0; step <= trainingSteps; step++)
        {
            var paid = Math.Min(step + 1, trainingSteps);      // the last row adds nothing: who has come that far has all there is
            yield return new JSCPetTrainCtrCfg
            {
                id = step + 1, level_limit = 2 * (paid - 1), attack_all = 100 * paid, hp_all = 900 * paid, def_phy_all = 40 * paid, def_mag_all = 40 * paid,
                attack = 50 + 5 * step, hp = 450 + 45 * step, def_phy = 20 + 5 * step / 2, def_mag = 20 + 5 * step / 2, item = Dew, itemnum = 1 + step / 10,
            };
        }
    }

    static JSCPetUpgradeCfg Level(int id, int level) => new() { id = id, up_exp = 20 * level * (2 + level / 10), star_term = (level - 1) / 10 };

    static int Grown(int first, int level) => first + first * (level - 1) / 4;
}
