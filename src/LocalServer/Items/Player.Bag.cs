using Bannerhall.Game;

namespace Bannerhall.LocalServer;

// What lies in the bag. The client hears of every change at once.
partial class Player
{
    public Dictionary<uint, uint> Bag { get; set; } = [];

    /// <summary>So many of an item, whether it is counted as a currency or lies in the bag.</summary>
    public uint Holds(uint item) => IsCurrency(item) ? Count(item) : Bag.GetValueOrDefault(item);

    /// <summary>Gives what the tables call an item: goods, money, equipment, a pet, a hero, or chips for a hero who is there already.</summary>
    public void Give(uint item, uint amount, World world)
    {
        if (amount == 0) return;
        if (IsCurrency(item)) Add(item, amount);
        else if (world.Tables.Find<JSCItemCfg>((int)item) is { type: (int)PROP_TYPE.PT_HERO } row) Join((uint)row.hero_id, amount, world);
        else if (world.Tables.Find<JSCItemCfg>((int)item)?.type is (int)PROP_TYPE.PT_EQUIP or (int)PROP_TYPE.PT_BAOWU) Equipment.Add(item, amount, this);
        else if (world.Tables.Find<JSCItemCfg>((int)item)?.type is (int)PROP_TYPE.PT_DEFSOUL or (int)PROP_TYPE.PT_WANNENG_DEFSOUL)
            DefenseSouls.Add(item, amount, this);
        else if (world.Tables.Find<JSCItemCfg>((int)item)?.type is (int)PROP_TYPE.PT_MINGGE) FateStones.Add(item, amount, this);
        else if (world.Tables.Find<JSCPetsCfg>((int)item) != null)
            for (var i = 0; i < amount; i++) AddPet(item, world);
        else Put(item, (uint)Math.Min(uint.MaxValue, (ulong)Holds(item) + amount));
        if (item == ItemData.BOUNTYPOINTS) BountyChanged(world);
    }

    /// <summary>Takes a price, or refuses the request.</summary>
    public void Pay(params ReadOnlySpan<(int Item, int Amount)> price)
    {
        foreach (var (item, amount) in price) Refuse.If(amount > 0 && Holds((uint)item) < amount, Code.Lacking((uint)item));
        foreach (var (item, amount) in price)
        {
            if (amount <= 0) continue;
            var held = Holds((uint)item);
            Refuse.If(held < amount, Code.Lacking((uint)item));      // the same item may be asked for twice
            if (IsCurrency((uint)item)) Spend((uint)item, (uint)amount);
            else Put((uint)item, held - (uint)amount);
        }
    }

    /// <summary>Uses goods up for what they are worth: no more than it takes, or all when there is too little.</summary>
    /// <param name="goods">The most valuable first.</param>
    /// <returns>What they were worth.</returns>
    public uint UseUp(uint[] goods, uint wanted, World world)
    {
        var gained = 0u;
        foreach (var item in goods) Use(item, Math.Min(Holds(item), (wanted - gained) / Worth(item)));
        if (gained < wanted && Array.FindLast(goods, item => Holds(item) > 0) is not 0 and var smallest) Use(smallest, 1);      // covers the rest
        return gained;

        uint Worth(uint item) => (uint)Math.Max(1, world.Tables.Find<JSCItemCfg>((int)item)?.add_value ?? 0);

        void Use(uint item, uint count)
        {
            if (count == 0) return;
            Pay(((int)item, (int)count));
            gained += count * Worth(item);
        }
    }

    /// <summary>The whole bag, for a client that has just come.</summary>
    public Push10006 BagRecord() => new() { items = [.. Bag.Select(static held => new Push10006.Item { itemID = held.Key, num = held.Value })] };

    void Put(uint item, uint amount)
    {
        Bag[item] = amount;
        Push(new Push10006 { items = [new() { itemID = item, num = amount }] });
    }
}
