namespace Bannerhall.Game;

/// <summary>How an element is written: its name and its colours, from top to bottom.</summary>
static class ElementLooks
{
    /// <summary>What is no element leaves the label as it is.</summary>
    public static void Write(Label label, int element)
    {
        if (Of(element) is not var (text, top, bottom)) return;
        label.Text = Text(text);
        (label.UsesGradient, label.GradientTop, label.GradientBottom) = (true, top, bottom);
    }

    static (int Text, Color Top, Color Bottom)? Of(int element) => (HERO_ELEMENT)element switch
    {
        HERO_ELEMENT.HE_WIND => (705, Color.White, Color.FromBytes(180, 153, 87)),
        HERO_ELEMENT.HE_RAY => (707, Color.FromBytes(253, 194, 249), Color.FromBytes(109, 21, 255)),
        HERO_ELEMENT.HE_WATER => (708, Color.FromBytes(251, 254, 124), Color.FromBytes(0, 255, 0)),
        HERO_ELEMENT.HE_FIRE => (706, Color.FromBytes(251, 254, 124), Color.FromBytes(255, 0, 0)),
        _ => null,
    };
}
