using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>Levels and stars of every pet, from the rows that the pet itself names, and the steps of training.</summary>
public sealed class PetLevels : Curve
{
    const int Levels = 100, Stars = 10, TrainingSteps = 50;
    const int Fruit = 5001003;

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        foreach (var pet in tables.Rows<JSCPetsCfg>())
        {
            for (var level = 1; level <= Levels; level++)
                yield return new JSCPetUpgradeCfg
                {
                    id = pet.upgrade_start_id + level - 1, up_exp = 20 * level * (2 + level / 10), star_term = level / 20,
                    attack = Grown(pet.attack, level), hp = Grown(pet.hp, level), def_phy = Grown(pet.def_phy, level), def_mag = Grown(pet.def_mag, level),
                };
            for (var star = 0; star < Stars; star++)
                yield return new JSCPetUpStarCfg
                {
                    id = pet.star_start_id + star, cost_item1 = pet.compose_chipId, cost_num1 = 10 * (star + 1), level_term = 8 * star,
                    attack = pet.attack * star, hp = pet.hp * star, def_phy = pet.def_phy * star, def_mag = pet.def_mag * star,
                };
        }
        for (var step = 0; step <= TrainingSteps; step++)
            yield return new JSCPetTrainCtrCfg
            {
                id = step + 1, level_limit = 2 * step, attack_all = 20 * (step + 1), hp_all = 180 * (step + 1), def_phy_all = 8 * (step + 1), def_mag_all = 8 * (step + 1),
                attack = 10 + step, hp = 90 + 9 * step, def_phy = 4 + step / 2, def_mag = 4 + step / 2, item = Fruit, itemnum = 1 + step / 10,
            };
    }

    static int Grown(int first, int level) => first + first * (level - 1) / 4;
}
