using Bannerhall.Game;

namespace Bannerhall.LocalServer;

/// <summary>A hero's divine weapon. It is there from the start and grows.</summary>
public sealed class DivineWeapon
{
    public const int Attributes = 12;

    const int FirstId = 3190000, FirstRefining = 3001;

    public uint Awakened { get; set; }
    public uint Level { get; set; }

    /// <summary>What has gathered for the next level.</summary>
    public uint Exp { get; set; }

    /// <summary>By attribute, in the order of the rows of refining.</summary>
    public int[] Refined { get; set; } = new int[Attributes];

    /// <summary>What the last refining would change; null when nothing waits to be kept.</summary>
    public int[]? Pending { get; set; }

    /// <summary>Null for heroes who have none.</summary>
    public static JSCItemCfg? ItemOf(uint hero, World world) => world.Tables.Find<JSCItemCfg>((int)hero + FirstId);

    public static JSCHeavenWeaponSoulCfg Refining(int attribute, World world) => world.Tables.Find<JSCHeavenWeaponSoulCfg>(FirstRefining + attribute)!;

    public JSCHeavenWeaponStrengthenCfg? Strengthening(uint hero, World world) =>
        ItemOf(hero, world) is { } item ? world.Tables.Find<JSCHeavenWeaponStrengthenCfg>(item.level * 1000 + (int)Level) : null;

    public JSCHeavenWeaponAwakenCfg? Awakening(uint hero, World world) =>
        world.Tables.Find<JSCHeavenWeaponAwakenCfg>(((int)hero + FirstId) * 100 + (int)Awakened);

    /// <summary>Everything it gives to its hero, by the names of the tables.</summary>
    public IEnumerable<(string Attribute, int Amount)> Gains(uint hero, World world)
    {
        if (Strengthening(hero, world) is { } row)
            foreach (var gain in new[] { (row.att_key_1, row.att_value_1), (row.att_key_2, row.att_value_2), (row.att_key_3, row.att_value_3),
                (row.att_key_4, row.att_value_4) })
                yield return gain;
        if (Awakening(hero, world) is { } awakening)
            foreach (var gain in new[]
            {
                (awakening.att_key_1, awakening.att_value_1), (awakening.att_key_2, awakening.att_value_2),
                (awakening.att_key_3, awakening.att_value_3), (awakening.att_key_4, awakening.att_value_4),
            })
                yield return gain;
        for (var i = 0; i < Refined.Length; i++) yield return (Refining(i, world).attribute, Refined[i]);
    }
}
