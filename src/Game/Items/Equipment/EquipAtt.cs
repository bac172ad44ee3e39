namespace Bannerhall.Game;

/// <summary>The attributes that equipment has, by the names in the tables.</summary>
public enum EQUIP_ATT_TYPE { attack, phy_def, mag_def, hp, hitrate, dodge, destory, block, crit, anticrit, damage_reflect, heal_bonus,
    damage_bonus, damage_reduce }

/// <summary>One attribute of a piece as the screens show it, with what the next level adds.</summary>
public sealed class EquipAtt
{
    const float Hundred = 100;

    /// <summary>What the player reads, and what the tables call it.</summary>
    public string key = "", en_key = "";

    public string value = "", addValue = "";
    public float fValue, faddValue;

    /// <summary>What the last level has added.</summary>
    public string beforAddValue = "";
    public bool isPer;

    public EquipAtt() { }

    /// <param name="per">Hundredths of a percent; shown when there is no plain value.</param>
    /// <param name="isSetNum">The gains are plain values even where the value itself is 0.</param>
    public EquipAtt(string attribute, int value, int per, int addValue, bool isSetNum, int beforAddValue)
    {
        (en_key, key) = (attribute, JSUtil.GetAttributeName(attribute));
        var isPlain = value != 0 || isSetNum;
        isPer = !isPlain || attribute is "damage_bonus" or "damage_reduce";
        var unit = isPer ? Hundred : 1;
        (fValue, faddValue) = ((isPlain ? value : per) / unit, addValue / unit);
        (this.value, this.addValue, this.beforAddValue) = (Show(fValue, isPer), Show(faddValue, isPer), Show(beforAddValue / unit, isPer));
    }

    /// <summary>A plain value, with what each level adds.</summary>
    public EquipAtt(string attribute, long value, int? addValue = null)
    {
        (key, this.value, fValue) = (JSUtil.GetAttributeName(attribute), EString.EFormat("{0}", value), value);
        if (addValue != null) this.addValue = EString.EFormat("{0}", addValue);
    }

    /// <summary>A value as tables have it: percentages are in hundredths.</summary>
    /// <param name="per">Counts when there is no plain value.</param>
    public static (float Number, bool IsPer) Read(string attribute, int value, int per) =>
        value == 0 ? (per / Hundred, true) : EquipData.perList.Contains(attribute) ? (value / Hundred, true) : (value, false);

    /// <summary>Without the tiny errors of sums and products.</summary>
    public static string Show(float number, bool isPer) => EString.EFormat(isPer ? "{0}%" : "{0}", MathF.Round(number, 2));
}
