using System.Text.Json.Serialization;
using Bannerhall.Game;

namespace Bannerhall.LocalServer;

// Everything that is counted: gold, copper, points of all kinds, stamina and energy. Whatever changes here, the client is
// told at once.
partial class Player
{
    /// <summary>What each currency is called in the client's news of changes.</summary>
    static readonly IReadOnlyDictionary<uint, string> keys = new Dictionary<uint, string>
    {
        [ItemData.GOLD] = "gold", [ItemData.COPPERID] = "copper", [ItemData.POWER] = "energy", [ItemData.ENERGY] = "vigour",
        [ItemData.ACTIVEVALUE] = "activeness", [ItemData.SKILLPOINT] = "skillPoint", [ItemData.TRIGTAMNOTE] = "trigramNote",
        [ItemData.HONOR] = "arenaHonor", [ItemData.EXPLOIT] = "feat", [ItemData.CONTRIBUTE] = "contribute", [ItemData.SALARY] = "fightSalary",
        [ItemData.PETRESOLVE] = "petElites", [ItemData.HEROSOUL] = "heroSoul", [ItemData.GODEQUIPBEST] = "heavenElites",
    };

    /// <summary>Amounts by the items that stand for them.</summary>
    public Dictionary<uint, uint> Wealth { get; set; } = [];

    [JsonIgnore] public uint Gold => Count(ItemData.GOLD);
    [JsonIgnore] public uint Copper => Count(ItemData.COPPERID);
    [JsonIgnore] public uint Stamina => Count(ItemData.POWER);
    [JsonIgnore] public uint Energy => Count(ItemData.ENERGY);

    public static bool IsCurrency(uint item) => keys.ContainsKey(item);

    public uint Count(uint currency) => Wealth.GetValueOrDefault(currency);

    public void Add(uint currency, uint amount) => Set(currency, (uint)Math.Min(uint.MaxValue, (ulong)Count(currency) + amount));

    /// <summary>Pays, or refuses the request when there is too little.</summary>
    public void Spend(uint currency, uint amount)
    {
        Refuse.If(Count(currency) < amount, Code.Lacking(currency));
        Set(currency, Count(currency) - amount);
        if (currency == ItemData.GOLD) CountSpent(amount);
    }

    /// <summary>Events reward who spends gold.</summary>
    internal void CountSpent(uint gold) => Events.Done[Deed.GoldSpent] = Events.Done.GetValueOrDefault(Deed.GoldSpent) + gold;

    public void Set(uint currency, uint amount)
    {
        if (Count(currency) == amount) return;
        Wealth[currency] = amount;
        if (keys.TryGetValue(currency, out var key)) Tell(key, amount);
    }

    /// <summary>Tells the client one changed value.</summary>
    public void Tell(string key, uint value) => Push(new Push10004 { key = key, value = value });
}

static partial class Code
{
    /// <summary>The client checks prices itself: this is for one that did not.</summary>
    public const uint TooLittle = 10020, TooLittleGold = 10024, TooLittleCopper = 10025;

    /// <summary>The refusal that names what is missing, where players often lack it.</summary>
    public static uint Lacking(uint item) => item switch { ItemData.GOLD => TooLittleGold, ItemData.COPPERID => TooLittleCopper, _ => TooLittle };
}
