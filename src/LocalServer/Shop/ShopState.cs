namespace Bannerhall.LocalServer;

public sealed class ShopState
{
    /// <summary>What each shop offers, by its type.</summary>
    public Dictionary<uint, ShopStock> Stocks { get; set; } = [];

    /// <summary>Purchases made today, by the goods.</summary>
    public Dictionary<uint, uint> Bought { get; set; } = [];

    /// <summary>When the travelling merchant leaves, in the server's seconds.</summary>
    public long MerchantUntil { get; set; }
}

public sealed class ShopStock
{
    public List<uint> Goods { get; set; } = [];

    /// <summary>When the goods change by themselves; 0 for never.</summary>
    public long Until { get; set; }

    /// <summary>Refreshes paid for today.</summary>
    public uint Refreshes { get; set; }
}

partial class Player
{
    public ShopState Shop { get; set; } = new();
}
