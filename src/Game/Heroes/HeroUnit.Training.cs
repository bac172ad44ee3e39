namespace Bannerhall.Game;

// Results of training that wait to be kept or not.
partial class HeroUnit
{
    const int Many = 10;

    /// <summary>What has been kept so far.</summary>
    public uint py_attack, py_phy_def, py_mag_def, py_hp;

    readonly List<HeroTrainAttUnit> pyAddattlist = [];

    /// <summary>Sums over the results that are chosen.</summary>
    public int py_add_attack { get; private set; }
    public int py_add_phy_def { get; private set; }
    public int py_add_mag_def { get; private set; }
    public int py_add_hp { get; private set; }

    public List<HeroTrainAttUnit> GetTrainAttList() => pyAddattlist;

    /// <summary>Results wait.</summary>
    public bool IsTrianUnAddAttribute => pyAddattlist.Count > 0;

    /// <summary>Ten results wait for the player to choose from.</summary>
    public bool IsTrianUnSeleteAttribute => pyAddattlist.Count == Many;

    /// <summary>Takes new results in place of the old. Good ones are chosen at once, and a single one whatever it is.</summary>
    public void AddHeroTrainAttList(TrainingRecord[]? results)
    {
        ClearTrainAddAttribute();
        foreach (var result in results ?? [])
        {
            var isBetter = Roster.IsPowerPromote(this, Possible(result.attack_add, py_attack, 1), Possible(result.hp_add, py_hp, 4),
                Possible(result.phy_def_add, py_phy_def, 2), Possible(result.mag_def_add, py_mag_def, 3));
            var unit = new HeroTrainAttUnit(result.attack_add, result.hp_add, result.phy_def_add, result.mag_def_add, isBetter);
            if (isBetter || results!.Length == 1)
            {
                unit.Selete();
                SeleteAddAttribute(unit);
            }
            pyAddattlist.Add(unit);
        }
    }

    /// <summary>
    /// What is left of a change below the limit. What is full stays so. A loss counts even where nothing can be lost yet: results kept together are summed up.
    /// </summary>
    int Possible(int change, uint kept, int type) => TrainingLimit(type) - (int)kept is > 0 and var room ? Math.Min(change, room) : 0;

    public void SeleteAddAttribute(HeroTrainAttUnit unit) => Count(unit, 1);
    public void SeleteLessAttribute(HeroTrainAttUnit unit) => Count(unit, -1);

    public void ClearTrainAddAttribute()
    {
        pyAddattlist.Clear();
        py_add_attack = py_add_phy_def = py_add_mag_def = py_add_hp = 0;
    }

    void ForgetTraining()
    {
        (py_attack, py_phy_def, py_mag_def, py_hp) = (0, 0, 0, 0);
        ClearTrainAddAttribute();
    }

    void Count(HeroTrainAttUnit unit, int sign)
    {
        py_add_attack += sign * unit.py_attack;
        py_add_phy_def += sign * unit.py_phy_def;
        py_add_mag_def += sign * unit.py_mag_def;
        py_add_hp += sign * unit.py_hp;
    }
}

/// <summary>One result of training.</summary>
public sealed class HeroTrainAttUnit(int attack, int hp, int phyDef, int magDef, bool isUpPower)
{
    /// <summary>The player keeps it.</summary>
    public bool isSelete;
    public bool isUpPower = isUpPower;
    public int py_attack = attack, py_phy_def = phyDef, py_mag_def = magDef, py_hp = hp;

    public void Selete() => isSelete = true;
    public void cancel() => isSelete = false;
}
