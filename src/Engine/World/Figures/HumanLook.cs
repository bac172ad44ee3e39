namespace Bannerhall.Engine;

public enum WeaponKind { None, Sword, TwinSwords, Spear, Halberd, Axe, Hammer, Bow, Fan, Staff }
public enum Armour { Robe, Leather, Scales, Plates }
public enum Helmet { None, Cap, General, Crown, Horns, Scarf }
public enum Haircut { Short, Bun, Long, Tail, None }

/// <summary>What a drawn person looks like.</summary>
public sealed record HumanLook
{
    /// <summary>Metres.</summary>
    public float Height { get; init; } = 1.8f;

    /// <summary>Breadth of the body; 1 is a soldier.</summary>
    public float Bulk { get; init; } = 1;

    public bool IsWoman { get; init; }
    public bool HasBeard { get; init; }
    public bool HasCape { get; init; }
    public bool HasShield { get; init; }

    /// <summary>Spikes grow from the shoulders, as on those who lead the enemy.</summary>
    public bool HasSpikes { get; init; }

    public Armour Armour { get; init; } = Armour.Scales;
    public Helmet Helmet { get; init; } = Helmet.Cap;
    public Haircut Haircut { get; init; } = Haircut.Bun;
    public WeaponKind Weapon { get; init; } = WeaponKind.Sword;

    public Color Skin { get; init; } = Color.Parse("e8b48c");
    public Color Hair { get; init; } = Color.Parse("2a2022");

    /// <summary>Sleeves, trousers and skirt.</summary>
    public Color Cloth { get; init; } = Color.Parse("8c2a22");
    public Color Trim { get; init; } = Color.Parse("d9b25c");
    public Color Metal { get; init; } = Color.Parse("9aa2ac");
    public Color Leather { get; init; } = Color.Parse("5a3a28");
    public Color Cape { get; init; } = Color.Parse("a02c22");
    public Color Blade { get; init; } = Color.Parse("d5dde6");
}
