namespace Bannerhall.Game;

/// <summary>What goods turn into when they are used.</summary>
[Shared("the window shows what the server has given")]
public static class GoodsRules
{
    /// <summary>A pouch holds so many of the treasure that its row names.</summary>
    public const uint PerPouch = 5;
}
