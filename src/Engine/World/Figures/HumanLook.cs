namespace Bannerhall.Engine;

public enum WeaponKind { None, Sword, TwinSwords, Spear, Halberd, Axe, Hammer, Oar, Bow, Fan, Staff }
public enum Armour { Robe, Tunic, Leather, Scales, Plates }
public enum Hat { None, Cap, General, Horns, Crown, Band, Scholar, Straw, Turban, FurHat, Pins, Flowers }
public enum Haircut { Short, Bun, Long, Swept, Tail, Braids, Buns, Loops, Bob, Wild, Bald }
public enum Beard { None, Moustache, Goatee, ShortBeard, FullBeard, LongBeard }
public enum Mask { None, Veil, Shell, Patch }
public enum FaceForm { Oval, Square, Long, Round, Heart }
public enum Eyes { Keen, Round, Narrow, Phoenix, Gentle, Closed }
public enum Mood { Calm, Smile, Stern }

/// <summary>What a drawn person looks like.</summary>
public sealed record HumanLook
{
    /// <summary>Metres.</summary>
    public float Height { get; init; } = 1.8f;

    /// <summary>Breadth of the body; 1 is a soldier.</summary>
    public float Bulk { get; init; } = 1;

    public bool IsWoman { get; init; }
    public bool IsChild { get; init; }
    public bool HasCape { get; init; }
    public bool HasShield { get; init; }

    /// <summary>A gown shows below an open coat.</summary>
    public bool HasGown { get; init; }

    /// <summary>Fur lies around the shoulders.</summary>
    public bool HasCollar { get; init; }

    /// <summary>Spikes grow from the shoulders, as on those who lead the enemy.</summary>
    public bool HasSpikes { get; init; }

    public Armour Armour { get; init; } = Armour.Scales;
    public Hat Hat { get; init; } = Hat.Cap;
    public Haircut Haircut { get; init; } = Haircut.Bun;
    public Beard Beard { get; init; }
    public Mask Mask { get; init; }
    public FaceForm Form { get; init; }
    public Eyes Eyes { get; init; }
    public Mood Mood { get; init; }
    public WeaponKind Weapon { get; init; } = WeaponKind.Sword;

    public Color Skin { get; init; } = Color.Parse("e8b48c");
    public Color Hair { get; init; } = Color.Parse("2a2022");
    public Color Iris { get; init; } = Color.Parse("7a4422");

    /// <summary>Sleeves, trousers and skirt.</summary>
    public Color Cloth { get; init; } = Color.Parse("8c2a22");

    /// <summary>Lapels, sash and gown.</summary>
    public Color Under { get; init; } = Color.Parse("d9b25c");
    public Color Trim { get; init; } = Color.Parse("d9b25c");
    public Color Metal { get; init; } = Color.Parse("9aa2ac");
    public Color Leather { get; init; } = Color.Parse("5a3a28");
    public Color Fur { get; init; } = Color.Parse("a07a52");

    /// <summary>What is wound around the head: a band or a turban.</summary>
    public Color Wrap { get; init; } = Color.Parse("f0e0c0");

    /// <summary>What is tied around the neck above armour.</summary>
    public Color Scarf { get; init; } = Color.Parse("c23a2c");
    public Color Cape { get; init; } = Color.Parse("a02c22");
    public Color Blade { get; init; } = Color.Parse("d5dde6");

    /// <summary>How much larger than life the head is, so that faces read from afar.</summary>
    internal float HeadSize => IsChild ? 1.66f : 1.42f;
}
