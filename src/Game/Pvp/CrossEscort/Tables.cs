namespace Bannerhall.Game;

/// <summary>The levels of carts between servers.</summary>
[Table("escort_gear")]
public sealed partial class JSCEscortGearCfg : JsCfgBase
{
    public int id, gear;

    /// <summary>How likely a cart is drawn, in ten-thousandths: a day's first one, and every other.</summary>
    public int first_probability, probability;

    /// <summary>What the cart brings home: "item,count;item,count".</summary>
    public string items;

    /// <summary>Seconds on the road.</summary>
    public int times;
    public string carQuality, carMovePic, carRobPic, gearName;

    /// <summary>What one robber takes, written like <see cref="items"/>.</summary>
    public string robItems;

    /// <summary>Entries without a count are left out.</summary>
    public static List<Items> Goods(string? text) =>
        [.. (text ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).Select(JSUtil.GetArticle_Int).Where(static part => part.Length > 1)
            .Select(static part => new Items((uint)part[0], (uint)part[1]))];
}
