/*
 * Turns one line of words and named values into a whole figure. Read asks for a thing first, then
 * for an animal, and takes what is left as a person, whose look Human puts together for
 * FigureMaker. The answers come from one Settings object, and Finish is called on it after all of
 * them. Person stops at the look and makes no figure.
 */
namespace Bannerhall.Engine;

/// <summary>
/// Reads what drawn figures look like from lines such as <c>unit helianchuan halberd plates general cape beard trim=d9b25c</c>.
/// </summary>
public static class FigureText
{
    /// <param name="line">"unit" or "pet", the name, then what is to be seen.</param>
    /// <exception cref="TemplateException"/>
    public static FigureData Read(UiLine line)
    {
        var s = new Settings(line);
        s.Word(0);
        var name = s.Word(1);
        var figure = Choice<ThingKind>(s) is { } thing ? FigureMaker.Thing(name, thing)
            : Choice<BeastKind>(s) is { } beast ? FigureMaker.Beast(name, Beast(s, beast))
            : FigureMaker.Human(name, Human(s));
        s.Finish();
        return figure;
    }

    static BeastLook Beast(Settings s, BeastKind kind) =>
        new() { Kind = kind, Height = s.Number("height"), Fur = s.Color("fur", Color.Clear), Belly = s.Color("belly", Color.Clear) };

    static HumanLook Human(Settings s)
    {
        // Supplies what the line leaves out. Weapon, hat, beard and mask fall back to None
        // instead.
        var usual = new HumanLook();
        // Read before the rest because height and bulk depend on them. Child goes before woman: "f
        // child" is 1.35 m tall by default, not 1.7.
        var (isWoman, isChild) = (s.Has("f"), s.Has("child"));
        var trim = s.Color("trim", usual.Trim);
        return new HumanLook
        {
            Weapon = Choice<WeaponKind>(s) ?? WeaponKind.None,
            Armour = Choice<Armour>(s) ?? usual.Armour,
            Hat = Choice<Hat>(s) ?? Hat.None,
            Haircut = Choice<Haircut>(s) ?? usual.Haircut,
            Beard = Choice<Beard>(s) ?? Beard.None,
            Mask = Choice<Mask>(s) ?? Mask.None,
            Form = s.Choice("face", usual.Form), Eyes = s.Choice("eyes", usual.Eyes), Mood = s.Choice("mood", usual.Mood),
            IsWoman = isWoman, IsChild = isChild, HasShield = s.Has("shield"), HasSpikes = s.Has("spikes"), HasCollar = s.Has("collar"),
            HasGown = s.Has("gown"),
            HasCape = s.Has("cape") | s.Text("cape") != "",
            Height = s.Number("height", isChild ? 1.35f : isWoman ? 1.7f : usual.Height), Bulk = s.Number("bulk", isWoman || isChild ? 0.92f : usual.Bulk),
            Skin = s.Color("skin", usual.Skin), Hair = s.Color("hair", usual.Hair), Iris = s.Color("iris", usual.Iris),
            Cloth = s.Color("cloth", usual.Cloth), Under = s.Color("under", trim), Trim = trim, Metal = s.Color("metal", usual.Metal),
            Leather = s.Color("leather", usual.Leather),
            Fur = s.Color("fur", usual.Fur), Wrap = s.Color("wrap", s.Color("cloth", usual.Cloth)), Scarf = s.Color("scarf", usual.Scarf),
            Cape = s.Color("cape", usual.Cape), Blade = s.Color("blade", usual.Blade),
        };
    }

    /// <summary>What a line says about a person; null for animals and things.</summary>
    public static HumanLook? Person(UiLine line)
    {
        var s = new Settings(line);
        // Both kinds have to be ruled out first, since Human has a fallback for what it asks and
        // would make a person of an animal's line too.
        return Choice<ThingKind>(s) is null && Choice<BeastKind>(s) is null ? Human(s) : null;
    }

    static T? Choice<T>(Settings s) where T : struct, Enum
    {
        // An enum's names in small letters are its words, so a new member is a new word: "plates"
        // gives Armour.Plates. The first match in the enum's order wins; null leaves the fallback
        // to the caller.
        foreach (var value in Enum.GetValues<T>())
            if (s.Has(value.ToString().ToLowerInvariant())) return value;
        return null;
    }
}
