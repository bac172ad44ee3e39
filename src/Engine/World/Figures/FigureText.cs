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
        var usual = new HumanLook();
        return new HumanLook
        {
            Weapon = Choice<WeaponKind>(s) ?? WeaponKind.None,
            Armour = Choice<Armour>(s) ?? usual.Armour,
            Helmet = Choice<Helmet>(s) ?? Helmet.None,
            Haircut = Choice<Haircut>(s) ?? usual.Haircut,
            IsWoman = s.Has("f"), HasBeard = s.Has("beard"), HasShield = s.Has("shield"), HasSpikes = s.Has("spikes"),
            HasCape = s.Has("cape") | s.Text("cape") != "",
            Height = s.Number("height", s.Has("f") ? 1.7f : usual.Height), Bulk = s.Number("bulk", s.Has("f") ? 0.92f : usual.Bulk),
            Skin = s.Color("skin", usual.Skin), Hair = s.Color("hair", usual.Hair), Cloth = s.Color("cloth", usual.Cloth), Trim = s.Color("trim", usual.Trim),
            Metal = s.Color("metal", usual.Metal), Leather = s.Color("leather", usual.Leather), Cape = s.Color("cape", usual.Cape), Blade = s.Color("blade", usual.Blade),
        };
    }

    static T? Choice<T>(Settings s) where T : struct, Enum
    {
        foreach (var value in Enum.GetValues<T>())
            if (s.Has(value.ToString().ToLowerInvariant())) return value;
        return null;
    }
}
