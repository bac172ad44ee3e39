namespace Bannerhall.Game;

public enum HeroType { hero, chip }

/// <summary>The screen of a hero's shards.</summary>
public partial class HeroChipInfoMdt
{
    static readonly PerGame<HeroType> shown = new();

    /// <summary>Whether it shows the hero or its shards; set before it opens.</summary>
    public static HeroType heroType { get => shown.Value; set => shown.Value = value; }
}
