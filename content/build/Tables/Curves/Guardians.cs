using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Who holds buildings in the alliance war: three in each city, and the stronger the higher its level. Those of the first level
/// are written by hand.
/// </summary>
public sealed class Guardians : Curve
{
    const int First = 5121, Buildings = 3, Cities = 10;
    const float MoreOfCity = 0.8f;

    public override IEnumerable<JsCfgBase> Rows(TableSet tables)
    {
        for (var city = 1; city < Cities; city++)
            foreach (var row in tables.Rows<JSCMonstersCfg>().Where(static row => row.id is >= First and < First + Buildings))
                yield return Stronger(row, row.id + city * Buildings, 1 + MoreOfCity * city);
    }

    static JSCMonstersCfg Stronger(JSCMonstersCfg row, int id, float times)
    {
        row.id = id;
        (row.attack, row.hp, row.phy_def, row.mag_def) = ((int)(row.attack * times), (int)(row.hp * times), (int)(row.phy_def * times),
            (int)(row.mag_def * times));
        row.attack_growup *= times;
        row.hp_growup *= times;
        row.phydef_growup *= times;
        row.magdef_growup *= times;
        return row;
    }
}
